"""Alice and the hero in the dim world: she kicks him awake, holds him, and kicks him back up. Where they touch, one picture holds both."""
import folk
import hero
from folk import GROUND, HEAD, LEFT, body
from hero import CLOAK, STRIDE, Pose, cut, frame
from pixels import Canvas, Sheet
from rodazu import ALICE

CELL = 48
SHUT = 'pk'

# Her ears, when she leans on somebody.
EARS_BACK = Canvas.of("""
..pp......
.pwwpp....
pwRRwwpp..
.ppwRRRwp.
...ppwwwwp
.....pppp.
""")


def looks_aside(eyes):
    """Her face from the side, looking right. Pixels as (x, y, colour), seen from the head's corner."""
    return {
        'open': [(7, 5, 'k'), (7, 6, 'k'), (10, 5, 'k'), (10, 6, 'k'), (9, 8, 'E')],
        'happy': [(6, 6, 'k'), (7, 5, 'k'), (8, 6, 'k'), (10, 6, 'k'), (11, 5, 'k'), (9, 8, 'r'), (10, 8, 'r')],
        'shut': [(6, 6, 'E'), (7, 6, 'E'), (9, 6, 'E'), (10, 6, 'E'), (8, 8, 'O')],
        'up': [(7, 4, 'k'), (7, 5, 'k'), (10, 4, 'k'), (10, 5, 'k'), (9, 8, 'r'), (10, 8, 'r')],
    }[eyes]


def alice(eyes, stride=None, lift=0, head=(0, 0), arms=(), bend=None, ears=None, at=0):
    """From the side, looking right."""
    out = Canvas(CELL, CELL)
    ox, top = LEFT + at, GROUND - 19 + lift
    out.paste(stride or STRIDE['stand'], ox, GROUND - 2)
    out.paste(CLOAK['right'].recoloured(ALICE.cloth), ox, top + 10, bend)
    hx, hy = ox + head[0], top + head[1]
    picture, x, y = ears or ALICE.worn['right']
    out.paste(HEAD['right'].recoloured(ALICE.head), hx, hy).paste(picture, hx + x, hy + y)
    for x, y, colour in looks_aside(eyes):
        out.put(hx + x, hy + y, colour)
    for x0, y0, x1, y1 in arms:
        out.line(ox + x0, top + y0, ox + x1, top + y1, 'A').line(ox + x0, top + y0 + 1, ox + x1, top + y1 + 1, 'O')
        out.rect(ox + x1, top + y1, 2, 2, 'w')
    return out.rect(0, GROUND + 1, CELL, CELL, '.')


def embrace(breath, is_held):
    """She has thrown herself at him. First he only stands there; then he puts his cloak round her."""
    out = Canvas(CELL + 16, CELL)
    middle = 8 + LEFT
    top = GROUND - 19
    if is_held:
        pose = Pose(breath, (0, 1), [0, 0, 0, 0, 0, 0, 0], None, None, 'lag' if breath else 'rest', eyes=SHUT)
    else:
        pose = Pose(0, (1, 0), [1, 1, 1, 0, 0, 0, 0], (0, -1), None, 'tall', arms=[(9, 12, 13, 9 + breath)])
    out.paste(frame('down', pose), 8, 0)
    she = alice('shut', STRIDE['walk'][0], 2 + breath, (2, 0), bend=[2, 2, 1, 1, 0, 0, -1], ears=(EARS_BACK, -4, -1), at=-3).outlined()
    out.paste(she, -1, 0)
    # Her arm goes round him, and later his round her.
    out.line(middle - 1, top + 14 + breath, middle + 7, top + 13 + breath, 'A').line(middle - 1, top + 15 + breath, middle + 7, top + 14 + breath, 'O')
    out.rect(middle + 8, top + 13 + breath, 2, 2, 'w')
    if is_held:
        arm = Canvas(CELL, CELL)
        for y, colour in enumerate('aRr'):
            arm.line(middle - 4, top + 12 + breath + y, middle - 9, top + 13 + breath + y, colour)
        out.paste(arm.rect(middle - 11, top + 14 + breath, 2, 2, 'p').outlined())
    return out


KICK = Canvas.of("""
....nnddddddEE
....ee.....dEE
....eee......o
""")


def build(folder):
    sheet = Sheet('hugs', (0.5, 0.25), 512, 'People have their place at their feet; where two stand, it is the hero who has his.')
    for i in range(2):
        sheet.add('hug_%d' % i, embrace(i, False))
        sheet.add('held_%d' % i, embrace(i, True))
        sheet.add('alice_waits_%d' % i, alice('open', bend=[0, 0, 0, 0, 0, -i, -i]).outlined())
        sheet.add('alice_glad_%d' % i, alice('happy', bend=[0, 0, 0, 0, 0, -i, -i]).outlined())
        sheet.add('alice_waves_%d' % i, alice('up', lift=-i, arms=[(8, 13, 14 - i, 4 - i)]).outlined())
        sheet.add('alice_runs_%d' % i, alice('happy', STRIDE['run'][3 * i], -i, (2, 0), bend=[2, 2, 1, 1, 0, -1, -2], arms=[(6, 12, 13, 10)]).outlined())
    sheet.add('alice_draws_back', alice('open', STRIDE['run'][0], 1, (-2, 0), bend=[-1, -1, -1, 0, 0, 1, 1]).outlined())
    sheet.add('alice_kicks', alice('happy', KICK, 0, (-2, 0), bend=[-2, -1, -1, 0, 0, 0, 0]).outlined())
    # He has got as far as sitting, and looks at who has done it.
    sheet.add('hero_sits', frame('down', Pose(5, (-1, 0), None, (0, 0), None, 'lag', wide=2)))
    sheet.write(folder)
