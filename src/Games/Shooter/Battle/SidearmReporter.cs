namespace Vrex;

/// <summary>Sits on a weapon with a key of its own, and tells the screen whenever the player has more or fewer of it.</summary>
public class SidearmReporter : Component
{
    public Message message = Message.GrenadesUse;

    /// <summary>The picture beside the countdown over one that was thrown.</summary>
    public string icon = "";

    int told = -1;

    protected override void OnFrame()
    {
        if (Get<WeaponBehavior>() is not { Holder.IsMine: true } weapon) return;
        var settings = weapon.SettingsContainer.GetSettings();
        var reloads = settings.ValueOf(SettingName.Cooldown) >= 0;
        var left = (int)(settings.ValueOf(SettingName.Cage) + (reloads ? settings.ValueOf(SettingName.Ammunition) : 0));
        if (left == told) return;
        var thrown = left < told && weapon.type == WeaponType.Shell ? LastThrownBy(weapon.PerformerId) : null;
        told = left;
        // The screen is told the count before a use, and takes one off.
        SendToUI(message, left + 1, (int)settings.ValueOf(SettingName.LifeTime), icon, thrown);
    }

    static Transform? LastThrownBy(int performerId) =>
        Scene.FindComponents<ShellBehavior>().FindLast(shell => shell.Type == ShellType.PhysicsGrenade && shell.PerformerId == performerId)?.Transform;
}
