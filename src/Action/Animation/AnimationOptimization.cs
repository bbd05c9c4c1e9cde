namespace Vrex;

/// <summary>Stops every second animation while the camera is far away, to save time.</summary>
public class AnimationOptimization : StaticBehaviour, IAnimationController
{
    /// <summary>Whether animations may be stopped. A stopped character seems to glide, so switch this off where it saves little time.</summary>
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

    /// <summary>Does nothing, since an animator with transitions is never stopped.</summary>
    public void AddAnimator(Component animator) { }

    /// <summary>Runs all animations, or only every second one.</summary>
    /// <param name="value">Whether all of them run.</param>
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
    }

    /// <summary>Subscribes to the main camera. Each scene may have its own. A camera starts near and only tells when that changes.</summary>
    void FollowCamera()
    {
        var present = ExtensionsBase.Instance(StaticType.MainCamera);
        if (present != null && present == camera) return;
        EnableHalfAnimatons(true);
        camera = present;
        camera?.AddSubscriber(this);
    }
}

/// <summary>Saves time by stopping the animations of characters far away.</summary>
public interface IAnimationController : IStatic
{
    /// <summary>Adds an animation that may be stopped while the camera is far away.</summary>
    void AddAnimation(Component animation);
    void RemoveAnimation(Component animation);

    /// <summary>Adds an animator with transitions.</summary>
    void AddAnimator(Component animator);
}
