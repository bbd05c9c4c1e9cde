namespace Engine.Synth;

/// <summary>
/// Reads accompaniment patterns. Each word is a bar, and its letters divide the bar
/// equally: eight letters are eighths, twelve are triplets. <c>-</c> holds the previous
/// step, <c>.</c> is silence. A pattern repeats until the end of the section.
/// </summary>
static class Pattern
{
    const double StrumSeconds = 0.014;
    const double UpStroke = 0.8;
    const double Chuck = 0.1;

    /// <summary>One step of a pattern. Start and length are in beats, strength goes from 0 to 1.</summary>
    public readonly record struct Step(char Letter, double Start, double Length, double Strength);

    /// <summary>Returns the steps of a pattern between two beats.</summary>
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

    /// <summary>Splits steps during which the chord changes, so that the new chord is struck.</summary>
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

    /// <summary>Converts the steps of a drum pattern to notes: <c>x</c> is a normal beat, <c>X</c> a loud one, <c>o</c> a soft one.</summary>
    public static IEnumerable<ScoreNote> Beats(IEnumerable<Step> steps, int pitch) =>
        steps.Select(step => new ScoreNote(step.Start, step.Length, pitch, step.Strength * step.Letter switch
        {
            'X' => 1.25,
            'x' => 1,
            'o' => 0.6,
            _ => throw Unknown(step, "X x o"),
        }));

    /// <summary>
    /// Converts the steps of a bass pattern to notes. <c>1 3 5 7</c> are the notes of the chord,
    /// <c>8</c> is the octave, <c>2</c> and <c>6</c> lie between them. <c>&gt;</c> leads to the
    /// next chord. Where a chord begins, its bass note is played, whatever the pattern says.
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

    /// <summary>Returns the note of the scale next to the following bass note, on the side of the current one.</summary>
    static int Leading(int from, int goal, int tonic)
    {
        var degree = (goal - tonic + 12) % 12;
        return from < goal
            ? goal - (degree is 0 or 5 ? 1 : 2)
            : goal + (degree is 4 or 11 ? 1 : 2);
    }

    /// <summary>Returns the lowest pitch of a tone that is not below a limit.</summary>
    static int Above(int lowest, int tone) => lowest + ((tone - lowest) % 12 + 12) % 12;

    /// <summary>
    /// Converts the steps of a chord pattern to notes. <c>v</c> strums down, <c>^</c> up,
    /// <c>V</c> down and louder. <c>x</c> strikes muted strings, <c>*</c> plays all notes
    /// at once. <c>1</c> to <c>6</c> play a single string, counted from the lowest.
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
