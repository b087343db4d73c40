# SIZZLING JACKPOT: glass, thick bubbles and steam; and the glasses that fill, boil over and burst.
from machine import *
GLASS = (1, 2.32, 4.25, 6.63)
blub = lambda f, sec=.08: sine(glide(f, f * 2.1, sec), sec) * env(sec, .004, sec * 1.3)
steam = lambda sec: band(noise(sec), 2500, 9000) * env(sec, .03, sec)
def boil(sec, count, db=-6, climb=1): return [(s, db + rng.uniform(-8, 0), blub(rng.uniform(220, 620) * climb ** (s / sec)), rng.uniform(-.6, .6)) for s in rng.uniform(.01, sec, count)]
def smash(at): return [(at, 2, thump(150, 42, .5)), (at, 0, edge(700, 9000, .14)), (at, -8, steam(1.2)),
                       *[(at + s, rng.uniform(-16, -5) - 8 * s, struck(rng.uniform(2000, 6500), .16, GLASS), rng.uniform(-.9, .9)) for s in rng.beta(1, 3, 60) * 1.3]]

spin('cellar', lambda: mix((0, 0, struck(hz(79), .04, GLASS)), (0, 0, edge(2500, 7000, .012))),
     mix((0, -12, air((0, -80), (60, -14), (140, 0), (600, -12), (3000, -34), (12000, -50), sway=.3, speed=3)), *boil(1.9, 22, -11)), rate=14, accents=(0, -5), bright=7)
stops('cellar', lambda: mix((0, 0, thump(140, 56, .16)), (0, -7, struck(hz(79), .14, GLASS)), (0, -5, edge(1200, 6000, .02)), (.04, -15, blub(rng.uniform(240, 330)))))
lines('cellar', lambda n, i: room(mix((0, -6, blub(hz(n - 12) / 1.5, .06)), (0, 0, fm(hz(n), .8, .8)), (0, -3, notes(12, (0, .5, n, 110), tail=.5) * 8),
                                      (.07, -12 + i, struck(hz(n + 12), .8, BELL)), (0, -20 + i, steam(.3))), .5, -16))

save('jackpot_pour', room(mix((0, 0, struck(hz(88), .4, GLASS)), *[(.1 + i * .085, -2 - i, blub(300 + 70 * i)) for i in range(6)], (.1, -18, steam(.5))), .4, -16), -20, mono=True)
save('jackpot_full', room(mix((0, -2, swish(.5, 200, 3000)), (.15, -3, thump(110, 55, .3)), *bells(79, 84, 88, 91, start=.15, db=-4), *boil(.9, 12, -10)), .6, -15), -18)
save('jackpot_boil', mix((0, -3, rise(1)), *boil(.95, 44, -4, climb=2.2), (0, -14, sine(glide(880, 1760, 1), 1) * t(1) ** 2)), -19)
save('jackpot_burst', room(mix(*smash(0), (.35, 2, notes(61, *[(at, sec, n, 118) for at, sec in ((0, .12), (.16, .12), (.32, .9)) for n in (60, 67, 72, 76)], tail=.8) * 5),
                               *bells(84, 88, 91, 96, start=.67, db=-8, sec=1.2)), .8, -14), -15)
save('jackpot_swell', room(mix((0, -2, rise(1.5)), *boil(1.45, 60, -6, climb=2.6), *[(1.5 - 1.3 * .8 ** i, -9 + i / 2, thump(110, 60, .1)) for i in range(12)], *smash(1.5)), .9, -14), -15)
save('jackpot_finale', room(mix((0, 0, thump(140, 45, .5)), (0, 2, notes(61, *[(0, 1.1, n, 122) for n in (48, 60, 67, 72, 76, 79)], tail=.9) * 5),
                                (0, -2, notes(48, (0, 1, 49, 120), drums=True, tail=1.5) * 6), *bells(84, 88, 91, 96, 100, start=.05, db=-8, sec=1.2),
                                *[(s, rng.uniform(-20, -10), coin(), rng.uniform(-.8, .8)) for s in rng.uniform(.1, 1.8, 50)]), .9, -14), -14)
