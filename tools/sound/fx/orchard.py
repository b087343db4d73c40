# RAZOZ 77: a cart's wooden wheel, fruit that drops into a crate, a banjo, wicker.
from machine import *

leaves = air((0, -80), (600, -30), (2500, 0), (6000, -4), (12000, -24), sway=.5, speed=2)
plop = lambda: sine(glide(260, 780, .07), .07) * env(.07, .003, .12)

spin('orchard', lambda: mix((0, -8, wood(81, .04)), (0, 0, edge(2000, 6000, .02))), mix((0, -22, leaves)), rate=14, accents=(0, -6), bright=4)
stops('orchard', lambda: mix((0, 0, thump(150, 70, .13)), (0, -2, wood(60, .09)), (0, -3, edge(1000, 5000, .025)), (.09, -12, thump(190, 100, .06))))
lines('orchard', scale=G_MAJOR, note=lambda n, i: room(mix((0, 0, notes(105, (0, .4, n - 12, 115), (.08, .4, n, 105), tail=.6) * 8), (0, -4, notes(12, (0, .4, n, 100), tail=.6) * 8),
                                       (.3, -15, plop()), (0, -19 + i, struck(hz(n + 12), .8, BELL))), .4, -18))

# The wicker creaks, and a fruit jumps out.
creak = [(k * .018, -4 - k, edge(900, 4500, .014)) for k in range(6)]
save('basket_open', room(mix(*creak, (.07, -2, plop()), *bells(79, 84, start=.12, db=-7, sec=.5)), .4, -18), -19)

# The fruit that has won gets its frame: a bite, and a small cheer.
save('fruit_shown', room(cut(mix((0, 0, edge(700, 4500, .05)), (0, -2, thump(330, 150, .08)), *bells(79, 84, 88, 91, start=.08, step=.055, db=-2, sec=1), (.08, -3, notes(46, *[(i * .02, .6, n, 95) for i, n in enumerate((60, 64, 67, 72))], tail=.7) * 5)), 1.4, .6), .6, -15), -18)
