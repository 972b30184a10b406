"""How people sound while their words are typed: one syllable each, many times a second."""
from instruments import frequency, music_box, toy_piano
from sounds import dice, normal, tap
from synth import body, curve, low_pass, noise, recording, room, sine


def syllable(note, mouth, length=0.075, soft=1.1, breath=0.0, rough=0.0):
    """`soft` takes the edge off a voice; `mouth` is the tone its shape lifts."""
    pitch = frequency(note) * curve(length, (0, 0.97), (length * 0.4, 1.02), (length, 0.96))
    if rough:
        pitch = pitch * (1 + rough * low_pass(noise(length, dice('rough', note)), 130) / 0.07)
    voice = sum(sine(pitch * k) / k ** soft for k in range(1, 9))
    voice = normal(body(low_pass(voice, 2600), (mouth, 9, 0.35), (mouth * 2.1, 5, 0.3)))
    voice = voice + breath * normal(tap(length, 1, dice('breath', note), 800, 5000))
    return room(voice * curve(length, (0, 0), (0.01, 1), (length * 0.6, 0.7), (length, 0)), 0.03, 0.2)


def machine():
    """A small loudspeaker that has been dropped."""
    length = 0.07
    pitch = frequency(69) * curve(length, (0, 1), (0.035, 1), (0.04, 1.335), (length, 1.335))
    tone = sum(sine(pitch * k) / k for k in (1, 3, 5))
    return room(low_pass(tone, 2500) * curve(length, (0, 0), (0.006, 1), (length - 0.01, 0.8), (length, 0)), 0.04, 0.25)


def vending_machine():
    """It is never tired, and always has the same to say."""
    length = 0.075
    pitch = frequency(81) * curve(length, (0, 1), (0.03, 1), (0.034, 0.75), (length, 0.75))
    tone = sine(pitch) + 0.25 * sine(pitch * 3)
    return room(tone * curve(length, (0, 0), (0.004, 1), (length - 0.008, 0.9), (length, 0)), 0.03, 0.2)


for name, make in (
        ('rodazu', lambda: syllable(60, 430, 0.09, 1.5, 0.06)),
        ('riviz', lambda: syllable(72, 820, 0.06, 0.95)),
        ('joxxi', lambda: syllable(76, 640, 0.055, 1.3, 0.12)),
        ('alice', lambda: syllable(74, 520, 0.1, 1.9, 0.05)),
        ('gramps', lambda: syllable(52, 480, 0.095, 1.0, 0.15, 0.05)),
        ('troll', lambda: syllable(43, 360, 0.11, 0.8, 0.05, 0.06)),
        ('bear', lambda: syllable(47, 300, 0.11, 1.4, 0.08)),
        ('crow', lambda: syllable(70, 1500, 0.06, 0.6, 0.25, 0.12)),
        ('sword_head', lambda: syllable(57, 1150, 0.08, 0.7)),
        ('merchant', lambda: syllable(55, 760, 0.07, 1.2, 0.12)),
        ('reader', lambda: syllable(65, 400, 0.11, 1.9, 0.12)),
        ('librarian', lambda: syllable(62, 950, 0.06, 1.4, 0.5)),
        ('postwoman', lambda: syllable(69, 900, 0.055, 1.0, 0.05)),
        ('sword_girl', lambda: syllable(74, 1050, 0.065, 0.8)),
        ('doctor', lambda: syllable(50, 620, 0.075, 0.9, 0.08, 0.03)),
        # She has no mouth to open.
        ('faceless_lady', lambda: syllable(64, 260, 0.12, 2.6)),
        ('machine', machine),
        ('vending_machine', vending_machine),
        # A toy that talks: no throat at all.
        ('id', lambda: room(toy_piano(77, 0.12) * curve(0.12, (0, 1), (0.07, 0.7), (0.12, 0)), 0.05, 0.3)),
        ('ghost', lambda: room(music_box(81, 0.16) * curve(0.16, (0, 0), (0.04, 1), (0.16, 0)), 0.3, 0.8))):
    recording('sounds/text_' + name, make, -30)
