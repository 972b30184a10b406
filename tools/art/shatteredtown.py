"""What hangs below the town once there is nothing under it, and what is about to."""
from pixels import Canvas, Sheet, noise


def shaft():
    """A well has always been a tower that went the other way."""
    out = Canvas(34, 62)
    for y in range(62):
        wide = 13 if y < 50 else 13 - (y - 50) // 2
        for x in range(17 - wide, 17 + wide):
            row = y // 5
            joint = (x + row % 2 * 4) % 8 == 0 or y % 5 == 0
            light = 'm' if x < 10 else 's' if x < 20 else 'd'
            if y > 46 and noise(x // 3, y // 3, 7) > 0.75 - (y - 46) * 0.03:
                continue
            out.put(x, y, 'n' if joint else light if noise(x // 4, row, 3) < 0.8 else 'd')
    # Where the bottom was
    out.ellipse(17, 50, 8, 4, 'k').ellipse(17, 49, 6, 3, 'n')
    return out.outlined()


def rope():
    """It never reached the water either."""
    out = Canvas(12, 120)
    for y in range(104):
        out.put(5, y, 'O' if y % 3 else 'o').put(6, y, 'o' if y % 3 else 'E')
    for y in range(104, 116):
        wide = 4 - (y > 112)
        out.rect(6 - wide, y, wide * 2, 1, 'E' if y in (106, 111) else 'O' if y < 107 else 'o')
    return out.outlined()


def rock():
    """A piece of the square that has already decided."""
    out = Canvas(44, 52)
    for y in range(52):
        for x in range(44):
            u = (x - 21.5) / 21
            top = 12 + 3 * noise(x // 4, 0, 2)
            deep = 30 * (1 - abs(u) ** 1.7) + 4 * (noise(x // 3, 1, 4) - 0.5)
            if abs(u) > 1 or y > top + deep + 6 or y < 12 * abs(u) ** 3:
                continue
            if y < 18:
                out.put(x, y, 'n' if (x + y // 5 % 2 * 4) % 8 == 0 or y % 5 == 0 else 'd' if noise(x // 7, y // 5, 5) < 0.6 else 's')
            else:
                out.put(x, y, 'e' if noise(x // 2, y // 3, 6) < 0.55 else 'E' if noise(x, y // 2, 8) < 0.7 else 'o')
    return out.outlined()


def note():
    """Large letters, small print."""
    out = Canvas(11, 13, 'w')
    out.rect(9, 0, 2, 13, 'p').rect(2, 3, 6, 1, 'd').rect(2, 5, 5, 1, 'd')
    for y in (7, 9):
        for x in range(2, 9, 2):
            out.put(x, y, 's')
    return out.put(5, 0, 'R').put(6, 0, 'R').outlined()


def build(folder):
    sheet = Sheet('shatteredtown', (0.5, 1), 256)
    for name, picture in (('shaft', shaft()), ('rope', rope()), ('note', note())):
        sheet.add(name, picture)
    sheet.add('rock', rock(), (0.5, 0.78))
    sheet.write(folder)
