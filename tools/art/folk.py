"""The people of the marsh: a body in a cloak, and the faces that are laid over it.

Faces are drawn apart, so that a few pictures serve every look: closed eyes first, then
for each expression the moment in which it appears and the one that stays, each looking
left, ahead and right.
"""
from hero import BOOT, CLOAK, GROUND, LEFT, STRIDE, cut, widened
from pixels import Canvas, Sheet

CELL = 48

HEAD = {
    'down': Canvas.of("""
....eeeE....
..eeEEEEEe..
.eEEEoEEEEe.
.eEEoEEEEEe.
.eEEpppppEe.
.Eppppppppe.
.Eppppppppo.
.Eppppppppo.
..pppppppO..
..OppppppO..
...OOppOO...
"""),
    'right': Canvas.of("""
....eeeE....
..eeEEEEEe..
.eEEEoEEEEe.
.eEEoEEEEEe.
.eEEEEppppp.
.eEEpppppppp
.eEppppppppp
.eEppppppppO
..eppppppppO
...OppppppO.
....OOppOO..
"""),
    'up': Canvas.of("""
....eeeE....
..eeEEEEEe..
.eEEEoEEEEe.
.eEEoEEEEEe.
.eEoEEEEEEe.
.eEEEEeEEEe.
.eEEeEEEeEe.
.eEEEEeEEEe.
..eEeEEEee..
..eeEEeEee..
...eeeeee...
"""),
}

CLOTH = {'R': 'B', 'r': 'b', 'a': 'c', 'A': 'L'}

# Two eyes and what stands above them, then the mouth; each row as (row, column, colour).
EXPRESSIONS = {
    'idle': [(2, 2, 'k'), (3, 2, 'k'), (2, 5, 'k'), (3, 5, 'k')],
    'happy': [(2, 1, 'k'), (1, 2, 'k'), (2, 3, 'k'), (2, 5, 'k'), (1, 6, 'k'), (2, 7, 'k'), (4, 3, 'r'), (4, 4, 'r'), (4, 5, 'r')],
    'sad': [(1, 2, 'E'), (1, 5, 'E'), (0, 3, 'E'), (0, 4, 'E'), (3, 2, 'k'), (3, 5, 'k'), (5, 3, 'E'), (5, 4, 'E')],
    'angry': [(1, 1, 'E'), (1, 2, 'e'), (2, 3, 'e'), (2, 4, 'e'), (1, 5, 'e'), (1, 6, 'E'), (3, 2, 'k'), (3, 5, 'k'), (5, 3, 'r'), (5, 4, 'r')],
    'worry': [(0, 2, 'E'), (0, 5, 'E'), (2, 2, 'k'), (3, 2, 'k'), (2, 5, 'k'), (3, 5, 'k'), (5, 3, 'E')],
    'shock': [(1, 2, 'k'), (2, 2, 'k'), (3, 2, 'k'), (1, 5, 'k'), (2, 5, 'k'), (3, 5, 'k'), (5, 3, 'r'), (5, 4, 'r'), (4, 3, 'r'), (4, 4, 'r')],
}
CLOSED = [(3, 2, 'E'), (3, 1, 'E'), (3, 5, 'E'), (3, 6, 'E')]


def face(pixels, look, lift=0):
    out = Canvas(10, 7)
    for y, x, colour in pixels:
        out.put(x + 1 + look, y + 1 - lift, colour)
    return out


def body(direction, step=None, squash=0, wide=0, sway=0):
    """Standing, or in one of six steps. The head keeps still: a face lies on it."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT, GROUND - 19
    if direction == 'right':
        out.paste(STRIDE['stand'] if step is None else STRIDE['walk'][step], ox, top + 17)
    else:
        lifts = (0, 0) if step is None else ((0, -1), (0, -2), (0, -1), (-1, 0), (-2, 0), (-1, 0))[step]
        out.paste(BOOT, ox + 3, top + 17 + lifts[0])
        out.paste(BOOT.mirrored().recoloured({'o': 'E'}), ox + 7, top + 17 + lifts[1])
    cloak = CLOAK[direction].recoloured(CLOTH)
    if wide:
        cloak = widened(cloak, wide).recoloured(CLOTH)
    out.paste(cloak, ox - wide, top + 10 + squash, [0, 0, 0, 0, 0, sway, sway])
    out.rect(0, GROUND + 1, CELL, CELL, '.')
    out.paste(HEAD[direction], ox, top + squash)
    return cut(out.outlined(), 8)


def build(folder):
    sheet = Sheet('folk', (0.5, 0.125), 512, 'Faces have their place on the head by their middle.')
    for direction in ('down', 'up', 'right', 'left'):
        way = 'right' if direction == 'left' else direction
        frames = [('idle_%s_0', body(way)), ('idle_%s_1', body(way, sway=1 if way != 'right' else -1))]
        frames += [('walk_%%s_%d' % i, body(way, i, sway=(0, 1, 1, 0, -1, -1)[i])) for i in range(6)]
        frames += [('jump_%s_0', body(way, 1, wide=2)), ('jump_%s_1', body(way, squash=3, wide=1))]
        for name, picture in frames:
            sheet.add(name % direction, picture.mirrored() if direction == 'left' else picture)
    faces = [(CLOSED, 0)]
    for pixels in EXPRESSIONS.values():
        faces += [(pixels, 1), (pixels, 0)]
    number = 0
    for pixels, lift in faces:
        for look in (-1, 0, 1):
            sheet.add('face_%d' % number, face(pixels, look, lift), (0.5, 0.5))
            number += 1
    sheet.write(folder)
