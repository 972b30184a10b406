"""What is wrong in the places one dreams of."""
import math

from pixels import Canvas, Sheet, noise, shade


def arm(reach):
    """A hand as large as a house door, from the left. The fingers are not quite the right number."""
    out = Canvas(112, 44)
    # The sleeve, the wrist, the palm, then six fingers that stretch as it reaches.
    for y in range(9, 36):
        for x in range(0, 46):
            edge = 4 * math.sin(x / 9)
            if 12 + edge / 2 < y < 33 + edge / 2:
                out.put(x, y, 'v' if y < 17 + edge / 2 else 'r' if y > 28 + edge / 2 else 'n' if noise(x // 3, y // 3, 2) > 0.8 else 'v')
    for x in range(42, 48):
        out.rect(x, 10, 1, 26, 'w' if x % 3 else 'm')
    out.limb(48, 23, 64, 23, 8, 9, 'drpw')
    for i in range(6):
        y = 13 + i * 4.2
        bend = (i - 2.5) * (1.2 - 0.35 * reach)
        length = (15 + 3 * (i in (1, 2, 3))) * (0.7 + 0.3 * reach)
        out.limb(66, y, 66 + length * 0.55, y + bend, 2.3, 2.1, 'drpw')
        out.limb(66 + length * 0.55, y + bend, 66 + length * 1.25, y + bend * 1.8, 2.1, 1.4, 'drpw')
    # Nobody wears the sleeve: it frays out.
    for y in range(44):
        for x in range(int(2 + 20 * noise(0, y // 3, 7))):
            out.put(x, y, '.')
    return out.outlined()


def eye_door(lid):
    """A house door. It looks at whoever passes."""
    out = Canvas(24, 34)
    out.rect(1, 2, 22, 31, 'e').rect(2, 3, 20, 30, 'E')
    for x in (2, 7, 12, 17):
        out.rect(x, 3, 4, 30, 'e').rect(x, 3, 1, 30, 'E')
    out.rect(1, 1, 22, 2, 'o')
    if lid < 2:
        tall = (5.2, 2.4)[lid]
        out.ellipse(12, 14, 8.5, tall + 1, 'k').ellipse(12, 14, 7.5, tall, 'w')
        out.ellipse(12, 14, 3, min(3, tall), 'R').ellipse(12, 14, 1.5, min(2, tall), 'k').put(11, 13, 'w')
    else:
        out.rect(4, 14, 16, 1, 'k').rect(5, 15, 14, 1, 'r')
        for x in (5, 9, 14, 18):
            out.put(x, 16, 'k')
    return out.put(19, 24, 'A').put(19, 25, 'a').outlined()


def small_machine(turned):
    """A machine as high as one's belt, where a tree was. Its lamp is on."""
    out = Canvas(18, 24)
    out.rect(3, 6, 12, 14, 'd').rect(3, 6, 2, 14, 's').rect(13, 6, 2, 14, 'n').rect(3, 5, 12, 1, 'm')
    out.rect(4, 20, 3, 2, 'n').rect(11, 20, 3, 2, 'n').rect(8, 2, 2, 3, 's').rect(8, 1, 2, 1, 'R')
    if turned:
        out.rect(5, 8, 8, 7, 'k').rect(6, 10, 1, 2, 'c').rect(10, 10, 1, 2, 'c').rect(7, 13, 3, 1, 'c')
    else:
        out.rect(5, 8, 8, 7, 'n')
        for y in (9, 11, 13):
            out.rect(6, y, 6, 1, 'd')
    return out.outlined()


def build(folder):
    sheet = Sheet('nightmares', (0.5, 0.0625), 512)
    for i in range(3):
        sheet.add('hand_%d' % i, arm(i / 2), (0.81, 0.5))
        sheet.add('other_hand_%d' % i, arm(i / 2).mirrored().recoloured({'v': 'R', 'n': 'r'}), (0.19, 0.5))
    for i in range(3):
        sheet.add('eye_door_%d' % i, eye_door(i), (0.5, 0.03))
    for i in range(2):
        sheet.add('machine_%d' % i, small_machine(i))
    sheet.write(folder)
