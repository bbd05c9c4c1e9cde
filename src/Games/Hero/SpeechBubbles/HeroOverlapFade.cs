namespace Vrex.HERO;

/// <summary>Makes a speech bubble transparent while it covers the hero.</summary>
public class HeroOverlapFade : MonoBehaviourBase
{
    const float Faint = 0.2f, FadePerSecond = 10;

    /// <summary>Metres around the hero's middle that must stay visible. Includes a margin for his movement during the fade.</summary>
    static readonly Vector3 reach = new(1.5f, 1.5f, 0);

    public WidgetGroup group = null!;

    protected override void OnFrame() =>
        group.Opacity = Math.Clamp(group.Opacity + (CoversHero() ? -FadePerSecond : FadePerSecond) * Clock.Delta, Faint, 1);

    bool CoversHero()
    {
        if (PlayerData is not { IsDead: false } hero) return false;
        var (min, max) = (InBubble(hero.TransformPlayer.Position - reach), InBubble(hero.TransformPlayer.Position + reach));
        return Transform.Area.Overlap(new(min, max - min)) is { Width: > 0, Height: > 0 };
    }

    Vector2 InBubble(Vector3 world)
    {
        var layer = Transform.Parent!;
        return Transform.FromWorld(layer.PointToWorld(new(layer.Area.Min + world.From3DToUI(MainCamera) * layer.Size, 0))).AsVector2();
    }
}
