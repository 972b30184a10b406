"""A hand that is too large for whoever it belongs to. It comes out of a hole in the air and takes what it likes."""
from pixels import Canvas, Sheet, noise

from sadmachine import broken

WIDTH, HEIGHT = 132, 190


def hand(grip):
    """From above: 0 spread, 1 closed."""
    out = Canvas(WIDTH, HEIGHT)
    # The arm comes out of the dark it belongs to
    out.limb(66, -10, 66, 78, 17, 20, 'nnddsm')
    for y in range(60):
        for x in range(30, 102):
            if out.get(x, y) != '.' and noise(x, y, 4) > y / 46:
                out.put(x, y, 'k' if noise(x, y, 5) > 0.3 else 'n')
    palm = 96
    # Fingers behind the palm: three joints each
    for base, reach in ((-27, -30), (-10, -11), (9, 9), (26, 28)):
        spread = 1 - grip * 0.55
        knuckle = (66 + base, palm + 12)
        middle = (66 + reach * (1.25 * spread + 0.25), palm + 44 - abs(reach) * 0.25)
        tip = (66 + reach * (1.1 * spread - 0.15 * grip), palm + 74 - abs(reach) * 0.35 - grip * 8)
        out.limb(*knuckle, *middle, 10, 9, 'dsmww').limb(*middle, *tip, 9, 5.5, 'dsmww')
        out.ellipse(middle[0], middle[1], 3, 2, 'm')
    out.block(66, palm, 36, 25, 'dssmww')
    # The thumb lies before it
    side = 1 - grip * 0.5
    out.limb(36, palm + 4, 66 - 52 * side, palm + 30, 11, 10, 'dsmww').limb(66 - 52 * side, palm + 30, 66 - 42 * side + 6 * grip, palm + 56, 10, 6, 'dsmww')
    for x in (48, 66, 84):
        out.line(x, palm - 14, x + 1, palm - 2, 'm')
    return out.outlined()


def build(folder):
    sheet = Sheet('stolen', (0.5, 0.0), 512)
    for i in range(3):
        sheet.add('hand_%d' % i, hand(i / 2))
    holding = Canvas(WIDTH, HEIGHT).paste(broken(1), 35, 138)
    sheet.add('hand_holds', holding.paste(hand(0.8)))
    sheet.write(folder)
