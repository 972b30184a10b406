"""What lies about in the town: some of it purrs."""
from pixels import Canvas, Sheet
from woods import BIRD

ARMOUR_STAND = Canvas.of("""
.....oo.....
....OooE....
.....oE.....
OoooooooooE.
EooooooooEE.
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
.....oE.....
...OooooE...
..OoEEEEoE..
.EE......EE.
""").framed()
LETTERBOX = Canvas.of("""
..aRRRRr..
.aRRRRRRr.
aRRRRRRRRr
RRwwwwwwRr
RRkkkkkkRr
RRRRRRRRRr
RRRRAARRRr
RRRRRRRRRr
rrrrrrrrrr
....oE....
....oE....
....oE....
....oE....
....oE....
""").framed()
BOARD = Canvas.of("""
..EEEEEEEEEEEEEEEEEE..
.ErRRRRRRRRRRRRRRRRRE.
EEEEEEEEEEEEEEEEEEEEEE
.oOOOOOOOOOOOOOOOOOOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOpRpOOwdddwOo.
.oOwwwwOOpppOOwwwwwOo.
.oOwddwOOOOOOOwddwwOo.
.oOwwwwOwwwwwOwwwwwOo.
.oOOOOOOwddddOwdddwOo.
.oOpppOOwwwwwOwwwwwOo.
.oOpdpOOOOOOOOOOOOOOo.
.oEEEEEEEEEEEEEEEEEEo.
.oE................oE.
.oE................oE.
.oE................oE.
""").framed()
CAT = [Canvas.of(text).framed() for text in ("""
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""", """
.........a..a
.........aaaa
.........akak
..aaaaaa.aaRa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
aaa..........
""", """
.........a..a
.........akak
.........aaRa
..aaaaaa.aaaa
.aaRaaRaaaaa.
aaaRaaRaaaa..
aaaaaaaaaaw..
aaw.....aaw..
.aaaaa.......
""")]


def washing(frame):
    """Two posts, a line, and what hangs on it in the wind."""
    out = Canvas(60, 36)
    for x in (1, 56):
        out.rect(x, 2, 3, 33, 'o').rect(x, 2, 1, 33, 'O').rect(x + 2, 2, 1, 33, 'E')
    for x in range(4, 56):
        out.put(x, 5 + int(3 * (1 - ((x - 30) / 26) ** 2)), 'w')
    for left, wide, tall, (light, plain, dark) in ((8, 11, 15, 'aRr'), (22, 8, 10, 'wwm'), (33, 7, 17, 'cBb'), (43, 10, 12, 'wpO')):
        top = 6 + int(3 * (1 - ((left + wide / 2 - 30) / 26) ** 2))
        for y in range(tall):
            lean = (0, 1, 1, 0)[(frame + y // 5) % 4] * y // 6
            for x in range(wide):
                fold = (x + frame + y // 4) % 5
                out.put(left + x + lean, top + y, light if fold == 0 else dark if fold == 3 else plain)
    return out.outlined()


def build(folder):
    sheet = Sheet('town', (0.5, 0.0625), 256)
    for name, picture in (('armour_stand', ARMOUR_STAND), ('letterbox', LETTERBOX), ('board', BOARD)):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    for i, picture in enumerate(CAT):
        sheet.add('cat_%d' % i, picture, (0.5, 0.1))
    for i, picture in enumerate(BIRD):
        sheet.add('pigeon_%d' % i, picture.recoloured({'o': 's', 'E': 'd', 'R': 'm', 'w': 's', 'a': 'O'}), (0.5, 0.1))
    for frame in range(4):
        sheet.add('washing_%d' % frame, washing(frame), (0.5, 0.04))
    sheet.write(folder)
