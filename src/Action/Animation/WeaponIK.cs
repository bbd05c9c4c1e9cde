namespace Vrex;

/// <summary>Lets a figure that is seen from outside bend to where its unit aims, and keeps its left hand on the weapon.</summary>
public class WeaponIK : Component, ILimbGoals
{
    const string Grip = "Left";

    /// <summary>The share of the way to the aim that it bends in a second, and how much of the aim the waist takes.</summary>
    const float Rate = 25, WaistShare = 0.45f;

    /// <summary>Where the weapons hang.</summary>
    public Transform? mount;

    /// <summary>Joints that no clip moves: one below the chest, and one at the shoulders about which the weapon swings.</summary>
    public Transform? waist, sight;

    /// <summary>The left one. It comes forward, by at most its give, where the arm alone is too short for the grip.</summary>
    public Transform? shoulder;
    public float armLength, shoulderGive;

    /// <summary>Degrees that the player's own figure turns towards the middle of the view, so that its weapon shows from behind.</summary>
    public float aimYaw;

    /// <summary>The clips that need the left hand for something else.</summary>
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
        pitch = float.Lerp(pitch, (controller ??= Get<SimpleController>())?.Pitch ?? 0, Math.Min(Rate * Clock.Delta, 1));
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
