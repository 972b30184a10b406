"""What Alice remembers: dummies, something orange with one tooth, the view of the sword, and a bed."""
import math
import random

from PIL import Image

import hero
from folk import body
from panorama import ridge, sky
from pixels import PALETTE, Canvas, Sheet, ball_light, noise, shade
from places import BED
from rodazu import ALICE

CELL, GROUND = 32, 27

DUMMY = Canvas.of("""
......oaAo......
.....oaAAao.....
....oaAkAkao....
....oAAAAAao....
.....oaRRao.....
......EooE......
..oo.oaAAao.oo..
.oaAEEaAAAaEEAo.
.oaaEEaRRAaEEao.
..oo.oaAAao.oo..
.....oaAAAao....
.....oaaAAao....
......oaaao.....
.......EE.......
.......Eo.......
.......Eo.......
......eEoe......
""")
HATS = ["""
..RRRR..
..RRRr..
RRRRRRrr
""", """
...bB...
..bBBc..
.bBBBBc.
""", """
.OOOOOO.
.OoOoOo.
..OOOO..
""", """
..v..v..
..vvvv..
.vvvvvu.
""", """
..LL....
.LLLLL..
LLLlllll
"""]


def dummy(number, lean=0):
    """Straw on a stick. Somebody has given each a hat of its own."""
    out = Canvas(24, 28)
    picture = Canvas(24, 28).paste(DUMMY, 4, 10).paste(Canvas.of(HATS[number]), 8, 7)
    bend = [round((27 - y) / 27 * lean) for y in range(28)]
    return out.paste(picture, 0, 0, bend).outlined()


def broken_dummy():
    return Canvas(24, 28).paste(Canvas.of("""
..a..........A..
.aA.o.....A.aA..
..oaAa.E.oaAAo..
.oaAAAaEoaAoaAa.
"""), 4, 23).outlined()


FACES = {
    'calm': "k....k\nk....k\n.kkkk.\n..w...",
    'blink': "......\nkk..kk\n.kkkk.\n..w...",
    'angry': "kk..kk\n.k..k.\nkkkkkk\nk.w..k",
    'bite': "k....k\nkkkkkk\nkrwrrk\nkrrrrk\n.kkkk.",
    'hurt': "k.kk.k\n.k..k.\n..kk..\n.k..k.",
}


def jelly(width, height, lift=0, face='calm', hidden=False):
    """Orange, and proud of its tooth."""
    out = Canvas(CELL, CELL)
    cx, bottom = 16, GROUND + 1 - lift
    middle = bottom - height * 0.48
    out.ellipse(cx, middle, width / 2, height * 0.52, lambda x, y, u, v: shade('oRaaAA', ball_light(u, v)))
    if lift < 2:
        for y in range(int(middle), bottom):
            half = width / 2 - (1 if y == bottom - 1 else 0)
            for x in range(round(cx - half), round(cx + half)):
                if out.get(x, y) == '.':
                    out.put(x, y, 'a' if x < cx - width * 0.3 and y < bottom - 2 else 'R')
    out.rect(0, bottom, CELL, 1, '.')
    out.paste(Canvas.of("www\nww.\nw.."), int(cx - width * 0.34), int(bottom - height * 0.78))
    for i in range(3):
        out.put(int(cx + width * (0.1 + 0.1 * i)), int(bottom - height * (0.25 + 0.12 * i)), 'A')
    if not hidden:
        out.paste(Canvas.of(FACES[face]), cx - 3, int(bottom - height * 0.62))
    return out.outlined()


HAT = Canvas.of("""
.....nn....ww
....nddn..ww.
...nddddnw...
...nRRRRRn...
.nnddddddddnn
""")
BOOT = Canvas.of("kk\nEE\nEe")


def eaten(step):
    """A hat looks out at the top, two boots at the side, and none of them agrees with the others."""
    wide, tall = (26, 21, 24, 22, 27, 20)[step], (18, 23, 20, 22, 17, 24)[step]
    out = jelly(wide, tall, 0, ('calm', 'blink')[step % 2])
    out.paste(HAT.outlined(), 9 + (0, 1, 0, -1, 0, 1)[step], GROUND - tall - 3)
    for side, up in ((-1, step % 3), (1, (step + 1) % 3)):
        out.paste(BOOT.framed(), 16 + side * (wide // 2 - 1) - 2, GROUND - 8 - 2 * up)
    return out


def glitched(picture, seed, strength=5):
    """Rows that have lost their places, and some that have lost their colours."""
    out = Canvas(picture.w, picture.h)
    rng = random.Random(seed)
    shift = 0
    swap = {'w': 'i', 'p': 'Q', 'A': 'i', 'O': 'u', 'm': 'Q'}
    for y in range(picture.h):
        if y % 3 == 0 or rng.random() < 0.25:
            shift = rng.choice((0, 0, 0, rng.randint(-strength, strength)))
            strange = rng.random() < 0.3
        for x in range(picture.w):
            tone = picture.get(x - shift, y)
            if tone != '.':
                out.put(x, y, swap.get(tone, tone) if strange else tone)
    return out


def sick_bed(eyes, breath):
    """Her yellow coat hangs over the end of it."""
    out = Canvas(30, 34).paste(BED, 6, 8)
    head = body('down', person=ALICE)
    for y in range(0, 22):
        for x in range(32):
            tone = head.get(x, y)
            if tone != '.' and 6 < x < 26 and y < 19:
                out.put(x - 1, y + 5, tone)
    out.rect(10, 22 - breath, 10, 1, 'a').rect(9, 23 - breath, 12, 8 + breath, 'R').rect(20, 23 - breath, 1, 8 + breath, 'r')
    for x in (13, 16):
        out.put(x, 18, eyes)
        if eyes == 'k':
            out.put(x, 17, eyes)
    return out.paste(Canvas.of("AAAAAA\nAaAAaA\nAaAAaA\nA.AA.A"), 12, 28).outlined()


GRAVE = Canvas.of("""
...mmmmm...
..msssssd..
.msssssssd.
.mssnsnssd.
.msssssssd.
.mssnnnssd.
.msssssssd.
.msssssssd.
.dsssssssd.
GdddddddddG
gGGgGGgGGGg
""")


def grave(number):
    """Where each dummy stood. They still have their hats."""
    out = Canvas(20, 22).paste(GRAVE, 4, 10)
    if number < 5:
        out.paste(Canvas.of(HATS[number]), 5, 7)
    else:
        # One of them is smaller, and somebody has been here with flowers.
        out = Canvas(20, 22).paste(GRAVE.recoloured({'s': 'O', 'm': 'p', 'd': 'o'}), 4, 10).paste(Canvas.of("A.A.w\nLALAL\n.L.L."), 7, 17)
    return out.outlined()


CAN = Canvas.of("""
.mm.
wRRr
wRwr
wRRr
.mm.
""").framed()


LITTLE_MACHINE = Canvas.of("""
................a..
...............Rs..
..............ss...
.mmmmmmmmmmmmmsm...
.msssssssssssssdd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.mskkkkkkkkkkkksd..
.msssssssssssssdd..
.msAsdddddddsRsdd..
.ddddddddddddddnn..
..nndnnnnnnnndnn...
...ndd......ddn....
...ddd......ddd....
""")
MACHINE_FACES = {
    'off': "kkkkkkkkkkkk\n" * 7,
    'closed': "kbbbbbbbbbbk\nbbbbbbbbbbbb\nbbbbbbbbbbbb\nbccbbbbbbccb\nbbbbbbbbbbbb\nbbbbbccbbbbb\nkbbbbbbbbbbk\n",
    'idle': "kbbbbbbbbbbk\nbbccbbbbccbb\nbbcwbbbbcwbb\nbbccbbbbccbb\nbbbbbbbbbbbb\nbbbbccccbbbb\nkbbbbbbbbbbk\n",
    'happy': "kbbbbbbbbbbk\nbbccbbbbccbb\nbcbbcbbcbbcb\nbbbbbbbbbbbb\nbbbcbbbbcbbb\nbbbbccccbbbb\nkbbbbbbbbbbk\n",
    'panic': "kbbbbbbbbbbk\nbcccbbbbcccb\nbckcbbbbckcb\nbcccbbbbcccb\nbbbbccccbbbb\nbbbbckkcbbbb\nkbbbccccbbbk\n",
}


def sword_view(broken):
    """The evening on which she wanted to pull it out. Upright screens see more of the sky."""
    high, tall = 90, 144
    out = Image.new('RGBA', (640, high + tall), PALETTE['b'] + (255,))
    rng = random.Random(3)
    for _ in range(60):
        out.putpixel((rng.randrange(640), rng.randrange(high - 12)), PALETTE['c'] + (255,))
    out.paste(sky().crop((0, 0, 640, 16 + tall)), (0, high - 16))

    def hills(base, height, seed, colour, step, woods):
        whole = Image.new('RGBA', (640, 200))
        ridge(whole, base, height, seed, colour, step, woods)
        part = whole.crop((0, 0, 640, tall))
        out.paste(part, (0, high), part)
    hills(88, 7, 2, (0xa8, 0x8f, 0x93), 44, 0)
    hills(100, 8, 5, (0x6b, 0x73, 0x80), 30, 3)
    sword = Canvas(640, high + tall)
    for y in range(high + 26, high + 122):
        for x in range(314, 326):
            sword.put(x, y, 'w' if x < 315 else 'm' if x < 318 else 's' if x < 320 else 'd' if x < 323 else 'n')
    top = high + 21
    sword.rect(300, top, 40, 6, 'a').rect(300, top, 40, 2, 'A').rect(300, top + 4, 40, 2, 'o')
    sword.ellipse(300, top + 3, 4, 4, 'a').ellipse(340, top + 3, 4, 4, 'o').ellipse(320, top + 3, 4, 4, 'R')
    for y in range(high + 4, top):
        sword.rect(317, y, 6, 1, 'r' if y // 3 % 2 else 'e').put(317, y, 'R')
    sword.ellipse(320, high + 1, 5, 5, lambda x, y, u, v: shade('EoaAw', 0.6 - 0.4 * u - 0.3 * v))
    image = sword.outlined('n').image()
    out.paste(image, (0, 0), image)
    hills(116, 6, 3.3, (0x4f, 0x78, 0x6c), 40, 6)
    if not broken:
        return out
    rng = random.Random(9)
    worse, shift = out.copy(), 0
    for y in range(high + tall):
        if y % 4 == 0 and rng.random() < 0.6:
            shift = rng.choice((0, rng.randint(-60, 60), rng.randint(-12, 12)))
            strange = rng.random() < 0.25
        row = out.crop((0, y, 640, y + 1))
        if strange:
            r, g, b, a = row.split()
            row = Image.merge('RGBA', (b, r, g, a))
        worse.paste(row, (shift, y))
        worse.paste(row, (shift - 640 if shift > 0 else shift + 640, y))
    return worse


def build(folder):
    sheet = Sheet('memory', (0.5, 0.125), 812, 'Alice as she was, and what was there with her.')
    for i in range(5):
        for frame, lean in enumerate((0, 4, -3)):
            sheet.add('dummy_%d_%d' % (i, frame), dummy(i, lean), (0.5, 0.03))
    sheet.add('dummy_broken', broken_dummy(), (0.5, 0.03))
    for name, frames in (
            ('idle', [jelly(22, 15), jelly(21, 16), jelly(20, 17, face='blink'), jelly(21, 16)]),
            ('move', [jelly(25, 13), jelly(19, 19, 2), jelly(21, 16, 5), jelly(25, 12)]),
            ('attack', [jelly(26, 10, face='angry'), jelly(27, 9, face='angry'), jelly(17, 21, 2, 'angry'), jelly(24, 18, 4, 'bite'), jelly(25, 13, face='angry')]),
            ('hit', [jelly(18, 19, 1, 'hurt')]), ('fall', [jelly(16, 22, 0, 'hurt')]), ('flat', [jelly(30, 7, 0, hidden=True)]),
            ('eats', [eaten(i) for i in range(6)])):
        for i, frame in enumerate(frames):
            sheet.add('blob_%s_%d' % (name, i), frame)
    for i in range(4):
        sheet.add('alice_glitch_%d' % i, glitched(body('down', person=ALICE), i))
        sheet.add('hero_glitch_%d' % i, glitched(hero.cut(hero.frame('up', hero.Pose()), 8), 10 + i))
    for i, (eyes, breath) in enumerate((('k', 0), ('k', 1), ('O', 0), ('O', 1))):
        sheet.add('sick_%d' % i, sick_bed(eyes, breath), (0.5, 0.03))
    for i in range(6):
        sheet.add('grave_%d' % i, grave(i), (0.5, 0.05))
    sheet.add('machine', LITTLE_MACHINE.framed(), (0.5, 0.05))
    for name, text in MACHINE_FACES.items():
        sheet.add('machine_' + name, Canvas.of(text), (0.5, 0.5))
    sheet.add('half_soda', CAN, (0.5, 0.1))
    for name, broken in (('sword', False), ('sword_broken', True)):
        sheet.add(name, sword_view(broken).quantize(110, dither=Image.Dither.NONE).convert('RGBA'), (0.5, 0))
    sheet.write(folder)
