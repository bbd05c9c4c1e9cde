# Functions that play a game through its window with real clicks and keys. Scripts source this file after system.sh.
# The calling script sets these variables: $name is the name of the game, $log the path of its log, $game its process id, and
# $output the folder for pictures.

# A picture with fewer colours counts as an empty window.
fewest_colours=500

# A virtual screen, and the commands that click, type and take pictures, each with its Debian package.
window_tools='Xvfb:xvfb xdotool:xdotool import:imagemagick'

# fail REASON... reports an error, ends the game and exits.
fail() {
    echo "$name fails: $* See $output" >&2
    kill "$game" 2>/dev/null
    exit 1
}

# within SECONDS COMMAND... repeats a command until it succeeds. Fails when the time is over or the game has ended.
within() {
    local end=$((SECONDS + $1))
    shift
    until "$@"; do
        [ $SECONDS -lt $end ] && kill -0 "$game" 2>/dev/null || return 1
        sleep 0.3
    done
}

find_window() {
    window=$(xdotool search --onlyvisible --pid "$game" 2>/dev/null | head -1)
    [ -n "$window" ]
}

# tap X,Y clicks a point of the window, given in hundredths of its width and height.
tap() {
    eval "$(xdotool getwindowgeometry --shell "$window")"
    xdotool mousemove --window "$window" $((${1%,*} * WIDTH / 100)) $((${1#*,} * HEIGHT / 100)) sleep 0.1 mousedown 1 sleep 0.1 mouseup 1
}

# do_step STEP does one step of .ci/games. Succeeds if the game then requests the page of the step. As the button may not be
# there yet, the caller has to repeat this. Log lines of earlier steps are skipped.
do_step() {
    local inputs word
    IFS=+ read -ra inputs <<<"${1%:*}"
    [[ $1 != *:* ]] || tap "${inputs[0]}"
    for word in "${inputs[@]:1}"; do xdotool type "$word"; xdotool sleep 0.3 key Return sleep 0.3; done
    sleep 1
    local line
    line=$(tail -n "+$((lines_read + 1))" "$log" | grep -nFm1 "Request page [${1#*:}]") && lines_read=$((lines_read + ${line%%:*}))
}

# Takes a picture of the window, and checks that it is not empty.
has_colours() { import -window "$window" "$output/$name.png" && [ "$(identify -format %k "$output/$name.png")" -ge $fewest_colours ]; }

# try_steps STEP... waits for the window, does the steps of .ci/games and checks that the window is not empty.
try_steps() {
    within 600 find_window || fail "no window opens."
    lines_read=0
    local step
    for step; do within 60 do_step "$step" || fail "the step $step does not open its page."; done
    sleep 2
    within 30 has_colours || fail "its window stays empty."
}

# ends_by COMMAND... runs a command that ends the game. Succeeds if the game exits without an error within a minute.
ends_by() {
    "$@"
    timeout 60 tail --pid="$game" -f /dev/null && wait "$game"
}

has_no_errors() { ! grep -E '^\S+ Error' "$log"; }
