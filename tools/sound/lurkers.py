"""Water, ink, wings and wires: those who lie in wait."""
import numpy as np

from fighters import voice, whoosh
from sounds import dice, layers, normal, sum_bubbles, tap, thump
from synth import band, body, curve, fade, grains, low_pass, noise, recording, room, sine, struck, time


def shark_leaps():
    """A cat's yowl out of a wave."""
    r = dice('yowl')
    pitch = curve(0.55, (0, 260), (0.18, 520), (0.55, 300))
    cry = body(sum(sine(pitch * k) / k ** 0.9 for k in range(1, 10)), (900, 6, 0.4), (1700, 4, 0.3)) * curve(0.55, (0, 0), (0.06, 1), (0.35, 0.6), (0.55, 0))
    spray = band(noise(0.4, r), 900, 7000) * fade(0.4, 0.02, 0.09)
    return room(layers((0, 0.6, normal(cry)), (0, 0.5, normal(spray))), 0.12, 0.5)


def shark_lands():
    r = dice('lands')
    return room(layers((0, 0.9, thump(70, 0.25, 2, 0.06)), (0, 0.5, normal(tap(0.16, 0.03, r, 400, 3500)))), 0.1, 0.3)


def snake_hisses():
    r = dice('hiss')
    hiss = band(noise(0.7, r), 3500, 11000) * curve(0.7, (0, 0), (0.05, 1), (0.3, 0.6), (0.7, 0))
    rattle = band(grains(0.5, 45, 0.006, r), 2000, 6000) * curve(0.5, (0, 0.3), (0.2, 1), (0.5, 0))
    return room(layers((0, 0.7, normal(hiss)), (0.02, 0.4, normal(rattle))), 0.15, 0.6)


def shadow_rises():
    r = dice('ink')
    return room(layers((0, 0.6, normal(sum_bubbles(0.8, 16, r, 90, 320))), (0, 0.6, normal(voice(42, 85, 0.9, r, 260) * curve(0.9, (0, 0), (0.6, 1), (0.9, 0))))), 0.3, 1)


def toad_croaks():
    """The throat swells before the leap."""
    r = dice('croak')
    beat = 0.5 + 0.5 * np.sign(np.sin(2 * np.pi * 27 * time(0.42)))
    return room(normal(voice(105, 150, 0.42, r, 520) * (0.15 + low_pass(beat, 300)) * curve(0.42, (0, 0), (0.05, 0.7), (0.34, 1), (0.42, 0))), 0.12, 0.4)


def snipe_aims():
    """Two clicks of the bill and a breath."""
    r = dice('bill')
    click = struck([(1500, 1, 0.012), (2700, 0.6, 0.008)], 0.08, r)
    return room(layers((0, 0.7, normal(click)), (0.09, 0.8, normal(click)), (0.12, 0.35, normal(whoosh(0.3, 2600, r)))), 0.08, 0.3)


def snipe_spits():
    r = dice('spit')
    t = time(0.18)
    return room(layers((0, 0.7, sine(300 + 900 * np.exp(-t / 0.02)) * fade(0.18, 0.001, 0.03)), (0, 0.5, normal(tap(0.1, 0.02, r, 900, 6000)))), 0.08, 0.3)


def puffball_swells():
    t = time(0.5)
    return room(normal(sine(120 + 330 * t + 12 * np.sin(2 * np.pi * 13 * t)) * curve(0.5, (0, 0), (0.4, 1), (0.5, 0))), 0.1, 0.3)


def puffball_bursts():
    r = dice('spores')
    return room(layers((0, 0.8, normal(low_pass(noise(0.5, r), 2600) * fade(0.5, 0.004, 0.1))), (0, 0.7, thump(130, 0.2, 2.6, 0.04))), 0.12, 0.4)


def boar_snorts():
    r = dice('snort')
    breath = band(noise(0.16, r), 350, 3200) * fade(0.16, 0.01, 0.05)
    return room(layers((0, 0.8, normal(breath)), (0.2, 1, normal(breath)), (0, 0.6, normal(voice(75, 115, 0.45, r, 420) * curve(0.45, (0, 0), (0.05, 1), (0.45, 0))))), 0.1, 0.4)


def boar_charges():
    """Hooves, once round in exactly half a second."""
    mix = np.zeros((len(time(0.5)), 2))
    r = dice('hooves')
    for at, loud in ((0.0, 1), (0.08, 0.7), (0.25, 0.95), (0.33, 0.7)):
        hoof = layers((0, 1, thump(72 + 20 * loud, 0.12, 1.8, 0.03)), (0, 0.3, normal(tap(0.06, 0.012, r, 300, 2500))))
        start = int(at * 48000)
        mix[start:start + len(hoof)] += hoof[:len(mix) - start] * loud
    return mix


def boar_crashes():
    r = dice('crash')
    rubble = band(grains(0.7, 60, 0.014, r, curve(0.7, (0, 1), (0.2, 0.4), (0.7, 0.05))), 250, 4000)
    return room(layers((0, 1, thump(45, 0.5, 2.4, 0.13)), (0, 0.5, normal(rubble))), 0.2, 0.8)


def skeeter_whines():
    t = time(0.45)
    tone = sum(sine((430 + 380 * t / 0.45 + 14 * np.sin(2 * np.pi * 22 * t)) * k) / k for k in (1, 2, 3, 5))
    return room(normal(tone * curve(0.45, (0, 0), (0.1, 0.6), (0.4, 1), (0.45, 0))), 0.08, 0.3)


def skeeter_rolls():
    r = dice('rolls')
    return room(layers((0, 0.7, normal(whoosh(0.35, 1800, r))), (0, 0.5, normal(grains(0.4, 40, 0.01, r) * curve(0.4, (0, 1), (0.4, 0))))), 0.08, 0.3)


def bell(pitch, r, decay=1.0):
    return normal(struck([(pitch, 1, 0.12 * decay), (pitch * 2.4, 0.5, 0.07 * decay), (pitch * 4.7, 0.2, 0.03 * decay)], 0.5, r))


def wire_trips():
    r = dice('wire')
    return room(layers((0, 1, bell(1180, r, 0.5)), (0.05, 0.7, bell(1580, r, 0.5))), 0.15, 0.5)


def turret_wakes():
    r = dice('turret')
    return room(layers((0, 0.6, normal(band(noise(0.4, r), 180, 1500) * curve(0.4, (0, 0), (0.1, 1), (0.4, 0)))), (0.1, 0.7, bell(590, r)), (0.22, 0.9, bell(790, r))), 0.2, 0.6)


def turret_loads():
    t = time(0.5)
    return room(normal(sum(sine((170 + 520 * (t / 0.5) ** 2) * k) / k for k in (1, 2, 3)) * curve(0.5, (0, 0), (0.45, 1), (0.5, 0))), 0.12, 0.4)


def turret_shoots():
    r = dice('shoots')
    t = time(0.25)
    return room(layers((0, 0.7, sine(180 + 900 * np.exp(-t / 0.05)) * fade(0.25, 0.001, 0.06)), (0, 0.6, thump(80, 0.2, 2.2, 0.05)), (0, 0.3, normal(tap(0.1, 0.02, r, 800, 6000)))), 0.15, 0.5)


def turret_rests():
    r = dice('rests')
    return room(layers((0, 0.9, bell(790, r)), (0.14, 0.7, bell(530, r))), 0.2, 0.6)


def orb_gathers():
    r = dice('orb')
    t = time(0.35)
    return room(layers((0, 0.6, sine(520 + 520 * t) * curve(0.35, (0, 0), (0.2, 1), (0.35, 0))), (0.12, 0.4, bell(1560, r, 0.6))), 0.25, 0.8)


def orb_flies():
    r = dice('orb flies')
    t = time(0.3)
    return room(layers((0, 0.6, sine(1300 - 2300 * t) * fade(0.3, 0.005, 0.1)), (0, 0.5, normal(whoosh(0.3, 2500, r)))), 0.2, 0.6)


def dream_gurgles():
    r = dice('dream')
    return room(layers((0, 0.8, normal(voice(60, 110, 0.7, r, 380) * curve(0.7, (0, 0), (0.5, 1), (0.7, 0)))), (0, 0.5, normal(sum_bubbles(0.7, 12, r, 140, 600)))), 0.25, 0.8)


for name, sound, level in (
        ('shark_leaps', shark_leaps, -18), ('shark_lands', shark_lands, -18), ('snake_hisses', snake_hisses, -21), ('shadow_rises', shadow_rises, -18),
        ('toad_croaks', toad_croaks, -20), ('snipe_aims', snipe_aims, -23), ('snipe_spits', snipe_spits, -20), ('puffball_swells', puffball_swells, -23),
        ('puffball_bursts', puffball_bursts, -19), ('boar_snorts', boar_snorts, -18), ('boar_charges', boar_charges, -21), ('boar_crashes', boar_crashes, -16),
        ('skeeter_whines', skeeter_whines, -25), ('skeeter_rolls', skeeter_rolls, -21), ('wire_trips', wire_trips, -20), ('turret_wakes', turret_wakes, -20),
        ('turret_loads', turret_loads, -24), ('turret_shoots', turret_shoots, -19), ('turret_rests', turret_rests, -22), ('orb_gathers', orb_gathers, -23),
        ('orb_flies', orb_flies, -22), ('dream_gurgles', dream_gurgles, -18)):
    recording('sounds/' + name, sound, level)
