using static Vrex.FARM.SeedsImageAnimation;
using static Vrex.FARM.SeedsImageDensity;

namespace Farm.Tests;

/// <summary>Tests the layouts, animations and fences of a single <see cref="SlotAnimations"/>, without the garden.</summary>
public sealed class SlotAnimationsTests : IDisposable
{
    readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(C1, 1, 1)]
    [InlineData(C17, 16, 16)]
    [InlineData(C24, 24, 24)]
    [InlineData(C63, 6, 9)]
    [InlineData(C66, 12, 12)]
    [InlineData(C641, 10, 10)]
    public void ALayoutListsOnlyCopiesThatAreNotAttachedToOthers(SeedsImageDensity density, int listed, int seen)
    {
        var bed = Bed(density);
        Assert.Equal((listed, listed, seen), (bed.Items.Count, bed.plantsParent.Children.Count, bed.Object.GetAllBelow<PlantPair>().Count));
    }

    [Theory]
    [InlineData(C2, "++ -+ --")]
    [InlineData(C3, "++- -++")]
    [InlineData(C31, "++- --+")]
    [InlineData(C121, "+++ ++- +-+ +--")]
    [InlineData(C1004, "+++- +-++")]
    public void CopiesOfAPlantAreMirroredOnlyInTheCombinationsOfTheirLayout(SeedsImageDensity density, string combinations)
    {
        var seen = Enumerable.Range(0, 40).Select(_ => string.Concat(Bed(density).Items.Select(pair => pair.plant.Transform.LocalScale.X < 0 ? '-' : '+')));
        Assert.Equal(combinations.Split(' '), seen.Distinct().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void EveryDensityHasALayoutExceptThreeThatShowOneCopyAndLogAnError()
    {
        foreach (var density in Enum.GetValues<SeedsImageDensity>())
        {
            var errors = game.Errors.Count();
            var bed = Bed(density);
            var lacking = density is SeedsImageDensity.None or C16 or C661;
            Assert.Equal((density, lacking ? 1 : 0), (density, game.Errors.Count() - errors));
            Assert.True((lacking || density == C1) == (bed.Items.Count == 1), $"{bed.Items.Count} copies for {density}");
        }
    }

    [Fact]
    public void AnAnimationCanBeAddedLaterToACopyThatStandsStill()
    {
        var bed = Bed(C1);
        var pair = bed.CloneImage(Jumping, 1, new(40, 20), Vector2.One, animate: false, plantReady: null, addToItems: true);
        Assert.Single(Record(1, () => pair.plant.Transform.Offset).Distinct());

        Assert.Same(pair, bed.CloneImage(Jumping, 1, Vector2.Zero, Vector2.Zero, animate: true, plantReady: pair, addToItems: true));
        Assert.InRange(Record(1, () => pair.plant.Transform.Offset).Distinct().Count(), 2, int.MaxValue);
        Assert.Equal((2, new Vector2(40, 20)), (bed.Items.Count, pair.Rect.Offset));
    }

    [Fact]
    public void EveryAnimationRepeatsUntilItsPlantsAreRemoved()
    {
        var beds = Enum.GetValues<SeedsImageAnimation>().ToDictionary(animation => animation, animation => Bed(C4, animation));
        RunningGame.Wait(120);
        var before = beds.ToDictionary(bed => bed.Key, bed => Poses(bed.Value));
        Play.Wait(0.23);
        Assert.Equal([SeedsImageAnimation.None], beds.Keys.Where(animation => Poses(beds[animation]).SequenceEqual(before[animation])));

        var plants = beds.Values.SelectMany(bed => bed.Items).Select(pair => pair.plant.Transform).ToList();
        foreach (var bed in beds.Values) bed.Clear();
        Play.Frames(2);
        var last = plants.ConvertAll(plant => plant.ToWorld);
        Play.Wait(1);
        Assert.Equal(last, plants.ConvertAll(plant => plant.ToWorld));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(Swinging, 10, 0, 1, 1)]
    [InlineData(Jerk, 16, 20, 1, 1.1)]
    [InlineData(BouncingLR2, 10, 0, 1, 1.1)]
    [InlineData(Jumping, 0, 10, 0.9, 1)]
    [InlineData(JumpingRndDelayed, 6, 10, 1, 1)]
    [InlineData(SwingDoubleJump, 10, 100, 1, 1)]
    [InlineData(DodgeJump1, 0, 60, 1, 1.05)]
    public void AnAnimationStillHasItsFullRangeAfterAMinute(SeedsImageAnimation animation, float angle, float hop, float lowest, float tallest)
    {
        var plant = Bed(C1, animation).Items[0].plant.Transform;
        RunningGame.Wait(60);
        var poses = Record(12, () => (Angle: Math.Abs(float.RadiansToDegrees(2 * MathF.Asin(plant.LocalRotation.Z))), Hop: plant.Offset.Y, Height: plant.LocalScale.Y));
        Assert.Equal(angle, poses.Max(pose => pose.Angle), 0.1);
        Assert.Equal(hop, poses.Max(pose => pose.Hop), 0.5);
        Assert.Equal(lowest, poses.Min(pose => pose.Height), 0.005);
        Assert.Equal(tallest, poses.Max(pose => pose.Height), 0.005);
    }

    [Fact]
    public void TheSpeedOfAnAddedAnimationVariesByAFifthAtMost()
    {
        var bed = Bed(C1);
        var runners = Enumerable.Range(0, 30).Select(_ => Copy(SeedsImageAnimation.None, null)).ToList();
        foreach (var runner in runners) Copy(RunRndDelayed, runner);
        var heights = Record(2, () => runners.ConvertAll(runner => runner.plant.Transform.LocalScale.Y));
        Assert.All(runners.Index(), runner => Assert.InRange(heights.Index().MaxBy(frame => frame.Item[runner.Index]).Index / (double)Play.FrameRate, 0.78, 1.22));

        PlantPair Copy(SeedsImageAnimation animation, PlantPair? ready) =>
            bed.CloneImage(animation, 0, Vector2.Zero, Vector2.One, animate: ready != null, plantReady: ready, addToItems: true);
    }

    [Theory]
    [InlineData(JumpBounceSwing, C6, "xxxx..")]
    [InlineData(JumpBounceJSwing, C6, "xxxx..")]
    [InlineData(CrazyChild, C4, "xx..")]
    [InlineData(CrazyChild, C66, "xxxx........")]
    public void AnAnimationForSeveralCopiesLeavesTheRemainingOnesStill(SeedsImageAnimation animation, SeedsImageDensity density, string moving)
    {
        var plants = Bed(density, animation).Items.ConvertAll(pair => pair.plant.Transform);
        var before = plants.ConvertAll(plant => plant.ToWorld);
        Play.Wait(0.4);
        Assert.Equal(moving, string.Concat(plants.Select((plant, i) => plant.ToWorld == before[i] ? '.' : 'x')));
    }

    [Theory]
    [InlineData(Walk2Bounce)]
    [InlineData(RunRndDelayed)]
    public void AWalkingPlantAndItsShadowStartTowardsTheMiddleAndTurnAtEachEnd(SeedsImageAnimation animation)
    {
        var pair = Bed(C4, animation).Items[2];
        var (plant, shadow) = (pair.plant.Transform, pair.shadow.Transform);
        var steps = Record(130, () => (Place: plant.Offset, Shadow: shadow.Offset, Side: Math.Sign(plant.LocalScale.X)));
        Assert.All(steps, step => Assert.Equal(step.Place, step.Shadow));
        Assert.InRange(steps.Min(step => step.Place.X), 0, float.MaxValue);
        var sides = steps.Where((step, i) => i == 0 || step.Side != steps[i - 1].Side).Select(step => step.Side);
        Assert.Equal([-1, 1, -1, 1], sides.Take(4));
    }

    [Theory]
    [InlineData(FenceType.None, 0, "", 150)]
    [InlineData(FenceType.CornerLeft, 2, "rails_right rails_left", 150)]
    [InlineData(FenceType.CornerTop, 3, "pickets_right pickets_left", 150)]
    [InlineData(FenceType.CornerRight, 7, "arches_left arches_right", 150)]
    [InlineData(FenceType.Centered4, 8, "gilded_right gilded_left gilded_left gilded_right", 150)]
    [InlineData(FenceType.Centered4, 12, "gilded_right gilded_left gilded_left gilded_right", 120)]
    public void TheFenceTypeAndThePlotDecideThePicturesOfAFence(FenceType fence, int group, string pieces, float size)
    {
        var bed = Bed(C1);
        bed.PlantFences(new() { fenceType = FenceType.Centered4, group = 1 });
        bed.PlantFences(new() { fenceType = fence, group = group });
        var shown = new[] { bed.fenceBLI, bed.fenceBRI, bed.fenceFLI, bed.fenceFRI }.Where(piece => piece.Object.ActiveInScene);
        Assert.Equal((pieces, size), (string.Join(' ', shown.Select(piece => Path.GetFileName(piece.Picture!.Name))), bed.fenceBLI.Transform.Size.X));
    }

    /// <summary>Creates a plot's bed with carrots in this layout and with this animation.</summary>
    static SlotAnimations Bed(SeedsImageDensity density, SeedsImageAnimation animation = SeedsImageAnimation.None)
    {
        var bed = Resources.Load<Template>("UI/Garden/Bed")!.Create().Get<SlotAnimations>()!;
        bed.PlantImages(new() { icon = "UI/Plants/carrot_icon", seedsDensity = density, seedsAnimation = animation, seedsAnimationSpeed = 2 });
        return bed;
    }

    /// <summary>Returns position, rotation and scale of each plant on a bed.</summary>
    static List<Matrix4x4> Poses(SlotAnimations bed) => bed.Items.ConvertAll(pair => pair.plant.Transform.ToWorld);

    /// <summary>Reads a value after each frame for this many seconds. Returns all values.</summary>
    static List<T> Record<T>(int seconds, Func<T> read) => [.. Enumerable.Range(0, seconds * Play.FrameRate).Select(_ =>
    {
        Play.Frames(1);
        return read();
    })];
}
