# Functions that provide what the scripts need besides .NET. Scripts source this file.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en
# Without this, the SDK does not start on a bare system, which has no ICU libraries.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# Libraries that a window needs, each with its Debian package. libasound2-dev installs libasound.so.2 on every system; the package
# of the library alone has another name since Debian 13 and Ubuntu 24.04.
window_libraries='libGL.so.1:libgl1 libX11.so.6:libx11-6 libXi.so.6:libxi6 libXcursor.so.1:libxcursor1 libXrandr.so.2:libxrandr2 libXinerama.so.1:libxinerama1 libasound.so.2:libasound2-dev'

# quietly COMMAND... shows the output of a command only if it fails. NuGet's warnings, such as known vulnerabilities, are always
# shown, but only once, though every project repeats them.
quietly() {
    local output
    output=$("$@" 2>&1 </dev/null) || { echo "$output" >&2; return 1; }
    grep -oE 'warning NU[^[]*[^[ ]' <<<"$output" | sort -u >&2
}

# need FILE:PACKAGE... installs the Debian packages of missing commands and libraries, or asks the user to do so if that is not
# possible. Name all that a script needs at once, since each installation may ask for a password.
need() {
    [ "$(uname)" = Linux ] || return 0
    local libraries entry missing= root=
    libraries=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p) || true
    for entry; do
        command -v "${entry%:*}" >/dev/null || [[ $libraries == *"${entry%:*} "* ]] || missing+=" ${entry#*:}"
    done
    [ -n "$missing" ] || return 0
    [ "$(id -u)" = 0 ] || root='sudo '
    if [ -z "$CANNOT_INSTALL" ] && command -v apt-get >/dev/null; then
        echo "Installing$missing ..." >&2
        $root bash -c "$(declare -f install_packages); install_packages$missing" </dev/null >&2 && return
        # The next need, maybe of a script that this one starts, would ask for the password again.
        export CANNOT_INSTALL=1
    fi
    echo "Please install these Debian packages, or what your system has in their place:
    ${root}apt-get update; ${root}apt-get install$missing" >&2
}

# install_packages PACKAGE... runs as root. On a new system, automatic updates can lock the packages for minutes.
install_packages() {
    export LC_ALL=C DEBIAN_FRONTEND=noninteractive
    local output
    # The first command fails if one of the system's sources can't be read. The packages may still be in the others.
    until output=$(apt-get update -qq 2>&1; apt-get install -yqq --no-install-recommends "$@" 2>&1); do
        [[ $output == *"Could not get lock"* && $SECONDS -lt 600 ]] || { echo "$output"; return 1; }
        echo "Another program is installing packages. Trying again in 10 seconds ..."
        sleep 10
    done
}

# Starts a virtual screen with Xvfb if there is no real one. It ends with the calling script. By default, it would restart
# whenever the last window closes, and the next window could not open; -noreset prevents that.
need_screen() {
    [ "$(uname)" = Linux ] && [ -z "$DISPLAY" ] || return 0
    local number
    exec {screen}< <(exec Xvfb -displayfd 1 -noreset -screen 0 1080x1920x24 -nolisten tcp 2>/dev/null)
    screen_process=$!
    trap 'kill $screen_process' EXIT
    read -r -t 20 -u "$screen" number || { echo "The virtual screen does not start." >&2; exit 1; }
    export DISPLAY=:$number
}
