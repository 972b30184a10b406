"""What hangs over the nothing since the world broke: pieces of known places, each with the ground it stood on."""
import math

from country import mill, sails
from landmarks import curtain, hedge_cube
from pixels import Canvas, Sheet, noise, shade
from places import BED, MINECART, SWORD, caravan, gate, house, lighthouse, rails, shelf
from props import SIGN
from trees import leafy


def chunk(wide, deep, seed, top='eEoO'):
    """Torn-out ground seen from a little above: its surface, and earth and roots hanging below. Six rows lie before the edge."""
    out = Canvas(wide, 14 + deep)
    middle = wide / 2
    for x in range(wide):
        u = (x + 0.5 - middle) / middle
        front = 7 + 5 * (1 - abs(u) ** 3) ** 0.5 + 1.5 * noise(x // 3, seed)
        back = 6 - 5 * (1 - abs(u) ** 3) ** 0.5 + 1.5 * noise(x // 4, seed, 2)
        reach = (1 - u * u) ** 0.7 * deep * (0.55 + 0.45 * noise(x // 5, seed, 3)) + 3 * noise(x, seed, 4)
        for y in range(int(front), int(front + reach)):
            t = (y - front) / max(1, deep)
            clod = noise(x // 3, y // 3, seed)
            out.put(x, y, 'a' if t < 0.1 and clod > 0.86 else shade('keEEo', max(0, min(0.99, 0.78 - t - 0.25 * abs(u) + 0.4 * (clod - 0.5)))))
        if noise(x, seed, 5) > 0.9:
            for i in range(int(3 + 9 * noise(x, seed, 6))):
                out.put(x + (i // 4 % 2), front + reach + i, 'e')
        for y in range(int(back), int(front)):
            out.put(x, y, shade(top, max(0, min(0.99, 0.62 - 0.2 * u + 0.7 * (noise(x // 2, y, seed) - 0.5)))))
        out.put(x, front, top[-1])
    return out


def standing(picture, deep, seed, rim=6, top='eEoO'):
    """The picture on a chunk of its own."""
    ground = chunk(picture.w + rim * 2, deep, seed, top)
    out = Canvas(ground.w + 2, picture.h + ground.h - 6)
    out.paste(ground, 1, picture.h - 8).paste(picture, rim + 1, 0)
    return out.outlined()


def torn(picture, side, at, seed):
    """What is left of it: the rest broke off on that side."""
    out = picture.copy()
    for y in range(out.h):
        for x in range(out.w):
            along, across = (y, x) if side in 'we' else (x, y)
            edge = at + 5 * noise(along // 4, seed) + 3 * math.sin(along / 7)
            if (across < edge) == (side in 'wn'):
                out.put(x, y, '.')
    return out.outlined('e')


def upper_lighthouse():
    """Its lamp still turns. There is nothing below it."""
    whole = lighthouse()
    top = Canvas(whole.w, 84)
    top.rows = [row[:] for row in whole.rows[:84]]
    return torn(top, 's', 70, 4)


def whole_mill():
    tower, wheel = mill(), sails(0.3)
    out = Canvas(max(tower.w, wheel.w), tower.h + 24)
    return out.paste(tower, (out.w - tower.w) // 2, 24).paste(wheel, (out.w - wheel.w) // 2, 0)


def reading_room():
    """Four shelves, and a lamp by which somebody was reading."""
    out = Canvas(84, 46)
    for i, x in enumerate((2, 18, 34, 62)):
        out.paste(shelf(i * 7 + 3), x, 2 if i < 3 else 6)
    out.rect(52, 38, 9, 2, 'O').rect(55, 40, 2, 5, 'E').rect(55, 33, 3, 5, 'A').rect(56, 31, 1, 3, 'w')
    return out


def signs():
    """A field's. The field has gone without them."""
    out = Canvas(68, 26)
    for x, y in ((2, 4), (22, 7), (46, 3)):
        out.paste(SIGN, x, y)
    for x in range(0, 68, 3):
        if noise(x, 4) > 0.35:
            out.rect(x, 22, 1, 4, 'A').put(x, 21, 'O')
    return out


def garden():
    out = Canvas(74, 44)
    out.paste(hedge_cube(0), 0, 4).paste(hedge_cube(1), 44, 6)
    for x, y in ((33, 37), (38, 40), (28, 41)):
        out.paste(Canvas.of('.qq\nqQ.'), x, y)
    return out


def cart():
    out = Canvas(66, 22)
    for x in range(0, 64, 16):
        out.paste(rails('ns'), x, 6)
    return out.paste(MINECART, 36, 2)


def hammock():
    """Riviz' house: a hammock and a chair before half a wall, with a map on it."""
    out = Canvas(104, 66)
    for x in range(15, 92):
        top = 14 + int(4 * noise(x // 4, 3)) + max(0, x - 70) * 1.1
        for y in range(int(top), 56):
            out.put(x, y, 'k' if (x - 15) % 8 == 0 else 'e' if noise(x // 8, y // 9, 5) > 0.3 else 'E')
    for x in (10, 68, 90):
        out.rect(x, 18 if x < 90 else 40, 5, 46 if x < 90 else 24, 'o').rect(x, 18 if x < 90 else 40, 1, 46 if x < 90 else 24, 'O').rect(x + 4, 18 if x < 90 else 40, 1, 46 if x < 90 else 24, 'e')
    out.rect(34, 22, 15, 10, 'p').rect(34, 31, 15, 1, 'O').rect(36, 24, 3, 2, 'R')
    for x, y in ((39, 26), (40, 27), (42, 27), (43, 28), (45, 28), (46, 29)):
        out.put(x, y, 'R')
    for x in range(2, 80):
        if 46 < x < 46 + 12 * noise(x // 2, 3):
            continue
        rise = 15 - abs(x - 41) * 0.36
        for y in range(int(20 - rise), int(24 - rise * 0.2) - int(5 * noise(x // 3, 8))):
            out.put(x, y, shade('erRa', max(0, min(0.99, 0.8 - (y % 5 == 0) * 0.35 - x / 160 + 0.3 * (noise(x // 5, y // 5, 2) - 0.5)))))
    for x in range(14, 70):
        sag = 15 * math.sin((x - 14) / 55 * math.pi)
        for i in range(7):
            out.put(x, 34 + sag + i, 'c' if (x // 6) % 2 else 'w' if i < 6 else 'm')
        out.put(x, 34 + sag + 7, 'B')
    out.rect(30, 44, 9, 5, 'a').rect(30, 44, 9, 1, 'A')
    out.rect(77, 44, 2, 19, 'o').rect(77, 54, 10, 2, 'O').rect(85, 56, 2, 7, 'o').rect(77, 44, 2, 1, 'O')
    return out.outlined()


ROPES = Canvas.of("""
.ooOOOOoo.
o........o
.ooOOOOoo.
..........
ooOOoOOOoo
....oO....
...o..O...
""")


def river_ends():
    """Below a fall with no pool: streaks, and then less of them."""
    out = Canvas(208, 64)
    for x in range(out.w):
        long = 64 * noise(x // 2, 9) ** 1.6 * (0.6 + 0.4 * noise(x // 9, 4))
        for y in range(int(long)):
            if y < long * 0.6 or (x + y // 3) % 3:
                out.put(x, y, 'w' if noise(x, y // 7, 2) > 0.9 else 'c' if noise(x // 2, y // 9, 3) > 0.6 else 'B' if y < long * 0.7 else 'b')
    return out


def far(seed):
    """Too far away to be anything but somebody's home."""
    wide = (44, 62, 34, 54)[seed]
    out = Canvas(wide + 2, 46)
    ground = chunk(wide, 18, seed + 20, 'nnnd')
    for x, tall in ((wide * 0.25, 9 + seed), (wide * 0.5, 13 - seed), (wide * 0.7, 7)):
        for y in range(int(tall)):
            out.rect(x - 5, 20 - y, 10, 1, 'n')
        for i in range(5):
            out.rect(x - 6 + i, 19 - tall - i, 12 - 2 * i, 1, 'd' if i == 0 else 'n')
    out.paste(ground, 1, 14).paste(Canvas.of('AA\nAa'), wide * 0.25 - 1, 14)
    return out.recoloured({'e': 'k', 'E': 'n', 'o': 'n', 'a': 'E', 'O': 'd'}).paste(Canvas.of('AA\nAa'), wide * 0.25 - 1, 14)


def build(folder):
    sheet = Sheet('adrift', (0.5, 0.5), 512, 'Pieces of the world that drift have their pivot in their middle, what stands where it touches the ground.')
    sheet.add('town_house', standing(house(7, 'plaster', 'blue', 48, (14, 84), 84, True, 2), 34, 1))
    sheet.add('cottage', standing(house(6, 'plaster', 'straw', 40, (13, 69), 66, True), 28, 2))
    sheet.add('half_shop', standing(torn(house(8, 'planks', 'red', 20, (55, 79, 103), 98, True), 'e', 84, 6), 26, 3))
    sheet.add('lighthouse', upper_lighthouse())
    sheet.add('mill', standing(whole_mill(), 34, 4, 2))
    sheet.add('reading_room', standing(reading_room(), 22, 5, 5, 'erRR'))
    sheet.add('caravan', standing(caravan(), 22, 6))
    sheet.add('tree', standing(leafy(5, 1, 'eEoaA'), 24, 7, 0))
    # What one has done there still shows.
    for name, picture, deep, top in (('bed', BED, 9, 'eEoO'), ('signs', signs(), 18, 'EoOA'), ('garden', garden(), 20, 'eEoO'), ('stage', curtain(True), 22, 'ndds'),
                                     ('gate', gate(4), 14, 'ndds'), ('cart', cart(), 16, 'knnd'),
                                     ('weapon_shop', house(6, 'stone', 'violet', 16, (60, 60), None, True, 1, SWORD), 26, 'ndds')):
        sheet.add(name, standing(picture, deep, len(name), 4, top))
    for seed in range(4):
        sheet.add('far_%d' % seed, far(seed))
    sheet.add('river_ends', river_ends(), (0.5, 1))
    sheet.add('ropes', ROPES)
    sheet.add('hammock', hammock(), (0.5, 0.045))
    sheet.write(folder)
