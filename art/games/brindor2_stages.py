"""The stages of Brindor 2: groups of lines that the scripts, and the server, put together."""
import random

from paths import PathTables

FLYING, CLOWN, BUTTERFLY, FUGU, LIONFISH, FLATFISH, LOBSTER, SPEARFISH, OCTOPUS, LANTERN, TURTLE, SAW, RAY = range(13)
JUMBO_CLOWN, JUMBO_BUTTERFLY, JUMBO_FUGU, SHARK, ORCA, WHALE_KING, OCTOPUS_KING, CRAB_KING, LANTERN_KING, CROCODILE, DRAGON, BOMB_CRAB, LASER_CRAB, DRILL_CRAB = range(13, 27)
CHAIN, WIND = 2, 3
OUT_X, OUT_Y = 850, 480
SCHOOLS = {FLYING: (7, 9), CLOWN: (5, 8), BUTTERFLY: (4, 6), FUGU: (3, 5), LIONFISH: (2, 4), FLATFISH: (2, 4), LOBSTER: (2, 3), SPEARFISH: (2, 4), OCTOPUS: (1, 2), LANTERN: (1, 2), TURTLE: (1, 2), SAW: (1, 1), RAY: (1, 1)}

# The groups' numbers. Those from ADDED on are the server's to add: the first for each type of fish, alone and slow.
ORDINARY, BIG, CARRIERS, CRABS, SHOWS, KINGS, ADDED, VISITORS = 1, 101, 141, 161, 181, 201, 360, 400


def crossing(chance, side, wide=230, beyond=0):
    """From one edge over the field to another one."""
    some = lambda most: round(chance.uniform(-most, most))
    if not beyond and chance.random() < .25:
        x = some(380)
        return [(x + some(200), side * OUT_Y), (x + some(120), side * 110), (x * .3 + some(180), -side * 120), (some(500), -side * (OUT_Y + 40))]
    y, far = some(wide), OUT_X + beyond
    return [(side * far, y + some(wide * .6)), (side * 300, y), (-side * 280, y * .3 + some(wide * .7)), (-side * (far + 60), some(wide * 1.2))]


def stages():
    tables, chance = PathTables(), random.Random(62)
    speed = lambda fish: round(chance.uniform(1.7, 2.5) - fish * .03, 2)
    sides = lambda: chance.choice((-1, 1))

    def school(fish, **who):
        count = chance.randint(*SCHOOLS[fish])
        return tables.line([fish] * count, crossing(chance, sides()), speed(fish), round(.6 + fish * .14, 2), curve=chance.choice((PathTables.EVEN, PathTables.EVEN, PathTables.SURGING)), **who)

    for number in range(ORDINARY, ORDINARY + 78):
        fish = (number - ORDINARY) % 13
        lines = [school(fish)]
        if fish < LOBSTER and chance.random() < .5:
            lines.append(school(fish, delay=round(chance.uniform(.5, 3), 1)))
        tables.group(number, *lines)
    for number in range(BIG, BIG + 24):
        fish = JUMBO_CLOWN + (number - BIG) % 6
        tables.group(number, tables.line([fish], crossing(chance, sides(), 170, 110), round(chance.uniform(1.1, 1.5), 2)))
    for number in range(CARRIERS, CARRIERS + 12):
        fish = (number - CARRIERS) % 6
        count, carries = SCHOOLS[fish][0], (CHAIN, WIND)[number % 2]
        tables.group(number, tables.line([fish] * (count if carries == WIND else 1), crossing(chance, sides(), 160), 1.5, 1.1, carries=carries, index=count // 2))
    for number in range(CRABS, CRABS + 9):
        tables.group(number, tables.line([BOMB_CRAB + number % 3], crossing(chance, sides(), 150), 1.25))
    for i in range(4):  # large fish between two waving files of small ones
        side, guard = (-1, 1)[i % 2], (CLOWN, FLYING, FUGU, BUTTERFLY)[i]
        files = [tables.line([guard] * 20, [(side * (j * 170 - OUT_X), y * (170 + 40 * (-1) ** j)) for j in range(11)], 2, .55) for y in (-1, 1)]
        tables.group(SHOWS + i, *files, *(tables.line([fish], [(-side * (OUT_X + 110), 0), (0, 0), (side * (OUT_X + 110), 0)], 1.8, delay=2 + j * 4) for j, fish in enumerate(chance.sample(range(JUMBO_CLOWN, OCTOPUS_KING), 4))))
    for i in range(2):  # the dragon's pieces swim as far apart as its picture has them
        side = 1 - 2 * i
        tables.group(SHOWS + 4 + i, tables.line([DRAGON] * 8, [(-side * 1250, -side * 120), (side * 1250, side * 120)], 2, .78))

    rise = lambda x, y: [(x, y), (x * .98, y * .98)]
    tables.group(KINGS, *(tables.line([OCTOPUS_KING], rise(*place), .02, carries=0, index=i) for i, place in enumerate(((-300, 0), (0, 150), (300, 0), (0, -150)))))
    for i in range(2):
        side = 1 - 2 * i
        tables.group(KINGS + 1 + i, tables.line([CRAB_KING], [(side * 900, side * 60), (side * 380, side * 110), (side * 60, -side * 120), (-side * 300, side * 40), (-side * 420, side * 130), (-side * 940, 0)], 1.2))
        tables.group(KINGS + 3 + i, tables.line([LANTERN_KING], [(side * 920, -side * 90), (side * 260, side * 90), (-side * 220, -side * 100), (-side * 940, side * 60)], 1.1))
        tables.group(KINGS + 5 + i, tables.line([CROCODILE], [(side * 980, side * 40), (side * 420, -side * 60), (side * 120, side * 90), (-side * 460, -side * 40), (-side * 1000, 0)], 1.7, curve=((0, 0, .6), (.42, .3, .6), (.55, .62, 2.6), (.7, .72, .6), (1, 1, 1.2))))

    for fish in range(27):
        tables.group(ADDED + fish, tables.line([fish] * (8 if fish == DRAGON else 1), [(-330, 60), (900, 60)] if fish != DRAGON else [(-560, 0), (1250, 0)], 1, .78))
    for i, fish in enumerate((CLOWN, BUTTERFLY)):
        tables.group(ADDED + 27 + i, tables.line([fish] * (1, 6)[i], [(-330, 60), (900, 60)], (1, 1.6)[i], .8, carries=(CHAIN, WIND)[i]))
    for number in range(VISITORS, VISITORS + 24):
        fish = chance.choice((SHARK, ORCA, JUMBO_CLOWN, JUMBO_BUTTERFLY, JUMBO_FUGU, WHALE_KING))
        tables.group(number, tables.line([fish], crossing(chance, sides(), 170, 110), 1.6), school(chance.randrange(5)))

    def daily_life(seconds, every, shows):
        """Each group comes again after a time of its own, so that the mixture changes all the time."""
        starts, at, again, weapon = list(shows), 0, (29, 37, 47, 59), 62  # seconds that a weapon takes, with its carrier's way
        while at < 45:
            kind = chance.random()
            group = (ORDINARY + chance.randrange(78) if kind < .82 else BIG + chance.randrange(24) if kind < .92 else CARRIERS + chance.randrange(12) if kind < .965 else CRABS + chance.randrange(9))
            apart = chance.choice(again) if kind < .92 else 90
            if kind >= .92 and at > seconds - weapon:
                group = BIG + group % 24
            starts.append((group, round(at, 1), max(0, int((seconds - (14 if kind < .92 else weapon) - at) // apart)), apart))
            at += every * chance.uniform(.5, 1.5) * (.2 if at < 2 else 1)
        return starts

    for number in range(1, 25):
        king = {6: ((KINGS, 4), (KINGS, 46)), 12: ((KINGS + 1, 4), (KINGS + 2, 48)), 18: ((KINGS + 3, 4), (KINGS + 4, 48)), 0: ((KINGS + 5, 6), (KINGS + 6, 34), (KINGS + 5, 62))}.get(number % 24 if number % 6 == 0 else -1)
        seconds = 100 if king else 180
        shows = () if king else ((SHOWS + number % 4, 86), (SHOWS + 4 + number % 2, 40 if number % 3 else 140))
        tables.script(number, seconds, daily_life(seconds, 2 if king else 1.5, king or shows))
    return tables
