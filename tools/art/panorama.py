"""What one sees from the big sword: the town that one has been walking to."""
import math
import random

import numpy as np
from PIL import Image, ImageDraw

from pixels import PALETTE, Canvas, Sheet, noise, shade
from places import ROOFS

WIDE, TALL, HORIZON = 640, 200, 96


def mixed(a, b, part):
    return tuple(round(x + (y - x) * part) for x, y in zip(a, b))


def sky():
    """From night blue down to the colours of a fire, in dithered bands; then the sea."""
    tones = [PALETTE['b'], PALETTE['B'], (0x67, 0xa0, 0x9c), PALETTE['c'], (0xc3, 0xcf, 0xae), PALETTE['p'], (0xf2, 0xb8, 0x78), PALETTE['a']]
    sea = [(0xe0, 0x9a, 0x70), (0x9a, 0x93, 0x8a), (0x5d, 0x86, 0x8c), PALETTE['B']]
    out = Image.new('RGBA', (WIDE, TALL))
    for y in range(TALL):
        for x in range(WIDE):
            if y < HORIZON:
                at = y / HORIZON * (len(tones) - 1) + 0.5 * math.sin(x / 90) * math.sin(y / HORIZON * 3)
                tone = tones[max(0, min(len(tones) - 1, int(at + ((x + y) % 2) * 0.42)))]
            else:
                at = (y - HORIZON) / 34 * (len(sea) - 1)
                tone = sea[min(len(sea) - 1, int(at + ((x + y) % 2) * 0.4))]
                if noise(x // 7, y, 3) > 0.93 and abs(x - 470) < 60 + (y - HORIZON) * 2:
                    tone = PALETTE['A']
            out.putpixel((x, y), tone + (255,))
    sun = Canvas(WIDE, TALL).ellipse(470, HORIZON - 6, 15, 15, 'w')
    picture = sun.image().crop((0, 0, WIDE, HORIZON))
    out.paste(picture, (0, 0), picture)
    for cx, cy, wide, tall in ((120, 26, 90, 5), (190, 40, 120, 4), (430, 34, 150, 5), (560, 52, 100, 4), (330, 55, 80, 3), (40, 58, 90, 3)):
        for y in range(cy - tall, cy + tall + 1):
            half = wide / 2 * (1 - ((y - cy) / (tall + 0.5)) ** 2) * (0.8 + 0.2 * noise(y, cx))
            for x in range(int(cx - half), int(cx + half)):
                if 0 <= x < WIDE:
                    out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['w'] if y < cy else PALETTE['q'], 0.55) + (255,))
    return out


def ridge(out, base, height, seed, colour, step=30, woods=0):
    """Hills in one colour with a lit crest, the nearer the stronger; `woods` is how high their trees are."""
    for x in range(WIDE):
        rise = sum(math.sin(x / (step * k) + seed * k) * part for k, part in ((1.3, 0.7), (2.7, 0.6), (0.37, 0.2), (0.13, 0.07))) * height
        rise += height * 0.25 * math.sin(x / 150 + seed)
        top = int(base - rise - woods * noise(x // 3, int(seed * 9)) * (1 - abs(x % 3 - 1) * 0.4))
        for y in range(max(0, top), TALL):
            out.putpixel((x, y), (mixed(colour, PALETTE['p'], 0.25) if y < top + 2 else colour) + (255,))


def cottage(wide, colour, lit):
    tall = int(wide * 0.95)
    out = Canvas(wide + 2, tall + 2)
    ramp = ROOFS[colour]
    eaves = int(tall * 0.55)
    for y in range(eaves, tall):
        for x in range(2, wide):
            out.put(x, y, 'p' if x < wide * 0.6 else 'O')
    for y in range(1, eaves + 1):
        inset = int((eaves - y) * 0.45)
        for x in range(inset + 1, wide + 1 - inset):
            out.put(x, y, ramp[3] if y < 3 else ramp[2] if x < wide * 0.62 and y % 3 else ramp[1])
    for x in range(4, wide - 3, 5):
        out.rect(x, eaves + 3, 2, 2 if wide < 16 else 3, 'A' if lit and x % 3 else 'b')
    out.rect(wide - 5, 0, 2, 4, 'd')
    return out.outlined('n')


def bastion(tall):
    out = Canvas(18, tall + 16)
    for y in range(15, out.h):
        for x in range(3, 15):
            out.put(x, y, 'mmmsssssdddd'[x - 3] if y % 5 else 'd')
    for y in range(1, 15):
        half = y * 0.56
        for x in range(int(9 - half), int(9 + half) + 1):
            out.put(x, y, 'a' if x < 8 else 'R' if x < 11 else 'r')
    return out.rect(8, 20, 2, 4, 'A').outlined('n')


def town():
    """Wall, roofs and square on a hill of its own, in the last sun."""
    out = Image.new('RGBA', (WIDE, TALL))

    def lay(picture, x, y, haze=0.0):
        image = picture.image() if isinstance(picture, Canvas) else picture
        if haze:
            pixels = np.array(image).astype(float)
            pixels[..., :3] += (np.array((0xd9, 0xa8, 0x88)) - pixels[..., :3]) * haze
            image = Image.fromarray(pixels.astype(np.uint8), 'RGBA')
        out.paste(image, (int(x), int(y)), image)

    hill = Canvas(WIDE, TALL)
    for x in range(WIDE):
        u = (x - 320) / 250
        top = 118 + 62 * abs(u) ** 2.4 + 2 * math.sin(x / 11)
        for y in range(int(top), TALL):
            light = 0.62 - 0.3 * u - (y - top) / 190 + 0.16 * (noise(x // 5, y // 3, 2) - 0.5)
            hill.put(x, y, shade('GglL', max(0, min(0.99, light))))
    lay(hill, 0, 0, 0.12)
    rng = random.Random(4)
    square = Canvas(WIDE, TALL).ellipse(322, 154, 50, 12, 'd').ellipse(322, 153, 49, 11, 's').ellipse(322, 153, 36, 8, 'm').ellipse(322, 153, 32, 6.6, 's').ellipse(322, 153, 18, 4, 'm').ellipse(322, 153, 15, 3, 's')
    lay(square, 0, 0)
    rows = ((124, 12, 96, 14), (130, 15, 122, 17), (138, 19, 142, 22), (148, 23, 160, 26), (161, 26, 168, 29))
    for foot, size, reach, gap in rows:
        x = 322 - reach
        while x < 322 + reach - size:
            isSquare = foot > 140 and abs(x + size / 2 - 322) < (66 if foot < 160 else 48)
            if not isSquare:
                colour = rng.choice(('red', 'red', 'red', 'red', 'straw', 'blue'))
                lay(cottage(size + rng.randint(-2, 2), colour, rng.random() < 0.8), x, foot - size + rng.randint(-3, 2), max(0, (150 - foot) / 110))
            if rng.random() < 0.4:
                tree = Canvas(12, 14).ellipse(6, 6, 5, 5.5, lambda px, py, u, v: 'L' if u + v < -0.4 else 'l' if u + v < 0.4 else 'g').rect(5, 11, 2, 3, 'E').outlined('G')
                lay(tree, x + size, foot - 10, max(0, (150 - foot) / 130))
            x += gap + rng.randint(0, 3)
    hall = Canvas(38, 62)                      # the tower over the square
    hall.rect(9, 22, 20, 39, 'p').rect(22, 22, 7, 39, 'O').ellipse(18, 31, 5, 5, 'w').rect(18, 27, 1, 5, 'k').rect(18, 31, 4, 1, 'k')
    for y in range(2, 23):
        half = 1 + y * 0.56
        hall.rect(19 - half, y, 2 * half, 1, 'R' if y % 4 else 'r').rect(19 - half, y, half * 0.7, 1, 'a' if y % 4 else 'R')
    hall.rect(16, 49, 6, 12, 'E').rect(13, 42, 3, 4, 'A').rect(22, 42, 3, 4, 'A')
    lay(hall.outlined('n'), 302, 83, 0.1)
    well = Canvas.of("..RRRRRR..\n.RRaRRaRR.\n..E....E..\n..E....E..\n.ssmmmmss.\n.sddddddd.\n..dddddd..").outlined('n')
    lay(well, 316, 143)
    wall = Canvas(WIDE, TALL)
    for x in range(136, 510):
        u = (x - 322) / 188
        top = int(180 - 24 * u * u)
        for y in range(top, top + 17):
            joint = (y - top) % 5 == 4 or (x + (y - top) // 5 % 2 * 5) % 10 == 0
            wall.put(x, y, 'm' if y == top else 'd' if joint else 's')
        if x % 8 < 5:
            wall.rect(x, top - 4, 1, 4, 's').put(x, top - 4, 'm')
        wall.put(x, top + 17, 'n')
    wall.ellipse(322, 191, 9, 11, 'k').rect(313, 191, 19, 6, 'k').ellipse(322, 192, 7, 9, 'A').rect(315, 192, 15, 5, 'A')
    lay(wall.outlined('n'), 0, 0)
    for x, tall in ((132, 26), (200, 28), (296, 32), (332, 32), (426, 28), (494, 26)):
        u = (x + 9 - 322) / 188
        lay(bastion(tall), x, 180 - 24 * u * u - 20 - tall / 2)
    return out


def clouds():
    """The valley's morning, on which all of it floats."""
    out = Canvas(WIDE, 34)
    for colour, lift, seed in (('m', 9, 1), ('p', 5, 5), ('w', 0, 9)):
        for i in range(58):
            x = i * 11.3 + 5 * noise(i, seed)
            r = 6 + 7 * noise(i, seed, 3)
            out.ellipse(x, 28 - lift + 5 * noise(i, seed, 7), r * 1.6, r, colour)
    return out.rect(0, 26, WIDE, 8, 'w')


OPENING = (484, 264)


def opening():
    """Banks of clouds round what one sees: on both sides and above, highest where two of them meet."""
    wide, tall = OPENING
    out = Image.new('RGBA', OPENING)
    draw = ImageDraw.Draw(out)
    # From the farthest, which still has the evening's colours, to the nearest: its shadow, itself and its lit side.
    layers = ((0, 8, (0xa9, 0x9c, 0xa4), (0xb9, 0xa8, 0xa6), (0xc8, 0xb2, 0xa8)), (6, 9, (0xc0, 0x98, 0x90), (0xd9, 0xa8, 0x8c), (0xe8, 0xbc, 0x98)),
              (13, 10, (0xcc, 0xa6, 0x94), (0xe4, 0xbe, 0x9c), PALETTE['p']), (21, 11, (0xcf, 0xb4, 0xa4), (0xec, 0xcf, 0xae), (0xf3, 0xdf, 0xc0)),
              (30, 11, (0xd4, 0xc4, 0xb4), (0xf1, 0xdf, 0xc4), PALETTE['w']))
    for layer, (out_by, size, *tones) in enumerate(layers):
        puffs = []
        left, right, top = 53 - out_by, wide - 53 + out_by, 54 - out_by
        along = 0.0
        length = 2 * (tall - top) + right - left
        while along < length:
            r = size * (0.5 + 0.8 * noise(int(along), layer, 5))
            # Up the left side, over to the right and down again, with round corners.
            x, y = (left, tall - along) if along < tall - top else (right, tall - (length - along)) if along > length - (tall - top) else (left + along - (tall - top), top)
            corner = max(0, 46 - min(x - left, right - x)) * max(0, 46 - (y - top)) / 46
            x += (1 if x < wide / 2 else -1) * corner * 0.3
            y += corner * 0.3
            # Banks lean in here and there.
            sway = 7 * math.sin(along / 37 + layer) + (4 + 3 * layer) * (noise(int(along), layer, 7) - 0.5)
            x += sway if along < tall - top else -sway if along > length - (tall - top) else 0
            puffs.append((x, min(y, tall - r - 1), r))
            along += r * 0.8
        # Those below lie before those above.
        for x, y, r in sorted(puffs, key=lambda puff: puff[1]):
            for colour, part, aside, up in zip(tones, (1, 0.9, 0.62), (0, 0.08, 0.2), (0, 0.12, 0.3)):
                cx, cy = x - r * aside, y - r * up
                draw.ellipse((cx - r * 1.35 * part, cy - r * 0.85 * part, cx + r * 1.35 * part, cy + r * 0.85 * part), fill=colour + (255,))
    return out


def view():
    out = sky()
    ridge(out, 101, 9, 1, (0xa8, 0x8f, 0x93), 44)
    ridge(out, 112, 9, 4, (0x77, 0x7f, 0x86), 30, 2)
    light = Canvas(20, 44)                     # the lighthouse on its headland
    light.rect(7, 10, 5, 32, 'w').rect(10, 10, 2, 32, 'm').rect(7, 18, 5, 4, 'R').rect(7, 30, 5, 4, 'R').rect(6, 6, 7, 4, 'A').rect(7, 3, 5, 3, 'r')
    image = light.outlined('d').image()
    out.paste(image, (64, 62), image)
    ridge(out, 134, 11, 2.2, (0x4f, 0x78, 0x6c), 36, 6)
    front = town()
    out.paste(front, (0, 0), front)
    return out


def build(folder):
    sheet = Sheet('panorama', (0.5, 0), 642, 'Lies behind the edge of a hill.')
    sheet.add('town', view().quantize(120, dither=Image.Dither.NONE).convert('RGBA'))
    sheet.add('clouds', clouds())
    sheet.add('opening', opening())
    sheet.write(folder)
