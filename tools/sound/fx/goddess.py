# Aphrodite: harp strings, marble and the sea.
from machine import *
surf = air((0, -80), (100, -16), (350, -2), (900, 0), (2500, -7), (6000, -16), (12000, -36), sway=.35, speed=1)
harp = lambda steps, gap, at=0, db=0: (at, db, notes(46, *[(i * gap, 1, n, 88 + 2 * i) for i, n in enumerate(steps)], tail=1.2) * 6)
voices = lambda chord, sec: cut(full(notes(52, *[(0, sec, n, 95) for n in chord], tail=.6)), sec + .5, .5)
wave = lambda sec: swish(sec, 600, 5000)

spin('goddess', lambda: mix((0, 0, struck(hz(79), .05, WOOD)), (0, -14, edge(2000, 6000, .01))), mix((0, -10, surf)), rate=14, accents=(0, -7, -7, -3, -7, -3, -7), bright=3)
stops('goddess', lambda: mix((0, 0, thump(150, 68, .13)), (0, -4, struck(hz(72), .14, WOOD)), (0, -4, edge(1500, 6000, .02)), (.01, -14, struck(hz(91), .2, BELL))))
lines('goddess', scale=D_MAJOR, note=lambda n, i: room(mix(harp((n - 12, n, n + 12), .04), (.04, -11 + i, struck(hz(n + 12), .9, BELL)), (0, -20, wave(.5))), 1, -13), glint=-10)

save('goddess_wreath', cut(room(mix(*bells(84, 91, step=.09, db=-4), harp((60, 64, 67, 69, 72, 76, 79, 81, 84, 88, 91), .085, .55), (1.45, -9, wave(.7))), 1, -13), 2.6, .6), -19)
save('goddess_pearl', cut(room(mix((0, -5, thump(420, 200, .06)), *bells(84, 88, 96, step=.06, db=0)), .8, -14), 1.1, .5), -20)
save('goddess_stays', cut(room(mix((0, -2, thump(140, 55, .25)), (0, -4, voices((64, 67, 72), .6)), harp((72, 76, 79, 84), .05), *bells(91, start=.2, db=-6)), 1, -13), 1.6, .7), -18)
save('goddess_pick', cut(room(mix((0, -8, wave(.4)), harp((67, 72, 76, 79, 84, 88), .05), *bells(84, 88, 91, start=.3, db=-5, sec=1)), 1, -13), 1.9, .8), -18)
save('goddess_rises', cut(room(mix((0, -6, wave(1.4)), harp((48, 55, 60, 64, 67, 72, 76, 79, 84, 88, 91), .07), (.2, -6, voices((62, 67, 69), .6)),
                                   (.8, -2, voices((60, 64, 67, 72), 1.6)), *bells(84, 91, 96, start=.8, db=-6, sec=1.2)), 1.3, -12), 3.4, 1.2), -17)
