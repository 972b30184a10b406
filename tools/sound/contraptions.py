"""A crow that knows better, and what is heard of lifts and minecarts under way; those two go round without a seam."""
import numpy as np

from rogues import voice
from sounds import dice, layers, normal
from synth import band, canvas, low_pass, noise, put, recording, room, struck


def crow_caws():
    caw = [voice(0.24, ((0, 620), (0.06, 760), (0.24, 480)), 1500, 0.35, 'caw%d' % i) for i in range(2)]
    return room(layers((0, 0.8, caw[0]), (0.3, 0.65, caw[1])), 0.15, 0.7)


def clatter(length, beats, partials, seed):
    """Wood or iron that is struck again and again while it moves."""
    r = dice(seed)
    mix = canvas(length)
    for beat in range(beats):
        hit = struck([(f * r.uniform(0.97, 1.03), loud, decay) for f, loud, decay in partials], 0.2, r)
        put(mix, normal(hit), beat * length / beats + r.uniform(0, 0.01), 0.4 + 0.2 * (beat % 2), loop=True)
    return mix


def lift_runs():
    length = 2.0
    rope = low_pass(noise(length, dice('rope')), 260, loop=True)
    return room(clatter(length, 10, [(190, 1, 0.03), (410, 0.5, 0.02)], 'lift') + np.stack([normal(rope)] * 2, axis=1) * 0.35, 0.2, 0.6, loop=True)


def cart_rolls():
    length = 1.6
    wheels = band(noise(length, dice('rolls')), 90, 900, loop=True)
    return room(clatter(length, 8, [(330, 1, 0.03), (880, 0.6, 0.025), (1710, 0.3, 0.02)], 'cart') * 0.7 + np.stack([normal(wheels)] * 2, axis=1) * 0.6,
                0.25, 0.9, loop=True)


recording('sounds/crow_caws', crow_caws, -20)
recording('sounds/lift_runs', lift_runs, -24, loop=True)
recording('sounds/cart_rolls', cart_rolls, -20, loop=True)
