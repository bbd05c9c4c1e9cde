namespace Engine;

/// <summary>Something in the world that is made of flat, unlit pieces of pictures: a sprite, a stroke, a trail or particles.</summary>
public abstract class QuadView : Component
{
    int index;

    /// <summary>Higher ones cover lower ones, whichever is nearer. Of two that are equal and equally far, the younger one covers.</summary>
    public new int Order { get; set; }

    /// <summary>Multiplies the colours of all that it shows.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Those that are on, in no order.</summary>
    internal static List<QuadView> All { get; } = [];

    internal long CreationOrder => base.Order;

    protected override void OnEnabled()
    {
        index = All.Count;
        All.Add(this);
    }

    /// <summary>The last one takes its place, so that a stage of thousands goes quickly.</summary>
    protected override void OnDisabled()
    {
        All[index] = All[^1];
        All[index].index = index;
        All.RemoveAt(All.Count - 1);
    }

    /// <summary>Once a frame, when everything else has moved.</summary>
    internal static void AdvanceAll()
    {
        foreach (var view in All) view.Advance(Clock.Delta);
    }

    private protected virtual void Advance(float seconds) { }

    /// <summary>Once for each camera that sees its layer.</summary>
    internal abstract void Draw(WorldQuads quads);
}
