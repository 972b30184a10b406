#!/usr/bin/python3
"""Draws the sprite sheets into data/sprites: all of them, or `build.py hero props` only those of these scripts.

Each script beside this one that has a `build` draws its own. Needs Debian's python3-pil."""
import importlib
import multiprocessing
import os
import sys

try:
    from pixels import PALETTE
except ModuleNotFoundError as missing:
    sys.exit("%s: it comes with Debian's python3-pil, for /usr/bin/python3." % missing)

here = os.path.dirname(os.path.abspath(__file__))
folder = os.path.join(here, '..', '..', 'data', 'sprites')


def draw(name):
    module = importlib.import_module(name)
    if hasattr(module, 'build'):
        module.build(folder)


if __name__ == '__main__':
    scripts = sorted(file[:-3] for file in os.listdir(here) if file.endswith('.py') and file != 'build.py')
    wrong = [name for name in sys.argv[1:] if name not in scripts]
    if wrong:
        sys.exit('No script is called %s. There are: %s.' % (', '.join(wrong), ', '.join(scripts)))
    with multiprocessing.Pool() as pool:
        pool.map(draw, sys.argv[1:] or scripts, chunksize=1)
    with open(os.path.join(folder, 'quillmarsh.gpl'), 'w') as out:
        out.write('GIMP Palette\nName: Quillmarsh\nColumns: 6\n#\n')
        for letter, colour in PALETTE.items():
            out.write('%3d %3d %3d\t%s\n' % (colour + (letter,)))
