namespace Vrex.PILVANE;

/// <summary>The player's weapon mount. Creates the weapon once the saved data is loaded, and swings it up and down constantly.</summary>
public class PlayerControllerPilvane : WeaponComponent, ISubscriber
{
    /// <summary>Parent of the weapon's model. It swings with the weapon.</summary>
    public Transform weaponPoint = null!;

    /// <summary>Limits of the weapon's angle in degrees. Smaller angles point further up.</summary>
    public float minAngle = -90, maxAngle;

    float angularSpeed, direction = 1;
    Vector3 eulerAngles;

    public string Description { get; set; } = "[PlayerControllerPilvane]";

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded) CreateModels();
    }

    /// <summary>Creates the model of the weapon, and reads its turning speed.</summary>
    public void CreateModels()
    {
        angularSpeed = ValueOf(SettingName.AngularSpeed);
        Create(Weapon?.Prefab, weaponPoint);
        eulerAngles = weaponPoint.LocalAngles;
    }

    /// <summary>Turns the weapon by one frame. At a limit, the direction is reversed.</summary>
    /// <param name="speed">Speed in degrees per second.</param>
    public void Rotate(float speed)
    {
        var angle = eulerAngles.X + direction * speed * Clock.Delta;
        if (angle > maxAngle) (angle, direction) = (maxAngle, -direction);
        if (angle < minAngle) (angle, direction) = (minAngle, -direction);
        weaponPoint.LocalAngles = eulerAngles = eulerAngles with { X = angle };
    }

    protected override void OnFirstFrame()
    {
        if (Profile is { IsLoaded: true }) CreateModels();
        else ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);
    }

    protected override void OnFrame() => Rotate(angularSpeed);
}
