"""What the ground is made of: large patterns, and how one ground ends on another. Lands give them their colours.

A pattern is 256x256 and repeats. Its greys are tones: 16 to each step, from the darkest. Every ground uses them alike, so that
any land can colour any pattern: 0 outline, 1 shade, 2 a darker patch, 3 the body, 4 a lighter patch, 5 and 6 what catches light,
7 sparks, and from 8 on what the pattern alone has.

An edge is 16 pictures of 64x64, one for each way in which the four places round a corner may belong to the ground: 1 for the
upper left, 2 for the upper right, 4 and 8 for the lower ones. Opaque pixels belong to it, white ones as in its pattern;
half-clear ones give their tone to the ground below.
"""
import os

import numpy as np
from PIL import Image

SIZE, EDGE, T = 256, 64, 16
OUTLINE, SHADE, DARK, BODY, LIGHT, LIT, BRIGHT, SPARK = range(8)


def cloud(cells, seed, size=SIZE, wide=1):
    """Soft heights in 0..1 that repeat; `wide` stretches them sideways."""
    plain = lattice(cells, seed, size, wide)
    # Bent by another two, so that nothing shows the grid below.
    reach = size / cells * 0.7
    y, x = np.indices(plain.shape)
    bend = lambda number: ((lattice(cells, seed + number, size, wide) - 0.5) * 2 * reach).astype(int)
    return plain[(y + bend(501)) % size, (x + bend(502) * wide) % size]


def lattice(cells, seed, size, wide):
    rng = np.random.default_rng(seed)
    total, weight = np.zeros((size, size)), 0
    for octave in range(3):
        rows = cells * 2 ** octave
        columns = max(1, rows // wide)
        heights = rng.random((rows, columns))

        def along(count):
            at = np.arange(size) * count / size
            low = at.astype(int)
            part = at - low
            return low % count, (low + 1) % count, part * part * (3 - 2 * part)
        y0, y1, v = along(rows)
        x0, x1, u = along(columns)
        top = heights[y0][:, x0] * (1 - u) + heights[y0][:, x1] * u
        low = heights[y1][:, x0] * (1 - u) + heights[y1][:, x1] * u
        total += (top * (1 - v[:, None]) + low * v[:, None]) / 2 ** octave
        weight += 1 / 2 ** octave
    total /= weight
    return (total - total.min()) / (total.max() - total.min())


def bands(height, limits, tones, soft=0.02):
    """Tones for the heights between limits; where two meet, every second pixel of a narrow strip has the other's."""
    y, x = np.indices(height.shape)
    dithered = height + np.where((x + y) % 2 == 0, soft, -soft)
    return np.array(tones)[np.searchsorted(limits, dithered)]


def stamp(picture, text, x, y):
    """Lays letters 0..9 and a..f as tones; anything else leaves what is there."""
    height, width = picture.shape
    for j, row in enumerate(text.strip('\n').split('\n')):
        for i, letter in enumerate(row):
            if letter in '0123456789abcdef':
                picture[(y + j) % height, (x + i) % width] = int(letter, 16)


def scatter(picture, marks, count, seed, where=None, apart=9):
    """Marks that keep apart, most of them where `where` is high."""
    rng = np.random.default_rng(seed)
    size = picture.shape[0]
    taken = []
    for _ in range(count * 30):
        if len(taken) >= count:
            break
        x, y = rng.integers(0, size, 2)
        if where is not None and where[y, x] < 0.45 + 0.35 * rng.random():
            continue
        if any(abs((x - a + size // 2) % size - size // 2) + abs((y - b + size // 2) % size - size // 2) < apart for a, b in taken):
            continue
        taken.append((x, y))
        stamp(picture, marks[rng.integers(len(marks))], x, y)


# Patterns

def grass():
    """Calm meadow; tufts and flowers drift together."""
    out = bands(cloud(4, 3, wide=2), [0.3, 0.62], [DARK, BODY, LIGHT])
    drift = cloud(5, 8)
    scatter(out, ['5.5\n.4.', '5\n4', '.5.\n545', '2.2\n.2.', '5..5\n.55.'], 190, 4, drift, 8)
    scatter(out, ['.2..2.\n2.22.2', '2.2\n.2.', '4.4\n.4.'], 70, 5, 1 - drift, 17)
    scatter(out, ['.7.\n787\n.7.\n.2.', '7\n2', '7.7\n.2.'], 34, 6, cloud(5, 8) * cloud(6, 12) * 1.7, 11)
    return out


def earth():
    """Trodden: broad pale tracks, small stones."""
    out = bands(cloud(6, 21, wide=3), [0.3, 0.68], [DARK, BODY, LIGHT], 0.03)
    scatter(out, ['66\n22', '6', '222\n.2.', '2..2', '5.\n2.'], 80, 22, cloud(5, 23), 12)
    return out


def sand():
    out = bands(cloud(7, 31, wide=4), [0.24, 0.66], [DARK, BODY, LIGHT], 0.03)
    ripples = (np.indices(out.shape)[0] + (cloud(4, 33) * 14).astype(int)) % 9 == 0
    out[ripples & (cloud(6, 34) > 0.66) & (out == BODY)] = DARK
    scatter(out, ['2', '6', '2.2', '66\n22'], 90, 32, None, 14)
    return out


def soil():
    """Furrows."""
    y = np.indices((SIZE, SIZE))[0]
    wave = (y + (cloud(8, 41) * 3).astype(int)) % 8
    out = np.array([LIGHT, BODY, BODY, BODY, DARK, SHADE, SHADE, BODY])[wave]
    scatter(out, ['2', '5', '33\n.3', '6'], 160, 42, None, 9)
    return out


def stones(rows, widths, seed, wear=0.5):
    """Courses of stones with joints between; yields each stone's tone too."""
    rng = np.random.default_rng(seed)
    out = np.full((SIZE, SIZE), SHADE)
    patches = cloud(4, seed + 1)
    y = 0
    while y < SIZE:
        height = rows[(y // 16 * len(rows) + len([r for r in np.cumsum(rows) if r <= y % 16])) % len(rows)]
        x = start = int(rng.integers(0, widths[0]))
        while x < start + SIZE:
            width = int(rng.integers(widths[0], widths[1] + 1))
            if start + SIZE - x - width < widths[0]:
                width = start + SIZE - x
            tone = BODY + (patches[y, x % SIZE] > 0.6) - (patches[y, x % SIZE] < 0.25)
            if rng.random() < wear * 0.3:
                tone = DARK if tone > BODY else BODY if rng.random() < 0.5 else DARK
            for j in range(height - 1):
                for i in range(width - 1):
                    corner = (i in (0, width - 2)) and (j in (0, height - 2)) and rng.random() < 0.35
                    out[(y + j) % SIZE, (x + i) % SIZE] = SHADE if corner else tone
            if rng.random() < 0.35:
                for i in range(int(rng.integers(1, max(2, width - 2)))):
                    out[y, (x + i) % SIZE] = min(tone + 1, LIT)
            x += width
        y += height
    return out


def cobbles():
    return stones([5, 5, 6], (7, 11), 51)


def water():
    """Deep, with slow bands of depth; 8 to 11 glint in turn."""
    out = bands(cloud(3, 61), [0.45], [DARK, BODY], 0.012)
    scatter(out, ['888.', '99999', '.aaa', '888\n..99', '.bbb.', '4444'], 44, 62, None, 26)
    return out


def nothing():
    return np.full((SIZE, SIZE), OUTLINE)


def undergrowth():
    """Leaves over leaves, seen from above."""
    out = bands(cloud(8, 71), [0.33, 0.72], [DARK, BODY, LIGHT], 0.03)
    scatter(out, ['.44.\n4554\n3443\n.22.', '.4.\n454\n232', '..44..\n.4554.\n445443\n.3332.\n..22..'], 170, 72, cloud(6, 73), 10)
    scatter(out, ['2.2\n.1.', '11\n.1', '.1.\n121'], 90, 74, 1 - cloud(6, 73), 12)
    return out


def boulders(size=(14, 11), seed=81):
    """Piled rocks, lit from the upper left."""
    rng = np.random.default_rng(seed)
    columns, rows = SIZE // size[0], SIZE // size[1]
    points = []
    for j in range(rows):
        for i in range(columns):
            points.append(((i + 0.5 * (j % 2) + rng.uniform(-0.25, 0.25)) * SIZE / columns, (j + rng.uniform(-0.25, 0.25)) * SIZE / rows))
    points = np.array(points)
    y, x = np.indices((SIZE, SIZE)) + 0.4
    best = np.full((SIZE, SIZE), 1e9)
    second = best.copy()
    u, v = np.zeros_like(best), np.zeros_like(best)
    for px, py in points:
        dx, dy = (x - px + SIZE / 2) % SIZE - SIZE / 2, (y - py + SIZE / 2) % SIZE - SIZE / 2
        distance = np.hypot(dx, dy * 1.25)
        nearer = distance < best
        second = np.where(nearer, best, np.minimum(second, distance))
        best = np.where(nearer, distance, best)
        u, v = np.where(nearer, dx, u), np.where(nearer, dy, v)
    light = 0.5 - u / size[0] * 0.75 - v / size[1] * 0.95
    out = np.select([second - best < 0.9, second - best < 1.6, light > 0.95, light > 0.62, light > 0.2],
                    [OUTLINE, SHADE, LIT, LIGHT, BODY], DARK)
    return out


def crags():
    """A face of standing rock: large blocks with lit heads, cracks only where they part on the shaded side."""
    rng = np.random.default_rng(245)
    size = (15, 43)
    columns, rows = SIZE // size[0], SIZE // size[1]
    y, x = np.indices((SIZE, SIZE)) + 0.4
    bend = (cloud(14, 246) - 0.5) * 9
    lean = (cloud(7, 247) - 0.5) * 12
    y, x = y + bend, x + lean
    best = np.full((SIZE, SIZE), 1e9)
    second, u, v, tone = best.copy(), np.zeros_like(best), np.zeros_like(best), np.zeros_like(best)
    for i in range(columns):
        for j in range(rows):
            px = (i + rng.uniform(-0.28, 0.28)) * SIZE / columns
            py = (j + 0.5 * (i % 2) + rng.uniform(-0.3, 0.3)) * SIZE / rows
            dx, dy = (x - px + SIZE / 2) % SIZE - SIZE / 2, (y - py + SIZE / 2) % SIZE - SIZE / 2
            distance = np.maximum(np.abs(dx) * 1.0 + np.abs(dy) * 0.1, np.abs(dy) * 0.42 + np.abs(dx) * 0.3)
            nearer = distance < best
            second = np.where(nearer, best, np.minimum(second, distance))
            best = np.where(nearer, distance, best)
            u, v = np.where(nearer, dx, u), np.where(nearer, dy, v)
            tone = np.where(nearer, rng.uniform(-0.45, 0.45), tone)
    crack = second - best
    # Three planes each: a head that catches the light, a lit flank and a dark one.
    ridge = u + v * 0.12
    light = np.where(ridge < -2.5, 1.0, np.where(ridge < 4, 0.15, -0.95)) + tone
    head = v < -size[1] * 0.36 + np.abs(u) * 0.5
    light = light * 0.85 + head * 0.9 - np.clip(v / size[1], 0, 1) * 1.1
    light = light - 0.15 + (cloud(5, 248) - 0.5) * 1.4
    out = np.clip(np.round(BODY + light), SHADE, LIT).astype(int)
    low = (u > 0) | (v > size[1] * 0.2)
    out = np.where((crack < 1.1) & low, OUTLINE, np.where((crack < 2.2) & low, SHADE, out))
    return out


def dunes():
    """Dry sand with a few stalks."""
    out = sand()
    scatter(out, ['8.8\n.8.', '8..8\n.88.\n.8..', '.8.\n88.\n.88'], 60, 35, cloud(5, 36), 9)
    return out


def rock():
    """A floor of stone with cracks and steps."""
    height = cloud(5, 91)
    out = bands(height, [0.32, 0.66], [DARK, BODY, LIGHT], 0.015)
    ridge = np.abs(cloud(4, 92) - 0.5)
    out[(ridge < 0.012) & (height > 0.4)] = SHADE
    out[np.roll((ridge < 0.012) & (height > 0.4), 1, 0) & (out != SHADE)] = LIT
    scatter(out, ['55\n11', '5\n1', '555.\n4445\n.111', '11', '1.\n11'], 90, 93, None, 13)
    return out


def boards():
    """Long boards that many feet have made alike."""
    rng = np.random.default_rng(231)
    out = np.full((SIZE, SIZE), BODY)
    worn = cloud(4, 232, wide=3)
    for row, (y, height) in enumerate([(16 * i + part, tall) for i in range(SIZE // 16) for part, tall in ((0, 5), (5, 5), (10, 6))]):
        x = start = int(rng.integers(0, SIZE))
        while x < start + SIZE:
            length = min(int(rng.integers(42, 90)), start + SIZE - x)
            tone = int(rng.choice([DARK, BODY, BODY, BODY, LIGHT]))
            for i in range(length):
                column = (x + i) % SIZE
                for j in range(height):
                    own = tone if worn[y + j, column] < 0.62 else max(tone, BODY)
                    out[y + j, column] = SHADE if j == height - 1 or i == 0 and j else own
                if rng.random() < 0.05:
                    out[y + int(rng.integers(0, height - 1)), column] = DARK
            out[y + 2, (x + 2) % SIZE] = SHADE
            out[y + 2, (x + length - 2) % SIZE] = SHADE
            x += length
    return out


def carpet():
    y, x = np.indices((SIZE, SIZE))
    out = np.where(((x + y) % 16 == 0) | ((x - y) % 16 == 0), DARK, BODY)
    knot = ((x + 8) % 16 < 2) & (y % 16 < 2) | (x % 16 < 2) & ((y + 8) % 16 < 2)
    return np.where(knot, BRIGHT, out)


def slabs():
    """Large worn flagstones, some cracked."""
    out = stones([16], (13, 24), 101, 0.4)
    scatter(out, ['2..\n.2.\n.22\n..2', '..22\n.2..\n22..', '5\n2', '22'], 90, 102, None, 13)
    return out


def bricks():
    """Narrow courses; stands upright."""
    out = stones([5, 5, 6], (8, 9), 111, 0.7)
    y = np.indices(out.shape)[0]
    # Each course throws a shadow on the next.
    return np.where((out == SHADE) & (np.roll(out, -1, 0) != SHADE), OUTLINE, out)


def plates():
    """Riveted metal, scratched where one walks."""
    out = np.full((SIZE, SIZE), BODY)
    tone = cloud(5, 121)
    y, x = np.indices(out.shape)
    column, row = (x + (y // 32 % 2) * 16) // 32, y // 32
    plate = (column * 7 + row * 13 + column * row) % 5
    out = np.where(plate == 0, DARK, np.where(plate == 3, LIGHT, BODY))
    u, v = (x + (y // 32 % 2) * 16) % 32, y % 32
    out[(u == 0) | (v == 0)] = OUTLINE
    out[((u == 1) | (v == 1)) & (u > 0) & (v > 0)] = LIT
    out[np.isin(u, (4, 28)) & np.isin(v, (4, 28))] = BRIGHT
    out[np.isin(u, (4, 28)) & np.isin(v, (5, 29))] = SHADE
    scatter(out, ['5555', '..5\n.5.\n5..', '22222', '.88.\n8888\n.88.', '88\n.8'], 80, 122, tone, 14)
    return out


def grating():
    """Bars over the dark."""
    y, x = np.indices((SIZE, SIZE))
    out = np.where((x + y) % 4 == 0, LIGHT, np.where((x - y) % 4 == 0, BODY, OUTLINE))
    frame = (x % 32 < 2) | (y % 32 < 2)
    return np.where(frame, np.where((x % 32 == 0) | (y % 32 == 0), LIT, DARK), out)


def machinery():
    """A wall of pipes and dials; 8 to 11 blink in turn."""
    rng = np.random.default_rng(131)
    out = np.full((SIZE, SIZE), DARK)
    x = 0
    while x < SIZE:
        width = int(rng.choice([4, 6, 8, 12, 16]))
        width = min(width, SIZE - x)
        shades = [OUTLINE] + [LIT, LIGHT] + [BODY] * max(0, width - 5) + [DARK, SHADE]
        for i in range(width):
            out[:, x + i] = shades[min(i, len(shades) - 1)] if width > 4 else [OUTLINE, SHADE, DARK, SHADE][i]
        if width > 4:
            for y in range(int(rng.integers(0, 20)), SIZE - 4, int(rng.integers(22, 44))):
                out[y:y + 3, x + 1:x + width] = LIT
                out[y + 3, x + 1:x + width] = OUTLINE
        x += width
    scatter(out, ['0000\n0890\n0ab0\n0000', '0000\n0880\n0000', '0000\n0ba0\n0000', '.00000.\n0555550\n0500050\n0555550\n.00000.'], 70, 132, None, 15)
    return out


def blocks():
    """Building blocks laid close; 8 to 11 are their paints."""
    rng = np.random.default_rng(141)
    out = np.full((SIZE, SIZE), SHADE)
    for y in range(0, SIZE, 8):
        x = int(rng.integers(0, 8))
        end = x + SIZE
        while x < end:
            width = min(int(rng.choice([8, 12, 16])), end - x)
            tone = int(rng.choice([BODY, BODY, BODY, LIGHT, DARK, 8, 9, 10, 11], p=[.2, .2, .2, .12, .12, .04, .04, .04, .04]))
            for i in range(width - 1):
                for j in range(7):
                    out[y + j, (x + i) % SIZE] = LIT if j == 0 and tone < 8 else tone
            x += width
    return out


def battlements():
    """Toy masonry in two colours."""
    y, x = np.indices((SIZE, SIZE))
    row = y // 8
    u, v = (x + row % 2 * 8) % 16, y % 8
    brick = ((x + row % 2 * 8) // 16 * 5 + row * 3) % 7
    out = np.where(brick < 2, DARK, np.where(brick == 3, LIGHT, BODY))
    out[(u == 0) | (v == 7)] = SHADE
    out[(v == 0) & (u > 0)] = LIT
    out[(u == 3) & (v == 2)] = BRIGHT
    return out


def street():
    """Wet asphalt; the tones from 8 on are signs, mirrored and trembling."""
    out = bands(cloud(6, 151, wide=2), [0.36, 0.64], [DARK, BODY, LIGHT], 0.03)
    rng = np.random.default_rng(152)
    puddles = cloud(5, 153, wide=2)
    for _ in range(64):
        x, y, length, tone = rng.integers(0, SIZE), rng.integers(0, SIZE), rng.integers(5, 17), 8 + rng.integers(0, 8)
        width = int(rng.integers(2, 6))
        for j in range(length * 2):
            for i in range(width):
                if puddles[(y + j) % SIZE, (x + i) % SIZE] > 0.5 and (j % 3 != 2) and rng.random() < 1.1 - j / (2 * length):
                    out[(y + j) % SIZE, (x + i + (j // 2 % 2)) % SIZE] = tone
    scatter(out, ['5', '2.2', '55'], 60, 154, None, 12)
    return out


def facade():
    """Dark storeys with lit windows and signs that nobody can read."""
    rng = np.random.default_rng(161)
    out = np.full((SIZE, SIZE), DARK)
    y, x = np.indices(out.shape)
    out[x % 64 < 2] = OUTLINE
    out[x % 64 == 2] = BODY
    out[y % 16 == 15] = SHADE
    for row in range(0, SIZE, 16):
        for column in range(6, SIZE, 8):
            if column % 64 > 56:
                continue
            lit = rng.random()
            tone = BRIGHT if lit < 0.1 else LIT if lit < 0.2 else SHADE
            out[row + 4:row + 11, column:column + 5] = tone
            out[row + 11, column:column + 5] = OUTLINE
    signs = ['888888\n8....8\n8.99.8\n8.9..8\n8.99.8\n8..9.8\n8.99.8\n888888', 'dddddddddd\nd.ee.e.ede\nd.e.ee..ed\ndddddddddd',
             '.cccc.\ncc..cc\nc.cc.c\ncc..cc\n.cccc.', 'aaa\na.a\n.a.\naaa\n..a\naaa\na.a\naaa']
    scatter(out, [sign.replace('.', '0') for sign in signs], 26, 162, None, 34)
    return out


def calm():
    """Nothing disturbs this grass: broad, even waves of wind."""
    height = cloud(3, 171, wide=1)
    out = bands(height, [0.34, 0.7], [DARK, BODY, LIGHT], 0.03)
    scatter(out, ['5.\n.5', '5\n5', '2\n2'], 80, 172, height, 18)
    return out


def void():
    """The nothing: dust that glints in turn."""
    out = bands(cloud(3, 181), [0.55], [OUTLINE, SHADE], 0.02)
    scatter(out, ['8', '9', 'a', 'b', '8', '2'], 70, 182, None, 20)
    return out


def haze():
    """Far below: the sea, and small clouds that sail over it, the nearer ones larger."""
    out = bands(cloud(4, 195, wide=2), [0.4, 0.68], [DARK, BODY, LIGHT], 0.03)
    rng = np.random.default_rng(191)
    y, x = np.indices(out.shape) + 0.5
    for n in range(22):
        # Rows that keep apart, so that they neither heap up nor leave a hole.
        reach = 9 + 20 * n / 21
        cx, cy = (n * 97 + rng.uniform(-14, 14)) % SIZE, (n * 59 + rng.uniform(-8, 8)) % SIZE
        depth = np.full(out.shape, -1.0)
        light = np.zeros(out.shape)
        for along in np.linspace(-1, 1, 7):
            r = reach * (0.5 - 0.33 * abs(along)) * rng.uniform(0.75, 1.2)
            px, py = cx + along * reach * 1.25, cy - r * 0.45 * rng.uniform(0.3, 1.3)
            u, v = ((x - px + SIZE / 2) % SIZE - SIZE / 2) / r, ((y - py + SIZE / 2) % SIZE - SIZE / 2) / (r * 0.8)
            inside = 1 - np.hypot(u, v)
            here = inside > np.maximum(depth, 0)
            light = np.where(here, -0.5 * u - 0.9 * v, light)
            depth = np.maximum(depth, inside)
        low = (y - cy + SIZE / 2) % SIZE - SIZE / 2 > reach * 0.16
        checker = ((x + y) % 2 - 0.5) * 0.16
        tones = np.select([light + checker > 0.55, light + checker > -0.25, light + checker > -0.6], [SPARK, BRIGHT, LIT], LIGHT)
        shadow = np.roll(depth > 0.1, (int(reach * 0.8), int(reach * 0.3)), (0, 1)) & (out <= LIGHT) & (depth <= 0)
        out = np.where(shadow, np.maximum(out - 1, SHADE), out)
        out = np.where((depth > 0) & ~low, tones, out)
    return out


def roots():
    """Earth torn open: layers, stones, and roots that hang out."""
    y = np.indices((SIZE, SIZE))[0]
    layer = (y + (cloud(6, 201) * 9).astype(int)) % 16
    out = np.array([SHADE, DARK, DARK, BODY, BODY, BODY, LIGHT, BODY, BODY, DARK, DARK, BODY, BODY, DARK, DARK, SHADE])[layer]
    scatter(out, ['.55.\n5445\n1441\n.11.', '55\n11', '6\n.6\n.6\n6.\n6', '.6\n6.\n6.\n.6', '1..\n.11'], 230, 202, None, 11)
    return out


def billows():
    """A sea of clouds, lit from the upper left."""
    height = cloud(7, 221, wide=2)
    out = bands(height, [0.3, 0.5, 0.72], [DARK, BODY, LIGHT, LIT], 0.01)
    return np.where((out == BODY) & (np.roll(height, (2, 2), (0, 1)) > height + 0.08), DARK, out)


PATTERNS = {'boards': boards, 'carpet': carpet, 'billows': billows, 'slabs': slabs, 'bricks': bricks, 'plates': plates, 'grating': grating, 'machinery': machinery, 'blocks': blocks,
            'battlements': battlements, 'street': street, 'facade': facade, 'calm': calm, 'void': void, 'haze': haze, 'roots': roots,
            'grass': grass, 'earth': earth, 'sand': sand, 'soil': soil, 'cobbles': cobbles, 'water': water, 'nothing': nothing,
            'undergrowth': undergrowth, 'boulders': boulders, 'crags': crags, 'dunes': dunes, 'rock': rock}


# Edges

class Shape:
    """One of the 16 cases, for all of its 64x64 places at once."""

    def __init__(self, case, rough=0.17, seed=1, fine=0.06, cells=6):
        y, x = np.indices((EDGE, EDGE))
        self.x, self.y = x, y
        self.corners = [case >> i & 1 for i in range(4)]
        # Both halves of the noise repeat, so that all cases meet.
        self.noise = (cloud(cells, seed, EDGE) - 0.5) * 2 * rough + (cloud(21, seed + 1, EDGE) - 0.5) * 2 * fine
        self.noise -= self.noise.mean()

    def depth(self, dx=0, dy=0):
        """Above 0 inside, and about a sixteenth for each pixel further in."""
        u = np.clip((self.x % T + 0.5 + dx) / T, 0, 1)
        v = np.clip((self.y % T + 0.5 + dy) / T, 0, 1)
        nw, ne, sw, se = self.corners
        field = (nw * (1 - u) + ne * u) * (1 - v) + (sw * (1 - u) + se * u) * v
        # Where only two opposite corners belong to it they join, or it would crumble between them.
        if nw == se != ne == sw:
            field = field + 4 * u * (1 - u) * v * (1 - v)
        return field + self.noise[(self.y + dy) % EDGE, (self.x + dx) % EDGE] * (1 if sum(self.corners) < 4 else 0) - 0.5

    def inside(self, dx=0, dy=0):
        return self.depth(dx, dy) > 0


CLEAR, PATTERN = -1, 99


class Edge:
    """Collects tones: `own` where the ground is, `below` around it."""

    def __init__(self, inside):
        self.inside = inside
        self.own = np.full(inside.shape, PATTERN)
        self.below = np.full(inside.shape, CLEAR)

    def paint(self, where, tone):
        self.own = np.where(where & self.inside, tone, self.own)
        return self

    def around(self, where, tone):
        self.below = np.where(where & ~self.inside, tone, self.below)
        return self

    def image(self):
        rgba = np.zeros(self.own.shape + (4,), np.uint8)
        grey = np.where(self.inside, np.where(self.own == PATTERN, 255, self.own * 16), np.maximum(self.below, 0) * 16)
        rgba[..., :3] = grey[..., None]
        rgba[..., 3] = np.where(self.inside, 255, np.where(self.below == CLEAR, 0, 128))
        return rgba


def blades(shape, seed, tallest=3):
    """The ground without what stands in front of it and hangs over its edge."""
    rng = np.random.default_rng(seed)
    heights = rng.choice([0, 0, 1, 1, 2, tallest], EDGE)
    inside = shape.inside()
    for height in range(1, tallest + 1):
        inside &= shape.inside(0, height) | (heights[shape.x] < height)
    return inside


def neighbours(inside, dx, dy, shape, test):
    return test(dx, dy)


def trodden(case):
    """Lower than the grass around it, whose blades hang over the near side."""
    s = Shape(case, 0.24, 106, 0.04, 3)
    e = Edge(blades(s, 2))
    e.paint(~s.inside(0, -3), DARK)
    e.paint(~s.inside(-1, 0) | ~s.inside(1, 0), DARK)
    e.paint(~s.inside(0, -2), SHADE)
    e.paint(~s.inside(0, 4) & ((s.x + s.y) % 2 == 0), DARK)
    e.around(s.inside(1, 0) | s.inside(-1, 0), DARK)
    e.around(s.inside(0, 1), SHADE)
    e.around(s.inside(0, 0) | s.inside(0, -1), LIT)
    e.around(s.inside(0, -2) & ~s.inside(0, -1), LIGHT)
    return e


def paved(case):
    """The outermost stones are worn round and half overgrown."""
    s = Shape(case, 0.08, 11, 0.12)
    e = Edge(blades(s, 12, 2))
    e.paint(~s.inside(0, -1) | ~s.inside(1, 0) | ~s.inside(-1, 0) | ~s.inside(0, 2), SHADE)
    e.paint((s.depth() < 0.12) & (cloud(16, 13, EDGE) > 0.55), DARK)
    e.around(s.inside(1, 0) | s.inside(-1, 0) | s.inside(0, 1), SHADE)
    e.around(s.inside(0, 0) | s.inside(0, -1), LIT)
    return e


def soft(case):
    """Thins out in single grains."""
    s = Shape(case, 0.22, 15, 0.05, 3)
    e = Edge(s.inside())
    edge = s.depth() < 0.13
    e.paint(edge & ((s.x + s.y) % 2 == 0), DARK)
    e.paint(~s.inside(0, -1), SHADE)
    e.around(s.inside(0, 1) | s.inside(1, 0) | s.inside(-1, 0), SHADE)
    e.around(s.inside(0, -1), LIT)
    return e


def wet(case):
    """Foam, a shallow ring, then depth. 12 to 15 are foam in turn; around it lies a wet strip."""
    s = Shape(case, 0.17, 7)
    e = Edge(s.inside())
    depth = s.depth()
    y, x = np.indices((EDGE, EDGE))
    checker = (x + y) % 2 == 0
    e.paint(depth < 0.44, LIGHT)
    e.paint((depth < 0.40) & checker | (depth < 0.36), LIGHT)
    e.paint((depth >= 0.36) & (depth < 0.42) & checker, BODY)
    e.paint(depth < 0.22, LIT)
    e.paint((depth >= 0.18) & (depth < 0.22) & checker, LIGHT)
    wave = (cloud(7, 9, EDGE) * 4).astype(int) % 4
    rim = ~s.inside(0, -1) | ~s.inside(1, 0) | ~s.inside(-1, 0) | ~s.inside(0, 1)
    second = (depth > 0.09) & (depth < 0.15) & (cloud(6, 10, EDGE) > 0.55)
    e.paint(second, 12 + wave)
    e.paint(rim, SPARK)
    e.paint(rim & (cloud(9, 12, EDGE) > 0.5), 12 + wave)
    e.around(depth > -0.14, DARK)
    e.around((depth > -0.19) & (depth <= -0.14) & checker, DARK)
    e.around(s.inside(0, 1) | s.inside(0, 2), SHADE)
    return e


def sunken(case):
    """Nothing below: only the far wall is seen. 8 to 11 are that wall, from its lit lip down."""
    s = Shape(case, 0.14, 17)
    e = Edge(s.inside())
    for depth, tone in ((9, 11), (7, 10), (4, 9), (1, 8)):
        e.paint(~s.inside(0, -depth), tone)
        if depth > 1:
            e.paint(~s.inside(0, -depth - 1) & (s.x % 5 < 2) & s.inside(0, -depth), tone)
    e.paint(~s.inside(-1, 0) | ~s.inside(1, 0), 10)
    e.around(s.inside(1, 0) | s.inside(-1, 0) | s.inside(0, -1), SHADE)
    e.around(s.inside(0, 1), LIT)
    return e


def raised(case):
    """Higher than what lies around: a lit brim, a dark side towards the viewer and a shadow at its foot."""
    s = Shape(case, 0.3, 27, 0.05, 3)
    e = Edge(s.inside())
    leaf = cloud(16, 28, EDGE)
    e.paint((~s.inside(0, -2) | ~s.inside(-2, 0)) & (leaf > 0.35), LIT)
    e.paint(~s.inside(0, -1), LIT)
    e.paint(~s.inside(2, 0) & (leaf > 0.5), DARK)
    e.paint(~s.inside(0, 7) & (leaf > 0.42), LIGHT)
    e.paint(~s.inside(0, 5), DARK)
    e.paint(~s.inside(0, 5) & (leaf > 0.66), LIT)
    e.paint(~s.inside(0, 3), SHADE)
    e.paint(~s.inside(0, 2), OUTLINE)
    e.paint(~s.inside(1, 0), SHADE)
    e.around(s.inside(0, -3), SHADE)
    e.around(s.inside(0, -2), OUTLINE)
    e.around(s.inside(-2, 0), SHADE)
    return e


def rocky(case):
    """A wall of stone: straight sides in shade, grass at its foot."""
    s = Shape(case, 0.24, 138, 0.06, 3)
    e = Edge(blades(s, 38, 2))
    e.paint(~s.inside(-2, 0), DARK)
    e.paint(~s.inside(0, -3), SHADE)
    e.paint(~s.inside(0, -2), OUTLINE)
    e.paint(~s.inside(-1, 0) | ~s.inside(1, 0) | ~s.inside(0, 1), OUTLINE)
    e.paint(~s.inside(2, 0), SHADE)
    e.around(s.inside(0, 0), LIT)
    e.around(s.inside(0, -1) | s.inside(0, -2), SHADE)
    e.around(s.inside(0, -3) & ((s.x + s.y) % 2 == 0), SHADE)
    return e


def hewn(case):
    """The dark that a vault was cut into: a lit brim where its floor ends, and a shadow on that."""
    s = Shape(case, 0.28, 57, 0.05, 3)
    e = Edge(s.inside())
    e.paint(~s.inside(0, -1) | ~s.inside(-1, 0) | ~s.inside(1, 0) | ~s.inside(0, 1), LIGHT)
    e.paint(~s.inside(0, -1) & (cloud(9, 58, EDGE) > 0.4), LIT)
    e.around(s.inside(0, -3) | s.inside(3, 0) | s.inside(-3, 0) | s.inside(0, 2), DARK)
    e.around(s.inside(0, -1) | s.inside(1, 0) | s.inside(-1, 0) | s.inside(0, 1), SHADE)
    return e


def torn(case):
    """Hangs over nothing and ends in rags."""
    rng = np.random.default_rng(211)
    s = Shape(case, 0.2, 47, 0.1)
    rags = rng.choice([0, 1, 2, 3, 5, 6], EDGE)
    inside = s.inside()
    for height in range(1, 7):
        inside &= s.inside(0, height) | (rags[s.x] < height)
    e = Edge(inside)
    e.paint(~s.inside(0, -3), SHADE)
    e.paint(~s.inside(0, -2), OUTLINE)
    e.paint(~s.inside(0, 7) & ((s.x + s.y) % 2 == 0), SHADE)
    e.paint(~s.inside(1, 0) | ~s.inside(-1, 0), SHADE)
    return e


def built(case):
    """Straight lines with hardly rounded corners, as people build."""
    s = Shape(case, 0, 1, 0)

    def inside(dx=0, dy=0):
        u, v = np.clip(s.x % T + dx, 0, T - 1), np.clip(s.y % T + dy, 0, T - 1)
        place = (u >= T // 2) + 2 * (v >= T // 2)
        here = np.array(s.corners)[place] == 1
        tip = (np.abs(u - 7.5) < 1) & (np.abs(v - 7.5) < 1)
        return here & ~(tip & (sum(s.corners) == 1)) | tip & (sum(s.corners) == 3)

    e = Edge(inside())
    e.paint(~inside(0, -1) | ~inside(-1, 0), LIT)
    e.paint(~inside(0, 1) | ~inside(1, 0), OUTLINE)
    e.around(inside(0, -1) | inside(0, -2) | inside(-1, 0), SHADE)
    return e


def hemmed(case):
    """Cloth with a golden hem, lying on something."""
    e = built(case)
    clear = e.inside
    e.own = np.where(clear, PATTERN, e.own)
    for depth, tone in ((3, BODY), (2, BRIGHT), (1, SHADE)):
        near = ~built(case).inside
        for _ in range(depth):
            near = near | spread(near, case)
        e.paint(near, tone)
    return e


def spread(mask, case):
    """One pixel further, within each of the 16 places."""
    out = mask.copy()
    tiles = mask.reshape(4, T, 4, T)
    grown = tiles.copy()
    grown[:, 1:] |= tiles[:, :-1]
    grown[:, :-1] |= tiles[:, 1:]
    grown[..., 1:] |= tiles[..., :-1]
    grown[..., :-1] |= tiles[..., 1:]
    return out | grown.reshape(mask.shape)


EDGES = {'hewn': hewn, 'hemmed': hemmed, 'torn': torn, 'built': built, 'trodden': trodden, 'paved': paved, 'soft': soft, 'wet': wet, 'sunken': sunken, 'raised': raised, 'rocky': rocky}


def write(folder, name, picture):
    os.makedirs(os.path.join(folder, 'grounds'), exist_ok=True)
    picture.save(os.path.join(folder, 'grounds', name + '.png'), optimize=True)


def build(folder):
    for name, paint in PATTERNS.items():
        write(folder, name, Image.fromarray((paint() * 16).astype(np.uint8), 'L'))
    for name, paint in EDGES.items():
        whole = np.zeros((EDGE * 4, EDGE * 4, 4), np.uint8)
        for case in range(1, 16):
            x, y = case % 4 * EDGE, case // 4 * EDGE
            whole[y:y + EDGE, x:x + EDGE] = paint(case).image()
        write(folder, name, Image.fromarray(whole, 'RGBA').convert('LA'))
