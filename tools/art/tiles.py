"""Ground, water, paths, floors and cliffs as 16x16 tiles.

An edge set is painted as one picture (a 3x3 island and a sheet with a hole in it)
and cut up afterwards, so neighbouring tiles always meet. Its names:
nw n ne / w c e / sw s se, and for the inner corners in_nw in_ne in_sw in_se, where
in_nw is the tile whose north-west neighbour alone is missing. A strip one tile wide
is named by all the sides that end there: ns, we, nsw (its western end), nswe (alone).
"""
from pixels import Canvas, Sheet, noise

T = 16
# How far the outside reaches into an edge tile, along one side; it wraps around.
WAVE = [2, 2, 3, 3, 3, 2, 2, 1, 1, 2, 2, 3, 3, 2, 2, 2]


GRASS = [(), (("y.L\n.L.", 3, 4), ("g.g\n.g.", 10, 11)), ((".L..\nLlL.", 9, 3), ("g.g\n.g.", 4, 10)),
         (("L\ng", 2, 2), ("L.y.\n.LL.\n.g..", 6, 7), ("L\ng", 13, 12)),
         (("g..g\n.gg.", 9, 4), ("L.L\n.L.", 3, 9)),
         (("L.L\n.L.\n.g.", 3, 3), ("L.L\n.L.\n.g.", 8, 6), ("L.L\n.L.\n.g.", 5, 11)),
         (("y..L.\n.L.L.\n.LLg.\n..g..", 5, 5), ("g.g\n.g.", 11, 12)),
         ((".w.\nwAw\n.w.\n.g.", 3, 3), (".w.\nwAw\n.w.\n.g.", 10, 7), ("L.L\n.g.", 5, 12))]


def grass(variant):
    out = Canvas(T, T, 'l')
    for text, x, y in GRASS[variant]:
        out.paste(Canvas.of(text), x, y)
    return out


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


def path_pixel(x, y, inside):
    """Trodden earth, a little lower than the grass around it."""
    if not inside():
        if inside(0, -1):
            return 'L'                       # the lit lip of the grass in front
        if inside(0, 1) or inside(1, 0) or inside(-1, 0):
            return 'g'
        return 'l'
    if not inside(0, -1) or not inside(-1, 0):
        return 'E'
    u, v = x % T, y % T
    if not inside(0, -2):
        return 'o' if (u + v) % 5 else 'E'
    return 'O'


PATH = [(("pp.\noo.\n", 10, 4), ("ooo\n.o.", 3, 11)), (("L.L\n.L.\n.g.", 9, 8), ("o", 3, 4)),
        (("oooooo\n..ooo.", 4, 5), ("pO\noo", 11, 12))]


def water_pixel(frame):
    def paint(x, y, inside):
        if not inside():
            if inside(0, -1):
                return 'L'
            if inside(1, 0) or inside(-1, 0) or inside(0, 1):
                return 'g'
            return 'l'
        u, v = x % T, y % T
        # The far bank shows its earth; the near one hides the water behind the grass.
        if not inside(0, -1):
            return 'E'
        if not inside(0, -2):
            return 'E' if u % 5 else 'o'
        if not inside(0, -3):
            return 'e'
        if not inside(-1, 0) or not inside(1, 0):
            return 'e' if not inside(-1, 0) else 'E'
        if not inside(0, -4):
            return 'c' if (u + frame * 2) % 8 < 5 else 'B'
        if not inside(-2, 0) or not inside(2, 0) or not inside(0, 1):
            return 'c' if (u + v + frame * 2) % 7 < 3 else 'B'
        if not inside(0, -6) or not inside(-3, 0):
            return 'b'
        glints = [(3, 4, 4), (11, 10, 3), (6, 13, 2)]
        for gx, gy, length in glints:
            start = (gx + (frame if gy != 10 else -frame)) % T
            if v == gy and (u - start) % T < length:
                return 'c' if (u - start) % T == 1 and gy == 4 else 'B'
        return 'b'
    return paint


def high_pixel(x, y, inside):
    """Dark undergrowth on higher ground, with a low bank to the south."""
    u, v = x % T, y % T
    if not inside():
        if inside(0, -1):
            return 'k'
        if inside(0, -2) or inside(-1, 0):
            return 'G'
        if inside(0, -3) or inside(-2, 0) or inside(1, 0):
            return 'g'
        return 'l'
    if not inside(0, 1) or not inside(0, 2):
        return 'G'
    if not inside(0, 3):
        return 'L' if (u * 3) % 7 < 3 else 'l'
    if not inside(0, -1) or not inside(-1, 0):
        return 'L' if (u + v) % 5 < 3 else 'l'
    if not inside(0, 4) or not inside(1, 0) or not inside(0, -2) or not inside(-2, 0):
        return 'l'
    if not inside(2, 0) and v % 3 == 0:
        return 'l'
    return UNDERGROWTH.rows[v][u]


UNDERGROWTH = Canvas(T, T, 'g')
for text, x, y in ((".l.\nl.l\n.G.", 2, 3), ("l..l\n.ll.\n.GG.", 9, 8), ("GG\n.G", 13, 2), (".l.\nl.l\n.G.", 4, 12)):
    UNDERGROWTH.paste(Canvas.of(text), x, y)


# What grows here and there in the undergrowth.
THICKET = ["..L..l..L.\n.lLl.lLlLl\n.glLllLglg\nGgllglglgG\n.GgGggGgG.", ".L.....\nLlL..L.\n.lLlLlL\n.glglg.\n..GgG..",
           "...lLLl...\n..lLLlll..\n.llLllllg.\n.lllllggG.\n.glllgggG.\n..GggGGG..", "L.....L\n.l.L.l.\n.lLlLl.\n..glg..\n..GGG.."]


def thicket(text, x, y):
    return UNDERGROWTH.copy().paste(Canvas.of(text), x, y)


def boulders():
    """A wall of piled rocks, 32x32, whose left and right sides meet."""
    stones = [(4, 4), (13, 2), (23, 5), (30, 12), (8, 12), (18, 12), (2, 20), (13, 21), (24, 20),
              (7, 29), (18, 30), (29, 28), (26, -3), (7, -4)]

    def nearest(x, y):
        return sorted((((x - sx + 16) % 32 - 16) ** 2 + 1.5 * (y - sy) ** 2, i) for i, (sx, sy) in enumerate(stones))

    out = Canvas(32, 32)
    for y in range(32):
        for x in range(32):
            first, second = nearest(x + 0.3, y + 0.3)[:2]
            sx, sy = stones[first[1]]
            gap = second[0] ** 0.5 - first[0] ** 0.5
            if gap < 1.3:
                out.put(x, y, 'k' if gap < 0.9 else 'n')
                continue
            u, v = ((x - sx + 16) % 32 - 16) / 6, (y - sy) / 4.5
            light = 0.5 - 0.28 * u - 0.42 * v - y / 130
            out.put(x, y, 'm' if light > 0.96 else 's' if light > 0.66 else 'd' if light > 0.22 else 'n')
    return out


def cliff(ends, half=0):
    """The face below high ground, any number of tiles tall; its picture is two wide."""
    out = Canvas(T, T).paste(boulders(), -T * half, -T if 's' in ends else 0)
    if 'n' in ends:
        for x in range(T):         # grass and moss hang over the edge
            hang = 3 + WAVE[x] + (2 if (x + 5 * half) % 6 == 2 else 0)
            for y in range(hang):
                out.put(x, y, 'g' if y < 2 else 'L' if y == 2 and (x * 3) % 7 < 4 else 'l' if y < hang - 1 else 'g')
            out.put(x, hang, 'k')
    if 's' in ends:
        for x in range(T):         # the foot stands in grass
            rise = 1 + (x + 3 * half) % 5 // 3 + (1 if x % 7 == 3 else 0)
            for y in range(rise):
                out.put(x, T - 1 - y, 'l' if y < rise - 1 else 'L')
            out.put(x, T - 1 - rise, 'k')
    for side in set(ends) & set('we'):
        for y in range(T):
            reach = WAVE[(y + 3) % T]
            colours = ['g'] * (reach - 1) + ['l' if side == 'w' else 'L', 'k', 'n']
            for i, c in enumerate(colours):
                out.put(i if side == 'w' else T - 1 - i, y, c)
    return out


def planks(kind):
    out = Canvas(T, T)
    for y in range(T):
        for x in range(T):
            board, v = y // 4, y % 4
            joint = (x + (board * 7)) % T == 3
            c = 'O' if v == 0 else 'o'
            if v == 3:
                c = 'E'
            elif joint:
                c = 'E'
            elif (x + board * 7) % T in (1, 5) and v == 1:
                c = 'e'                       # nails beside each joint
            elif v == 2 and noise(x // 3, board, 7) < 0.4:
                c = 'E' if noise(x // 3, board, 8) < 0.25 else 'o'
            out.put(x, y, c)
    if kind == 'end':                         # the near edge of a jetty, with its shadow
        out.rect(0, 11, T, 1, 'O').rect(0, 12, T, 2, 'E').rect(0, 14, T, 2, 'e')
    return out.paste(Canvas.of("ee\nEe"), 9, 5) if kind == 'worn' else out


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


def wall(part):
    """Masonry for rooms: a plain crown above and a face below."""
    if part == 'crown':
        return Canvas(T, T, 'n')
    out = BRICKS.copy()
    if part == 'upper':
        out.rect(0, 0, T, 1, 'm').rect(0, 1, T, 2, 's').rect(0, 3, T, 1, 'k')
    if part == 'lower':
        out.rect(0, 13, T, 1, 'd').rect(0, 14, T, 1, 'n').rect(0, 15, T, 1, 'k')
    return out


def build(folder):
    sheet = Sheet('tiles', (0.5, 0.5), 16 * (T + Sheet.GAP),
                  'Edge tiles are named by the sides where the ground ends; in_* are inner corners, c is the middle.',
                  seamless=True)
    for i in range(8):
        sheet.add('grass_%d' % i, grass(i))
    for i in range(3):
        sheet.add('stone_%d' % i, stone(i))
    for kind in ('plain', 'worn', 'end'):
        sheet.add('planks_' + kind, planks(kind))
    for name, tile in edge_set(path_pixel).items():
        sheet.add('path_' + name, tile)
    for i, marks in enumerate(PATH):
        tile = Canvas(T, T, 'O')
        for text, x, y in marks:
            tile.paste(Canvas.of(text), x, y)
        sheet.add('path_c_%d' % i, tile)
    for frame in range(4):
        for name, tile in edge_set(water_pixel(frame)).items():
            sheet.add('water_%s_%d' % (name, frame), tile)
    for name, tile in edge_set(high_pixel).items():
        sheet.add('high_' + name, tile)
    for i, text in enumerate(THICKET):
        sheet.add('high_c_%d' % i, thicket(text, 1 + i * 2 % 5, 3 + i % 3 * 3))
    for ends in EDGES:
        for half in (0, 1):
            sheet.add('cliff_%s_%d' % (ends, half), cliff('' if ends.startswith('in') or ends == 'c' else ends, half))
    for part in ('crown', 'upper', 'middle', 'lower'):
        sheet.add('wall_' + part, wall(part))
    sheet.write(folder)
