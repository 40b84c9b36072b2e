#!/usr/bin/env bash
# Formats every source file; with --check, only reports those that are not formatted.
set -euo pipefail
cd "$(dirname "$0")/.."

mode=(-i)
[[ ${1:-} == --check ]] && mode=(--dry-run --Werror)
find . -path ./build -prune -o \( -name '*.cpp' -o -name '*.h' \) -print0 |
    xargs -0 -n 32 -P "$(nproc)" clang-format "${mode[@]}"
