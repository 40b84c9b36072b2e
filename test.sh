#!/usr/bin/env bash
# Builds everything under the sanitizers and runs the tests. Arguments go to ctest: ./test.sh -R Signal
# Without any, many tests share a process. With --long first, the soak tests run at full length, and then what uses threads
# under the thread sanitizer.
set -euo pipefail
cd "$(dirname "$0")"

options=(--parallel "$(nproc)")
if [[ ${1-} == --long ]]; then
    shift
    export TARVELLO_LONG_TESTS=1
    options+=(--timeout 7200)
fi

source scripts/packages.sh
install_missing_packages tests
scripts/format.sh --check
scripts/includes.sh
build test

preset=test
(($#)) && preset=named
ctest --preset "$preset" "${options[@]}" "$@"

if [[ -v TARVELLO_LONG_TESTS ]]; then
    build threads
    build/threads/test-server --gtest_brief=1 --gtest_filter='-CrashTest.*'
    build/threads/test-platform --gtest_brief=1 --gtest_filter='*Json*:*Http*'
fi
