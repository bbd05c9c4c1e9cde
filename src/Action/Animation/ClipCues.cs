namespace Vrex;

/// <summary>
/// Does what the clips of its figure ask for. The events "Sound" and "Effect" carry the number of what is played at its feet,
/// and "Clear" the name of a flag that the clip has answered.
/// </summary>
public class ClipCues : MonoBehaviourBase, IClipListener
{
    public void OnClipEvent(string name, string text)
    {
        if (name == "Clear") Get<Figure>()?.Set(text, false);
        if (!int.TryParse(text, out var id)) return;
        if (name == "Sound") Sounds?.Play(id, Transform.Position);
        if (name == "Effect") Effects?.Play(id, Transform.Position, Transform.Rotation);
    }
}
