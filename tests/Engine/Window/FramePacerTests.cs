namespace Engine.Tests;

public class FramePacerTests
{
    const int Rate = 100;

    readonly SteppedTime time = new();

    [Fact]
    public void SkippingFramePacingAffectsOnlyTheNextFrame()
    {
        var pace = new FramePacer(Rate, time);
        pace.SkipFramePacing();
        Assert.Equal((1, true), Await(pace));
        Assert.Equal((10, false), Await(pace));
        pace.StartNextFrame();
        Assert.Equal((1, false), Await(pace));
        Assert.Equal((10, false), Await(pace));
    }

    [Fact]
    public void WhileFramePacingIsSkippedAPictureIsStillDrawnOnceASecond()
    {
        var pace = new FramePacer(Rate, time);
        var shown = new List<int>();
        for (var frame = 1; frame <= 250; frame++)
        {
            pace.SkipFramePacing();
            if (Await(pace).SkipsPicture) continue;
            shown.Add(frame);
            time.Milliseconds += 500;
        }
        Assert.Equal([100, 200], shown);
    }

    [Theory]
    [InlineData(int.MaxValue, 11)]
    [InlineData(30, 33)]
    public void FewerFramesAreRunWhereTheyAreEnough(int maxRate, int milliseconds)
    {
        var pace = new FramePacer(Rate, time);
        Assert.Equal(milliseconds, (int)MathF.Round(1000 * pace.Wait(() => time.Milliseconds++, maxRate)), 1.0);
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void AnUnknownRateCountsAsSixty(int rate) => Assert.Equal(17, Await(new(rate, time)).Milliseconds);

    [Fact]
    public void AWaitThatEndsLateMakesTheNextOneShorter()
    {
        var pace = new FramePacer(Rate, time);
        for (var frame = 0; frame < 100; frame++) pace.Wait(() => time.Milliseconds += 3, int.MaxValue);
        Assert.InRange(time.Milliseconds, 950, 1000);
    }

    /// <summary>Waits for the next frame, while each poll of the input takes a millisecond. Returns how long that took, and whether drawing is skipped.</summary>
    (int Milliseconds, bool SkipsPicture) Await(FramePacer pace) =>
        ((int)MathF.Round(1000 * pace.Wait(() => time.Milliseconds++, int.MaxValue)), pace.SkipsDrawing);

    sealed class SteppedTime : TimeProvider
    {
        public long Milliseconds { get; set; }
        public override long TimestampFrequency => 1000;
        public override long GetTimestamp() => Milliseconds;
    }
}
