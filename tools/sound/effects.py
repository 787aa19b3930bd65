#!/usr/bin/env python3
"""The game's short sounds. They share their orchestra with theme.py.

    apt-get install fluidsynth fluid-soundfont-gm sox vorbis-tools
    python3 effects.py            writes all into assets/sound/
    python3 effects.py coin win   only these

A sound is a loudness and layers that start together. A layer is a line of notes as in theme.py, with an instrument or
"drums" before it (- is a rest, + joins a chord; a sixteenth lasts 0.11 s), or a tone of sox: "synth SECONDS ...". More
effects of sox may follow a |.

Loudness is that of the loudest 50 ms, in dB: about -20 for what sounds all the time, -17 for what the player does,
-13 for rare and great things. The theme has -14 there and is played at 60 %, which makes it -18.
"""
import os
import re
import struct
import subprocess
import sys
import tempfile

from theme import DRUMS, PARTS, SOUNDFONT, pitch

TARGET = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../assets/sound")
SIXTEENTH = 0.1125

SOUNDS = {
    # Weapons of the tower
    "laser": (-20, "synth .7 sine 1300-130 synth sine fmod 34 | fade l .003 .7 .68 lowpass 3500",
              "synth .7 triangle 650-65 | fade l .003 .7 .7 lowpass 2000 gain -4"),
    "laser-ultimate": (-15, "synth 1.7 sine 260-760 synth sine amod 17 0 60 | fade q .15 1.7 .6",
                       "synth 1.7 triangle 263-768 | fade q .15 1.7 .6 lowpass 2600 gain -5",
                       "synth 1.7 sine 1040-3040 | fade q .5 1.7 .6 gain -16"),
    "plasma": (-20, "synth .4 sine 190-1300 | fade l .004 .4 .36",
               "synth .2 pinknoise | lowpass 1500 fade l .003 .2 .2 gain -10"),
    "plasma-ultimate": (-15, *(f"synth .4 sine {190 + 45 * i}-{1300 + 200 * i} | fade l .004 .4 .36 pad {i * .12:.2f}"
                               for i in range(9))),
    "saw": (-21, "synth .5 sawtooth 150-190 synth sine amod 43 0 40 | lowpass 1300 fade q .08 .5 .25",
            "synth .5 pinknoise | bandpass 2600 1200 fade q .08 .5 .3 gain -8"),
    "saw-ultimate": (-16, "synth 1.6 sawtooth 90-230 synth sine amod 39 0 40 | lowpass 1500 fade q .25 1.6 .5",
                     "synth 1.6 pinknoise | bandpass 3000 1500 fade q .6 1.6 .5 gain -8"),

    # The hero's
    "crossbow": (-19, "pizz D4:1", "synth .14 pinknoise | bandpass 1800 1400 fade q .02 .14 .11 gain -12"),
    "shotgun": (-18, "synth .45 sine 260-15 | fade l .003 .45 .45",
                "synth .5 brownnoise | lowpass 2400 highpass 150 fade l .003 .5 .5 gain -2",
                "drums block2:1 | gain -10"),
    "grenade": (-18, "synth .45 sine 1150-520 | fade q .04 .45 .2 tremolo 14 25"),
    "explosion": (-13, "synth 1.2 sine 160-12 | fade l .003 1.2 1.2",
                  "synth 2 brownnoise | lowpass 1700 fade l .003 2 2", "drums tom4:1 pipe2 - pipe1 | gain -9"),

    # What they do to monsters, and the monsters to them
    "hit": (-21, "drums bongo2:1 | speed .89", "synth .16 pinknoise | lowpass 2600 fade l .003 .16 .16 gain -5"),
    "monster-fall": (-19, "xylophone A5:.5 F5 D5 A4 | gain -4", "synth .34 sine 820-210 | fade q .02 .34 .16 gain -6"),
    "monster-shot": (-20, "synth .35 sine 480-60 | fade l .005 .35 .34",
                     "synth .2 pinknoise | bandpass 900 700 fade q .02 .2 .16 gain -4"),
    "block-hit": (-19, "drums block2:1 | speed .75", "drums pipe2:1 | gain -9 lowpass 4000",
                  "synth .25 sine 170-45 | fade l .003 .25 .25"),
    "block-break": (-15, "drums timbale2:.5 pipe2 block2 pipe1 block1 - pipe2 | lowpass 6000",
                    "synth .9 brownnoise | lowpass 2200 fade l .003 .9 .9", "synth .5 sine 190-20 | fade l .003 .5 .5"),
    "fortress-hit": (-18, "synth .45 sine 130-20 | fade l .003 .45 .45",
                     "synth .6 brownnoise | lowpass 1300 fade l .003 .6 .6 gain -2",
                     "drums block2:1 | speed .6 gain -8"),
    "fortress-break": (-12, "synth 1.4 sine 110-12 | fade l .003 1.4 1.4",
                       "synth 3.6 brownnoise | lowpass 1100 fade l .003 3.6 3.6",
                       "drums tom1:1.5 tom2:1 tom3:1.5 tom2:1 tom4:2 tom3:1 tom4:3 | gain -3",
                       "drums -:1 block2:1.5 pipe2:1 block1:2 pipe1:1.5 block2:2 pipe2 | lowpass 5000 gain -8"),

    # Building and shopping
    "grab": (-18, "pizz G4:.6 D5:1", "synth .12 sine 240-420 | fade q .02 .12 .07 gain -8"),
    "drop": (-17, "drums tom3:1", "drums block2:1 | speed .84 gain -3", "drums -:.3 pipe2:1 | lowpass 4000 gain -12"),
    "buy": (-17, "drums ratchet:1 | lowpass 5000 gain -10", "marimba G4:.6 B4 D5:1", "bells -:1.2 G6:3 | gain -5"),
    "upgrade": (-17, "drums pipe2:.6 pipe1:1.2 | lowpass 5000 gain -10", "marimba -:.6 G4 B4 D5 F5 G5:2",
                "bells -:3 D6:3 | gain -7"),
    "evolve": (-14, "brass G3+B3+D4:1.5 F3+A3+C4 G3+B3+D4+G4:6 | gain -3",
               "xylophone G5:.5 B5 D6 F6 D6 B5 G6:3 | gain -4", "bells -:3 G5+D6:6"),
    "denied": (-18, "bassoon F3:.9 - C3:1.5 | gain -2", "drums block2:1.1 block2 | speed .67 gain -8"),
    "coin": (-19, "bells B5:.7 E6:3", "drums triangle:1 | gain -16 fade l .003 .15 .12"),
    "coins": (-16, "bells B5:.6 E6 G6 B5 E6 A6 B6 E6 B6:3",
              "drums tambourine:1.2 tambourine tambourine tambourine | gain -12"),
    "button": (-19, "marimba D5:1", "drums block1:1 | speed .8 lowpass 4000 gain -12"),

    # The way of a battle
    "start": (-14, "trumpet G4:1 D5 G5:4 | gain -2", "horn B3:1 G4 B4:4 | gain -4",
              "drums snare:1 snare kick+tambourine:4 | gain -6"),
    "stage": (-16, "xylophone D5:.6 G5 A5 B5:1.2 D6:2", "drums tambourine:2.4 tambourine | gain -10"),
    "win": (-12, "trumpet G4:2 D5:3 E5:1 F5:2 E5 D5 G5:8",
            "accordion B3+D4+G4:6 A3+C4+F4:2 G3+C4+E4 A3+C4+F4 B3+D4+G4:8 | gain -6",
            "tuba G2:6 F2:2 C3 F2 G2:6 | gain -3", "bells -:12 G5:1 B5 D6 G6:5 | gain -5",
            "drums kick:6 snare:2 snare snare kick+crash:6 | gain -8"),
    "lose": (-14, "clarinet D5:2 C5 B4 Bb4:7 | gain -2", "bassoon G3:2 F#3 F3 E3:7 | gain -2",
             "drums -:6.5 block2:1 - pipe2 | gain -12"),
    "map": (-16, "lyre G3:1 D4 G4 B4 D5 G5 A5 B5 D6:5", "bells -:8 G5+D6:5 | gain -8"),
}


def midi(line):
    part, *notes = line.split()
    channel, program = (9, 0) if part == "drums" else (0, PARTS[part][1])
    events, at, length = [(0, bytes([0xC0 | channel, program])), (0, bytes([0xB0 | channel, 91, 20]))], 0, 1
    for token in notes:
        names, _, new = token.partition(":")
        length = float(new or length)
        for name in names.split("+") if names != "-" else []:
            key = DRUMS[name] if part == "drums" else pitch(name)
            events += [(at, bytes([0x90 | channel, key, 100])), (at + length * 0.92, bytes([0x80 | channel, key, 0]))]
        at += length
    data, now = bytearray(), 0
    for time, message in sorted(events, key=lambda event: event[0]) + [(at + 12, b"\xff\x2f\0")]:
        ticks = round(time * 120)
        delta, now = ticks - now, ticks
        data += bytes([0x80 | delta >> 7, delta & 127]) + message
    tempo = b"\0\xff\x51\x03" + round(SIXTEENTH * 4e6).to_bytes(3, "big")
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 480) + b"MTrk" + struct.pack(">I", len(tempo + data)) + tempo + data


def render(name, loudness, *layers):
    with tempfile.TemporaryDirectory() as folder:
        def run(command):
            return subprocess.run(command, shell=True, check=True, cwd=folder, capture_output=True, text=True).stderr

        def loudest(file):
            return float(re.search(r"RMS Pk dB +(\S+)", run(f"sox {file} -n pad 0.3 stats -w 0.05"))[1])

        for i, layer in enumerate(layers):
            source, _, effects = layer.partition("|")
            if source.startswith("synth"):
                run(f"sox -R -r 44100 -n -c 1 -e float -b 32 {i}.wav {source} gain -6 {effects}")
            else:
                with open(os.path.join(folder, "notes.mid"), "wb") as file:
                    file.write(midi(source))
                run("fluidsynth -q -n -i -g 0.8 -r 44100 -O float -T wav -o synth.chorus.active=0"
                    f" -o synth.reverb.room-size=0.3 -F notes.wav {SOUNDFONT} notes.mid")
                run(f"sox notes.wav -c 1 {i}.wav norm -6 {effects}")
        files = " ".join(f"{i}.wav" for i in range(len(layers)))
        run(f"sox {'-m' if len(layers) > 1 else ''} {files} mix.wav highpass 70 norm -3")   # phones play nothing lower
        # Clicks stand out by 11 dB at the most: they are felt as sharp long before they are loud.
        ceiling = min(loudest("mix.wav") + 11, -2)
        run(f"sox mix.wav soft.wav compand 0.00001,0.03 3:-90,-90,{ceiling},{ceiling},0,{ceiling + 1} 0 -90 norm -3"
            " silence 1 0.001 -50d reverse silence 1 0.01 -46d fade q 0.03 reverse")
        run(f"sox soft.wav -b 16 out.wav gain {loudness - loudest('soft.wav')}")
        run(f"oggenc -Q -s 1 -q 3 -o '{os.path.join(TARGET, name)}.ogg' out.wav")


if __name__ == "__main__":
    for name in sys.argv[1:] or SOUNDS:
        render(name, *SOUNDS[name])
