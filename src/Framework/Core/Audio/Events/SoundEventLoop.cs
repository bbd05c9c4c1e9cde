namespace Vrex;

/// <summary>Lets the sound begin again whenever it is over.</summary>
public class SoundEventLoop : SoundEventSimple
{
    protected override void Change(SoundSource source, object?[] parameters) => source.Loop = true;
}
