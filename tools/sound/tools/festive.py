"""What celebrations share: a score of fx/scores, the ground that shakes, a cheering hall."""
from synth import *
from tune import play

def score(name, form=None): return full(play(os.path.abspath(__file__ + f'/../../fx/scores/{name}.tune'), form)[0])
def boom(): return room(mix((0, 0, thump(120, 38, .8)), (0, -6, edge(200, 7000, .12))), 1.2, -10)
def hall(sec): return cut(full(notes(126, (0, sec, 60, 100), (.3, sec - .3, 64, 90), tail=.5)), sec, sec * .5)

def along(x, *curve):                                # brings the loudness along a curve through (s, dB); what rings on after it dies as it did
    at, db = np.array(curve, float).T
    level = 10 * np.log10(ndimage.uniform_filter1d((x ** 2).mean(1), RATE // 2) + 1e-9)
    gain = ndimage.uniform_filter1d(np.interp(t(len(x) / RATE), at, db) - level, RATE // 5)
    gain[int(at[-1] * RATE):] = gain[int(at[-1] * RATE)]
    return x * 10 ** (gain / 20)[:, None]
