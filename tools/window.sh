# Plays a game through its window, as a person would. To be sourced after system.sh.
# The calling script sets $name and $log of the game, its process id as $game, and $output, the folder for pictures.

fewest_colours=500

# The screen, and the commands that click, type and take pictures.
need_window_tools() {
    need_screen
    need_command xdotool xdotool
    need_command import imagemagick
}

fail() {
    echo "$name fails: $* See $output" >&2
    kill "$game" 2>/dev/null
    exit 1
}

# within SECONDS COMMAND... tries until the command succeeds, as long as the game runs.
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

tap() {
    eval "$(xdotool getwindowgeometry --shell "$window")"
    xdotool mousemove --window "$window" $((${1%,*} * WIDTH / 100)) $((${1#*,} * HEIGHT / 100)) sleep 0.1 mousedown 1 sleep 0.1 mouseup 1
}

# A button comes when its page has loaded, so a step may take several clicks. What an earlier step led to doesn't count.
takes_step() {
    local doing word
    IFS=+ read -ra doing <<<"${1%:*}"
    [[ $1 != *:* ]] || tap "${doing[0]}"
    for word in "${doing[@]:1}"; do xdotool type "$word"; xdotool sleep 0.3 key Return sleep 0.3; done
    sleep 1
    local line
    line=$(tail -n "+$((heard + 1))" "$log" | grep -nFm1 "Request page [${1#*:}]") && heard=$((heard + ${line%%:*}))
}

has_colours() { import -window "$window" "$output/$name.png" && [ "$(identify -format %k "$output/$name.png")" -ge $fewest_colours ]; }

# try_steps STEP... waits for the window, takes the steps of .ci/games and looks at the picture.
try_steps() {
    within 600 find_window || fail "no window opens."
    heard=0
    local step
    for step; do within 60 takes_step "$step" || fail "the step $step leads nowhere."; done
    sleep 2
    within 30 has_colours || fail "its window stays empty."
}

# ends COMMAND... asks the game to end by that command. It then has a minute for its last save.
ends() {
    "$@"
    timeout 60 tail --pid="$game" -f /dev/null && wait "$game"
}

has_no_errors() { ! grep -E '^\S+ Error' "$log"; }
