"""Where the world was put together again: gold in the cracks, and flowers that like it there."""
import math

from pixels import Canvas, Sheet, noise


def seam(number):
    """It goes on in every direction, so that a row of them is one line, whichever way it runs."""
    out = Canvas(26, 22)
    for arm in range(5):
        angle = arm * 2 * math.pi / 5 + noise(number, arm, 1) * 1.1
        x, y = 13.0, 11.0
        for i in range(9 + int(4 * noise(number, arm, 2))):
            angle += 0.9 * (noise(i, arm, number) - 0.5)
            x, y = x + math.cos(angle), y + 0.75 * math.sin(angle)
            out.put(int(x), int(y), 'w' if i < 2 else 'A' if i < 8 else 'a')
            if i < 6 and out.get(int(x), int(y) + 1) == '.':
                out.put(int(x), int(y) + 1, 'a')
    for i in range(6):
        angle, far = i * 1.05 + noise(i, number, 3), 5 + 5 * noise(i, number, 4)
        x, y = int(13 + far * math.cos(angle)), int(10 + 0.7 * far * math.sin(angle))
        if i % 3 == 2:
            out.rect(x, y + 1, 1, 2, 'l').put(x, y, 'A')
        else:
            out.put(x, y + 2, 'l').put(x + 1, y + 3, 'L').rect(x - 1, y, 3, 1, 'A').rect(x, y - 1, 1, 3, 'A').put(x, y, 'w')
    return out


def build(folder):
    sheet = Sheet('mended', (0.5, 0.5), 128)
    for i in range(4):
        sheet.add('seam_%d' % i, seam(i))
    sheet.write(folder)
