"""The ground of places other than the marsh: the same edge sets in other colours, and floors and walls that people made."""
import tiles
from pixels import Canvas, Sheet, noise
from tiles import EDGES, T, edge_set

# What becomes of the marsh's colours: in its grass, and inside its path, water and high ground.
LANDS = {
    'blue': ({'l': 'B', 'L': 'c', 'g': 'b', 'G': 'n', 'y': 'c', 'A': 'w'},
             {'path': {'O': 's', 'o': 'd', 'E': 'n', 'p': 'm', 'L': 'B', 'g': 'd'},
              'high': {'g': 'b', 'l': 'B', 'L': 'c', 'G': 'n'}}),
    'nightmare': ({'l': 'n', 'L': 'd', 'g': 'k', 'G': 'k', 'y': 'v', 'w': 'v', 'A': 'r'},
                  {'path': {'O': 'e', 'o': 'k', 'E': 'k', 'p': 'E', 'L': 'E', 'g': 'k'},
                   'water': {'b': 'r', 'B': 'R', 'c': 'R', 'o': 'e', 'E': 'e', 'e': 'k'},
                   'high': {'g': 'k', 'l': 'n', 'L': 'v', 'G': 'k'}}),
    'cave': ({'l': 'd', 'L': 's', 'g': 'n', 'G': 'k', 'y': 's', 'w': 's', 'A': 's'},
             {'path': {'O': 'E', 'o': 'e', 'E': 'e', 'p': 'o', 'L': 'o', 'g': 'e'},
              'water': {'o': 's', 'E': 'n', 'e': 'k'},
              'high': {'g': 'k', 'l': 'n', 'L': 's', 'G': 'k'}}),
    'dead': ({'l': 'E', 'L': 'o', 'g': 'e', 'G': 'k', 'y': 'O', 'w': 'O', 'A': 'O'},
             {'path': {'O': 'd', 'o': 'n', 'E': 'n', 'p': 's', 'L': 's', 'g': 'n'},
              'high': {'g': 'e', 'l': 'E', 'L': 'o', 'G': 'k'}}),
    'surreal': ({'l': 'v', 'L': 'a', 'g': 'r', 'G': 'n', 'y': 'A', 'w': 'A', 'A': 'w'},
                {'path': {'O': 'a', 'o': 'R', 'E': 'r', 'p': 'A', 'L': 'A', 'g': 'R'},
                 'water': {'b': 'c', 'B': 'w', 'c': 'w', 'o': 'R', 'E': 'r', 'e': 'B'},
                 'high': {'g': 'r', 'l': 'R', 'L': 'a', 'G': 'n'}}),
    'beach': ({'l': 'p', 'L': 'w', 'g': 'O', 'G': 'o', 'y': 'O', 'A': 'w', 'k': 'o'},
              {'path': {'E': 'o', 'L': 'p', 'g': 'o'},
               'water': {'E': 'w', 'o': 'p', 'e': 'c'}}),
}


def recoloured(paint, outside, inner):
    def painted(x, y, inside):
        colour = paint(x, y, inside)
        return (inner if inside() else outside).get(colour, colour)
    return painted


def pit_pixel(x, y, inside):
    """Nothing below: only the far wall is seen."""
    if not inside():
        return 'g' if inside(0, 1) or inside(1, 0) or inside(-1, 0) else 'l'
    for depth, colours in ((1, 'ss'), (3, 'sd'), (7, 'dd'), (11, 'dn'), (15, 'nn')):
        if not inside(0, -depth):
            return 'k' if (x + depth // 4 * 3) % 7 == 0 and depth > 1 else colours[(x // 2 + depth) % 2]
    return 'k'


def cobbles_pixel(x, y, inside):
    if not inside():
        return 'g' if inside(0, -1) or inside(1, 0) or inside(-1, 0) or inside(0, 1) else 'l'
    if not inside(0, 1) or not inside(1, 0) or not inside(-1, 0) or not inside(0, -1):
        return 'n' if (x + y) % 3 else 'd'
    return cobble(x % T, y % T)


def cobble(x, y):
    """Rounded stones, four to a row, every other row moved by half a stone."""
    row = y // 4
    u, v = (x + row % 2 * 2) % 4, y % 4
    if v == 3 or u == 3:
        return 'd'
    tone = noise((x + row % 2 * 2) // 4 % 4, row, 5)
    return 'm' if (u, v) == (0, 0) and tone > 0.4 else 's' if tone > 0.14 else 'd'


def sand_pixel(x, y, inside):
    if not inside():
        return 'L' if inside(0, -1) else 'l'
    if not inside(0, -1) or not inside(-1, 0):
        return 'O'
    return 'O' if noise(x % T, y % T, 9) < 0.025 else 'p'


def soil_pixel(x, y, inside):
    """Furrows from left to right."""
    if not inside():
        return 'L' if inside(0, -1) else 'g' if inside(0, 1) or inside(1, 0) or inside(-1, 0) else 'l'
    v = y % 4
    return 'e' if v == 3 or not inside(0, -1) else 'o' if v == 0 and noise(x % T, y % T, 3) < 0.7 else 'E'


def boards(x, y):
    board, v = y // 4 % 4, y % 4
    if v == 3 or (x + board * 7) % T == 3:
        return 'E'
    return 'O' if v == 0 else 'E' if noise(x // 3 % 5, board, 8) < 0.06 else 'o'


def carpet_pixel(x, y, inside):
    """Lies on boards, with a golden hem."""
    if not inside():
        return 'e' if inside(0, -1) else boards(x, y)
    if not all(inside(dx, dy) for dx, dy in ((0, 1), (0, -1), (1, 0), (-1, 0))):
        return 'r'
    if not all(inside(dx, dy) for dx, dy in ((0, 2), (0, -2), (2, 0), (-2, 0))):
        return 'A'
    return 'r' if (x + y) % 8 == 0 or (x - y) % 8 == 0 else 'R'


def deck(ends):
    """Planks over water or a gap; the near edge shows their thickness and the shadow below."""
    out = Canvas(T, T)
    for y in range(T):
        for x in range(T):
            board, u = x // 4, x % 4
            out.put(x, y, 'e' if u == 3 else 'O' if u == 0 else 'E' if noise(board, y // 3, 4) < 0.07 else 'o')
    for side, x in (('w', 0), ('e', T - 2)):
        if side in ends:
            out.rect(x, 0, 2, T, 'E').rect(x if side == 'w' else x + 1, 0, 1, T, 'k')
    if 'n' in ends:
        out.rect(0, 0, T, 1, 'k').rect(0, 1, T, 1, 'p')
    if 's' in ends:
        out.rect(0, 10, T, 1, 'p').rect(0, 11, T, 3, 'E').rect(0, 13, T, 1, 'e').rect(0, 14, T, 2, 'k')
    return out


def crown(ends):
    """The top of a wall, seen from above."""
    out = Canvas(T, T, 'k')
    for side, x, y, w, h in (('n', 0, 0, T, 2), ('s', 0, T - 2, T, 2), ('w', 0, 0, 2, T), ('e', T - 2, 0, 2, T)):
        if side in ends:
            out.rect(x, y, w, h, 'n')
    return out


def face(kind, ends):
    """The side of a wall, any number of tiles high."""
    out = Canvas(T, T)
    for y in range(T):
        for x in range(T):
            if kind == 'bricks':
                colour = tiles.BRICKS.rows[y][x]
            elif kind == 'panels':
                colour = 'e' if x % 8 == 7 else 'O' if x % 8 == 0 else 'E' if noise(x, y // 4, 2) < 0.1 else 'o'
            else:                             # plaster
                colour = 'p' if noise(x // 2, y // 2, 6) > 0.05 else 'O'
            out.put(x, y, colour)
    beam = {'bricks': 'sdn', 'panels': 'OEe', 'plaster': 'oEe'}[kind]
    if 'n' in ends:
        out.rect(0, 0, T, 1, beam[0]).rect(0, 1, T, 1, beam[1]).rect(0, 2, T, 1, beam[2]).rect(0, 3, T, 1, 'k' if kind == 'bricks' else beam[1])
    if 's' in ends:
        out.rect(0, T - 5, T, 1, beam[0]).rect(0, T - 4, T, 2, beam[1]).rect(0, T - 2, T, 1, beam[2]).rect(0, T - 1, T, 1, 'k')
    if 'w' in ends:
        out.rect(0, 0, 1, T, beam[0]).rect(1, 0, 1, T, beam[1]).rect(2, 0, 1, T, beam[2])
    if 'e' in ends:
        out.rect(T - 3, 0, 1, T, beam[0]).rect(T - 2, 0, 1, T, beam[1]).rect(T - 1, 0, 1, T, beam[2])
    return out


def plain(ends):
    return '' if ends == 'c' or ends.startswith('in') else ends


# What lies alike in every land.
MADE = {'pit': pit_pixel, 'cobbles': cobbles_pixel, 'sand': sand_pixel, 'soil': soil_pixel}


def add_edges(sheet, name, paint):
    for ends, tile in edge_set(paint).items():
        sheet.add(name + '_' + ends, tile)


def build_land(folder, name, outside, insides):
    sheet = Sheet(name, (0.5, 0.5), 16 * (T + Sheet.GAP), 'The same names as in tiles.sheet.', seamless=True)
    for i in range(8):
        sheet.add('grass_%d' % i, tiles.grass(i).recoloured(outside))
    add_edges(sheet, 'path', recoloured(tiles.path_pixel, outside, insides.get('path', {})))
    add_edges(sheet, 'high', recoloured(tiles.high_pixel, outside, insides.get('high', {})))
    for i, text in enumerate(tiles.THICKET):
        sheet.add('high_c_%d' % i, tiles.thicket(text, 1 + i * 2 % 5, 3 + i % 3 * 3).recoloured(insides.get('high', {})))
    for kind, paint in MADE.items():
        add_edges(sheet, kind, recoloured(paint, outside, {}))
    for frame in range(4):
        for ends, tile in edge_set(recoloured(tiles.water_pixel(frame), outside, insides.get('water', {}))).items():
            sheet.add('water_%s_%d' % (ends, frame), tile)
    # Moss on the stones has the colours of the high ground above.
    moss = {**outside, **insides.get('high', {})}
    for ends in EDGES:
        for half in (0, 1):
            sheet.add('cliff_%s_%d' % (ends, half), tiles.cliff(plain(ends), half).recoloured({c: moss[c] for c in 'lLgGy' if c in moss}))
    sheet.write(folder)


def build(folder):
    for name, colours in LANDS.items():
        build_land(folder, name, *colours)

    sheet = Sheet('floors', (0.5, 0.5), 16 * (T + Sheet.GAP), 'Named as in tiles.sheet.', seamless=True)
    for name, paint in (*MADE.items(), ('carpet', carpet_pixel)):
        add_edges(sheet, name, paint)
    for name, paint in (('boards', boards), ('stones', cobble)):
        tile = Canvas(T, T)
        for y in range(T):
            for x in range(T):
                tile.put(x, y, paint(x, y))
        sheet.add(name, tile)
    for ends in EDGES:
        sheet.add('deck_' + ends, deck(plain(ends)))
        sheet.add('crown_' + ends, crown(plain(ends)))
        for kind in ('bricks', 'panels', 'plaster'):
            sheet.add('%s_%s' % (kind, ends), face(kind, plain(ends)))
    sheet.write(folder)
