"""Everything short that is heard: steps, blows, coins, voices of the interface. Each function makes one sound; those with
a `take` come in several variants."""
import functools

import numpy as np

from instruments import bass, flute, frequency, kalimba, pad, string
from synth import RATE, band, body, canvas, curve, fade, grains, low_pass, noise, put, recording, room, sine, struck, time, wind


def dice(name, take=0):
    """Chance that repeats: the same name and take always give the same sound."""
    return np.random.default_rng([take] + [ord(letter) for letter in name])


def thump(low, length=0.2, drop=1.8, decay=0.05):
    """Something soft and heavy meets the ground."""
    t = time(length)
    return sine(low * (1 + (drop - 1) * np.exp(-t / 0.018))) * fade(length, 0.003, decay)


def tap(length, decay, random, low, high):
    return band(noise(length, random), low, high) * fade(length, 0.0008, decay)


def layers(*parts):
    """(start, volume, sound) on top of each other."""
    mix = canvas(max(start + len(sound) / RATE for start, _, sound in parts) + 0.001)
    for start, volume, sound in parts:
        put(mix, sound, start, volume)
    return mix


def normal(sound):
    return sound / np.abs(sound).max()


# Steps.

def grass_step(take):
    r = dice('grass', take)
    blades = grains(0.17, 34, 0.012, r, curve(0.17, (0, 0.3), (0.03, 1), (0.07, 0.35), (0.1, 0.6), (0.17, 0)))
    blades = body(band(blades, 1400, 7500), (2600 + 500 * take, 5, 0.5))
    press = low_pass(noise(0.12, r), 420) * fade(0.12, 0.012, 0.03)
    return room(layers((0, 0.5, normal(blades)), (0.012, 0.55, normal(press)), (0.01, 0.5, thump(82 + 6 * take, 0.12, 1.4, 0.03))), 0.06, 0.25)


def stone_step(take):
    r = dice('stone', take)
    pitch = 1 + 0.07 * (take - 1.5)
    sole = struck([(310 * pitch, 1, 0.016), (720 * pitch, 0.6, 0.011), (1530 * pitch, 0.35, 0.007)], 0.12, r)
    grit = band(grains(0.1, 14, 0.005, r, curve(0.1, (0, 1), (0.05, 0.4), (0.1, 0))), 2500, 9000)
    return room(layers((0, 0.7, normal(sole)), (0, 0.5, normal(tap(0.05, 0.006, r, 700, 5000))), (0.015, 0.22, normal(grit)),
                       (0, 0.55, thump(105 * pitch, 0.1, 1.5, 0.025))), 0.16, 0.5, 6000)


def earth_step(take):
    """Trodden ground with a few small stones."""
    r = dice('earth', take)
    press = band(noise(0.12, r), 160, 900) * fade(0.12, 0.006, 0.025)
    grit = band(grains(0.13, 16, 0.007, r, curve(0.13, (0, 0.5), (0.02, 1), (0.06, 0.3), (0.13, 0))), 1100, 4800)
    return room(layers((0, 0.6, normal(press)), (0.004, 0.3, normal(grit)), (0, 0.6, thump(90 + 7 * take, 0.12, 1.4, 0.03))), 0.06, 0.25)


def sand_step(take):
    """It gives way, and runs after the boot."""
    r = dice('sand', take)
    slide = band(noise(0.2, r), 900 + 150 * take, 5200) * curve(0.2, (0, 0), (0.02, 0.8), (0.05, 0.35), (0.1, 0.55), (0.2, 0))
    press = low_pass(noise(0.12, r), 300) * fade(0.12, 0.015, 0.03)
    return room(layers((0, 0.6, normal(slide)), (0.01, 0.5, normal(press))), 0.05, 0.2)


def wood_step(take):
    """A board over a hollow."""
    r = dice('wood', take)
    pitch = (1, 1.12, 0.92)[take]
    board = struck([(168 * pitch, 1, 0.045), (332 * pitch, 0.7, 0.03), (590 * pitch, 0.35, 0.018), (1180 * pitch, 0.15, 0.008)], 0.18, r)
    return room(layers((0, 0.85, normal(board)), (0, 0.25, normal(tap(0.04, 0.005, r, 500, 3000))), (0, 0.4, thump(88 * pitch, 0.12, 1.3, 0.035))), 0.12, 0.35, 4000)


def carpet_step(take):
    r = dice('carpet', take)
    press = band(noise(0.13, r), 90, 520) * fade(0.13, 0.01, 0.03)
    return room(layers((0, 0.7, normal(press)), (0.004, 0.6, thump(76 + 6 * take, 0.13, 1.4, 0.035))), 0.08, 0.3, 2000)


def metal_step(take):
    """A plate that rings, and is held still by the boot."""
    r = dice('metal', take)
    pitch = (1, 1.09, 0.94)[take]
    plate = struck([(236 * pitch, 1, 0.05), (547 * pitch, 0.8, 0.06), (941 * pitch, 0.55, 0.045), (1690 * pitch, 0.3, 0.03), (2870 * pitch, 0.16, 0.02)], 0.28, r)
    return room(layers((0, 0.6, normal(plate)), (0, 0.35, normal(tap(0.04, 0.005, r, 600, 4000))), (0, 0.5, thump(98 * pitch, 0.1, 1.5, 0.03))), 0.18, 0.6, 5000)


def water_step(take):
    """Up to the ankle."""
    r = dice('wade', take)
    push = band(noise(0.26, r), 380, 2100 + 250 * take) * curve(0.26, (0, 0), (0.03, 0.8), (0.08, 0.4), (0.14, 0.5), (0.26, 0))
    drops = sum_bubbles(0.28, 7, r, 420, 1300)
    return room(layers((0, 0.7, normal(push)), (0.04, 0.45, normal(drops))), 0.08, 0.3)


# Fighting.

def slash(take):
    r = dice('slash', take)
    top = (2300, 2700, 2050)[take]
    length = 0.3
    air = wind(curve(length, (0, 500), (0.09, top), (0.2, 900), (length, 450)), 420, r)
    edge = wind(curve(length, (0, 2400), (0.09, top * 2.4), (0.2, 3600), (length, 2600)), 900, r)
    swing = curve(length, (0, 0), (0.03, 0.12), (0.085, 1), (0.13, 0.5), (0.22, 0.1), (length, 0))
    return room(layers((0, 1, normal(air * swing)), (0, 0.28, normal(edge * swing ** 2))), 0.07, 0.3)


def hit_soft():
    """A blade meets slime."""
    r = dice('slime')
    t = time(0.26)
    squelch = sine(260 + 330 * np.exp(-t / 0.03) + 45 * np.sin(2 * np.pi * 31 * t)) * fade(0.26, 0.002, 0.05)
    wet = band(grains(0.2, 26, 0.016, r, curve(0.2, (0, 1), (0.05, 0.5), (0.2, 0.05))), 500, 3200)
    slap = tap(0.08, 0.012, r, 500, 4500)
    return room(layers((0, 0.8, normal(slap)), (0, 0.75, thump(88, 0.2, 2.4, 0.05)), (0.008, 0.45, normal(squelch)), (0.015, 0.5, normal(wet))), 0.07, 0.3)


def knock(pitch, r, decay=1.0):
    """A wooden board is struck."""
    modes = [(178, 1, 0.05), (331, 0.8, 0.038), (522, 0.55, 0.03), (871, 0.4, 0.018), (1420, 0.25, 0.011), (2210, 0.14, 0.007)]
    ring = struck([(f * pitch * r.uniform(0.97, 1.03), loud, time_ * decay) for f, loud, time_ in modes], 0.3, r)
    return layers((0, 1, normal(ring)), (0, 0.45, normal(tap(0.05, 0.005, r, 900, 6000))))


def hit_wood():
    r = dice('wood')
    return room(layers((0, 1, knock(1.15, r)), (0, 0.5, thump(95, 0.15, 1.6, 0.04))), 0.1, 0.35)


def crate_breaks():
    r = dice('crate')
    boards = [(at, loud, knock(pitch, r, 0.8)) for at, loud, pitch in
              ((0, 1, 0.85), (0.045, 0.6, 1.3), (0.1, 0.5, 1.05), (0.19, 0.32, 1.6), (0.27, 0.26, 1.25), (0.36, 0.16, 1.75), (0.43, 0.1, 1.5))]
    crack = band(grains(0.5, 60, 0.007, r, curve(0.5, (0, 1), (0.08, 0.8), (0.25, 0.25), (0.5, 0.03))), 1100, 7000)
    return room(layers(*boards, (0, 0.75, normal(crack)), (0, 0.9, thump(72, 0.3, 1.9, 0.07))), 0.12, 0.45)


def bush_cut():
    r = dice('bush')
    leaves = grains(0.42, 130, 0.014, r, curve(0.42, (0, 0.2), (0.05, 1), (0.12, 0.5), (0.25, 0.18), (0.42, 0.02)))
    leaves = body(band(leaves, 1200, 9000), (3300, 4, 0.6))
    snap = struck([(900, 1, 0.006), (1700, 0.7, 0.005), (2900, 0.4, 0.004)], 0.05, r)
    return room(layers((0, 0.5, slash(0)), (0.02, 1, normal(leaves)), (0.05, 0.3, normal(snap)), (0.09, 0.2, normal(snap))), 0.07, 0.3)


def hurt():
    r = dice('hurt')
    t = time(0.3)
    fall = curve(0.3, (0, 330), (0.05, 300), (0.3, 165))
    cry = sine(fall) + 0.5 * sine(fall * 2) + 0.28 * sine(fall * 3) + 0.12 * sine(fall * 4.02)
    cry = body(cry, (620, 5, 0.4), (1150, 3, 0.4)) * fade(0.3, 0.006, 0.1)
    return room(layers((0, 0.85, thump(78, 0.22, 2.2, 0.06)), (0, 0.5, normal(tap(0.06, 0.012, r, 300, 3000))), (0.012, 0.55, normal(cry))), 0.12, 0.5)


def dies():
    """The hero sinks to the ground."""
    r = dice('death')
    mix = canvas(1.7)
    for at, note in ((0, 69), (0.14, 65), (0.3, 62), (0.5, 58)):
        put(mix, string(note, 1.4, 0.5), at, 0.5)
    put(mix, thump(70, 0.35, 2.0, 0.1), 0.02, 0.8)
    put(mix, thump(58, 0.4, 1.5, 0.12), 0.72, 0.7)
    cloth = band(noise(0.5, r), 300, 2400) * curve(0.5, (0, 0), (0.12, 1), (0.5, 0))
    put(mix, normal(cloth), 0.55, 0.12)
    return room(mix, 0.35, 1.3)


def roll():
    r = dice('roll')
    length = 0.36
    cloth = wind(curve(length, (0, 350), (0.12, 900), (0.25, 600), (length, 300)), 380, r)
    cloth *= curve(length, (0, 0), (0.07, 1), (0.15, 0.55), (0.24, 0.8), (length, 0))
    brush = band(grains(length, 50, 0.012, r), 1500, 6000) * curve(length, (0, 0), (0.1, 0.6), (0.26, 1), (length, 0))
    return room(layers((0, 0.8, normal(cloth)), (0, 0.22, normal(brush)), (0.05, 0.4, thump(90, 0.12, 1.4, 0.03)), (0.23, 0.6, thump(78, 0.13, 1.5, 0.035))), 0.05, 0.25)


def somebody_rolls():
    """The same, of somebody lighter who does it beside you."""
    r = dice('rolls')
    cloth = wind(curve(0.28, (0, 500), (0.1, 1250), (0.28, 450)), 420, r) * curve(0.28, (0, 0), (0.06, 1), (0.28, 0))
    return room(layers((0, 0.8, normal(cloth)), (0.17, 0.4, thump(95, 0.1, 1.4, 0.025))), 0.06, 0.25)


# Enemies.

def notices():
    """Two quick knocks upwards: has it seen me?"""
    mix = canvas(0.5)
    for at, note, loud in ((0, 62, 0.8), (0.075, 68, 1)):
        put(mix, string(note, 0.45, 0.15), at, 0.5 * loud)
        put(mix, normal(struck([(frequency(note + 12), 1, 0.05), (frequency(note + 12) * 3.9, 0.25, 0.012)], 0.3)), at, 0.4 * loud)
    return room(mix, 0.15, 0.5)


def somebody_notices():
    """A short "oh!" through the nose, for a friendly face."""
    length = 0.2
    f = frequency(62) * curve(length, (0, 1), (0.05, 1.06), (0.13, 1.34), (length, 1.3))
    voice = sum(sine(f * k) / k ** 1.2 for k in range(1, 8))
    voice = body(low_pass(voice, 2000), (480, 8, 0.4), (1050, 5, 0.25))
    return room(voice * curve(length, (0, 0), (0.02, 0.8), (0.12, 1), (length, 0)), 0.06, 0.3)


def attacks():
    """A short growl with a lunge."""
    r = dice('growl')
    length = 0.34
    fall = curve(length, (0, 120), (0.08, 175), (length, 82))
    rough = fall * (1 + 0.08 * low_pass(noise(length, r), 90) / 0.06)
    growl = sum(sine(rough * k) / k ** 0.8 for k in range(1, 14))
    growl = body(band(growl, 90, 2600), (480, 7, 0.4), (1250, 5, 0.35)) * curve(length, (0, 0), (0.03, 0.8), (0.1, 1), (0.2, 0.5), (length, 0))
    air = wind(curve(length, (0, 400), (0.12, 1300), (length, 500)), 350, r) * curve(length, (0, 0), (0.12, 1), (length, 0))
    return room(layers((0, 0.8, normal(growl)), (0, 0.45, normal(air))), 0.1, 0.4)


def enemy_dies():
    """It bursts into a puff."""
    r = dice('puff')
    t = time(0.35)
    blob = sine(140 + 420 * np.exp(-t / 0.05)) * fade(0.35, 0.003, 0.07)
    puff = low_pass(noise(0.6, r), 1800) * curve(0.6, (0, 0), (0.03, 1), (0.12, 0.4), (0.35, 0.1), (0.6, 0))
    drops = sum_bubbles(0.5, 7, r, 500, 1300)
    return room(layers((0, 0.7, hit_soft()), (0, 0.45, normal(blob)), (0.04, 0.6, normal(puff)), (0.08, 0.25, normal(drops))), 0.15, 0.6)


# Things.

def coin(take):
    """Two small bells, one after the other; takes rise by steps of the marsh's own scale."""
    note = (88, 91, 93)[take]
    mix = canvas(0.6)
    for at, f, loud, decay in ((0, frequency(note), 0.55, 0.05), (0.062, frequency(note + 5), 1, 0.13)):
        ring = [(f, 1, decay), (f * 2.005, 0.16, decay * 0.5), (f * 2.76, 0.24, decay * 0.4), (f * 5.4, 0.09, decay * 0.16)]
        put(mix, struck(ring, 0.5, attack=0.0015), at, loud)
    return room(mix, 0.14, 0.6, 7000)


def heart():
    mix = canvas(1.0)
    for at, note in ((0, 72), (0.09, 77), (0.18, 81)):
        put(mix, kalimba(note, 0.8), at, 0.5)
        put(mix, normal(struck([(frequency(note), 1, 0.16), (frequency(note + 12), 0.2, 0.08)], 0.7, attack=0.012)), at, 0.3)
    return room(mix, 0.25, 0.9)


def heart_bounces():
    """Round and soft, like something that is glad to be found."""
    return room(layers((0, 1, kalimba(65, 0.35)), (0, 0.5, normal(thump(110, 0.2, 1.6, 0.05)))), 0.1, 0.4)


def creak(length, r, slow=55, fast=150):
    """Wood that sticks and slips: a row of tiny knocks that becomes a tone."""
    sound = np.zeros(int(length * RATE))
    at = 0.0
    while at < length - 0.01:
        part = at / length
        sound[int(at * RATE)] = r.uniform(0.6, 1) * np.sin(np.pi * part) ** 0.7
        at += 1 / ((slow + (fast - slow) * np.sin(np.pi * part * 0.85) ** 2) * r.uniform(0.93, 1.07))
    answer = struck([(410, 1, 0.012), (690, 0.9, 0.01), (1130, 0.8, 0.008), (1870, 0.5, 0.005), (2900, 0.25, 0.003)], 0.06, r)
    return np.convolve(sound, answer)[:len(sound)]


def chest_opens():
    r = dice('chest')
    mix = canvas(1.9)
    put(mix, normal(struck([(1240, 1, 0.02), (2130, 0.6, 0.015), (3350, 0.4, 0.01)], 0.1, r)), 0, 0.35)
    put(mix, knock(1.25, r), 0.03, 0.45)
    put(mix, normal(creak(0.42, r)), 0.1, 0.3)
    put(mix, knock(0.8, r), 0.52, 0.5)
    for at, note in ((0.56, 74), (0.62, 77), (0.68, 81), (0.74, 84), (0.82, 89)):
        put(mix, kalimba(note, 1.0), at, 0.3, (note - 81) * 0.05)
    return room(mix, 0.25, 1.0)


def door():
    r = dice('door')
    mix = canvas(0.95)
    put(mix, normal(struck([(880, 1, 0.02), (1630, 0.6, 0.012)], 0.1, r)), 0, 0.25)
    put(mix, normal(creak(0.5, r, 38, 95)), 0.05, 0.35)
    put(mix, knock(0.62, r, 1.3), 0.57, 0.8)
    put(mix, thump(66, 0.3, 1.6, 0.08), 0.57, 0.8)
    return room(mix, 0.2, 0.8, 4000)


def sum_bubbles(length, count, r, low, high):
    """Air under water: short tones that rise."""
    mix = np.zeros(int(length * RATE))
    for _ in range(count):
        size = r.uniform(0.03, 0.08)
        f = r.uniform(low, high)
        t = time(size)
        bubble = sine(f * (1 + 0.7 * t / size)) * fade(size, 0.004, size * 0.4) * r.uniform(0.3, 1)
        start = int(r.uniform(0, length - size) * RATE)
        mix[start:start + len(bubble)] += bubble
    return mix


def splash():
    r = dice('splash')
    body_ = band(noise(0.5, r), 350, 2600) * curve(0.5, (0, 0), (0.012, 1), (0.07, 0.45), (0.25, 0.12), (0.5, 0))
    spray = band(grains(0.6, 120, 0.01, r, curve(0.6, (0, 0.3), (0.06, 1), (0.25, 0.5), (0.6, 0.05))), 2200, 9000)
    return room(layers((0, 0.9, normal(body_)), (0.01, 0.4, normal(spray)), (0, 0.6, thump(95, 0.2, 2.2, 0.05)), (0.07, 0.45, normal(sum_bubbles(0.5, 11, r, 380, 1100)))), 0.12, 0.5)


def shrine_wakes():
    """A stone remembers: a low hum opens into a chord, with sparks above."""
    r = dice('shrine')
    mix = canvas(4.2)
    for note, at, loud in ((38, 0, 0.5), (50, 0.1, 0.5), (57, 0.45, 0.5), (62, 0.8, 0.45), (65, 1.1, 0.45), (69, 1.35, 0.4), (76, 1.6, 0.3)):
        put(mix, pad(note, 2.4 - at * 0.6, 0.9, 1.5, 0.9), at, 0.16 * loud)
    for i, note in enumerate((74, 77, 81, 86, 88, 89, 93)):
        put(mix, kalimba(note, 1.6), 1.1 + i * 0.11, 0.2, r.uniform(-0.6, 0.6))
    stone = low_pass(noise(1.6, r), 140) * curve(1.6, (0, 0), (0.5, 1), (1.6, 0))
    put(mix, normal(stone), 0, 0.25)
    return room(mix, 0.5, 2.2, 7000)


def item_gained():
    mix = canvas(2.6)
    for at, notes, loud in ((0, (62, 69), 0.7), (0.15, (65, 72), 0.7), (0.3, (69, 77), 0.8), (0.5, (53, 60, 65, 69, 77, 81), 1)):
        for step, note in enumerate(notes):
            put(mix, string(note, 2.0, 0.3), at + 0.018 * step, 0.3 * loud, (step - 2) * 0.15)
            if note > 64:
                put(mix, kalimba(note + 12 if at < 0.5 else note, 1.6), at + 0.018 * step, 0.16 * loud)
    put(mix, flute([(0.05, 0.14, 74, 0.7), (0.2, 0.14, 77, 0.8), (0.35, 0.19, 81, 0.9), (0.55, 1.0, 84, 0.95)], 1.8), 0, 0.17)
    put(mix, bass(41, 1.8), 0.5, 0.4)
    return room(mix, 0.35, 1.5)


def button():
    """A stone plate sinks and locks."""
    r = dice('button')
    scrape = band(noise(0.16, r), 250, 1800) * curve(0.16, (0, 0), (0.04, 1), (0.16, 0.1))
    lock = struck([(420, 1, 0.025), (890, 0.6, 0.017), (1710, 0.35, 0.01)], 0.15, r)
    return room(layers((0, 0.3, normal(scrape)), (0.13, 0.8, normal(lock)), (0.13, 0.8, thump(85, 0.2, 1.5, 0.05))), 0.18, 0.7)


def thud():
    r = dice('thud')
    return room(layers((0, 1, thump(62, 0.35, 1.9, 0.09)), (0, 0.4, normal(low_pass(noise(0.15, r), 600) * fade(0.15, 0.002, 0.03)))), 0.12, 0.5, 3000)


def sheets():
    """Linen that is thrown back."""
    r = dice('sheets')
    rustle = band(noise(0.42, r), 1400, 6500) * curve(0.42, (0, 0), (0.05, 0.7), (0.12, 0.25), (0.2, 1), (0.42, 0))
    return room(layers((0, 1, normal(rustle)), (0.16, 0.3, thump(90, 0.15, 1.4, 0.04))), 0.08, 0.3)


def bandage():
    """Comes off in two goes, the second a quick one."""
    r = dice('bandage')
    threads = band(grains(0.75, 260, 0.004, r), 1200, 7000) * curve(0.75, (0, 0), (0.08, 0.6), (0.3, 0.25), (0.42, 0.3), (0.6, 1), (0.64, 0), (0.75, 0))
    return room(layers((0, 1, normal(threads)), (0.6, 0.35, thump(140, 0.1, 1.3, 0.025))), 0.05, 0.25)


def breath():
    """Quick and deep, as after a bad dream."""
    r = dice('breath')
    draw = band(noise(0.5, r), 900, 4200) * curve(0.5, (0, 0), (0.36, 1), (0.5, 0))
    blow = band(noise(0.65, r), 350, 2000) * curve(0.65, (0, 0), (0.08, 1), (0.65, 0))
    return room(layers((0, 0.6, normal(draw)), (0.52, 1, normal(blow)), (1.3, 0.45, normal(draw)), (1.82, 0.75, normal(blow))), 0.05, 0.3)


# Interface.

def mallet(note, length=0.3, decay=0.07):
    f = frequency(note)
    return struck([(f, 1, decay), (f * 3.93, 0.16, decay * 0.3), (f * 9.2, 0.04, decay * 0.1)], length, attack=0.002)


def arrow_ticks():
    """As soft as a watch: it may go on for a whole fight."""
    return room(layers((0, 1, mallet(86, 0.08, 0.012)), (0, 0.2, normal(tap(0.02, 0.003, dice('arrow'), 2000, 7000)))), 0.05, 0.2)


def menu_moves():
    return room(layers((0, 1, mallet(74, 0.14, 0.025)), (0, 0.12, normal(tap(0.03, 0.004, dice('tick'), 1500, 6000)))), 0.05, 0.3)


def menu_confirms():
    return room(layers((0, 0.75, mallet(74)), (0.07, 1, mallet(81, 0.4, 0.1))), 0.15, 0.6)


def menu_cancels():
    return room(layers((0, 0.9, mallet(74)), (0.07, 0.9, mallet(67, 0.35, 0.08))), 0.12, 0.5)


def text(take):
    """One syllable of somebody who mumbles."""
    f = frequency((67, 69, 65, 70, 64)[take]) * np.ones(int(0.075 * RATE))
    f *= curve(0.075, (0, 0.97), (0.03, 1.02), (0.075, 0.96))
    voice = sum(sine(f * k) / k ** 1.1 for k in range(1, 9))
    mouth = (650, 520, 760, 580, 700)[take]
    voice = body(low_pass(voice, 2400), (mouth, 9, 0.35), (mouth * 2.1, 5, 0.3))
    return room(voice * curve(0.075, (0, 0), (0.01, 1), (0.045, 0.7), (0.075, 0)), 0.03, 0.2)


def takes(name, make, count, level):
    for take in range(count):
        recording('sounds/%s%d' % (name, take + 1), functools.partial(make, take), level)


takes('step_grass', grass_step, 4, -25)
takes('step_stone', stone_step, 4, -24)
for ground in earth_step, sand_step, wood_step, carpet_step, metal_step, water_step:
    takes('step_' + ground.__name__.removesuffix('_step'), ground, 3, -25 if ground is not carpet_step else -28)
takes('slash', slash, 3, -20)
takes('coin', coin, 3, -21)
takes('text', text, 5, -30)
for name, sound, level in (
        ('hit_soft', hit_soft, -18), ('hit_wood', hit_wood, -19), ('crate_breaks', crate_breaks, -17), ('bush_cut', bush_cut, -20),
        ('roll', roll, -16.5), ('somebody_rolls', somebody_rolls, -25), ('hurt', hurt, -17), ('dies', dies, -17),
        ('enemy_notices', notices, -19), ('somebody_notices', somebody_notices, -25), ('enemy_attacks', attacks, -20), ('enemy_dies', enemy_dies, -18),
        ('heart', heart, -19), ('heart_bounces', heart_bounces, -21), ('chest_opens', chest_opens, -19), ('item_gained', item_gained, -16), ('shrine_wakes', shrine_wakes, -17),
        ('door', door, -20), ('button', button, -20), ('thud', thud, -20), ('splash', splash, -19),
        ('sheets', sheets, -24), ('bandage', bandage, -25), ('breath', breath, -24), ('arrow_ticks', arrow_ticks, -30),
        ('menu_moves', menu_moves, -27), ('menu_confirms', menu_confirms, -23), ('menu_cancels', menu_cancels, -23)):
    recording('sounds/' + name, sound, level)
