namespace Vrex;

/// <summary>Loads the weapon models, places them in a level, and turns each into an item to pick up.</summary>
public class WeaponsLoader : LoaderService, IWeaponsLoader
{
    const float Reach = 1.5f, MostTwist = 500;
    const int Weight = 10;

    /// <summary>Surface of weapons that lie on the ground. Null stands for the default material.</summary>
    public PhysicsMaterial? physicMaterial;

    public override StaticType StaticType => StaticType.WeaponsLoader;

    /// <summary>Returns the model with this name; null if there is none.</summary>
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
        // The weapon may be taken and dropped again before its first frame.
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

/// <summary>Holds the weapon models, and turns them into items to pick up.</summary>
public interface IWeaponsLoader : IStatic
{
    /// <summary>Loads the models. Called automatically when the base is first shown.</summary>
    void Load();

    /// <summary>Turns a model in the scene into an item to pick up.</summary>
    void PrepareModelToSpawn(SceneObject model);

    /// <summary>Returns the model with this name; null if there is none.</summary>
    Template? GetWeaponByName(string name);
}
