"""A flamingo twelve tiles high, in parts: a body, legs, a neck made of pieces, and a head that comes down."""
import math

from PIL import Image

from pixels import Canvas, Sheet, noise

# From dark to light. The palette has no pink of its own.
PINK = [(0x6b, 0x2f, 0x52), (0xb0, 0x4c, 0x68), (0xdc, 0x6f, 0x80), (0xf0, 0x8a, 0x9a), (0xf9, 0xb4, 0xb4), (0xff, 0xdc, 0xcf)]
DARK = (0x1d, 0x1a, 0x2c)


def pink(light):
    return PINK[max(0, min(len(PINK) - 1, int(light * len(PINK))))]


def blank(width, height):
    return Image.new('RGBA', (width, height))


def ball(image, cx, cy, rx, ry, seed=0, tone=0.0, feathers=0.12):
    for y in range(int(cy - ry), int(cy + ry) + 1):
        for x in range(int(cx - rx), int(cx + rx) + 1):
            u, v = (x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry
            if u * u + v * v <= 1 and 0 <= x < image.width and 0 <= y < image.height:
                light = 0.66 - 0.3 * (u * 0.5 + v) + feathers * (noise((x + y // 3) // 3, y // 2, seed) - 0.5) * 2 + tone
                image.putpixel((x, y), pink(light) + (255,))
    return image


def outline(image):
    out = image.copy()
    for y in range(image.height):
        for x in range(image.width):
            if image.getpixel((x, y))[3]:
                continue
            for dx, dy in ((1, 0), (-1, 0), (0, 1), (0, -1)):
                if 0 <= x + dx < image.width and 0 <= y + dy < image.height and image.getpixel((x + dx, y + dy))[3]:
                    out.putpixel((x, y), DARK + (255,))
                    break
    return out


def body():
    image = blank(124, 84)
    for i in range(9):                       # tail feathers
        ball(image, 14 + i * 3, 30 + i * 3, 13, 5, i, 0.05 * (i % 3))
    ball(image, 64, 46, 46, 32, 3)
    for i in range(7):                       # wing
        ball(image, 48 + i * 6, 40 + i * 3, 26 - i * 2, 9, 20 + i, -0.12 + 0.05 * (i % 2))
    ball(image, 100, 30, 14, 16, 9, 0.05)
    return outline(image)


def leg():
    """From the body's feathers to a webbed foot."""
    image = blank(40, 150)
    for y in range(6, 140):
        knee = 3 * math.exp(-((y - 62) / 9) ** 2)
        for x in range(int(18 - knee), int(23 + knee)):
            side = (x - 18 + knee) / (5 + 2 * knee)
            image.putpixel((x, y), pink(0.62 - 0.45 * side + 0.08 * (noise(x, y // 4, 2) - 0.5)) + (255,))
    for toe in (-1, 0, 1):
        for i in range(14):
            for w in range(4):
                x, y = 20 + toe * i + (w if toe >= 0 else -w), 136 + i * (1 if toe == 0 else 0.55) * 0.7
                image.putpixel((int(x), int(y)), pink(0.45 - 0.02 * i + 0.06 * w) + (255,))
    return outline(image)


def limb(image, points, colour):
    """A round limb through all points, each (x, y, radius)."""
    for (x0, y0, r0), (x1, y1, r1) in zip(points, points[1:]):
        for i in range(25):
            t = i / 24
            x, y, r = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t, r0 + (r1 - r0) * t
            for py in range(int(y - r), int(y + r) + 1):
                for px in range(int(x - r), int(x + r) + 1):
                    u, v = (px + 0.5 - x) / r, (py + 0.5 - y) / r
                    if u * u + v * v <= 1 and 0 <= px < image.width and 0 <= py < image.height:
                        image.putpixel((px, py), colour(px, py, u, v) + (255,))
    return image


def head():
    """It looks to the right, down a beak that has never been told no."""
    image = blank(76, 66)

    def skin(x, y, u, v):
        return pink(0.62 - 0.28 * (u * 0.5 + v) + 0.12 * (noise(x // 3, y // 2, 4) - 0.5))

    def beak(x, y, u, v):
        if y > 43:
            return (0x2f, 0x31, 0x4d) if u < -0.2 and v < 0 else DARK
        return (0xf3, 0xea, 0xd2) if u + v < 0.3 else (0xee, 0xcb, 0x9c)
    limb(image, [(44, 25, 11), (57, 33, 10), (56, 46, 8.5), (46, 56, 5), (38, 61, 2.2)], beak)
    limb(image, [(22, 12, 8), (28, 18, 14.5), (36, 22, 14)], skin)
    for x in range(43, 57):                      # where the beak opens, if it has something to say
        image.putpixel((x, int(33 + 5 * math.sin((x - 30) / 9))), (0x6b, 0x2f, 0x52, 255))
    for y in range(13, 21):
        for x in range(30, 39):
            if math.hypot((x - 34) / 4.6, (y - 16.5) / 3.9) <= 1:
                image.putpixel((x, y), ((0xf7, 0xcb, 0x68) if y < 18 else (0xe6, 0x8c, 0x4c)) + (255,))
    for y in range(15, 19):
        for x in range(35, 38):
            image.putpixel((x, y), DARK + (255,))
    for x in range(28, 41):                      # a heavy lid: it has seen better lawns
        for y in range(11, 15):
            image.putpixel((x, y), (PINK[3] if y < 13 else PINK[1]) + (255,))
    return outline(image)


def neck():
    """One of many that overlap. The rim lies below all of them, so that they make one neck."""
    fill, rim = blank(24, 24), blank(24, 24)
    for y in range(24):
        for x in range(24):
            away = math.hypot(x - 11.5, y - 11.5)
            if away <= 9.5:
                fill.putpixel((x, y), pink(0.78 - 0.028 * (x - 3) + 0.14 * (noise(x // 2, y // 3, 6) - 0.5)) + (255,))
            if away <= 10.7:
                rim.putpixel((x, y), DARK + (255,))
    return fill, rim


def away(wing):
    image = blank(64, 40)
    ball(image, 32, 22, 14, 7, 2)
    ball(image, 18 if wing else 24, 14 if wing else 28, 17, 4, 3, 0.1)
    for i in range(16):
        image.putpixel((46 + i, 18 - i // 5), PINK[3] + (255,))
        image.putpixel((46 + i, 19 - i // 5), PINK[2] + (255,))
        image.putpixel((4 + i, 26), PINK[2] + (255,))
    return outline(image)


def build(folder):
    sheet = Sheet('flamingo', (0.5, 0.5), 256)
    sheet.add('body', body(), (0.5, 0.3))
    sheet.add('leg', leg(), (0.5, 0.07))
    sheet.add('head', head(), (0.5, 0.07))
    fill, rim = neck()
    sheet.add('neck', fill)
    sheet.add('neck_rim', rim)
    sheet.add('away_0', away(0))
    sheet.add('away_1', away(1))
    sheet.write(folder)
