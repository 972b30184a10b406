"""What people say things in: tails, notes and tags around the bubble, and a stone that speaks itself."""
from interface import plate
from pixels import Canvas, Sheet

# Leans towards a speaker at the left side of the screen. Overlaps the bubble's lower edge as the upright one does.
CORNER_TAIL = Canvas.of("""
kppppppppk
kwwwwwwwOk
kwwwwwwOk.
kwwwwwOk..
kwwwwOk...
kwwOOk....
kkkkk.....
""")

# Points at a speaker to the left of the bubble. Its two last columns lie over the bubble's edge.
SIDE_TAIL = Canvas.of("""
.....kw
....kww
...kwww
..kwwww
.kwwwww
kwwwwww
kOOOOww
.kkkkkw
""")


def note():
    """Told by nobody: a leaf of paper with a ruled edge."""
    out = plate(18, 'w', 'w', 'p')
    for i in range(3, 15):
        for x, y in ((i, 3), (i, 13), (3, i), (14, i)):
            if y < 14:
                out.put(x, y, 'p')
    return out.rect(1, 15, 16, 2, 'O')


def tag():
    """The price of an answer, on brass."""
    out = Canvas(16, 16)
    out.rect(2, 0, 12, 16, 'k').rect(0, 2, 16, 12, 'k').rect(1, 1, 14, 14, 'k')
    out.rect(2, 1, 12, 13, 'A').rect(1, 2, 14, 11, 'A').rect(2, 1, 12, 1, 'w')
    return out.rect(2, 13, 12, 1, 'a').rect(1, 12, 1, 1, 'a').rect(14, 12, 1, 1, 'a').rect(2, 14, 12, 1, 'a')


def talking_stone(awake):
    """Half sunk and mossy. Its eyes open when somebody listens."""
    out = Canvas.of("""
........LLLLl.......
.....LLLlyLLlll.....
...LLLmmLLlsssldd...
..LLmmmmssssssssdd..
..Lmmssssssssssssdn.
.Lmmsssssssssssssddn
.mmssssssssssssssddn
.msskkksssssskkkssdn
.mssswwsssssswwsssdn
.msssssssssssssssddn
.mssssssmsdsssssdddn
.mssssssmddssssddddn
.sssssssddssssddddnn
.sssdkkkkkkkkddddnnn
.LssssddddddddddnnnL
LlLsddddddddddnnnnLl
glLLLddLLddddnLLnLlg
.ggllggglllgggglllg.
""")
    if not awake:
        for x in (5, 6, 13, 14):
            out.put(x, 8, 's')
    return out.framed()


def build(folder):
    sheet = Sheet('dialog', (0.5, 0.5), 128, 'Around the bubbles of interface.sheet. Sprites with a border are meant for nine-slicing.')
    sheet.add('bubble_corner', CORNER_TAIL, (0.15, 1))
    sheet.add('bubble_side', SIDE_TAIL, (1, 0.5))
    sheet.add('note', note(), None, (5, 5, 5, 5))
    sheet.add('tag', tag(), None, (5, 5, 5, 5))
    sheet.add('stone', talking_stone(False), (0.5, 0.15))
    sheet.add('stone_awake', talking_stone(True), (0.5, 0.15))
    sheet.write(folder)
