"""What stands in fields and on hills: a mill, who scares the crows, and the town seen from far above."""
import math

from pixels import Canvas, Sheet, noise, shade
from places import entrance, ROOFS, wall
from tiles import T, edge_set

SCARECROW = Canvas.of("""
..........EEEE..........
.........EoOOoE.........
.........EoooOE.........
.......EEEEEEEEEE.......
..........pppO..........
..........kpkO..........
..........ppOO..........
.A.......RpkkpR.......A.
AAabbbbbbbRRRRbbbbbbbaAA
.AabBBBBBBBbBBBBBBBnbaA.
A.a.nbBbBBBBBBbBBbn.a..A
......n.BBBObBB..n......
........BBBOObB.........
........bBBBBbB.........
........bBbBBbn.........
........nBnBbnn.........
.........A.EoA..........
........A..Eo.A.........
...........Eo...........
...........Eo...........
...........Eo...........
..........lEol..........
""").framed()


def bale():
    """Rolled straw, seen from the side that shows the roll."""
    out = Canvas(30, 26)
    out.ellipse(15, 13, 14, 12, lambda x, y, u, v: 'EoOAA'[min(4, int(4.4 - 2.2 * (u + v + 0.7) + noise(x, y // 2, 5)))] if u + v > -0.7 else 'A')
    for i in range(150):
        angle, far = i * 0.19, i * 0.06
        out.put(14.5 + math.cos(angle) * far * 1.15, 12.5 + math.sin(angle) * far, 'o' if i % 5 else 'E')
    for x in range(3, 27):
        if noise(x, 3, 1) > 0.5:
            out.put(x, 25, 'O')
    return out.outlined()


def mill():
    out = Canvas(68, 104)
    for y in range(34, 102):
        half = 17 + (y - 34) * 0.17
        for x in range(int(34 - half), int(34 + half)):
            u = (x - 34) / half
            if y < 78:                        # boards above, stones below
                colour = shade('eEoOp', max(0, min(0.99, 0.66 - 0.42 * u - (0.25 if (y - 34) % 5 == 4 else 0))))
            else:
                row = (y - 78) // 5
                joint = (y - 78) % 5 == 4 or (x + row % 2 * 4) % 8 == 7
                colour = shade('ndsmw', max(0, min(0.99, 0.6 - 0.4 * u - (0.3 if joint else 0) + 0.2 * (noise((x + row % 2 * 4) // 8, row, 2) - 0.5))))
            out.put(x, y, colour)
    out.rect(12, 76, 45, 2, 'e').rect(11, 75, 47, 1, 'O')
    for x, y in ((29, 52), (40, 62)):
        out.rect(x, y, 8, 10, 'e').rect(x + 1, y + 1, 6, 8, 'A').rect(x + 4, y + 1, 1, 8, 'E').rect(x + 1, y + 5, 6, 1, 'E')
    for y in range(8, 37):                    # a cap of straw
        half = 3 + 17 * math.sin(min(1, (y - 7) / 26) * math.pi / 2)
        for x in range(int(34 - half), int(34 + half)):
            u = (x - 34) / 20
            out.put(x, y, shade('EoOOA', max(0, min(0.99, 0.68 - 0.45 * u + 0.3 * (noise(x, y // 4, 8) - 0.5) - (0.3 if y > 34 else 0)))))
    entrance(out, 18, 102, 'RrE')
    return out.outlined()


def sails(turn):
    """Four of them, cloth on laths. They look the same again after a quarter turn."""
    out = Canvas(94, 94)
    for arm in range(4):
        angle = arm * math.pi / 2 + turn
        dx, dy = math.cos(angle), math.sin(angle)
        for step in range(0, 90):
            far = step / 2
            for across in range(-2, 21):
                side = across / 2
                if far < 12 and side > 0.5:
                    continue
                x, y = 47 + dx * far - dy * side, 47 + dy * far + dx * side
                lath = step % 14 < 2 or across >= 19 or step > 87
                out.put(x, y, 'E' if across < 1 else 'o' if lath else 'w' if across < 12 else 'p')
    out = out.outlined()
    return out.ellipse(47, 47, 4.5, 4.5, 'e').ellipse(46.5, 46.5, 3, 3, 'o')


def small_house(kind, colour, wide):
    out = Canvas(wide, 13)
    wall(out, 1, 6, wide - 1, 12, kind)
    ramp = ROOFS[colour]
    for y in range(1, 7):
        inset = (6 - y) // 2
        out.rect(inset, y, wide - inset * 2, 1, ramp[3] if y == 1 else ramp[2] if y < 5 else ramp[1])
    out.rect(3, 8, 2, 2, 'A').rect(wide - 5, 8, 2, 2, 'A').rect(wide // 2 - 1, 8, 2, 4, 'e')
    return out


def town():
    """A valley with a town in it, between clouds that lie lower than who looks at them."""
    out = Canvas(448, 128)
    for y in range(128):
        for x in range(448):
            u, v = (x - 224) / 205, (y - 66) / 52
            edge = math.hypot(u, v) + 0.16 * math.sin(x / 17 + y / 9) * math.cos(x / 29) + 0.05 * (noise(x // 5, y // 3, 3) - 0.5)
            if edge > 1:
                continue
            if edge > 0.93:
                out.put(x, y, 'w')
            elif edge > 0.87:
                out.put(x, y, 'm')
            else:
                fields = noise((x + y // 2) // 34, (y + x // 5) // 13, 6)
                out.put(x, y, 'L' if fields > 0.72 and y % 3 else 'y' if fields < 0.1 and y % 2 else 'l' if noise(x // 2, y // 2, 4) > 0.1 else 'g')
    for x in range(60, 390):                  # the river, and the road through the square
        y = 94 + 7 * math.sin(x / 31)
        if out.get(x, int(y)) in 'lLgy':
            out.rect(x, int(y), 1, 3, 'B').put(x, int(y), 'c')
    for y in range(30, 112):
        x = 226 + 9 * math.sin(y / 17)
        if out.get(int(x), y) not in '.wm':
            out.rect(int(x), y, 3, 1, 'O')
    out.ellipse(228, 66, 21, 8, 'O').ellipse(228, 65, 20, 7, 'p')
    trees = [(x, y) for y in range(18, 112, 5) for x in range(20, 430, 6) if noise(x, y, 12) > 0.62 + (0.25 if 150 < x < 310 and 38 < y < 90 else 0)]
    houses = [(166, 42, 'red', 16), (188, 34, 'straw', 13), (209, 41, 'blue', 18), (241, 38, 'red', 14), (262, 46, 'grey', 15), (284, 56, 'straw', 14),
              (178, 56, 'straw', 15), (192, 70, 'red', 17), (160, 67, 'blue', 13), (254, 70, 'red', 15), (274, 73, 'blue', 13), (214, 79, 'straw', 14),
              (236, 81, 'grey', 13), (140, 54, 'red', 12), (306, 66, 'red', 12)]
    things = [(y + 12, x, small_house('plaster', colour, wide)) for x, y, colour, wide in houses]
    things += [(y, x, None) for x, y in trees]
    for foot, x, picture in sorted(things, key=lambda each: each[0]):
        if picture:
            out.paste(picture, x, foot - 12)
        elif all(out.get(x + dx, foot - dy) in 'lLgy' for dx in (0, 4) for dy in (0, 4)):
            out.ellipse(x + 2.5, foot - 3, 3, 3.4, lambda px, py, u, v: 'L' if u + v < -0.5 else 'l' if u + v < 0.2 else 'g').rect(x + 2, foot, 1, 1, 'E')
    out.rect(226, 61, 4, 4, 'd').rect(226, 61, 4, 1, 'm')          # the well
    return out


def clouds_pixel(x, y, inside):
    """Where the land ends over a sea of clouds: its far side is a rock face that goes down into them."""
    if not inside():
        return 'g' if inside(0, 1) or inside(1, 0) or inside(-1, 0) else 'l'
    for depth, colours in ((1, 'ee'), (3, 'sd'), (7, 'ds'), (10, 'sm'), (13, 'mw')):
        if not inside(0, -depth):
            return colours[(x // 2 + depth) % 2]
    if not inside(0, 1) or not inside(0, 2):
        return 'L' if not inside(0, 1) else 'y'
    if not inside(1, 0) or not inside(-1, 0):
        return 'E'
    return 'm' if not inside(2, 0) or not inside(-2, 0) else 'w'


def billow(i):
    """A piece of the sea with the shadows below a puff or two."""
    out = Canvas(16, 16, 'w')
    for x, y, r in (((7, 6, 5),), ((5, 4, 3.4), (11, 9, 4)), ((9, 7, 6),), ((4, 9, 3), (11, 4, 3.6)))[i]:
        out.ellipse(x, y + 1.4, r * 1.2, r * 0.8, 'm').ellipse(x - 0.6, y, r * 1.25, r * 0.85, 'w')
    return out


def cloud(wide, tall, seed):
    """One that drifts over the others."""
    puffs = []
    for i in range(wide // 8):
        t = (i + 0.5) / (wide // 8)
        r = tall * (0.14 + 0.2 * math.sin(math.pi * t) + 0.12 * noise(i, seed, 3))
        puffs.append((10 + (wide - 20) * t, tall - r - 2 - tall * 0.22 * noise(i, seed, 5) * math.sin(math.pi * t), r))
    out = Canvas(wide, tall)
    for colour, lift in (('m', 0), ('w', 2)):
        for x, y, r in puffs:
            out.ellipse(x - lift / 2, y - lift, r * 1.5, r, colour)
    return out


CROW = [Canvas.of(text).framed() for text in ("""
.......ddk....
......dkkkk...
......kkwkAAa.
.....dkkkkaa..
...ddkkkkk....
.ddknkkkkk....
dknnnkkkk.....
knnnkkkk......
.kkkkkk.......
....O..O......
""", """
..............
.......ddk....
......dkkkk...
.....dkkwkAAa.
...ddkkkkkkaa.
.ddknkkkkk....
dknnnkkkkk....
knnnkkkk......
.kkkkkk.......
....O..O......
""")]


def build(folder):
    sheet = Sheet('country', (0.5, 0.0625), 512)
    for name, picture in (('scarecrow', SCARECROW), ('bale', bale()), ('mill', mill())):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    for i in range(6):
        sheet.add('sails_%d' % i, sails(i * math.pi / 12), (0.5, 0.5))
    sheet.add('town', town(), (0.5, 0))
    for i in range(2):
        sheet.add('cloud_%d' % i, cloud(96 - i * 30, 34 - i * 9, i), (0.5, 0.5))
    for i, picture in enumerate(CROW):
        sheet.add('crow_%d' % i, picture, (0.5, 0.1))
    sheet.write(folder)

    sheet = Sheet('clouds', (0.5, 0.5), 16 * (T + Sheet.GAP), seamless=True)
    for ends, tile in edge_set(clouds_pixel).items():
        sheet.add('sea_' + ends, tile)
    for i in range(4):
        sheet.add('sea_c_%d' % i, billow(i))
    sheet.write(folder)
