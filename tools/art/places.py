"""What people built and what grows far from the marsh: houses, furniture, ruins, other trees."""
import math

from pixels import Canvas, Sheet, noise, shade
from tiles import BRICKS, EDGES, T

ROOFS = {'red': 'erRa', 'blue': 'nbBc', 'straw': 'EoOA', 'grey': 'knds', 'green': 'Ggll', 'violet': 'ervm'}


def wall(out, left, top, right, bottom, kind):
    for y in range(top, bottom):
        for x in range(left, right):
            if kind == 'stone':
                colour = BRICKS.rows[y % T][x % T]
            elif kind == 'planks':
                colour = 'e' if (y - top) % 5 == 4 else 'O' if (y - top) % 5 == 0 else 'E' if noise(x // 4, y // 5, 3) < 0.12 else 'o'
            else:
                colour = 'p' if noise(x // 2, y // 2, 6) > 0.06 else 'O'
            out.put(x, y, colour)
    if kind == 'plaster':                     # beams, with slanting ones beside the corners
        for x in (left, right - 3, *range(left + 22, right - 20, 26)):
            out.rect(x, top, 3, bottom - top, 'E').rect(x, top, 1, bottom - top, 'o')
        middle = (top + bottom) // 2
        out.rect(left, middle, right - left, 2, 'E').rect(left, middle, right - left, 1, 'o')
    out.rect(left, top, right - left, 3, 'e')       # the eaves' shadow
    out.rect(left, bottom - 4, right - left, 1, 's').rect(left, bottom - 3, right - left, 3, 'd')
    for x in range(left + 3, right, 7):
        out.rect(x, bottom - 4, 1, 4, 'n')


def window(out, x, y, lit, shutters='b'):
    out.rect(x, y, 12, 12, 'e').rect(x + 1, y + 1, 10, 10, 'A' if lit else 'b')
    out.rect(x + 1, y + 1, 10, 2, 'a' if lit else 'n').rect(x + 2, y + 4, 3, 3, 'w' if lit else 'B')
    out.rect(x + 5, y + 1, 1, 10, 'E').rect(x + 1, y + 6, 10, 1, 'E')
    out.rect(x - 1, y + 12, 14, 1, 'O').rect(x - 1, y + 13, 14, 1, 'E')
    for side in (x - 5, x + 13):
        out.rect(side, y, 4, 12, shutters)
        for j in range(1, 12, 3):
            out.rect(side, y + j, 4, 1, 'n')


def entrance(out, x, bottom, colour='oOE'):
    """16 wide, 22 high, with a step."""
    out.rect(x, bottom - 22, 16, 20, 'e').rect(x + 1, bottom - 21, 14, 19, 'd')
    out.rect(x + 2, bottom - 20, 12, 18, colour[0])
    for i in (2, 6, 10):
        out.rect(x + i, bottom - 20, 1, 18, colour[1]).rect(x + i + 3, bottom - 20, 1, 18, colour[2])
    out.rect(x + 2, bottom - 16, 12, 1, 'n').rect(x + 2, bottom - 7, 12, 1, 'n')
    out.rect(x + 11, bottom - 11, 2, 2, 'A')
    return out.rect(x - 1, bottom - 2, 18, 1, 'm').rect(x - 1, bottom - 1, 18, 1, 's')


def roof(out, left, top, right, bottom, ramp):
    """Shingles in rows, narrower towards the ridge."""
    for y in range(top, bottom):
        inset = int((bottom - y) * 0.28)
        for x in range(left + inset, right - inset):
            row, v = (y - top) // 4, (y - top) % 4
            u = (x + row % 2 * 3) % 6
            light = 0.62 - 0.3 * (x - left) / (right - left) + 0.22 * (noise((x + row % 2 * 3) // 6, row, 4) - 0.5)
            light += {0: 0.2, 3: -0.32}.get(v, 0) - (0.22 if u == 5 else 0)
            out.put(x, y, shade(ramp, max(0, min(0.99, light))))
    inset = int((bottom - top) * 0.28)
    out.rect(left + inset - 1, top - 1, right - left - inset * 2 + 2, 2, ramp[-1])
    return out.rect(left, bottom - 1, right - left, 1, ramp[0])


def house(tiles, kind, colour, door, windows, chimney=None, lit=False, storeys=1, sign=None):
    """So many tiles wide; door and windows by their distance from the left in pixels."""
    w, tall = tiles * T, 28 * storeys
    out = Canvas(w, 44 + tall + 2)
    eaves = 42
    if chimney is not None:
        out.rect(chimney, 2, 9, 24, 'd').rect(chimney, 2, 4, 24, 's').rect(chimney - 1, 2, 11, 3, 'm').rect(chimney + 1, 2, 7, 1, 'k')
        for y in range(8, 24, 4):
            out.rect(chimney, y, 9, 1, 'n')
    wall(out, 5, eaves - 2, w - 5, out.h - 1, kind)
    roof(out, 1, 10, w - 1, eaves, ROOFS[colour])
    for storey in range(storeys):
        for x in windows:
            if storey == storeys - 1 and door is not None and abs(x + 2 - door) < 20:
                continue
            window(out, x, eaves + 4 + storey * 28, lit, ROOFS[colour][1])
    if door is not None:
        entrance(out, door, out.h - 1)
    if sign:
        x = (door or 0) + 19
        out.rect(x, out.h - 27, 12, 1, 'k').rect(x + 1, out.h - 25, 10, 9, 'e').rect(x + 2, out.h - 24, 8, 7, 'O')
        out.paste(Canvas.of(sign), x + 3, out.h - 23)
    return out.outlined()


BOWL = "..w...\n.w.w..\nRRRRRR\nrRRRRr\n.rrrr."
SWORD = "....m.\n...ms.\nA.ms..\n.As...\nE.A..."


def lighthouse():
    out = Canvas(44, 132)
    for y in range(34, 130):
        half = 12 + (y - 34) * 0.075
        for x in range(int(22 - half), int(22 + half)):
            u = (x - 22) / half
            band = (y - 34) // 16 % 2
            out.put(x, y, shade('erRRa' if band else 'dsmww', max(0, min(0.99, 0.72 - 0.45 * (u + 0.3)))))
    out.rect(7, 31, 30, 2, 's').rect(7, 33, 30, 2, 'd')
    for x in range(7, 37, 4):
        out.rect(x, 25, 1, 6, 'n')
    out.rect(7, 25, 30, 1, 'n').rect(13, 13, 18, 18, 'A').rect(16, 15, 8, 14, 'w')
    for x in (13, 19, 25, 30):
        out.rect(x, 13, 1, 18, 'n')
    for y in range(2, 14):
        out.rect(22 - y, y, y * 2, 1, 'R' if y % 3 else 'r')
    out.rect(21, 0, 2, 3, 'n')
    for y in (56, 84):
        out.rect(19, y, 7, 10, 'n').rect(20, y + 1, 5, 8, 'A')
    entrance(out, 14, 130, 'bBn')
    return out.outlined()


def limb(out, x, y, angle, length, thick, seed, colours):
    """A bare branch that forks until it is too thin."""
    if length < 3:
        return
    steps = int(length)
    for i in range(steps):
        angle += (noise(i, seed, 3) - 0.5) * 0.25
        x, y = x + math.cos(angle), y - math.sin(angle)
        for k in range(max(1, round(thick))):
            out.put(x + k - thick / 2, y, colours[0] if k == 0 and thick > 1.5 else colours[2] if k >= thick - 1.5 and thick > 2.5 else colours[1])
    for turn in (0.55, -0.6):
        limb(out, x, y, angle + turn + (noise(seed, 7) - 0.5) * 0.5, length * (0.62 + 0.2 * noise(seed, 9)), thick * 0.6, seed * 2 + (turn > 0), colours)


def bare_tree(seed, colours, eyes=False):
    out = Canvas(80, 76)
    limb(out, 40, 72, math.pi / 2 + (noise(seed, 1) - 0.5) * 0.2, 20, 7, seed, colours)
    for x, reach in ((33, 3), (36, 4), (43, 4), (46, 2)):
        out.rect(x, 74 - reach, 2, reach, colours[1]).rect(x, 74 - reach, 1, 1, colours[0])
    if eyes:
        out.paste(Canvas.of("RR.RR\nkA.Ak"), 38, 59).paste(Canvas.of("k.k.k\n.k.k."), 38, 63)
    return out.outlined()


def palm():
    out = Canvas(52, 62)
    for i in range(40):
        x = 24 + 8 * math.sin(i / 26)
        out.rect(x, 59 - i, 5, 1, 'E' if i % 4 == 0 else 'o').rect(x, 59 - i, 1, 1, 'O').rect(x + 4, 59 - i, 1, 1, 'E')
    for angle, length in ((0.15, 21), (0.9, 18), (1.6, 13), (2.3, 18), (3.0, 21), (-0.35, 15), (3.5, 15)):
        for i in range(length):
            t = i / length
            x, y = 34 + math.cos(angle) * i, 19 - math.sin(angle) * i + 12 * t * t
            for k in range(int(5 * math.sin(math.pi * min(1, t + 0.12))) + 1):
                out.put(x, y + k, 'y' if k == 0 else 'L' if k < 2 else 'l' if (i + k) % 3 else 'g')
    return out.paste(Canvas.of(".EE.\nEOoe\n.ee."), 31, 21).outlined()


def column(height, broken):
    out = Canvas(16, height + 8)
    for y in range(4 if not broken else 4, height + 2):
        for x in range(3, 13):
            if broken and y < 4 + 5 * noise(x // 2, height):
                continue
            out.put(x, y, 'msssddddnn'[x - 3] if x % 3 else 'ssddddnnnn'[x - 3])
    if not broken:
        out.rect(1, 1, 14, 2, 'm').rect(1, 3, 14, 2, 's').rect(2, 5, 12, 1, 'n')
    out.rect(1, height + 2, 14, 2, 'm').rect(0, height + 4, 16, 3, 'd')
    return out.paste(Canvas.of("L.\nlL\ngl"), 2, height).framed()


def ruined_wall(ends):
    """What is left of a wall, two courses high; it joins like a fence."""
    out = Canvas(T, 28)
    for y in range(2, 26):
        for x in range(T):
            if y < 18 and y < 3 + 6 * noise(x // 3, len(ends), 8) + (5 if 'w' in ends and x < 4 else 0) + (5 if 'e' in ends and x > 11 else 0):
                continue
            if y >= 20 and 's' in ends:
                continue
            out.put(x, y, 's' if y < 6 else BRICKS.rows[(y + 3) % T][x])
    if 's' in ends:
        out.rect(0, 18, T, 1, 'n').rect(0, 19, T, 1, 'k')
        for x in range(0, T, 3):
            out.rect(x, 18 - x % 2, 1, 2 + x % 2, 'l')
    return out


def shelf(seed):
    out = Canvas(16, 40)
    out.rect(0, 0, 16, 40, 'E').rect(0, 1, 16, 2, 'O').rect(0, 0, 1, 40, 'o').rect(1, 4, 14, 33, 'k')
    for row in range(3):
        base, x = 13 + row * 11, 1
        while x < 13:
            wide, tall = 2 + int(noise(x, row, seed) * 2), 7 + int(noise(x, row, seed + 1) * 3)
            colour = 'rRbBlgvaEOm'[int(noise(x, row, seed + 2) * 11)]
            if noise(x, row, seed + 3) > 0.08:
                out.rect(x, base - tall, wide, tall, colour).rect(x + wide - 1, base - tall, 1, tall, 'k' if wide > 2 else colour)
                out.rect(x, base - tall + 2, wide - 1, 1, 'A')
            x += wide
        out.rect(1, base, 14, 1, 'O').rect(1, base + 1, 14, 1, 'E')
    return out.rect(0, 38, 16, 2, 'e').outlined()


def table(wide):
    out = Canvas(wide, 20)
    out.rect(0, 2, wide, 9, 'O').rect(0, 2, wide, 1, 'p').rect(0, 11, wide, 3, 'E').rect(0, 11, wide, 1, 'o')
    for y in (5, 8):
        out.rect(2, y, wide - 4, 1, 'o')
    return out.rect(1, 14, 3, 5, 'E').rect(wide - 4, 14, 3, 5, 'E').outlined()


CHAIR = Canvas.of("""
.OooE.
OoEEoE
OoEEoE
OooooE
OppppE
OoooOE
EEEEEE
E....E
E....E
""").framed()
STOOL = Canvas.of("""
.OOpOO.
OppppOE
EOOOOEE
.EEEEE.
.E.E.E.
.E...E.
""").framed()
BARREL = Canvas.of("""
..OOppOO..
.OooooooE.
nsssssdddn
OooOooEoEE
OooOooEoEE
OooOooEoEE
nsssssdddn
OooOooEoEE
OooOooEoEE
.ssssddnn.
..EEEEEE..
""").framed()
POT = Canvas.of("""
..aaOO..
..EEEE..
.aOooEE.
aOoooEEe
aOooooEe
.OoooEe.
..oEEe..
""").framed()
BED = Canvas.of("""
OooooooooooooooE
OoOOOOOOOOOOOOoE
OmwwwwwwwwwwwwmE
OwwwwwwwwwwwwwwE
OwmwwwwwwwwwwmwE
OmmmmmmmmmmmmmmE
ORRRRRRRRRRRRRrE
ORRaRRRaRRRaRRrE
ORRRRRRRRRRRRRrE
ORaRRRaRRRaRRRrE
ORRRRRRRRRRRRRrE
ORRaRRRaRRRaRRrE
ORRRRRRRRRRRRRrE
ORRRRRRRRRRRRRrE
OrrrrrrrrrrrrrrE
OoooooooooooooEE
OoOOOOOOOOOOOOoE
EEEEEEEEEEEEEEEE
Ee............eE
""").framed()
SLEEPER = Canvas.of("""
...eeeeee...
..eeEEeeeee.
.eeEooooEee.
.eEpEppEpEe.
..eappppae..
...OppppO...
""")


def occupied_bed(eyes, sits):
    """Someone lies in it under the blanket, or sits up."""
    head = SLEEPER.copy()
    head.rows[3] = [eyes if c == 'E' and x in (4, 7) else c for x, c in enumerate(head.rows[3])]
    out = Canvas(18, 26).paste(BED, 0, 5)
    if not sits:
        out.rect(5, 13, 8, 8, 'R').rect(5, 13, 8, 1, 'a').rect(4, 14, 1, 6, 'a').rect(13, 14, 1, 7, 'r').rect(5, 20, 8, 1, 'r')
        return out.paste(head, 3, 7)
    out.paste(Canvas(10, 7).rect(1, 0, 6, 1, 'w').rect(0, 1, 8, 5, 'w').rect(0, 1, 1, 4, 'm').rect(7, 1, 1, 5, 'm').outlined(), 5, 8)
    out.rect(4, 14, 10, 5, 'R').rect(4, 14, 10, 1, 'a').rect(4, 19, 10, 1, 'r')
    return out.paste(Canvas(14, 8).paste(head, 1, 1).outlined(), 2, 1)


def gate(sunk):
    """Iron bars between two posts; they sink into the ground."""
    out = Canvas(32, 34)
    for x in range(7, 26, 4):
        out.rect(x, 6 + sunk, 2, 26 - sunk, 's').rect(x + 1, 6 + sunk, 1, 26 - sunk, 'd')
        out.put(x, 5 + sunk, 'm')
        out.put(x + 1, 5 + sunk, 's')
    for y in (11, 25):
        if y + sunk < 31:
            out.rect(5, y + sunk, 22, 2, 'd').rect(5, y + sunk, 22, 1, 's')
    out = out.outlined()
    out.rect(0, 32, 32, 2, '.').rect(5, 31, 22, 1, 'k')
    for x in (0, 26):
        post = Canvas(6, 32).rect(0, 2, 6, 30, 'd').rect(0, 2, 2, 30, 's').rect(5, 2, 1, 30, 'n').rect(0, 0, 6, 3, 'm').rect(0, 3, 6, 1, 'n')
        for y in range(9, 32, 6):
            post.rect(0, y, 6, 1, 'n')
        out.paste(post, x, 1)
    return out


CANDLES = Canvas.of("""
..A...A...A..
..a...a...a..
..w...w...w..
..w...m...w..
.OAa.AOa.AaO.
...OA.a.aO...
....OAaO.....
......a......
......a......
......O......
......a......
......a......
......O......
......a......
......a......
.....AaO.....
....AaaOO....
...EEEEEEE...
""").framed()
GRAVE = Canvas.of("""
...msss...
..mssssdd.
.mssddssdn
.sssddssdn
.sddddddnn
.sssddssdn
.sssddssdn
.sssssssdn
.ssssssddn
LlsssssdnL
glgLldLglg
""").framed()
WELL = Canvas.of("""
....ErrRRRRRRrr.....
..ErRRRaRRRRaRRRrr..
ErRRaRRRRRaRRRRRaRrr
eEEEEEEEEEEEEEEEEEEe
...OE...kk.....OE...
...OE...kk.....OE...
...OE..OooE....OE...
...OE..OooE....OE...
..mssssssssssssssd..
.msnkkkkkkkkkkkknsd.
msnkkkbbbbbbbbkkknsn
mssnnkkkkkkkkkknnddn
msssdssssndssssdsddn
dsssdssssndssssdsdnn
ddddndddddnddddnddnn
msdssssndsssssndssdn
dddddddnddddddndddnn
.nnnnnnnnnnnnnnnnnn.
""").framed()


def crystals(ramp):
    out = Canvas(22, 24)
    for x, base, tall, lean in ((5, 21, 12, -0.25), (16, 21, 13, 0.22), (11, 22, 20, 0.02)):
        for i in range(tall):
            half = min(3.2, (tall - i) * 0.7)
            for k in range(int(-half), int(half) + 1):
                out.put(x + lean * i + k, base - i, ramp[3] if k < -1 else ramp[2] if k < 1 else ramp[1])
    return out.outlined()


def stalagmite():
    out = Canvas(18, 28)
    for x, tall, half in ((5, 13, 4), (13, 9, 3), (9, 25, 5)):
        for i in range(tall):
            reach = half * (1 - i / tall) ** 0.7
            for k in range(int(-reach), int(reach) + 1):
                out.put(x + k, 26 - i, shade('kndsm', 0.62 - k / half * 0.4 - (0.15 if i % 5 == 0 else 0)))
    return out.outlined()


def giant_sword():
    """Taller than any house, stuck in the ground."""
    out = Canvas(64, 150)
    for y in range(44, 146):
        for x in range(22, 42):
            u = x - 22
            out.put(x, y, 'w' if u == 0 else 'm' if u < 6 else 's' if u < 9 else 'd' if u < 12 else 's' if u < 17 else 'd')
        if noise(y // 3, 3) < 0.12:
            out.rect(21 if y % 2 else 40, y, 2, 2, '.')
    out.rect(6, 36, 52, 8, 'a').rect(6, 36, 52, 2, 'A').rect(6, 42, 52, 2, 'E')
    out.ellipse(7, 40, 6, 6, 'a').ellipse(57, 40, 6, 6, 'o').ellipse(32, 40, 5, 5, 'R').ellipse(30, 38, 2, 2, 'w')
    for y in range(10, 36):
        out.rect(28, y, 9, 1, 'r' if y // 3 % 2 else 'e').rect(28, y, 1, 1, 'R')
    out.ellipse(32, 7, 6, 6, lambda x, y, u, v: shade('EoaAw', 0.6 - 0.4 * u - 0.3 * v))
    for x in range(14, 50):                    # moss and turned earth at its foot
        rise = 2 + int(6 * noise(x // 2, 5) * (1 - abs(x - 32) / 20))
        out.rect(x, 148 - rise, 1, rise, 'l' if x % 3 else 'L')
    for y in range(90, 140, 7):
        out.paste(Canvas.of("lL.\n.lL\n.g."), 22 + y % 15, y)
    return out.outlined()


def stall(ramp):
    out = Canvas(46, 42)
    out.rect(2, 10, 2, 30, 'E').rect(42, 10, 2, 30, 'E').rect(4, 24, 38, 5, 'O').rect(4, 24, 38, 1, 'p').rect(4, 29, 38, 11, 'o')
    for x in range(4, 42, 6):
        out.rect(x, 29, 1, 11, 'E')
    for i, colour in enumerate('RaLARvaL'):
        out.ellipse(8 + i * 4.3, 23, 2, 2, colour)
    for x in range(46):
        out.rect(x, 3, 1, 11 + (x // 6 % 2 == 0) + (x % 6 in (2, 3)), ramp[1] if x // 6 % 2 else 'w')
        out.put(x, 3, ramp[2] if x // 6 % 2 else 'w')
        out.put(x, 13, ramp[0] if x // 6 % 2 else 'm')
    return out.outlined()


def rails(ends):
    """Lie flat; sleepers under two lines of iron."""
    goes = [side for side in 'nswe' if side not in ends] or ['w', 'e']
    out = Canvas(T, T)
    if 'n' in goes or 's' in goes:
        top, bottom = (0 if 'n' in goes else 6), (T if 's' in goes else 11)
        for y in range(top, bottom):
            if y % 4 in (1, 2):
                out.rect(2, y, 12, 1, 'o' if y % 4 == 1 else 'E')
        out.rect(4, top, 1, bottom - top, 'm').rect(5, top, 1, bottom - top, 'd').rect(10, top, 1, bottom - top, 'm').rect(11, top, 1, bottom - top, 'd')
    if 'w' in goes or 'e' in goes:
        left, right = (0 if 'w' in goes else 4), (T if 'e' in goes else 12)
        for x in range(left, right):
            if x % 4 in (1, 2):
                out.rect(x, 3, 1, 11, 'o' if x % 4 == 1 else 'E')
        out.rect(left, 5, right - left, 1, 'm').rect(left, 6, right - left, 1, 'd').rect(left, 10, right - left, 1, 'm').rect(left, 11, right - left, 1, 'd')
    return out


CAMPFIRE = Canvas.of("""
......A......
.....AA......
....aAA.A....
....aAwAA....
...RaAwwAa...
...RaAwwAaR..
...RaaAwAaR..
.m.rRaAAaRr..
mssEoRaaRoEsd
sddoOoEEoOodd
.dEeEoOOoEeEn
.mssdEEEemssd
..dddnmssddn.
....nnddnn...
""").framed()
MINECART = Canvas.of("""
mssssssssssssssd
dmmssssssssssddn
nkkkkkkkkkkkkkkn
nsddddsddddsddnn
.sddddsddddsddn.
.sddddsddddsddn.
.smssssmsssssdn.
..sddddsddddsn..
..nnnnnnnnnnnn..
..ndsdn..ndsdn..
...nnn....nnn...
""").framed()
BOAT = Canvas.of("""
.O..............................
.oOO.........................OO.
.EooOOOOOOOOOOOOOOOOOOOOOOOOOooE
..EeeeeeeepppppeeeeeepppppeeeeE.
..OooooooooooooooooooooooooooooE
...oOOOOOOOOOOOOOOOOOOOOOOOOOoE.
....EooooooooooooooooooooooooE..
.....EEEEEEEEEEEEEEEEEEEEEEEE...
.......eeeeeeeeeeeeeeeeeeee.....
""").framed()


def caravan():
    """A merchant's wagon with a round canvas top."""
    out = Canvas(60, 54)
    for y in range(4, 28):
        half = 25 * math.sqrt(max(0, 1 - ((28 - y) / 25) ** 2)) + 1
        for x in range(int(30 - half), int(30 + half)):
            light = 0.85 - 0.5 * (x - 5) / 50 - (0.18 if (x - 5) % 10 == 0 else 0)
            out.put(x, y, shade('rrRRaw' if (x - 5) // 10 % 2 else 'dsmmww', max(0, min(0.99, light))))
    out.rect(4, 28, 52, 13, 'o').rect(3, 27, 54, 2, 'O').rect(4, 40, 52, 2, 'E')
    for x in range(8, 56, 8):
        out.rect(x, 29, 1, 11, 'E')
    window(out, 24, 26, True, 'b')
    for cx in (14, 46):
        out.ellipse(cx, 44, 8, 8, 'e').ellipse(cx, 44, 6.5, 6.5, 'O').ellipse(cx, 44, 5, 5, 'k')
        out.rect(cx - 6, 43, 12, 2, 'o').rect(cx - 1, 38, 2, 12, 'o').ellipse(cx, 44, 2, 2, 'A')
    return out.outlined()


def tower(seed, neon):
    """A dark house of a city that never sleeps."""
    out = Canvas(56, 118)
    out.rect(2, 10, 52, 107, 'n').rect(2, 10, 3, 107, 'd').rect(50, 10, 4, 107, 'k').rect(0, 7, 56, 4, 'd').rect(0, 7, 56, 1, 's')
    for row, y in enumerate(range(16, 92, 12)):
        for column, x in enumerate(range(9, 46, 10)):
            lit = noise(column, row, seed)
            out.rect(x, y, 6, 8, 'A' if lit > 0.72 else neon[1] if lit > 0.55 else 'k').rect(x, y + 8, 6, 1, 'd')
    out.rect(36, 24, 12, 50, 'k').rect(37, 25, 10, 48, neon[0]).rect(38, 26, 8, 46, 'k')
    for i, mark in enumerate(("c..c\n.cc.\n.cc.\nc..c", ".cc.\nc..c\nc..c\n.cc.", "cccc\n..c.\n.c..\ncccc", "c..c\ncccc\n...c\n.cc.")):
        out.paste(Canvas.of(mark.replace('c', neon[2])), 40, 30 + i * 10)
    entrance(out, 14, 117, neon)
    out.rect(10, 91, 24, 3, neon[1]).rect(10, 91, 24, 1, neon[2])
    return out.outlined()


def toy_wall(ends):
    """Coloured blocks that a child has piled up; they join like a fence."""
    out = Canvas(T, 28)
    for row, y in enumerate((2, 10)):
        for half in (0, 8):
            light, plain, dark = ('aRr', 'cBb', 'wAa', 'yLl')[(row * 3 + half // 8 + len(ends)) % 4]
            out.rect(half, y, 8, 8, plain).rect(half, y, 8, 1, light).rect(half, y, 1, 8, light).rect(half, y + 7, 8, 1, dark).rect(half + 7, y, 1, 8, 'k')
    if 's' not in ends:
        return out.paste(Canvas(T, 8).rect(0, 0, T, 8, 'B').rect(0, 0, T, 1, 'c').rect(7, 0, 1, 8, 'k'), 0, 18)
    return out.rect(0, 18, T, 1, 'k')


def build(folder):
    sheet = Sheet('places', (0.5, 0.0625), 512, 'Standing things have their pivot where they touch the ground.')
    standing = [
        ('cottage', house(6, 'plaster', 'straw', 40, (13, 69), 66, True)),
        ('house_red', house(6, 'plaster', 'red', 24, (48, 73), 20)),
        ('house_blue', house(7, 'plaster', 'blue', 48, (14, 84), 84, True, 2)),
        ('house_stone', house(6, 'stone', 'grey', 40, (13, 69), 18)),
        ('ramen_shop', house(8, 'planks', 'red', 20, (55, 79, 103), 98, True, 1, BOWL)),
        ('weapon_shop', house(6, 'stone', 'violet', 16, (60, 60), None, True, 1, SWORD)),
        ('shed', house(4, 'planks', 'grey', 24, ())),
        ('lighthouse', lighthouse()), ('giant_sword', giant_sword()),
        ('stall_red', stall('rRa')), ('stall_blue', stall('nbB')), ('well', WELL),
        ('palm', palm()),
        ('nightmare_tree_0', bare_tree(3, 'vek', True)), ('nightmare_tree_1', bare_tree(11, 'dnk')),
        ('campfire', CAMPFIRE), ('minecart', MINECART), ('boat', BOAT), ('caravan', caravan()),
        ('tower_red', tower(2, 'RaA')), ('tower_blue', tower(9, 'Bcw')),
        ('column', column(40, False)), ('column_broken', column(22, True)), ('grave', GRAVE),
        ('crystals', crystals('nbBcw')), ('crystals_red', crystals('erRaA')), ('stalagmite', stalagmite()),
        ('shelf_0', shelf(1)), ('shelf_1', shelf(12)), ('shelf_2', shelf(23)), ('table', table(34)), ('counter', table(50)),
        ('chair', CHAIR), ('stool', STOOL), ('barrel', BARREL), ('pot', POT), ('candles', CANDLES), ('bed', BED)]
    for name, picture in standing:
        sheet.add(name, picture, (0.5, round(3 / picture.h, 4)))
    for ends in EDGES[:16]:
        plain = '' if ends == 'c' else ends
        sheet.add('ruin_' + ends, ruined_wall(plain), (0.5, round(8 / 28, 4)))
        sheet.add('toys_' + ends, toy_wall(plain), (0.5, round(8 / 28, 4)))
        sheet.add('rails_' + ends, rails(plain), (0.5, 0.5))
    for name, picture in (('asleep', occupied_bed('E', False)), ('awake', occupied_bed('k', False)), ('up', occupied_bed('k', True))):
        sheet.add('bed_' + name, picture, (0.5, round(3 / picture.h, 4)))
    for step, sunk in enumerate((0, 5, 11, 18, 25)):
        sheet.add('gate_%d' % step, gate(sunk), (0.5, round(2 / 34, 4)))
    sheet.write(folder)
