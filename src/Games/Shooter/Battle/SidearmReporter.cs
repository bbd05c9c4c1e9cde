using Vrex.UI;

namespace Vrex;

/// <summary>Tells the screen whenever the player's number of grenades or turrets changes. Belongs on the weapon.</summary>
public class SidearmReporter : Component
{
    /// <summary>Message that carries the number to the screen.</summary>
    public Message message = Message.GrenadesUse;

    /// <summary>Path of the picture beside the countdown over a thrown grenade.</summary>
    public string icon = "";

    int told = -1;

    protected override void OnFrame()
    {
        if (Get<WeaponBehavior>() is not { Holder.IsMine: true } weapon) return;
        var settings = weapon.SettingsContainer.GetSettings();
        var left = settings.UsesLeft();
        if (left == told) return;
        var thrown = left < told && weapon.type == WeaponType.Shell ? LastThrownBy(weapon.PerformerId) : null;
        told = left;
        // The screen expects the number before the use, and subtracts one.
        SendToUI(message, left + 1, (int)settings.ValueOf(SettingName.LifeTime), icon, thrown);
    }

    static Transform? LastThrownBy(int performerId) =>
        Scene.FindComponents<ShellBehavior>().FindLast(shell => shell.Type == ShellType.PhysicsGrenade && shell.PerformerId == performerId)?.Transform;
}
