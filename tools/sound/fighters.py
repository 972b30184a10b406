"""Stone, iron, a blade and a beast: those who fight in four directions."""
import numpy as np

from sounds import dice, layers, normal, tap, thump
from synth import band, body, curve, fade, grains, low_pass, noise, recording, room, sine, struck, time, wind


def grind(length, r, low=180, high=1500):
    """Stone on stone."""
    stones = grains(length, int(170 * length), 0.016, r)
    return band(stones + 0.5 * noise(length, r), low, high) * curve(length, (0, 0), (length * 0.25, 1), (length * 0.8, 0.7), (length, 0))


def steel(pitch, r, decay=1.0):
    return struck([(pitch, 1, 0.16 * decay), (pitch * 1.52, 0.7, 0.12 * decay), (pitch * 2.67, 0.55, 0.08 * decay), (pitch * 4.1, 0.3, 0.04 * decay)], 0.5, r)


def whoosh(length, top, r):
    return wind(curve(length, (0, 300), (length * 0.6, top), (length, 500)), top * 0.35, r) * curve(length, (0, 0), (length * 0.6, 1), (length, 0))


def hit_stone():
    r = dice('stone')
    return room(layers((0, 0.7, normal(steel(690, r, 0.35))), (0, 0.8, normal(tap(0.12, 0.02, r, 600, 4500))), (0, 0.6, thump(120, 0.12, 1.5, 0.03))), 0.1, 0.4)


def golem_wakes():
    r = dice('wakes')
    t = time(1.4)
    eye = sine(110 + 220 * (t / 1.4) ** 2) * curve(1.4, (0, 0), (0.9, 0.8), (1.4, 0))
    return room(layers((0, 0.8, normal(grind(1.2, r))), (0, 0.3, eye), (0.95, 0.9, thump(52, 0.4, 1.6, 0.11))), 0.25, 0.9)


def golem_step():
    r = dice('golem step')
    return room(layers((0, 0.9, thump(58, 0.28, 1.7, 0.06)), (0.01, 0.4, normal(grind(0.14, r, 250, 2200)))), 0.12, 0.4)


def golem_lifts():
    """The blade goes up: stone grinds, higher and higher."""
    r = dice('lifts')
    t = time(0.5)
    return room(layers((0, 0.6, normal(grind(0.5, r, 300, 2400))), (0, 0.4, sine(130 + 260 * t) * curve(0.5, (0, 0), (0.4, 0.7), (0.5, 0)))), 0.15, 0.4)


def golem_strikes():
    r = dice('strikes')
    return room(layers((0, 0.5, normal(whoosh(0.2, 1500, r))), (0.06, 1, thump(46, 0.5, 2.2, 0.12)), (0.06, 0.5, normal(steel(520, r))),
                       (0.07, 0.5, normal(tap(0.3, 0.07, r, 150, 1800)))), 0.2, 0.8)


def golem_falls():
    r = dice('falls')
    parts = [(at, loud, thump(50 + 12 * i, 0.35, 1.7, 0.08)) for i, (at, loud) in enumerate(((0.05, 0.7), (0.3, 1), (0.52, 0.6), (0.68, 0.4)))]
    return room(layers((0, 0.8, normal(grind(0.95, r, 140, 1900))), *parts), 0.25, 1.0)


def thruster():
    r = dice('thruster')
    roar = low_pass(noise(0.7, r), 1600) * curve(0.7, (0, 0), (0.04, 1), (0.35, 0.6), (0.7, 0))
    return room(layers((0, 0.8, normal(roar)), (0, 0.4, thump(70, 0.3, 2, 0.08))), 0.12, 0.4)


def wheel_brakes():
    r = dice('brakes')
    t = time(0.6)
    squeal = sum(sine((1250 - 500 * t) * k + 9 * np.sin(70 * t)) / k for k in (1, 1.5, 2.1))
    return room(layers((0, 0.35, normal(squeal * curve(0.6, (0, 0), (0.05, 1), (0.4, 0.6), (0.6, 0)))), (0, 0.7, normal(grind(0.6, r, 700, 5000)))), 0.12, 0.4)


def wheel_spins_up():
    """Sand flies before it goes anywhere."""
    r = dice('spins')
    t = time(0.65)
    whine = sum(sine((180 + 900 * t * t / 0.42) * k) / k for k in (1, 2, 3.02))
    return room(layers((0, 0.45, normal(whine * curve(0.65, (0, 0), (0.5, 1), (0.65, 0)))), (0, 0.7, normal(grind(0.65, r, 500, 3800)))), 0.12, 0.4)


def missile_starts():
    r = dice('missile')
    return room(layers((0, 0.9, normal(whoosh(0.55, 2300, r))), (0, 0.6, thump(95, 0.2, 2.4, 0.05))), 0.12, 0.5)


def missile_bursts():
    r = dice('bursts')
    puff = low_pass(noise(0.5, r), 2400) * fade(0.5, 0.002, 0.09)
    return room(layers((0, 0.9, normal(puff)), (0, 0.9, thump(60, 0.4, 3, 0.08))), 0.2, 0.6)


def sword_drawn():
    """A thin blade leaves its sheath, and rings."""
    r = dice('drawn')
    slide = band(noise(0.3, r), 2500, 9000) * curve(0.3, (0, 0), (0.22, 1), (0.3, 0))
    return room(layers((0, 0.35, normal(slide)), (0.2, 0.6, normal(steel(1650, r, 1.4)))), 0.15, 0.5)


def sword_lunges():
    r = dice('lunge')
    return room(layers((0, 0.9, normal(whoosh(0.22, 3400, r))), (0.05, 0.25, normal(steel(2100, r, 0.5)))), 0.1, 0.3)


def voice(low, high, length, r, mouth):
    """A throat larger than a man's."""
    pitch = curve(length, (0, low), (length * 0.35, high), (length, low * 0.8))
    pitch = pitch * (1 + 0.07 * low_pass(noise(length, r), 60) / 0.05)
    return body(band(sum(sine(pitch * k) / k ** 0.7 for k in range(1, 16)), 50, 2400), (mouth, 6, 0.4), (mouth * 2.6, 5, 0.3))


def beast_rises():
    r = dice('rises')
    return room(layers((0, 0.8, normal(voice(48, 92, 1.7, r, 330) * curve(1.7, (0, 0), (0.5, 0.6), (1, 1), (1.7, 0)))),
                       (0, 0.35, normal(whoosh(1.7, 700, r)))), 0.35, 1.4)


def beast_breathes_in():
    r = dice('breath')
    return room(layers((0, 0.9, normal(whoosh(0.45, 1300, r))), (0, 0.5, normal(voice(95, 140, 0.45, r, 600) * curve(0.45, (0, 0), (0.38, 1), (0.45, 0))))), 0.2, 0.5)


def beast_strikes():
    r = dice('claws')
    return room(layers((0, 0.9, normal(voice(110, 190, 0.5, r, 700) * curve(0.5, (0, 0), (0.03, 1), (0.5, 0)))),
                       (0.02, 0.6, normal(whoosh(0.25, 2200, r))), (0.06, 0.6, thump(60, 0.3, 2, 0.08))), 0.2, 0.7)


def beast_hum():
    """Goes round without a seam: each tone runs through a whole number of times."""
    t = time(4)
    hum = sum(loud * sine(f * np.ones(len(t))) * (0.7 + 0.3 * np.sin(2 * np.pi * slow * t / 4)) for f, loud, slow in
              ((55, 1, 1), (55.5, 0.8, 2), (82.5, 0.5, 3), (110.25, 0.35, 2), (165, 0.18, 5)))
    return hum


for name, sound, level in (
        ('hit_stone', hit_stone, -19), ('golem_wakes', golem_wakes, -18), ('golem_step', golem_step, -22), ('golem_lifts', golem_lifts, -20), ('golem_strikes', golem_strikes, -16),
        ('golem_falls', golem_falls, -17), ('thruster', thruster, -20), ('wheel_brakes', wheel_brakes, -22), ('wheel_spins_up', wheel_spins_up, -20), ('missile_starts', missile_starts, -19),
        ('missile_bursts', missile_bursts, -18), ('sword_drawn', sword_drawn, -21), ('sword_lunges', sword_lunges, -18),
        ('beast_rises', beast_rises, -17), ('beast_breathes_in', beast_breathes_in, -19), ('beast_strikes', beast_strikes, -16)):
    recording('sounds/' + name, sound, level)
recording('sounds/beast_hum', beast_hum, -27, loop=True)
