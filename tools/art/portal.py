"""What the hero comes out of: a hole in the air, with layers that lie one behind the other."""
import math

from pixels import Canvas, Sheet, noise

WIDE, TALL = 84, 92
FRAMES = 6


def ragged(angle, frame, seed, amount):
    """How far an edge reaches in a direction. It wavers round and round, and is the same again after all frames."""
    turn = frame / FRAMES * 2 * math.pi
    wave = math.sin(angle * 5 + turn + seed) * 0.5 + math.sin(angle * 9 - 2 * turn + seed * 3) * 0.3 + math.sin(angle * 17 + turn + seed * 7) * 0.2
    return 1 + amount * wave


def polar(x, y, reach=1.0):
    u, v = (x + 0.5 - WIDE / 2) / (WIDE / 2 * reach), (y + 0.5 - TALL / 2) / (TALL / 2 * reach)
    return math.hypot(u, v), math.atan2(v, u)


def paint(colour):
    out = Canvas(WIDE, TALL)
    for y in range(TALL):
        for x in range(WIDE):
            letter = colour(x, y, *polar(x, y))
            if letter:
                out.put(x, y, letter)
    return out


def rim(frame):
    """The torn edge of the day: white inside, then gold, then sparks."""
    def colour(x, y, far, angle):
        edge = 0.8 * ragged(angle, frame, 1, 0.07)
        depth = (far - edge) / 0.13
        if 0 <= depth < 0.28:
            return 'w'
        if 0.28 <= depth < 0.6:
            return 'A'
        if 0.6 <= depth < 0.9 and noise(x // 2, y // 2, frame) > 0.2:
            return 'a'
        if 0.9 <= depth < 1.3 and noise(x // 2, y // 2, 20 + frame) > 0.8:
            return 'R'
        return None
    return paint(colour)


def swirl(frame):
    """Arms that turn inwards, with gaps through which one sees further."""
    def colour(x, y, far, angle):
        if far > 0.72:
            return None
        arm = math.sin(angle * 3 + 7 * far ** 0.6 - frame / FRAMES * 2 * math.pi)
        light = arm + 0.5 * (noise(x // 2, y // 2, 3) - 0.5)
        if light > 0.85:
            return 'c'
        if light > 0.62:
            return 'B' if far > 0.35 else 'c'
        if light > 0.3:
            return 'v' if noise(x // 3, y // 3, 5) > 0.4 else 'b'
        return None
    return paint(colour)


def depth(frame):
    """Where it leads to: night, and stars that aren't ours."""
    def colour(x, y, far, angle):
        if far > 0.86:
            return None
        star = noise(x, y, 31)
        if star > 0.985:
            return 'w' if (int(star * 100000) + frame) % FRAMES else 'v'
        if noise(x // 4, y // 3, 8) > 0.72 and far > 0.25:
            return 'n'
        return 'k'
    return paint(colour)


def crack(step):
    """Before it opens: the air breaks like a plate, from the middle."""
    out = Canvas(40, 92)
    x = 20.0
    points = [(x, 46)]
    for i in range(1, 8):
        points.append((20 + (7 if i % 2 else -7) * (0.4 + noise(i, 2)), 46 + i * 6.2))
    upper = [(40 - px + 1, 92 - py) for px, py in points]
    for line in (points, upper):
        for i in range(min(step * 2 + 1, len(line) - 1)):
            (x0, y0), (x1, y1) = line[i], line[i + 1]
            for off, colour in ((-1, 'A'), (1, 'A'), (0, 'w')):
                out.line(x0 + off, y0, x1 + off, y1, colour)
            if step > 1 and i % 2 == 0:
                out.line(x1, y1, x1 + (9 if i % 4 else -9), y1 + 4, 'A')
    return out


SHARDS = [Canvas.of(text) for text in ("""
..w..
.wAA.
wAAa.
.Aa..
""", """
wA..
.wAa
..Aa
""", """
.w.
wAa
.a.
""", """
w.
.A
""")]


def build(folder):
    sheet = Sheet('portal', (0.5, 0.5), 540, 'All but cracks and shards have the same size and middle.')
    for name, picture, frames in (('depth', depth, FRAMES), ('swirl', swirl, FRAMES), ('rim', rim, FRAMES), ('crack', crack, 4)):
        for frame in range(frames):
            sheet.add('%s_%d' % (name, frame), picture(frame))
    for i, picture in enumerate(SHARDS):
        sheet.add('shard_%d' % i, picture)
    sheet.write(folder)
