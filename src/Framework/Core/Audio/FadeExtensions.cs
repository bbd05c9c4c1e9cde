namespace Vrex;

/// <summary>Lets sounds come and go.</summary>
static class FadeExtensions
{
    /// <summary>Brings the volume evenly from where it is to another; once nothing is heard, the source stops.</summary>
    public static IEnumerator<Wait> Fade(this SoundSource source, float volume, float seconds)
    {
        var from = source.Volume;
        for (var passed = 0f; passed < seconds; passed += Clock.Delta)
        {
            source.Volume = float.Lerp(from, volume, passed / seconds);
            yield return Wait.NextFrame;
            if (!source.IsAlive()) yield break;
        }
        source.Volume = volume;
        if (volume == 0) source.Stop();
    }
}
