namespace Vrex;

/// <summary>Plays what the clips of its figure ask for at its feet: the events "Sound" and "Effect" carry a number as their text.</summary>
public class ClipCues : MonoBehaviourBase, IClipListener
{
    public void OnClipEvent(string name, string text)
    {
        if (!int.TryParse(text, out var id)) return;
        if (name == "Sound") Sounds?.Play(id, Transform.Position);
        if (name == "Effect") Effects?.Play(id, Transform.Position, Transform.Rotation);
    }
}
