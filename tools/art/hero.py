"""The hero: a small traveller with a quill in the hat, a red cloak and a short sword.

A frame is put together from a head, a cloak, legs, the quill and, when drawn, the
sword; each is bent or moved a pixel at a time. The side view is drawn facing right
and lit from straight above, so it can be mirrored.
"""
import math

from pixels import Canvas, Sheet

CELL = 48     # every frame is drawn with room for the sword; calm ones are cut to 32
GROUND = 35   # the lowest row that the boots touch
LEFT = 18     # the column where the 12 pixels of the body start

HEAD = {
    'down': Canvas.of("""
....sddn....
...sddddn...
...sddddn...
...Aaaaao...
.ssddddddnn.
sddddddddnnn
.eeEooooEee.
.eEpkppkpEe.
..eakppkae..
...OppppO...
"""),
    'right': Canvas.of("""
...sddn.....
..sdddnn....
..sddddn....
..Aaaaao....
.ssdddddnn..
sddddddddddn
.eeeeEoooo..
.eeeEppkpp..
..eeEppkpp..
...eOppap...
"""),
    'up': Canvas.of("""
....sddn....
...sddddn...
...sddddn...
...Aaaaao...
.ssddddddnn.
sdddddddddnn
.nnnnnnnnnn.
.eeEeeeeeee.
..eEeeEeee..
...eeeeee...
"""),
}

CLOAK = {
    'down': Canvas.of("""
..aRRAARRr..
.aRRRrrRRRr.
.RRRrddnrRr.
RRRrsddnrRRr
RRRrEAoErRRr
RRrrsddnrrRr
.rr.dddn.rr.
"""),
    'right': Canvas.of("""
...aRRRRr...
..aRRRRRRr..
..RRRRRRrd..
.RRRRRRRrRd.
.RRRRRRRrRp.
rRRRRRRrrdd.
.rrrrrrr.d..
"""),
    'up': Canvas.of("""
..aRRRRRRr..
.aRRRRRRRRr.
.RRRRrRRRRr.
RRRRRrRRRrRr
RRRrRrRRRrRr
RRrrRrRRrrrr
.rrrrrrrrrr.
"""),
}

# The quill: it stands up from the hat band and bends against the movement.
QUILL = {
    'rest': Canvas.of("""
..ww
.wwm
wwm.
wm..
m...
"""),
    'lag': Canvas.of("""
.....
..www
.wwwm
wwm..
m....
"""),
    'tall': Canvas.of("""
.ww
.wm
wwm
wm.
wm.
m..
"""),
}

# Legs seen from the side, front to the right; the near boot is the lighter one.
STRIDE = {
    'stand': Canvas.of("""
....nddn....
....eeEE....
....eeEEo...
"""),
    'walk': [Canvas.of(t) for t in ("""
...nn.dd....
..ee...EE...
..e....EEo..
""", """
....nndd....
..eee.EE....
..e...EEo...
""", """
....nddn....
....EEee....
....EEo.....
""", """
...dd.nn....
..EE...ee...
..E....eee..
""", """
....ddnn....
..EEE.ee....
..E...eee...
""", """
....nddn....
....eeEE....
....eee.....
""")],
    'run': [Canvas.of(t) for t in ("""
..nnn.ddd...
.ee.....EEo.
ee......EE..
""", """
...nnnddd...
eeee...EE...
e......EEo..
""", """
....nddn....
..ee.EEe....
.....EEo....
""", """
..ddd.nnn...
.EE.....eee.
EE......ee..
""", """
...dddnnn...
EEEE...ee...
E......eee..
""", """
....dnnd....
..EE.eeE....
.....eee....
""")],
}

BOOT = Canvas.of("""
dn
EE
oE
""")


class Pose:
    """Everything that can differ between two frames; y grows downwards."""

    def __init__(self, lift=0, head=(0, 0), bend=None, boots=None, stride=None, quill='rest',
                 quill_at=(0, 0), sword=None, wide=0, shift=(0, 0), arms=None, eyes=None, squash=0):
        self.lift, self.head, self.bend, self.boots, self.stride = lift, head, bend, boots, stride
        self.quill, self.quill_at, self.sword, self.wide = quill, quill_at, sword, wide
        self.shift, self.arms, self.eyes, self.squash = shift, arms, eyes, squash


def widened(cloak, amount):
    """A cloak caught by the air: the lower rows are pulled outwards."""
    out = Canvas(cloak.w + 2 * amount, cloak.h)
    for y, row in enumerate(cloak.rows):
        pull = amount * y // (cloak.h - 1)
        half = cloak.w // 2
        for x, c in enumerate(row):
            if c == '.':
                continue
            target = x + amount + (-pull if x < half else pull)
            out.put(target, y, c)
        inner = next((c for c in row if c != '.'), 'r')
        for x in range(half + amount - pull, half + amount + pull):
            if out.rows[y][x] == '.':
                out.put(x, y, 'r' if inner == 'r' else 'R')
    return out


def draw_sword(canvas, shoulder, angle, reach=4, blade=9, sweep=0):
    """Arm, hilt and blade from the shoulder outwards; 0 degrees points right, 90 up.

    sweep is the angle that the blade has just passed: it leaves a thinning trail.
    """
    a = math.radians(angle)
    dx, dy = math.cos(a), -math.sin(a)
    hx, hy = shoulder[0] + dx * reach, shoulder[1] + dy * reach * 0.85
    if sweep:
        far = reach + blade
        for y in range(CELL):
            for x in range(CELL):
                u, v = x - shoulder[0], shoulder[1] - y
                back = (math.degrees(math.atan2(v, u)) - angle) / sweep
                back -= math.floor(back / (360 / abs(sweep))) * (360 / abs(sweep))
                if back < 1 and far - 4 * (1 - back) < math.hypot(u, v) <= far:
                    canvas.put(x, y, 'w' if back < 0.45 else 'm')
    part = Canvas(CELL, CELL)
    # The blade is two pixels thick, its lit edge towards the top left.
    px, py = (0, 1) if abs(dx) > abs(dy) else (1, 0)
    tip = (hx + dx * blade, hy + dy * blade)
    part.line(hx + px, hy + py, tip[0] - dx + px, tip[1] - dy + py, 'm')
    part.line(hx, hy, tip[0], tip[1], 'w')
    gx, gy = hx + dx * 2, hy + dy * 2
    part.line(gx - dy * 1.6, gy + dx * 1.6, gx + dy * 1.6, gy - dx * 1.6, 'A')
    canvas.paste(part.outlined())
    canvas.line(shoulder[0], shoulder[1], hx, hy, 'R')
    canvas.line(shoulder[0], shoulder[1] + 1, hx, hy + 1, 'r')
    canvas.rect(int(round(hx)), int(round(hy)), 2, 2, 'p')


def frame(direction, pose):
    side = direction == 'right'
    body = Canvas(CELL, CELL)
    ox, oy = LEFT + pose.shift[0], GROUND - 19 + pose.shift[1]
    top = oy + pose.lift + pose.squash

    shoulder = {'down': (ox + 5, top + 13), 'up': (ox + 6, top + 11), 'right': (ox + 6, top + 12)}[direction]
    behind = pose.sword and math.sin(math.radians(pose.sword[0])) > 0.25
    if behind:
        draw_sword(body, shoulder, *pose.sword)

    if side:
        body.paste(pose.stride or STRIDE['stand'], ox, oy + 17)
    else:
        left, right = pose.boots or (0, 0)
        body.paste(BOOT, ox + 3, oy + 17 + left)
        body.paste(BOOT.mirrored().recoloured({'o': 'E'}), ox + 7, oy + 17 + right)

    if not pose.sword:
        # The sheathed sword peeps out behind the cloak.
        x, way = {'down': (ox + 10, 1), 'up': (ox + 1, -1), 'right': (ox + 1, -1)}[direction]
        tip = x + 2 * way + (pose.bend or [0])[-1]
        body.line(x, top + 14, tip, top + 16, 'E').line(x, top + 15, tip, top + 17, 'e')
        body.put(tip, top + 16, 'A')

    cloak = CLOAK[direction]
    if pose.wide:
        cloak = widened(cloak, pose.wide)
    body.paste(cloak, ox - pose.wide, top + 10, pose.bend)
    if pose.lift > 2:                  # a crouching hero's cloak lies on the ground, not in it
        for x in range(CELL):
            if body.get(x, GROUND + 1) != '.':
                body.put(x, GROUND, 'r')
        body.rect(0, GROUND + 1, CELL, CELL, '.')

    hx, hy = ox + pose.head[0], top + pose.head[1]
    quill = QUILL[pose.quill]
    qx, qy = {'down': (8, 4), 'up': (8, 4), 'right': (3, 4)}[direction]
    if side:
        quill = quill.mirrored()
        qx -= quill.w
    feather = Canvas(CELL, CELL).paste(quill, hx + qx + pose.quill_at[0], hy + qy - quill.h + pose.quill_at[1])
    body.paste(feather)
    head = HEAD[direction]
    if pose.eyes:
        head = head.copy()
        for y in (7, 8):
            for x in range(12):
                if head.rows[y][x] == 'k':
                    head.rows[y][x] = pose.eyes[y - 7]
    body.paste(head, hx, hy)
    for a in pose.arms or []:
        x0, y0, x1, y1 = a
        body.line(ox + x0, top + y0, ox + x1, top + y1, 'R')
        body.line(ox + x0 + 1, top + y0, ox + x1 + 1, top + y1, 'r')
        body.rect(ox + x1, top + y1 - 1, 2, 2, 'p')
    if pose.sword and not behind:
        draw_sword(body, shoulder, *pose.sword)
    return body.outlined()


def walk(direction, running):
    frames = []
    for i in range(6):
        beat = i % 3
        sway = 1 if i < 3 else -1
        if direction == 'right':
            lift = (0, -1, -1)[beat] if not running else (0, 0, -2)[beat]
            flow = [0, 0, 0, -1, -1, -1, -2] if beat else [0, 0, 0, 0, 0, -1, -1]
            if running:
                flow = [0, 0, -1, -1, -2, -2, -3] if beat else [0, 0, 0, -1, -1, -2, -2]
            frames.append(Pose(lift, (2 if running else 0, 0), flow, None,
                               STRIDE['run' if running else 'walk'][i],
                               'lag' if running or beat == 0 else 'rest'))
        else:
            near, far = ((0, -1), (0, -2), (0, -1))[beat] if not running else ((0, -2), (0, -3), (-1, -2))[beat]
            boots = (near, far) if i < 3 else (far, near)
            lift = (0, -1, -1)[beat] if not running else (0, -1, -2)[beat]
            bend = [0, 0, 0, 0, 0, sway if beat else 0, sway]
            frames.append(Pose(lift, (0, 1 if running and direction == 'down' else 0), bend, boots, None,
                               ('rest', 'lag', 'rest')[beat] if not running else ('tall', 'lag', 'lag')[beat]))
    return [frame(direction, p) for p in frames]


def slash(direction, variant):
    """Swing, follow through, recover; the second variant swings back."""
    ahead = {'right': 0, 'down': -90, 'up': 90}[direction]
    way = {'right': (0, 0), 'down': (0, 1), 'up': (0, -1)}[direction]
    turn = -1 if variant == 0 else 1
    if direction == 'right':
        lean = [[-1, -1, -1, -2, -2, -3, -3], [0, 0, 0, -1, -1, -2, -2], None]
        heads, shifts = [(2, 0), (2, 1), (0, 0)], [(1, 0), (1, 0), (0, 0)]
        strides = [STRIDE['run'][0], STRIDE['run'][0], STRIDE['walk'][1]]
    else:
        twist = turn if direction == 'down' else -turn
        lean = [[0, 0, 0, 0, twist, twist, twist * 2], [0, 0, 0, 0, twist, twist, twist], None]
        heads = [way, way, (0, 0)]
        shifts = [way, way, (0, 0)]
        strides = [None] * 3
    boots = [(0, -2), (0, -2), (0, -1)]
    # Seen from the side, the blade must reach out behind the cloak to be seen.
    angles = [ahead + turn * step for step in (15, 50, 150 if direction == 'right' else 115)]
    swords = [(angles[0], 4, 9, -turn * 110), (angles[1], 4, 9), (angles[2], 2, 8)]
    quills = ['lag', 'tall', 'rest']
    return [frame(direction, Pose((0, 1, 0)[i], heads[i], lean[i], boots[i], strides[i], quills[i],
                                  shift=shifts[i], sword=swords[i], wide=(1, 1, 0)[i])) for i in range(3)]


def relit(picture):
    """Gives the red cloth its light from the top left again after a turn."""
    out = picture.copy()
    for y in range(out.h):
        for x in range(out.w):
            if out.rows[y][x] in 'aR':
                out.rows[y][x] = 'a' if out.get(x, y - 1) == '.' and x < out.w * 0.6 else \
                    'R' if x + 1.6 * y < out.w * 1.7 else 'r'
    return out


CURL_SIDE = Canvas.of("""
w...aRRRr....
ww.RRRRRRrr..
mwwRRRRRRRrr.
.mmRRRRRRRsd.
RRRRrRRRRAsddd
RRRrRRRReAsddd
RRRrRRReepAddn
RRRRRReEppodn.
.EERRReeepdn..
.oEEerrrrnn...
..oEe.rrr.....
""")

CURL_FRONT = [Canvas.of(t) for t in ("""
...aRRRRr...
..RRRRRRRr..
.RRRRRRRRRr.
.rssddddnnr.
sssdssddddnn
ssdssdddddnn
sddsddddondn
.ddAaddaonn.
..ddAaaodn..
....nnnn....
""", """
...oE..oE...
..oEEeeEEe..
.aRRRRRRRRr.
aRRRRrRRRRRr
RRRRRrRRRRrr
RRRRrrRRRRrr
.RRRRrRRRrr.
.ndRRRRRrdn.
..nddddddn..
....nnnn....
""", """
....sddn....
...Aaaaao...
.ssddddddnn.
sddddddddnnn
.aeEppppEer.
.RRepkkpeRr.
RRRrrddrrRRr
RRREErrEERrr
.rrEErrEErr.
..roo..oor..
""")]


def curls(direction):
    """The three frames in which the hero is curled up."""
    if direction == 'right':
        yield CURL_SIDE
        yield relit(CURL_SIDE.turned())
        yield relit(CURL_SIDE.turned().turned().turned())
        return
    first, second, third = CURL_FRONT
    if direction == 'down':
        yield from (first, second, third)
        return
    yield third.recoloured({'p': 'e', 'k': 'E', 'o': 'E'}).paste(Canvas.of("""
RRRRrRRRRRrr
RRRRrRRRRrrr
.RRRrrRRrrr.
..rrrrrrrr..
"""), 0, 6)
    yield first
    yield second


def roll(direction):
    if direction == 'right':
        dive = Pose(4, (4, 1), [2, 2, 1, 0, -1, -2, -2], None, STRIDE['run'][1], 'lag')
        rise = Pose(3, (2, 0), [1, 1, 0, 0, -1, -1, -2], None, STRIDE['walk'][0], 'tall')
    else:
        dive = Pose(5, (0, 1), None, (0, 0), None, 'tall', wide=1)
        rise = Pose(3, (0, 0), None, (0, 0), None, 'lag', wide=1)
    yield frame(direction, dive)
    for picture in curls(direction):
        out = Canvas(CELL, CELL)
        yield out.paste(picture, LEFT + 6 - picture.w // 2, GROUND + 1 - picture.h).outlined()
    yield frame(direction, rise)


LYING = Canvas.of("""
.....sdd................
....sdddd...............
....Aaaao...............
..ssddddddn.aRRRr.......
.sddddddddnnRRRRRRRr....
..epppppppeRRRRRrRRRr.EE
..epEEpEEpRRRRRRrRRRRrEo
...aOpppaRRRrrRRRrrRRrE.
....eeee.rrrrrrrrrrrr...
""")


def collapse(direction):
    """Staggers, sinks to the knees, bows and lies still beneath the hat."""
    shut = 'pk'
    back = -2 if direction == 'right' else 0
    yield frame(direction, Pose(1, (back, 1), [back // 2] * 4 + [0] * 3, (0, -1), STRIDE['walk'][1], 'tall', eyes=shut))
    yield frame(direction, Pose(4, (0, 1), None, (0, 0), None, 'rest', eyes=shut, wide=1))
    yield frame(direction, Pose(5, (1, 1), None, (0, 0), None, 'lag', eyes=shut, wide=2))
    lying = LYING
    if direction == 'up':
        lying = lying.copy()
        for y in range(5, 9):
            for x in range(2, 10):
                if lying.rows[y][x] in 'pkOae' and x < 10:
                    lying.rows[y][x] = 'E' if (x + y) % 4 == 0 else 'e'
    out = Canvas(CELL, CELL)
    out.paste(QUILL['rest'], LEFT + 2, GROUND - 11)
    out.paste(lying, LEFT - 6, GROUND - 8)
    yield out.outlined()


def all_frames(direction):
    """Yields (name, picture, needs the wide cell)."""
    yield 'idle_0', frame(direction, Pose()), False
    yield 'idle_1', frame(direction, Pose(lift=1, quill='lag')), False
    for i, f in enumerate(walk(direction, False)):
        yield 'walk_%d' % i, f, False
    for i, f in enumerate(walk(direction, True)):
        yield 'run_%d' % i, f, False
    for i, f in enumerate(roll(direction)):
        yield 'roll_%d' % i, f, False
    hurt = Pose(-1, (-2 if direction == 'right' else 0, 0), [0, 0, 0, 0, 1, 1, 2], (-1, 0), STRIDE['run'][3],
                'tall', eyes='pk', wide=1)
    yield 'hit_0', frame(direction, hurt), False
    for i, f in enumerate(collapse(direction)):
        yield 'death_%d' % i, f, False
    yield 'jump_0', frame(direction, Pose(-3, (0, -1), None, (-2, -3), STRIDE['run'][2], 'tall', wide=2)), False
    yield 'jump_1', frame(direction, Pose(2, (0, 1), None, (0, 0), None, 'lag', wide=2)), False
    if direction == 'down':
        yield 'hold_0', frame(direction, Pose(arms=[(1, 12, 0, 3), (9, 12, 10, 3)])), False
    for variant, letter in enumerate('ab'):
        for i, f in enumerate(slash(direction, variant)):
            yield 'slash_%s_%d' % (letter, i), f, True


def cut(picture, margin):
    out = Canvas(picture.w - 2 * margin, picture.h - 2 * margin)
    return out.paste(picture, -margin, -margin)


# Where all lamps are pink and turquoise, so is he.
IN_NEON = {'r': 'u', 'R': 'Q', 'a': 'q', 's': 'c', 'd': 'B', 'n': 'b', 'A': 'i'}


def build(folder):
    sheet = Sheet('hero', (0.5, 0.125), 612, 'Slashes have room for the blade, so their pivot is written out.')
    calm, wide = [], []
    for direction in ('down', 'up', 'right', 'left'):
        for name, picture, big in all_frames('right' if direction == 'left' else direction):
            if direction == 'left':
                picture = picture.mirrored()
            action, number = name.rsplit('_', 1)
            action = action.split('_')
            name = '_'.join(action[:1] + [direction] + action[1:]) + '%s_' + number
            (wide if big else calm).append((name, picture if big else cut(picture, 8)))
    for suffix, colours in (('', {}), ('_neon', IN_NEON)):
        for name, picture in calm:
            sheet.add(name % suffix, picture.recoloured(colours))
        for name, picture in wide:
            sheet.add(name % suffix, picture.recoloured(colours), (0.5, 0.25))
    sheet.write(folder)
