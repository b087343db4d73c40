# The double-up: cards on felt, and a verdict that is never harsh.
from synth import *
swishes = [(i * .022, -4 * abs(i - 1), swish(.07, f, f * 2), i * .3 - .3) for i, f in enumerate((900, 1900, 3800))]
snap = mix((0, 2, edge(1200, 7000, .03)), (0, -6, thump(196, 98, .05)))
save('card_flip', mix(*swishes, (.1, 0, snap)), -25, mono=True)
save('card_add', mix((0, 0, swish(.09, 1500, 5000)), (.07, -4, edge(800, 4000, .02)), (.07, -10, thump(170, 90, .05))), -26, mono=True)
sparks = [(.15 + s, -19, struck(hz(n), .4, BELL), p) for s, n, p in zip(np.sort(rng.uniform(0, .5, 10)), rng.choice([91, 93, 96, 98, 100], 10), rng.uniform(-1, 1, 10))]
save('card_right', room(cut(mix(*bells(79, 84, 88, 91, step=.06, sec=.8), *sparks, (.18, -7, notes(46, *[(i * .02, .5, n, 95) for i, n in enumerate((60, 67, 72, 76))], tail=.8) * 4)), 1.3), .6, -16), -19)
save('card_wrong', cut(mix((0, 0, notes(57, (0, .16, 52, 100), (.2, .45, 45, 105), tail=.3)), (.2, -14, thump(110, 55, .2)), (0, -12, notes(58, (0, .16, 40, 80), (.2, .45, 33, 90), tail=.3))), 1.1), -20)
