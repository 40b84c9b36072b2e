# Sourced by run.sh and test.sh.

# install_missing_packages game|tests: installs whatever packages.txt lists and this machine lacks.
install_missing_packages() {
    local stop='/^\[tests\]/,$d' package missing=() sudo=()
    [[ $1 == tests ]] && stop='/^\[tests\]/d'

    if ! command -v dpkg-query >/dev/null; then
        echo "This is not Debian: install the equivalents of packages.txt yourself." >&2
        return
    fi
    for package in $(sed -e "$stop" -e 's/#.*//' packages.txt); do
        [[ $(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null) == installed* ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    echo "Installing the packages that are missing: ${missing[*]}"
    ((EUID == 0)) || sudo=(sudo)
    "${sudo[@]}" apt-get update
    "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"
}

# build PRESET: configures on first use, then builds.
build() {
    [[ -f build/$1/build.ninja ]] || cmake --preset "$1"
    cmake --build --preset "$1"
}
