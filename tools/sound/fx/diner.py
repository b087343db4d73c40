# SIZZLING 6: relays tick, tubes hum and strike, the jukebox twangs.
from machine import *

relay = lambda: mix((0, -3, struck(hz(93), .025, COIN)), (0, 0, edge(2000, 6000, .012)))
buzz = lambda sec: band(saw(hz(45), sec), 500, 5000) * env(sec, .003, sec * 2) * np.linspace(1, 0, int(sec * RATE))

spin('diner', lambda: mix((0, -5, relay()), (0, 3, edge(3000, 5600, .05))), mix((0, -27, sine(110, 2) + .5 * sine(220, 2) + .3 * sine(330, 2))),
     rate=20, accents=(0, -3, -5, -9, -6, -9, -5, -9))
stops('diner', lambda: mix((0, 0, thump(160, 60, .12)), (0, -3, relay()), (.005, -5, buzz(.07))))
lines('diner', scale=G_MAJOR, note=lambda n, i: room(mix((0, 0, notes(27, (0, .5, n - 12, 118), tail=.6) * 8), (0, -11, fm(hz(n), .7, .7, 2)), (0, -6, buzz(.11)),
                                     (0, -19 + i, struck(hz(n + 12), .8, BELL))), .6, -14))
