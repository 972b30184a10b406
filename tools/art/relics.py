"""Who lives among the old stones: a man with a sword on his head, a girl whose sword flies, and what he keeps there."""
import random

from folk import BAND, LOCKS, LOCKS_ASIDE, Person, body, everywhere
from PIL import Image

from pixels import PALETTE, Canvas, Sheet, noise

# It goes in at the top. He says that it doesn't hurt.
HEAD_SWORD = Canvas.of("""
.....oE.....
.....Ao.....
...aAAAAo...
.....wm.....
.....wm.....
.....ws.....
.....wm.....
....RwmR....
...rRRRRr...
""")
SWORD_HEAD = Person({'R': 'd', 'r': 'n', 'a': 's', 'A': 'A', 's': 'o', 'd': 'E', 'n': 'e'}, {'e': 'E', 'E': 'o', 'o': 'O'},
                    everywhere(HEAD_SWORD, 0, -7))
REMOTE = Canvas.of("""
...s....
...s....
.kkkkkk.
.kRkAAk.
.kkkkkk.
""")
REMOTE_LIT = REMOTE.recoloured({'R': 'A', 's': 'w'})

SWORD_GIRL = Person({'R': 'B', 'r': 'b', 'a': 'c', 'A': 'w', 's': 'n', 'd': 'n', 'n': 'k'}, {'e': 'm', 'E': 'w', 'o': 'w'},
                    {'down': (BAND.recoloured({'A': 'R', 'a': 'r'}), 2, 2), 'right': (BAND.recoloured({'A': 'R', 'a': 'r'}), 2, 2)},
                    {'down': (LOCKS.recoloured({'n': 'm'}), 0, 4), 'right': (LOCKS_ASIDE.recoloured({'n': 'm'}), 0, 4)})
FLYING_SWORD = Canvas.of("""
....AA....
....oo....
....EE....
.aAAAAAAo.
.o..ww..E.
....wwm...
....wwm...
....wcm...
....wcm...
....wwm...
....wcm...
....wcm...
....wwm...
....wwm...
.....wm...
.....ws...
.....s....
""")


HAND = Canvas.of("""
pp
pO
""").framed()


KNIFE = Canvas.of("""
EEowwwwww.
.Eowwmmmww
""")


GLASSES = Canvas.of("""
.AAA...AAA.
AwccAAAcwcA
AcwcA.AckcA
.AAA...AAA.
""")


def cape(frame):
    """It hangs behind him; then it lets go, from the collar down."""
    out = Canvas(30, 34)
    if frame < 2:
        for y in range(11):
            half = 5.5 + y * 0.3
            bend = (y / 6) * (1 if frame else -0.4)
            for x in range(int(15 - half + bend), int(15 + half + bend) + 1):
                out.put(x, 20 + y, 'RRrRRrR'[x % 7] if y < 10 else 'A')
        return out.outlined()
    fallen = frame - 2
    top, height, half = (19, 10, 9), (23, 7, 11), (27, 4, 12)
    top, height, half = (top, height, half)[fallen]
    for y in range(height):
        for x in range(30):
            if abs(x - 15) <= half - abs(y - height / 2) * 0.7:
                out.put(x, top + y, 'A' if y == height - 1 else 'RrRRr'[(x + y // 2 + fallen) % 5])
    return out.outlined()


def pipe():
    """Something drained the old halls through it once."""
    out = Canvas(34, 30)
    for y in range(6, 28):
        for x in range(5, 29):
            u = (x - 5) / 24
            out.put(x, y, 'ndsmsd'[int(u * 6)] if noise(x, y // 3, 8) > 0.16 else 'o')
    for y in (8, 9, 20, 21):
        for x in range(3, 31):
            out.put(x, y, 'dsmwsd'[int((x - 3) / 28 * 6)])
    out.ellipse(17, 6, 13, 4, lambda x, y, u, v: 's' if u * u + v * v > 0.6 else 'k')
    return out.outlined()


def slab():
    """It has been pushed aside from below, and a few steps lead down."""
    out = Canvas(50, 40)
    out.rect(6, 6, 30, 28, 's').rect(9, 9, 24, 22, 'k')
    for i in range(4):
        out.rect(10, 14 + i * 4, 22, 3, 'kndd'[i])
    for y in range(8, 36):
        for x in range(27 + y // 8, 43 + y // 8):
            out.put(x, y, 'd' if y > 32 else 'm' if noise(x // 3, y // 2, 4) > 0.3 else 's')
    out.paste(Canvas.of("..n..\n.nnn.\n..n..\n..n.."), 34, 16)
    return out.outlined()


def heap():
    """What he calls his collection."""
    out = Canvas(64, 36)
    rng = random.Random(5)
    for row in range(9):
        for _ in range(16 - row):
            x = 32 + rng.uniform(-1, 1) * (27 - row * 2.8)
            y = 32 - row * 3.1 + rng.uniform(-1, 1)
            kind = rng.randrange(4)
            if kind == 0:
                out.ellipse(x, y, 3, 3, lambda px, py, u, v: 'oOA'[min(2, max(0, int(1.6 - u - v)))])
            elif kind == 1:
                out.rect(int(x) - 3, int(y) - 2, 7, 4, rng.choice('dsbE'))
                out.rect(int(x) - 3, int(y) - 2, 7, 1, 'm')
            elif kind == 2:
                for i in range(8):
                    out.put(int(x) - 4 + i, int(y) - i // 2, 'wm'[i % 2])
            else:
                out.rect(int(x) - 2, int(y) - 3, 4, 5, rng.choice('RaBl'))
                out.put(int(x) - 1, int(y) - 3, 'w')
    return out.outlined()


def wire():
    """Twisted, a hand above the ground; whoever it belongs to gives it its colour."""
    out = Image.new('RGBA', (16, 9))
    for x in range(16):
        out.putpixel((x, 0), PALETTE['w' if x % 4 < 3 else 'm'] + (255,))
        out.putpixel((x, 1), PALETTE['m' if x % 4 < 2 else 's'] + (255,))
        out.putpixel((x, 8), PALETTE['k'] + (60,))
    return out


WIRE_POST = Canvas.of("""
..mm..
.mwms.
.AaAa.
.mssd.
.mmsd.
.mssd.
.mmsd.
.mssd.
.msdd.
mmssdd
.sddd.
""").framed()


def wire_posts():
    """One at each end. What lies between them stretches."""
    out = Canvas(WIRE_POST.w * 2 + 2, WIRE_POST.h)
    return out.paste(WIRE_POST).paste(WIRE_POST, WIRE_POST.w + 2)


def with_remote(lit):
    out = body('down', person=SWORD_HEAD, sway=lit)
    out.paste(REMOTE_LIT if lit else REMOTE, 12, 19)
    return out


def clapping(together):
    """Beside the stage. His arms stay under the cape."""
    out = body('right', person=SWORD_HEAD)
    for y in (20,) if together else (16, 22):
        out.paste(HAND, 20, y)
    return out.mirrored()


def build(folder):
    sheet = Sheet('relics', (0.5, 0.125), 512, 'People stand with their soles on their pivot.')
    for suffix, person in (('swordhead', SWORD_HEAD), ('swordgirl', SWORD_GIRL)):
        for way in ('down', 'up', 'right', 'left'):
            for i in range(2):
                picture = body('right' if way == 'left' else way, sway=i, person=person)
                sheet.add('%s_%s_%d' % (suffix, way, i), picture.mirrored() if way == 'left' else picture)
    for i in range(2):
        sheet.add('swordhead_rummage_%d' % i, body('up', squash=4 - i, sway=1 - 2 * i, person=SWORD_HEAD))
        sheet.add('swordhead_despair_%d' % i, body('down', squash=4 + i, person=SWORD_HEAD))
        sheet.add('swordhead_fiddle_%d' % i, with_remote(i))
        sheet.add('swordhead_clap_%d' % i, clapping(i))
    for i in range(5):
        sheet.add('cape_%d' % i, cape(i), (0.5, 0.06))
    sheet.add('flying_sword', FLYING_SWORD.outlined(), (0.5, 0.5))
    sheet.add('flying_sword_angry', FLYING_SWORD.recoloured({'c': 'R', 'A': 'R', 'a': 'r', 'o': 'r'}).outlined(), (0.5, 0.5))
    sheet.add('butter_knife', KNIFE.outlined(), (0.5, 0.5))
    sheet.add('glasses', GLASSES.outlined(), (0.5, 0.5))
    sheet.add('pipe', pipe(), (0.5, 0.07))
    sheet.add('slab', slab(), (0.42, 0.3))
    sheet.add('heap', heap(), (0.5, 0.1))
    sheet.add('wire', wire(), (0.5, 0.06))
    sheet.add('wire_posts', wire_posts(), (0.5, 0.15), (WIRE_POST.w, 0, WIRE_POST.w, 0))
    sheet.write(folder)
