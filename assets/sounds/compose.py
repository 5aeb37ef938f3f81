#!/usr/bin/env python3
"""Makes the app's music and effects: BGM/*.ogg and SE/*.ogg beside this file.

    assets/sounds/compose.py [NAME...]     needs Debian's python3-numpy and ffmpeg

A piece is a list of voices; a voice is an instrument, its loudness and its notes, "PITCHES:BEATS" one after the other.
"-" is a rest. All pieces can be repeated without a click.
"""
import subprocess
import sys
import wave
from pathlib import Path

import numpy as np

from synth import RATE, bass, music_box, noise, partials, piano, pitch, room, seconds, speech, strings

HERE = Path(__file__).parent
REPEATS = {"rain_loop": 2}  # sounds that are repeated, and the seconds before the repeated part
LOUDNESS = {"BGM": 0.10, "SE": 0.12}  # root mean square; the same for all pieces


def play(tempo, voices):
    beat = 60 / tempo
    beats = max(sum(float(note.split(":")[1]) for note in notes.split()) for _, _, notes in voices)
    song = np.zeros(int(beats * beat * RATE))
    for instrument, loudness, notes in voices:
        at = 0.0
        for note in notes.split():
            names, length = note.split(":")
            for strum, name in enumerate(names.split("+") if names != "-" else []):
                samples = loudness * instrument(pitch(name), float(length) * beat)
                start = int((at * beat + strum * 0.012) * RATE)
                np.add.at(song, np.arange(start, start + len(samples)) % len(song), samples)
            at += float(length)
    return room(song, 0.35, loops=True)


def arpeggio(chords, length=0.5):
    """Plays each chord as eight single notes, up and down."""
    return " ".join(f"{chord.split('+')[i]}:{length}" for chord in chords.split() for i in (0, 1, 2, 3, 2, 3, 2, 1))


def held(chords, beats=4):
    return " ".join(f"{chord}:{beats}" for chord in chords.split())


MUSIC = {
    # For the game with clues: light, like humming.
    "clues": lambda: play(104, [
        (piano, 0.45, "A4:0.5 C5:0.5 F5:1 E5:0.5 C5:1.5 D5:0.5 F5:0.5 A5:1 G5:2 "
                      "F5:0.5 E5:0.5 D5:1 C5:0.5 A4:1.5 Bb4:0.5 D5:0.5 C5:1 G4:2 "
                      "A4:0.5 C5:0.5 F5:1 A5:0.5 G5:1.5 F5:0.5 G5:0.5 A5:1 Bb5:2 "
                      "A5:0.5 G5:0.5 F5:1 D5:0.5 E5:1.5 F5:3 -:1"),
        (piano, 0.2, " ".join(f"{low}:1 {high}:1 {high}:0.5 {high}:1.5" for low, high in
                              [("F3", "A3+C4+E4"), ("D3", "A3+C4+F4"), ("Bb2", "F3+A3+D4"), ("C3", "G3+Bb3+E4")] * 2)),
        (bass, 0.3, "F2:3 C2:1 D2:3 A2:1 Bb1:3 F2:1 C2:3 E2:1 F2:3 C2:1 D2:3 A2:1 Bb1:3 F2:1 C2:2 F2:2"),
    ]),
    # For evenings after work: calm.
    "evening": lambda: play(68, [
        (piano, 0.4, "-:1 G4:0.5 Bb4:0.5 D5:2 C5:1.5 Bb4:0.5 G4:2 -:1 Ab4:0.5 C5:0.5 Eb5:2 D5:1 Bb4:1 F4:2 "
                     "-:1 G4:0.5 Bb4:0.5 F5:2 Eb5:1.5 D5:0.5 C5:2 -:1 C5:0.5 D5:0.5 Eb5:1 C5:1 Bb4:3 -:1"),
        (piano, 0.2, held("Eb3+Bb3+D4+G4 C3+G3+Bb3+Eb4 Ab2+Eb3+G3+C4 Bb2+F3+Ab3+D4 "
                          "Eb3+Bb3+D4+G4 C3+G3+Bb3+Eb4 Ab2+Eb3+C4 Bb2+F3+D4")),
        (strings, 0.05, held("G3+Bb3 G3+Bb3 Ab3+C4 F3+Bb3 G3+Bb3 G3+C4 Ab3+C4 F3+Bb3")),
        (bass, 0.25, held("Eb2 C2 Ab1 Bb1 Eb2 C2 Ab1 Bb1")),
    ]),
    # For two people who begin to trust each other.
    "warm": lambda: play(80, [
        (piano, 0.42, "E5:1 D5:0.5 C5:0.5 G4:2 A4:1 C5:1 B4:2 A4:1 B4:0.5 C5:0.5 E5:2 D5:3 -:1 "
                      "E5:1 F5:0.5 G5:0.5 C5:2 B4:1 D5:1 C5:2 A4:1 C5:0.5 E5:0.5 D5:1 B4:1 C5:3 -:1"),
        (piano, 0.2, arpeggio("C3+G3+C4+E4 G2+D3+G3+B3 A2+E3+A3+C4 F2+C3+F3+A3 "
                              "C3+G3+C4+E4 E3+B3+E4+G4 F2+C3+F3+A3 G2+D3+G3+B3")),
        (strings, 0.08, held("E3+G3+C4 D3+G3+B3 E3+A3+C4 F3+A3+C4 E3+G3+C4 E3+G3+B3 F3+A3+C4 D3+G3+B3")),
    ]),
    # A music box from the loudspeakers of a station that is about to close.
    "waltz": lambda: play(100, [
        (music_box, 0.42, "B4:1 D5:1 G5:1 F#5:2 E5:1 E5:1 G5:1 B5:1 A5:2 G5:1 "
                          "E5:1 G5:1 C6:1 B5:2 A5:1 A5:3 F#5:1 E5:1 D5:1 "
                          "B4:1 D5:1 G5:1 F#5:2 B5:1 G5:2 E5:1 E5:1 G5:1 C6:1 "
                          "B5:1 A5:1 E5:1 D5:1 F#5:1 A5:1 G5:3 -:3"),
        (piano, 0.2, " ".join(f"{low}:1 {high}:1 {high}:1" for low, high in
                              [("G2", "B3+D4"), ("D3", "B3+D4"), ("E2", "G3+B3"), ("B2", "G3+B3"),
                               ("C3", "G3+E4"), ("G2", "G3+E4"), ("D3", "A3+C4"), ("A2", "F#3+C4"),
                               ("G2", "B3+D4"), ("B2", "A3+D#4"), ("E3", "G3+B3"), ("C3", "G3+E4"),
                               ("A2", "C4+E4"), ("D3", "F#3+C4"), ("G2", "B3+D4"), ("D3", "B3+D4")])),
        (strings, 0.06, held("G3+B3+D4 G3+B3+D4 E3+G3+B3 E3+G3+B3 E3+G3+C4 E3+G3+C4 F#3+A3+C4 F#3+A3+C4 "
                             "G3+B3+D4 F#3+A3+B3 E3+G3+B3 E3+G3+C4 E3+A3+C4 F#3+A3+C4 G3+B3+D4 G3+B3+D4", 3)),
    ]),
    # Few notes, to be played with the sound of rain.
    "rain": lambda: play(58, [
        (piano, 0.42, "E5:2 C5:1 B4:1 A4:3 -:1 D5:2 B4:1 A4:1 G4:3 -:1 C5:2 A4:1 G4:1 F4:2 E4:2 E4:1 G#4:1 B4:2"),
        (piano, 0.2, "A2:1 E3:1 A3:2 F2:1 C3:1 A3:2 G2:1 D3:1 B3:2 C3:1 G3:1 E4:2 "
                     "F2:1 C3:1 A3:2 D3:1 A3:1 F3:2 E2:1 B2:1 G#3:2"),
        (strings, 0.05, held("A3+C4 A3+C4 G3+B3 G3+C4 A3+C4 A3+D4 G#3+B3")),
    ]),
    # For the moment before somebody says something important.
    "tension": lambda: play(92, [
        (piano, 0.3, " ".join(f"{a}:0.5 {b}:0.5 {c}:0.5 {b}:0.5" for a, b, c in
                              [("D4", "A4", "F4")] * 4 + [("D4", "Bb4", "F4")] * 4 + [("C#4", "G4", "E4")] * 4
                              + [("D4", "A4", "E4")] * 2 + [("C#4", "A4", "E4")] * 2)),
        (strings, 0.12, held("D3+F3 D3+Bb3 C#3+G3 D3+A3", 8)),
        (bass, 0.4, " ".join(f"{note}:1.5 {note}:0.5 {note}:2" for note in
                             ["D2", "D2", "Bb1", "Bb1", "E2", "E2", "A1", "A1"])),
    ]),
}


def place(length, *sounds):
    """Mixes sounds, each with its start in seconds."""
    result = np.zeros(int(length * RATE))
    for start, samples in sounds:
        at = int(start * RATE)
        part = samples[: len(result) - at]
        result[at : at + len(part)] += part
    return result


def soft(time, length):
    """Fades a sound in. Otherwise it would start with a click."""
    return np.minimum(time / length, 1)


def hit(length, low, high, damping):
    time = seconds(length)
    return noise(length, low, high) * np.exp(-time * damping) * soft(time, 0.002)


def bell(frequency, length, damping=2.5):
    time = seconds(length)
    return partials(frequency, time, [1, 0.1, 0.35, 0, 0.12], damping) * soft(time, 0.002)


def beat_of_heart():
    """Phones play nothing below 300 Hz, so each beat also has a higher knock."""
    def thump(frequency):
        time = seconds(0.25)
        body = np.sin(2 * np.pi * frequency * (time + 0.02 * np.exp(-time * 30))) * np.exp(-time * 18)
        knock = partials(frequency * 5.5, time, [1, 0.6, 0.3], 18)
        return (0.6 * body + knock) * soft(time, 0.008)
    return place(2.4, *[(at + gap, thump(62 - gap * 60)) for at in (0, 0.85, 1.7) for gap in (0, 0.2)])


def steps():
    def step(loudness):
        return loudness * place(0.3, (0, hit(0.12, 60, 500, 45)), (0.07, 0.5 * hit(0.15, 300, 1800, 40)))
    return place(2.6, *[(0.52 * number, step(0.5 + 0.12 * number)) for number in range(5)])


def train():
    time = seconds(6)
    nearness = np.exp(-((time - 3) / 1.5) ** 2)
    clatter = place(6, *[(at + gap, hit(0.15, 150, 1400, 30)) for at in np.arange(0, 5.7, 0.62) for gap in (0, 0.14)])
    return (0.55 * noise(6, 50, 600) + clatter) * nearness


def rain_outside():
    """Fades in once. The part after that can be repeated without a click."""
    length, coming = 24, REPEATS["rain_loop"]
    drops = np.zeros(length * RATE)
    drop = hit(0.02, 1500, 7000, 250)
    chance = np.random.default_rng(3)
    for start in chance.integers(0, len(drops), length * 40):
        np.add.at(drops, np.arange(start, start + len(drop)) % len(drops), drop * chance.uniform(0.05, 0.5))
    rain = 0.5 * noise(length, 500, 4500) + 0.25 * noise(length, 80, 500) + drops
    return np.concatenate([rain[-coming * RATE :] * np.clip(seconds(coming) / (coming - 0.1), 0, 1), rain])


def buzz_of_phone():
    """A phone that vibrates on a table."""
    time = seconds(0.5)
    hum = sum(amount * np.sin(2 * np.pi * 165 * number * time)
              for number, amount in enumerate([0.7, 0.5, 1, 0.6, 0.5, 0.3], 1))
    hum *= soft(time, 0.03) * np.clip((0.5 - time) / 0.05, 0, 1)
    return place(1.6, (0, hum), (0.85, hum))


EFFECTS = {
    "doorbell": lambda: room(place(2.2, (0, bell(pitch("E5"), 1.6)), (0.55, bell(pitch("C5"), 1.6))), 0.25),
    "page": lambda: noise(0.45, 900, 5000) * np.sin(np.pi * seconds(0.45) / 0.45) ** 2 * (seconds(0.45) + 0.2),
    "rain_loop": rain_outside,
    "heartbeat": beat_of_heart,
    "phone": buzz_of_phone,
    "cup": lambda: place(0.7, (0, bell(2350, 0.5, 9)), (0, 0.4 * hit(0.05, 200, 1500, 60)), (0.09, 0.3 * bell(2730, 0.4, 12))),
    "footsteps": lambda: room(steps(), 0.15, 0.6),
    "train": train,
    # Spoken when the reader touches a character in an album picture.
    "voice_stay": lambda: room(speech(112, "mo u su ko shi ko ko ni"), 0.12, 0.7),
    "voice_name": lambda: room(speech(118, "na ma e o yo u de mo i i"), 0.12, 0.7),
    "voice_wet": lambda: room(speech(104, "ka ta ga nu re te ru"), 0.12, 0.7),
    "voice_bridge": lambda: room(speech(100, "ha shi no ma u na ka ma de"), 0.12, 0.7),
    # Spoken when the reader visits a character in the room.
    "voice_ren_morning": lambda: room(speech(114, "o ha yo u go za i ma su"), 0.12, 0.7),
    "voice_ren_home": lambda: room(speech(112, "o ka e ri na sa i"), 0.12, 0.7),
    "voice_ren_night": lambda: room(speech(106, "o ya su mi na sa i", 0.2), 0.12, 0.7),
    "voice_ren_seat": lambda: room(speech(110, "to na ri a i te i ma su"), 0.12, 0.7),
    "voice_mio_morning": lambda: room(speech(214, "o ha yo u go za i ma su"), 0.12, 0.7),
    "voice_mio_home": lambda: room(speech(208, "o ka e ri na sa i"), 0.12, 0.7),
    "voice_mio_night": lambda: room(speech(200, "o ya su mi na sa i", 0.2), 0.12, 0.7),
    "voice_mio_free": lambda: room(speech(210, "o da i wa i ri ma se nu"), 0.12, 0.7),
    "voice_wataru_late": lambda: room(speech(98, "o so i"), 0.12, 0.7),
    "voice_wataru_well": lambda: room(speech(94, "i jo u na shi"), 0.12, 0.7),
    # Played when the reader chooses an answer.
    "se_03_select": lambda: place(0.9, *[(0.07 * i, bell(pitch(n), 0.6, 6)) for i, n in enumerate(["G5", "B5", "D6", "G6"])]),
    # A camera's shutter, when the reader takes a screenshot in the game with clues.
    "se_seek_shutter": lambda: place(0.3, (0, hit(0.05, 1500, 7000, 90)), (0.02, 0.5 * hit(0.06, 300, 1500, 70)),
                                     (0.11, 0.8 * hit(0.07, 1200, 6000, 70))),
}


def save(folder, name, samples):
    samples = samples * LOUDNESS[folder] / np.sqrt(np.mean(samples**2))
    samples = np.tanh(samples / 0.9) * 0.9  # rounds the loudest peaks instead of clipping them
    (HERE / folder).mkdir(exist_ok=True)
    loose = HERE / folder / f"{name}.wav"
    with wave.open(str(loose), "wb") as file:
        file.setparams((1, 2, RATE, 0, "NONE", ""))
        file.writeframes((samples * 32767).astype("<i2").tobytes())
    repeats = ["-metadata", f"LOOPSTART={REPEATS[name] * RATE}"] if name in REPEATS else []
    subprocess.run(["ffmpeg", "-v", "error", "-y", "-i", loose, "-c:a", "libvorbis", "-q:a", "2", *repeats,
                    "-fflags", "+bitexact", "-flags:a", "+bitexact", loose.with_suffix(".ogg")], check=True)
    loose.unlink()


for folder, sounds in {"BGM": MUSIC, "SE": EFFECTS}.items():
    for name, make in sounds.items():
        if not sys.argv[1:] or name in sys.argv[1:]:
            save(folder, name, make())
