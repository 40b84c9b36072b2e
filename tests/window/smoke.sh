#!/usr/bin/env bash
# smoke.sh GAME: plays the real program in a real window, with a real mouse. Run it under xvfb-run.
set -euo pipefail
program=$1
data=$(mktemp -d)
game=
trap 'kill -KILL $game 2>/dev/null || true; rm -rf "$data"' EXIT

# The desktop's libraries leave a little behind when a window closes.
export SDL_AUDIODRIVER=dummy SDL_VIDEODRIVER=x11 ASAN_OPTIONS=detect_leaks=0

# await TEXT [X Y]: until the log has that line, clicking there meanwhile.
await() {
    local text=$1 deadline=$((SECONDS + 200))
    until grep -qs "$text" "$data/tarvello.log"; do
        if ((SECONDS > deadline)) || ! kill -0 "$game"; then
            echo "The log never said '$text'. It ends:"
            tail "$data/tarvello.log"
            exit 1
        fi
        (($# == 1)) || xdotool mousemove "$2" "$3" sleep 0.2 mousedown 1 sleep 0.1 mouseup 1
        sleep 0.5
    done
}

start() {
    rm -f "$data/tarvello.log"
    "$program" --data-dir "$data" --size 1280x720 &
    game=$!
}

quit() {
    kill -TERM "$game"
    wait "$game"
    if grep ' error ' "$data/tarvello.log"; then exit 1; fi
}

start
await 'Popup Agreement Show'
await 'Panel Agreement Hide' 640 506
await 'Panel Dialog Show'
timeout 60 "$program" --data-dir "$data" # The first window answers a second start, which ends.
quit

# The first lesson keeps the shop shut, so the player comes back as one who has finished them all.
sqlite3 "$data/players.sqlite" "UPDATE players SET document = json_set(document, '$.tutorial_step', 1000);
    INSERT INTO players VALUES (2, 'damaged', NULL, '', 0)"
start 2> >(:) # Nobody has to read that the file was mended.
await 'Panel DailyBonus Show'
await 'Panel Hud Show' 640 638
await 'Panel Shop Show' 1225 655
quit

# A start that fails says why until the player has read it, or tries again.
mkdir -p "$data/blocked/players.sqlite"
for try in 1 2; do
    "$program" --data-dir "$data/blocked" &
    game=$!
    sleep 3
    kill -0 "$game"
done
while kill -0 "$game" 2>/dev/null; do xdotool mousemove 640 428 sleep 0.2 mousedown 1 sleep 0.1 mouseup 1 sleep 0.5; done
wait "$game" && exit 1 || (($? == 1))
