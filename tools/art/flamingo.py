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


def head():
    image = blank(52, 46)
    ball(image, 26, 16, 15, 13, 4, 0.06)
    ball(image, 26, 30, 10, 8, 5, 0.1)
    beak = Canvas.of("""
wwwwwwwwwwwwww
wwwwwwwwwwwwww
.wwwwwwwwwwww.
.mwwwwwwwwwwm.
..kkkkkkkkkk..
..kkkkkkkkkk..
...kkkkkkkk...
...nkkkkkkn...
....nkkkkn....
.....kkkk.....
""").image()
    image.paste(beak, (19, 32), beak)
    for x in (16, 33):
        for y in range(14, 20):
            for i in range(4):
                image.putpixel((x + i, y), ((0xf7, 0xcb, 0x68) if y < 18 else (0xe6, 0x8c, 0x4c)) + (255,))
        for y in range(15, 19):
            image.putpixel((x + 1, y), DARK + (255,))
            image.putpixel((x + 2, y), DARK + (255,))
        for i in range(-1, 6):               # a heavy lid: it has seen better lawns
            image.putpixel((x + i, 13), PINK[1] + (255,))
    return outline(image)


def neck():
    return outline(ball(blank(22, 22), 11, 11, 9, 9, 6, 0.04))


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
    sheet.add('head', head(), (0.5, 0.1))
    sheet.add('neck', neck())
    sheet.add('away_0', away(0))
    sheet.add('away_1', away(1))
    sheet.write(folder)
