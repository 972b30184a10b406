"""A vending machine that has had enough, and one that has had Riviz."""
from items import vending_machine
from pixels import Canvas, Sheet
from riviz import FACES, face


def machine(open_flap=0, angry=True, lean=0, squash=0, lift=0, guest=None):
    out = Canvas(40, 48)
    picture = vending_machine()
    if angry:
        # The sign turns into a brow.
        picture.rect(2, 3, 19, 3, 'w')
        for x, y in ((5, 3), (6, 4), (7, 4), (8, 5), (17, 3), (16, 4), (15, 4), (14, 5)):
            picture.put(x, y, 'R')
        picture.rect(6, 5, 2, 1, 'k').rect(15, 5, 2, 1, 'k')
    if open_flap:
        picture.rect(3, 28, 12, 4, 'k').rect(3, 28 - open_flap, 12, 1, 'm')
        for x in range(4, 15, 2):
            picture.put(x, 28, 'w').put(x + 1, 31, 'w')
    if guest:
        shown = Canvas(12, 11).ellipse(6, 6, 5, 5, 'p').rect(1, 1, 10, 2, 'R').rect(2, 0, 8, 1, 'r').rect(2, 3, 8, 1, 'A')
        shown.paste(face(FACES[guest], 0), 1, 3)
        picture.paste(shown, 3, 11)
        picture.rect(3, 21, 2, 2, 'p').rect(12, 20, 2, 2, 'p')
    rows = picture.rows[:]
    for _ in range(squash):
        del rows[12 + 6 * (_ % 2)]
    picture.rows, picture.h = rows, len(rows)
    top = 45 - picture.h - lift
    return out.paste(picture, 8, top, [round(lean * (1 - y / picture.h)) for y in range(picture.h)])


def build(folder):
    sheet = Sheet('vending', (0.5, 0.06), 256, 'They stand on their feet.')
    for name, guest in (('', None), ('guest_', 'whiteEyeCry')):
        sheet.add(name + 'idle_0', machine(guest=guest, angry=False))
        sheet.add(name + 'idle_1', machine(guest=guest, squash=1, angry=False))
        for i, pose in enumerate((dict(squash=4, open_flap=1), dict(lean=3, open_flap=3, lift=3), dict(lean=-2, open_flap=3, lift=1), dict(squash=3))):
            sheet.add('%sattack_%d' % (name, i), machine(guest=guest, **pose))
        sheet.add(name + 'hit_0', machine(lean=-3, open_flap=2, guest=guest and 'panic'))
    sheet.write(folder)
