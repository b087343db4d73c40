# Jewellery: beads run over velvet, stones click into their settings, glass rings.
from machine import *
GLASS = (1, 2.32, 4.25, 6.63)
bead = lambda: mix((0, 0, struck(rng.uniform(1150, 1650), .035, GLASS)), (0, -14, edge(3000, 9000, .008)))
glints = lambda at, sec, count, db=-16: [(at + s, db, fm(hz(rng.choice([91, 93, 96, 100])), .35, .3), rng.uniform(-1, 1)) for s in rng.uniform(0, sec, count)]

spin('jewels', bead, mix((0, -10, air((0, -80), (150, -14), (400, 0), (1500, -10), (6000, -26), sway=.2))), rate=12, accents=(0, -6, -3))
stops('jewels', lambda: mix((0, 0, thump(190, 85, .09)), (0, -3, edge(2000, 8000, .012)), (.008, -7, struck(hz(91), .16, GLASS))))
lines('jewels', scale=G_MAJOR, note=lambda n, i: room(mix((0, 0, notes(8, (0, .5, n, 110), tail=.7) * 8), (0, -9, struck(hz(n + 12), .9, GLASS)), *glints(.08, .35, 2 + i // 2, -24)), 1, -12))
# The boxes spring open, and light pours out.
run = notes(8, *[(i * .06, .6, n, 90 + 3 * i) for i, n in enumerate((67, 72, 76, 79, 81, 84, 88, 91, 96))], tail=1)
save('jewels_bonus', cut(room(mix((0, -3, thump(200, 70, .12)), (0, -5, wood(79)), (.05, 0, full(run)), (.3, -6, full(notes(49, *[(0, 1.2, n, 95) for n in (60, 64, 67, 69)], tail=.6))),
                                  *glints(.4, 1.2, 22)), 1.2, -11), 2.2, .8), -17)
