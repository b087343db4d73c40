"""What every machine has of its own: reels that turn, reels that stop, eight notes that climb line by line, and a greeting."""
from synth import *
import tune

# Where the first win notes would rub against the music, a machine climbs a scale of its own.
E_MINOR, G_MAJOR, D_MAJOR = (76, 79, 81, 83, 86, 88, 91, 93), (74, 76, 79, 81, 83, 86, 88, 91), (74, 76, 78, 81, 83, 86, 88, 90)
FROM_D = *WIN[1:], 91

HERE = os.path.abspath(__file__ + '/../..')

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

def lines(name, note, glint=None, scale=WIN, music=None):
    """note(midi, i): i counts the lines from 0; glint: dB of a bell two octaves up, for a note that its music would cover.
    The same instrument greets whoever comes in, with the first, fifth and eighth step of its music's key."""
    home = 72 + (tune.root(tune.read(f'{HERE}/music/{music or name}.tune')[0]['key'].split()[0]) + 5) % 12 - 5
    save(f'{name}_hello', cut(mix(*[(i * .13, i - 2, note(home + step, i)) for i, step in enumerate((0, 7, 12))]), 1.25, .7), -20, mono=True)
    for i, n in enumerate(scale):
        x, bell = note(n, i), struck(hz(n + 24), .6, BELL)
        if glint is not None: x = mix((0, 0, x), (0, glint + loudness(x)[1] - loudness(bell)[1], bell))
        save(f'{name}_line_{i + 1}', cut(x, 1.15, .5), -19, mono=True)

def air(*curve, sway=0, speed=4):                                # 2 s of moving air; its joint is as smooth as the rest
    return equal(np.stack([noise(2), noise(2)], 1), *curve) * (1 + sway * np.sin(2 * np.pi * speed * t(2)))[:, None]
