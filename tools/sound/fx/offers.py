# Each special offer comes with the sound of its picture, and ends on a glimpse of gold.
from synth import *
spill = lambda at, count, sec, db=-9: [(at + s, db + rng.uniform(-8, 0), coin(), rng.uniform(-.7, .7)) for s in np.sort(rng.beta(1.2, 1.8, count)) * sec]
run = lambda program, at, steps, gap, db=-2, hold=.7: (at, db, full(notes(program, *[(i * gap, hold, n, 95) for i, n in enumerate(steps)], tail=.8)))
chord = lambda program, at, sec, *midi, db=-3: (at, db, full(notes(program, *[(0, sec, n, 100) for n in midi], tail=.7)))
knock = lambda at, midi, db=-3: (at, db, mix((0, 0, wood(midi, .05)), (0, -3, edge(1500, 6000, .015)), (0, -5, thump(240, 110, .05))))
clank = lambda at, midi, db=-4: (at, db, mix((0, 0, struck(hz(midi), .3, COIN)), (0, -4, thump(200, 80, .08))))
def offer(name, *parts, sec=2.2, lufs=-19): save(f'offer_{name}', room(cut(mix(*parts), sec, .7), .7, -14), lufs)

offer('balloon', (0, -7, swish(.6, 200, 2200)), run(73, .3, (72, 76, 79, 81, 84), .09, hold=.14), *bells(88, 91, start=.75, db=-7), *spill(.75, 8, .6))
offer('cannon', (0, -14, swish(.5, 3000, 9000)), (.52, 0, thump(130, 38, .6)), (.52, -4, edge(200, 6000, .14)), chord(61, .7, .5, 60, 64, 67, 72),
      *spill(.6, 26, 1.1, -7), lufs=-17)
offer('book', (0, -5, swish(.2, 900, 7000)), (.2, -7, swish(.22, 700, 6000)), run(15, .42, (64, 69, 72, 76, 81), .08), *bells(88, 93, start=.85, db=-8), *spill(.8, 8, .6))
offer('hourglass', (0, -16, swish(1.3, 3500, 9000)), *[knock(.3 + .25 * i, 76 if i % 2 else 69, -7) for i in range(4)], run(46, .45, (81, 76, 74, 69, 64), .13),
      *spill(.5, 9, 1.1))
offer('cauldron', (0, -6, swish(.7, 90, 900)), *[(.25 + s, -9, thump(f, f * 2.2, .07), rng.uniform(-.6, .6)) for s, f in zip(rng.uniform(0, 1.1, 11), rng.uniform(160, 380, 11))],
      chord(19, .5, .7, 45, 52, 57, 60), *spill(.7, 10, .7))
offer('dice', *[knock(s, n, -4 - 8 * s) for s, n in zip((0, .07, .2, .26, .36, .41, .48, .52), (79, 74, 81, 76, 79, 74, 81, 76))], chord(30, .55, .8, 40, 52, 57, db=-2),
      run(45, .75, (69, 67, 64, 57), .11, -5, .1))
offer('podium', (0, -13, full(notes(126, (0, 1.8, 60, 100), tail=.4))), run(56, .25, (67, 67, 67), .12, hold=.09), chord(56, .62, .8, 64, 67, 72), *spill(.65, 12, .8), sec=2.5, lufs=-18)
offer('mine', *[clank(s, 55 + 2 * (i % 2), -8) for i, s in enumerate((0, .09, .28, .37, .56))], run(8, .6, (84, 88, 91, 93, 96), .06), *bells(96, 100, start=.95, db=-10))
offer('box', (0, -12, swish(.3, 500, 3000)), (.3, -13, swish(.3, 500, 3000)), chord(52, .2, 1.2, 64, 69, 72, 76), run(46, .45, (72, 76, 81, 84, 88), .07, -4), sec=2.5)
offer('box_opens', *[knock(.15 * i, 60 + 2 * i, -9 + i) for i in range(6)], (.2, -9, rise(.8, 400, 9000)), (1, -2, thump(200, 60, .3)), chord(52, 1, 2.2, 60, 67, 72, 76, 79, db=-1),
      run(46, 1, (72, 76, 79, 84, 88, 91, 96), .05), *spill(1.1, 20, 1.5), sec=4, lufs=-17)
offer('crane', *[knock(.05 * i, 84, -13) for i in range(9)], (.55, -1, thump(140, 50, .3)), clank(.55, 60), run(11, .7, (72, 76, 79, 84), .1))
offer('vault', *[knock(.1 + .09 * i, 81, -10) for i in range(8)], clank(.95, 48, -1), (1, -3, thump(110, 40, .5)), chord(48, 1.1, 1, 55, 60, 64, 72), *bells(84, 88, 91, start=1.2, db=-7),
      *spill(1.2, 14, .8), sec=2.9, lufs=-18)
offer('choice', (0, -10, swish(.35, 400, 4000)), run(12, .35, (72, 76, 79), .14, hold=.3), *bells(84, 88, 91, start=.35, step=.14, db=-9), *spill(.65, 8, .5))
offer('joker', run(10, 0, (84, 86, 88, 91), .09, -6), (.45, -2, sine(glide(180, 520, .45) * (1 + .12 * np.sin(t(.45) * 95)), .45) * env(.45, .004, .6)),
      run(71, .7, (79, 76, 79, 84), .1, -3, .09), *bells(91, 96, 91, 96, start=.5, step=.06, db=-11))
offer('welcome', knock(0, 55), clank(.14, 57), *[knock(.3 + .05 * i, 79, -14) for i in range(7)], run(11, .65, (72, 76, 79, 84, 88), .07), *bells(91, 96, start=1, db=-7))
