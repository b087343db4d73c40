# Buttons and windows: wood tuned to the win notes, with an edge that cuts through music.
from synth import *
tap = lambda midi, sec=.07: mix((0, 0, wood(midi, sec)), (0, -8, thump(520, 260, .03)), (0, 1, edge(3500, 11000, .02)))
air = lambda sec, lo, hi: lowpass(swish(sec, 500, 9000), glide(lo, hi, sec))

save('click', tap(84), -25, mono=True)
save('popup_open', room(mix((0, -3, air(.2, 700, 6000)), (.05, 0, tap(79, .16)), (.1, -1, tap(84, .2)), (.1, -14, struck(hz(96), .25, BELL))), .25, -20), -22.7)
save('popup_close', mix((0, 0, tap(84, .12)), (.05, -2, tap(79, .14)), (.02, -5, air(.16, 5000, 600))), -26, mono=True)
save('not_allowed', mix((0, 0, wood(62, .1)), (0, -2, edge()), (0, -4, thump(180, 90, .08)),
                        (.09, 0, wood(62, .14)), (.09, -2, edge()), (.09, -3, thump(150, 75, .1))), -24, mono=True)

# SPIN: the lever goes down on a spring, air rises after the reels.
save('spin_press', mix((0, 0, thump(190, 70, .12)), (0, -3, tap(72, .12)), (0, 0, edge(2500, 11000, .025)), (.03, -9, struck(hz(91), .12, COIN)),
                       (.02, -7, air(.26, 500, 8000)), (.04, -13, sine(glide(262, 784, .2), .2) * np.hanning(int(.2 * RATE)))), -22.3, mono=True)
save('tutorial_hint', room(mix((0, -8, wood(79, .06)), *bells(84, 91, step=.09, db=-3, sec=.5)), .5, -16), -25)
