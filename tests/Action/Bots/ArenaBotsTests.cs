using Gallery;
using Vrex.BOTS;

namespace Action.Tests;

/// <summary>Tests the bots, crates and bonuses of the gallery's arena.</summary>
public sealed class ArenaBotsTests : IDisposable
{
    readonly Play play = new();

    public ArenaBotsTests()
    {
        GalleryScenes.Mount();
        GalleryScenes.Show("arena");
        Play.Frames(5);
    }

    static PController Player => Play.Find("Arena/Player").Get<PController>()!;

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void TwentyBotsWalkForTenMinutesWithoutGettingStuckOrEnteringWalls(int rate)
    {
        Play.FrameRate = rate;
        BotMonitor[] bots = [.. Scene.FindComponents<PController>().Select(unit => unit.AI).OfType<AI>().Select(brain => new BotMonitor(brain))];
        Assert.Equal(20, bots.Length);
        for (var frame = 0; frame < 600 * rate; frame++)
        {
            Play.Frames(1);
            foreach (var bot in bots) bot.Look();
        }
        Assert.All(bots, bot => Assert.True(bot is { FramesInWalls: 0, LongestHalt: < 20, MostReversals: < 4 }, $"{bot}"));
        Assert.All(bots.Where(bot => bot.Brain.Neutral), bot => Assert.InRange(bot.Pace, 1.35, 1.55));
        Assert.InRange(bots.Single(bot => bot.Brain.Main).Pace, 4.5, 5);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void CratesBreakWhenTouchedAndAreRestoredInTheHangar()
    {
        var crate = Scene.FindComponents<CrashableObject>()[0];
        Visit(crate.Transform);
        Assert.False(crate.Object.Active);
        Visit(Play.Find("Arena/Things/Heart").Transform);
        Play.Tap("Canvas/Match/Hangar");
        Assert.True(crate.Object.Active);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("Haste", "Speed 9   Health 20", "Speed 6   Health 20")]
    [InlineData("Heart", "Speed 6   Health 45", "Speed 6   Health 45")]
    [InlineData("Mend", "Speed 6   Health 25", "Speed 6   Health 45")]
    public void BonusesChangeSpeedAndHealthWithoutSavedRecords(string stand, string atOnce, string later)
    {
        var (vitals, place) = (Play.Find("Canvas/Vitals").Get<Label>()!, Play.Find($"Arena/Things/{stand}"));
        Visit(place.Transform);
        Assert.Equal(atOnce, vitals.Text);
        Visit(Scene.FindComponents<CrashableObject>()[0].Transform);
        Play.Wait(8);
        Assert.Equal(later, vitals.Text);
        Assert.NotNull(place.GetBelow<PickUpBonus>());
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("Kit/Navigation")]
    [InlineData("Kit/ActionsFactory")]
    [InlineData("Kit/WaysContainer")]
    [InlineData("Kit/Spawns")]
    [InlineData("Kit/CrashableContainer")]
    [InlineData("Kit/JsonParcer")]
    [InlineData("Kit/PickUpStorage")]
    [InlineData("Kit/ImpactFactory")]
    [InlineData("Kit/Sparing")]
    [InlineData("Ways")]
    public void AMissingServiceCausesAtMostOneLogLine(string path)
    {
        var scene = $"Arena/{path}".Split('/').Reverse().Aggregate("\"active\": false", (inner, name) => $$""" "children": [{ "name": "{{name}}", {{inner}} }]""");
        using var lacking = new Play(("lacking.json", $$"""{ "use": "scenes/arena", {{scene}} }"""));
        GalleryScenes.Mount();
        Play.Open("lacking");
        Assert.False(Scene.Find($"Arena/{path}", evenInactive: true)!.Active);
        Visit(Play.Find("Arena/Things/Haste").Transform);
        Visit(Scene.FindComponents<CrashableObject>()[0].Transform);
        Play.Wait(60);
        Assert.Empty(lacking.Lines.Where(line => line.Level != LogLevel.Info).Skip(1).Select(line => line.Text));
    }

    static void Visit(Transform place)
    {
        Player.Transform.Position = place.Position;
        Play.Wait(0.2);
    }

    /// <summary>Records how one bot moves. <see cref="Look"/> must be called in each frame.</summary>
    sealed record BotMonitor(AI Brain)
    {
        const float Halt = 0.5f, Window = 2;

        static readonly LayerMask walls = LayerMask.Of(Layers.Named("Wall"));

        Vector3 last = Brain.Transform.Position, haltedAt = Brain.Transform.Position, heading;
        double haltedSince = Clock.Time, countedSince, ghostAt = double.MinValue, walked, underway;
        int reversals;

        /// <summary>Number of frames in which the bot was inside a wall. A follower that passes through walls to catch up isn't counted.</summary>
        public int FramesInWalls { get; private set; }

        /// <summary>Longest time in seconds for which the bot stayed in one place.</summary>
        public double LongestHalt { get; private set; }

        /// <summary>Highest number of reversals within two seconds.</summary>
        public int MostReversals { get; private set; }

        /// <summary>Average speed in metres per second while the bot tried to move.</summary>
        public double Pace => walked / underway;

        public string Name => Brain.Unit.Name;

        public void Look()
        {
            var place = Brain.Transform.Position;
            var movement = Brain.PController!.Movement;
            if (!Brain.Collider!.Enabled) ghostAt = Clock.Time;
            if (Clock.Time > ghostAt + 1 && !PhysicsWorld.IsFree(place + Vector3.UnitY / 2, 0.2f, walls)) FramesInWalls++;
            if (Vector3.Distance(place, haltedAt) > Halt) (haltedAt, haltedSince) = (place, Clock.Time);
            LongestHalt = Math.Max(LongestHalt, Clock.Time - haltedSince);
            if (movement != Vector3.Zero) Follow(movement, Vector3.Distance(place, last));
            last = place;
        }

        void Follow(Vector3 movement, float step)
        {
            walked += step;
            underway += Clock.Delta;
            if (Clock.Time > countedSince + Window) (countedSince, reversals) = (Clock.Time, 0);
            if (Vector3.Dot(movement, heading) < 0) MostReversals = Math.Max(MostReversals, ++reversals);
            heading = movement;
        }
    }
}
