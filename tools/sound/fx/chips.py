# SUPER CHIP: clay chips on cloth, vibes and a muted trumpet.
from machine import *

chip = lambda: mix((0, 0, struck(hz(rng.choice((91, 93))) * rng.uniform(.99, 1.01), .05, WOOD)), (0, -1, edge(3000, 9000, .01)))
clicks = lambda times, db=0: [(s, db, chip(), .4 * (-1) ** i) for i, s in enumerate(times)]

spin('chips', chip, mix((0, -17, air((0, -80), (200, -20), (600, 0), (2000, -10), (9000, -40), sway=.2))), rate=18, accents=(0, -7, -4))
stops('chips', lambda: mix((0, 0, thump(150, 65, .13)), (0, -3, chip()), (.035, -10, chip())))
lines('chips', scale=FROM_D, note=lambda n, i: room(mix((0, 0, notes(11, (0, .6, n, 110), tail=.6) * 8), (0, -7, notes(59, (0, .18, n - 12, 100), tail=.4) * 6),
                                     *clicks((.16, .28, .4, .52), -13), (0, -19 + i, struck(hz(n + 12), .8, BELL))), .5, -17), glint=-7)

# Lights run over the lines, faster and higher.
steps = 1.9 * (np.arange(24) / 24) ** .8
save('chips_lights', room(mix(*clicks(steps), *[(s, -3 + 3 * s, fm(hz(WIN[i // 3]), .2, .2)) for i, s in enumerate(steps)], (.5, -8, rise(1.45))), .5, -17), -18)

# The wheel has come: a riffle of chips, and the band's call.
call = notes(61, *[(s, d, n, 112) for s, d in ((.3, .12), (.52, .6)) for n in (60, 64, 67, 69)], tail=.7) * 4
save('chips_run', room(mix(*clicks(np.arange(10) * .03), (0, 0, call), *bells(79, 84, 91, start=.52, step=.05, sec=1)), .5, -17), -18)
