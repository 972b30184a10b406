"""What the sad machine has drawn about itself: chalk on a dark screen, by somebody without hands. Each picture has two takes,
so that its lines tremble."""
import math
import random

from pixels import Canvas, Sheet, noise

WIDTH, HEIGHT = 144, 88


class Chalk:
    def __init__(self, seed):
        self.canvas = Canvas(WIDTH, HEIGHT, 'k')
        for y in range(HEIGHT):
            for x in range(WIDTH):
                edge = min(x, y, WIDTH - 1 - x, HEIGHT - 1 - y)
                if edge >= 2 and noise(x // 2, y, 8) < 0.12:
                    self.canvas.put(x, y, 'n')
        self.random = random.Random(seed)

    def line(self, points, letter='c', thick=2):
        """Through all points, with a hand that isn't quite sure."""
        shaken = [(x + self.random.uniform(-0.8, 0.8), y + self.random.uniform(-0.8, 0.8)) for x, y in points]
        for (x0, y0), (x1, y1) in zip(shaken, shaken[1:]):
            steps = int(max(abs(x1 - x0), abs(y1 - y0), 1))
            for i in range(steps + 1):
                x, y = x0 + (x1 - x0) * i / steps, y0 + (y1 - y0) * i / steps
                for j in range(thick):
                    if noise(int(x) + j, int(y), self.random.randrange(9)) < 0.93:
                        self.canvas.put(x + j, y, letter).put(x, y + j, letter)
        return self

    def ring(self, cx, cy, rx, ry, letter='c', start=0.0, end=1.0, thick=2):
        count = 14
        return self.line([(cx + math.cos((start + (end - start) * i / count) * math.tau) * rx,
                           cy + math.sin((start + (end - start) * i / count) * math.tau) * ry) for i in range(count + 1)], letter, thick)

    def box(self, x, y, w, h, letter='c'):
        return self.line([(x, y), (x + w, y), (x + w, y + h), (x, y + h), (x, y)], letter)

    def me(self, x, y, mood=0, size=1.0):
        """The machine, as it sees itself; mood 1 smiles."""
        s = size
        self.box(x, y, 34 * s, 26 * s).line([(x + 24 * s, y), (x + 29 * s, y - 8 * s)], 'c', 1)
        self.ring(x + 29 * s, y - 9 * s, 1.5, 1.5, 'A', thick=1)
        for eye in (10, 24):
            self.ring(x + eye * s, y + 9 * s, 2.5 * s, 3 * s, 'w', thick=1)
        bend = 4 * s * mood
        self.line([(x + 9 * s, y + 18 * s - bend / 2), (x + 17 * s, y + 18 * s + bend / 2), (x + 25 * s, y + 18 * s - bend / 2)], 'w', 1)
        return self.box(x - 3 * s, y + 28 * s, 40 * s, 8 * s)

    def person(self, x, y, kind, run=0, arm=0):
        """Feet at x, y: one has a feather, one has ears."""
        letter = 'A' if kind == 'feather' else 'p'
        self.ring(x, y - 22, 5, 5, letter, thick=1)
        self.line([(x, y - 17), (x + run, y - 8)], letter, 2)
        self.line([(x + run, y - 8), (x - 4 - run, y)], letter, 1).line([(x + run, y - 8), (x + 4 + run * 2, y - run)], letter, 1)
        self.line([(x - 6, y - 11 - run), (x, y - 15), (x + 7 + arm, y - 12 - arm)], letter, 1)
        if kind == 'feather':
            self.line([(x - 7, y - 26), (x + 7, y - 26)], 'R', 2).line([(x + 2, y - 27), (x + 8, y - 35)], 'w', 1)
        else:
            self.line([(x - 3, y - 27), (x - 4, y - 37)], letter, 2).line([(x + 3, y - 27), (x + 6, y - 34), (x + 9, y - 31)], letter, 2)
        return self

    def chair(self, x, y):
        return self.line([(x, y - 20), (x, y), (x, y - 9), (x + 11, y - 9), (x + 11, y)], 'O', 2)

    def floor(self):
        return self.line([(8, 78), (50, 79), (100, 78), (136, 79)], 'd', 1)


def built(chalk):
    chalk.floor().me(54, 40)
    chalk.person(36, 78, 'feather', arm=3).person(112, 78, 'ears', arm=0)
    # A spanner, and somebody who holds the lamp
    return chalk.line([(47, 60), (51, 56), (54, 58)], 'm', 2).ring(120, 60, 3, 3, 'A').line([(124, 55), (129, 50)], 'A', 1).line([(125, 60), (131, 60)], 'A', 1)


def visited(chalk):
    chalk.floor().me(16, 40, mood=1)
    chalk.chair(74, 78).chair(104, 78).person(82, 72, 'feather').person(112, 72, 'ears', arm=4)
    # What they said
    for x, y in ((66, 30), (94, 24), (120, 28)):
        chalk.ring(x, y, 7, 4, 'w', thick=1)
    return chalk


def ran(chalk):
    chalk.floor().me(16, 40, mood=0.6)
    chalk.chair(66, 78).chair(90, 78).person(122, 76, 'ears', run=3, arm=3)
    for y in (50, 58, 66):
        chalk.line([(130, y), (139, y)], 'd', 1)
    return chalk


def empty(chalk):
    return chalk.floor().me(16, 40, mood=-1).chair(90, 78)


def hands(chalk):
    chalk.floor().me(54, 44, mood=-0.5)
    for side in (-1, 1):
        x = 72 + side * 26
        # An arm of three beams, and fingers as long as a person
        chalk.line([(x, 62), (72 + side * 50, 40), (72 + side * 40, 14)], 'A', 3)
        for i in (-1, 0, 1):
            chalk.line([(72 + side * 40, 14), (72 + side * 40 + i * 8 - side * 6, 24 + abs(i) * -3), (72 + side * 34 + i * 5, 33)], 'A', 2)
    return chalk.chair(68, 34)


def torn(seed):
    """Something grins through it."""
    out = Canvas(WIDTH, HEIGHT, 'k')
    for y in range(HEIGHT):
        shift = int((noise(0, y // 5, seed) - 0.5) * 40) if noise(1, y // 5, seed) > 0.4 else 0
        for x in range(WIDTH):
            level = noise((x + shift) // 2, y, seed)
            out.put(x, y, 'R' if level > 0.985 else 'm' if level > 0.93 else 'd' if level > 0.8 else 'n' if level > 0.55 else 'k')
        for x in range(WIDTH):
            u, v = (x + shift / 3 - WIDTH / 2) / 44, (y - 46) / 26
            mouth = v - 0.75 * (1 - u * u) + 0.25
            if abs(u) < 1 and 0 < mouth < 0.42:
                out.put(x, y, 'k' if int(u * 9 + 20) != int(u * 9 + 20 + 0.2) else 'w')
            for eye in (-0.5, 0.5):
                if ((u - eye) / 0.2) ** 2 + ((v + 0.62) / 0.3) ** 2 < 1:
                    out.put(x, y, 'w')
    return out


def build(folder):
    sheet = Sheet('machinestory', (0.5, 0.5), 1024)
    for i, picture in enumerate((built, visited, ran, empty, hands)):
        for take in range(2):
            sheet.add('%d_%d' % (i, take), picture(Chalk(i * 10 + take)).canvas)
    for take in range(2):
        sheet.add('torn_%d' % take, torn(take + 3))
    sheet.write(folder)
