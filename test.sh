#!/usr/bin/env bash
# Builds everything under the sanitizers and runs the tests. Arguments go to ctest: ./test.sh -R Signal
# With --long first, the soak tests run at full length, and then what uses threads under the thread sanitizer.
set -euo pipefail
cd "$(dirname "$0")"

if [[ ${1-} == --long ]]; then
    shift
    export TARVELLO_LONG_TESTS=1
    set -- --timeout 7200 "$@"
fi

source scripts/packages.sh
install_missing_packages tests
scripts/format.sh --check
scripts/includes.sh
build test

# The leak checker guesses where the thread-local data of a loaded graphics driver lies, and crashes when it guesses wrong.
# Freed memory is watched for 64 MB instead of 256: touching fresh pages is a good part of a short test's time.
export ASAN_OPTIONS="intercept_tls_get_addr=0:quarantine_size_mb=64${ASAN_OPTIONS:+:$ASAN_OPTIONS}"
ctest --preset test --parallel "$(nproc)" "$@"

if [[ -v TARVELLO_LONG_TESTS ]]; then
    build threads
    build/threads/test-server --gtest_brief=1 --gtest_filter='-CrashTest.*'
    build/threads/test-platform --gtest_brief=1 --gtest_filter='*Json*:*Http*'
fi
