"""The west cliffs: a rope along a ledge, a book in a rock, and clouds where other places have ground."""
import math

from PIL import Image

from flamingo import PINK
from pixels import Canvas, Sheet, noise, shade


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


def cloud(seed, width=160, height=40):
    """Seen from above, soft at its rim, in few steps."""
    image = Image.new('RGBA', (width, height))
    puffs = [(width * (0.15 + 0.7 * noise(i, 1, seed)), height * (0.4 + 0.3 * noise(i, 2, seed)), 14 + 20 * noise(i, 3, seed)) for i in range(9)]
    for y in range(height):
        for x in range(width):
            inside = max(1 - math.hypot((x - cx) / r, (y - cy) / (r * 0.45)) for cx, cy, r in puffs)
            if inside > 0:
                lit = y < height * 0.55
                image.putpixel((x, y), ((243, 234, 210) if lit else (169, 183, 186)) + (int(min(1, inside * 2.2) * 4) * 40,))
    return image


def build(folder):
    sheet = Sheet('cliffs', (0.5, 0.06), 512)
    for name, picture in (('rock_with_book', rock(True)), ('rock', rock(False))):
        sheet.add(name, picture)
    sheet.add('rope', ROPE, (0.5, 0))
    sheet.add('feather', feather(), (0.5, 0.5))
    for seed in range(3):
        sheet.add('cloud_%d' % seed, cloud(seed * 7 + 2), (0.5, 0.5))
    sheet.write(folder)
