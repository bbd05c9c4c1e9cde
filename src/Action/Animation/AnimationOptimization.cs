namespace Vrex;

/// <summary>While the camera is far off, every second clip player stands still, in mid-stride.</summary>
public class AnimationOptimization : StaticBehaviour, IAnimationController
{
    /// <summary>Keep it off where it saves nothing: one sees the figures glide.</summary>
    public bool enableOptimization = true;

    readonly List<Component> animations = [];
    bool allAnimationsEnabled = true;
    IStatic? camera;

    public override StaticType StaticType => StaticType.AnimationController;

    public void AddAnimation(Component animation)
    {
        animations.Add(animation);
        if (enableOptimization) animation.Enabled = allAnimationsEnabled || animations.Count % 2 == 0;
    }

    public void RemoveAnimation(Component animation) => animations.Remove(animation);

    /// <summary>Figures that choose their clips by rules are never stopped.</summary>
    public void AddAnimator(Component animator) { }

    /// <param name="value">True lets all of them run.</param>
    public void EnableHalfAnimatons(bool value)
    {
        if ((!value && !enableOptimization) || value == allAnimationsEnabled) return;
        allAnimationsEnabled = value;
        Log.Info($"Enable all animations: {value}; {animations.Count}".FormatString("color:green"), this);
        for (var i = 0; i < animations.Count; i++) animations[i].Enabled = value || i % 2 == 0;
    }

    public void EnableAllAnimations(bool value)
    {
        foreach (var animation in animations) animation.Enabled = value;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ZoomPercent) EnableHalfAnimatons(parameters.Get<bool>(0));
    }

    protected override void OnFirstFrame()
    {
        Scene.Loaded += FollowCamera;
        FollowCamera();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Scene.Loaded -= FollowCamera;
        camera?.RemoveSubscriber(this);
    }

    /// <summary>A scene may bring a camera of its own, which begins near and tells only when that changes.</summary>
    void FollowCamera()
    {
        var present = ExtensionsBase.Instance(StaticType.MainCamera);
        if (present != null && present == camera) return;
        EnableHalfAnimatons(true);
        camera = present;
        camera?.AddSubscriber(this);
    }
}

/// <summary>Spares the animations of what is far away, by switching their players off.</summary>
public interface IAnimationController : IStatic
{
    void AddAnimation(Component animation);
    void RemoveAnimation(Component animation);
    void AddAnimator(Component animator);
}
