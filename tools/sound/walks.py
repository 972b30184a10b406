"""The music of places that one walks through for long. Each piece goes twice or three times round its chords: a tune, another
who answers, a breath, and the tune's return. The layer for fights lasts one round. Times in the notes are beats."""
from instruments import bass, big_drum, cello, glass, hum, in_room, kalimba, music_box, recorder, shaker, string, toy_piano, wavering
from music import (A7, ASUS, BB, C_E, CALM, CM, DM, EB, F_A, FLOWING, FM, GM, ID, JOXXI, JOXXI_JOINED, MACHINE, RIVIZ, TOWN_TUNE, Score, air, breathe, carpet,
                   chords, enemies, ground, part, strum, tune)
from places import HEIGHT, sword
from quiet import PAGES
from synth import recording

# Under D minor the ground gives way by half a step.
HOLLOW = (35, (57, 62, 65, 71, 74))
BLUE = [DM, HOLLOW, BB, ASUS, DM, HOLLOW, EB, (ASUS, A7), GM, EB, DM, HOLLOW, GM, EB, BB, ASUS]


def blue_hour():
    """The hero asks, and glass answers. When nobody plays, somebody else does, backwards."""
    score = Score(32, 66, 80)
    strings, low, harp, rim, drops, far, lead = (score.track() for _ in range(7))
    chime, toy = in_room(kalimba, 0.9, 3.4), in_room(toy_piano, 1.0, 3.8)
    carpet(score, strings, BLUE * 2)
    for beat, length, bottom, notes in chords(BLUE * 2):
        is_breath = 64 <= beat < 96
        score.play(low, bass(bottom, 3.6), beat, 0.5 if is_breath else 0.9)
        if length == 4 and not is_breath:
            for step, which in ((0, 1), (1.5, 3), (2.5, 2), (3.5, 4)):
                score.play(harp, string(notes[which], 3.4, 0.7, which), beat + step, 0.9 - 0.12 * step, which * 0.2 - 0.5)
        # What drips from the caps.
        score.play(drops, chime(notes[3] + 12, 2.6), beat + 2.75, 0.3, 0.6 if int(beat) % 8 else -0.6)
    for start, line in ((0, '.:1 A4:1 D5:1 E5:1 F5:3'), (8, '.:1 A4:1 D5:1 E5:1 D5:3'), (16, '.:1 A4:1 D5:1 E5:1 F5:1 A5:2 F5:.8'), (24, 'G5:2 D5:2 E5:2 C#5:1.6'),
                        (32, 'A#5:2 A5:1 G5:1 G5:3'), (40, 'A5:2 F5:1 E5:1 D5:3'), (48, 'D5:1 G5:1 A#5:2 A5:1.5 G5:.5 D5:1.8'), (56, 'F5:2 D5:2 E5:3')):
        score.phrase(rim, tune(line), start, 1, -0.15, instrument=glass)
    for start, slower, up in ((66, 2, 0), (74, 2, 0), (88.5, 1.5, 1)):
        score.pluck(far, toy, [(beat * slower, length, note) for beat, length, note in ID], start, 1, 0.5 if up else -0.5, up)
    score.phrase(lead, tune('A4:2 D4:1.5'), 81, 0.6, 0.4)
    # He has heard it, and walks on.
    for start, line in ((96, 'D5:2 A#4:1 A4:1 G4:3'), (104, 'A4:1 D5:1 E5:1 F5:1 F5:3'), (112, 'D5:1 G5:1 A#5:2 A5:1.5 G5:.5 D5:1.8'), (120, 'F5:2 D5:2 E5:3')):
        score.phrase(lead, tune(line), start, 0.9)
        score.phrase(rim, tune(line)[-1:], start, 0.6, 0.4, -12, glass)
    return breathe(air(part(strings, -25, 0.7, 3.2, 90, 4500) + part(low, -25, 0.2, 1.4) + part(harp, -25, 0.6, 2.8) + part(rim, -22, 0.8, 3.2, 200)
                       + part(drops, -28, 0.9, 3.4) + part(far, -27, 1.0, 3.8) + part(lead, -22, 0.7, 2.8, 200)), score)


# Riviz's tune has the same pace: on the bridge one gives way to the other.
WATER = [DM, DM, BB, BB, FM, FM, C_E, C_E, DM, DM, BB, BB, GM, GM, CM, ASUS]


def river(has_riviz):
    """It never stops running. Over it long notes, as one breathes on a high bridge; and whoever is proud of having crossed it."""
    score = Score(48, 108, 81)
    water, strings, low, lead, drops, hers = (score.track() for _ in range(6))
    chime = in_room(kalimba, 0.5, 2.2)
    carpet(score, strings, WATER * 3)
    for turn, volume in enumerate((0.9, 1, 0.75)):
        strum(score, water, WATER, FLOWING, turn * 64, volume)
        ground(score, low, WATER[8:] if turn == 2 else WATER, turn * 64 + (32 if turn == 2 else 0), 0.9)
    tunes = ('A4:2 D5:2 E5:2 F5:2 D5:3 F5:1 A5:3', 'G5:3 F5:1 C5:4 E5:2 G5:2 E5:3', 'A4:2 D5:2 E5:2 F5:2 A5:3 G5:1 F5:3', 'G5:3 F5:1 D5:4 E5:2 G5:2 A5:3')
    for number, line in enumerate(tunes):
        score.phrase(lead, tune(line), number * 16)
        if number > 1:
            score.phrase(lead, tune(line), 128 + number * 16, 0.9)
            score.phrase(lead, [note for note in tune(line) if note[1] > 2], 128 + number * 16, 0.4, 0.3, 12)
    for start, line in ((64, 'F5:.5 A5:.5 C6:1 A5:.5 F5:1.5 .:1 A5:.5 F5:.5 D5:2'), (72, 'D5:.5 F5:.5 A5:1 F5:.5 D5:1.5'), (80, 'C5:.5 F5:.5 A5:.5 C6:1 A5:.5 G5:1 .:1 F5:.5 G5:.5 A5:2'),
                        (88, 'G5:.5 E5:.5 C5:1 E5:.5 G5:1.5'), (96, 'F5:.5 A5:.5 D6:1 A5:.5 F5:1.5 .:1 A5:.5 F5:.5 D5:2'), (104, 'D5:.5 F5:.5 A#5:1 A5:.5 F5:1.5'),
                        (112, 'A#5:1 G5:1 D5:2 .:1 G5:.5 A5:.5 A#5:2'), (120, 'G5:1 E5:1 C5:2 D5:1 E5:2')):
        score.pluck(drops, chime, tune(line), start, 0.9, -0.2)
    # The breath: water, and from time to time a drop that jumped.
    for beat, note in ((130.5, 81), (131, 86), (137, 77), (146.5, 84), (147, 89), (154, 76), (155.5, 79)):
        score.play(drops, chime(note), beat, 0.45, 0.4)
    if has_riviz:
        for start in (16, 80, 144):
            score.pluck(hers, string, RIVIZ, start, 1.2, 0.4)
            score.pluck(hers, string, tune('A5:.5 F5:.5 A5:.5 C6:2'), start + 5, 0.8, 0.4)
        for start, line in ((4, 'F5:.5 A5:.5 D6:1 A5:.5 F5:1'), (36, 'F5:.5 A5:.5 D6:1 A5:.5 F5:1'), (56, 'G5:.5 C6:.5 E6:1 C6:.5 G5:1'), (132, 'A5:.5 F5:.5 D5:.5 F5:1 A5:.5 F5:1'), (140, 'A5:.5 F5:.5 D5:2'),
                            (164, 'F5:.5 A5:.5 D6:1 A5:.5 F5:1'), (184, 'G5:.5 C6:.5 E6:1 C6:.5 G5:1')):
            score.pluck(hers, string, tune(line), start, 1, 0.4)
    return breathe(air(part(water, -21, 0.35, 1.8) + part(strings, -25, 0.5, 2.4, 110, 6000) + part(low, -24, 0.1, 1.0) + part(lead, -21, 0.5, 2.4, 200)
                       + part(drops, -23, 0.5, 2.2) + (part(hers, -22, 0.35, 1.8) if has_riviz else 0)), score)


HIDING = [DM, DM, GM, GM, DM, DM, C_E, ASUS, BB, BB, FM, FM, GM, DM, ASUS, (ASUS, A7)]


def hide_and_seek():
    """On tiptoe. Cold, cold, warmer."""
    score = Score(32, 96, 82)
    steps, low, lead, reply, count = (score.track() for _ in range(5))
    chime = in_room(kalimba, 0.4, 1.8)
    for beat, length, bottom, notes in chords(HIDING * 2):
        for place in range(int(length)):
            if place % 2 == 0:
                score.play(low, bass(bottom if place == 0 else bottom + 7, 0.7), beat + place, 1 if place == 0 else 0.7)
            else:
                for which in (1, 2, 3):
                    score.play(steps, string(notes[which], 0.5, 0.3, place), beat + place, 0.6, which * 0.2 - 0.4)
            score.play(steps, string(notes[4 if place % 2 else 3], 0.5, 0.3), beat + place + 0.5, 0.3, 0.3)
    asked = ((0, '.:1 A4:.5 D5:.5 E5:.5 F5:1.2'), (8, '.:1 A#4:.5 D5:.5 F5:.5 G5:1.2'), (16, '.:1 A5:.5 F5:.5 E5:.5 D5:1.2'), (24, 'G5:.5 E5:.5 C5:1 G4:1.5 .:.5 A4:1'))
    answered = ((4, '.:1 F5:.5 E5:.5 D5:.5'), (12, '.:1 G5:.5 F5:.5 D5:.5'), (20, '.:1 D5:.5 E5:.5 F5:.5'))
    found = ((32, 'D5:.5 F5:.5 A#5:.5 D6:1 A#5:.5 F5:1'), (40, 'C5:.5 F5:.5 A5:.5 C6:1 A5:.5 G5:1 .:1 F5:.5 G5:.5 A5:1'), (48, 'A#5:1 A5:.5 G5:1.5 .:1 F5:1 E5:.5 D5:1.5'), (56, '.:1 E5:1 D5:1 A4:1 C#5:1'))
    for start, line in asked:
        score.phrase(lead, tune(line), start)
        score.phrase(lead, tune(line), 64 + start, 0.9, lower=12, instrument=cello)
    for start, line in answered:
        score.pluck(reply, chime, tune(line), start, 0.8, 0.6)
    for start, line in found:
        score.pluck(reply, chime, tune(line), start, 1, 0.2)
        score.phrase(lead, tune(line), 64 + start, 0.9)
        score.pluck(reply, chime, tune(line)[::2], 64 + start, 0.5, 0.5, 12)
    # The nearer one gets, the more often it calls. Found!
    for bar, calls in enumerate((1, 1, 2, 2, 4, 4, 8, 8)):
        for call in range(calls if bar < 7 else 4):
            score.play(count, chime(86), 64 + bar * 4 + call * 4 / calls, 0.3 + 0.08 * bar, 0.7 - 0.09 * bar)
    return breathe(air(part(steps, -23, 0.25, 1.2) + part(low, -22, 0.15, 0.9) + part(lead, -21, 0.4, 1.8, 80) + part(reply, -22, 0.5, 2.0) + part(count, -31, 0.6, 2.4)), score)


# Whose road it is, by turns: the town's, the library's, the playground's, and that of what lies in the cave.
ROADS = [FM, C_E, DM, BB, F_A, C_E, DM, BB, CM, FM, GM, DM, DM, BB, GM, ASUS]


def crossroads():
    """From each side comes the tune of who lives there. The second time somebody walks through the middle of them."""
    score = Score(32, 88, 83)
    harp, strings, low, west, north, east, south, lead = (score.track() for _ in range(8))
    box, chime, deep = in_room(music_box, 0.8, 3.0), in_room(kalimba, 0.5, 2.2), in_room(wavering, 1.0, 3.6)
    carpet(score, strings, ROADS * 2, volume=0.8)
    ground(score, low, ROADS * 2, volume=0.9)
    strum(score, harp, ROADS * 2, (0, None, 2, 3, None, 2, 1, None))
    joxxi = ((32, JOXXI), (36, tune('C5:.5 D5:.5 F5:1 D5:1.5')), (40, tune('G5:1 F5:.5 D5:.5 A#4:1.5')), (44, tune('D5:.5 F5:.5 A5:.5 F5:.5 D5:1.5')))
    for start, volume in ((0, 1), (64, 0.35)):
        score.pluck(west, string, TOWN_TUNE[0], start, volume, -0.7)
        score.pluck(north, box, [(beat, 1, note) for beat, note in PAGES if beat < 15], start + 16, volume)
        for beat, line in joxxi:
            score.pluck(east, chime, line, start + beat, volume, 0.7)
        score.pluck(south, deep, MACHINE, start + 48, volume)
        score.pluck(south, deep, tune('D5:1 E5:1 D5:1.5'), start + 52, volume * 0.8)
        score.pluck(south, deep, tune('G4:1 A#4:1 A4:2'), start + 56, volume * 0.8)
    for start, line in ((64, 'A5:2 G5:1 F5:1 E5:3'), (72, 'D5:2 F5:1 A5:1 F5:3'), (80, 'C5:2 F5:1 A5:1 G5:3'), (88, 'F5:1 E5:1 D5:2 D5:3'), (96, 'E5:2 G5:2 A5:3'), (104, 'A#5:2 A5:1 G5:1 F5:3'),
                        (112, '.:1 A4:1 D5:1 E5:1 F5:3'), (120, 'G5:2 D5:2 E5:3')):
        score.phrase(lead, tune(line), start)
    return breathe(air(part(harp, -22, 0.35, 1.8) + part(strings, -26, 0.5, 2.4, 110, 6000) + part(low, -24, 0.1, 1.0) + part(west, -21, 0.6, 2.0) + part(north, -23, 0.8, 3.0)
                       + part(east, -22, 0.5, 2.2) + part(south, -23, 1.0, 3.6) + part(lead, -21, 0.5, 2.2, 200)), score)


FORT = [CM, FM, GM, DM, CM, FM, BB, CM, FM, C_E, DM, BB, GM, DM, BB, CM]


def playground():
    """She plays both sides. When it's the others' turn, she waits."""
    score = Score(32, 92, 84)
    toys, low, drops, lead, sticks, others = (score.track() for _ in range(6))
    chime, toy = in_room(kalimba, 0.4, 1.8), in_room(toy_piano, 0.5, 2.0)
    strum(score, toys, FORT, (0, None, 2, 3, 1, None, 3, 2))
    strum(score, toys, FORT, (0, None, 2, None, 3, None, 2, None), 64, 0.8)
    ground(score, low, FORT * 2, volume=0.9)
    hers = ((0, JOXXI), (4, tune('C5:.5 D5:.5 F5:1 D5:1.5')), (8, tune('G5:1 F5:.5 D5:.5 A#4:1.5')), (12, tune('.:1 D5:.5 F5:.5 A5:1.5')),
            (16, JOXXI), (20, tune('C5:.5 D5:.5 F5:1 A5:1.5')), (24, tune('F5:1 D5:.5 F5:.5 A#4:1.5')), (28, tune('C5:.5 D5:.5 E5:1 G5:1.5')))
    for start, line in hers:
        score.pluck(drops, chime, line, start, 1, -0.3)
    slow = ((32, 'A5:1.5 G5:.5 F5:1 C5:1 E5:1.5 F5:.5 G5:1.8'), (40, 'A5:1.5 G5:.5 F5:1 D5:1 D5:3'), (48, 'A#5:1.5 A5:.5 G5:1 D5:1 F5:1.5 E5:.5 D5:1.8'), (56, 'D5:1 F5:1 A#5:1.5 A5:.5 G5:3'))
    for start, line in slow:
        score.phrase(lead, tune(line), start, 0.9, 0.15, instrument=recorder)
        score.phrase(lead, tune(line), start + 64, 0.9, 0.15)
        score.pluck(drops, chime, tune(line)[::3], start + 64, 0.6, -0.3)
    # Their turn. Somebody knocks on wood, for want of an army.
    for start in (64, 80):
        score.pluck(others, toy, JOXXI, start, 1, 0.4)
        score.pluck(others, toy, JOXXI_JOINED[:1], start + 9, 0.6, 0.4)
    for beat in range(128):
        if beat % 4 in (1, 3) and not 68 <= beat < 80:
            score.play(sticks, shaker(take=beat % 5), beat, 0.8 if beat % 4 == 1 else 0.5, -0.3)
    return breathe(air(part(toys, -22, 0.3, 1.4) + part(low, -23, 0.1, 0.9) + part(drops, -21, 0.4, 1.8) + part(lead, -22, 0.4, 1.8, 150) + part(sticks, -36, 0.2, 0.8)
                       + part(others, -24, 0.5, 2.0)), score)


TIDE = [FM, BB, FM, CM, DM, BB, GM, CM, FM, BB, DM, CM, BB, FM, CM, FM]
SHANTY = ('A4:2 C5:1 D5:2 F5:1 C5:2 A4:1 G4:2.6', 'A4:1 D5:1 E5:1 F5:2 D5:1 D5:2 A#4:1 C5:2.6', 'A4:2 C5:1 D5:2 F5:1 A5:2 F5:1 G5:2.6', 'F5:1 D5:1 A#4:1 C5:1 A4:1 F4:1 G4:1 A4:1 G4:1 F4:2.6')


def shore():
    """An old man's song, and a lamp that goes round."""
    score = Score(48, 96, 85, beats=3)
    guitar, strings, low, voice, lead, drops, horn = (score.track() for _ in range(7))
    chime = in_room(kalimba, 0.6, 2.6)
    for turn in range(3):
        strum(score, guitar, TIDE, (0, None, 3, 2, 4, 2), turn * 48, (1, 1, 0.8)[turn])
        carpet(score, strings, TIDE, turn * 48, (0.7, 1, 0.9)[turn])
    for beat, _, bottom, _ in chords(TIDE * 3, 3):
        score.play(low, bass(bottom, 2.4), beat, 0.9)
    for number, line in enumerate(SHANTY):
        score.phrase(voice, tune(line), number * 12, lower=12, instrument=hum)
        score.phrase(lead, tune(line), 48 + number * 12)
        if number > 1:
            score.phrase(voice, tune(line), 96 + number * 12, 0.9, lower=12, instrument=hum)
            score.pluck(drops, chime, [note for note in tune(line) if note[1] > 1], 96 + number * 12, 0.6, 0.3, 12)
    # Over the flute, what the light touches on its way round.
    for turn, note in enumerate((81, 79, 77, 76, 84, 79, 77, 77)):
        score.play(drops, chime(note + 12 if note < 78 else note), 48 + turn * 6 + 4.5, 0.4, (-0.8, -0.3, 0.3, 0.8)[turn % 4])
    # The breath: two notes for ships.
    sword(score, horn, 95 + 12, up=0)
    for beat, note in ((98, 84), (101, 81), (104, 79), (116, 77), (118, 81)):
        score.play(drops, chime(note), beat, 0.5, -0.4)
    return breathe(air(part(guitar, -21, 0.3, 1.6) + part(strings, -26, 0.5, 2.4, 110, 6000) + part(low, -24, 0.1, 1.0) + part(voice, -21, 0.35, 1.8, 100) + part(lead, -21, 0.5, 2.4, 200)
                       + part(drops, -25, 0.6, 2.6) + part(horn, -25, 0.9, 3.4)), score)


HARVEST = [FM, FM, BB, FM, DM, GM, CM, CM, FM, FM, BB, FM, GM, CM, BB, CM]


def harvest():
    """The town's tune as one sings it while there is work, and a scythe on every second beat."""
    score = Score(32, 100, 87)
    guitar, low, fiddle, lead, drops, scythe = (score.track() for _ in range(6))
    chime = in_room(kalimba, 0.4, 1.8)
    strum(score, guitar, HARVEST, (0, None, 2, 3, 1, None, 3, 2))
    strum(score, guitar, HARVEST[:8], CALM, 64, 0.8)
    strum(score, guitar, HARVEST[8:], (0, None, 2, 3, 1, None, 3, 2), 96)
    ground(score, low, HARVEST * 2, volume=0.9)
    for start, line in ((0, 'C5:1 F5:1 A5:2 G5:1 F5:1 A5:2 A#5:1.5 A5:.5 F5:2 C5:2.6'), (16, 'D5:1 F5:1 A5:2 A#5:1 A5:1 G5:2 E5:1 G5:1 C6:2 G5:2.6'),
                        (32, 'A5:1.5 G5:.5 F5:2 C5:1 F5:1 A5:2 D5:1 F5:1 A#5:2 A5:2.6'), (48, 'G5:1 A#5:1 D5:2 E5:1 G5:1 C5:2 D5:1 F5:1 A#5:1 A5:1 G5:2.6')):
        score.phrase(fiddle, tune(line), start, lower=12, instrument=cello)
        if start > 31:
            score.phrase(lead, tune(line), start + 64)
            score.phrase(fiddle, [note for note in tune(line) if note[1] > 1.5], start + 64, 0.6, 0.3, 12, cello)
    # Somebody leans on his rake, and counts stalks.
    score.pluck(drops, chime, tune('.:1 C5:.5 F5:.5 A5:1 .:1 .:1 A5:.5 F5:.5 C5:1 .:1 .:1 D5:.5 F5:.5 A#5:1 .:1 .:1 A5:.5 F5:.5 C5:1'), 64, 0.9, -0.2)
    score.pluck(drops, chime, tune('.:1 D5:.5 F5:.5 A5:1 .:1 .:1 A#5:.5 G5:.5 D5:1 .:1 .:1 E5:.5 G5:.5 C6:1 .:1 G5:1 E5:1 C5:1'), 80, 0.9, -0.2)
    for beat in range(128):
        if beat % 2 and not 64 <= beat < 96:
            score.play(scythe, shaker(0.3, beat % 5), beat - 0.06, 0.9, 0.4 if beat % 4 == 1 else -0.4)
            score.play(scythe, shaker(0.12, beat % 5), beat + 0.06, 0.6, 0.4 if beat % 4 == 1 else -0.4)
    return breathe(air(part(guitar, -21, 0.25, 1.4) + part(low, -23, 0.1, 1.0) + part(fiddle, -22, 0.35, 1.6, 120) + part(lead, -21, 0.4, 1.8, 200) + part(drops, -22, 0.4, 1.8)
                       + part(scythe, -34, 0.3, 1.0)), score)


def relics():
    """Over the cliffs' chords the sword, from near: it was made for hands as large as the ones that lie here."""
    score = Score(32, 92, 88)
    harp, strings, low, blade, lead, trumpet, drums = (score.track() for _ in range(7))
    chime = in_room(kalimba, 0.7, 2.8)
    carpet(score, strings, HEIGHT * 4)
    for beat, _, bottom, notes in chords(HEIGHT * 4):
        score.play(low, bass(bottom, 3.4), beat)
        for step, note in enumerate((bottom + 12, notes[1], notes[2], notes[3])):
            score.play(harp, string(note, 3.4, 0.6, step), beat + step * (0.08 if beat < 64 else 0.5), 0.8 - 0.1 * step, step * 0.15 - 0.2)
        if int(beat) % 8 == 0:
            score.play(drums, big_drum(), beat, 1)
            score.play(drums, big_drum(), beat + 3.5, 0.4)
    for start in (0, 16, 96):
        sword(score, blade, start, up=5)
        sword(score, blade, start + 4, 0.8, 5)
    for start, line in ((8, 'F4:2 C4:2 D#4:2 A#3:1.6'), (24, 'F4:2 A4:2 G4:3.4'), (104, 'F4:2 C4:2 D#4:2 A#3:1.6'), (112, 'G4:1 A#4:1 D5:2 F4:1 A4:1 D5:2 C5:2 A4:2 G4:3.4')):
        score.phrase(blade, tune(line), start, 0.9, lower=12, instrument=cello)
    for start, line in ((32, 'D5:4 G5:4 A5:4 A#5:3'), (48, 'A#5:2 A5:2 A5:2 F5:2 C6:2 A5:2 G5:3')):
        score.phrase(lead, tune(line), start, 0.9)
    # Whoever stood guard here had a trumpet, and nobody to blow it for.
    for start, line in ((65, 'D5:.5 D5:.5 G5:2'), (73, 'C5:.5 C5:.5 F5:2'), (81, 'D5:.5 D5:.5 G5:1 A#5:1'), (89, 'F5:.5 F5:.5 A5:1 G5:2')):
        score.pluck(trumpet, chime, tune(line), start, 1, 0.4)
    return breathe(air(part(harp, -22, 0.5, 2.4) + part(strings, -25, 0.6, 2.8, 90, 5000) + part(low, -24, 0.1, 1.0) + part(blade, -21, 0.7, 3.0, 60) + part(lead, -23, 0.7, 2.8) + part(trumpet, -23, 0.7, 2.8)
                       + part(drums, -25, 0.6, 2.6, 35)), score)


for name, make, level, bars, tempo, beats in (
        ('blue_hour', blue_hour, -22, BLUE, 66, 4), ('river', lambda: river(False), -20, WATER, 108, 4), ('hide_and_seek', hide_and_seek, -21, HIDING, 96, 4),
        ('crossroads', crossroads, -20, ROADS, 88, 4), ('playground', playground, -20, FORT, 92, 4), ('shore', shore, -20, TIDE, 96, 3), ('harvest', harvest, -20, HARVEST, 100, 4)):
    recording('music/' + name, make, level, quality=3, loop=True)
    recording('music/%s_enemies' % name, lambda bars=bars, tempo=tempo, beats=beats: enemies(bars, tempo, 86, beats), level - 1, quality=2, loop=True)
recording('music/river_with_riviz', lambda: river(True), -19.5, quality=3, loop=True)
# Fights in both cliffs sound alike.
recording('music/relics', relics, -20, quality=3, loop=True)
