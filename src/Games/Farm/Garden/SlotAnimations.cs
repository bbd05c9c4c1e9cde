namespace Vrex.UI.FARM;

/// <summary>What stands on a plot: the crowd of its plant's copies, each moving in its way, and the fence round them.</summary>
public class SlotAnimations : UIBase
{
    const float ShadowOnSoil = 0.6f, ShadowOnWater = 0.2f;
    const float FenceSize = 150, SmallFenceSize = 120;

    /// <summary>Has a <see cref="PlantPair"/>.</summary>
    public Template plantRect = null!;
    public Transform plantsParent = null!;

    /// <summary>The shadows of the fence's pieces, back and front, left and right. Each carries its piece.</summary>
    public Image fenceBL = null!, fenceBR = null!, fenceFL = null!, fenceFR = null!;
    public Image fenceBLI = null!, fenceBRI = null!, fenceFLI = null!, fenceFRI = null!;

    /// <summary>Stands here from the start, for a bed that is only to be looked at.</summary>
    public ReferencePlant? sample;

    ReferencePlant plant = null!;

    /// <summary>From back to front; without those that ride on another.</summary>
    public List<PlantPair> Items { get; } = [];

    /// <summary>Adds a crowd to whatever stands here.</summary>
    public void PlantImages(ReferencePlant plant)
    {
        this.plant = plant;
        foreach (var copy in Layout())
        {
            var pair = CloneImage(plant.seedsAnimation, copy.Index, copy.Place, copy.Scale, animate: !copy.IsAttached, plantReady: null, addToItems: !copy.IsAttached);
            if (copy.IsAttached) pair.AttachTo(Items[^1]);
        }
    }

    /// <summary>Makes one more copy of the plant that was last laid out.</summary>
    /// <param name="plantReady">A copy that only gets the motion, on top of those that it has.</param>
    public PlantPair CloneImage(SeedsImageAnimation anim, int index, Vector2 pos, Vector2 scale, bool animate, PlantPair? plantReady, bool addToItems)
    {
        var pair = plantReady ?? CreatePair(pos, scale);
        if (plantReady is null && addToItems) Items.Add(pair);
        if (!animate) return pair;
        var motion = new IdleMotion(pair, (float)plant.seedsAnimationSpeed / 2, (float)plant.SpriteAnimationPower, index);
        if (plantReady is null) motion.Start(anim);
        else motion.Add(anim);
        return pair;
    }

    public void PlantFences(ReferencePlant plant)
    {
        var band = plant.group switch { < 3 => 0, < 6 => 1, < 8 => 2, _ => 3 };
        if (GetRefs<ReferencePlants>(ReferenceType.Plants)!.fencesSprites.ElementAtOrDefault(band) is not { } left) return;
        var right = left.Replace("left", "right");
        var size = plant is { fenceType: FenceType.Centered4, group: not (0 or 2 or 6 or 8) } ? SmallFenceSize : FenceSize;
        var places = PlacesOf(plant.fenceType);
        Put(fenceBL, fenceBLI, right, places.BL);
        Put(fenceBR, fenceBRI, left, places.BR);
        Put(fenceFL, fenceFLI, left, places.FL);
        Put(fenceFR, fenceFRI, right, places.FR);

        void Put(Image shadow, Image piece, string path, Vector2? place)
        {
            (shadow.Picture, piece.Picture) = (Resources.Load<Picture>(path + "_shadow"), Resources.Load<Picture>(path));
            shadow.Object.Active = place != null;
            shadow.Transform.Offset = place ?? default;
            shadow.Transform.Size = new(size);
        }
    }

    /// <summary>Leaves the bare ground.</summary>
    public void Clear()
    {
        foreach (var pair in Items) pair.Object.Destroy();
        Items.Clear();
        foreach (var fence in new[] { fenceBL, fenceBR, fenceFL, fenceFR }) fence.Object.Active = false;
    }

    protected override void OnFirstFrame()
    {
        if (sample == null) return;
        PlantImages(sample);
        PlantFences(sample);
    }

    /// <summary>A plot without a copy could never be harvested.</summary>
    IEnumerable<PlantCopy> Layout()
    {
        if (PlantLayouts.Of(plant.seedsDensity) is { } layout) return layout;
        Log.Error($"{plant.id}: there is no layout {plant.seedsDensity}.", this);
        return PlantLayouts.Of(SeedsImageDensity.C1)!;
    }

    PlantPair CreatePair(Vector2 place, Vector2 scale)
    {
        var pair = plantRect.Create(plantsParent).Get<PlantPair>()!;
        pair.Rect.Offset = place;
        pair.plant.Picture = Resources.Load<Picture>(plant.icon);
        pair.shadow.Picture = Resources.Load<Picture>(plant.Shadow);
        pair.shadow.Color = Color.White.Fade(plant.water ? ShadowOnWater : ShadowOnSoil);
        pair.plant.Transform.LocalScale = pair.shadow.Transform.LocalScale = new(scale * (float)plant.seedsScale, 1);
        return pair;
    }

    static FencePlaces PlacesOf(FenceType fence) => fence switch
    {
        FenceType.CornerBot => new(FL: new(-70, -30), FR: new(110, -30)),
        FenceType.CornerLeft => new(BL: new(-100, 64), FL: new(-100, 0)),
        FenceType.CornerTop => new(BL: new(-60, 80), BR: new(100, 60)),
        FenceType.CornerRight => new(BR: new(145, 54), FR: new(145, 0)),
        FenceType.Centered4 => new(new(-66, 70), new(100, 60), new(-70, -30), new(110, -30)),
        _ => default,
    };

    readonly record struct FencePlaces(Vector2? BL = null, Vector2? BR = null, Vector2? FL = null, Vector2? FR = null);
}

/// <summary>One copy of a plant, with its shadow. The pair stays in its place; the two images move in it.</summary>
public class PlantPair : Component
{
    public Image plant = null!, shadow = null!;

    public Transform Rect => Transform;

    /// <param name="side">1 as it is drawn, -1 mirrored.</param>
    public void Face(int side)
    {
        Face(plant.Transform, side);
        Face(shadow.Transform, side);
    }

    public void Flip() => Face(plant.Transform.LocalScale.X < 0 ? 1 : -1);

    /// <summary>From now on it moves with the other one.</summary>
    public void AttachTo(PlantPair carrier)
    {
        Rect.SetParent(carrier.plant.Transform);
        Rect.LocalRotation = Quaternion.Identity;
    }

    static void Face(Transform image, int side) => image.LocalScale = image.LocalScale with { X = Math.Abs(image.LocalScale.X) * side };
}
