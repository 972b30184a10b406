"""Where it is quiet: the library, which hums to itself, and the cave, which listens. Times in the notes are beats."""
import numpy as np

from ambience import gusts
from instruments import bass, in_room, kalimba, string
from music import BB, C_E, CM, DM, F_A, FM, GM, Score, air, carpet, chords, enemies, part
from sounds import sum_bubbles
from synth import RATE, band, canvas, put, recording, room

# The marsh's chords, read slowly.
SHELVES = [F_A, C_E, DM, BB, GM, CM, FM, FM]
PAGES = [(0, 81), (1, 79), (2.5, 76), (4, 79), (6, 72), (8, 77), (9, 76), (10.5, 74), (12, 69), (16, 74), (17, 77), (18.5, 79), (20, 76), (22, 79),
         (24, 81), (26, 77), (27, 76), (28, 72)]


def library():
    """It keeps losing its place."""
    score = Score(16, 66, 8)
    harp, strings, drops, low = (score.track() for _ in range(4))
    chime = in_room(kalimba, 0.6, 2.6)
    carpet(score, strings, SHELVES * 2)
    for beat, _, bottom, notes in chords(SHELVES * 2):
        score.play(low, bass(bottom, 3.4), beat, 0.7)
        for step, which in ((0, 0), (1, 2), (1.5, 1), (2.5, 3)):
            score.play(harp, string(notes[which], 3.4, 0.4, which), beat + step, 0.9 - 0.15 * step, which * 0.2 - 0.3)
    for beat, note in PAGES:
        score.play(drops, chime(note, 2.4), beat, 0.9, -0.2)
        # The second time somebody has turned two pages at once.
        if beat < 12 or beat > 17:
            score.play(drops, chime(note - 12, 2.4), 32 + beat, 0.7, 0.3)
    return air(part(harp, -23, 0.4, 2.2) + part(drops, -22, 0.6, 2.6) + part(strings, -27, 0.6, 2.6, 110, 5000) + part(low, -26, 0.1, 1.0))


ROCK = [DM, DM, BB, BB, GM, GM, DM, DM]


def cave():
    """Few notes, and what the rock makes of them."""
    score = Score(16, 60, 9)
    strings, drops, low = (score.track() for _ in range(3))
    chime, deep = in_room(kalimba, 1.0, 4.0), in_room(bass, 0.3, 2.0)
    whole = ROCK * 2
    carpet(score, strings, whole)
    for beat, _, bottom, _ in chords(whole):
        if int(beat) % 8 == 0:
            score.play(low, deep(bottom, 5), beat)
    for beat, note in ((3, 69), (5.5, 74), (6, 76), (13, 77), (14.5, 74), (21, 70), (22, 69), (23.5, 62), (30, 65), (37, 69), (38, 76), (39.5, 77), (46, 81), (47, 74),
                       (54, 70), (55.5, 67), (61, 62)):
        score.play(drops, chime(note, 3), beat, 0.9, np.sin(beat) * 0.6)
    return air(part(drops, -22, 1.0, 4.0) + part(strings, -25, 0.8, 3.5, 90, 2500) + part(low, -24, 0.3, 2.0))


def drips(length=24):
    """Slow air, and water that takes its time."""
    random = np.random.default_rng(31)
    breath = np.stack([random.standard_normal(length * RATE) for _ in range(2)], axis=1)
    deep = band(breath, 60, 260, loop=True)
    mix = deep / deep.std() * (0.02 + 0.03 * gusts(length * RATE, random, 0.04, 0.2)[:, None])
    water = canvas(length)
    for _ in range(26):
        put(water, sum_bubbles(0.3, 1, random, 700, 1900), random.uniform(0, length), random.uniform(0.03, 0.09), random.uniform(-0.9, 0.9), loop=True)
    return mix + room(water, 1.2, 3.5, loop=True)


recording('music/library', library, -23, quality=3, loop=True)
recording('music/cave', cave, -23, quality=3, loop=True)
recording('music/cave_ambience', drips, -32, loop=True)
# As long as half of their music, whose chords come twice.
recording('music/library_enemies', lambda: enemies(SHELVES, 66, 8), -24, quality=3, loop=True)
recording('music/cave_enemies', lambda: enemies(ROCK, 60, 9), -24, quality=3, loop=True)
