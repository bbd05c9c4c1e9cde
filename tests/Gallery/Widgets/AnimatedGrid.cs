using ZuTools;

namespace Gallery;

/// <summary>Fills its object with copies of a view that play the same animation one after the other.</summary>
public sealed class AnimatedGrid : Component
{
    public int columns, rows;
    public Template? view;

    protected override void OnFirstFrame()
    {
        var cell = Transform.Size / new Vector2(columns, rows);
        for (var i = 0; i < columns * rows; i++)
        {
            var one = view!.Create(Transform).Get<ZuView>()!;
            one.index = i;
            one.Rect.Offset = new Vector2(i % columns + 0.5f, i / columns + 0.5f) * cell - Transform.Size / 2;
            one.PlayAnimation(UIAnimationEvent.Open);
        }
    }
}
