namespace Vrex;

/// <summary>Takes the soldier's place on the turntable for as long as it exists, and lets a weapon sway there.</summary>
public class Showcase : Component
{
    const string Models = "Models/Whole/";

    /// <summary>How much of its length a weapon may be high.</summary>
    const float HeightShare = 0.6f;

    /// <summary>Hangs in the middle of what sways.</summary>
    public MeshView view = null!;

    /// <summary>Of the longest side of every weapon.</summary>
    public float length = 2;

    /// <summary>Its angles at rest, and how far it turns to either side.</summary>
    public Vector3 pose;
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
