# Shared by run, test and the continuous integration. Works from any folder.
ROOT=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
JOBS=${JOBS:-$(nproc)}
export CCACHE_DIR=${CCACHE_DIR:-$HOME/.cache/ccache}

say() { printf '\n== %s\n' "$*"; }

# Installs the listed Debian packages that are missing; asks for the password only when there is something to do.
install_packages() {
    command -v dpkg-query >/dev/null || { say "No Debian packages here: see scripts/packages.txt"; return; }
    local missing=() name
    for name in $(grep -v '^#' "$ROOT/scripts/packages.txt"); do
        [[ $(dpkg-query -W -f='${Status}' "$name" 2>/dev/null) == *'ok installed' ]] || missing+=("$name")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local sudo=; [ "$(id -u)" = 0 ] || sudo=$(command -v sudo) ||
        { say "Root has to install what is missing: apt-get install ${missing[*]}"; return 1; }
    say "Installing ${missing[*]}"
    $sudo apt-get update -qq
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# build FOLDER [CMAKE OPTIONS]
build() {
    local folder=$ROOT/$1 strict=OFF; shift
    [ -n "$CI" ] && strict=ON
    mkdir -p "$folder"
    cmake -S "$ROOT" -B "$folder" -G Ninja -DTRELVO_WERROR=$strict "$@" >"$folder/configure.log" 2>&1 ||
        { cat "$folder/configure.log"; return 1; }
    ninja -C "$folder" -j "$JOBS"
}
