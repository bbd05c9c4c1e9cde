namespace Vrex;

/// <summary>Lets a figure that is seen from outside bend to where its unit aims, and keeps its left hand on the weapon.</summary>
public class WeaponHold : Component, ILimbGoals
{
    const string Grip = "Left";

    /// <summary>The share of the way to the aim that it bends in a second, and how much of the aim the waist takes.</summary>
    const float Rate = 25, WaistShare = 0.45f;

    /// <summary>Where the weapons hang.</summary>
    public Transform? mount;

    /// <summary>Joints that no clip moves: one below the chest, and one at the shoulders about which the weapon swings.</summary>
    public Transform? waist, sight;

    /// <summary>The clips that need the left hand for something else.</summary>
    public string[] freeIn = [];

    SimpleController? controller;
    Transform? held, grip;
    float pitch;

    public void OnLimbGoals(Figure figure)
    {
        Bend();
        if (InHand() is var weapon && weapon != held) Take(weapon, figure);
        if (grip.IsAlive() && !IsBusy(figure)) figure.Reach(LimbKind.LeftHand, grip.Position);
        else figure.LetGo(LimbKind.LeftHand);
    }

    void Bend()
    {
        pitch = float.Lerp(pitch, (controller ??= Get<SimpleController>())?.Pitch ?? 0, Math.Min(Rate * Clock.Delta, 1));
        waist?.LocalAngles = new(pitch * WaistShare, 0, 0);
        sight?.LocalAngles = new(pitch, 0, 0);
    }

    void Take(Transform? weapon, Figure figure)
    {
        (held, grip) = (weapon, weapon?.FindRecursively(Grip));
        figure.Set("Melee", weapon?.Object.Get<WeaponBehavior>() is { type: WeaponType.Melee });
    }

    Transform? InHand()
    {
        for (var i = 0; i < mount?.Children.Count; i++)
            if (mount.Children[i].Object is { Active: true, IsGoing: false } weapon && weapon.Get<WeaponBehavior>() is not { IsSidearm: true }) return weapon.Transform;
        return null;
    }

    bool IsBusy(Figure figure)
    {
        for (var track = 0; track < figure.Moves.tracks.Length; track++)
            if (Array.IndexOf(freeIn, figure.Playing(track)) >= 0) return true;
        return false;
    }
}
