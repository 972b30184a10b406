"""What reads below the library: an eye as large as a door, between the covers of a book, with a ribbon to mark the place."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

WIDTH, HEIGHT = 80, 72
X, Y = 40, 36
COVER = 'errRRa'


def eye(open_part):
    """0 is shut, 1 as wide as it goes. The iris is a picture of its own."""
    out = Canvas(WIDTH, HEIGHT)
    high = 19 * open_part
    thick = 12 + 7 * (1 - open_part)
    for x in range(X - 34, X + 35):
        u = (x - X + 0.5) / 34.5
        lid = high * max(0.0, 1 - (u / 0.9) ** 2) ** 0.75       # where the lids begin
        rim = (high + thick) * max(0.0, 1 - abs(u) ** 2.6) ** 0.42
        for y in range(HEIGHT):
            v = y + 0.5 - Y
            if abs(v) > rim:
                continue
            if abs(v) < lid:
                if abs(x - X) > 13 and y % 4 == 0 and noise(x // 3, y, 9) > 0.4:
                    out.put(x, y, 'm')                         # lines to be read
                elif abs(u) > 0.5 and noise(x // 2, y // 2, 8) > 0.8:
                    out.put(x, y, 'q')
                else:
                    shadow = 0.35 if -v > lid - 4 else 0
                    out.put(x, y, shade('vdmww', 0.97 - 0.3 * u * u - shadow))
            elif abs(v) < lid + 3:                             # pages for lashes
                out.put(x, y, 'o' if x % 3 == 0 else 'p' if abs(v) < lid + 1 else 'w')
            else:
                light = 0.66 - 0.3 * u - 0.012 * v + 0.1 * (noise(x // 2, y // 2, 6) - 0.5)
                corner = abs(u) > 0.72 and abs(v) > rim - 5
                out.put(x, y, ('A' if u < 0 else 'a') if corner or abs(v) > rim - 1.2 else shade(COVER, light))
    for side in (-1, 1):                                       # a title that nobody can read
        middle = round(Y + side * (high + thick * 0.55 + 1.5))
        out.rect(X - 10, middle - 2, 20, 5, 'r').rect(X - 9, middle - 1, 18, 3, 'A')
        for x in range(X - 7, X + 8, 3):
            out.put(x, middle, 'r').put(x + 1, middle, 'r')
    return out.outlined()


def iris(size, anger=False):
    out = Canvas(26, 26)
    ring = 'erRaA' if anger else 'bBBci'
    out.ellipse(13, 13, 11, 11, lambda x, y, u, v: 'k' if u * u + v * v > 0.86 else
                shade(ring, 0.75 - 0.35 * v + 0.35 * (noise(int(math.atan2(v, u) * 7), 2, 3) - 0.5)))
    out.ellipse(13, 13, size, size * 1.1, 'k')
    return out.rect(8, 7, 3, 3, 'w').rect(15, 16, 2, 1, 'w')


def ribbon(points, wide=5, weight=True):
    """Silk, and at its end something heavier than a book mark needs."""
    out = Canvas(40, 48)
    for (x0, y0), (x1, y1) in zip(points, points[1:]):
        steps = int(max(abs(x1 - x0), abs(y1 - y0)) * 2) + 1
        for i in range(steps + 1):
            x, y = x0 + (x1 - x0) * i / steps, y0 + (y1 - y0) * i / steps
            for w in range(wide):
                out.put(x - wide / 2 + w, y, 'a' if w == 1 else 'r' if w == wide - 1 else 'R')
    if weight:
        x, y = points[-1]
        out.ellipse(x, y, 7, 6, lambda px, py, u, v: shade('EoaAw', ball_light(u, v)))
        for i in range(-2, 3):
            out.line(x + i * 2.4, y + 4, x + i * 3, y + 9, 'A' if i % 2 else 'a')
    return out.outlined()


def wave(amount, length, curl=0.0):
    return [(20 + amount * math.sin(i * 0.7 + curl), 4 + i * length / 10) for i in range(11)]


def crack(stage, seed):
    """Boards burst open, lighter than any hat or boot: who stands on them has to be seen."""
    out = Canvas(64, 44)
    arms = 7
    for i in range(arms):
        angle = i * 2 * math.pi / arms + noise(i, 0, seed) * 0.7
        x, y = 32.0, 22.0
        for j in range(5 + stage * 6):
            angle += (noise(i, j, seed + 5) - 0.5) * 0.9
            nx, ny = x + 2 * math.cos(angle), y + 1.4 * math.sin(angle)
            out.line(x, y, nx, ny, 'E').line(x, y + 1, nx, ny + 1, 'O')
            if j % 6 == 4 and stage:
                side = angle + (1 if noise(i, j, seed) > 0.5 else -1)
                out.line(nx, ny, nx + (3 + stage) * math.cos(side), ny + (2 + stage) * math.sin(side), 'E')
            x, y = nx, ny
    return out


def center(stage, seed):
    out = Canvas(40, 28)
    r = 5 + stage * 3.5
    out.ellipse(20, 14, r, r * 0.65, lambda x, y, u, v: ('e' if y % 4 == 3 else 'E') if u * u + v * v < 0.5 else 'o' if noise(x // 2, y // 2, seed) > 0.3 else None)
    for i in range(5 + stage * 3):
        angle = i * 2.4 + seed
        out.rect(20 + r * math.cos(angle), 14 + r * 0.65 * math.sin(angle), 2, 2, 'p' if i % 2 else 'O')
    return out


def letter(i):
    """What it shoots: a word that stings."""
    glyphs = ("R..R.\nRRRRR\nR..R.\n.RRRR\n..R.R", ".RRR.\nR...R\nR.R.R\nR..RR\n.RRRR")
    out = Canvas(14, 14)
    out.ellipse(7, 7, 6, 6, lambda x, y, u, v: shade('aAww', ball_light(u, v)))
    return out.paste(Canvas.of(glyphs[i]), 4, 4).outlined()


def build(folder):
    sheet = Sheet('library_eye', (0.5, 0.5), 512)
    for name, part in (('shut', 0), ('narrow', 0.3), ('half', 0.6), ('open', 0.85), ('wide', 1)):
        sheet.add(name, eye(part))
    for i, size in enumerate((5.5, 2.5, 8)):
        sheet.add('iris_%d' % i, iris(size, i == 1))
    top = (0.5, 0.93)
    for i in range(4):
        sheet.add('ribbon_%d' % i, ribbon(wave(2.5, 16, i * math.pi / 2)), top)
    sheet.add('ribbon_up', ribbon([(20, 4), (30, 12), (33, 22), (28, 28), (20, 24), (18, 16)]), top)
    sheet.add('ribbon_down', ribbon([(20, 4), (20, 34)]), top)
    sheet.add('ribbon_limp', ribbon([(20, 4), (17, 12), (23, 22), (18, 29), (20, 34)]), top)
    for kind in range(2):
        for stage in range(3):
            sheet.add('crack_%d_%d' % (kind, stage), crack(stage, 11 + kind * 17))
            sheet.add('hole_%d_%d' % (kind, stage), center(stage, 2 + kind))
    for i in range(2):
        sheet.add('word_%d' % i, letter(i))
    sheet.write(folder)
