"""What the wind bends and what runs through it: wheat, tall grass, waves, a spirit, and the arrow to what is out of sight."""
import math

from pixels import Canvas, Sheet

FRAMES = 4


def rooted(clump):
    """Its foot is lost in the grass."""
    for x in range(clump.w):
        for y in range(clump.h - 3, clump.h):
            if clump.get(x, y) != '.':
                clump.put(x, y, '.' if y == clump.h - 1 or x * 7 % 3 == 0 and y == clump.h - 2 else 'g' if (x + y) % 2 else 'l')
    return clump


def stalk(frame):
    """A few ears of wheat, bent further from frame to frame."""
    out = Canvas(24, 21)
    for i, (x, height) in enumerate(((9, 12), (5, 9), (13, 10), (11, 7), (7, 6))):
        reach = frame * (1.7 + 0.25 * (i % 3)) + (x - 9) * 0.2
        top = height - frame * 0.6
        for j in range(int(top)):
            part = (j / top) ** 2
            out.put(x + reach * part, 19 - j, 'EoOOy'[min(4, j * 5 // height)])
        ear = ".A.\nAaA\nAAo\nAao\n.O." if frame < 2 else ".AA.\nAaAo\nAAo.\nAo.." if frame < 3 else ".AAA\nAaAo\nAoo."
        out.paste(Canvas.of(ear), round(x + reach) - 1, int(19 - top) - 3)
    return rooted(out.outlined('e'))


CUT = Canvas.of("""
..O..y.O...
.oO.oO.o.O.
.oo.oo.o.oo
EoEoEoEoEoE
""").framed('e')


def grass(frame):
    """A tuft as high as the hero's knee."""
    out = Canvas(24, 18)
    for i, (x, height) in enumerate(((5, 10), (8, 13), (11, 12), (14, 9), (3, 7), (10, 8), (7, 9), (13, 6))):
        reach = frame * (1.5 + 0.3 * (i % 2)) + (x - 9) * 0.25
        top = height - frame * 0.5
        for j in range(int(top)):
            part = (j / top) ** 2
            out.put(x + reach * part, 16 - j, 'GglLy'[min(4, j * 5 // height)])
            if j < top - 4:
                out.put(x + 1 + reach * part, 16 - j, 'GgglL'[min(4, j * 5 // height)])
    return rooted(out.outlined('G'))


def ripple(frame):
    out = Canvas(24, 12)
    rx, ry = 3 + frame * 2.7, 1.5 + frame * 1.3
    for step in range(72):
        angle = step * math.pi / 36
        if frame < 2 or step % 12 < 8 - frame:
            out.put(12 + math.cos(angle) * rx, 6 + math.sin(angle) * ry, 'w' if math.sin(angle) < 0 and frame < 2 else 'c')
    return out


def spirit(frame):
    """Half fox, half mist; it runs to the right on legs that don't quite reach the ground."""
    out = Canvas(34, 24)
    swing, lift = math.sin(frame * math.pi / 2), (0, 1, 0, -1)[frame]
    for hip, side in ((12, 1), (14, -1), (21, -1), (23, 1)):
        out.limb(hip, 14 + lift, hip + swing * side * 5, 20 - abs(swing) * 1.5, 1.5, 0.7, 'Bcww' if side > 0 else 'bBBc')
    out.limb(11, 12 + lift, 23, 12 + lift, 3.3, 3, 'Bcww').limb(10, 11 + lift, 2, 9 - lift * 2, 2.8, 0.9, 'Bcww')
    x, y = 27, 9 + lift
    out.ellipse(x, y, 3.6, 3, 'w').limb(x + 2, y + 1, x + 5, y + 1.5, 1.6, 0.8, 'cwww')
    for ear in (x - 3, x + 1):
        out.rect(ear, y - 5, 2, 3, 'w').put(ear, y - 6, 'c')
    return out.put(x + 1, y, 'n').put(x + 1, y - 1, 'n').outlined('B')


ARROW = Canvas.of("""
.....A.....
....AwA....
...AwAAA...
..AwAAAaA..
.AwAAAAAaa.
AAAAAAAAaaa
...AAAaa...
...AAAaa...
...aaaaa...
""").framed()

GUST = Canvas.of("""
.....ccwwwwwwwwwwwwcc....
..ccww.............wwcc..
cc.....................ww
""")


def waterline(step, height):
    """Where water cuts through somebody's boots: all of it below, or only its edge."""
    out = Canvas(22, 10)
    for x in range(out.w):
        top = 1 + round(math.sin((x + step * 5.5) * math.tau / 11))
        for y in range(top, min(top + height, out.h)):
            out.put(x, y, 'w' if height > 1 or 3 <= x < 19 else '.')
    return out


def build(folder):
    sheet = Sheet('weather', (0.5, 0.5), 256)
    for i in range(FRAMES):
        sheet.add('stalk_%d' % i, stalk(i), (round(9.5 / 24, 4), round(2 / 21, 4)))
    sheet.add('stalk_cut', CUT, (0.5, round(1 / 6, 4)))
    for i in range(FRAMES):
        sheet.add('grass_%d' % i, grass(i), (round(9.5 / 24, 4), round(2 / 18, 4)))
    for i in range(4):
        sheet.add('ripple_%d' % i, ripple(i))
    for i in range(4):
        sheet.add('spirit_runs_%d' % i, spirit(i), (0.5, round(2 / 24, 4)))
    sheet.add('arrow', ARROW)
    sheet.add('gust', GUST)
    for i in range(2):
        sheet.add('under_water_%d' % i, waterline(i, 10), (0.5, 0.9))
        sheet.add('waterline_%d' % i, waterline(i, 1), (0.5, 0.9))
    sheet.write(folder)
