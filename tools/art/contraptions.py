"""The crow that gives hints, with its branch; lifts, and minecarts to ride in."""
from pixels import Canvas, Sheet, ball_light, noise, shade

# The crow looks to the left.
BODY = Canvas.of("""
........dd......
......dnnnn.....
.....dnnnnnnn...
....dnnnnddnnnn.
....nnnnnnddnnnn
....nnnnnnnddnn.
.....nnnnnnnn...
......nnnnnn....
.......a.a......
......aa.aa.....
""")
RUFFLED = Canvas.of("""
.......d.d......
.....d.dndn.d...
....dndnnnnnn.n.
...d.nnnddnnnnn.
....nnnnnnddnnnn
...n.nnnnnnddnn.
....n.nnnnnnn.n.
......nnnnnn....
.......a.a......
......aa.aa.....
""")
WINGS = Canvas.of("""
..........d...dd
....dd...ddn.dnn
.....dnnnnnnnnn.
....dnnnnddnnn..
....nnnnnnddnnn.
....nnnnnnnndnn.
.....nnnnnnnn...
......nnnnnn....
.......a..a.....
......aa...a....
""")
HEADS = {
    'plain': "..ddd..\n.dnnnn.\naanwknn\n.aannnn\n..nnnnn",
    'blink': "..ddd..\n.dnnnn.\naannknn\n.aannnn\n..nnnnn",
    'open': "..ddd..\naadnnn.\n.anwknn\naaannnn\n..nnnnn",
    'cross': "d.ddd.d\n.dnnnn.\naankwnn\n.aannnn\n..nnnnn",
}


def crow(head, body=BODY, lean=0, lift=0):
    out = Canvas(20, 18)
    out.paste(body, 2, 6)
    out.paste(Canvas.of(HEADS[head]), 2 - lean, 3 - lift)
    return out.outlined()


def branch():
    """On what is left of a tree."""
    out = Canvas(34, 28)
    out.limb(29, 3, 29, 26, 2.4, 3, 'eEoO').limb(29, 25, 25, 27, 1.6, 0.8, 'eEoO').limb(29, 25, 33, 27, 1.6, 0.8, 'eEoO')
    out.limb(29, 9, 14, 6, 2.4, 1.7, 'eEoO').limb(16, 6, 2, 8, 1.7, 0.8, 'eEoO').limb(22, 7, 15, 11, 1, 0.6, 'eEoO')
    leaf = Canvas.of('..yL\n.LLl\nLLl.\nl...')
    for x, y in ((1, 3), (6, 9), (12, 12)):
        out.paste(leaf, x, y)
    return out.outlined()


# Lifts

def lift():
    """Planks on two beams, seen from above, with a rail behind."""
    out = Canvas(50, 44)
    for x in range(1, 49):
        for y in range(9, 38):
            plank = (y - 9) // 5
            edge = (y - 9) % 5 == 4 or (x + plank * 17) % 24 == 0
            out.put(x, y, 'E' if edge else 'O' if noise(x // 5, y, 4) > 0.72 else 'o')
    out.rect(1, 38, 48, 3, 'E').rect(1, 41, 48, 1, 'e')
    for x in (1, 16, 31, 46):
        out.rect(x, 2, 3, 8, 'O').rect(x + 2, 2, 1, 8, 'E')
    out.rect(1, 3, 48, 2, 'O').rect(1, 5, 48, 1, 'E')
    return out.outlined()


def lift_front():
    """The rail that closes it while it moves."""
    out = Canvas(50, 12)
    for x in (1, 16, 31, 46):
        out.rect(x, 1, 3, 10, 'O').rect(x + 2, 1, 1, 10, 'E')
    out.rect(1, 2, 48, 2, 'O').rect(1, 4, 48, 1, 'E')
    return out.outlined()


def hoist_ropes(length=224):
    """What a lift runs along, from the winch above to two pegs in the ground."""
    out = Canvas(34, length)
    for x in (1, 30):
        for y in range(length - 3):
            out.put(x, y, 'E').put(x + 1, y, 'p' if (y // 2) % 3 else 'O').put(x + 2, y, 'e')
        out.rect(x - 1, length - 6, 5, 5, 'o').rect(x - 1, length - 6, 5, 1, 'O').rect(x + 3, length - 5, 1, 4, 'E')
        out.rect(x - 1, length - 1, 5, 1, 'k')
    return out


def winch():
    """A drum between two posts, with more rope on it than anybody needs."""
    out = Canvas(62, 40)
    for x in (2, 53):
        out.rect(x, 6, 7, 32, 'o').rect(x, 6, 2, 32, 'O').rect(x + 6, 6, 1, 32, 'E')
        out.rect(x, 5, 7, 1, 'p').line(x + 3, 12, x + 3, 18, 'E')
        out.rect(x - 1, 34, 9, 5, 'E').rect(x - 1, 34, 9, 1, 'o')
    for y in range(13, 28):
        light = shade('eEoOp', ball_light(0.1, (y - 20) / 8))
        out.rect(9, y, 44, 1, light)
        if 14 <= y <= 26:
            for x in range(14, 48):
                rope = (x + (y > 20)) % 3
                out.put(x, y, 'E' if rope == 0 else shade('oOpp', ball_light(0.2, (y - 20) / 8)) if rope == 1 else shade('EoOp', ball_light(0.2, (y - 20) / 8)))
    for x in (12, 48):
        out.rect(x, 11, 2, 19, 's').rect(x, 11, 1, 19, 'm')
    # The crank, which nobody has turned for long
    out.rect(60, 19, 1, 3, 's')
    out.rect(15, 27, 3, 11, 'O').rect(44, 27, 3, 11, 'O')
    for y in range(27, 38, 3):
        out.put(16, y, 'E').put(45, y, 'E')
    return out.framed()


# Stairs

def flight(below):
    """Ten carpeted steps up to the right, seen from the side and a little from above. Below them is panelling, down to the
    floor or so many pixels of it."""
    deep, rise, steps = 32, 48, 10
    out = Canvas(80, rise + deep + (below or 0))
    boards = 'Ee' if below else 'oE'
    for x in range(out.w):
        step = x // 8
        top = rise - (step + 1) * rise // steps
        for y in range(deep):
            colour = 'O' if x % 8 < 6 else 'o'
            if 7 <= y < 25:
                colour = 'R' if x % 8 < 6 else 'r'
                if y in (7, 24):
                    colour = 'A' if x % 8 < 6 else 'a'
            if x % 8 == 0:
                colour = 'e' if colour in 'RrAa' else 'E'
            out.put(x, top + y, colour)
        under = out.h if not below else min(out.h, top + deep + below)
        for y in range(top + deep, under):
            i = y - top - deep
            out.put(x, y, 'p' if i == 0 else 'O' if i == 1 else 'e' if i == 2 or y >= under - 1 else boards[x % 8 in (0, 7)])
        out.put(x, top, 'E')
    return out


# Minecarts: the body lies behind those who ride, the front before them. There is room for three.

def cart_body(wide):
    out = Canvas(36 if wide else 32, 18)
    out.rect(1, 1, out.w - 2, 16, 's').rect(3, 3, out.w - 6, 13, 'n').rect(3, 3, out.w - 6, 3, 'k')
    out.rect(1, 1, out.w - 2, 1, 'm')
    return out.outlined()


def cart_front(wide, door=0):
    """The door sinks by so many pixels."""
    out = Canvas(36 if wide else 32, 16)
    for x in range(1, out.w - 1):
        for y in range(1, 11):
            out.put(x, y, 'n' if x % 7 == 0 else 'd' if y > 2 else 'm' if y == 1 else 's')
    if door:
        for x in range(10, out.w - 10):
            for y in range(1, 1 + door):
                out.put(x, y, '.')
            out.put(x, 1 + door, 's')
    for x in ((7, out.w - 8) if wide else (5, out.w - 6)):
        out.ellipse(x + 0.5, 12, 3, 3, lambda i, j, u, v: 'm' if u * u + v * v < 0.2 else 'd')
    return out.outlined()


def build(folder):
    sheet = Sheet('contraptions', (0.5, 0.5))
    feet = (0.5, 0.1)
    frames = {
        'crow_idle': [crow('plain'), crow('blink')],
        'crow_look': [crow('plain', lean=1, lift=1), crow('plain', lean=2, lift=1)],
        'crow_talk': [crow('open', lean=1), crow('plain', lean=1), crow('open', lean=1, lift=1)],
        'crow_frust': [crow('cross', RUFFLED), crow('cross', RUFFLED, 1, 1)],
        'crow_hit': [crow('open', WINGS, 0, 1), crow('cross', WINGS, 1, 0)],
    }
    for name, pictures in frames.items():
        for step, picture in enumerate(pictures):
            sheet.add('%s_%d' % (name, step), picture, feet)
    sheet.add('branch', branch(), (0.6, 0.06))
    sheet.add('lift', lift())
    sheet.add('lift_front', lift_front(), (0.5, 0.1))
    sheet.add('winch', winch(), (0.5, 0.06))
    for name, wide in (('side', True), ('front', False)):
        sheet.add('cart_body_' + name, cart_body(wide), (0.5, 0.2))
        for step, door in enumerate((8, 5, 2, 0)):
            sheet.add('cart_%s_%d' % (name, step), cart_front(wide, door), (0.5, 0.2))
    sheet.add('flight_lower', flight(None), (0, 0))
    sheet.add('flight_upper', flight(20).mirrored(), (0, 0))
    sheet.add('hoist_ropes', hoist_ropes(), (0.5, 0))
    sheet.write(folder)
