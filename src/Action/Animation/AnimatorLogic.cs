namespace Vrex;

/// <summary>Base of the animator logics, which does nothing. Each logic overrides the actions for which its models have animations.</summary>
public abstract class AnimatorLogic : IAnimatorLogic
{
    float angularSpeed;
    PController? controller;

    /// <summary>The object that turns; null until the first frame of its <see cref="AnimatorSystemBase"/>.</summary>
    protected Transform? Root { get; private set; }

    public virtual void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters)
    {
        Root = animatorSystemBase.Root;
        angularSpeed = parameters.Get<float>(0);
        controller = parameters.Get<PController>(0) ?? controller;
    }

    public virtual void Init(PController pController) => controller = pController;
    public virtual void Move(Vector3 direction, float speed) { }
    public virtual void Aim(Vector3 point) { }
    public virtual void Hit() { }
    public virtual void Jump(int jumpState) { }
    public virtual void Death() { }
    public virtual void Respawn() { }
    public virtual void Crouch(bool value) { }
    public virtual void Reload(bool value) { }
    public virtual void SetWeapon(int weapon) { }
    public virtual void State(int state) { }
    public virtual void Shoot(int state) { }
    public virtual void Grenade(int state) { }
    public virtual void Climb(bool enable, float direction) { }

    /// <summary>Turns the model towards a point as seen from the unit. The model itself may lag behind its unit.</summary>
    protected void TurnTowardsPoint(Vector3 point)
    {
        if (Root != null) TurnTowards(point - (controller?.Position ?? Root.Position));
    }

    protected void TurnTowards(Vector3 direction) => Root?.TurnTowards(direction, angularSpeed);
}

/// <summary>Logic for characters that only walk and run. The transitions of their animator choose the gait by one speed parameter.</summary>
public class AnimatorPedestrian : AnimatorLogic
{
    Animator? animator;
    float lastSpeed;

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters)
    {
        base.Init(animatorSystemBase, parameters);
        animator = animatorSystemBase.Animator;
    }

    public override void Move(Vector3 direction, float speed)
    {
        if (speed == lastSpeed || animator == null) return;
        lastSpeed = speed;
        animator.Set("Speed_f", speed);
    }

    public override void Aim(Vector3 point) => TurnTowardsPoint(point);
}

/// <summary>Logic for characters whose animator has no transitions. It plays their clips "idle", "walk" and "run" itself.</summary>
public class AnimatorAnimation : AnimatorLogic
{
    const float FastestWalk = 0.5f, Fade = 0.15f;

    Animator? player;

    public override void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters)
    {
        base.Init(animatorSystemBase, parameters);
        player = animatorSystemBase.animation;
    }

    /// <summary>Plays the clip for this speed. It checks which clip is playing, since a character that comes back from a pool has forgotten its clip.</summary>
    public override void Move(Vector3 direction, float speed)
    {
        var clip = speed > FastestWalk ? "run" : speed > 0 ? "walk" : "idle";
        if (player != null && player.CurrentClip() != clip) player.Play(clip, Fade);
    }

    public override void Aim(Vector3 point) => TurnTowardsPoint(point);
}

/// <summary>Translates what a unit does into the animations of one kind of model.</summary>
public interface IAnimatorLogic
{
    void Hit();

    /// <summary>Plays a phase of a jump: 0 for taking off, 1 for falling, 2 for landing, and -1 when the jump is over.</summary>
    void Jump(int jumpState);
    void Death();
    void Respawn();
    void Crouch(bool value);
    void Reload(bool value);

    /// <summary>Makes the character hold a weapon. The number is ignored, since all weapons are held in the same way.</summary>
    void SetWeapon(int weapon);

    /// <summary>Sets the stance of the character: an <see cref="AnimationState"/> as an int.</summary>
    void State(int state);

    /// <summary>Plays a shot: 1 while firing, otherwise 0.</summary>
    void Shoot(int state);

    /// <summary>Plays a throw: 1 as the grenade is prepared, 0 as it is thrown.</summary>
    void Grenade(int state);

    /// <summary>Starts or ends climbing.</summary>
    /// <param name="direction">Direction of the climb, as the model's animations number it.</param>
    void Climb(bool enable, float direction);

    /// <summary>Turns the character towards a point in the world.</summary>
    void Aim(Vector3 point);

    /// <summary>Plays the animation of walking, running or standing.</summary>
    /// <param name="direction">Direction in the world, of any length.</param>
    /// <param name="speed">Share of the full speed, 0 to 1.</param>
    void Move(Vector3 direction, float speed);

    /// <summary>Sets the model to animate. Called in the first frame of the <see cref="AnimatorSystemBase"/>.</summary>
    /// <param name="parameters">Among others, the turning speed as a rate per second, and the controller of the unit.</param>
    void Init(AnimatorSystemBase animatorSystemBase, params object?[] parameters);

    /// <summary>Sets the controller of the unit. A model that lags behind its unit then turns as seen from the unit.</summary>
    void Init(PController pController);
}

/// <summary>Kind of model, by the animations that it has.</summary>
public enum AnimatorLogicType { None = 0, Rifleman = 1, Soldier = 2, Pedestrian = 3, Animation = 4 }
