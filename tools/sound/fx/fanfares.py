# Celebrations: a score, and around it what no orchestra has: the ground that shakes, coins, a cheering hall.
from festive import *
coins = lambda n, sec: mix(*[(s, rng.uniform(-14, 0), coin(), rng.uniform(-1, 1)) for s in np.sort(rng.beta(1.1, 1.8, n)) * sec])

def show(name, hit, lufs, falling, cheer):           # hit: when the count ends and the last chord falls
    save(name, mix((0, 0, score(name)), (0, -7, boom()), (hit - 1.6, -15, rise(1.6)), (hit, -5, boom()),
                   (hit + .05, -13, coins(falling, falling / 30)), *([(hit, -13, hall(cheer))] if cheer else [])), lufs)
show('win_big', 4, -15, 50, 0)
show('win_mega', 6, -14, 90, 3.5)
show('win_huge', 7.2, -14, 140, 5)
