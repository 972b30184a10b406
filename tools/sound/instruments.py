"""The instruments of the game's music. Each makes one note as a mono sound; notes are numbers, 69 being A at 440 Hz."""
import functools

import numpy as np

from synth import RATE, band, body, fade, high_pass, loudness, low_pass, noise, room, shape, sine, struck, time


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


@functools.lru_cache(None)
def wavering(note, length=2.6):
    """A kalimba that somebody left in the rain."""
    t = time(length)
    turns = 2 * np.pi * np.cumsum(frequency(note + 0.22 * np.sin(2 * np.pi * 1.3 * t + note) * np.clip(t / 0.3, 0, 1) - 0.1)) / RATE
    ring = np.sin(turns) * np.exp(-t / 0.7) + 0.12 * np.sin(2 * turns) * np.exp(-t / 0.3) + 0.14 * np.sin(5.42 * turns) * np.exp(-t / 0.06)
    thumb = band(noise(length, np.random.default_rng(note)), 250, 1400) * np.exp(-t / 0.008)
    return (ring + 0.18 * thumb) * fade(length, 0.0015, 1e9)


def phrase(notes, length):
    """How somebody plays a whole phrase in one breath: the pitch, the breath and the starts of notes as curves, and the
    dice for what else is by chance. Each note is (start, length, note, loudness), in seconds."""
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
    return pitch + 0.04 * wander / wander.std(), breath, chiff, random


def flute(notes, length):
    """A wooden flute."""
    pitch, breath, chiff, random = phrase(notes, length)
    turns = 2 * np.pi * np.cumsum(frequency(pitch)) / RATE
    tone = np.sin(turns)
    tone += 0.30 * breath * np.sin(2 * turns + 0.4) + 0.2 * breath * np.sin(3 * turns + 1) + 0.07 * breath ** 2 * np.sin(4 * turns)
    air = random.standard_normal(len(pitch))
    around = band(air, 900, 3600)
    hiss = high_pass(low_pass(air, 7000), 2500)
    return tone * breath + around * (0.02 * breath + 0.07 * chiff) + hiss * 0.014 * breath


def recorder(notes, length):
    """A child's, blown too hard: sharp where it is loud."""
    pitch, breath, chiff, random = phrase(notes, length)
    turns = 2 * np.pi * np.cumsum(frequency(pitch + 0.35 * (breath - 0.8) + 0.12)) / RATE
    tone = np.sin(turns) + 0.12 * np.sin(2 * turns) + 0.22 * np.sin(3 * turns + 0.7) + 0.08 * np.sin(5 * turns)
    return tone * breath + band(random.standard_normal(len(pitch)), 1500, 6000) * (0.03 * breath + 0.12 * chiff)


def hum(notes, length):
    """Somebody hums behind closed lips."""
    pitch, breath, _, random = phrase(notes, length)
    turns = 2 * np.pi * np.cumsum(frequency(pitch + 0.05 * low_pass(random.standard_normal(len(pitch)), 6) / 0.02 * 0.1)) / RATE
    voice = sum(np.sin(k * turns + 0.3 * k) / k ** 1.5 for k in range(1, 9))
    return body(low_pass(voice * breath, 2200), (300, 4, 0.6), (1100, -5, 0.5), (2300, 3, 0.3)) + band(random.standard_normal(len(pitch)), 600, 2500) * 0.006 * breath


def cello(notes, length):
    """One bow on low strings."""
    pitch, breath, chiff, random = phrase(notes, length)
    turns = 2 * np.pi * np.cumsum(frequency(pitch)) / RATE
    tone = sum(np.sin(k * turns + 0.2 * k * k) / k ** 1.1 for k in range(1, 15))
    tone = body(low_pass(tone * breath, 2400), (180, 3, 0.5), (430, 3, 0.4), (1400, -3, 0.6))
    return tone + band(random.standard_normal(len(pitch)), 400, 2600) * (0.02 * breath + 0.25 * chiff)


def glass(notes, length):
    """A wet finger on the rim of a glass: slow to speak, and never quite one tone."""
    pitch, breath, _, random = phrase(notes, length)
    # The finger is there before the tone, and lifts off without a sound.
    edge = np.clip(np.arange(len(breath)) / (0.09 * RATE), 0, 1)
    breath = shape(breath, lambda f: np.exp(-(f / 3.5) ** 2)) * edge * edge[::-1]
    turns = 2 * np.pi * np.cumsum(frequency(pitch)) / RATE
    tone = np.sin(turns) + 0.45 * np.sin(turns * 1.0021 + 1) + 0.10 * np.sin(2 * turns) + 0.05 * np.sin(4.2 * turns)
    return tone * breath + band(random.standard_normal(len(pitch)), 2500, 7000) * 0.004 * breath


@functools.lru_cache(None)
def toy_piano(note, length=1.6):
    """Little hammers on steel rods."""
    f = frequency(note)
    t = time(length)
    ring = np.sin(2 * np.pi * f * t) * np.exp(-t / 0.42) + 0.5 * np.sin(2 * np.pi * 2.92 * f * t) * np.exp(-t / 0.13)
    ring += 0.28 * np.sin(2 * np.pi * 5.6 * f * t + 1) * np.exp(-t / 0.05)
    knock = band(noise(length, np.random.default_rng(note)), 600, 3800) * np.exp(-t / 0.007)
    return (ring + 0.35 * knock) * fade(length, 0.001, 1e9)


@functools.lru_cache(None)
def music_box(note, length=2.4):
    """A steel comb, plucked by pins."""
    f = frequency(note)
    t = time(length)
    ring = np.sin(2 * np.pi * f * t) * np.exp(-t / 0.7) + 0.3 * np.sin(2 * np.pi * 2.01 * f * t) * np.exp(-t / 0.4)
    ring += 0.2 * np.sin(2 * np.pi * 6.27 * f * t) * np.exp(-t / 0.06)
    pin = high_pass(noise(length, np.random.default_rng(note)), 3500) * np.exp(-t / 0.002)
    return (ring + 0.12 * pin) * fade(length, 0.0008, 1e9)


@functools.lru_cache(None)
def steel(note, length=3.5):
    """A blade that is struck, far away."""
    f = frequency(note)
    return struck([(f, 1, 1.1), (f * 2.003, 0.35, 0.8), (f * 2.76, 0.3, 0.5), (f * 5.4, 0.14, 0.2), (f * 8.9, 0.05, 0.08)], length, attack=0.003)


@functools.lru_cache(None)
def glow(note, length=0.8):
    """A lamp that sings: a bare tone, without wood or breath."""
    t = time(length)
    f = frequency(note)
    swing = 0.0025 * np.sin(2 * np.pi * 5.5 * t) * np.clip(t / 0.4, 0, 1)
    end = np.clip((length - t) / 0.12, 0, 1)
    return sine(f * (1 + swing)) * np.sin(np.clip(t / 0.015, 0, 1) * np.pi / 2) ** 2 * (0.55 + 0.45 * np.exp(-t / 0.25)) * np.sin(end * np.pi / 2) ** 2


@functools.lru_cache(None)
def big_drum(length=1.6, take=0):
    """Felt on a skin as wide as a door."""
    random = np.random.default_rng(take)
    t = time(length)
    skin = sine(46 * (1 + 0.9 * np.exp(-t / 0.03))) * np.exp(-t / 0.38) + 0.5 * sine(74 * (1 + 0.3 * np.exp(-t / 0.02))) * np.exp(-t / 0.16)
    # What is left of it on a small loudspeaker.
    skin += 0.5 * sine(123 * (1 + 0.2 * np.exp(-t / 0.02))) * np.exp(-t / 0.13) + 0.3 * sine(187 * (1 + 0.2 * np.exp(-t / 0.02))) * np.exp(-t / 0.09)
    return (skin + 0.6 * band(noise(length, random), 120, 1400) * np.exp(-t / 0.03)) * fade(length, 0.003, 1e9)


@functools.lru_cache(None)
def tick(take=0):
    """A clock, or a page: something small and dry."""
    return struck([(1850 - 350 * take, 1, 0.012), (3100 - 500 * take, 0.6, 0.008), (640, 0.5, 0.014)], 0.1, np.random.default_rng(take))


@functools.lru_cache(None)
def page(take=0):
    """A page is turned, on the beat."""
    random = np.random.default_rng(40 + take)
    t = time(0.16)
    return band(noise(0.16, random), 900, 7500) * (np.exp(-t / 0.02) + 0.5 * np.exp(-((t - 0.06) / 0.02) ** 2)) * fade(0.16, 0.002, 1e9)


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


@functools.lru_cache(None)
def in_room(instrument, echo, seconds):
    """The same instrument for a room that lifts some notes more than others: there each is as loud as the next."""
    @functools.lru_cache(None)
    def play(note, *more):
        sound = instrument(note, *more)
        return sound * 10 ** ((loudness(sound, 1) - loudness(room(sound, echo, seconds), 1)) / 20)
    return play
