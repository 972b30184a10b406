"""Marsh creatures: a pond slime under a lily pad, and a horned beetle that faces right."""
import os

from PIL import Image

from pixels import PALETTE, Canvas, Sheet, ball_light, shade

CELL = 32
GROUND = 27

PAD = Canvas.of("""
...........vv.
....yLLLL.vwAv
..yLLLLLLL.vv.
.LLLLgLLLLlg..
.gLLLLlLLLlg..
...ggllllgg...
""")

FACES = {
    'calm': "ww...ww\nkk...kk\nkk...kk\n.......\n...k...",
    'blink': ".......\n.......\nkk...kk\n.......\n...k...",
    'angry': "k.....k\nkk...kk\nwk...kw\n.......\n..kkk..",
    'bite': "k.....k\nwk...kw\n.kkkkk.\n.krrrk.\n.kRRRk.\n..kkk..",
    'hurt': "k.....k\n.k...k.\nk.....k\n.......\n..kkk..",
}


def slime(width, height, lift=0, face='calm', look=0, pad=(0, 0)):
    out = Canvas(CELL, CELL)
    cx, bottom = 16, GROUND + 1 - lift

    def colour(x, y, u, v):
        return shade('bbBBBcc', ball_light(u, v))

    middle = bottom - height * 0.48
    out.ellipse(cx, middle, width / 2, height * 0.52, colour)
    # Wet things sit flat: the lower corners are filled out.
    if lift < 2:
        for y in range(int(middle), bottom):
            half = width / 2 - (1 if y == bottom - 1 else 0)
            for x in range(round(cx - half), round(cx + half)):
                if out.get(x, y) == '.':
                    out.put(x, y, 'B' if x < cx - width * 0.3 and y < bottom - 2 else 'b')
    out.rect(0, bottom, CELL, 1, '.')
    if height > 8:
        out.paste(Canvas.of("ww\nw."), int(cx - width * 0.33), int(bottom - height * 0.7))
        eyes = Canvas.of(FACES[face])
        out.paste(eyes, cx - 3 + look, int(bottom - height * 0.56))
    top = bottom - height - 3
    out.paste(PAD, cx - 7 + pad[0], top + pad[1])
    return out.outlined()


def puddle(step):
    out = Canvas(CELL, CELL)
    if step == 0:
        out.ellipse(16, GROUND - 2, 13, 3.5,
                    lambda x, y, u, v: 'c' if v < -0.4 and u < 0.2 else 'B' if v < 0.3 else 'b')
        out.paste(PAD, 9, GROUND - 8)
    else:
        for x, r in ((6, 2.5), (15, 5), (25, 2)):
            out.ellipse(x, GROUND - 1, r, 1.8, lambda x, y, u, v: 'c' if v < -0.2 else 'B')
        out.paste(PAD, 9, GROUND - 5)
    return out.outlined()


def slime_frames():
    yield 'idle', [slime(20, 14), slime(20, 15), slime(19, 16, face='blink'), slime(20, 15)]
    yield 'move', [slime(23, 12, pad=(0, 1)), slime(17, 18, 2), slime(19, 15, 5, pad=(0, -2)),
                   slime(23, 11, pad=(0, -1))]
    yield 'attack', [slime(24, 11, face='angry', pad=(0, 1)), slime(16, 19, 1, 'angry', pad=(0, -1)),
                     slime(23, 16, 3, 'bite', pad=(0, -2)), slime(22, 13, face='angry')]
    yield 'hit', [slime(17, 17, 1, 'hurt', pad=(1, -2))]
    yield 'die', [slime(22, 13, 0, 'hurt', pad=(0, -3)), slime(25, 9, 0, pad=(0, -1)), puddle(0), puddle(1)]


HEAD = Canvas.of("""
.......m.
......mm.
.....ms..
.nd.ss...
nddds....
dAkddn...
dAkdddm..
ddddnns..
.nnnn....
""")


WINGS = [Canvas.of(t) for t in ("""
..............
..............
..mmww........
.mwwwwww......
mwwmwwwwww....
.mmwwmwwwwww..
...mmwwwwwwww.
.....mmmwwwww.
""", """
...mww........
..mwwwww......
..mwmwwwww....
..mwwmwwwww...
...mwwmwwwww..
....mwwmwwwww.
.....mwwwwwww.
......mmwwwww.
""")]


def beetle(step=0, lift=0, head=(0, 0), wings=0, eye=None, tilt=0):
    out = Canvas(CELL, CELL)
    bottom = GROUND - 2 - lift
    foot = min(GROUND, bottom + 3)
    for i, x in enumerate((7, 11, 16)):
        swing = ((-1, 0, 1, 0), (1, 0, -1, 0), (-1, 0, 1, 0))[i][step % 4]
        up = 1 if (step + i) % 4 == 1 and not lift else 0
        out.line(x, bottom - 1, x - 1 + swing, foot - up, 'd').line(x + 1, bottom - 1, x + swing, foot - up, 'n')

    def shell(x, y, u, v):
        if y > bottom:
            return None
        if y > bottom - 1:
            return 'n'
        seam = u + 0.18 * v
        if abs(seam - 0.42) < 0.07:
            return 'n'
        return shade('nnvvvvm', ball_light(u, v * 1.3 + 0.3))

    if wings:
        out.paste(WINGS[wings - 1], 1, bottom - 17)
    out.ellipse(11.5, bottom - 3 - tilt, 8.8, 8.2, shell)
    for x, y in ((6, 6), (10, 8), (8, 3), (13, 5)):
        out.rect(x, bottom - y - tilt, 2, 2, 'A').put(x + 1, bottom - y + 1 - tilt, 'a')
    face = HEAD.copy()
    if eye:
        face = face.recoloured({'k': eye[0], 'A': eye[1]})
    out.paste(face, 18 + head[0], bottom - 8 + head[1])
    return out.outlined()


def overturned(step):
    """On its back, legs in the air."""
    out = Canvas(CELL, CELL)

    def shell(x, y, u, v):
        if v < -0.35:
            return None
        if u < -0.6 and v < 0.3:
            return 'm'
        return 'v' if u + v < 0.7 else 'n'

    out.ellipse(14, GROUND - 4, 9, 5.5, shell)
    out.rect(6, GROUND - 6, 16, 2, 'd').rect(7, GROUND - 6, 6, 1, 's')
    for i, x in enumerate((8, 12, 16)):
        kick = (1, -1, 1)[i] if step == 0 else 0
        out.line(x, GROUND - 7, x + kick, GROUND - 10, 'd')
        out.line(x + kick, GROUND - 10, x + kick + 2, GROUND - 11 + step * 2, 'd')
    out.paste(HEAD.flipped().recoloured({'A': 'n', 'k': 's'}), 20, GROUND - 8)
    return out.outlined()


def beetle_frames():
    yield 'idle', [beetle(), beetle(head=(0, 1)), beetle(tilt=1, head=(0, 1)), beetle(tilt=1)]
    yield 'move', [beetle(0), beetle(1, 1), beetle(2), beetle(3, 1)]
    yield 'attack', [beetle(0, 0, (-2, 2)), beetle(1, 1, (-3, 0), 1, 'kR'),
                     beetle(2, 2, (2, 1), 2, 'kR'), beetle(3, 0, (1, 1), 0, 'kR')]
    yield 'hit', [beetle(1, 2, (-1, -2), 1, 'nn')]
    yield 'die', [beetle(1, 4, (-1, -2), 2, 'nn'), overturned(0), overturned(1),
                  overturned(1).recoloured({'v': 'd', 'm': 's', 's': 'd'})]


# Colours for the same slime where the grass is as blue as it is. A material finds them by the red of what they replace.
DUSK = {'k': 'k', 'b': 'v', 'B': 'a', 'c': 'A', 'w': 'w', 'L': 'r', 'l': 'e', 'g': 'n', 'y': 'q', 'R': 'R'}


def palette(colours):
    image = Image.new('RGBA', (256, 1), (0, 0, 0, 255))
    for old, new in colours.items():
        image.putpixel((PALETTE[old][0], 0), PALETTE[new] + (255,))
    return image


def build(folder):
    palette(DUSK).save(os.path.join(folder, 'dusk.png'))
    sheet = Sheet('enemies', (0.5, 0.125), 17 * (CELL + Sheet.GAP), 'Attacks strike on frame 2.')
    for creature, frames in (('slime', slime_frames()), ('beetle', beetle_frames())):
        for action, pictures in frames:
            for i, picture in enumerate(pictures):
                sheet.add('%s_%s_%d' % (creature, action, i), picture)
    sheet.write(folder)
