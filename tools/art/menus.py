"""What menus show beside their words: the game's name in its several lights, and who watches over a pause."""
import os

from PIL import Image, ImageDraw, ImageFont

from id import head
from interface import pip
from pixels import Canvas, Sheet, ball_light, shade

FONTS = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'data', 'fonts')


def mask(text):
    """The text in the game's bold letters, as a grid of true and false."""
    font = ImageFont.truetype(os.path.join(FONTS, 'bold.pcf.gz'), 12)
    picture = Image.new('L', (round(font.getlength(text)) + 2, 16))
    pen = ImageDraw.Draw(picture)
    pen.fontmode = '1'
    pen.text((1, 12), text, font=font, fill=255, anchor='ls')
    picture = picture.crop(picture.getbbox())
    return [[picture.getpixel((x, y)) > 0 for x in range(picture.width)] for y in range(picture.height)]


def tripled(grid):
    """Three times as large, with the steps of slanted and round strokes smoothed."""
    height, width = len(grid), len(grid[0])

    def at(x, y):
        return 0 <= x < width and 0 <= y < height and grid[y][x]

    out = [[False] * (width * 3) for _ in range(height * 3)]
    for y in range(height):
        for x in range(width):
            up, down, left, right, own = at(x, y - 1), at(x, y + 1), at(x - 1, y), at(x + 1, y), at(x, y)
            cell = [[own] * 3 for _ in range(3)]
            if up != down and left != right:
                corners = ((left == up, 0, 0, left), (up == right, 2, 0, right), (left == down, 0, 2, left), (down == right, 2, 2, right))
                for meets, i, j, value in corners:
                    if meets:
                        cell[j][i] = value
            for j in range(3):
                out[y * 3 + j][x * 3:x * 3 + 3] = cell[j]
    return out


QUILL = Canvas.of("""
..........w.
........www.
.......wwmw.
......wwmww.
.....wwmwwm.
....wwmwwm..
....wmwwwm..
...wmwwwm...
...mwwwm....
..Omwmm.....
..O.m.......
.O..........
.O..........
k...........
""")


def logo(text, ramp, rim, quill=True):
    """Lit from above, with an edge of light, and standing on its own shadow."""
    grid = tripled(mask(text))
    letters = Canvas(len(grid[0]), len(grid))
    for y, row in enumerate(grid):
        for x, on in enumerate(row):
            if on:
                lit = y == 0 or not grid[y - 1][x]
                letters.put(x, y, rim if lit else shade(ramp, 1 - y / len(grid)))
    letters = letters.framed()
    out = Canvas(letters.w + 8, letters.h + 10)
    for step in (3, 2, 1):
        out.paste(letters.recoloured({c: 'k' for row in letters.rows for c in row if c != '.'}), 4, 7 + step)
    out.paste(letters, 4, 7)
    if quill:
        out.paste(QUILL.framed(), letters.w - 7, 0)
    return out


def wings():
    out = Canvas(38, 30)
    for x, y, long in ((8, 15, 7), (7, 19, 6), (9, 22, 4)):
        out.ellipse(x, y, long, 3, lambda px, py, u, v: 'w' if v < 0.2 else 'm')
        out.line(x - long + 2, y + 2, x + 3, y + 2, 's')
    return out.paste(out.mirrored())


def halo(out):
    for x, y in ((15, 2), (16, 1), (17, 1), (18, 1), (19, 1), (20, 1), (21, 1), (22, 2), (16, 3), (17, 3), (18, 3), (19, 3), (20, 3), (21, 3)):
        out.put(x, y, 'A' if y < 3 else 'a')
    return out


def ears(out, kind, colour, inside):
    for side in (-1, 1):
        if kind == 'fox':
            for j in range(7):
                for i in range(-(j // 2) - 1, j // 2 + 1):
                    out.put(19 + side * 6 + i, 4 + j, inside if abs(i) < j // 2 and j > 2 else colour)
        if kind == 'bun':
            out.ellipse(19 + side * 4, 5, 2.4, 5.5, colour).ellipse(19 + side * 4, 6, 1, 4, inside)


def cherub(skin='Eopw', hair=None, kind=None, colour='a', inside='p', eyes='k', dress='mww', wears=()):
    out = wings()
    out.ellipse(19, 24, 5, 5, lambda x, y, u, v: shade(dress, ball_light(u, v)))
    if kind:
        ears(out, kind, colour, inside)
    out.ellipse(19, 14, 7.5, 7, lambda x, y, u, v: shade(skin, 0.25 + 0.8 * ball_light(u, v)))
    if hair:
        out.ellipse(19, 10.5, 7.5, 4, lambda x, y, u, v: shade(hair, ball_light(u, v)) if v < 0.35 else None)
        for x in (12, 25):
            out.rect(x, 11, 2, 4, hair[0])
    for x in (15, 21):                       # closed, and content
        out.rect(x, 15, 2, 1, eyes).put(x - 1, 14, eyes)
        out.put(x + 2, 14, eyes)
    out.rect(18, 18, 2, 1, 'R')
    out.rect(14, 17, 1, 1, 'a').rect(23, 17, 1, 1, 'a')
    if not kind and not wears:
        halo(out)
    for x, y, thing in wears:
        out.paste(thing, x, y)
    return out.framed()


# What the cherubs of the places have put on, or hold.
LEAF = Canvas.of("""
......LL.....
....LLLyL....
..lLLLyLLLl..
.lLLyyLLLLLl.
gllLLLLLLllgg
""")
STRAW_HAT = Canvas.of("""
.....AAAAAA.....
....AAwwAAAa....
....RRRRRRRR....
.AAAAAAAAAAAAaa.
aaaAAAAAAAAaaaaa
""")
CAP = Canvas.of("""
...wwwwwwww...
..wwwwwwwwmm..
..BBBBAABBBB..
.bbbbbbbbbbbb.
""")
LAMP = Canvas.of("""
.....ddd.....
...ssdAAdss..
..sssAwwAdss.
.ddddAAAAdddd
""")
MUSHROOM = Canvas.of("""
.....BBBBB.....
...BBcwBBBBB...
..BBBccBBwcBB..
.BwcBBBBBccBBb.
bbbbbbbbbbbbbbb
""")
DARK_GLASSES = Canvas.of("""
kkkkkkkkkkkk
knsnk.knsnkk
.kkk...kkk..
""")
READING_GLASSES = Canvas.of("""
AAAAA.AAAAA
A...AAA...A
A...A.A...A
AAAAA.AAAAA
""")
BLINDFOLD = Canvas.of("""
rRRRRRRRRRRRRr
rrRRRRRRRRRRrr.r
..............rr
""")
BOOK = Canvas.of("""
rwwwwmwwwwr
rwsswmwsswr
rwwwwmwwwwr
rwsswmwsswr
rrrrrrrrrrr
""").framed()
BOWL = Canvas.of("""
.....w.w...
..yAyAAyAy.
RRRRRRRRRRR
.RRwRwRwRR.
..rrRRRrr..
...rrrrr...
""").framed()
FISH = Canvas.of("""
..cccc...c
.cBBBBcccB
ckBBBBBBBB
.bBBBBbbbB
..bbbb...b
""").framed()
SWORD = Canvas.of("""
...w...
..wwm..
..wwm..
..wwm..
..wwm..
..wwm..
aAAAAAa
...E...
...E...
""").framed()
SIGNPOST = Canvas.of("""
....o......
pppppppO...
....oppppppO
ppppppO....
....o......
....o......
....o......
""").framed()
PLACES = {
    'forest': [(12, 3, LEAF)],
    'river': [(13, 20, FISH)],
    'path': [(12, 12, BLINDFOLD)],
    'sword': [(24, 15, SWORD)],
    'town': [(13, 20, BOWL)],
    'wheat': [(11, 4, STRAW_HAT)],
    'crossroads': [(13, 20, SIGNPOST)],
    'cave': [(13, 5, LAMP)],
    'library': [(13, 13, READING_GLASSES), (13, 21, BOOK)],
    'lighthouse': [(12, 5, CAP)],
    'beach': [(13, 13, DARK_GLASSES)],
    'blue': [(12, 3, MUSHROOM)],
}


# Eyes and mouth, from the heart's third column and row on.
FACES = ("""
1.....1
.......
..111..
""", """
11...11
.......
...1...
""", """
1.....1
.1...1.
..111..
""", """
1.....1
.......
.11111.
..111..
""", """
.1...1.
1.1.1.1
...1...
""")


def numb(face):
    return pip('numb').paste(Canvas.of(face.replace('1', 'k')), 4, 3)


FINGER = Canvas.of("""
..pp....
..pp....
..pp....
..pppp..
..pppppp
pppppppp
pppppppp
.ppppppO
..ppppO.
..eeeee.
""").framed()


def build(folder):
    sheet = Sheet('menus', (0.5, 0.5), 256, 'For the title and the pause menu.')
    sheet.add('title_dusk', logo('Quillmarsh', 'RaaAA', 'w'))
    sheet.add('title_reeds', logo('Quillmarsh', 'glLLy', 'w'))
    sheet.add('title_moon', logo('Quillmarsh', 'bBBcc', 'w'))
    sheet.add('title_april', logo('Marshquill', 'rvvpp', 'w', quill=False))
    sheet.add('cherub', cherub(hair='EoaA'))
    sheet.add('cherub_riviz', cherub(hair='rRRa', dress='glL'))
    sheet.add('cherub_joxxi', cherub(skin='Eaap', kind='fox', colour='a', inside='e', dress='nBc'))
    sheet.add('cherub_rodazu', cherub(skin='smww', kind='bun', colour='w', inside='R', dress='rRa'))
    # His crown does for a halo.
    sheet.add('cherub_id', wings().paste(head('happy'), 6, -7).framed())
    sheet.add('cherub_empty', halo(wings()).framed())
    for place, wears in PLACES.items():
        sheet.add('cherub_' + place, cherub(hair='EoaA', wears=wears))
    for i, face in enumerate(FACES):
        sheet.add('numb_%d' % i, numb(face))
    sheet.add('finger', FINGER)
    sheet.write(folder)
