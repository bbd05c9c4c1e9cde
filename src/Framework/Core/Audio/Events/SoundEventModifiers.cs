namespace Vrex;

/// <summary>Plays the next event after a short delay.</summary>
public class SoundEventDelay : SoundEventSimple
{
    /// <summary>Delay in seconds.</summary>
    public MinMaxRandomize delay = new(0.05f, 0.1f);

    protected override void Change(SoundSource source, object?[] parameters)
    {
        source.Pause();
        MonoBehaviourBase.Coroutines?.StartStaticCoroutine(source, Resume(source));
    }

    IEnumerator<Wait> Resume(SoundSource source)
    {
        yield return Wait.Seconds(delay.Random);
        if (source.IsAlive()) source.Resume();
    }
}

/// <summary>Plays the next event only near the listener.</summary>
public class SoundEventListenerDistance : SoundEventSimple
{
    /// <summary>Largest distance from the listener, in metres.</summary>
    public float distance = 50;

    public override SoundSource? Play(params object?[] parameters)
    {
        if (SoundListener.Current is { } soundListener)
            return Vector3.Distance(parameters.Get<Vector3>(0), soundListener.Transform.Position) > distance ? null : base.Play(parameters);
        Log.Error($"{name} listener is null!");
        return null;
    }
}

/// <summary>Plays the next event's sound in a loop.</summary>
public class SoundEventLoop : SoundEventSimple
{
    protected override void Change(SoundSource source, object?[] parameters) => source.Loop = true;
}

/// <summary>Plays the next event's sound in another mixer group.</summary>
public class SoundEventMixer : SoundEventSimple
{
    public string audioMixerGroup = "effects";

    protected override void Change(SoundSource source, object?[] parameters) => source.Group = audioMixerGroup;
}

/// <summary>Plays the next event only sometimes.</summary>
public class SoundEventProbability : SoundEventSimple
{
    public float probability = 1;

    public override SoundSource? Play(params object?[] parameters) =>
        GameRandom.Effects.NextSingle() < probability ? base.Play(parameters) : null;
}

/// <summary>Plays the next event with a slightly different pitch each time.</summary>
public class SoundEventRandomPitch : SoundEventSimple
{
    public MinMaxRandomize pitch = new(0.95f, 1.05f);

    protected override void Change(SoundSource source, object?[] parameters) => source.Pitch = pitch.Random;
}

/// <summary>Plays the next event only if some time has passed since its last play.</summary>
public class SoundEventTimeAccess : SoundEventSimple
{
    /// <summary>Shortest time between two plays, in seconds.</summary>
    public float timeAccess = 0.125f;

    double lastTime;

    public override SoundSource? Play(params object?[] parameters)
    {
        var now = ExtensionsBase.CurrentTime();
        if (now - lastTime < timeAccess) return null;
        lastTime = now;
        return base.Play(parameters);
    }
}

/// <summary>Attaches the sound to the object for which it is played, so that it moves along.</summary>
public class SoundEventTranform : SoundEventSimple
{
    protected override void Change(SoundSource source, object?[] parameters)
    {
        source.Transform.SetParent(parameters.Get<Transform>(0), stay: false);
        source.Transform.LocalPosition = Vector3.Zero;
    }
}

/// <summary>Plays the next event with a slightly different volume each time.</summary>
public class SoundEventVolume : SoundEventSimple
{
    public MinMaxRandomize volume = new(0.9f, 1);

    protected override void Change(SoundSource source, object?[] parameters) => source.Volume = volume.Random;
}

/// <summary>A range from which a random value is drawn.</summary>
public class MinMaxRandomize
{
    public float min;
    public float max = 1;

    public MinMaxRandomize() { }

    public MinMaxRandomize(float min, float max) => (this.min, this.max) = (min, max);

    /// <summary>A new random value from the range on each access.</summary>
    public float Random => float.Lerp(min, max, GameRandom.Effects.NextSingle());
}
