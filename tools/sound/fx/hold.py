# The ring round a held SPIN: a ratchet that climbs the win notes, and a latch with bells when it is full.
from synth import *

for i, note in enumerate((72, 74, 76, 79, 81, 84)):
    save(f'hold_{i + 1}', mix((0, 0, wood(note, .08)), (0, -5, fm(hz(note + 12), .16, .16, 2, 1.2)), (0, -3, edge(2500, 8000, .015))), -25.5 + i * .4, mono=True)
save('hold_closed', room(mix((0, -2, thump(190, 70, .12)), (0, -3, edge(1800, 8000, .025)), *bells(84, 88, 91, 96, step=.04, db=-4, sec=.5)), .4, -17), -22)
