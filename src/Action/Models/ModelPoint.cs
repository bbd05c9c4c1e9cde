namespace Vrex;

/// <summary>Mount that shows one model at a time.</summary>
public class ModelPoint : Component
{
    public ModelPointType pointType;

    public ModelPointType Type => pointType;

    /// <summary>The model that is shown; null if there is none.</summary>
    public IModel? CurrentModel { get => field.AliveOrNull(); private set; }

    /// <summary>Loads the model of a catalogue entry and shows it. If there is no such model, the current one stays.</summary>
    public virtual IModel? InstantiateModel(IPrefabEntity entity)
    {
        var path = $"Models/Weapons/{entity.Subfolder}/{entity.PrefabBase}";
        if (Resources.Load<Template>(path).CreateModel<Model>() is not { } model)
        {
            Log.Error($"{Object.Name} path: {path} - not found!", this);
            return null;
        }
        Clear();
        (CurrentModel = model).SetParent(Transform, pointType);
        Log.Info($"{Object.Name} path: {entity.PrefabBase} - instantiated!".Color("cyan"), this);
        return model;
    }

    public void Clear()
    {
        CurrentModel?.DestroySelf();
        CurrentModel = null;
    }
}

/// <summary>Mount for the weapons of one class.</summary>
public class WeaponPoint : ModelPoint
{
    public WeaponClass WeaponClass { get; set; }
}

/// <summary>Mount on which a unit wears one kind of equipment. Its garment takes over the meshes of each item.</summary>
public class ItemPoint : ModelPoint
{
    const int NoItem = -1;

    public CustomizeType type;

    /// <summary>Object below which the bones for the item are looked for. Null lets the garment find the skeleton.</summary>
    public Transform? RootBone { get; set; }
    public Garment? skin;

    public new CustomizeType Type => type;
    public Garment Skin { get => skin ??= Object.GetOrAdd<Garment>(); set => skin = value; }

    /// <summary>Puts on the item with this id. -1 takes off the current item.</summary>
    public void InstantiateModel(int itemID)
    {
        if (itemID == NoItem) Skin.CopyFrom(null);
        if (itemID == NoItem || ActionServices.Entities?.GetWeaponByID(itemID) is not { } entity) return;
        var path = $"Models/Items/{entity.Slot}/{entity.PrefabBattle}";
        if (Resources.Load<Template>(path).CreateModel<ModelItem>() is not { } item)
        {
            Log.Error($"Item path '{path}' is not found!", this);
            return;
        }
        Wear(item);
        item.DestroySelf();
    }

    /// <summary>Puts on an item. The item's own model is hidden, since its meshes are copied.</summary>
    public void Wear(ModelItem item)
    {
        item.Init();
        item.SetActive(false);
        item.Transform.SetParent(Transform, stay: false);
        Skin.rootBone = RootBone ?? Skin.rootBone;
        Skin.CopyFrom(item.Skin);
    }
}

static class ModelTemplates
{
    /// <summary>Creates a model from a template; null if the template is missing or isn't such a model.</summary>
    public static T? CreateModel<T>(this Template? template, Transform? parent = null) where T : Model
    {
        var copy = template?.Create(parent);
        var model = copy?.Get<T>();
        if (model == null) copy?.Destroy();
        return model;
    }
}
