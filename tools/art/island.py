"""The whole island, seen from where only gulls go: one picture in as many pieces as it will break into.

Each piece is a place of the game. They stand where they belong until something moves them; what hangs below a piece is
hidden by its neighbours and by the sea, as long as there are any.
"""
import math

import numpy as np
from PIL import Image

from pixels import PALETTE, Canvas, Sheet, noise

WIDE, TALL = 184, 176

# Where each place lies, and its ground from dark to light.
PLACES = {
    'lighthouse': (40, 38, 'glLy'), 'beach': (22, 54, 'oOpw'), 'town': (58, 66, 'glLy'), 'wheat': (30, 76, 'oaAy'),
    'cliffs': (27, 99, 'BLLy'), 'library': (116, 40, 'glLL'), 'crossroads': (94, 66, 'glLy'), 'playground': (143, 62, 'lLyA'),
    'cave': (119, 82, 'ndsm'), 'sword': (66, 96, 'glLy'), 'blue': (92, 116, 'GgbB'), 'nightmare': (129, 106, 'knuv'),
    'chasm': (155, 92, 'kndd'), 'river': (52, 124, 'glLy'), 'relics': (116, 138, 'ndsm'), 'forest': (76, 148, 'GglL'),
}
NAMES = list(PLACES)
ROADS = [('forest', 'river'), ('river', 'sword'), ('sword', 'town'), ('town', 'wheat'), ('town', 'lighthouse'), ('lighthouse', 'beach'),
         ('town', 'crossroads'), ('crossroads', 'library'), ('crossroads', 'playground'), ('crossroads', 'cave'), ('sword', 'blue'),
         ('sword', 'nightmare'), ('nightmare', 'chasm'), ('river', 'relics'), ('town', 'cliffs')]


def smooth(x, y, step, seed):
    """Noise that flows."""
    u, v = x / step, y / step
    i, j = np.floor(u).astype(int), np.floor(v).astype(int)
    f, g = u - i, v - j
    f, g = f * f * (3 - 2 * f), g * g * (3 - 2 * g)
    at = np.vectorize(lambda a, b: noise(int(a), int(b), seed))
    return (at(i, j) * (1 - f) + at(i + 1, j) * f) * (1 - g) + (at(i, j + 1) * (1 - f) + at(i + 1, j + 1) * f) * g


def lay_out():
    """Which place each point belongs to; -1 is the sea."""
    y, x = np.mgrid[0:TALL, 0:WIDE].astype(float)
    bend_x = x + 13 * (smooth(x, y, 15, 1) - 0.5) + 5 * (smooth(x, y, 5, 2) - 0.5)
    bend_y = y + 13 * (smooth(x, y, 15, 3) - 0.5) + 5 * (smooth(x, y, 5, 4) - 0.5)
    # Borders are rougher than the coast.
    rough_x = bend_x + 20 * (smooth(x, y, 9, 5) - 0.5) + 6 * (smooth(x, y, 4, 6) - 0.5)
    rough_y = bend_y + 14 * (smooth(x, y, 9, 7) - 0.5)
    distances = np.stack([np.hypot(rough_x - px, (rough_y - py) * 1.15) for px, py, _ in PLACES.values()])
    place = distances.argmin(0)
    angle = np.arctan2(y - 92, x - 88)
    reach = 1 + 0.07 * np.sin(3 * angle + 1) + 0.06 * np.sin(5 * angle) + 0.04 * np.sin(9 * angle + 2)
    far = np.hypot((bend_x - 88) / 80, (bend_y - 92) / 70) / reach
    far = np.minimum(far, np.hypot((bend_x - 38) / 17, (bend_y - 34) / 14))
    # A bay below the beach, and the drop where the world ends.
    far = np.maximum(far, 1.35 - np.hypot((bend_x - 6) / 14, (bend_y - 66) / 8) * 0.4)
    far = np.maximum(far, 1.5 - np.hypot((bend_x - 176) / 20, (bend_y - 98) / 10) * 0.5)
    place[far > 1] = -1
    return place, far


def ground(place, far):
    """Each land in its own tones, lit from the north-west."""
    y, x = np.mgrid[0:TALL, 0:WIDE].astype(float)
    height = smooth(x, y, 22, 11) * 1.2 + smooth(x, y, 9, 12) * 0.7 + smooth(x, y, 4, 13) * 0.25
    light = 0.5 + 1.5 * (height - np.roll(np.roll(height, 1, 0), 1, 1)) * 2.2 + 0.28 * (smooth(x, y, 12, 14) - 0.5)
    out = Canvas(WIDE, TALL)
    for py in range(TALL):
        for px in range(WIDE):
            if place[py, px] < 0:
                continue
            # One land goes over into the next.
            qx, qy = min(WIDE - 1, max(0, px + int(9 * noise(px, py, 15) - 4))), min(TALL - 1, max(0, py + int(9 * noise(px, py, 16) - 4)))
            ramp = PLACES[NAMES[place[qy, qx] if place[qy, qx] >= 0 else place[py, px]]][2]
            at = light[py, px] * 4 + (0.35 if (px + py) % 2 else -0.1) * 0.6
            tone = ramp[max(0, min(3, int(at)))]
            if far[py, px] > 0.965 and NAMES[place[py, px]] not in ('cliffs', 'chasm', 'relics', 'nightmare'):
                tone = 'p' if far[py, px] < 0.985 else 'O'
            out.put(px, py, tone)
    return out


def shore(out, place):
    """The island isn't flat: its southern rim shows what it is made of."""
    for x in range(WIDE):
        for y in range(TALL - 1, 6, -1):
            if place[y, x] >= 0:
                continue
            for up in range(1, 7):
                if place[y - up, x] >= 0:
                    name = NAMES[place[y - up, x]]
                    tall = {'beach': 1, 'lighthouse': 5, 'cliffs': 6, 'relics': 6, 'chasm': 6, 'nightmare': 5}.get(name, 3) + (noise(x // 2, 8) > 0.5)
                    if up <= tall:
                        ramp = 'sdnk' if name in ('relics', 'chasm', 'nightmare', 'cave') else 'OoEe'
                        out.put(x, y, ramp[min(3, int(up / tall * 3 + (noise(x // 2, 9) > 0.6)))])
                    break


def wander(out, a, b, colour, edge, wide, seed):
    """A way between two points that doesn't hurry."""
    (x0, y0), (x1, y1) = a, b
    steps = int(math.hypot(x1 - x0, y1 - y0) * 1.5)
    for border in (True, False):
        for i in range(steps + 1):
            t = i / steps
            sway = math.sin(t * math.pi) * (4 * math.sin(t * 5 + seed) + 2 * math.sin(t * 11 + seed * 2))
            x = x0 + (x1 - x0) * t - (y1 - y0) / steps * 1.5 * sway
            y = y0 + (y1 - y0) * t + (x1 - x0) / steps * 1.5 * sway
            r = wide / 2
            for px in range(int(x - r - border), int(x + r + border) + 1):
                for py in range(int(y - r / 1.5 - border), int(y + r / 1.5 + border) + 1):
                    if out.get(px, py) != '.':
                        out.put(px, py, edge if border else colour)


def tuft(kind, size):
    """A tree, from so far away."""
    ramps = {'leaf': 'GglL', 'red': 'rRRa', 'fir': 'GGgl', 'blue': 'nbBc', 'dark': 'kknu', 'pale': 'dsmw', 'palm': 'GlLy'}
    ramp = ramps[kind]
    w, h = 2 * size + 1, (2 * size + 3 if kind in ('fir', 'dark') else 2 * size + 1)
    out = Canvas(w + 2, h + 2)
    for y in range(h):
        for x in range(w):
            u = (x - size) / (size + 0.3)
            v = (y - h / 2 + 0.5) / (h / 2 + 0.2)
            inside = abs(u) < (v + 1) / 2 + 0.1 if kind in ('fir', 'dark') else u * u + v * v < 1
            if inside:
                out.put(x + 1, y + 1, ramp[max(0, min(3, int(2.2 - 1.3 * u - 1.5 * v)))])
    return out


SPRITES = {
    'lighthouse': """
...A...
..rrr..
..AAA..
..wwm..
..RRr..
..RRr..
..wwm..
..wwm..
.wwwmm.
.RRRrr.
.RRRrr.
.wwwmm.
.wwwmm.
dsssddd
""",
    'house': """
...Rr....
..RRRr...
.RRaRRr..
RRaRRRrr.
rpppppOr.
.ppnpnO..
.pppeeO..
""",
    'straw': """
..aAAo..
.aAAAAo.
oAAAAAoo
.pppppO.
.pnpeeO.
""",
    'blue_house': """
..BBb...
.BcBBb..
BcBBBbb.
.pppppO.
.pnpeeO.
""",
    'tower': """
...r...
..aRr..
..aRr..
.aRRrr.
.aRRrr.
..ppO..
..wwO..
..ppO..
..pnO..
..ppO..
..ppO..
""",
    'well': """
.RRr.
.E.E.
smmmd
.sdd.
""",
    'library': """
......ww......
.....mBBd.....
....mcBBBd....
...mcBBBBbd...
...mBBBBBbd...
.ssssssssssdd.
smmmmmmmmmmmsd
spnpsnpsnpsnpd
spnpsnpsnpsnpd
smmmmmmeemmmsd
smmmmmmeemmmsd
dddddddddddddd
""",
    'fort': """
.A.......Q...
.A.......Q...
aRa.....aba..
RRRvAvAvbbb..
RRRAvAvAbbb..
RnRvAvAvbnb..
RRRAveevbbb..
RRRvAeeAbbb..
""",
    'sword': """
.....Aa.....
.....Ao.....
.....Rr.....
.....re.....
.....Rr.....
.....re.....
.aAAARRaaao.
.oEoaRroEEe.
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
....wmsd....
...gwmsdg...
..gGLmslGgg.
....gGGGg...
""",
    'flamingo': """
qq....
Rq....
.q....
.q....
.qqqq.
.qqqqQ
..qqQ.
..r.r.
..r.r.
""",
    'crane': """
..AAAAAAa
.A.a....a
AaA.....w
.A.......
.a.......
.A.......
.a.......
eEe......
""",
    'hand': """
...m......
..sm.w....
.ssm.w....
.smm.w....
ssmmmw....
ssssmmd...
.sssssd...
..sssdd...
..sssd....
.ssssdd...
""",
    'mouth': """
..mmmss..
.mssssss.
ssnkkknss
snkkkkkns
snkkkkknd
""",
    'lantern_tree': """
...yLL....
..yLLLll..
.yLLlLLll.
.LLlLLlllg
.lLLLlllgg
..llllggg.
....Eo....
....Eo....
...EEoe...
""",
    'mill': """
w...w..
.w.w...
..w....
.wRw...
wRRRw..
.ppO...
.pnO...
.ppO...
""",
    'column': """
wm
sm
sm
sd
sd
""",
    'shed': """
..oEEe..
.oOEEEe.
oOoEEEEe
.EoEoEe.
.EoeeEe.
""",
    'wreck': """
e.....e..
Ee.e.eE..
.EeEeEe..
..EEEe...
""",
}

# What stands where, from north to south. Trees fill up the rest.
THINGS = [
    ('library', 117, 42), ('lighthouse', 38, 38), ('wreck', 22, 57), ('fort', 144, 66), ('lantern_tree', 94, 66),
    ('house', 48, 59), ('blue_house', 38, 62), ('house', 66, 61), ('tower', 56, 66), ('straw', 45, 68), ('house', 69, 69), ('well', 58, 71),
    ('house', 50, 76), ('blue_house', 62, 77), ('mill', 29, 73), ('mouth', 119, 82), ('crane', 153, 89), ('crane', 161, 96), ('flamingo', 26, 98),
    ('sword', 67, 104), ('straw', 96, 118), ('hand', 118, 138), ('column', 108, 132), ('column', 127, 141), ('column', 104, 142),
    ('shed', 92, 148), ('house', 80, 148),
]

# Windows and lamps, and how strongly they shine.
LIGHTS = {
    'lighthouse': [(38, 27, 3)], 'beach': [(26, 56, 1)],
    'town': [(48, 57, 1), (38, 61, 1), (66, 59, 1), (56, 63, 2), (69, 67, 1), (50, 74, 1), (62, 76, 1)],
    'wheat': [(29, 71, 1)], 'cliffs': [(31, 103, 1)], 'library': [(113, 38, 1), (121, 38, 1), (117, 32, 2)], 'crossroads': [(91, 63, 1), (97, 61, 1)],
    'playground': [(139, 61, 1), (149, 62, 1)], 'cave': [(119, 80, 2)], 'sword': [(60, 105, 1)], 'blue': [(95, 117, 1), (84, 112, 1)],
    'nightmare': [(112, 104, 1)], 'chasm': [(157, 84, 1), (165, 91, 1)], 'river': [(48, 128, 1)], 'relics': [(112, 132, 1)],
    'forest': [(80, 146, 2), (93, 147, 1)],
}

WOODS = {
    'lighthouse': (('leaf', 2), 5), 'beach': (('palm', 2), 4), 'town': (('leaf', 2), 6), 'wheat': (('leaf', 2), 3), 'cliffs': (('fir', 2), 8),
    'library': (('leaf', 3), 16), 'crossroads': (('leaf', 2), 10), 'playground': (('red', 2), 8), 'cave': (('pale', 1), 4), 'sword': (('leaf', 2), 5),
    'blue': (('blue', 3), 30), 'nightmare': (('dark', 3), 40), 'river': (('leaf', 3), 18), 'relics': (('pale', 1), 5), 'forest': (('fir', 3), 46),
}


def paint(place, far):
    """The picture, and whose each of its points is: what stands up belongs to the ground below its feet."""
    out = ground(place, far)
    shore(out, place)
    whose = place.copy()
    for y, x in zip(*np.nonzero(place < 0)):
        if out.get(x, y) != '.':
            whose[y, x] = next(place[v, x] for v in range(y, 0, -1) if place[v, x] >= 0)
    at = {name: (x, y) for name, (x, y, _) in PLACES.items()}
    # Where water runs, falls and is bridged.
    wander(out, (104, 136), (64, 133), 'B', 'b', 5, 2)
    wander(out, (64, 133), (4, 127), 'B', 'b', 5, 5)
    for x in range(WIDE):
        for y in range(TALL):
            if out.get(x, y) == 'B' and x < 106 and 115 < y < 150 and noise(x // 3, y, 6) > 0.82:
                out.put(x, y, 'c')
    for i, (a, b) in enumerate(ROADS):
        wander(out, at[a], at[b], 'p' if b not in ('nightmare', 'chasm') else 'o', 'O' if b not in ('nightmare', 'chasm') else 'e', 2, i)
    # The square, the field's furrows, slabs, the drop with its three stones.
    for r, tone in ((11, 'd'), (10, 's'), (7, 'm'), (5, 's')):
        for y in range(TALL):
            for x in range(WIDE):
                if math.hypot(x - 58, (y - 69) * 1.5) < r and place[y, x] >= 0:
                    out.put(x, y, tone)
    wheat = NAMES.index('wheat')
    for y in range(TALL):
        for x in range(WIDE):
            if place[y, x] == wheat and far[y, x] < 0.93 and math.hypot(x - 30, y - 77) < 15 and out.get(x, y) not in 'pO':
                out.put(x, y, 'aAAy'[(x + y // 2) % 4])
    things = []
    for name, (x, y, _) in PLACES.items():
        if name not in WOODS:
            continue
        (kind, size), count = WOODS[name]
        i = NAMES.index(name)
        for n in range(count * 5):
            px, py = int(x + 34 * (noise(n, i, 31) - 0.5)), int(y + 34 * (noise(n, i, 32) - 0.5))
            inside = 0 <= px < WIDE and 0 <= py < TALL and place[py, px] == i and far[py, px] < 0.94
            free = inside and out.get(px, py) not in 'pOBcme' and all(abs(px - tx) > 7 or not -9 < ty - py < 14 for _, tx, ty in THINGS)
            if free and sum(1 for each in things if each[3] == i) < count and all(abs(px - t[1]) + 1.6 * abs(py - t[2]) > size * 1.7 for t in things):
                things.append((tuft('red' if kind == 'leaf' and noise(n, i, 33) > 0.85 else kind, size - (noise(n, i, 34) > 0.6 and size > 1)), px, py, i))
    things += [(Canvas.of(SPRITES[name]), x, y, -1) for name, x, y in THINGS]
    for picture, x, y, owner in sorted(things, key=lambda each: each[2]):
        left = x - picture.w // 2
        for sx in range(-picture.w // 2 + 1, picture.w // 2 + 2):
            for sy in (0, 1):
                tone = out.get(x + sx + 1, y + sy)
                if tone != '.' and abs(sx) < picture.w / 2 - sy:
                    out.put(x + sx + 1, y + sy, {'L': 'l', 'l': 'g', 'y': 'l', 'p': 'O', 'A': 'a', 'm': 's', 's': 'd', 'B': 'b', 'v': 'u', 'c': 'B', 'g': 'G'}.get(tone, tone))
        thing = picture.framed('k' if owner < 0 or PLACES[NAMES[owner]][2][0] not in 'gGBol' else 'G')
        left, top = x - thing.w // 2 + 1, y - thing.h + 1
        out.paste(thing, left, top)
        for u in range(thing.w):
            for v in range(thing.h):
                if thing.get(u, v) != '.' and 0 <= left + u < WIDE and 0 <= top + v < TALL:
                    whose[top + v, left + u] = place[y - 1, x]
    return out, whose


def earth(mask, seed):
    """What hangs below a piece: stone and roots, deepest in its middle."""
    h, w = mask.shape
    out = Canvas(w, h + 34)
    columns = [x for x in range(w) if mask[:, x].any()]
    left, right = columns[0], columns[-1]
    for x in columns:
        bottom = np.nonzero(mask[:, x])[0].max()
        middle = 1 - abs((x - left) / max(1, right - left) * 2 - 1)
        depth = int(6 + 20 * middle ** 0.8 * (0.7 + 0.5 * noise(x // 3, seed)) + 4 * noise(x, seed, 2))
        for i in range(depth):
            tone = 'oEEe'[min(3, int(i / depth * 4 + noise(x // 2, (bottom + i) // 2, seed) * 1.4 - 0.4))] if i > 1 else 'E'
            out.put(x, bottom + 1 + i, 'k' if i > depth * 0.82 and noise(x, i, seed) > 0.5 else tone)
    return out


def cracks(whose):
    """Along all borders: how far each of their points is from where it begins, the machine."""
    edge = np.zeros((TALL, WIDE), bool)
    for dy, dx in ((0, 1), (1, 0)):
        other = np.roll(np.roll(whose, -dy, 0), -dx, 1)
        edge |= (whose != other) & (whose >= 0) & (other >= 0)
    edge[-1, :] = edge[:, -1] = False
    points = {(x, y) for y, x in zip(*np.nonzero(edge))}
    start = min(points, key=lambda p: math.hypot(p[0] - 142, p[1] - 92))
    far, front = {start: 0}, [start]
    while front:
        following = []
        for x, y in front:
            for dx in range(-3, 4):
                for dy in range(-3, 4):
                    near = (x + dx, y + dy)
                    if near in points and near not in far:
                        far[near] = far[x, y] + max(abs(dx), abs(dy))
                        following.append(near)
        front = following
    return far


def foam(far, frame):
    """Surf, a shallow ring, and what the island throws on the water."""
    y, x = np.mgrid[0:TALL + 24, 0:WIDE + 24].astype(int)
    out = Canvas(WIDE + 24, TALL + 24)
    # It begins below the cliffs.
    padded = np.pad(np.minimum(far, np.roll(far, 4, 0)), 12, mode='edge')
    for v in range(TALL + 24):
        for u in range(WIDE + 24):
            d = (padded[v, u] - 1) * 75
            if not 0 < d < 14 or not 12 < u < WIDE + 11 or not 12 < v < TALL + 11:
                continue
            wave = 1.2 * math.sin(u / 5 + frame * math.pi / 2) + 1.2 * math.sin(v / 4 - frame * math.pi / 2)
            if d < 1.6 + 0.5 * wave:
                out.put(u, v, 'w')
            elif abs(d - 5 - wave) < 0.6 and noise(u // 4, v // 3, 3) > 0.4:
                out.put(u, v, 'c')
            elif d < 4.5 + wave or (d < 8 + wave and (u + v) % 2):
                out.put(u, v, 'B')
    return out


OPEN_SEA = (0x28, 0x40, 0x5A)


def ripple(u, v):
    return noise(u // 5, v, 23) > 0.992


def sea():
    """Water in the evening: shallow round the island, and as deep as the open sea before the picture ends."""
    size = 340
    y, x = np.mgrid[0:size, 0:size].astype(float)
    far = np.hypot(x - size / 2, y - size / 2) / (size / 2)
    drift = 0.35 * (smooth(x, y * 2.2, 40, 21) - 0.5) + 0.12 * (smooth(x, y * 3, 10, 22) - 0.5)
    depth = far + drift * np.clip((1 - far) * 4, 0, 1)
    tones = [(0x35, 0x62, 0x78), PALETTE['b'], OPEN_SEA]
    out = Image.new('RGBA', (size, size))
    for v in range(size):
        for u in range(size):
            at = depth[v, u] * 2.2 + (0.24 if (u + v) % 2 else 0)
            out.putpixel((u, v), (PALETTE['B'] if ripple(u, v) else tones[max(0, min(2, int(at)))]) + (255,))
    return out


def open_sea():
    """Goes on for ever, with a ripple here and there."""
    out = Image.new('RGBA', (340, 170), OPEN_SEA + (255,))
    for v in range(170):
        for u in range(340):
            if ripple(u, v + 500):
                out.putpixel((u, v), PALETTE['B'] + (255,))
    return out


def build(folder):
    place, far = lay_out()
    whole, whose = paint(place, far)
    sheet = Sheet('island', (0.5, 0.5), 1024, 'Each piece belongs where data/world/island.template puts it.')
    sheet.add('sea', sea())
    sheet.add('open_sea', open_sea())
    for frame in range(4):
        sheet.add('foam_%d' % frame, foam(far, frame))
    for frame, text in enumerate(('w...w\n.w.w.\n..m..', '.....\n.www.\nw.m.w')):
        sheet.add('gull_%d' % frame, Canvas.of(text))
    order = cracks(whose)
    longest = max(order.values())
    for step in range(20):
        crack, gold = Canvas(WIDE, TALL), Canvas(WIDE, TALL)
        for (x, y), d in order.items():
            if d > longest * (step + 1) / 20:
                continue
            fresh = d > longest * (step - 2) / 20
            crack.put(x, y, 'A' if fresh else 'k')
            if not fresh and noise(x, y, 41) > 0.75:
                crack.put(x, y, 'a')
            if noise(x, y, 42) > 0.6:
                crack.put(x + 1, y, 'k')
        sheet.add('crack_%d' % step, crack)
    seam = Canvas(WIDE, TALL)
    for x, y in order:
        seam.put(x, y, 'w' if noise(x, y, 43) > 0.85 else 'A')
    sheet.add('seams', seam)
    lines = ['']
    for i, name in enumerate(NAMES):
        mask = whose == i
        ys, xs = np.nonzero(mask)
        top, bottom, left, right = ys.min(), ys.max() + 1, xs.min(), xs.max() + 1
        piece, lower = Canvas(right - left, bottom - top), earth(mask[top:bottom, left:right], i)
        for y in range(top, bottom):
            for x in range(left, right):
                if mask[y, x]:
                    piece.put(x - left, y - top, whole.get(x, y))
        sheet.add(name, piece)
        sheet.add(name + '_earth', lower)
        lines.append((name, left, right, top, bottom))
    sheet.write(folder)
    return lines[1:]


def places():
    """For the template: where each piece's middle lies from the island's."""
    import tempfile
    for name, left, right, top, bottom in build(tempfile.mkdtemp()):
        print(name, ((left + right) / 2 - WIDE / 2) / 16, (TALL / 2 - (top + bottom) / 2) / 16, (bottom - top) / 16)


if __name__ == '__main__':
    places()
