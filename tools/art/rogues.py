"""Goblins, masked brothers, an evil duck and others who run, swoop and leap, with what they throw. All look to the left."""
import math

from pixels import Canvas, Sheet, ball_light, shade

CELL = 32
GROUND = 27


def ball(ramp):
    return lambda x, y, u, v: shade(ramp, ball_light(u, v))


def feet(out, step, colour, apart=3, middle=16):
    """Two small feet; in steps 1 and 3 one of them is up."""
    for i, side in enumerate((-1, 1)):
        up = 1 if step % 4 == 1 + 2 * i else 0
        out.rect(middle + side * apart - 1, GROUND - 1 - up, 3, 2, colour)


# Goblins

GOBLIN_FACE = {
    'down': ".A...A.\n.k...k.\n.......\n..www..",
    'side': "A..A...\nk..k...\n.......\nww.....",
    'up': "",
}
EAR = Canvas.of("l....\nLll..\n.lLll\n..lll")
DAGGERS = [Canvas.of(t) for t in ("..w\n.wm\nwm.\nE..", "E...\nmwww\n.mm.", "E..\nwm.\n.wm\n..w", ".mm.\nwwwm\n...E")]


def goblin(view, step=0, dagger=None, face=None):
    out = Canvas(CELL, CELL)
    feet(out, step, 'g')
    out.ellipse(16, 22.5, 4.6, 4.2, ball('eEEoO'))
    out.rect(12, 23, 9, 1, 'A' if view != 'up' else 'a')
    head = 16
    if view == 'side':
        out.paste(EAR.mirrored(), head + 3, 12)
    else:
        out.paste(EAR, head - 11, 13).paste(EAR.mirrored(), head + 6, 13)
    out.ellipse(head, 15.5, 6.2, 5.2, ball('GglLL'))
    if view != 'up':
        out.paste(Canvas.of(face or GOBLIN_FACE[view]), head - (4 if view == 'down' else 5), 14)
    if view == 'side':
        out.rect(head - 8, 16, 3, 2, 'L')
    if dagger is not None:
        out.paste(DAGGERS[dagger % 4], head - 12 if view != 'up' else head + 6, 19)
    else:
        out.paste(DAGGERS[2], 21, 20)
    return out.outlined()


def dash(view):
    """All of it behind the dagger."""
    out = Canvas(CELL, CELL)
    if view == 'side':
        out.line(23, 22, 28, 21, 'g').line(23, 23, 28, 25, 'g')
        out.ellipse(21, 20, 5.5, 3.6, ball('eEEoO'))
        out.ellipse(16, 15.5, 6.2, 5.2, ball('GglLL')).paste(EAR.mirrored(), 20, 10)
        out.paste(Canvas.of("A..A\nk..k\n....\nwkww"), 11, 14)
        out.rect(4, 20, 8, 2, 'w').rect(5, 21, 7, 1, 'm').rect(11, 19, 2, 4, 'E')
    else:
        feet(out, 1, 'g', 4)
        out.ellipse(16, 21, 5, 4.5, ball('eEEoO'))
        out.ellipse(16, 15.5, 6.2, 5.2, ball('GglLL'))
        out.paste(EAR, 5, 11).paste(EAR.mirrored(), 22, 11)
        if view == 'down':
            out.paste(Canvas.of("A...A\nk...k\n.....\nwkwkw"), 14, 14)
            out.rect(15, 22, 2, 8, 'w').rect(16, 22, 1, 7, 'm').rect(13, 21, 6, 2, 'E')
        else:
            out.rect(15, 2, 2, 8, 'w').rect(16, 3, 1, 7, 'm').rect(13, 10, 6, 1, 'E')
    return out.outlined()


def goblin_frames():
    for view in ('down', 'side', 'up'):
        yield 'goblin_run_' + view, [goblin(view, i) for i in range(4)]
        yield 'goblin_spin_' + view, [goblin(view, 0, i) for i in range(4)]
        yield 'goblin_dash_' + view, [dash(view)]
        tired = "k...k\n.....\n..k..\n..k.." if view == 'down' else "k..k\n....\n.k..\n.k.." if view == 'side' else None
        yield 'goblin_tired_' + view, [goblin(view, 0, None, tired)]


# Seen from the front, the side and behind.
HATS = {
    'cap': ("....R....\n...RRR...\n..aRRRr..\n.aRRRRRr.\nrrrrrrrrr", "......R..\n....RRRr.\n..aRRRRr.\n.aRRRRRr.\nrrrrrrrr.", "....R....\n...RRr...\n..RRRrr..\n.RRRRrrr.\nrrrrrrrrr"),
    'pot': (".........\n..mmmmm..\n.mwsssds.\n.mssssdd.\ndddddddddd", "........s\n..mmmm.s.\n.mwsssds.\n.mssssdd.\nddddddddd", ".........\n..sssss..\n.sssssdd.\n.ssssddd.\nddddddddd"),
    'leaf': ("......a..\n...aaaa..\n.AaaRaar.\nAaaRaaarr\n.RRR.RRr.", ".a.......\n.aaaa....\nAaaRaaar.\nAaRaaaarr\n.RR..RRr.", "...a.....\n..aaaa...\n.aaRRaar.\naaaRaaarr\n.RRR.Rrr."),
    'crown': ("A...A...A\nAA.AAA.AA\nAAAARAAAA\naAAAAAAaa\naaaaaaaaa", "A..A..A..\nAAAAAAAA.\nARAAARAA.\naAAAAAaa.\naaaaaaaa.", "a...a...a\naa.aaa.aa\naAAAAAaaa\naaAAAaaaa\noooooooo."),
    'top': ("..nnnnn..\n..ndddn..\n..ndddn..\n..RRRRR..\nnnnnnnnnn", "..nnnnn..\n..dddnn..\n..dddnn..\n..RRRRR..\nnnnnnnnnn", "..nnnnn..\n..ndnnn..\n..nnnnn..\n..rrrrr..\nnnnnnnnnn"),
}


def gentleman():
    """A headless coat: the head is a picture of its own, and turns."""
    out = Canvas(CELL, CELL)
    feet(out, 0, 'k')
    out.ellipse(16, 21.5, 5.6, 5.4, ball('nndds'))
    out.rect(15, 17, 3, 7, 'w').rect(14, 18, 5, 1, 'R').rect(16, 21, 1, 1, 'k').rect(16, 23, 1, 1, 'k')
    out.line(23, 19, 24, GROUND, 'E').rect(23, 18, 2, 2, 'A')
    return out.outlined()


def gentle_head(look=0, closed=False):
    out = Canvas(CELL, 18)
    out.paste(EAR, 5, 6).paste(EAR.mirrored(), 22, 6)
    out.ellipse(16, 9.5, 6.4, 5.4, ball('GglLL'))
    for x in (13, 18):
        if closed:
            out.rect(x + look - 1, 9, 3, 1, 'k')
        else:
            out.rect(x + look - 1, 8, 2, 2, 'w').put(x + look - (1 if look < 0 else 0), 9, 'k')
    out.rect(20 + look, 8, 1, 3, 'A')
    out.rect(14 + look, 12, 4, 1, 'w')
    return out.outlined()


# Masked brothers

MASKS = {
    'hammer': Canvas.of("..wwwwww..\n.wwwwwwwm.\nwwRwwwwRwm\nwkkkwwkkkm\nwwkwwwwkwm\nwwwwkkwwwm\n.wRwwwwRm.\n..wwwwmm.."),
    'mage': Canvas.of("m........m\nww......wm\n.wwwwwwwm.\n.wvkwwkvm.\n.wkkwwkkm.\n.wwwwwwwm.\n..wvvvvm..\n...wwmm...\n....wm...."),
}
HAMMER = Canvas.of("..mmmm..\n.mwsssd.\n.mssssd.\n.msssdd.\n..dddd..\n...oE...\n...oE...\n...oE...\n...oE...\n...oE...")


def brother(kind, step=0, lift=0, squat=0, look=-1):
    out = Canvas(CELL, CELL)
    robe = {'hammer': 'eerRR', 'mage': 'nnbBB'}[kind]
    bottom = GROUND - lift
    if not lift:
        feet(out, step, 'e', 3)
    wide = (6.6 if kind == 'hammer' else 5.2) + squat * 0.7
    out.ellipse(16, bottom - 6 + squat, wide, 6.5 - squat, ball(robe))
    out.ellipse(16, bottom - 12 + squat * 2, wide - 0.8, 5.5, ball(robe))
    out.paste(MASKS[kind], 11 + look, bottom - 17 + squat * 2)
    return out


def hammer_frames():
    def carry(step):
        return brother('hammer', step).paste(HAMMER, 20, 14).outlined()
    yield 'hammer_run', [carry(i) for i in range(4)]
    # Over its head, and so for long enough to be seen.
    yield 'hammer_raise', [brother('hammer', 0, 0, 2).paste(HAMMER.turned(), 14, 3).outlined(), brother('hammer', 0, 0, 1).paste(HAMMER, 14, 0).outlined()]
    yield 'hammer_leap', [brother('hammer', 0, 4).paste(HAMMER.turned().turned().turned(), 0, 0).outlined()]
    slam = brother('hammer', 0, 0, 2)
    slam.paste(HAMMER.turned().turned(), 1, 19)
    yield 'hammer_slam', [slam.outlined()]
    yield 'hammer_bare', [brother('hammer', 0).outlined()]
    broken = Canvas(16, 12).paste(Canvas.of("...mmmm....\n..mwsssd...\n..ms.ssd.o.\n..mssk.d.oo\n.s.dddd...E\n..s......oE"), 2, 4)
    yield 'hammer_broken', [broken.outlined()]


STAFF = Canvas.of(".vv.\nvwAv\n.vv.\n.E..\n.E..\n.E..\n.E..\n.E..\n.E..\n.E..\n.E..\n.E..")


def mage_frames():
    yield 'mage_run', [brother('mage', i).paste(STAFF, 21, 14).outlined() for i in range(4)]
    glow = STAFF.recoloured({'v': 'a', 'A': 'w'})
    # It holds the staff before it: whichever way it has run, the spell leaves to its target.
    yield 'mage_cast', [brother('mage', 0, 0, 1).paste(STAFF, 14, 13).outlined(),
                        brother('mage', 0).paste(glow, 14, 8).ellipse(16, 9, 4.2, 4.2, lambda x, y, u, v: 'w' if u * u + v * v < 0.3 else 'a').outlined()]
    yield 'mage_shoot', [brother('mage', 0, 0, 2).paste(glow, 14, 14).outlined()]


# The duck

DUCK_HEAD = Canvas.of("....nn..\n...nnn..\n..wwwww.\n.wwkRwww\naawwwwwm\nAaawwwwm\n.aawwwm.\n...wwm..")


def duck(wing, lift=3, mean=False):
    out = Canvas(CELL, CELL)
    bottom = GROUND - lift
    out.ellipse(18, bottom - 4, 7.5, 4.8, ball('smmww'))
    out.rect(24, bottom - 9, 3, 3, 'm').rect(26, bottom - 10, 2, 2, 'w')
    if wing == 0:
        out.ellipse(19, bottom - 5, 4.5, 2.4, ball('ssm'))
    elif wing > 0:
        for i in range(7):
            out.line(16 + i, bottom - 6, 19 + i, bottom - 15 + i // 2, 'm' if i % 3 else 's')
    else:
        for i in range(7):
            out.line(16 + i, bottom - 4, 18 + i, bottom + 2 - i // 3, 'm' if i % 3 else 's')
    head = DUCK_HEAD if mean else DUCK_HEAD.recoloured({'R': 'k'})
    out.paste(head, 6, bottom - 15)
    if not lift:
        feet(out, 0, 'a', 2, 18)
    return out.outlined()


def swoop(down):
    """Beak first, wings folded back."""
    out = Canvas(CELL, CELL)
    y = 17
    out.ellipse(17, y, 7.5, 4.2, ball('smmww'))
    for i in range(6):
        tip = -1 if down else 1
        out.line(16 + i, y, 25 + i // 2, y + tip * (9 - i), 'm' if i % 3 else 's')
    out.paste(DUCK_HEAD, 3, y - 4 + (2 if down else -3))
    return out.outlined()


def duck_frames():
    yield 'duck_float', [duck(0), duck(1), duck(0), duck(-1)]
    yield 'duck_ready', [duck(1, 5, True), duck(1, 6, True)]
    yield 'duck_swoop_down', [swoop(True)]
    yield 'duck_swoop_up', [swoop(False)]


# The book

def book(step=0, view='down', opened=1.0, glow=False):
    """From closed, lying on its back, to upright on two thin legs."""
    out = Canvas(CELL, CELL)
    if opened == 0:
        out.rect(8, 21, 17, 6, 'r').rect(9, 20, 16, 1, 'R').rect(9, 22, 15, 3, 'w').rect(9, 23, 15, 1, 'm').rect(8, 26, 17, 1, 'e')
        out.rect(14, 19, 5, 2, 'A')
        return out.outlined()
    bottom = GROUND - 4
    for i, x in enumerate((13, 19)):
        up = 1 if step % 4 == 1 + 2 * i else 0
        out.line(x, bottom, x, GROUND - up, 'E').put(x - 1, GROUND - up, 'E')
    top = bottom - 15
    if view == 'side':
        out.rect(12, top, 8, 16, 'r').rect(10, top + 1, 4, 14, 'w').rect(11, top + 2, 1, 12, 'm').rect(18, top, 2, 16, 'R')
        out.rect(10, top + 5, 2, 3, 'v').put(10, top + 6, 'k')
    else:
        half = max(2, round(10 * opened))
        cover = 'R' if view == 'up' else 'r'
        out.rect(16 - half, top, half * 2 + 1, 16, cover).rect(16 - half, top + 15, half * 2 + 1, 1, 'e')
        if view == 'down':
            out.rect(17 - half, top + 1, half - 1, 13, 'w').rect(17, top + 1, half - 1, 13, 'p').rect(16, top + 1, 1, 14, 'E')
            for y in range(top + 3, top + 13, 2):
                out.rect(18 - half, y, half - 3, 1, 'm').rect(18, y, half - 3, 1, 'O')
            if half > 5:
                eye = 'A' if glow else 'v'
                for x in (10, 19):
                    out.rect(x, top + 5, 4, 4, 'k').rect(x + 1, top + 6, 2, 2, eye)
                out.rect(13, top + 11, 7, 2, 'k').rect(14, top + 11, 1, 1, 'w').rect(18, top + 11, 1, 1, 'w')
        else:
            out.rect(15, top, 3, 16, 'a').rect(9, top + 4, 5, 6, 'A').rect(10, top + 5, 3, 4, 'R')
    if glow:
        out = out.outlined('a')
    return out.outlined()


def book_frames():
    yield 'book_closed', [book(opened=0)]
    yield 'book_opens', [book(opened=0.2), book(opened=0.6)]
    for view in ('down', 'side', 'up'):
        yield 'book_run_' + view, [book(i, view) for i in range(4)]
        yield 'book_cast_' + view, [book(0, view, 1.0, True)]
    beam = []
    for i in range(3):
        out = Canvas(48, 14)
        thick = (6, 5, 3)[i]
        out.ellipse(24, 7, 23, thick, lambda x, y, u, v: 'w' if abs(v) < 0.35 else 'a' if abs(v) < 0.7 else 'R')
        beam.append(out)
    yield 'book_bolt', beam


# The head on the sword

HELM = Canvas.of("....RR...\n...RRR...\n..smmmss.\n.smwmmmsd\n.skkmkksd\n.sRkmkRsd\n.smmmmmsd\n..ssddss.\n...AAA...")
BLADE = Canvas.of("AAAAAAA\n..wms..\n..wms..\n..wms..\n..wms..\n..wms..\n..wms..\n..wms..\n...m...\n...m...")


def sword_head(lift=0, sunk=0, tilt=0, awake=True):
    out = Canvas(CELL, CELL)
    bottom = GROUND + 1 - lift + sunk
    out.paste(BLADE, 12 + tilt, bottom - 10).paste(HELM if awake else HELM.recoloured({'R': 'd', 'k': 'd'}), 11 + tilt * 2, bottom - 19)
    out.rect(0, GROUND + 1, CELL, 4, '.')
    if sunk:
        out.rect(11, GROUND, 10, 1, 'E').rect(13, GROUND - 1, 6, 1, 'o')
    return out.outlined()


def sword_head_frames():
    yield 'swordhead_sleep', [sword_head(0, 4, awake=False)]
    yield 'swordhead_wake', [sword_head(0, 4, 1), sword_head(0, 4, -1), sword_head(1), sword_head(3)]
    yield 'swordhead_stand', [sword_head(1), sword_head(2)]
    yield 'swordhead_leap', [sword_head(6, tilt=-1)]
    # It hangs in the air for a moment before it comes down.
    yield 'swordhead_stab', [sword_head(7), sword_head(8, tilt=1), sword_head(0, 5)]


# Soft things in the foreground

def puff(width, height, face):
    out = Canvas(CELL, CELL)
    cx, cy = 16, 15
    for i, (x, y) in enumerate(((-0.6, 0.1), (0.6, 0.1), (-0.35, -0.5), (0.35, -0.5), (0, 0.55), (-0.45, 0.5), (0.45, 0.5))):
        out.ellipse(cx + x * width, cy + y * height, width * 0.52, height * 0.5, ball('vmmww'))
    out.ellipse(cx, cy, width * 0.8, height * 0.8, ball('mmwww'))
    out.paste(Canvas.of(face), cx - 5, cy - 2)
    return out.outlined('d')


def puff_frames():
    calm = "..k.....k..\n..k.....k..\n.a...k...a."
    yield 'puff_calm', [puff(11, 9, calm), puff(10.4, 9.6, calm)]
    yield 'puff_shock', [puff(8.5, 8, ".kkk...kkk.\n.kwk...kwk.\n.kkk.k.kkk.\n....kkk....\n....kkk....")]
    yield 'puff_wary', [puff(9.6, 8.6, ".kk.....kk.\n..k.....k..\n....kkk....")]
    yield 'puff_bump', [puff(12.5, 7.5, ".k.......k.\n..k.....k..\n.k..kkk..k.")]


# The keeper: a wall of gravestone with eyes all over.

def keeper(blink, angry):
    out = Canvas(48, 112)
    for y in range(6, 111):
        wave = round(2.5 * math.sin(y / 7.0))
        left = 6 + wave + (6 - y // 2 if y < 12 else 0)
        for x in range(left, 46):
            out.put(x, y, shade('nnddss', max(0.0, min(0.99, 0.95 - (x - left) / 44 + (0.15 if (x * 7 + y * 3) % 11 == 0 else 0)))))
    for i, (x, y, r) in enumerate(((16, 22, 6), (30, 34, 4), (14, 44, 4), (27, 56, 7), (13, 70, 5), (33, 76, 4), (20, 90, 6), (36, 98, 4), (36, 18, 3))):
        if (i + blink) % 4 == 0 and not angry:
            out.rect(x - r, y, r * 2, 1, 'k')
            continue
        out.ellipse(x, y, r, r * (0.9 if angry else 0.6), 'w')
        out.ellipse(x - r * 0.35, y, r * 0.45, r * 0.5, 'R' if angry else 'v').rect(int(x - r * 0.35), y, 1, 1, 'k')
    return out.outlined()


def keeper_frames():
    yield 'keeper_drift', [keeper(i, False) for i in range(4)]
    yield 'keeper_rage', [keeper(0, True), keeper(0, True).recoloured({'R': 'a'})]


# The stalker: hardly more than a shadow. Its eyes and teeth are a picture of their own, which darkness can't cover.

def stalker(step, lunge=False):
    out = Canvas(CELL, CELL)
    sway = (0, 1, 0, -1)[step % 4]
    for i, x in enumerate((9, 13, 19, 23)):
        reach = (step + i) % 4 - 1
        out.line(16, 18, x, 22, 'n').line(x, 22, x + reach - (3 if lunge else 0), GROUND, 'n')
        out.line(17, 18, x + 1, 22, 'k')
    out.ellipse(16 + sway, 14, 6.5 if not lunge else 8, 7.5 if not lunge else 6, ball('kkknn'))
    return out


def stalker_face(lunge):
    out = Canvas(CELL, CELL)
    if lunge:
        out.paste(Canvas.of("ww.....ww\nwRw...wRw\n.w.....w.\n.........\nwwwwwwwww\nwkwkwkwkw\n.wkwkwkw.\n..wwwww.."), 10, 9)
    else:
        out.paste(Canvas.of("m.....m\nmm...mm"), 12, 12)
    return out


def stalker_frames():
    yield 'stalker_creep', [stalker(i) for i in range(4)]
    yield 'stalker_face', [stalker_face(False), stalker_face(True)]


# What flies

def orb(size, ramp, spark=0):
    out = Canvas(16, 16)
    out.ellipse(8, 8, size, size, ball(ramp))
    if spark:
        out.rect(8 - spark * 2, 4, 1, 1, 'w').rect(11, 10 + spark, 1, 1, 'w')
    return out.outlined()


def shot_frames():
    flame = Canvas.of("...r...\n..rRr..\n..RaR..\n.rRaRr.\n.RaAaR.\n.RaAaR.\nrRAwAaR\nRaAwwAR\nRaAwwAR\n.RaAAR.\n..RRR..")
    yield 'fireball', [Canvas(16, 16).paste(flame.flipped(), 4, 2).outlined('e'), Canvas(16, 16).paste(flame.flipped().mirrored(), 5, 3).outlined('e')]
    yield 'spell', [orb(4, 'raAww'), orb(3.4, 'raAww', 1)]
    yield 'bottle', [Canvas(16, 16).paste(Canvas.of("..EE..\n..mm..\n..BB..\n.BBcB.\n.BwcBb\n.BccBb\n.BBBBb\n..bbb."), 5, 4).outlined()]
    bubble = [Canvas(16, 16).ellipse(8, 8, r, r, lambda x, y, u, v: 'y' if u * u + v * v > 0.62 else 'w' if -0.6 < u < -0.1 and v < -0.2 else 'L' if v > 0.3 else None) for r in (6.5, 6, 7.4)]
    burst = Canvas(16, 16)
    for x, y in ((2, 3), (8, 1), (13, 4), (14, 10), (9, 14), (3, 12)):
        burst.rect(x, y, 2, 2, 'y')
    yield 'bubble', bubble[:2]
    yield 'bubble_pop', [bubble[2], burst]
    needle = Canvas.of(".w.\n.w.\n.w.\nwmd\nwmd\nwmd\nwmd\nwmd\nwRd\nRRR")
    yield 'needle', [Canvas(16, 16).paste(needle, 6, 3).outlined()]
    yield 'needle_stuck', [Canvas(16, 16).paste(needle.flipped().recoloured({}), 6, 3).rect(0, 10, 16, 6, '.').rect(5, 10, 5, 1, 'E').outlined()]
    blade = Canvas.of("..ww.....\n.wmm.....\nwm.......\nwm..A...w\n...AkA..m\nw...A..mw\n.......mw\n.....mmw.\n.....ww..")
    yield 'spinner', [Canvas(16, 16).paste(blade, 3, 3).outlined(), Canvas(16, 16).paste(blade.turned(), 3, 3).outlined()]
    star = Canvas.of("....w....\n....w....\n...wcw...\n..wcBcw..\nwwcBnBcww\n..wcBcw..\n...wcw...\n....w....\n....w....")
    yield 'star', [Canvas(16, 16).paste(star, 3, 3)]
    yield 'balloonmagic', [orb(5, 'nvvmw'), orb(5, 'nvvmw', 1)]
    dart = Canvas.of("..w..\n.wmw.\n.wmd.\n..o..\n..o..\n..o..\n.LoL.\nL.o.L\n.L.L.")
    yield 'dart', [Canvas(16, 16).paste(dart, 5, 3).outlined()]


def circle_frames():
    """A circle of signs, seen at a slant. White: whoever casts it colours it."""
    for i in range(3):
        out = Canvas(40, 22)
        for r, colour in ((1, 'w'), (0.72, 'w')):
            grown = r * (0.5, 0.8, 1)[i]
            out.ellipse(20, 11, 19 * grown, 10 * grown, lambda x, y, u, v: colour if u * u + v * v > 0.8 else None)
        for x, y in ((20, 2), (33, 6), (33, 15), (20, 19), (7, 15), (7, 6)):
            if i == 2:
                out.rect(x - 1, y, 2, 1, 'w')
        yield out


def build(folder):
    sheet = Sheet('rogues', (0.5, 0.125), 600, 'Runners, swoopers and leapers, and what they throw.')
    for frames in (goblin_frames(), hammer_frames(), mage_frames(), duck_frames(), book_frames(), sword_head_frames(), puff_frames(), stalker_frames(),
                   keeper_frames()):
        for name, pictures in frames:
            for i, picture in enumerate(pictures):
                pivot = (0.5, 0.5) if name.startswith(('book_bolt', 'puff')) else None
                # To the right it is the same picture, mirrored by the game.
                for side in ('left', 'right') if name.endswith('side') else ('side',):
                    sheet.add('%s_%d' % (name.replace('side', side), i), picture, pivot)
    for name, views in HATS.items():
        for view, text in zip(('front', 'side', 'back'), views):
            sheet.add('hat_%s_%s' % (name, view), Canvas.of(text).framed(), (0.5, 0.15))
    sheet.add('gentleman', gentleman())
    for i, look in enumerate((-2, 0, 2)):
        sheet.add('gentleman_closed_%d' % i, gentle_head(look, True), (0.5, 0.2))
        sheet.add('gentleman_look_%d' % i, gentle_head(look), (0.5, 0.2))
    for name, pictures in shot_frames():
        for i, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, i), picture, (0.5, 0.5))
    for i, picture in enumerate(circle_frames()):
        sheet.add('circle_%d' % i, picture, (0.5, 0.5))
    sheet.write(folder)
