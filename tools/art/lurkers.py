"""Those who wait for the player: in water, in the ground, under tiles and between shelves. All look to the right."""
import math

from pixels import Canvas, Sheet, ball_light, shade

CELL = 32
GROUND = 27


def cell(size=CELL):
    return Canvas(size, size)


def ball(ramp, boost=1.0):
    return lambda x, y, u, v: shade(ramp, ball_light(u, v) * boost)


def eye(out, x, y, colour='w', size=2):
    """With its pupil to the right."""
    out.rect(x, y, size, size, colour).put(x + size - 1, y + size // 2, 'k')


# The cat shark: a fin, two ears and whiskers.

def ripples(out, x, y, width, step):
    for i, part in enumerate((0.5, 0.75, 1.0)):
        half = width * part / 2
        colour = 'wcB'[i]
        for side in (-1, 1):
            end = x + side * (half + step % 2)
            out.line(end - side * 3, y + i, end, y + i, colour)


def cat_face(out, x, y, mouth=0, eyes='A'):
    """x, y: the tip of the nose."""
    for dx in (-9, -5):
        out.line(x + dx, y - 5, x + dx + 1, y - 9, 'd').line(x + dx + 1, y - 9, x + dx + 3, y - 5, 's').put(x + dx + 1, y - 6, 'R')
    out.rect(x - 6, y - 3, 2, 2, eyes).put(x - 5, y - 3, 'k').put(x - 5, y - 2, 'k')
    if mouth:
        for i in range(7):
            out.line(x - 7 + i, y + 1, x - 7 + i, y + 1 + min(mouth, i), 'r')
            if i % 2:
                out.put(x - 7 + i, y + 1, 'w').put(x - 7 + i, y + min(mouth, i), 'w')
    else:
        out.line(x - 7, y + 1, x - 1, y + 1, 'k').put(x - 5, y + 2, 'w').put(x - 2, y + 2, 'w')
    out.put(x, y - 1, 'R')
    out.line(x - 4, y, x + 1, y + 3, 'm').line(x - 5, y + 1, x - 1, y + 4, 'm')


def shark_body(out, x, y, tilt=0, mouth=0, eyes='A', tail=0, ramp='ndssm'):
    """x, y: the middle of the body. A positive tilt looks up."""
    rise = tilt / 2
    out.limb(x - 12, y + rise * 1.5 + tail, x - 3, y + rise * 0.4, 2, 5.5, ramp)
    out.limb(x - 3, y + rise * 0.4, x + 7, y - rise, 6, 4.5, ramp)
    out.limb(x + 1, y + 4, x + 8, y - rise + 3, 2.2, 1.6, 'mww')
    for top in (-1, 1):
        out.line(x - 13, y + rise * 1.5 + tail, x - 17, y + rise * 1.5 + tail + top * 5, 'd')
        out.line(x - 13, y + rise * 1.5 + tail + top, x - 16, y + rise * 1.5 + tail + top * 5, 's')
    for i in range(6):
        out.line(x - 4 - i // 2, y - 5 - i, x + 2 - i, y - 5 - i, 'd' if i % 2 else 's')
    cat_face(out, x + 13, y - rise, mouth, eyes)
    return out


def shark_frames():
    def swims(step):
        out = cell(48)
        y = 36 + (step in (1, 2))
        for i in range(8):
            out.line(18 - i // 2, y - i, 23 - i, y - i, 'd' if i % 3 else 's')
        out.ellipse(31, y + 1, 6, 5, ball('ndssm'))
        cat_face(out, 37, y)
        out.rect(0, y + 2, 48, 12, '.')
        out = out.outlined()
        ripples(out, 27, y + 2, 30, step)
        return out

    def ashore(*arguments, **more):
        return shark_body(cell(48), 25, 36, *arguments, **more).outlined()
    yield 'swim', [swims(i) for i in range(4)]
    yield 'leap', [shark_body(cell(48), 25, 33, 8, 5).outlined(), shark_body(cell(48), 25, 32, 0, 6).outlined(), shark_body(cell(48), 25, 34, -6, 6).outlined()]
    yield 'lie', [ashore(eyes='w'), ashore(eyes='w', tail=-3)]
    yield 'run', [ashore(tail=-2), ashore(4), ashore(tail=2), ashore(-3)]
    yield 'hit', [ashore(6, 3, 'R', ramp='dsmm')]


# The cave snake.

def snake(bends, head, eyes='A', tongue=False, ramp='elLLy'):
    """`bends` are the points of its back from the tail on."""
    out = cell()
    for i, (a, b) in enumerate(zip(bends, bends[1:] + [head])):
        r = 1.4 + 1.4 * min(1, i / 3)
        out.limb(*a, *b, r, r + 0.2, ramp)
    for i, (x, y) in enumerate(bends[1:], 1):
        out.rect(x - 1, y - 1, 2, 1, 'a')
    x, y = head
    out.ellipse(x + 1, y, 4.5, 3.4, ball('lLLyy'))
    if eyes == '-':
        out.line(x + 1, y - 1, x + 2, y - 1, 'k')
    else:
        out.rect(x + 1, y - 2, 2, 2, eyes).put(x + 2, y - 1, 'k')
    if tongue:
        out.line(x + 6, y + 1, x + 8, y + 1, 'R').put(x + 9, y, 'R').put(x + 9, y + 2, 'R')
    return out.outlined()


def snake_frames():
    def coil(lift, eyes='-'):
        out = cell()
        for ring, (rx, ry, y) in enumerate(((10, 4.5, 24), (7.5, 3.8, 21), (4.8, 3, 18 - lift))):
            out.ellipse(15, y, rx, ry, ball('elLLy', 1 - 0.08 * ring))
            out.line(15 - rx * 0.6, y + 2, 15 + rx * 0.5, y + 2, 'l')
            out.rect(11 + ring * 3, y - 2, 2, 1, 'a')
        out.ellipse(20, 17 - lift, 4.5, 3.2, ball('lLLyy'))
        if eyes == '-':
            out.line(20, 17 - lift, 22, 17 - lift, 'k')
        else:
            out.rect(20, 15 - lift, 2, 3, eyes).put(21, 16 - lift, 'k')
        return out.outlined()

    def runs(step, **more):
        wave = [round(3 * math.sin((i + step) * math.pi / 2)) for i in range(5)]
        return snake([(3 + 4 * i, 23 + wave[i]) for i in range(5)], (23, 22), **more)
    yield 'sleep', [coil(0), coil(1)]
    yield 'startle', [coil(2, 'w'), snake([(6, 26), (12, 26), (16, 22), (15, 16)], (18, 10), 'w', True)]
    yield 'run', [runs(i, eyes='w', tongue=i % 2 == 0) for i in range(4)]
    yield 'tire', [runs(i, eyes='-') for i in range(4)]


# The shadow blob: ink with eyes.

def shadow(height, width=20, eyes=1, mouth=0, drip=0, lift=0):
    out = cell()
    bottom = GROUND - lift
    if height > 2:
        out.ellipse(16, bottom - height * 0.45, width / 2, height * 0.56, ball('kkkknnd'))
        out.rect(0, bottom + 1, CELL, 6, '.')
        for i, x in enumerate(range(int(16 - width / 2) + 2, int(16 + width / 2) - 1, 4)):
            out.line(x, bottom, x, bottom + (i + drip) % 3, 'k')
    else:
        out.ellipse(16, GROUND, width / 2, 2.4, 'k')
    if eyes and height > 6:
        y = int(bottom - height * 0.62)
        for x in (14, 20):
            out.rect(x, y, 3, 1 if eyes == 2 else 3, 'w')
        if mouth:
            out.ellipse(19, y + 5 + mouth / 2, 4, mouth, 'v').ellipse(19, y + 6 + mouth / 2, 2.5, mouth * 0.6, 'r')
    return out.outlined('v')


def shadow_frames():
    yield 'hidden', [shadow(0, 12)]
    yield 'rise', [shadow(1, 18), shadow(7, 24, 2), shadow(14, 18, 1), shadow(21, 15, 1, drip=1)]
    yield 'idle', [shadow(17, 20, 1, 0, i, ) if i % 2 == 0 else shadow(16, 21, 1, 0, i) for i in range(4)]
    yield 'attack', [shadow(10, 26, 2), shadow(12, 25, 1, 1), shadow(22, 17, 1, 3, lift=2), shadow(13, 24, 1, 1)]
    yield 'hit', [shadow(20, 15, 2)]


# The marsh toad, which would rather have a squirrel.

def toad(sink=0, stretch=0, mouth=0, eyes='A', belly=0):
    out = cell()
    y = GROUND - 8 + sink - stretch
    out.limb(8, GROUND - 3 - stretch, 12, GROUND - 1 - (stretch and 1), 3.5, 2, 'eEoO')
    out.ellipse(15, y + 1, 10 - stretch / 3, 7 + belly - sink / 2, ball('eEooO'))
    out.ellipse(18, y + 4, 6, 3.5, ball('Oppw'))
    for x, dy in ((8, -3), (12, -5), (7, 1), (15, -4)):
        out.rect(x, y + dy, 2, 1, 'l')
    out.limb(22, y + 5, 24, GROUND - 1 - stretch // 2, 1.8, 1.5, 'EoO')
    for x in (16, 22):
        out.ellipse(x, y - 5, 3, 3, ball('EoOO'))
        out.rect(x, y - 7, 2, 3, eyes).rect(x, y - 6, 2, 1, 'k')
    if mouth:
        out.ellipse(21, y + 1, 6, mouth, 'r').ellipse(21, y + 2, 4.5, mouth * 0.5, 'R')
    else:
        out.line(13, y + 1, 24, y, 'k')
    return out.outlined()


def toad_frames():
    yield 'idle', [toad(), toad(belly=1), toad(belly=1), toad()]
    yield 'attack', [toad(3), toad(4, eyes='a'), toad(0, 5, 4, 'a'), toad(2)]
    yield 'eat', [toad(0, 2, 6), toad(1, belly=3), toad(0, belly=2, eyes='O')]
    yield 'hit', [toad(0, 3, 2, 'w')]


def squirrel(tail=0):
    out = Canvas(16, 16)
    out.limb(3, 11, 2 + tail, 4, 2, 2.6, 'EooaA').limb(6, 11, 9, 9, 3, 2.4, 'EooOp')
    out.ellipse(11, 6, 2.6, 2.4, ball('oOOp')).put(10, 3, 'E').put(12, 6, 'k').line(5, 14, 10, 14, 'E')
    return out.outlined()


# The snipe: on long legs, with a long bill for spitting stones.

def snipe(step=0, back=0, bill=0, eyes='A', duck=0):
    out = cell()
    y = 13 + duck
    for i, x in enumerate((13, 17)):
        stride = ((0, 0), (3, -3), (0, 0), (-3, 3))[step][i]
        out.line(x, y + 3, x + stride - 1, (y + GROUND) // 2 + 2, 'a').line(x + stride - 1, (y + GROUND) // 2 + 2, x + stride, GROUND, 'a')
        out.line(x + stride, GROUND, x + stride + 2, GROUND, 'a')
    out.limb(7, y + 1, 14, y, 2, 5, 'EooOp')
    for i in range(4):
        out.line(8 + 2 * i, y - 2 + i % 2, 9 + 2 * i, y + 1, 'E')
    neck = 19 - back
    out.limb(15, y, neck, y - 5, 2.4, 2.2, 'oOpw')
    out.ellipse(neck + 1, y - 6, 3.6, 3.2, ball('oOOpp'))
    out.line(neck - 1, y - 9, neck + 3, y - 8, 'r')
    out.put(neck + 2, y - 7, eyes).put(neck + 3, y - 7, 'k')
    out.line(neck + 4, y - 6, neck + 10, y - 5 + bill, 'd').line(neck + 4, y - 5, neck + 9, y - 4 + bill, 's')
    return out.outlined()


def snipe_frames():
    yield 'idle', [snipe(), snipe(duck=1)]
    yield 'move', [snipe(i) for i in range(4)]
    yield 'attack', [snipe(0, 3, -2), snipe(0, 5, -4, 'R', 1), snipe(0, -2, 1, 'R', 1), snipe(0, 0, 1)]
    yield 'hit', [snipe(1, 5, -3, 'w')]


# The puffball: swells, and lets its spores go.

def puffball(size=8.0, squash=0.0, eyes=1, holes=0):
    out = cell()
    cy = GROUND - size * (1 - squash)
    out.limb(16, GROUND - 4, 16, GROUND - 1, 3.4, 4, 'Oppw')
    out.ellipse(16, cy, size * (1 + squash), size * (1 - squash), ball('rRRaa'))
    for x, dy, r in ((11, -3, 1.6), (17, -5, 2.2), (21, -1, 1.5), (14, 1, 1.2)):
        out.ellipse(16 + (x - 16) * size / 8, cy + dy * size / 8, r, r * 0.9, 'k' if holes else 'w')
    if eyes:
        for x in (15, 20):
            out.rect(x, int(GROUND - 6), 2, 3 if eyes == 1 else 1, 'k')
    return out.outlined()


def puffball_frames():
    yield 'idle', [puffball(), puffball(8.4), puffball(8.6), puffball(8.4)]
    yield 'attack', [puffball(9.5, eyes=2), puffball(11, -0.05, 2), puffball(7.5, 0.25, 1, 1), puffball(7.8, 0.1)]
    yield 'hit', [puffball(7.5, 0.3, 2)]


# The charging boar.

def boar(step=0, head=0, rush=0, eyes='A', stars=0):
    out = cell(48)
    y, x = 33, 21 + rush
    for i, leg in enumerate((x - 8, x - 3, x + 6, x + 10)):
        stride = ((0, 0, 0, 0), (3, 1, -3, -1), (0, 0, 0, 0), (-4, -2, 3, 5))[step % 4][i]
        out.limb(leg, y + 3, leg + stride, 41 - (1 if stride > 2 else 0), 2.2, 1.5, 'eEE')
    out.limb(x - 7, y + 1, x + 7, y - 1, 7.5, 8.5, 'eEEoo')
    for i in range(9):
        out.line(x - 11 + 2 * i, y - 7 - (i % 2), x - 12 + 2 * i, y - 10 - min(i, 4) // 2, 'e')
    out.line(x - 15, y - 2, x - 18, y - 4 - step % 2, 'E')
    hx, hy = x + 14, y + 1 + head
    out.limb(hx - 4, hy - 2, hx + 3, hy + 2, 5.5, 3.4, 'eEooO')
    out.ellipse(hx + 6, hy + 2, 2, 3, 'p').put(hx + 6, hy + 1, 'e').put(hx + 6, hy + 3, 'e')
    out.line(hx + 2, hy + 5, hx + 6, hy + 6, 'w').line(hx + 6, hy + 6, hx + 7, hy + 2, 'w')
    out.line(hx - 5, hy - 7, hx - 6, hy - 11, 'E').line(hx - 4, hy - 7, hx - 6, hy - 11, 'o')
    out.rect(hx - 1, hy - 2, 2, 2, eyes).put(hx, hy - 1, 'k')
    for i in range(3 if stars else 0):
        turn = (i + stars / 2) * 2.1
        out.put(hx + math.cos(turn) * 8, hy - 12 + math.sin(turn) * 2, 'A').put(hx + math.cos(turn) * 8 + 1, hy - 12 + math.sin(turn) * 2, 'A')
    return out.outlined()


def boar_front():
    out = cell(48)
    for x in (17, 31):
        out.limb(x, 35, x, 41, 2.6, 2, 'eEE')
    out.ellipse(24, 30, 11, 11, ball('eEEoo'))
    for i in range(7):
        out.line(16 + 2.6 * i, 20, 16 + 2.6 * i, 17 - i % 2, 'e')
    out.ellipse(24, 34, 7, 6, ball('EEooO'))
    out.ellipse(24, 37, 4, 2.6, 'p').put(22, 37, 'e').put(25, 37, 'e')
    for side in (-1, 1):
        out.line(24 + side * 5, 39, 24 + side * 7, 35, 'w')
        out.line(24 + side * 8, 23, 24 + side * 11, 18, 'o').line(24 + side * 9, 23, 24 + side * 11, 18, 'E')
        out.rect(23 + side * 4, 30, 2, 2, 'A').put(23 + side * 4, 31, 'k')
    return out.outlined()


def boar_frames():
    yield 'front', [boar_front()]
    yield 'idle', [boar(), boar(head=1)]
    yield 'paw', [boar(1, 4, -2, 'R'), boar(0, 5, -3, 'R')]
    yield 'charge', [boar(i, 4, 1, 'R') for i in range(4)]
    yield 'crash', [boar(0, -3, -3, 'w', i + 1) for i in range(2)]


# The skeeter: thin legs and a sting, or a ball.

def skeeter(wings=0, sting=0, crouch=0):
    out = cell()
    y = 17 + crouch
    for i, x in enumerate((9, 13, 18)):
        out.line(x + 2, y + 2, x - 3 + i * 3, y - 1, 'd').line(x - 3 + i * 3, y - 1, x - 4 + i * 4, GROUND, 'd')
    for i in (0, 1):
        out.limb(12, y - 3, 6 + 3 * i, y - 9 + (3 if wings else 0), 1, 2.4, 'cww')
    out.limb(6, y + 3, 14, y, 1.5, 4, 'rRaa')
    for x in (8, 11, 14):
        out.line(x, y - 2, x - 1, y + 3, 'e')
    out.ellipse(19, y - 2, 3.4, 3.2, ball('nddss'))
    out.rect(19, y - 4, 2, 2, 'A')
    out.line(22, y - 1, 28 - sting, y + 4 - sting, 'm')
    return out.outlined()


def rolled(turn):
    out = cell()

    def stripes(x, y, u, v):
        angle = math.degrees(math.atan2(v, u)) + turn
        return 'e' if angle % 60 < 16 else shade('rRaaA', ball_light(u, v))
    for spike in range(6):
        a = math.radians(spike * 60 - turn)
        out.line(16 + 7 * math.cos(a), 20 + 7 * math.sin(a), 16 + 10 * math.cos(a), 20 + 10 * math.sin(a), 'w')
    out.ellipse(16, 20, 7.5, 7.5, stripes)
    return out.outlined()


def skeeter_frames():
    yield 'idle', [skeeter(), skeeter(1)]
    yield 'attack', [skeeter(0, 2, 2), skeeter(1, 4, 4)]
    yield 'roll', [rolled(i * 15) for i in range(4)]


# Blades that go their way.

def mover(ramp, square, blink=False):
    out = cell()
    if square:
        out.block(16, 18, 8, 8, ramp)
    else:
        out.ellipse(16, 18, 9, 9, ball(ramp))
        out.ellipse(16, 18, 6, 6, ball('knnd'))
    out.rect(12, 17, 8, 1 if blink else 3, 'R' if square else 'A')
    if not blink:
        out.rect(15, 17, 2, 3, 'k')
    return out.outlined()


def pointed_blade():
    """Points down; it turns round its upper end."""
    out = Canvas(12, 16)
    out.rect(3, 1, 6, 2, 'E')
    for y in range(3, 15):
        half = 3 if y < 10 else 3 - (y - 9) * 0.6
        out.line(6 - half, y, 5 + half, y, 'm').line(6, y, 5 + half, y, 's')
    return out.outlined()


# Turrets.

def relic(height, eye_colour='A', open_eye=1, flash=False):
    """A stone eye on a column that comes out of its tile."""
    out = cell()
    out.ellipse(16, GROUND - 1, 11, 4, 'n').ellipse(16, GROUND - 1, 9, 3, 'k')
    if height:
        top = GROUND - height
        out.rect(11, top + 4, 10, height - 4, 's').rect(11, top + 4, 3, height - 4, 'm').rect(18, top + 4, 3, height - 4, 'd')
        for y in range(top + 8, GROUND - 1, 5):
            out.line(11, y, 20, y, 'n')
        out.block(16, top + 2, 8, 6, 'dssmm')
        out.rect(12, top + 2 - open_eye, 8, 1 + open_eye * 2, 'w' if flash else eye_colour)
        out.rect(15, top + 2 - open_eye, 2, 1 + open_eye * 2, 'k')
    return out.outlined()


def tile(crack=False):
    out = cell()
    out.ellipse(16, GROUND - 1, 11, 4, 'd').ellipse(16, GROUND - 2, 10, 3.2, 's')
    out.line(11, GROUND - 2, 20, GROUND - 2, 'd').line(15, GROUND - 4, 15, GROUND, 'd')
    if crack:
        out.line(9, GROUND - 1, 14, GROUND - 4, 'k').line(14, GROUND - 4, 22, GROUND, 'k')
    return out.outlined()


def relic_frames():
    yield 'down', [tile()]
    yield 'rise', [relic(5, open_eye=0), relic(11, open_eye=0), relic(16, open_eye=0)]
    yield 'idle', [relic(18), relic(18, open_eye=0)]
    yield 'attack', [relic(18, 'a', 2), relic(19, 'R', 2), relic(16, 'R', 2, True), relic(18, 'a', 1)]
    yield 'dead', [tile(True)]


def totem(glow=0, mouth=1):
    """A carved head that watches the wires at its feet."""
    out = cell(48)
    out.block(24, 36, 11, 7, 'eEEoo')
    out.block(24, 24, 10, 9, 'eEooO')
    for side in (-1, 1):
        out.line(24 + side * 9, 17, 24 + side * 13, 11, 'O').line(24 + side * 10, 17, 24 + side * 13, 11, 'o')
        out.rect(23 + side * 4, 20, 3, 3, 'kaRw'[glow])
    out.ellipse(24, 29, 5, mouth + 1, 'k')
    if glow:
        out.ellipse(24, 29, 3, mouth, 'kaRw'[glow])
    out.line(15, 34, 33, 34, 'e').line(17, 38, 31, 38, 'r')
    return out.outlined()


def thorn(glow=0):
    """Five times as tall as a man, with a hollow for the eye."""
    out = Canvas(48, 104)
    for i in range(5):
        side = -1 if i % 2 else 1
        y = 90 - i * 13
        out.limb(24, y, 24 + side * (17 - i * 2), y - 9, 2.6, 0.8, 'knnd')
    for x, lean in ((17, -6), (24, 0), (31, 6)):
        out.limb(x, 100, 24 + lean / 3, 44, 5, 3.8, 'kknnd')
    out.limb(24, 60, 24, 34, 6, 8, 'kknnd')
    out.ellipse(24, 26, 14, 14, ball('kknndv'))
    for a in range(0, 360, 45):
        c, s = math.cos(math.radians(a)), math.sin(math.radians(a))
        out.line(24 + 13 * c, 26 + 13 * s, 24 + 19 * c, 26 + 19 * s, 'v')
    out.ellipse(24, 26, 9.5, 9.5, 'erRa'[glow])
    return out.outlined()


def pupil():
    out = Canvas(11, 11)
    out.ellipse(5.5, 5.5, 4.5, 4.5, 'w').ellipse(5.5, 5.5, 2, 3.5, 'k')
    return out.outlined()


def bolt(step):
    out = Canvas(10, 10)
    return out.ellipse(5, 5, 3.5 + step * 0.5, 3.5 + step * 0.5, 'a').ellipse(5, 5, 2, 2, 'w' if step else 'A').outlined('R')


def pebble():
    return Canvas(8, 8).ellipse(4, 4, 3, 2.6, ball('dsmm')).outlined()


def spore(step):
    return Canvas(10, 10).ellipse(5, 5, 3.4, 3.4, ball('EaAw')).rect(3 + step * 2, 3, 2, 2, 'r').outlined()


# The library's balloon: an eye over a basket of books.

def balloon(look=0, charge=0):
    out = Canvas(48, 56)
    cy = 20 - (charge == 2)
    for x in (15, 33):
        out.line(x, cy + 13, 24 + (x - 24) // 2, 42, 'O')
    out.ellipse(24, cy, 17, 17, lambda x, y, u, v: shade('erRR' if int((u / max(0.2, math.sqrt(max(0.04, 1 - v * v))) + 1) * 2.5) % 2 else 'EoOp', ball_light(u, v)))
    out.ellipse(24, cy + 1, 10, 8 - (charge == 1), 'w')
    x, y = 24 + look * 5, cy + 1 + (3 if look == 0 else 0)
    out.ellipse(x, y, 4.5, 4.5, 'v' if charge else 'B').ellipse(x, y, 2.2, 2.2, 'k')
    out.rect(16, 42, 16, 9, 'o').rect(16, 42, 16, 2, 'O').rect(16, 46, 16, 1, 'E')
    for i, colour in enumerate('RlBaL'):
        out.rect(17 + 3 * i, 38 + i % 2, 3, 4 - i % 2, colour)
    return out.outlined()


# The surreal blob: what a dream of the slime grows into.

def dream(width, height, lid=0, mouth=0, lift=0, full=False):
    out = Canvas(72, 72)
    bottom = 64 - lift

    def skin(x, y, u, v):
        bands = int((math.hypot(u * 1.2, v) + u * 0.2) * 5) % 2
        return shade('vvRRaA' if bands else 'rvvRRa', ball_light(u, v))
    cy = bottom - height * 0.5
    out.ellipse(36, cy, width / 2, height / 2 + 2, skin)
    out.rect(0, bottom + 1, 72, 12, '.')
    for side in (-1, 1):
        out.limb(36 + side * width * 0.3, cy - height * 0.38, 36 + side * width * 0.42, cy - height * 0.62, 2.5, 3.6, 'vcwB')
    ey = cy - height * 0.1
    out.ellipse(38, ey, 10, 9 - lid, 'w').ellipse(41, ey, 5, min(5, 8 - lid), 'B').ellipse(42, ey, 2.4, min(3, 8 - lid), 'k')
    if mouth:
        my = bottom - 8
        out.ellipse(38, my, 14, mouth, 'r').ellipse(38, my + 1, 10, mouth * 0.6, 'k')
        for x in range(27, 50, 5):
            out.line(x, my - mouth * 0.7, x, my - mouth * 0.7 + 2, 'w')
    elif full:
        out.ellipse(30, bottom - 10, 8, 7, ball('vRaap')).line(26, bottom - 8, 34, bottom - 8, 'r')
    else:
        out.line(30, bottom - 8, 48, bottom - 9, 'r')
    return out.outlined()


def dream_frames():
    yield 'idle', [dream(50, 40), dream(50, 42), dream(48, 43), dream(50, 42, 7)]
    yield 'attack', [dream(56, 32, 3), dream(58, 28, 4), dream(42, 52, 0, 5, 2), dream(56, 34, 2)]
    yield 'hit', [dream(44, 46, 7)]
    yield 'bite', [dream(44, 52, 0, 9), dream(46, 50, 0, 11), dream(58, 36, 6, 0, 0, True), dream(52, 42, 0, 0, 0, True)]


def build(folder):
    sheet = Sheet('lurkers', (0.5, 0.125), 1024, 'All look to the right. Attacks strike on frame 2.')
    for creature, frames in (('shark', shark_frames()), ('snake', snake_frames()), ('shadow', shadow_frames()), ('toad', toad_frames()), ('snipe', snipe_frames()),
                             ('puffball', puffball_frames()), ('boar', boar_frames()), ('skeeter', skeeter_frames()), ('relic', relic_frames()), ('dream', dream_frames())):
        for action, pictures in frames:
            for i, picture in enumerate(pictures):
                sheet.add('%s_%s_%d' % (creature, action, i), picture)
    for i in range(4):
        sheet.add('totem_%d' % i, totem(i, 1 + i))
        sheet.add('thorn_%d' % i, thorn(i), (0.5, 0.04))
    for name, look in (('left', -1), ('down', 0), ('right', 1)):
        for charge in range(3):
            sheet.add('balloon_%s_%d' % (name, charge), balloon(look, charge), (0.5, 0.1))
    for name, ramp, square in (('wheel', 'nddsm', False), ('block', 'eEooO', True)):
        for i in (0, 1):
            sheet.add('%s_%d' % (name, i), mover(ramp, square, i))
    sheet.add('blade', pointed_blade(), (0.5, 1))
    for i in (0, 1):
        sheet.add('squirrel_%d' % i, squirrel(i))
    middle = (0.5, 0.5)
    sheet.add('pupil', pupil(), middle)
    sheet.add('pebble', pebble(), middle)
    for i in (0, 1):
        sheet.add('bolt_%d' % i, bolt(i), middle)
        sheet.add('spore_%d' % i, spore(i), middle)
    sheet.write(folder)
