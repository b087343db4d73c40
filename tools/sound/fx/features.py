# What only one machine says: a tiger, a basket of fruit.
from synth import *

# Rough vocal folds, pulses that stumble on every second beat, and breath, through a throat that opens and closes.
sec = 2
curve = lambda *v: np.interp(t(sec), [0, .15, .5, 1.1, 1.6, 2], v)
drift = signal.sosfiltfilt(signal.butter(2, 25, fs=RATE, output='sos'), noise(sec)); drift /= drift.std()
f = curve(75, 120, 150, 125, 85, 60) * (1 + .06 * drift)
folds = signal.sawtooth(phase(f, sec)) * (1 + .7 * sine(f / 2, sec)) * (1 + .4 * sine(f / 3, sec))
source = np.tanh(2 * folds) + .8 * noise(sec) * (1 + sine(f, sec))
throat = lambda *formants: sum(band(source, c * .85, c * 1.18, 1) * g for c, g in formants)
wide, shut = throat((620, 1), (1150, .8), (2500, .5), (3600, .25)), throat((280, 1), (700, .5), (2100, .15))
m = curve(0, .5, 1, .8, .3, 0)
save('tiger_roar', room(np.tanh(1.5 * (wide * m + shut * (1 - m))) * curve(0, .7, 1, .8, .35, 0), 1.2, -14), -17)

# The fruit that has won gets its frame: a bite, and a small cheer.
save('fruit_shown', room(cut(mix((0, 0, edge(700, 4500, .05)), (0, -2, thump(330, 150, .08)), *bells(79, 84, 88, 91, start=.08, step=.055, db=-2, sec=1), (.08, -3, notes(46, *[(i * .02, .6, n, 95) for i, n in enumerate((60, 64, 67, 72))], tail=.7) * 5)), 1.4, .6), .6, -15), -18)
