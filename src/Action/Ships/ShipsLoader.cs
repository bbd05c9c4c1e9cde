namespace Vrex;

/// <summary>
/// Shows the player's ship in the base, where the player goes through the models. It equips the ship for the battle, and
/// creates enemies at the level's spawn points.
/// </summary>
public class ShipsLoader : UnitsLoaderBase
{
    const float HullRadius = 1.9f, TopSpeed = 10, Thrust = 3000, TurnRate = 1;

    /// <summary>How quickly the water slows a ship down, as a rate per second. Nothing else stops it.</summary>
    public float drag = 1.5f;

    protected override SaveKey SaveKey => SaveKey.Ship;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.NextUnit && unitPointBase is { Object.Active: true }) Next(1);
    }

    /// <summary>Shows the next ship in the base, or the previous one for -1.</summary>
    public void Next(int direction)
    {
        if (Container.Count > 0) Choose((CurrentIndex + direction + Container.Count) % Container.Count);
    }

    /// <summary>Returns null, since ships are not created on request.</summary>
    public override SceneObject? Create(int unitId, bool isMine, bool ai) => null;

    public override void SetStartPoint()
    {
        base.SetStartPoint();
        if (UnitPointBattle == null) Log.Error("Start Points is null!", this);
    }

    /// <summary>Equips a ship for the battle, and switches on components that its template keeps off until then.</summary>
    public override void PrepareUnitModelToControl(SceneObject unitModel)
    {
        base.PrepareUnitModelToControl(unitModel);
        unitModel.Get<Body>()!.Drag = drag;
        foreach (var part in unitModel.Components) part.Enabled = true;
    }

    public override void InitController(SceneObject unitModel, bool isMine) => unitModel.GetOrAdd<ShipController>().IsMine = isMine;

    protected override void ShapeCollider(Collider body)
    {
        body.Form = ColliderForm.Ball;
        body.Radius = HullRadius;
        body.Centre = new(0, HullRadius / 2, 0);
    }

    protected override void AddSpeedSettings(SettingsContainer settings)
    {
        foreach (var (name, value) in (ReadOnlySpan<(SettingName, float)>)[(SettingName.Speed, TopSpeed), (SettingName.Accelerate, Thrust), (SettingName.Turn, TurnRate)])
            settings.SetSetting(name, new(value, value, value));
    }

    protected override void PrepareModelToSpawn(SceneObject model)
    {
        base.PrepareModelToSpawn(model);
        SetAI(model);
    }
}
