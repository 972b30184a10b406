"""The sea's edge and the blue woods: what the tide brings, who lives by the lamp, and a house with its curtains drawn."""
import math

from folk import Person, frames
from pixels import Canvas, Sheet, noise, shade
from places import house

SOUWESTER = Canvas.of("""
...aAAAAa...
..aAAAAAAa..
..aAAAAAAa..
.aaaaaaaaaa.
aAAAAAAAAAAa
""")
SOUWESTER_BEHIND = Canvas.of("""
...aAAAAa...
..aAAAAAAa..
..aAAAAAAa..
.aAAAAAAAAa.
.aAAAAAAAAa.
.oaaaaaaaao.
""")
BEARD = Canvas.of("""
mww..wwm
.wwwwwm.
.mwwwm..
..mwm...
""")


def oilskin():
    down = Canvas(12, 18)
    down.paste(SOUWESTER).paste(BEARD, 2, 11)
    aside = Canvas(14, 18)
    aside.paste(SOUWESTER).paste(BEARD, 5, 11)
    return {'down': (down, 0, -3), 'right': (aside, 0, -3), 'up': (SOUWESTER_BEHIND, 0, -3)}


PEOPLE = {'keeper': Person({'R': 'A', 'r': 'o', 'a': 'A', 'A': 'A', 's': 'b', 'd': 'b', 'n': 'n'}, {'e': 's', 'E': 'm', 'o': 'w'}, oilskin())}

GULL = [Canvas.of(text).framed() for text in ("""
.......www.
.......wkwaa
......wwww.
.mmmmwwwww.
mssmmmwwww.
knssmmwww..
.kk.wwww...
.....a.a...
....aa.aa..
""", """
...........
.......www.
......wwkwaa
.mmmmwwwww.
mssmmmwwww.
knssmmwww..
.kk.wwww...
.....a.a...
....aa.aa..
""", """
......w.aa.
......wkwa.
......wwww.
.mmmmwwwww.
mssmmmwwww.
knssmmwww..
.kk.wwww...
.....a.a...
....aa.aa..
""")]
FLYING = [Canvas.of(text).framed() for text in ("""
kss..........ssk
..mmm......mmm..
....mwwwwwwm....
......wwwwkaa...
.......ww.......
""", """
................
.......ww.......
..mmmwwwwwwmmm..
kss...wwwwkaass.
.......ww.......
""")]
CRAB = [Canvas.of(text).framed() for text in ("""
RR.......RR
R.R.k.k.R.R
.RR.R.R.RR.
..RaaaaaR..
.RRaaaaaRR.
R.rRRRRRr.R
.R.R...R.R.
""", """
.RR.....RR.
.R.Rk.kR.R.
..RRR.RRR..
..RaaaaaR..
R.RaaaaaR.R
.RrRRRRRrR.
..R.R.R.R..
""")]
SHELLS = [Canvas.of(text).framed() for text in ("""
..ppp..
.pRpRp.
pRpRpRp
.pRpRp.
..OpO..
""", """
...a...
...a...
aaaAaaa
.aaaaa.
.aa.aa.
.a...a.
""")]
SANDCASTLE = Canvas.of("""
.....RR.............
.....RRR............
.....E..............
....pEp......p.p....
...pppOp....pppO....
...pppOp.p.ppppO....
...ppkOppppppkpO....
..ppppOpppOppppOp...
..ppppOppkkOpppOpO..
.pppppOpkkkkppppppO.
ppOpppppkkkkppOpppOO
.OOOOOOOOOOOOOOOOOO.
""").framed()
DRIFTWOOD = Canvas.of("""
....mm..................
.....sm......mm.........
......smmmmmm.sm........
.mmmmmmmwwmmmmmmmmmmm...
msssmmmmmmmmmmwwmmmmmmmm
.ddsssssssssmmmmmmmsssd.
...ddddddddsssssssddd...
""").framed()
DECKCHAIR = Canvas.of("""
..oO............
..oBw...........
..oBBwO.........
..oRBBw.........
..oRRBBw........
...oRRBBw.......
...OoRRBBwwww...
....OoRRBBBBBwO.
.....OoRRRRRRoO.
....oO.OooooOo..
...oO..oO..oO...
..oO..oO....oO..
""").framed()
ARMCHAIR = Canvas.of("""
....rRRRRRRRRRRr....
...rRaRRRRRRRRaRr...
...rRRRRaRRaRRRRr...
...rRRRRRRRRRRRRr...
...rRRaRRRRRRaRRr...
...rRRRRRRRRRRRRr...
..RRrRRRRaaRRRRrRR..
.RaaRrRRRRRRRRrRaaR.
.RaaRrrrrrrrrrrRaaR.
.RRRRRaaaaaaaaRRRRR.
.rRRRRRRRRRRRRRRRRr.
.rRRrRRRRRRRRRRrRRr.
.rrrrrrrrrrrrrrrrrr.
..EE............EE..
""").framed()
TELESCOPE = Canvas.of("""
............AA..
..........AaaAA.
........AAaoaA..
......nAaaoa....
....nddnao......
..AAndsn........
.kAndsoE........
..kk.oEo........
....oE.Eo.......
....oE.Eo.......
...oE..Eo.......
...oE...Eo......
..oE....Eo......
..oE.....Eo.....
""").framed()
BUOY = Canvas.of("""
....A....
...AwA...
....k....
...kRk...
...RRr...
..wwwms..
..RRRRr..
.RRRRRRr.
.rRRRRrr.
..BcccB..
""").framed()


def parasol():
    out = Canvas(46, 50)
    out.rect(22, 14, 2, 34, 'O').rect(23, 14, 1, 34, 'o')
    for y in range(3, 20):
        half = 21 * math.sqrt(max(0, 1 - ((20 - y) / 18) ** 2)) + 1
        for x in range(int(23 - half), int(23 + half)):
            wedge = int((x - 23) / max(half, 1) * 3.5 + 3.5) % 2
            light = 0.8 - 0.4 * (x - 2) / 42
            out.put(x, y, shade('rRRa' if wedge else 'smww', max(0, min(0.99, light))))
    for x in range(2, 44, 6):
        out.rect(x, 20, 4, 1, 'r' if x // 6 % 2 else 'm')
    return out.rect(22, 1, 2, 2, 'A').outlined()


def lens():
    """The great lamp: glass rings round a flame, on an iron foot."""
    out = Canvas(40, 54)
    out.rect(6, 44, 28, 8, 'd').rect(6, 44, 28, 2, 's').rect(10, 38, 20, 6, 'n').rect(10, 38, 20, 1, 's')
    for y in range(4, 38):
        half = 7 + 9 * math.sin((y - 4) / 34 * math.pi)
        for x in range(int(20 - half), int(20 + half)):
            u = (x - 20) / half
            ring = y % 5 == 0
            out.put(x, y, 'B' if abs(u) > 0.86 else 'c' if ring else 'w' if abs(u) < 0.28 and 12 < y < 30 else 'A' if abs(u) < 0.55 else 'c' if noise(x, y // 5, 2) > 0.7 else 'y')
    return out.rect(14, 2, 12, 2, 'a').rect(12, 37, 16, 2, 'a').rect(18, 0, 4, 2, 'A').outlined()


def glowcap(tall, seed):
    """A mushroom of the blue woods, as high as a child; its gills light what stands below."""
    out = Canvas(32, tall + 14)
    sway = lambda y: 2 * math.sin(y / 7 + seed)
    for y in range(12, tall + 12):
        left = 14 + sway(y) - (1 if y > tall + 8 else 0)
        wide = 5 if y < tall + 9 else 7
        for i in range(wide):
            out.put(left + i, y, 'w' if i == 0 else 'd' if i == wide - 1 else 'm' if i < 3 and y % 6 else 's')
    middle = 16 + sway(12)
    out.ellipse(middle, 12.5, 13, 3.6, lambda x, y, u, v: 'A' if v < 0.35 and x % 3 else 'a')
    spots = [(-5, 5, 2.2, 1.5), (3, 3.4, 2.6, 1.5), (8, 8.4, 1.8, 1.3), (-1, 8.8, 1.7, 1.1), (-9, 9.6, 1.4, 1)]

    def cap(x, y, u, v):
        if v > 0.32 + 0.1 * (1 - u * u):
            return None
        for sx, sy, rx, ry in spots:
            if ((x - middle - sx + seed % 2) / rx) ** 2 + ((y - sy) / ry) ** 2 <= 1:
                return 'w' if y < sy + 0.6 else 'c'
        return shade('nbBBc', max(0, min(0.99, 0.6 - 0.33 * u - 0.42 * v)))
    out.ellipse(middle, 10, 14.5, 9.5, cap)
    return out.outlined()


COFFEE_SHRINE = Canvas.of("""
......mmmmmmmmmm......
....mmmsssssssssmm....
...mssssssssssssssd...
..mssnnnnnnnnnnnnssd..
..msnkkkkkkkkkkkknsd..
..msnkkwwwwwwwkkknsd..
..msnkkwEEEEEwwwknsd..
..msnkkwEoEEEwkwknsd..
..msnkkwwwwwwwwwknsd..
..msnkkkwwwwwmkkknsd..
..msnkkmmmmmmmmkknsd..
..mssnnnnnnnnnnnnssd..
..msssssRssRssRsssdd..
..mssssRRRsRsRRRssdd..
..msssssRssRssRsssdd..
.mmmmmmmmmmmmmmmmmmmd.
.mssssssssssssssssssd.
mmmmmmmmmmmmmmmmmmmmmd
msssLsssssssssssslLssd
dddLLddddddddddddlLddd
""").framed()
TEAPOT = Canvas.of("""
.....R......
...vvvvv....
..vmvvvvv.vv
vvvmvvvvvv.v
.vvvvvvvvv.v
..vvvvvvvvv.
..rvvvvvvr..
...rrrrrr...
""").framed()
COUCH = Canvas.of("""
...vvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvv...
..vmvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvr..
..vvvvvvAvvvvvvvvvvvvvvvvvvvvvvvvvvAvvvvvr..
..vvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvvr..
..vvvvvvvvvvvvvvvvvvvvAvvvvvvvvvvvvvvvvvvr..
.vvvrvvvvvvvvvvvvvvvvrvvvvvvvvvvvvvvvvrvvvr.
vmvvrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrvmvvr
vvvvrvvvvvvvvvvvvvvvvrvvvvvvvvvvvvvvvvrvvvvr
vvvvrvmvvvvvvvvvvvvvvrvmvvvvvvvvvvvvvvrvvvvr
vvvvrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrvvvvr
rvvrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrrvvrr
.EE......................................EE.
""").framed()


def build(folder):
    sheet = Sheet('coast', (0.5, 0.0625), 512, 'People have their pivot at their feet, standing things where they touch the ground.')
    for name, person in PEOPLE.items():
        for direction in ('down', 'up', 'right', 'left'):
            for frame, picture in frames('right' if direction == 'left' else direction, person):
                sheet.add(frame % (direction, '_' + name), picture.mirrored() if direction == 'left' else picture, (0.5, 0.125))
    standing = [
        ('merchant_house', house(8, 'planks', 'violet', 56, (14, 36, 82, 104), 96, True)),
        ('parasol', parasol()), ('lens', lens()), ('glowcap_0', glowcap(22, 1)), ('glowcap_1', glowcap(12, 4)), ('glowcap_2', glowcap(30, 6)),
        ('sandcastle', SANDCASTLE), ('driftwood', DRIFTWOOD), ('deckchair', DECKCHAIR), ('armchair', ARMCHAIR), ('telescope', TELESCOPE),
        ('buoy', BUOY), ('coffee_shrine', COFFEE_SHRINE), ('teapot', TEAPOT), ('couch', COUCH)]
    for kind, pictures in (('gull', GULL), ('gull_flies', FLYING), ('crab', CRAB), ('shell', SHELLS)):
        standing += [('%s_%d' % (kind, i), picture) for i, picture in enumerate(pictures)]
    for name, picture in standing:
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    sheet.write(folder)
