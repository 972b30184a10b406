"""How goblins, masked brothers, the duck, the book and their like are heard, and what they throw."""
import numpy as np

from instruments import frequency, pad
from sounds import dice, layers, normal, sum_bubbles, tap, thump
from synth import RATE, band, body, curve, fade, grains, low_pass, noise, recording, room, sine, struck, time, wind


def whoosh(name, length, low, high, peak):
    """Air that is cut; loudest at `peak`."""
    r = dice(name)
    air = wind(curve(length, (0, low), (peak, high), (length, low)), high * 0.2, r)
    return normal(air * curve(length, (0, 0), (peak * 0.5, 0.2), (peak, 1), (length, 0)))


def voice(length, pitch, mouth, rough=0.0, seed='voice'):
    """Somebody small shouts: a buzz through a mouth."""
    f = curve(length, *pitch) * (1 + rough * low_pass(noise(length, dice(seed)), 60)[:int(length * RATE)])
    buzz = sum(sine(f * k) / k for k in range(1, 14))
    return normal(body(low_pass(buzz, 4500), (mouth, 14, 0.3), (mouth * 2.3, 9, 0.3))) * curve(length, (0, 0), (0.02, 1), (length * 0.6, 0.7), (length, 0))


def dagger_spins():
    """Quicker and quicker, until it stops: that is when it comes."""
    parts, at, gap = [], 0.0, 0.13
    while at < 0.62:
        parts.append((at, 0.5 + at, whoosh('spin%d' % len(parts), 0.12, 900, 2600 + 1500 * at, 0.05)))
        at += gap
        gap *= 0.86
    return room(layers(*parts), 0.08, 0.3)


def goblin_dashes():
    return room(layers((0, 0.8, whoosh('dash', 0.3, 600, 3000, 0.07)), (0, 0.6, voice(0.24, ((0, 330), (0.08, 520), (0.24, 300)), 900, 0.05))), 0.1, 0.4)


def goblin_falters():
    return room(layers((0, 0.7, voice(0.2, ((0, 300), (0.2, 190)), 700)), (0.22, 0.5, voice(0.22, ((0, 240), (0.22, 150)), 600))), 0.08, 0.3)


def hammer_swings():
    return room(layers((0, 0.9, voice(0.36, ((0, 120), (0.12, 190), (0.36, 110)), 500, 0.04)), (0.08, 0.7, whoosh('hammer', 0.45, 250, 900, 0.2))), 0.12, 0.5)


def hammer_slams():
    r = dice('slam')
    stones = band(grains(0.5, 60, 0.02, r, curve(0.5, (0, 1), (0.1, 0.5), (0.5, 0))), 300, 4000)
    return room(layers((0, 1, thump(48, 0.5, 2.4, 0.14)), (0, 0.5, normal(tap(0.1, 0.02, r, 120, 2500))), (0.02, 0.4, normal(stones))), 0.2, 0.9, 3500)


def spell_gathers():
    length = 0.7
    hum = sine(curve(length, (0, 180), (length, 720))) + 0.5 * sine(curve(length, (0, 272), (length, 1086)))
    spark = band(grains(length, 70, 0.006, dice('spark'), curve(length, (0, 0.1), (length, 1))), 3000, 11000)
    return room(layers((0, 0.7, normal(hum) * curve(length, (0, 0), (0.5, 0.7), (0.68, 1), (length, 0))), (0, 0.35, normal(spark))), 0.25, 0.9)


def bolt_strikes():
    r = dice('bolt')
    crack = band(noise(0.35, r), 700, 9000) * fade(0.35, 0.001, 0.06)
    return room(layers((0, 0.8, normal(crack)), (0, 0.8, normal(sine(curve(0.4, (0, 1500), (0.4, 180))) * fade(0.4, 0.002, 0.1)))), 0.25, 0.9)


def shot_bursts():
    r = dice('burst')
    return room(layers((0, 0.6, normal(band(noise(0.25, r), 400, 5000) * fade(0.25, 0.001, 0.04))), (0, 0.6, thump(150, 0.2, 2, 0.05))), 0.12, 0.5)


def duck_quacks():
    shout = [(at, 0.9, voice(0.15, ((0, 330), (0.04, 420), (0.15, 290)), 1250, 0.1, 'quack%d' % i)) for i, at in enumerate((0, 0.19, 0.36))]
    return room(layers(*shout), 0.12, 0.5)


def book_opens():
    r = dice('pages')
    pages = [(i * 0.045, 0.4 + 0.04 * i, normal(tap(0.06, 0.015, r, 900, 7000))) for i in range(9)]
    return room(layers((0, 0.6, thump(120, 0.15, 1.6, 0.04)), *pages, (0.42, 0.7, thump(95, 0.2, 1.5, 0.05))), 0.12, 0.5)


def sword_wakes():
    """Steel works itself out of the ground."""
    r = dice('wakes')
    ring = struck([(1180, 1, 0.5), (2710, 0.6, 0.35), (4320, 0.35, 0.2)], 1.0, r, 0.05)
    scrape = band(noise(0.5, r), 1500, 7000) * curve(0.5, (0, 0), (0.1, 0.5), (0.42, 1), (0.5, 0))
    return room(layers((0, 0.5, normal(scrape)), (0.4, 0.7, normal(ring))), 0.2, 0.9)


def sword_leaps():
    return room(layers((0, 0.7, normal(struck([(1480, 1, 0.12), (3390, 0.5, 0.08)], 0.35, dice('leaps')))), (0.02, 0.8, whoosh('leap', 0.35, 500, 2400, 0.15))), 0.1, 0.4)


def stalker_hisses():
    length = 0.9
    breath = band(noise(length, dice('hiss')), 2200, 9000) * curve(length, (0, 0), (0.15, 1), (0.5, 0.5), (length, 0))
    return room(layers((0, 0.5, normal(breath)), (0, 0.6, voice(length, ((0, 75), (0.3, 95), (length, 55)), 380, 0.2))), 0.4, 1.6, 3000)


def puff_squeaks():
    t = time(0.22)
    return room(normal(sine(620 + 420 * np.sin(np.pi * t / 0.22)) * fade(0.22, 0.01, 0.12)), 0.12, 0.4)


def keeper_wails():
    length = 2.4
    many = sum(voice(length, ((0, f * 0.7), (0.7, f), (length, f * 0.5)), 480 + 90 * i, 0.03, 'wail%d' % i) for i, f in enumerate((98, 147, 156, 233)))
    return room(layers((0, 0.8, normal(many)), (0, 0.4, normal(pad(30, 2.0, 0.8, 1.0, 0.4)))), 0.5, 2.4, 4000)


def bubble_pops():
    return room(layers((0, 0.7, normal(sum_bubbles(0.25, 6, dice('pops'), 500, 1500))), (0, 0.6, normal(tap(0.05, 0.008, dice('pop'), 500, 5000)))), 0.08, 0.3)


def bottle_breaks():
    r = dice('glass')
    shards = [(r.uniform(0, 0.12), 0.5, normal(struck([(frequency(96 + 3 * i), 1, 0.05), (frequency(108 + 2 * i), 0.5, 0.03)], 0.25, r))) for i in range(7)]
    return room(layers((0, 0.8, normal(band(noise(0.2, r), 2500, 12000) * fade(0.2, 0.001, 0.04))), *shards), 0.15, 0.5)


for make, level in ((dagger_spins, -20), (goblin_dashes, -17), (goblin_falters, -22), (hammer_swings, -19), (hammer_slams, -15), (spell_gathers, -20),
                    (bolt_strikes, -16), (shot_bursts, -19), (duck_quacks, -18), (book_opens, -19), (sword_wakes, -19), (sword_leaps, -19),
                    (stalker_hisses, -19), (puff_squeaks, -22), (keeper_wails, -17), (bubble_pops, -20), (bottle_breaks, -20)):
    recording('sounds/' + make.__name__, make, level)
