"""A heart of old red stone that looks at whoever comes, the pedestal it floats over, and what is left of both."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

STONE = 'errRRqq'
EYES = {
    'open': "kk....kk\nkk....kk\nkk....kk\n........\n..k..k..\n...kk...",
    'blink': "........\nkk....kk\n........\n........\n..k..k..\n...kk...",
    'happy': ".k....k.\nk.k..k.k\n........\n..k..k..\n..kkkk..\n...rr...",
    'afraid': "kk....kk\nkk....kk\nkk....kk\n...kk...\n..k..k..\n...kk...",
    'gone': "k.k..k.k\n.k....k.\nk.k..k.k\n........\n..kkkk..\n........",
}
# From the middle outwards, where each blow adds a branch.
CRACKS = [
    [(20, 4), (22, 9), (19, 13), (23, 18)],
    [(6, 12), (11, 14), (13, 19), (18, 20)],
    [(34, 11), (29, 15), (30, 20), (25, 23)],
    [(23, 18), (18, 24), (21, 29), (19, 35)],
    [(9, 22), (14, 25), (21, 26), (28, 29)],
]


def inside(x, y):
    """The usual curve, 38 wide and 36 high."""
    u, v = (x - 20.5) / 16.5, (19 - y) / 15.5 + 0.12
    return (u * u + v * v - 1) ** 3 - u * u * v ** 3 <= 0


def heart(cracks, glow=0.0):
    out = Canvas(42, 42)
    for y in range(42):
        for x in range(42):
            if inside(x, y):
                side = -0.9 if x < 20 else 0.9
                lobe = ball_light((x - 20.5 - side * 8) / 17, (y - 16) / 19)
                out.put(x, y, shade(STONE, lobe * 0.95 + glow + 0.1 * (noise(x // 3, y // 3, 5) - 0.5)))
    for x, y in ((11, 8), (12, 7), (13, 7), (10, 9), (29, 7), (30, 7)):
        out.put(x, y, 'w')
    for i, crack in enumerate(CRACKS[:cracks]):
        for (x0, y0), (x1, y1) in zip(crack, crack[1:]):
            for offset, colour in ((1, 'A' if cracks > 3 else 'q'), (0, 'k')):
                steps = max(abs(x1 - x0), abs(y1 - y0))
                for j in range(steps + 1):
                    x, y = round(x0 + (x1 - x0) * j / steps) + offset, round(y0 + (y1 - y0) * j / steps)
                    if inside(x, y):
                        out.put(x, y, colour)
    return out.outlined()


def face(name):
    return Canvas.of(EYES[name])


SHARDS = ["..RR.\n.RqRR\nRRRrr\n.Rrr.\n..r..", "RRRR\nqRRr\n.Rrr\n..r.", "...R\n..RR\n.RqR\nRRrr\n.rr.\n..r.", "RR..\nqRRR\nRRrr", ".R.\nRqR\nRRr\n.Rr\n..r"]


def pedestal(black):
    out = Canvas(44, 34)
    ramp = 'kkknnd' if black else 'ndssmw'

    def slab(cx, y, half, high, seed):
        for py in range(y, y + high):
            for px in range(cx - half, cx + half):
                light = 0.72 - 0.45 * (px - cx + half) / (2 * half) - 0.25 * (py - y) / high + 0.14 * (noise(px // 2, py // 2, seed) - 0.5)
                out.put(px, py, shade(ramp, light + (0.25 if py == y else 0)))
    slab(22, 24, 19, 7, 1)
    slab(22, 14, 12, 10, 2)
    slab(22, 8, 16, 6, 3)
    out.ellipse(22, 8, 16, 4, lambda x, y, u, v: shade(ramp, 0.9 - 0.35 * u * u - 0.2 * v))
    out.ellipse(22, 8, 10, 2.4, 'k' if black else 'r')
    rune = 'k' if black else 'R'
    for x in (16, 22, 28):                                 # runes
        out.rect(x, 17, 1, 5, rune).put(x + 1, 18, rune).put(x - 1, 20, rune)
    if black:
        out.line(14, 14, 19, 20, 'k').line(19, 20, 17, 26, 'k').line(30, 9, 27, 15, 'k').line(27, 15, 31, 22, 'k')
        for x, y in ((15, 27), (26, 12), (33, 26)):
            out.put(x, y, 'r')
    return out.outlined()


MOTES = [".q.\nqwq\n.q.", "qw\nwq", ".R..\nRqqR\n.qR."]


def build(folder):
    sheet = Sheet('relic_heart', (0.5, 0.5), 256)
    for i in range(6):
        sheet.add('heart_%d' % i, heart(i, 0.12 if i == 5 else 0))
    for name in EYES:
        sheet.add('face_' + name, face(name))
    for i, text in enumerate(SHARDS):
        sheet.add('shard_%d' % i, Canvas.of(text).framed())
    for i, text in enumerate(MOTES):
        sheet.add('mote_%d' % i, Canvas.of(text))
    sheet.add('pedestal', pedestal(False), (0.5, 0.12))
    sheet.add('pedestal_black', pedestal(True), (0.5, 0.12))
    sheet.write(folder)
