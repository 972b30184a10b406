"""A machine that would like to talk: as it fits into a bag, as it sits in its cave, as it fills a wall, and broken.

Its face is light on a dark screen. Whatever the size, the eyes hang outwards and the mouth never quite manages a line."""
import math

from pixels import Canvas, Sheet, noise

FACES = ('none', 'closed', 'idle', 'squint', 'scary')

# What fits into a bag has eyes of a few dots.
TINY = {
    'none': ['', '', '', '', '....B'],
    'closed': ['', '', '.ccc..ccc', '', '...ccc', '..c...c'],
    'idle': ['', '..c....c', '.ccc..ccc', '.cwc..cwc', '', '...cccc', '..c....c'],
    'squint': ['', '.c......c', '..cc..cc', '.ccc..ccc', '', '..cc.ccc', '.c..c'],
    'scary': ['.wwR..Rww', '.wkw..wkw', '.www..www', '', '.wRwRwRww', '.RwRwRwRR', ''],
}


def face(width, height, look, blink=0, talk=0):
    """Light on a screen; all measures go by the screen's own."""
    out = Canvas(width, height, 'k')
    for y in range(height):
        for x in range(width):
            u, v = (x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1
            if u * u + v * v < 0.9 and look != 'none':
                out.put(x, y, 'b' if y % 2 else 'n')
            elif y % 2 == 0:
                out.put(x, y, 'n')
    if look == 'none':
        # One dot waits.
        return out.put(width // 2, height * 3 // 4, 'B').put(width // 2 + 1, height * 3 // 4, 'B')
    unit = height / 12
    hot = look == 'scary'
    light, shine = ('R', 'w') if hot else ('c', 'w')
    for side in (-1, 1):
        cx, cy = width / 2 + side * width * 0.24, height * 0.4
        if look == 'closed' or blink:
            for i in range(-int(2.4 * unit), int(2.4 * unit) + 1):
                y = cy + unit * (1.4 - (i / (2.4 * unit)) ** 2 * 1.1)
                out.rect(cx + i, y, 1, max(1, unit * 0.9), light)
            continue
        tall = {'idle': 2.3, 'squint': 1.1, 'scary': 3.4}[look]
        wide = {'idle': 2.0, 'squint': 2.4, 'scary': 2.9}[look]
        out.ellipse(cx, cy + unit * 0.4, wide * unit, tall * unit, light)
        if hot:
            out.ellipse(cx, cy + unit * 0.4, wide * unit * 0.7, tall * unit * 0.7, 'w')
            out.ellipse(cx, cy + unit * 0.4, unit * 0.9, unit * 0.9, 'k')
            continue
        out.ellipse(cx - unit * 0.5, cy, unit * 0.75, min(tall, 1) * unit * 0.75, shine)
        # Brows that climb towards each other.
        for i in range(int(-2.6 * unit), int(2.6 * unit) + 1):
            lift = -side * i * (0.42 if look == 'idle' else 0.2)
            y = cy - unit * (3.1 if look == 'idle' else 1.8) - lift
            out.rect(cx + i, y, 1, max(1, unit * 0.8), light)
    cx, cy = width / 2, height * 0.83
    reach = int((4.6 if hot else 2.6) * unit)
    for i in range(-reach, reach + 1):
        if hot:
            y = cy - unit * 0.5 + (1 if (i + 60) // max(1, int(unit * 1.4)) % 2 else -1) * unit * 0.9
            out.rect(cx + i, y, 1, max(1, unit * 1.4), 'w')
        else:
            droop = (i / reach) ** 2 * 1.5
            wobble = math.sin(i * 1.3 / unit) * 0.35 if look == 'squint' else 0
            out.rect(cx + i, cy - unit * (1 - droop - wobble), 1, max(1, unit * 0.9), light)
    if talk:
        out.ellipse(cx, cy, unit * 1.7, unit * 1.2, light).ellipse(cx, cy, unit * 0.9, unit * 0.6, 'k')
    return out


def snow(width, height, seed):
    """Between two stations."""
    out = Canvas(width, height)
    for y in range(height):
        band = noise(0, y // 2, seed) > 0.75
        for x in range(width):
            level = noise(x, y, seed) + (0.3 if band else 0)
            out.put(x, y, 'w' if level > 1.02 else 'm' if level > 0.86 else 's' if level > 0.66 else 'n' if level > 0.4 else 'k')
    return out


def tiny_face(look):
    out = Canvas(11, 8, 'k')
    for y, row in enumerate(TINY[look]):
        for x, letter in enumerate(row):
            if letter != '.':
                out.put(x, y, letter)
    return out


def cabinet(out, x, y, width, height, round_off=2):
    """Sheet metal, bent long ago by people who cared."""
    for j in range(height):
        for i in range(width):
            corner = min(i, width - 1 - i) + min(j, height - 1 - j)
            if corner < round_off:
                continue
            if j == 0 or i == 0 and j < height - 2 or corner == round_off and i < width / 2 and j < height / 2:
                letter = 'm'
            elif i == width - 1 or j == height - 1:
                letter = 'n'
            elif i >= width - 3 or j >= height - 2:
                letter = 'd'
            else:
                letter = 's' if noise((x + i) // 3, (y + j) // 2, 5) < 0.9 else 'd'
            out.put(x + i, y + j, letter)
    return out


def bezel(out, x, y, width, height):
    """Round a screen, which is set in later."""
    out.rect(x - 2, y - 2, width + 4, height + 4, 'd')
    out.rect(x - 2, y - 2, width + 4, 1, 'n').rect(x - 2, y - 2, 1, height + 4, 'n').rect(x - 1, y + height + 1, width + 3, 1, 'm')
    return out.rect(x - 1, y - 1, width + 2, height + 2, 'k')


def rivets(out, places):
    for x, y in places:
        out.put(x, y, 'm').put(x + 1, y + 1, 'd')
    return out


def reel(out, cx, cy, radius, turn=0.0):
    """A spool of tape behind glass."""
    out.ellipse(cx, cy, radius + 1.5, radius + 1.5, 'n').ellipse(cx, cy, radius, radius, 'E')
    out.ellipse(cx, cy, radius - 1, radius - 1, 'e').ellipse(cx, cy, radius * 0.55, radius * 0.55, 'm')
    for i in range(3):
        angle = turn + i * math.tau / 3
        out.ellipse(cx + math.cos(angle) * radius * 0.34, cy + math.sin(angle) * radius * 0.34, radius * 0.14 + 0.4, radius * 0.14 + 0.4, 'd')
    return out.put(cx, cy, 'k')


def small(lamp=True):
    """As it sits in its cave: a head on a desk that is too narrow for it. The screen is 20 x 14, at 9, 10."""
    out = Canvas(38, 44)
    # An aerial that finds nothing
    out.line(28, 6, 33, 0, 's').put(33, 0, 'A' if lamp else 'r').put(32, 1, 'A' if lamp else 'r')
    cabinet(out, 5, 5, 28, 24, 3)
    bezel(out, 9, 9, 20, 14)
    out.rect(10, 26, 7, 1, 'n').rect(25, 26, 2, 1, 'A' if lamp else 'd').rect(28, 26, 2, 1, 'R')
    out.rect(14, 29, 10, 2, 'n').rect(15, 29, 8, 1, 'd')
    # Its desk, with keys that nobody presses and a slot for a mouth
    cabinet(out, 3, 31, 32, 10, 2)
    for row in range(2):
        for i in range(8 - row):
            out.rect(6 + row + i * 2, 33 + row * 2, 1, 1, 'w' if noise(i, row, 2) < 0.8 else 'A')
    out.rect(24, 33, 9, 4, 'd').rect(25, 34, 7, 2, 'k').rect(25, 36, 7, 1, 'm')
    out.rect(5, 41, 4, 2, 'n').rect(29, 41, 4, 2, 'n')
    # What hangs out of it
    out.line(3, 35, 1, 39, 'R').line(1, 39, 2, 42, 'R').line(3, 36, 0, 41, 'r')
    return out.outlined()


def cracked():
    """After a roof has come down on it."""
    out = small(lamp=False)
    for x0, y0, x1, y1 in ((24, 4, 21, 9), (14, 23, 12, 30), (12, 30, 15, 36), (30, 12, 33, 16)):
        out.line(x0, y0, x1, y1, 'k')
    return out.rect(7, 4, 6, 2, 's').rect(8, 3, 3, 1, 'm').rect(26, 30, 5, 2, 'd')


def bag():
    """As it fits into a bag, with a handle. The screen is 11 x 8, at 4, 6."""
    out = Canvas(19, 22)
    out.rect(5, 1, 9, 1, 'O').rect(5, 2, 1, 2, 'o').rect(13, 2, 1, 2, 'o')
    cabinet(out, 2, 4, 15, 16, 2)
    out.rect(3, 5, 13, 10, 'd').rect(4, 6, 11, 8, 'k')
    out.rect(4, 16, 6, 1, 'n').rect(4, 18, 6, 1, 'n').put(12, 16, 'A').put(14, 16, 'R').rect(12, 18, 3, 1, 'k')
    return out.outlined()


def great():
    """As it fills a wall. The screen is 50 x 34, at 35, 16."""
    out = Canvas(120, 86)
    # Pipes go up into whatever holds it
    for x, thick in ((10, 5), (20, 3), (97, 3), (105, 5), (56, 8)):
        out.rect(x, 0, thick, 20, 'd').rect(x, 0, 1, 20, 's').rect(x + thick - 1, 0, 1, 20, 'n')
        out.rect(x - 1, 6, thick + 2, 3, 's').rect(x - 1, 8, thick + 2, 1, 'n')
    # Two shoulders of tape, and a head between them
    cabinet(out, 2, 18, 30, 52, 3)
    cabinet(out, 88, 18, 30, 52, 3)
    for left, seed in ((2, 1), (88, 2)):
        reel(out, left + 14.5, 32, 9, seed)
        reel(out, left + 14.5, 53, 9, seed + 0.7)
        out.line(left + 6, 32, left + 6, 53, 'E').line(left + 23, 32, left + 23, 53, 'E')
        rivets(out, [(left + 3, 21), (left + 25, 21), (left + 3, 66), (left + 25, 66)])
    cabinet(out, 27, 6, 66, 56, 5)
    bezel(out, 35, 16, 50, 34)
    out.rect(34, 10, 18, 1, 'n').rect(34, 12, 18, 1, 'n')
    for i, letter in enumerate('AdARd'):
        out.rect(68 + i * 4, 10, 2, 2, letter)
    rivets(out, [(30, 10), (88, 10), (30, 57), (88, 57)])
    out.rect(48, 55, 24, 4, 'd').rect(49, 56, 22, 2, 'k').rect(49, 58, 22, 1, 'm')
    # What it stands on; the stripe says that one should keep away
    cabinet(out, 6, 66, 108, 17, 3)
    for x in range(9, 111):
        for y in range(70, 75):
            out.put(x, y, 'A' if (x + y) // 5 % 2 else 'n')
    for x in range(14, 108, 7):
        out.rect(x, 77, 4, 3, 'n').rect(x, 79, 4, 1, 'd')
    # Cables from shoulder to shoulder
    for x0, x1, sag, letter in ((30, 90, 9, 'R'), (28, 92, 13, 'r'), (31, 89, 6, 'O')):
        for x in range(x0, x1):
            t = (x - x0) / (x1 - x0)
            out.put(x, 60 + sag * 4 * t * (1 - t) * 0.5, letter)
    return out.outlined()


def broken(mended):
    """What fell furthest. The head lies on its side; one cable has come out, or is in again. The screen is 14 x 20, at 20, 18."""
    out = Canvas(62, 48)
    cabinet(out, 3, 26, 18, 17, 2)
    reel(out, 11.5, 34, 5, 0.4)
    head = Canvas(28, 34)
    cabinet(head, 0, 0, 28, 34, 3)
    bezel(head, 6, 6, 14, 20)
    head.rect(23, 6, 1, 8, 'n').rect(23, 20, 1, 2, 'A' if mended else 'd').rect(23, 24, 1, 2, 'R' if mended else 'd')
    out.paste(head, 14, 11)
    # A crack from the rim into the glass
    out.line(41, 14, 34, 20, 'k').line(34, 20, 36, 25, 'k').line(36, 25, 31, 29, 'k').line(38, 17, 38, 22, 'n')
    for x, y, w, h, letter in ((44, 38, 8, 5, 'd'), (49, 35, 6, 4, 's'), (6, 43, 9, 2, 'n'), (54, 42, 5, 2, 'd'), (0, 41, 4, 3, 's')):
        out.rect(x, y, w, h, letter).rect(x, y, w, 1, 'm')
    # The part that one can do something about
    out.rect(45, 25, 9, 8, 'd').rect(45, 25, 9, 1, 'm').rect(47, 27, 5, 4, 'k')
    if mended:
        out.line(42, 29, 47, 29, 'R').line(42, 30, 47, 30, 'r').put(49, 28, 'A').put(50, 28, 'A')
    else:
        out.line(42, 29, 44, 32, 'R').line(44, 32, 43, 36, 'R').put(43, 37, 'O').put(42, 37, 'O').put(49, 29, 'R')
    return out.outlined()


def tape_player(playing, step=0):
    """Beside it: the same as ever, with a lamp, and wheels that turn."""
    out = Canvas(30, 27)
    cabinet(out, 2, 3, 26, 18, 2)
    for j in (3, 20):
        out.rect(3, j, 24, 1, 'O')
    out.rect(2, 4, 1, 16, 'O').rect(27, 4, 1, 16, 'E')
    out.rect(5, 5, 20, 10, 'k').rect(6, 6, 18, 8, 'e')
    for cx in (10, 19):
        out.ellipse(cx + 0.5, 10.5, 3.6, 3.6, 'w').ellipse(cx + 0.5, 10.5, 1.4, 1.4, 'k')
        angle = step * math.pi / 4
        out.put(cx + 0.5 + math.cos(angle) * 2.4, 10.5 + math.sin(angle) * 2.4, 'k').put(cx + 0.5 - math.cos(angle) * 2.4, 10.5 - math.sin(angle) * 2.4, 'k')
    out.rect(13, 12, 4, 1, 'O')
    for i, letter in enumerate('RsmmB'):
        out.rect(5 + i * 3, 17, 2, 2, letter)
    out.rect(22, 17, 3, 2, 'A' if playing else 'd')
    out.rect(4, 21, 3, 4, 'E').rect(23, 21, 3, 4, 'E').rect(4, 21, 1, 4, 'o').rect(23, 21, 1, 4, 'o')
    return out.outlined()


def scrap():
    """What has fallen onto the rails, and something violet under it."""
    out = Canvas(40, 30)
    for x, y, w, h, letter, light in ((3, 18, 14, 9, 'd', 's'), (13, 12, 16, 14, 's', 'm'), (24, 19, 13, 8, 'E', 'o'), (9, 9, 8, 7, 'o', 'O'), (20, 6, 9, 8, 'd', 's')):
        out.rect(x, y, w, h, letter).rect(x, y, w, 1, light).rect(x, y, 1, h, light).rect(x + 1, y + h - 1, w - 1, 1, 'n')
    out.ellipse(30, 17, 4.5, 4.5, 'n').ellipse(30, 17, 3, 3, 's').ellipse(30, 17, 1, 1, 'k')
    out.line(5, 18, 12, 4, 'm').line(6, 18, 13, 4, 'd').line(33, 20, 37, 10, 'R')
    out.rect(17, 20, 8, 5, 'v').rect(17, 20, 8, 1, 'q').rect(19, 22, 1, 1, 'w').rect(22, 22, 1, 1, 'w')
    return out.outlined()


def build(folder):
    sheet = Sheet('sadmachine', (0.5, 0.5), 512)
    sheet.add('great', great(), (0.5, 0.025))
    sheet.add('small', small(), (0.5, 0.05))
    sheet.add('small_cracked', cracked(), (0.5, 0.05))
    sheet.add('bag', bag(), (0.5, 0.05))
    for i in range(2):
        sheet.add('broken_%d' % i, broken(i), (0.5, 0.06))
    sheet.add('scrap', scrap(), (0.5, 0.1))
    for i in range(4):
        sheet.add('player_%d' % i, tape_player(i > 0, i), (0.5, 0.07))
    for suffix, size in (('', (20, 14)), ('_great', (50, 34))):
        for look in FACES:
            sheet.add('face_' + look + suffix, face(*size, look))
        sheet.add('face_blink' + suffix, face(*size, 'idle', blink=1))
    for look in FACES:
        sheet.add('face_bag_' + look, tiny_face(look))
    sheet.add('face_bag_blink', tiny_face('closed'))
    for suffix, size in (('', (20, 14)), ('_great', (50, 34)), ('_bag', (11, 8))):
        for i in range(3):
            sheet.add('snow_bag_%d' % i if suffix == '_bag' else 'snow_%d%s' % (i, suffix), snow(*size, i))
    sheet.write(folder)
