"""Small things of the woods and the river: what people left there, what flutters and pecks, and water that falls."""
from pixels import Canvas, Sheet, noise
from tiles import T

WOOD_PILE = Canvas.of("""
.......OOo..OOo.......
......OppEoOppEo......
......OpOEoOpOEo......
......oOEeeoOEee......
...OOo..OOo..OOo..OOo.
..OppEoOppEoOppEoOppEo
..OpOEoOpOEoOpOEoOpOEo
..oOEeeoOEeeoOEeeoOEee
OOo..OOo..OOo..OOo..OO
ppEoOppEoOppEoOppEoOpp
pOEoOpOEoOpOEoOpOEoOpO
OEeeoOEeeoOEeeoOEeeoOE
eeeeeeeeeeeeeeeeeeeeee
""").framed()
AXE = Canvas.of("""
.........mm.
........mmsd
.......omssd
......oE.sd.
.....oE.....
....oE......
...OppppO...
.OppOOOOppO.
.OpOppppOpO.
.oOOppppOOE.
.ooOOOOOoEE.
.oEooEooEEe.
.oEooEooEEe.
EoEooEoEEEee
""").framed()
CARROTS = Canvas.of("""
.L..l.L....l...
..L.lLl..L.l.L.
.lLlL.L..lLlL..
..lLLl....lLl..
...Rl.....gRg..
..aRRa...aaRa..
""").framed('e')
# What is left where someone came out of nowhere.
SCUFF = Canvas(64, 34)
for y in range(34):
    for x in range(64):
        u, v = (x - 31.5) / 31, (y - 16.5) / 16.5
        far = (u * u + v * v) ** 0.5
        ring = abs(far - 0.82) < 0.07 or abs(far - 0.45) < 0.05
        ray = 0.5 < far < 0.78 and (abs(u) < 0.03 or abs(v) < 0.05 or abs(abs(u) - abs(v)) < 0.04)
        if (ring or ray) and noise(x // 2, y // 2, 4) > 0.16:
            SCUFF.put(x, y, 'o' if noise(x, y, 7) > 0.3 else 'O')
        elif far < 0.4 and noise(x // 3, y // 2, 9) > 0.45:
            SCUFF.put(x, y, 'g')

WINGS = [Canvas.of("""
AA...AA
AaA.AaA
.AakaA.
..AkA..
.Aa.aA.
"""), Canvas.of("""
.A...A.
.Aa.aA.
..aka..
..AkA..
..a.a..
"""), Canvas.of("""
...A...
...a...
..Ak...
..Ak...
...a...
""")]
BIRD = [Canvas.of(text).framed() for text in ("""
...ooo..
..oooko.
..oooRRa
EooRRRR.
.EoRRRw.
..EoRw..
...e.e..
""", """
........
...ooo..
..oooko.
EoooRRRa
.EoRRRR.
..EoRw..
...e.e..
""", """
........
E.......
.Eoo....
.EooRoo.
..ooRoko
..EwRRRa
...e.e.a
""")]

SQUIRREL_SITS = [Canvas.of(text).framed() for text in ("""
.raa....RR..
raaar..RaRk.
raaar.RRRRRR
raar..rRRRw.
.raar.RRRo..
..raaRRRwoo.
...raRRRww..
....rRRrRR..
""", """
............
.raa....RR..
raaar..RaRk.
raaar.RRRRRR
.raar.rRRwo.
..raaRRRRwo.
...raRRRww..
....rRRrRR..
""")]
SQUIRREL_RUNS = [Canvas.of(text).framed() for text in ("""
..............
.raaa.....RR..
raaaaar..RaRk.
rrr.raaRRRRRRR
.....rRRRRRRw.
....RRRwwwRR..
...RR......RR.
""", """
.rraa.........
raaaaar...RR..
rr..raarRRaRk.
.....raRRRRRRR
......RRRRRRw.
......RRwRR...
.......RRR....
""")]

# A post of a high bridge, down to the water.
PILLAR = Canvas(10, 96)
PILLAR.rect(2, 0, 6, 92, 'o').rect(2, 0, 1, 92, 'O').rect(6, 0, 2, 92, 'E')
for y in range(6, 92, 17):
    PILLAR.rect(1, y, 8, 3, 'E').rect(1, y, 8, 1, 'O')
for y in range(78, 92):
    PILLAR.rect(2, y, 6, 1, 'e' if y % 3 else 'E')
PILLAR.rect(0, 92, 10, 1, 'c').rect(1, 94, 8, 1, 'B')


def falling(frame):
    """A curtain of water in folds. Little moves in it, or one would see that it repeats; the threads in front do that."""
    out = Canvas(T, T)
    for x in range(T):
        fold = 'bBBbbBbbBBBbbBbb'[x]
        start = int(noise(x, 5) * T)
        for y in range(T):
            v = (y - start - frame * 4) % T
            out.put(x, y, 'c' if x in (2, 9) and v < 5 else 'B' if x in (6, 13) and v < 8 else fold)
    return out


def foam(frame):
    """Where it hits the pool."""
    out = falling(frame)
    for x in range(T):
        top = 5 + int(3 * noise((x + frame * 5) % T // 2, frame))
        for y in range(top, T):
            depth = y - top
            out.put(x, y, 'w' if depth < 3 or noise(x, y, frame) > 0.7 else 'c' if depth < 8 else 'B')
    return out


def thread(width, length):
    """One of those that fall apart from the rest."""
    out = Canvas(width, length)
    for x in range(width):
        for y in range(x, length - (x * 5) % 7):
            out.put(x, y, 'w' if y > length * 0.75 else 'c' if y > length * 0.3 or x % 2 else 'B')
    return out


def lip(frame):
    """Where it leaves the upper river."""
    out = falling(frame)
    for y in range(5):
        for x in range(T):
            out.put(x, y, 'bbBcw'[y] if (x + frame) % 5 else 'B')
    return out


def steps():
    out = Canvas(T, T)
    for y in range(T):
        for x in range(T):
            v = y % 8
            out.put(x, y, 'm' if v == 0 else 's' if v < 5 else 'd' if v < 7 else 'n')
            if v in (2, 3) and noise(x // 3, y // 8, 3) < 0.15:
                out.put(x, y, 'd')
    return out


def build(folder):
    sheet = Sheet('woods', (0.5, 0.0625), 256)
    for name, picture in (('wood_pile', WOOD_PILE), ('axe', AXE), ('carrots', CARROTS), ('pillar', PILLAR)):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    sheet.add('scuff', SCUFF, (0.5, 0.5))
    for i, (width, length) in enumerate(((1, 14), (2, 22), (3, 30))):
        sheet.add('thread_%d' % i, thread(width, length), (0.5, 0.5))
    for i, picture in enumerate(WINGS):        # white: each gets its colour where it flies
        sheet.add('butterfly_%d' % i, picture.recoloured({'A': 'w', 'a': 'm'}), (0.5, 0.5))
    for i, picture in enumerate(BIRD):
        sheet.add('robin_%d' % i, picture, (0.5, 0.1))
    for name, pictures in (('squirrel_sit', SQUIRREL_SITS), ('squirrel_run', SQUIRREL_RUNS)):
        for i, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, i), picture, (0.5, 0.1))
    sheet.write(folder)

    sheet = Sheet('falls', (0.5, 0.5), 4 * (T + Sheet.GAP), seamless=True)
    for name, paint in (('water', falling), ('foam', foam), ('lip', lip)):
        for frame in range(4):
            sheet.add('%s_%d' % (name, frame), paint(frame))
    sheet.add('steps', steps())
    sheet.write(folder)
