# Gold Royal: heavy clockwork, kettledrums, and a herald for every line.
from machine import *
BAR = (1, 2.76, 5.4)
pawl = lambda: mix((0, 0, struck(hz(72), .06, BAR)), (0, 4, edge(2500, 7000, .02)))

spin('gold', pawl, mix((0, -9, air((0, -80), (50, -12), (110, 0), (300, -8), (1000, -24), (5000, -44), sway=.3, speed=2.5))), rate=10, accents=(0, -6), bright=6)
stops('gold', lambda: mix((0, 0, thump(120, 48, .24)), (0, -4, struck(hz(60), .28, BAR)), (0, -4, edge(700, 4500, .025)), (.03, -15, coin())))
lines('gold', lambda n, i: room(mix((0, 0, notes(56, (0, .08, n - 12, 100), (.11, .4, n - 12, 112), tail=.5) * 7), (.11, -6, notes(60, (0, .4, n - 24, 100), tail=.5) * 6),
                                    (0, -12, thump(130, 65, .2)), (.11, -19 + i, struck(hz(n + 12), .8, BELL))), 1.1, -12), glint=-9)
# The seal comes down: it takes 0.18 s to fall.
save('gold_seal', cut(room(mix((0, -10, swish(.17, 400, 2500)), (.17, 0, thump(150, 46, .28)), (.17, -4, edge(300, 3000, .05)), (.18, -5, full(notes(14, (0, .5, 72, 100), tail=.5)))), .8, -14), 1.3, .6), -19)
