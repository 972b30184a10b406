"""Everything drawn on the glass: pips, panels, buttons, bubbles and touch controls.

Text on panels and buttons reads best in 'w', on bubbles and slots in 'k'.
"""
import math

from PIL import Image

from pixels import PALETTE, Canvas, Sheet, ball_light, shade

PIP = """
..111...111..
.12211.11113.
1221111111113
1211111111113
1111111111133
.11111111133.
..111111133..
...1111133...
....11133....
.....133.....
......3......
"""


# White when it is hit, steel when armour takes the blow, and one that feels nothing.
PIP_TINTS = {'white': 'www', 'steel': 'mws', 'numb': 'vcd'}


def pip(state):
    full = Canvas.of(PIP).recoloured({'1': 'R', '2': 'w', '3': 'r'})
    empty = Canvas.of(PIP).recoloured({'1': 'n', '2': 'd', '3': 'n'})
    if state in PIP_TINTS:
        return Canvas.of(PIP).recoloured(dict(zip('123', PIP_TINTS[state]))).framed()
    if state.startswith('shine'):            # a glint that wanders across
        for y in range(full.h):
            for x in range(full.w):
                if full.get(x, y) != '.' and 0 <= x + y - 6 * int(state[-1]) - 3 < 3:
                    full.put(x, y, 'w')
    if state == 'half':
        for y in range(full.h):
            full.rows[y][7:] = empty.rows[y][7:]
    return (empty if state == 'empty' else full).framed()


COIN = Canvas.of("""
..AAAA..
.AwAAAa.
AwAaaAAa
AAaAwAAa
AAaAwAAa
AAawwAAa
.AAAAaa.
..aaaa..
""").framed()


def plate(size, fill, light, dark, rim=None, notch=True):
    """A square with a lit top and left side, for nine-slicing."""
    out = Canvas(size, size)
    out.rect(0, 0, size, size, 'k')
    if rim:
        out.rect(1, 1, size - 2, size - 2, rim[0])
        out.rect(2, 2, size - 3, size - 3, rim[1])
        out.rect(2, 2, size - 4, size - 4, 'k')
        out.rect(3, 3, size - 6, size - 6, fill)
        out.rect(3, 3, size - 6, 1, dark)
    else:
        out.rect(1, 1, size - 2, size - 2, fill)
        out.rect(1, 1, size - 2, 1, light)
        out.rect(1, 1, 1, size - 3, light)
        out.rect(1, size - 3, size - 2, 2, dark)
    if notch:
        for x in (0, size - 1):
            for y in (0, size - 1):
                out.put(x, y, '.')
        if rim:                             # a brass nail in each corner
            for x in (2, size - 4):
                for y in (2, size - 4):
                    out.rect(x, y, 2, 2, 'A').put(x + 1, y + 1, 'a')
    return out


def button(state):
    if state == 'normal':
        return plate(16, 'E', 'o', 'e')
    if state == 'highlighted':
        out = plate(16, 'o', 'p', 'E')
        for i in range(1, 15):
            for x, y in ((i, 0), (i, 15), (0, i), (15, i)):
                out.put(x, y, 'A')
        return out
    if state == 'pressed':
        out = plate(16, 'e', 'e', 'E')
        return out.rect(1, 1, 14, 2, 'k')
    return plate(16, 'n', 'd', 'n')


def bubble():
    out = Canvas(16, 16)
    out.rect(2, 0, 12, 16, 'k').rect(0, 2, 16, 12, 'k').rect(1, 1, 14, 14, 'k')
    out.rect(2, 1, 12, 13, 'w').rect(1, 2, 14, 11, 'w').rect(2, 13, 12, 1, 'p')
    out.rect(1, 12, 1, 1, 'p').rect(14, 12, 1, 1, 'p').rect(2, 14, 12, 1, 'O')
    out.rect(1, 13, 1, 1, 'O').rect(14, 13, 1, 1, 'O')
    return out


# Overlaps the bubble's lower edge by two rows, so that the line stays open.
TAIL = Canvas.of("""
kppppppppk
kOwwwwwwOk
.kOwwwwOk.
..kOwwwOk.
...kOwwOk.
....kOwOk.
.....kkk..
""")

NEXT = [Canvas.of("""
1111111
.11111.
..111..
...1...
""".replace('1', 'R')).framed(), Canvas.of("""
.......
1111111
.11111.
..111..
...1...
""".replace('1', 'R')).framed()]

SELECT = Canvas.of("""
A.....
AwA...
AAwwA.
AAAAwA
AAAAa.
AAa...
a.....
""").framed()

DROPDOWN = Canvas.of("""
wwwwwww
.wwwww.
..www..
...m...
""").framed()


def disc(size, colours):
    out = Canvas(size - 2, size - 2)
    middle = size / 2 - 1
    return out.ellipse(middle, middle, middle, middle, lambda x, y, u, v: shade(colours, ball_light(u, v))).framed()


def ring(size, thickness, light, middle_tone, dark):
    out = Canvas(size, size)
    middle = size / 2
    for y in range(size):
        for x in range(size):
            u, v = x + 0.5 - middle, y + 0.5 - middle
            r = math.hypot(u, v)
            if middle - thickness <= r <= middle:
                edge = r > middle - 1 or r < middle - thickness + 1
                tone = light if u + v < -size * 0.15 else middle_tone if u + v < size * 0.25 else dark
                out.put(x, y, 'k' if edge else tone)
    return out


def joystick_ring():
    out = ring(56, 5, 'w', 'm', 's')
    for turn in range(4):                    # a notch for each direction
        arrow = Canvas.of("...w...\n..www..\n.wwwww.").framed()
        for _ in range(turn):
            arrow = arrow.turned()
        x, y = ((28 - arrow.w // 2, 8), (48 - arrow.w, 28 - arrow.h // 2),
                (28 - arrow.w // 2, 48 - arrow.h), (8, 28 - arrow.h // 2))[turn]
        out.paste(arrow, x, y)
    return out


GLYPHS = {
    'a': ('Llgw', ".1.\n1.1\n111\n1.1\n1.1"), 'b': ('aRrw', "11.\n1.1\n11.\n1.1\n11."),
    'x': ('cBbw', "1.1\n1.1\n.1.\n1.1\n1.1"), 'y': ('wAak', "1.1\n1.1\n.1.\n.1.\n.1."),
    'cross': ('sdnc', "1...1\n.1.1.\n..1..\n.1.1.\n1...1"), 'circle': ('sdna', ".111.\n1...1\n1...1\n1...1\n.111."),
    'square': ('sdnp', "11111\n1...1\n1...1\n1...1\n11111"), 'triangle': ('sdny', "..1..\n.1.1.\n.1.1.\n1...1\n11111"),
    'blank': ('sdnw', "."),
}


def glyph(name):
    colours, text = GLYPHS[name]
    mark = Canvas.of(text.replace('1', colours[3]))
    out = disc(13, colours[2] + colours[1] * 3 + colours[0])
    return out.paste(mark, 6 - mark.w // 2, 6 - mark.h // 2)


def keycap():
    out = plate(13, 'w', 'w', 'm')
    return out.rect(1, 11, 11, 1, 's')


def toggle(on):
    out = Canvas(22, 12)
    out.rect(1, 0, 20, 12, 'k').rect(0, 1, 22, 10, 'k')
    out.rect(1, 1, 20, 10, 'l' if on else 'n').rect(1, 1, 20, 2, 'g' if on else 'k')
    x = 11 if on else 1
    out.rect(x, 1, 10, 10, 'k').rect(x + 1, 1, 8, 9, 'w' if on else 's')
    out.rect(x + 1, 8, 8, 2, 'm' if on else 'd')
    return out


def slot(chosen):
    out = plate(22, 'n', 'd', 'n')
    out.rect(2, 2, 18, 18, 'd').rect(2, 2, 18, 1, 'k').rect(2, 2, 1, 18, 'k').rect(3, 3, 16, 16, 'n')
    if chosen:
        for i in range(1, 21):
            for x, y in ((i, 0), (i, 21), (0, i), (21, i), (i, 1), (i, 20), (1, i), (20, i)):
                out.put(x, y, 'A' if x + y < 24 else 'a')
    return out


def build(folder):
    sheet = Sheet('interface', (0.5, 0.5), 256, 'Sprites with a border are meant for nine-slicing.')
    for state in ('full', 'half', 'empty', 'white', 'steel', 'numb', 'shine_0', 'shine_1', 'shine_2'):
        sheet.add('pip_' + state, pip(state))
    sheet.add('coin', COIN)
    sheet.add('panel', plate(24, 'n', 'd', 'k', 'Oo'), None, (7, 7, 7, 7))
    sheet.add('panel_plain', plate(16, 'n', 'd', 'k'), None, (4, 4, 4, 4))
    for state in ('normal', 'highlighted', 'pressed', 'disabled'):
        sheet.add('button_' + state, button(state), None, (4, 4, 4, 4))
    sheet.add('bubble', bubble(), None, (5, 5, 5, 5))
    sheet.add('bubble_tail', TAIL, (0.5, 1))
    for i in range(2):
        sheet.add('next_%d' % i, NEXT[i], (0.5, 1))
    sheet.add('select', SELECT, (1, 0.5))
    sheet.add('dropdown_arrow', DROPDOWN)
    track = Canvas(12, 6).rect(1, 0, 10, 6, 'k').rect(0, 1, 12, 4, 'k').rect(1, 1, 10, 4, 'n').rect(1, 4, 10, 1, 'd')
    sheet.add('slider_track', track, None, (3, 2, 3, 2))
    fill = Canvas(6, 6).rect(0, 1, 6, 4, 'a').rect(0, 1, 6, 1, 'A').rect(0, 4, 6, 1, 'R')
    sheet.add('slider_fill', fill, None, (2, 2, 2, 2))
    sheet.add('slider_knob', plate(11, 'w', 'w', 'm'))
    sheet.add('toggle_off', toggle(False))
    sheet.add('toggle_on', toggle(True))
    sheet.add('scroll_track', plate(8, 'k', 'n', 'k'), None, (3, 3, 3, 3))
    sheet.add('scroll_handle', plate(8, 'o', 'O', 'E'), None, (3, 3, 3, 3))
    sheet.add('slot', slot(False), None, (5, 5, 5, 5))
    sheet.add('slot_chosen', slot(True), None, (5, 5, 5, 5))
    for name in GLYPHS:
        sheet.add('glyph_' + name, glyph(name))
    sheet.add('glyph_key', keycap(), None, (4, 4, 4, 4))
    sheet.add('joystick_ring', joystick_ring())
    sheet.add('joystick_knob', disc(26, 'smmwww'))
    sheet.write(folder)
