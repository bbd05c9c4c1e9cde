namespace Vrex;

/// <summary>A mount that shows one weapon's model at a time.</summary>
public class ModelPoint : Component
{
    public ModelPointType pointType;

    public ModelPointType Type => pointType;
    public IModel? CurrentModel { get => field.AliveOrNull(); private set; }

    /// <summary>Where there is no such model, the one that is shown stays.</summary>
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

/// <summary>The mount for one class of weapons.</summary>
public class WeaponPoint : ModelPoint
{
    public WeaponClass WeaponClass { get; set; }
}

/// <summary>Where a unit wears one kind of equipment: its own garment takes the look of each item.</summary>
public class ItemPoint : ModelPoint
{
    const int NoItem = -1;

    public CustomizeType type;
    public Transform? RootBone { get; set; }
    public Garment? skin;

    public new CustomizeType Type => type;
    public Garment Skin { get => skin ??= Object.GetOrAdd<Garment>(); set => skin = value; }

    /// <summary>-1 takes off what is worn.</summary>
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

    /// <summary>The item itself is hidden, or it would be seen twice.</summary>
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
    /// <summary>Nothing of a template that is missing, or is no such model.</summary>
    public static T? CreateModel<T>(this Template? template, Transform? parent = null) where T : Model
    {
        var copy = template?.Create(parent);
        var model = copy?.Get<T>();
        if (model == null) copy?.Destroy();
        return model;
    }
}
