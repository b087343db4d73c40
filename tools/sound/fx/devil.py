# DEVIL: chains and anvils over a fire, a guitar for the lines, bone dice on a stone table, and his voice.
from machine import *
IRON = (1, 2.76, 5.4, 8.9)
link = lambda: mix((0, 0, struck(rng.uniform(900, 1300), .05, IRON)), (0, 1, edge(2500, 8000, .016)))
fire = air((0, -80), (60, -8), (150, 0), (500, -6), (2000, -16), (8000, -30), sway=.35, speed=2.5)
guitar = lambda root, sec, chord=(0, 7, 12): full(notes(30, *[(0, sec, root + n, 110) for n in chord], tail=.5))
brass = lambda *played: full(notes(61, *[(at, sec, n, 110) for at, sec, chord in played for n in chord], tail=.8))
flames = lambda sec: band(noise(sec), 200, 3500) * env(sec, .04, sec * 1.5)
boom = lambda: mix((0, 0, thump(120, 34, .7)), (0, -5, edge(200, 4000, .18)))

def voice(pitch, sec, formants):                                 # a rough throat; pitch: a curve
    throat = signal.sawtooth(phase(pitch, sec)) * (1 + .5 * sine(pitch / 2, sec)) + .5 * noise(sec)
    return full(sum(band(throat, f * .85, f * 1.15) * a for f, a in zip(formants, (1, .7, .3)))) * np.hanning(int(sec * RATE)) ** .4
ho = lambda f, sec: mix((0, -14, swish(.07, 500, 2500)), (.04, 0, voice(glide(f * 1.12, f * .85, sec), sec, (520, 900, 2500))))
knock = lambda: mix((0, 0, struck(rng.uniform(1500, 2600), .03, WOOD)), (0, -2, edge(1500, 6000, .012)), (0, -6, thump(260, 140, .04)))

spin('devil', link, mix((0, -8, fire)), rate=14, accents=(0, -6, -3, -7), bright=6)
stops('devil', lambda: mix((0, 0, thump(140, 48, .16)), (0, -5, struck(hz(64), .22, IRON)), (0, -2, edge(700, 5000, .025)), (.02, -13, flames(.2))))
lines('devil', scale=E_MINOR, note=lambda n, i: room(mix((0, -3, guitar(n - 12, .25, (0,))), (0, 0, full(notes(13, (0, .3, n + 12, 115), tail=.4))), (0, -2, edge(1500, 7000, .035)),
                                     (.04, -10 + i, struck(hz(n + 12), .7, BELL))), .6, -16), glint=-9)

save('devil_laugh', room(mix(*[(i * .24, -i * .5, ho(f, .17)) for i, f in enumerate((150, 140, 128, 118))], (.98, 0, ho(108, .55))), 1.2, -9), -17)
save('devil_duel', cut(room(mix((0, 0, boom()), (0, -3, guitar(40, 1.4)), (0, -6, full(notes(14, (0, 2, 64, 110)))), (0, -7, flames(1.4))), 1.3, -11), 2.8, 1), -16)
save('devil_hit', cut(room(mix((0, 0, boom()), (0, 0, edge(800, 7000, .07)), (.12, -3, voice(glide(260, 120, .9, 2), .9, (750, 1200, 2600))),
                           *bells(96, 91, 96, 91, 96, start=.9, step=.17, db=-17, sec=.4)), 1, -12), 2.6, .6), -16)
save('devil_kill', cut(room(mix((0, -2, voice(glide(110, 210, 1.5), 1.5, (700, 1150, 2600))), (1.45, -3, voice(glide(210, 900, .95, 2), .95, (600, 1400, 3000))),
                            (.4, -7, full(rise(2))), (2.38, 2, boom()), (2.38, -5, flames(1))), 1.4, -10), 4, 1), -15)
coins = [(at, -14 - rng.uniform(0, 8), coin(), rng.uniform(-1, 1)) for at in rng.uniform(.2, 7.8, 210)]
riff = [(at * .43, -3, guitar(root, beats * .4)) for at, beats, root in ((0, 1, 45), (1, .5, 45), (1.5, 1.5, 48), (3, 1, 50), (4, 3, 48), (8, 1, 45), (9, .5, 45), (9.5, 1.5, 48), (11, 1, 43), (12, 5, 48))]
save('devil_hoard', cut(room(mix(*riff, *coins, (0, -2, boom()), (1.72, -3, brass((0, 1.3, (64, 67, 72)), (3.44, 2.2, (67, 72, 76)))), (5.16, -2, boom())), 1, -14), 9, 1), -15)

# Three dice hop for up to seven seconds; the game ends the sound when the last one lies.
hops = [(at, -at * 1.3 - rng.uniform(0, 5), knock(), place) for place in (-.6, 0, .6) for at in np.cumsum(rng.uniform(.05, .24, 46)) if at < 7]
save('devil_dice', room(mix((0, -6, swish(.3, 500, 3000)), *hops), .4, -16), -20)
save('devil_die', mix((0, 0, knock()), (.05, -4, knock()), (.08, -2, wood(67, .1))), -20, mono=True)
save('devil_count', mix((0, 0, wood(84, .05)), (0, -8, edge())), -24, mono=True)
save('devil_won', cut(room(mix((0, 0, brass((0, .13, (62, 67)), (.17, .13, (62, 67)), (.34, 1.1, (64, 67, 72, 76)))), (.34, -3, guitar(48, 1.1)), (.34, -3, boom()),
                           *bells(84, 88, 91, 96, start=.4, db=-9)), 1, -13), 2.6, .9), -16)
save('devil_lost', cut(room(mix((0, -2, guitar(45, .3)), (.34, -2, guitar(43, .3)), (.68, 0, guitar(40, 1)), (.68, -2, boom()),
                            *[(1 + i * .22, -4, ho(f, .16)) for i, f in enumerate((135, 122, 110))]), 1, -12), 2.6, .7), -17)
save('devil_draw', room(mix((0, 0, brass((0, .16, (62, 67, 69)), (.26, .45, (62, 67, 69)))), (0, -6, wood(62)), (.26, -6, wood(62))), .7, -15), -19)
