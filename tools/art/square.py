"""What makes the town's square worth a detour, what the soup is served on, and what isn't being built in the back alley."""
import math

from pixels import Canvas, Sheet, ball_light, noise, shade
from town import sticker


# ---- The square. ----

def pole():
    out = Canvas(12, 62)
    out.rect(4, 6, 4, 52, 'o').rect(4, 6, 1, 52, 'O').rect(7, 6, 1, 52, 'E').ellipse(6, 5, 3.4, 3.4, lambda x, y, u, v: shade('gold', ball_light(u, v)))
    out.rect(2, 56, 8, 4, 's').rect(2, 56, 8, 1, 'm').rect(3, 14, 6, 2, 'E')
    return out.outlined()


def festoon(wide, frame):
    """Lamps and little flags on a line that hangs through. Every other lamp is brighter in turn."""
    sag = wide // 9
    out = Canvas(wide, sag + 22)

    def hang(x):
        return int(2 + sag * (1 - ((x - wide / 2) / (wide / 2)) ** 2))
    for x in range(wide):
        out.put(x, hang(x), 'e')
    for i, x in enumerate(range(7, wide - 6, 12)):
        y = hang(x) + 1
        if i % 3 == 0:
            bright = (i // 3 + frame) % 2
            out.rect(x - 1, y, 3, 1, 'k').ellipse(x + 0.5, y + 3.5, 3 if bright else 2.5, 3, 'w' if bright else 'A').rect(x - 1, y + 5, 3, 1, 'a')
        else:
            light, plain = (('a', 'R'), ('c', 'B'), ('A', 'a'), ('y', 'L'))[i % 4]
            for row in range(6):
                out.rect(x - 3 + (row + 1) // 2, y + row, 7 - 2 * ((row + 1) // 2), 1, plain if row else light)
    return out


def bench():
    out = Canvas(44, 22)
    for y, colour in ((2, 'O'), (5, 'o'), (8, 'O')):
        out.rect(2, y, 40, 2, colour).rect(2, y + 1, 40, 1, 'E')
    out.rect(1, 11, 42, 3, 'O').rect(1, 13, 42, 1, 'E')
    for x in (4, 37):
        out.rect(x, 1, 3, 19, 'd').rect(x, 1, 1, 19, 's')
    return out.outlined()


def tub(seed):
    """A barrel cut in half, and more flowers than it has room for."""
    out = Canvas(26, 26)
    for x in range(5, 21):
        out.rect(x, 13, 1, 10 - (1 if x in (5, 20) else 0), 'E' if x % 4 == 0 else 'o' if x > 14 else 'O')
    out.rect(5, 15, 16, 1, 'd').rect(5, 20, 16, 1, 'd')
    for i in range(26):
        x, y = 4 + noise(i, 1, seed) * 18, 4 + noise(i, 2, seed) * 9
        out.ellipse(x, y, 2.4, 2, 'l' if noise(i, 3, seed) > 0.5 else 'g')
    for i in range(9):
        x, y = int(4 + noise(i, 4, seed) * 17), int(2 + noise(i, 5, seed) * 9)
        petal = 'RvwAap'[(seed + i) % 3 + (seed % 2) * 3]
        out.rect(x, y, 3, 1, petal).rect(x + 1, y - 1, 1, 3, petal).put(x + 1, y, 'A' if petal != 'A' else 'w')
    return out.outlined()


def banner(frame):
    """Stands before the soup and tells what there is: soup."""
    out = Canvas(24, 54)
    out.rect(3, 2, 2, 50, 'E').rect(3, 3, 17, 1, 'E').rect(1, 49, 6, 3, 's')
    for y in range(36):
        sway = (0, 1, 1, 0)[(frame + y // 9) % 4] * y // 26
        for x in range(13):
            out.put(6 + x + sway, 5 + y, 'a' if x == 0 else 'r' if x > 10 else 'R')
    for y in range(6):
        half = (6, 6, 5, 4, 3, 2)[y]
        out.rect(12 - half, 15 + y, 2 * half, 1, 'w')
    for x in (9, 12, 15):
        out.put(x, 12, 'w').put(x + 1, 11, 'w').put(x, 10, 'w')
    for i, text in enumerate(('w.www', '.wwww', 'ww.ww')):
        for x, c in enumerate(text):
            if c == 'w':
                out.rect(9 + x, 24 + i * 4, 1, 2, 'w')
    return out.outlined()


def paper_lantern():
    out = Canvas(16, 24)
    out.ellipse(8, 11, 6.4, 8, lambda x, y, u, v: 'w' if u * u + v * v < 0.12 else 'A' if abs(u) < 0.45 else 'a' if abs(u) < 0.8 else 'R')
    for y in range(5, 19, 3):
        for x in range(16):
            if out.get(x, y) in 'Aa':
                out.put(x, y, 'a' if out.get(x, y) == 'A' else 'R')
    out.rect(5, 2, 6, 2, 'k').rect(5, 19, 6, 1, 'k').rect(7, 0, 1, 2, 'k').rect(7, 20, 2, 3, 'R')
    return out.outlined()


# ---- Soup. ----

def bar(wide):
    """Where the elbows go: a worn top, and panels below it."""
    out = Canvas(wide, 28)
    out.rect(0, 3, wide, 8, 'O')
    for x in range(wide):
        for y in range(3, 11):
            n = noise(x // 9, y, 4)
            if n > 0.72:
                out.put(x, y, 'p')
            elif n < 0.16:
                out.put(x, y, 'o')
    out.rect(0, 3, wide, 1, 'p').rect(0, 10, wide, 2, 'E').rect(1, 12, wide - 2, 14, 'r')
    for x in range(1, wide - 1):
        if (x - 1) % 16 == 0:
            out.rect(x, 12, 1, 14, 'e')
        elif (x - 1) % 16 == 1:
            out.rect(x, 13, 1, 12, 'R')
    out.rect(1, 24, wide - 2, 2, 'e')
    return out.outlined()


def bowl(full):
    out = Canvas(18, 12)
    out.ellipse(9, 4.5, 7, 2.6, 'w').ellipse(9, 4.8, 5.8, 1.9, 'a' if full else 'm')
    if full:
        out.rect(5, 4, 4, 1, 'A').rect(7, 5, 5, 1, 'A').ellipse(12, 4.3, 2, 1.1, 'w').put(12, 4, 'A').rect(5, 5, 2, 1, 'l')
    for y in range(5, 10):
        half = (7, 6, 5, 4, 3)[y - 5]
        for x in range(9 - half, 9 + half):
            if out.get(x, y) == '.' or y > 6:
                out.put(x, y, 'R' if y == 7 else 'w' if x < 11 else 'm')
    return out.outlined()


def stove():
    """The pot that has never been empty, on a fire that has never been out."""
    out = Canvas(46, 44)
    out.rect(2, 24, 42, 17, 'd')
    for y in range(24, 41):
        for x in range(2, 44):
            if (x + (y // 5 % 2) * 4) % 8 == 0 or y % 5 == 0:
                out.put(x, y, 'n')
    out.rect(2, 24, 42, 2, 's').rect(16, 31, 14, 10, 'k').ellipse(23, 39, 5, 4, 'R').ellipse(23, 40, 3.5, 3, 'a').ellipse(23, 40.5, 2, 2, 'A').rect(16, 41, 14, 2, 'n')
    for y in range(9, 25):
        out.rect(9, y, 28, 1, 's')
        for x in range(9, 37):
            out.put(x, y, shade('knds', 0.95 - abs((x - 18) / 20)))
    out.ellipse(23, 9, 14, 4, 'm').ellipse(23, 9.4, 12, 3, 'o').rect(16, 8, 6, 1, 'a').rect(24, 10, 5, 1, 'a').put(30, 9, 'l').put(19, 10, 'l')
    out.rect(5, 14, 4, 2, 'k').rect(37, 14, 4, 2, 'k')
    return out.outlined()


def curtain():
    """Short pieces of cloth over the way to the kitchen."""
    out = Canvas(76, 24)
    out.rect(0, 1, 76, 2, 'E')
    for piece in range(4):
        left = 2 + piece * 18
        for y in range(3, 22 - (piece % 2)):
            for x in range(17):
                out.put(left + x, y, 'b' if x in (0, 16) or (x + y // 6) % 9 == 0 else 'B')
        out.ellipse(left + 8.5, 12, 5, 4, 'w').ellipse(left + 8.5, 11, 4, 2.4, 'B').rect(left + 4, 12, 9, 1, 'w')
    return out.outlined()


def bowls():
    """A shelf for the wall. One of them is blue, and stands alone."""
    out = Canvas(62, 20)
    out.rect(1, 15, 60, 2, 'o').rect(1, 15, 60, 1, 'O').rect(6, 17, 2, 2, 'E').rect(54, 17, 2, 2, 'E')
    for i in range(3):
        for stack in range(3 - (i == 1)):
            out.rect(4 + i * 12, 12 - stack * 3, 10, 2, 'w').rect(5 + i * 12, 14 - stack * 3, 8, 1, 'm')
    out.rect(49, 11, 9, 2, 'c').rect(50, 13, 7, 2, 'B').put(50, 11, 'w')
    return out.outlined()


def menu():
    """Wooden tags with what there is. All but one are turned round."""
    out = Canvas(58, 22)
    for i in range(6):
        x = 2 + i * 9
        out.rect(x, 2, 7, 17, 'p' if i == 2 else 'O').rect(x, 18, 7, 1, 'o').put(x + 3, 3, 'e')
        if i == 2:
            for y in (6, 9, 12, 15):
                out.rect(x + 2, y, 3, 1, 'k').put(x + 2 + y % 3, y + 1, 'k')
    return out.outlined()


def photo():
    out = Canvas(16, 20)
    out.rect(0, 0, 16, 20, 'E').rect(1, 1, 14, 18, 'a').rect(2, 2, 12, 13, 'c').rect(3, 16, 10, 2, 'w')
    out.ellipse(8, 8, 3, 3.4, 'p').rect(5, 4, 6, 2, 'n').rect(5, 6, 6, 1, 'R').rect(4, 11, 8, 4, 'B').rect(6, 11, 4, 4, 'w')
    return out.put(7, 8, 'k').put(9, 8, 'k').rect(7, 10, 3, 1, 'r').outlined()


# ---- The back alley. ----

def peeled(step):
    """The sticker lets go from its top corner: what was there before comes out."""
    out = sticker()
    size = out.w
    for y in range(size):
        for x in range(size):
            gone = (size - x) + y < (24, 46, 70)[step]
            if gone:
                brick = (x + y // 8 % 2 * 6) % 12 == 0 or y % 8 == 0
                glue = noise(x // 2, y // 3, 6) > 0.8
                out.put(x, y, 'm' if glue and not brick else 'n' if brick else 'd')
            elif (size - x) + y < (24, 46, 70)[step] + 9:
                out.put(x, y, 'w' if (x + y) % 7 else 'm')
            elif (size - x) + y < (24, 46, 70)[step] + 10:
                out.put(x, y, 'k')
    return out


def bare_wall():
    """Only its print is left, and what has rolled itself up at the foot."""
    out = Canvas(46, 46, 'd')
    for y in range(46):
        for x in range(46):
            brick = (x + y // 8 % 2 * 6) % 12 == 0 or y % 8 == 0
            inside = 4 <= x < 42 and y > 4 and (y > 20 or (x - 23) ** 2 + (y - 22) ** 2 < 19 ** 2)
            out.put(x, y, 'n' if brick else 's' if inside and noise(x // 2, y // 3, 6) > 0.75 else 'd')
    out.limb(7, 41, 38, 41, 3.4, 3.4, 'mw')
    return out.ellipse(39, 41, 2.4, 3.4, 'm').ellipse(39, 41, 1.2, 1.8, 'l')


def measured():
    """Chalk on a wall, by somebody who isn't planning anything."""
    out = Canvas(90, 50)
    for x in range(4, 86):
        if noise(x, 0, 3) > 0.25:
            out.put(x, 8, 'w').put(x, 42, 'w')
    for y in range(8, 43):
        if noise(0, y, 3) > 0.25:
            out.put(4, y, 'w').put(85, y, 'w')
    for x in range(30, 58):
        if noise(x, 1, 3) > 0.2:
            out.put(x, 26, 'w')
    out.line(38, 14, 46, 22, 'w').line(46, 14, 38, 22, 'w').rect(66, 28, 10, 1, 'w').rect(66, 28, 1, 14, 'w').rect(75, 28, 1, 14, 'w').put(73, 35, 'w')
    out.line(8, 46, 80, 46, 'm').line(8, 46, 11, 44, 'm').line(8, 46, 11, 48, 'm').line(80, 46, 77, 44, 'm').line(80, 46, 77, 48, 'm')
    return out


def planks():
    out = Canvas(52, 24)
    for i, (x, y, wide) in enumerate(((3, 17, 44), (6, 13, 42), (2, 9, 40), (9, 5, 36))):
        out.rect(x, y, wide, 4, 'O' if i % 2 else 'o').rect(x, y, wide, 1, 'p').rect(x, y + 3, wide, 1, 'E').rect(x + wide - 2, y + 1, 2, 2, 'a')
    return out.outlined()


def frame():
    """Four posts, a beam and a great deal of hope."""
    out = Canvas(108, 66)
    for x in (4, 36, 68, 99):
        out.rect(x, 12, 5, 52, 'O').rect(x, 12, 1, 52, 'p').rect(x + 4, 12, 1, 52, 'E')
    out.rect(2, 8, 104, 5, 'o').rect(2, 8, 104, 1, 'O').rect(2, 12, 104, 1, 'E')
    for y in (36, 43, 50, 57):
        out.rect(9, y, 27, 6, 'o').rect(9, y, 27, 1, 'O').rect(9, y + 5, 27, 1, 'E')
    out.line(41, 58, 67, 16, 'E').line(42, 58, 68, 16, 'o').rect(73, 57, 26, 6, 'o').rect(73, 57, 26, 1, 'O')
    return out.outlined()


def shop():
    """A shop that isn't there, with a cloth that can be dropped over it."""
    out = Canvas(116, 78)
    out.rect(4, 22, 108, 53, 'e')
    for x in range(4, 112):
        for y in range(22, 52):
            out.put(x, y, 'e' if x % 12 == 0 else 'E' if (x // 12) % 2 else 'e')
    for x, colour in ((14, 'm'), (26, 'm'), (92, 'A')):
        out.rect(x, 28, 2, 17, colour).rect(x + 1, 28, 1, 17, 's').rect(x - 2, 45, 6, 1, 'a').rect(x, 46, 2, 4, 'o')
    out.ellipse(44, 37, 8, 8, lambda x, y, u, v: shade('wood', ball_light(u, v))).ellipse(44, 37, 2.4, 2.4, 'A')
    out.ellipse(66, 38, 9, 6, lambda x, y, u, v: shade('leaf', ball_light(u, v))).ellipse(81, 36, 5, 7, lambda x, y, u, v: shade('water', ball_light(u, v)))
    out.rect(2, 51, 112, 5, 'o').rect(2, 51, 112, 1, 'O').rect(2, 55, 112, 1, 'e').rect(4, 56, 108, 19, 'o')
    for x in range(4, 112, 9):
        out.rect(x, 56, 1, 19, 'E')
    for y in range(4, 24):
        lean = (y - 4) // 4
        for x in range(6 - lean, 110 + lean):
            out.put(x, y, ('n', 'd')[(x // 8) % 2] if y < 21 or (x + 2) % 8 < 5 else '.')
    out.rect(32, 60, 52, 11, 'p').rect(32, 70, 52, 1, 'O')
    for i, letter in enumerate(('#..###.###', '##.##.#.#.', '#.###.#.#.', '#..##.#.#.', '#..####.#.')):
        for x, c in enumerate(letter):
            if c == '#':
                out.put(37 + x, 63 + i, 'k')
    for i, letter in enumerate((' ## ', '#  #', '####', '#  #', '#  #')):
        for x, c in enumerate(letter):
            if c == '#':
                out.put(51 + x, 63 + i, 'k')
    for i, letter in enumerate(('### # # ### ##', '#   # # # # # #', '### ### # # ##', '  # # # # # #', '### # # ### #')):
        for x, c in enumerate(letter):
            if c == '#':
                out.put(59 + x, 63 + i, 'k')
    return out.outlined()


# ---- For trolls, and whoever else has lost. ----

def cage(front):
    wide, tall = 116, 58 if front else 50
    out = Canvas(wide, tall)
    for x in range(3, wide - 4, 9):
        lean = 3 if front and x in (57, 66) else 0
        for y in range(4, tall - 4):
            bend = int(lean * math.sin(math.pi * (y - 4) / (tall - 8))) * (-1 if x == 57 else 1)
            out.rect(x + bend, y, 3, 1, 's').put(x + bend, y, 'm').put(x + bend + 2, y, 'd')
    for y in (2, tall - 7):
        out.rect(0, y, wide, 5, 'E').rect(0, y, wide, 1, 'O').rect(0, y + 4, wide, 1, 'e')
        for x in range(4, wide, 18):
            out.rect(x, y + 2, 2, 1, 'A')
    return out.outlined()


def build(folder):
    sheet = Sheet('square', (0.5, 0.0625), 512)

    def standing(name, picture, foot=1):
        sheet.add(name, picture, (0.5, round(foot / picture.h, 4)))
    standing('pole', pole(), 3)
    for i in (0, 1):
        sheet.add('festoon_%d' % i, festoon(144, i), (0.5, 1))
    standing('bench', bench(), 2)
    for i in range(3):
        standing('tub_%d' % i, tub(i), 2)
    for i in range(4):
        standing('banner_%d' % i, banner(i), 3)
    sheet.add('paper_lantern', paper_lantern(), (0.5, 1))
    standing('bar', bar(176), 2)
    for name, full in (('bowl', True), ('empty_bowl', False)):
        sheet.add(name, bowl(full), (0.5, 0.2))
    standing('stove', stove(), 2)
    for name, picture in (('curtain', curtain()), ('bowls', bowls()), ('menu', menu()), ('photo', photo()), ('measured', measured()), ('bare_wall', bare_wall())):
        sheet.add(name, picture, (0.5, 0))
    for i in range(3):
        sheet.add('peeling_%d' % i, peeled(i), (0.5, 0))
    standing('cage_back', cage(False), 2)
    standing('cage_front', cage(True), 2)
    standing('planks', planks(), 2)
    standing('frame', frame(), 2)
    standing('shop', shop(), 2)
    sheet.write(folder)
