"""What happens once: portals, doors, machines that wake, and the short tunes of friends. Those in tune use D F G A C only,
which fit the music of nearly every place."""
import numpy as np

from fighters import grind, steel as blade, voice, whoosh
from instruments import big_drum, flute, hum, kalimba, string
from lurkers import bell
from rogues import voice as shout
from sounds import creak, dice, knock, layers, mallet, normal, tap, thump
from synth import band, canvas, curve, fade, low_pass, noise, put, recording, room, sine, struck, time


def rising(length, low, high, seed):
    """Everything leans forward, and then it's gone."""
    air = normal(whoosh(length, 3200, dice(seed)))
    tone = sum(sine(curve(length, (0, f * low), (length, f * high))) for f in (1, 1.5, 2.01, 3.02))
    swell = curve(length, (0, 0), (length * 0.5, 0.2), (length - 0.03, 1), (length, 0))
    return layers((0, 0.6, normal(tone) * swell), (0, 0.5, air * swell))


def dream_ends():
    return room(rising(2.5, 110, 440, 'dream'), 0.3, 1.0)


def world_tips():
    """From flat to deep: three seconds up, then the ground is somewhere else."""
    return room(layers((0, 0.8, rising(3.0, 55, 440, 'tips')), (3.0, 1, big_drum(1.6)), (3.0, 0.5, normal(struck([(73.4, 1, 1.8), (110, 0.8, 1.4), (220.5, 0.4, 0.8)], 4, dice('deep'))))), 0.4, 2.4)


def suspense():
    """He leans in, and it gets close."""
    notes = sum(sine(f * curve(5, (0, 1), (5, 1.06))) for f in (73.4, 77.8, 146.8, 155.6))
    return room(normal(notes * curve(5, (0, 0), (3.5, 0.7), (4.9, 1), (5, 0))), 0.3, 1.4)


def zoom():
    """Through the eye of a crow, for eight seconds."""
    return room(layers((0, 1, rising(8, 41, 660, 'zoom')), (8, 0.6, bell(880, dice('zoomed'), 3))), 0.35, 1.8)


# Portals, doors, ground.


def portal_opens():
    notes = [(0.12 * i, 0.3 + 0.05 * i, kalimba(note)) for i, note in enumerate((62, 69, 74, 77, 81, 86))]
    swirl = normal(whoosh(2.6, 2600, dice('swirl')) * (0.6 + 0.4 * np.sin(2 * np.pi * 6 * time(2.6))))
    return room(layers((0, 0.8, thump(50, 0.6, 2.6, 0.16)), (0, 0.6, swirl), *notes, (0, 0.4, normal(sum(sine(f * np.ones(int(2.4 * 48000))) for f in (73.4, 110.3, 147.2)) * curve(2.4, (0, 0), (0.3, 1), (2.4, 0))))), 0.4, 1.8)


def portal_closes():
    notes = [(0.1 * i, 0.5 - 0.05 * i, kalimba(note)) for i, note in enumerate((86, 81, 77, 74, 69, 62))]
    return room(layers((0, 0.7, normal(whoosh(0.8, 2400, dice('shuts')))), *notes, (0.7, 0.8, thump(55, 0.4, 2, 0.1))), 0.35, 1.4)


def ground_shakes():
    r = dice('shakes')
    length = 1.4
    return room(layers((0, 1, normal(low_pass(noise(length, r), 120) * curve(length, (0, 0), (0.08, 1), (0.8, 0.6), (length, 0)))), (0, 0.35, normal(grind(length, r, 120, 1500)))), 0.15, 0.6)


def rumble():
    """The world closes. Goes round."""
    length = 4
    r = dice('rumble')
    deep = low_pass(noise(length, r), 95, 3, loop=True)
    stones = band(noise(length, r), 160, 900, loop=True) * (0.55 + 0.45 * np.sin(2 * np.pi * time(length) * 0.75)) ** 2
    return normal(deep) + 0.25 * normal(stones)


def great_door_shuts():
    r = dice('great door')
    return room(layers((0, 1, big_drum(1.6, 1)), (0, 0.8, knock(0.35, r, 2.5)), (0, 0.5, normal(blade(150, r, 4))), (0.05, 0.4, normal(grind(0.7, r, 120, 1400))), (0.35, 0.35, knock(0.5, r, 2))), 0.6, 3.0)


def cage_opens():
    r = dice('cage')
    return room(layers((0, 0.7, normal(blade(700, r))), (0.15, 0.5, normal(creak(0.9, r, 60, 210))), (1.05, 0.8, normal(blade(420, r, 1.8))), (1.05, 0.6, thump(70, 0.3, 1.8, 0.07))), 0.2, 0.8)


def wall_is_hit():
    r = dice('nose')
    return room(layers((0, 1, thump(85, 0.25, 1.8, 0.06)), (0, 0.7, normal(tap(0.1, 0.015, r, 200, 2500))), (0.05, 0.3, mallet(62, 0.5, 0.2))), 0.12, 0.4)


# The machine, its tapes, and what breaks in.


def machine_wakes():
    """A switch, a hum, and three notes out of a question."""
    r = dice('switch')
    t = time(2.4)
    buzz = sum(np.sin(2 * np.pi * 50 * k * t) / k for k in (1, 2, 3, 5, 7)) * curve(2.4, (0, 0), (0.2, 1), (2.4, 0))
    return room(layers((0, 0.6, normal(tap(0.05, 0.006, r, 900, 6000))), (0.02, 0.35, normal(buzz)), *[(0.5 + 0.35 * i, 0.6, kalimba(note)) for i, note in enumerate((69, 74, 76))]), 0.25, 1.0)


def machine_wakes_wrong():
    """The same, to somebody who thought he was alone."""
    t = time(2.6)
    flicker = (np.sin(2 * np.pi * 7.3 * t) * np.sin(2 * np.pi * 3.1 * t) > 0.1).astype(float)
    buzz = sum(np.sin(2 * np.pi * 52 * k * t) / k ** 0.7 for k in range(1, 9)) * low_pass(flicker, 400) * curve(2.6, (0, 0), (0.05, 1), (2.6, 0))
    return room(layers((0, 0.8, normal(buzz)), (0, 0.7, big_drum()), *[(0.9 + 0.25 * i, 0.7, kalimba(note)) for i, note in enumerate((69, 74, 75))]), 0.35, 1.6)


def cut_up(sound, seed, steps=14):
    """The same moment again and again, forwards and backwards."""
    r = dice(seed)
    size = int(0.055 * 48000)
    pieces = []
    for _ in range(steps):
        start = int(r.integers(0, len(sound) - size))
        piece = sound[start:start + size] * fade(size / 48000 + 1e-6, 0.002, 1e9)[:size]
        pieces.append(piece[::-1] if r.random() < 0.4 else piece)
    return np.concatenate(pieces)


def glitch():
    source = normal(sine(curve(0.6, (0, 900), (0.6, 220))) + 0.6 * noise(0.6, dice('tear')) * 0.3)
    return room(cut_up(source, 'glitch'), 0.08, 0.3)


def glitch_shouts():
    return room(layers((0, 1, normal(cut_up(shout(0.7, ((0, 240), (0.2, 420), (0.7, 180)), 900, 0.2, 'shouts'), 'shouted', 18))), (0, 0.6, thump(60, 0.4, 2.2, 0.1))), 0.12, 0.5)


def part_fixed():
    r = dice('fixed')
    ratchet = [(i * 0.07, 0.5, normal(struck([(1300 + 60 * i, 1, 0.01), (2900, 0.5, 0.006)], 0.06, r))) for i in range(7)]
    return room(layers(*ratchet, (0.6, 0.8, normal(blade(640, r, 0.8))), *[(0.75 + 0.1 * i, 0.5, mallet(note)) for i, note in enumerate((69, 74, 77))]), 0.15, 0.6)


def tape_starts():
    r = dice('tape')
    return room(layers((0, 0.9, normal(struck([(520, 1, 0.02), (1430, 0.6, 0.012)], 0.1, r))), (0.12, 0.4, normal(band(noise(0.7, r), 1800, 7000) * curve(0.7, (0, 0), (0.1, 1), (0.7, 0)))),
                       (0.15, 0.3, sine(curve(0.35, (0, 60), (0.35, 440))) * curve(0.35, (0, 0), (0.2, 1), (0.35, 0)))), 0.05, 0.25)


def tape_stops():
    r = dice('tape stops')
    return room(layers((0, 0.5, normal(sine(curve(0.5, (0, 440), (0.5, 50))) * curve(0.5, (0, 1), (0.4, 0.5), (0.5, 0)))), (0.45, 0.9, normal(struck([(430, 1, 0.025), (1180, 0.6, 0.015)], 0.1, r)))), 0.05, 0.25)


def giant_hand_searches():
    """Something enormous feels its way. Goes round."""
    length = 8
    r = dice('searches')
    deep = low_pass(noise(length, r), 130, 3, loop=True) * (0.6 + 0.4 * np.sin(2 * np.pi * time(length) / 4))
    tone = sum(np.sin(2 * np.pi * f * time(length)) for f in (36.75, 55.125, 73.5, 77.875))
    mix = normal(deep) + 0.5 * normal(tone)
    return mix


# People.


def caught():
    r = dice('caught')
    return room(layers((0, 0.9, normal(tap(0.08, 0.014, r, 400, 4000))), (0, 0.7, thump(100, 0.2, 1.7, 0.05)), (0.05, 0.4, normal(creak(0.4, r, 30, 80)))), 0.12, 0.5)


def flailing():
    """Arms and legs. Goes round."""
    mix = canvas(1.2)
    for i in range(6):
        put(mix, normal(whoosh(0.22, 1300 + 250 * (i % 3), dice('flail', i))), i * 0.2, 0.7, (-0.5, 0.4)[i % 2], loop=True)
        put(mix, normal(band(noise(0.08, dice('cloth', i)), 900, 4500) * fade(0.08, 0.01, 0.03)), i * 0.2 + 0.1, 0.25, loop=True)
    return mix


def cut():
    """The picture goes, and so does everything else for a moment."""
    return room(layers((0, 0.8, normal(tap(0.05, 0.008, dice('cut'), 300, 2400))), (0, 0.7, thump(70, 0.2, 1.6, 0.05))), 0.05, 0.2, 2500)


def spotlight():
    r = dice('spotlight')
    return room(layers((0, 1, normal(struck([(300, 1, 0.05), (710, 0.7, 0.04), (1650, 0.4, 0.02)], 0.2, r))), (0, 0.8, thump(75, 0.3, 1.7, 0.07))), 0.7, 2.6)


def lights_on():
    return room(layers((0, 0.8, normal(tap(0.05, 0.006, dice('light'), 900, 6000))), (0.03, 0.4, mallet(86, 0.3, 0.1))), 0.12, 0.5)


def coins_paid():
    r = dice('paid')
    return room(layers(*[(at, 0.6, bell(pitch, r, 0.6)) for at, pitch in ((0, 1760), (0.05, 2093), (0.11, 1568), (0.2, 2349))], (0.28, 0.5, mallet(81, 0.4, 0.1))), 0.1, 0.4)


def no_money():
    return room(layers((0, 0.8, knock(1.1, dice('purse'))), (0.14, 0.8, mallet(65, 0.2, 0.05)), (0.26, 0.8, mallet(62, 0.3, 0.08))), 0.1, 0.4)


def right_answer():
    return room(layers(*[(0.09 * i, 0.7, mallet(note, 0.4, 0.1)) for i, note in enumerate((74, 77, 81, 86))]), 0.15, 0.6)


def wrong_answer():
    r = dice('wrong')
    return room(layers((0, 0.8, normal(voice(60, 85, 0.5, r, 380) * curve(0.5, (0, 0), (0.05, 1), (0.5, 0)))), (0, 0.6, mallet(57, 0.4, 0.12)), (0.18, 0.7, mallet(53, 0.5, 0.16))), 0.15, 0.6)


def somebody_runs_past():
    r = dice('past')
    return room(layers((0, 0.8, normal(whoosh(0.45, 2200, r))), *[(0.05 + i * 0.07, 0.5, thump(110, 0.1, 1.5, 0.03)) for i in range(5)]), 0.1, 0.4)


def armor_changes():
    r = dice('armor')
    return room(layers((0, 0.5, normal(band(noise(0.2, r), 700, 4500) * fade(0.2, 0.04, 0.06))), (0.12, 0.7, normal(blade(880, r, 0.6))), (0.25, 0.5, normal(blade(1050, r, 0.5)))), 0.1, 0.4)


def train_passes():
    """Far, here, gone. Four seconds."""
    length = 4
    r = dice('train')
    near = np.exp(-((time(length) - 1.6) / 0.75) ** 2)
    pitch = 1 + 0.12 * np.tanh((1.6 - time(length)) * 3)
    horn = sum(sine(f * pitch) for f in (349, 440, 587)) * curve(length, (0, 0.2), (1.0, 1), (1.7, 0.8), (length, 0))
    iron = canvas(length)
    for i in range(40):
        put(iron, normal(blade(340 + 40 * (i % 4), dice('rail', i), 0.5)), 0.08 + i * 0.095, 0.5)
    mix = np.stack([normal(low_pass(noise(length, r), 700)) * near] * 2, axis=1) + 0.5 * iron[:len(near)] * near[:, None] + 0.5 * (normal(horn) * (0.15 + 0.85 * near))[:, None]
    return room(mix * curve(length, (0, 0), (0.3, 1), (3.6, 1), (length, 0))[:, None], 0.2, 1.0)


# Friends are known by their part of the tune.


def friend_tune(instrument, notes, seconds=0.24):
    """(beat, note) pairs over two soft chords."""
    def make():
        last = notes[-1][0] * seconds
        under = [(last * half, 0.22, string(note, 2.4, 0.6)) for half, chord in ((0, (50, 57)), (1, (53, 60, 69))) for note in chord]
        return room(layers(*[(beat * seconds, 0.6, instrument(note)) for beat, note in notes], *under), 0.4, 1.6)
    return make


def alice_hums():
    """From the other side of something."""
    beat = 60 / 72
    tune = ((1.5, 69), (0.5, 67), (1, 65), (1, 64), (2.4, 62))
    notes, at = [], 0.1
    for beats, note in tune:
        notes.append((at, beats * beat, note, 0.8))
        at += beats * beat
    return room(low_pass(hum(notes, at + 0.4), 1500), 0.5, 2.2)


for make, level in (
        (dream_ends, -16), (world_tips, -14), (suspense, -17), (zoom, -15), (portal_opens, -16), (portal_closes, -18), (ground_shakes, -17), (great_door_shuts, -15),
        (cage_opens, -18), (wall_is_hit, -17), (machine_wakes, -18), (machine_wakes_wrong, -15), (glitch, -18), (glitch_shouts, -16), (part_fixed, -18), (tape_starts, -21), (tape_stops, -21),
        (caught, -18), (cut, -24), (spotlight, -17), (lights_on, -21), (coins_paid, -20), (no_money, -21), (right_answer, -18), (wrong_answer, -18), (somebody_runs_past, -19), (armor_changes, -20),
        (train_passes, -14), (alice_hums, -19)):
    recording('sounds/' + make.__name__, make, level, quality=4)
for make, level in ((rumble, -22), (flailing, -22), (giant_hand_searches, -22)):
    recording('sounds/' + make.__name__, make, level, quality=3, loop=True)
for name, instrument, notes in (
        ('riviz', string, ((0, 72), (0.5, 77), (1, 81), (1.5, 84), (2.5, 81), (3, 79))),
        ('joxxi', kalimba, ((0, 67), (0.5, 69), (1, 72), (1.5, 74), (3, 81))),
        ('rodazu', lambda note: flute([(0.02, 0.5 if note != 65 else 1.0, note, 0.8)], 1.3), ((0, 69), (1, 67), (2, 65), (4.6, 69), (5.6, 67), (6.6, 65)))):
    recording('sounds/%s_joins' % name, friend_tune(instrument, notes), -16, quality=4)
