#!/usr/bin/python3
"""Makes the sounds and the music of the game, into data/sounds and data/music.

    build.py                         all of them; the music takes some minutes
    build.py 'sounds/*'              what is short
    build.py 'slash*' music/town     these

Needs Debian's python3-numpy and vorbis-tools. Takes three processors, or as many as JOBS says."""
import ctypes
import fnmatch
import importlib
import multiprocessing
import os
import sys

try:
    import synth
except ModuleNotFoundError as missing:
    sys.exit("%s: it comes with Debian's python3-numpy, for /usr/bin/python3." % missing)


def is_wanted(names, patterns):
    files = [names] if isinstance(names, str) else names
    return any(fnmatch.fnmatch(name, pattern) or fnmatch.fnmatch(os.path.basename(name), pattern) for pattern in patterns for name in files)


def make(names):
    synth.recordings[names]()


if __name__ == '__main__':
    for file in os.listdir(os.path.dirname(os.path.abspath(__file__))):
        if file.endswith('.py'):
            importlib.import_module(file[:-3])
    chosen = [names for names in synth.recordings if is_wanted(names, sys.argv[1:] or ['*'])]
    if not chosen:
        sys.exit('Nothing is called that.')
    # Arrays as long as a piece come and go all the time: keeping their memory saves half of it.
    M_TRIM_THRESHOLD, M_MMAP_THRESHOLD = -1, -3
    libc = ctypes.CDLL(None)
    libc.mallopt(M_MMAP_THRESHOLD, 32 << 20)
    libc.mallopt(M_TRIM_THRESHOLD, 1 << 30)
    # Those that take longest begin first.
    chosen.sort(key=lambda names: 'music/' not in str(names))
    with multiprocessing.Pool(int(os.environ.get('JOBS', 3))) as pool:
        for _ in pool.imap_unordered(make, chosen):
            pass
