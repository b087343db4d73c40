# The joker's laugh: a clown's reedy voice, "ha" after "ha" down the win notes, and the bells of his cap.
from synth import *


def ha(note, sec=.13):
    """Breath first, then a voice that leaps to its note and sags; three formants make it an a."""
    x = t(sec) / sec
    voice = saw(hz(note) * (1 + .05 * np.sin(np.pi * x) - .09 * x ** 2), sec, 6000) * np.clip((x - .12) / .12, 0, 1)
    source = (voice + noise(sec) * (1.2 * (1 - x) ** 4 + .08)) * np.minimum(1, x / .08) * np.minimum(1, (1 - x) / .45)
    return sum(gain * band(source, f * .84, f * 1.16) for f, gain in ((880, 1), (1400, .8), (3000, .55))) + .2 * band(source, 200, 600)


def laugh(*notes, last=.13):
    bursts = [(i * .2, -i * .6, full(ha(n, last if i == len(notes) - 1 else .13))) for i, n in enumerate(notes)]   # .2 s: as his jaw moves
    jingles = [(i * .2 + .08, -21, struck(rng.uniform(3800, 6500), .09, (1, 1.47, 2.1))) for i in range(len(notes))]
    return room(mix(*bursts, *jingles), .5, -16)


for k, steps in enumerate(((67, 64, 62, 60), (64, 67, 64, 62, 60), (69, 67, 72, 69, 67, 64, 62))):
    take(k + 1)
    save(f'joker_chuckle_{k + 1}', laugh(*steps), -26)
save('joker_laugh', laugh(67, 72, 69, 67, 64, 62, 60, last=.3), -19)
