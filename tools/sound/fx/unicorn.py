# Unicorn: hooves on grass, a harp, and gold that drops into pots.
from machine import *
hoof = lambda midi: mix((0, 0, wood(midi, .06)), (0, -6, thump(220, 120, .04)), (0, -12, edge(900, 4000, .012)))
harp = lambda steps, gap: full(notes(46, *[(i * gap, .8, n, 88 + 2 * i) for i, n in enumerate(steps)], tail=1))
coins = lambda at, sec, count, db: [(at + s, db, coin(), rng.uniform(-.7, .7)) for s in rng.uniform(0, sec, count)]

spin('unicorn', lambda: mix((0, 0, hoof(rng.choice([74, 76, 79]))), (0, -2, swish(.05, 2000, 6000))), mix((0, -17, air((0, -80), (200, -16), (700, 0), (2500, -6), (8000, -24), sway=.4, speed=1))), rate=12, accents=(-5, -3, 0, -30), bright=7)
stops('unicorn', lambda: mix((0, 0, thump(150, 70, .13)), (0, -3, hoof(67)), (0, -11, swish(.09, 2000, 7000))))
lines('unicorn', lambda n, i: room(mix((0, 0, notes(46, (0, .5, n - 12, 100), (.04, .5, n, 110), tail=.6) * 8), (.04, -8 + i / 2, notes(9, (0, .4, n + 12, 90), tail=.6) * 6)), .9, -12), glint=-6)
# The rainbow comes down.
save('unicorn_bonus', cut(room(mix((0, 0, harp((60, 64, 67, 69, 72, 76, 79, 81, 84, 88, 91), .055)), (.35, -5, full(notes(53, *[(0, 1.1, n, 100) for n in (64, 67, 72)], tail=.6))),
                                   *bells(84, 91, 96, start=.65, db=-10, sec=1), *coins(.6, .8, 12, -16)), 1.2, -11), 2.2, .8), -17)
# A pot is set down for good.
save('unicorn_pot', cut(room(mix((0, 0, thump(150, 55, .2)), (0, -5, struck(hz(60), .4, (1, 2, 3, 4.2))), (.04, -3, harp((79, 84, 88), .05)), *coins(.03, .35, 9, -11)), .7, -14), 1.1, .5), -18)
