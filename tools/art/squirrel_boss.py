"""The squirrel that other squirrels call: a wall of muscle with a tiny head. It looks to the right."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade

WIDTH, HEIGHT = 84, 72
GROUND = 64
FUR = 'eEEoaaa'
PALE = 'EoOppw'

HEAD = Canvas.of("""
..E.....E..
.EaE...EaE.
.EaaEEEaaE.
.EaaaaaaaaE
EaaaaaaaaaaE
EaakwaaakwaE
Eaakkaaakkaak
.EapppppppwE
..EppkkkppE.
...EwwwwpE..
""")
FACES = {
    'calm': {},
    'angry': {3: '.EkkaaaakkE', 5: 'EaakwaaawkaE'},
    'smug': {5: 'EaakkaaakkaE', 6: 'EaaaaaaaaaaaK', 8: '..EpkwwwkpE.'},
    'hurt': {5: 'EaakaaakaaaE', 6: 'EaaakaakaaaaE', 8: '..EpkrrrkpE.'},
}


def head(face):
    rows = [''.join(row) for row in HEAD.rows]
    for y, row in FACES[face].items():
        rows[y] = row.replace('K', 'k')
    return Canvas.of('\n'.join(rows))


ACORN = Canvas.of("""
....E....
..OoOoE..
.OoOoOoE.
.EEEEEEE.
..AwAAa..
..AwAAa..
ppAAAaapp
Op.AAa.pO
Opp.a.ppO
""")


def tail(out, sway):
    """A brush as high as its owner, curled at the top."""
    points = [(25, 58), (15, 54), (9, 44), (8, 33), (12, 22), (20, 16), (26, 20)]
    radii = [4, 7, 9, 9.5, 9, 7, 4]

    def at(values, place):
        i = min(int(place), len(values) - 2)
        return values[i] + (values[i + 1] - values[i]) * (place - i)
    steps = 40
    for i in range(steps + 1):
        place = i * (len(points) - 1) / steps
        x, y, r = at([p[0] for p in points], place) + sway * place * 0.5, at([p[1] for p in points], place), at(radii, place)

        def fur(px, py, u, v):
            rim = u * u + v * v
            return shade(FUR, 0.62 - 0.3 * u - 0.24 * v - 0.25 * (rim > 0.75) + 0.3 * (noise((px + py) // 2, (py - px) // 4, 7) - 0.5))
        out.ellipse(x, y, r, r, fur)


def arm(out, shoulder, elbow, fist, size=1.0):
    """Upper arm and forearm swell, as they do in magazines."""
    out.limb(*shoulder, *elbow, 7.5 * size, 6 * size, FUR)
    out.limb(*elbow, *fist, 6.5 * size, 4.5 * size, FUR)
    out.ellipse(*fist, 6 * size, 5.5 * size, lambda x, y, u, v: shade(PALE, ball_light(u, v)))
    for i in range(3):
        out.line(fist[0] - 2 * size + i * 3 * size, fist[1] + 1, fist[0] - 2 * size + i * 3 * size, fist[1] + 4 * size, 'E')


def squirrel(near, far, bob=0, lean=0, step=0, face='calm', sway=0, elbows=None):
    """`near` and `far` are its fists; the elbows follow unless they are given."""
    out = Canvas(WIDTH, HEIGHT)
    layer = Canvas(WIDTH, HEIGHT)
    tail(layer, sway)
    out.paste(layer.outlined())
    top = 26 + bob
    x = 42 + lean
    shoulders = ((x - 13, top + 3), (x + 12, top + 2))
    if elbows is None:
        elbows = ((near[0] - 4, (near[1] + shoulders[0][1]) / 2 + 3), (far[0] + 2, (far[1] + shoulders[1][1]) / 2 + 2))
    layer = Canvas(WIDTH, HEIGHT)
    arm(layer, shoulders[1], elbows[1], far, 0.9)
    out.paste(layer.outlined())
    # Legs that somebody forgot to train
    layer = Canvas(WIDTH, HEIGHT)
    for i, side in enumerate((-1, 1)):
        up = 2 if step == 1 + i else 0
        layer.limb(42 + side * 6, 52 + bob * 0.5, 42 + side * 7, GROUND - 3 - up, 4, 3, FUR)
        layer.rect(40 + side * 7, GROUND - 3 - up, 9, 3, 'O').rect(40 + side * 7, GROUND - 3 - up, 8, 1, 'p')
    # From the shoulders down it gets narrower.
    layer.ellipse(x, top + 7, 21, 11.5, lambda px, py, u, v: shade(FUR, ball_light(u, v)))
    layer.ellipse(x - lean * 0.4, top + 18, 11.5, 11, lambda px, py, u, v: shade(FUR, ball_light(u, v) * 0.95))

    def chest(px, py, u, v):
        if abs(u) < 0.07 or (v > 0.05 and abs((v * 3) % 1 - 0.5) < 0.16):
            return 'o'
        return shade(PALE, ball_light(u, v) + 0.05)
    layer.ellipse(x + 2, top + 14, 8.5, 13, chest)
    for side in (-1, 1):                                   # what it is proudest of
        layer.ellipse(x + 2 + side * 5.5, top + 7, 5.7, 4.8, lambda px, py, u, v: shade(PALE, ball_light(u, v) + 0.08))
    out.paste(layer.outlined())
    out.paste(head(face).outlined(), int(x - 3), top - 12)
    layer = Canvas(WIDTH, HEIGHT)
    arm(layer, shoulders[0], elbows[0], near)
    out.paste(layer.outlined())
    return out


def frames():
    hang = ((24, 50), (62, 47))
    yield 'wait', [squirrel((36, 40), (50, 38), 1, face='smug', elbows=((22, 42), (62, 40))),
                   squirrel((36, 41), (50, 39), 2, face='smug', sway=0.4, elbows=((22, 43), (62, 41)))]
    yield 'flex', [squirrel((17, 17), (67, 15), 0, face='angry', elbows=((13, 31), (71, 29))),
                   squirrel((18, 14), (66, 12), -1, face='angry', sway=0.5, elbows=((12, 29), (72, 27)))]
    yield 'walk', [squirrel((22, 49), (64, 46), 0, step=0), squirrel((26, 50), (60, 45), -1, step=1, sway=0.4, lean=1),
                   squirrel((28, 49), (58, 47), 0, step=0), squirrel((24, 50), (62, 46), -1, step=2, sway=-0.4, lean=-1)]
    yield 'back', [squirrel((9, 30), (60, 40), 1, -4, face='angry', elbows=((14, 40), (62, 36))),
                   squirrel((7, 27), (60, 41), 2, -5, face='angry', elbows=((13, 39), (62, 37)))]
    yield 'punch', [squirrel((74, 40), (56, 46), 2, 7, face='angry', elbows=((52, 36), (60, 42))),
                    squirrel((74, 58), (56, 48), 6, 8, face='hurt', elbows=((54, 44), (60, 46))),
                    squirrel((74, 58), (58, 47), 5, 7, face='hurt', elbows=((53, 42), (60, 46)), sway=0.4)]
    yield 'fall', [squirrel((18, 52), (66, 50), 5, -3, face='hurt'), squirrel((20, 58), (64, 58), 12, 0, face='hurt')]


def crater():
    out = Canvas(40, 20)
    out.ellipse(20, 10, 18, 8, lambda x, y, u, v: 'e' if u * u + v * v < 0.45 else 'E' if noise(x // 2, y // 2, 3) > 0.35 else None)
    for i in range(9):
        angle = i * math.pi * 2 / 9
        out.line(20 + 10 * math.cos(angle), 10 + 5 * math.sin(angle), 20 + 18 * math.cos(angle + 0.2), 10 + 9 * math.sin(angle + 0.2), 'e')
    return out


def with_acorn(waiting, drop):
    """Among friends it holds one between two fingers."""
    return waiting.paste(ACORN.framed(), 31, 25 + drop)


def build(folder):
    sheet = Sheet('squirrel_boss', (0.5, (HEIGHT - GROUND) / HEIGHT), 6 * (WIDTH + Sheet.GAP) + 2)
    for name, pictures in frames():
        for i, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, i), picture)
    sheet.add('crater', crater(), (0.5, 0.5))
    for i, waiting in enumerate(dict(frames())['wait']):
        sheet.add('gentle_%d' % i, with_acorn(waiting, i))
    sheet.write(folder)
