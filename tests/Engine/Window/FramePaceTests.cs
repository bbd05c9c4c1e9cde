namespace Engine.Tests;

public class FramePaceTests
{
    const int Rate = 100;

    readonly SteppedTime time = new();

    [Fact]
    public void AHurriedFrameComesAtOnceAndUnseenAndTheNextOneAsEver()
    {
        var pace = new FramePace(Rate, time);
        pace.Hurry();
        Assert.Equal((1, true), Await(pace));
        Assert.Equal((10, false), Await(pace));
    }

    [Fact]
    public void ALongHurryStillShowsAPictureNowAndThenHoweverLongDrawingTakes()
    {
        var pace = new FramePace(Rate, time);
        var shown = new List<int>();
        for (var frame = 1; frame <= 250; frame++)
        {
            pace.Hurry();
            if (Await(pace).SkipsPicture) continue;
            shown.Add(frame);
            time.Milliseconds += 500;
        }
        Assert.Equal([100, 200], shown);
    }

    /// <summary>Each look at the input takes a millisecond.</summary>
    (int Milliseconds, bool SkipsPicture) Await(FramePace pace) =>
        ((int)MathF.Round(1000 * pace.Wait(() => time.Milliseconds++, dozes: false)), pace.SkipsPicture);

    sealed class SteppedTime : TimeProvider
    {
        public long Milliseconds { get; set; }
        public override long TimestampFrequency => 1000;
        public override long GetTimestamp() => Milliseconds;
    }
}
