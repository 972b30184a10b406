"""Rodazu when she means it: small, round, and faster than her axe."""
import math

from folk import PEOPLE, body
from pixels import Canvas, Sheet, ball_light, shade

RODAZU = PEOPLE['rodazu']
PAW = Canvas.of("""
.ww
www
wm.
""").framed()


def standing(way, step=None, squash=0, wide=0):
    return Canvas(32, 32).paste(body(way, step, squash=squash, wide=wide, person=RODAZU))


def side(picture, way):
    return picture.mirrored() if way == 'left' else picture


def snapping(up):
    """She snaps her fingers; the rest is the axe's affair."""
    return standing('down').paste(PAW, 20, 9 if up else 14)


def rolled_up(turn):
    """A ball of fur and apron, ears tucked in."""
    out = Canvas(32, 32)
    angle = turn * math.pi / 2

    def fur(x, y, u, v):
        along = u * math.cos(angle) + v * math.sin(angle)
        across = -u * math.sin(angle) + v * math.cos(angle)
        if abs(across) < 0.2 and along > -0.2:
            return 'R' if abs(across) < 0.08 else 'w'
        if along < -0.35:
            return 'O' if ball_light(u, v) > 0.4 else 'o'
        return shade('smww', ball_light(u, v))
    return out.ellipse(16, 21, 7.5, 7, fur).outlined()


def swing(way, stage):
    """Both arms go the way of the blow. What they swing isn't in them."""
    facing = 'right' if way in ('left', 'right') else way
    out = standing(facing, squash=(0, 1, 2)[stage], wide=(0, 1, 2)[stage])
    places = {'right': ((5, 8), (21, 13), (23, 20)), 'down': ((21, 8), (14, 21), (7, 22)), 'up': ((6, 16), (13, 5), (21, 8))}
    x, y = places[facing][stage]
    out.paste(PAW, x, y).paste(PAW, x + 2, y + 2)
    return side(out, way)


def sitting_down(breath):
    return standing('down', squash=3 + breath, wide=2)


def mark():
    """As large as what is about to come down there."""
    out = Canvas(44, 26)
    out.ellipse(22, 13, 21, 12, lambda x, y, u, v: 'w' if u * u + v * v > 0.86 else 'w' if (x + y) % 4 == 0 else None)
    return out


def build(folder):
    sheet = Sheet('bun_fight', (0.5, 0.125), 512)
    for i in range(2):
        sheet.add('snap_%d' % i, snapping(i))
    for i in range(4):
        sheet.add('ball_%d' % i, rolled_up(i))
    for way in ('down', 'up', 'right', 'left'):
        for i in range(3):
            sheet.add('swing_%s_%d' % (way, i), swing(way, i))
    for i in range(2):
        sheet.add('beaten_%d' % i, sitting_down(i))
    sheet.add('mark', mark(), (0.5, 0.5))
    sheet.write(folder)
