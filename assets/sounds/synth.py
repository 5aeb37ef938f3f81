"""Instruments for compose.py: each gives the samples of one note, from its pitch (Hz) and length (seconds)."""
import numpy as np

RATE = 32000
random = np.random.default_rng(7)


def seconds(length):
    return np.arange(int(length * RATE)) / RATE


def pitch(name):
    """'A4' → 440 Hz; with a sharp or flat: 'F#3', 'Eb5'."""
    step = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}[name[0]]
    step += name.count("#") - name[1:].count("b")
    return 440.0 * 2 ** ((step - 9) / 12 + int(name[-1]) - 4)


def fade_out(samples, length=0.03):
    count = min(len(samples), int(length * RATE))
    samples[-count:] *= np.linspace(1, 0, count)
    return samples


def partials(frequency, time, amounts, damping):
    """Adds harmonics. The higher ones fade faster."""
    result = np.zeros_like(time)
    for number, amount in enumerate(amounts, 1):
        if frequency * number < RATE * 0.45:
            stretched = frequency * number * (1 + 0.0002 * number * number)
            result += amount * np.sin(2 * np.pi * stretched * time) * np.exp(-time * damping * number**0.8)
    return result


def piano(frequency, length):
    time = seconds(min(length + 1.6, 5))
    damping = 0.9 + frequency / 700
    body = partials(frequency, time, [1, 0.42, 0.2, 0.1, 0.07, 0.03], damping)
    held = np.where(time < length, 1, np.exp(-(time - length) * 5))
    return fade_out(body * held * np.minimum(time / 0.006, 1))


def music_box(frequency, length):
    time = seconds(2.4)
    bright = np.sin(2 * np.pi * frequency * 5.4 * time) * np.exp(-time * 14) * 0.12
    return fade_out((partials(frequency, time, [1, 0.05, 0.18], 2.2) + bright) * np.minimum(time / 0.002, 1))


def strings(frequency, length):
    time = seconds(length + 0.8)
    vibrato = 0.0025 * np.sin(2 * np.pi * 4.6 * time) * np.minimum(time, 1)
    phase = 2 * np.pi * frequency * (time + np.cumsum(vibrato) / RATE)
    tone = sum(np.sin(phase * number * detune) / number**1.7
               for number in range(1, 7) for detune in (0.998, 1.002))
    swell = np.clip(time / 0.5, 0, 1) * np.clip((length + 0.8 - time) / 0.8, 0, 1)
    return tone * swell * 0.5


def bass(frequency, length):
    time = seconds(length + 0.2)
    return fade_out(partials(frequency, time, [1, 0.3, 0.08], 1.1) * np.minimum(time / 0.012, 1), 0.2)


def noise(length, low, high):
    """Noise between two frequencies (Hz), which can be repeated without a click."""
    count = int(length * RATE)
    spectrum = np.fft.rfft(random.standard_normal(count))
    hertz = np.fft.rfftfreq(count, 1 / RATE)
    spectrum *= np.exp(-(low / np.maximum(hertz, 1)) ** 2) * np.exp(-(hertz / high) ** 2)
    samples = np.fft.irfft(spectrum, count)
    return samples / np.max(np.abs(samples))


VOWELS = {"a": (750, 1200, 2500), "i": (300, 2200, 2900), "u": (350, 1250, 2300), "e": (480, 1850, 2500), "o": (480, 850, 2400)}


def speech(frequency, words, pace=0.17):
    """Sounds like quiet speech behind a door: the vowels of 'o ya su mi', and a breath for each s, k, t and h."""
    syllables = words.split()
    length = pace * (len(syllables) + 1)
    time = seconds(length)
    middles = pace * (np.arange(len(syllables)) + 0.8)
    tones = [np.interp(time, middles, [VOWELS[syllable[-1]][i] for syllable in syllables]) for i in range(3)]
    fall = frequency * (1.12 - 0.25 * time / length + 0.02 * np.sin(2 * np.pi * 5 * time))
    phase = 2 * np.pi * np.cumsum(fall) / RATE
    voice, breath = np.zeros_like(time), np.zeros_like(time)
    for number in range(1, 36):
        height = number * fall
        loudness = sum(gain / (1 + ((height - tone) / width) ** 2)
                       for tone, gain, width in zip(tones, (1, 0.5, 0.2), (90, 120, 180)))
        voice += loudness * np.sin(number * phase) / number**0.3
    shape = np.zeros_like(time)
    for middle, syllable in zip(middles, syllables):
        shape += np.exp(-(((time - middle) / (0.42 * pace)) ** 4))
        if syllable[0] in "skth":
            breath += np.exp(-(((time - middle + 0.55 * pace) / (0.16 * pace)) ** 2))
    return voice * np.minimum(shape, 1) + 0.25 * noise(length, 2500, 7000) * breath


def room(samples, amount, length=1.8, loops=False):
    """Adds the echo of a room. In a loop, the echo of the end continues at the beginning."""
    tail = noise(length, 200, 5000) * np.exp(-seconds(length) * 5 / length)
    tail /= np.sqrt(np.sum(tail**2))
    count = len(samples) if loops else len(samples) + len(tail)
    wet = np.fft.irfft(np.fft.rfft(samples, count) * np.fft.rfft(tail, count), count)
    dry = np.pad(samples, (0, count - len(samples)))
    return dry + amount * wet
