namespace Vrex;

/// <summary>Lets the sound come from the object for which it is played, wherever that goes.</summary>
public class SoundEventTranform : SoundEventSimple
{
    protected override void Change(SoundSource source, object?[] parameters)
    {
        source.Transform.SetParent(parameters.Get<Transform>(0), stay: false);
        source.Transform.LocalPosition = Vector3.Zero;
    }
}
