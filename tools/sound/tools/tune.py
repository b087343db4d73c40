#!/usr/bin/python3
"""Score to loop or jingle:  ./tune.py lobby.tune  writes music/lobby.ogg.  The format is in ../README.md."""
import random, re, sys
from concurrent.futures import ThreadPoolExecutor
from scipy.fft import next_fast_len
from synth import *

DRUMS = dict(kick=36, snare=38, rim=37, clap=39, hat=42, open=46, ride=51, crash=49, tom=45, floor=41, tamb=54, cowbell=56,
             bongo=60, bongolow=61, conga=63, congalow=64, shaker=82, clave=75, block=76, triangle=81)
SCALES = dict(major='0 2 4 5 7 9 11', minor='0 2 3 5 7 8 10', dorian='0 2 3 5 7 9 10', phrygian='0 1 3 5 7 8 10',
              lydian='0 2 4 6 7 9 11', mixolydian='0 2 4 5 7 9 10')
CHORDS = {'': '0 4 7', 'm': '0 3 7', '5': '0 7 12', '7': '0 4 7 10', 'maj7': '0 4 7 11', 'm7': '0 3 7 10', '6': '0 4 7 9',
          'sus2': '0 2 7', 'sus4': '0 5 7', '7sus4': '0 5 7 10', 'add9': '0 4 7 14', '9': '0 4 10 14', 'm9': '0 3 10 14',
          'm6': '0 3 7 9', 'm7b5': '0 3 6 10', 'maj9': '0 4 11 14', '69': '0 4 9 14'}

def note(name, f, sec):                              # voices without samples: a name in place of the program
    held = env(sec + .15, .004, 99) * np.clip((sec + .15 - t(sec + .15)) / .15, 0, 1)
    if name == 'sub': return pan(np.tanh(2 * sine(f, sec + .15)) * held)
    if name == 'saw': return stack(f, sec + .15, top=7000) * held[:, None]
    if name == 'pluck': return lowpass(stack(f, .5), f + 7000 * env(.5, .002, .35)) * env(.5, .002, .6)[:, None]
    if name == 'glass': return pan(fm(f, 1.4, 1.2, 3.01, 1.5))
    if name == 'rise': return pan(rise(sec))
    if name == 'boom': return room(mix((0, 0, thump(110, 36, .8)), (0, -10, edge(150, 3000, .2))), 1.2, -10)

def synth(name, played, tempo, until, tail):
    beat, kept = 60 / tempo, {}
    out = np.zeros((int((until * beat + tail) * RATE), 2))
    for start, beats, pitch, force in played:
        key = pitch, round(beats * 8)                # the same note again is the same sound
        if key not in kept: kept[key] = note(name, hz(pitch), max(beats, .1) * beat)
        i = int(start * beat * RATE); x = kept[key][:len(out) - i]
        out[i:i + len(x)] += x * force / 127
    return out

# Where an instrument sounds as itself, by its program; a score that leaves it is told.
RANGES = {22: (60, 96), 40: (55, 100), 42: (36, 81), 45: (36, 91), 48: (28, 100), 56: (54, 84), 57: (40, 72), 58: (28, 65), 59: (54, 84), 60: (35, 77), 61: (36, 84),
          65: (49, 81), 66: (44, 76), 67: (36, 69), 68: (58, 91), 69: (52, 81), 70: (34, 75), 71: (50, 91), 73: (60, 98), 75: (60, 96), 77: (55, 91), 78: (67, 103),
          110: (55, 93), 6: (29, 89), 8: (60, 108), 11: (53, 89), 12: (45, 96), 13: (65, 108), 24: (40, 83), 25: (40, 83), 27: (40, 86), 29: (40, 88), 30: (40, 88), 46: (24, 103),
          47: (36, 60), 32: (28, 67), 33: (28, 67), 34: (28, 67), 35: (28, 67), 36: (28, 67), 43: (24, 67), 105: (48, 86)}
NAMES = 'C C# D Eb E F F# G Ab A Bb B'.split()

ALIVE = {21, 22, 40, 41, 42, 52, 53, 56, 57, 58, 59, 60, 64, 65, 66, 67, 68, 69, 70, 71, 73, 75, 77, 110, 111}     # blown, bowed, sung

def ints(text): return [int(n) for n in text.split()]
def root(name): return dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)[name[0]] + name.count('#') - name[1:].count('b')
def chord(name):                                     # 'Bbmaj7' gives 10 14 17 21
    base, kind = re.match('([A-G][#b]?)(.*)', name).groups()
    return [root(base) + n for n in ints(CHORDS[kind])]

def read(path):
    head, voices, sections, now = dict(swing=0, shuffle=0, meter=4, loop='yes', lufs=-20, alone='no'), {}, {}, None
    for line in open(path):
        line = re.split(r'(?:^|\s)# ', line)[0].strip()
        if line.startswith('['):                     # [B], or [A2 = A]: as A, with some lines replaced
            name, _, old = line.strip('[]').partition(' = ')
            now = sections[name] = dict(sections.get(old, {}))
        elif line.startswith('voice'):
            _, name, kind, program, *rest = line.split()
            voices[name] = dict(kind=kind, program=program, oct=4, level=-8, pan=0, rev=40, cut=30, chorus=0, echo=0, drive=0, pump=0, punch=0, strum=0, soft=0)
            voices[name].update(zip(rest[::2], map(float, rest[1::2])))
        elif now is not None and line:
            name, *bars = [part.strip() for part in line.strip('|').split('|')]
            now[name] = bars
        elif line.startswith('like'):                # begins as a copy of another score
            head, voices, sections = read(os.path.join(os.path.dirname(path), line.split()[1] + '.tune'))
        elif line: head.update([line.split(None, 1)])
    return head, voices, sections

def pitches(v, n, tones, key, scale):                # n: the digit less 1; tones: of the chord
    octave = int(v['oct']) * 12 + 12
    if v['kind'] == 'air': return [60]                                                    # noise has no pitch
    if v['kind'] == 'hits': return [octave - 7 + (p - 5) % 12 for p in tones[len(tones) // 4:]]      # the chord, between F and E;
                                                                                          # of four notes the bass has the root
    if v['kind'] == 'arp': return [octave + (tones + [tones[0] + 12])[n % 7 // 2] + n // 7 * 12]     # 1 3 5 7 8 of the chord
    p, now = octave + key + scale[n % 7] + n // 7 * 12, {q % 12 for q in tones}           # tune: a step of the scale,
    for a, b in ((5, 6), (6, 5), (10, 11), (11, 10)):                                     # with F or F#, Bb or B as in the chord
        if p % 12 == a and b in now and a not in now: return [p + b - a]
    return [p]

def foreign(p, tones):                               # neither in the chord nor one of the notes that colour it
    colours = (2, 5, 7, 9, 10) if (tones[1] - tones[0]) % 12 != 4 else (2, 7, 9, 10, 11)
    return p % 12 not in {q % 12 for q in tones} and (p - tones[0]) % 12 not in colours

def strained(voice, played):                         # what an instrument can't play, or only as a toy
    low, high = RANGES.get(int(voice['program']) if voice['program'].isdigit() else -1, (0, 127))
    out = [n[2] for n in played if not low <= n[2] <= high]
    if voice['kind'] == 'drums' or not out: return ''
    name = lambda p: f'{NAMES[p % 12]}{p // 12 - 1}'
    return f'{len(out)} of {len(played)} notes lie outside {name(low)} to {name(high)}, from {name(min(out))} to {name(max(out))}'

def perform(head, voices, sections):                 # gives the notes of each voice and the length in beats
    key, scale = root(head['key'].split()[0]), ints(SCALES[head['key'].split()[1]])
    meter, swing, shuffle, rnd, out, bar0 = int(head['meter']), float(head['swing']), float(head['shuffle']), random.Random(1), {v: [] for v in voices}, 0
    for section in head['form'].split():
        harmony = sections[section]['chords']
        for name, bars in sections[section].items():
            if name == 'chords': continue
            voice = name if name in voices else 'drums'
            for b in range(len(harmony)):
                bar, chords = bars[b % len(bars)], harmony[b].split()                     # short patterns repeat
                if len(bar) % meter and meter % len(bar) or len(harmony) % len(bars):
                    sys.exit(f'{name}, section {section}, bar {b + 1}: wrong number of steps or bars')
                for i, c in enumerate(bar):
                    if c in '.-': continue
                    beat, hold = i * meter / len(bar), len(re.match('.-*', bar[i:])[0]) * meter / len(bar)
                    tones = chord(chords[int(beat * len(chords) / meter)])
                    play = [DRUMS[name]] if voice == 'drums' else pitches(voices[voice], int(c, 36) - 1, tones, key, scale)
                    kind, where = voices[voice]['kind'], f'  {name}, section {section}, bar {b + 1}: {c}'
                    if kind != 'drums' and head['alone'] == 'no' and {p % 12 for p in play} & {1, 3, 8}: print(where, 'is C#, Eb or Ab: fights the win notes')
                    if kind == 'tune' and hold >= 1 and any((play[0] - p) % 12 == 1 for p in tones):
                        print(where, 'is long and a semitone above a note of', harmony[b])
                    if kind == 'tune' and hold >= 1 and foreign(play[0], tones): print(where, 'is long and foreign to', harmony[b])
                    late = swing / 2 if abs(beat % 1 - .5) < .01 else shuffle / 4 if abs(beat % .5 - .25) < .01 else 0
                    start = bar0 + b * meter + beat + late + rnd.uniform(0, .015)         # a little loose, as people play
                    force = 88 * {'X': 1.2, 'o': .6}.get(c, 1) * (1 if beat == 0 else .95 if beat % 1 == 0 else .87)
                    out[voice] += [(start + k * voices[voice]['strum'], max(.05, hold * .97 - late), p, force * rnd.uniform(.94, 1.06))
                                   for k, p in enumerate(sorted(play, reverse=i % 4 == 2))]
        bar0 += len(harmony) * meter
    for name, voice in voices.items():
        if told := strained(voice, out[name]): print(f'  {name}: {told}')
    return out, bar0

def harder(x, played, tempo, amount):                # a thump under each kick, a crack over each snare and clap
    top, x = np.abs(x).max() * amount, x.copy()
    for start, _, pitch, force in played:
        if pitch in (36, 37, 38, 39):
            hit = pan(thump(165, 46, .2) if pitch == 36 else .6 * edge(900, 8000, .07))
            i = int(start * 60 / tempo * RATE); x[i:i + len(hit)] += hit[:len(x) - i] * top * force / 100
    return x

def pump(kicks, length, depth):                      # makes way for the kick, then breathes in again
    gain = np.zeros(length)
    shape = -depth * np.clip(1 - t(.26) / .26, 0, 1) ** 1.5 * np.minimum(1, t(.26) / .004)
    for i in kicks:
        where = np.arange(i, i + len(shape)) % length
        gain[where] = np.minimum(gain[where], shape)
    return 10 ** (gain / 20)[:, None]

def glue(x):                                         # a slow 2:1 compressor on the sum
    level = np.sqrt(ndimage.uniform_filter1d((x ** 2).mean(1), RATE // 8, mode='wrap')) + 1e-9
    gain = np.minimum(1, (np.percentile(level, 40) / level) ** .5)
    return x * ndimage.uniform_filter1d(gain, RATE // 12, mode='wrap')[:, None]

def play(path, form=None):                           # gives the sound and the head of the score; form: in place of the score's own
    head, voices, sections = read(path)
    if form: head['form'] = form
    played, beats = perform(head, voices, sections)
    bars = [tuple(line[b % len(line)] for line in sections[s].values())
            for s in head['form'].split() for b in range(len(sections[s]['chords']))]
    print(f'{path}: {len(set(bars))} of {len(bars)} bars differ')
    length = next_fast_len(round(beats * 60 / float(head['tempo']) * RATE))               # a length that the FFT likes
    tempo, loop = beats * 60 * RATE / length, head['loop'] == 'yes'
    kicks = [int(n[0] * 60 / tempo * RATE) for n in played.get('drums', []) if n[2] == 36]
    def stem(name):                                  # one voice alone, brought to its level
        v = voices[name]
        if v['program'].isdigit():
            x = notes(int(v['program']), *played[name], tempo=tempo, until=beats, tail=5, reverb=int(v['rev']), chorus=int(v['chorus']),
                      life=45 if v['kind'] == 'tune' and int(v['program']) in ALIVE else 0, drums=name == 'drums')
        else: x = room(synth(v['program'], played[name], tempo, beats, 5), 1.2, v['rev'] / 5 - 26)
        if v['punch']: x = harder(x, played[name], tempo, v['punch'])
        if loop: x = fold(x, length)
        else:                                        # a jingle rings out for 1 s
            x = x[:length + RATE]
            x[-RATE:] *= np.cos(np.linspace(0, np.pi / 2, RATE))[:, None]
        if v['drive']: x = np.tanh(x / np.percentile(np.abs(x), 99) * v['drive'])
        x = equal(x, (0, -60), (v['cut'] / 2, -20), (v['cut'], 0), (1000, 0), (2000, -v['soft']), (20000, -v['soft']))
        if v['echo']:                                # in beats, from side to side
            step = int(v['echo'] * 60 / tempo * RATE)
            x = x + sum(np.roll(x[:, ::-1] if i % 2 else x, step * i, 0) * .38 ** i * ([.5, 1] if i % 2 else [1, .5]) for i in (1, 2, 3))
        if v['pump']: x = x * pump(kicks, len(x), v['pump'])
        return x * 10 ** ((v['level'] - loudness(x)[0]) / 20) * [min(1, 1 - v['pan']), min(1, 1 + v['pan'])]
    heard = [name for name in voices if played[name]]
    noisy = [name for name in heard if voices[name]['punch'] or not voices[name]['program'].isdigit()]
    with ThreadPoolExecutor(8) as pool:              # what draws random numbers does so in turn: always the same file
        others = {name: pool.submit(stem, name) for name in heard if name not in noisy}
        own = {name: stem(name) for name in noisy}
        x = sum(own[name] if name in own else others[name].result() for name in heard)
    x = equal(glue(x), (0, 0), (200, 0), (300, -1.5), (1000, 0), (3000, -2.5), (6000, 0), (12000, 1.5))    # room for effects at 3 kHz
    return x, head

if __name__ == '__main__':
    for path in sys.argv[1:]:
        x, head = play(path)
        save(os.path.basename(path)[:-5], x, float(head['lufs']), loop=head['loop'] == 'yes', folder=os.path.basename(os.path.dirname(os.path.abspath(path))))
