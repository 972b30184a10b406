"""Those of the town and the roads who do more than stand and walk, and those who aren't built like people."""
import math

from folk import PEOPLE, body
from pixels import Canvas, Sheet, ball_light, shade

SKIN = 'GglLy'


# ---- The troll. Everything round that he has ever been given hangs on his belt. ----

def horn(out, x, y, way):
    for i, (dx, wide) in enumerate(((0, 4), (1, 4), (2, 3), (3, 3), (3, 2), (3, 2), (2, 1))):
        out.rect(x + way * dx - (wide if way < 0 else 0), y - i, wide, 1, 'w' if i > 3 else 'm')


def troll(left=(-17, 40), right=(17, 40), hands=('fist', 'fist'), eyes='idle', mouth='grim', sink=0, hold=None):
    """Arms are given by where the hands are, seen from the middle of his feet."""
    w, h, mid, ground = 64, 70, 32, 66
    out = Canvas(w, h)
    top = ground - 46 + sink
    arms = Canvas(w, h)
    for (x, y), hand, side in ((left, hands[0], -1), (right, hands[1], 1)):
        hx, hy = mid + x, ground - 56 + y + (sink if y > 30 else 0)
        arms.limb(mid + side * 12, top + 22, (mid + side * 15 + hx) / 2, (top + 28 + hy) / 2, 4.2, 3.8, SKIN)
        arms.limb((mid + side * 15 + hx) / 2, (top + 28 + hy) / 2, hx, hy, 3.8, 3.4, SKIN)
        fist = Canvas(w, h)
        if hold and side == 1:
            fist.ellipse(hx, hy - 5, 6, 5, lambda px, py, u, v: shade('stone', ball_light(u, v)))
        fist.ellipse(hx, hy, 4, 3.6, lambda px, py, u, v: shade('glLy', ball_light(u, v)))
        if hand == 'up':
            fist.rect(hx - 1, hy - 8, 3, 6, 'L').rect(hx - 1, hy - 8, 1, 5, 'y')
        elif hand == 'down':
            fist.rect(hx - 1, hy + 2, 3, 6, 'L').rect(hx - 1, hy + 2, 1, 5, 'y')
        elif hand == 'open':
            for i in (-4, -1, 2):
                fist.rect(hx + i, hy - 6, 2, 5, 'L')
        arms.paste(fist.outlined())
    for x in (-8, 8):
        out.block(mid + x, ground - 4, 5.5, 4, 'kGgl')
        for toe in (-3, 0, 3):
            out.put(mid + x + toe, ground - 1, 'y')
    belly = ground - 17 + sink // 2
    out.ellipse(mid, belly, 17, 14, lambda x, y, u, v: shade('eEoO', ball_light(u, v)) if y > belly + 1 else shade(SKIN, ball_light(u, v * 0.8)))
    for x in range(mid - 16, mid + 17):
        if out.get(x, belly + 1) != '.':
            out.put(x, belly + 1, 'e').put(x, belly + 2, 'A' if (x - mid) % 6 == 0 else 'E')
    for x, colour, size in ((-10, 'A', 3), (-3, 'm', 3.5), (4, 'R', 3), (10, 'c', 3)):
        out.ellipse(mid + x, belly + 5, size, size, lambda px, py, u, v, c=colour: 'w' if u < -0.2 and v < -0.2 else c)
    out = out.outlined()
    head = Canvas(w, h)
    horn(head, mid - 9, top + 7, -1)
    horn(head, mid + 9, top + 7, 1)
    for side in (-1, 1):
        head.ellipse(mid + side * 13, top + 13, 4, 2.5, lambda x, y, u, v: shade(SKIN, 0.3 + 0.4 * (v < 0)))
    head.ellipse(mid, top + 12, 13, 10, lambda x, y, u, v: shade(SKIN, ball_light(u, v)))
    for x, y in ((-6, 2), (-3, 1), (0, 2), (4, 1)):
        head.rect(mid + x, top + y, 2, 2, 'G')
    head = head.outlined()
    brow = {'idle': 8, 'shock': 5, 'happy': 7, 'shut': 9}[eyes]
    for x in (-6, 4):
        if eyes == 'happy' or eyes == 'shut':
            head.rect(mid + x, top + 11, 3, 1, 'k')
            if eyes == 'happy':
                head.put(mid + x, top + 12, 'k').put(mid + x + 2, top + 12, 'k').rect(mid + x, top + 11, 3, 1, 'g').rect(mid + x + 1, top + 11, 1, 1, 'k')
        else:
            head.rect(mid + x, top + 10, 3, 3, 'w').rect(mid + x + 1, top + 10 + (eyes == 'idle'), 1, 2, 'k')
            if eyes == 'shock':
                head.rect(mid + x, top + 9, 3, 1, 'w')
        head.rect(mid + x - 1, top + brow, 5, 1, 'G')
    head.ellipse(mid, top + 14, 4, 3, lambda x, y, u, v: shade('lLy', ball_light(u, v)))
    if mouth == 'grim':
        head.rect(mid - 6, top + 18, 12, 1, 'k')
        head.rect(mid - 6, top + 16, 1, 2, 'w').rect(mid + 5, top + 16, 1, 2, 'w')
    elif mouth == 'open':
        head.ellipse(mid, top + 19, 3, 2.5, 'e')
    else:
        head.ellipse(mid, top + 18, 7, 3.5, lambda x, y, u, v: 'e' if v > -0.2 else None)
        head.rect(mid - 5, top + 18, 2, 1, 'w').rect(mid + 3, top + 18, 2, 1, 'w').rect(mid - 2, top + 20, 4, 1, 'R')
    out.paste(head)
    out.paste(arms.outlined())
    return out


TROLL = {
    'idle_0': troll(),
    'idle_1': troll(left=(-17, 41), right=(17, 41), sink=1),
    'halt': troll(right=(20, 18), hands=('fist', 'open')),
    'thumb_0': troll(right=(12, 30)),
    'thumb_up': troll(right=(19, 22), hands=('fist', 'up'), eyes='happy', mouth='laugh'),
    'thumb_down': troll(right=(19, 24), hands=('fist', 'down'), eyes='shut'),
    'shock_0': troll(left=(-14, 6), right=(14, 6), hands=('open', 'open'), eyes='shock', mouth='open'),
    'shock_1': troll(left=(-15, 8), right=(15, 8), hands=('open', 'open'), eyes='shock', mouth='open', sink=1),
    'sad': troll(left=(-9, 43), right=(9, 43), eyes='shut', sink=3),
    'laugh_0': troll(left=(-11, 36), right=(11, 36), eyes='happy', mouth='laugh'),
    'laugh_1': troll(left=(-11, 38), right=(11, 38), eyes='happy', mouth='laugh', sink=2),
    'rock_0': troll(right=(15, 46), sink=3, hold=True),
    'rock_1': troll(right=(9, 4), hold=True, eyes='shut'),
    'rock_2': troll(right=(24, 24), hands=('fist', 'open'), mouth='open'),
}


# ---- The caravaner: a hat full of sky, and nothing much below it. ----

def caravaner(lean=0, sway=0, eyes='idle', arm=None):
    w, h, mid, ground = 56, 60, 26, 56
    out = Canvas(w, h)
    top = ground - 44 + lean * 2
    shift = lean * 5
    for y in range(top + 16, ground):
        t = (y - top - 16) / (ground - top - 16)
        half = 5 + 5.5 * t + (1 if (y // 3) % 2 else 0) * (t > 0.85)
        x0 = mid + shift * (1 - t) ** 1.3 + sway * t * t
        for x in range(int(x0 - half), int(x0 + half) + 1):
            u = (x - x0) / half
            fold = math.sin(u * 7 + t * 2) * 0.14
            out.put(x, y, shade('knndv', 0.72 - abs(u + 0.25) * 0.55 + fold))
        if y % 7 == 2 and t > 0.1:
            out.put(int(x0 + half * 0.5 * math.sin(y * 2.1)), y, 'A')
    x = mid + shift
    if arm:
        out.limb(x + 4, top + 24, x + arm[0], top + arm[1], 2.6, 2, 'knd')
        out.ellipse(x + arm[0] + 1, top + arm[1], 2.4, 2, 'w')
    out.ellipse(x, top + 14, 6, 7, lambda px, py, u, v: 'w' if u < 0.3 else 'm')
    out = out.outlined()
    for side in (-3, 2):
        if eyes == 'idle':
            out.rect(x + side, top + 14, 2, 2, 'k')
        elif eyes == 'wide':
            out.rect(x + side - 1, top + 12, 3, 4, 'k').put(x + side, top + 13, 'A')
        else:
            out.rect(x + side, top + 13, 2, 1, 'k').put(x + side - 1, top + 14, 'k')
    if eyes == 'laugh':
        out.rect(x - 2, top + 17, 4, 2, 'e')
    else:
        out.rect(x - 1, top + 18, 2, 1, 's')
    hat = Canvas(w, h)
    for y in range(16):
        half = 2 + y * 0.42
        tip = (15 - y) ** 2 * 0.035 + sway * (15 - y) / 12
        hat.rect(int(x - half + tip), top - 7 + y, int(2 * half), 1, shade('nnd', 0.7 - y / 30))
        hat.put(int(x - half + tip), top - 7 + y, 'd')
    for px, py, colour in ((1, 1, 'A'), (-2, 4, 'w'), (3, 5, 'A')):
        hat.put(x + px, top + py, colour)
    hat.ellipse(x, top + 9, 12, 3, lambda px, py, u, v: 'd' if v < -0.1 else 'n')
    hat.rect(x - 6, top + 7, 12, 1, 'A')
    return out.paste(hat.outlined())


CARAVANER = {
    'idle_0': caravaner(), 'idle_1': caravaner(sway=1),
    'lean_0': caravaner(lean=1, eyes='idle'), 'lean_1': caravaner(lean=2, eyes='wide', arm=(9, 17)), 'lean_2': caravaner(lean=2, sway=1, eyes='wide', arm=(9, 16)),
    'laugh_0': caravaner(lean=-1, eyes='laugh', arm=(9, 26)), 'laugh_1': caravaner(eyes='laugh', arm=(9, 28)),
}


def ghost(frame):
    """It has no feet, and sways where they would be."""
    out = Canvas(28, 34)
    out.ellipse(14, 12, 9, 10, 'w').rect(5, 12, 18, 10, 'w')
    for x in range(5, 23):
        wave = int(3 * math.sin(x * 0.8 + frame * math.pi / 2))
        out.rect(x, 22, 1, 5 + wave, 'w')
    for y in range(34):
        for x in range(28):
            if out.get(x, y) == 'w' and (x > 19 or y > 24):
                out.put(x, y, 'm' if x > 19 else 'c')
    out.rect(9, 11, 2, 4, 'n').rect(15, 11, 2, 4, 'n').rect(12, 17, 2, 2, 'n').rect(7, 15, 2, 1, 'p').rect(17, 15, 2, 1, 'p')
    return out.outlined('s')


# ---- People at what they do. ----

def sitting(name, legs):
    """On a rail: boots dangle before it."""
    out = Canvas(32, 40).paste(body('down', person=PEOPLE[name]))
    out.rect(0, 25, 32, 15, '.')
    for x, down in ((12, legs), (17, 1 - legs)):
        out.rect(x, 25, 3, 3 + 2 * down, 'n').rect(x - 1, 28 + 2 * down, 4, 2, 'E')
    return out.outlined()


def cook(frame):
    """One hand on the ladle, and the ladle in the pot."""
    out = Canvas(40, 32).paste(body('down', person=PEOPLE['chef']), 4, 0)
    x, y = ((25, 17), (27, 18), (28, 17), (26, 16))[frame]
    tool = Canvas(40, 32).line(x, y, x + 3, y + 8, 'm').rect(x + 2, y + 7, 3, 2, 's')
    arm = Canvas(40, 32).limb(23, 18, x, y + 1, 2, 1.6, 'mw').rect(x - 1, y, 2, 2, 'p')
    return out.paste(tool.outlined()).paste(arm.outlined())


def serve(frame):
    out = Canvas(40, 32).paste(body('down', squash=(0, 1, 0)[frame], person=PEOPLE['chef']), 4, 0)
    reach = (2, 6, 3)[frame]
    for side in (-1, 1):
        arm = Canvas(40, 32).limb(20 + side * 5, 18, 20 + side * 4, 20 + reach, 2, 1.6, 'mw').rect(19 + side * 4, 20 + reach, 2, 2, 'p')
        out.paste(arm.outlined())
    return out


def strum(frame):
    out = body('down', squash=(0, 0, 1, 0)[frame], person=PEOPLE['guitarist']).copy()
    x, y = ((11, 20), (10, 22), (11, 23), (12, 21))[frame]
    return out.rect(x, y, 2, 2, 'p').line(x - 2, y - 2, x, y, 'v')


def build(folder):
    sheet = Sheet('townsfolk', (0.5, 0.125), 512)
    for name, pictures, middle in (('troll', TROLL, 32), ('caravaner', CARAVANER, 26)):
        for pose, picture in pictures.items():
            sheet.add(name + '_' + pose, picture, (round(middle / picture.w, 4), round(4 / picture.h, 4)))
    for i in range(4):
        sheet.add('ghost_%d' % i, ghost(i), (0.5, 0.1))
        sheet.add('chef_cook_%d' % i, cook(i))
        sheet.add('guitarist_strum_%d' % i, strum(i))
    for i in range(3):
        sheet.add('chef_serve_%d' % i, serve(i))
    for name in ('kid', 'other_kid'):
        for i in (0, 1):
            sheet.add('%s_sits_%d' % (name, i), sitting(name, i), (0.5, round(12 / 40, 4)))
    sheet.write(folder)
