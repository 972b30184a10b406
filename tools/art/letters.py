"""The letters of all that is said, cut from data/fonts, and the lists in data/letters by which texts find them."""
import os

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
NARROW = [chr(c) for c in (*range(0x100, 0x180), *range(0x386, 0x3cf), *range(0x401, 0x460), 0x490, 0x491, 0x2013, 0x2014, 0x2018, 0x2019,
                           0x201a, 0x201c, 0x201d, 0x201e, 0x2022, 0x2026, 0x2039, 0x203a, 0x2122, 0x2190, 0x2191, 0x2192, 0x2193, 0x2665,
                           0x266a)]
# They stand too far from their neighbours in the fonts.
CLOSE = '.,;:\u2018\u2019\u201a\u201c\u201d\u201e'
SPACE = 5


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


def quoted(character):
    return '"' + character.replace('\\', '\\\\').replace('"', '\\"') + '"'


def build(folder):
    sheet = Sheet('letters', (0, 0.5), 512, 'Made for the lists in data/letters.')
    other = load('other', 12)
    missing = draw(other, chr(0xffff))[0].tobytes()
    for name, note in (('text', 'What most texts are written in.'), ('bold', 'For shouting and for titles.')):
        font = load(name, 12)
        lines = ['# ' + note + ' Made by tools/art.', 'object: Letters', 'SpriteCharacterSet:', '  baseObject: letters/letter.template',
                 '  backupObject: letters/other.template', '  charSize: [%g, %g]' % (12 * PIXEL, HEIGHT), '  characterSet:']
        lines += ['  - {character: %s, overrideSize: [%g, %g]}' % (each, SPACE * PIXEL, HEIGHT) for each in ('" "', '"\\u00A0"')]
        for source, characters in ((font, LATIN), (other, NARROW)):
            if source is other and name != 'text':
                continue
            for character in characters:
                picture, before = draw(source, character)
                width = picture.width if character in CLOSE else source.getlength(character)
                if source is other and picture.tobytes() == missing:
                    continue
                sprite = '%s_%04x' % (name, ord(character))
                sheet.add(sprite, picture, (before / picture.width, 0.5) if before else None)
                lines.append('  - {character: %s, sprite: letters/%s, overrideSize: [%g, %g]}'
                             % (quoted(character), sprite, width * PIXEL, HEIGHT))
        with open(os.path.join(FOLDER, 'letters', name + '.template'), 'w') as out:
            out.write('\n'.join(lines) + '\n')
    sheet.write(folder)
