"""Id, who wants somebody to play with: a grin under a paper crown, two hands, and nothing that joins them. His toys, and the
large hands that he has in the ground."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

BONE = 'smwww'
CROWN = Canvas.of("""
..A.....A.....A..
.AAA...AAA...AAA.
.AAAA.AAAAA.AAAA.
.AAAAAAAAAAAAAAa.
.AAAARAAAAARAAaa.
..AAAAAAAAAAAaa..
""")
OPEN = Canvas.of("""
.w..w....
ww.ww.w..
wwwwwww..
.wwwwwwww
.wwwwwwww
..wwwwmm.
...mmm...
""")
FIST = Canvas.of("""
.wwwwww.
wwwwwwww
wwmwmwww
wwmwmwwm
.wwwwwmm
..mmmmm.
""")
PALM = Canvas.of("""
ww.w.ww
ww.w.ww
wwwwwww
wwwwwww
.wwwwm.
..mmm..
""")

EYES = {
    'open': ["kkkk", "kkkk", "kwkk", "kkkk", ".kk."],
    'happy': [".kk.", "kkkk", "k..k", "....", "...."],
    'shut': ["k...", ".kk.", "..kk", ".kk.", "k..."],
    'sad': ["....", ".kkk", "kkkk", "kwkk", ".kk."],
    'wide': [".kk.", "kkkk", "kkwk", "kkkk", ".kk."],
    'cross': ["kk..", "kkkk", "kwkk", "kkkk", "...."],
}
MOUTHS = {
    'grin': ["k............k", "kkwkkwkkwkkwkk", ".kkkkkkkkkkkk.", "..kwkkwkkwkk..", "...kkkkkkkk..."],
    'laugh': ["kkkkkkkkkkkkkk", "kwkkwkkwkkwkkk", "kkkkkkkkkkkkkk", ".kkkqqqqqqkkk.", "...kkqqqqkk..."],
    'sad': ["..............", "....kkkkkk....", "...kkwkwkkk...", "..kk......kk..", ".............."],
    'oh': [".....kkkk.....", "....kkkkkk....", "....kkkkkk....", "....kkkkkk....", ".....kkkk....."],
    'tongue': ["..............", ".kkkkkkkkkkkk.", "..kkwkkqqqqk..", "......kqqqq...", ".......qqqq..."],
    'teeth': ["kkkkkkkkkkkkkk", "kwwkwwkwwkwwkk", "kkkkkkkkkkkkkk", "kwwkwwkwwkwwkk", ".kkkkkkkkkkkk."],
}


def head(eyes='open', mouth='grin', crown=(0, 0)):
    """20 wide; the crown may have slipped by some pixels."""
    out = Canvas(26, 34)
    out.ellipse(13, 23, 9.6, 8.8, lambda x, y, u, v: shade(BONE, min(0.99, ball_light(u, v) * 1.25 + 0.12)))
    left = Canvas.of('\n'.join(EYES[eyes]))
    out.paste(left, 6, 18).paste(left.mirrored() if eyes in ('shut', 'sad', 'cross') else left, 15, 18)
    out.put(5, 24, 'q').put(20, 24, 'q')
    out.paste(Canvas.of('\n'.join(MOUTHS[mouth])), 6, 25)
    if crown:
        out.paste(CROWN, 5 + crown[0], 10 + crown[1])
    return out.outlined('k')


def body(face, left, right, hand=OPEN, over=False, at=(11, 8)):
    """left and right: where his hands are, from the picture's corner."""
    out = Canvas(48, 48)
    at = (at[0], at[1] - 6)
    parts = [(hand.framed(), left), (hand.mirrored().framed(), right)]
    if over:
        out.paste(face, *at)
    for picture, place in parts:
        out.paste(picture, *place)
    if not over:
        out.paste(face, *at)
    return out


def floats(step):
    sway = (0, 1, 2, 1)[step]
    return body(head(), (1, 24 + sway), (36, 26 - sway))


def giggles(step):
    return body(head('happy', 'laugh', (0, -step)), (5, 27 - step * 2), (34, 27 - step * 2), PALM)


def caught(step):
    """Somebody has him: he squirms, and loves it."""
    return body(head('shut', 'laugh', (1 - step * 2, -1)), (2 + step * 2, 17 + step), (37 - step * 2, 18 - step), OPEN, at=(10 + step * 2, 8))


def raised(step):
    return body(head('cross', 'teeth', (0, 0)), (6, 3 - step), (34, 3 - step), FIST, at=(11, 12 + step), over=True)


def slammed():
    out = body(head('shut', 'teeth', (0, -3)), (3, 37), (37, 37), FIST, at=(11, 14), over=True)
    for x in (2, 46):
        for i in range(5):
            out.put(x + (i - 2) * (1 if x < 20 else -1), 35 - abs(i - 2) * 2, 'O')
    return out


def buried(step):
    """His wrists are in the ground, and feel about there."""
    out = body(head('happy', 'grin', (0, -step)), (99, 99), (99, 99), at=(11, 14 + step))
    for x in (8, 40):
        out.ellipse(x, 42, 6, 3, 'e').ellipse(x, 41, 3.4, 2, 'k')
        out.rect(x - 2, 36 + step, 4, 5, 'w').rect(x + 1, 36 + step, 1, 5, 'm')
        out.put(x - 6 + step * 2, 39, 'E').put(x + 5 - step, 38, 'E')
    return out


def holds(step):
    return body(head('wide', 'grin', (0, 0)), (4, 6 - step), (36, 6 - step), PALM, at=(11, 11), over=True)


def throws():
    return body(head('happy', 'laugh', (0, -2)), (1, 33), (38, 33), OPEN, at=(11, 11), over=True)


def tired(step):
    return body(head('sad', 'tongue', (2, 2 + step)), (5, 37), (34, 37), OPEN.flipped(), at=(11, 12 + step))


def beaten(step):
    """He sits there and claps: it was a good game. He is so small then that whoever stands behind him isn't seen through him."""
    out = body(head('happy' if step else 'open', 'laugh', None), (15 - step * 3, 33), (25 + step * 3, 33), PALM, at=(11, 13), over=True)
    return Canvas(48, 32).paste(out.paste(CROWN.outlined(), 0, 40), 0, -16)


def disappointed():
    return body(head('sad', 'sad', (0, 1)), (8, 34), (32, 34), FIST, at=(11, 11))


def shocked():
    return body(head('wide', 'oh', (0, -5)), (2, 12), (38, 12), OPEN)


def vanishes(step):
    """Confetti, where he was a moment ago."""
    out = Canvas(48, 48)
    for i in range(26):
        turn, far = i * 2.4, (3 + noise(i, 1) * 12) * (0.5 + step * 0.45)
        x, y = 24 + math.cos(turn) * far, 22 + math.sin(turn) * far * 0.8 + step * step * 0.8
        colour = 'AQicwRv'[i % 7]
        if noise(i, 5) > step * 0.2 - 0.1:
            out.put(x, y, colour).put(x + (i + step) % 2, y + (i + step + 1) % 2, colour)
    if step < 2:
        out.ellipse(24, 22, 10 - step * 4, 9 - step * 4, lambda x, y, u, v: 'w' if 0.6 < math.hypot(u, v) and (x + y) % 2 else None)
    return out


def appears(step):
    """Grin first."""
    if step == 0:
        return Canvas(48, 48).paste(Canvas.of('\n'.join(MOUTHS['grin'])), 17, 27)
    return body(head('happy', 'grin', (0, -3)), (10, 22), (30, 22), at=(11, 8))


def floor_hand(step, up):
    """It runs to the left on its fingers. `up`: how much of it is out of the ground."""
    out = Canvas(40, 34)
    hand = Canvas(40, 34)
    hand.ellipse(22, 14, 10, 7, lambda x, y, u, v: shade('smww', ball_light(u, v) * 1.2))
    hand.limb(28, 10, 35, 3, 4.5, 3.4, 'smww')
    for i in range(4):
        swing = math.sin(step * math.pi / 2 + i * math.pi / 2)
        lift = max(0, math.cos(step * math.pi / 2 + i * math.pi / 2)) * 3
        x = 12 + i * 5.5
        hand.limb(x + 1, 15, x - 3 + swing * 2, 22 - lift / 2, 2.8, 2.3, 'smww')
        hand.limb(x - 3 + swing * 2, 22 - lift / 2, x - 4 + swing * 4, 29 - lift, 2.3, 1.5, 'smww')
        hand.put(x - 4 + swing * 4, 29 - lift, 'q')
    hand = hand.outlined()
    sunk = int((1 - up) * 26)
    out.paste(hand, 0, sunk)
    if up < 1:
        for y in range(30, 34):
            for x in range(40):
                out.rows[y][x] = '.'
        out.ellipse(20, 30, 17, 3.6, 'e')
        for i in range(12):
            out.put(4 + i * 3 + noise(i, step) * 3, 25 + noise(i, step + 7) * 6 - up * 3, 'E' if i % 3 else 'O')
    return out


BALL = Canvas(14, 14).ellipse(7, 7, 6, 6, lambda x, y, u, v: 'w' if abs(u * 0.6 + v * 0.8) < 0.22 else shade('rRRa', ball_light(u, v))).outlined()
CAKE = Canvas.of("""
......a.......
......A.......
......w.......
...qqqqqqqq...
..qqwqqqwqqqq.
..ppwpppwpppp.
..ppppppppppO.
..QQQQQQQQQQr.
..ppppppppppO.
..OOOOOOOOOOo.
""").framed()
PRESENT = Canvas.of("""
...AA..AA...
..A..AA..A..
...AAAAAA...
iiiiiAAiiiii
iiiiiAAiiiiB
BBBBBaaBBBBB
.iiiiAAiiiB.
.iiiiAAiiiB.
.iiiiAAiiiB.
.BBBBaaBBBB.
""").framed()


def build(folder):
    sheet = Sheet('id', (0.5, 0.36), 512, 'Id, who wants somebody to play with, and all that he plays with.')
    on_ground = (0.5, 0.16)
    for name, picture, count, pivot in (
            ('float', floats, 4, None), ('giggle', giggles, 2, None), ('caught', caught, 2, None), ('raise', raised, 2, (0.5, 0.26)),
            ('buried', buried, 2, on_ground), ('hold', holds, 2, None), ('tired', tired, 2, None), ('beaten', beaten, 2, (0.5, 0.24)), ('appear', appears, 2, None)):
        for i in range(count):
            sheet.add('%s_%d' % (name, i), picture(i), pivot)
    for name, picture, pivot in (('slam', slammed, on_ground), ('throw', throws, None), ('sad', disappointed, None), ('shock', shocked, None)):
        sheet.add(name, picture(), pivot)
    for i in range(5):
        sheet.add('vanish_%d' % i, vanishes(i), (0.5, 0.5))
    for i in range(4):
        sheet.add('hand_rises_%d' % i, floor_hand(i, i * 0.3), (0.5, 0.12))
        sheet.add('hand_runs_%d' % i, floor_hand(i, 1), (0.5, 0.12))
    for i, colour in enumerate('AQic'):
        sheet.add('confetti_%d' % i, Canvas(2, 2, colour), (0.5, 0.5))
    sheet.add('crown', CROWN.framed(), (0.5, 0))
    for name, picture in (('ball', BALL), ('cake', CAKE), ('present', PRESENT)):
        sheet.add(name, picture, (0.5, 0.5))
    sheet.write(folder)
