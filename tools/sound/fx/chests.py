# The mystery box rattles three times, each time harder, and bursts at 2.25 s.
from synth import *
rattle = lambda at, knocks, gap, db: [(at + i * gap, db, mix((0, 0, wood(55 + 5 * (i % 2), .06)), (0, -4, thump(210, 90, .06)), (.01, -9, coin())))
                                      for i in range(knocks)]
spill = [(2.3 + s, rng.uniform(-16, -8), coin(), rng.uniform(-.7, .7)) for s in np.sort(rng.beta(1.2, 1.8, 36)) * 1.2]
save('mystery_box', room(cut(mix(*rattle(.15, 2, .15, -8), *rattle(.9, 3, .1, -5), *rattle(1.57, 6, .07, -3), (1.25, -11, rise(1, 300, 8000)),
                                 (2.25, 0, thump(130, 42, .5)), *bells(79, 84, 88, 91, 96, start=2.27, step=.06, db=-4, sec=1.2), *spill),
                             3.8, .6), .6, -15), -18)
