"""Palette, canvas and sheet writer shared by every drawing script.

Pictures are small grids of palette letters ('.' is clear), so a sprite can be
written as a text map and still be bent, mirrored, shaded and outlined.
"""
import math
import os

from PIL import Image

PALETTE = {
    # night and stone
    'k': (0x1d, 0x1a, 0x2c), 'n': (0x2f, 0x31, 0x4d), 'd': (0x4a, 0x4f, 0x73),
    's': (0x73, 0x7d, 0x98), 'm': (0xa9, 0xb7, 0xba), 'w': (0xf3, 0xea, 0xd2),
    # marsh
    'G': (0x1f, 0x3b, 0x40), 'g': (0x2f, 0x58, 0x4d), 'l': (0x4b, 0x7a, 0x57),
    'L': (0x7c, 0x9f, 0x5f), 'y': (0xc3, 0xc6, 0x7a),
    # water
    'b': (0x2a, 0x4c, 0x66), 'B': (0x3f, 0x77, 0x85), 'c': (0x86, 0xbf, 0xb2),
    # earth, wood and skin
    'e': (0x42, 0x2c, 0x38), 'E': (0x6e, 0x48, 0x46), 'o': (0x8f, 0x68, 0x51),
    'O': (0xb4, 0x90, 0x69), 'p': (0xee, 0xcb, 0x9c),
    # accents
    # what glows or blushes
    'q': (0xf0, 0x8a, 0x9a), 'Q': (0xe8, 0x3f, 0x8c), 'i': (0x3f, 0xe0, 0xd0), 'u': (0x5b, 0x2a, 0x86),
    'r': (0x84, 0x30, 0x48), 'R': (0xc2, 0x4c, 0x4b), 'a': (0xe6, 0x8c, 0x4c),
    'A': (0xf7, 0xcb, 0x68), 'v': (0x86, 0x66, 0x9b),
}

# Ramps from dark to light: shade(ramp, 0..1) picks a step.
RAMPS = {
    'stone': 'kndsm', 'leaf': 'GglLy', 'wood': 'eEoOp', 'water': 'nbBcw',
    'cloak': 'erRa', 'hat': 'knds', 'gold': 'EoaAw', 'bone': 'dsmw',
}


def shade(ramp, light):
    steps = RAMPS.get(ramp, ramp)
    return steps[max(0, min(len(steps) - 1, int(light * len(steps))))]


def ball_light(u, v):
    """How brightly the top-left light falls on a ball, at u, v in -1..1."""
    return max(0.0, min(0.99, 1 - math.hypot(u + 0.4, v + 0.5) / 1.62))


def noise(x, y, seed=0):
    """A repeatable value in 0..1 for a pixel."""
    h = (x * 374761393 + y * 668265263 + seed * 2147483647 + 1013904223) & 0xffffffff
    h = ((h ^ (h >> 13)) * 1274126177) & 0xffffffff
    return ((h ^ (h >> 16)) & 0xffff) / 65536.0


class Canvas:
    def __init__(self, width, height, fill='.'):
        self.w, self.h = width, height
        self.rows = [[fill] * width for _ in range(height)]

    @staticmethod
    def of(text):
        rows = [r for r in text.strip('\n').split('\n')]
        width = max(len(r) for r in rows)
        out = Canvas(width, len(rows))
        for y, row in enumerate(rows):
            for x, c in enumerate(row):
                out.rows[y][x] = '.' if c == ' ' else c
        return out

    def get(self, x, y):
        return self.rows[y][x] if 0 <= x < self.w and 0 <= y < self.h else '.'

    def put(self, x, y, colour):
        x, y = int(x), int(y)
        if 0 <= x < self.w and 0 <= y < self.h:
            self.rows[y][x] = colour
        return self

    def copy(self):
        out = Canvas(self.w, self.h)
        out.rows = [r[:] for r in self.rows]
        return out

    def paste(self, other, x=0, y=0, bend=None):
        """Lays another picture on top; bend gives each row its own sideways step."""
        for j in range(other.h):
            step = bend[min(j, len(bend) - 1)] if bend else 0
            for i in range(other.w):
                if other.rows[j][i] != '.':
                    self.put(x + i + step, y + j, other.rows[j][i])
        return self

    def mirrored(self):
        out = Canvas(self.w, self.h)
        out.rows = [r[::-1] for r in self.rows]
        return out

    def flipped(self):
        out = Canvas(self.w, self.h)
        out.rows = [r[:] for r in self.rows[::-1]]
        return out

    def turned(self):
        """A quarter turn clockwise."""
        out = Canvas(self.h, self.w)
        out.rows = [list(r) for r in zip(*self.rows[::-1])]
        return out

    def recoloured(self, mapping):
        out = self.copy()
        out.rows = [[mapping.get(c, c) for c in r] for r in out.rows]
        return out

    def outlined(self, colour='k', corners=False):
        """A one-pixel line around the silhouette."""
        out = self.copy()
        around = [(-1, 0), (1, 0), (0, -1), (0, 1)]
        if corners:
            around += [(-1, -1), (1, 1), (1, -1), (-1, 1)]
        for y in range(self.h):
            for x in range(self.w):
                if self.rows[y][x] == '.' and any(self.get(x + i, y + j) != '.' for i, j in around):
                    out.rows[y][x] = colour
        return out

    def framed(self, colour='k'):
        """Outlined, with the room that the line needs."""
        return Canvas(self.w + 2, self.h + 2).paste(self, 1, 1).outlined(colour)

    def rect(self, x, y, w, h, colour):
        for j in range(int(h)):
            for i in range(int(w)):
                self.put(x + i, y + j, colour)
        return self

    def line(self, x0, y0, x1, y1, colour):
        steps = max(abs(x1 - x0), abs(y1 - y0), 1)
        for i in range(int(math.ceil(steps)) + 1):
            t = min(1.0, i / steps)
            self.put(math.floor(x0 + (x1 - x0) * t + 0.5), math.floor(y0 + (y1 - y0) * t + 0.5), colour)
        return self

    def ellipse(self, cx, cy, rx, ry, colour):
        """colour is a letter, or a function of (x, y, u, v) with u, v in -1..1."""
        for y in range(int(cy - ry) - 1, int(cy + ry) + 2):
            for x in range(int(cx - rx) - 1, int(cx + rx) + 2):
                u, v = (x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry
                if u * u + v * v <= 1:
                    c = colour(x, y, u, v) if callable(colour) else colour
                    if c:
                        self.put(x, y, c)
        return self

    def limb(self, x0, y0, x1, y1, r0, r1, ramp):
        """A round limb from one joint to the next, lit from the top left."""
        length = (x1 - x0) ** 2 + (y1 - y0) ** 2 or 1
        reach = max(r0, r1) + 1
        for y in range(int(min(y0, y1) - reach), int(max(y0, y1) + reach) + 1):
            for x in range(int(min(x0, x1) - reach), int(max(x0, x1) + reach) + 1):
                px, py = x + 0.5, y + 0.5
                t = max(0, min(1, ((px - x0) * (x1 - x0) + (py - y0) * (y1 - y0)) / length))
                r = r0 + (r1 - r0) * t
                u, v = (px - x0 - (x1 - x0) * t) / r, (py - y0 - (y1 - y0) * t) / r
                if u * u + v * v <= 1:
                    self.put(x, y, shade(ramp, ball_light(u, v)))
        return self

    def block(self, cx, cy, rx, ry, ramp):
        """A stone with rounded corners, lit from the top left."""
        return self.ellipse(cx, cy, rx * 1.19, ry * 1.19, lambda x, y, u, v: None if (u * 1.19) ** 4 + (v * 1.19) ** 4 > 1
                            else shade(ramp, ball_light(u * 1.05, v * 1.05)))

    def image(self):
        out = Image.new('RGBA', (self.w, self.h))
        out.putdata([PALETTE[c] + (255,) if c != '.' else (0, 0, 0, 0) for r in self.rows for c in r])
        return out


class Sheet:
    """Collects named sprites, packs them in rows and writes NAME.png with NAME.sheet.

    Sprites keep two pixels apart. Those that are laid edge to edge (seamless) have
    their rim repeated outside, so that no gap shows while the camera glides.
    """

    GAP = 2

    def __init__(self, name, pivot, width=512, note='', seamless=False, density=16):
        self.name, self.pivot, self.width, self.note, self.seamless, self.density = name, pivot, width, note, seamless, density
        self.sprites = []

    def add(self, name, picture, pivot=None, border=None):
        image = picture.image() if isinstance(picture, Canvas) else picture
        self.sprites.append((name, image, pivot, border))

    def places(self):
        x = y = 1
        tallest = 0
        for _, image, _, _ in self.sprites:
            if x + image.width + 1 > self.width:
                x, y, tallest = 1, y + tallest + self.GAP, 0
            yield x, y
            x += image.width + self.GAP
            tallest = max(tallest, image.height)

    def write(self, folder):
        places = list(self.places())
        height = max(y + s[1].height for s, (_, y) in zip(self.sprites, places)) + 1
        sheet = Image.new('RGBA', (self.width, height))
        lines = ['# ' + self.note] if self.note else []
        lines += ['image: %s.png' % self.name, 'pixelsPerUnit: %d' % self.density,
                  'pivot: [%g, %g]' % self.pivot, 'sprites:']
        for (name, image, pivot, border), (x, y) in zip(self.sprites, places):
            if self.seamless:
                for dx, dy in ((-1, -1), (1, -1), (-1, 1), (1, 1), (0, -1), (0, 1), (-1, 0), (1, 0)):
                    sheet.paste(image, (x + dx, y + dy))
            sheet.paste(image, (x, y))
            rect = '[%d, %d, %d, %d]' % (x, y, image.width, image.height)
            if pivot or border:
                rect = '{rect: ' + rect
                rect += ', pivot: [%g, %g]' % pivot if pivot else ''
                rect += ', border: [%d, %d, %d, %d]' % border if border else ''
                rect += '}'
            lines.append('  %s: %s' % (name, rect))
        os.makedirs(folder, exist_ok=True)
        sheet.save(os.path.join(folder, self.name + '.png'), optimize=True)
        with open(os.path.join(folder, self.name + '.sheet'), 'w') as out:
            out.write('\n'.join(lines) + '\n')
