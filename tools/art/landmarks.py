"""What one remembers a place by: one large thing for each, and a few that go with it."""
import math
import random

from PIL import Image

from pixels import Canvas, Sheet, noise, shade
from places import entrance, house, window
from props import leaves
from trees import crown


def paving_rings():
    """Lies flat round a well: courses of stones in circles, two of them pale."""
    out = Canvas(216, 168)
    cx, cy = 108, 84
    for y in range(out.h):
        for x in range(out.w):
            u, v = (x + 0.5 - cx) / 1.28, y + 0.5 - cy
            radius, angle = math.hypot(u, v), math.atan2(v, u)
            if radius > 82:
                continue
            course = int(radius // 7.5)
            if course in (6, 10):
                if radius % 7.5 < 6.4:
                    count = round(2 * math.pi * course * 7.5 / 10)
                    part = (angle / (2 * math.pi) % 1) * count
                    out.put(x, y, 's' if part % 1 < 0.1 else 'm')
                else:
                    out.put(x, y, 'd')
                continue
            count = max(6, int(2 * math.pi * (course * 7.5 + 4) / 10))
            part = (angle / (2 * math.pi) * count + course * 0.5) % count
            edge = radius % 7.5 > 6.4 or (part % 1) * (2 * math.pi * max(radius, 4) / count) < 1
            tone = noise(int(part), course, 5)
            out.put(x, y, 'd' if edge else 's')
    return out


def lantern_tree():
    """Older than the roads that meet below it."""
    out = Canvas(152, 130)
    for y in range(58, 124):
        t = (y - 58) / 66
        half = 9 + 9 * t ** 3 + 5 * (1 - t) ** 2
        middle = 76 + 4 * math.sin(t * 2.4)
        for x in range(int(middle - half), int(middle + half)):
            u = (x - middle) / half
            bark = noise(int((x + math.sin(y / 7) * 2) // 2), y // 7, 4)
            out.put(x, y, shade('eEEoO', max(0, min(0.99, 0.55 - 0.42 * u + 0.35 * (bark - 0.5)))))
    for x, length, side in ((58, 20, -1), (92, 22, 1), (70, 9, -1), (84, 8, 1)):
        for i in range(length):
            out.rect(x + side * i, 117 + i // 5, 2, max(1, 5 - i // 5), 'o' if i % 5 else 'E')
    out.ellipse(74, 92, 5, 7, 'e').ellipse(74, 93, 3.5, 5.5, 'k')
    rng = random.Random(3)
    around = [(-0.4, 0.62, 0.13), (0.4, 0.62, 0.13), (-0.22, 0.7, 0.13), (0.22, 0.7, 0.13), (-0.42, 0.44, 0.14), (0.42, 0.45, 0.14), (0, 0.6, 0.17),
              (-0.2, 0.45, 0.19), (0.2, 0.46, 0.19), (-0.28, 0.26, 0.15), (0.28, 0.28, 0.15), (0, 0.3, 0.2), (-0.1, 0.14, 0.13), (0.14, 0.15, 0.13)]
    crown(out, [(76 + x * 130, 6 + y * 82 + rng.uniform(-2, 2), r * 130, r * 96) for x, y, r in around], 'GglLy', 5, (11, 2, 130, 82))
    for _ in range(16):
        out.paste(Canvas.of("GGg\n.GG"), int(76 + rng.uniform(-0.4, 0.4) * 120), int(20 + rng.uniform(0, 1) * 48))
    for x, top, length in LANTERNS:
        out.rect(x, top, 1, length, 'k')
        out.paste(LANTERN, x - 3, top + length)
    return Canvas(152, 130).paste(out, 0, 2).outlined()


# Where each hangs on the tree: column, upper end and length of its string.
LANTERNS = ((26, 58, 12), (46, 68, 16), (104, 69, 20), (124, 59, 10), (60, 72, 8))
LANTERN = Canvas.of("""
..EEE..
.kAAAk.
kAwwAak
kAwwAak
kAwAAak
.kaaak.
..kEk..
""")


def wreck():
    """Ribs and keel of a ship that the sand has half."""
    out = Canvas(112, 66)
    for x in range(6, 106):
        y = 52 + 3 * math.sin(x / 20)
        out.rect(x, y, 1, 5, 'E').rect(x, y, 1, 1, 'O').rect(x, y + 4, 1, 1, 'e')
    for i, x in enumerate(range(12, 104, 13)):
        tall = 40 * math.sin((i + 1.4) / 8.6 * math.pi) * (0.62 if i in (2, 5) else 1)
        for j in range(int(tall)):
            t = j / 40
            bend = 9 * math.sin(t * 2.2)
            px = x - 6 + bend
            out.rect(px, 54 - j, 4, 1, 'o').rect(px, 54 - j, 1, 1, 'O').rect(px + 3, 54 - j, 1, 1, 'e')
            if j % 9 == 4:
                out.put(px + 1, 54 - j, 'k')
    for y, x0, x1 in ((38, 28, 62), (30, 44, 58), (45, 66, 92)):
        out.rect(x0, y, x1 - x0, 4, 'E').rect(x0, y, x1 - x0, 1, 'o').rect(x0 + 6, y + 3, x1 - x0 - 9, 1, 'e')
    for x in range(2, 110):                    # sand drifts against it
        rise = int(3 + 4 * noise(x // 5, 8) + 2 * math.sin(x / 9))
        out.rect(x, 60 - rise, 1, rise, 'p')
        out.put(x, 60 - rise, 'w')
    return out


def rock_pool():
    """Lies flat: what the tide forgot."""
    out = Canvas(62, 42)
    for y in range(out.h):
        for x in range(out.w):
            u, v = (x - 30.5) / 29, (y - 20.5) / 19
            r = math.hypot(u, v) + 0.18 * (noise(int(math.atan2(v, u) * 4 + 20), 3) - 0.5)
            if r < 0.62:
                out.put(x, y, 'c' if r > 0.56 else 'B' if r > 0.36 or noise(x // 4, y // 2, 2) > 0.9 else 'b')
            elif r < 1:
                stone = noise(int(math.atan2(v, u) * 3.2 + 20), int(r > 0.82), 7)
                light = 0.55 - 0.24 * u - 0.3 * v + 0.35 * (stone - 0.5)
                out.put(x, y, 'k' if (math.atan2(v, u) * 3.2 + 20) % 1 < 0.09 else shade('ndsm', max(0, min(0.99, light))))
    out.paste(Canvas.of("..a..\naaAaa\n.aaa.\n.a.a."), 33, 19).paste(Canvas.of("L.L\n.L."), 22, 23).paste(Canvas.of("R.R\nRRR\n.R."), 24, 12)
    return out.outlined()


def stone_hand():
    """Reaches out of the earth and won't let go of its sword."""
    out = Canvas(84, 104)
    for y in range(4, 66):                     # the blade points up
        out.rect(40, y, 9, 1, 's').rect(40, y, 2, 1, 'w').rect(42, y, 3, 1, 'm').rect(47, y, 2, 1, 'd')
    for y in range(0, 5):
        out.rect(44 - y, y, 2 * y + 1, 1, 'm')
    for y in range(12, 62, 10):
        out.paste(Canvas.of("a.a\n.a.\na.a"), 43, y)
    out.rect(28, 60, 34, 5, 'o').rect(28, 60, 34, 1, 'A').rect(28, 64, 34, 1, 'e')
    out.block(42, 90, 22, 12, 'stone')
    out.block(45, 76, 19, 12, 'stone')
    for i, (x, y) in enumerate(((30, 71), (38, 69), (47, 69), (55, 72))):
        out.block(x, y + 3, 5, 9, 'stone')
        out.rect(x - 4, y + 7, 8, 1, 'n')
    out.block(25, 82, 6, 9, 'stone')
    for x, y in ((34, 88), (50, 84), (58, 92), (28, 92)):
        out.paste(Canvas.of("n..\n.n.\n.nn\n...n"), x, y)
    out = out.outlined()
    for x in range(14, 72):                    # grass has grown round it
        rise = int(2 + 6 * noise(x // 2, 9) - abs(x - 43) / 12 + 2)
        out.rect(x, 102 - rise, 1, rise, 'l' if x % 3 else 'L').rect(x, 102, 1, 1, 'l')
        if x % 7 == 2 and 22 < x < 62:
            out.rect(x, 74 + x % 11, 3, 2, 'l').put(x + 1, 73 + x % 11, 'L')
    return out


def hedge_cube(seed):
    """Cut with a ruler."""
    out = Canvas(30, 38)
    for y in range(2, 36):
        for x in range(2, 28):
            top = y < 14
            leaf = noise((x + y // 2 % 2 * 2) // 3, y // 2, seed)
            light = (0.8 if top else 0.42 - 0.012 * (y - 14)) - 0.006 * x + 0.3 * (leaf - 0.5)
            out.put(x, y, shade('GglLy', max(0, min(0.99, light))))
    out.rect(2, 14, 26, 1, 'L').rect(2, 15, 26, 1, 'l').rect(26, 15, 2, 21, 'g')
    for x, y in ((7, 21), (18, 27), (12, 7), (21, 19)):
        out.paste(Canvas.of("wr\nrr" if seed % 2 else "GG\ng."), x, y)
    return out.outlined()


def cardboard_dragon():
    """Two boxes, a lot of paint, and wings that once were a lid."""
    out = Canvas(92, 68)
    out.paste(Canvas.of("..oooo\n.oOOOo\noOOOOo\noOOOO.\nooo..."), 2, 44)
    out.rect(26, 34, 40, 26, 'O').rect(26, 34, 40, 2, 'p').rect(26, 58, 40, 2, 'E').rect(46, 34, 1, 26, 'o')
    for x in range(27, 65, 5):
        out.paste(Canvas.of(".l.\nlLl"), x, 42 + x % 3 * 5)
    for i in range(22):                        # wings
        out.rect(34 + i // 2, 33 - i, 18 - i // 2, 1, 'o' if i % 6 == 5 else 'O')
        out.put(34 + i // 2, 33 - i, 'R')
    out.rect(62, 18, 24, 20, 'O').rect(62, 18, 24, 2, 'p').rect(62, 36, 24, 2, 'E').rect(62, 38, 8, 6, 'o')
    out.ellipse(75, 25, 4, 4, 'w').ellipse(76, 25, 1.8, 1.8, 'k').rect(72, 32, 14, 3, 'R')
    for x in range(72, 86, 4):
        out.paste(Canvas.of("w.w\n.w."), x, 32)
    for x, y in ((62, 14), (69, 13), (76, 14), (54, 30), (46, 31), (30, 31)):
        out.paste(Canvas.of("..R\n.RR\nRRr\nRrr"), x, y)
    out.rect(28, 60, 8, 5, 'o').rect(54, 60, 8, 5, 'o').rect(26, 46, 40, 3, 'w').rect(26, 48, 40, 1, 'm')
    out.paste(Canvas.of("aA.\n.aA\naAa\n.a."), 87, 29)
    out.line(10, 50, 28, 54, 'o').line(10, 51, 28, 55, 'O').line(10, 52, 28, 56, 'E')
    return out.outlined()


CHALK = {
    'sun': "...w..w..w...\n....w.w.w....\n..w..www..w..\n...www..ww...\n.w.w.......w.\nw..w.w.w..w.w\n...w......w..\n.w.w.w..w.w.w\n...ww.ww.w...\n..w..www..w..\n....w.w.w....\n...w..w..w...",
    'arrow': "..........w....\n..........www..\n.wwwwwwwwwwwww.\nwwwwwwwwwwwwwww\n.wwwwwwwwwwwww.\n..........www..\n..........w....",
    'knight': "...ww....w\n..w..w...w\n..w..w...w\n...ww....w\n.wwwwww.ww\nw..ww...ww\n...ww....w\n..w..w....\n.w....w...\nww....ww..",
    'dragon': "...........www..\n..w..w....w..ww.\n..ww.ww..w.c..ww\n...wwwwwww...www\nw...wwwwww..w...\nww.wwwwwwwww....\n.wwww.ww.ww.....\n......w..w......\n.....ww.ww......",
    'squares': "wwwwwwwwwwwwwwwwwwwwwwww\nw.....w..c..w.....w.cc.w\nw..c..w.c.c.w.cc..w...cw\nw.cc..w...c.w...c.w..c.w\nw..c..w..c..w..c..w...cw\nw..c..w.ccc.w.cc..w.cc.w\nwwwwwwwwwwwwwwwwwwwwwwww",
}


def string_lights():
    """From post to post; both ends lie on the next piece's."""
    out = Canvas(66, 48)
    for x in (1, 63):
        out.rect(x, 4, 2, 42, 'E').rect(x, 4, 1, 42, 'o')
    for x in range(2, 64):
        y = 6 + 12 * (1 - ((x - 32.5) / 30.5) ** 2)
        out.put(x, y, 'k')
        if x % 8 == 5:
            colour = 'ARcLa'[x // 8 % 5]
            out.rect(x - 1, y + 1, 3, 1, 'n').rect(x - 1, y + 2, 3, 3, colour).put(x, y + 2, 'w').put(x, y + 5, colour)
    return out


def watching_door(open_eyes):
    """Stands alone, and looks."""
    out = Canvas(34, 52)
    out.rect(2, 2, 30, 49, 'k').rect(4, 4, 26, 47, 'e').rect(6, 7, 22, 43, 'n')
    for x in range(6, 28, 5):
        out.rect(x, 7, 1, 43, 'k')
    out.rect(6, 18, 22, 2, 'k').rect(6, 38, 22, 2, 'k').rect(23, 30, 3, 3, 'v')
    for x, y, r in ((12, 13, 4), (22, 25, 3), (13, 32, 3)):
        if open_eyes:
            out.ellipse(x, y, r + 1, r - 0.4, 'w').ellipse(x + 1, y, r / 2, r / 2 + 0.4, 'R').put(x + 1, y, 'k')
        else:
            out.rect(x - r, y, 2 * r, 1, 'v')
    return out.outlined()


def leaning_trunk(seed):
    """Bare, and bent towards whoever passes to its right."""
    out = Canvas(54, 92)
    for i in range(84):
        t = i / 84
        x, half = 10 + 30 * t ** 2.2, 7 - 4.5 * t
        for k in range(int(-half), int(half) + 1):
            out.put(x + k, 89 - i, 'v' if k == int(-half) and i % 5 else 'k' if k > half / 3 else 'n')
    for start, length, side in ((0.62, 14, 1), (0.75, 12, -1), (0.9, 12, 1), (0.97, 9, -1)):
        x, y = 10 + 30 * start ** 2.2, 89 - 84 * start
        for i in range(length):
            out.rect(x + side * i, y - i * 0.5 + (i * i / 22), 2, 2, 'n' if i < length / 2 else 'k')
    out.ellipse(15, 62, 3.5, 5, 'k')
    if seed:
        out.rect(14, 61, 2, 2, 'R')
    return out.outlined()


def open_house():
    """Half of a home: the other half has gone elsewhere. The lamp is still lit."""
    out = Canvas(118, 96)
    whole = house(7, 'plaster', 'red', None, (16, 84), 20, True)
    out.paste(whole, 3, 10)
    for y in range(14, 84):                    # the cut, and the room behind it
        edge = 42 + int(5 * noise(y // 4, 5))
        for x in range(edge, 118):
            out.put(x, y, '.')
        for x in range(edge, min(104, edge + 62)):
            if y > 44 and x < 104 - int(4 * noise(y // 3, 8)):
                out.put(x, y, 'E' if (x - 4) % 9 == 0 else 'r' if (x + y) % 12 == 0 else 'e')
        out.rect(edge - 2, y, 3, 1, 'o' if y % 7 else 'E')
    for x in range(42, 108):
        out.rect(x, 82, 1, 5 + int(5 * noise(x // 3, 4)), 'E' if x % 4 else 'o').rect(x, 82, 1, 1, 'O')
    out.rect(84, 72, 14, 2, 'O').rect(86, 74, 2, 9, 'E').rect(94, 74, 2, 9, 'E')
    out.rect(90, 66, 3, 6, 'o').ellipse(91.5, 62, 6, 5, lambda x, y, u, v: 'w' if v > 0.2 else 'A')
    out.rect(52, 70, 22, 6, 'w').rect(52, 74, 22, 7, 'R').rect(50, 64, 3, 19, 'o').rect(74, 72, 3, 11, 'o').rect(53, 67, 6, 4, 'm')
    out.rect(62, 50, 10, 8, 'o').rect(63, 51, 8, 6, 'c').paste(Canvas.of("..LL\n.LLL\nllll"), 66, 54)
    return out.outlined()


def floating_stone(seed):
    """A piece of a street with what it stood on."""
    wide = (30, 22, 40)[seed]
    out = Canvas(wide + 4, 34)
    middle = wide / 2 + 2
    for y in range(4, 16):
        for x in range(out.w):
            u, v = (x + 0.5 - middle) / (wide / 2), (y - 9.5) / 6
            if abs(u) ** 3 + abs(v) ** 3 < 0.95:
                joint = (x + (y // 5 % 2) * 4) % 8 == 0 or y % 5 == 0
                out.put(x, y, 'd' if joint else 's' if noise(x // 8, y // 5, seed) > 0.3 else 'm')
    for x in range(3, out.w - 3):
        u = (x + 0.5 - middle) / (wide / 2)
        depth = (1 - u * u) * 12 + 4 * noise(x // 2, seed, 4) + 2
        start = 9 + 6 * (1 - abs(u) ** 3) ** (1 / 3) if abs(u) < 1 else 12
        for i in range(int(depth)):
            out.put(x, start + i, 'o' if i < 2 else 'E' if (i + x // 3) % 4 else 'e')
    return out.outlined()


def flamingo_lamp():
    """A street lamp on one leg; the light is in its beak."""
    out = Canvas(34, 74)
    out.rect(15, 44, 2, 27, 'R').rect(15, 44, 1, 27, 'q').rect(11, 70, 10, 2, 'd').rect(9, 71, 14, 2, 'n')
    out.ellipse(15, 40, 9, 6.5, lambda x, y, u, v: shade('rRQqw', max(0, min(0.99, 0.6 - 0.25 * u - 0.4 * v))))
    for i in range(30):
        t = i / 30
        x = 21 + 5 * math.sin(t * math.pi * 1.15) - 4 * t
        out.rect(x, 38 - i, 3, 1, 'Q').put(x, 38 - i, 'q')
    out.ellipse(19, 8, 4.5, 4, 'Q').ellipse(18, 7, 3, 2, 'q').rect(20, 7, 1, 1, 'k')
    out.rect(11, 9, 5, 2, 'w').rect(9, 10, 4, 3, 'k')
    out.rect(9, 14, 3, 1, 'k').rect(7, 15, 7, 6, 'c').rect(8, 16, 5, 4, 'w').rect(8, 21, 5, 1, 'B')
    return out.outlined()


def neon_sign(seed):
    """Everybody would like to know what it says."""
    light, deep = (('Q', 'u'), ('i', 'B'), ('a', 'R'), ('w', 'u'))[seed]
    out = Canvas(46 if seed % 2 else 22, 22 if seed % 2 else 48)
    out.rect(1, 1, out.w - 2, out.h - 2, 'n').rect(2, 2, out.w - 4, out.h - 4, 'k')
    for x in range(3, out.w - 3):
        out.put(x, 3, deep).put(x, out.h - 4, deep)
    for y in range(3, out.h - 3):
        out.put(3, y, deep).put(out.w - 4, y, deep)
    rng = random.Random(seed + 5)
    for i in range(4):
        x, y = (6 + i * 9, 7) if seed % 2 else (7, 7 + i * 9)
        for _ in range(4):
            a, b, c, d = rng.choice(((0, 0, 6, 0), (0, 0, 0, 6), (6, 0, 6, 6), (0, 6, 6, 6), (0, 3, 6, 3), (3, 0, 3, 6), (0, 0, 6, 6)))
            out.line(x + a, y + b, x + c, y + d, light)
    return out.outlined()


def free_door(ajar):
    """No wall, no house. It has been painted lately."""
    out = Canvas(38, 58)
    out.rect(3, 2, 32, 55, 'm').rect(3, 2, 2, 55, 'w').rect(3, 2, 32, 2, 'w').rect(33, 4, 2, 53, 's')
    if ajar:
        out.rect(7, 7, 24, 50, 'w').rect(9, 9, 20, 48, 'A').rect(12, 14, 14, 43, 'w').rect(25, 6, 8, 51, 'B').rect(25, 6, 1, 51, 'c').rect(27, 32, 2, 2, 'A')
    else:
        out.rect(7, 7, 24, 50, 'B').rect(7, 7, 1, 50, 'c').rect(30, 7, 1, 50, 'b')
        for y, tall in ((11, 15), (31, 20)):
            for x in (11, 21):
                out.rect(x, y, 7, tall, 'b').rect(x + 1, y + 1, 6, tall - 1, 'B').rect(x + 1, y + tall - 1, 6, 1, 'c')
        out.rect(27, 29, 3, 3, 'A').put(27, 29, 'w')
    return out.outlined()


RUNES = ("..w..\n.w.w.\nw.w.w\n..w..\n..w..", "wwww.\n...w.\n..w..\n.w...\n.wwww", "w...w\nw.w.w\nwww.w\nw...w\nw...w", ".www.\nw...w\n..w..\nw...w\n.www.")


def rune(number, lit):
    """Cut into a slab that lies flat."""
    out = Canvas(22, 18)
    out.rect(2, 2, 18, 14, 's').rect(2, 2, 18, 1, 'm').rect(2, 15, 18, 1, 'n').rect(1, 4, 1, 10, 's').rect(20, 4, 1, 10, 'd')
    mark = Canvas.of(RUNES[number])
    for y in range(5):
        for x in range(5):
            if mark.get(x, y) != '.':
                out.rect(6 + x * 2, 4 + y * 2, 2, 2, 'A' if lit else 'n')
                if lit:
                    out.put(7 + x * 2, 5 + y * 2, 'a')
    return out.outlined('d')


def curtain(drawn):
    """Red velvet between two old columns, where nobody expects a stage."""
    out = Canvas(84, 76)
    for x in (2, 72):
        for y in range(8, 74):
            for i in range(10):
                out.put(x + i, y, 'mmssssdddn'[i] if y % 9 else 'n')
        out.rect(x - 1, 4, 12, 4, 'm').rect(x - 1, 7, 12, 1, 'n').rect(x - 1, 71, 12, 3, 's')
    out.rect(2, 8, 80, 4, 'o').rect(2, 8, 80, 1, 'A')
    for x in range(12, 72):
        if drawn and 24 <= x < 60:
            length = 10 + int(3 * math.sin(x / 3))
        else:
            length = 60 + (x % 6 > 2)
        for y in range(length):
            fold = math.sin((x + (y / 14 if drawn else 0)) * 1.05)
            out.put(x, 12 + y, 'R' if fold > 0.35 else 'e' if fold < -0.7 else 'r')
        out.put(x, 12 + length - 2, 'A')
    return out.outlined()


def window_light():
    """Four panes of day on a floor, slanting to the right. White, so that a place can tint it."""
    image = Image.new('RGBA', (56, 44))
    for y in range(44):
        for x in range(56):
            u, v = (x - y * 0.5 - 1) / 32, y / 43
            if not 0 <= u < 1 or abs(u - 0.5) < 0.04 or abs(v - 0.47) < 0.035:
                continue
            rim = min(u, 1 - u, v * 1.3, 1 - v) < 0.05
            image.putpixel((x, y), (255, 255, 255, 70 if rim else 150 - int(v * 3) * 28))
    return image


def build(folder):
    sheet = Sheet('landmarks', (0.5, 0.05), 512, 'Standing things have their pivot where they touch the ground, flat ones in their middle.')
    standing = [('lantern_tree', lantern_tree()), ('wreck', wreck()), ('stone_hand', stone_hand()), ('open_house', open_house()),
                ('cardboard_dragon', cardboard_dragon()), ('string_lights', string_lights()), ('flamingo_lamp', flamingo_lamp()),
                ('hedge_cube_0', hedge_cube(2)), ('hedge_cube_1', hedge_cube(3)), ('watching_door', watching_door(False)),
                ('watching_door_awake', watching_door(True)), ('leaning_trunk_0', leaning_trunk(0)), ('leaning_trunk_1', leaning_trunk(1)),
                ('free_door', free_door(False)), ('free_door_ajar', free_door(True)), ('curtain', curtain(False)), ('curtain_drawn', curtain(True))]
    standing += [('floating_stone_%d' % i, floating_stone(i)) for i in range(3)] + [('neon_sign_%d' % i, neon_sign(i)) for i in range(4)]
    for name, picture in standing:
        sheet.add(name, picture, (0.5, round(3 / picture.h, 4)))
    flat = [('paving_rings', paving_rings()), ('rock_pool', rock_pool())] + [('chalk_' + name, Canvas.of(text)) for name, text in CHALK.items()]
    flat += [('rune_%d%s' % (i, '_lit' if lit else ''), rune(i, lit)) for i in range(4) for lit in (False, True)]
    sheet.add('window_light', window_light(), (0.3, 1))
    for name, picture in flat:
        sheet.add(name, picture, (0.5, 0.5))
    sheet.write(folder)
