# Reels: ratchets, latches, and what the special symbols say when they land.
from synth import *
latch = lambda midi: mix((0, 0, thump(150, 62, .15)), (0, -3, wood(midi)), (0, 0, edge()), (.015, -7, struck(hz(midi + 24), .09, COIN)), (.03, -16, swish(.05, 2000, 6000)))

# 16 ratchet ticks a second on G, which is in every key, over a soft whirr. Loops after 2 s; no tick on the joint.
tick = lambda: mix((0, 0, wood(79, .035)), (0, -4, edge(2500, 8000, .012)))
ticks = mix(*[((i + .5) / 16, (0, -5, -3, -5)[i % 4] + rng.uniform(-1, 1), tick(), .3 * (-1) ** i) for i in range(32)])
whirr = equal(np.stack([noise(2), noise(2)], 1), (0, -80), (150, -30), (400, 0), (900, -3), (2500, -18), (9000, -40))
turn = 1 + .3 * np.sin(2 * np.pi * 4 * t(2))[:, None]
save('reel_spin_loop', mix((0, 0, fold(ticks, 2 * RATE)), (0, -11, whirr * turn)), -26, loop=True)

for n in (1, 2, 3):                                  # three takes, so that five reels don't sound like a machine gun
    take(n)
    save(f'reel_stop_{n}', latch(67), -21.5, mono=True)
save('reel_hurry', mix(*[(s, i * .8, mix((0, 0, wood(79, .04)), (0, -2, edge(2500, 9000, .012)))) for i, s in enumerate(.55 * (1 - .72 ** np.arange(9)))]), -23, mono=True)

# Scatters: each lands harder and higher than the one before; the third opens the door.
for i, n in enumerate((76, 79, 84)):
    shine = [(.05 + s, -15, struck(hz(m), .5, BELL), p) for s, m, p in
             zip(np.sort(rng.uniform(0, .5, 5 * i)), rng.choice([88, 91, 93, 96, 100, 103], 5 * i), rng.uniform(-1, 1, 5 * i))]
    hit = mix((0, 0, thump(110 + 15 * i, 50, .28)), (0, -5, edge(1200, 8000, .04)), (0, -12, room(edge(300, 3000, .1), .9, 0)))
    save(f'scatter_{i + 1}', room(mix((0, 0, hit), *bells(n, n + 12, step=0, db=-2, sec=1.4), *shine, (0, -11 + i, stack(hz(n - 12), .7) * env(.7, .01, .6)[:, None])), .9, -12), (-19, -18, -17)[i])

# One more scatter could come: strings shiver, a heart beats, and it never resolves.
heart = mix(*[(s, db, thump(95, 45, .2)) for b in (.1, 1.1) for s, db in ((b, 0), (b + .22, -5))])
shiver = notes(44, (0, 2, 57, 90), (0, 2, 64, 90), (0, 2, 69, 60))
save('tension_loop', fold(mix((0, 0, shiver * 4), (0, -8, heart), *[(i / 8 + .03, -26 + (i % 4 == 0) * 4, wood(91, .03)) for i in range(16)]), 2 * RATE), -22, loop=True)

# A symbol turns wild: bells run up, each 1 dB louder, and a spark stays.
run = [(i * .035, i - 10, struck(hz(n), .45, BELL)) for i, n in enumerate((72, 76, 79, 84, 88, 91, 96))]
save('symbol_wild', room(mix(*run, (0, -14, rise(.26, 900, 9000)), (.25, -9, edge(4000, 12000, .04)), (.25, -10, fm(hz(96), .7, .6))), .8, -12), -19)
