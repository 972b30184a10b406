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
.eEEooEEEEe.
.eEooEEEEEe.
.eEoEEEEeEe.
.eEoEEeEeEe.
.eEEEEeEEEe.
.eEEeEeEEee.
..eEeEEEee..
..eeEEeEee..
...eeeeee...
"""),
}

CLOTH = {'R': 'B', 'r': 'b', 'a': 'c', 'A': 'L'}


class Person:
    """Someone with colours of his own, and what he wears on his head or back: for each way he faces, a picture and where its
    corner lies, seen from the corner of the head. What is behind him is drawn first."""

    def __init__(self, cloth, head=None, worn=None, behind=None):
        self.cloth, self.head, self.worn, self.behind = cloth, head or {}, worn or {}, behind or {}


EARS = Canvas.of("""
.mw....wm.
mRw....wRm
mRw....wRm
mRw....wRm
mRw....wRm
mmw....wmm
.mw....wm.
""")
EARS_ASIDE = Canvas.of("""
.mm...
mwRm..
mwRwm.
.mwRm.
.mwRm.
..mwm.
..mwm.
""")
EARS_BEHIND = EARS.recoloured({'R': 'm'})
BAND = Canvas.of("""
AaaAAaaa
""")
KNOT = Canvas.of("""
A..a
.Aa.
.aA.
a..A
""")
PACK = Canvas.of("""
.eOOOOOOOOe.
eOoooooooooE
.eEEEEEEEEe.
.oOOOOOOOoE.
.oOaOOOaOoE.
.EEaEEEaEEe.
.oOaOOOaOoE.
.oOOOOOOOoE.
.oOOOOOOOoE.
..EEEEEEEE..
""")
PACK_ASIDE = Canvas.of("""
.eOOOe.
eOoooEe
.eEEEe.
.oOOoE.
oOOOoE.
oEEEEE.
oOOOoE.
oOOOoE.
.oOoE..
""")
BRIM = Canvas.of("""
....EooE....
...EooooE...
...EoooooE..
...raaaar...
.EooooooooE.
EEooooooooEE
""")
POINTED = Canvas.of("""
.a........a.
aRa......aRa
aRRa....aRRa
.aRaa..aaRa.
""")
POINTED_ASIDE = Canvas.of("""
..a.....
.aRa....
.aRRaa..
.aaaaaa.
""")
TAIL = Canvas.of("""
..aaa.
.aaRa.
aaRRa.
aaRr..
waa...
.w....
""")
HORNS = Canvas.of("""
w..........w
wm........mw
.wm......mw.
lLL......LLl
""")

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
CANDLE = Canvas.of("""
..A..
.AaA.
..w..
..w..
.wwm.
EEEEE
""")
ROUND_EARS = Canvas.of("""
.oo......oo.
oOOo....oOOo
oOoo....ooOo
.oo......oo.
""")
LOCKS = Canvas.of("""
nn........nn
nn........nn
nn........nn
nn........nn
.nn......nn.
.nn......nn.
""")
LOCKS_ASIDE = Canvas.of("""
nnn.........
nnn.........
nnn.........
.nnn........
.nnn........
""")
HOOD = Canvas.of("""
....gggg....
..gglllggg..
.gglggggggg.
.ggGGGGGGgg.
""")
TUFT = Canvas.of("""
..a..a.a
.aaRaaRa
aaaaaaaa
""")
PALM = Canvas.of("""
ppp
ppp
.pO
""")
SLEEVE = Canvas.of("""
aRr
aRr
RRr
RRr
RRr
RRr
RRr
""")


def everywhere(picture, x, y):
    return {way: (picture, x, y) for way in ('down', 'right', 'up')}


APRON = {'R': 'w', 'r': 'm', 'a': 'w', 'A': 'R', 's': 'p', 'd': 'p', 'n': 'O'}
PEOPLE = {
    'riviz': Person({'R': 'l', 'r': 'g', 'a': 'L', 'A': 'A', 's': 'O', 'd': 'o', 'n': 'E'}, {'e': 'r', 'E': 'R', 'o': 'a'},
                    {'down': (BAND, 2, 3), 'right': (BAND, 2, 3), 'up': (KNOT, 4, 3)}),
    'rodazu': Person({'R': 'O', 'r': 'o', 'a': 'p', 'A': 'R', 's': 'w', 'd': 'w', 'n': 'm'}, {'e': 's', 'E': 'm', 'o': 'w', 'p': 'w', 'O': 'm'},
                     {'down': (EARS, 1, -5), 'right': (EARS_ASIDE, 2, -5), 'up': (EARS_BEHIND, 1, -5)}),
    'merchant': Person({'R': 'v', 'r': 'n', 'a': 'm', 'A': 'A'}, {'e': 'd', 'E': 's', 'o': 'm'},
                       {'down': (BRIM, 0, -2), 'right': (BRIM, 0, -2), 'up': (PACK, 0, 5)},
                       {'down': (PACK, 0, 4), 'right': (PACK_ASIDE, -4, 6)}),
    'joxxi': Person({'R': 'B', 'r': 'b', 'a': 'c', 'A': 'w'}, {'e': 'r', 'E': 'a', 'o': 'A', 'p': 'p'},
                    {'down': (POINTED, 0, -2), 'right': (POINTED_ASIDE, 1, -2), 'up': (POINTED, 0, -2)},
                    {'down': (TAIL, 10, 11), 'right': (TAIL, -4, 11), 'up': (TAIL, 10, 11)}),
    'troll': Person({'R': 's', 'r': 'd', 'a': 'm', 'A': 'O'}, {'e': 'G', 'E': 'g', 'o': 'l', 'p': 'L', 'O': 'l'},
                    {'down': (HORNS, 0, -1), 'right': (HORNS, 0, -1), 'up': (HORNS, 0, -1)}),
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
    # She keeps a light on her head, so that both hands are free for books.
    'librarian': Person({'R': 'n', 'r': 'k', 'a': 'd', 'A': 'A', 's': 'v', 'd': 'v', 'n': 'n'}, {'e': 's', 'E': 'm', 'o': 'w'}, everywhere(CANDLE, 3, -5)),
    'reader': Person({'R': 'a', 'r': 'o', 'a': 'A', 'A': 'w'}, {'e': 'e', 'E': 'E', 'o': 'o'}, everywhere(BUN.recoloured({'m': 'E', 'w': 'o'}), 3, -2)),
    # Her face isn't laid over her.
    'lady': Person({'R': 'v', 'r': 'n', 'a': 'm', 'A': 'w', 's': 'v', 'd': 'v', 'n': 'n'}, {'e': 'k', 'E': 'n', 'o': 'd'},
                   {'down': (LOCKS, 0, 4), 'right': (LOCKS_ASIDE, 0, 4)}),
    'dude': Person({'R': 'E', 'r': 'e', 'a': 'o', 'A': 'L', 's': 'd', 'd': 'd', 'n': 'n'}, {'e': 'G', 'E': 'g', 'o': 'l'}, everywhere(HOOD, 0, -1)),
    'bear': Person({'R': 'E', 'r': 'e', 'a': 'o', 'A': 'R', 's': 'E', 'd': 'E', 'n': 'e'}, {'e': 'E', 'E': 'o', 'o': 'O', 'p': 'O', 'O': 'o'},
                   everywhere(ROUND_EARS, 0, -1)),
}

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


def body(direction, step=None, squash=0, wide=0, sway=0, person=Person(CLOTH)):
    """Standing, or in one of six steps. The head keeps still: a face lies on it."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT, GROUND - 19
    if direction in person.behind:
        picture, x, y = person.behind[direction]
        out.paste(picture, ox + x, top + squash + y)
    if direction == 'right':
        out.paste(STRIDE['stand'] if step is None else STRIDE['walk'][step], ox, top + 17)
    else:
        lifts = (0, 0) if step is None else ((0, -1), (0, -2), (0, -1), (-1, 0), (-2, 0), (-1, 0))[step]
        out.paste(BOOT, ox + 3, top + 17 + lifts[0])
        out.paste(BOOT.mirrored().recoloured({'o': 'E'}), ox + 7, top + 17 + lifts[1])
    cloak = CLOAK[direction].recoloured(person.cloth)
    if wide:
        cloak = widened(cloak, wide).recoloured(person.cloth)
    out.paste(cloak, ox - wide, top + 10 + squash, [0, 0, 0, 0, 0, sway, sway])
    out.rect(0, GROUND + 1, CELL, CELL, '.')
    out.paste(HEAD[direction].recoloured(person.head), ox, top + squash)
    if direction in person.worn:
        picture, x, y = person.worn[direction]
        out.paste(picture, ox + x, top + squash + y)
    return cut(out.outlined(), 8)


def raised_hand(person):
    """It is laid beside the head, and its sleeve ends in the cloak."""
    out = Canvas(5, 12)
    out.paste(PALM.recoloured(person.head), 1, 1)
    out.paste(SLEEVE.recoloured(person.cloth), 1, 4)
    out = out.outlined()
    out.rect(0, 11, 5, 1, '.')
    return out


def frames(direction, person):
    yield 'idle_%s%s_0', body(direction, person=person)
    yield 'idle_%s%s_1', body(direction, sway=1 if direction != 'right' else -1, person=person)
    for i in range(6):
        yield 'walk_%%s%%s_%d' % i, body(direction, i, sway=(0, 1, 1, 0, -1, -1)[i], person=person)
    yield 'jump_%s%s_0', body(direction, 1, wide=2, person=person)
    yield 'jump_%s%s_1', body(direction, squash=3, wide=1, person=person)


def build(folder):
    sheet = Sheet('folk', (0.5, 0.125), 512, 'Faces have their place on the head by their middle.')
    everybody = [('', Person(CLOTH))] + [('_' + name, person) for name, person in PEOPLE.items()]
    for suffix, person in everybody:
        for direction in ('down', 'up', 'right', 'left'):
            for name, picture in frames('right' if direction == 'left' else direction, person):
                sheet.add(name % (direction, suffix), picture.mirrored() if direction == 'left' else picture)
    faces = [(CLOSED, 0)]
    for pixels in EXPRESSIONS.values():
        faces += [(pixels, 1), (pixels, 0)]
    number = 0
    for pixels, lift in faces:
        for look in (-1, 0, 1):
            sheet.add('face_%d' % number, face(pixels, look, lift), (0.5, 0.5))
            number += 1
    for suffix, person in everybody:
        sheet.add('raised_hand' + suffix, raised_hand(person), (0.5, 0))
    sheet.write(folder)
