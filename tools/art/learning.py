"""What stands in the library, at the crossroads and in the cave below."""
from pixels import Canvas, Sheet, noise

GLOBE = Canvas.of("""
....BBBBB....
..BBcBllLBb..
.BBcBlLLlBBb.
.BBBBllLBBbb.
ABBBBBlBBBbbA
AbBlLBBBBBbbA
AbBllLBBlBbbA
.bbBlBBBllbn.
.EbbBBBBbbnE.
..EobbbbnnE..
...EEoooEE...
.....oOo.....
.....oOE.....
...OOooEEE...
..EEEEEEEEE..
""").framed()
LECTERN = Canvas.of("""
..wwwwm.wwwwm...
.wddddwmwddddm..
.wwwwwwmwwwwwm..
wdddddwmwdddddm.
wwwwwwwmwwwwwwm.
OOOOOOOOOOOOOOOE
EooooooooooooooE
.EEEEEooooEEEEE.
.....EooooE.....
.....EooooE.....
.....EooooE.....
.....EooooE.....
...OOooooooEE...
..EEEEEEEEEEEE..
""").framed()
SCROLLS = Canvas.of("""
...ww...ww......
..wppO.wppO.ww..
..OpO..OpO.wppO.
..OpOwwOpO.OpO..
OOOpppOOOOOOOOOE
OooooooooooooooE
EoEEEEEEEEEEEEoE
OooooooooooooooE
EoEEEEEEEEEEEEoE
EooooooooooooooE
EEEEEEEEEEEEEEEE
""").framed()
BOOKS = Canvas.of("""
....RRRRRRRRr...
....wwwwwwwwr...
...bbBBBBBBBBn..
...bwwwwwwwwwn..
.LLLLLLLLLLl....
.lwwwwwwwwwl....
.vvvvvvvvvvvvvn.
.nwwwwwwwwwwwwn.
..aaaaaaaaaaao..
..owwwwwwwwwwo..
""").framed()
# The small body of something that would like to be larger.
MACHINE = Canvas.of("""
.........A..........
.........s..........
....mmmmmsmmmmmm....
...msssssssssssdd...
..msnnnnnnnnnnnndd..
..msnccnnnnnnccnsd..
..msnccnnnnnnccnsd..
..msnnnnnnnnnnnnsd..
..msnnnnBBBBnnnnsd..
..msnnnBnnnnBnnnsd..
..msnnnnnnnnnnnnsd..
..msssssssssssssdd..
..mssddddddddddssd..
..msdwwdwwdwwdwwdd..
..msdnndnndnndnndd..
..msddddddddddddsd..
..mssssAsssRssssdd..
..dddddddddddddddn..
.nkkkkkkkkkkkkkkkkn.
..kk............kk..
""").framed()


def fingerpost():
    """Four arms, one for each way."""
    out = Canvas(34, 44)
    out.rect(15, 2, 4, 40, 'o').rect(15, 2, 1, 40, 'O').rect(18, 2, 1, 40, 'E').rect(14, 1, 6, 2, 'E')
    for x, y, points_left in ((1, 5, True), (17, 9, False), (4, 16, True), (17, 20, False)):
        out.rect(x, y, 15, 6, 'O').rect(x, y, 15, 1, 'p').rect(x, y + 5, 15, 1, 'E')
        tip = x - 1 if points_left else x + 15
        out.rect(tip, y + 1, 1, 4, 'O')
        for i in range(3, 12, 2):
            out.rect(x + i, y + 2 + i // 2 % 2, 1, 2, 'e')
    return out.rect(13, 40, 8, 2, 's').rect(12, 42, 10, 1, 'd').outlined()


def mouth():
    """A hole in a cliff three tiles high, which goes on where no light does."""
    out = Canvas(52, 46)
    for y in range(46):
        for x in range(52):
            u, v = (x - 25.5) / 26, (46 - y) / 46
            edge = u * u + (v * v if v > 0.35 else 0.1) + 0.16 * (noise(x // 4, y // 4, 3) - 0.5)
            if edge < 0.62:
                out.put(x, y, 'k')
            elif edge < 0.74:
                out.put(x, y, 'n' if x > 30 or (x + y) % 5 == 0 else 'd')
            elif edge < 0.92:
                out.put(x, y, 'm' if u < -0.1 and (x * 3 + y) % 7 == 0 else 's' if u < 0.3 else 'd')
    return out


def ladder():
    out = Canvas(16, 66)
    for x in (2, 12):
        out.rect(x, 1, 2, 64, 'o').rect(x, 1, 1, 64, 'O')
    for y in range(5, 64, 6):
        out.rect(3, y, 10, 2, 'O').rect(3, y + 1, 10, 1, 'E')
    return out.outlined()


def build(folder):
    sheet = Sheet('learning', (0.5, 0.125), 256)
    for name, picture in (('globe', GLOBE), ('lectern', LECTERN), ('scrolls', SCROLLS), ('books', BOOKS), ('machine', MACHINE),
                          ('fingerpost', fingerpost()), ('mouth', mouth()), ('ladder', ladder())):
        sheet.add(name, picture, (0.5, round(2 / picture.h, 4)))
    sheet.write(folder)
