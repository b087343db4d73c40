# Deep Sea: bubbles, and everything a little muffled.
from machine import *
bubble = lambda f, sec=.07: sine(glide(f, f * 1.9, sec, 1.5), sec) * env(sec, .002, sec * 1.4)
fizz = lambda at, sec, count, db=-12: [(at + s, db + rng.uniform(-4, 0), bubble(rng.uniform(500, 1700)), rng.uniform(-1, 1)) for s in rng.uniform(0, sec, count)]
water = air((0, -80), (70, -14), (160, 0), (500, -6), (1500, -22), (6000, -44), sway=.4, speed=1.5)

spin('sea', lambda: bubble(rng.uniform(700, 2000), .05), mix((0, -6, water)), rate=13)
stops('sea', lambda: mix((0, 0, thump(140, 58, .18)), (0, -4, bubble(rng.uniform(360, 440), .09)), (0, -9, edge(900, 3500, .02)), *fizz(.05, .12, 3, -14)))
lines('sea', scale=FROM_D, note=lambda n, i: room(mix((0, 0, notes(114, (0, .4, n - 12, 105), tail=.6) * 7), (0, -4, notes(12, (0, .3, n, 105), tail=.6) * 7),
                                   (.04, -20 + i, struck(hz(n + 12), .8, BELL)), *fizz(.05, .4, 5, -18)), .9, -12))
# The clams open: a swell of water, and a run up to the light.
run = notes(114, *[(i * .085, .5, n, 90 + 3 * i) for i, n in enumerate((55, 60, 64, 67, 72, 76, 79, 84))], tail=1)
save('sea_bonus', cut(room(mix((0, -2, thump(120, 44, .4)), (0, -8, swish(.9, 300, 2500)), (0, 0, full(run)), *bells(84, 88, 91, start=.7, db=-9, sec=1), *fizz(0, 1.4, 36)), 1.2, -11), 2.2, .8), -17)
