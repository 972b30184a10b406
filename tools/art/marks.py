"""What lies on the floor where something is about to land: as large as what hurts. One unit is 16 pixels."""
import math

from pixels import Canvas, Sheet


def hatched(out, is_rim, is_inside):
    for y in range(out.h):
        for x in range(out.w):
            if is_rim(x, y) or (is_inside(x, y) and (x + y) % 6 == 0):
                out.put(x, y, 'w')
    return out


def ring(radius):
    """Of so many units."""
    r = radius * 16
    size = 2 * math.ceil(r) + 2

    def away(x, y):
        return math.hypot(x + 0.5 - size / 2, y + 0.5 - size / 2)
    return hatched(Canvas(size, size), lambda x, y: r - 1.6 < away(x, y) <= r, lambda x, y: away(x, y) <= r)


def lane(length, width):
    w, h = round(length * 16), round(width * 16)
    return hatched(Canvas(w, h), lambda x, y: x in (0, w - 1) or y in (0, h - 1), lambda x, y: True)


def build(folder):
    sheet = Sheet('marks', (0.5, 0.5), 128)
    sheet.add('ring', ring(1.3))
    sheet.add('lane', lane(3, 1.1))
    sheet.write(folder)
