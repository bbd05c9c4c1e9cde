namespace Vrex;

/// <summary>Shows a slowly turning weapon in the lobby, in place of the soldier, for as long as it exists.</summary>
public class Showcase : Component
{
    const string Models = "Models/Whole/";

    /// <summary>Greatest height of a weapon, as a share of <see cref="length"/>.</summary>
    const float HeightShare = 0.6f;

    /// <summary>Shows the weapon's mesh. Its parent is the part that turns.</summary>
    public MeshView view = null!;

    /// <summary>Length in metres to which every weapon is scaled.</summary>
    public float length = 2;

    /// <summary>Angles of the weapon at rest, in degrees.</summary>
    public Vector3 pose;

    /// <summary>Angle in degrees by which the weapon turns to either side.</summary>
    public float sway = 22;

    SceneObject? soldier;
    float age;

    public void Show(IShopEntity article)
    {
        var weapon = ShooterServices.Catalogue?.GetWeaponByID(article.ID);
        if ((view.Mesh = weapon == null ? null : Resources.Load<Mesh>(Models + weapon.PrefabBase)) is not { } mesh) return;
        var size = mesh.Max - mesh.Min;
        var scale = length / Math.Max(size.Y / HeightShare, size.Z);
        (view.Transform.LocalScale, view.Transform.LocalPosition) = (new(scale), -mesh.Centre * scale);
    }

    protected override void OnCreated()
    {
        soldier = (ExtensionsBase.Instance(StaticType.UnitsLoader) as IUnitsLoader)?.CurrentUnit;
        soldier?.Active = false;
    }

    protected override void OnFrame()
    {
        age += Clock.Delta;
        view.Transform.Parent!.LocalRotation = EulerAngles.ToRotation(pose + new Vector3(0, sway * MathF.Sin(age), 0));
    }

    protected override void OnDestroyed() => soldier.AliveOrNull()?.Active = true;
}
