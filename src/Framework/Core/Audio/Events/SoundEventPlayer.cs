namespace Vrex;

/// <summary>Plays a sound when its object is created, and fades it out when the object is destroyed.</summary>
public class SoundEventPlayer : DescribedBehaviour, ISubscriber
{
    const float FadeTime = 0.5f;

    /// <summary>Sound to play. If null, <see cref="soundGetter"/> is used.</summary>
    public SoundEventBase? soundEvent;
    public SoundGetter soundGetter = new();

    SoundSource? source;
    bool played;

    /// <summary>Plays the sound. Does nothing if it has been played before.</summary>
    public void Play()
    {
        if (played) return;
        source = soundEvent != null ? soundEvent.Play(Transform, Transform.Position) : soundGetter.Play(Transform, Transform.Position);
        played = source != null;
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) Play();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (Sounds != null) Play();
    }

    /// <summary>Forgets the source once the sound is over, since other sounds reuse it.</summary>
    protected override void OnFrame()
    {
        if (source is { IsOver: true }) source = null;
    }

    protected override void OnDestroyed()
    {
        if (source.IsAlive()) Coroutines?.StartStaticCoroutine(this, FadeOut(source));
    }

    static IEnumerator<Wait> FadeOut(SoundSource source)
    {
        var fade = source.Fade(0, FadeTime);
        while (fade.MoveNext()) yield return fade.Current;
        source.Object.Destroy();
    }
}
