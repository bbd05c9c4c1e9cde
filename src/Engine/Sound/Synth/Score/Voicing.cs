namespace Engine.Synth;

/// <summary>Chooses the pitches in which an instrument plays a chord, close to those of the previous chord.</summary>
static class Voicing
{
    /// <summary>Number of semitones from which the pitches are chosen.</summary>
    const int Reach = 16;

    /// <summary>Returns the best pitches for a chord.</summary>
    /// <param name="before">The pitches of the previous chord; null for the first one.</param>
    /// <param name="lowest">The lowest allowed pitch.</param>
    /// <param name="strings">Number of pitches to return.</param>
    public static int[] After(int[]? before, Chord chord, int lowest, int strings)
    {
        var keys = Enumerable.Range(lowest, Reach).Where(pitch => chord.Tones.Contains(pitch % 12)).ToArray();
        before ??= [.. Enumerable.Range(0, strings).Select(i => lowest + 2 + i * 4)];
        return Hands(keys, strings).MinBy(hand => Effort(hand, before, chord))!;
    }

    /// <summary>Returns all selections of a number of pitches, in rising order.</summary>
    static IEnumerable<int[]> Hands(int[] keys, int strings) =>
        strings == 0
            ? [[]]
            : keys.SelectMany((key, i) => Hands(keys[(i + 1)..], strings - 1).Select(rest => (int[])[key, .. rest]));

    /// <summary>Rates the pitches for a chord; lower is better.</summary>
    static double Effort(int[] hand, int[] before, Chord chord)
    {
        var effort = hand.Zip(before, (to, from) => (double)Math.Abs(to - from)).Sum();
        // Missing the third or seventh costs most, since they define the chord. The fifth matters least. The bass plays the root.
        for (var i = 1; i < chord.Tones.Length; i++)
            if (!hand.Any(pitch => pitch % 12 == chord.Tones[i])) effort += i == 2 ? 3 : 20;
        foreach (var low in hand)
            if (hand.Contains(low + 1) || hand.Contains(low + 13)) effort += 30;
        return effort;
    }
}
