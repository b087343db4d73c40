# The shop, its till and its gifts, and doors that open to new machines.
from festive import *
glitter = lambda at, sec, count, db=-19: [(at + s, db, fm(hz(n), .35, .3), p) for s, n, p in
          zip(np.sort(rng.beta(1, 2, count)) * sec, rng.choice([91, 93, 96, 98, 100, 103], count), rng.uniform(-1, 1, count))]
spill = lambda at, count, sec, db=-8: [(at + s, db + rng.uniform(-8, 0), coin(), rng.uniform(-.7, .7)) for s in np.sort(rng.beta(1.2, 1.8, count)) * sec]
harp = lambda at, steps, gap, db=0: (at, db, notes(46, *[(i * gap, .9, n, 85 + 2 * i) for i, n in enumerate(steps)], tail=.9) * 5)
click = lambda midi=67: mix((0, 0, wood(midi, .04)), (0, -2, edge(2000, 7000, .012)), (0, -6, thump(260, 130, .03)))

# A door with a small bell, and a shop full of gold behind it.
save('shop_open', room(cut(mix((0, -9, swish(.28, 500, 4000)), *bells(84, 88, start=.06, step=.09, db=-5, sec=.9), harp(.1, (60, 67, 72, 76, 79), .045, 1), *spill(.16, 12, .7, -12)), 1.5, .6), .6, -15), -21)
# The till: lever, bell, drawer.
save('purchase', room(cut(mix((0, -3, click(60)), (.07, -2, click(67)), (.13, 0, thump(170, 70, .16)), (.13, -3, edge(700, 5000, .04)), *bells(88, 91, start=.14, step=0, db=0, sec=1.3),
                              (.2, -12, band(noise(.25), 400, 2500) * np.hanning(int(.25 * RATE))), (.43, -4, click(55)), *spill(.3, 22, 1.1)), 1.9, .7), .6, -15), -18)
# A bow is pulled, the lid hops off, and it glitters out.
save('gift', room(cut(mix((0, -5, lowpass(swish(.24, 600, 9000), glide(900, 7000, .24))), (.24, 0, thump(330, 170, .1)), (.24, -6, edge(1200, 7000, .03)),
                          harp(.26, (72, 76, 79, 84, 88, 91, 96), .045, 1), *bells(84, 91, 96, start=.58, step=.05, db=-5, sec=1), *glitter(.4, .9, 20), *spill(.55, 14, .8, -11)), 2, .8), .8, -14), -18)
# A chain falls, the lock springs open, light falls through the door.
chain = lambda: mix(*[(i * .035 + rng.uniform(0, .01), rng.uniform(-12, -5), struck(rng.uniform(1300, 2600), .06, COIN)) for i in range(8)])
save('unlock', room(cut(mix((0, -4, click(64)), (.12, -1, click(60)), (.2, 0, thump(190, 75, .15)), (.2, -5, struck(hz(79), .2, COIN)), (.26, -6, chain()), (.3, -11, rise(.45, 400, 8000)),
                            (.75, -1, thump(120, 42, .45)), (.75, -4, full(notes(61, *[(0, .9, n, 108) for n in (60, 64, 67, 72)], tail=.5))), harp(.75, (72, 76, 79, 84, 88, 91), .05, 2),
                            *bells(84, 88, 91, 96, start=.8, step=.06, db=-6, sec=1.2), *glitter(.9, 1.1, 24)), 2.9, 1.1), .9, -13), -17)

# Jackpots: the bell on top of the machine rings and doesn't stop; the greater the pot, the longer the parade.
ring = lambda sec: cut(mix(*[(s, -3 * (i % 2), struck(hz(88 if i % 2 else 84), .4, BELL)) for i, s in enumerate(np.arange(0, sec, .075))]), sec, .6)
def jackpot(name, tune, until, lufs, bell, coins, cheer):
    x = cut(mix((0, 0, score(tune)), (0, -4, boom()), (0, -13, full(ring(bell))), (1, -13, full(mix(*spill(0, coins, until * .7, 0)))), *([(until * .45, -13, hall(cheer))] if cheer else [])), until, .9)
    if cheer: x = along(x, (0, 2), (.8, 1), (1.5, -3), (until * .5, -2.2), (until - 3.3, -1), (until - 3, .5), (until - 1.2, .5))     # a blow, then a parade that comes nearer
    save(name, x, lufs)
jackpot('jackpot_minor', 'jackpot', 3.6, -15, 1.6, 40, 0)
jackpot('jackpot_major', 'jackpot', 7.2, -14, 2.2, 90, 3)
jackpot('jackpot_grand', 'jackpot', 14, -14, 3, 170, 5)
save('jackpot_step', room(mix((0, 0, fm(hz(84), .6, .5)), (.0, -8, fm(hz(91), .5, .4)), (0, -8, thump(240, 110, .08)), *glitter(.02, .3, 6, -16)), .5, -15), -21, mono=True)

# Free spins and other games within the game: the way in, and the way home.
save('free_start', room(cut(mix((0, -9, rise(.6, 400, 9000)), harp(0, (60, 62, 67, 69, 72, 74, 79, 81, 84, 86, 91), .055, 1), (.6, 0, thump(125, 45, .4)),
                                (.6, -3, full(notes(61, (0, .18, 67, 110), (.2, .18, 67, 105), (.4, 1.1, 72, 115), (.4, 1.1, 64, 100), (.4, 1.1, 67, 100), tail=.6))),
                                *bells(84, 88, 91, 96, start=1, step=.06, db=-5, sec=1.2), *glitter(1, 1.1, 24)), 3, 1.1), .9, -13), -17)
save('free_end', room(cut(mix((0, -2, full(notes(48, *[(0, .9, n, 90) for n in (55, 60, 62, 67)], *[(.9, 1.6, n, 95) for n in (55, 60, 64, 67, 72)], tail=.8))), harp(.9, (60, 64, 67, 72, 76, 79, 84), .06, 1),
                              (.9, -7, thump(110, 45, .3)), *bells(84, 91, start=1.35, step=.1, db=-9, sec=1.2)), 3.2, 1.3), .9, -13), -18)
