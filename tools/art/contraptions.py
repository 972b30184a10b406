"""The crow that gives hints, with its branch; lifts, and minecarts to ride in."""
from pixels import Canvas, Sheet, noise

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
    out = Canvas(34, 14)
    out.limb(33, 9, 14, 6, 2.6, 1.7, 'eEoO').limb(16, 6, 2, 8, 1.7, 0.8, 'eEoO').limb(22, 7, 15, 11, 1, 0.6, 'eEoO')
    for x, y in ((2, 6), (7, 10), (13, 12), (18, 3)):
        out.ellipse(x, y, 2, 1.3, lambda i, j, u, v: 'l' if v < 0 else 'g')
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
    sheet.add('branch', branch(), (0.6, 0.55))
    sheet.add('lift', lift())
    sheet.add('lift_front', lift_front(), (0.5, 0.1))
    for name, wide in (('side', True), ('front', False)):
        sheet.add('cart_body_' + name, cart_body(wide), (0.5, 0.2))
        for step, door in enumerate((8, 5, 2, 0)):
            sheet.add('cart_%s_%d' % (name, step), cart_front(wide, door), (0.5, 0.2))
    sheet.write(folder)
