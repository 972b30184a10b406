"""What tiles of 16x16 pixels have in common, and the stones of floors.

An edge set is painted as one picture (a 3x3 island and a sheet with a hole in it)
and cut up afterwards, so neighbouring tiles always meet. Its names:
nw n ne / w c e / sw s se, and for the inner corners in_nw in_ne in_sw in_se, where
in_nw is the tile whose north-west neighbour alone is missing. A strip one tile wide
is named by all the sides that end there: ns, we, nsw (its western end), nswe (alone).
"""
from pixels import Canvas, Sheet

T = 16
# How far the outside reaches into an edge tile, along one side; it wraps around.
WAVE = [2, 2, 3, 3, 3, 2, 2, 1, 1, 2, 2, 3, 3, 2, 2, 2]


def covered(cells, px, py):
    """Whether a pixel lies inside the region that the cells sketch."""
    cx, cy = px // T, py // T
    if not cells(cx, cy):
        return False
    x, y = px % T, py % T
    # How deep the pixel lies behind each side where the region ends; far from any other.
    far = 99
    top = y - WAVE[x] if not cells(cx, cy - 1) else far
    bottom = T - 1 - y - WAVE[(x + 5) % T] if not cells(cx, cy + 1) else far
    left = x - WAVE[(y + 3) % T] if not cells(cx - 1, cy) else far
    right = T - 1 - x - WAVE[(y + 9) % T] if not cells(cx + 1, cy) else far
    if min(top, bottom, left, right) < 0:
        return False
    for a in (top, bottom):
        for b in (left, right):
            if a < 5 and b < 5 and (5 - a) ** 2 + (5 - b) ** 2 > 27:      # outer corners are round
                return False
    for dx, dy, a, b in ((-1, -1, x, y), (1, -1, T - 1 - x, y), (-1, 1, x, T - 1 - y), (1, 1, T - 1 - x, T - 1 - y)):
        inner = cells(cx + dx, cy) and cells(cx, cy + dy) and not cells(cx + dx, cy + dy)
        if inner and a <= 3 and b <= 3 and a + b <= 4:
            return False
    return True


# All names that a tile's edges may have.
EDGES = ['c', 'n', 's', 'w', 'e', 'ns', 'nw', 'ne', 'sw', 'se', 'we', 'nsw', 'nse', 'nwe', 'swe', 'nswe',
         'in_nw', 'in_ne', 'in_sw', 'in_se']


def edge_set(paint):
    """paint(x, y, inside) gives a pixel's colour; inside(dx, dy) asks about its surroundings."""
    island = lambda x, y: 1 <= x <= 3 and 1 <= y <= 3
    holed = lambda x, y: 0 <= x <= 4 and 0 <= y <= 4 and (x, y) != (2, 2)
    tiles = {}

    def cut(cells, tx, ty):
        out = Canvas(T, T)
        for y in range(T):
            for x in range(T):
                px, py = tx * T + x, ty * T + y
                out.put(x, y, paint(px, py, lambda dx=0, dy=0: covered(cells, px + dx, py + dy)))
        return out

    for j, row in enumerate((('nw', 'n', 'ne'), ('w', 'c', 'e'), ('sw', 's', 'se'))):
        for i, name in enumerate(row):
            tiles[name] = cut(island, i + 1, j + 1)
    strip = lambda x, y: (y == 1 and 1 <= x <= 3) or (x == 5 and 1 <= y <= 3) or (x, y) == (7, 1)
    for name, x, y in (('nsw', 1, 1), ('ns', 2, 1), ('nse', 3, 1),
                       ('nwe', 5, 1), ('we', 5, 2), ('swe', 5, 3), ('nswe', 7, 1)):
        tiles[name] = cut(strip, x, y)
    for name, x, y in (('in_nw', 3, 3), ('in_ne', 1, 3), ('in_sw', 3, 1), ('in_se', 1, 1)):
        tiles[name] = cut(holed, x, y)
    return tiles


STONE = Canvas.of("""
mssssssdmsssssss
sssssssdssssssss
sssssssdssssssss
sssssssdssssssss
sssssssdssssssss
ssssssddsssssssd
dddddddddddddddd
ssdmssssssssdmss
ssdsssssssssdsss
ssdsssssssssdsss
ssdsssssssssdsss
ssdsssssssssdsss
ssdssssssssddsss
dddddddddddddddd
ssssmssdssssssss
sssssssdssssssss
""")


def stone(variant):
    out = STONE.copy()
    if variant == 1:
        out.paste(Canvas.of("n..\n.n.\n.nn\n..n"), 5, 8)
    if variant == 2:
        out.paste(Canvas.of(".LL\nLlL\ngl."), 0, 11).paste(Canvas.of("LL.\nglL"), 9, 5)
    return out


BRICKS = Canvas.of("""
kkkkkkkkkkkkkkkk
sssssssksssssssk
sddddddksddddddk
dddddddkdddddddk
dddddddkdddddddk
nnnnnnnknnnnnnnk
kkkkkkkkkkkkkkkk
sssksssssssksssk
dddksddddddksddk
dddkdddddddkdddk
dddkdddddddkdddk
nnnknnnnnnnknnnk
kkkkkkkkkkkkkkkk
sssssssksssssssk
dddddddkdddddddk
nnnnnnnknnnnnnnk
""")


def build(folder):
    sheet = Sheet('tiles', (0.5, 0.5), 16 * (T + Sheet.GAP), seamless=True)
    for i in range(3):
        sheet.add('stone_%d' % i, stone(i))
    sheet.write(folder)
