"""Where the sad machine sits: yellow cranes with one sad lamp each, a desk, and the parts that it fights with."""
import math

from pixels import Canvas, Sheet, noise, shade

YELLOW = 'EoaAAw'


def girder(out, x, y, width, height, step=12, upright=True):
    """A lattice of yellow beams, lit from the left."""
    if upright:
        for j in range(height):
            t = (j % step) / step
            zig = int((width - 4) * (t if (j // step) % 2 else 1 - t)) + 1
            out.rect(x + zig, y + j, 2, 1, 'o').put(x + zig + 1, y + j, 'E')
            out.rect(x, y + j, 1, 1, 'w' if j % 29 == 3 else 'A').put(x + 1, y + j, 'a').put(x + width - 2, y + j, 'a').put(x + width - 1, y + j, 'E')
        for j in range(0, height, step):
            out.rect(x, y + j, width, 2, 'a').rect(x, y + j + 1, width, 1, 'o')
    else:
        for i in range(width):
            t = (i % step) / step
            zig = int((height - 4) * (t if (i // step) % 2 else 1 - t)) + 1
            out.rect(x + i, y + zig, 1, 2, 'o').put(x + i, y + zig + 1, 'E')
            out.put(x + i, y, 'A').put(x + i, y + 1, 'a').put(x + i, y + height - 2, 'a').put(x + i, y + height - 1, 'E')
        for i in range(0, width, step):
            out.rect(x + i, y, 2, height, 'a').rect(x + i + 1, y, 1, height, 'o')
    return out


def stripes(out, x, y, width, height):
    for j in range(height):
        for i in range(width):
            out.put(x + i, y + j, 'A' if (i + j) // 4 % 2 else 'k')
    return out


def block(out, x, y, width, height, ramp=YELLOW):
    """A painted housing, chipped where it has met things."""
    for j in range(height):
        for i in range(width):
            if min(i, width - 1 - i) + min(j, height - 1 - j) < 2:
                continue
            light = 0.74 - 0.42 * i / width - 0.16 * j / height
            if j == 0 or i == 0:
                light = 0.98
            elif i >= width - 2 or j >= height - 2:
                light = 0.2
            colour = shade(ramp, max(0.0, min(0.99, light + 0.06)))
            if noise((x + i) // 2, (y + j) // 2, 7) > 0.965:
                colour = 's' if ramp == YELLOW else 'n'
            out.put(x + i, y + j, colour)
    return out


def lamp(out, x, y, lit=True, look=0):
    """One round lamp with a heavy lid: that is all the face it has. Its middle is at x, y."""
    out.ellipse(x, y, 6.5, 6.5, 'n').ellipse(x, y, 5.5, 5.5, 'e')
    if not lit:
        return out.ellipse(x, y, 4.5, 4.5, 'd').line(x - 3, y - 3, x + 2, y + 3, 'k').line(x + 2, y - 3, x - 1, y, 'k')
    glow = ('aA', 'Aw', 'Rw')[look]
    out.ellipse(x, y, 4.8, 4.8, glow[0]).ellipse(x - 0.5, y + 1, 2.8, 2.6, glow[1])
    # The lid hangs outwards.
    for i in range(-5, 6):
        for j in range(-6, int(-2.2 + i * 0.28) + (-2 if look == 2 else 1)):
            if i * i + j * j < 36:
                out.put(x + i, y + j, 'o' if j < int(-2.2 + i * 0.28) - 0.5 else 'E')
    return out


# ---- Parts of the fight. ----

def crusher(lit=True):
    """What comes down on the plates. The foot is as wide as the plate."""
    out = Canvas(46, 60)
    out.rect(17, 0, 12, 14, 's').rect(17, 0, 2, 14, 'm').rect(27, 0, 2, 14, 'd')
    block(out, 6, 11, 34, 28)
    out.rect(6, 15, 34, 1, 'E')
    for x in (9, 35):
        for y in (18, 34):
            out.put(x, y, 'e').put(x, y - 1, 'w')
    lamp(out, 23, 25, lit, 1)
    stripes(out, 4, 39, 38, 5)
    block(out, 2, 44, 42, 14, 'kndsm')
    for x in range(5, 42, 6):
        out.rect(x, 55, 3, 3, 'k')
    if not lit:
        out.line(10, 13, 15, 22, 'k').line(15, 22, 12, 30, 'k').line(34, 38, 30, 32, 'k')
    return out.outlined()


def rod(width=12):
    """Where the parts hang from; it goes on upwards for ever."""
    out = Canvas(width, 16)
    out.rect(0, 0, width, 16, 's').rect(1, 0, 2, 16, 'm').rect(width - 3, 0, 2, 16, 'd').rect(0, 0, 1, 16, 'k').rect(width - 1, 0, 1, 16, 'k')
    return out.rect(1, 12, width - 2, 2, 'd').rect(1, 14, width - 2, 1, 'n')


def turret(shoots, lit=True):
    """A cart that has been told to point everywhere."""
    out = Canvas(44, 44)
    for x in (7, 30):
        out.ellipse(x + 3.5, 37, 4.5, 4.5, 'n').ellipse(x + 3.5, 37, 2, 2, 's')
    block(out, 5, 26, 34, 11, 'kndsm')
    stripes(out, 8, 30, 28, 4)
    for i in range(8):
        angle = i * math.pi / 4
        x, y = 22 + math.cos(angle) * 13, 17 + math.sin(angle) * 12
        out.limb(22 + math.cos(angle) * 8, 17 + math.sin(angle) * 7, x, y, 3.2, 2.8, 'ndsm')
        out.ellipse(x + math.cos(angle) * 2, y + math.sin(angle) * 2, 1.8, 1.8, 'w' if shoots == 2 else 'A' if shoots else 'k')
    out.ellipse(22, 17, 10.5, 9.5, lambda x, y, u, v: shade(YELLOW, max(0.0, min(0.99, 0.72 - u * 0.3 - v * 0.3))))
    lamp(out, 22, 17, lit, 2 if shoots else 1)
    return out.outlined()


def laser(stage, lit=True):
    """The largest of them, and the only one that looks at you. Stages 1 to 3: it charges."""
    out = Canvas(72, 78)
    for x in (14, 46):
        out.paste(rod(12), x, 0).paste(rod(12), x, 16)
    block(out, 5, 18, 62, 36)
    out.rect(5, 23, 62, 1, 'E').rect(5, 47, 62, 1, 'o')
    stripes(out, 5, 48, 62, 5)
    for x in (10, 56):
        block(out, x, 27, 7, 17, 'kndsm')
        for j in range(4):
            out.rect(x + 1, 29 + j * 4, 5, 2, 'w' if stage > j - 0.5 and stage else 'k')
    out.ellipse(36, 35, 12.5, 12.5, 'n').ellipse(36, 35, 11, 11, 'e')
    if lit:
        out.ellipse(36, 35, 9.5, 9.5, 'aARR'[stage]).ellipse(35, 37, 5.5, 5.5, 'Awaw'[stage])
        for i in range(-11, 12):
            edge = int(-4 + i * 0.3) - stage * 2
            for j in range(-12, edge + 1):
                if i * i + j * j < 132:
                    out.put(36 + i, 35 + j, 'o' if j < edge - 1 else 'E')
    else:
        out.ellipse(36, 35, 9.5, 9.5, 'd').line(29, 28, 40, 42, 'k').line(40, 29, 35, 36, 'k').line(35, 36, 30, 41, 'k')
    # The lens below
    for j in range(16):
        width = 30 - j
        out.rect(36 - width // 2, 54 + j, width, 1, 'n' if j % 4 == 3 else 's').rect(36 - width // 2, 54 + j, 2, 1, 'm').rect(36 + width // 2 - 2, 54 + j, 2, 1, 'd')
    out.ellipse(36, 70, 9, 4, ('B', 'c', 'w', 'w')[stage] if lit else 'k').ellipse(35, 69, 4, 1.5, ('c', 'w', 'w', 'w')[stage] if lit else 'n')
    return out.outlined()


def beam(frame):
    """Burns from wall to wall; a tile of it."""
    out = Canvas(40, 16)
    for y in range(16):
        edge = int(2 * noise(frame, y // 2, 3)) + 1
        for x in range(40):
            d = min(x, 39 - x) - edge
            out.put(x, y, '.' if d < 0 else 'R' if d < 2 else 'a' if d < 5 else 'A' if d < 9 + (y // 4 + frame) % 2 else 'w')
    return out


def aim():
    """The strip of floor that will burn."""
    out = Canvas(40, 16)
    out.rect(0, 0, 2, 16, 'w').rect(38, 0, 2, 16, 'w')
    for y in range(16):
        for x in range(3, 37):
            if (y + abs(x - 19.5)) % 16 < 3:
                out.put(x, y, 'w')
    return out


def plate():
    """Something always arrives here."""
    out = Canvas(48, 48)
    out.ellipse(24, 24, 23, 23, 'k').ellipse(24, 24, 22, 22, lambda x, y, u, v: ('o' if int((math.atan2(v, u) + math.pi) * 14 / math.pi) % 2 else 'n') if u * u + v * v > 0.8 else
                                               'k' if u * u + v * v > 0.74 else 'd' if (x % 8 == 3 and y % 8 == 3) else 'n')
    return out


def ring():
    """As large as what hurts."""
    out = Canvas(44, 44)
    out.ellipse(22, 22, 21, 21, lambda x, y, u, v: 'w' if u * u + v * v > 0.82 else 'w' if (x + y) % 6 == 0 else None)
    return out


def crosshair():
    out = Canvas(44, 44)
    out.ellipse(22, 22, 21, 21, lambda x, y, u, v: 'R' if 0.6 < u * u + v * v < 0.72 or u * u + v * v > 0.9 else None)
    for a, b in ((0, 0), (0, 30)):
        out.rect(21, a + b, 2, 14, 'R').rect(a + b, 21, 14, 2, 'R')
    return out


def shot(frame):
    """A nut that glows."""
    out = Canvas(12, 12)
    out.ellipse(6, 6, 5.4, 5.4, 'R').ellipse(6, 6, 4.4, 4.4, 'a' if frame else 'A').ellipse(6, 6, 2.8, 2.8, 'w')
    return out.put(5 + frame, 5, 'A')


def sweeper():
    """It only makes room. The arm is a tile of its own."""
    out = Canvas(52, 70)
    block(out, 12, 8, 38, 52)
    out.rect(12, 14, 38, 1, 'E').rect(12, 54, 38, 1, 'E')
    lamp(out, 31, 33, True, 1)
    block(out, 2, 3, 12, 62, 'kndsm')
    for y in range(7, 60, 8):
        out.rect(2, y, 3, 4, 'k')
    return out.outlined()


def arm():
    out = Canvas(16, 18)
    out.rect(0, 0, 16, 18, 's').rect(0, 0, 16, 1, 'k').rect(0, 1, 16, 2, 'm').rect(0, 14, 16, 3, 'd').rect(0, 17, 16, 1, 'k')
    return out.rect(12, 1, 2, 16, 'd').rect(14, 1, 1, 16, 'n')


def claw(closed):
    """Polite, but firm."""
    out = Canvas(44, 46)
    out.rect(19, 0, 6, 8, 's').rect(19, 0, 1, 8, 'm').rect(24, 0, 1, 8, 'd')
    block(out, 10, 6, 24, 15)
    lamp(out, 22, 14, True, 1)
    reach = 4 if closed else 13
    for side in (-1, 1):
        x0, x1 = 22 + side * 9, 22 + side * (9 + reach // 2)
        out.limb(x0, 20, x1 + side * 2, 30, 2.4, 2.2, 'ndsm').limb(x1 + side * 2, 30, 22 + side * (reach - 1), 42, 2.2, 1.2, 'ndsm')
    return out.outlined()


# ---- The place. ----

def crane(seed, tall=168):
    """It stands in the deep. Its lamp hangs from the jib and looks at the floor."""
    out = Canvas(150, tall)
    mast = (100, 108, 94)[seed]
    girder(out, mast, 26, 15, tall - 26, 14)
    girder(out, 12, 16, 130, 12, 13, upright=False)
    # Guys, a cabin, a counterweight
    out.line(mast + 7, 2, 20, 16, 's').line(mast + 7, 2, 140, 16, 's').rect(mast + 5, 0, 5, 17, 'a').rect(mast + 9, 0, 1, 17, 'E')
    block(out, mast - 4, 28, 22, 17)
    out.rect(mast - 1, 32, 9, 7, 'k').rect(mast, 33, 3, 2, 'B')
    block(out, 126, 27, 16, 15, 'kndsm')
    hook, drop = ((24, 44), (44, 24), (18, 66))[seed]
    out.rect(hook, 27, 1, drop, 'm')
    # A lamp with a shade, on a neck that has given up
    x, y = hook, 27 + drop
    out.line(x, y, x + 3, y + 3, 's').line(x + 3, y + 3, x + 2, y + 7, 's')
    for j in range(9):
        out.rect(x - 2 - j, y + 7 + j, 9 + 2 * j, 1, 'A').rect(x + 4 + j // 2, y + 7 + j, 3 + j // 2, 1, 'a')
    out.rect(x - 9, y + 16, 24, 1, 'E').ellipse(x + 2.5, y + 17.5, 5, 3, 'w')
    out = out.outlined()
    # No light reaches its feet.
    for j in range(tall):
        depth = (j - tall * 0.62) / (tall * 0.38)
        for i in range(out.w):
            if depth > 0 and out.get(i, j) != '.':
                dither = ((i % 2) * 2 + (j + i) % 2) / 4 * 0.3
                step = depth + dither
                if step > 1.02:
                    out.put(i, j, '.')
                elif step > 0.72:
                    out.put(i, j, 'k')
                elif step > 0.36:
                    out.put(i, j, {'A': 'o', 'a': 'E', 'o': 'e', 'E': 'e', 'w': 'o', 'm': 'd', 's': 'n', 'd': 'n'}.get(out.get(i, j), 'k'))
    return out


def console(broken=False):
    """The desk at the end of the world."""
    out = Canvas(66, 36)
    for x in (7, 52):
        out.rect(x, 24, 6, 10, 'n').rect(x, 24, 1, 10, 's')
    block(out, 2, 13, 62, 14, 'kndsm')
    for j in range(9):
        out.rect(5 - j // 3, 5 + j, 56 + 2 * (j // 3), 1, 's' if j else 'm')
    for row in range(3):
        for i in range(15):
            key = 'wwAwRwcw'[int(noise(i, row, 9) * 8)]
            out.rect(9 + i * 3 - row, 6 + row * 2, 2, 1, 'k' if broken and noise(i, row, 4) > 0.4 else key)
    out.rect(27, 17, 12, 6, 'k').rect(28, 18, 10, 4, 'n' if broken else 'B').rect(30, 19, 3, 1, 'n' if broken else 'c')
    # A cup that somebody has left
    out.rect(56, 2, 5, 5, 'w').rect(60, 2, 1, 5, 'm').put(61, 3, 'w').put(61, 5, 'w').rect(57, 2, 3, 1, 'E')
    if broken:
        for x0, y0, x1, y1 in ((20, 4, 26, 15), (26, 15, 22, 26), (44, 5, 40, 14), (40, 14, 47, 25)):
            out.line(x0, y0, x1, y1, 'k').line(x0 + 1, y0, x1 + 1, y1, 'R')
        out.rect(30, 3, 9, 8, '.').rect(55, 1, 8, 6, '.')
    return out.outlined()


def shutter():
    """It comes down behind whoever has begun a conversation."""
    out = Canvas(112, 34)
    for y in range(2, 30):
        out.rect(2, y, 108, 1, 'm' if y % 6 == 2 else 'd' if y % 6 == 1 else 's')
    stripes(out, 2, 24, 108, 7)
    for x in (2, 104):
        block(out, x, 0, 6, 33)
    return out.outlined()


def rail():
    """Across the floor: what comes from below comes along here."""
    out = Canvas(32, 16)
    for y in (2, 10):
        out.rect(2, y, 28, 3, 'n').rect(2, y, 28, 1, 'd')
    for x in (5, 24):
        out.rect(x, 0, 3, 16, 's').rect(x, 0, 1, 16, 'm').rect(x + 2, 0, 1, 16, 'k')
    return out


def build(folder):
    sheet = Sheet('chasm', (0.5, 0), 512)
    foot = (0.5, 0.07)
    for i in range(3):
        sheet.add('crane_%d' % i, crane(i))
    for i, lit in enumerate((True, False)):
        sheet.add('crusher_%d' % i, crusher(lit), foot)
    for i in range(3):
        sheet.add('turret_%d' % i, turret(i), (0.5, 0.12))
    sheet.add('turret_3', turret(0, False), (0.5, 0.12))
    for i in range(4):
        sheet.add('laser_%d' % i, laser(i), (0.5, 0.08))
    sheet.add('laser_4', laser(0, False), (0.5, 0.08))
    for i in range(2):
        sheet.add('claw_%d' % i, claw(i), (0.5, 0.2))
        sheet.add('console_%d' % i, console(i), (0.5, 0.06))
        sheet.add('shot_%d' % i, shot(i), (0.5, 0.5))
    sheet.add('sweeper', sweeper(), (0.05, 0.08))
    sheet.add('shutter', shutter(), (0.5, 0.06))
    sheet.add('plate', plate(), (0.5, 0.5))
    sheet.add('ring', ring(), (0.5, 0.5))
    sheet.add('crosshair', crosshair(), (0.5, 0.5))
    sheet.write(folder)
    tiles = Sheet('chasm_tiles', (0.5, 0), 256, seamless=True)
    tiles.add('rod', rod())
    tiles.add('arm', arm(), (0, 0.5))
    tiles.add('rail', rail())
    tiles.add('aim', aim())
    for i in range(2):
        tiles.add('beam_%d' % i, beam(i))
    tiles.write(folder)
