namespace Vrex;

/// <summary>Fades sounds in and out.</summary>
static class FadeExtensions
{
    /// <summary>Changes the volume evenly to a new one, over some seconds of real time, since sounds also go on while the game is paused. Stops the source if the new volume is 0.</summary>
    public static IEnumerator<Wait> Fade(this SoundSource source, float volume, float seconds)
    {
        var from = source.Volume;
        for (var passed = 0f; passed < seconds; passed += Clock.RealDelta)
        {
            source.Volume = float.Lerp(from, volume, passed / seconds);
            yield return Wait.NextFrame;
            if (!source.IsAlive()) yield break;
        }
        source.Volume = volume;
        if (volume == 0) source.Stop();
    }
}
