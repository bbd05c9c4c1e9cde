namespace Vrex.UI;

/// <summary>Shows how many grenades and turrets the player has left, and a countdown over each one that he uses.</summary>
public class InteractiveItemController : SenderBehaviour, ISubscriber
{
    static readonly Color spent = new(1, 0, 0);

    /// <summary>Pictures of a grenade and a turret. They turn red when the last one is used.</summary>
    public Image grenadeImage = null!, turretImage = null!;

    /// <summary>Numbers of grenades and turrets that are left.</summary>
    public Label grenadeCount = null!, turretCount = null!;

    /// <summary>Backgrounds of the pictures. Each is shown together with its picture.</summary>
    public SceneObject? grenadeGround, turretGround;

    public override string Description { get => "[InteractiveItemController] "; set { } }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.GrenadesUse) Count(grenadeImage, grenadeCount, grenadeGround, parameters);
        if (message == Message.TurretUse) Count(turretImage, turretCount, turretGround, parameters);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        AddSubscriber(UI);
    }

    void Count(Image image, Label count, SceneObject? ground, object?[] parameters)
    {
        var before = parameters.Int();
        count.Text = $"{Math.Max(0, before - 1)}";
        image.Color = before > 1 ? Color.White : spent;
        if (before <= 0) return;
        image.Object.Active = true;
        ground?.Active = true;
        if (parameters.Get<Transform>(0) is { } thing) UIItemType.InteractiveTimer.Create(Transform, thing, parameters.Get<int>(1), parameters.Str());
    }
}
