#!/usr/bin/python3
"""Renders scores and recipes, four at a time:  tools/render.py music/lobby.tune fx/cards.py  or, without names, all of them."""
import glob, os, subprocess, sys
from concurrent.futures import ThreadPoolExecutor

here = os.path.dirname(os.path.abspath(__file__))
paths = sys.argv[1:] or sorted(glob.glob(here + '/../music/*.tune') + glob.glob(here + '/../fx/*.*'))

def render(path):
    command = [here + '/tune.py', path] if path.endswith('.tune') else ['/usr/bin/python3', path]
    done = subprocess.run(command, env={**os.environ, 'PYTHONPATH': here, 'OMP_NUM_THREADS': '1'}, capture_output=True, text=True)
    print(done.stdout + done.stderr, end='', flush=True)
    return done.returncode

sys.exit(max(ThreadPoolExecutor(4).map(render, paths)))
