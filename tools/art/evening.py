"""The title's view: the marsh after sunset, and beyond it a sword that somebody must have put there."""
import math

from PIL import Image

from panorama import mixed
from pixels import PALETTE, Canvas, Sheet, noise

WIDE, TALL, HORIZON = 512, 344, 174
# What only wide screens show, left and right of it.
SIDE = 160
SUN, SWORD, TOWER = 250, 349, 170


def colour(text):
    return tuple(int(text[i:i + 2], 16) for i in (0, 2, 4))


SKY = [PALETTE['k'], colour('24233c'), PALETTE['n'], colour('40395f'), colour('5d4873'), PALETTE['v'], colour('b0687c'), PALETTE['R'], PALETTE['a'], PALETTE['A']]
# How high above the horizon each of them ends, in pixels.
ENDS = [150, 122, 96, 72, 52, 37, 25, 15, 6, 0]
HILLS = colour('4a3e63'), colour('332f50'), colour('23223a')
WATER = [colour('b0687c'), colour('7a5680'), colour('54477a'), colour('3a3b66'), colour('2b3358'), colour('232a49'), colour('1e223c')]


def sky_at(x, height):
    """The sun has just gone: it is warmer near where it went, and lower."""
    aside = abs(x - SUN)
    if aside > 200:
        aside = 240 - 40 * math.exp((200 - aside) / 40)
    height += 0.018 * aside ** 2 / (6 + height * 0.25) ** 0.9 + 3 * math.sin(x / 37 + height / 19)
    checker = (x + height // 1) % 2
    for i, end in enumerate(ENDS):
        if height > end:
            near = i > 0 and ENDS[i - 1] - height < 0.22 * (ENDS[i - 1] - end)
            return SKY[i - 1] if near and checker else SKY[i]
    return SKY[-1]


def hill(x, seed, rise):
    return rise * (0.5 + 0.3 * math.sin(x / 41 + seed) + 0.16 * math.sin(x / 17 + seed * 3) + 0.08 * math.sin(x / 6 + seed))


def streak(out, cx, cy, wide, tall):
    """A long cloud, lit from below."""
    for y in range(cy - tall, cy + tall + 1):
        half = wide / 2 * (1 - ((y - cy) / (tall + 0.6)) ** 2) * (0.75 + 0.35 * noise(y, cx))
        shift = 6 * noise(y, cx, 4)
        for x in range(int(cx - half + shift), int(cx + half + shift)):
            if -SIDE <= x < WIDE + SIDE:
                below = out.getpixel((x, y))[:3]
                warm = y > cy and HORIZON - cy < 110
                out.putpixel((x, y), mixed(below, PALETTE['q'] if warm else PALETTE['v'], 0.5 if warm else 0.3) + (255,))


def sword():
    """As large as a tower; seen against the last light."""
    dark, rim = HILLS[1], colour('b0687c')
    out = Image.new('RGBA', (46, 92))

    def rect(x, y, w, h, tone):
        for j in range(h):
            for i in range(w):
                out.putpixel((x + i, y + j), tone + (255,))
    for y in range(27, 92):
        rect(16, y, 15, 1, dark)
    rect(16, 27, 2, 65, rim)
    rect(22, 31, 3, 61, HILLS[2])
    for i in range(19):
        drop = int((i / 18) ** 3 * 5)
        rect(23 - i, 22 + drop, 1, 5, dark)
        rect(23 + i, 22 + drop, 1, 5, dark)
        rect(23 - i, 22 + drop, 1, 1, rim)
    rect(21, 9, 5, 14, dark)
    rect(21, 9, 1, 14, rim)
    for y, half in enumerate((2, 3, 4, 4, 4, 3, 2)):
        rect(23 - half, 2 + y, 2 * half + 1, 1, dark)
        rect(23 - half, 2 + y, 1, 1, rim)
    return out


class Wide:
    """A picture that goes on to both sides of its middle, for the widest screens."""
    def __init__(self):
        self.image = Image.new('RGBA', (WIDE + 2 * SIDE, TALL))

    def putpixel(self, at, tone):
        self.image.putpixel((at[0] + SIDE, at[1]), tone)

    def getpixel(self, at):
        return self.image.getpixel((at[0] + SIDE, at[1]))

    def paste(self, other, at, mask):
        self.image.paste(other, (at[0] + SIDE, at[1]), mask)


def marsh():
    out = Wide()
    for y in range(TALL):
        for x in range(-SIDE, WIDE + SIDE):
            if y < HORIZON:
                tone = sky_at(x, HORIZON - y)
            else:
                depth = y - HORIZON
                at = (depth / 150) ** 0.55 * (len(WATER) - 1) + 0.35 * math.sin(x / 60 + depth / 9) + 0.02 * abs(x - SUN) / 8
                tone = WATER[max(0, min(len(WATER) - 1, int(at + ((x + y) % 2) * 0.4)))]
            out.putpixel((x, y), tone + (255,))
    for n in range(70):
        x, y = int(noise(n, 1, 7) * WIDE), int(noise(n, 2, 7) * 112)
        out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['w'], 0.9 if n % 4 == 0 else 0.45) + (255,))
    for n in range(44):
        x, y = int(noise(n, 3, 7) * 2 * SIDE), int(noise(n, 4, 7) * 140)
        x += WIDE - SIDE if x >= SIDE else -SIDE
        out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['w'], 0.9 if n % 4 == 0 else 0.45) + (255,))
    for cx, cy, wide, tall in ((-70, 104, 120, 3), (590, 88, 130, 3), (144, 92, 130, 3), (384, 76, 150, 4), (299, 112, 110, 2), (110, 134, 120, 2), (426, 122, 140, 3), (234, 50, 90, 2)):
        streak(out, cx, cy, wide, tall)
    blade = sword().crop((0, 0, 46, 84))
    out.paste(blade, (SWORD - 23, HORIZON - 84), blade)
    for i, (seed, rise) in enumerate(((1.0, 13), (4.2, 9), (2.4, 5))):
        for x in range(-SIDE, WIDE + SIDE):
            mound = 12 * math.exp(-((x - SWORD) / 22) ** 2) if i == 1 else 0
            woods = 2.5 * noise(x // 2, i, 5) if i else 0
            top = int(HORIZON - hill(x, seed, rise) - mound - woods)
            for y in range(top, HORIZON):
                out.putpixel((x, y), HILLS[i] + (255,))
    # Lit windows of a town that is still far.
    for n in range(17):
        x = SWORD + 20 + int(60 * noise(n, 5))
        y = HORIZON - 3 - int(6 * noise(n, 6))
        out.putpixel((x, y), PALETTE['A'] + (255,))
    light = Canvas(9, 26).rect(3, 6, 3, 20, 'm').rect(5, 6, 1, 20, 's').rect(3, 10, 3, 3, 'R').rect(3, 17, 3, 3, 'R').rect(2, 3, 5, 3, 'A').rect(3, 1, 3, 2, 'r').image()
    out.paste(light, (TOWER - 4, HORIZON - 30), light)
    # What of all that lies on the water.
    for y in range(HORIZON, TALL):
        depth = y - HORIZON
        for x in range(-SIDE, WIDE + SIDE):
            if y % 3 == 0 and noise(x // (3 + depth // 14), y, 3) > 0.42 and abs(x - SUN + 4 * math.sin(y / 3)) < 9 + depth * 0.16 and depth < 120:
                out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['A'] if depth < 22 else PALETTE['a'], 0.85 - depth / 160) + (255,))
            elif depth < 70 and abs(x - SWORD + 2 * math.sin(y / 2)) < 4 and y % 4:
                out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], HILLS[1], 0.7 - depth / 110) + (255,))
            elif depth < 26 and abs(x - TOWER) < 2 and y % 3:
                out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['A'], 0.6 - depth / 50) + (255,))
            elif noise(x // 9, y, 8) > 0.972 and depth > 8:
                out.putpixel((x, y), mixed(out.getpixel((x, y))[:3], PALETTE['v'], 0.45) + (255,))
    return out.image


def islet():
    """Where one stands: a tongue of grass with a lit brim."""
    out = Canvas(190, 30)
    for x in range(190):
        u = (x - 95) / 95
        shape = math.sqrt(max(0, 1 - u * u))
        top = 11 - 6 * shape + 1.5 * math.sin(x / 9)
        low = 13 + 11 * shape + 1.2 * math.sin(x / 7 + 1)
        for y in range(int(top), int(low)):
            out.put(x, y, 'l' if y < top + 1 else 'g' if y < top + 4 + 3 * noise(x // 4, 2) else 'G' if y < low - 3 else 'e' if y < low - 1 else 'k')
        if noise(x, 9) > 0.55 and shape > 0.2:
            out.rect(x, int(top) - int(4 * noise(x, 3)), 1, 4, 'g' if x % 3 else 'l')
    return out


def vignette(view):
    """A piece of that view in a frame, with ground for those who are remembered."""
    out = view.crop((SIDE + SUN - 67, HORIZON - 44, SIDE + SUN + 67, HORIZON + 26))
    ground = islet().image().crop((28, 0, 162, 26))
    out.paste(ground, (0, 46), ground)
    return out


def build(folder):
    sheet = Sheet('evening', (0.5, 0.5), 836)
    view = marsh().quantize(64, dither=Image.Dither.NONE).convert('RGBA')
    sheet.add('marsh', view)
    sheet.add('vignette', vignette(view))
    sheet.add('islet', islet())
    sheet.write(folder)
