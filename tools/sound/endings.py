"""The credits' song: once for the hero, and once for each friend who came along. All of them begin together and are as long
as the credits. What a friend has brought is missing where he isn't: Riviz the way ahead, Joxxi the warmth, Rodazu the ground."""
from instruments import bass, cello, flute, in_room, kalimba, string
from music import BB, CM, DM, FM, GM, JOXXI, JOXXI_JOINED, RIVIZ, RODAZU, Score, air, carpet, chords, part, tune
from synth import put, recording

# The last chord rings on for a bar.
TEMPO, BARS = 78, 24 + 1
ROUND = [FM, DM, BB, CM, FM, DM, GM, (CM, FM)]
# The hero's question, in the key of those who have an answer. Its rests are for friends.
SONG = (tune('C5:1 F5:1 G5:1 A5:2 .:1 F5:1 .:1'), tune('D5:1.5 F5:.5 F5:1 G5:1 G5:2.5'), tune('C5:1 F5:1 G5:1 A5:2 .:1 F5:1 .:1'), tune('A#5:1 A5:.5 G5:.5 F5:1 D5:1 E5:1 G5:1'))
LAST = 92


def score(seed):
    return Score(BARS, TEMPO, seed)


def hero():
    """A harp's bare fifths, and a flute that leaves room."""
    own = score(60)
    harp, lead = own.track(), own.track()
    for start in (0, 32, 64):
        for beat, length, low, notes in chords(ROUND):
            if start + beat >= LAST:
                continue
            root = notes[2] if notes[2] % 12 == low % 12 else low + 24
            own.play(harp, string(root, 3.4, 0.6), start + beat, 1, -0.2)
            own.play(harp, string(root + 7, 3.4, 0.6), start + beat + 1, 0.6, 0.1)
            if length == 4:
                own.play(harp, string(root, 3.4, 0.6), start + beat + 2.5, 0.5, -0.1)
        for number, line in enumerate(SONG):
            own.phrase(lead, line, start + number * 8, 0.75 if start == 0 else 1, lower=12 if start == 0 and number < 2 else 0)
    for note in (65, 72):
        put(harp, string(note, 4, 0.7), (LAST + 2) * own.beat)
    own.phrase(lead, tune('F5:2'), LAST + 2, 0.8)
    return air(part(harp, -22, 0.35, 2.0) + part(lead, -20, 0.5, 2.4, 200))


def riviz():
    own = score(61)
    harp = own.track()
    for start in (0, 32, 64):
        for bar in (0, 4):
            own.pluck(harp, string, RIVIZ, start + bar * 4, 1, 0.4)
        # She runs ahead whenever nobody else speaks.
        for beat, length, _, notes in chords(ROUND):
            if int(beat) // 4 in (2, 6) or (start and int(beat) // 4 in (3, 7) and length == 4):
                for eighth in range(int(length * 2)):
                    own.play(harp, string(notes[(1, 2, 3, 4, 3, 4, 2, 3)[eighth]], 2.4, 0.3), start + beat + eighth / 2, 0.6, 0.5)
    put(harp, string(79, 4, 0.3), (LAST + 2.25) * own.beat, 1.1, 0.3)
    return air(part(harp, -22, 0.35, 2.0))


def joxxi():
    own = score(62)
    drops, strings = own.track(), own.track()
    chime = in_room(kalimba, 0.5, 2.2)
    for start in (0, 32, 64):
        for bar in (1, 3, 5):
            own.pluck(drops, chime, JOXXI, start + bar * 4, 1, -0.4)
        own.pluck(drops, chime, JOXXI_JOINED, start + 25, 0.8, -0.4)
        carpet(own, strings, ROUND[:7], start, 0.6 if start == 0 else 1)
    put(drops, chime(69, 4), (LAST + 2.5) * own.beat, 1, -0.3)
    put(drops, chime(81, 4), (LAST + 2.5) * own.beat, 0.5, -0.3)
    return air(part(drops, -22, 0.5, 2.2) + part(strings, -26, 0.6, 2.6, 110, 5000))


def rodazu():
    own = score(63)
    low, lead = own.track(), own.track()
    for start in (0, 32, 64):
        for beat, length, bottom, _ in chords(ROUND):
            if start + beat < LAST:
                own.play(low, bass(bottom, 2.8), start + beat, 1)
                if length == 4:
                    own.play(low, bass(bottom + 7 if bottom < 38 else bottom - 5, 1.6), start + beat + 2, 0.6)
        # Two cups, twice: she sets the table again.
        for bar in (0, 1, 4, 5):
            own.phrase(lead, RODAZU, start + bar * 4, 1 if start else 0.8, -0.15, 12, flute)
    put(low, bass(41, 4), (LAST + 2) * own.beat, 1.2)
    own.phrase(low, tune('F3:2'), LAST + 2, 0.15, lower=12, instrument=cello)
    return part(low, -22, 0.15, 1.0) + part(lead, -23, 0.4, 2.0, 120)


def begins():
    """The bar before it: a hand on the strings."""
    own = Score(2, TEMPO, 64)
    harp = own.track()
    for step, note in enumerate((53, 60, 65, 67, 72, 77)):
        own.play(harp, string(note, 3.4, 0.6), step * 0.5 + 0.5, 0.5 + 0.08 * step, step * 0.1 - 0.3)
    return air(part(harp, -22, 0.35, 2.0))


def alone():
    """The same bar, when nobody came: F and C."""
    own = Score(2, TEMPO, 65)
    harp = own.track()
    for beat, note in ((0, 53), (1, 60)):
        own.play(harp, string(note, 4, 0.7), beat, 0.8)
    return air(part(harp, -22, 0.6, 3.0))


recording(tuple('music/credits_' + who for who in ('hero', 'riviz', 'joxxi', 'rodazu')), lambda: (hero(), riviz(), joxxi(), rodazu()), -17, quality=3, loop=True)
recording('music/credits_begin', begins, -14, quality=3)
recording('music/credits_begin_alone', alone, -16, quality=3)
