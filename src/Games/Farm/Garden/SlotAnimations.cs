namespace Vrex.UI.FARM;

/// <summary>The animated plants on a plot and the fence around them.</summary>
public class SlotAnimations : UIBase
{
    /// <summary>Opacity of the plants' shadows on soil and on water.</summary>
    const float ShadowOnSoil = 0.6f, ShadowOnWater = 0.2f;
    const float FenceSize = 150, SmallFenceSize = 120;

    /// <summary>Template of one copy of a plant, with a <see cref="PlantPair"/>.</summary>
    public Template plantRect = null!;
    public Transform plantsParent = null!;

    /// <summary>Shadow of the fence's back left part, and parent of that part.</summary>
    public Image fenceBL = null!;

    /// <summary>Shadow of the fence's back right part, and parent of that part.</summary>
    public Image fenceBR = null!;

    /// <summary>Shadow of the fence's front left part, and parent of that part.</summary>
    public Image fenceFL = null!;

    /// <summary>Shadow of the fence's front right part, and parent of that part.</summary>
    public Image fenceFR = null!;

    /// <summary>Back left part of the fence.</summary>
    public Image fenceBLI = null!;

    /// <summary>Back right part of the fence.</summary>
    public Image fenceBRI = null!;

    /// <summary>Front left part of the fence.</summary>
    public Image fenceFLI = null!;

    /// <summary>Front right part of the fence.</summary>
    public Image fenceFRI = null!;

    /// <summary>Plant shown from the start, for a plot that is only displayed. Null in the game.</summary>
    public ReferencePlant? sample;

    ReferencePlant plant = null!;

    /// <summary>The copies on the plot, from back to front. Copies that sit on another one are not included.</summary>
    public List<PlantPair> Items { get; } = [];

    /// <summary>Adds the copies of a plant to the plot.</summary>
    public void PlantImages(ReferencePlant plant)
    {
        this.plant = plant;
        foreach (var copy in Layout())
        {
            var pair = CloneImage(plant.seedsAnimation, copy.Index, copy.Place, copy.Scale, animate: !copy.IsAttached, plantReady: null, addToItems: !copy.IsAttached);
            if (copy.IsAttached) pair.AttachTo(Items[^1]);
        }
    }

    /// <summary>Creates another copy of the current plant, or adds a motion to an existing copy.</summary>
    /// <param name="anim">Motion of the copy.</param>
    /// <param name="index">Index of the copy in its layout.</param>
    /// <param name="pos">Position on the plot.</param>
    /// <param name="scale">Scale of the copy.</param>
    /// <param name="animate">Whether the copy moves by itself.</param>
    /// <param name="plantReady">Existing copy that only gets another motion, or null to create one.</param>
    /// <param name="addToItems">Whether a new copy is added to <see cref="Items"/>.</param>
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

    /// <summary>Shows the fence that belongs to a plant.</summary>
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

    /// <summary>Removes all plants and the fence.</summary>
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

    /// <summary>Returns the layout of the plant. Uses a single copy if there is none, because a plot without plants could never be harvested.</summary>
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

/// <summary>One copy of a plant with its shadow. The pair stays in place, while the two images move within it.</summary>
public class PlantPair : Component
{
    public Image plant = null!, shadow = null!;

    public Transform Rect => Transform;

    /// <summary>Turns the copy to a side.</summary>
    /// <param name="side">1 for the direction in which it was drawn, -1 for the opposite one.</param>
    public void Face(int side)
    {
        Face(plant.Transform, side);
        Face(shadow.Transform, side);
    }

    public void Flip() => Face(plant.Transform.LocalScale.X < 0 ? 1 : -1);

    /// <summary>Places the copy on another one and lets it move with that one.</summary>
    public void AttachTo(PlantPair carrier)
    {
        Rect.SetParent(carrier.plant.Transform);
        Rect.LocalRotation = Quaternion.Identity;
    }

    static void Face(Transform image, int side) => image.LocalScale = image.LocalScale with { X = Math.Abs(image.LocalScale.X) * side };
}
