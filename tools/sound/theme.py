#!/usr/bin/env python3
"""The game's one piece of music: 56 bars, 100.8 seconds, an endless loop.

    apt-get install fluidsynth fluid-soundfont-gm sox vorbis-tools
    python3 theme.py            writes assets/sound/theme.ogg
    python3 theme.py out.mid    writes only the score, as a MIDI file

The instruments are FluidR3 GM by Frank Wen, under the MIT licence.

Form (first bar): 1 engine starts | 5 A clarinet | 13 A' accordion and fiddle | 21 B the monsters |
29 the tune as a quiet air | 37 A'' everybody, a tone higher | 45 C hymn | 53 four steps down to the start.
Key: G Mixolydian, D Dorian, A Dorian, A Mixolydian, D Mixolydian, and back.

Notes are written C4:2 = middle C for two sixteenths; a length holds until the next one. - is a rest,
+ joins a chord, ' shortens, ^ accents, | checks that a bar is full. Chords: one per half bar.

Semitones left on the beat are meant: the tune leaning on its next note (bars 16, 40, 41), the monsters' G sharp (21),
their B flat over A (28) and the air's major seventh (35).
"""
import os
import random
import re
import struct
import subprocess
import sys
import tempfile

BARS, STEP, TEMPO = 56, 120, 450_000            # ticks per sixteenth, microseconds per quarter (133 bpm)
SECONDS = BARS * 4 * TEMPO / 1e6
END = BARS * 16 * STEP
SOUNDFONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
GAIN, MAKEUP = 3.0, 1.5                         # dB before and after the limiter

# part: channel, General MIDI program, volume, pan, reverb, ticks its attack needs, lowest and highest note
PARTS = {
    "clarinet":  (0, 71, 104, 52, 45, 20, "D3", "C6"),
    "accordion": (1, 23, 122, 78, 35, 20, "F3", "E6"),
    "marimba":   (2, 12, 86, 40, 40, 4, "C3", "C7"),
    "pizz":      (3, 45, 82, 84, 50, 36, "G3", "C6"),
    "tuba":      (4, 58, 108, 64, 25, 20, "D2", "D4"),
    "bass":      (5, 32, 104, 64, 15, 10, "D2", "A3"),
    "trumpet":   (6, 56, 116, 70, 50, 6, "E3", "B5"),
    "horn":      (7, 60, 72, 46, 60, 22, "B2", "D5"),
    "fiddle":    (8, 110, 118, 50, 50, 60, "G3", "D6"),
    "brass":     (10, 61, 112, 74, 50, 14, "A2", "B5"),
    "flute":     (11, 73, 86, 58, 70, 30, "C4", "C7"),
    "lyre":      (12, 46, 88, 44, 60, 4, "C3", "C6"),
    "bouzouki":  (12, 25, 84, 44, 30, 8, "C3", "C6"),
    "strings":   (13, 48, 86, 64, 70, 40, "G2", "C6"),
    "bassoon":   (14, 70, 112, 60, 30, 14, "B1", "C5"),
    "xylophone": (15, 13, 124, 88, 45, 2, "F4", "C7"),
    "bells":     (15, 9, 110, 88, 70, 8, "G5", "C7"),
}
DRUMS = {"kick": 36, "snare": 38, "tom1": 50, "tom2": 47, "tom3": 45, "tom4": 41, "crash": 49, "splash": 55,
         "bell": 53, "tambourine": 54, "cowbell": 56, "rattle": 58, "bongo1": 60, "bongo2": 61, "conga": 63,
         "tumba": 64, "timbale1": 65, "timbale2": 66, "pipe1": 67, "pipe2": 68, "shaker": 70, "ratchet": 74,
         "block1": 76, "block2": 77, "triangle": 81}
PITCH = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 10), "sus": (0, 5, 7)}

events = []                                     # (tick, order, bytes)
score = []                                      # (part, start, length, pitch, velocity) in sixteenths
rng = random.Random(7)


def pitch(name):
    letter, sign, octave = re.fullmatch(r"([A-G])([#b]?)(\d)", name).groups()
    return PITCH[letter] + (sign == "#") - (sign == "b") + 12 * int(octave) + 12


def add(part, start, length, key, velocity, gate=0.92):
    """One note, with a player's small unevenness; whatever starts before bar 1 belongs to the end."""
    beat = start % 16
    velocity += {0: 6, 8: 3, 4: 1, 12: 1}.get(beat, -3 if beat % 2 == 0 else -7) + rng.gauss(0, 3)
    velocity = int(max(12, min(126, velocity)))
    score.append((part, start, length, key, velocity))
    late = 50 if start % 2 else 40              # the faintest swing; the loop point lies just before the beat
    channel, attack = (9, 0) if part == "drums" else (PARTS[part][0], PARTS[part][5])
    tick = round(start * STEP + late - attack + rng.gauss(0, 3.5 if part == "drums" else 6)) % END
    events.append((tick, 2, bytes([0x90 | channel, key, velocity])))
    events.append((tick + max(20, round(length * STEP * gate)), 1, bytes([0x80 | channel, key, 0])))


def instrument(part, bar):
    """Parts that share a channel change the instrument just before they enter."""
    channel, program, volume, pan, reverb = PARTS[part][:5]
    tick = max(0, (bar - 1) * 16 * STEP - 90)
    for data in ([0xC0 | channel, program], [0xB0 | channel, 7, volume], [0xB0 | channel, 10, pan],
                 [0xB0 | channel, 91, reverb], [0xB0 | channel, 93, 0]):
        events.append((tick, 0, bytes(data)))


def play(parts, bar, text, velocity, shift=0, gate=0.92):
    """A written line; several parts may play it together."""
    for part in parts.split():
        instrument(part, bar)
        at, length = (bar - 1) * 16, 2
        for token in text.split():
            if token == "|":
                assert at % 16 == 0, f"{part}, bar {at // 16 + 1}: the line is {at % 16} sixteenths off"
                continue
            names, marks, new = re.fullmatch(r"([^:'^]+)(['^]*):?(\d*)", token).groups()
            length = int(new or length)
            for name in names.split("+") if names != "-" else []:
                key = pitch(name) + shift
                shape = (key - 72) * 0.5 + ("^" in marks) * 12      # a line grows as it climbs
                add(part, at, length, key, velocity + max(-8, min(8, shape)), 0.5 if "'" in marks else gate)
            at += length


def voicings(names, centre):
    """Close chords, each in the position nearest to the one before: common tones stay, the rest step."""
    before = [centre - 4, centre, centre + 4]
    for name in names.split():
        root, kind = re.fullmatch(r"([A-G][#b]?)(.*)", name).groups()
        tones = sorted({(pitch(root + "0") + i) % 12 for i in CHORDS[kind]})
        chords = []
        for low in range(centre - 9, centre + 3):
            if low % 12 in tones:
                chords.append([k for k in range(low, low + 12) if k % 12 in tones])
        before = min(chords, key=lambda c: sum(abs(a - b) for a, b in zip(c, before)) + abs(c[1] - centre) / 3)
        yield before


def comp(part, bar, names, rhythm, velocity, centre=64, length=2, gate=0.6):
    """Chords in a rhythm: one character per sixteenth, bars repeat; 1 to 9 are strengths."""
    instrument(part, bar)
    for half, chord in enumerate(voicings(names, centre)):
        for i in range(8):
            mark = rhythm[(half * 8 + i) % len(rhythm)]
            for n, key in enumerate(chord if mark != "." else ()):
                add(part, (bar - 1) * 16 + half * 8 + i, length, key, velocity + 4 * int(mark) - 24 - n, gate)


def arpeggio(part, bar, names, order, velocity, centre=64, gate=1.0):
    """Broken chords in eighths: 0 1 2 are the chord's notes from below, 3 4 the lowest two an octave up."""
    instrument(part, bar)
    for half, chord in enumerate(voicings(names, centre)):
        tones = chord + [chord[0] + 12, chord[1] + 12]
        for i in range(4):
            mark = order[(half * 4 + i) % len(order)]
            if mark != ".":
                add(part, (bar - 1) * 16 + half * 8 + i * 2, 2, tones[int(mark)], velocity, gate)


def drums(bar, bars, velocity=0, **rows):
    for name, rhythm in rows.items():
        for i in range(bars * 16):
            mark = rhythm[i % len(rhythm)]
            if mark != ".":
                add("drums", (bar - 1) * 16 + i, 1, DRUMS[name], 11 * int(mark) + 24 + velocity)


def swell(part, bar, *levels):
    """Expression: one level per bar, reached evenly."""
    for i, (a, b) in enumerate(zip(levels, levels[1:])):
        for step in range(16):
            tick = ((bar - 1 + i) * 16 + step) * STEP
            events.append((tick, 1, bytes([0xB0 | PARTS[part][0], 11, round(a + (b - a) * step / 16)])))


events += [(0, 0, bytes([0xB9, 7, 124])), (0, 0, bytes([0xB9, 91, 35]))]

# ---------------------------------------------------------------- the tune and its harmony
TUNE = """G4:2 D5:4 F5:2 E5 D5:4 B4:2 | C5:4 A4:2 C5 B4 G4' -:4 |
          G4:2 D5:4 F5:2 E5 D5:4 G5:2 | F5:4 E5:2 C5 D5:4 -:4 |
          C5:2 E5:4 G5:2 F5 E5:4 C5:2 | B4 D5:4 F5:2 E5 D5:4 B4:2 |
          A4 C5:4 F5:2 A5:4 G5:2 F5 | E5 D5 B4 A4 G4:4 -:4 |"""
A = "G G F G  G Em F Dm  C C G G  F Dm "
RIFF = "G4:2 D5' F5' G4 D5' F5' E5 D5' | G4 D5' F5' G4 D5' E5' D5 B4' | "     # the tune's first notes, 3 + 3 + 2
OFFBEAT = "..6...5...6...5."

# ---------------------------------------------------------------- 1: the engine starts
play("marimba", 1, RIFF * 2, 98, -12)
play("pizz", 3, RIFF, 88, gate=0.6)
play("brass", 1, "G3+D4+G4+B4^':2 -:14", 84)
play("bass", 1, """G2^:4 -:12 | -:12 D2:2 F2 | G2:6 D3 E3:2 D3 | G2:6 D3 C3:2 D3 |""", 90)
play("bassoon", 3, """G3':6 D4' E4':2 D4' | G3':6 D4' C4':2 D4' |""", 70)
play("clarinet", 4, "-:12 D4:1 E4 F4 F#4", 78)
drums(1, 3, pipe2="6.....5.....4...", pipe1="...3.....3....4.", conga="..4..5....4..5.5", tumba="5.......5.......",
      shaker="3.2.4.2.3.2.4.2.")
drums(1, 1, kick="7...............", splash="6...............", ratchet="....4.......4...")
drums(3, 1, kick="6.....5.....4...", tambourine="....4.......4...")
drums(4, 1, pipe2="6.....5.........", kick="6.....5.........", conga="..4..5..5.55....", timbale1="............5.66",
      timbale2=".............5..", shaker="3.2.4.2.3.2.4.2.")

# ---------------------------------------------------------------- 5: A, clarinet; the junk yard answers
play("clarinet", 5, TUNE, 84)
play("marimba", 5, TUNE, 90)
comp("pizz", 5, A + "G G", OFFBEAT, 76, 64)
BASS = """G2:4 D3 B2 G2 | F2 C3 G2 {} | G2:4 D3 B2 E3 | A2 C3 D3 A2:2 D3 |
          E3:4 C3 G2 C3 | D3 B2 G2 D3 | F3 C3 D3 F3 | """
play("bass", 5, BASS.format("-:4") + "G3:4 D3 G2 -:4 |", 92, gate=0.75)
play("bassoon", 5, BASS.format("-:4") + "G3:4 D3 G2 -:4 |", 84, 12, gate=0.45)
play("brass", 6, "-:12 G3+B3+D4':2 G3+B3+D4^' | - -:14 | -:12 A3+D4+F4':2 A3+D4+F4^'", 82)
play("marimba", 8, "-:12 D4:1 F4 A4 B4 |", 86)
play("bouzouki", 9, "-:4 G4:2 C5' -:4 G4:2 E4' | -:4 G4:2 B4' -:4 G4:2 D4' | -:4 A4:2 C5' -:4 A4:2 F4' |", 84)
play("brass", 12, "-:12 B3+D4+G4':2 B3+D4+G4^'", 86)
GROOVE = dict(kick="6.......5.......", conga="..4..4....4..4.4", tumba="5.....4.5.......",
              tambourine="....4.......4...", shaker="3.2.4.2.3.2.4.2.")
CLANK = dict(pipe2="............7...", pipe1="..............8.", timbale2="............6.6.", bell="..............5.")
drums(5, 8, **GROOVE)
for bar in (6, 8, 12):
    drums(bar, 1, **CLANK)
drums(12, 1, tom2="........4.55....", tom3="..........5.6...")

# ---------------------------------------------------------------- 13: A', accordion and fiddle
play("accordion fiddle", 13, """G4:2 D5:3 E5:1 F5:2 E5 D5:4 B4:2 | C5 D5:1 C5 A4:2 C5 B4 G4' -:4 |
    G4:2 D5:3 E5:1 F5:2 E5 D5:4 G5:2 | F5 G5:1 F5 E5:2 C5 D5:4 -:4 |
    C5:2 E5:3 F5:1 G5:2 F5 E5:4 C5:2 | B4 D5:4 F5:2 E5:1 F5 E5 D5 B4:2 D5 |
    A4 C5:4 F5:2 A5 B5:1 A5 G5:2 F5 | E5 C#5' E5 G5 A5^':4 -:4 |""", 102)
play("clarinet", 13, """D4:12 E4:4 | F4:8 D4:4 D4:1 E4 F4 F#4 | G4:8 E4 | A4 F4:4 A5:1 G5 F5 D5 |
    G4:12 E4:4 | F4:8 D4 | C4 F4 | G4:4 E4 C#4 -:4 |""", 72)
play("horn", 17, "E4:8 C4 | D4 B3 | A3 D4 | C#4:4 E4 A3 -:4 |", 84)
comp("pizz", 13, A + "A7 A7", "..6...5...6..55.", 74, 64, gate=0.45)
arpeggio("bouzouki", 13, A + "A7", "02413142", 72, 62, 0.8)
BASS2 = """G2:4 D3 G3:2 F3 E3 D3 | F2:4 C3 G2 D3:2 E3 | G2:4 D3 B2 E3 | A2 C3 D3 A2:2 D3 |
           E3:4 C3 G3 E3:2 C3 | D3:4 B2 G2 D3 | F3 C3 D3 F3 | """
play("bass", 13, BASS2 + "E3 C#3 A2 -:4 |", 96, gate=0.75)
play("bassoon", 13, BASS2 + "E3 C#3 A2 -:4 |", 80, 12, gate=0.45)
play("tuba", 13, BASS2 + "E3 C#3 A2 -:4 |", 76, gate=0.5)
play("brass", 14, "-:12 G3+B3+D4':2 G3+B3+D4^' | - -:14 | -:12 A3+D4+F4':2 A3+D4+F4^'", 84)
drums(13, 7, pipe2="5.....4.....3...", cowbell="..........3.....", **GROOVE)
drums(13, 1, splash="6...............")
for bar in (14, 16):
    drums(bar, 1, **CLANK)
drums(20, 1, kick="6...6...6.......", bongo1="..55..55........", snare="........6.......", rattle="............6...")

# ---------------------------------------------------------------- 21: B, the monsters: low call, high giggle
CALL = "D4:3 E4:1 F4:2 A4' G#4 A4' F4 D4' | -:16 | D4:3 E4:1 F4:2 B4' A4 B4' G4 D4' | -:16 | "
play("clarinet", 21, CALL + "A4:2 C5' A4 F4' -:8 | B4:2 D5' B4 G4' -:8 |", 88)
play("bassoon", 21, CALL + "A4:2 C5' A4 F4' -:8 | B4:2 D5' B4 G4' -:8 |", 92, -12)
GIGGLE = """-:16 | -:2 D5:1 E5 F5:2 A5' G#5:1 A5 F5:2 D5' -:2 | -:16 | -:2 D5:1 E5 F5:2 B5' A5:1 B5 G5:2 D5' -:2 |
    -:8 C6:1 A5 F5 A5 C6':2 - | -:8 D6:1 B5 G5 B5 D6':2 - |"""
play("xylophone", 21, GIGGLE, 100)
play("flute", 21, GIGGLE, 94, gate=0.95)
comp("pizz", 21, "Dm Dm Dm Dm G G G G F F G G", "....5.......5.5.", 72, 62)
play("bass", 21, """D2:4 -:4 A2 -:4 | D2 -:4 A2 C3:2 D3 | G2:4 -:4 B2 -:4 | G2 -:4 D3 B2:2 G2 |
    F2:4 A2 C3 A2 | G2 B2 D3 F3 | G2 D3 A2 C#3 | A2^:6 A2^ -:4 |""", 92, gate=0.6)
play("fiddle accordion clarinet", 27, """Bb4:2 D5 Bb4 G4 A4:1 Bb4 C#5 D5 E5 F5 G5 A5 |
    Bb5:2 A5^':4 A5^':6 -:4 |""", 92)
play("brass", 27, "-:16 | A3+C#4+G4^':6 A3+C#4+E4^' -:4", 88)
play("bassoon", 28, "-:12 E3:2 B2", 70)
drums(21, 4, block1="..5...5...5...5.", block2="5...5...5...5..4", tumba="6.......5.......", shaker="3...3...3...3...")
drums(22, 1, pipe1="..........4.5...", triangle="..............5.")
drums(24, 1, pipe1="..........4.5...", snare="............3344")
drums(25, 2, bongo1="5.4.5.4.5.445.44", block2="5...5...5...5...", kick="6.......6.......",
      tambourine="....4.......4...")
drums(27, 1, snare="3.3.4.4.44445566", kick="6...6...6...6...")
drums(28, 1, kick="8.....8.........", crash="5...............", timbale1="......7.........", rattle="..........5.....")

# ---------------------------------------------------------------- 29: the tune as a quiet northern air
AIR = """A4:4 E5:8 G5:4 | F#5 E5:8 C5:4 | D5:8 B4:4 D5 | C5 A4:12 |
         A4:4 E5:8 G5:4 | F#5 E5:8 A5:4 | G5:8 F#5:4 D5 | E5:16 |"""
Q = "Am Am D D G Em Am Am C C D D G G Esus E"
play("flute", 29, AIR, 84, gate=0.98)
arpeggio("lyre", 29, Q, "02132312", 70, 62, 1.8)
play("strings", 29, """C4+E4:16 | D4+F#4 | D4+G4:8 B3+G4 | C4+E4:16 | C4+G4 | D4+A4 | B3+D4+G4 |
    B3+E4+A4:8 B3+E4+G#4 |""", 76, gate=0.97)
swell("strings", 29, 84, 98, 88, 94, 84, 94, 104, 108, 127)
play("bass", 29, """A2:12 E2:4 | F#2:12 A2:4 | G2:12 E2:4 | A2:12 G2:4 |
    C3:12 G2:4 | D3:12 F#2:4 | G2:8 B2 | E2 E2:4 E2:2 E2 |""", 74)
play("bells", 32, "-:4 A5:2 E6 G6 F#6 E6:4 |", 60)
play("marimba", 36, "-:8 E4:2 G#4 B4 D5 |", 74)
drums(29, 7, shaker="2...3...2...3...", tumba="3.......2.....2.")
drums(30, 1, triangle="....3...........")
drums(34, 1, triangle="....3...........")
drums(35, 1, tom4="............3.3.")
drums(36, 1, tom4="3.3.3.3.4.4.....", tom3="............55..", tom2="..............66",
      snare="........22334455", kick="........5...5...")

# ---------------------------------------------------------------- 37: A'', everybody, a tone higher
play("trumpet fiddle", 37, TUNE, 94, 2)
play("accordion", 37, """B3:2 B4:4 D5:2 C5 B4:4 G4:2 | A4:4 F4:2 A4 G4 D4' -:4 |
    B3:2 B4:4 D5:2 B4 B4:4 D5:2 | C5:4 C5:2 A4 A4:4 -:4 | G4:2 C5:4 E5:2 D5 C5:4 G4:2 |
    G4 B4:4 D5:2 B4 B4:4 G4:2 | F4 A4:4 C5:2 F5:4 D5:2 D5 | B4 B4 G4 F4 D4:4 -:4 |""", 84, 2)
play("clarinet flute", 38, "-:12 D5:1 E5 F5 F#5 | G5':2 -:14 | -:12 A5:1 G5 F5 E5 |", 84, 2)
play("horn", 37, "D4:12 E4:4 | F4:8 D4 | G4 E4 | A4 F4 | G4:12 E4:4 | F4:8 D4 | C4 F4 | D4 B3:4 -:4 |", 84, 2)
arpeggio("marimba", 37, "A A G A A F#m G Em D D A A G Em A A7", "01201231", 78, 64)
comp("bouzouki", 37, "A A G A A F#m G Em D D A A G Em A A7", "7..4..6...4.5.4.", 74, 62)
play("bass", 37, BASS2 + "G3 D3 G2 F3:2 D3 |", 98, 2, gate=0.75)
play("tuba", 37, BASS2 + "G3 D3 G2 F3:2 D3 |", 84, 2, gate=0.5)
play("brass", 38, "-:12 A3+C#4+E4':2 A3+C#4+E4^' | - -:14 | -:12 B3+E4+G4':2 B3+E4+G4^'", 88)
drums(37, 8, velocity=6, pipe2="5.....4.....4...", snare="....3.......3..2", **GROOVE)
drums(37, 1, crash="6...............")
for bar in (38, 40, 44):
    drums(bar, 1, **CLANK)
drums(44, 1, tom1="........55......", tom2="..........55....", tom3="............66..", tom4="..............66")

# ---------------------------------------------------------------- 45: C, hymn over the running engine
HYMN = """A4:4 D5:6 E5:2 F#5:4 | G5:6 E5:2 C5:8 | B4:4 D5:6 E5:2 G5:4 | F#5:12 A4:4 |
          F5:6 D5:2 Bb4:4 D5 | G5:6 E5:2 C5:4 E5 | A5:12 F#5:4 | A5:4 G5:2 F#5 E5 D5 C5 A4 |"""
H = "D D C C G G D D Bb Bb C C D D D7 D7"
play("trumpet strings", 45, HYMN, 94, gate=0.97)
play("horn", 45, """F#4:8 A4 | G4 E4 | G4 D4 | A4:12 F#4:4 | D4:8 F4 | E4 G4 | F#4 A4 | A4 F#4 |""", 88, gate=0.97)
arpeggio("marimba", 45, H, "01201231", 84, 67)
arpeggio("xylophone", 49, "Bb Bb C C D D", "01201231", 66, 78, 0.5)
comp("accordion", 45, H, "..5..5....5.5...", 76, 64)
play("xylophone", 48, "-:4 D5:1 E5 F#5 G5 A5:2 F#5 D5 A4 |", 86)
play("clarinet", 46, "-:8 G4:1 A4 B4 C5 D5:2 E5' | -:16 | -:4 F#4:1 G4 A4 B4 C5:2 A4 F#4 D4 |", 80)
LOW = """D3:4 A2 D3:2 C3 B2 A2 | C3:4 G2 C3 E3:2 C3 | G2:4 D3 G3:2 F#3 E3 D3 | A2:4 D3 F#3 D3:2 C3 |
         Bb2:4 F2 Bb2 D3:2 Bb2 | C3:4 G2 C3 E3:2 C3 | D3:4 A2 F#2 A2 | D3:4 A2 C3 F#2 |"""
play("bass", 45, LOW, 98, gate=0.75)
play("tuba", 45, LOW, 84, gate=0.5)
drums(45, 8, velocity=4, kick="6.....5.6.......", snare="....5..2....5...", tambourine="..3...3...3...3.",
      conga="..4..4....4..4.4", pipe2="5.....4.....4...")
drums(45, 1, crash="6...............")
drums(49, 1, crash="5...............")
drums(48, 1, tom2="..........45....", tom3="............55.5")
drums(52, 1, tom1="........5.5.....", tom3="............5.55", snare="........3333....")

# ---------------------------------------------------------------- 53: G, F, E flat, D, and round again
play("trumpet", 53, "G4:2 D5:4 F5:2 E5':4 -:4 | -:16 | Eb4:2 Bb4:4 D5:2 C5':4 -:4 |", 88)
play("clarinet accordion", 54, "F4:2 C5:4 Eb5:2 D5':4 -:4 | -:16 |", 84)
play("marimba", 53, "-:12 D5:1 B4 G4 D4 | -:12 C5:1 A4 F4 C4 | -:12 Bb4:1 G4 Eb4 Bb3 |", 80)
comp("pizz", 53, "G G F F Eb Eb", OFFBEAT, 74, 64)
play("bass", 53, "G2:6 D3 F3:2 G3 | F2:6 C3 Eb3:2 F3 | Eb2:6 Bb2 D3:2 Eb3 | D2^:6 D3^ D2:2 F#2 |", 94, gate=0.8)
play("bassoon", 53, "G3:6 D4 F4:2 G4 | F3:6 C4 Eb4:2 F4 | Eb3:6 Bb3 D4:2 Eb4 | D3:6 D4 D3:2 F#3 |", 74, gate=0.5)
play("brass", 56, "A3+D4+F#4^':6 A3+C4+F#4^' -:4", 88)
play("pizz xylophone", 56, "-:12 A4:1 B4 C5 D5", 80)
drums(53, 3, kick="6.....5.....4...", pipe2="6.....5.....4...", pipe1="..............4.", conga="..4..5....4..5.5",
      shaker="3.2.4.2.3.2.4.2.", tambourine="....4.......4...")
drums(53, 1, splash="5...............")
drums(56, 1, kick="7.....7.........", timbale1="7.....7...5.....", timbale2="...........55...",
      pipe1="............6...", pipe2=".............66.", ratchet="........5.......")


def midi():
    """A single-track MIDI file; five empty seconds at the end let the last notes ring out."""
    data, now = bytearray(b"\0\xff\x51\x03" + TEMPO.to_bytes(3, "big")), 0
    for tick, _, message in sorted(events) + [(END + 5 * 480 * 1_000_000 // TEMPO, 9, b"\xff\x2f\0")]:
        delta, now = tick - now, tick
        data += bytes([0x80 | delta >> s & 127 for s in (21, 14, 7) if delta >> s]) + bytes([delta & 127]) + message
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 480) + b"MTrk" + struct.pack(">I", len(data)) + data


def render(target):
    with tempfile.TemporaryDirectory() as folder:
        def run(command):
            command = command.format(s=SECONDS, gain=GAIN, makeup=MAKEUP, font=SOUNDFONT, target=target)
            subprocess.run(command, shell=True, check=True, cwd=folder)

        with open(os.path.join(folder, "score.mid"), "wb") as file:
            file.write(midi())
        run("fluidsynth -q -n -i -g 0.5 -r 44100 -O float -T wav -o synth.chorus.active=0 -o synth.polyphony=512"
            " -o synth.reverb.room-size=0.5 -o synth.reverb.damp=0.4 -o synth.reverb.level=0.6"
            " -F raw.wav {font} score.mid")
        # The end's echo is laid over the beginning, so the loop has no seam.
        run("sox -V1 raw.wav body.wav trim 0 {s}")
        run("sox -V1 raw.wav tail.wav trim {s}")
        run("sox -V1 -m -v 1 body.wav -v 1 tail.wav loop.wav")
        # Three rounds through the master, the middle one kept: filter and limiter start as they end.
        run("sox -V1 loop.wav loop.wav loop.wav -b 16 master.wav highpass 80 equalizer 2300 0.7q -4"
            " gain {gain} compand 0.0005,0.12 4:-60,-60,-11,-11,0,-5 {makeup} -60 0.001 trim {s} {s}")
        run("oggenc -Q -s 1 -q 3 -t Theme -c LOOPSTART=0 -o '{target}' master.wav")


if __name__ == "__main__":
    for part, start, _, key, _ in score:
        if part != "drums":
            low, high = map(pitch, PARTS[part][6:])
            assert low <= key <= high, f"{part}, bar {start // 16 + 1}: {key} is out of range"
    if len(sys.argv) > 1:
        with open(sys.argv[1], "wb") as out:
            out.write(midi())
    else:
        render(os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../assets/sound/theme.ogg"))
