using System.Diagnostics;
using Vrex.CONSOLE;

namespace Vrex.UI;

/// <summary>Shows the shots in the magazine and in reserve.</summary>
public class Ammunition : BattlePanel
{
    /// <summary>Label with the number of shots.</summary>
    public Label shells = null!;

    public override string Description => Object.Name;

    protected override StaticType Sender => StaticType.GameManager;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Choose) ListenTo(parameters.Get<IUnitController>(0));
        if (message == Message.UpdateAmmo && parameters.Get<Settings>(0) is { } settings) Show(settings);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ListenTo(ActionServices.GameManager?.Current.AliveOrNull());
    }

    /// <summary>Subscribes to the unit's weapons directly, since a ship does not pass subscribers on to its gun.</summary>
    void ListenTo(IUnitController? unit)
    {
        foreach (var weapon in unit?.Transform.Object.GetAllBelow<WeaponBehavior>().Where(weapon => !weapon.IsSidearm) ?? [])
        {
            weapon.AddSubscriberToWeapon(this);
            Show(weapon.SettingsContainer.GetSettings());
        }
    }

    void Show(Settings settings)
    {
        shells.Text = settings.ShotsLeft();
        if (Debugger.IsAttached) ColoredDebug.Log($"{Object.Name} [Update Ammo:] {settings}", Object, RichColor.Yellow);
    }
}
