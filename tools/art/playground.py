"""A playground, and the fort that somebody has built there out of all she owned."""
import math

from PIL import Image

from pixels import Canvas, Sheet, noise

# Each brick: its light edge, itself, its dark edge.
BRICKS = [('w', 'A', 'a'), ('a', 'R', 'r'), ('c', 'B', 'b'), ('y', 'L', 'l'), ('w', 'p', 'O'), ('m', 'v', 'n')]
WIDTH = 224
HEIGHT = 81
BRICK = 14, 11


def brick(out, x, y, width, height, number, mark=None):
    light, middle, dark = BRICKS[number % len(BRICKS)]
    out.rect(x, y, width, height, 'k').rect(x + 1, y + 1, width - 2, height - 2, middle)
    out.rect(x + 1, y + 1, width - 3, 1, light).rect(x + 1, y + 1, 1, height - 3, light)
    out.rect(x + 1, y + height - 2, width - 2, 1, dark).rect(x + width - 2, y + 2, 1, height - 3, dark)
    if mark:
        out.paste(MARKS[mark].recoloured({'#': 'k'}), x + 5, y + 3)


MARKS = {
    'J': Canvas.of("""
.###
..#.
#.#.
.#..
"""),
    'O': Canvas.of("""
.##.
#..#
#..#
.##.
"""),
    'X': Canvas.of("""
#..#
.##.
.##.
#..#
"""),
    'I': Canvas.of("""
.##.
.##.
.##.
.##.
"""),
}


def stands(column, row, rows, damage):
    """Blows take bricks from the middle and the top first."""
    if not damage:
        return True
    far = abs(column - 7.5) / 8
    return noise(column, row, 7) > (0, 0.16, 0.36, 0.6)[damage] * (1.3 - far) * (1.25 - 0.5 * row / rows)


def fort(damage):
    """The front, as high as one can reach from a chair."""
    out = Canvas(WIDTH, HEIGHT)
    rows = 4
    for row in range(rows + 1):
        y = HEIGHT - (rows - row + 1) * BRICK[1]
        for column in range(16):
            if row == 0 and column % 2 == 1 and 1 < column < 14:
                continue                    # battlements
            x = column * BRICK[0] - (0 if row % 2 == 0 else BRICK[0] // 2)
            if not stands(column, row, rows, damage):
                if row:                     # behind them it's dark, with what holds it all up
                    out.rect(max(x, 0), y, BRICK[0], BRICK[1], 'e').rect(max(x, 0), y, BRICK[0], 1, 'k')
                    out.line(x + 2, y + BRICK[1] - 1, x + 9, y + 1, 'E')
                continue
            letters = {3: 'J', 5: 'O', 7: 'X', 9: 'X', 11: 'I'} if row == 1 else {}
            brick(out, x, y, BRICK[0], BRICK[1], int(noise(column, row, 3) * 60), letters.get(column))
        if row % 2:
            brick(out, WIDTH - BRICK[0] // 2, y, BRICK[0] // 2, BRICK[1], row)
    # The gate is a cardboard box. It opens inwards, to one who is asked.
    out.rect(98, HEIGHT - 33, 28, 33, 'k').rect(99, HEIGHT - 32, 26, 32, 'O').rect(100, HEIGHT - 31, 24, 1, 'p')
    out.line(112, HEIGHT - 32, 112, 91, 'E').rect(115, HEIGHT - 16, 2, 3, 'A').rect(102, HEIGHT - 26, 8, 1, 'o').rect(114, HEIGHT - 22, 9, 1, 'o')
    if damage > 1:
        out.rect(99, HEIGHT - 32, 13, 20, 'k').line(99, 91 - 12, 111, 91 - 15, 'O')
    if damage < 3:
        for x in (6, WIDTH - 26):           # two towers, with party hats for roofs
            for row in range(2):
                brick(out, x + 2, HEIGHT - (rows + 2 + row) * BRICK[1] + 11, 16, BRICK[1], row * 2 + x)
            for y in range(14):
                half = 1 + y * 10 // 14
                for i in range(-half, half):
                    out.put(x + 10 + i, y + 1, 'k' if i in (-half, half - 1) or y == 13 else ('R' if (i + y) // 4 % 2 else 'w'))
    return out


def heap():
    out = Canvas(WIDTH, 40)
    for number in range(70):
        x = int(noise(number, 1, 5) * (WIDTH - 16))
        high = 26 * math.sin(math.pi * (x + 8) / WIDTH) * noise(number, 2, 5)
        brick(out, x, int(40 - 11 - high * (number / 70)), 10 + number % 5, 9 + number % 3, int(noise(number, 3, 5) * 60))
    return out


SWING = Canvas.of("""
.....OOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOO.....
....EooooooooooooooooooooooooooooooooooE....
....oE.....m.....m......mEm.........m.Eo....
....oE.....m.....m......m.m...........Eo....
...oE......m.....m.......m.............Eo...
...oE......m.....m.......m.............Eo...
...oE......m.....m.....................Eo...
..oE.......m.....m......................Eo..
..oE.......m.....m......................Eo..
..oE.......m.....m......................Eo..
.oE........m.....m.......................Eo.
.oE........m.....m.......................Eo.
.oE........m.....m.......................Eo.
oE.........m.....m........................Eo
oE........RRRRRRRRR.......................Eo
oE........rrrrrrrrr.......................Eo
oE........................................Eo
oE........................................Eo
""").framed()
PLANKS = Canvas.of("""
.......................OOO......
....OOOOOOOOOOOOOOOOOOOpppOO....
OOOOppppppppppppppppppppppppOOOO
OppppmppppppppppppppppppppmpppoE
OooooooooooooooooooooooooooooooE
.EEEEEEEOOOOOOOOOOOOOOOOOEEEEEE.
.OOOOOOOppppppppppppppppppOOOOO.
OppmpppppppppppppppppppppppmpppE
EoooooooooooooooooooooooooooooE.
.EEEEEEEEEEEEEEEEEEEEEEEEEEEEE..
""").framed()
CUP = Canvas.of("""
.wwwwwww...
wwwwwwwmmm.
wcwcwcwm.m.
wcwcwcwm.m.
wwwwwwwmmm.
.wwwwwmm...
..mmmmm....
""").framed()
BEAR = Canvas.of("""
.oo......oo.
oOOo....oOOo
ooOOOOOOOOoo
.oOkOOOOkOo.
.oOOppppOOo.
.oOOpkkpOOo.
..oOppppOo..
.ooOOOOOOoo.
oOOORRRROOOo
oOoOOppOOoOo
.o.OOppOO.o.
...OOOOOO...
..oOOooOOo..
..oOo..oOo..
""").framed()
BOOKS = [Canvas.of("""
RRRRRRRRRRr
RrRRRRRRRRr
RrRAAAAARRr
RrRRRRRRRRr
RrRRAAARRRr
RrRRRRRRRRr
RrRRRRRRRRr
rwwwwwwwwww
.rrrrrrrrrr
""").recoloured(mapping).framed() for mapping in ({}, {'R': 'B', 'r': 'b', 'A': 'w'}, {'R': 'L', 'r': 'l', 'A': 'w'})]
CHAIR = Canvas.of("""
OO......OO
OpOOOOOOpO
Op.O..O.pO
OpOOOOOOpO
Op......pO
OOOOOOOOOO
OppppppppO
OooooooooE
EE.EE.EEEE
oE......oE
oE......oE
oE......oE
""").framed()


def chalk(lines, width=32, height=32):
    """Thin, uneven lines on the ground."""
    out = Canvas(width, height)
    for colour, points in lines:
        for (x0, y0), (x1, y1) in zip(points, points[1:]):
            steps = max(abs(x1 - x0), abs(y1 - y0))
            for i in range(steps + 1):
                x, y = x0 + (x1 - x0) * i / steps, y0 + (y1 - y0) * i / steps
                if noise(int(x), int(y), 11) > 0.18:
                    out.put(x + 0.5, y + 0.5, colour)
    return out


def ring(x, y, rx, ry, start=0, end=360):
    return [(round(x + rx * math.cos(math.radians(a))), round(y + ry * math.sin(math.radians(a)))) for a in range(start, end + 1, 24)]


CHALK = [
    # A fox
    [('a', [(6, 14), (5, 3), (11, 8), (20, 8), (26, 3), (25, 14), (16, 22), (6, 14)]), ('w', [(11, 13), (11, 15)]), ('w', [(20, 13), (20, 15)]),
     ('w', [(15, 20), (17, 20)]), ('c', [(12, 22), (9, 31), (22, 31), (19, 22)])],
    # Somebody with a feather on his hat, rubbed out and drawn again
    [('w', ring(16, 12, 6, 6)), ('w', [(7, 8), (25, 8)]), ('w', [(11, 7), (13, 2), (20, 2), (21, 7)]), ('m', [(21, 4), (26, 0)]), ('m', [(22, 5), (28, 2)]),
     ('R', [(12, 18), (7, 30), (25, 30), (20, 18)]), ('m', [(3, 20), (11, 23), (4, 26), (13, 27)])],
    # The sun
    [('A', ring(16, 16, 6, 6, 0, 384))] + [('A', [(round(16 + 9 * math.cos(a)), round(16 + 9 * math.sin(a))), (round(16 + 14 * math.cos(a)), round(16 + 14 * math.sin(a)))])
                                        for a in [i * math.pi / 4 for i in range(8)]],
    # Hopscotch
    [('w', [(x, y), (x + 10, y), (x + 10, y + 8), (x, y + 8), (x, y)]) for x, y in ((11, 23), (6, 14), (16, 14), (11, 5))],
    # This way
    [('w', [(2, 16), (28, 16)]), ('w', [(20, 9), (29, 16), (20, 23)]), ('c', [(4, 19), (18, 20)])],
    # A castle with two flags
    [('v', [(4, 30), (4, 12), (8, 12), (8, 16), (13, 16), (13, 12), (18, 12), (18, 16), (23, 16), (23, 12), (28, 12), (28, 30), (4, 30)]),
     ('R', [(6, 12), (6, 3), (12, 6), (6, 8)]), ('R', [(26, 12), (26, 3), (31, 6), (26, 8)]), ('v', [(13, 30), (13, 23), (18, 23), (18, 30)])],
]

# What tells where she went: pages, wet.
PAGE = Canvas.of("""
..wwwwww.
.wwmmmww.
wwmmwwmw.
wwwwmmww.
.wwwwwcw.
..ccwwww.
""").framed()


def duel_ring():
    """Drawn into the sand with a stick, by somebody who takes rules seriously: a ring, two places to stand, a crown between them."""
    image = Image.new('RGBA', (196, 116))

    def groove(x, y):
        x, y = int(x), int(y)
        for dy, tone in ((0, (0xb4, 0x78, 0x3c, 150)), (1, (0xff, 0xee, 0xbe, 150))):
            if image.getpixel((x, y + dy))[3] == 0 or dy == 0:
                image.putpixel((x, y + dy), tone)

    def around(cx, cy, rx, ry, seed, start=0, end=360):
        for step in range(start * 4, end * 4):
            a = math.radians(step / 4)
            wobble = 1 + 0.012 * math.sin(3 * a + seed) + 0.008 * math.sin(7 * a)
            groove(cx + rx * wobble * math.cos(a), cy + ry * wobble * math.sin(a))

    def stroke(points):
        for (x0, y0), (x1, y1) in zip(points, points[1:]):
            steps = int(max(abs(x1 - x0), abs(y1 - y0)))
            for i in range(steps + 1):
                groove(x0 + (x1 - x0) * i / steps, y0 + (y1 - y0) * i / steps)

    # Whoever drew it came round a little further out than he began.
    around(98, 57, 93, 53, 1, 8, 358)
    around(98, 57, 88, 49, 2)
    for x in (40, 156):
        around(x, 58, 11, 7, x)
        stroke([(x - 4, 55), (x + 4, 61)])
        stroke([(x + 4, 55), (x - 4, 61)])
    stroke([(82, 66), (80, 48), (89, 57), (98, 44), (107, 57), (116, 48), (114, 66), (82, 66)])
    stroke([(84, 62), (112, 62)])
    return image


def build(folder):
    sheet = Sheet('playground', (0.5, 0), 512)
    for damage in range(4):
        sheet.add('fort_%d' % damage, fort(damage))
    sheet.add('heap', heap())
    for name, picture in (('swing', SWING), ('planks', PLANKS), ('chair', CHAIR)):
        sheet.add(name, picture)
    for name, picture in [('cup', CUP), ('bear', BEAR), ('page', PAGE)] + [('book_%d' % i, picture) for i, picture in enumerate(BOOKS)]:
        sheet.add(name, picture, (0.5, 0.5))
    sheet.add('duel_ring', duel_ring(), (0.5, 0.5))
    for number, lines in enumerate(CHALK):
        sheet.add('chalk_%d' % number, chalk(lines), (0.5, 0.5))
    sheet.write(folder)
