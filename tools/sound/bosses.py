"""What bosses are heard by. Each announces its blows with a sound of its own, louder than the music; blows are low and
short, so that the next announcement is heard."""
import numpy as np

from fighters import grind, steel as blade, voice, whoosh
from instruments import big_drum, frequency, kalimba, music_box, page, tick, toy_piano
from lurkers import bell
from rogues import voice as shout
from sounds import creak, dice, hit_soft, knock, layers, mallet, normal, sum_bubbles, tap, thump
from synth import band, canvas, curve, fade, grains, low_pass, noise, put, recording, room, sine, struck, time

# Squirrel. All of him is slow.


def squirrel_notices():
    r = dice('squirrel')
    return room(layers((0, 0.8, normal(voice(52, 70, 0.9, r, 300) * curve(0.9, (0, 0), (0.2, 1), (0.9, 0)))), (0.1, 0.5, big_drum())), 0.2, 0.8)


def squirrel_draws_back():
    """Knuckles, one after the other, and a breath."""
    r = dice('knuckles')
    cracks = [(0.08 + 0.13 * i, 0.5 + 0.1 * i, normal(struck([(700 - 60 * i, 1, 0.012), (1500, 0.5, 0.006)], 0.08, r))) for i in range(4)]
    return room(layers(*cracks, (0, 0.6, normal(whoosh(0.8, 700, r)))), 0.12, 0.4)


def squirrel_punches():
    r = dice('punch')
    return room(layers((0, 0.5, normal(whoosh(0.18, 1400, r))), (0.05, 1, thump(44, 0.5, 2.6, 0.12)), (0.05, 0.5, normal(tap(0.15, 0.03, r, 150, 1800)))), 0.15, 0.5)


def squirrel_chatters():
    """Far too high for him. Goes round."""
    mix = canvas(2)
    for at in (0.1, 0.2, 0.3, 0.62, 0.72, 1.2, 1.3, 1.4, 1.5):
        put(mix, shout(0.07, ((0, 1500), (0.03, 2100), (0.07, 1300)), 2600, 0.05, 'chatter%d' % (at * 10)), at, 0.5, loop=True)
    return mix


# Flamingo. What falls whistles.


def flamingo_head_falls():
    length = 0.9
    tone = sine(curve(length, (0, 1900), (length, 420)) + 14 * np.sin(2 * np.pi * 7 * time(length)))
    air = whoosh(length, 1800, dice('falls'))
    return room(layers((0, 0.7, tone * curve(length, (0, 0), (0.1, 0.35), (0.8, 1), (length, 0))), (0, 0.5, normal(air))), 0.12, 0.5)


def flamingo_head_lands():
    r = dice('beak')
    return room(layers((0, 1, thump(50, 0.45, 2.2, 0.11)), (0, 0.6, knock(0.7, r)), (0.02, 0.4, normal(low_pass(noise(0.4, r), 900) * fade(0.4, 0.01, 0.09))),
                       (0.16, 0.4, shout(0.3, ((0, 520), (0.1, 640), (0.3, 380)), 1100, 0.15, 'honk'))), 0.15, 0.5)


def flamingo_steps():
    r = dice('foot')
    return room(layers((0, 1, thump(58, 0.3, 1.8, 0.08)), (0, 0.35, normal(band(grains(0.25, 30, 0.02, r), 300, 2500)))), 0.1, 0.4)


def flamingo_is_hit():
    return room(layers((0, 0.8, shout(0.35, ((0, 700), (0.08, 980), (0.35, 480)), 1300, 0.2, 'squawk')), (0, 0.5, thump(110, 0.15, 1.7, 0.04))), 0.12, 0.5)


# Library eye. A book that reads back.


def pages(count, gap, seed, rising=0.0):
    return [(i * gap, 0.5 + rising * i, page((i * 5 + seed) % 7)) for i in range(count)]


def eye_opens():
    return room(layers((0, 0.9, thump(70, 0.4, 1.8, 0.1)), (0.05, 0.4, normal(creak(0.7, dice('lids'), 30, 80))), *[(0.5 + a, v, s) for a, v, s in pages(14, 0.05, 1, 0.03)],
                       (0.8, 0.5, music_box(69)), (0.95, 0.5, music_box(74)), (1.1, 0.6, music_box(81))), 0.25, 1.2)


def eye_rises():
    """It has found the line it was looking for."""
    length = 0.8
    tone = sine(curve(length, (0, 220), (length, 880))) + 0.4 * sine(curve(length, (0, 331), (length, 1323)))
    return room(layers((0, 0.7, normal(tone) * curve(length, (0, 0), (0.65, 1), (length, 0))), *pages(9, 0.08, 3, 0.04)), 0.15, 0.6)


def eye_slams():
    """Shut, like a heavy book."""
    r = dice('shut')
    return room(layers((0, 1, thump(56, 0.45, 2.2, 0.1)), (0, 0.8, normal(tap(0.1, 0.016, r, 200, 3000))), (0.03, 0.4, page(2)), (0.1, 0.25, page(5))), 0.15, 0.6)


def eye_narrows():
    length = 1.0
    r = dice('iris')
    blades = sum(np.roll(normal(np.pad(struck([(2300 + 90 * i, 1, 0.01)], 0.05, r), (0, int(length * 48000) - 2400))), int(i * 4300)) for i in range(10))
    tone = sine(curve(length, (0, 523), (length, 1046))) * curve(length, (0, 0), (0.9, 1), (length, 0))
    return room(layers((0, 0.6, tone), (0, 0.35, blades)), 0.15, 0.6)


def eye_reads():
    """Each shot is a word."""
    return room(layers((0, 0.8, page(1)), (0, 0.7, sine(curve(0.2, (0, 1400), (0.2, 500))) * fade(0.2, 0.002, 0.05))), 0.12, 0.4)


def eye_dashes():
    return room(layers((0, 0.9, normal(whoosh(0.4, 2400, dice('dash')))), *pages(5, 0.05, 4)), 0.1, 0.4)


def eye_changes():
    return room(layers((0, 0.6, shout(0.9, ((0, 180), (0.3, 320), (0.9, 140)), 620, 0.12, 'cry')), *pages(20, 0.045, 2), (0, 0.6, thump(60, 0.4, 2, 0.1))), 0.3, 1.2)


def eye_closes():
    """The end of the last page."""
    notes = [(0.9 + 0.28 * i, 0.6, music_box(note)) for i, note in enumerate((81, 77, 74, 69))]
    return room(layers(*pages(26, 0.05, 6), *notes, (2.1, 0.9, thump(62, 0.5, 1.8, 0.12))), 0.35, 1.6)


# Mask boss. His spear is a clock.


def mask_wakes():
    r = dice('mask')
    return room(layers((0, 0.8, normal(voice(60, 105, 1.3, r, 420) * curve(1.3, (0, 0), (0.4, 1), (1.3, 0)))), (0.2, 0.6, knock(0.5, r, 1.6)), (0.7, 0.7, knock(0.45, r, 1.6))), 0.3, 1.2)


def mask_roars():
    r = dice('roar')
    return room(layers((0, 1, normal(voice(70, 150, 1.6, r, 560) * curve(1.6, (0, 0), (0.15, 1), (1, 0.8), (1.6, 0)))), (0, 0.4, normal(band(noise(1.4, r), 300, 2500) * curve(1.4, (0, 0), (0.2, 1), (1.4, 0))))), 0.35, 1.5)


def spear_ticks():
    """Four ticks and a turn, a second long. Goes round."""
    mix = canvas(1)
    for beat in range(4):
        put(mix, normal(tick(beat % 2)), beat / 4, 0.7 if beat else 1, loop=True)
        put(mix, normal(whoosh(0.22, 1500, dice('turn', beat))), beat / 4, 0.5, 0.6 if beat % 2 else -0.6, loop=True)
    return mix


def spear_draws_back():
    """The clock is wound up."""
    clicks = [(at, 0.4 + at * 0.6, normal(tick(0))) for at in np.cumsum(np.linspace(0.11, 0.045, 10))]
    return room(layers(*clicks, (0, 0.5, normal(whoosh(0.85, 1100, dice('wound')))), (0.1, 0.5, sine(curve(0.75, (0, 160), (0.75, 480))) * curve(0.75, (0, 0), (0.65, 1), (0.75, 0)))), 0.12, 0.5)


def spear_thrusts():
    r = dice('thrust')
    return room(layers((0, 0.8, normal(whoosh(0.2, 3000, r))), (0.06, 0.8, normal(blade(620, r))), (0.06, 0.9, thump(60, 0.35, 2, 0.08))), 0.2, 0.7)


def spear_lands():
    r = dice('lands')
    return room(layers((0, 0.9, normal(blade(480, r, 2))), (0, 0.8, thump(70, 0.3, 1.8, 0.07)), (0.2, 0.4, normal(blade(530, r))), (0.33, 0.25, normal(blade(560, r)))), 0.25, 1)


# Id. Everything is a toy, and it's yours that breaks.


def id_giggles():
    return room(layers(*[(i * 0.13, 0.8 - 0.1 * i, shout(0.1, ((0, 640 - 40 * i), (0.03, 800 - 45 * i), (0.1, 560 - 40 * i)), 1400, 0.03, 'giggle%d' % i)) for i in range(5)]), 0.2, 0.7)


def id_vanishes():
    """His tune, too quick to follow."""
    notes = [(i * 0.05, 0.6, toy_piano(note, 0.6)) for i, note in enumerate((89, 88, 86, 81))]
    return room(layers(*notes, (0, 0.6, normal(whoosh(0.3, 3200, dice('gone'))))), 0.2, 0.6)


def id_counts():
    """He holds something high: one, two, and you know what comes."""
    return room(layers((0, 0.6, toy_piano(77)), (0.22, 0.75, toy_piano(78)), (0.44, 0.95, toy_piano(83)), (0.44, 0.6, toy_piano(84))), 0.2, 0.7)


def id_throws():
    return room(layers((0, 0.9, normal(whoosh(0.3, 2600, dice('throw')))), (0, 0.5, shout(0.16, ((0, 500), (0.16, 900)), 1300, 0.02, 'hup'))), 0.1, 0.4)


def id_hands_rise():
    length = 0.8
    return room(layers((0, 0.8, normal(voice(45, 100, length, dice('hands'), 300) * curve(length, (0, 0), (0.7, 1), (length, 0)))), (0, 0.5, normal(creak(length, dice('fingers'), 25, 90)))), 0.2, 0.6)


def id_hands_slam():
    r = dice('palms')
    return room(layers((0, 1, big_drum(1.2)), (0, 0.7, normal(tap(0.12, 0.02, r, 250, 2600))), (0.02, 0.35, toy_piano(53)), (0.02, 0.35, toy_piano(54))), 0.2, 0.8)


def id_hands_run():
    """Fingers on a table, many and quick. Goes round."""
    mix = canvas(0.8)
    for i in range(10):
        put(mix, knock((0.62, 0.7, 0.8, 0.9, 0.66)[i % 5], dice('finger', i), 0.6), i * 0.08, 0.7 if i % 5 else 1, (i % 5 - 2) * 0.2, loop=True)
        put(mix, thump(60, 0.1, 1.5, 0.03), i * 0.08, 0.5, loop=True)
    return mix


def id_is_hit():
    """Somebody stepped on the keys."""
    return room(layers((0, 0.9, hit_soft()), (0.01, 0.5, toy_piano(77, 0.4)), (0.01, 0.45, toy_piano(76, 0.4)), (0.09, 0.3, toy_piano(74, 0.4))), 0.1, 0.5)


def id_loses():
    """The music box is dropped."""
    notes = [(at, 0.6, toy_piano(note)) for at, note in ((0, 77), (0.15, 76), (0.35, 74), (0.65, 69), (1.15, 63))]
    return room(layers(*notes, (1.15, 0.6, normal(struck([(900, 1, 0.06), (2310, 0.7, 0.1), (3870, 0.4, 0.05)], 0.5, dice('dropped')))), (1.2, 0.5, thump(80, 0.3, 1.8, 0.07))), 0.3, 1.2)


# Fort Joxxi.


def toy_thrown():
    return room(layers((0, 0.8, normal(whoosh(0.3, 1900, dice('toy')))), (0.02, 0.5, mallet(84, 0.2, 0.04))), 0.08, 0.3)


def toy_lands():
    r = dice('toy lands')
    return room(layers((0, 0.8, knock(1.4, r, 0.7)), (0.09, 0.4, knock(1.7, r, 0.6)), (0, 0.5, thump(95, 0.15, 1.6, 0.04))), 0.08, 0.3)


def toy_ready():
    """Her arm goes up; something in it squeaks."""
    return room(layers((0, 0.7, normal(sine(curve(0.35, (0, 620), (0.2, 980), (0.35, 940))) * fade(0.35, 0.02, 0.2))), (0, 0.5, normal(whoosh(0.35, 1200, dice('arm'))))), 0.08, 0.3)


def fort_cracks():
    r = dice('planks')
    return room(layers((0, 1, knock(0.7, r)), (0.07, 0.7, knock(1.0, r)), (0.2, 0.5, knock(0.85, r)), (0.34, 0.4, knock(1.3, r)), (0, 0.5, normal(creak(0.4, r)))), 0.12, 0.5)


# Sad machine. Each part holds a note.


def machine_hum(note):
    """Goes round: every tone runs through a whole number of times in its four seconds."""
    def make():
        length = 4
        f = round(frequency(note) * length) / length
        t = time(length)
        return sum(loud * np.sin(2 * np.pi * f * k * t) * (0.75 + 0.25 * np.sin(2 * np.pi * slow * t / length)) for k, loud, slow in ((1, 1, 1), (2, 0.35, 2), (3, 0.22, 3), (5, 0.07, 1)))
    return make


def crusher_aims():
    """Two beeps and a chain."""
    r = dice('chain')
    links = [(i * 0.05, 0.3, normal(struck([(1900 + 200 * (i % 3), 1, 0.01), (3900, 0.4, 0.006)], 0.06, r))) for i in range(10)]
    return room(layers((0, 0.7, mallet(81, 0.12, 0.05)), (0.25, 0.9, mallet(81, 0.2, 0.08)), *links), 0.15, 0.5)


def crusher_lands():
    r = dice('crusher')
    return room(layers((0, 1, big_drum(1.2)), (0, 0.7, normal(blade(210, r, 2.2))), (0.02, 0.5, normal(tap(0.25, 0.05, r, 200, 3500)))), 0.25, 0.9)


def machine_shoots():
    return room(layers((0, 0.8, sine(curve(0.3, (0, 880), (0.3, 220))) * fade(0.3, 0.002, 0.08)), (0, 0.6, thump(95, 0.2, 2, 0.05)), (0, 0.3, normal(blade(900, dice('rays'), 0.6)))), 0.15, 0.5)


def laser_charges():
    """Rises while it aims; the last 0.75 seconds it stands still, and so should the aim."""
    length = 4.25
    pitch = curve(length, (0, 110), (3.5, 880), (length, 880))
    tone = sine(pitch) + 0.5 * sine(pitch * 1.5) + 0.3 * sine(pitch * 2.01)
    beat = 0.7 + 0.3 * np.sin(2 * np.pi * np.cumsum(curve(length, (0, 3), (3.5, 14), (length, 22))) / 48000)
    return room(normal(tone * beat) * curve(length, (0, 0), (0.5, 0.25), (3.5, 0.8), (length - 0.02, 1), (length, 0)), 0.15, 0.6)


def laser_fires():
    r = dice('laser')
    length = 1.3
    beam = band(noise(length, r), 180, 5000) + 2 * sum(sine(f * np.ones(int(length * 48000))) for f in (110, 165.5, 221, 880))
    return room(layers((0, 0.9, normal(beam) * curve(length, (0, 0), (0.01, 1), (0.8, 0.7), (length, 0))), (0, 0.9, big_drum(1.2))), 0.2, 0.8)


def machine_struck():
    r = dice('struck')
    return room(layers((0, 1, normal(blade(330, r, 2))), (0, 0.7, thump(75, 0.3, 1.9, 0.07)), (0.08, 0.5, kalimba(69)), (0.2, 0.4, kalimba(68))), 0.25, 1)


def machine_part_dies():
    """Its note runs down."""
    length = 1.6
    pitch = curve(length, (0, 440), (0.3, 430), (length, 70))
    return room(layers((0, 0.7, normal((sine(pitch) + 0.4 * sine(pitch * 2)) * curve(length, (0, 1), (1, 0.6), (length, 0)))), (0, 0.8, thump(70, 0.3, 2, 0.08)), (1.1, 0.6, normal(blade(280, dice('part'), 1.5)))), 0.25, 1)


# Blobs.


def jelly_crouches():
    length = 0.85
    return room(layers((0, 0.8, normal(sine(curve(length, (0, 210), (0.6, 95), (length, 130)) + 9 * np.sin(2 * np.pi * 11 * time(length))) * curve(length, (0, 0), (0.1, 0.8), (0.75, 1), (length, 0)))),
                       (0.1, 0.4, normal(sum_bubbles(0.7, 9, dice('jelly'), 200, 700)))), 0.08, 0.3)


def jelly_leaps():
    t = time(0.4)
    return room(layers((0, 0.8, normal(sine(160 + 900 * t + 30 * np.sin(2 * np.pi * 16 * t)) * fade(0.4, 0.01, 0.2))), (0, 0.4, normal(whoosh(0.35, 1500, dice('leap'))))), 0.08, 0.3)


def gulp():
    r = dice('gulp')
    return room(layers((0, 0.9, normal(sine(curve(0.28, (0, 330), (0.1, 120), (0.2, 240), (0.28, 90))) * fade(0.28, 0.005, 0.15))), (0.02, 0.5, normal(sum_bubbles(0.3, 5, r, 150, 500))), (0.24, 0.6, thump(75, 0.2, 1.6, 0.05))), 0.08, 0.3)


def riviz_whistles():
    """Two fingers in her mouth."""
    length = 0.62
    tone = sine(curve(length, (0, 1500), (0.12, 2350), (0.26, 2300), (0.3, 1500), (0.42, 2700), (length, 2650)))
    air = band(noise(length, dice('whistle')), 1800, 4500)
    return room(normal(tone + 0.12 * air) * curve(length, (0, 0), (0.03, 1), (0.26, 0.9), (0.29, 0.2), (0.34, 1), (0.55, 0.8), (length, 0)), 0.3, 1)


# Rodazu's axe.


def axe_aims():
    """It hangs over you, and the rope of its handle creaks."""
    length = 0.9
    return room(layers((0, 0.6, normal(creak(length, dice('axe'), 40, 170))), (0, 0.6, sine(curve(length, (0, 300), (length, 600))) * curve(length, (0, 0), (0.8, 1), (length, 0))), (0, 0.4, normal(whoosh(length, 900, dice('hangs'))))), 0.15, 0.5)


def axe_slams():
    r = dice('axe slams')
    return room(layers((0, 1, thump(44, 0.55, 2.4, 0.13)), (0, 0.7, normal(blade(410, r, 1.6))), (0.01, 0.7, knock(0.6, r)), (0.03, 0.4, normal(band(grains(0.5, 50, 0.02, r), 250, 3500)))), 0.2, 0.7)


def axe_spins():
    """Three turns a second. Goes round."""
    mix = canvas(1)
    for turn in range(3):
        put(mix, normal(whoosh(0.36, 1900, dice('spins', turn))), turn / 3, 1, (-0.5, 0, 0.5)[turn], loop=True)
    return mix


def rodazu_dodges():
    r = dice('dodges')
    return room(layers((0, 0.8, normal(whoosh(0.25, 1700, r))), (0.1, 0.5, thump(120, 0.12, 1.5, 0.03)), (0, 0.35, shout(0.12, ((0, 420), (0.12, 520)), 900, 0.02, 'hm'))), 0.08, 0.3)


def rodazu_rolls_into_axe():
    r = dice('pocket')
    return room(layers((0, 0.9, bell(523, r, 2)), (0, 0.8, thump(80, 0.25, 1.9, 0.06)), (0.12, 0.6, bell(392, r, 1.5)), (0, 0.5, knock(1.1, r))), 0.2, 0.7)


# The last one.


def giant_charges():
    """Many feet, and a breath as wide as the plain."""
    r = dice('charge')
    feet = [(0.05 + i * 0.105, 0.5 + 0.05 * i, thump(55 + 9 * (i % 3), 0.25, 1.9, 0.06)) for i in range(10)]
    return room(layers((0, 0.8, normal(voice(40, 110, 1.1, r, 330) * curve(1.1, (0, 0), (0.95, 1), (1.1, 0)))), *feet), 0.25, 1)


def giant_face_opens():
    length = 0.78
    return room(layers((0, 0.8, normal(creak(length, dice('grin'), 20, 130))), (0, 0.6, normal(voice(90, 210, length, dice('face'), 700) * curve(length, (0, 0), (0.7, 1), (length, 0))))), 0.2, 0.7)


def giant_face_smashes():
    r = dice('teeth')
    return room(layers((0, 1, big_drum(1.2, 1)), (0, 0.7, normal(tap(0.2, 0.03, r, 200, 3200))), (0.01, 0.5, knock(0.5, r, 1.5))), 0.2, 0.7)


def giant_hand_falls():
    length = 0.6
    return room(layers((0, 1, normal(whoosh(length, 1500, dice('fist')))), (0, 0.5, sine(curve(length, (0, 620), (length, 150))) * curve(length, (0, 0), (0.45, 1), (length, 0)))), 0.12, 0.4)


def giant_hand_smashes():
    r = dice('fist lands')
    return room(layers((0, 1, big_drum(1.4, 2)), (0, 0.6, normal(tap(0.3, 0.06, r, 120, 1800))), (0.03, 0.4, normal(band(grains(0.6, 60, 0.02, r), 250, 3000)))), 0.25, 0.9)


def giant_eyes_out():
    """Cords are drawn out of the dark, for a second."""
    length = 1.0
    pitch = curve(length, (0, 1300), (length, 330))
    return room(layers((0, 0.7, normal((sine(pitch) + sine(pitch * 1.06)) * curve(length, (0, 0), (0.85, 1), (length, 0)))), (0, 0.5, normal(creak(length, dice('cords'), 50, 190)))), 0.2, 0.8)


def giant_spikes():
    r = dice('spikes')
    return room(layers(*[(i * 0.06, 0.8 - 0.08 * i, normal(blade(760 - 60 * i, r, 0.7))) for i in range(6)], (0, 0.8, thump(60, 0.35, 2.2, 0.08))), 0.2, 0.7)


def great_sword_lands():
    """As tall as a tower, and it rings as long as one."""
    r = dice('great sword')
    ring = struck([(73.4, 1, 1.6), (146.9, 0.7, 1.2), (220.3, 0.6, 0.9), (404, 0.4, 0.6), (811, 0.2, 0.25)], 4, r, 0.002)
    return room(layers((0, 1, big_drum(1.6, 3)), (0, 0.8, normal(ring)), (0.03, 0.4, normal(grind(0.9, r, 120, 2000)))), 0.35, 2)


def final_slash():
    """Everything stops for it."""
    r = dice('final')
    return room(layers((0, 0.9, normal(whoosh(0.35, 3800, r))), (0.16, 0.8, normal(struck([(1175, 1, 0.9), (2350, 0.5, 0.6), (3237, 0.4, 0.4)], 2.4, r))), (0.16, 1, thump(48, 0.6, 2.4, 0.15))), 0.4, 2.2)


def flash():
    r = dice('flash')
    return room(layers((0, 0.8, normal(band(noise(0.9, r), 2500, 12000) * fade(0.9, 0.004, 0.18))), (0, 0.7, bell(1760, r, 3))), 0.3, 1.2)


# Relic hearts. They hum five notes, and each slash takes one.

HEART = (50, 57, 62, 69, 77)


def heart_hum(notes):
    return lambda: sum(machine_hum(note)() * 0.8 ** i for i, note in enumerate(HEART[:notes]))


def heart_greets():
    return room(layers(*[(i * 0.12, 0.5, music_box(note)) for i, note in enumerate(HEART[2:] + (81,))]), 0.4, 1.6)


def heart_absorbs():
    """What was in it flows over."""
    length = 2.2
    stream = normal(sum_bubbles(length, 40, dice('flows'), 500, 1800)) * curve(length, (0, 0.2), (1.6, 1), (length, 0))
    notes = [(0.25 * i, 0.35 + 0.05 * i, kalimba(note)) for i, note in enumerate((62, 65, 69, 72, 74, 77, 81))]
    return room(layers((0, 0.4, stream), *notes), 0.4, 1.6)


# Announcements first, then blows, then what else they let hear.
for make, level in (
        (squirrel_draws_back, -14), (flamingo_head_falls, -14), (eye_rises, -14), (eye_narrows, -14), (spear_draws_back, -14), (id_counts, -14), (id_hands_rise, -14),
        (toy_ready, -16), (crusher_aims, -14), (laser_charges, -15), (jelly_crouches, -15), (axe_aims, -14), (giant_charges, -13), (giant_face_opens, -13), (giant_hand_falls, -13),
        (giant_eyes_out, -13),
        (squirrel_punches, -16), (flamingo_head_lands, -15), (eye_slams, -16), (eye_reads, -21), (spear_thrusts, -17), (id_hands_slam, -16), (id_throws, -19), (toy_thrown, -20),
        (toy_lands, -20), (crusher_lands, -15), (machine_shoots, -18), (laser_fires, -15), (jelly_leaps, -18), (axe_slams, -15), (giant_face_smashes, -15), (giant_hand_smashes, -15),
        (giant_spikes, -16), (great_sword_lands, -13), (final_slash, -13),
        (squirrel_notices, -17), (flamingo_steps, -20), (flamingo_is_hit, -18), (eye_opens, -16), (eye_dashes, -19), (eye_changes, -16), (eye_closes, -16), (mask_wakes, -17),
        (mask_roars, -15), (spear_lands, -17), (id_giggles, -18), (id_vanishes, -19), (id_loses, -17), (id_is_hit, -17), (fort_cracks, -18), (machine_struck, -16), (machine_part_dies, -17), (gulp, -17),
        (riviz_whistles, -17), (rodazu_dodges, -19), (rodazu_rolls_into_axe, -17), (flash, -19), (heart_greets, -20), (heart_absorbs, -18)):
    recording('sounds/' + make.__name__, make, level, quality=4)

for make, level in ((squirrel_chatters, -24), (spear_ticks, -20), (id_hands_run, -20), (axe_spins, -20)):
    recording('sounds/' + make.__name__, make, level, quality=3, loop=True)
for part, note in (('crusher', 57), ('turret', 62), ('laser', 64)):
    recording('sounds/%s_hums' % part, machine_hum(note), -26, quality=2, loop=True)
for notes in range(1, 6):
    recording('sounds/heart_hums%d' % notes, heart_hum(notes), -26, quality=2, loop=True)
