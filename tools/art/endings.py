"""The last minutes: a hand in the dark, a door that shuts, and whoever came for the hero."""
import math

import folk
import hero
import joxxi
import riviz
from folk import CELL, PEOPLE, body
from hero import BOOT, CLOAK, GROUND, LEFT, LYING, Pose, cut, frame
from PIL import Image
from pixels import Canvas, Sheet, noise

RODAZU = PEOPLE['rodazu']
SHUT = 'pk'


# ---- Over the edge ----

def leaning(head, cloth, reach, worn=None, face=None, ears=None):
    """Flat on the ground, with her head and one arm over the edge. What lies further away is higher up."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT, 12
    out.paste(BOOT.flipped(), ox + 2, top - 2).paste(BOOT.mirrored().flipped(), ox + 8, top - 2)
    out.paste(CLOAK['up'].recoloured(cloth), ox, top)
    if ears:
        out.paste(*ears)
    hand = (ox + 5 + reach, top + 23 - reach)
    for dx, colour in ((0, cloth.get('R', 'R')), (1, cloth.get('r', 'r'))):
        out.line(ox + 2 + dx, top + 8, hand[0] + dx, hand[1] - 2, colour)
    out.rect(hand[0], hand[1] - 1, 2, 2, 'p')
    # The other hand holds on to something.
    out.line(ox + 10, top + 5, ox + 13, top + 11, cloth.get('R', 'R')).rect(ox + 13, top + 12, 2, 2, 'p')
    out.paste(head, ox - (1 if head.w > 12 else 0), top + 5)
    if worn:
        picture, x, y = worn
        out.paste(picture, ox + x, top + 5 + y)
    if face:
        out.paste(face, ox + 1 - (2 if face.w > 10 else 0), top + 5 + (2 if face.w > 10 else 3))
    return out.outlined()


def rescuers():
    for i, reach in enumerate((0, 1)):
        look = folk.EXPRESSIONS['shock' if i == 0 else 'angry']
        yield 'riviz_reach_%d' % i, leaning(folk.HEAD['down'].recoloured(PEOPLE['riviz'].head), PEOPLE['riviz'].cloth, reach,
                                            PEOPLE['riviz'].worn['down'], folk.face(look, 0))
        yield 'rodazu_reach_%d' % i, leaning(folk.HEAD['down'].recoloured(RODAZU.head), RODAZU.cloth, reach, RODAZU.worn['down'], folk.face(look, 0))
        ears = joxxi.EARS['panic' if i == 0 else 'worry']
        yield 'joxxi_reach_%d' % i, leaning(joxxi.HEAD['down'], joxxi.CLOTH, reach, (ears[0], ears[1] - 1, ears[2]),
                                            joxxi.face(joxxi.EYES['whiteEye' if i == 0 else 'worry'], mouth='open' if i == 0 else None))


def climbing():
    """He falls, hangs there by a hand, and is pulled over the edge."""
    for i in range(2):
        yield 'hero_falls_%d' % i, frame('down', Pose(-3, (0, -1), [0, 0, 0, 1 - 2 * i, 1 - 2 * i, 1 - 2 * i, 2 - 4 * i], (-2 * i, -2 + 2 * i), None, 'tall', wide=2,
                                                      arms=[(1, 12, -3 + i, 4 + 2 * i), (9, 12, 12 - i, 6 - 2 * i)], eyes=SHUT if i else None))
    for i in range(2):
        yield 'hero_hangs_%d' % i, frame('up', Pose(0, (0, 1), [0, 0, 0, 0, 1 - 2 * i, 1 - 2 * i, 2 - 4 * i], (-1 + i, -i), None, 'lag' if i else 'rest', arms=[(7, 11, 6, -4)]))
    yield 'hero_climbs_0', frame('up', Pose(0, (0, 0), None, (-3, 0), None, 'lag', arms=[(1, 12, -1, 3), (9, 12, 10, 3)]))
    yield 'hero_climbs_1', frame('up', Pose(2, (0, 1), None, (0, -3), None, 'rest', arms=[(1, 12, -2, 7), (9, 12, 11, 7)], wide=1))
    # On his back, and breathing.
    for i in range(2):
        out = Canvas(CELL, CELL)
        out.paste(hero.QUILL['rest'], LEFT + 2, GROUND - 11 - i)
        yield 'hero_breathes_%d' % i, out.paste(LYING, LEFT - 6, GROUND - 8 - i, [0]).rect(0, GROUND + 1, CELL, CELL, '.').outlined()


# ---- With the machine in his hands ----

def holding():
    """It is as large as he is, so it rides on his hat. He looks at whoever talks."""
    for i in range(2):
        yield 'hero_holds_down_%d' % i, frame('down', Pose(i, quill='lag', arms=[(1, 12, -1, 3), (9, 12, 11, 3)]))
        side = frame('right', Pose(i, quill='lag', arms=[(3, 12, 2, 3), (7, 12, 10, 3)]))
        yield 'hero_holds_right_%d' % i, side
        yield 'hero_holds_left_%d' % i, side.mirrored()
        yield 'hero_lifts_%d' % i, frame('down', Pose(-i, quill='lag', arms=[(1, 12, 0, 0), (9, 12, 10, 0)]))


def hugged():
    for i in range(2):
        yield 'hero_hugged_%d' % i, frame('down', Pose(i, head=(0, 1), quill='tall' if i else 'rest', arms=[(1, 12, -2, 9), (9, 12, 11, 9)], eyes=SHUT))


# ---- Those who run into his arms ----

# Ears that have let go.
FLOPPED = Canvas.of("""
..mmm......mmm..
.mwRwm....mwRwm.
mwRRwm....mwRRwm
mwRwm......mwRwm
mRRm........mRRm
mwm..........mwm
.m............m.
""")


def running_in():
    """With arms as wide as they go."""
    for i in range(2):
        picture = whole(riviz.figure('down', i * 3, 'run', wide=1, arms=[(1, 11, -4, 7 + i), (10, 11, 14, 8 - i)], tail=-1))
        yield 'riviz_runs_%d' % i, picture.paste(riviz_face('happy'), LEFT + 1, GROUND - 16)
        yield 'joxxi_runs_%d' % i, joxxi.joxxi('down', i * 3, eyes=joxxi.EYES['happy'], mouth='smile', arms=[(1, 12, -4, 9 + i), (9, 12, 14, 10 - i)]).outlined()
    for i in range(4):
        yield 'riviz_waits_%d' % i, whole(riviz.figure('up', (None, 0, None, 3)[i], tail=i % 2, lift=i % 2, arms=[(9, 11, 12, 4 + i % 2)] if i < 2 else [(1, 11, -2, 4 + i % 2)]))


def whole(picture):
    """Riviz comes cut to her size."""
    return Canvas(CELL, CELL).paste(picture, (CELL - picture.w) // 2, (CELL - picture.h) // 2)


def riviz_face(name):
    return folk.face(riviz.FACES[name], 0)


def hugging():
    """Each has her side of him, so that there is room for all: Riviz left, Joxxi right, and Rodazu in the middle, with her face in
    his cloak."""
    for i in range(2):
        out = whole(riviz.figure('right', lean=2, sway=-1, tail=-i, arms=[(6, 12, 13, 11), (6, 14, 13, 15)]))
        yield 'riviz_hugs_%d' % i, out.paste(riviz_face('eyesClosed'), LEFT + 5, GROUND - 17), -12
        yield 'joxxi_hugs_%d' % i, joxxi.joxxi('right', lean=1, sway=-i, eyes=joxxi.EYES['content'], arms=[(6, 12, 12, 10), (6, 14, 12, 15)]).outlined().mirrored(), 12
        bun = Canvas(CELL, CELL)
        bun.paste(BOOT, LEFT + 3, GROUND - 2).paste(BOOT.mirrored(), LEFT + 7, GROUND - 2)
        bun.paste(CLOAK['up'].recoloured(RODAZU.cloth), LEFT, GROUND - 7 + i).rect(0, GROUND + 1, CELL, CELL, '.')
        bun.line(LEFT + 1, GROUND - 5, LEFT - 1, GROUND - 10, 'O').line(LEFT + 10, GROUND - 5, LEFT + 12, GROUND - 10, 'o')
        bun.paste(folk.HEAD['up'].recoloured(RODAZU.head), LEFT, GROUND - 15 + i)
        bun.paste(FLOPPED, LEFT - 2, GROUND - 14 + i)
        # She is short, and comes from the front.
        yield 'rodazu_hugs_%d' % i, Canvas(CELL, CELL).paste(bun.outlined(), 0, 8), 0


def moved(picture, x):
    return Canvas(CELL, CELL).paste(picture, x, 0)


# ---- The doors ----

ARCH = 5       # stones round the opening
OPENING = 34
HIGH = 50


def glow(u, v):
    """Light from behind a door, brightest low in the middle."""
    near = math.hypot(u * 1.1, (v - 0.75) * 0.8)
    return 'w' if near < 0.62 else 'A' if near < 0.95 else 'a'


def great_door(gap, seal=None):
    """The door under the forest's cliff, as large as it has always been. `gap` is the part that still stands open."""
    w, h = OPENING + 4 * ARCH, HIGH + 2 * ARCH
    out = Canvas(w, h)
    middle, round_at = w / 2, OPENING / 2
    for y in range(h):
        for x in range(w):
            dx, dy = abs(x + 0.5 - middle), max(0, ARCH * 2 + round_at - y - 0.5)
            # A pointed arch: each side is a part of a larger circle.
            away = math.hypot(dx + 6, dy * 0.92) - 6
            if away < round_at:
                continue
            if away < round_at + 2 * ARCH:
                angle = math.atan2(dy, dx) if dy else -y / 11
                joint = (angle * 6.5 if dy else y / 8) % 1 < 0.13 or round_at + ARCH - 0.5 < away < round_at + ARCH + 0.5
                lit = x < middle
                out.put(x, y, 'n' if joint else 'm' if lit and away > round_at + 2 * ARCH - 1.5 else 's' if lit or noise(x // 3, y // 2) > 0.6 else 'd')
    left = int(middle - round_at)
    for y in range(h):
        for x in range(left - 1, left + OPENING + 1):
            if out.get(x, y) != '.':
                continue
            dx = abs(x + 0.5 - middle)
            dy = max(0, ARCH * 2 + round_at - y - 0.5)
            if math.hypot(dx + 6, dy * 0.92) - 6 >= round_at:
                continue
            if dx < round_at * gap:
                out.put(x, y, glow(dx / round_at, y / h))
                continue
            # Planks that are squeezed together the further the leaf is open.
            along = (dx - round_at * gap) / max(0.08, 1 - gap) / round_at
            plank = int(along * 4.99)
            edge = along * 5 % 1
            colour = 'E' if edge > 0.78 else 'O' if edge < 0.2 and x < middle else 'o' if (plank + y // 9) % 3 else 'E' if noise(plank, y) > 0.8 else 'o'
            if y % 18 in (5, 6, 7):
                colour = 'k' if y % 18 == 7 else 'd' if along < 0.5 else 'n'
            out.put(x, y, colour)
    if seal:
        for y in range(ARCH + 4, h):
            out.put(middle, y, seal).put(middle - 1, y, 'a' if seal == 'w' else 'E' if seal == 'a' else seal)
        mark = Canvas.of("""
...www...
..w...w..
.w.www.w.
w.w...w.w
w.w.w.w.w
w.w...w.w
.w.www.w.
..w...w..
...www...
""").recoloured({'w': seal})
        out.paste(Canvas(13, 13).ellipse(6.5, 6.5, 6.4, 6.4, 'n'), middle - 6, 26).paste(mark, middle - 4, 28)
    return out.framed()


def exit_door(gap):
    """Seen from behind, and one sees through it. `gap` is the part that stands open."""
    out = Canvas(38, 44)
    out.rect(2, 1, 34, 5, 'm').rect(2, 1, 34, 1, 'w').rect(2, 5, 34, 1, 's').rect(2, 6, 4, 37, 'm').rect(2, 6, 1, 37, 'w').rect(32, 6, 4, 37, 'm').rect(35, 6, 1, 37, 's')
    leaf = round(26 * (1 - gap))
    if leaf:
        out.rect(6, 6, leaf, 37, 'B').rect(6 + leaf - 1, 6, 1, 37, 'c')
        if leaf > 12:
            for y, tall in ((10, 12), (26, 14)):
                for x in (6 + leaf // 8, 6 + leaf // 2 + leaf // 16):
                    out.rect(x, y, leaf * 5 // 16, tall, 'b').rect(x + 1, y + 1, max(1, leaf * 5 // 16 - 1), tall - 1, 'B')
            out.rect(6 + leaf - 5, 23, 2, 2, 'A')
    return out.framed()


def patch(seed):
    """Grass on which somebody has stood for a long time, or would have."""
    out = Image.new('RGBA', (26, 16))
    for y in range(16):
        for x in range(26):
            away = math.hypot((x - 12.5) / 12, (y - 7.5) / 7) + noise(x // 2, y, seed) * 0.3
            if away < 1:
                out.putpixel((x, y), (0xdf, 0xf0, 0xd8, 150 if away < 0.7 else 80))
    return out


def beam(width, length, spread, colour=(0xf3, 0xea, 0xd2)):
    """Light that falls out of a door, onto the ground."""
    out = Image.new('RGBA', (width + 2 * spread, length))
    for y in range(length):
        half = width / 2 + spread * y / length
        for x in range(out.width):
            inside = half - abs(x + 0.5 - out.width / 2)
            if inside > 0:
                strength = (1 - y / length) * min(1, inside / 4)
                # In steps, as all light here.
                out.putpixel((x, y), colour + (int(math.ceil(strength * 5)) * 26,))
    return out


def build(folder):
    sheet = Sheet('endings', (0.5, 0.2), 512, 'People have their place at their feet.')

    def add(name, picture):
        # Riviz has her place at her belt.
        sheet.add(name, cut(picture, 4), (0.5, 13 / 40) if name.startswith('riviz') else None)

    for name, picture in [*rescuers(), *climbing(), *holding(), *hugged()]:
        add(name, picture)
    for name, picture in running_in():
        add(name, picture)
    for name, picture, side in hugging():
        sheet.add(name, Canvas(CELL + 24, CELL).paste(picture, side + 12, 0), (0.5, 17 / 48 if name.startswith('riviz') else 0.25))
    for i, gap in enumerate((1, 0.8, 0.55, 0.3, 0.1, 0)):
        sheet.add('door_%d' % i, great_door(gap), (0.5, 1 / 62))
    for i, seal in enumerate(('w', 'A', 'a')):
        sheet.add('door_sealed_%d' % i, great_door(0, seal), (0.5, 1 / 62))
    for i, gap in enumerate((1, 0.8, 0.5, 0.2, 0)):
        sheet.add('exit_%d' % i, exit_door(gap), (0.5, 1 / 46))
    for i in range(3):
        sheet.add('patch_%d' % i, patch(i), (0.5, 0.5))
    sheet.add('door_light', beam(OPENING, 72, 18), (0.5, 1))
    sheet.add('exit_light', beam(26, 64, 14).transpose(Image.FLIP_TOP_BOTTOM), (0.5, 0))
    sheet.write(folder)
