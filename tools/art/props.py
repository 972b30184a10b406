"""Things that stand in the marsh. Most are drawn as text maps, leaves by clumps."""
import math

from pixels import Canvas, Sheet, noise, shade
from tiles import EDGES


def leaves(canvas, clumps, ramp='GglLy', seed=1, bias=0.0):
    """Round clumps of foliage, back to front, each lit from the top left.

    Leaf-sized steps in the shading and a ragged rim keep them from looking like balls.
    """
    for cx, cy, rx, ry in clumps:
        for y in range(int(cy - ry) - 1, int(cy + ry) + 2):
            for x in range(int(cx - rx) - 1, int(cx + rx) + 2):
                u, v = (x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry
                # Leaves are three pixels wide and two high, every other row moved sideways.
                leaf = noise((x + (y // 2 % 2) * 2) // 3, y // 2, seed)
                if math.hypot(u, v) > 0.86 + 0.2 * leaf:
                    continue
                light = 0.42 - 0.3 * u - 0.42 * v + (leaf - 0.5) * 0.3 + bias
                canvas.put(x, y, shade(ramp, max(0.0, min(0.99, light))))
    return canvas


def willow():
    """An old marsh willow whose branches hang to the water."""
    out = Canvas(56, 62)
    out.paste(Canvas.of("""
....EooEe....
....EoOEe....
....EoOEe....
...EEoOEe....
...EooOEee...
...EooEoEe...
..EEoOEoEee..
..EoEoEoEeee.
.EEoeEoeEe.ee
EE.e.ee..e...
"""), 22, 50)
    for y in range(30, 50):
        out.paste(Canvas.of("EooEe" if y % 5 else "EoOEe"), 26, y)
    leaves(out, [(28, 24, 22, 14), (18, 15, 12, 9), (36, 15, 13, 10), (27, 10, 12, 8)], 'GglLy', 11, -0.02)
    for x in range(5, 52):
        length = int(12 + 12 * noise(x // 2, 1, 6) - abs(x - 28) * 0.1)
        if 22 < x < 34:
            length -= 9
        start = 24 + int(5 * math.cos((x - 28) / 15))
        for i in range(length):
            if x % 4 == 3 and i > length // 2:
                continue
            tone = 'lLlg'[(x // 2 + i // 4) % 4] if i < length * 0.6 else 'gl'[(x + i // 3) % 2]
            out.put(x, start + i, tone if x % 4 else 'G')
    return out.outlined()


def bush(berries=False):
    out = Canvas(22, 18)
    leaves(out, [(6, 11, 5.5, 5), (16, 11, 5.5, 5), (11, 12, 7, 5), (11, 7, 6.5, 5.5)], 'GglLy', 4)
    if berries:
        for x, y in ((7, 6), (13, 9), (5, 12), (16, 12), (10, 13)):
            out.put(x, y, 'R')
            out.put(x + 1, y, 'r')
    return out.outlined()


BUSH_CUT = Canvas.of("""
......................
.....l......L.........
..L..g.l..L.g..l..L...
..gl.gLg.lg.gL.g.lg...
...gllglLglLglLglg....
...GglEgleglEglgG.....
....GGeEGGeEGGGG......
""").framed()

CRATE = Canvas.of("""
OOOOOOOOOOOOOO
OppppppppppppO
OooooooooooooE
EEEEEEEEEEEEEE
OpOOOOOOOOOOoE
OOoEooEooEOooE
OoOOoEooEOooEE
OoEOOoEOOooEoE
OoEoOOOOoEooEE
OoEoEOOoOoEooE
OoEOOoEoOOoEEE
OoOOoEooEOOooE
OooooooooooooE
EEEEEEEEEEEEEE
""").framed()

CRATE_BROKEN = Canvas.of("""
...O..............
..Oo....O.....OE..
.OoE.E.Oo..O..oE..
.OoEOoEOoEOoE.oE..
OpOOOOoOOOoOOOOoE.
EEEEEeEEEeEEEEEEe.
.OOo..OooE...OOoE.
..EEe..EEE..oEEe..
""").framed()

CHEST = Canvas.of("""
..OooooooooooO..
.OoOOOOOOOOOOoE.
OoOooooooooooEoE
OoooooooooooooEE
AaEEEEEEEEEEEEao
AooooooAAooooooo
EEEEEEAaoAEEEEEE
OooooEAkoAEooooE
OoOOOOEAAEOOOOoE
AaooooooooooooaE
AaEEEEEEEEEEEEaE
.eeeeeeeeeeeeee.
""").framed()

CHEST_OPENING = Canvas.of("""
...OOOOOOOOOO...
.OOooooooooooOE.
OoooooooooooooEE
AaEEEEEEEEEEEEaE
.eeeeeeeeeeeeee.
.AwwwAAAAAAwwAA.
AaEEEEAAAAEEEEao
OooooEAkoAEooooE
OoOOOOEAAEOOOOoE
AaooooooooooooaE
AaEEEEEEEEEEEEaE
.eeeeeeeeeeeeee.
""").framed()

CHEST_OPEN = Canvas.of("""
.OOOOOOOOOOOOOO.
OoEEEEEEEEEEEEoE
OEeeeeeeeeeeeeEE
OEeeeeeeeeeeeeEE
AEeeeeeeeeeeeeEa
AaEEEEEEEEEEEEao
.kkkkkkkkkkkkkk.
AakeeeeeeeeeekaE
OOooooAAAAooooOE
OoEEEEAkoAEEEEoE
OoOOOOEAAEOOOOoE
AaooooooooooooaE
AaEEEEEEEEEEEEaE
.eeeeeeeeeeeeee.
""").framed()

ROCK = Canvas.of("""
......mmmss.....
....mmmssssdd...
...mmssssssddd..
..mmssssddsddnd.
.mssssssddddddn.
.sssssddddddddnn
mssddssddddnddnn
ssddddddddnnddnn
sdddLdddddnnnnnn
.dLLlddddnnnnnk.
..lglnnnnnnnkk..
""").framed()

ROCK_SMALL = Canvas.of("""
..mmss..
.mssssd.
mssdddnn
sddddnnn
.ddnnnk.
""").framed()


def lamp(lit):
    text = """
....nn......
...ndsn.....
..ndddnn....
.nddddnnn...
..k1221k....
..k2332k....
..k2332k....
..k1221k....
.nnddnnnn...
...knnk.....
....EO......
....EOe.....
....Eoe.....
....Eoe.....
...EOOee....
....Eoe.....
....EOe.....
....Eoe.....
....Eoe.....
....Eoe.....
....EOe.....
....Eoe.....
...EEoee....
.l.EEoeel...
.glgEeelgL..
"""
    for mark, colour in zip('123', 'aAw' if lit else 'nds'):
        text = text.replace(mark, colour)
    return Canvas.of(text).framed()


SIGN = Canvas.of("""
.OOOOOOOOOOOOOO..
OppOOOOOOOOOOOoE.
OOeeeOeeOeeeeOOoE
OOOOOOOOOOOOOOOOE
OOeeOeeeeOeeeOOoE
OooooooooooooooE.
.EEEEEEEEEEEEEE..
......EOoe.......
......EOoe.......
......EOoe.......
.....gEooel......
....lgleelLg.....
""").framed()

FENCE_POST = Canvas.of("""
.OO.
OpOE
OOoE
OooE
OooE
OooE
OooE
OooE
OooE
OooE
OooE
OoEE
gleL
""")


def fence(ends):
    """Posts stand in the middle of a tile; rails run on to the sides where the fence doesn't end."""
    out = Canvas(16, 28)
    goes = [side for side in 'nswe' if side not in ends]
    for side, top, bottom in (('n', 0, 10), ('s', 10, 26)):
        if side in goes:           # seen along their length, from above
            out.rect(6, top, 1, bottom - top, 'k').rect(7, top, 1, bottom - top, 'O')
            out.rect(8, top, 1, bottom - top, 'E').rect(9, top, 1, bottom - top, 'k')
    if 'w' in goes or 'e' in goes:
        start, end = (0 if 'w' in goes else 8), (16 if 'e' in goes else 8)
        for y in (6, 11):
            out.rect(start, y - 1, end - start, 1, 'k').rect(start, y, end - start, 1, 'O')
            out.rect(start, y + 1, end - start, 1, 'o').rect(start, y + 2, end - start, 1, 'E')
            out.rect(start, y + 3, end - start, 1, 'k')
    return out.paste(Canvas(6, 15).paste(FENCE_POST, 1, 1).outlined(), 5, 3)


def reeds(sway, wheat=False):
    """A dense clump; the tips move by up to two pixels for the wind."""
    out = Canvas(20, 30)
    stalks = [(4, 17), (8, 19), (12, 18), (16, 16), (6, 14), (10, 15), (14, 14), (3, 11), (8, 10), (12, 11), (16, 10)]
    for i, (x, height) in enumerate(stalks):
        lean = lambda j: round((sway * 1.5 + (x - 10) * 0.22) * (j / 18.0) ** 2)
        ramp = 'EooOy' if wheat else 'GglLL'
        for j in range(height):
            colour = ramp[min(4, j * 5 // height)]
            out.put(x + lean(j), 28 - j, colour)
            if j < height - 3:
                out.put(x + 1 + lean(j), 28 - j, ramp[max(0, min(4, j * 5 // height) - 1)])
        x, y = x + lean(height), 28 - height
        if wheat:
            out.paste(Canvas.of(".A.\nAaA\nAAo\nAao\n.O."), x - 1, y - 3)
        elif i in (1, 3, 4, 6):
            out.paste(Canvas.of("y.\nOo\noE\noE\noE"), x, y - 4)
        else:
            out.put(x + (1 if x > 10 else -1), y, 'y')
    for x in range(3, 18):             # the foot of the clump is lost in grass
        for y in range(1 + x * 7 % 4):
            out.put(x, 28 - y, 'l' if y else 'g')
    return out.outlined('e' if wheat else 'G')


REEDS_CUT = Canvas.of("""
................
..L...y....L....
..l.L.l.L..l.L..
..g.l.g.l..g.l..
.gGgGgGgGgGgGgG.
""").framed()


def flower(petal, heart):
    text = """
..1.......
.121...1..
..1...121.
..g....1..
.lg.1..gl.
..g121.g..
.lgl1lLgl.
"""
    return Canvas.of(text.replace('1', petal).replace('2', heart)).framed('G')


LILY = Canvas.of("""
...lLLLl......
.lLLLLLLLl....
lLLLLgLLLLl...
gLLLLLg.......
glLLLLLLLl....
.gllllllgwRw..
...gggg.wRARw.
.........wRw..
""")

MUSHROOMS = Canvas.of("""
..RRR.....
.RwRRr....
RRRRwrr...
.eppOe.RR.
..pO..Rwrr
..pO...pO.
.gpOgl.pOg
""").framed()

STUMP = Canvas.of("""
...OOppOO...
.OpOOoOOpOo.
OpOoOOOoOOOE
OOOOoooOOOoE
EOOOOOOOOoEE
EoEooooooEoe
EoEoEooEoEoe
EoEoEoEoEEee
EEeEEoEeEeee
gleeEEeelege
""").framed()


def shrine(awake):
    """A standing stone with a quill cut into it; its ink wakes when the hero rests here."""
    out = Canvas.of("""
......mmmm......
....mmmsssdd....
...mmsssssddd...
...msssssssdd...
..mmssssssdddn..
..msssssssdddn..
..msssssssdddn..
..msssssssdddn..
..msssssssdddn..
..msssssssdddn..
..ssssssssdddn..
..ssssssssddnn..
..sssssssdddnn..
..ssssssddddnn..
..sdssssdddnnn..
.LLsdddddddnnll.
mlgLsddddLlnglsn
msssssssssssdddn
sssssddddddddnnn
dddnnnnnnnnnnnnk
""")
    quill = """
.....2
...122
..1221
.12211
.1211.
12211.
1211..
.1....
1.....
"""
    for mark, colour in zip('12', 'cw' if awake else 'nn'):
        quill = quill.replace(mark, colour)
    out.paste(Canvas.of(quill), 4, 4)
    stone = Canvas(22, 24).paste(out, 3, 3)
    for x, height in ((1, 4), (18, 5), (4, 3)):
        stone.rect(x, 22 - height, 2, height, 'w').rect(x + 1, 22 - height, 1, height, 'm')
        if awake:
            stone.put(x, 20 - height, 'A')
            stone.put(x, 21 - height, 'a')
    return stone.framed()


def door(opened, has_handle=True):
    out = Canvas.of("""
.....ssssssssss.....
...ssmmsssssssddd...
..smssddddddddssdd..
.smsdkkkkkkkkkkdsdn.
.ssdkEooEooEooEkdsn.
smdkEOoEOoEOoEoEkdsn
ssdkEOoEOoEOoEoEkddn
ssdknnnnnnnnnnnnkddn
dddkEOoEOoEOoEoEkddn
smdkEOoEOoEOoEoEkdsn
ssdkEOoEOoEOoEoEkddn
ssdkEOoEOoEOoEoEkddn
dddkEOoEOoEOoEoEkddn
smdkEOoEOoEOoEoEkdsn
ssdkEOoEOoEOoEoEkddn
ssdknnnnnnnnnnnnkddn
dddkEOoEOoEOoEoEkddn
smdkEOoEOoEOoEoEkdsn
ssdkEooEooEooEoEkddn
ssdkEeeEeeEeeEeEkddn
mssssssssssssssssddn
""")
    if has_handle:
        out.paste(Canvas.of("AA\nA."), 13, 11)
    if opened:
        for y in range(4, 20):
            for x in range(4, 16):
                if out.rows[y][x] not in 'sdm':
                    out.rows[y][x] = 'k' if y < 15 else 'n' if (x + y) % 2 or y > 17 else 'k'
        for y in range(5, 20):
            out.paste(Canvas.of("OoE"), 4, y)
    return out.framed()


def brambles(seed):
    """Arching canes with pale thorns, to keep away from."""
    out = Canvas(26, 14)
    for cane in range(9):
        left = 1 + cane * 2.3
        reach, rise = 5 + 5 * noise(cane, seed), 5 + 6 * noise(cane, seed, 2)
        previous = None
        for step in range(13):
            t = step / 12
            x, y = left + (t - 0.35) * reach, 12 - math.sin(math.pi * min(1, t * 0.9 + 0.1)) * rise
            if previous:
                out.line(*previous, x, y, 'r' if cane % 3 == 0 else 'v' if cane % 3 == 1 else 'e')
            if step % 4 == 2:
                out.put(x, y - 1, 'w')
            previous = (x, y)
    for i in range(12):
        out.put(2 + 22 * noise(i, seed, 5), 7 + 5 * noise(i, seed, 6), 'l')
    return out.framed()


def build(folder):
    sheet = Sheet('props', (0.5, 0.0625), 256, 'Standing things have their pivot where they touch the ground.')
    standing = [('crate', CRATE), ('crate_broken', CRATE_BROKEN), ('chest', CHEST), ('chest_opening', CHEST_OPENING),
                ('chest_open', CHEST_OPEN), ('bush', bush()), ('bush_berries', bush(True)), ('bush_cut', BUSH_CUT),
                ('rock', ROCK), ('rock_small', ROCK_SMALL), ('lamp', lamp(False)), ('lamp_lit', lamp(True)),
                ('sign', SIGN), ('stump', STUMP), ('mushrooms', MUSHROOMS),
                ('flowers_white', flower('w', 'A')), ('flowers_violet', flower('v', 'A')),
                ('flowers_red', flower('R', 'A')), ('shrine', shrine(False)), ('shrine_awake', shrine(True)),
                ('door', door(False)), ('door_open', door(True)),
                ('reeds_0', reeds(-1)), ('reeds_1', reeds(0)), ('reeds_2', reeds(1)), ('reeds_cut', REEDS_CUT),
                ('wheat_0', reeds(-1, True)), ('wheat_1', reeds(0, True)), ('wheat_2', reeds(1, True)),
                ('brambles_0', brambles(1)), ('brambles_1', brambles(5)), ('willow', willow())]
    for name, picture in standing:
        feet = 2 if picture.h < 40 else 4
        sheet.add(name, picture, (0.5, round(feet / picture.h, 4)))
    for ends in EDGES[:16]:
        sheet.add('fence_' + ends, fence('' if ends == 'c' else ends), (0.5, round(10 / 28, 4)))
    sheet.add('lily', LILY, (0.5, 0.5))
    sheet.write(folder)
