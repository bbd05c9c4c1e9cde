namespace Vrex;

/// <summary>Bends a character that is seen from outside to where its unit aims, and keeps its left hand on the weapon.</summary>
public class WeaponIK : Component, ILimbGoals
{
    const string Grip = "Left";

    /// <summary>
    /// <c>Rate</c>: how quickly the character bends to its aim, as a rate per second. <c>WaistShare</c>: share of the aim
    /// that the waist takes.
    /// </summary>
    const float Rate = 32, WaistShare = 0.45f;

    /// <summary>Parent of the character's weapons.</summary>
    public Transform? mount;

    /// <summary>Bones that no animation moves: <c>waist</c> below the chest, and <c>sight</c> at the shoulders, around which the weapon turns.</summary>
    public Transform? waist, sight;

    /// <summary>Left shoulder. It comes forward, by at most <see cref="shoulderGive"/>, if the arm is too short for the grip.</summary>
    public Transform? shoulder;

    /// <summary>Length of the left arm, and how far the shoulder may come forward, in metres.</summary>
    public float armLength, shoulderGive;

    /// <summary>Degrees that the player's own character turns towards the middle of the view, so that its weapon can be seen from behind.</summary>
    public float aimYaw;

    /// <summary>Names of the clips that need the left hand for something else.</summary>
    public string[] freeHandClips = [];

    SimpleController? controller;
    Transform? held, grip;
    Vector3 shoulderAtRest;
    float pitch;

    public void OnLimbGoals(Animator animator)
    {
        Bend();
        if (InHand() is var weapon && weapon != held) Take(weapon, animator);
        shoulder?.LocalPosition = shoulderAtRest;
        if (grip.IsAlive() && !IsBusy(animator)) Reach(animator, grip.Position);
        else animator.StopReaching(LimbKind.LeftHand);
    }

    protected override void OnCreated() => shoulderAtRest = shoulder?.LocalPosition ?? default;

    void Reach(Animator animator, Vector3 point)
    {
        animator.Reach(LimbKind.LeftHand, point);
        if (shoulder == null) return;
        var way = point - shoulder.Position;
        if (way.Length() - armLength is > 0 and var missing) shoulder.Position += Vector3.Normalize(way) * Math.Min(missing, shoulderGive);
    }

    void Bend()
    {
        pitch = float.Lerp(pitch, (controller ??= Get<SimpleController>())?.Pitch ?? 0, Clock.SmoothingFactor(Rate));
        var yaw = controller is { IsMine: true } ? aimYaw : 0;
        waist?.LocalAngles = new(pitch * WaistShare, yaw, 0);
        sight?.LocalAngles = new(pitch, yaw, 0);
    }

    void Take(Transform? weapon, Animator animator)
    {
        held = weapon;
        grip = weapon?.FindRecursively(Grip);
        animator.Set("Melee", weapon?.Object.Get<WeaponBehavior>() is { type: WeaponType.Melee });
    }

    Transform? InHand()
    {
        for (var i = 0; i < mount?.Children.Count; i++)
            if (mount.Children[i].Object is { Active: true, IsBeingDestroyed: false } weapon && weapon.Get<WeaponBehavior>() is not { IsSidearm: true }) return weapon.Transform;
        return null;
    }

    bool IsBusy(Animator animator)
    {
        for (var track = 0; track < animator.Animations.tracks.Length; track++)
            if (Array.IndexOf(freeHandClips, animator.CurrentClip(track)) >= 0) return true;
        return false;
    }
}
