namespace Vrex;

/// <summary>Plays the clips of arms whose animator has no transitions. Each request fades to a random clip of the requested kind.</summary>
public class HandsAnimation : Component, IAnimatorSubscriber
{
    const float Delay = 0.25f, Fade = 0.3f;

    public Animator? animation;

    /// <summary>Clips of each kind. If a kind is listed twice, the first entry counts.</summary>
    public AnimationClips[] clips = [];

    public string Description { get => Object.Name; set => Object.Name = value; }

    public void Init() => animation = Get<Animator>();

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.AnimationRequest) return;
        var type = parameters.Get<HandsAnimationType>(0);
        After(Delay, () => TryPlayAnimation(type));
    }

    public void TryPlayAnimation(HandsAnimationType type)
    {
        if (Array.Find(clips, entry => entry.Type == type) is { } entry && entry.Clips.RandomElement() is { } clip) animation?.Play(clip, Fade, entry.Layer);
    }

    protected override void OnFirstFrame() => TryPlayAnimation(HandsAnimationType.Idle);
}

/// <summary>Clips of one kind, and the track on which they play.</summary>
public class AnimationClips
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";

    /// <summary>Index of the animation track on which the clips play.</summary>
    public int Layer { get; set; }
    public HandsAnimationType Type { get; set; } = HandsAnimationType.None;
    public string[] Clips { get; set; } = [];
}
