"""Joxxi, a fox who studies: round glasses, a collar, and ears that tell how she feels.

Her face is laid over her head wherever she stands and talks. While she follows somebody it is part of
the picture, in four moods, each with ears of its own.
"""
from folk import CELL
from hero import BOOT, CLOAK, GROUND, LEFT, LYING, STRIDE, cut, widened
from pixels import Canvas, Sheet

CLOTH = {'R': 'B', 'r': 'b', 'a': 'c', 'A': 'w', 's': 'n', 'd': 'n'}

HEAD = {
    'down': Canvas.of("""
.aaaaAAaaaaa..
aaaaAaaaaaaaa.
aaaaaaaaaaaaaR
aaaaaaaaaaaaaR
waaaaaaaaaaaRm
wwaaawwwwaaawm
.wwwwwwwwwwmm.
..wwwwkkwwmm..
....mwwwmm....
"""),
    'right': Canvas.of("""
..aaaAAaaaa...
.aaaAaaaaaaa..
aaaaaaaaaaaaa.
aaaaaaaaaaaaa.
Raaaaaaaaaaaa.
RRawwaaaawwwwk
.Rmwwwwwwwwww.
..mmwwwwwwww..
....mmwwwm....
"""),
    'up': Canvas.of("""
.aaaaAAaaaaa..
aaaaAaaaaaaaa.
aaaaaaaaaaaaaR
aaaaaaaaaaaaaR
aaaaaaaaaaaaRR
aaaaaaaaaaaaRr
.aaaaaaaaaaRr.
..RaaaaaaRRr..
....rRRRrr....
"""),
}

# Up, as they are; half down in worry; flat back in panic. The place is that of the picture's corner, seen from the head.
EARS = {
    'calm': (Canvas.of("""
aa..........aa
aRa........aRa
aRRa......aRRa
aRRRa....aRRRa
"""), 0, -3),
    'worry': (Canvas.of("""
aaa............aaa
aRRaa........aaRRa
.aaRRa......aRRaa.
"""), -2, -1),
    'panic': (Canvas.of("""
..aa............aa..
.aRRaa........aaRRa.
aRRaa..........aaRRa
aaa..............aaa
"""), -3, 1),
}
EARS_ASIDE = {
    'calm': (Canvas.of("""
..aa....
.aRRa...
.aRRRa..
aaRRRaa.
"""), 2, -3),
    'worry': (Canvas.of("""
aaaa....
aRRRaa..
.aaRRaa.
"""), 0, -2),
    'panic': (Canvas.of("""
aaaaa..
aRRRRaa
.aaaaaa
"""), -4, 1),
}

TAIL = Canvas.of("""
....aaa..
..aaaaaa.
.aaAaaaaR
.aaaaaaaR
.waaaaaRR
wwwwaaRR.
wwwwwmR..
.wwmm....
""")
PUFFED = Canvas.of("""
..a..aa..a.
.aaaaaaaaa.
aaaAAaaaaaR
.aaAaaaaaRa
aaaaaaaaaRR
.waaaaaaRR.
wwwwwaaRRa.
.wwwwwmmR..
w.wwmm.m...
""")
COLLAR = Canvas.of("""
wwwRRwww
.wwRRww.
...rR...
""")

# Both eyes as (row, column, colour) in glasses whose rims stand at columns 2 to 5 and 8 to 11; the mouth lies below.
EYES = {
    'idle': [(2, 3, 'k'), (3, 3, 'k'), (2, 10, 'k'), (3, 10, 'k')],
    'happy': [(3, 2, 'k'), (2, 3, 'k'), (2, 4, 'k'), (3, 5, 'k'), (3, 8, 'k'), (2, 9, 'k'), (2, 10, 'k'), (3, 11, 'k')],
    'sad': [(3, 3, 'k'), (3, 4, 'k'), (3, 9, 'k'), (3, 10, 'k'), (4, 3, 'c'), (4, 10, 'c'), (0, 4, 'r'), (0, 9, 'r')],
    'angry': [(2, 3, 'k'), (3, 4, 'k'), (3, 3, 'k'), (2, 10, 'k'), (3, 9, 'k'), (3, 10, 'k'), (0, 3, 'r'), (1, 5, 'r'), (1, 8, 'r'), (0, 10, 'r')],
    'worry': [(2, 4, 'k'), (3, 4, 'k'), (2, 9, 'k'), (3, 9, 'k'), (0, 4, 'r'), (0, 9, 'r')],
    'shock': [(2, 3, 'k'), (2, 4, 'k'), (3, 3, 'k'), (3, 4, 'k'), (2, 9, 'k'), (2, 10, 'k'), (3, 9, 'k'), (3, 10, 'k')],
    'whiteEye': [],
    'content': [(3, 2, 'k'), (3, 3, 'k'), (3, 4, 'k'), (3, 9, 'k'), (3, 10, 'k'), (3, 11, 'k')],
}
CLOSED = [(3, 3, 'k'), (3, 4, 'k'), (3, 9, 'k'), (3, 10, 'k')]
MOUTHS = {'shock': 'open', 'whiteEye': 'open', 'happy': 'smile', 'content': 'smile'}


def face(eyes, look=0, lift=0, mouth=None):
    out = Canvas(16, 8)
    for left in (2, 8):
        for x in range(4):
            out.put(left + x + 1 + look // 2, 1, 'd').put(left + x + 1 + look // 2, 4, 'd')
        for y in (2, 3):
            for x in range(4):
                out.put(left + x + 1 + look // 2, y, 'w')
    out.put(7 + look // 2, 2, 'd').put(8 + look // 2, 2, 'd')
    for y, x, colour in eyes:
        out.put(x + 1 + look, y - (lift if y > 1 else 0), colour)
    if mouth == 'open':
        out.rect(7, 7, 2, 1, 'r')
    if mouth == 'smile':
        out.put(6, 6, 'm').put(9, 6, 'm')
    return out


def joxxi(direction, step=None, mood='calm', squash=0, wide=0, sway=0, eyes=None, arms=(), run=False, lean=0, mouth=None, tail=True):
    """Arms go from shoulder to hand, seen from the corner of the head; `lean` moves the head ahead of the feet."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT, GROUND - 19 + (-1 if run and step in (1, 4) else 0)
    brush = PUFFED if mood == 'panic' else TAIL
    if tail and direction != 'up':
        if direction == 'right':
            out.paste(brush.mirrored() if run else brush, ox - 6 - (2 if mood == 'panic' else 0) - (1 if run else 0), top + 9 + squash + (0 if sway <= 0 else 1))
        else:
            out.paste(brush.mirrored(), ox + 9, top + 9 + squash + (1 if sway > 0 else 0))
    if direction == 'right':
        out.paste(STRIDE['stand'] if step is None else STRIDE['run' if run else 'walk'][step], ox, top + 17)
    else:
        lifts = (0, 0) if step is None else ((0, -1), (0, -2), (0, -1), (-1, 0), (-2, 0), (-1, 0))[step]
        if run:
            lifts = (lifts[0] * 2, lifts[1] * 2)
        out.paste(BOOT, ox + 3, top + 17 + lifts[0])
        out.paste(BOOT.mirrored().recoloured({'o': 'E'}), ox + 7, top + 17 + lifts[1])
    cloak = CLOAK[direction].recoloured(CLOTH)
    if wide:
        cloak = widened(cloak, wide).recoloured(CLOTH)
    out.paste(cloak, ox - wide, top + 10 + squash, [0, 0, 0, 0, 0, sway, sway])
    out.rect(0, GROUND + 1, CELL, CELL, '.')
    if direction == 'down':
        out.paste(COLLAR, ox + 2, top + 9 + squash)
    if tail and direction == 'up':
        out.paste(brush, ox + 2 + sway, top + 11 + squash)
    hx, hy = ox - 1 + lean, top + 1 + squash
    ears, x, y = (EARS_ASIDE if direction == 'right' else EARS)[mood]
    if direction == 'up':
        ears = ears.recoloured({'R': 'a'})
    out.paste(ears, hx + x, hy + y)
    out.paste(HEAD[direction], hx, hy)
    if eyes is not None and direction != 'up':
        out.paste(face(eyes, mouth=mouth), hx - 1 + (2 if direction == 'right' else 0), hy + 1)
    for x0, y0, x1, y1 in arms:
        out.line(ox + x0, top + y0 + squash, ox + x1, top + y1 + squash, 'B')
        out.line(ox + x0, top + y0 + 1 + squash, ox + x1, top + y1 + 1 + squash, 'b')
        out.rect(ox + x1, top + y1 + squash, 2, 2, 'E')
    return out


CURL = Canvas.of("""
...aa......aa.........
..aRRa....aRRa........
..aRRRaaaaRRRaaa......
..aaaaAAaaaaaaaaaa....
.aaaaAaaaaaaaaaaaaaa..
.aaaaaaaaaaaaaaBBaaaa.
.aaaaaaaaaaaaBBBBBaaaR
.waaaaaaaaaawBBBBBaaaR
.wwaawwwwaawwbbBBaaaRR
..wwwwkkwwwaaaaaaaaRR.
..aawwwwaaaaaaaaaaRR..
.wwwaaaaaaaaaaaRRRr...
..wwwwwmmaaRRRRr......
""")
BOOK = Canvas.of("""
.BBBB..BBBB.
BwwwwBBwwwwB
BwmmwwwwmmwB
BwwwwwwwwwwB
.bbbbbbbbbb.
""")


def curled(eyes, breath):
    out = Canvas(CELL, CELL)
    out.paste(CURL, LEFT - 5, GROUND - 12, [1 if breath else 0, 1 if breath else 0, 0])
    for x in (LEFT - 1, LEFT + 5):
        out.line(x - 1, GROUND - 6, x + 1, GROUND - 6, 'k')
        if eyes:
            out.put(x, GROUND - 7, 'k').put(x, GROUND - 5, 'c')
    return out.outlined()


def reading(page):
    out = joxxi('down', eyes=EYES['content'], mouth='smile')
    out.paste(BOOK, LEFT, GROUND - 9)
    if page:
        out.line(LEFT + 6, GROUND - 10, LEFT + 8, GROUND - 8, 'w')
    return out.outlined()


def sitting(swing, eyes='idle', squash=2):
    """On an edge, with her boots in the air."""
    out = joxxi('down', eyes=EYES[eyes], squash=squash, sway=swing)
    out.paste(BOOT, LEFT + 2, GROUND - 2 - swing)
    out.paste(BOOT.mirrored(), LEFT + 8, GROUND - 3 + swing)
    return out.outlined()


def stuck(mood, eyes, arm=None):
    """Half of her has come through a hole in the fence."""
    fox = joxxi('down', mood=mood, eyes=EYES[eyes], tail=False, arms=[arm] if arm else [(1, 12, -2, 15), (9, 12, 12, 15)])
    fox.rect(0, GROUND - 3, CELL, CELL, '.')
    out = Canvas(CELL, CELL)
    for x in range(6, 42):
        plank = (x - 6) % 6
        for y in range(GROUND - 17 + (1 if plank in (0, 5) else 0), GROUND + 1):
            out.put(x, y, 'e' if plank == 5 else 'E' if plank == 0 or (x * 7 + y) % 23 == 0 else 'o')
    out.rect(6, GROUND - 13, 36, 2, 'E').rect(6, GROUND - 5, 36, 2, 'E')
    out.ellipse(LEFT + 6, GROUND - 5, 9, 6, 'e')
    out.paste(fox.outlined())
    return out.outlined()


def poking(reach):
    out = joxxi('right', squash=2, mood='worry', eyes=EYES['worry'], lean=1)
    out.line(LEFT + 9, GROUND - 5, LEFT + 14 + reach, GROUND - 3, 'O')
    out.rect(LEFT + 8, GROUND - 6, 2, 2, 'E')
    return out.outlined()


def shaking(lift):
    """She has the hero by his collar."""
    out = joxxi('down', squash=-1, mood='panic', eyes=EYES['whiteEye'], mouth='open').outlined()
    hero = Canvas(CELL, CELL).paste(LYING, LEFT - 6 + lift, GROUND - 7 - 2 * lift, [0, 0, 0, 0, -lift, -lift, -lift, 0, 0])
    out.paste(hero.outlined())
    return out.rect(LEFT + 3 + lift, GROUND - 5 - lift, 2, 2, 'E').rect(LEFT + 8 + lift, GROUND - 5 - lift, 2, 2, 'E')


def clinging(flutter):
    out = joxxi('down', mood='panic', eyes=EYES['whiteEye'], mouth='open', sway=flutter, wide=1)
    return out.turned().turned().turned().outlined()


def poses():
    """What she does in one place of the story alone, each looking one way."""
    spread = [(2, 12, -4, 11), (9, 12, 14, 11)]
    for i, step in enumerate((None, 0, None, 3)):
        yield 'sidle_%d' % i, joxxi('down', step, 'worry', eyes=EYES['worry'], arms=spread, tail=i % 2 == 0).outlined()
    for i in range(2):
        yield 'pushed_%d' % i, joxxi('down', i * 3, 'panic', eyes=EYES['whiteEye'], mouth='open', arms=[(2, 12, -4, 8 + i), (9, 12, 14, 9 - i)], lean=2).outlined()
        yield 'push_%d' % i, joxxi('right', i * 3, 'worry', eyes=EYES['angry'], lean=2 + i, arms=[(7, 12, 12 + i, 9), (7, 14, 12 + i, 13)]).outlined()
        yield 'lever_%d' % i, joxxi('up', arms=[(1, 12, 1, 4 + 4 * i), (9, 12, 9, 4 + 4 * i)]).outlined()
        yield 'read_%d' % i, reading(i)
        yield 'sit_%d' % i, sitting(i)
        yield 'chair_%d' % i, sitting(0, 'content' if i else 'happy', 3)
        yield 'lie_%d' % i, curled(True, i)
        yield 'sleep_%d' % i, curled(False, i)
        yield 'poke_%d' % i, poking(4 * i)
        yield 'shake_%d' % i, shaking(i)
        yield 'cling_%d' % i, clinging(i)
        yield 'blush_%d' % i, joxxi('down', mood='worry', eyes=EYES['shock' if i == 0 else 'whiteEye'], arms=[(1, 13, 3, 9), (9, 13, 7, 9)]).outlined()
    yield 'stuck_0', stuck('calm', 'worry')
    yield 'stuck_1', stuck('calm', 'happy', (9, 12, 13, 3))
    yield 'stuck_2', stuck('worry', 'shock', (9, 12, 14, 12))
    yield 'stuck_3', stuck('panic', 'content')
    yield 'throw_0', joxxi('down', mood='worry', eyes=EYES['sad'], arms=[(1, 12, -2, 14), (9, 12, 13, 3)]).outlined()
    yield 'throw_1', joxxi('down', mood='panic', eyes=EYES['angry'], mouth='open', squash=1, arms=[(1, 12, -3, 10), (8, 12, 10, 17)]).outlined()
    yield 'throw_2', joxxi('down', mood='worry', eyes=EYES['sad'], squash=1).outlined()
    for i, picture in enumerate((CURL, CURL.turned(), CURL.flipped())):
        yield 'dodge_%d' % i, Canvas(CELL, CELL).paste(picture, LEFT + 6 - picture.w // 2, GROUND + 1 - picture.h).outlined()


MOODS = {'': ('calm', 'idle'), '_Panic': ('panic', 'whiteEye'), '_Worry': ('worry', 'worry'), '_EyesClosed': ('calm', None)}


def frames(direction):
    sway = 1 if direction != 'right' else -1
    yield 'idle_%s_0', joxxi(direction)
    yield 'idle_%s_1', joxxi(direction, sway=sway)
    for i in range(6):
        yield 'walk_%%s_%d' % i, joxxi(direction, i, sway=(0, 1, 1, 0, -1, -1)[i])
    yield 'jump_%s_0', joxxi(direction, 1, wide=2, mood='panic')
    yield 'jump_%s_1', joxxi(direction, squash=3, wide=1)
    for suffix, (mood, eyes) in MOODS.items():
        look = {'mood': mood, 'eyes': EYES[eyes] if eyes else CLOSED}
        for i in range(2):
            yield 'stand_%%s%s_%d' % (suffix, i), joxxi(direction, sway=sway * i, **look)
        for i in range(6):
            yield 'go_%%s%s_%d' % (suffix, i), joxxi(direction, i, sway=(0, 1, 1, 0, -1, -1)[i], **look)
        for i in range(6):
            yield 'run_%%s%s_%d' % (suffix, i), joxxi(direction, i, sway=(0, 1, 1, 0, -1, -1)[i], run=True, lean=2 if direction == 'right' else 0, **look)


def build(folder):
    sheet = Sheet('joxxi', (0.5, 0.125), 1024, 'Faces have their place on the head by their middle.')
    for direction in ('down', 'up', 'right', 'left'):
        for name, picture in frames('right' if direction == 'left' else direction):
            picture = cut(picture.outlined(), 8)
            sheet.add(name % direction, picture.mirrored() if direction == 'left' else picture)
    for name, picture in poses():
        sheet.add(name, cut(picture, 6), (0.5, 6 / 36))
    faces = [(CLOSED, 0, None)]
    for name, eyes in EYES.items():
        faces += [(eyes, 1, MOUTHS.get(name)), (eyes, 0, MOUTHS.get(name))]
    for number, (eyes, lift, mouth) in enumerate(faces):
        for look in (-1, 0, 1):
            sheet.add('face_%d' % (3 * number + look + 1), face(eyes, look, lift, mouth), (0.5, 0.5))
    sheet.write(folder)
