"""Helpers for tunes and effects. A sound is a numpy array at 48 kHz, (samples) or (samples, 2)."""
import os, struct, subprocess, tempfile, warnings
import numpy as np
from scipy import ndimage, signal
from scipy.io import wavfile

warnings.simplefilter('ignore')
RATE, FONT = 48000, '/usr/share/sounds/sf3/MuseScore_General_Full.sf3'
SOUNDS = os.path.abspath(__file__ + '/../../../../content/sounds')
WIN = [72, 74, 76, 79, 81, 84, 86, 88]               # the eight win notes: C D E G A C D E
rng = np.random.default_rng(7)                       # fixed seed: the same recipe gives the same file
def take(n): rng.bit_generator.state = np.random.default_rng(n).bit_generator.state    # the same recipe, with other noise
hz = lambda midi: 440 * 2 ** ((midi - 69) / 12)
sos = lambda lo, hi, order=2: signal.butter(order, [lo, hi], 'band', fs=RATE, output='sos')

# --- Sources, `sec` long; f is a number or a glide
def t(sec): return np.arange(int(sec * RATE)) / RATE
def glide(a, b, sec, curve=1): return a * (b / a) ** (np.linspace(0, 1, int(sec * RATE)) ** curve)
def phase(f, sec): return 2 * np.pi * np.cumsum(np.broadcast_to(f, int(sec * RATE))) / RATE
def sine(f, sec): return np.sin(phase(f, sec))
def noise(sec): return rng.standard_normal(int(sec * RATE)) * .3
def band(x, lo, hi, order=2): return signal.sosfilt(sos(lo, hi, order), x, axis=0)

def env(sec, attack, fall):                          # fall: the time in which it drops by 60 dB
    return np.minimum(1, t(sec) / attack) * 10 ** (-3 * np.maximum(0, t(sec) - attack) / fall)

BELL, COIN, WOOD = (1, 2, 2.76, 5.4), (1, 1.73, 2.33, 3.91, 4.11, 6.3), (1, 2.57, 4.9)
def struck(f, fall, partials):                       # anything struck; high partials are softer and die first
    return sum(r ** -.6 * sine(f * r, fall) * env(fall, .0008, fall / r ** .7) for r in partials if f * r < 20000)

def saw(f, sec, top=12000):                          # read from a table that holds no partial above `top`: clean at any height
    x, n = np.linspace(0, 1, 2049), np.arange(1, max(2, int(top / np.max(f)) + 1))
    return np.interp((phase(f, sec) / (2 * np.pi) + rng.random()) % 1, x, np.sin(2 * np.pi * np.outer(x, n)) @ (.6 / n))

def stack(f, sec, spread=.006, top=12000):           # seven saws side by side: the wide sound of a fanfare
    return np.stack([sum(saw(f * (1 + spread * d), sec, top) for d in row) for row in ((-1, -.45, 0, .6), (1, .45, 0, -.6))], 1) / 3

def fm(f, sec, fall, ratio=3.5, index=3):            # a glassy pluck: bright when struck, then pure
    return np.sin(phase(f, sec) + index * env(sec, .001, fall * .4) * sine(f * ratio, sec)) * env(sec, .001, fall)

def lowpass(x, f):                                   # f: a curve as long as the sound
    out, z, x = np.empty(pan(x).shape), np.zeros((1, 2, 2)), pan(x)
    for i in range(0, len(x), 96):
        out[i:i + 96], z = signal.sosfilt(signal.butter(2, min(f[i], 20000), fs=RATE, output='sos'), x[i:i + 96], axis=0, zi=z)
    return out

def rise(sec, lo=300, hi=9000, curve=2):             # air that swells and opens, up to a hard stop
    return lowpass(noise(sec) * t(sec) ** curve / sec ** curve, glide(lo, hi, sec))

# --- Arranging
def full(x): return x / np.abs(x).max()
def pan(x, place=0):                                 # place: -1 left to 1 right
    return x if x.ndim == 2 else np.stack([x * np.sqrt((1 - place) / 2), x * np.sqrt((1 + place) / 2)], 1)

def swish(sec, lo, hi): return band(noise(sec), lo, hi) * np.hanning(int(sec * RATE))
def edge(lo=1500, hi=7000, sec=.03): return band(noise(sec), lo, hi) * env(sec, .0005, sec)
def thump(a, b, sec): return sine(glide(a, b, sec, .5), sec) * env(sec, .002, sec)
def wood(midi, sec=.09): return struck(hz(midi), sec, WOOD)
def coin(f=None, sec=.3): return struck(f or rng.uniform(2200, 4200), sec, COIN)

def mix(*parts):                                     # parts: (start in s, level in dB, sound[, place])
    parts = [(int(start * RATE), pan(x, *place) * 10 ** (db / 20)) for start, db, x, *place in parts]
    out = np.zeros((max(start + len(x) for start, x in parts), 2))
    for start, x in parts: out[start:start + len(x)] += x
    return out

def room(x, sec=.8, wet=-14):                        # reverb: decaying noise as impulse response
    ir = band(rng.standard_normal((int(sec * RATE), 2)), 250, 6000) * env(sec, .004, sec)[:, None]
    return mix((0, 0, x), (.012, wet, signal.fftconvolve(pan(x), ir / np.sqrt((ir ** 2).sum(0)), axes=0)))

def echo(x, sec, db=-9, times=4):                    # from side to side, each softer
    return mix((0, 0, x), *[((i + 1) * sec, db * (i + 1), pan(x)[:, ::-1] if i % 2 else pan(x) * [.5, 1] if i % 4 else pan(x) * [1, .5]) for i in range(times)])

def bells(*midi, start=0, step=.07, db=-6, sec=.7):  # parts for mix
    return [(start + i * step, db, struck(hz(n), sec, BELL)) for i, n in enumerate(midi)]

def cut(x, sec, fade=.4):                            # lets nothing ring on longer than that
    x = pan(x)[:int(sec * RATE)].copy()
    x[-int(fade * RATE):] *= np.cos(np.linspace(0, np.pi / 2, len(x[-int(fade * RATE):])))[:, None]
    return x

def fold(x, length):                                 # seamless loop: what rings past the end is added to the start
    out = np.zeros((length, 2))
    for i in range(0, len(x), length): out[:len(x[i:i + length])] += x[i:i + length]
    return out

def equal(x, *points):                               # curve through (Hz, dB); FFT of the whole, so it wraps round a loop
    f, db = np.array(points, float).T
    gain = 10 ** (np.interp(np.log(np.fft.rfftfreq(len(x), 1 / RATE) + 1), np.log(f + 1), db) / 20)
    return np.fft.irfft(np.fft.rfft(x, axis=0) * gain[:, None], len(x), axis=0)

# --- Instruments of the sound font; a note is (start beat, beats, midi pitch, velocity 1 to 127)
def notes(program, *played, tempo=60, until=0, tail=3, reverb=40, chorus=0, life=0, drums=False):
    assert os.path.getsize(FONT) > 80e6, 'another sound font goes by that name: its instruments are poorer, and the credits don\'t name it'
    c = 9 if drums else 0                            # MIDI channel 10 has the drum kits
    events = [(0, 1, bytes([0xC0 + c, program])), (0, 1, bytes([0xB0 + c, 91, reverb])), (0, 1, bytes([0xB0 + c, 93, chorus]))]
    for start, beats, pitch, velocity in played:
        events.append((int(start * 960), 2, bytes([0x90 + c, pitch, int(velocity)])))
        events.append((int((start + beats) * 960), 0, bytes([0x80 + c, pitch, 0])))
        if life and beats * 60 / tempo > .3:         # blown and bowed notes slide in from below, and a long one begins to sway
            for i in range(6):
                bend = 8192 - life * 15 * (5 - i) // 5
                events.append((int((start + i * .012 * tempo / 60) * 960), 1, bytes([0xE0 + c, bend & 127, bend >> 7])))
                events.append((int((start + (.2 + i * .04) * tempo / 60 * (i > 0)) * 960), 1, bytes([0xB0 + c, 1, life * i // 5])))
    end = max(until * 960, max(e[0] for e in events)) + tail * tempo * 16
    events.append((int(end), 0, bytes([0xB0, 64, 0])))       # keeps the renderer going while notes ring
    def number(n):                                           # MIDI's number of variable length
        out = [n & 127]
        while n := n >> 7: out.insert(0, n & 127 | 128)
        return bytes(out)
    track, now = b'\0\xff\x51\x03' + int(6e7 / tempo).to_bytes(3, 'big'), 0
    for at, _, message in sorted(events): track += number(at - now) + message; now = at
    track += b'\0\xff\x2f\0'
    with tempfile.TemporaryDirectory() as d:
        with open(d + '/a.mid', 'wb') as f:
            f.write(b'MThd' + struct.pack('>IHHH', 6, 0, 1, 960) + b'MTrk' + struct.pack('>I', len(track)) + track)
        subprocess.run(['fluidsynth', '-niq', '-g', '.4', '-r', str(RATE), '-O', 'float', '-o', 'synth.reverb.room-size=.6',
                        '-o', 'synth.dynamic-sample-loading=1', '-F', d + '/a.wav', FONT, d + '/a.mid'], check=True, capture_output=True)
        return wavfile.read(d + '/a.wav')[1].astype(float)

# --- Loudness (ITU BS.1770, the same as ffmpeg's ebur128) and output
def loudness(x):                                     # integrated, and that of the loudest 0.4 s
    x = np.pad(pan(x), ((0, RATE // 2), (0, 0)))
    x = signal.lfilter([1.53512486, -2.69169619, 1.19839281], [1, -1.69065929, .73248077], x, axis=0)
    x = signal.lfilter([1, -2, 1], [1, -1.99004745, .99007225], x, axis=0)
    power = np.cumsum((x ** 2).sum(1))
    m = (power[19200::4800] - power[:-19200:4800]) / 19200 + 1e-12
    loud = m[m > 10 ** -6.93]
    return tuple(-.691 + 10 * np.log10([loud[loud > loud.mean() / 10].mean(), m.max()]))

def limit(x, top, loop):                             # looks 10 ms ahead; wraps round a loop
    mode = 'wrap' if loop else 'nearest'
    gain = np.minimum(1, 10 ** (top / 20) / np.maximum(1e-9, np.abs(x).max(1)))
    return x * ndimage.uniform_filter1d(ndimage.minimum_filter1d(gain, 961, mode=mode), 481, mode=mode)[:, None]

def save(name, x, lufs, loop=False, mono=False, folder='fx'):
    """Writes content/sounds/fx/NAME.ogg. lufs: integrated for a loop, else that of the loudest 0.4 s."""
    x = pan(x)
    if mono: x = np.repeat(x.mean(1, keepdims=True), 2, 1)
    if not loop:                                     # cut silence at the end, fade the last 10 ms
        x = x[:np.flatnonzero(np.abs(x).max(1) > np.abs(x).max() * .001)[-1] + 1]
        x[-480:] *= np.linspace(1, 0, len(x[-480:]))[:, None]
    for _ in range(3): x = limit(x * 10 ** ((lufs - loudness(x)[0 if loop else 1]) / 20), -3, loop)
    ogg = f'{SOUNDS}/{folder}/{name}.ogg'
    with tempfile.NamedTemporaryFile(suffix='.wav') as wav:
        wavfile.write(wav.name, RATE, np.round(x[:, :1 if mono else 2] * 32767).astype(np.int16))
        subprocess.run(['oggenc', '-Q', '-q3' if folder == 'music' else '-q4', '-s1', '-o', ogg, wav.name], check=True)
    print(f'{folder}/{name:20}{len(x) / RATE:7.3f} s {os.path.getsize(ogg) / 1000:5.0f} kB', flush=True)
    take(7)                                          # each sound has the same noise, whatever was made before it
