"""The crow at the end, larger than any other: one comes very near to it."""
import math

from pixels import Canvas, Sheet, noise, shade

EYE = (41, 14)


def crow(blink=False, turned=False):
    out = Canvas(64, 58)
    # Tail, wing over the body, then the head, which looks at nobody but you.
    for i in range(7):
        out.limb(20, 34 + i * 0.6, 2 + i * 1.6, 47 + i * 1.1, 3.4, 1.6, 'nnds')
    out.ellipse(29, 31, 15, 13, lambda x, y, u, v: shade('nnds', 0.62 - 0.3 * u - 0.42 * v))
    out.ellipse(38, 24, 9, 11, lambda x, y, u, v: shade('nnds', 0.55 - 0.25 * u - 0.3 * v))
    for row in range(4):
        for i in range(6 - row // 2):
            x, y = 17 + i * 3.6 - row * 2.1, 25 + row * 4.4 + i * 0.9
            out.ellipse(x, y, 2.9, 3.3, lambda px, py, u, v: 'n' if v > 0.35 else 's' if u + v < -0.75 else 'd')
    out.ellipse(40, 15, 10, 9.5, lambda x, y, u, v: shade('nnds', 0.66 - 0.25 * u - 0.5 * v))
    for i in range(12):
        out.put(int(34 + i), int(7.2 + 0.12 * (i - 6) ** 2), 's' if 2 < i < 8 else 'd')
    for i in range(14):                       # the beak
        half = (1 - i / 14) ** 0.7 * 3.6
        for k in range(int(-half), int(half) + 1):
            out.put(49 + i, int(17 + k + i * i * 0.018), 'A' if k < -1 else 'a' if k < 1 else 'o')
        if i < 10:
            out.put(49 + i, int(17.5 + i * i * 0.018), 'E')
    if blink:
        out.rect(EYE[0] - 2, EYE[1], 5, 1, 's')
    else:
        out.ellipse(EYE[0], EYE[1], 3.2, 3.2, 'm').ellipse(EYE[0], EYE[1], 2.4, 2.6, 'k').put(EYE[0] - 1, EYE[1] - 1, 'w')
    for x in (29, 36):
        out.rect(x, 43, 2, 8, 'o').rect(x - 2, 51, 6, 1, 'O').put(x - 3, 52, 'k').put(x + 4, 52, 'k')
    return out.outlined('k')


def post():
    """Two of its arms are still wanted. The others have broken off."""
    out = Canvas(40, 96)
    for y in range(4, 90):
        for x in range(14, 26):
            grain = noise(x, y // 7, 4)
            out.put(x, y, 'O' if x < 16 else 'E' if x > 22 or grain > 0.8 else 'o')
    out.rect(12, 0, 16, 5, 'E').rect(12, 0, 16, 1, 'O').rect(13, 5, 14, 1, 'e')
    for y, side, length in ((52, -1, 7), (61, 1, 9), (70, -1, 4)):
        for i in range(length):
            for j in range(9):
                if i < length - 3 or noise(i, j, y) > 0.45:
                    out.put(13 - i if side < 0 else 26 + i, y + j, 'p' if j == 0 else 'O' if j < 7 else 'o')
    for x in range(4, 36):
        rise = 3 + int(5 * noise(x // 2, 9) * (1 - abs(x - 20) / 18))
        out.rect(x, 95 - rise, 1, rise, 'G' if x % 3 else 'g')
    return out.outlined('k')


def board(side):
    """A button: it points the way."""
    out = Canvas(92, 26)
    for y in range(2, 24):
        point = 10 - abs(y - 12.5) * 0.85
        for x in range(10, 82):
            out.put(x, y, 'p' if y < 4 else 'o' if y > 21 else 'O' if noise(x // 9, y, 3) < 0.86 else 'o')
        for i in range(int(point)):
            out.put(9 - i if side < 0 else 82 + i, y, 'p' if y < 4 else 'o' if y > 21 else 'O')
    for x in (72, 76) if side < 0 else (14, 18):
        out.rect(x, 7, 2, 2, 'e').rect(x, 17, 2, 2, 'e')
    return out.outlined('k')


def clearing():
    """What is in its eye: grass, a round mark in it, and the light of a morning."""
    size = 120
    out = Canvas(size, size)
    for y in range(size):
        for x in range(size):
            u, v = (x - 60) / 60, (y - 60) / 60
            far = math.hypot(u, v)
            if far > 1:
                continue
            ring = math.hypot(u, (v - 0.1) * 1.9)
            tone = shade('GglL', 0.85 - far * 0.75 + 0.3 * (noise(x // 3, y // 2, 5) - 0.5))
            if 0.42 < ring < 0.53 and noise(x // 2, y // 2, 6) > 0.25:
                tone = 'O' if noise(x, y, 7) > 0.5 else 'o'
            if ring < 0.36 and noise(x, y, 8) > 0.97:
                tone = 'A'
            out.put(x, y, tone)
    return out


def build(folder):
    sheet = Sheet('lastcrow', (0.5, 0), 384, 'Only for the very end.')
    sheet.add('crow_0', crow())
    sheet.add('crow_1', crow(True))
    sheet.add('post', post())
    sheet.add('clearing', clearing(), (0.5, 0.5))
    for name, side in (('stay', -1), ('back', 1)):
        sheet.add(name, board(side), (0.5, 0.5))
    sheet.write(folder)
