"""Tells whether what a file is made from has changed: its function, all that this calls within art/, and its arguments."""
import functools
import hashlib
import os
import sys
import types

import numpy as np

from pen import FIGURES

ART = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))


def ours(file):
    return os.path.abspath(file or "/").startswith(ART)


def stamp(*things):
    digest, seen = hashlib.md5(), {}
    say = lambda what: digest.update(repr(what).encode())

    def code(c, scope):
        say((c.co_code, c.co_names))
        for constant in c.co_consts:
            code(constant, scope) if isinstance(constant, types.CodeType) else walk(constant)
        for name in c.co_names:
            found = scope.get(name)
            if isinstance(found, types.ModuleType):
                if ours(getattr(found, "__file__", None)):
                    walk([getattr(found, n) for n in c.co_names if hasattr(found, n)])
            elif name in scope:
                walk(found)

    def walk(x):
        if isinstance(x, str):
            say(x)
            if x in FIGURES:
                walk(FIGURES[x])
        elif x is None or isinstance(x, (int, float, bytes, range, slice, np.generic)):
            say(x)
        elif isinstance(x, (list, tuple)):
            say(len(x))
            for item in x:
                walk(item)
        elif isinstance(x, (set, frozenset)):
            say(sorted(map(repr, x)))
        elif x is not FIGURES and id(x) not in seen:
            seen[id(x)] = x
            if isinstance(x, dict):
                walk(list(x.items()))
            elif isinstance(x, np.ndarray):
                digest.update(x.tobytes())
            elif isinstance(x, types.FunctionType):
                if ours(x.__code__.co_filename):
                    code(x.__code__, x.__globals__)
                    walk([x.__defaults__, x.__kwdefaults__, [cell.cell_contents for cell in x.__closure__ or ()]])
            elif isinstance(x, types.MethodType):
                walk([x.__func__, x.__self__])
            elif isinstance(x, functools.partial):
                walk([x.func, x.args, x.keywords])
            elif isinstance(x, property):
                walk(x.fget)
            elif hasattr(x, "__wrapped__"):
                walk(x.__wrapped__)
            elif isinstance(x, type):
                walk([v for c in x.__mro__ for v in vars(c).values() if isinstance(v, (types.FunctionType, property))])
            elif hasattr(x, "stamped"):
                walk(x.stamped())
            elif ours(getattr(sys.modules.get(type(x).__module__), "__file__", None)):
                walk([type(x), vars(x)])

    walk(things)
    return digest.hexdigest()
