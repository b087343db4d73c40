# SIZZLING: an iron grill over the flames; what wins is tossed to a shout of brass.
from machine import *
IRON = (1, 1.51, 2.76, 4.17, 5.9)
flame = air((0, -80), (60, -20), (150, 0), (500, -2), (1200, -14), (4000, -26), (12000, -44), sway=.35, speed=5)
crackle = mix(*[(s, rng.uniform(-26, -12), edge(1500, 6000, rng.uniform(.004, .012)), rng.uniform(-.7, .7)) for s in rng.uniform(.01, 1.97, 26)])
hiss = lambda sec: band(noise(sec), 3500, 9000) * env(sec, .02, sec)

spin('sizzling', lambda: mix((0, 0, struck(hz(67), .04, IRON)), (0, -3, edge(1800, 6000, .01))), mix((0, -12, flame), (0, -2, crackle)), rate=12, accents=(0, -6, -6))
stops('sizzling', lambda: mix((0, 0, thump(135, 52, .17)), (0, -4, struck(hz(67), .16, IRON)), (0, -3, edge(900, 5000, .025)), (.02, -16, hiss(.2))))
lines('sizzling', lambda n, i: room(mix((0, 0, notes(61, (0, .22, n - 12, 115), (.0, .22, n, 100), tail=.5) * 8), (0, -3, notes(11, (0, .6, n, 105), tail=.6) * 8),
                                        (0, -13, edge(800, 5000, .05)), (.02, -20 + i, hiss(.3)), (0, -17 + i, struck(hz(n + 12), .8, BELL))), .5, -17), glint=-4)
