namespace Engine.Synth;

/// <summary>Lays the tones of a chord under a hand so that each finger moves as little as it can from the chord before.</summary>
static class Voicing
{
    const int Reach = 16;

    public static int[] After(int[]? before, Chord chord, int lowest, int strings)
    {
        var keys = Enumerable.Range(lowest, Reach).Where(pitch => chord.Tones.Contains(pitch % 12)).ToArray();
        before ??= [.. Enumerable.Range(0, strings).Select(i => lowest + 2 + i * 4)];
        return Hands(keys, strings).MinBy(hand => Effort(hand, before, chord))!;
    }

    static IEnumerable<int[]> Hands(int[] keys, int strings) =>
        strings == 0
            ? [[]]
            : keys.SelectMany((key, i) => Hands(keys[(i + 1)..], strings - 1).Select(rest => (int[])[key, .. rest]));

    static double Effort(int[] hand, int[] before, Chord chord)
    {
        var effort = hand.Zip(before, (to, from) => (double)Math.Abs(to - from)).Sum();
        // Third and seventh make the chord; the fifth is missed least, and the bass has the root.
        for (var i = 1; i < chord.Tones.Length; i++)
            if (!hand.Any(pitch => pitch % 12 == chord.Tones[i])) effort += i == 2 ? 3 : 20;
        foreach (var low in hand)
            if (hand.Contains(low + 1) || hand.Contains(low + 13)) effort += 30;
        return effort;
    }
}
