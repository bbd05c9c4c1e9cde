using Engine.Synth;

namespace Engine.Tests;

public class ScoreTests
{
    static readonly Phrases phrases = new(new Dictionary<string, string> { ["call"] = "C E2", ["twice"] = "call call+7" });

    [Theory]
    [InlineData("C c c' C,", "0:60 0.5:72 1:84 1.5:48")]
    [InlineData("^F/ _B3 z2 G", "0:66 0.25:70 2.75:67")]
    [InlineData("call+1 z", "0:62 0.5:65")]
    [InlineData("twice", "0:60 0.5:64 1.5:72 2:76")]
    [InlineData("c8 | call*2", "0:72 4:60 4.5:64 5.5:60 6:64")]
    public void ATuneIsParsedIntoTheRightNotes(string line, string expected) =>
        Assert.Equal(expected, string.Join(' ', AbcNotation.Read(phrases.Read(line), 4).Select(scoreNote => $"{scoreNote.Start}:{scoreNote.Pitch}")));

    [Theory]
    [InlineData("c h")]
    [InlineData("c4 | d")]
    [InlineData("unknown")]
    public void AMistakeInATuneThrows(string line) =>
        Assert.Throws<FormatException>(() => AbcNotation.Read(phrases.Read(line), 4).Count());

    [Theory]
    [InlineData("1-5-", "C | F", "0:36 2:43 4:41 6:48")]
    [InlineData("1-->", "C | F", "0:36 3:40 4:41 7:38")]
    [InlineData("1---", "C/E | F G", "0:40 4:41 6:43")]
    public void ABassPatternFollowsTheChords(string pattern, string chords, string expected)
    {
        var harmony = new Harmony();
        var beats = harmony.Add(chords, 4, 0, 0);
        var steps = Pattern.Renewed(Pattern.Steps(phrases.Read(pattern), 4, 0, beats), harmony);
        Assert.Equal(expected, string.Join(' ', Pattern.Bass(steps, harmony, 36).Select(scoreNote => $"{scoreNote.Start}:{scoreNote.Pitch}")));
    }

    [Fact]
    public void ChordVoicingsMoveLittleAndContainNoMinorSecond()
    {
        int[]? before = null;
        foreach (var name in "C Am7 F Fm6 C/G G7sus4 G7 Cmaj7 Fmaj7 Dm9 E7 Am D7 G".Split(' '))
        {
            var hand = Voicing.After(before, Chord.Parse(name), 55, 4);
            if (before != null) Assert.True(hand.Zip(before, (to, from) => Math.Abs(to - from)).Max() <= 5, $"{name}: {string.Join(' ', before)} to {string.Join(' ', hand)}");
            Assert.DoesNotContain(hand, pitch => hand.Contains(pitch + 1));
            before = hand;
        }
    }
}
