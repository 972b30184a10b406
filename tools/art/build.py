#!/usr/bin/python3
"""Draws every sprite sheet into data/sprites. Needs Debian's python3-pil."""
import os

import coast
import contraptions
import country
import dialog
import effects
import enemies
import fighters
import folk
import hero
import interface
import items
import lands
import learning
import letters
import lurkers
import menus
import places
import props
import rogues
import tiles
import town
import weather
import woods
from pixels import PALETTE

folder = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'data', 'sprites')
for sheet in (
    coast,
    contraptions,
    country,
    dialog,
    effects,
    enemies,
    fighters,
    folk,
    hero,
    interface,
    items,
    lands,
    learning,
    letters,
    lurkers,
    menus,
    places,
    props,
    rogues,
    tiles,
    town,
    weather,
    woods,
):
    sheet.build(folder)

with open(os.path.join(folder, 'quillmarsh.gpl'), 'w') as out:
    out.write('GIMP Palette\nName: Quillmarsh\nColumns: 6\n#\n')
    for letter, colour in PALETTE.items():
        out.write('%3d %3d %3d\t%s\n' % (colour + (letter,)))
