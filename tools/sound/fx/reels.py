# Reels: what their special symbols say, and the suspense before the last one.
from synth import *

save('reel_hurry', mix(*[(s, i * .8, mix((0, 0, wood(79, .04)), (0, -2, edge(2500, 9000, .012)))) for i, s in enumerate(.55 * (1 - .72 ** np.arange(9)))]), -23, mono=True)

# Scatters: the first one only nods. Each repeats the notes of those before it and adds one, harder and higher; the third opens the door.
SCATTERS = (76, 79, 84)
for i, n in enumerate(SCATTERS):
    top = .09 * i
    shine = [(top + .05 + s, -15, struck(hz(m), .5, BELL), p) for s, m, p in
             zip(np.sort(rng.uniform(0, .5, 5 * i)), rng.choice([88, 91, 93, 96, 100, 103], 5 * i), rng.uniform(-1, 1, 5 * i))]
    hit = mix((0, 0, thump(110 + 15 * i, 50, .28)), (0, -5, edge(1200, 8000, .04)), (0, -12, room(edge(300, 3000, .1), .9, 0)))
    x = mix((0, 0, hit), *bells(*SCATTERS[:i], step=.09, db=-6, sec=.5), *bells(n, n + 12, start=top, step=0, db=-2, sec=1.4), *shine,
            (top, -11 + i, stack(hz(n - 12), .7) * env(.7, .01, .6)[:, None]))
    save(f'scatter_{i + 1}', cut(room(x, .9, -12), (.6, 1.3, 2.4)[i], (.45, .7, 1)[i]), (-24, -19, -17)[i])

# A win hangs on the last reel: strings climb and never arrive, and a heart beats ever faster.
steps = ((57, 64), (60, 67), (62, 69), (64, 72), (67, 74))
climb = notes(44, *[(i * .32, .33 if i < 4 else 1.5, n, 62 + 11 * i) for i, pair in enumerate(steps) for n in pair], tail=.3)
beats = np.cumsum(.42 * .9 ** np.arange(13))
heart = [(s, -9 + 4 * s / 2.8, thump(95 + 12 * s, 45, .16)) for s in beats if s < 2.7]
save('tension', cut(mix((0, 0, full(climb)), *heart, (0, -13, rise(2.6, 300, 6000)), *[(s + .08, -21, wood(91, .03)) for s in beats if s < 2.7]), 2.8, .3), -20)
# It was for nothing: a friendly shrug.
sink = notes(48, *[(0, .2, n, 82) for n in (64, 69)], *[(.22, .35, n, 78) for n in (62, 67)], tail=.4)
save('tension_lost', cut(mix((0, 0, full(sink)), (.22, -8, wood(55, .12)), (.22, -8, thump(130, 70, .12))), .8, .4), -23)

# A wild acts: bells run up, each 1 dB louder, and a spark stays.
for k, run in enumerate(((72, 79, 84, 91), (72, 76, 79, 88, 93), (72, 76, 79, 84, 88, 91, 96))):
    take(k + 1)
    at = len(run) * .036
    save(f'symbol_wild_{k + 1}', room(mix(*[(i * .036, i - 3 - len(run), struck(hz(n), .45, BELL)) for i, n in enumerate(run)], (0, -14, rise(at, 900, 9000)),
                                          (at, -9, edge(4000, 12000, .04)), (at, -10, fm(hz(run[-1]), .7, .6))), .8, -12), -22)

save('last_spin', cut(room(mix((0, 0, struck(hz(60), 1.4, BELL)), (0, -7, struck(hz(67), 1, BELL)), (0, -9, thump(140, 70, .12))), .9, -13), 1.6, .8), -21)
