# Rewards: fanfares, the piggy, chests, stars.
from festive import *
glitter = lambda at, sec, count, db=-20: [(at + s, db, fm(hz(n), .35, .3), p) for s, n, p in
          zip(np.sort(rng.beta(1, 2, count)) * sec, rng.choice([91, 93, 96, 98, 100, 103, 105], count), rng.uniform(-1, 1, count))]
low = lambda: mix((0, 0, thump(130, 45, .45)), (0, -8, edge(300, 7000, .08)))

save('level_up', cut(mix((0, 0, score('level_up')), (0, -9, low()), (.87, -14, rise(.87)), (1.74, -6, low()), *glitter(1.8, 1.2, 26)), 4, 1), -16)
save('gamble_top', mix((0, 0, score('gamble_top')), (5.15, -5, low()), (5.2, -14, mix(*[(s, rng.uniform(-12, 0), coin(), rng.uniform(-1, 1)) for s in np.sort(rng.beta(1, 2, 50)) * 1.6]))), -15)
save('start', cut(mix((0, 0, score('start')), (2.22, -14, low()), *glitter(2.25, 1.6, 20, -24)), 4.6, 1.2), -19)

# A prize: a wink from the brass, and a chord that opens like a gift.
tada = notes(61, *[(0, .14, n, 108) for n in (60, 62, 67)], *[(.2, 1, n, 114) for n in (60, 64, 67, 72)], tail=.6)
save('prize', room(cut(mix((0, -1, full(tada)), (.2, -4, low()), (.2, -1, full(notes(46, *[(i * .045, .8, n, 90 + 3 * i) for i, n in enumerate((60, 64, 67, 72, 76, 79, 84, 88))], tail=.9))),
                           *bells(84, 88, 91, 96, start=.55, step=.07, db=-7, sec=1), *glitter(.6, .9, 18)), 2.2, .9), .7, -15), -17)

# The house's mark: coins spin, the ground opens, a warm chord with the three notes of the lobby's tune on top.
roll_in = mix(*[(s, -16 + 10 * s, coin(2600 + 900 * s, .2), np.sin(9 * s)) for s in np.cumsum(.16 * .9 ** np.arange(16))])
chord = mix((0, 0, stack(hz(48), 2.2) * env(2.2, .01, 2.6)[:, None]), *[(0, -5, lowpass(stack(hz(n), 2.2), 500 + 7000 * env(2.2, .02, 2)) * env(2.2, .01, 2.4)[:, None]) for n in (60, 67, 72, 76)])
save('logo', room(mix((0, -3, roll_in), (0, -13, rise(1.25)), (1.25, 0, low()), (1.25, -9, chord), *bells(79, 81, 84, start=1.3, step=.16, db=-4, sec=1.8),
                      *bells(91, 93, 96, start=1.3, step=.16, db=-13, sec=1.2), *glitter(1.7, 1.4, 24)), 1.4, -11), -17)

# The piggy: full to the brim; then a china pig bursts: crack, hollow pop, 40 shards, and the coins pour out.
save('piggy_full', room(mix(*[(i * .07, -2 * i, coin()) for i in range(3)], (0, -4, thump(420, 240, .09)), (.2, -1, thump(470, 260, .1)), *bells(84, 91, start=.24, db=-3, sec=1)), .5, -16), -18)
china = lambda: struck(rng.uniform(1500, 6000), rng.uniform(.04, .14), (1, 1.47, 2.09, 2.56, 3.9))
shards = [(rng.exponential(.12), rng.uniform(-22, -8), china(), rng.uniform(-.9, .9)) for _ in range(40)]
coins = [(.18 + rng.beta(1.3, 2.2) * 1.5, rng.uniform(-20, -9), coin(), rng.uniform(-.6, .6)) for _ in range(40)]
save('piggy_burst', room(mix((0, 2, edge(700, 9000, .12)), (0, 0, thump(390, 150, .14)), (0, -2, thump(120, 45, .3)), *shards, *coins,
                             *bells(79, 84, 88, 91, start=.3, db=-12, sec=1)), .7, -16), -18)

creak = band(signal.sawtooth(phase(glide(90, 140, .5), .5)) * (1 + sine(25, .5)), 300, 2500) * np.hanning(int(.5 * RATE))
save('chest_open', room(mix((0, 0, creak), (.4, -2, thump(200, 90, .15)), *bells(72, 79, 84, 88, 91, start=.42), *glitter(.5, .9, 18)), .8, -14), -19)
save('piggy_break', mix(*[(i * .085, -i % 2 * 2, mix((0, 0, wood(55 + i % 2 * 3, .08)), (0, -5, edge(600, 4000, .02)), (.01, -9, coin()))) for i in range(7)]), -22, mono=True)
save('bonus_ready', room(mix(*bells(79, 84, 91, step=.11, db=-3, sec=.9), (0, -12, rise(.22, 900, 8000)), *glitter(.3, .5, 8)), .6, -15), -21)
save('star', room(mix((0, -3, edge(2000, 9000, .03)), (0, -5, thump(200, 100, .08)), *bells(84, 91, step=.02, db=-2, sec=.8), *glitter(.03, .4, 8, -17)), .5, -15), -20)
save('collect', room(mix((0, -3, thump(150, 70, .12)), *[(i * .04, -3 - i, coin(hz(98 + (0, 2, 5, 7, 10)[i]))) for i in range(5)], *bells(79, 84, 88, step=.05, db=-4, sec=.6),
                         (0, -13, rise(.18, 900, 8000))), .45, -17), -20)
# A level in passing, while the reels go on: three steps and a jump, small.
save('level_quick', room(cut(mix(*bells(79, 81, 84, 91, step=.07, db=-3, sec=.8), (.21, -4, notes(46, *[(i * .025, .7, n, 95) for i, n in enumerate((60, 67, 72, 76))], tail=.7) * 5), *glitter(.25, .6, 12, -18)), 1.4, .6), .6, -15), -19)
