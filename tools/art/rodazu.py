"""Rodazu at work, her axe, and her sister."""
import math

from folk import EARS_ASIDE, PEOPLE, Person, body, frames
from pixels import Canvas, Sheet, noise
from places import SLEEPER
from props import door

RODAZU = PEOPLE['rodazu']

# One ear has never learnt to stand.
DROOPING = Canvas.of("""
.mw.......
mRw..ww...
mRw.wRmww.
mRw..wRmmw
mRw...wRmm
mmw....wm.
.mw....w..
""")
ALICE = Person({'R': 'A', 'r': 'O', 'a': 'w', 'A': 'A', 's': 'w', 'd': 'w', 'n': 'm'}, {'e': 'O', 'E': 'p', 'o': 'w', 'p': 'w', 'O': 'p'},
               {'down': (DROOPING, 1, -5), 'right': (EARS_ASIDE.recoloured({'m': 'p'}), 2, -5), 'up': (DROOPING.mirrored().recoloured({'R': 'p', 'm': 'p'}), 1, -5)})

LOGS = Canvas.of("""
....OOo...
...OppEoo.
.OOopOEOOo
OppEoOppEo
OpOEoOpOEo
oOEeeoOEee
""").outlined()


def carrying(direction, step, sway=0):
    """To the right; the arms are somewhere under the wood."""
    out = Canvas(32, 32).paste(body('right', step, sway=sway, person=RODAZU))
    lift = (0, 1, 0, 0, 1, 0)[step] if step is not None else 0
    out.paste(LOGS, 14, 16 + lift)
    return out if direction == 'right' else out.mirrored()


def facing(way, sway=0):
    """She has stopped to talk, with the wood still in her arms."""
    out = Canvas(32, 32).paste(body(way, sway=sway, person=RODAZU))
    return out.paste(LOGS, 9, 18) if way == 'down' else out


def stooping(direction, wood):
    out = Canvas(32, 32).paste(body('right', squash=3, wide=1, person=RODAZU))
    if wood:
        out.paste(LOGS, 17, 20)
    return out if direction == 'right' else out.mirrored()


def sitting(swing):
    """On a rail, with her feet in the air."""
    out = Canvas(32, 32).paste(body('down', person=RODAZU))
    feet = Canvas(32, 32)
    for y in range(24, 32):
        for x in range(32):
            feet.put(x, y, out.get(x, y))
    return out.rect(0, 27, 32, 5, '.').paste(Canvas.of("""
kook.kook
kook.kook
koEk.koEk
.kk...kk.
"""), 11 + swing, 26)


def great_axe(glow):
    """Twice her size. It has never been explained to it that it is heavy."""
    out = Canvas(40, 50)
    for y in range(4, 47):
        x = 19 + round(math.sin(y / 9) * 0.8)
        out.rect(x, y, 3, 1, 'O').put(x, y, 'p').put(x + 2, y, 'E')
        if y % 5 == 0 and y > 28:
            out.rect(x, y, 3, 1, 'R')
    out.rect(18, 44, 5, 3, 'E').rect(18, 44, 4, 1, 'o')
    blade = Canvas(40, 50)
    for side in (-1, 1):
        for y in range(3, 25):
            for x in range(0, 17):
                # The edge is a circle, the back curves in towards the handle.
                edge = math.hypot((x + 3) / 19, (y - 13.5) / 11.5)
                hollow = x > 2 and abs(y - 13.5) > 4.5 + x * 0.62
                if edge > 1 or hollow:
                    continue
                colour = 'w' if edge > 0.9 else 'm' if edge > 0.76 else 's' if (x + y) % 7 else 'd'
                if edge < 0.42:
                    colour = 'd' if y > 13 else 's'
                blade.put(20 + side * (x + 2) if side > 0 else 20 - x - 2, y, colour)
    blade.rect(17, 9, 7, 10, 'd').rect(17, 9, 7, 1, 's').rect(17, 18, 7, 1, 'n')
    out.paste(blade)
    rune = 'A' if glow else 'a'
    for x, y in ((19, 11), (20, 12), (21, 11), (20, 13), (20, 14), (19, 15), (21, 15), (20, 16)):
        out.put(x, y, rune)
    return out.outlined()


STUMP = Canvas.of("""
...EoOOOOOOOOoE...
..oOppppppppppOo..
.oOppOOOOOOOOppOo.
.oOppppppppppppOE.
.ooOOppppppppOOoE.
.ooooOOOOOOOOooEE.
.oEooooEooooooEEe.
.oEoooooEoooooEEe.
.oEoooooEooEooEEe.
EoEooEooooEEooEEee
EoEooEooEooEoEEEee
""")


def axe_at_home():
    """It stands on one edge in a stump, and waits."""
    axe = great_axe(0).flipped()
    return Canvas(42, 56).paste(axe, 1, 0).rect(0, 44, 42, 12, '.').paste(Canvas(20, 13).paste(STUMP, 1, 1).outlined(), 11, 41)


CHEST_BODY = Canvas.of("""
bBBBBBBBBBBBBBBBBBBBBBBBBBBb
BcBBBBBBBBBBBBBBBBBBBBBBBBBb
BBBBBAABBBBBBAABBBBBBAABBBBb
BBBBARRABBBBARRABBBBARRABBBb
BBBBBAABBBBBBAABBBBBBAABBBBb
BBBBBLBBBBBBBLLBBBBBBLBBBBBb
BBBLLLBBBBBLLLBBBBBBBLLLBBBb
BBBBBBBBBBBBBBBBBBBBBBBBBBBb
bBBBBBBBBBBBBBBBBBBBBBBBBBbb
ebbbbbbbbbbbbbbbbbbbbbbbbbbe
ee........................ee
""")
LID = Canvas.of("""
..BccccccccccccccccccccccB..
.BcccBcccccccBccccccccBcccB.
BcBBBBBBBBBBBBBBBBBBBBBBBBcB
BBBBBBBBBBBBBAABBBBBBBBBBBBB
bbbbbbbbbbbbAEEAbbbbbbbbbbbb
""")
OPEN_LID = Canvas.of("""
.bbbbbbbbbbbbbbbbbbbbbbbbbb.
bnnnnnnnnnnnnnnnnnnnnnnnnnnb
bnddnnnnnnddnnnnnnnddnnnnnnb
bnnnnnnnnnnnnnnnnnnnnnnnnnnb
bbbbbbbbbbbbbbbbbbbbbbbbbbbb
""")
BLANKET = Canvas.of("""
nvvmmvvvvvmmvvvvvvmmvvvvvn
nvvvvvvvddddddddvvvvvvvvvn
ndvvvvddnnnnnnnnddvvvvvvdn
""")


def chest(state, alice=None):
    """closed, opening or open; what lies in it is a blanket with a hollow, or who makes it."""
    out = Canvas(34, 40)
    if state == 'closed':
        out.paste(CHEST_BODY, 3, 27).paste(LID, 3, 22)
        return out.outlined()
    if state == 'opening':
        out.paste(CHEST_BODY, 3, 27).paste(LID, 3, 18).rect(4, 23, 26, 4, 'A').rect(4, 24, 26, 2, 'w')
        return out.outlined()
    out.paste(OPEN_LID, 3, 17).paste(BLANKET, 4, 22).paste(BLANKET.recoloured({'v': 'd'}), 4, 24)
    if alice:
        out.paste(alice, 9, 5)
    return out.paste(CHEST_BODY, 3, 27).outlined()


def alice_in_chest(pose):
    """From the waist up. 0 has just woken, then she waves."""
    picture = body('down', person=ALICE)
    out = Canvas(24, 28)
    rise = (6, 2, 0, 0)[pose]
    for y in range(0, 27):
        for x in range(24):
            out.put(x - 3, y + rise - 2, picture.get(x + 3, y))
    eyes = [(2, 'O'), (5, 'O')] if pose == 0 else [(2, 'k'), (5, 'k')]
    for x, colour in eyes:
        out.put(x + 5, 15 + rise - 2, colour)
        if pose:
            out.put(x + 5, 14 + rise - 2, colour)
    if pose >= 2:
        arm = Canvas.of("""
.ww
.wm
AA.
A..
""" if pose == 2 else """
ww.
wm.
.AA
..A
""")
        out.paste(arm.outlined(), 15, 11 + rise)
    return out


CUP = Canvas.of("""
.w.m..
..w...
RRRRR.
rwRRwR
.RRRr.
""").framed()
TOY_BRICK = Canvas.of("""
.AAAAAA.
AaAaAaAa
RRRRRRRR
RRrRRrRR
rrrrrrrr
""").framed()
PAGE = Canvas.of("""
.wwwwww.
wwsswsww
wwwwwwwm
.wsswssm
.wwwwwwm
..mmmmm.
""").framed()
COBBLE = Canvas.of("""
..mmss..
.mmsssd.
mmssssdd
.ssssdd.
..dddd..
""").framed()
BOTTLE_CAP = Canvas.of("""
.ARA.
ARRRa
.aRa.
""").framed()


BEDROLL = Canvas.of("""
...wwwwwwwwww...
..wwwwwwwwwwwm..
..wmwwwwwwwwmm..
..mmmmmmmmmmmm..
.LLLLLLLLLLLLLl.
.LlLLLlLLLlLLLl.
.LLLLLLLLLLLLLl.
.LLLlLLLlLLLlLl.
.LLLLLLLLLLLLLl.
.LlLLLlLLLlLLLl.
.LLLLLLLLLLLLLl.
.LLLlLLLlLLLlLl.
.LLLLLLLLLLLLll.
..lllllllllllg..
""").framed()


def bedroll(eyes=None, sits=False):
    """For those who wake under the open sky. Somebody may lie in it, or sit up."""
    head = SLEEPER.copy()
    head.rows[3] = [eyes if c == 'E' and x in (4, 7) else c for x, c in enumerate(head.rows[3])]
    out = Canvas(18, 22).paste(BEDROLL, 0, 6)
    if not eyes:
        return out
    if not sits:
        out.rect(5, 13, 8, 6, 'L').rect(5, 13, 8, 1, 'y').rect(13, 14, 1, 5, 'l')
        return out.paste(head, 3, 7)
    out.paste(Canvas(10, 7).rect(1, 0, 6, 1, 'w').rect(0, 1, 8, 5, 'w').rect(0, 1, 1, 4, 'm').rect(7, 1, 1, 5, 'm').outlined(), 5, 8)
    out.rect(4, 14, 10, 4, 'L').rect(4, 14, 10, 1, 'y')
    return out.paste(Canvas(14, 8).paste(head, 1, 1).outlined(), 2, 1)


def golden_door():
    """Nobody hums behind it any more."""
    out = door(False, has_handle=False)
    for y in range(out.h):
        for x in range(out.w):
            if out.get(x, y) not in '.k' and (x in (out.w // 2 - 1, out.w // 2) or noise(x // 2, y // 2, 2) > 0.93):
                out.put(x, y, 'A' if noise(x, y, 4) > 0.3 else 'w')
    return out


def build(folder):
    sheet = Sheet('rodazu', (0.5, 0.125), 512)
    for way in ('right', 'left'):
        for i in range(2):
            sheet.add('stand_%s_%d' % (way, i), carrying(way, None, -i))
        for i in range(6):
            sheet.add('carry_%s_%d' % (way, i), carrying(way, i, (0, 1, 1, 0, -1, -1)[i]))
        for i, wood in enumerate((True, False)):
            sheet.add('stoop_%s_%d' % (way, i), stooping(way, wood))
    for way in ('down', 'up'):
        for i in range(2):
            sheet.add('stand_%s_%d' % (way, i), facing(way, i))
    for i, swing in enumerate((0, 1)):
        sheet.add('sit_%d' % i, sitting(swing))
    for direction in ('down', 'up', 'right', 'left'):
        for name, picture in frames('right' if direction == 'left' else direction, ALICE):
            sheet.add(name % (direction, '_alice'), picture.mirrored() if direction == 'left' else picture)
    for i in range(2):
        sheet.add('axe_%d' % i, great_axe(i), (0.5, 0.5))
    standing = [('chest', chest('closed')), ('chest_opening', chest('opening')), ('chest_open', chest('open'))]
    standing += [('chest_alice_%d' % i, chest('open', alice_in_chest(i))) for i in range(4)]
    standing += [('axe_at_home', axe_at_home()), ('cup', CUP), ('toy_brick', TOY_BRICK), ('page', PAGE), ('cobble', COBBLE), ('bottle_cap', BOTTLE_CAP)]
    standing += [('bedroll', bedroll()), ('bedroll_asleep', bedroll('E')), ('bedroll_awake', bedroll('k')), ('bedroll_up', bedroll('k', True))]
    standing += [('golden_door', golden_door()), ('humming_door', door(False, has_handle=False))]
    for name, picture in standing:
        sheet.add(name, picture, (0.5, round(1 / picture.h, 4)))
    sheet.write(folder)
