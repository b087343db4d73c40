"""What celebrations share: a score of fx/scores, the ground that shakes, a cheering hall."""
from synth import *
from tune import play

def score(name, form=None): return full(play(os.path.abspath(__file__ + f'/../../fx/scores/{name}.tune'), form)[0])
def boom(): return room(mix((0, 0, thump(120, 38, .8)), (0, -6, edge(200, 7000, .12))), 1.2, -10)
def hall(sec): return cut(full(notes(126, (0, sec, 60, 100), (.3, sec - .3, 64, 90), tail=.5)), sec, sec * .5)
