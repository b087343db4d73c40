# ANGEL: wings, glass and a harp; a choir for what matters.
from machine import *
harp = lambda steps, gap: full(notes(46, *[(i * gap, 1, n, 90 + i) for i, n in enumerate(steps)], tail=1.2))
choir = lambda *played: full(notes(52, *[(at, sec, n, 100) for at, sec, chord in played for n in chord], tail=.9))
glitter = lambda at, sec, count, db=-17: [(at + rng.uniform(0, sec), db, fm(hz(rng.choice([84, 88, 91, 93, 96, 100])), .4, .35), rng.uniform(-1, 1)) for _ in range(count)]
RUN = (60, 62, 64, 67, 69, 72, 74, 76, 79, 81, 84, 86, 88, 91)
beat = lambda: mix((0, 0, swish(.09, 500, 2600)), (.02, -15, fm(hz(rng.choice([84, 88, 91])), .15, .12)))

spin('angel', beat, mix((0, -12, air((0, -80), (200, -16), (600, 0), (2000, -6), (6000, -16), (12000, -34), sway=.3, speed=1))), rate=8, accents=(0, -5))
stops('angel', lambda: mix((0, 0, thump(190, 95, .12)), (0, -5, edge(900, 3500, .04)), (0, -5, fm(hz(79), .35, .3, index=1.5))))
lines('angel', lambda n, i: room(mix((0, 0, harp((n - 24, n - 12, n), .05)), (.1, -5, full(notes(8, (0, .6, n + 12, 100), tail=.6)))), 1.2, -11))

save('angel_clouds', cut(room(mix((0, -8, swish(2.2, 300, 3000)), (.2, -2, choir((0, 1.6, (60, 67, 72, 76)))), (.4, 0, harp(RUN, .07))), 1.6, -10), 3.4, 1.2), -19)
save('angel_lift', cut(room(mix((0, 0, harp(RUN[3:], .055)), (0, -9, swish(.8, 1500, 6000))), 1, -12), 1.6, .7), -20)
save('angel_land', cut(room(mix(*bells(91, 96, step=.06, db=0), (0, -9, edge(2500, 8000, .02))), .9, -13), 1.2, .5), -21)
save('angel_complete', cut(room(mix(*bells(72, 76, 79, 81, 84, step=.22, db=-2, sec=1.3), (1.1, 0, choir((0, 1.8, (62, 67, 69, 74)))), *glitter(1, 2, 14)), 1.5, -10), 3.8, 1), -17)
save('angel_mini', cut(room(mix((0, -2, choir((0, .7, (57, 64, 67, 72)), (.8, .6, (62, 67, 69, 74)), (1.5, 2.6, (60, 67, 72, 76)))), (.1, -3, harp(RUN, .1)),
                            (1.5, -1, full(notes(56, (0, .2, 67, 105), (.25, .2, 72, 105), (.5, 1.6, 76, 110)))), *bells(84, 88, 91, 96, start=1.5, db=-6, sec=1.4),
                            *[(1.6 + i * .075, -17, coin(), rng.uniform(-.7, .7)) for i in range(40)], *glitter(1.5, 2.5, 24)), 1.6, -11), 5.2, 1.2), -16)
save('angel_saved', cut(room(mix((0, -4, thump(190, 95, .12)), *bells(84, 91, 96, db=0, sec=1.2), (0, -4, choir((0, .6, (67, 72, 76))))), 1.2, -11), 2, .8), -18)
save('angel_box', cut(room(mix(*[(i * .1, -12 + i, wood(67 + i % 2 * 5)) for i in range(9)], (0, -8, full(rise(.9))), (.9, 0, thump(130, 45, .5)), (.9, 0, harp(RUN, .04)),
                           (.9, -1, choir((0, 3.5, (60, 67, 72, 76, 79)))), *bells(84, 88, 91, 96, start=.9, db=-5, sec=1.6), *glitter(1, 4, 30),
                           *[(at, -16 - rng.uniform(0, 7), coin(), rng.uniform(-1, 1)) for at in rng.uniform(1, 9.6, 170)]), 1.5, -12), 10, .8), -15)
