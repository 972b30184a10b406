"""The instruments of the game's music. Each makes one note as a mono sound; notes are numbers, 69 being A at 440 Hz."""
import functools

import numpy as np

from synth import RATE, band, body, fade, high_pass, low_pass, noise, shape, sine, time


def frequency(note):
    return 440 * 2 ** ((note - 69) / 12)


@functools.lru_cache(None)
def string(note, length=3.0, softness=0.5, take=0):
    """A plucked gut string: its shape goes round and round and loses its edges."""
    random = np.random.default_rng(note * 7 + take)
    exact = RATE / frequency(note)
    period = int(exact)
    partial = np.arange(period // 2 + 1)
    # Plucked a fifth of the way along, with the soft of the finger.
    loud = np.abs(np.sin(np.pi * partial * 0.21)) / np.maximum(partial, 1) ** 0.6
    loud *= np.exp(-partial * frequency(note) / (9000 - 6000 * softness)) * random.uniform(0.7, 1.2, len(partial))
    pluck = np.fft.irfft(loud * np.exp(1j * random.uniform(-2, 2, len(partial))), period)
    pluck /= np.abs(pluck).max()

    # Each round, every partial keeps a little less; high ones lose more.
    rounds = int(length * RATE / period) + 2
    loss = np.exp(-(0.0035 + 0.0004 * partial ** 1.6 * (note / 60)) * (220 / frequency(note)) ** 0.35 * 1.15)
    turns = np.fft.rfft(pluck)[None, :] * loss[None, :] ** np.arange(rounds)[:, None]
    sound = np.fft.irfft(turns, period, axis=1).ravel()
    # The true pitch lies between two whole numbers of samples.
    places = np.arange(int(length * RATE)) * (period / exact)
    sound = np.interp(places, np.arange(len(sound)), sound)
    sound = body(sound, (110, 4, 0.5), (210, 5, 0.4), (420, 2, 0.4), (2200, -2, 0.8))
    nail = band(noise(0.06, random), 1500, 7000) * fade(0.06, 0.001, 0.007)
    sound[:len(nail)] += nail * 0.16 * (1 - softness)
    return sound * fade(length, 0.002, 1e9)


@functools.lru_cache(None)
def kalimba(note, length=2.0):
    """A metal tongue on a wooden box."""
    f = frequency(note)
    t = time(length)
    ring = np.sin(2 * np.pi * f * t) * np.exp(-t / 0.55)
    ring += 0.10 * np.sin(2 * np.pi * 2 * f * t + 0.5) * np.exp(-t / 0.25)
    ring += 0.16 * np.sin(2 * np.pi * 5.42 * f * t) * np.exp(-t / 0.07)
    thumb = band(noise(length, np.random.default_rng(note)), 250, 1400) * np.exp(-t / 0.008)
    return (ring + 0.18 * thumb) * fade(length, 0.0015, 1e9)


def flute(notes, length):
    """A wooden flute plays a whole phrase in one breath: (start, length, note, loudness) in seconds."""
    n = int(length * RATE)
    pitch = np.zeros(n)
    breath = np.zeros(n)
    chiff = np.zeros(n)
    t = np.arange(n) / RATE
    last = None
    for start, duration, note, loud in notes:
        a, b = int(start * RATE), min(int((start + duration) * RATE), n)
        since = t[a:b] - start
        joined = last is not None and start - last[0] < 0.02
        value = np.full(b - a, float(note))
        # A note begins a little low, or slides over from the one before.
        value += ((last[1] - note) if joined else -0.35) * np.exp(-since / (0.018 if joined else 0.03))
        swing = np.clip((since - 0.28) / 0.5, 0, 1) * 0.16
        value += swing * np.sin(2 * np.pi * 4.7 * since)
        pitch[a:] = value[-1] if b > a else note
        pitch[a:b] = value
        swell = 0.86 + 0.14 * np.sin(np.clip(since / duration, 0, 1) * np.pi)
        breath[a:b] = loud * swell * (1 + 0.6 * swing * np.sin(2 * np.pi * 4.7 * since + 0.8))
        chiff[a:b] += loud * np.exp(-since / 0.03) * (0.25 if joined else 1)
        last = (start + duration, note)
    first = int(notes[0][0] * RATE)
    pitch[:first] = notes[0][2]
    # The breath never starts or stops at once.
    breath = shape(breath, lambda f: np.exp(-(f / 9) ** 2))
    chiff = shape(chiff, lambda f: np.exp(-(f / 50) ** 2))

    random = np.random.default_rng(int(notes[0][2]))
    wander = low_pass(random.standard_normal(n), 3)
    pitch = pitch + 0.04 * wander / wander.std()
    phase = 2 * np.pi * np.cumsum(frequency(pitch)) / RATE
    tone = np.sin(phase)
    tone += 0.30 * breath * np.sin(2 * phase + 0.4) + 0.2 * breath * np.sin(3 * phase + 1) + 0.07 * breath ** 2 * np.sin(4 * phase)
    air = random.standard_normal(n)
    around = band(air, 900, 3600)
    hiss = high_pass(low_pass(air, 7000), 2500)
    return tone * breath + around * (0.02 * breath + 0.07 * chiff) + hiss * 0.014 * breath


@functools.lru_cache(None)
def pad(note, length, attack=0.9, release=1.4, bright=1.0, take=0):
    """Many bowed strings far away. Two columns: each side has players of its own."""
    random = np.random.default_rng(int(note * 31 + take))
    t = time(length + release)
    sides = []
    for _ in range(2):
        side = np.zeros(len(t))
        for _ in range(3):
            f = frequency(note + random.uniform(-0.09, 0.09))
            drift = 1 + 0.0008 * np.sin(2 * np.pi * random.uniform(0.15, 0.5) * t + random.uniform(0, 6))
            phase = 2 * np.pi * np.cumsum(f * drift) / RATE + random.uniform(0, 6)
            for partial in range(1, 9):
                if partial * f > 4500:
                    break
                side += np.sin(partial * phase) / partial ** (2.1 - 0.5 * bright)
        sides.append(side / 3)
    rise = np.sin(np.clip(t / attack, 0, 1) * np.pi / 2) ** 2
    fall = np.sin(np.clip((length + release - t) / release, 0, 1) * np.pi / 2) ** 2
    return np.stack(sides, axis=1) * (rise * fall)[:, None]


@functools.lru_cache(None)
def bass(note, length=2.5):
    """A plucked double bass."""
    f = frequency(note)
    t = time(length)
    sound = np.zeros(len(t))
    for partial in range(1, 7):
        sound += np.sin(2 * np.pi * partial * f * t + partial) * np.exp(-t * (0.9 + 1.3 * partial)) / partial ** 1.2
    return low_pass(sound, 1200) * fade(length, 0.012, 1e9)


@functools.lru_cache(None)
def drum(note=36, length=0.9, take=0):
    """A hand on a frame drum."""
    random = np.random.default_rng(take + note)
    f = frequency(note)
    t = time(length)
    skin = sine(f * (1 + 0.5 * np.exp(-t / 0.025))) * np.exp(-t / 0.19)
    skin += 0.35 * sine(f * 1.59 * (1 + 0.2 * np.exp(-t / 0.02))) * np.exp(-t / 0.09)
    hand = band(noise(length, random), 300, 2200) * np.exp(-t / 0.012)
    return (skin + 0.3 * hand) * fade(length, 0.002, 1e9)


@functools.lru_cache(None)
def shaker(length=0.12, take=0):
    random = np.random.default_rng(take)
    t = time(length)
    return band(noise(length, random), 3800, 9500) * np.sin(np.clip(t / 0.035, 0, 1) * np.pi / 2) ** 2 * np.exp(-np.maximum(t - 0.03, 0) / 0.018)


@functools.lru_cache(None)
def bow(note, length=0.4, take=0):
    """A short, rough stroke on a low string."""
    random = np.random.default_rng(take + note)
    t = time(length)
    phase = 2 * np.pi * np.cumsum(frequency(note) * (1 + 0.004 * np.exp(-t / 0.04))) / RATE
    sound = sum(np.sin(k * phase + random.uniform(0, 0.5)) / k ** 1.15 for k in range(1, 16))
    sound += 0.2 * band(noise(length, random), 500, 3000) * np.exp(-t / 0.05)
    sound = body(low_pass(sound, 2600), (180, 3, 0.5), (500, 3, 0.5))
    return sound * np.sin(np.clip(t / 0.03, 0, 1) * np.pi / 2) ** 2 * np.exp(-t / 0.16) * fade(length, 0.001, 1e9)
