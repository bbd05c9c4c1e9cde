namespace Vrex;

/// <summary>
/// Does what the clips of its figure ask for. The events "Sound" and "Effect" carry the number of what is played at its feet,
/// and "Clear" the name of a flag that the clip has answered.
/// </summary>
public class AnimationEventEffects : MonoBehaviourBase, IAnimationEventListener
{
    public void OnAnimationEvent(string name, string text)
    {
        if (name == "Clear") Get<Animator>()?.Set(text, false);
        if (!int.TryParse(text, out var id)) return;
        if (name == "Sound") Sounds?.Play(id, Transform.Position);
        if (name == "Effect") Effects?.Play(id, Transform.Position, Transform.Rotation);
    }
}
