namespace Vrex;

/// <summary>Holds the models of weapons, scatters them over a level, and makes each a thing to pick up.</summary>
public class WeaponsLoader : LoaderService, IWeaponsLoader
{
    const float Reach = 1.5f, MostTwist = 500;
    const int Weight = 10;

    public PhysicsMaterial? physicMaterial;

    public override StaticType StaticType => StaticType.WeaponsLoader;

    public Template? GetWeaponByName(string name) => Container.FirstOrDefault(model => model.Name == name);

    void IWeaponsLoader.PrepareModelToSpawn(SceneObject model) => PrepareModelToSpawn(model);

    protected override void PrepareModelToSpawn(SceneObject model)
    {
        Log.Info($"[{model.Name.Color("green")}] - prepare weapon to pick up!", model);
        var ball = GetOrAddCollider(model, ColliderForm.Ball);
        ball.Radius = Reach;
        ball.Trigger = true;
        var pickUp = model.GetOrAdd<PickUpWeapon>();
        pickUp.collider = ball;
        pickUp.SetDroppedLayers();
        // It may be taken and dropped again before its first frame.
        MakeItem(model).AddSubscriber(pickUp);
        MakeSolid(model);
        model.Add<InteractiveBehavior>();
        model.GetOrAdd<InteractiveReactorWeapon>().OneTime = true;
    }

    static InventoryItem MakeItem(SceneObject model)
    {
        var item = model.GetOrAdd<InventoryItem>();
        item.ItemType = ItemShopType.ItemPrimary;
        item.Weight = Weight;
        item.Id = ActionServices.WeaponStorage?.GetSettings(model.Name)?.Id ?? item.Id;
        return item;
    }

    void MakeSolid(SceneObject model)
    {
        model.GetOrAdd<Body>().ApplyTorque(GameRandom.PointInSphere() * MostTwist);
        if (model.GetBelow<MeshView>() is not { } view) return;
        var hull = GetOrAddCollider(view.Object, ColliderForm.Hull);
        hull.Mesh = view.Mesh;
        hull.Surface = physicMaterial ?? PhysicsMaterial.Default;
    }

    static Collider GetOrAddCollider(SceneObject part, ColliderForm form) =>
        part.Components.OfType<Collider>().FirstOrDefault(collider => collider.Form == form) ?? part.Add<Collider>(collider => collider.Form = form);
}

/// <summary>Holds the models of weapons, and turns them into things to pick up.</summary>
public interface IWeaponsLoader : IStatic
{
    /// <summary>Fetches the models. It does so itself when the base is first shown.</summary>
    void Load();
    void PrepareModelToSpawn(SceneObject model);
    Template? GetWeaponByName(string name);
}
