"""Trees: three of each kind in two sizes, so that a wood isn't one tree many times."""
import math
import random

from PIL import Image

from pixels import PALETTE, Canvas, Sheet, noise, shade
from places import bare_tree
from props import leaves

GREEN, WARM = 'GglLy', 'erRaA'


def trunk(out, x, foot, top, width, seed):
    """Lit from the left, with a few roots."""
    for y in range(top, foot):
        t = (y - top) / max(1, foot - top)
        half = width / 2 * (0.8 + 0.45 * t * t)
        bend = (1 - t) * 2 * (noise(seed, 3) - 0.5)
        for i in range(int(-half), int(half) + 1):
            u = i / half
            out.put(x + i + bend, y, 'e' if u > 0.6 else 'O' if u < -0.5 and noise(i, y // 4, seed) > 0.3 else 'E' if noise(i + 9, y // 3, seed) > 0.72 else 'o')
    for side, length in ((-1, 3 + seed % 3), (1, 2 + seed % 2), (-1, 2)):
        for i in range(length):
            out.put(x + side * (width / 2 + i), foot - 1 + i // 2, 'E' if side < 0 else 'e')


def crown(out, clumps, ramp, seed, box):
    """Clumps back to front. Their own light counts half, that of the whole crown the rest, so that they grow together."""
    left, top, wide, high = box
    for cx, cy, rx, ry in clumps:
        for y in range(int(cy - ry) - 1, int(cy + ry) + 2):
            for x in range(int(cx - rx) - 1, int(cx + rx) + 2):
                u, v = (x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry
                leaf = noise((x + (y // 2 % 2) * 2) // 3, y // 2, seed)
                if math.hypot(u, v) > 0.88 + 0.18 * leaf:
                    continue
                across, down = (x - left) / wide * 2 - 1, (y - top) / high * 2 - 1
                light = 0.43 - 0.2 * u - 0.3 * v - 0.13 * across - 0.2 * down + (leaf - 0.5) * 0.3
                out.put(x, y, shade(ramp, max(0.0, min(0.99, light))))


def leafy(seed, size, ramp):
    """A round tree; each seed heaps its clumps differently."""
    rng = random.Random(seed * 7 + size)
    wide, high, stem = ((44, 42, 12), (34, 32, 9))[size]
    out = Canvas(wide + 10, high + stem + 6)
    middle, foot = out.w / 2, out.h - 3
    trunk(out, int(middle), foot, foot - stem - 8, (6, 5)[size], seed)
    around = [(-0.3, 0.76, 0.2), (0.3, 0.76, 0.2), (0, 0.82, 0.24), (-0.36, 0.55, 0.2), (0.36, 0.57, 0.2), (0, 0.5, 0.36),
              (-0.2, 0.34, 0.22), (0.22, 0.36, 0.22), (0.02, 0.2, 0.23)]
    clumps = [(middle + (x + rng.uniform(-0.06, 0.06)) * wide, 2 + (y + rng.uniform(-0.05, 0.05)) * high, r * wide * rng.uniform(0.92, 1.12),
               r * wide * 0.84) for x, y, r in around]
    crown(out, clumps, ramp, seed, (middle - wide / 2, 2, wide, high))
    for x, y in ((-0.25, 0.72), (0.22, 0.78), (0, 0.58), (0.28, 0.45), (-0.14, 0.42)):
        text = '%s%s%s\n.%s%s' % (ramp[0], ramp[0], ramp[1], ramp[0], ramp[0])
        out.paste(Canvas.of(text), int(middle + (x + rng.uniform(-0.05, 0.05)) * wide), int(2 + y * high))
    return out.outlined()


def fir(seed, size, ramp='GGglL'):
    """Tiers of boughs, the lower ones wider and ragged."""
    rng = random.Random(seed)
    high, half = ((60, 20), (45, 15))[size]
    out = Canvas(half * 2 + 8, high + 8)
    middle, foot = out.w // 2, out.h - 3
    trunk(out, middle, foot, foot - 10, 5, seed)
    tiers = 4 + seed % 2
    for tier in reversed(range(tiers)):
        top = 2 + (high - 14) * tier / tiers * 0.92
        length = high * (0.3 + 0.04 * tier)
        reach = half * (0.3 + 0.7 * (tier + 1) / tiers) * rng.uniform(0.92, 1.08)
        lean = rng.uniform(-1, 1)
        for y in range(int(top), int(top + length)):
            t = (y - top) / length
            rag = 2.4 * (noise(y // 2, tier, seed) - 0.5)
            for x in range(int(middle + lean - reach * t - rag * t), int(middle + lean + reach * t + 1 + rag * t)):
                u = (x - middle) / reach
                tuft = noise(x // 2 + y // 3, y // 3, seed)
                light = 0.62 - 0.4 * u - 0.42 * t * t + 0.34 * (tuft - 0.5)
                if t > 0.9 and (x + seed) % 3 == 0:
                    continue
                out.put(x, y, shade(ramp, max(0, min(0.99, light))))
    return out.outlined()


def bent(seed, size):
    """A pine that has grown with the sea wind: all of it leans to the right."""
    rng = random.Random(seed + 40)
    high, wide = ((46, 50), (36, 40))[size]
    out = Canvas(wide + 6, high + 6)
    foot = out.h - 3
    x = start = wide * 0.26
    for i in range(high - 12):
        t = i / (high - 12)
        x = start + wide * 0.34 * t ** 1.8
        thick = 5 - 2.5 * t
        for k in range(int(thick) + 1):
            out.put(x + k - thick / 2, foot - i, 'O' if k == 0 else 'e' if k >= thick - 0.5 else 'o' if noise(k, i // 3, seed) > 0.3 else 'E')
    clumps = [(x + rng.uniform(-5, 3) + wide * spread, 6 + high * down, wide * reach, high * 0.085 + 1.2)
              for spread, down, reach in ((0.13, 0.34, 0.2), (-0.02, 0.24, 0.22), (0.16, 0.15, 0.2), (0.02, 0.07, 0.14))]
    leaves(out, clumps, 'GglLy', seed, 0.02)
    return out.outlined()


def shadow(wide, high):
    """Falls to the lower right, away from the light; its rim is leaves."""
    image = Image.new('RGBA', (wide, high))
    for y in range(high):
        for x in range(wide):
            u, v = (x + 0.5) / wide * 2 - 1, (y + 0.5) / high * 2 - 1
            r = math.hypot(u, v) + 0.2 * (noise(x // 3, y // 2, 4) - 0.5)
            if r < 0.94:
                image.putpixel((x, y), PALETTE['k'] + (84 if r < 0.74 else 48,))
    return image


KINDS = {
    'leafy': lambda seed, size: leafy(seed, size, GREEN),
    'autumn': lambda seed, size: leafy(seed, size, WARM if seed % 2 else 'EoOAA'),
    'fir': fir, 'bent': bent,
    'blue': lambda seed, size: leafy(seed, size, 'nbBcw').recoloured(COLD),
    'violet': lambda seed, size: leafy(seed, size, 'nuvmw').recoloured(COLD),
    'surreal': lambda seed, size: leafy(seed, size, 'erRaA').recoloured(COLD),
    'pale': lambda seed, size: leafy(seed, size, 'gLLyw'),
}
# Wood where the light is cold.
COLD = {'E': 'n', 'o': 'd', 'O': 's'}


def build(folder):
    sheet = Sheet('trees', (0.5, 0.05), 512, 'Of each kind the odd ones are smaller.')
    for kind, paint in KINDS.items():
        for i in range(6):
            sheet.add('%s_%d' % (kind, i), paint((3, 8, 21)[i // 2], i % 2), (0.26, 0.05) if kind == 'bent' else None)
    for i, seed in enumerate((5, 9, 14)):
        sheet.add('dead_%d' % i, bare_tree(seed, 'OoEe'))
    sheet.add('shadow', shadow(58, 20), (0.36, 0.5))
    sheet.add('shadow_small', shadow(38, 13), (0.36, 0.5))
    sheet.write(folder)
