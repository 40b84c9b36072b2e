#!/usr/bin/env bash
# Builds everything under the sanitizers and runs the tests. Arguments go to ctest: ./test.sh -R Signal
set -euo pipefail
cd "$(dirname "$0")"

source scripts/packages.sh
install_missing_packages tests
scripts/format.sh --check
build test
ctest --preset test --parallel "$(nproc)" "$@"
