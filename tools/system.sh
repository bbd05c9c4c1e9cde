# Functions that provide what the scripts need besides .NET. Scripts source this file.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en
# Without this, the SDK does not start on a bare system, which has no ICU libraries.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# Files, each with its Debian package. Debian 13 and Ubuntu 24.04 have another name for libasound2.
window_libraries='libGL.so.1:libgl1 libX11.so.6:libx11-6 libXi.so.6:libxi6 libXcursor.so.1:libxcursor1 libXrandr.so.2:libxrandr2 libXinerama.so.1:libxinerama1 libasound.so.2:libasound2t64|libasound2'

# quietly COMMAND... shows the output of a command only if it fails. NuGet's warnings, such as known vulnerabilities, are always
# shown, but only once, though every project repeats them.
quietly() {
    local output
    output=$("$@" 2>&1 </dev/null) || { echo "$output" >&2; return 1; }
    grep -oE 'warning NU[^[]*[^[ ]' <<<"$output" | sort -u >&2
}

# need_packages PACKAGE... installs Debian packages, or asks the user to do so if that is not possible. A|B stands for A or,
# where the system does not know it, B.
need_packages() {
    [ $# = 0 ] && return
    local root=
    [ "$(id -u)" = 0 ] || root=sudo
    if command -v apt-get >/dev/null; then
        echo "Installing $* ..." >&2
        export DEBIAN_FRONTEND=noninteractive
        # This fails if one of the system's sources can't be read. The packages may still be in the others.
        $root apt-get update </dev/null >/dev/null 2>&1 || true
        # On a new system, automatic updates can hold the lock for minutes.
        quietly $root apt-get satisfy -y --no-install-recommends -o DPkg::Lock::Timeout=600 "$@" && return
    fi
    echo "Please install these Debian packages, or what your system has in their place: $*" >&2
}

need_window_libraries() {
    [ "$(uname)" = Linux ] || return 0
    local known missing=() entry
    known=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p) || true
    for entry in $window_libraries; do
        [[ $known == *"${entry%:*} "* ]] || missing+=("${entry#*:}")
    done
    need_packages "${missing[@]}"
}

# need_command COMMAND PACKAGE installs the package if the command is missing.
need_command() { command -v "$1" >/dev/null || need_packages "$2"; }

# Starts a virtual screen if there is no real one. It ends with the calling script. By default, it would restart whenever the
# last window closes, and the next window could not open; -noreset prevents that.
need_screen() {
    [ "$(uname)" = Linux ] && [ -z "$DISPLAY" ] || return 0
    need_command Xvfb xvfb
    local number
    exec {screen}< <(exec Xvfb -displayfd 1 -noreset -screen 0 1080x1920x24 -nolisten tcp 2>/dev/null)
    screen_process=$!
    trap 'kill $screen_process' EXIT
    read -r -t 20 -u "$screen" number || { echo "The virtual screen does not start." >&2; exit 1; }
    export DISPLAY=:$number
}
