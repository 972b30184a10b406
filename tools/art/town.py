"""What lies about in the town: some of it purrs."""
import math

from pixels import Canvas, Sheet, noise, shade
from woods import BIRD

ARMOUR_STAND = Canvas.of("""
.....oo.....
....OooE....
.....oE.....
OoooooooooE.
EooooooooEE.
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
...OooooE...
..OoEEEEoE..
.EE......EE.
""").framed()
LETTERBOX = Canvas.of("""
..aRRRRr..
.aRRRRRRr.
aRRRRRRRRr
RRwwwwwwRr
RRkkkkkkRr
RRRRRRRRRr
RRRRAARRRr
RRRRRRRRRr
rrrrrrrrrr
....oE....
....oE....
....oE....
....oE....
....oE....
""").framed()
BOARD = Canvas.of("""
..EEEEEEEEEEEEEEEEEE..
.ErRRRRRRRRRRRRRRRRRE.
EEEEEEEEEEEEEEEEEEEEEE
.oOOOOOOOOOOOOOOOOOOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOpRpOOwdddwOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOOOOOOwddwwOo.
.oOwwwwOwwwwwOwwwwwOo.
.oOOOOOOwddddOwdddwOo.
.oOpppOOwwwwwOwwwwwOo.
.oOpdpOOOOOOOOOOOOOOo.
.oEEEEEEEEEEEEEEEEEEo.
.oE................oE.
.oE................oE.
.oE................oE.
""").framed()
CAT = [Canvas.of(text).framed() for text in ("""
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""", """
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
aaa..........
""", """
.........a..a
.........akak
.........aaRa
..aaaaaa.aaaa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""")]


def washing(frame):
    """Two posts, a line, and what hangs on it in the wind."""
    out = Canvas(60, 36)
    for x in (1, 56):
        out.rect(x, 2, 3, 33, 'o').rect(x, 2, 1, 33, 'O').rect(x + 2, 2, 1, 33, 'E')
    for x in range(4, 56):
        out.put(x, 5 + int(3 * (1 - ((x - 30) / 26) ** 2)), 'w')
    for left, wide, tall, (light, plain, dark) in ((8, 11, 15, 'aRr'), (22, 8, 10, 'wwm'), (33, 7, 17, 'cBb'), (43, 10, 12, 'wpO')):
        top = 6 + int(3 * (1 - ((left + wide / 2 - 30) / 26) ** 2))
        for y in range(tall):
            lean = (0, 1, 1, 0)[(frame + y // 5) % 4] * y // 6
            for x in range(wide):
                fold = (x + frame + y // 4) % 5
                out.put(left + x + lean, top + y, light if fold == 0 else dark if fold == 3 else plain)
    return out.outlined()


# She is seen from the square, and no closer.
LADY = Canvas.of("""
...nnnn...
..nnnnnn..
..nppppn..
..nppppn..
..nppppn..
..nnppnn..
.nnvvvvnn.
.nvvvvvvn.
.vvvvvvvv.
.vvvvvvvv.
""")


def arch(out, left, right, top, bottom, colour):
    """Filled, with a round top; colour is a function of x, y."""
    middle, half = (left + right) / 2, (right - left) / 2
    for y in range(top, bottom):
        for x in range(left, right):
            if y >= top + half or (x + 0.5 - middle) ** 2 + (y + 0.5 - top - half) ** 2 <= half * half:
                out.put(x, y, colour(x, y))
    return out


def vault(out, left, right, top, bottom):
    """The stones that hold it up, and the dark beyond."""
    def stone(x, y):
        wedge = (y // 6 if y > top + 14 else int(math.atan2(top + 14 - y, x + 0.5 - (left + right) / 2) * 4.2))
        return shade('stone', 0.42 + 0.4 * noise(wedge, x > (left + right) // 2, 5) - (0.25 if y > top + 14 and y % 6 == 5 else 0))
    arch(out, left, right, top, bottom, stone)
    return arch(out, left + 5, right - 5, top + 5, bottom, lambda x, y: 'k' if y < bottom - 6 - noise(x, 0, 2) * 3 else 'n')


def tunnel():
    return vault(Canvas(36, 40), 1, 35, 1, 39).outlined()


def sticker():
    """The same tunnel going on to a meadow. It sticks to a wall, and one corner doesn't."""
    out = Canvas(46, 46, 'd')
    for y in range(46):
        for x in range(46):
            out.put(x, y, 'n' if (x + y // 8 % 2 * 6) % 12 == 0 or y % 8 == 0 else 'd')
    vault(out, 4, 42, 3, 46)
    arch(out, 13, 33, 16, 40, lambda x, y: 'c' if y < 28 else 'w' if (x * 7 + y * 3) % 23 == 0 else 'L' if y < 31 else 'l')
    out.ellipse(27, 22, 3, 3, 'A')
    for y in range(40, 46):
        inset = 13 - (y - 39) * 2
        out.rect(inset, y, 46 - 2 * inset, 1, 's' if y % 2 else 'd')
    for i in range(11):
        out.rect(46 - 11 + i, i, 11 - i, 1, '.')
        out.rect(46 - 11 + i, i, 1, 1, 'k').rect(46 - 11 + i - 1, i + 1, 1, max(0, 9 - i), 'w')
    return out


def painting():
    """It hangs, so there is wall below it."""
    out = Canvas(24, 44)
    out.rect(0, 0, 24, 30, 'E').rect(1, 1, 22, 28, 'a').rect(2, 2, 20, 26, 'o').rect(3, 3, 18, 24, 'G')
    for y in range(3, 27):
        for x in range(3, 21):
            if noise(x // 3, y // 2, 9) > 0.6:
                out.put(x, y, 'g')
    out.ellipse(12, 11, 6, 7, 'n').ellipse(12, 12, 4, 5, lambda x, y, u, v: 'p' if u < 0.4 else 'O')
    out.rect(10, 16, 4, 3, 'O').ellipse(12, 26, 8, 7, lambda x, y, u, v: 'v' if y < 27 else None)
    out.rect(3, 27, 18, 1, 'o').rect(8, 28, 8, 1, 'A')
    return out.outlined()


def pane():
    """A window from inside, with the day behind it."""
    out = Canvas(30, 46)
    out.rect(3, 3, 24, 26, 'e').rect(4, 4, 22, 24, 'c').rect(4, 20, 22, 8, 'L').rect(4, 18, 8, 4, 'l').rect(18, 17, 8, 5, 'l')
    out.rect(6, 6, 5, 5, 'w').rect(14, 4, 2, 24, 'E').rect(4, 14, 22, 2, 'E').rect(1, 29, 28, 2, 'O').rect(1, 31, 28, 1, 'E')
    for side in (0, 1):
        for y in range(2, 27):
            for x in range(8 - y // 6):
                out.put(x + 1 if not side else 28 - x, y, 'r' if (x + y // 9) % 3 == 0 else 'R')
    return out.rect(0, 1, 30, 2, 'o').outlined()


TABLE_FOR_ONE = Canvas.of("""
.wwwww....wwwwww....mmm.
.BccBBBB.wmmmmmmw...mwm.
.BcBBB.B.wmwwwwmw....m..
.BBBBBB..wmmmmmmw....m..
..BBB.....wwwwww.....m..
""").framed()


def build(folder):
    sheet = Sheet('town', (0.5, 0.0625), 256)
    for name, picture in (('armour_stand', ARMOUR_STAND), ('letterbox', LETTERBOX), ('board', BOARD)):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    for i, picture in enumerate(CAT):
        sheet.add('cat_%d' % i, picture, (0.5, 0.1))
    for i, picture in enumerate(BIRD):
        sheet.add('pigeon_%d' % i, picture.recoloured({'o': 's', 'E': 'd', 'R': 'm', 'w': 's', 'a': 'O'}), (0.5, 0.1))
    for frame in range(4):
        sheet.add('washing_%d' % frame, washing(frame), (0.5, 0.04))
    sheet.add('lady_in_window', LADY, (0.5, 0))
    for name, picture in (('tunnel', tunnel()), ('sticker', sticker()), ('painting', painting()), ('pane', pane())):
        sheet.add(name, picture, (0.5, 0))
    sheet.add('table_for_one', TABLE_FOR_ONE, (0.5, 0))
    sheet.write(folder)
