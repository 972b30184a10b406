"""Riviz: everything that she does which the other people of the marsh don't, and all her faces."""
import math

import folk
import hero
from folk import CELL, EXPRESSIONS, HEAD, CLOSED, face
from hero import BOOT, CLOAK, GROUND, LEFT, STRIDE, cut, widened
from pixels import Canvas, Sheet

LOOKS = folk.PEOPLE['riviz']
WAYS = ('down', 'up', 'right', 'left')

# Her hair is tied at the back, and comes after her.
TAIL = {
    'down': Canvas.of("""
rR.
RRr
.Rr
.r.
"""),
    'right': Canvas.of("""
..rRR
.RRRr
RRr..
r....
"""),
    'up': Canvas.of("""
.AA.
rRRr
rRRr
.RRr
.rR.
..r.
"""),
}
SANDWICH = Canvas.of("""
.OOOO.
OppppO
LyRLyL
oOOOOo
""")
SANDWICH_OPEN = Canvas.of("""
.OOOO..
OppppO.
.oooo..
..yLyL.
.RRLRR.
.OppppO
..oOOo.
""")
SLINGSHOT = Canvas.of("""
O..O
oppo
.oO.
.o..
""")


def figure(way, step=None, stride='walk', squash=0, wide=0, sway=0, lean=0, nod=0, tail=0, arms=(), held=None, boots=True, lift=0):
    """`arms` are lines from shoulder to hand, seen from the corner of her head; what she holds comes last. `lean` bends her
    forwards, `nod` lowers her head."""
    side = way == 'right'
    out = Canvas(CELL, CELL)
    ox, top = LEFT, GROUND - 19 + squash - lift
    x, y = {'down': (10, 5), 'right': (-3, 4), 'up': (4, 8)}[way]
    if way != 'up':
        out.paste(TAIL[way], ox + x + lean, top + y + nod, [0, 0, tail, tail])
    if boots and side:
        out.paste(STRIDE['stand'] if step is None else STRIDE[stride][step], ox, top - squash + 17)
    elif boots:
        near = {'walk': (0, 1, 2, 1, 0, 0, 0), 'run': (0, 2, 3, 1, 0, 0, 0)}[stride]
        left = 0 if step is None else -near[(step + 3) % 6]
        right = 0 if step is None else -near[step]
        out.paste(BOOT, ox + 3, top - squash + 17 + left)
        out.paste(BOOT.mirrored().recoloured({'o': 'E'}), ox + 7, top - squash + 17 + right)
    cloak = (widened(CLOAK[way], wide) if wide else CLOAK[way]).recoloured(LOOKS.cloth)
    out.paste(cloak, ox - wide, top + 10, [lean, lean, lean // 2, 0, 0, sway, sway])
    if boots:
        out.rect(0, GROUND + 1 - lift, CELL, CELL, '.')
    out.paste(HEAD[way].recoloured(LOOKS.head), ox + lean, top + nod)
    if way in LOOKS.worn and way != 'up':
        picture, x, y = LOOKS.worn[way]
        out.paste(picture, ox + lean + x, top + nod + y)
    if way == 'up':
        out.paste(TAIL['up'], ox + lean + 4, top + nod + 4, [0, 0, 0, tail, tail, tail])
    for x0, y0, x1, y1 in arms:
        out.line(ox + x0, top + y0, ox + x1, top + y1, 'l').line(ox + x0, top + y0 + 1, ox + x1, top + y1 + 1, 'g')
        out.rect(ox + x1, top + y1, 2, 2, 'p')
    out = out.outlined()
    if held:
        picture, x, y = held
        out.paste(picture.framed(), ox + x - 1, top + y - 1)
        for _, _, x1, y1 in arms:
            out.rect(ox + x1, top + y1, 2, 2, 'p')
    return cut(out, 8)


def everyway(name, draw):
    """The left is the right, mirrored."""
    for way in WAYS:
        pictures = draw('right' if way == 'left' else way)
        for i, picture in enumerate(pictures):
            yield '%s_%s_%d' % (name, way, i), picture.mirrored() if way == 'left' else picture


def walking(way):
    return [figure(way, i, sway=(0, 1, 1, 0, -1, -1)[i], tail=(0, 0, -1, 0, 0, 1)[i]) for i in range(6)]


def running(way):
    side = way == 'right'
    return [figure(way, i, 'run', sway=-1 if side else (0, 1, 1, 0, -1, -1)[i], wide=0 if side else i % 3 // 2, lean=2 if side else 0,
                   tail=-2 if side else (1, 0, -1)[i % 3]) for i in range(6)]


def shooting(way):
    """She pulls, holds her breath, and lets go."""
    if way == 'right':
        out = ((9, 12, 13, 10), (4, 12, 9, 10)), ((9, 12, 14, 10), (4, 12, 3, 10)), ((9, 12, 14, 9), (4, 12, 8, 11))
        return [figure(way, lean=lean, sway=-lean, held=(SLINGSHOT, 13, 7), arms=arms) for arms, lean in zip(out, (0, -1, 1))]
    if way == 'down':
        out = ((2, 12, 4, 15), (9, 12, 7, 13)), ((2, 12, 4, 16), (9, 12, 9, 10)), ((2, 12, 4, 15), (9, 12, 6, 15))
        return [figure(way, held=(SLINGSHOT, 2, 11), arms=arms) for arms in out]
    out = ((9, 11, 11, 7),), ((9, 11, 11, 6), (2, 11, 0, 13)), ((9, 11, 11, 7),)
    return [figure(way, held=(SLINGSHOT, 9, 2), arms=arms) for arms in out]


LEG = Canvas.of("""
dn
dn
EE
oE
""")


def sitting(legs=0, sandwich=0, tail=0):
    """On the edge of a bridge, lunch in hand."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT, GROUND - 18
    out.paste(figure('down', boots=False, tail=tail), 8, 9)
    for side, swing in ((2, ((0, 0), (-1, 0), (0, 0), (0, -1))[legs]), (8, ((0, 0), (0, -1), (0, 0), (1, 0))[legs])):
        out.paste(LEG.framed(), ox + side - 1 + swing[0], top + 14 + swing[1])
    out.paste(SANDWICH.framed(), ox + 2, top + 11 - sandwich)
    out.rect(ox + 1, top + 14 - sandwich, 2, 2, 'p').rect(ox + 9, top + 14 - sandwich, 2, 2, 'p')
    return cut(out, 8)


def tired(step):
    """She sits where she has landed, her boots before her."""
    out = figure('down', squash=4, wide=2, nod=1, tail=step, sway=step)
    for x, boot in ((LEFT + 1, BOOT), (LEFT + 7, BOOT.mirrored())):
        out.paste(boot.framed(), x - 8, GROUND - 10)
    return out


def lying():
    """She has had enough, and would say so."""
    return figure('right').paste(face(CLOSED, 0), 13, 10).turned()


def thrown(turn):
    picture = Canvas(12, 12).paste(SANDWICH_OPEN if turn % 2 else SANDWICH, 2, 3 if turn % 2 else 4)
    for _ in range(turn // 2):
        picture = picture.turned()
    return picture.outlined()


def struck():
    """The hero, who has caught one with his face, and has to get it off again."""
    for picture, at, pose in ((SANDWICH_OPEN, (2, 5), hero.Pose(-1, (0, -1), None, (-1, 0), None, 'tall', wide=1)),
                              (SANDWICH_OPEN, (2, 5), hero.Pose(quill='lag', arms=[(1, 12, -2, 9), (9, 12, 12, 9)])),
                              (SANDWICH_OPEN, (3, 5), hero.Pose(bend=[0, 0, 0, 0, 1, 1, 1], boots=(0, -1), arms=[(1, 12, -2, 6), (9, 12, 12, 10)])),
                              (SANDWICH, (3, 6), hero.Pose(1, arms=[(1, 12, 1, 8), (9, 12, 9, 8)]))):
        out = hero.frame('down', pose)
        out.paste(picture.framed(), LEFT + at[0] + pose.head[0] - 1, GROUND - 19 + at[1] + pose.lift + pose.head[1] - 1)
        yield cut(out, 8)


def arrow(way):
    """Her plans have arrows on them. So have planks, wherever she has been."""
    head = {'right': '...A..\n...AA.\nAAAAAA\n...AA.\n...A..', 'up': '...A...\n..AAA..\n.A.A.A.\n...A...\n...A...'}
    mark = Canvas.of(head['right' if way in ('right', 'left') else 'up'])
    mark = mark.mirrored() if way == 'left' else mark.flipped() if way == 'down' else mark
    out = Canvas(14, 17).rect(6, 8, 2, 8, 'E').rect(6, 8, 1, 8, 'o')
    out.rect(1, 1, 12, 8, 'O').rect(1, 1, 12, 1, 'p').rect(1, 8, 12, 1, 'o').put(2, 3, 'o').put(11, 6, 'o').put(1, 1, '.').put(12, 8, '.')
    return out.paste(mark, 7 - mark.w // 2, 2).outlined()


def splat():
    """Lettuce first."""
    return Canvas.of("""
..........
.OOOO.....
OppppO.LL.
.RLLyOOOO.
L.yRLppppO
..LL.oOOo.
""").framed()


FACES = {
    **EXPRESSIONS,
    'awe': [(1, 2, 'k'), (2, 2, 'k'), (3, 2, 'k'), (1, 5, 'k'), (2, 5, 'k'), (3, 5, 'k'), (1, 1, 'w'), (1, 4, 'w'), (5, 3, 'r'), (5, 4, 'r')],
    'panic': [(1, 1, 'w'), (1, 2, 'w'), (2, 1, 'w'), (2, 2, 'k'), (1, 5, 'w'), (1, 6, 'w'), (2, 6, 'w'), (2, 5, 'k'), (4, 2, 'r'), (5, 3, 'r'), (4, 4, 'r'), (5, 5, 'r'),
              (0, 7, 'c'), (1, 7, 'c')],
    'eyesClosed': [(3, 1, 'E'), (3, 2, 'E'), (3, 5, 'E'), (3, 6, 'E'), (5, 3, 'E')],
    'whiteEyeCry': [(1, 1, 'w'), (1, 2, 'w'), (2, 1, 'w'), (2, 2, 'w'), (1, 5, 'w'), (1, 6, 'w'), (2, 5, 'w'), (2, 6, 'w'), (3, 1, 'c'), (4, 1, 'c'), (3, 6, 'c'), (4, 6, 'c'),
                    (5, 3, 'r'), (5, 4, 'r'), (4, 3, 'r'), (4, 4, 'r')],
}


def build(folder):
    sheet = Sheet('riviz', (0.5, 0.28125), 512, 'Her pictures hang at her belt, where she stands. Faces have their place on the head by their middle.')

    def add(name, *pictures):
        for i, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, i), picture)

    for name, draw in {
        'idle': lambda way: [figure(way), figure(way, sway=1 if way != 'right' else -1, tail=1)],
        'walk': walking,
        'run': running,
        'jump': lambda way: [figure(way, 1, wide=2, tail=-1), figure(way, squash=3, wide=1, tail=1)],
        'sling': shooting,
    }.items():
        for picture in everyway(name, draw):
            sheet.add(*picture)

    add('sit', sitting(), sitting(tail=1))
    add('sit_bite', sitting(sandwich=2), sitting(sandwich=4), sitting(sandwich=3), sitting(sandwich=2))
    add('sit_feet', sitting(1), sitting(2), sitting(3), sitting(2))
    lunch = [(SANDWICH, 2, 11), ((1, 12, 1, 14), (10, 12, 9, 14))]
    add('lunch', *(figure('down', held=lunch[0], arms=lunch[1], sway=sway) for sway in (0, 1)))
    add('lunch_bite', *(figure('down', held=(SANDWICH, 2, 9 - i), arms=((1, 12, 1, 12 - i), (10, 12, 9, 12 - i))) for i in (0, 1, 2, 1)))
    add('throw', figure('down', held=(SANDWICH, 9, 3), arms=((9, 12, 11, 8),), tail=1), figure('down', held=(SANDWICH, 10, 0), arms=((9, 12, 12, 5),), sway=1),
        figure('down', arms=((9, 12, 8, 15),), sway=-1, tail=-1))
    add('hold', figure('down', arms=((1, 12, -1, 8), (10, 12, 11, 8))), figure('down', arms=((0, 11, -2, 2), (11, 11, 12, 2))))
    add('wave', figure('down', arms=((9, 11, 12, 4),)), figure('down', arms=((9, 11, 14, 5),), tail=1, sway=1))
    add('cheer', figure('down', squash=2, wide=1, arms=((1, 12, -1, 14), (10, 12, 11, 14))), figure('down', 1, lift=2, arms=((1, 11, -2, 3), (10, 11, 12, 3)), tail=-1, wide=1))
    add('peer', figure('down', nod=1, arms=((11, 12, 11, 5),)), figure('down', nod=1, arms=((11, 12, 10, 5),), tail=1, sway=1))
    add('fall', *(figure('down', i, wide=2, arms=((1, 11, -3 + i % 2, 4 + i % 2), (10, 11, 13 - i % 2, 4 + i % 2)), tail=-1) for i in (1, 4)))
    add('tired', tired(0), tired(1))
    add('leap', figure('right', 0, 'run', lift=2, lean=3, tail=-2, arms=((9, 11, 15, 8), (9, 12, 15, 12))))
    add('ko', lying())
    for i, picture in enumerate(struck()):
        sheet.add('hero_sandwich_%d' % i, picture, (0.5, 0.125))
    for i, pose in enumerate((hero.Pose(arms=[(9, 12, 11, 2)], quill='tall'), hero.Pose(1, arms=[(9, 12, 11, 4)]))):
        sheet.add('hero_interjects_%d' % i, cut(hero.frame('down', pose), 8), (0.5, 0.125))
    for i in range(8):
        sheet.add('sandwich_%d' % i, thrown(i), (0.5, 0.5))
    sheet.add('sandwich_splat', splat(), (0.5, 0.5))
    for way in WAYS:
        sheet.add('arrow_' + way, arrow(way), (0.5, 0.06))
    sheet.add('slingshot', SLINGSHOT.framed(), (0.5, 0))
    sheet.add('pebble', Canvas.of('.ms.\nmmss\nmssd\n.sd.').framed(), (0.5, 0.5))

    faces = [(CLOSED, 0)]
    for pixels in FACES.values():
        faces += [(pixels, 1), (pixels, 0)]
    for number, (pixels, lift, look) in enumerate((pixels, lift, look) for pixels, lift in faces for look in (-1, 0, 1)):
        sheet.add('face_%d' % number, face(pixels, look, lift), (0.5, 0.5))
    sheet.write(folder)
