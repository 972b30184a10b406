"""The letters of all that is said, cut from data/fonts, and the lists in data/letters by which texts find them."""
import os
import unicodedata

from PIL import Image, ImageDraw, ImageFont

from pixels import Sheet

FOLDER = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'data')
# Rows of a letter's picture above and below the line it stands on. Its place is in the middle, as that of a line is.
ABOVE, BELOW = 12, 4
# World units to a pixel, before the player's choice of size: on a lying screen it makes letters as coarse as all else.
PIXEL = 1 / 24
# So large, and with the gap that texts leave between lines (0.1), a line has 14 pixels.
HEIGHT = 0.51667

LATIN = [chr(c) for c in (*range(0x21, 0x7f), *range(0xa1, 0xad), *range(0xae, 0x100), 0x152, 0x153, 0x160, 0x161, 0x178, 0x17d, 0x17e, 0x20ac)]
# As wide as a Japanese letter in the first font, or not there at all.
NARROW = [chr(c) for c in (*range(0x100, 0x180), *range(0x218, 0x21c), *range(0x386, 0x3cf), *range(0x401, 0x460), 0x490, 0x491, 0x2013, 0x2014, 0x2018, 0x2019,
                           0x201a, 0x201c, 0x201d, 0x201e, 0x2022, 0x2026, 0x2039, 0x203a, 0x2122, 0x2190, 0x2191, 0x2192, 0x2193, 0x2665,
                           0x266a)]
# They stand too far from their neighbours in the fonts.
CLOSE = '.,;:\u2018\u2019\u201a\u201c\u201d\u201e'
SPACE = 5
# Accents that the fonts have on few letters or on none; those below a letter hang on its foot.
MARKS = {'\u030c': '1.1/.1.', '\u0306': '1..1/.11.', '\u0304': '1111', '\u0307': '1', '\u030b': '.1.1/1.1.', '\u0301': '.1/1.',
         '\u0302': '.1./1.1', '\u0303': '.1.1/1.1.', '\u030a': '.1./1.1/.1.'}
LOW_MARKS = {'\u0328': '1./11', '\u0327': '.1/1.', '\u0326': '.1/1.'}


def load(name, size):
    return ImageFont.truetype(os.path.join(FOLDER, 'fonts', name + '.pcf.gz'), size)


def draw(font, character):
    """White, so that it can take any colour, with the pixels by which it reaches under the letter before."""
    left, _, right, _ = font.getbbox(character, anchor='ls')
    before = max(0, -left)
    picture = Image.new('L', (before + max(right, round(font.getlength(character))), ABOVE + BELOW))
    pen = ImageDraw.Draw(picture)
    pen.fontmode = '1'
    pen.text((before, ABOVE), character, font=font, fill=255, anchor='ls')
    if character in CLOSE:
        ink = picture.getbbox()
        picture = picture.crop((ink[0] - 1, 0, ink[2] + 1, picture.height))
    out = Image.new('RGBA', picture.size, (255, 255, 255, 0))
    out.putalpha(picture)
    return out, before


def compose(font, character):
    """A letter with its accent, from the letter and a drawn accent; None where that isn't how it is written."""
    if character in 'ıŁł':
        picture = draw(font, {'ı': 'i', 'Ł': 'L', 'ł': 'l'}[character])[0]
        if character == 'ı':
            picture.paste((255, 255, 255, 0), (0, 0, picture.width, ABOVE - 7))
        else:
            stem = picture.getchannel('A').getbbox()[0]
            picture.putpixel((stem + 1, ABOVE - 6), (255, 255, 255, 255))
            picture.putpixel((stem - 1, ABOVE - 4), (255, 255, 255, 255))
        return picture
    parts = unicodedata.normalize('NFD', character)
    if len(parts) != 2 or not parts[0].isascii() or parts == 'g\u0327':
        return None
    picture = compose(font, 'ı') if parts[0] == 'i' and parts[1] in MARKS else draw(font, parts[0])[0]
    left, top, right, bottom = picture.getchannel('A').getbbox()
    if parts in ('d\u030c', 't\u030c', 'l\u030c', 'L\u030c'):
        # A tick at their shoulder: above them there's no room.
        out = Image.new('RGBA', (right + 3, picture.height), (255, 255, 255, 0))
        out.paste(picture, (0, 0))
        for y in range(2):
            out.putpixel((right + (parts[0] != 'L'), top + y), (255, 255, 255, 255))
        return out
    mark = MARKS.get(parts[1]) or LOW_MARKS.get(parts[1])
    if not mark:
        return None
    rows = mark.split('/')
    low = parts[1] in LOW_MARKS
    y = bottom if low else top - len(rows) - 1
    x = right - 2 if parts[1] == '\u0328' else (left + right - len(rows[0])) // 2
    for j, row in enumerate(rows):
        for i, dot in enumerate(row):
            if dot == '1' and 0 <= x + i < picture.width:
                picture.putpixel((x + i, max(0, y) + j), (255, 255, 255, 255))
    return picture


def quoted(character):
    return '"' + character.replace('\\', '\\\\').replace('"', '\\"') + '"'


def build(folder):
    sheet = Sheet('letters', (0, 0.5), 512, 'Made for the lists in data/letters.')
    other = load('other', 12)
    missing = draw(other, chr(0xffff))[0].tobytes()
    for name, others, note in (('text', 'other', 'What most texts are written in.'), ('bold', 'bold-other', 'For shouting and for titles.')):
        font = load(name, 12)
        lines = ['# ' + note + ' Made by tools/art.', 'object: Letters', 'SpriteCharacterSet:', '  baseObject: letters/letter.template',
                 '  backupObject: letters/%s.template' % others, '  charSize: [%g, %g]' % (font.getlength('字') * PIXEL, HEIGHT), '  characterSet:']
        lines += ['  - {character: %s, overrideSize: [%g, %g]}' % (each, SPACE * PIXEL, HEIGHT) for each in ('" "', '"\\u00A0"')]
        for source, characters in ((font, LATIN), (other, NARROW)):
            for character in characters:
                picture, before = draw(source, character)
                width = picture.width if character in CLOSE else source.getlength(character)
                composed = compose(font, character) if source is other else None
                if composed:
                    picture, before, width = composed, 0, composed.width
                elif source is other and picture.tobytes() == missing:
                    continue
                sprite = '%s_%04x' % (name, ord(character))
                sheet.add(sprite, picture, (before / picture.width, 0.5) if before else None)
                lines.append('  - {character: %s, sprite: letters/%s, overrideSize: [%g, %g]}'
                             % (quoted(character), sprite, width * PIXEL, HEIGHT))
        with open(os.path.join(FOLDER, 'letters', name + '.template'), 'w') as out:
            out.write('\n'.join(lines) + '\n')
    sheet.write(folder)
