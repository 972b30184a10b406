"""A party for nobody, in a town of signs: painted guests, a table laid for them, a fountain of light, the train that nobody gets off
and the long arm that clears away."""
import math

from id import CROWN
from pixels import Canvas, Sheet, ball_light, noise, shade

FOLK = (  # hair, skin, coat and its shade, what is painted for a mouth
    ('R', 'p', 'r', 'e', 'smile'), ('a', 'a', 'B', 'b', 'oh'), ('w', 'w', 'L', 'g', 'line'), ('d', 'm', 'v', 'u', 'smile'))


def guest(kind):
    """Cut out of cardboard; the paint is friendlier than the cutting."""
    hair, skin, coat, dark, mouth = FOLK[kind]
    out = Canvas(20, 32)
    out.ellipse(10, 9, 6, 6, skin).ellipse(10, 6.5, 6.3, 4, hair)
    for i in range(14):
        half = 4 + i * 0.25
        out.rect(int(10 - half), 15 + i, int(half * 2), 1, coat if (i + kind) % 5 else dark)
    if kind in (1, 2):
        for x in (4, 13):
            out.rect(x, 0 if kind == 2 else 2, 3, 5, skin)
    for x in (7, 12):
        out.rect(x, 8, 1, 2, 'k')
    for x, y in {'smile': ((7, 12), (8, 13), (9, 13), (10, 13), (11, 13), (12, 12)), 'oh': ((9, 12), (10, 12), (9, 13), (10, 13)),
                 'line': ((8, 12), (9, 12), (10, 12), (11, 12))}[mouth]:
        out.put(x, y, 'r')
    out = out.outlined('p')
    full = Canvas(24, 40).paste(out, 2, 7)
    full.paste(Canvas.of('\n'.join(''.join(r[2:15]) for r in CROWN.rows)), 6, 4 - kind % 2)
    # The stand behind it
    return full.rect(8, 36, 8, 2, 'O').rect(6, 38, 12, 1, 'o').outlined('k')


def table():
    """Laid for twelve."""
    out = Canvas(112, 34)
    out.rect(2, 10, 108, 14, 'w').rect(2, 22, 108, 5, 'm').rect(2, 27, 108, 1, 's')
    for i in range(27):
        out.put(2 + i * 4, 28, 'm').put(3 + i * 4, 28, 'm')
    for i in range(7):
        x = 7 + i * 15
        out.ellipse(x + 4, 19, 4.5, 2, 'c').ellipse(x + 4, 18.6, 3, 1.2, 'w')
        out.rect(x + 10, 13, 3, 5, 'QAi'[i % 3]).put(x + 10, 12, 'w').put(x + 12, 12, 'w')
    out.ellipse(56, 12, 12, 4, 'O').rect(45, 3, 22, 9, 'q').ellipse(56, 3.5, 11, 3, 'w')
    for i in range(22):
        out.put(45 + i, 7 + (i % 4 > 1), 'w')
    for x in (50, 56, 62):
        out.rect(x, -1, 1, 4, 'i').put(x, 0, 'A')
    for x in (6, 104):
        out.rect(x, 28, 3, 5, 'u')
    return out.outlined('k')


def fountain(step):
    """The town's well, and what comes out of it now."""
    out = Canvas(56, 72)
    out.ellipse(28, 60, 24, 9, 'u').ellipse(28, 58, 24, 9, 'v').ellipse(28, 57, 20, 6.6, 'k').ellipse(28, 58, 18, 5, 'Q')
    out.ellipse(28, 58.5, 12, 3.4, 'q')
    for i in range(18):
        side = (i % 9 - 4) / 4
        for j in range(16):
            t = (j + (step + i * 3) % 4 / 4) / 16
            x = 28 + side * 19 * t + math.sin(i * 2.1) * 1.5
            y = 56 - (46 - abs(side) * 14) * 4 * t * (1 - t) + t * 3
            colour = 'wiQAq'[(i + j // 3) % 5]
            if (j + step + i) % 4 < 2 + (i % 2):
                out.put(x, y, colour).put(x, y + 1, colour)
    for x in range(10, 46, 5):
        out.put(x, 65 - abs(x - 28) // 8, 'A')
    return out


def car(front):
    """Seven tiles of it. Everybody has got on, and nobody is inside."""
    out = Canvas(112, 58)
    out.rect(0 if not front else 10, 6, 112, 44, 'u').rect(0, 44, 112, 6, 'n')
    if front:
        for i in range(11):
            out.rect(i, 6, 1, 38 - i * 0, '.')
            out.rect(i, 46 - i * 3 - 2, 1, 4 + i * 3, 'u')
    out.rect(10 if front else 0, 6, 112, 2, 'v').rect(10 if front else 0, 4, 112, 2, 'd')
    out.rect(0, 38, 112, 2, 'Q').rect(0, 41, 112, 1, 'i')
    for i in range(5):
        x = 14 + i * 20
        out.rect(x, 14, 14, 16, 'A').rect(x, 14, 14, 3, 'w').rect(x + 6, 14, 1, 16, 'a').rect(x, 30, 14, 1, 'a')
        out.rect(x + 2, 23, 4, 7, 'a').rect(x + 9, 23, 4, 7, 'a')
    if front:
        out.rect(2, 34, 5, 4, 'w').rect(0, 35, 2, 2, 'A')
    for x in (20, 34, 78, 92):
        out.ellipse(x, 51, 5, 5, 'k').ellipse(x, 51, 2.4, 2.4, 's')
    return out.outlined('k')


def arm():
    """A piece of a very long one."""
    out = Canvas(16, 14)
    for y in range(14):
        light = ball_light(-0.2, (y - 6.5) / 7)
        for x in range(16):
            out.put(x, y, 'k' if y in (0, 13) else shade('dsmww', min(0.99, light * 1.2)))
    return out


def great_hand(closed):
    """Seen from above, the fingers down. It takes a lamp between two of them."""
    out = Canvas(64, 64)
    out.ellipse(32, 20, 17, 15, lambda x, y, u, v: shade('smww', ball_light(u, v) * 1.2))
    for i in range(4):
        x = 19 + i * 9
        bend = (x - 32) * (-0.25 if closed else 0.35)
        out.limb(x, 28, x + bend * 0.6, 42, 5, 4.4, 'smww')
        out.limb(x + bend * 0.6, 42, x + bend * (0.1 if closed else 1.3), 55 - abs(i - 1.5) * 2, 4.4, 3, 'smww')
    thumb = -4 if closed else 6
    out.limb(47, 22, 54 + thumb, 33, 5, 4, 'smww').limb(54 + thumb, 33, 50 + thumb * 1.3, 44, 4, 3, 'smww')
    return out.outlined('k')


def barrier():
    """Not yet."""
    out = Canvas(62, 26)
    for x in (3, 55):
        out.rect(x, 4, 4, 20, 'n').rect(x, 0, 4, 4, 'A').put(x + 1, 0, 'w')
    for y in (7, 15):
        for x in range(1, 61):
            for j in range(5):
                out.put(x, y + j, 'Q' if (x + j) // 6 % 2 else 'w')
    return out.outlined('k')


def build(folder):
    sheet = Sheet('party', (0.5, 0), 512, 'A party for nobody, in a town of signs.')
    for i in range(4):
        sheet.add('guest_%d' % i, guest(i), (0.5, 0.04))
    sheet.add('table', table(), (0.5, 0.1))
    for i in range(4):
        sheet.add('fountain_%d' % i, fountain(i), (0.5, 0.15))
    sheet.add('barrier', barrier(), (0.5, 0.06))
    sheet.add('engine', car(True), (0.5, 0.1))
    sheet.add('car', car(False), (0.5, 0.1))
    sheet.add('arm', arm(), (0.5, 0.5))
    sheet.add('hand_open', great_hand(False), (0.5, 0.3))
    sheet.add('hand_closed', great_hand(True), (0.5, 0.3))
    sheet.write(folder)
