"""Floors and walls that people made."""
import tiles
from pixels import Canvas, Sheet, noise
from tiles import EDGES, T, edge_set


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
            out.put(x, y, 'e' if u == 3 else 'E' if y == (3, 11)[board % 2] and u == 2 else 'O' if u == 0 and board != 2 else 'o')
    for side, x in (('w', 0), ('e', T - 2)):
        if side in ends:
            out.rect(x, 0, 2, T, 'E').rect(x if side == 'w' else x + 1, 0, 1, T, 'k')
    if 'n' in ends:
        out.rect(0, 0, T, 1, 'k').rect(0, 1, T, 1, 'p')
    if 's' in ends:
        out.rect(0, 10, T, 1, 'p').rect(0, 11, T, 3, 'E').rect(0, 13, T, 1, 'e').rect(0, 14, T, 2, 'k')
    return out


def crown(ends):
    """The top of a wall, seen from above: a beam towards the room, and the dark beyond."""
    out = Canvas(T, T, 'k')
    if 'w' in ends:
        out.rect(0, 0, 1, T, 'e').rect(1, 0, 1, T, 'o').rect(2, 0, 3, T, 'E').rect(5, 0, 1, T, 'e')
    if 'e' in ends:
        out.rect(T - 1, 0, 1, T, 'e').rect(T - 5, 0, 4, T, 'E').rect(T - 5, 0, 1, T, 'o').rect(T - 6, 0, 1, T, 'e')
    if 'n' in ends:
        out.rect(0, 0, T, 1, 'e').rect(0, 1, T, 1, 'O').rect(0, 2, T, 3, 'E').rect(0, 5, T, 1, 'e')
    if 's' in ends:
        out.rect(0, T - 6, T, 1, 'e').rect(0, T - 5, T, 1, 'o').rect(0, T - 4, T, 3, 'E').rect(0, T - 1, T, 1, 'e')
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


def build(folder):
    sheet = Sheet('floors', (0.5, 0.5), 16 * (T + Sheet.GAP), 'Edge tiles are named by the sides where they end; in_* are inner corners, c is the middle.', seamless=True)
    for ends, tile in edge_set(carpet_pixel).items():
        sheet.add('carpet_' + ends, tile)
    tile = Canvas(T, T)
    for y in range(T):
        for x in range(T):
            tile.put(x, y, boards(x, y))
    sheet.add('boards', tile)
    for ends in EDGES:
        sheet.add('deck_' + ends, deck(plain(ends)))
        sheet.add('crown_' + ends, crown(plain(ends)))
        for kind in ('bricks', 'panels', 'plaster'):
            sheet.add('%s_%s' % (kind, ends), face(kind, plain(ends)))
    sheet.write(folder)
