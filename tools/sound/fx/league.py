# DIAMOND LEAGUE: a scoreboard that rattles, two notes of synthetic brass, the bell of the last lap, the horn, and the crowd.
from machine import *
flap = lambda: mix((0, -11, wood(84, .02)), (0, 2, edge(3000, 5600, .04)))
crowd = lambda sec: cut(full(notes(126, (0, sec, 60, 110), (.1, sec - .1, 64, 100), tail=.5)), sec, sec * .6)
brass = lambda *played: full(notes(61, *played, tail=.8))
chord = lambda start, sec, *midi: [(start, sec, n, 112) for n in midi]

spin('league', flap, mix((0, -23, air((0, -80), (180, -26), (500, 0), (1100, -2), (2800, -16), (9000, -40), sway=.2, speed=1))), rate=20, accents=(0, -4, -7, -9, -9))
stops('league', lambda: mix((0, 0, thump(150, 62, .12)), (0, -5, wood(72, .05)), (0, 0, edge(1500, 7000, .025)), (.012, -14, struck(hz(91), .1, COIN))))
lines('league', scale=D_MAJOR, note=lambda n, i: room(mix((0, 0, full(notes(62, (0, .09, n - 12, 105), (.11, .25, n, 110), tail=.4))), (.11, -8 + i * .5, fm(hz(n + 12), .6, .6)),
                                      (0, -12, edge(2500, 8000, .012))), .7, -14), glint=-5)
save('league_points', mix((0, 0, fm(hz(79), .25, .25)), (.3, -2, swish(.5, 1200, 6000))), -22)
save('league_score', room(mix((0, -3, thump(180, 90, .08)), *bells(84, 91, step=.05, db=0, sec=.45), (0, -6, edge())), .4, -16), -20)
save('league_overtake', room(mix((0, -4, swish(.25, 900, 5000)), *[(.1 + i * .06, 0, fm(hz(n), .35, .35)) for i, n in enumerate((76, 79, 81, 88))]), .6, -14), -19)
save('league_lead', mix((0, 0, brass(*chord(0, .12, 67, 72), *chord(.16, .12, 67, 74), *chord(.32, .7, 67, 72, 76, 79))), (.25, -4, crowd(2.4))), -17)
save('league_champion', mix((0, 0, brass(*[n for i, top in enumerate((72, 72, 74, 76)) for n in chord(i * .17, .12, 67, top)], *chord(.68, .3, 69, 74, 79),
                                         *chord(1.1, 1.3, 60, 67, 72, 76, 84))),
                            (1.1, -4, room(thump(120, 38, .8), 1.2, -10)), *bells(84, 88, 91, 96, start=1.1, db=-12), (.9, -4, crowd(4))), -15)
save('league_bell', room(mix(*[(i * .16, 0, struck(hz(88), .9, BELL)) for i in range(5)], (0, -8, edge())), 1, -12), -18)
save('league_tick', mix((0, 0, sine(hz(81), .14) * env(.14, .003, .3)), (0, -5, wood(93, .04)), (0, -2, thump(110, 50, .14))), -20, mono=True)
save('league_horn', room(cut(mix(*[(0, 0, stack(hz(n), 1.3, top=5000) * env(1.3, .02, 9)[:, None]) for n in (57, 62, 69)]), 1.3, .2), 1.2, -9), -17)
