"""The last boss and his world: solid forms, the rows of colours that light picks from, the sky round it all and what grows
and lies on the great plain. Up is -z, as in the game."""
import math
import os

from PIL import Image

from id import floats, head
from pixels import PALETTE, Canvas, Sheet, noise


class Solid:
    """Corners and triangles; each slot of them has a material of its own."""

    def __init__(self):
        self.corners, self.slots = [], [[]]

    def slot(self, number):
        while len(self.slots) <= number:
            self.slots.append([])
        return self.slots[number]

    def ball(self, center, size, slot=0, around=12, rings=8, bump=None):
        """An ellipsoid; bump stretches it by the direction that a corner lies in."""
        first = len(self.corners)
        for i in range(rings + 1):
            down = math.pi * i / rings
            for j in range(around if 0 < i < rings else 1):
                turn = 2 * math.pi * j / around
                way = (math.sin(down) * math.cos(turn), math.sin(down) * math.sin(turn), -math.cos(down))
                reach = bump(*way) if bump else 1
                self.corners.append(tuple(c + w * s * reach for c, w, s in zip(center, way, size)))

        def corner(i, j):
            return first + (0 if i == 0 else 1 + (rings - 1) * around if i == rings else 1 + (i - 1) * around + j % around)
        for i in range(rings):
            for j in range(around):
                a, b, c, d = corner(i, j), corner(i, j + 1), corner(i + 1, j + 1), corner(i + 1, j)
                for triangle in ((a, b, c), (a, c, d)):
                    if len(set(triangle)) == 3:
                        self.outward(triangle, center, slot)
        return self

    def outward(self, triangle, center, slot):
        a, b, c = (self.corners[i] for i in triangle)
        u, v = [[q - p for p, q in zip(a, other)] for other in (b, c)]
        normal = (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])
        away = sum(n * (p + q + r - 3 * s) for n, p, q, r, s in zip(normal, a, b, c, center))
        self.slot(slot).extend(triangle if away > 0 else triangle[::-1])

    def limb(self, points, radii, slot=0, around=6):
        """A round limb through points that ends in a tip."""
        before = None
        for i, (point, radius) in enumerate(zip(points, radii)):
            a, b = points[max(i - 1, 0)], points[min(i + 1, len(points) - 1)]
            way = [q - p for p, q in zip(a, b)]
            length = math.hypot(*way)
            way = [w / length for w in way]
            side = (way[1], -way[0], 0) if abs(way[2]) < 0.95 else (1, 0, 0)
            length = math.hypot(*side)
            side = [s / length for s in side]
            other = (way[1] * side[2] - way[2] * side[1], way[2] * side[0] - way[0] * side[2], way[0] * side[1] - way[1] * side[0])
            ring = []
            for j in range(around):
                turn = 2 * math.pi * j / around
                ring.append(len(self.corners))
                self.corners.append(tuple(p + radius * (s * math.cos(turn) + o * math.sin(turn)) for p, s, o in zip(point, side, other)))
            if before:
                middle = tuple((p + q) / 2 for p, q in zip(points[i - 1], point))
                for j in range(around):
                    k = (j + 1) % around
                    self.outward((before[j], before[k], ring[k]), middle, slot)
                    self.outward((before[j], ring[k], ring[j]), middle, slot)
            before = ring
        return self

    def write(self, folder, name):
        def numbers(values):
            return '[' + ', '.join('%g' % round(v, 3) for v in values) + ']'
        with open(os.path.join(folder, name + '.mesh'), 'w') as out:
            out.write('corners:\n')
            for i in range(0, len(self.corners), 6):
                out.write('  ' + ('[' if i == 0 else ' ') + ', '.join(map(numbers, self.corners[i:i + 6])))
                out.write(']\n' if i + 6 >= len(self.corners) else ',\n')
            out.write('slots:\n')
            for slot in self.slots:
                out.write('- ' + numbers(slot) + '\n')


def body():
    """A swollen sack of muscle that ends in a point."""
    def lumps(x, y, z):
        knots = 0.07 * math.sin(5 * x + 2 * z) * math.sin(4 * y - 3 * z) + 0.05 * math.sin(7 * z + 3 * x) + 0.04 * math.cos(6 * y + 5 * x)
        shoulders = 0.16 * max(0, abs(x) - 0.55) * max(0, 0.6 - abs(z + 0.2)) * 4
        return 1 + knots + shoulders - 0.22 * max(0, z) * (1 - max(0, z - 0.8) * 3)
    return Solid().ball((0, 0, 0), (3.7, 2.8, 3.6), around=22, rings=15, bump=lumps)


def mask():
    """Id's grin, as large as a door. It looks along -y."""
    solid = Solid().ball((0, 0, 0), (1.35, 0.6, 1.85), 0, 16, 12, lambda x, y, z: 1 - 0.14 * max(0, z) ** 2 + 0.04 * max(0, -z))
    for side in (-1, 1):
        solid.ball((side * 0.52, -0.44, -0.38), (0.36, 0.2, 0.42), 1, 10, 6)
        solid.ball((side * 0.5, -0.63, -0.36), (0.11, 0.05, 0.13), 2, 6, 4)
    solid.ball((0, -0.3, 0.72), (0.92, 0.3, 0.42), 1, 14, 6)
    for i in range(9):
        place = (i - 4) / 4
        x, z = 0.76 * place, 0.56 - 0.2 * place * place
        y = -0.5 + 0.22 * place * place
        solid.limb([(x, y - 0.06, z - 0.1), (x, y - 0.14, z + 0.14), (x * 0.98, y - 0.1, z + (0.5 if i % 2 else 0.38))], [0.1, 0.1, 0.02], 2, 4)
    return solid


def finger(length):
    """From its knuckle it rises a little, then reaches down to the ground with a nail."""
    def bow(t):
        return 0, -length * t, -0.5 * math.sin(t * math.pi * 0.9) + 0.45 * t * t
    return Solid().limb([bow(i / 5) for i in range(6)], [0.2, 0.19, 0.16, 0.15, 0.1, 0.02])


SHADES = {  # each from dark to light; the last steps are for lightning
    'flesh': 'kkkknnnnddvvvaaA',
    'bone': 'ddssmmmmwwwwwwww',
    'tooth': 'mmmmwwwwwwwwwwww',
    'mouth': 'kkkkkkkkkkkkeeer',
    'eye': 'nddssmmmwwwwwwww',
    'iris': 'erraaaaaaaaAAAAA',
    'pupil': 'kkkkkkkkkkkkkkkk',
    'dark-flesh': 'kkkkkkkkkkkrrrRR',
    'dark-eye': 'rrrRRRRRRRRaaaaA',
    'hit': 'ndddvvvvssssmmmm',
}


def write_shades(folder):
    for name, row in SHADES.items():
        picture = Image.new('RGBA', (len(row), 1))
        picture.putdata([PALETTE[c] + (255,) for c in row])
        picture.save(os.path.join(folder, name + '.png'), optimize=True)


def smooth(x, y, period, seed):
    """Clouds that close at the seam: `period` cells round the horizon."""
    x0, y0 = math.floor(x), math.floor(y)
    u, v = x - x0, y - y0
    u, v = u * u * (3 - 2 * u), v * v * (3 - 2 * v)
    a, b, c, d = (noise((x0 + i) % period, y0 + j, seed) for i, j in ((0, 0), (1, 0), (0, 1), (1, 1)))
    return (a * (1 - u) + b * u) * (1 - v) + (c * (1 - u) + d * u) * v


BAYER = ((0, 8, 2, 10), (12, 4, 14, 6), (3, 11, 1, 9), (15, 7, 13, 5))


def sky(ramp, seed):
    """All round the horizon, from 10 degrees below it up to the zenith: a burning rim under torn clouds."""
    width, height = 1440, 250
    picture = Image.new('RGBA', (width, height))
    for y in range(height):
        up = (height - 1 - y) / height * 100 - 10
        for x in range(width):
            # Hottest in the north, where the fight begins.
            north = 0.5 + 0.5 * math.cos((x / width - 0.5) * 2 * math.pi)
            rise = max(up, 0) / (30 + 12 * north)
            # Far clouds lie flat over the horizon, near ones tower.
            clouds = 0
            for octave, (columns, weight) in enumerate(((9, 0.55), (21, 0.3), (55, 0.15))):
                clouds += weight * smooth(x / width * columns, math.log(1 + up / 9 if up > 0 else 1) * columns / 5.5, columns, seed + octave)
            heat = 1 - rise ** 0.8 + (clouds - 0.5) * (0.12 + 1.5 * min(rise, 0.6))
            # What the fire doesn't reach still shows torn banks against the night.
            bank = smooth(x / width * 14, up / 13, 14, seed + 5) * 0.6 + smooth(x / width * 40, up / 5, 40, seed + 6) * 0.4
            heat = max(heat, 0.62 * (bank - 0.32) * (1.1 - 0.5 * rise))
            step = heat * (len(ramp) - 1) + (BAYER[y % 4][x // 2 % 4] / 16 - 0.5) * 0.8
            colour = ramp[max(0, min(len(ramp) - 1, round(step)))]
            if colour in 'kn' and up > 30 and noise(x, y, seed + 9) > 0.9993:
                colour = 'w'
            picture.putpixel((x, y), PALETTE[colour] + (255,))
    return picture


def tuft(seed, ramp='GGgE'):
    """Grass that reaches to the ankle: what falls on it must be seen."""
    out = Canvas(22, 9)
    for i in range(9):
        x = 2 + i * 2.2 + noise(i, 0, seed) * 1.5
        height = 3 + noise(i, 1, seed) * 4.5 * (1 - abs(i - 4) / 7)
        lean = (noise(i, 2, seed) - 0.5) * 0.5
        for j in range(int(height) + 1):
            out.put(x + lean * j, 8 - j, ramp[3] if j > 4 and i % 3 == seed % 3 else ramp[min(2, j * 3 // int(height + 1))])
    return out


def distant_sword(seed):
    """As large as a hill, driven into the plain, the burning sky behind it."""
    out = Canvas(60, 120)
    lean = (-0.22, 0.1, 0.28, -0.08)[seed]
    guard = (86, 78, 82, 90)[seed]
    for y in range(120):
        up = 119 - y
        middle = 30 + lean * (up - 50)
        if up < guard - 4:
            half = 4.5 + 1.5 * (1 - up / guard)
        elif up < guard:
            half = 15 - abs(up - guard + 2)
            middle += lean * 4
        else:
            half = 2.5 if up < guard + 15 else 4 if up < guard + 20 else 0
        for x in range(int(middle - half), int(middle + half)):
            edge = x >= middle + half - 2
            out.put(x, y, 'k' if not edge else 'r' if up > 12 and noise(up // 3, seed) > 0.25 else 'n')
    return out


def falling_sword(seed):
    """One of those that come down when all is over, point first."""
    out = Canvas(34, 124)
    guard = (90, 84)[seed]
    for y in range(124):
        up = 123 - y
        half = 0.4 + up / 3.2 if up < 16 else 5.4 if up < guard - 4 else 15 - abs(up - guard + 2) if up < guard else 2.5 if up < guard + 17 else 4 if up < guard + 22 else 0
        for x in range(int(17 - half), int(17 + half)):
            edge = x >= 17 + half - 2
            out.put(x, y, 'k' if not edge else 'r' if noise(up // 3, seed + 7) > 0.25 else 'n')
    return out


def fallen_shade(radius, step, steps=6):
    """What falls there fills the ring when it lands. `radius` in pixels."""
    out = Canvas(radius * 2 + 2, radius * 2 + 2)
    filled = (step + 1) / steps
    for y in range(out.h):
        for x in range(out.w):
            far = math.hypot(x + 0.5 - out.w / 2, y + 0.5 - out.h / 2) / radius
            if far > 1:
                continue
            if far > 1 - 2.2 / radius:
                out.put(x, y, 'R' if filled > 0.5 or (x + y) % 4 < 3 else 'r')
            elif far <= filled:
                out.put(x, y, 'r' if step >= steps - 1 else 'k' if (x + y) % 2 or far < filled * 0.6 else 'e')
            elif (x + 2 * y) % 5 == 0:
                out.put(x, y, 'e')
    return out


def crack(radius, arms, seed, glow):
    """Torn ground, lit from below."""
    out = Canvas(radius * 2, radius * 2)
    for i in range(arms):
        angle = 2 * math.pi * (i + noise(i, 3, seed) * 0.7) / arms
        x = y = float(radius)
        length = radius * (0.6 + 0.38 * noise(i, 4, seed))
        for j in range(int(length)):
            angle += (noise(i, j, seed) - 0.5) * 0.5
            x += math.cos(angle)
            y += math.sin(angle)
            wide = int(3.4 * (1 - j / length))
            for k in range(-wide, wide + 1):
                out.put(x - math.sin(angle) * k, y + math.cos(angle) * k, 'k' if abs(k) < wide or not wide else glow)
    return out


def pit(radius, seed):
    """Where a fist has been."""
    out = crack(radius, 7, seed, 'r')
    return out.ellipse(radius, radius, radius * 0.45, radius * 0.45, lambda x, y, u, v: 'k' if math.hypot(u, v) < 0.8 else 'r' if noise(x, y, seed) > 0.4 else 'n')


def plain():
    """The ground one fights on, four pixels a unit: hollows and swells that darken towards the horizon. Its tones lie close
    together: seen from low above, anything stronger would flicker."""
    size, steps = 480, 12
    near, far = PALETTE['n'], PALETTE['k']
    picture = Image.new('RGBA', (size, size))
    for y in range(size):
        for x in range(size):
            away = math.hypot(x + 0.5 - size / 2, y + 0.5 - size / 2) / (size / 2)
            if away >= 1:
                continue
            swell = smooth(x / 34, y / 34, 1000, 4) * 0.65 + smooth(x / 11, y / 11, 1000, 5) * 0.35 - 0.5
            dark = max(0, min(1, (away - 0.3) / 0.6)) ** 1.3 + swell * 0.42 * (1 - away ** 4) + 0.06
            dark = round(max(0, min(1, dark)) * steps) / steps
            picture.putpixel((x, y), tuple(round(a + (b - a) * dark) for a, b in zip(near, far)) + (255,))
    return picture


def little_id(step):
    """As everybody has met him, over his shadow."""
    return Canvas(48, 48).ellipse(24, 45, 8, 2, 'n').paste(floats(step))


# Where the dark touches the ground.
GROWS_FROM = (0.5, 0.106)


def growing_id(step):
    """The dark comes up from below, out of a torn mound. It takes his hands first, then his crown."""
    out = Canvas(128, 64)
    middle, ground = 64, 60
    reach, wide = 3 + step * 3.4, 9 + step * 5.5
    for x in range(int(middle - wide), int(middle + wide) + 1):
        side = abs(x + 0.5 - middle) / wide
        top = (1 - side ** 2) * (2 + step * 1.5) + noise(x // 2, step, 7) * 3 * (1 - side)
        # Its foot frays out over the ground.
        foot = 2.5 * (1 - side ** 3) * (0.3 + noise(x // 3, 1, 8))
        for j in range(int(-foot), int(top) + 1):
            out.put(x, ground - j, 'v' if j > 1 and j == int(top) and noise(x, step, 9) > 0.6 else 'k')
    for i in range(11):
        place = i - 5
        x, lean = middle + place * (1.4 + step * 0.85), place * 0.13
        for j in range(int(reach * (2.4 - abs(place) * 0.3))):
            half = max(0, 2 + step // 3 - j // 9)
            for k in range(-half, half + 1):
                out.put(x + lean * j + math.sin(j / 3 + i + step) * 1.2 + k, ground - j, 'k' if k < half else 'n' if (i + j) % 3 else 'v')
    return out.paste(head('open', 'grin' if step < 3 else 'teeth', (step, -step) if step < 3 else None), middle - 13, 12 - step)


def build(folder):
    sheet = Sheet('abyss', (0.5, 0.5), 512, 'The great plain of the last fight: what grows, lies and falls there.')
    for i in range(5):
        sheet.add('grass_%d' % i, tuft(i), (0.5, 0))
        sheet.add('grass_dark_%d' % i, tuft(i, 'eerR'), (0.5, 0))
    for i in range(4):
        sheet.add('sword_%d' % i, distant_sword(i), (0.5, 0))
    for i in range(2):
        # By what goes into the ground at once.
        sheet.add('falling_sword_%d' % i, falling_sword(i), (0.5, 0.17))
    for i in range(6):
        sheet.add('shade_%d' % i, fallen_shade(21, i))
    sheet.add('crack_0', crack(24, 6, 1, 'n'))
    sheet.add('crack_1', crack(40, 9, 2, 'r'))
    for i in range(2):
        sheet.add('pit_%d' % i, pit(20, i + 3))
    sheet.add('hole', pit(9, 7))
    sheet.add('shadow', Canvas(140, 120).ellipse(70, 60, 69, 59, lambda x, y, u, v: 'k' if math.hypot(u, v) < 0.7 or (x + y) % 2 else None))
    for i in range(4):
        sheet.add('id_%d' % i, little_id(i), (0.5, 0.1))
    for i in range(6):
        sheet.add('id_grows_%d' % i, growing_id(i), GROWS_FROM)
        sheet.add('id_grows_dark_%d' % i, growing_id(i).recoloured({'w': 'R', 'm': 'r', 's': 'e', 'v': 'r', 'A': 'a', 'a': 'R'}), GROWS_FROM)
    sheet.add('plain', plain())
    sheet.write(folder)

    place = os.path.join(folder, '..', 'bosses', 'final')
    os.makedirs(place, exist_ok=True)
    body().write(place, 'body')
    mask().write(place, 'mask')
    for i, length in enumerate((1.5, 2.0, 2.2, 1.9)):
        finger(length).write(place, 'finger%d' % (i + 1))
    Solid().ball((0, 0, 0), (0.62, 0.5, 0.42), 0, 10, 6).write(place, 'palm')
    Solid().ball((0, 0, 0), (1, 1, 1), 0, 12, 8).write(place, 'ball')
    write_shades(place)
    for name, ramp in () if os.environ.get('NOSKY') else (('sky', 'kknnddvvrRaaAA'), ('dark-sky', 'kkkkkeerrrrRRa'), ('death-sky', 'kkknnnnddddsss')):
        sky(ramp, 3).save(os.path.join(place, name + '.png'), optimize=True)
