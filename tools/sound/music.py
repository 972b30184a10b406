"""How music is put together, and the marsh, the town and the title. A place's music and its layer for fights share tempo,
key, chords and length, so that one can join the other at any time. Times in the notes are beats."""
import numpy as np

from instruments import bass, bow, drum, flute, in_room, kalimba, pad, shaker, string
from synth import RATE, band, body, canvas, loudness, put, recording, room

# Each bar: bass note, and the notes above it from low to high.
DM = (38, (57, 62, 65, 69, 76))
BB = (34, (58, 62, 65, 69, 74))
FM = (41, (57, 60, 65, 67, 72))
CM = (36, (55, 60, 64, 67, 74))
GM = (43, (58, 62, 65, 70, 74))
C_E = (40, (55, 60, 64, 67, 72))
F_A = (33, (57, 60, 65, 69, 72))
ASUS = (33, (57, 62, 64, 69, 74))
A7 = (33, (55, 61, 64, 69, 73))

EB = (39, (58, 63, 67, 70, 74))

VERSE = [DM, BB, FM, CM, DM, BB, GM, (ASUS, A7)]
ANSWER = [DM, BB, FM, C_E, DM, BB, CM, DM]
BRIDGE = [FM, C_E, DM, BB, F_A, CM, GM, (ASUS, A7)]

# (beat, length, note)
VERSE_TUNE = [
    [(1, 1, 69), (2, 1, 74), (3, 1, 76), (4, 2, 77), (6, .5, 76), (6.5, .5, 74), (7, 1, 69),
     (8, 1.5, 72), (9.5, .5, 69), (10, 1, 72), (11, 1, 74), (12, 3, 67)],
    [(17, 1, 69), (18, 1, 74), (19, 1, 76), (20, 1.5, 77), (21.5, .5, 79), (22, 1, 81), (23, 1, 77),
     (24, 1.5, 79), (25.5, .5, 77), (26, 1, 74), (27, 1, 70), (28, 2, 74), (30, 1.6, 73)],
]
ANSWER_TUNE = [
    [(0, 1.5, 81), (1.5, .5, 79), (2, 1, 77), (3, 1, 76), (4, 2, 74), (6, 1, 77), (7, 1, 74),
     (8, 1.5, 72), (9.5, .5, 74), (10, 1, 77), (11, 1, 81), (12, 2.6, 79)],
    [(15, 1, 76), (16, 1.5, 77), (17.5, .5, 76), (18, 1, 74), (19, 1, 69), (20, 1.5, 70), (21.5, .5, 72), (22, 2, 74),
     (24, 1.5, 76), (25.5, .5, 74), (26, 1, 72), (27, 1, 76), (28, 3, 74)],
]
BRIDGE_TUNE = [
    [(0, 1, 72), (1, 1, 77), (2, 2, 81), (4, 1.5, 79), (5.5, .5, 77), (6, 1, 76), (7, 1, 72),
     (8, 1, 74), (9, 1, 77), (10, 1, 76), (11, 1, 69), (12, 3, 70)],
    [(16, 1, 69), (17, 1, 72), (18, 1, 77), (19, 1, 79), (20, 2, 76), (22, 1, 79), (23, 1, 76),
     (24, 1.5, 74), (25.5, .5, 77), (26, 1, 74), (27, 1, 70), (28, 2, 69), (30, 1.6, 73)],
]


def tune(text, up=0):
    """(beat, length, note) for each of "A4:1 D5:1.5 .:2"; a dot rests."""
    notes, beat = [], 0
    for word in text.split():
        pitch, length = word.split(':')
        if pitch != '.':
            notes.append((beat, float(length), 12 * int(pitch[-1]) + 12 + 'C D EF G A B'.index(pitch[0]) + pitch.count('#') - pitch.count('b') + up))
        beat += float(length)
    return notes


# Everybody owns a part of one tune.
SWORD = tune('A3:1 D4:3')
MACHINE = tune('A4:1 D5:1 E5:2')
HERO = tune('A4:1 D5:1 E5:1 F5:2')
ID = tune('F5:.5 E5:.5 D5:.5 A4:1')
ALICE = tune('A5:1.5 G5:.5 F5:1 E5:1 D5:2')
RODAZU = tune('A4:1 G4:1 F4:2')
RIVIZ = tune('C5:.5 F5:.5 A5:.5 C6:1 A5:.5 G5:1')
JOXXI = tune('G4:.5 A4:.5 C5:.5 D5:1.5 .:.5 A4:.5')
JOXXI_JOINED = tune('D5:1 A5:1.5')


def smooth(number):
    """The nearest whole number made of small ones."""
    def rest(n):
        for prime in (2, 3, 5, 7):
            while n % prime == 0:
                n //= prime
        return n
    return min((n for n in range(int(number * 0.99), int(number * 1.01)) if rest(n) == 1), key=lambda n: abs(n - number))


class Score:
    """Places notes in a loop, a little uneven as hands are."""

    def __init__(self, bars, tempo, seed, beats=4):
        self.beats = beats
        # A bar has a number of samples that is quickly taken apart: filters over the whole loop take a fourth of the time.
        self.beat = smooth(60 / tempo * beats * RATE) / RATE / beats
        self.length = bars * beats * self.beat
        self.random = np.random.default_rng(seed)

    def track(self):
        return canvas(self.length)

    def play(self, track, sound, beat, volume=1.0, side=0.0, loose=0.006):
        late = self.random.uniform(0, loose)
        put(track, sound, beat * self.beat + late, volume * self.random.uniform(0.88, 1.08), side, loop=True)

    def pluck(self, track, instrument, notes, start=0, volume=1.0, side=0.0, up=0):
        """A tune for what is struck or plucked."""
        for beat, _, note in notes:
            self.play(track, instrument(note + up), start + beat, volume, side)

    def phrase(self, track, notes, start, volume=1.0, side=0.0, lower=0, instrument=flute):
        """A tune in one breath, or on one bow."""
        first = notes[0][0]
        played = [((beat - first) * self.beat + 0.1, length * self.beat, note - lower, 0.8 + 0.2 * (beat % 2 == 0))
                  for beat, length, note in notes]
        sound = instrument(played, played[-1][0] + played[-1][1] + 0.25)
        put(track, sound, (start + first) * self.beat - 0.1, volume, side, loop=True)


def part(track, level, echo, seconds, low=40, high=16000):
    """A player's place in the mix: how loud at most, in dB to the ear, and how much of the room."""
    track = band(track, low, high, loop=True)
    return room(track * 10 ** ((level - loudness(track, 3)) / 20), echo, seconds, loop=True)


def breathe(mix, score, bars=8):
    """Every eighth bar steps back, so that the next one is heard."""
    bar = score.beats * score.beat
    place = np.arange(len(mix)) / RATE / bar % bars - (bars - 1)
    # Down over a beat, and back just before the next begins.
    dip = np.clip(place * score.beats, 0, 1) * np.clip((1 - place) * score.beats, 0, 1)
    return mix * 10 ** (-6 / 20 * np.sin(dip * np.pi / 2) ** 2)[:, None]


def air(mix):
    """Opens the top, where strings are touched and breath is heard."""
    return body(mix, (2800, 4, 0.9), (7500, 8, 1.2), loop=True)


def chords(bars, beats=4):
    """Each chord: where it begins, how long it lasts, its bass note and its notes. A bar may hold two."""
    for number, bar in enumerate(bars):
        first = beats - beats // 2
        for beat, length, (low, notes) in [(0, beats, bar)] if isinstance(bar[0], int) else [(0, first, bar[0]), (first, beats - first, bar[1])]:
            yield number * beats + beat, length, low, notes


# Which note of the chord each eighth plays; None rests.
CALM = (0, None, 2, 1, 3, None, 2, 1)
FLOWING = (0, 1, 2, 3, 4, 3, 2, 1)


def strum(score, track, bars, pattern, start=0, volume=1.0):
    """Broken chords on the harp, over a low string."""
    for beat, length, low, notes in chords(bars, score.beats):
        score.play(track, string(low + 12, 3.2, 0.6), start + beat, volume * 0.8, -0.3)
        for eighth in range(int(length * 2)):
            which = pattern[eighth % len(pattern)]
            if which is None:
                continue
            accent = 1.0 if eighth == 0 else 0.62 if eighth % 2 else 0.78
            score.play(track, string(notes[which], 3.2, 0.45, eighth % 3), start + beat + eighth / 2, volume * accent, (which - 2) * 0.16)


def carpet(score, track, bars, start=0, volume=1.0):
    """Strings under everything, with the chord's middle notes."""
    for beat, length, low, notes in chords(bars, score.beats):
        for place, note in enumerate(notes[:4]):
            put(track, pad(note, length * score.beat, 0.9 if length == score.beats else 0.5, 1.5, 0.6, place), (start + beat) * score.beat,
                volume * (0.9, 0.8, 0.7, 0.5)[place], 0, loop=True)


def ground(score, track, bars, start=0, volume=1.0):
    for beat, length, low, notes in chords(bars, score.beats):
        score.play(track, bass(low, 2.8), start + beat, volume)
        if length >= 4:
            score.play(track, bass(low + 12 if low < 38 else low, 1.6), start + beat + 2.5, volume * 0.5)


def marsh():
    score = Score(24, 80, 1)
    harp, strings, low, lead, drops = (score.track() for _ in range(5))
    chime = in_room(kalimba, 0.5, 2.2)
    whole = VERSE + ANSWER + BRIDGE
    carpet(score, strings, whole)
    ground(score, low, whole)
    strum(score, harp, VERSE, CALM)
    strum(score, harp, ANSWER, FLOWING, 32)
    strum(score, harp, BRIDGE, CALM, 64)

    for phrase in VERSE_TUNE:
        score.phrase(lead, phrase, 0)
    for phrase in ANSWER_TUNE:
        score.phrase(lead, phrase, 32)
    score.phrase(lead, [(beat, length, note) for beat, length, note in ANSWER_TUNE[1] if beat >= 24], 32, 0.35, 0.3, 12)
    # The bridge belongs to the kalimba; the flute comes back for its end.
    for beat, length, note in BRIDGE_TUNE[0]:
        score.play(drops, chime(note), 64 + beat, 0.9, -0.25)
    score.phrase(lead, BRIDGE_TUNE[1], 64, 0.9)
    for beat, note in ((14.5, 79), (15, 84), (15.5, 86), (31, 81), (46, 84), (47, 88), (62, 81), (62.5, 86), (63, 89), (94.5, 81), (95, 85)):
        score.play(drops, chime(note), beat, 0.35, 0.35)

    return breathe(air(part(harp, -20, 0.3, 1.6) + part(drops, -23, 0.5, 2.2) + part(strings, -25, 0.5, 2.2, 110, 6000)
               + part(low, -23, 0.1, 1.0) + part(lead, -21, 0.45, 2.2, 200)), score)


def enemies(bars, tempo, seed=2, beats=4):
    """Joins the music over these bars: drums, restless low strings and a warning now and then."""
    score = Score(len(bars), tempo, seed, beats)
    drums, strings, shakers, calls = (score.track() for _ in range(4))
    for beat, length, low, notes in chords(bars, beats):
        root = low + 12 if low < 38 else low
        for eighth in range(int(length * 2)):
            accent = (1.0, 0.45, 0.6, 0.85, 0.5, 0.55, 0.9, 0.5)[eighth % 8]
            note = root + (12 if eighth % 8 in (3, 6) else 0)
            score.play(strings, bow(note, 0.42, eighth % 4), beat + eighth / 2, accent, 0.25 if eighth % 2 else -0.25)
    for bar in range(len(bars)):
        for beat, loud in ((0, 1), (0.75, 0.4), (1.5, 0.75), (2.5, 0.9), (3.25, 0.35), (3.5, 0.55)):
            if beat < beats:
                score.play(drums, drum(38 if loud > 0.7 else 43, take=int(beat * 4) % 5), bar * beats + beat, loud, 0.1)
        if bar % 4 == 3:
            for sixteenth in range(4):
                score.play(drums, drum(45 - sixteenth * 2, take=sixteenth), (bar + 1) * beats - 1 + sixteenth / 4, 0.4 + 0.12 * sixteenth, -0.2)
        for sixteenth in range(beats * 4):
            score.play(shakers, shaker(take=sixteenth % 5), bar * beats + sixteenth / 4, 0.9 if sixteenth % 4 == 2 else 0.35, -0.35)
    for beat, length, low, notes in chords(bars, beats):
        if int(beat) % (2 * beats) == beats:
            for step, which in enumerate((2, 3, 2)):
                score.play(calls, string(notes[which] - 12, 1.6, 0.2, step), beat + 1 + step / 2, 0.8, 0.3)
    return (part(drums, -19, 0.25, 1.0) + part(strings, -22, 0.3, 1.2, 70) + part(shakers, -31, 0.2, 0.8)
            + part(calls, -25, 0.5, 1.6))


def title():
    """The theme as remembered: slower, on the kalimba first, the flute answering over wide strings."""
    score = Score(16, 72, 3)
    harp, strings, low, lead, drops = (score.track() for _ in range(5))
    chime = in_room(kalimba, 0.6, 2.8)
    whole = VERSE + ANSWER
    carpet(score, strings, whole)
    for beat, length, bottom, notes in chords(whole):
        score.play(low, bass(bottom, 3.4), beat)
        for step, note in enumerate((bottom + 12, notes[1], notes[2], notes[3])):
            score.play(harp, string(note, 3.6, 0.7, step), beat + step * 0.09, 0.8 - 0.1 * step, step * 0.12 - 0.2)
        if length == 4:
            score.play(harp, string(notes[4], 3.0, 0.7), beat + 2, 0.45, 0.3)
            score.play(harp, string(notes[2], 3.0, 0.7), beat + 3, 0.4, 0)
    for phrase in VERSE_TUNE:
        for beat, length, note in phrase:
            score.play(drops, chime(note, 2.4), beat, 0.95, -0.15)
            if length >= 1.5:
                score.play(drops, chime(note - 12, 2.4), beat, 0.4, 0.2)
    for phrase in ANSWER_TUNE:
        score.phrase(lead, phrase, 32)
        score.phrase(lead, [(beat, length, note) for beat, length, note in phrase if length > 1], 32, 0.3, 0.4, 12)
    return breathe(air(part(harp, -22, 0.45, 2.4) + part(drops, -20, 0.6, 2.8) + part(strings, -24, 0.6, 2.8, 110, 6000)
               + part(low, -24, 0.1, 1.0) + part(lead, -21, 0.6, 2.8, 200)), score)


def song():
    """A lullaby that somebody hums while she waits: one voice, then two, and a last bar that doesn't quite end."""
    score = Score(22, 66, 4)
    harp, strings, low, voice, second = (score.track() for _ in range(5))
    chime = in_room(kalimba, 0.6, 2.8)
    bars = ANSWER + VERSE[:4] + ANSWER[4:]
    for beat, length, bottom, notes in chords(bars):
        score.play(low, bass(bottom, 3.6), beat + 2, 0.7)
        for step, which in enumerate((0, 2, 3, 2)[:int(length)]):
            score.play(harp, string(notes[which], 3.8, 0.75, step), beat + 2 + step, 0.9 if step == 0 else 0.55, which * 0.1 - 0.15)
    carpet(score, strings, ANSWER[4:] + VERSE[:4] + ANSWER[4:], 18, 0.8)
    for phrase in ANSWER_TUNE:
        score.phrase(voice, phrase, 2, lower=12)
    again = [note for note in ANSWER_TUNE[1] if note[0] >= 16]
    score.phrase(second, again, 34, 0.9)
    score.phrase(voice, again, 34, 0.45, 0.25, 12)
    for beat, length, note in VERSE_TUNE[0]:
        score.play(second, chime(note, 2.6), 34 + beat, 0.8, -0.2)
    for beat, note in ((66, 69), (68, 74), (70, 81), (74, 86)):
        score.play(second, chime(note, 3.0), beat, 0.6, 0.2)
    return air(part(harp, -22, 0.5, 2.6) + part(strings, -26, 0.6, 2.8, 110, 5000) + part(low, -25, 0.1, 1.0)
               + part(voice, -20, 0.6, 2.8, 150) + part(second, -22, 0.6, 2.8, 200))


def death():
    """The theme's first notes, backwards."""
    track = canvas(6.5)
    lead = flute([(0.1, 0.6, 77, 0.9), (0.7, 0.55, 76, 0.85), (1.25, 0.75, 74, 0.8), (2.0, 2.2, 69, 0.8)], 4.6)
    put(track, lead, 0, 0.16)
    for at, note, loud in ((0.1, 62, 0.8), (0.13, 57, 0.8), (1.25, 58, 0.7), (1.28, 53, 0.7), (2.0, 50, 0.9), (2.06, 57, 0.7), (2.14, 60, 0.6), (2.24, 64, 0.6)):
        put(track, string(note, 3.6, 0.7), at, loud * 0.32, (note - 57) * 0.03)
    put(track, bass(38, 3.5), 2.0, 0.4)
    for note in (50, 57, 62):
        put(track, pad(note, 1.6, 0.8, 2.0, 0.4), 1.6, 0.035)
    return air(room(track, 0.5, 2.4))


# The town's own tune is in the marsh's key, but it looks up.
TOWN = [FM, C_E, DM, BB, FM, CM, BB, (CM, C_E)]
TOWN_ANSWER = [DM, BB, FM, CM, DM, GM, BB, CM]
TOWN_TUNE = [
    [(0, .5, 72), (.5, .5, 77), (1, 1, 81), (2, .5, 79), (2.5, .5, 77), (3, 1, 79), (4, 1, 76), (5, .5, 72), (5.5, 1.5, 79),
     (8, .5, 77), (8.5, .5, 74), (9, 1, 77), (10, 1, 81), (11, 1, 77), (12, 2.5, 74)],
    [(16, .5, 72), (16.5, .5, 77), (17, 1, 81), (18, .5, 82), (18.5, .5, 81), (19, 1, 79), (20, 1, 76), (21, .5, 79), (21.5, 1.5, 84),
     (24, 1, 82), (25, .5, 81), (25.5, .5, 77), (26, 1, 74), (27, 1, 77), (28, 1, 79), (29, 1, 76), (30, 1.6, 72)],
]
TOWN_ANSWER_TUNE = [(0, 1, 74), (1, 1, 77), (2, 1.5, 81), (4, 1, 82), (5, 1, 77), (6, 1.5, 74), (8, 1, 72), (9, 1, 77), (10, 1.5, 81),
                    (12, 1, 79), (13, 1, 76), (14, 1.5, 72), (16, 1, 77), (17, 1, 74), (18, 1.5, 69), (20, 1, 70), (21, 1, 74), (22, 1.5, 79),
                    (24, .5, 77), (24.5, .5, 74), (25, 1, 70), (26, 1, 74), (27, 1, 77), (28, 1, 76), (29, .5, 79), (29.5, .5, 76), (30, 1.5, 79)]
# Thumb, then two fingers, as one plays on a doorstep.
STROLLING = (0, 3, 2, 3, 1, 4, 2, 3)


def town(has_guitar):
    """Somebody plays the guitar in the square. When he is spoken to, the others go on without him."""
    score = Score(24, 108, 5)
    guitar, low, lead, drops, shakers = (score.track() for _ in range(5))
    chime = in_room(kalimba, 0.4, 1.6)
    whole = TOWN + TOWN_ANSWER + TOWN
    for start, bars in ((0, TOWN), (32, TOWN_ANSWER), (64, TOWN)):
        strum(score, guitar, bars, STROLLING, start)
        ground(score, low, bars, start, 0.9)
    for phrase in TOWN_TUNE:
        score.phrase(lead, phrase, 0)
        for beat, length, note in phrase:
            score.play(drops, chime(note), 64 + beat, 0.8, -0.2)
    score.phrase(lead, [each for each in TOWN_TUNE[1] if each[0] >= 24], 64, 0.5, 0.3, 12)
    for beat, length, note in TOWN_ANSWER_TUNE:
        score.play(drops, chime(note), 32 + beat, 0.9, 0.2)
    for beat in range(len(whole) * 4):
        score.play(shakers, shaker(take=beat % 5), beat + 0.5, 0.8 if beat % 4 == 1 else 0.4, -0.3)
    band_without = part(drops, -22, 0.4, 1.6) + part(low, -23, 0.1, 1.0) + part(lead, -22, 0.35, 1.6, 200) + part(shakers, -35, 0.2, 0.8)
    return breathe(air(band_without + part(guitar, -19, 0.2, 1.2) if has_guitar else band_without), score)


recording('music/town', lambda: town(True), -20, quality=3, loop=True)
recording('music/town_without_guitar', lambda: town(False), -23, quality=3, loop=True)
recording('music/marsh', marsh, -20, quality=3, loop=True)
recording('music/marsh_enemies', lambda: enemies(VERSE + ANSWER + BRIDGE, 80), -21, loop=True)
recording('music/title_enemies', lambda: enemies(VERSE + ANSWER, 72, 7), -21, quality=2, loop=True)
recording('music/title', title, -20, quality=3, loop=True)
recording('music/song', song, -15, quality=3)
recording('music/death', death, -18, quality=3)
