"""What bosses fight to. Each piece has its boss's own instrument in front; a bar of its own leads in."""
import numpy as np

from bosses import gulp
from instruments import bass, big_drum, bow, cello, drum, glow, hum, kalimba, music_box, page, recorder, shaker, steel, string, tick, toy_piano, wavering
from music import (ANSWER_TUNE, ASUS, BB, C_E, CM, DM, EB, F_A, FM, GM, ID, JOXXI, JOXXI_JOINED, Score, air, carpet, chords, ground, part, strum, tune)
from places import moved
from sounds import dice, knock
from synth import put, recording, room

SIXTEEN = [DM, DM, BB, CM, DM, DM, GM, ASUS, BB, CM, FM, DM, GM, EB, ASUS, ASUS]


def beat_out(score, track, bars, hits):
    """The same blows in each bar: (beat, loudness, sound)."""
    for bar in range(bars):
        for beat, loud, sound in hits:
            score.play(track, sound, bar * score.beats + beat, loud)


def drive(score, track, bars, pattern, make=bow, start=0):
    """Low strokes on the chord's lowest note: a number of semitones above it for each eighth, None to rest."""
    for beat, length, bottom, _ in chords(bars, score.beats):
        low = bottom + 12 if bottom < 38 else bottom
        for eighth in range(int(length * 2)):
            step = pattern[eighth % len(pattern)]
            if step is not None:
                score.play(track, make(low + step), start + beat + eighth / 2, 1 if eighth == 0 else 0.65, 0.25 if eighth % 2 else -0.25)


def lead_in(tempo, beats, instrument, notes, drums=drum):
    """One bar that says what comes, and rings on into it."""
    beat = 60 / tempo
    def make():
        mix = np.zeros((int((beats * beat + 1.5) * 48000), 2))
        for step in range(beats * 2):
            put(mix, drums(), step * beat / 2, 0.25 + 0.5 * step / beats / 2)
        for at, _, note in notes:
            put(mix, instrument(note), at * beat, 0.6, 0.1)
        return room(mix, 0.3, 1.2)
    return make


def squirrel():
    """One slow drum. He is in no hurry."""
    score = Score(4, 66, 40)
    track = score.track()
    for bar in range(4):
        score.play(track, big_drum(), bar * 4, 1)
        score.play(track, big_drum(), bar * 4 + 2, 0.55)
    score.play(track, string(38, 3, 0.3), 12, 0.5)
    return part(track, -20, 0.35, 1.6, 30)


def swordsmen():
    """A dance with manners: plucked strings, and a bow before each lunge."""
    score = Score(16, 138, 41, beats=3)
    harp, low, lead, drums = (score.track() for _ in range(4))
    bars = [GM, DM, EB, FM, GM, DM, ASUS, DM, BB, FM, GM, DM, EB, CM, ASUS, DM]
    strum(score, harp, bars, (0, None, 2, None, 3, None))
    ground(score, low, bars)
    score.pluck(lead, string, tune('D5:1 G5:1 A#5:1 A5:2 F5:1 G5:1 A#5:1 G5:1 F5:2 .:1 A#5:1 A5:1 G5:1 A5:2 F5:1 E5:1 D5:1 E5:1 D5:2'), 0, 1.2, 0.2)
    score.pluck(lead, string, tune('F5:1 D5:1 F5:1 C5:2 F5:1 D5:1 G5:1 A#5:1 A5:2 .:1 G5:1 A#5:1 G5:1 G5:1 E5:1 C5:1 E5:1 A4:1 E5:1 D5:2'), 24, 1.2, 0.2)
    beat_out(score, drums, 16, ((0, 0.8, drum(43)), (2, 0.4, drum(48))))
    return air(part(harp, -20, 0.2, 1.0) + part(low, -22, 0.1, 0.8) + part(lead, -18, 0.25, 1.2) + part(drums, -24, 0.2, 0.8))


def flamingo():
    """A waltz with one leg too few: three beats, then two."""
    score = Score(16, 156, 42, beats=5)
    low, harp, lead, drums = (score.track() for _ in range(4))
    bars = [GM, GM, CM, DM, EB, FM, DM, GM] * 2
    for beat, _, bottom, notes in chords(bars, 5):
        score.play(low, bass(bottom, 1.6), beat, 1)
        score.play(low, bass(bottom + 7, 1.2), beat + 3, 0.7)
        for place, loud in ((1, 0.7), (2, 0.6), (4, 0.8)):
            for note in notes[1:4]:
                score.play(harp, string(note, 0.8, 0.3), beat + place, loud * 0.7, 0.2)
        score.play(drums, drum(36, take=1), beat, 0.9)
        score.play(drums, drum(45, take=2), beat + 3, 0.6)
        score.play(drums, knock(1.5, dice('beak'), 0.6), beat + 4.5, 0.35)
    for start in (0, 40):
        score.phrase(lead, tune('D5:1 G5:1 A#5:1 A5:1 G5:1 D5:3 .:2 E5:1 G5:1 C6:1 A#5:1 G5:1 A5:3'), start, instrument=recorder, lower=12)
        score.phrase(lead, tune('A#5:1 G5:1 D#5:1 G5:1 A#5:1 C6:1 A5:1 F5:1 A5:2 F5:1 A5:1 F5:1 D5:1 F5:1 G5:3'), start + 20, instrument=recorder, lower=12)
    return air(part(low, -20, 0.15, 0.8) + part(harp, -22, 0.2, 1.0) + part(lead, -19, 0.3, 1.2, 150) + part(drums, -21, 0.2, 0.8))


def roller():
    """Iron on rails, with the fanfare of somebody who only watches."""
    score = Score(16, 124, 43)
    strings, iron, drums, lead = (score.track() for _ in range(4))
    bars = [GM, GM, GM, FM, GM, GM, EB, FM, CM, CM, GM, GM, EB, EB, FM, DM]
    drive(score, strings, bars, (0, 0, 12, 0, 0, 10, 12, 0))
    beat_out(score, drums, 16, ((0, 1, drum(36)), (1.5, 0.6, drum(41)), (2, 0.9, drum(38, take=1)), (3.5, 0.7, drum(41, take=2))))
    beat_out(score, iron, 16, ((1, 0.8, steel(74, 0.5)), (3, 1, steel(74, 0.5)), (3.5, 0.5, steel(79, 0.4))))
    for start in (0, 16, 48):
        score.phrase(lead, tune('D3:1 G3:3 D3:1 G3:2 A#3:2 A3:1 G3:1 F3:4'), start, instrument=cello)
    score.phrase(lead, tune('G3:2 C4:2 E4:2 D4:2 D4:1 A#3:1 G3:5'), 32, instrument=cello)
    return air(part(strings, -20, 0.2, 0.9, 60) + part(iron, -28, 0.3, 1.2) + part(drums, -18, 0.2, 0.8) + part(lead, -19, 0.3, 1.2, 60))


def library_eye():
    """A music box, and pages for drums."""
    score = Score(16, 132, 44)
    box, leaves, strings, low = (score.track() for _ in range(4))
    bars = [F_A, C_E, DM, BB, GM, CM, FM, FM, DM, DM, BB, BB, GM, GM, ASUS, ASUS]
    for beat, length, bottom, notes in chords(bars):
        for eighth in range(int(length * 2)):
            score.play(box, music_box(notes[(0, 2, 4, 3, 1, 3, 4, 2)[eighth % 8]] + 12, 1.4), beat + eighth / 2, 0.8 if eighth % 4 == 0 else 0.45, (eighth % 4 - 1.5) * 0.2)
        score.play(low, bass(bottom, 1.8), beat, 1)
        score.play(low, bass(bottom + 12, 1.2), beat + 2.5, 0.6)
    score.pluck(box, music_box, tune('A5:1 G5:1.5 E5:1.5 G5:2 C5:2 F5:1 E5:1.5 D5:1.5 D5:2 F5:2'), 0, 1.3, up=12)
    score.pluck(box, music_box, tune('A#5:1.5 A5:.5 G5:2 G5:1.5 E5:2.5 F5:4'), 16, 1.3, up=12)
    drive(score, strings, bars, (0, None, 0, 0, None, 0, 0, None))
    for sixteenth in range(256):
        loud = (1, 0, 0.3, 0.4, 0.8, 0, 0.4, 0.2)[sixteenth % 8]
        if loud:
            score.play(leaves, page(sixteenth % 7), sixteenth / 4, loud, 0.3 if sixteenth % 8 < 4 else -0.3)
    beat_out(score, low, 16, ((0, 0.9, drum(38)), (2.5, 0.6, drum(43))))
    return part(box, -18, 0.35, 1.6) + part(leaves, -23, 0.2, 0.8) + part(strings, -23, 0.2, 0.9, 60) + part(low, -20, 0.15, 0.8)


def mask():
    """A clock with a spear. It never hurries, and it never stops."""
    score = Score(16, 120, 45)
    clock, strings, lead, drums = (score.track() for _ in range(4))
    for beat in range(64):
        score.play(clock, tick(beat % 2), beat, 1 if beat % 4 == 0 else 0.6, 0.4 if beat % 2 else -0.4, loose=0)
        if beat % 16 >= 12:
            score.play(clock, tick(0), beat + 0.5, 0.6, 0, loose=0)
    drive(score, strings, SIXTEEN, (0, None, None, 0, None, None, 3, None))
    for start, line in ((0, 'D3:3 F3:1 E3:4'), (8, 'D3:2 A#2:2 C3:4'), (16, 'D3:3 A3:1 G#3:4'), (24, 'G3:2 F3:2 E3:4'), (32, 'F3:3 D3:1 E3:4'), (40, 'F3:2 A3:2 D3:4'), (48, 'A#3:3 G3:1 D#3:4'), (56, 'E3:4 D3:3')):
        score.phrase(lead, tune(line), start, instrument=cello)
    beat_out(score, drums, 16, ((0, 1, big_drum()), (2.5, 0.5, drum(38)), (3, 0.7, drum(43))))
    return part(clock, -24, 0.4, 1.6) + part(strings, -21, 0.25, 1.0, 50) + part(lead, -19, 0.35, 1.6, 60) + part(drums, -19, 0.2, 1.0, 35)


def counting(tempo, seed):
    """One, two, three, four: who's behind the door? Faster each time."""
    def make():
        score = Score(16, tempo, seed)
        toy, low, drums, strings = (score.track() for _ in range(4))
        bars = [DM, DM, BB, ASUS] * 4
        rhyme = [*ID, *tune('.:2.5 .:.5 D5:.5 D5:.5')]
        for start in range(0, 64, 16):
            score.pluck(toy, toy_piano, rhyme, start, 1.1, -0.1)
            score.pluck(toy, toy_piano, ID, start + 4, 1.1, -0.1)
            score.pluck(toy, toy_piano, tune('F5:.5 F5:.5 G5:.5 F5:.5 E5:.5 D5:.5 F5:1'), start + 8, 1.1, -0.1)
            # He has counted to ten.
            score.pluck(toy, toy_piano, ID, start + 12, 1.2, 0.2, 1 if start % 32 else 0)
        for beat, length, bottom, notes in chords(bars):
            for place in range(4):
                score.play(low, bass(bottom + (0, 7, 12, 7)[place], 1.0), beat + place, 1 if place == 0 else 0.6)
                if seed > 50:
                    score.play(toy, toy_piano(notes[2] - 12, 0.5), beat + place + 0.5, 0.3, 0.4)
        beat_out(score, drums, 16, ((0, 0.9, knock(0.7, dice('rhyme'))), (1, 0.5, knock(1.1, dice('rhyme', 1))), (2, 0.8, knock(0.7, dice('rhyme'))), (3, 0.5, knock(1.1, dice('rhyme', 1))), (3.5, 0.4, knock(1.1, dice('rhyme', 2)))))
        if seed > 51:
            drive(score, strings, bars, (0, 0, 12, 0))
        else:
            carpet(score, strings, bars, volume=0.6)
        return part(toy, -17, 0.3, 1.2) + part(low, -20, 0.1, 0.6) + part(drums, -21, 0.2, 0.7) + part(strings, -25, 0.3, 1.2, 60)
    return make


def fort():
    """Her tune on a recorder, as well as she can while throwing."""
    score = Score(16, 116, 46)
    lead, toys, low, drums = (score.track() for _ in range(4))
    bars = [CM, FM, GM, DM, CM, FM, BB, CM] * 2
    for start in (0, 16, 32, 48):
        score.phrase(lead, JOXXI, start, instrument=recorder)
        score.phrase(lead, tune('C5:.5 D5:.5 F5:1 D5:1.5'), start + 4, instrument=recorder)
        score.phrase(lead, tune('G5:1 F5:.5 D5:.5 A#4:1.5') if start % 32 else JOXXI, start + 8, instrument=recorder)
        score.phrase(lead, tune('D5:.5 C5:.5 A4:.5 C5:.5 D5:1.5'), start + 12, instrument=recorder)
    strum(score, toys, bars, (0, 2, 3, 2, 1, 2, 4, 2), volume=0.7)
    ground(score, low, bars)
    beat_out(score, drums, 16, ((0, 1, knock(0.6, dice('pot'))), (1, 0.7, knock(1.2, dice('pan'))), (1.5, 0.5, knock(1.2, dice('pan', 1))), (2, 0.9, knock(0.6, dice('pot'))), (3, 0.8, knock(1.2, dice('pan')))))
    return air(part(lead, -18, 0.2, 0.8, 150) + part(toys, -22, 0.2, 1.0) + part(low, -21, 0.1, 0.8) + part(drums, -20, 0.15, 0.6))


def machine():
    """The chord comes from its parts: here are only the room they stand in, and the question."""
    score = Score(16, 96, 47)
    drums, strings, lead, iron = (score.track() for _ in range(4))
    bars = [DM, DM, GM, DM, BB, BB, ASUS, ASUS] * 2
    drive(score, strings, bars, (0, None, 0, None, 0, 0, None, 0))
    beat_out(score, drums, 16, ((0, 1, big_drum()), (1.75, 0.4, drum(38)), (2.5, 0.8, drum(36, take=1)), (3.5, 0.5, drum(41, take=2))))
    beat_out(score, iron, 16, ((1, 0.7, steel(62, 0.7)), (3, 0.9, steel(57, 0.7))))
    for start in (0, 8, 32, 40):
        score.pluck(lead, wavering, tune('A4:1 D5:1 E5:2'), start, 1, -0.1)
    for start in (16, 48):
        score.pluck(lead, wavering, tune('D5:1 F5:1 A#4:2 .:4 E5:1 D5:1 A4:2'), start, 0.9, -0.1)
    return part(drums, -20, 0.3, 1.2, 35) + part(strings, -20, 0.25, 1.0, 50) + part(lead, -17, 0.5, 2.0) + part(iron, -24, 0.5, 2.0)


def alice_blob():
    """A music box that gets as far as the gulp."""
    score = Score(8, 112, 48)
    box, low = score.track(), score.track()
    quick = [(beat / 2, length / 2, note) for line in ANSWER_TUNE for beat, length, note in line]
    bars = [(FM, BB), (FM, CM), (DM, GM), (CM, FM)] * 2
    score.pluck(box, music_box, quick, 0, 1, -0.1)
    score.pluck(box, music_box, [note for note in quick if note[0] < 13.5], 16, 1, -0.1, 12)
    for beat, length, bottom, notes in chords(bars):
        if beat < 30:
            score.play(low, bass(bottom, 1), beat, 1)
            for note in notes[1:3]:
                score.play(low, music_box(note, 0.8), beat + 1, 0.5)
    score.play(box, gulp(), 30, 1.6)
    return part(box, -19, 0.3, 1.2) + part(low, -22, 0.15, 0.8)


# Her kitchen song with the light off.
FMI, DB, AB, BBM = (41, (56, 60, 65, 68, 72)), (37, (56, 61, 65, 68, 73)), (32, (56, 60, 63, 68, 72)), (34, (58, 61, 65, 70, 73))


def rodazu():
    score = Score(16, 126, 49)
    lead, strings, drums, low = (score.track() for _ in range(4))
    bars = [FMI, FMI, DB, CM, FMI, FMI, DB, AB, BBM, BBM, FMI, FMI, DB, DB, CM, CM]
    song = tune('G#4:1 G4:1 F4:2')
    for start in (0, 4, 16, 20):
        score.phrase(lead, song, start)
        score.phrase(low, song, start, lower=12, instrument=cello)
    score.phrase(lead, tune('C5:1 G#4:1 F4:2 G4:4'), 8)
    score.phrase(lead, tune('C5:1 G#4:1 F4:2 G#4:1 A#4:1 C5:2'), 24)
    score.phrase(lead, tune('C#5:1 C5:1 A#4:2 C#5:1 F5:1 C#5:2 C5:1 G#4:1 F4:2 G#4:1 G4:1 F4:1.5'), 32)
    score.phrase(low, tune('F4:2 C#4:2 G#3:2 C#4:2 C4:4 E4:3'), 48, instrument=cello)
    drive(score, strings, bars, (0, 0, 0, 12, 0, 0, 7, 12))
    beat_out(score, drums, 16, ((0, 1, big_drum()), (1, 0.5, drum(43)), (1.5, 0.6, drum(41)), (2, 0.9, drum(36, take=1)), (3, 0.6, drum(43, take=1)), (3.5, 0.7, drum(38, take=2))))
    return air(part(lead, -18, 0.35, 1.4, 150) + part(strings, -20, 0.2, 0.9, 60) + part(drums, -18, 0.2, 0.9, 35) + part(low, -20, 0.3, 1.2, 60))


def surreal_blob():
    """A slow bass under a street that isn't listening."""
    score = Score(8, 80, 53)
    low, lamps, ticks = (score.track() for _ in range(3))
    bars = moved([FM, FM, DM, DM, BB, BB, CM, C_E], -1)
    for beat, _, bottom, notes in chords(bars):
        for place, step, length in ((0, 0, 1.3), (1.5, 0, 0.4), (2, 7, 0.8), (3, 10, 0.35), (3.5, 12, 0.4)):
            score.play(low, glow(bottom + step, length), beat + place, 1 if place == 0 else 0.7, loose=0)
        for note in notes[2:4]:
            score.play(lamps, glow(note + 12, 0.25), beat + 1, 0.6, 0.5, loose=0)
            score.play(lamps, glow(note + 12, 0.25), beat + 2.5, 0.5, -0.5, loose=0)
    for half in range(64):
        score.play(ticks, shaker(take=1), half / 2, 1 if half % 4 == 2 else 0.3, loose=0)
    return part(low, -17, 0.1, 0.5, 35) + part(lamps, -26, 0.4, 1.6) + part(ticks, -34, 0.1, 0.5)


def last():
    """The counting rhyme, grown until nothing of the toy is left but its tune. Five beats: there is always one more."""
    score = Score(16, 132, 54, beats=5)
    toy, strings, drums, lead, wide = (score.track() for _ in range(5))
    bars = [DM, DM, BB, ASUS, DM, DM, GM, EB, BB, CM, DM, DM, GM, EB, ASUS, ASUS]
    drive(score, strings, bars, (0, 0, 12, 0, 0, 12, 0, 10, 12, 0))
    carpet(score, wide, bars)
    for start in range(0, 80, 10):
        up = 1 if start in (30, 70) else 0
        score.pluck(toy, toy_piano, ID, start, 1, -0.2, up)
        score.pluck(toy, toy_piano, ID, start + 5, 0.8, 0.2, up + 12)
    for start, line in ((0, 'F4:2 E4:1 D4:2 A3:5'), (10, 'F4:2 D4:1 A#3:2 A3:5'), (20, 'F4:2 E4:1 D4:2 A4:5'), (30, 'A#4:2 G4:1 D4:2 D#4:5'), (40, 'D4:2 F4:1 A#4:2 G4:2 E4:1 C4:2'), (50, 'F4:2 E4:1 D4:2 A4:5'),
                        (60, 'A#4:2 A4:1 G4:2 G4:2 A#4:3'), (70, 'A4:2 G4:1 E4:2 D4:2 E4:2.5')):
        score.phrase(lead, tune(line), start, instrument=cello)
        score.phrase(lead, tune(line), start, 0.6, 0.3, 12, cello)
    beat_out(score, drums, 16, ((0, 1, big_drum()), (1, 0.5, drum(41)), (1.5, 0.5, drum(41, take=1)), (2, 0.8, drum(36, take=2)), (3, 1, big_drum(1.6, 1)), (4, 0.7, drum(43)), (4.5, 0.8, drum(38, take=3))))
    for bar in range(0, 16, 4):
        score.play(drums, steel(50, 3.5), bar * 5, 0.35)
    return air(part(toy, -20, 0.4, 1.6) + part(strings, -19, 0.2, 1.0, 60) + part(drums, -17, 0.3, 1.2, 35) + part(lead, -18, 0.4, 1.8, 80) + part(wide, -24, 0.5, 2.2, 110, 5000))


def last_dark():
    """For one who has beaten him three times: a beat more than before, and all who were ever counted sing. The fight speeds it up
    by a tenth."""
    score = Score(24, 144, 56, beats=6)
    toy, strings, drums, lead, choir, wide = (score.track() for _ in range(6))
    chase, song, hush = [DM, DM, EB, DM, BB, GM, EB, ASUS], [GM, GM, DM, DM, EB, EB, BB, ASUS], [DM, DM, DM, DM, EB, EB, ASUS, ASUS]
    carpet(score, wide, chase + song + hush)
    drive(score, strings, chase + song, (0, 0, 12, 0, 0, 12, 0, 0, 12, 0, 10, 12))
    for bar in range(16):
        up = 1 if bar in (2, 6, 12, 13) else 0
        # While they sing he only puts in a word.
        if bar < 8 or bar % 2:
            score.pluck(toy, toy_piano, ID, bar * 6 + (3 if bar > 7 else 0), 1, -0.2, up)
        if bar < 8:
            score.pluck(toy, toy_piano, ID, bar * 6 + 3, 0.8, 0.2, up + 12)
    for start, line in ((0, 'F4:3 E4:3 D4:3 A3:3'), (12, 'A#4:3 G4:3 F4:2 E4:2 D4:2'), (24, 'D4:3 F4:3 G4:3 A#4:3'), (36, 'A#4:2 G4:2 D#4:2 E4:5')):
        score.phrase(lead, tune(line), start, instrument=cello)
        score.phrase(lead, tune(line), start, 0.6, 0.3, 12, cello)
    for start, line in ((48, 'A#4:3 A4:3 G4:5.5'), (60, 'F4:3 E4:3 D4:5.5'), (72, 'G4:3 A#4:3 D#5:5.5'), (84, 'F5:3 D5:3 E5:5.5')):
        for lower, volume, side in ((0, 0.7, -0.4), (12, 1, 0.4)):
            score.phrase(choir, tune(line), start, volume, side, lower, hum)
        score.phrase(lead, tune(line), start, 0.6, lower=12, instrument=cello)
    hits = ((0, 1, big_drum()), (1, 0.5, drum(41)), (1.5, 0.7, drum(38, take=1)), (2, 0.6, drum(41, take=1)), (3, 1, big_drum(1.6, 1)), (4, 0.6, drum(43)), (4.5, 0.8, drum(38, take=3)), (5, 0.7, drum(41, take=2)), (5.5, 0.8, drum(36, take=2)))
    beat_out(score, drums, 16, hits)
    for bar in range(0, 16, 4):
        score.play(drums, steel(50, 3.5), bar * 6, 0.4)
    # He counts to himself. Then he comes.
    for bar in range(16, 20):
        score.pluck(toy, toy_piano, [(beat * 2, length, note) for beat, length, note in ID], bar * 6, 1.1, 0.5 if bar % 2 else -0.5)
        for beat, loud in ((0, 0.8), (0.75, 0.5), (3, 0.6), (3.75, 0.4)):
            score.play(drums, big_drum(), bar * 6 + beat, loud)
    drive(score, strings, hush[4:], (0,), start=120)
    for half in range(48):
        score.play(drums, drum(43 - half // 12, take=half % 5), 120 + half / 2, 0.2 + 0.6 * half / 48)
    score.phrase(lead, tune('D#4:6 F4:6 E4:6 A4:5.5'), 120, instrument=cello)
    score.phrase(choir, tune('G4:6 A#4:6 A4:6 E5:5.5'), 120, 0.8, 0.2, 12, hum)
    return air(part(toy, -20, 0.4, 1.6) + part(strings, -19, 0.2, 1.0, 50) + part(drums, -17, 0.3, 1.2, 35) + part(lead, -19, 0.4, 1.8, 80) + part(choir, -19, 0.6, 2.4, 100)
               + part(wide, -23, 0.5, 2.2, 90, 5000))


def cheer():
    """Get up! It may begin anywhere, so every bar is as glad as the next."""
    score = Score(26, 130, 55, beats=5)
    voice, harp, low, drums, box = (score.track() for _ in range(5))
    bars = ([FM, BB, FM, CM] * 7)[:26]
    strum(score, harp, bars, (0, 2, 3, 4, 3, 2, 4, 3, 2, 1))
    for beat, _, bottom, _ in chords(bars, 5):
        score.play(low, bass(bottom, 1.4), beat)
        score.play(low, bass(bottom + 12, 1.0), beat + 3, 0.8)
    lines = (tune('A5:1.5 G5:.5 F5:1 C5:1 F5:1'), tune('D5:1.5 F5:.5 A#5:1 A5:1 F5:1'), tune('C5:1.5 D5:.5 F5:1 A5:1 C6:1'), tune('G5:2 E5:1 G5:1 C6:1'))
    for bar in range(26):
        score.phrase(voice, lines[bar % 4], bar * 5, 1, lower=12, instrument=hum)
        score.pluck(box, kalimba, lines[bar % 4], bar * 5, 0.9, 0.2)
    beat_out(score, drums, 26, ((0, 1, drum(36)), (1, 0.5, drum(45)), (2, 0.7, drum(43)), (3, 1, drum(36, take=1)), (4, 0.6, drum(45, take=1)), (4.5, 0.5, drum(45, take=2))))
    return air(part(voice, -19, 0.3, 1.2, 120) + part(harp, -21, 0.2, 1.0) + part(low, -22, 0.1, 0.8) + part(drums, -20, 0.2, 0.8) + part(box, -21, 0.3, 1.2))


for name, make, level, intro in (
        ('squirrel', squirrel, -20, None), ('swordsmen', swordsmen, -18, None), ('alice_blob', alice_blob, -18, None), ('surreal_blob', surreal_blob, -18, None),
        ('flamingo', flamingo, -17, (156, 5, string, tune('D4:1 G4:1 A#4:1 D5:1 G5:1'))),
        ('roller', roller, -17, (124, 4, steel, tune('D4:1 G4:3'))),
        ('library_eye', library_eye, -17, (132, 4, music_box, tune('A5:.5 G5:.5 E5:.5 C5:.5 A4:2'))),
        ('mask', mask, -17, (120, 4, lambda note: tick(note % 2), tune('C5:1 C#5:1 C5:1 C#5:1'))),
        ('id1', counting(112, 50), -17, (112, 4, toy_piano, tune('F5:1 E5:1 D5:1 A4:1'))),
        ('id2', counting(128, 51), -17, (128, 4, toy_piano, tune('F5:1 E5:1 D5:1 A4:1'))),
        ('id3', counting(144, 52), -17, (144, 4, toy_piano, tune('F5:1 E5:1 D5:1 A4:1'))),
        ('fort', fort, -17, (116, 4, kalimba, JOXXI_JOINED)),
        ('machine', machine, -17, (96, 4, wavering, tune('A4:1 D5:1 E5:2'))),
        ('rodazu', rodazu, -17, (126, 4, string, tune('G#4:1 G4:1 F4:2'))),
        ('last', last, -17, (132, 5, toy_piano, [*ID, *tune('.:3 A#4:1 D#5:1')])),
        ('last_dark', last_dark, -17, (144, 6, toy_piano, [*ID, *((beat + 3, length, note + 1) for beat, length, note in ID)]))):
    recording('music/%s_fight' % name, make, level, quality=3, loop=True)
    if intro:
        recording('music/%s_fight_begins' % name, lead_in(*intro, drums=big_drum if name in ('last', 'last_dark', 'machine') else drum), level + 1, quality=3)
recording('music/cheer', cheer, -17, quality=3, loop=True)
