"""The people of the town, and what lies about in its square."""
from folk import BAND, BRIM, Person, frames
from pixels import Canvas, Sheet
from woods import BIRD

CHEF_HAT = Canvas.of("""
..wwwwwwww..
.wwwwwwwwwm.
.wwwwwwwwwm.
..wwwwwwwm..
..mmmmmmmm..
""")
CAP = Canvas.of("""
..bBBBBBBb..
.bBBBcBBBBb.
.bBBBAABBBb.
.nnnnnnnnnn.
""")
CAP_ASIDE = Canvas.of("""
..bBBBBBb...
.bBBcBBBBb..
.bBBBBBAAb..
.nnnnnnnnnnn
""")
CAP_BEHIND = CAP.recoloured({'A': 'B'})
BAG = Canvas.of("""
oo....
.oo...
..oo..
OOOOO.
OppppO
OpaapO
EOOOOE
""")
PATCH = Canvas.of("""
kk......
..kk....
.....kk.
""")
STRAP = Canvas.of("""
......kk
...kkk..
kkk.....
""")
GUITAR = Canvas.of("""
.........eE
........eo.
.....e.eo..
.OOOOEeo...
OppOOkoE...
OOOkkOOE...
.OOkkOOE...
.EOOOOE....
..EEEE.....
""")
GUITAR_ASIDE = Canvas.of("""
........eE.
.......eo..
.OOO..eo...
OppOOeoE...
OOkkOOE....
EOOOOE.....
.EEEE......
""")
TOP_HAT = Canvas.of("""
...kkkkkk...
...knnnnk...
...knnnnk...
...krrrrk...
.kkkkkkkkkk.
""")
BUN = Canvas.of("""
..mm..
.mwwm.
.mmmm.
""")
TUFT = Canvas.of("""
..a..a.a
.aaRaaRa
aaaaaaaa
""")


def everywhere(picture, x, y):
    return {way: (picture, x, y) for way in ('down', 'right', 'up')}


APRON = {'R': 'w', 'r': 'm', 'a': 'w', 'A': 'R', 's': 'p', 'd': 'p', 'n': 'O'}
PEOPLE = {
    'clerk': Person({**APRON, 'R': 'c', 'r': 'B', 'a': 'w'}, {'e': 'k', 'E': 'n', 'o': 'd'}, everywhere(BAND.recoloured({'A': 'R', 'a': 'r'}), 2, 2)),
    'chef': Person(APRON, {'e': 'e', 'E': 'e', 'o': 'E'}, everywhere(CHEF_HAT, 0, -3)),
    'regular': Person({'R': 'd', 'r': 'n', 'a': 's', 'A': 'm'}, {'e': 's', 'E': 'm', 'o': 'w'}, everywhere(BUN, 3, -2)),
    'postwoman': Person({'R': 'B', 'r': 'b', 'a': 'c', 'A': 'A', 's': 'A', 'd': 'a', 'n': 'o'}, {'e': 'r', 'E': 'R', 'o': 'a'},
                        {'down': (CAP, 0, -1), 'right': (CAP_ASIDE, 0, -1), 'up': (CAP_BEHIND, 0, -1)}, {}),
    'homeowner': Person({'R': 'g', 'r': 'G', 'a': 'l', 'A': 'O', 's': 'O', 'd': 'o', 'n': 'E'}, {'e': 'n', 'E': 'd', 'o': 's'},
                        {'down': (PATCH, 2, 3), 'right': (PATCH, 4, 3), 'up': (STRAP, 2, 4)}),
    'guitarist': Person({'R': 'v', 'r': 'n', 'a': 'm', 'A': 'a'}, {'e': 'E', 'E': 'o', 'o': 'O'},
                        {'down': (GUITAR, 1, 10), 'right': (GUITAR_ASIDE, 3, 10)}),
    'doctor': Person({'R': 'n', 'r': 'k', 'a': 'd', 'A': 'R', 's': 'w', 'd': 'w', 'n': 'm'}, {'e': 'd', 'E': 's', 'o': 'm', 'p': 'w', 'O': 'm'},
                     everywhere(TOP_HAT, 0, -3)),
    'kid': Person({'R': 'a', 'r': 'R', 'a': 'A', 'A': 'w'}, {'e': 'R', 'E': 'a', 'o': 'A'}, everywhere(TUFT, 2, -2)),
    'other_kid': Person({'R': 'l', 'r': 'g', 'a': 'L', 'A': 'w'}, {'e': 'k', 'E': 'n', 'o': 'd'}, everywhere(BRIM.recoloured({'a': 'c', 'r': 'b'}), 0, -2)),
}

ARMOUR_STAND = Canvas.of("""
.....oo.....
....OooE....
.....oE.....
OoooooooooE.
EooooooooEE.
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
...OooooE...
..OoEEEEoE..
.EE......EE.
""").framed()
LETTERBOX = Canvas.of("""
..aRRRRr..
.aRRRRRRr.
aRRRRRRRRr
RRwwwwwwRr
RRkkkkkkRr
RRRRRRRRRr
RRRRAARRRr
RRRRRRRRRr
rrrrrrrrrr
....oE....
....oE....
....oE....
....oE....
....oE....
""").framed()
BOARD = Canvas.of("""
..EEEEEEEEEEEEEEEEEE..
.ErRRRRRRRRRRRRRRRRRE.
EEEEEEEEEEEEEEEEEEEEEE
.oOOOOOOOOOOOOOOOOOOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOpRpOOwdddwOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOOOOOOwddwwOo.
.oOwwwwOwwwwwOwwwwwOo.
.oOOOOOOwddddOwdddwOo.
.oOpppOOwwwwwOwwwwwOo.
.oOpdpOOOOOOOOOOOOOOo.
.oEEEEEEEEEEEEEEEEEEo.
.oE................oE.
.oE................oE.
.oE................oE.
""").framed()
CAT = [Canvas.of(text).framed() for text in ("""
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""", """
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
aaa..........
""", """
.........a..a
.........akak
.........aaRa
..aaaaaa.aaaa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""")]


def washing(frame):
    """Two posts, a line, and what hangs on it in the wind."""
    out = Canvas(60, 36)
    for x in (1, 56):
        out.rect(x, 2, 3, 33, 'o').rect(x, 2, 1, 33, 'O').rect(x + 2, 2, 1, 33, 'E')
    for x in range(4, 56):
        out.put(x, 5 + int(3 * (1 - ((x - 30) / 26) ** 2)), 'w')
    for left, wide, tall, (light, plain, dark) in ((8, 11, 15, 'aRr'), (22, 8, 10, 'wwm'), (33, 7, 17, 'cBb'), (43, 10, 12, 'wpO')):
        top = 6 + int(3 * (1 - ((left + wide / 2 - 30) / 26) ** 2))
        for y in range(tall):
            lean = (0, 1, 1, 0)[(frame + y // 5) % 4] * y // 6
            for x in range(wide):
                fold = (x + frame + y // 4) % 5
                out.put(left + x + lean, top + y, light if fold == 0 else dark if fold == 3 else plain)
    return out.outlined()


def build(folder):
    sheet = Sheet('townsfolk', (0.5, 0.125), 512)
    for name, person in PEOPLE.items():
        for direction in ('down', 'up', 'right', 'left'):
            for frame, picture in frames('right' if direction == 'left' else direction, person):
                sheet.add(frame % (direction, '_' + name), picture.mirrored() if direction == 'left' else picture)
    sheet.write(folder)

    sheet = Sheet('town', (0.5, 0.0625), 256)
    for name, picture in (('armour_stand', ARMOUR_STAND), ('letterbox', LETTERBOX), ('board', BOARD)):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    for i, picture in enumerate(CAT):
        sheet.add('cat_%d' % i, picture, (0.5, 0.1))
    for i, picture in enumerate(BIRD):
        sheet.add('pigeon_%d' % i, picture.recoloured({'o': 's', 'E': 'd', 'R': 'm', 'w': 's', 'a': 'O'}), (0.5, 0.1))
    for frame in range(4):
        sheet.add('washing_%d' % frame, washing(frame), (0.5, 0.04))
    sheet.write(folder)
