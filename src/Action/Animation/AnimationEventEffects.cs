namespace Vrex;

/// <summary>
/// Handles the animation events of its character. "Sound" and "Effect" carry the id of what is played at the character's
/// feet, "Clear" the name of an animator flag to reset.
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
