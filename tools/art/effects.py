"""Short-lived things: arcs, puffs, sparks, coins, shadows and light."""
import math
import os

from PIL import Image

from pixels import PALETTE, Canvas, Sheet, ball_light, noise, shade


def slash_arc(frame):
    """Points right. Its centre lies 14 pixels behind the sprite's, where the hero stands."""
    out = Canvas(48, 48)
    cx, cy, far = 9.5, 23.5, 24
    start, end, thick = ((-85, 25, 12), (-70, 78, 13), (-5, 83, 8), (45, 85, 3))[frame]
    for y in range(48):
        for x in range(48):
            u, v = x - cx, y - cy
            angle, radius = math.degrees(math.atan2(v, u)), math.hypot(u, v)
            if not start <= angle <= end:
                continue
            t = (angle - start) / (end - start)       # 0 at the tail, 1 at the leading edge
            width = thick * math.sin(math.pi * min(1, t * 0.62 + 0.05) ** 1.3)
            depth = far - radius
            if 0 <= depth < width:
                if frame == 3 and (x + y) % 3 == 0:
                    continue
                out.put(x, y, 'w' if depth < width * 0.55 else 'c' if depth < width * 0.8 else 'B')
    return out


def puff(size, frame, frames, ramp, spread, count, seed=0):
    """Little clouds that drift apart, shrink and break up."""
    out = Canvas(size, size)
    t = frame / (frames - 1)
    balls = []
    for i in range(count):
        angle = 2 * math.pi * (i + 0.3 * noise(i, seed)) / count
        reach = spread * (0.45 + 0.55 * (1 - (1 - t) ** 2)) * (0.7 + 0.5 * noise(i, seed, 2))
        radius = size * 0.17 * (0.75 + 0.5 * noise(i, seed, 3)) * (1 - t) ** 0.7 + 0.6
        rise = t * size * 0.1
        balls.append((size / 2 + math.cos(angle) * reach, size / 2 + math.sin(angle) * reach * 0.7 - rise, radius))
    for cx, cy, r in sorted(balls, key=lambda b: b[1]):
        out.ellipse(cx, cy, r, r, lambda x, y, u, v: shade(ramp, ball_light(u, v)))
    return out


def spark(frame):
    out = Canvas(24, 24)
    inner, outer = ((0, 5), (2, 10), (6, 11), (9, 11))[frame]
    for i in range(8):
        a = math.pi * i / 4 + 0.2
        far = outer if i % 2 == 0 else outer * 0.7
        if far <= inner:
            continue
        x, y = 11.5 + math.cos(a) * inner, 11.5 + math.sin(a) * inner
        out.line(x, y, 11.5 + math.cos(a) * far, 11.5 + math.sin(a) * far, 'A' if frame else 'w')
        if frame < 3:
            out.line(x, y, 11.5 + math.cos(a) * (inner + far) / 2, 11.5 + math.sin(a) * (inner + far) / 2, 'w')
    if frame == 0:
        out.ellipse(12, 12, 4, 4, 'w')
    if frame == 1:
        out.ellipse(12, 12, 3, 3, 'w')
    return out


SPARKLE = [Canvas.of(t) for t in ("""
.........
.........
.........
....A....
...AwA...
....A....
.........
.........
.........
""", """
.........
....A....
....w....
...AwA...
.AwwwwwA.
...AwA...
....w....
....A....
.........
""", """
....A....
....w....
..A.w.A..
....w....
Aww...wwA
....w....
..A.w.A..
....w....
....A....
""", """
....a....
.........
.a.....a.
.........
a.......a
.........
.a.....a.
.........
....a....
""")]


def soft_shadow(width, height):
    image = Image.new('RGBA', (width, height))
    for y in range(height):
        for x in range(width):
            r = math.hypot((x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1)
            if r <= 1:
                image.putpixel((x, y), PALETTE['k'] + (100 if r < 0.78 else 55,))
    return image


def glow(size):
    """White, so that the game can tint it; fades in small steps that keep the pixel look."""
    image = Image.new('RGBA', (size, size), (255, 255, 255, 0))
    for y in range(size):
        for x in range(size):
            r = math.hypot(x + 0.5 - size / 2, y + 0.5 - size / 2) / (size / 2)
            if r < 1:
                image.putpixel((x, y), (255, 255, 255, int(round((1 - r) ** 1.6 * 12) / 12 * 210)))
    return image


def rays(size, count=9):
    """Long ones and short ones by turns, white like the glow. They turn behind what is worth a look."""
    image = Image.new('RGBA', (size, size), (255, 255, 255, 0))
    for y in range(size):
        for x in range(size):
            u, v = x + 0.5 - size / 2, y + 0.5 - size / 2
            r = math.hypot(u, v) / (size / 2)
            turn = (math.atan2(v, u) / math.tau * count) % 1
            reach = 1 if int(math.atan2(v, u) / math.tau * count + count) % 3 else 0.76
            if 0.2 < r < reach and abs(turn - 0.5) < 0.2:
                image.putpixel((x, y), (255, 255, 255, int(round((1 - r / reach) ** 0.8 * 6) / 6 * 190)))
    return image


COIN = [Canvas.of(t) for t in ("""
..3333..
.322221.
32211221
32122121
32122121
32211221
.222211.
..1111..
""", """
...333..
..32221.
..32121.
..32121.
..32121.
..32121.
..22211.
...111..
""", """
...33...
...32...
...32...
...32...
...32...
...32...
...21...
...11...
""", """
..333...
.32221..
.32121..
.32121..
.32121..
.32121..
.22211..
..111...
""")]
METALS = {'bronze': 'Eap', 'silver': 'dmw', 'gold': 'aAw'}


def coin(metal, frame):
    return COIN[frame].recoloured(dict(zip('123', METALS[metal]))).framed()


HEART = Canvas.of("""
.RR..Rr.
RwaRRRRr
RaRRRRRr
RRRRRRRr
.RRRRRr.
..RRRr..
...Rr...
""").framed()

STONE_SHOT = Canvas.of("""
..mss.
.mwsdd
mssddd
ssdddn
.sddn.
""").framed()

SPIT = [Canvas.of(t).framed() for t in ("""
..ccc..
.cwwcB.
cwwccBB
ccccBBb
cBcBBBb
.BBBbb.
..bbb..
""", """
...cc..
.ccwcB.
ccwwcBB
cwccBBb
.cBBBBb
.BBBbb.
..bb...
""")]

CROW_FEATHER = Canvas.of("""
.........nd.
.......nndd.
.....nnddsn.
...nnnddsnn.
..nnnddsnn..
.nnndssnn...
.nndsnnn....
.ndsnn......
.ds.........
m...........
""").framed()

LEAF = Canvas.of(".yL.\nyLLg\n.Lg.")
SPLINTER = Canvas.of("OOo.\n.ooE")


# Over the head of whoever has just seen the hero.
NOTICE = Canvas.of("""
AAA
AwA
AwA
AwA
.A.
...
AAA
AAA
""").framed()


def from_leaves():
    """A shaft of light from its upper end down: it grows out of the dark between the leaves."""
    height, dark = 128, 56
    out = Image.new('RGBA', (4, height))
    for y in range(height):
        t = min(y / dark, 1)
        out.paste((255, 255, 255, round(255 * t * t * (3 - 2 * t))), (0, y, 4, y + 1))
    return out


def build(folder):
    from_leaves().save(os.path.join(folder, '..', 'effects', 'from-leaves.png'), optimize=True)
    sheet = Sheet('effects', (0.5, 0.5), 256)
    for i in range(4):
        sheet.add('slash_%d' % i, slash_arc(i))
    for i in range(6):
        sheet.add('poof_%d' % i, puff(32, i, 6, 'vmww', 10, 7))
    for i in range(5):
        sheet.add('dust_%d' % i, puff(16, i, 5, 'oOpp', 4, 4, 3))
    for i in range(4):
        sheet.add('spark_%d' % i, spark(i))
    for i in range(4):
        sheet.add('sparkle_%d' % i, SPARKLE[i])
    for metal in METALS:
        for i in range(4):
            sheet.add('coin_%s_%d' % (metal, i), coin(metal, i))
    sheet.add('heart', HEART)
    sheet.add('notice', NOTICE)
    sheet.add('stone', STONE_SHOT)
    for i in range(2):
        sheet.add('spit_%d' % i, SPIT[i])
    sheet.add('crow_feather', CROW_FEATHER)
    sheet.add('leaf', LEAF)
    sheet.add('splinter', SPLINTER)
    sheet.add('shadow_small', soft_shadow(14, 6))
    sheet.add('shadow_medium', soft_shadow(24, 10))
    sheet.add('shadow_large', soft_shadow(44, 16))
    white = Image.new('RGBA', (4, 4), (255, 255, 255, 255))
    sheet.add('white', white)
    round_white = Image.new('RGBA', (6, 6))
    for y in range(6):
        for x in range(6):
            if math.hypot(x - 2.5, y - 2.5) < 2.9:
                round_white.putpixel((x, y), (255, 255, 255, 255))
    sheet.add('particle', round_white)
    sheet.add('glow', glow(64))
    sheet.add('rays', rays(72))
    sheet.write(folder)
