#!/usr/bin/python3
"""Makes every sound and all music of the game, into data/sounds and data/music; `build.py sounds` only the common sounds.

Needs Debian's python3-numpy and vorbis-tools. The music takes some minutes."""
import sys

import ambience
import contraptions
import fighters
import lurkers
import music
import rogues
import sounds

parts = {'sounds': sounds, 'fighters': fighters, 'lurkers': lurkers, 'rogues': rogues, 'contraptions': contraptions, 'music': music, 'ambience': ambience}
for name in sys.argv[1:] or parts:
    parts[name].build()
