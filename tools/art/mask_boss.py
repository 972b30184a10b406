"""Whoever waits in the crypt: a mask as long as its robe, and a spear with a point at each end. It looks to the left."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

WIDTH, HEIGHT = 132, 80
GROUND = 70
MIDDLE = 66
ROBE = 'kknudv'

MASK_HALF = [2, 4, 5, 6, 7, 7, 8, 8, 8, 8, 8, 8, 8, 8, 7, 7, 7, 7, 6, 6, 6, 6, 5, 5, 5, 5, 4, 4, 4, 3, 3, 2, 2, 1]


def carved():
    """Old pale wood: a dial for a forehead, slits for eyes, and a mouth that has said what it had to say."""
    out = Canvas(19, 36)
    for y, half in enumerate(MASK_HALF):
        for x in range(9 - half, 10 + half):
            u = (x - 9) / (half + 0.5)
            out.put(x, y + 1, shade('osmww', 0.86 - 0.5 * max(0, u) - 0.16 * (u < -0.75) + 0.14 * (noise(x, y // 4, 4) - 0.5)))
    for i in range(8):                                     # the dial
        angle = i * math.pi / 4
        out.put(9.5 + 3.4 * math.cos(angle), 6.5 + 3.4 * math.sin(angle), 'R')
    out.line(9, 6, 9, 4, 'k').line(9, 6, 11, 7, 'k')
    for side in (-1, 1):
        out.line(9 + side * 2, 14, 9 + side * 7, 12, 'E')
        for x in range(2, 7):
            out.put(9 + side * x, 15 - (x > 4), 'k').put(9 + side * x, 16 - (x > 4), 'k')
        out.put(9 + side * 4, 15, 'A').put(9 + side * 4, 16, 'a')
        out.line(9 + side * 6, 18, 9 + side * 3, 27, 'R').line(9 + side * 5, 18, 9 + side * 3, 24, 'R')
    out.line(9, 12, 9, 24, 's').line(8, 14, 8, 24, 'w').rect(8, 24, 3, 1, 'o')
    out.ellipse(9.5, 28.5, 1.8, 2.2, 'k').put(9, 28, 'r')
    return out


MASK = carved()


def spear(out, x, y, angle, length=44):
    """Held at its middle: two points, so that no side of it is safe."""
    dx, dy = math.cos(math.radians(angle)), -math.sin(math.radians(angle))
    half = length / 2
    for w, colour in ((0, 'o'), (1, 'E')):
        out.line(x - dx * half, y - dy * half + w, x + dx * half, y + dy * half + w, colour)
    for side in (-1, 1):
        for i in range(11):
            wide = 2.6 * (1 - i / 11) + 0.4
            cx, cy = x + side * dx * (half + i), y + side * dy * (half + i)
            for j in range(int(wide * 4) + 1):
                k = (j / 2 - wide)
                out.put(cx - dy * k, cy + dx * k, 'w' if k < 0 else 'm' if i < 9 else 'w')
        out.ellipse(x + side * dx * half, y + side * dy * half, 2, 2, 'R')
    return out


def hand(out, x, y):
    return out.ellipse(x, y, 2.9, 2.9, lambda px, py, u, v: shade('ndsm', ball_light(u, v)))


def arm(out, shoulder, fist):
    middle = ((shoulder[0] + fist[0]) / 2, (shoulder[1] + fist[1]) / 2 + 3)
    out.limb(*shoulder, *middle, 3.6, 3, ROBE).limb(*middle, *fist, 3.2, 2.4, ROBE)
    return hand(out, *fist)


def robe(out, bob=0, lean=0, step=0, squat=0):
    """A bell of dark cloth with a hem of light, and no feet to be seen."""
    top, bottom = 30 + bob + squat, GROUND
    for y in range(top, bottom):
        part = (y - top) / (bottom - top)
        half = 6.5 + 10 * part ** 0.8 + squat * 0.25
        x0 = MIDDLE + lean * (1 - part) + math.sin(part * 5 + step * math.pi / 2) * 1.3 * part
        for x in range(round(x0 - half), round(x0 + half) + 1):
            u = (x - x0) / half
            fold = 0.16 * math.sin((x - MIDDLE) * 0.9 + step)
            out.put(x, y, shade(ROBE, 0.62 - 0.5 * u - 0.25 * part + fold + 0.1 * (noise(x, y // 3, 2) - 0.5)))
        if bottom - y in (3, 4):
            for x in range(round(x0 - half), round(x0 + half) + 1):
                if (x + step) % 4 < 2:
                    out.put(x, y, 'A' if x < x0 else 'a')
    out.ellipse(MIDDLE + lean, top + 2, 10.5, 5.5, lambda x, y, u, v: shade(ROBE, ball_light(u, v) + 0.05))
    # It has worn a pendulum for so long that it walks in time.
    swing = (0, 3, 0, -3)[step % 4]
    out.line(MIDDLE + lean, top + 8, MIDDLE + lean + swing, top + 19, 'a')
    out.ellipse(MIDDLE + lean + swing + 0.5, top + 20, 2.6, 2.6, lambda x, y, u, v: 'w' if u + v < -0.7 else 'A' if u + v < 0.5 else 'a')
    return out


def figure(bob=0, lean=0, step=0, squat=0, tilt=0):
    out = Canvas(WIDTH, HEIGHT)
    robe(out, bob, lean, step, squat)
    out = out.outlined()
    return out.paste(MASK.outlined(), int(MIDDLE + lean - 9), 3 + bob + squat + tilt)


def with_arms(body, left, right, x, y, angle, length=44):
    layer = Canvas(WIDTH, HEIGHT)
    spear(layer, x, y, angle, length)
    arm(layer, left[0], left[1])
    arm(layer, right[0], right[1])
    return body.paste(layer.outlined())


def held(bob=0, angle=0):
    """Only what the arms do, to be laid over the rest."""
    layer = Canvas(WIDTH, HEIGHT)
    spear(layer, MIDDLE, 47 + bob, angle, 28)
    arm(layer, (MIDDLE - 8, 34 + bob), (MIDDLE - 8, 47 + bob))
    arm(layer, (MIDDLE + 8, 34 + bob), (MIDDLE + 8, 47 + bob))
    return layer.outlined()


def spinning(turn):
    """Before its chest, so fast that one sees a wheel."""
    layer = Canvas(WIDTH, HEIGHT)
    for i in range(1, 4):
        angle = math.radians(turn - i * 9)
        for side in (-1, 1):
            for r in range(12, 26, 2):
                layer.put(MIDDLE + side * math.cos(angle) * r, 45 - side * math.sin(angle) * r * 0.55, 'v' if i > 1 else 's')
    wheel = spear(Canvas(WIDTH, 140), MIDDLE, 70, turn, 28)
    flat = Canvas(WIDTH, HEIGHT)
    for y in range(140):
        for x in range(WIDTH):
            if wheel.rows[y][x] != '.':
                flat.put(x, 45 + round((y - 70) * 0.55), wheel.rows[y][x])
    layer.paste(flat)
    arm(layer, (MIDDLE - 8, 36), (MIDDLE - 2, 46))
    arm(layer, (MIDDLE + 8, 36), (MIDDLE + 3, 46))
    return layer.outlined()


def frames():
    yield 'walk', [figure(0, 0, 0), figure(-1, 0, 1), figure(0, 0, 2), figure(-1, 0, 3)]
    yield 'arms', [held(0), held(-1, 4), held(0), held(-1, -4)]
    yield 'spin', [spinning(i * 45) for i in range(4)]

    def low(squat, x, y, angle):
        return with_arms(figure(0, 4, 0, squat), ((MIDDLE - 2, 36 + squat), (x - 8, y)), ((MIDDLE + 12, 36 + squat), (x + 9, y)), x, y, angle)
    yield 'crouch', [low(5, MIDDLE + 10, 52, 3), low(8, MIDDLE + 16, 55, 0)]

    def out(squat, reach, angle):
        return with_arms(figure(0, -6, 2, squat), ((MIDDLE - 13, 36 + squat), (MIDDLE - 24 - reach, 55)), ((MIDDLE + 1, 36 + squat), (MIDDLE - 12 - reach, 54)),
                         MIDDLE - 25 - reach, 55, angle, 48)
    yield 'thrust', [out(4, 4, 0), out(6, 4, 4), out(6, 3, 4)]
    # Before: it sits and waits, mask on its knees.
    yield 'sit', [figure(0, 0, 0, 17), figure(1, 0, 0, 17)]
    yield 'rise', [figure(0, 0, 1, 10), with_arms(figure(0, 0, 0), ((MIDDLE - 8, 34), (MIDDLE - 7, 28)), ((MIDDLE + 8, 34), (MIDDLE + 9, 28)), MIDDLE, 28, 8)]

    def roar(high):
        return with_arms(figure(2 - high, 0, high, 2, -3 - high), ((MIDDLE - 8, 37), (MIDDLE - 18, 17 - high)), ((MIDDLE + 8, 37), (MIDDLE + 18, 17 - high)), MIDDLE, 15 - high, 0, 56)
    yield 'roar', [roar(0), roar(2)]
    fallen = Canvas(WIDTH, HEIGHT)
    fallen.ellipse(MIDDLE, 65, 19, 6, lambda x, y, u, v: shade(ROBE, ball_light(u, v) + 0.1 * math.sin(x)))
    fallen = fallen.outlined().paste(MASK.turned().outlined(), MIDDLE - 18, 49)
    yield 'fall', [figure(0, -2, 1, 12, 2), figure(0, 3, 2, 20, 4), fallen]


def falling_spear():
    return spear(Canvas(16, 66), 8, 33, 90, 40).outlined()


def stuck_spear(length):
    """So much of it still shows."""
    out = spear(Canvas(16, length + 26), 8, length / 2 + 13, 90, length).outlined()
    out.rect(0, length + 14, 16, 12, '.')
    out.ellipse(8, length + 15, 6, 2.4, 'n').ellipse(8, length + 14.5, 3, 1.4, 'k')
    return out


def build(folder):
    sheet = Sheet('mask_boss', (0.5, (HEIGHT - GROUND) / HEIGHT), 6 * (WIDTH + Sheet.GAP) + 2)
    for name, pictures in frames():
        for i, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, i), picture)
    sheet.add('spear', falling_spear(), (0.5, 0))
    sheet.add('spear_stuck', stuck_spear(40), (0.5, 0.16))
    sheet.add('bar', stuck_spear(12), (0.5, 0.28))
    sheet.write(folder)
