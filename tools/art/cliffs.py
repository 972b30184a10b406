"""The west cliffs: a rope along a ledge, a book in a rock, and clouds where other places have ground."""
import math

from PIL import Image

from flamingo import PINK
from pixels import PALETTE, Canvas, Sheet, noise, shade


ROPE = Canvas.of("""
......EE........................
.....EOoE.......................
mm...EOoE...................mmmm
wwmm.EOoE...............mmmmwwww
..wwmmmmmmm..........mmmwwww....
....wwwwwwwmmmmmmmmmmwwww.......
.....EooE..wwwwwwwwww...........
.....EooE.......................
.....EooE.......................
.....EooE.......................
""")


def knotted_rope():
    """Whoever tied it had never tied one before, and wrote so."""
    out = Canvas(32, 12).paste(ROPE, 0, 2)
    out.ellipse(14, 7, 4, 3.5, 'm').ellipse(13, 6, 2.5, 2, 'w').line(11, 8, 16, 5, 's').line(13, 10, 17, 7, 's').put(10, 10, 'm').put(9, 11, 'm').put(18, 10, 'm')
    return out.rect(21, 5, 8, 7, 'w').rect(28, 5, 1, 7, 'p').rect(22, 7, 5, 1, 'd').rect(22, 9, 4, 1, 'd').put(24, 5, 'R').put(25, 5, 'R')


def rock(book):
    """It has read a little of it."""
    out = Canvas(40, 36)
    out.ellipse(20, 24, 18, 13, lambda x, y, u, v: shade('dsmpw', 0.62 - 0.34 * (u + v) + 0.25 * (noise(x // 3, y // 3, 2) - 0.5)))
    out.ellipse(11, 28, 10, 8, lambda x, y, u, v: shade('dsmpw', 0.6 - 0.34 * (u + v) + 0.25 * (noise(x // 3, y // 2, 4) - 0.5)))
    out.line(18, 13, 23, 24, 'k').line(19, 13, 23, 22, 'n')
    if book:
        out.paste(Canvas.of("""
....RRRRRRRR.
...RRAAAARRRr
..wRRRRRRRRRr
..wwRRRRRRRr.
...wwRRRRRr..
....wwRRRr...
.....wwRr....
"""), 14, 6)
    return out.outlined()


FEATHER = """
.........334
......334554
....3345554.
..334554543.
.3344545432.
.345544332..
2334432.....
12..........
1...........
"""


def feather():
    """The palette has no pink of its own."""
    rows = FEATHER.split()
    image = Image.new('RGBA', (len(rows[0]), len(rows)))
    for y, row in enumerate(rows):
        for x, tone in enumerate(row):
            if tone != '.':
                image.putpixel((x, y), PINK[int(tone)] + (255,))
    return image


def cloud(seed, width=112, height=34):
    """Heaped, with a lit crown and a flat underside that thins out."""
    image = Image.new('RGBA', (width, height))
    floor = height * 0.74
    puffs = []
    for i in range(9):
        along = i / 4 - 1
        r = (15 - 9 * abs(along)) * (0.75 + 0.5 * noise(i, 1, seed))
        puffs.append((width / 2 + along * (width / 2 - 9), floor - r * (0.3 + 0.5 * noise(i, 2, seed)), r))
    for y in range(height):
        for x in range(width):
            inside, px, py, r = max((1 - math.hypot((x - px) / r, (y - py) / (r * 0.8)), px, py, r) for px, py, r in puffs)
            if inside <= 0 or y > floor + 4 or y > floor and (x + y) % 2:
                continue
            light = (px - x) / r * 0.5 + (py - y) / r * 0.9 + ((x + y) % 2 - 0.5) * 0.16
            tone = 'w' if light > -0.15 else 'm'
            image.putpixel((x, y), PALETTE[tone] + (255 if light > 0.5 else 225 if light > -0.5 else 190,))
    return image


def build(folder):
    sheet = Sheet('cliffs', (0.5, 0.06), 512)
    for name, picture in (('rock_with_book', rock(True)), ('rock', rock(False))):
        sheet.add(name, picture)
    sheet.add('rope', ROPE, (0.5, 0))
    sheet.add('knotted_rope', knotted_rope(), (0.5, 0))
    sheet.add('feather', feather(), (0.5, 0.5))
    for seed in range(3):
        sheet.add('cloud_%d' % seed, cloud(seed * 7 + 2), (0.5, 0.5))
    sheet.write(folder)
