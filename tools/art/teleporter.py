"""What stands beside the sad machine in the cave: a ring that is to take somebody home, and all that it throws about."""
import math

from pixels import Canvas, Sheet, noise

LEVER = Canvas.of("""
.RR.
RaRr
.ss.
.sd.
.sd.
.sd.
sssd
""")


def ring(power, spin=0, cracked=False):
    out = Canvas(64, 66)
    cx, cy = 32, 30
    for y in range(66):
        for x in range(64):
            r = math.hypot(x + 0.5 - cx, y + 0.5 - cy)
            angle = math.atan2(y - cy, x - cx)
            if 20 <= r <= 27:
                light = 0.5 - 0.5 * math.sin(angle + 0.9) + 0.15 * (noise(x // 2, y // 2, 5) - 0.5)
                out.put(x, y, 'ndsm'[max(0, min(3, int(light * 4)))])
                if int((angle + math.pi) * 16 / (2 * math.pi) + spin * 0.5) % 2 and 22 <= r <= 25:
                    out.put(x, y, ('n', 'B', 'c', 'w')[power])
            elif r < 20 and power:
                swirl = math.sin(3 * angle + r * 0.55 - spin * 1.6)
                if swirl > (0.75, 0.45, 0.1)[power - 1]:
                    out.put(x, y, 'Bcw'[min(2, power - 1 + (r < 9))])
                elif power > 1:
                    out.put(x, y, 'b')
    # A foot, two pipes, and three levers for two people
    out.rect(14, 55, 36, 8, 'd').rect(14, 55, 36, 1, 'm').rect(14, 62, 36, 1, 'n').rect(18, 58, 5, 2, 'A' if power else 'n').rect(26, 58, 12, 2, 'n')
    out.rect(10, 46, 4, 17, 's').rect(10, 46, 1, 17, 'm').rect(50, 46, 4, 17, 's').rect(53, 46, 1, 17, 'n')
    out.paste(LEVER, 6, 40).paste(LEVER, 54, 40).paste(LEVER.recoloured({'R': 'B', 'a': 'c', 'r': 'b'}), 40, 50)
    if cracked:
        out.line(14, 12, 22, 22, 'k').line(22, 22, 19, 30, 'k').line(44, 8, 41, 18, 'k').rect(34, 2, 8, 9, '.')
    return out.outlined()


def junk(seed):
    out = Canvas(14, 12)
    kind = int(noise(seed, 1) * 4)
    if kind == 0:
        out.ellipse(7, 6, 5, 5, 's').ellipse(7, 6, 2, 2, 'n')
        for a in range(8):
            out.put(7 + 6 * math.cos(a * math.pi / 4), 6 + 5.5 * math.sin(a * math.pi / 4), 'm')
    elif kind == 1:
        out.rect(2, 3, 10, 5, 'd').rect(2, 3, 10, 1, 'm').rect(4, 5, 3, 1, 'A')
    elif kind == 2:
        out.line(2, 9, 11, 2, 's').line(2, 10, 11, 3, 'd').put(2, 9, 'R').put(3, 10, 'R')
    else:
        out.rect(3, 2, 7, 8, 'o').rect(3, 2, 7, 1, 'p').rect(4, 5, 5, 1, 'E')
    return out.outlined()


def build(folder):
    sheet = Sheet('teleporter', (0.5, 0.05), 512)
    sheet.add('off', ring(0))
    for i in range(4):
        sheet.add('hum_%d' % i, ring(1, i))
        sheet.add('runs_%d' % i, ring(2, i))
        sheet.add('bursts_%d' % i, ring(3, i, True))
    for i in range(8):
        sheet.add('junk_%d' % i, junk(i), (0.5, 0.5))
    sheet.write(folder)
