using ZuTools;

namespace Vrex.UI.FARM;

/// <summary>Sets targets of animations that are only known while the game runs.</summary>
public static class ZuViewExtensions
{
    /// <summary>Sets the target of the first move in an animation set.</summary>
    /// <param name="set">The animation set to change.</param>
    /// <param name="to">Target position.</param>
    public static void MoveWith(this ZuView view, UIAnimationEvent set, Vector2 to) =>
        view.GetSet(set)!.SetValueForFirst(ZuAnimation.Type.Move, new(to, 0, 0));
}
