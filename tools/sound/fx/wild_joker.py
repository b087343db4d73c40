# WILD JOKER 27: cards are riffled and slapped on the table; the old piano counts the lines.
from machine import *
flick = lambda: mix((0, 0, edge(1800, 6500, .014)), (0, -13, wood(79, .025)), (.004, -6, swish(.03, 1500, 5000)))
slap = lambda: mix((0, 0, thump(165, 70, .11)), (0, 1, edge(700, 4500, .03)), (0, -4, wood(67, .08)), (.0, -9, swish(.06, 500, 2500)))

spin('cards', flick, mix((0, -22, air((0, -80), (200, -20), (500, 0), (1500, -6), (4000, -20), (10000, -40), sway=.4))), rate=20, accents=(0, -4, -6, -3, -6), bright=4)
stops('cards', slap)
lines('cards', music='wild_joker', note=lambda n, i: room(mix((0, 0, notes(3, (0, .35, n - 12, 105), (.012, .35, n, 100), tail=.6) * 8), (0, -12, slap()), (0, -9, notes(25, (0, .5, n - 12, 95), tail=.5) * 6),
                                     (.05, -21 + i, struck(hz(n + 12), .7, BELL))), .45, -18))

# The joker's seal comes down on his card: it takes 0.18 s to fall.
save('joker_stamp', room(mix((0, -8, swish(.17, 500, 3000)), (.17, 0, thump(210, 60, .2)), (.17, -3, edge(400, 3500, .05)), (.17, -4, wood(60, .12)), *bells(84, 91, start=.2, step=.05, db=-10, sec=.8)), .5, -15), -19)
