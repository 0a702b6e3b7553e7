# What ./play and ./test need besides the project itself. Sourced, not run.

cd "$(dirname "$(realpath "$0")")" || exit 1
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# Build servers outlive the build and would keep a caller's pipe open.
[ -t 1 ] || export MSBUILDDISABLENODEREUSE=1 UseSharedCompilation=false DOTNET_CLI_USE_MSBUILD_SERVER=0

if ! command -v dotnet > /dev/null; then
    echo "The .NET 10 SDK is missing: install it, then run this again." >&2
    exit 1
fi

# Of Debian packages, those that are not installed.
missing() {
    command -v dpkg-query > /dev/null || return 0
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2> /dev/null | grep -q 'ok installed' || echo "$package"
    done
}

# Reads which packages there are. A new machine may be doing so by itself, and the option that waits for locks doesn't wait for this one.
update_packages() {
    local said
    for _ in {1..60}; do      # seconds
        said=$("$@" update -qq 2>&1) && return
        [[ $said == *lists/lock* ]] || break
        sleep 1
    done
    echo "$said" >&2
    return 1
}

# Installs packages where there is the right to, or names them.
need_packages() {
    local packages install=(apt-get -o DPkg::Lock::Timeout=60)
    mapfile -t packages < <(missing "$@")
    [ ${#packages[@]} -gt 0 ] || return 0

    if [ "$(id -u)" != 0 ]; then
        if ! sudo -n true 2> /dev/null; then
            echo "Packages are missing: sudo apt-get install ${packages[*]}" >&2
            return 0
        fi
        install=(sudo "${install[@]}")
    fi
    echo "Installing ${packages[*]}" >&2
    { update_packages "${install[@]}" && DEBIAN_FRONTEND=noninteractive "${install[@]}" install -y -qq --no-install-recommends "${packages[@]}"; } > /dev/null ||
        echo "Could not install them." >&2
}

# What the window can't do without; drawing in software where there is no graphics card comes along. Then sound, and fonts for scripts that the game's own lacks.
need_window() {
    [ "$(uname)" = Linux ] || return 0
    local window=(libgl1 libx11-6 libxrandr2 libxinerama1 libxi6 libxcursor1)
    need_packages "${window[@]}" libpulse0 fontconfig fonts-noto-core fonts-noto-color-emoji fonts-ipafont-gothic "$@"
    [ -z "$(missing "${window[@]}")" ] || { echo "Without them no window can open." >&2; exit 1; }
}
