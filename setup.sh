# What ./play and ./test need besides the project itself. Sourced, not run.

cd "$(dirname "$(realpath "$0")")" || exit 1
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# Build servers outlive the build and would keep a caller's pipe open.
[ -t 1 ] || export MSBUILDDISABLENODEREUSE=1 UseSharedCompilation=false DOTNET_CLI_USE_MSBUILD_SERVER=0

if ! command -v dotnet > /dev/null; then
    echo "The .NET 10 SDK is missing: install it, then run this again." >&2
    exit 1
fi

# Installs Debian packages that are missing, or names them where there is no right to install.
need_packages() {
    command -v dpkg-query > /dev/null || return 0
    local missing=()
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2> /dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    local install=(apt-get)
    if [ "$(id -u)" != 0 ]; then
        if ! sudo -n true 2> /dev/null; then
            echo "These packages may be missing: sudo apt-get install ${missing[*]}" >&2
            return 0
        fi
        install=(sudo apt-get)
    fi
    echo "Installing ${missing[*]}" >&2
    { "${install[@]}" update -qq && DEBIAN_FRONTEND=noninteractive "${install[@]}" install -y -qq --no-install-recommends "${missing[@]}"; } > /dev/null ||
        echo "Could not install them; going on without." >&2
}

# The window, its drawing in software where there is no graphics card, and fonts for scripts that the game's own lacks.
window_packages=(libgl1 libglx-mesa0 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxi6 libxcursor1 fontconfig fonts-noto-core fonts-noto-color-emoji fonts-ipafont-gothic)
