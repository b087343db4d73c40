# VAMPIRE: wings in a vault, a coffin's lid, harpsichord and organ.
from machine import *

wing = lambda: mix((0, 0, swish(.07, 900, 4000)), (.03, -3, edge(1800, 5000, .012)))

spin('vampire', wing, mix((0, -15, air((0, -80), (120, -14), (330, 0), (700, -6), (2500, -28), (9000, -50), sway=.5, speed=1))), rate=11, accents=(0, -5))
stops('vampire', lambda: room(mix((0, 0, thump(115, 48, .2)), (0, -3, wood(55, .12)), (0, -3, edge(900, 5000, .03))), .45, -16))
lines('vampire', lambda n, i: room(mix((0, 0, notes(6, (0, .4, n, 112), (0, .4, n - 12, 100), tail=.6) * 8), (0, -6, notes(19, (0, .35, n - 12, 100), tail=.6) * 6),
                                       *[(.1 + k * .08, -13 - 2 * k, wing()) for k in range(4)], (0, -19 + i, struck(hz(n + 12), .8, BELL))), .8, -14), glint=-13)
