# MULTI JOKER: a clown's rattle with jingles, the circus drum, and a xylophone that a clarinet answers.
from machine import *
jingle = lambda: mix(*[(rng.uniform(0, .012), -4, struck(rng.uniform(3800, 6500), .05, (1, 1.47, 2.1))) for _ in range(3)])
rattle = lambda: mix((0, 0, wood(79, .03)), (0, -5, edge(2200, 7000, .01)), (.002, -19, jingle()))

spin('joker', rattle, mix((0, -13, air((0, -80), (150, -30), (400, 0), (900, -3), (2500, -18), (9000, -40), sway=.3))), accents=(0, -6, -3, -6, -1, -6, -4, -5), bright=4)
stops('joker', lambda: mix((0, 0, thump(128, 55, .17)), (0, -4, wood(67, .07)), (0, -1, edge(1200, 6500, .03)), (.01, -19, jingle())))
lines('joker', lambda n, i: room(mix((0, 0, notes(13, (0, .4, n, 105), tail=.6) * 8), (0, -4, notes(12, (0, .5, n - 12, 100), tail=.6) * 8), (.0, -9, notes(71, (.03, .2, n - 12, 95), tail=.4) * 5),
                                     (0, -19 + i, struck(hz(n + 12), .8, BELL)), (0, -14, edge(2500, 8000, .012))), .5, -17))
