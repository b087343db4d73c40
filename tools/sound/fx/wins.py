# Before the great celebrations, and the one for five bets.
from synth import *

def call(steps, chord, end):                         # a run of bells into a chord of plucked strings and brass
    run = [(i * .06, -5 + i * .5, struck(hz(n), .5, BELL)) for i, n in enumerate(steps)]
    at = len(steps) * .06
    brass = notes(61, *[(0, end, n, 105) for n in chord], tail=.5)
    harp = notes(46, *[(i * .02, end, n + 12, 95) for i, n in enumerate(chord)], tail=1)
    return mix(*run, (at, 3, brass * 4), (at, 2, harp * 4), (at, -4, thump(130, 55, .25)), (at, -8, edge(2000, 9000, .04)),
               *bells(*[n + 24 for n in chord], start=at, step=.03, db=-8, sec=1.1))

coins = lambda n, sec: [(.25 + s, rng.uniform(-18, -9), coin(), rng.uniform(-.8, .8)) for s in np.sort(rng.beta(1.2, 2, n)) * sec]
save('win_strong', room(cut(mix((0, 0, call((72, 76, 79, 84, 88), (57, 60, 64, 69), .3)), (.62, 1, call((91,), (60, 64, 67, 72, 76), .9)), *coins(34, 1.7)), 2.6, .8), .8, -14), -16)

# Before a big win: drums and air swell for 2.1 s, then the ground falls away; the popup opens into the silence.
roll = notes(48, *[(s, .05, 38, 30 + 90 * (s / 2.1) ** 1.5) for s in np.arange(0, 2.1, .07)], *[(s, .1, 47 if i % 2 else 45, 60 + 25 * s) for i, s in enumerate(np.arange(0, 2.1, .28))], drums=True, tail=.3)[:int(2.1 * RATE)]
climb = lowpass(stack(glide(130.8, 523.3, 2.1, 1.6), 2.1), glide(300, 9000, 2.1)) * (t(2.1) / 2.1)[:, None] ** 1.5
boom = mix((0, 0, thump(120, 36, .7)), (0, -4, edge(200, 7000, .12)), (0, -8, room(edge(200, 4000, .2), 1.4, 0)))
save('win_pre', mix((0, 4, roll * 3), (0, -9, climb), (0, -3, rise(2.1, 300, 11000)), (2.1, 2, boom)), -17)
