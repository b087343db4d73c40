#!/usr/bin/python3
"""Measures the whole catalogue at its volumes, a row a machine, and fails on what is too loud, too soft, drowned, clipped or has a seam."""
import glob, json, re, sys
from concurrent.futures import ProcessPoolExecutor
from measure import *

MUSIC_VOLUME, CELEBRATED = .8, .1                    # as in SoundManager and the kind "celebration"
MIDDLE = .6875                                       # what the mixer gives each side of a sound in the middle
# By the name of the file: LUFS from and to, and the dB by which it must stand out of each music to which its reels turn.
CLASSES = {'music': (r'^music/', -20.5, -19.5, None), 'spin': (r'_spin_loop$', -26.7, -25.3, 5), 'stop': (r'_stop_\d$', -22.5, -19.5, 8),
           'line': (r'_line_\d$', -19.5, -18.5, 8), 'other': (r'', -29.5, -13.5, 5)}
# What sounds together at the loudest moments: (second, file), over a music at that share of its volume.
CROWDS = {
    'huge win': (CELEBRATED, [(0, 'win_pre'), (2.1, 'win_huge'), (2.1, 'coin_count_loop'), (6.1, 'coin_count_loop'),
                              (9.3, 'coins_rain'), (9.6, 'click'), (9.6, 'coins_fly_1')]),
    'skipped huge win': (CELEBRATED, [(0, 'win_huge_end'), (0, 'coins_rain'), (.6, 'click'), (.6, 'coins_fly_1')]),
    'grand jackpot': (CELEBRATED, [(0, 'jackpot_swell'), (1.5, 'jackpot_grand'), (1.5, 'coins_rain'),
                                   *[(2.5 + s, 'coin_count_loop') for s in (0, 4, 8)], (12.5, 'jackpot_finale')]),
    'five reels at once': (1, [(0, 'joker_stop_1'), (.04, 'scatter_3'), (0, 'reel_hurry')]),
}
PRESSES = ('fx/spin_press', 'fx/click', 'fx/popup_open')         # are heard at every machine

def rows():
    pages = {path: json.load(open(path)) for path in sorted(glob.glob(SOUNDS + '/catalogue/**/*.json', recursive=True))}
    left = {kind['name']: kind.get('duckingVolume', 1) for page in pages.values() for kind in page.get('kinds', [])}
    for path, page in pages.items():
        for row in page['sounds']:
            yield {**row, 'left': left[row['kind']], 'machine': os.path.basename(path)[:-5] if 'machines' in os.path.relpath(path, SOUNDS) else '(shared)',
                   'class': next(name for name, (pattern, *_) in CLASSES.items() if re.search(pattern, row['file']))}

def measured(row):
    x, is_music = read(f"{SOUNDS}/{row['file']}.ogg") * row.get('volume', 1), row['class'] == 'music'
    row['peak'] = peak(x)
    if is_music or row.get('looping'): row.update(lufs=loudness(x)[0], joint=joint(x), seam=seam(x), gap=gap(x))
    else: row['lufs'] = loudness(x)[1]
    return {**row, 'bed': bed(x * MUSIC_VOLUME)} if is_music else {**row, 'x': x}

def faults(row):
    _, low, high, clear = CLASSES[row['class']]
    if not low <= row['lufs'] <= high: yield f"{row['lufs']:.1f} LUFS, not {low} to {high}"
    if row['peak'] > -2: yield f"peaks at {row['peak']:.1f} dB"
    if 'out' in row and row['out'] < clear: yield f"stands {row['out']:.1f} dB out of {row.get('covered', 'its music')}, not {clear}"
    if 'joint' in row and (row['joint'] > 1 or row['seam'] > 1 or row['gap'] > 1):
        yield f"has a seam: step {row['joint']:.2f}, {row['seam']:+.1f} dB, {row['gap']:.1f} ms of silence"

def span(rows, key):
    values = [row[key] for row in rows if key in row]
    return '' if not values else f'{min(values):.1f}' if np.ptp(values) < .15 else f'{min(values):.1f}..{max(values):.1f}'

if __name__ == '__main__':
    sounds = list(ProcessPoolExecutor(4).map(measured, rows()))
    print(f"{'LUFS (dB out of the music)':26}", *[f'{name:20}' for name in CLASSES], 'peak')
    for machine in dict.fromkeys(row['machine'] for row in sounds):
        own = [row for row in sounds if row['machine'] == machine]
        musics = [row for row in own if 'bed' in row]
        to_reels = musics[:1] + [music for music in musics if music['file'].endswith(('_free', '_final'))]
        for row in own:
            if 'x' in row and machine != '(shared)':
                row['out'] = min(stands_out(row['x'], music['bed'] * row['left'] ** 2) for music in to_reels)
        for press in (row for row in sounds if to_reels and machine != '(shared)' and row['file'] in PRESSES):
            press['out'], press['covered'] = min((press.get('out', 99), press.get('covered')), *[(stands_out(press['x'], music['bed']), music['file']) for music in to_reels])
        cells = [[row for row in own if row['class'] == name] for name in CLASSES]
        least = lambda cell: f" ({min(row['out'] for row in cell):.1f})" if cell and 'out' in cell[0] else ''
        print(f'{machine:26}', *[f"{span(cell, 'lufs') + least(cell):20}" for cell in cells], f"{max(row['peak'] for row in own):.1f}")

    loops = [row for row in sounds if 'joint' in row]
    print(f"\n{len(loops)} loops at their joints: step {span(loops, 'joint')}, dB {span(loops, 'seam')}, ms of silence {span(loops, 'gap')}")
    found = [f"{row['file']} {fault}" for row in sounds for fault in faults(row)]
    effects, music = {row['file']: row['x'] for row in sounds if 'x' in row}, read(SOUNDS + '/music/joker.ogg')[:15 * RATE] * MUSIC_VOLUME
    for name, (share, crowd) in CROWDS.items():
        top = peak(MIDDLE * mix((0, 0, music * share), *[(second, 0, effects['fx/' + file]) for second, file in crowd]))
        print(f'{name} peaks at {top:.1f} dB')
        if top > -1: found.append(f'{name} clips')
    print('', *found or [f'all {len(sounds)} sounds hold'], sep='\n')
    sys.exit(bool(found))
