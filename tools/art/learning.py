"""What stands in the library, at the crossroads and in the cave below."""
import math

from PIL import Image

from pixels import Canvas, Sheet, noise

GLOBE = Canvas.of("""
....BBBBB....
..BBcBllLBb..
.BBcBlLLlBBb.
.BBBBllLBBbb.
ABBBBBlBBBbbA
AbBlLBBBBBbbA
AbBllLBBlBbbA
.bbBlBBBllbn.
.EbbBBBBbbnE.
..EobbbbnnE..
...EEoooEE...
.....oOo.....
.....oOE.....
...OOooEEE...
..EEEEEEEEE..
""").framed()
LECTERN = Canvas.of("""
..wwwwm.wwwwm...
.wddddwmwddddm..
.wwwwwwmwwwwwm..
wdddddwmwdddddm.
wwwwwwwmwwwwwwm.
OOOOOOOOOOOOOOOE
EooooooooooooooE
.EEEEEooooEEEEE.
.....EooooE.....
.....EooooE.....
.....EooooE.....
.....EooooE.....
...OOooooooEE...
..EEEEEEEEEEEE..
""").framed()
SCROLLS = Canvas.of("""
...ww...ww......
..wppO.wppO.ww..
..OpO..OpO.wppO.
..OpOwwOpO.OpO..
OOOpppOOOOOOOOOE
OooooooooooooooE
EoEEEEEEEEEEEEoE
OooooooooooooooE
EoEEEEEEEEEEEEoE
EooooooooooooooE
EEEEEEEEEEEEEEEE
""").framed()
BOOKS = Canvas.of("""
....RRRRRRRRr...
....wwwwwwwwr...
...bbBBBBBBBBn..
...bwwwwwwwwwn..
.LLLLLLLLLLl....
.lwwwwwwwwwl....
.vvvvvvvvvvvvvn.
.nwwwwwwwwwwwwn.
..aaaaaaaaaaao..
..owwwwwwwwwwo..
""").framed()
# A stool with a dent as large as a tape.
TAPE_PLACE = Canvas.of("""
.OOOOOOOOOOOOO.
OppppppppppppOE
OpeeeeeeeeeepOE
OpeEEeeeeEEepOE
OpeeeeeeeeeepOE
OOOOOOOOOOOOOOE
.EEEEEEEEEEEEE.
..eE.......eE..
..eE.......eE..
""").framed()

# Toys that have been through something.
TOY_BEAR = Canvas.of("""
....ww.w.....
...EwwwwE....
..EooOOooE...
.EooOOOOooE..
Eoo.OppOOooE.
Eo.oppppO.oE.
E..oppppO..E.
...oOppOo....
..EoooooooE..
.Eooo..EoooE.
.pppE...EpppE
""").framed()
TOY_HORSE = Canvas.of("""
......RR......
.....RROO.....
....RROOOO....
...RROOkOOOO..
..RROOOOOOOO..
..RROOO.......
.RROOOO.......
AAAAAOOOOw....
.oOOOOOOOww...
.oOOOOOOOw....
.oO...oOO.w...
.oO...oO......
bBBBBBBBB.....
.bbBBBBBBBBb..
""").framed()


def scorch():
    """Lies flat below that."""
    out = Canvas(96, 60)
    for y in range(60):
        for x in range(96):
            u, v = (x - 47.5) / 46, (y - 29.5) / 28
            r = math.hypot(u, v) + 0.28 * (noise(int(math.atan2(v, u) * 9), 0, 8) - 0.5) + 0.1 * (noise(x // 2, y // 2, 5) - 0.5)
            if r < 0.5 or (r < 0.95 and (x + y) % 2 == 0 and noise(x // 2, y // 2, 9) > r - 0.3):
                out.put(x, y, 'k' if r < 0.3 or (x + y) % 2 else 'n')
    return out


def bones():
    """Somebody large lay down in the lake, long ago: a skull, and ribs that stand out of the water."""
    out = Canvas(118, 56)
    out.limb(40, 40, 112, 46, 3, 1.2, 'dsmw')
    for far in (True, False):
        for x, tall in ((48, 34), (60, 36), (72, 33), (83, 27), (93, 20), (102, 12)):
            for step in range(14):
                # Each bends forwards like a bow and ends in the air.
                (x0, y0), (x1, y1) = [(x + 4 * far + tall * 0.3 * math.sin(t * 2.9) - tall * 0.34 * t * t, 42 - 2 * far - tall * math.sin(t * 1.75))
                                      for t in (step / 14, (step + 1) / 14)]
                out.limb(x0, y0, x1, y1, 2 - step * 0.08, 1.9 - step * 0.08, 'nndd' if far else 'smw')
    out.block(24, 33, 15, 11, 'dsmw').limb(14, 37, 4, 43, 6, 4, 'dsmw').limb(20, 45, 5, 48, 3, 2, 'nds')
    out.ellipse(21, 31, 4.6, 4.2, 'k').ellipse(20, 32, 2, 1.6, 'n').ellipse(6, 40, 1.6, 1.4, 'k')
    for x in range(4, 24, 4):
        out.rect(x, 45 - x // 9, 2, 3, 'w')
    out = out.outlined()
    for x in range(118):
        for y in range(48 + int(noise(x // 5, 1, 2) * 3), 56):
            out.put(x, y, '.')
    return out


def darkness(size=96):
    """Black with a soft rim, in steps that keep the pixel look."""
    image = Image.new('RGBA', (size, size))
    for y in range(size):
        for x in range(size):
            inside = min(1, min(x + 0.5, size - x - 0.5) / (size * 0.16)) * min(1, min(y + 0.5, size - y - 0.5) / (size * 0.16))
            image.putpixel((x, y), (10, 9, 22, int(round(inside * 16) / 16 * 255)))
    return image


def light_hole():
    """What a light cuts into the dark. It is drawn several times as large as it is here, and stays round."""
    return Canvas(256, 256).ellipse(128, 128, 80, 80, 'w')


def fingerpost():
    """Four arms, one for each way."""
    out = Canvas(34, 44)
    out.rect(15, 2, 4, 40, 'o').rect(15, 2, 1, 40, 'O').rect(18, 2, 1, 40, 'E').rect(14, 1, 6, 2, 'E')
    for x, y, points_left in ((1, 5, True), (17, 9, False), (4, 16, True), (17, 20, False)):
        out.rect(x, y, 15, 6, 'O').rect(x, y, 15, 1, 'p').rect(x, y + 5, 15, 1, 'E')
        tip = x - 1 if points_left else x + 15
        out.rect(tip, y + 1, 1, 4, 'O')
        for i in range(3, 12, 2):
            out.rect(x + i, y + 2 + i // 2 % 2, 1, 2, 'e')
    return out.rect(13, 40, 8, 2, 's').rect(12, 42, 10, 1, 'd').outlined()


def mouth():
    """A hole in a cliff three tiles high, which goes on where no light does."""
    out = Canvas(52, 46)
    for y in range(46):
        for x in range(52):
            u, v = (x - 25.5) / 26, (46 - y) / 46
            edge = u * u + (v * v if v > 0.35 else 0.1) + 0.16 * (noise(x // 4, y // 4, 3) - 0.5)
            if edge < 0.62:
                out.put(x, y, 'k')
            elif edge < 0.74:
                out.put(x, y, 'n' if x > 30 or (x + y) % 5 == 0 else 'd')
            elif edge < 0.92:
                out.put(x, y, 'm' if u < -0.1 and (x * 3 + y) % 7 == 0 else 's' if u < 0.3 else 'd')
    return out


def ladder():
    out = Canvas(16, 66)
    for x in (2, 12):
        out.rect(x, 1, 2, 64, 'o').rect(x, 1, 1, 64, 'O')
    for y in range(5, 64, 6):
        out.rect(3, y, 10, 2, 'O').rect(3, y + 1, 10, 1, 'E')
    return out.outlined()


def build(folder):
    sheet = Sheet('learning', (0.5, 0.125), 256)
    for name, picture in (('globe', GLOBE), ('lectern', LECTERN), ('scrolls', SCROLLS), ('books', BOOKS),
                          ('fingerpost', fingerpost()), ('mouth', mouth()), ('ladder', ladder()), ('tape_place', TAPE_PLACE),
                          ('bones', bones()), ('toy_bear', TOY_BEAR), ('toy_horse', TOY_HORSE)):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    sheet.add('scorch', scorch(), (0.5, 0.5))
    sheet.add('darkness', darkness(), (0.5, 0.5))
    sheet.write(folder)
    sheet = Sheet('light_holes', (0.5, 0.5), 258, density=64)
    sheet.add('round', light_hole())
    sheet.write(folder)
