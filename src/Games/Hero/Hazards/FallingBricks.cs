namespace Vrex.HERO;

/// <summary>Row of bricks that fall one by one, from left to right, once the hero has touched it. All children must be bricks.</summary>
public class FallingBricks : Land, ITriggerListener
{
    /// <summary>Metres by which the trigger zone is higher than a brick. It reaches slightly above the bricks, so that the hero touches it when he lands.</summary>
    const float ZoneExtra = 0.7f;

    /// <summary>Vertical centre of the trigger zone.</summary>
    const float ZoneMiddle = -0.4f;

    /// <summary>Vertical centre of each brick's collider.</summary>
    const float BrickMiddle = -0.35f;

    /// <summary>Seconds before the first brick falls, and between two bricks.</summary>
    public float firstBrickFallDelay, bricksFallDelay;

    /// <summary>Factor for the gravity of a falling brick.</summary>
    public float bricksGravityScale;
    public SoundEventBase? fallSound;

    /// <summary>The bricks in the order in which they fall.</summary>
    public List<Transform> Bricks => [.. Transform.Children.OrderBy(brick => brick.Position.X)];

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) StartRoutine(Crumble());
    }

    /// <summary>Fits the trigger zone to the bricks.</summary>
    public void SetData()
    {
        var boxes = Bricks.ConvertAll(brick => brick.Object.Get<Collider2D>());
        if (boxes is not [{ } first, ..] || boxes[^1] is not { } last || Get<Collider2D>() is not { } zone)
        {
            Log.Error("A row of bricks needs a box of its own, and one on its first and on its last brick", this);
            return;
        }
        var (left, right) = (first.Transform.LocalPosition.X, last.Transform.LocalPosition.X);
        zone.Size = new(right - left + (first.Size.X + last.Size.X) / 2, first.Size.Y + ZoneExtra);
        zone.Centre = new((left + right) / 2, ZoneMiddle);
        foreach (var box in boxes) box?.Centre = new(0, BrickMiddle);
    }

    protected override void OnFirstFrame() => SetData();

    IEnumerator<Wait> Crumble()
    {
        yield return Wait.Seconds(firstBrickFallDelay);
        foreach (var brick in Bricks)
        {
            if (brick.Object.Get<Body2D>() is { Kind: BodyKind2D.Kinematic } waiting) Drop(waiting);
            yield return Wait.Seconds(bricksFallDelay);
        }
    }

    void Drop(Body2D brick)
    {
        brick.Get<IslandSpriteRandomiser>()?.OnFallingStart();
        brick.Kind = BodyKind2D.Dynamic;
        brick.GravityScale = bricksGravityScale;
        brick.IsFixedInX = true;
        fallSound?.Play(brick.Transform.Position);
    }
}
