"""What a place sounds like when nothing happens. Loops without a seam."""
import numpy as np

from sounds import creak, sum_bubbles
from synth import RATE, band, body, canvas, curve, fade, low_pass, noise, put, recording, room, shape, sine, time


def gusts(n, random, slowest, fastest):
    """A line that wanders evenly between 0 and 1, and ends where it began."""
    line = shape(random.standard_normal(n), lambda f: ((f > slowest) & (f < fastest)).astype(float), loop=True)
    return 0.5 + 0.5 * np.tanh(line / line.std())


def cricket(pitch, random):
    """Three or four strokes of a wing."""
    strokes = random.integers(3, 5)
    mix = np.zeros(int((strokes * 0.034 + 0.05) * RATE))
    for stroke in range(strokes):
        t = time(0.022)
        chirp = sine(pitch * (1 + 0.012 * t / 0.022)) * np.sin(np.pi * t / 0.022) ** 2
        start = int(stroke * 0.034 * RATE)
        mix[start:start + len(chirp)] += chirp * (0.6 + 0.15 * stroke)
    return mix


def frog(pitch, length, random):
    """A round croak far off."""
    t = time(length)
    voice = sum(sine(pitch * (1 + 0.05 * np.sin(np.pi * t / length)) * k) / k for k in range(1, 9))
    rattle = 0.55 + 0.45 * np.sin(2 * np.pi * random.uniform(26, 32) * t)
    return body(low_pass(voice, 1500), (520, 9, 0.3), (900, 6, 0.3)) * rattle * np.sin(np.pi * t / length) ** 0.8


def marsh(length=48):
    random = np.random.default_rng(11)
    n = length * RATE
    air = np.stack([random.standard_normal(n) for _ in range(2)], axis=1)
    slow = gusts(n, random, 0.03, 0.16)[:, None]
    quick = gusts(n, random, 0.1, 0.6)[:, None]
    deep = band(air, 90, 420, loop=True)
    reeds = band(air, 900, 4200, loop=True)
    mix = deep / deep.std() * (0.016 + 0.03 * slow) + reeds / reeds.std() * (0.004 + 0.012 * slow * quick)

    # Two kinds of crickets, each with its own beat, on either side.
    for pitch, every, side, loud in ((4150, 0.92, -0.7, 0.022), (4620, 1.31, 0.75, 0.017), (3870, 1.9, 0.1, 0.011)):
        at = 0.0
        while at < length - every * 0.5:
            if np.sin(at / length * 2 * np.pi * 3 + side * 4) > -0.55:
                put(mix, cricket(pitch * random.uniform(0.997, 1.003), random), at, loud * random.uniform(0.7, 1), side, loop=True)
            at += every * random.uniform(0.97, 1.03)

    far = canvas(length)
    for at, pitch, side in ((5.2, 108, -0.5), (6.0, 108, -0.5), (7.1, 131, 0.6), (17.5, 96, 0.3), (18.4, 96, 0.3), (19.1, 121, -0.7), (29.8, 131, 0.6),
                            (30.5, 131, 0.6), (31.9, 108, -0.5), (41.3, 96, 0.3), (42.6, 121, -0.7)):
        put(far, frog(pitch * random.uniform(0.98, 1.02), random.uniform(0.28, 0.42), random), at, 0.032, side, loop=True)
    mix += room(low_pass(far, 1600, loop=True) * 0.6, 1.6, 2.0, 3000, loop=True)

    water = canvas(length)
    for _ in range(60):
        drop = sum_bubbles(0.35, random.integers(1, 4), random, 420, 1500)
        put(water, drop, random.uniform(0, length), random.uniform(0.012, 0.045), random.uniform(-0.8, 0.8), loop=True)
    lap = band(air[::-1], 300, 1300, loop=True)
    water += lap / lap.std() * 0.012 * gusts(n, random, 0.2, 0.9)[:, None] ** 2
    return mix + room(water, 0.4, 1.2, loop=True)


def waterfall(length=9):
    """A broad roar that never quite repeats, with splashes in it."""
    random = np.random.default_rng(23)
    n = length * RATE
    air = np.stack([random.standard_normal(n) for _ in range(2)], axis=1)
    roar = band(air, 120, 900, loop=True)
    spray = band(air[::-1], 1500, 6000, loop=True)
    mix = roar / roar.std() * (0.07 + 0.02 * gusts(n, random, 0.3, 2)[:, None]) + spray / spray.std() * (0.02 + 0.02 * gusts(n, random, 0.5, 5)[:, None])
    for _ in range(90):
        put(mix, sum_bubbles(0.3, random.integers(2, 5), random, 250, 900), random.uniform(0, length), random.uniform(0.02, 0.06), random.uniform(-0.9, 0.9), loop=True)
    return mix


def sea(length=36):
    """Waves that come in, break and run back over shells; gulls with opinions."""
    random = np.random.default_rng(47)
    n = length * RATE
    air = np.stack([random.standard_normal(n) for _ in range(2)], axis=1)
    deep, foam, shells = band(air, 70, 420, loop=True), band(air[::-1], 600, 3600, loop=True), band(air, 3000, 8500, loop=True)
    mix = deep / deep.std() * 0.012
    t = np.arange(n) / RATE
    for start, loud, side in ((0, 1, -0.3), (6.6, 0.7, 0.4), (12.4, 1.1, 0), (19.5, 0.8, -0.5), (25.2, 1, 0.3), (30.9, 0.65, -0.1)):
        since = (t - start) % length
        pan = np.array([1 - 0.4 * side, 1 + 0.4 * side])
        for noise, rise, fall, late, level in ((deep, 1.6, 1.4, 0, 0.07), (foam, 0.9, 1.7, 1.1, 0.055), (shells, 1.2, 2.2, 2.6, 0.016)):
            wave = np.clip((since - late) / rise, 0, 1) ** 2 * np.exp(-np.clip(since - late - rise, 0, None) / fall)
            mix += noise / noise.std() * (wave * level * loud)[:, None] * pan
    gulls = canvas(length)
    for at, cries, side in ((4.5, 3, -0.7), (16.2, 2, 0.6), (27.4, 4, 0.2)):
        for i in range(cries):
            long = random.uniform(0.26, 0.4)
            s = time(long)
            pitch = random.uniform(1180, 1320) * (1 + 0.35 * np.sin(np.pi * np.clip(s / long * 1.3, 0, 1)) - 0.2 * s / long)
            cry = sum(sine(pitch * k) / k ** 1.3 for k in range(1, 5)) * np.sin(np.pi * s / long) ** 0.7
            put(gulls, cry, at + i * 0.46, 0.016, side, loop=True)
    return mix + room(low_pass(gulls, 4200, loop=True), 1.4, 1.8, loop=True)


def blue_woods(length=40):
    """Under the blue trees: air that hums, drops on glass, and an owl who asks."""
    random = np.random.default_rng(53)
    n = length * RATE
    air = np.stack([random.standard_normal(n) for _ in range(2)], axis=1)
    deep = band(air, 80, 300, loop=True)
    leaves = band(air[::-1], 1400, 5200, loop=True)
    mix = deep / deep.std() * (0.014 + 0.02 * gusts(n, random, 0.04, 0.2)[:, None]) + leaves / leaves.std() * 0.009 * gusts(n, random, 0.08, 0.5)[:, None] ** 2
    far = canvas(length)
    for _ in range(34):
        s = time(1.4)
        pitch = random.choice([1318.5, 1568, 1760, 1975.5, 2349.3, 2637])
        put(far, (sine(pitch + 0 * s) + 0.3 * sine(pitch * 2.76 + 0 * s)) * np.exp(-s * 5), random.uniform(0, length), random.uniform(0.003, 0.011), random.uniform(-0.9, 0.9), loop=True)
    for at, side in ((7, -0.6), (21.5, 0.5), (33, -0.2)):
        for late, long in ((0, 0.32), (0.55, 0.2), (0.85, 0.6)):
            s = time(long)
            put(far, sine(392 * (1 - 0.05 * s / long)) * np.sin(np.pi * s / long) ** 0.8, at + late, 0.03, side, loop=True)
    return mix + room(far, 1.2, 2.4, loop=True)


def wind(length=31):
    """High ground and open fields: air, dry grass, and a lark now and then."""
    random = np.random.default_rng(31)
    n = length * RATE
    air = np.stack([random.standard_normal(n) for _ in range(2)], axis=1)
    slow = gusts(n, random, 0.05, 0.2)[:, None]
    quick = gusts(n, random, 0.2, 0.9)[:, None]
    deep = band(air, 140, 620, loop=True)
    grass = band(air[::-1], 1800, 6500, loop=True)
    mix = deep / deep.std() * (0.012 + 0.05 * slow) + grass / grass.std() * (0.003 + 0.02 * slow * quick)
    lark = canvas(length)
    for start, side in ((4.0, -0.6), (14.5, 0.5), (23.0, -0.1)):
        for at in np.arange(start, start + random.uniform(1.6, 2.8), 0.085):
            t = time(0.06)
            pitch = random.choice([2900, 3250, 3600, 4100]) * (1 + random.choice([-1.2, 1.2]) * t)
            put(lark, sine(pitch) * np.sin(np.pi * t / 0.06) ** 2, at, 0.014, side, loop=True)
    return mix + room(low_pass(lark, 5000, loop=True), 1.2, 1.6, loop=True)


def air(length, seed, low, high, slowest=0.04, fastest=0.2):
    """Air between two frequencies that comes and goes, on both sides."""
    random = np.random.default_rng(seed)
    breath = band(np.stack([random.standard_normal(length * RATE) for _ in range(2)], axis=1), low, high, loop=True)
    return breath / breath.std() * gusts(length * RATE, random, slowest, fastest)[:, None]


def night_woods(length=24):
    """Nothing sings here. A trunk creaks, and something listens."""
    random = np.random.default_rng(61)
    mix = 0.05 * air(length, 62, 60, 300) + 0.008 * air(length, 63, 1200, 3800, 0.1, 0.5)
    far = canvas(length)
    for at, side in ((3.5, -0.7), (11, 0.6), (18.5, -0.2)):
        put(far, creak(random.uniform(0.6, 1.1), random, 18, 45), at, 0.05, side, loop=True)
        put(far, creak(0.3, random, 30, 60), at + 1.6, 0.025, side, loop=True)
    return mix + room(far, 1.4, 2.6, 2500, loop=True)


def nothing(length=24):
    """Wind that has no ground to blow over, and now and then a stone that falls for ever."""
    random = np.random.default_rng(64)
    mix = 0.05 * air(length, 65, 180, 520, 0.05, 0.3) + 0.03 * air(length, 66, 40, 110)
    for low in (700, 1050):
        mix += 0.012 * air(length, low, low, low * 1.08, 0.05, 0.25)
    far = canvas(length)
    for at in (5, 13.5, 20):
        for i in range(7):
            s = time(0.05)
            put(far, sine((900 - 80 * i) * (1 + 0 * s)) * np.exp(-s / 0.01), at + 1.1 * np.sqrt(i), 0.05 * 0.7 ** i, random.uniform(-0.6, 0.6), loop=True)
    return mix + room(far, 1.4, 3.0, loop=True)


def neon_hum(length=12):
    """Tubes, and one that is about to go. Every tone runs through a whole number of times."""
    t = time(length)
    mix = np.zeros((length * RATE, 2))
    for f, loud, side in ((100, 1, 0), (200, 0.5, -0.5), (300, 0.35, 0.5), (400.25, 0.2, -0.3), (600.5, 0.12, 0.3), (1200.25, 0.05, 0.7)):
        mix += np.sin(2 * np.pi * f * t)[:, None] * loud * np.array([1 - side, 1 + side]) * 0.03
    flicker = np.zeros(len(t))
    for at in (3.0, 3.12, 3.4, 8.7, 8.78):
        flicker += np.where((t > at) & (t < at + 0.06), 1, 0)
    buzz = sum(np.sin(2 * np.pi * 100 * k * t) for k in range(5, 22, 2))
    return mix + (low_pass(flicker, 600, loop=True) * buzz * 0.004)[:, None] * (0.4, 1.6) + 0.01 * air(length, 67, 80, 400, 0.1, 0.4)


def tall_grass(length=24):
    """It reaches to where the sky begins, and all of it moves."""
    return 0.02 * air(length, 68, 160, 600) + 0.03 * air(length, 69, 1600, 6500, 0.08, 0.35) + 0.015 * air(length, 70, 3000, 9000, 0.2, 0.8)


def fire():
    """Small dry wood. Heard from as near as one sits."""
    r = np.random.default_rng(61)
    length = 9
    flames = band(r.standard_normal((length * RATE, 2)), 90, 520, loop=True)
    slow = low_pass(r.standard_normal(length * RATE), 2.5, loop=True)
    mix = flames / flames.std() * (1 + 0.35 * slow / slow.std())[:, None] * 0.05
    for at in np.cumsum(r.exponential(0.13, 90)):
        crack = band(noise(0.03, r), r.uniform(900, 1800), r.uniform(3500, 8000)) * fade(0.03, 0.0006, r.uniform(0.002, 0.007))
        put(mix, crack, at % length, r.uniform(0.1, 1) ** 2, r.uniform(-0.4, 0.4), loop=True)
    return mix


def fountain():
    """Light that falls like water, in the tones of the city around it."""
    r = np.random.default_rng(62)
    length = 8
    spray = band(r.standard_normal((length * RATE, 2)), 1300, 5200, loop=True)
    mix = spray / spray.std() * 0.02
    for at in np.cumsum(r.exponential(0.09, 85)):
        drop = sine(440 * 2 ** ((r.choice((64, 68, 71, 76, 80, 83, 88)) - 57) / 12), 0.35) * fade(0.35, 0.004, 0.07)
        put(mix, drop, at % length, r.uniform(0.01, 0.06), r.uniform(-0.7, 0.7), loop=True)
    return mix


def mill():
    """Four sails go by, and the axle complains once a turn."""
    r = np.random.default_rng(63)
    length = 8
    mix = canvas(length)
    for sail in range(8):
        air = band(noise(0.9, r), 180, 900) * curve(0.9, (0, 0), (0.4, 1), (0.9, 0))
        put(mix, air / np.abs(air).max(), sail, 0.5, 0.3 * (-1) ** sail, loop=True)
    for turn in (0.3, 4.3):
        groan = creak(0.8, r, 24, 40)
        put(mix, groan / np.abs(groan).max(), turn, 0.16, loop=True)
    return mix


recording('sounds/fire_crackles', fire, -29, quality=2, loop=True)
recording('sounds/fountain_murmurs', fountain, -31, quality=2, loop=True)
recording('sounds/mill_turns', mill, -30, quality=2, loop=True)
recording('music/sea', sea, -32, loop=True)
recording('music/blue_woods', blue_woods, -33, loop=True)
recording('music/marsh_ambience', marsh, -31, loop=True)
recording('music/waterfall', waterfall, -33, loop=True)
recording('music/wind', wind, -33, loop=True)
for make, level in ((night_woods, -32), (nothing, -31), (neon_hum, -34), (tall_grass, -32)):
    recording('music/' + make.__name__, make, level, quality=2, loop=True)
