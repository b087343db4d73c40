"""What every machine has of its own: reels that turn, reels that stop, and eight notes that climb line by line."""
from synth import *

def spin(name, tick, bed, rate=16, accents=(0, -5, -3, -5), bright=0):
    """tick: a function, so that no two are alike; bed: what lies under them, 2 s long; bright: dB more treble, where music is thin."""
    count = rate * 2                                             # none falls on the joint
    ticks = mix(*[((i + .5) / rate, accents[i % len(accents)] + rng.uniform(-1, 1), tick(), .3 * (-1) ** i) for i in range(count)])
    turn = mix((0, 0, fold(ticks, 2 * RATE)), (0, 0, fold(bed, 2 * RATE)))
    save(f'{name}_spin_loop', equal(turn, (1500, 0), (4000, bright)) if bright else turn, -26, loop=True)

def stops(name, hit, lufs=-21.5):                                  # three takes, so that five reels don't sound like a machine gun
    for n in (1, 2, 3):
        take(n)
        save(f'{name}_stop_{n}', hit(), lufs, mono=True)

def lines(name, note, glint=None):
    """note(midi, i): i counts the lines from 0; glint: dB of a bell two octaves up, for a note that its music would cover."""
    for i, n in enumerate(WIN):
        x, bell = note(n, i), struck(hz(n + 24), .6, BELL)
        if glint is not None: x = mix((0, 0, x), (0, glint + loudness(x)[1] - loudness(bell)[1], bell))
        save(f'{name}_line_{i + 1}', cut(x, 1.15, .5), -19, mono=True)

def air(*curve, sway=0, speed=4):                                # 2 s of moving air; its joint is as smooth as the rest
    return equal(np.stack([noise(2), noise(2)], 1), *curve) * (1 + sway * np.sin(2 * np.pi * speed * t(2)))[:, None]
