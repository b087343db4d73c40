# Coins: small discs of metal. Many at once never sound alike, so the showers come in three takes.
from synth import *
clink = lambda f: mix((0, 0, coin(f, .35)), (0, -6, edge(5000, 14000, .01)))

save('coin_pick', mix((0, 0, clink(hz(98))), (.055, -3, clink(hz(100))), (.095, -7, clink(hz(103)))), -22, mono=True)
for n in (1, 2, 3):                                  # three coins leave the pile, the rest stream after them and land
    take(n)
    times = np.sort(rng.beta(1.2, 1.8, 42)) * 1.5
    flight = [(.08 + s, rng.uniform(-13, -2), coin(), rng.uniform(-.8, .8)) for s in times]
    picked = [(i * .05, -i, clink(hz((98, 100, 103)[(i + n) % 3]))) for i in range(3)]
    save(f'coins_fly_{n}', room(mix(*picked, *flight, (0, -12, rise(.5, 600, 5000))), .5, -18), -20)
save('coins_rain', room(mix(*[(s, rng.uniform(-14, 0), coin(), rng.uniform(-1, 1)) for s in np.sort(rng.beta(1.2, 1.7, 130)) * 4]), .7, -16), -20)
save('coin_land', mix((0, 0, clink(hz(100))), (0, -4, thump(300, 160, .03))), -25, mono=True)
save('coin_count_loop', fold(mix(*[((i + .5) / 12, -i % 3 * 2, coin()) for i in range(12)]), RATE), -25, loop=True, mono=True)
save('count_tick', mix((0, 0, struck(hz(96), .07, BELL)), (0, -6, edge(4000, 12000, .008))), -28, mono=True)
save('count_end', room(mix((0, 0, clink(hz(96))), *bells(84, 91, 96, step=.03, db=-4, sec=.8), (0, -6, thump(160, 80, .1))), .5, -16), -20)
save('purse_in', mix((0, 0, thump(120, 60, .1)), *[(i * .05, -6 - 2 * i, coin()) for i in range(3)]), -21, mono=True)
save('gem', room(mix(*[(i * .045, -i * 1.5, fm(hz(n), .9, .8, 3.01, 1.2)) for i, n in enumerate((91, 96, 103))],
                     (0, -10, edge(6000, 14000, .015)), *[(.1 + s, -20, fm(hz(n), .3, .25), p) for s, n, p in
                     zip(rng.uniform(0, .5, 9), rng.choice([98, 100, 103, 105, 108], 9), rng.uniform(-1, 1, 9))]), .8, -12), -20)
