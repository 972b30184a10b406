"""What is heard across the nothing."""
import numpy as np

from instruments import hum
from sounds import dice, normal
from synth import band, canvas, curve, low_pass, noise, put, recording, room


def joxxi_cries():
    """Into a pillow, so that nobody hears it. Nine seconds, and most of them are pauses."""
    mix = canvas(9)
    for at, note, long, loud in ((0.3, 77, 0.34, 0.8), (0.72, 75, 0.3, 0.6), (1.08, 74, 0.5, 0.7), (3.6, 76, 0.32, 0.5), (4.0, 74, 0.7, 0.6), (7.0, 77, 0.26, 0.4)):
        sob = low_pass(hum([(0.02, long, note, 1), (0.02 + long * 0.6, long * 0.5, note - 2, 0.7)], long * 1.6), 1300)
        put(mix, sob, at, loud, 0, True)
    for at, long in ((2.0, 0.5), (5.2, 0.6), (7.7, 0.45)):      # she breathes in, in steps
        r = dice('sniff', int(at))
        steps = 0.55 + 0.45 * np.sin(2 * np.pi * 9 * np.arange(int(long * 48000)) / 48000)
        put(mix, normal(band(noise(long, r), 900, 3600)) * steps * curve(long, (0, 0), (long * 0.8, 1), (long, 0)), at, 0.14, 0, True)
    return room(mix, 0.35, 1.4, loop=True)


recording('sounds/joxxi_cries', joxxi_cries, -24, loop=True)
