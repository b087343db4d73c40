# Wheels of fortune. The game plays a tick whenever a peg passes the leather, so the turning itself is only air.
from synth import *
T, back = 5.8, .7                                    # it swings back for 0.7 s, then turns and slows down
air = lowpass(noise(T), 300 + 4000 * (1 - t(T) / T) ** 2) * ((1 - t(T) / T) ** 2)[:, None]
save('wheel_spin', mix((0, -12, swish(.7, 200, 1500)), (0, -14, rise(back)), (back, -2, thump(190, 60, .25)), (back, -4, air), *bells(72, 76, 79, 84, 88, start=back, step=.05, db=-14)), -24)
save('wheel_tick', mix((0, 0, wood(91, .03)), (0, -3, edge(2500, 9000, .01)), (0, -3, wood(79, .05)), (0, -5, thump(240, 120, .05))), -29)
save('wheel_stop', room(mix((0, 0, wood(72, .5)), (0, -2, thump(160, 65, .2)), *bells(84, 88, 91, 96, start=.05), (.05, -10, notes(61, (0, .5, 60, 100), (0, .5, 64, 100), (0, .5, 67, 100), tail=.2) * 4)), .6, -16), -18)
save('wheel_press', room(cut(mix((0, 0, thump(190, 70, .14)), (0, -3, wood(72, .15)), (0, -4, edge()), (.04, 0, notes(61, (0, .1, 67, 110), (.14, .3, 72, 115), (.14, .3, 76, 110), tail=.2) * 6), (.05, -10, rise(.4))), .7, .2), .5, -16), -19)
crackle = [(rng.uniform(.1, 1.9), rng.uniform(-14, -4), edge(1500, 8000, .02), rng.uniform(-.6, .6)) for _ in range(50)]
save('wheel_burn', room(mix((0, -2, thump(140, 50, .4)), (0, 0, swish(2.2, 150, 1800)), *crackle, (1, -8, rise(1)), *bells(72, 76, 79, 84, 88, 91, 96, start=1.9, step=.05)), .8, -14), -19)
# The prizes light up row by row, each a win note higher.
for i, n in enumerate((*WIN, 91, 93)):
    save(f'prize_light_{i + 1}', room(mix((0, 0, struck(hz(n), .45, BELL)), (0, -5, fm(hz(n + 12), .3, .25)), (0, -13, edge(4000, 12000, .015))), .4, -17), -25, mono=True)
