#!/usr/bin/env bash
# Builds everything under the sanitizers and runs the tests. Arguments go to ctest: ./test.sh -R Signal
set -euo pipefail
cd "$(dirname "$0")"

source scripts/packages.sh
install_missing_packages tests
scripts/format.sh --check
build test

# The leak checker guesses where the thread-local data of a loaded graphics driver lies, and crashes when it guesses wrong.
export ASAN_OPTIONS="intercept_tls_get_addr=0${ASAN_OPTIONS:+:$ASAN_OPTIONS}"
ctest --preset test --parallel "$(nproc)" "$@"
