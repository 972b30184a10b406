"""What all sounds are made of: tones, noises, filters, rooms, and the way to a file.

Sounds are numpy arrays at 48 kHz, with one column (mono) or two. Filters and rooms work on the whole spectrum at once;
with `loop=True` what runs over the end comes in at the beginning, so that a loop has no seam."""
import functools
import os
import subprocess
import tempfile
import wave

import numpy as np

RATE = 48000
DATA = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'data')


# Time.

def time(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def curve(seconds, *points):
    """A smooth line through (time, value) pairs."""
    times, values = zip(*points)
    line = np.interp(time(seconds), times, values)
    width = max(int(0.002 * RATE), 1)
    kernel = np.hanning(width + 2)[1:-1]
    padded = np.pad(line, width, 'edge')
    return np.convolve(padded, kernel / kernel.sum(), 'same')[width:-width]


def fade(length, attack, decay):
    """Rises softly, then dies away like something struck."""
    t = time(length)
    rise = np.clip(t / max(attack, 1e-4), 0, 1)
    end = np.clip((length - t) / (length * 0.25), 0, 1)
    return np.sin(rise * np.pi / 2) ** 2 * np.exp(-t / decay) * np.sin(end * np.pi / 2)


# Sources.

def sine(frequency, length=None):
    """`frequency` is a number or a curve."""
    if length is not None:
        frequency = np.full(int(length * RATE), float(frequency))
    return np.sin(2 * np.pi * np.cumsum(frequency) / RATE)


def noise(length, random):
    return random.standard_normal(int(length * RATE))


def wind(centre, width, random):
    """Noise around a frequency that may move: a whoosh."""
    slow = low_pass(random.standard_normal((len(centre), 2)), width, order=3)
    slow /= slow.std()
    phase = 2 * np.pi * np.cumsum(centre) / RATE
    return slow[:, 0] * np.cos(phase) - slow[:, 1] * np.sin(phase)


def struck(partials, length, random=None, attack=0.001):
    """Something solid that is hit: (frequency, loudness, decay) for each way in which it rings."""
    t = time(length)
    sound = np.zeros(len(t))
    for frequency, loudness, decay in partials:
        phase = random.uniform(0, 2 * np.pi) if random else 0
        sound += loudness * np.exp(-t / decay) * np.sin(2 * np.pi * frequency * t + phase)
    return sound * fade(length, attack, 1e9)


def grains(length, count, grain, random, spread=None):
    """Many tiny bursts of noise: leaves, gravel, splinters. `spread` is a curve of how likely they are."""
    sound = np.zeros(int(length * RATE))
    size = int(grain * RATE)
    chance = spread if spread is not None else np.ones(len(sound))
    chance = chance[:len(sound) - size] / chance[:len(sound) - size].sum()
    for start in random.choice(len(chance), count, p=chance):
        n = int(size * random.uniform(0.4, 1))
        sound[start:start + n] += random.standard_normal(n) * np.exp(-np.arange(n) / n * 5) * random.uniform(0.2, 1)
    return sound


# Spectrum.

def shape(sound, gain, loop=False):
    """`gain` tells for each frequency how much of it stays."""
    n = len(sound)
    size = n if loop else 1 << (n + RATE // 4).bit_length()
    spectrum = np.fft.rfft(sound, size, axis=0)
    gains = gain(np.fft.rfftfreq(size, 1 / RATE))
    return np.fft.irfft(spectrum * (gains if sound.ndim == 1 else gains[:, None]), size, axis=0)[:n]


def below(frequency, order=2):
    return lambda f: 1 / np.sqrt(1 + (f / frequency) ** (2 * order))


def above(frequency, order=2):
    return lambda f: 1 / np.sqrt(1 + (frequency / np.maximum(f, 1e-3)) ** (2 * order))


def low_pass(sound, frequency, order=2, loop=False):
    return shape(sound, below(frequency, order), loop)


def high_pass(sound, frequency, order=2, loop=False):
    return shape(sound, above(frequency, order), loop)


def band(sound, low, high, order=2, loop=False):
    return shape(sound, lambda f: above(low, order)(f) * below(high, order)(f), loop)


def body(sound, *peaks, loop=False):
    """Lifts (frequency, dB, width in octaves), as a wooden box does."""
    def gain(f):
        octave = np.log2(np.maximum(f, 1))
        return 10 ** (sum(db * np.exp(-((octave - np.log2(at)) / width) ** 2) for at, db, width in peaks) / 20)
    return shape(sound, gain, loop)


# Space.

def stereo(sound, side=0.0):
    """-1 is left, 1 right; both sides stay equally loud together."""
    if sound.ndim == 2:
        return sound
    angle = (side + 1) * np.pi / 4
    return np.stack([sound * np.cos(angle), sound * np.sin(angle)], axis=1) * np.sqrt(2)


@functools.lru_cache(None)
def impulse(seconds, bright=5000, seed=5):
    """The echo of a room: high tones die first."""
    random = np.random.default_rng(seed)
    t = time(seconds * 1.3)
    answer = np.zeros((len(t), 2))
    edges = [120, 400, 1200, 3000, bright, bright * 2]
    for i, (low, high) in enumerate(zip(edges, edges[1:])):
        part = band(random.standard_normal((len(t), 2)), low, high)
        answer += part * np.exp(-t * 6.9 / (seconds * (1 - 0.15 * i)))[:, None] * (1, 1, 0.8, 0.5, 0.25)[i]
    answer *= np.clip(t / 0.012, 0, 1)[:, None] * np.clip((t[-1] - t) / 0.05, 0, 1)[:, None]
    return answer / np.sqrt((answer ** 2).sum(axis=0))


def room(sound, amount=0.2, seconds=0.5, bright=5000, loop=False):
    """Adds the echo of a room, and the time it takes to die away."""
    sound = stereo(sound)
    echo = impulse(seconds, bright)
    n = len(sound) if loop else len(sound) + len(echo)
    size = n if loop else 1 << n.bit_length()
    wet = np.fft.irfft(np.fft.rfft(sound, size, axis=0) * np.fft.rfft(echo, size, axis=0), size, axis=0)[:n]
    result = np.zeros((n, 2))
    result[:len(sound)] = sound
    return result + wet * amount


def put(mix, sound, at, volume=1.0, side=0.0, loop=False):
    """Adds a sound to a mix at a time in seconds."""
    sound = stereo(sound, side) * volume
    start = int(round(at * RATE))
    if loop:
        start %= len(mix)
    end = min(start + len(sound), len(mix))
    mix[start:end] += sound[:end - start]
    if loop and len(sound) > end - start:
        put(mix, sound[end - start:], 0, loop=True)


def canvas(seconds):
    return np.zeros((int(round(seconds * RATE)), 2))


# Loudness and files.

def loudness(sound, window=0.4):
    """How loud it is to the ear at its loudest moment, in dB; the ear hears low tones less and high ones more."""
    def ear(f):
        f = np.maximum(f, 1)
        return (f ** 2 / (f ** 2 + 38 ** 2)) * 10 ** (4 / 20 / (1 + (1500 / f) ** 4))
    heard = shape(stereo(sound), ear)
    power = (heard ** 2).sum(axis=1)
    n = int(window * RATE)
    total = np.concatenate([[0], np.cumsum(np.concatenate([power, np.zeros(n)]))])
    return 10 * np.log10(max((total[n:] - total[:-n]).max() / n, 1e-12)) - 0.7


def trim(sound):
    """Ends where nothing is left to hear, softly."""
    level = np.abs(sound).max(axis=1)
    last = np.nonzero(level > level.max() * 0.0015)[0][-1] + 1
    sound = sound[:last].copy()
    n = min(int(0.03 * RATE), last)
    sound[-n:] *= np.linspace(1, 0, n)[:, None]
    return sound


# Name of a file below data: what makes it. Several names stand for recordings that sound together.
recordings = {}


def recording(names, make, level, **how):
    """Names a sound of the game: `make` returns it, or one for each name."""
    recordings[names] = lambda: save(names, make(), level, **how)


def save(names, sounds, level, quality=5, loop=False, over=0.4):
    """Writes data/NAME.ogg, as loud to the ear as `level` says and never above -1 dB. Those that sound together reach it
    together, and keep their balance."""
    if isinstance(names, str):
        names, sounds = [names], [sounds]
    sounds = [stereo(sound) if loop else trim(high_pass(stereo(sound), 30)) for sound in sounds]
    together = canvas(max(len(sound) for sound in sounds) / RATE)
    for sound in sounds:
        put(together, sound, 0)
    # What goes round is measured as a whole, other sounds in their loudest moment, of so many seconds.
    gain = 10 ** ((level - loudness(together, len(together) / RATE if loop else over)) / 20)
    for name, sound in zip(names, sounds):
        write(name, sound * gain, quality, loop)


def write(name, sound, quality, loop):
    if not loop:
        start = int(0.0005 * RATE)
        sound[:start] *= np.linspace(0, 1, start)[:, None]
    peak = np.abs(sound).max()
    most = 10 ** (-1 / 20)
    if peak > most:
        # Rounds off what sticks out.
        knee = 0.6 * most
        over = np.maximum(np.abs(sound) - knee, 0)
        sound = np.sign(sound) * (np.minimum(np.abs(sound), knee) + (most - knee) * np.tanh(over / (most - knee)))
    path = os.path.join(DATA, name + '.ogg')
    os.makedirs(os.path.dirname(path), exist_ok=True)
    if loop:
        close_seam(path, sound, quality)
    else:
        encode(path, sound, quality)
    print('%-24s %5.2f s  peak %5.1f dB' % (name, len(sound) / RATE, 20 * np.log10(np.abs(sound).max())))


def encode(path, sound, quality):
    random = np.random.default_rng(1)
    whole = np.round(sound * 32767 + random.uniform(-0.5, 0.5, sound.shape)).clip(-32768, 32767).astype('<i2')
    with tempfile.NamedTemporaryFile(suffix='.wav') as file:
        with wave.open(file, 'wb') as out:
            out.setnchannels(2)
            out.setsampwidth(2)
            out.setframerate(RATE)
            out.writeframes(whole.tobytes())
        file.flush()
        subprocess.run(['oggenc', '-Q', '-s', '1', '-q', str(quality), '-o', path, file.name], check=True)


def decode(path):
    raw = subprocess.run(['oggdec', '-Q', '-R', '-o', '-', path], check=True, capture_output=True).stdout
    return np.frombuffer(raw, '<i2').reshape(-1, 2) / 32767


def close_seam(path, sound, quality):
    """A compressed sound strays from its original, at its end otherwise than at its beginning: a loop would tick. So both ends
    are bent towards each other before they are compressed, until what remains is too small to hear. Bare tones stray in steps,
    and need a higher quality."""
    bend = 0.5 + 0.5 * np.cos(np.linspace(0, np.pi, int(0.015 * RATE)))[:, None]
    tried = []
    for better in (0, 2, 4):
        bent = sound.copy()
        for _ in range(4):
            encode(path, bent, quality + better)
            heard = decode(path)
            gap = (heard[0] - sound[0]) - (heard[-1] - sound[-1])
            tried.append((np.abs(gap).max(), quality + better, bent.copy()))
            if tried[-1][0] < 0.0005:
                return
            bent[:len(bend)] -= bend * gap / 2
            bent[-len(bend):] += bend[::-1] * gap / 2
    _, quality, bent = min(tried, key=lambda each: each[0])
    encode(path, bent, quality)
