namespace Vrex.UI;

/// <summary>Frame around the screen that becomes more visible as the player loses hit points.</summary>
public class PanelDamage : BattlePanel
{
    public Image damageImage = null!;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ParameterChanged || parameters.Get<SettingName>(0) != SettingName.HP) return;
        var left = new Clamper(parameters.Get<float>(0), parameters.Get<float>(1)).Percent;
        damageImage.Color = damageImage.Color.SetAlpha(Math.Clamp(1 - left, 0, 1));
    }
}
