# Celebrations: a score, and around it what no orchestra has: the ground that shakes, coins, a cheering hall. And the last chord alone.
from festive import *
coins = lambda n, sec: mix(*[(s, rng.uniform(-14, 0), coin(), rng.uniform(-1, 1)) for s in np.sort(rng.beta(1.1, 1.8, n)) * sec])

def finale(at, falling, cheer): return [(at, -7, boom()), (at + .05, -13, coins(falling, falling / 30)), *([(at, -13, hall(cheer))] if cheer else [])]

def show(name, hit, lufs, falling, cheer, last):     # hit: when the count ends and the last chord falls; last: seconds of that chord alone
    x = mix((0, 0, score(name)), (0, -7, boom()), (hit - 1.6, -13, rise(1.6)), *finale(hit, falling, cheer))
    x = along(x, (0, 2), (.8, 1.5), (1.3, -1.2), (hit - .4, -.8), (hit - .1, 0), (hit + 1, 0), (len(x) / RATE - 1.3, -1.5))     # begins above the win that led to it
    save(name, x, lufs)
    save(f'{name}_end', cut(mix((0, 0, score(name, 'End')), *finale(0, falling, cheer)), last, 1), lufs)
show('win_big', 4, -15, 50, 0, 2.4)
show('win_mega', 6, -14, 90, 3.5, 2.8)
show('win_huge', 7.2, -14, 140, 5, 3.3)
