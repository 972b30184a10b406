"""Those who fight with a blade or claws, in four directions: golems, the garden's swordsman, the beast of the woods."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

CELL = 48
GROUND = 43
MIDDLE = 24

# Where a blow goes from the body, by the way it looks.
WAYS = {'down': (0, 1), 'up': (0, -1), 'right': (1, 0)}

# How a blade is held from its hand, in degrees from straight right, upwards counted positive: at rest, drawn back, at the
# blow and after it.
BLADE = {'down': (-70, 105, -95, -60), 'up': (-110, -60, 95, 120), 'right': (-50, 150, -8, -40)}


def point(x, y, degrees, length):
    return x + math.cos(math.radians(degrees)) * length, y - math.sin(math.radians(degrees)) * length


def blade(out, x, y, degrees, length, width, ramp='smmw'):
    tip = point(x, y, degrees, length)
    out.limb(x, y, *tip, width, 0.8, ramp)
    guard = point(x, y, degrees, 2)
    out.limb(*point(*guard, degrees + 90, width + 1), *point(*guard, degrees - 90, width + 1), 1, 1, 'eEO')


def moss(out, x, y, seed):
    """Grows where rain stays."""
    for i in range(-4, 5):
        for j in range(-1, 3):
            if out.get(x + i, y + j) != '.' and noise(x + i, y + j, seed) > 0.35 + abs(i) * 0.08 + j * 0.14:
                out.put(x + i, y + j, 'L' if noise(x + i, y + j, seed + 1) > 0.6 else 'l')


# Golems.

STONE = {'ramp': 'dssmm', 'eye': 'A', 'dark': 'nddss'}
IRON = {'ramp': 'nnddsm', 'eye': 'R', 'dark': 'knndd'}


def golem(way='down', step=0, lean=0, sink=0, arm=0, eye=True, look=STONE, wheel=None):
    """`step` lifts a foot, `sink` lowers it all, `arm` is one of the blade's four poses, or its angle."""
    out = Canvas(CELL, CELL)
    ramp, dark = look['ramp'], look['dark']
    dx, dy = WAYS[way]
    side = way == 'right'
    hips = GROUND - 9 + sink
    if wheel is None:
        for i, x in enumerate((-5, 5) if not side else (-3, 3)):
            up = (2, 0)[i] if step == 1 else (0, 2)[i] if step == 3 else 0
            stride = ((3, -3)[i] if step == 1 else (-3, 3)[i] if step == 3 else 0) if side else 0
            foot = GROUND - 3 - up
            out.limb(MIDDLE + x, min(hips, foot - 1), MIDDLE + x + stride, foot, 3.4, 3.8, dark)
    else:
        def rim(x, y, u, v):
            turn = math.degrees(math.atan2(v, u)) + wheel * 15
            r = math.hypot(u, v)
            if r > 0.72:
                return 'n' if turn % 60 < 12 else 'd'
            return 'E' if r < 0.25 or turn % 60 < 14 else 'k'
        out.ellipse(MIDDLE, GROUND - 6, 8 if side else 5, 7.5, rim)
    chest_x, chest_y = MIDDLE + lean * dx, GROUND - 19 + sink + max(0, lean * dy) // 2
    degrees = BLADE[way][arm] if arm in (0, 1, 2, 3) else arm

    hand_x, hand_y = point(chest_x + (3 if side else 12), chest_y - 2, degrees if arm else -80, 8)
    behind = way == 'up' or (side and arm == 1)

    def weapon():
        out.limb(chest_x + (2 if side else 11), chest_y - 3, hand_x, hand_y, 3.6, 3, dark)
        blade(out, hand_x, hand_y, degrees, 15, 2.6)
    if behind:
        weapon()
    if not side:
        out.limb(chest_x - 11, chest_y - 2, chest_x - 13, chest_y + 9, 3.6, 4.2, dark)
    out.block(chest_x, chest_y, 9 if side else 11, 9, ramp)
    head_x, head_y = chest_x + (3 if side else 0), chest_y - 11
    out.block(head_x, head_y, 5.5, 4.5, ramp)
    if not side:
        out.limb(chest_x - 11, chest_y - 6, chest_x - 10, chest_y - 5, 4.4, 4.4, ramp)
        out.limb(chest_x + 11, chest_y - 6, chest_x + 10, chest_y - 5, 4.4, 4.4, ramp)
    else:
        out.limb(chest_x - 1, chest_y - 5, chest_x, chest_y - 4, 4.6, 4.6, ramp)
    for x, y in ((-4, 2), (-3, 3), (-3, 4), (4, -3), (5, -2), (5, -1)):
        out.put(chest_x + x, chest_y + y, 'd' if look is STONE else 'k')
    if way == 'down':
        out.rect(int(head_x) - 3, int(head_y), 7, 2, 'k')
        if eye:
            out.rect(int(head_x) - 2, int(head_y), 2, 2, look['eye']).rect(int(head_x) + 2, int(head_y), 2, 2, look['eye'])
            out.rect(int(chest_x) - 1, int(chest_y) - 1, 3, 3, look['eye']).put(int(chest_x), int(chest_y), 'w')
    elif side:
        out.rect(int(head_x) + 1, int(head_y), 5, 2, 'k')
        if eye:
            out.rect(int(head_x) + 3, int(head_y), 2, 2, look['eye'])
    if look is STONE:
        moss(out, int(head_x) - 1, int(head_y) - 5, 3)
        moss(out, int(chest_x) - 10, int(chest_y) - 10, 5)
    else:
        out.rect(int(head_x) - 1, int(head_y) - 7, 2, 4, 'a')
    if not behind:
        weapon()
    return out.outlined()


def rubble(step, look):
    out = Canvas(CELL, CELL)
    for i, (x, r) in enumerate(((12, 4), (20, 5.5), (29, 5), (36, 3.6), (25, 4))):
        high = (7, 3, 0)[step] if i in (1, 4) else 0
        out.block(x + (i % 2) * step, GROUND - r * 0.8 - high, r, r * 0.8, look['ramp'])
    blade(out, 33, GROUND - 3, 20 - step * 8, 12, 2.4)
    return out.outlined()


def golem_frames(look, wheels):
    turn = (lambda i: i) if wheels else (lambda i: None)
    for way in WAYS:
        yield 'idle_' + way, [golem(way, look=look, wheel=turn(0)), golem(way, sink=1, look=look, wheel=turn(0))]
        yield 'walk_' + way, [golem(way, 0 if wheels else i, sink=(0, 1)[i % 2 == 0], lean=2 if wheels else 0, look=look, wheel=turn(i)) for i in range(4)]
        yield 'attack_' + way, [golem(way, lean=-1, sink=1, arm=1, look=look, wheel=turn(0)), golem(way, lean=-3, sink=2, arm=1, look=look, wheel=turn(0)),
                                golem(way, lean=4, sink=2, arm=2, look=look, wheel=turn(1)), golem(way, lean=2, sink=1, arm=3, look=look, wheel=turn(2))]
    yield 'spin', [golem('down', sink=3, arm=200, look=look, wheel=turn(0)), golem('down', sink=4, arm=170, look=look, wheel=turn(0)),
                   golem('right', sink=2, arm=10, look=look, wheel=turn(1)), golem('up', sink=2, arm=10, look=look, wheel=turn(2)),
                   golem('right', sink=2, arm=190, look=look, wheel=turn(3)).mirrored()]
    yield 'wake', [golem('down', sink=7, eye=False, look=look, wheel=turn(0)), golem('down', sink=7, look=look, wheel=turn(0)),
                   golem('down', sink=4, look=look, wheel=turn(0)), golem('down', sink=0, arm=100, look=look, wheel=turn(0))]
    yield 'fall', [golem('down', sink=3, arm=-60, look=look, wheel=turn(0)), golem('down', sink=8, arm=-20, eye=False, look=look, wheel=turn(0)),
                   rubble(0, look), rubble(1, look), rubble(2, look)]
    if wheels:
        yield 'launch', [golem('down', sink=3, arm=90, look=look, wheel=0), golem('down', sink=5, arm=90, look=look, wheel=0),
                         golem('down', sink=-1, arm=90, look=look, wheel=0)]


def missile(frame):
    out = Canvas(10, 18)
    out.limb(5, 4, 5, 9, 2.4, 2.8, 'nddsm').rect(4, 1, 2, 3, 'R').put(4, 1, 'a')
    out.rect(1, 9, 2, 3, 'r').rect(7, 9, 2, 3, 'r')
    flame = ('A', 'a')[frame]
    out.rect(4, 12, 2, 3 + frame, flame).put(4 + frame, 15 + frame, 'w')
    return out.outlined()


def thrust(frame):
    out = Canvas(12, 12)
    if frame:
        out.ellipse(6, 5, 2 + frame, 4 + frame * 0.6, lambda x, y, u, v: 'w' if u * u + v * v < 0.25 else 'A' if v < 0.4 else 'a')
    return out


# The swordsman. His head is a picture of its own, on which he looks about.

COAT, SLEEVE = 'nnvvvq', 'nvvq'


def swordsman(way='down', step=0, arm=0, lean=0, sink=0):
    out = Canvas(CELL, CELL)
    dx, dy = WAYS[way]
    side = way == 'right'
    for i in (0, 1):
        x = MIDDLE + ((-2, 3)[i] if not side else 0)
        stride = (0, (4, -4)[i], 0, (-4, 4)[i])[step] if side else 0
        up = 2 if (step == 1 and i == 0) or (step == 3 and i == 1) else 0
        if side and arm == 2:
            stride = (8, -7)[i]
        out.limb(x, GROUND - 9 + sink, x + stride, GROUND - 1.5 - up, 1.8, 1.7, 'eEE')
    x, y = MIDDLE + lean * dx, GROUND - 14 + sink
    degrees = BLADE[way][arm]
    hand = point(x + (1 if side else 5), y - 2, degrees if arm else -40, 6 if arm != 1 else 4)

    def weapon():
        out.limb(x + (0 if side else 5), y - 3, *hand, 1.8, 1.5, SLEEVE)
        blade(out, *hand, degrees, 17 if arm == 2 else 14, 1.1, 'mww')
    if way == 'up' or arm == 1:
        weapon()
    out.limb(x, y - 3, x, y + 5, 5 if not side else 4, 5.6, COAT)
    out.rect(int(x) - 5, int(y) + 2, 10, 1, 'E').put(int(x), int(y) + 2, 'A')
    if way == 'down':
        out.rect(int(x), int(y) - 4, 1, 6, 'n')
    if not side:
        out.limb(x - 5, y - 3, x - 7, y + 3, 1.8, 1.5, SLEEVE)
    for i, j, c in ((-3, -4, 'w'), (3, 4, 'R'), (-3, 5, 'A')):
        out.put(x + i, y + j, c)
    if way != 'up' and arm != 1:
        weapon()
    return out.outlined()


def head(way, closed=False):
    """A pale face with a long moustache under a hat of straw, and a flower on it."""
    out = Canvas(22, 18)
    out.ellipse(11, 11, 4.6, 4.6, lambda x, y, u, v: shade('Oppp', ball_light(u, v)))
    if way == 'up':
        out.ellipse(11, 11, 4.6, 4.6, 'E')
    elif way == 'down':
        out.rect(8, 10, 2, 1 if closed else 2, 'k').rect(12, 10, 2, 1 if closed else 2, 'k')
        out.rect(7, 13, 8, 1, 'w').put(6, 14, 'w').put(15, 14, 'w')
    else:
        out.rect(13, 10, 2, 1 if closed else 2, 'k').rect(11, 13, 6, 1, 'w').put(10, 14, 'w').put(16, 12, 'p')
        out.rect(6, 9, 2, 5, 'E')
    out.ellipse(11, 7.5, 9.5, 2.4, lambda x, y, u, v: 'O' if v > 0.1 else 'A')
    out.ellipse(11, 5, 4.6, 3.4, lambda x, y, u, v: shade('OAAw', ball_light(u, v)))
    out.rect(7, 6, 8, 1, 'R')
    flower = 14 if way != 'up' else 7
    out.put(flower, 4, 'w').put(flower - 1, 5, 'w').put(flower + 1, 5, 'w').put(flower, 6, 'w').put(flower, 5, 'v')
    return out.outlined()


def swordsman_frames():
    for way in WAYS:
        yield 'idle_' + way, [swordsman(way), swordsman(way, sink=1)]
        yield 'walk_' + way, [swordsman(way, i, sink=i % 2) for i in range(4)]
        yield 'attack_' + way, [swordsman(way, arm=1, lean=-2, sink=2), swordsman(way, arm=1, lean=-3, sink=3),
                                swordsman(way, arm=2, lean=4, sink=3), swordsman(way, arm=3, lean=2, sink=1)]
    # He salutes, and at the end he kneels down.
    yield 'wake', [swordsman('down', arm=1), swordsman('down', arm=1, sink=1)]
    yield 'fall', [swordsman('down', arm=3, sink=3), swordsman('down', arm=3, sink=6)]


# The beast: antlers, a long back and eyes; its lower parts fray out like smoke.

FUR = 'kkknnd'


def antlers(out, x, y, spread):
    for s in (-1, 1):
        out.line(x + s * 2, y, x + s * (4 + spread), y - 6, 'm').line(x + s * (4 + spread), y - 6, x + s * (3 + spread), y - 10, 'm')
        out.line(x + s * (3 + spread), y - 4, x + s * (7 + spread), y - 7, 'm').put(x + s * (7 + spread), y - 8, 'w')


def beast(way='down', step=0, rear=0, claw=0, eye=True, melt=0):
    """`rear` raises the forebody before it strikes, `claw` is the blow, `melt` lets it sink into the ground."""
    out = Canvas(CELL, CELL)
    side = way == 'right'
    low = melt * 5
    swing = (0, 2, 0, -2)[step]
    if side:
        for i, x in enumerate((10, 16, 29, 34)):
            s = swing * (1 if i % 2 else -1)
            top = GROUND - 13 + low - (rear if x > 20 else 0)
            reach = 9 if claw and x > 20 else 0
            out.limb(x, top, x + s + reach, GROUND - 2 - (rear * 1.5 if x > 20 else 0) - (4 if reach else 0), 2.6, 1.6, FUR)
        out.limb(11, GROUND - 15 + low, 31, GROUND - 18 + low - rear, 6, 7.5, FUR)
        out.limb(9, GROUND - 15 + low, 3, GROUND - 20 + low + swing, 3, 0.8, FUR)
        x, y = 37 + claw * 3, int(GROUND - 22 + low - rear)
        out.limb(33, y + 3, x, y, 5, 4, FUR).limb(x, y, x + 5, y + 2, 3, 1.8, FUR)
        antlers(out, x - 2, y - 3, 0)
        if eye:
            out.rect(x + 1, y - 1, 3, 2, 'w')
        if claw or rear > 3:
            out.rect(x + 3, y + 3, 4, 1, 'R')
    else:
        for i, x in enumerate((-9, 9)):
            up = 2 if step == (1, 3)[i] else 0
            reach = 0
            if claw:
                reach = 3 if way == 'down' else -6
            out.limb(MIDDLE + x, GROUND - 14 + low - rear, MIDDLE + x * (0.6 if claw else 1.1), GROUND - 2 - up - rear * 1.8 + reach, 3, 2, FUR)
            if claw or rear > 3:
                out.rect(MIDDLE + int(x * (0.6 if claw else 1.1)) - 1, int(GROUND - 1 - rear * 1.8 + reach), 3, 2, 'm')
        out.limb(MIDDLE, GROUND - 17 + low - rear * 0.5, MIDDLE, GROUND - 9 + low, 10, 8, FUR)
        y = int(GROUND - 25 + low - rear + (4 if claw and way == 'down' else 0))
        if way == 'down':
            out.limb(MIDDLE, y, MIDDLE, y + 6, 5.6, 3, FUR)
        else:
            out.limb(MIDDLE, y, MIDDLE, y + 3, 5, 5, FUR)
        antlers(out, MIDDLE, y - 4, 1)
        if way == 'down' and eye:
            out.rect(MIDDLE - 4, y, 3, 2, 'w').rect(MIDDLE + 2, y, 3, 2, 'w')
            if claw or rear > 3:
                out.rect(MIDDLE - 2, y + 5, 5, 2, 'R')
    # Smoke.
    for y in range(GROUND - 8, GROUND + 1):
        for x in range(CELL):
            if out.get(x, y) in 'kn' and noise(x, y, 11 + step) < (y - GROUND + 8) * 0.05 + melt * 0.12:
                out.put(x, y, '.')
    return out.outlined('v')


def beast_frames():
    for way in WAYS:
        yield 'idle_' + way, [beast(way), beast(way, 1)]
        yield 'walk_' + way, [beast(way, i) for i in range(4)]
        yield 'attack_' + way, [beast(way, 0, 3), beast(way, 1, 6), beast(way, 2, 0, 1), beast(way, 3, 0, 1)]
    yield 'wake', [beast('down', 0, eye=False, melt=4), beast('down', 1, melt=4), beast('down', 2, melt=2), beast('down', 3, 4)]
    yield 'fall', [beast('down', 0, 4), beast('down', 1, melt=1), beast('down', 2, melt=3), beast('down', 3, melt=5, eye=False)]


# What the air shows of a blow: as large as where it hurts.

def sweep(size, frame, around=False):
    """A crescent that opens to the right, or a whole ring."""
    out = Canvas(size, size)
    thin = (0.42, 0.3, 0.16)[frame]

    def colour(x, y, u, v):
        r = math.hypot(u, v)
        bow = 1 if around else max(0, math.cos(math.atan2(v, u) * 0.62)) ** 1.5
        if (u < -0.25 and not around) or r < 1 - thin * bow:
            return None
        return 'w' if r > 1 - thin * bow * 0.55 else 'm'
    return out.ellipse(size / 2, size / 2, size / 2, size / 2, colour)


def build(folder):
    sheet = Sheet('fighters', (0.5, (CELL - GROUND - 1) / CELL), 24 * (CELL + Sheet.GAP), 'Blows fall on frame 2 of their pictures.')
    for creature, frames in (('golem', golem_frames(STONE, False)), ('roller', golem_frames(IRON, True)), ('swordsman', swordsman_frames()),
                             ('beast', beast_frames())):
        for action, pictures in frames:
            for i, picture in enumerate(pictures):
                sheet.add('%s_%s_%d' % (creature, action, i), picture)
                if action.endswith('right'):
                    sheet.add('%s_%s_%d' % (creature, action.replace('right', 'left'), i), picture.mirrored())
    middle = (0.5, 0.5)
    for way in WAYS:
        for closed in (False, True):
            name = 'head_%s_%s' % (way, 'closed' if closed else 'open')
            sheet.add(name, head(way, closed), (0.5, 0.1))
            if way == 'right':
                sheet.add(name.replace('right', 'left'), head(way, closed).mirrored(), (0.5, 0.1))
    for i in (0, 1):
        sheet.add('missile_%d' % i, missile(i), middle)
    for i in (0, 1, 2):
        sheet.add('thrust_%d' % i, thrust(i), middle)
        sheet.add('sweep_%d' % i, sweep(32, i), middle)
        sheet.add('spin_%d' % i, sweep(56, i, True), middle)
    sheet.write(folder)
