"""What only the woods have where nobody sleeps well: a tree that is lit by nothing, and eyes."""
import math
import random

from pixels import Canvas, Sheet


def branch(canvas, rng, x, y, angle, length, thick):
    """One limb, and those that grow from its end."""
    steps = max(2, int(length / 4))
    taper = 0.62 ** (1 / steps)
    for _ in range(steps):
        angle += rng.uniform(-0.2, 0.2)
        to_x, to_y = x + math.cos(angle) * length / steps, y - math.sin(angle) * length / steps
        canvas.limb(x, y, to_x, to_y, thick, max(0.7, thick * taper), 'smww')
        x, y, thick = to_x, to_y, max(0.7, thick * taper)
    if length < 7:
        return
    for way in (-1, 1) if length > 22 or rng.random() < 0.75 else (rng.choice((-1, 1)),):
        branch(canvas, rng, x, y, angle + way * rng.uniform(0.4, 0.85), length * rng.uniform(0.6, 0.78), thick)


def pale_tree():
    rng = random.Random(60)
    out = Canvas(144, 132)
    for way in (-1.15, -0.45, 0.4, 1.1):
        out.limb(72, 115, 72 + way * 16, 128, 4.7, 0.8, 'smww')
    branch(out, rng, 72, 126, math.pi / 2, 40, 8.5)
    # A mouth, where a branch was once
    return out.outlined().ellipse(72, 104, 2.6, 4.2, 'd').ellipse(72, 104.4, 1.7, 3.2, 'k')


EYES = [Canvas.of(t) for t in ("""
.AA....AA.
AkkA..AkkA
.AA....AA.
""", """
..........
AAAA..AAAA
..........
""", """
..........
..........
..........
""")]


def build(folder):
    sheet = Sheet('nightmarewoods', (0.5, 0.04), 190, 'Trees stand on their roots.')
    sheet.add('pale_tree', pale_tree())
    for i, eyes in enumerate(EYES):
        sheet.add('eyes_%d' % i, eyes, (0.5, 0.5))
    sheet.write(folder)
