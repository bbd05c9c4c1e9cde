namespace Vrex;

/// <summary>Ends a chain: plays a sound by its number.</summary>
public class SoundEventOneShot : SoundEventBase
{
    public int soundId = -1;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (soundId != -1) return MonoBehaviourBase.Sounds?.Play(soundId, parameters.Get<Vector3>(0));
        Log.Error($"{name} sound is -1!");
        return null;
    }
}
