namespace Vrex;

/// <summary>An effect with the number by which the games ask for it.</summary>
public class FXEffect : Resource
{
    /// <summary>Whether it turns as it is asked to, or stays upright.</summary>
    public bool rotateEffect = true;
}
