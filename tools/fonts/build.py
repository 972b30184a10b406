#!/usr/bin/python3
"""Makes data/fonts from bitmap fonts: their letters in one file for each look, found by Unicode.

Needs Debian's xfonts-mplus, xfonts-efont-unicode, pcf2bdf and xfonts-utils.
"""
import gzip
import os
import subprocess
import unicodedata

SOURCE = '/usr/share/fonts/X11/misc/'
TARGET = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'data', 'fonts')


def letters(name, encoding):
    """The letters of a font: for each code point its lines in the BDF format, without the name."""
    font = subprocess.run(['pcf2bdf', SOURCE + name + '.pcf.gz'], check=True, capture_output=True).stdout.decode('latin1')
    found = {}
    for part in font.split('\nSTARTCHAR ')[1:]:
        lines = part.split('\n')
        code = int(next(line for line in lines if line.startswith('ENCODING')).split()[1])
        try:
            character = encoding(code)
        except UnicodeDecodeError:
            continue
        if len(character) == 1:
            found[ord(character)] = [line for line in lines[1:lines.index('ENDCHAR')] if not line.startswith('ENCODING')]
    return found


def lower_accents(glyphs, rows):
    """Brings the accents of small letters nearer to them: there's no need to clear capital height."""
    for code, lines in glyphs.items():
        parts = unicodedata.normalize('NFD', chr(code))
        if not chr(code).islower() or len(parts) != 2 or unicodedata.combining(parts[1]) != 230:
            continue
        start = lines.index('BITMAP') + 1
        gap = next(i for i in range(start + 1, len(lines)) if int(lines[i], 16) == 0)
        del lines[gap:gap + rows]
        box = next(i for i, line in enumerate(lines) if line.startswith('BBX'))
        width, height, x, y = map(int, lines[box].split()[1:])
        lines[box] = f'BBX {width} {height - rows} {x} {y}'
    return glyphs


def add_vu(glyphs):
    """Draws ゔ, which the fonts lack: う with two strokes at its shoulder."""
    lines = list(glyphs[ord('う')])
    width = int(next(line for line in lines if line.startswith('BBX')).split()[1])
    top = lines.index('BITMAP') + 1
    for row, columns in ((top, (width - 4, width - 2)), (top + 1, (width - 3, width - 1))):
        strokes = sum(1 << 15 - column for column in columns)
        lines[row] = f'{int(lines[row], 16) | strokes:04X}'
    glyphs[ord('ゔ')] = lines
    return glyphs


def spaced(glyphs):
    """Puts a pixel between bold letters, which fill all of their width."""
    return {code: [line.replace('DWIDTH 12 ', 'DWIDTH 13 ') for line in lines] for code, lines in glyphs.items()}


def latin(code):
    return bytes([code]).decode('latin1')


def latin_with_euro(code):
    return bytes([code]).decode('iso8859-15')


def japanese(code):
    character = bytes([code >> 8 | 0x80, code & 0xff | 0x80]).decode('euc_jp')
    # Greek and Cyrillic letters as wide as Japanese ones read badly.
    return '' if 0x370 <= ord(character) < 0x500 else character


def write(name, size, ascent, descent, *parts):
    """Parts that come first win."""
    glyphs = {}
    for part in parts:
        for code, lines in part.items():
            glyphs.setdefault(code, lines)
    lines = ['STARTFONT 2.1', f'FONT -quillmarsh-{name}-Medium-R-Normal--{size}-{size * 10}-75-75-P-80-ISO10646-1',
             f'SIZE {size} 75 75', f'FONTBOUNDINGBOX {size} {ascent + descent} 0 {-descent}', 'STARTPROPERTIES 6',
             f'PIXEL_SIZE {size}', f'FONT_ASCENT {ascent}', f'FONT_DESCENT {descent}', 'CHARSET_REGISTRY "ISO10646"',
             'CHARSET_ENCODING "1"', 'DEFAULT_CHAR 63', 'ENDPROPERTIES', f'CHARS {len(glyphs)}']
    for code in sorted(glyphs):
        lines += [f'STARTCHAR U+{code:04X}', f'ENCODING {code}'] + glyphs[code] + ['ENDCHAR']
    lines.append('ENDFONT\n')
    font = subprocess.run(['bdftopcf', '-t'], check=True, input='\n'.join(lines).encode(), capture_output=True).stdout
    with open(os.path.join(TARGET, name + '.pcf.gz'), 'wb') as out:
        out.write(gzip.compress(font, 9, mtime=0))


# The heights put capital letters in the middle of their line.
for name, look, size, rows in (('text', '12r', 12, 2), ('bold', '12b', 12, 2), ('small', '10r', 10, 1)):
    source = 'mplus_h' + look
    kanji = add_vu(letters('mplus_j' + look, japanese))
    write(name, size, size, 3, lower_accents(letters(source, latin), rows),
          lower_accents(letters(source + '-euro', latin_with_euro), rows), spaced(kanji) if name == 'bold' else kanji)
write('other', 12, 12, 3, letters('h12', chr))
