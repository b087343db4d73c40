# Coins: small discs of metal. Many at once never sound alike, so the showers come in three takes.
from synth import *
clink = lambda f: mix((0, 0, coin(f, .35)), (0, -6, edge(5000, 14000, .01)))

for n in (1, 2, 3):                                  # three coins leave the pile, the rest stream after them and land
    take(n)
    times = np.sort(rng.beta(1.2, 1.8, 42)) * 1.5
    flight = [(.08 + s, rng.uniform(-13, -2), coin(), rng.uniform(-.8, .8)) for s in times]
    picked = [(i * .05, -i, clink(hz((98, 100, 103)[(i + n) % 3]))) for i in range(3)]
    save(f'coins_fly_{n}', room(mix(*picked, *flight, (0, -12, rise(.5, 600, 5000))), .5, -18), -20)
save('coins_rain', room(mix(*[(s, rng.uniform(-14, 0), coin(), rng.uniform(-1, 1)) for s in np.sort(rng.beta(1.2, 1.7, 130)) * 4]), .7, -16), -20)
# 4 s of a count, in which the coins grow brighter.
save('coin_count_loop', fold(mix(*[((i + .5) / 12, -i % 3 * 2 + rng.uniform(-1, 1), coin(rng.uniform(1400, 2000) * 1.3 ** (i / 47))) for i in range(48)]), 4 * RATE), -25, loop=True, mono=True)
save('count_tick', mix((0, 0, struck(hz(96), .07, BELL)), (0, -6, edge(4000, 12000, .008))), -28, mono=True)
save('count_end', room(mix((0, 0, clink(hz(96))), *bells(84, 91, 96, step=.03, db=-4, sec=.8), (0, -6, thump(160, 80, .1))), .5, -16), -20)
