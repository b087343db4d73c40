# Wheels of fortune: a peg passes the leather whenever the wheel's own easing curve says so.
from synth import *
T, back, pegs = 5.8, .7, 66                          # it swings back for 0.7 s, then turns and slows down
s = np.linspace(0, T, 100000)
when = s[np.searchsorted(pegs * (1 - (1 - s / T) ** 3), np.arange(1, pegs))]
peg = lambda slow: mix((0, 0, wood(91, .03)), (0, -3, edge(2500, 9000, .01)), (0, -9 + 8 * slow, wood(79, .05)), (0, -14 + 12 * slow, thump(240, 120, .05)))
air = lowpass(noise(T), 300 + 4000 * (1 - t(T) / T) ** 2) * ((1 - t(T) / T) ** 2)[:, None]
creak = [(i * .16, -3, peg(.6)) for i in range(4)]
save('wheel_spin', mix(*creak, (0, -12, swish(.7, 200, 1500)), (back, -6, air), *[(back + w, 6 * w / T, peg(w / T), .25 * (-1) ** i) for i, w in enumerate(when)]), -22)
save('wheel_stop', room(mix((0, 0, wood(72, .5)), (0, -2, thump(160, 65, .2)), *bells(84, 88, 91, 96, start=.05), (.05, -10, notes(61, (0, .5, 60, 100), (0, .5, 64, 100), (0, .5, 67, 100), tail=.2) * 4)), .6, -16), -18)
save('wheel_press', room(cut(mix((0, 0, thump(190, 70, .14)), (0, -3, wood(72, .15)), (0, -4, edge()), (.04, 0, notes(61, (0, .1, 67, 110), (.14, .3, 72, 115), (.14, .3, 76, 110), tail=.2) * 6), (.05, -10, rise(.4))), .7, .2), .5, -16), -19)
