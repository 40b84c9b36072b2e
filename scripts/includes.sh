#!/usr/bin/env bash
# Names each include that runs upward, from one floor of the table in docs/architecture.md to a later one, unless
# upward-includes.txt lists its folder and header. With --list, prints what that file should hold.
set -euo pipefail
cd "$(dirname "$0")/.."

upward() {
    awk -F'"' '
        FNR == NR {
            if (/^\| `src\//) {
                ++floors
                for (rest = $0; match(rest, /`src\/[a-z]+/); rest = substr(rest, RSTART + RLENGTH))
                    floor[substr(rest, RSTART + 5, RLENGTH - 5)] = floors
            }
            next
        }
        /^#include "/ {
            split(FILENAME, from, "/"); split($2, to, "/")
            if (floor[to[1]] > floor[from[2]]) print from[2], $2, FILENAME ":" FNR
        }' docs/architecture.md $(find src -name '*.h' -o -name '*.cpp' | sort)
}

if [[ ${1-} == --list ]]; then
    upward | cut -d' ' -f1,2 | LC_ALL=C sort -u
else
    upward | awk '
        FNR == NR { known[$0]; next }
        !($1 " " $2 in known) { print $3 ": includes " $2 ", which lies on a higher floor"; found = 1 }
        END { exit found }' scripts/upward-includes.txt -
fi
