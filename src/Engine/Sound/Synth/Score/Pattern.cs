namespace Engine.Synth;

/// <summary>
/// Reads accompaniments, one word a bar and one letter a step; a bar of eight letters moves in eighths, one of twelve in
/// triplets. <c>-</c> lets the last step ring on, <c>.</c> is silence. A pattern repeats until the section is over.
/// </summary>
static class Pattern
{
    const double StrumSeconds = 0.014;
    const double UpStroke = 0.8;
    const double Chuck = 0.1;

    public readonly record struct Step(char Letter, double Start, double Length, double Strength);

    public static IEnumerable<Step> Steps(IEnumerable<Token> tokens, double barBeats, double start, double end)
    {
        var bars = tokens.ToArray();
        var strength = Dynamics.Usual;
        for (var (bar, i) = (start, 0); bar < end; i++)
        {
            var letters = bars[i % bars.Length].Text;
            if (Dynamics.IsMark(letters, ref strength)) continue;
            var step = barBeats / letters.Length;
            for (var from = 0; from < letters.Length; from++)
            {
                if (letters[from] is '.' or '-') continue;
                var to = from + 1;
                while (to < letters.Length && letters[to] == '-') to++;
                yield return new Step(letters[from], bar + from * step, (to - from) * step, strength);
            }
            bar += barBeats;
        }
    }

    /// <summary>Whoever plays chords strikes again when the chord changes.</summary>
    public static IEnumerable<Step> Renewed(IEnumerable<Step> steps, Harmony harmony)
    {
        foreach (var step in steps)
        {
            var from = step.Start;
            var end = from + step.Length;
            foreach (var change in harmony.Between(from, end).Append(end))
            {
                yield return step with { Start = from, Length = change - from };
                from = change;
            }
        }
    }

    /// <summary><c>x</c> hits the drum, <c>X</c> harder, <c>o</c> hardly.</summary>
    public static IEnumerable<ScoreNote> Beats(IEnumerable<Step> steps, int pitch) =>
        steps.Select(step => new ScoreNote(step.Start, step.Length, pitch, step.Strength * step.Letter switch
        {
            'X' => 1.25,
            'x' => 1,
            'o' => 0.6,
            _ => throw Unknown(step, "X x o"),
        }));

    /// <summary>
    /// <c>1 3 5 7</c> are the tones of the chord, <c>8</c> the octave, <c>6</c> and <c>2</c> lie between them;
    /// <c>&gt;</c> leads into the next chord. Every chord begins with its lowest note, whatever is written.
    /// </summary>
    public static IEnumerable<ScoreNote> Bass(IEnumerable<Step> steps, Harmony harmony, int lowest)
    {
        foreach (var step in steps)
        {
            var number = harmony.At(step.Start);
            var played = harmony.IsChange(step.Start) ? step with { Letter = '1' } : step;
            yield return new ScoreNote(step.Start, step.Length, BassPitch(played, harmony[number], harmony[number + 1], lowest), step.Strength);
        }
    }

    static int BassPitch(Step step, Chord chord, Chord next, int lowest)
    {
        var root = Above(lowest, chord.Bass);
        return step.Letter switch
        {
            '1' => root,
            '8' => root + 12,
            '2' => root + 2,
            '6' => root + 9,
            '3' => Above(root, chord.Tones[1]),
            '5' => Above(root, chord.Tones[2]),
            '7' => Above(root, chord.Tones.Length > 3 ? chord.Tones[3] : chord.Root),
            '>' => Leading(root, Above(lowest, next.Bass), next.Tonic),
            _ => throw Unknown(step, "1 2 3 5 6 7 8 >"),
        };
    }

    /// <summary>The note of the scale next to the goal, on the side from which the bass comes.</summary>
    static int Leading(int from, int goal, int tonic)
    {
        var degree = (goal - tonic + 12) % 12;
        return from < goal
            ? goal - (degree is 0 or 5 ? 1 : 2)
            : goal + (degree is 4 or 11 ? 1 : 2);
    }

    static int Above(int lowest, int tone) => lowest + ((tone - lowest) % 12 + 12) % 12;

    /// <summary>
    /// <c>v</c> strums down, <c>^</c> up, <c>V</c> harder, <c>x</c> strikes the muted strings, <c>*</c> plays all at once,
    /// <c>1</c> to <c>6</c> pick one string, counted from the lowest.
    /// </summary>
    public static IEnumerable<ScoreNote> Chords(IEnumerable<Step> steps, Harmony harmony, int[][] hands) =>
        steps.SelectMany(step => Strokes(step, hands[harmony.At(step.Start)]));

    static IEnumerable<ScoreNote> Strokes(Step step, int[] hand)
    {
        ScoreNote String(int pitch, int order = 0, double strength = 1, double length = 1) =>
            new(step.Start, step.Length * length, pitch, step.Strength * strength, order * StrumSeconds);

        return step.Letter switch
        {
            'v' => hand.Select((pitch, i) => String(pitch, i)),
            'V' => hand.Select((pitch, i) => String(pitch, i, 1.25)),
            '^' => hand[1..].Reverse().Select((pitch, i) => String(pitch, i, UpStroke)),
            'x' => hand.Select((pitch, i) => String(pitch, i, 1, Chuck)),
            '*' => hand.Select(pitch => String(pitch)),
            >= '1' and <= '6' => [String(hand[Math.Min(step.Letter - '1', hand.Length - 1)])],
            _ => throw Unknown(step, "v V ^ x * 1-6"),
        };
    }

    static FormatException Unknown(Step step, string known) => new($"'{step.Letter}' stands in a pattern that knows {known}");
}
