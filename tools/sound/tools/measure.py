"""What can be told of a sound without hearing it."""
from synth import *
OCTAVES = (63, 125, 250, 500, 1000, 2000, 4000, 8000, 16000)

def read(path):
    raw = subprocess.run(['sox', path, '-t', 'f32', '-r', str(RATE), '-c', '2', '-'], capture_output=True, check=True).stdout
    return np.frombuffer(raw, np.float32).reshape(-1, 2).astype(float)

def octaves(x):                                      # level of each octave, in steps of 0.1 s
    split = [signal.sosfilt(sos(c / 1.41, min(c * 1.41, 23500), 3), np.pad(x, ((0, 4800), (0, 0))), axis=0) for c in OCTAVES]
    return np.array([np.add.reduceat((s ** 2).sum(1), np.arange(0, len(s) - 1, 4800)) / 4800 + 1e-12 for s in split])

def pitches(x):                                      # the three strongest notes from 200 to 4000 Hz, in percent
    f, _, p = signal.spectrogram(np.pad(x.mean(1), (0, 16384)), RATE, nperseg=16384)
    p = np.sqrt(p.clip(0)).sum(1)
    top = (f > 200) & (f < 4000) & (p > np.roll(p, 1)) & (p > np.roll(p, -1))
    c = np.bincount(np.round(69 + 12 * np.log2(f[top] / 440)).astype(int) % 12, p[top] ** 2, 12)
    return ' '.join(f"{'C C# D Eb E F F# G Ab A Bb B'.split()[i]}{100 * c[i] / c.sum():.0f}" for i in np.argsort(-c)[:3])

def joint(x):                                        # the step from last to first sample, against the largest 1 % elsewhere
    step = np.abs(np.diff(np.concatenate([x[-RATE:], x[:RATE]]), axis=0)).max(1)
    return step[len(x[-RATE:]) - 1] / np.percentile(step, 99)

def seam(x):                                         # dB by which the 5 ms at the joint pass the loudest within 8 s, in the worst octave
    turn, worst = np.concatenate([x[-8 * RATE:], x[:8 * RATE]]), -99
    for middle in OCTAVES[3:]:
        power = ndimage.uniform_filter1d((band(turn, middle / 1.41, min(middle * 1.41, 23500)) ** 2).sum(1), 240)
        at = len(turn) // 2
        worst = max(worst, 10 * np.log10(power[at - 240:at + 240].max() / np.delete(power, np.s_[at - 480:at + 480])[2400:].max()))
    return worst

def gap(x):                                          # ms of silence at the joint, such as an encoder's padding
    heard = np.flatnonzero(np.abs(x).max(1) > 1e-4)
    return (heard[0] + len(x) - 1 - heard[-1]) / 48

def peak(x): return 20 * np.log10(np.abs(signal.resample_poly(x, 4, 1)).max())       # also between the samples
def bed(music): return np.percentile(octaves(music), 75, axis=1)                     # what an effect has to pass, by octaves
def stands_out(x, bed): return (10 * np.log10(octaves(x).max(1) / bed)).max()
