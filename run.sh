#!/usr/bin/env bash
# Builds Tarvello and starts it with the given arguments.
set -euo pipefail
root=$(cd "$(dirname "$0")" && pwd)

(
    cd "$root"
    source scripts/packages.sh
    install_missing_packages game
    build release
) >&2
exec "$root/build/release/tarvello" "$@"
