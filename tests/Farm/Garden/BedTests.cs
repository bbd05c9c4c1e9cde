/*
 * Checks beds of plants without the garden around them: how many copies a density lays out, how
 * they are mirrored, how motions move them and which fence pieces appear. Bed creates a new bed
 * from its template and plants carrots on it, Watch then plays frame by frame and records a value
 * after each, and Poses takes a snapshot to compare with a later one. The beds run in a game
 * without a screen, which must be open before they are made and whose error list some tests read.
 * A last, separate class checks that the gallery loads without errors.
 */
using static Vrex.FARM.SeedsImageAnimation;
using static Vrex.FARM.SeedsImageDensity;

namespace Farm.Tests;

/// <summary>Layouts, motions and fences, on a bed by itself.</summary>
public sealed class BedTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each case, so every case has its own game,
    /// which Dispose closes.
    /// </summary>
    readonly FarmGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(C1, 1, 1)]
    [InlineData(C17, 16, 16)]
    [InlineData(C24, 24, 24)]
    [InlineData(C63, 6, 9)]
    [InlineData(C66, 12, 12)]
    [InlineData(C641, 10, 10)]
    public void ALayoutListsItsCopiesButNotThoseThatRide(SeedsImageDensity density, int listed, int seen)
    {
        // Copies that ride are nested deeper, so they are missing from Items and from the direct
        // children but found by GetAllBelow. C63 lists 6 and shows 9, so 3 ride. The number in a
        // name is not the count: C17 has 16 copies.
        var bed = Bed(density);
        Assert.Equal((listed, listed, seen), (bed.Items.Count, bed.plantsParent.Children.Count, bed.Object.GetAllBelow<PlantPair>().Count));
    }

    [Theory]
    [InlineData(C2, "++ -+ --")]
    [InlineData(C3, "++- -++")]
    [InlineData(C31, "++- --+")]
    [InlineData(C121, "+++ ++- +-+ +--")]
    [InlineData(C1004, "+++- +-++")]
    public void CopiesAreMirroredOnlyInTheWaysOfTheirLayout(SeedsImageDensity density, string ways)
    {
        // Mirroring varies from bed to bed, so 40 beds are sampled to meet each way. A way has one
        // sign per copy, with a minus for a mirrored one: in C31 the first two always agree and
        // the third is opposite. Ordinal order puts plus before minus, and the expected ways must
        // be written in that order.
        var seen = Enumerable.Range(0, 40).Select(_ => string.Concat(Bed(density).Items.Select(pair => pair.plant.Transform.LocalScale.X < 0 ? '-' : '+')));
        Assert.Equal(ways.Split(' '), seen.Distinct().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void OnlyThreeDensitiesHaveNoLayoutAndThoseShowOneCopy()
    {
        foreach (var density in Enum.GetValues<SeedsImageDensity>())
        {
            // Counted anew for each density, as the log keeps the errors of the earlier beds.
            var errors = game.Errors.Count();
            var bed = Bed(density);
            var lacking = density is SeedsImageDensity.None or C16 or C661;
            // The density stands on both sides only so that a failure names it.
            Assert.Equal((density, lacking ? 1 : 0), (density, game.Errors.Count() - errors));
            // Works in both directions: C1 and the three without a layout must have one copy, and
            // the others must not.
            Assert.True((lacking || density == C1) == (bed.Items.Count == 1), $"{bed.Items.Count} copies for {density}");
        }
    }

    [Fact]
    public void ACopyThatStandsStillCanBeGivenAMotionLater()
    {
        var bed = Bed(C1);
        // With animate false the motion is not started, although Jumping is passed, so the offset
        // has a single value for a whole second.
        var pair = bed.CloneImage(Jumping, 1, new(40, 20), Vector2.One, animate: false, plantReady: null, addToItems: true);
        Assert.Single(Watch(1, () => pair.plant.Transform.Offset).Distinct());

        // Passing the existing pair gives it the motion instead of making a copy: the list stays
        // at 2, and the place stays at (40, 20) although zero is passed. The motion moves the
        // plant inside the pair, not the pair itself.
        Assert.Same(pair, bed.CloneImage(Jumping, 1, Vector2.Zero, Vector2.Zero, animate: true, plantReady: pair, addToItems: true));
        Assert.InRange(Watch(1, () => pair.plant.Transform.Offset).Distinct().Count(), 2, int.MaxValue);
        Assert.Equal((2, new Vector2(40, 20)), (bed.Items.Count, pair.Rect.Offset));
    }

    [Fact]
    public void EveryMotionGoesOnAndOnAndEndsWithItsCopies()
    {
        var beds = Enum.GetValues<SeedsImageAnimation>().ToDictionary(motion => motion, motion => Bed(C4, motion));
        // Two minutes pass first, so that a motion that runs only a limited number of times would
        // have stopped and would appear beside None below.
        RunningGame.Wait(120);
        var before = beds.ToDictionary(bed => bed.Key, bed => Poses(bed.Value));
        Play.Wait(0.23);
        Assert.Equal([SeedsImageAnimation.None], beds.Keys.Where(motion => Poses(beds[motion]).SequenceEqual(before[motion])));

        // Collected before Clear, while the beds still list their copies. Afterwards the plants
        // must hold exactly the same pose for a second, or a motion would still be moving them.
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
    public void AMotionGoesAsFarInItsTenthRoundAsItShould(SeedsImageAnimation motion, float angle, float hop, float lowest, float tallest)
    {
        var plant = Bed(C1, motion).Items[0].plant.Transform;
        RunningGame.Wait(60);
        // For a turn about Z, the quaternion's Z is the sine of half the angle, so 0.0872 gives 10
        // degrees. The absolute value makes swings to both sides count.
        var poses = Watch(12, () => (Angle: Math.Abs(float.RadiansToDegrees(2 * MathF.Asin(plant.LocalRotation.Z))), Hop: plant.Offset.Y, Height: plant.LocalScale.Y));
        Assert.Equal(angle, poses.Max(pose => pose.Angle), 0.1);
        Assert.Equal(hop, poses.Max(pose => pose.Hop), 0.5);
        Assert.Equal(lowest, poses.Min(pose => pose.Height), 0.005);
        Assert.Equal(tallest, poses.Max(pose => pose.Height), 0.005);
    }

    [Fact]
    public void WhatIsAddedSwaysAFifthFasterOrSlowerAtMost()
    {
        var bed = Bed(C1);
        // The copies are first made without a motion; the second pass hands each one back as
        // ready, which starts its motion.
        var runners = Enumerable.Range(0, 30).Select(_ => Copy(SeedsImageAnimation.None, null)).ToList();
        foreach (var runner in runners) Copy(RunRndDelayed, runner);
        var heights = Watch(2, () => runners.ConvertAll(runner => runner.plant.Transform.LocalScale.Y));
        // The index of a runner's tallest frame divided by the frame rate is the time of its peak
        // in seconds. That is one second, a fifth more or less, with 0.02 to spare.
        Assert.All(runners.Index(), runner => Assert.InRange(heights.Index().MaxBy(frame => frame.Item[runner.Index]).Index / (double)Play.FrameRate, 0.78, 1.22));

        PlantPair Copy(SeedsImageAnimation motion, PlantPair? ready) =>
            bed.CloneImage(motion, 0, Vector2.Zero, Vector2.One, animate: ready != null, plantReady: ready, addToItems: true);
    }

    [Theory]
    [InlineData(JumpBounceSwing, C6, "xxxx..")]
    [InlineData(JumpBounceJSwing, C6, "xxxx..")]
    [InlineData(CrazyChild, C4, "xx..")]
    [InlineData(CrazyChild, C66, "xxxx........")]
    public void AMotionOfSeveralPartsHasNoneForLaterCopies(SeedsImageAnimation motion, SeedsImageDensity density, string moving)
    {
        var plants = Bed(density, motion).Items.ConvertAll(pair => pair.plant.Transform);
        var before = plants.ConvertAll(plant => plant.ToWorld);
        Play.Wait(0.4);
        // One sign per copy in the order of the list, x for moved and a dot for still. The number
        // of moving copies depends on the layout too: CrazyChild moves 2 of 4 in C4 but 4 of 12 in
        // C66.
        Assert.Equal(moving, string.Concat(plants.Select((plant, i) => plant.ToWorld == before[i] ? '.' : 'x')));
    }

    [Theory]
    [InlineData(Walk2Bounce)]
    [InlineData(RunRndDelayed)]
    public void AWalkerGoesTowardsTheMiddleWithItsShadowAndTurnsAtEachEnd(SeedsImageAnimation motion)
    {
        var pair = Bed(C4, motion).Items[2];
        var (plant, shadow) = (pair.plant.Transform, pair.shadow.Transform);
        var steps = Watch(130, () => (Place: plant.Offset, Shadow: shadow.Offset, Side: Math.Sign(plant.LocalScale.X)));
        Assert.All(steps, step => Assert.Equal(step.Place, step.Shadow));
        Assert.InRange(steps.Min(step => step.Place.X), 0, float.MaxValue);
        // Keeps only the frames in which the facing changes, plus the first. The walker must start
        // mirrored and turn at least three times within the 130 seconds.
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
    public void AFenceHasThePiecesOfItsKindInTheLookOfItsPlot(FenceType fence, int group, string pieces, float size)
    {
        var bed = Bed(C1);
        // Plants a different fence first, so that pieces or pictures left from it would show in
        // the result. With None, all four pieces must disappear again.
        bed.PlantFences(new() { fenceType = FenceType.Centered4, group = 1 });
        bed.PlantFences(new() { fenceType = fence, group = group });
        var shown = new[] { bed.fenceBLI, bed.fenceBRI, bed.fenceFLI, bed.fenceFRI }.Where(piece => piece.Object.ActiveInScene);
        Assert.Equal((pieces, size), (string.Join(' ', shown.Select(piece => Path.GetFileName(piece.Picture!.Name))), bed.fenceBLI.Transform.Size.X));
    }

    static SlotAnimations Bed(SeedsImageDensity density, SeedsImageAnimation motion = SeedsImageAnimation.None)
    {
        var bed = Resources.Load<Template>("UI/Garden/Bed")!.Create().Get<SlotAnimations>()!;
        bed.PlantImages(new() { icon = "UI/Plants/carrot_icon", seedsDensity = density, seedsAnimation = motion, seedsAnimationSpeed = 2 });
        return bed;
    }

    /// <summary>
    /// Copies the matrices, so the list keeps the old poses while the plants move on.
    /// </summary>
    static List<Matrix4x4> Poses(SlotAnimations bed) => bed.Items.ConvertAll(pair => pair.plant.Transform.ToWorld);

    /// <summary>
    /// Plays a frame before each look, so the first value is already one frame old. The list is
    /// filled at once; a lazy sequence would play the frames only when it is read, and again at
    /// each reading.
    /// </summary>
    static List<T> Watch<T>(int seconds, Func<T> look) => [.. Enumerable.Range(0, seconds * Play.FrameRate).Select(_ =>
    {
        Play.Frames(1);
        return look();
    })];
}

/// <summary>
/// Needs no game of its own, and a failure prints the errors found.
/// </summary>
public class GalleryTests
{
    [Fact]
    public void TheGalleryShowsWithoutAnError() => Assert.Empty(ContentFiles.ErrorsInGallery("farm"));
}
