# Running Tiger: bamboo, skins and leaves.
from machine import *
leaves = air((0, -80), (150, -22), (500, -4), (1400, 0), (3500, -8), (7000, -20), (12000, -40), sway=.5, speed=4)
spin('tiger', lambda: mix((0, 0, wood(67, .06)), (0, -10, edge(1200, 4500, .012))), mix((0, -13, leaves)), rate=15, accents=(0, -7, -4), bright=10)
stops('tiger', lambda: mix((0, 0, thump(165, 62, .16)), (0, -3, wood(60, .12)), (0, -2, edge(900, 5000, .025)), (.02, -13, swish(.12, 1500, 5000))))
lines('tiger', lambda n, i: room(mix((0, 0, notes(108, (0, .5, n, 110), tail=.6) * 8), (0, -2, notes(12, (0, .5, n, 105), (.07, .4, n + 12, 80), tail=.6) * 6),
                                     (0, -20, edge(1500, 6000, .05)), (.05, -22 + i, struck(hz(n + 12), .8, BELL))), .8, -14))

gong = lambda midi: mix(*[(0, db, struck(hz(midi) * r, fall, (1,))) for r, fall, db in ((1, 3.4, 0), (1.5, 3, -4), (2, 2.6, -3), (3, 2, -7), (4.02, 1.5, -9), (6.03, 1, -12), (8.1, .8, -14))])
save('tiger_gong', cut(room(mix((0, -3, thump(130, 50, .3)), (0, -6, edge(800, 5000, .2)), (0, 0, full(gong(48))), (.4, -4, full(gong(55))), (.8, -2, full(gong(60)))), 1.3, -12), 3, 1.4), -17)
save('tiger_eye', cut(room(mix((0, -4, thump(200, 80, .12)), *bells(79, 84, 91, step=.05, db=0, sec=.8)), .8, -14), 1.2, .6), -19)

# The roar: rough vocal folds, pulses that stumble on every second beat, and breath, through a throat that opens and closes.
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
