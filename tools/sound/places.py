"""The music of places further off: each has a key and a pace of its own, and the tunes of those who belong there."""
import numpy as np

from instruments import bass, cello, drum, glow, hum, in_room, kalimba, music_box, pad, shaker, steel, string, toy_piano, wavering
from music import (ALICE, ANSWER, ANSWER_TUNE, BB, C_E, CALM, CM, DM, EB, FM, GM, HERO, ID, JOXXI, JOXXI_JOINED, MACHINE, RIVIZ, RODAZU, SWORD, TOWN, TOWN_ANSWER,
                   TOWN_ANSWER_TUNE, TOWN_TUNE, VERSE, Score, air, breathe, carpet, chords, enemies, ground, part, strum, tune)
from synth import put, recording


def moved(bars, up):
    """The same chords in another key."""
    return [(bar[0] + up, tuple(note + up for note in bar[1])) if isinstance(bar[0], int) else tuple(moved(bar, up)) for bar in bars]


def sword(score, track, beat, volume=1.0, up=0):
    """Two notes on a low string and on steel, and no more."""
    score.phrase(track, SWORD, beat, volume, lower=12 - up, instrument=cello)
    score.pluck(track, steel, SWORD, beat, volume * 0.35, 0.2, up)


# High over the sea. The chords come four times.
HEIGHT = [GM, GM, FM, EB, GM, DM, FM, GM]


def cliffs():
    """The hero in long notes, and from afar the sword."""
    score = Score(32, 92, 20)
    harp, strings, low, lead, drops, far = (score.track() for _ in range(6))
    chime = in_room(kalimba, 0.6, 2.6)
    carpet(score, strings, HEIGHT * 4)
    for start, volume, pattern in ((0, 1, (0, 2, 3, 2, 4, 2, 3, 1)), (32, 1, (0, 2, 3, 2, 4, 2, 3, 1)), (64, 0.7, (0, None, None, 3, None, None, 4, None)), (96, 1, (0, 2, 3, 2, 4, 2, 3, 1))):
        strum(score, harp, HEIGHT, pattern, start, volume)
        if start != 64:
            ground(score, low, HEIGHT, start)
    score.phrase(lead, tune('D5:4 G5:4 A5:4 A#5:3'), 0)
    score.phrase(lead, tune('A#5:2 A5:2 A5:2 F5:2 C6:2 A5:2 G5:3'), 16)
    score.pluck(drops, chime, tune('.:1 D5:1 G5:1 A5:1 A#5:2 A5:1 G5:1 .:1 F5:1 A5:1 C6:1 A#5:3'), 32, 0.9, -0.2)
    score.phrase(lead, tune('A#5:2 G5:2 F5:2 D5:2 C5:2 F5:2 D5:3'), 48, 0.85)
    # Only the height, and what a gull might think.
    score.pluck(drops, chime, tune('.:3 D6:1 A#5:1 .:6 C6:1 A5:1 .:6 A#5:1 G5:1 .:5 A5:1 C6:1 A5:2'), 64, 1, 0.4)
    score.phrase(lead, tune('D5:4 G5:4 A5:4 A#5:3'), 96)
    score.phrase(lead, tune('A#5:2 G5:2 A5:2 F5:2 C5:2 F5:2 G5:3'), 112)
    score.pluck(drops, chime, tune('.:2 D5:1 G5:1 .:2 A#5:1 A5:1 .:2 F5:1 C5:1 .:1 G5:1 D5:1'), 96, 0.7, -0.2)
    for beat in (12, 28, 60, 76, 92, 124):
        sword(score, far, beat, up=5)
    return breathe(air(part(harp, -21, 0.35, 2.0) + part(strings, -25, 0.6, 2.6, 110, 6000) + part(low, -24, 0.1, 1.0) + part(lead, -21, 0.55, 2.6, 200)
                       + part(drops, -22, 0.6, 2.6) + part(far, -26, 0.9, 3.4)), score)


def nightmare():
    """Id's tune, a note a bar. He has counted to ten."""
    score = Score(8, 60, 21)
    strings, toy, heart = (score.track() for _ in range(3))
    chime = in_room(toy_piano, 0.9, 3.6)
    for bar, (_, _, note) in enumerate([*ID, *((beat, length, note + 1) for beat, length, note in ID)]):
        score.play(toy, chime(note, 2.4), bar * 4, 1, 0.3 if bar % 2 else -0.3)
        score.play(toy, chime(note - 12, 2.4), bar * 4 + 2.98, 0.25, -0.3 if bar % 2 else 0.3)
        for beat, loud in ((0, 0.9), (0.4, 0.6), (2, 0.7), (2.4, 0.5)):
            score.play(heart, drum(31, 0.9, 2), bar * 4 + beat, loud)
        for place, low in enumerate((38, 45, 50, 51 if bar % 4 > 1 else 53)):
            put(strings, pad(low, 4, 1.2, 1.5, 0.4, place), bar * 4, 0.7, loop=True)
    return part(toy, -20, 0.9, 3.6) + part(strings, -23, 0.6, 3.0, 50, 1800) + part(heart, -27, 0.2, 1.0, 35, 600)


def sad_machine():
    """It asks, and leaves out the note that would be the answer."""
    score = Score(8, 72, 22)
    strings, low, drops = (score.track() for _ in range(3))
    chime = in_room(wavering, 0.6, 2.6)
    bars = [DM, BB, GM, DM, DM, BB, CM, DM]
    carpet(score, strings, bars)
    for beat, _, bottom, notes in chords(bars):
        score.play(low, bass(bottom, 3.4), beat, 0.8)
        score.play(drops, chime(notes[1], 2.6), beat + 2.5, 0.3, 0.4)
    score.pluck(drops, chime, MACHINE, 0, 1, -0.1)
    score.pluck(drops, chime, tune('D5:1 E5:1 D5:1.5'), 8, 0.8, -0.1)
    score.pluck(drops, chime, MACHINE, 16, 1, -0.1)
    score.pluck(drops, chime, tune('E5:1 D5:1 A4:2'), 24, 0.8, -0.1)
    return part(drops, -20, 0.6, 2.6) + part(strings, -25, 0.6, 2.8, 110, 3500) + part(low, -25, 0.1, 1.0)


def breaking():
    """Everybody's tune at once, for as long as they hold together."""
    score = Score(5, 80, 23)
    harp, strings, low, lead, drops = (score.track() for _ in range(5))
    bars = [DM, BB, FM, CM, DM]
    carpet(score, strings, bars)
    ground(score, low, bars)
    strum(score, harp, bars, CALM, volume=0.6)
    for start in (0, 8):
        score.phrase(lead, HERO, start)
        score.pluck(drops, wavering, MACHINE, start + 4, 0.8, -0.5)
        score.pluck(harp, string, RIVIZ, start + 2, 1.2, 0.5)
        score.pluck(drops, kalimba, JOXXI, start + 3, 0.9, 0.3)
        score.phrase(lead, RODAZU, start + 4, 0.6, -0.3, 12)
        score.pluck(drops, music_box, ALICE, start + 1, 0.6, 0.1)
        score.pluck(drops, toy_piano, ID, start + 6.5, 0.7 + start / 16, 0)
    score.pluck(drops, toy_piano, ID, 16, 1.2, up=1)
    sword(score, low, 16, 1.4)
    return air(part(harp, -21, 0.3, 1.6) + part(strings, -23, 0.5, 2.2, 110, 6000) + part(low, -23, 0.2, 1.4) + part(lead, -21, 0.45, 2.2, 150) + part(drops, -20, 0.4, 1.8))


# Her tune, over chords that are kinder to it than the marsh's.
HUMMED = [FM, BB, FM, CM, DM, GM, CM, BB]


def memory(is_ill):
    """What Alice hummed: a music box, and then herself. When she is ill, the ends of lines go."""
    score = Score(16, 72, 24)
    harp, strings, low, box, voice = (score.track() for _ in range(5))
    chime = in_room(music_box, 0.5, 2.4)
    last = (12, 24) if is_ill else (99, 99)
    lines = [[note for note in line if note[0] < end] for line, end in zip(ANSWER_TUNE, last)]
    whole = HUMMED * 2
    carpet(score, strings, whole, volume=0.8)
    for beat, length, bottom, notes in chords(whole):
        if is_ill and beat % 16 >= 8:
            continue
        score.play(low, bass(bottom, 3.2), beat, 0.8)
        for step, which in enumerate((0, 2, 3, 2)):
            score.play(harp, string(notes[which], 3.4, 0.7, step), beat + step, 0.9 if step == 0 else 0.55, which * 0.12 - 0.2)
    for line in lines:
        score.pluck(box, chime, line, 0, 1, -0.1)
        score.phrase(voice, line, 32, lower=12, instrument=hum)
        if not is_ill:
            score.pluck(box, chime, [note for note in line if note[1] > 1], 32, 0.35, 0.3)
    return breathe(air(part(harp, -23, 0.4, 2.2) + part(strings, -26, 0.6, 2.8, 110, 5000) + part(low, -25, 0.1, 1.0) + part(box, -21, 0.5, 2.4) + part(voice, -20, 0.45, 2.2, 120)), score)


def hummed():
    """She holds somebody, and hums it to him alone."""
    score = Score(8, 66, 27)
    harp, low, box, voice = (score.track() for _ in range(4))
    chime = in_room(music_box, 0.5, 2.4)
    for beat, length, bottom, notes in chords(HUMMED):
        score.play(low, bass(bottom, 3.4), beat, 0.7)
        for step, which in ((0, 0), (1, 2), (2, 3), (3, 2)):
            score.play(harp, string(notes[which], 3.4, 0.8, step), beat + step, 0.8 if step == 0 else 0.45, which * 0.12 - 0.2)
    for line in ANSWER_TUNE:
        score.phrase(voice, line, 0, lower=12, instrument=hum)
        score.pluck(box, chime, [note for note in line if note[1] > 1], 0, 0.35, 0.3)
    return air(part(harp, -24, 0.4, 2.2) + part(low, -27, 0.1, 1.0) + part(box, -25, 0.5, 2.4) + part(voice, -19, 0.4, 2.0, 120))


# The marsh's chords, but the ground between them has gone. Friends who are found bring their tunes.
SHATTERED = VERSE + ANSWER


def shattered():
    score = Score(16, 60, 25)
    strings, low, lead, drops = (score.track() for _ in range(4))
    chime = in_room(kalimba, 0.9, 3.4)
    carpet(score, strings, SHATTERED)
    for beat, length, bottom, notes in chords(SHATTERED):
        if int(beat) % 8 == 0:
            score.play(low, bass(bottom, 4), beat)
        score.play(drops, chime(notes[4] + 12 if notes[4] < 72 else notes[4], 2.6), beat + 2.5, 0.35, 0.5 if int(beat) % 8 else -0.5)
    # Three notes, and where the fourth was, nothing.
    for start in (0, 16, 48):
        score.phrase(lead, MACHINE, start, 1 if start else 0.9)
    score.phrase(lead, tune('C5:2 A4:2 G4:3'), 36, 0.7)
    return part(strings, -23, 0.7, 3.2, 90, 4500) + part(low, -25, 0.2, 1.6) + part(lead, -22, 0.8, 3.4, 200) + part(drops, -26, 0.9, 3.4)


def found(friend):
    """A tune that joins the shattered world's."""
    def make():
        score = Score(16, 60, 26)
        track = score.track()
        if friend == 'riviz':
            pluck = in_room(string, 0.5, 2.4)
            for start in (9, 41):
                score.pluck(track, pluck, RIVIZ, start, 1, 0.4)
                score.pluck(track, pluck, tune('A4:.5 C5:.5 F5:1'), start + 16, 0.7, 0.4)
        elif friend == 'joxxi':
            chime = in_room(kalimba, 0.5, 2.4)
            for start in (12, 44):
                score.pluck(track, chime, JOXXI, start, 1, -0.4)
                score.pluck(track, chime, JOXXI_JOINED, start + 9, 0.8, -0.4)
        else:
            for start in (5, 33):
                score.phrase(track, RODAZU, start, 1, -0.1, 12)
                score.phrase(track, RODAZU, start + 16, 0.8, -0.1, 12)
        return part(track, -22, 0.5, 2.4)
    return make


def neon(has_riviz):
    """The town you know, a semitone lower. Nobody here has hands, but for who comes along and says so."""
    score = Score(16, 108, 27)
    lamps, low, lead, ticks, hers = (score.track() for _ in range(5))
    bars = moved(TOWN + TOWN_ANSWER, -1)
    for beat, length, bottom, notes in chords(bars):
        for eighth in range(int(length * 2)):
            if eighth % 4 == 3:
                continue
            score.play(lamps, glow(notes[(0, 3, 2, 0, 1, 4, 2, 0)[eighth % 8]], 0.34), beat + eighth / 2, 0.8 if eighth % 4 == 0 else 0.5, 0.5 if eighth % 2 else -0.5, loose=0)
        score.play(low, glow(bottom + 12, length * score.beat * 0.9), beat, 1, loose=0)
        score.play(low, glow(bottom + 24, 0.2), beat + length - 0.5, 0.5, loose=0)
    for phrase in [*TOWN_TUNE, [(beat + 32, length, note) for beat, length, note in TOWN_ANSWER_TUNE]]:
        for beat, length, note in phrase:
            score.play(lead, glow(note - 1, length * score.beat * 0.95), beat, 0.9, 0.1, loose=0)
    for half in range(128):
        score.play(ticks, shaker(take=0), half / 2, 0.9 if half % 4 == 2 else 0.3, 0, loose=0)
    if has_riviz:
        for start, line in ((3, 'G5:.5 A5:.5 C6:1'), (7, 'G5:.5 E5:.5'), (12.5, 'F5:.5 A#5:.5 D6:1 A#5:.5 F5:1'), (23, 'G5:.5 E5:.5 C5:1'), (30, 'G5:.5 C6:.5 E6:1'), (34, 'D6:.5 A5:.5 F5:1'), (50, 'F5:.5 A5:.5 D6:1'), (62, 'G5:.5 E5:.5 C5:1')):
            score.pluck(hers, string, tune(line), start, 1, 0.4, -1)
        score.pluck(hers, string, RIVIZ, 40, 1.2, 0.4, -1)
    everybody = part(lamps, -23, 0.25, 1.2, 80, 9000) + part(low, -23, 0.05, 0.5) + part(lead, -21, 0.5, 2.4) + part(ticks, -37, 0.1, 0.5)
    return breathe(everybody + part(hers, -21, 0.3, 1.6) if has_riviz else everybody, score)


# What the strings of the sealed world hold.
FIFTHS = [(38, (50, 57, 62, 69, 74))] * 2 + [(38, (50, 55, 62, 67, 74))] * 2


def sealed():
    """Grass to the end of the world, and under every fourth bar a sword."""
    score = Score(8, 54, 28)
    strings, far = score.track(), score.track()
    for bar in range(0, 8, 2):
        for place, note in enumerate((38, 45, 50, 57) if bar % 4 == 0 else (38, 43, 50, 55)):
            put(strings, pad(note, 8.9, 2.5, 3.0, 0.5, place), bar * 4 * score.beat, 0.8, loop=True)
        put(strings, pad(69 if bar % 4 == 0 else 67, 7, 4.0, 3.0, 0.3, 7), bar * 4 * score.beat + 1, 0.18, loop=True)
    for beat in (12, 28):
        sword(score, far, beat)
    return part(strings, -22, 0.7, 3.4, 50, 3000) + part(far, -22, 1.0, 3.8)


# Pieces of people.


def riviz():
    """She boasts, takes it back, and boasts again."""
    score = Score(16, 108, 29)
    harp, low, lead, shakers = (score.track() for _ in range(4))
    bars = [FM, CM, DM, BB] * 4
    strum(score, harp, bars, (0, 2, 1, 3, 2, 4, 3, 2), volume=0.8)
    ground(score, low, bars, volume=0.9)
    for start in (0, 16, 32, 48):
        score.pluck(lead, string, RIVIZ, start, 1.3, 0.3)
        score.pluck(lead, string, tune('.:1 G5:.5 E5:.5 C5:1'), start + 4, 1.0, 0.3)
        score.pluck(lead, string, tune('A5:.5 F5:.5 D5:.5 F5:1 A5:.5 F5:1') if start % 32 else tune('D5:.5 F5:.5 A5:.5 D6:1 C6:.5 A5:1'), start + 8, 1.2, 0.3)
    score.phrase(lead, tune('A5:2 C6:2 G5:3 .:1 F5:2 D5:2 F5:2.5'), 32, 0.5, -0.3)
    for beat in range(64):
        score.play(shakers, shaker(take=beat % 5), beat + 0.5, 0.8 if beat % 4 == 1 else 0.4, -0.3)
    return breathe(air(part(harp, -22, 0.25, 1.4) + part(low, -23, 0.1, 1.0) + part(lead, -19, 0.35, 1.6) + part(shakers, -35, 0.2, 0.8)), score)


def kitchen():
    """Two cups, and somebody who stops humming too early."""
    score = Score(8, 84, 30)
    harp, low, lead = (score.track() for _ in range(3))
    bars = [FM, BB, FM, CM, DM, BB, CM, FM]
    strum(score, harp, bars, (0, None, 2, None, 3, None, 2, None))
    ground(score, low, bars, volume=0.8)
    for start in (0, 4, 16, 20):
        score.phrase(lead, RODAZU, start, 1, -0.1)
    score.phrase(lead, tune('C5:1 A4:1 G4:2'), 8, 0.9, -0.1)
    score.phrase(lead, tune('A4:1 G4:1'), 26, 0.8, -0.1)
    return air(part(harp, -22, 0.25, 1.2) + part(low, -23, 0.1, 0.8) + part(lead, -20, 0.3, 1.4, 150))


def tape():
    """A voice between two noises, on a small loudspeaker."""
    score = Score(8, 72, 31)
    box, low = score.track(), score.track()
    score.pluck(box, wavering, ANSWER_TUNE[0], 0, 1)
    score.pluck(box, wavering, [note for note in ANSWER_TUNE[1] if note[0] < 27], 0, 0.9)
    carpet(score, low, HUMMED, volume=0.8)
    return part(box, -20, 0.1, 0.4, 420, 2600) + part(low, -26, 0.1, 0.4, 300, 1500)


def sword_head():
    """He was somebody once, and still has the fanfare."""
    score = Score(8, 96, 32)
    low, lead, drums = (score.track() for _ in range(3))
    bars = [GM, GM, EB, FM, GM, DM, EB, (FM, GM)]
    for start in (0, 16):
        score.phrase(low, tune('D3:1 G3:3 D3:1 G3:2'), start, 1, instrument=cello)
        score.phrase(low, tune('A#3:1.5 A3:.5 G3:2 F3:3'), start + 8, 0.9, instrument=cello)
        score.pluck(lead, string, tune('D5:.5 D5:.5 G5:2'), start + 5, 1, 0.3)
    strum(score, lead, bars, (0, None, None, 1, None, None, 2, None), volume=0.6)
    for beat in range(0, 32, 2):
        score.play(drums, drum(38, take=beat % 5), beat, 0.9 if beat % 4 == 0 else 0.5)
        score.play(drums, drum(45, take=1), beat + 1.5, 0.35)
    return air(part(low, -20, 0.4, 1.6, 60) + part(lead, -21, 0.4, 1.8) + part(drums, -24, 0.3, 1.2))


def caravan():
    """It sways, since the animal does."""
    score = Score(8, 116, 33, beats=6)
    harp, low, lead, shakers = (score.track() for _ in range(4))
    bars = [DM, DM, GM, DM, BB, GM, C_E, DM]
    strum(score, harp, bars, (0, None, 2, 3, None, 2, 1, None, 3, 2, None, 1))
    for beat, _, bottom, _ in chords(bars, 6):
        score.play(low, bass(bottom, 2), beat)
        score.play(low, bass(bottom + 7, 1.4), beat + 3, 0.6)
        for place in range(6):
            score.play(shakers, shaker(take=place % 5), beat + place, 0.9 if place % 3 == 0 else 0.4, 0.4)
    score.phrase(lead, tune('A4:2 D5:1 E5:1 F5:1 E5:1 D5:5 .:1 A#5:2 A5:1 G5:1 F5:1 G5:1 A5:5'), 0, 0.9, lower=12)
    score.phrase(lead, tune('F5:2 D5:1 F5:1 G5:1 A5:1 A#5:2 A5:1 G5:3 E5:2 G5:1 F5:1 E5:2 D5:5'), 24, 0.9, lower=12)
    return air(part(harp, -21, 0.25, 1.2) + part(low, -23, 0.1, 0.8) + part(lead, -20, 0.35, 1.6, 150) + part(shakers, -34, 0.2, 0.8))


def faceless():
    """One note is held while a lady turns round. Then there are two, and nobody takes them back."""
    score = Score(4, 72, 35)
    held, strings = score.track(), score.track()
    score.phrase(held, [(0, 7.5, 69)], 0, instrument=cello)
    held *= np.linspace(0.2, 1, len(held))[:, None] ** 2 * 3
    for place, (note, beat) in enumerate(((69, 7), (70, 7.2), (57, 8), (58, 8.2), (81, 9), (82, 9.1))):
        put(strings, pad(note, 2.2, 0.3, 2.4, 0.9, place), beat * score.beat, 0.8, (place % 2 - 0.5) * 1.2)
    return part(held, -19, 0.4, 2.0) + part(strings, -17, 0.7, 3.0)


for make, level in ((cliffs, -20), (nightmare, -22), (sad_machine, -22), (breaking, -18), (shattered, -22), (sealed, -23), (riviz, -20), (kitchen, -21), (tape, -23), (sword_head, -20), (caravan, -20)):
    recording('music/' + make.__name__, make, level, quality=3, loop=True)
recording('music/neon', lambda: neon(False), -20, quality=3, loop=True)
recording('music/neon_with_riviz', lambda: neon(True), -19.5, quality=3, loop=True)
recording('music/memory', lambda: memory(False), -20, quality=3, loop=True)
recording('music/hummed', hummed, -20, quality=3, loop=True)
recording('music/memory_ill', lambda: memory(True), -22, quality=3, loop=True)
recording('music/cliffs_enemies', lambda: enemies(HEIGHT, 92, 34), -21, quality=3, loop=True)
recording('music/shattered_enemies', lambda: enemies(SHATTERED, 60, 36), -23, quality=2, loop=True)
recording('music/sealed_enemies', lambda: enemies(FIFTHS * 2, 54, 37), -23, quality=2, loop=True)
for friend in ('riviz', 'joxxi', 'rodazu'):
    recording('music/shattered_' + friend, found(friend), -31, quality=3, loop=True)
recording('music/faceless', faceless, -15, quality=3)
