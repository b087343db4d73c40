# Mystic Book: stone, sand and old paper in a sealed tomb.
from machine import *
SLAB = (1, 1.35, 2.2, 3.1)
sand = air((0, -80), (60, -18), (130, 0), (400, -4), (1000, -16), (3000, -20), (6000, -22), (12000, -40), sway=.3, speed=3)
drum = lambda: mix((0, 0, struck(hz(55), .09, SLAB)), (0, -9, edge(900, 3500, .012)))
dust = lambda sec: band(noise(sec), 400, 2800) * env(sec, .01, sec)
page = lambda: mix(*[(i * .018, -3 * abs(i - 1), swish(.07, f, f * 2.1)) for i, f in enumerate((800, 1600, 3000))], (.06, -6, edge(900, 4000, .02)))

spin('book', drum, mix((0, -7, sand)), rate=12, accents=(0, -6, -4, -2, -6, -5))
stops('book', lambda: mix((0, 0, thump(125, 46, .2)), (0, -5, struck(hz(55), .12, SLAB)), (0, -3, edge(500, 3500, .03)), (.02, -14, dust(.18))))
lines('book', scale=E_MINOR, note=lambda n, i: room(mix((0, 0, notes(15, (0, .7, n, 105), (.015, .7, n - 12, 95), tail=.6) * 8), (0, -6, notes(46, (.02, .7, n - 12, 95), tail=.6) * 6),
                                    (.06, -23 + i, struck(hz(n + 12), .9, BELL))), 1, -13))

# The free spins. Symbol after symbol leafs by, every 0.2 s; then one is chosen.
for k in (1, 2, 3):
    take(k)
    save(f'book_page_{k}', cut(mix((0, 0, page()), (.05, -9, notes(46, (0, .1, (67, 69, 72)[k - 1], 80), tail=.25) * 5)), .45, .3), -25, mono=True)
gong = lambda midi, sec: sum(struck(hz(midi) * r, sec * f, (1,))[:int(sec * RATE * .5)] * a for r, f, a in ((1, 1, 1), (1.5, .9, .5), (2, .8, .6), (2.9, .6, .3), (3.7, .5, .2)))
glints = lambda at, sec, count, db=-19: [(at + s, db, fm(hz(n), .4, .35), p) for s, n, p in
          zip(np.sort(rng.beta(1, 1.6, count)) * sec, rng.choice([84, 88, 91, 93, 96, 100], count), rng.uniform(-1, 1, count))]
harp = lambda steps, gap, db=0, at=0: (at, db, notes(46, *[(i * gap, 1, n, 85 + 2 * i) for i, n in enumerate(steps)], tail=1.2) * 5)
voices = lambda chord, sec: cut(full(notes(52, *[(0, sec, n, 95) for n in chord], tail=.6)), sec + .5, .5)
leather = band(signal.sawtooth(phase(glide(60, 95, .6), .6)) * (1 + sine(19, .6)), 150, 1400) * np.hanning(int(.6 * RATE))

save('book_open', cut(room(mix((0, -4, leather), (.45, 0, thump(120, 42, .4)), (.45, -9, dust(.5)), *[(.55 + i * .09, -6 - i, page(), .5 - i * .2) for i in range(5)],
                           (.5, -2, full(gong(48, 2.6))), (.6, -6, voices((60, 64, 67, 72), 1.7)), harp((60, 64, 67, 72, 76, 79, 84, 88), .075, -2, .7),
                           *glints(1.2, 1.3, 22)), 1.3, -12), 4, 1.2), -17)
save('book_chosen', cut(room(mix((0, -2, thump(130, 48, .3)), (0, -5, full(gong(60, 1.8))), harp((72, 76, 79, 84, 88), .05), *bells(84, 88, 91, start=.15, db=-8, sec=1), *glints(.2, .9, 16)), 1, -13), 2.2, 1), -18)
save('book_more', cut(room(mix((0, -3, page()), (.12, -3, thump(130, 50, .3)), (.1, -7, voices((62, 67, 69), .5)), (.65, -4, voices((60, 64, 67, 72), 1)),
                           harp((62, 67, 69, 74, 79, 81, 84, 88, 91), .07, 1), *bells(84, 91, 96, start=.7, db=-6, sec=1.1), *glints(.7, 1.2, 20)), 1.1, -13), 3.2, 1.2), -17)
# The symbol steps onto one place after another, every 0.3 s, and the reel fills.
for k, n in enumerate((72, 76, 79)):
    take(k + 1)
    save(f'book_grow_{k + 1}', cut(room(mix((0, -4, thump(180, 75, .12)), (0, -6, dust(.16)), (0, 0, notes(15, (0, .3, n, 100), tail=.5) * 8), (.01, -9, struck(hz(n + 12), .5, BELL))), .7, -16), .9, .4), -21, mono=True)
