namespace Vrex;

/// <summary>A visual effect, with the number by which the games show it.</summary>
public class FXEffect : Resource
{
    /// <summary>Whether the effect takes the rotation requested for it. Otherwise it stays upright.</summary>
    public bool rotateEffect = true;
}
