namespace Vrex;

/// <summary>Shows the model that a certain message names, and announces it with <see cref="Message.ModelInstantiated"/>.</summary>
public class ModelSwitcher : SenderBehaviour, ISubscriber
{
    /// <summary>Folder of the models' templates.</summary>
    public string modelsPath = "Models/Units/";

    /// <summary>The message that names the model to show.</summary>
    public Message Message { get; set; } = Message.None;

    /// <summary>Parent of the models. By default the switcher's own object.</summary>
    public Transform? root;

    readonly List<ISender> senders = [];

    public string Path => modelsPath;
    public Transform Root => root ??= Transform;

    /// <summary>All models of the folder; null until they have been created.</summary>
    public Model[]? Models { get; private set; }

    public override string Description => $"[ModelSwitcher] {Object.Name}";

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.SetPage or Message.SignIn && parameters.Get<Page>(0) == Page.Base) Object.Active = true;
        if (Check(message, parameters)) Show(parameters);
    }

    /// <summary>Whether this message names a model to show.</summary>
    public virtual bool Check(Message message, object?[] parameters) => message == Message;

    /// <summary>Creates the model that the message names; null if there is none.</summary>
    public virtual Model? SetModel(object?[] parameters) => parameters.Get<IWeaponEntity>(0) is { } entity ? InstantiateModel(entity) : null;

    public virtual Model? InstantiateModel(IWeaponEntity entity)
    {
        var path = $"{modelsPath.TrimEnd('/')}/{entity.Slot}/{entity.PrefabBase}";
        if (Resources.Load<Template>(path) is { } template) return InstantiateModel(template);
        Log.Error($"Model '{path}' is not found!", this);
        return null;
    }

    /// <summary>Creates all models of the folder, unless that has been done.</summary>
    public virtual void InstantiateModels()
    {
        if (Models != null) return;
        var templates = Resources.LoadAll<Template>(modelsPath.TrimEnd('/'));
        Log.Info($"{Object.Name} models is null, load from {templates.Count}", this);
        Models = [.. templates.Select(InstantiateModel).OfType<Model>()];
    }

    public virtual Model? InstantiateModel(Template model) => model.CreateModel<Model>(Root);

    /// <summary>Subscribes to a sender. The subscription stays while the switcher is inactive, so that a page can bring it back.</summary>
    public void SetSender(ISender? sender)
    {
        if (sender != null && !senders.Contains(sender)) senders.Add(sender);
        sender?.AddSubscriber(this);
    }

    protected void Show(object?[] parameters) => Event(Message.ModelInstantiated, [SetModel(parameters)]);

    protected override void OnEnabled() => senders.ForEach(sender => sender.AliveOrNull()?.AddSubscriber(this));

    protected override void OnFirstFrame()
    {
        AddSubscriber(Object.GetBelow<IIKController>());
        SetSender(UI);
        if (Message != Message.HeroChase) return;
        InstantiateModels();
        Object.Active = UI?.CurrentPage == Page.Base;
    }
}

/// <summary>Shows one weapon for each slot, on the mount for its class. If no message is set, it shows the weapon that the player uses.</summary>
public class WeaponModelSwitcher : ModelSwitcher
{
    readonly Dictionary<WeaponSlot, Model> modelsBySlot = [];
    DataWeapons? dataWeapons;

    List<WeaponPoint> Points => field ??= Object.GetAllBelow<WeaponPoint>(evenInactive: !Object.ActiveInScene);

    public override Model? SetModel(object?[] parameters)
    {
        var entity = parameters.Get<IWeaponEntity>(0);
        if (entity == null) Log.Error("Weapon entity is null!", this);
        if (entity is not { WeaponClass: not WeaponClass.None }) return null;
        if (modelsBySlot.Remove(entity.Slot, out var former)) former.AliveOrNull()?.DestroySelf();
        return base.SetModel(parameters) is { } model ? modelsBySlot[entity.Slot] = model : null;
    }

    public override Model? InstantiateModel(Template model)
    {
        if (model.CreateModel<ModelWeapon>() is not { } weapon) return null;
        var point = PointOf(weapon.WeaponClass) ?? PointOf(WeaponClass.AssaultRifle);
        weapon.SetParent(point?.Transform ?? Transform, point?.pointType ?? ModelPointType.Shop);
        return weapon;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (Message != Message.None) return;
        AddSubscriber(Object.GetBelow<IAnimatorProcessor>());
        AddSubscriber(Object.GetBelow<AnimatorSwitcher>());
        dataWeapons = ExtensionsBase.GetDatas<DataWeapons>(ReferenceType.Weapons);
        if (dataWeapons == null) return;
        ShowUsed();
        dataWeapons.OnChangedCollection += ShowUsed;
    }

    WeaponPoint? PointOf(WeaponClass weaponClass) => Points.FindLast(point => point.WeaponClass == weaponClass);

    void ShowUsed() => Show([dataWeapons?.Current]);
}

/// <summary>Shows a unit's equipment, one item of each kind. If there are two mounts for one kind, the first is used.</summary>
public class ItemModelSwitcher : ModelSwitcher
{
    readonly Dictionary<CustomizeType, ModelItem> itemsByType = [];

    List<ItemPoint> Points => field ??= Object.GetAllBelow<ItemPoint>(evenInactive: !Object.ActiveInScene);

    public override Model? SetModel(object?[] parameters)
    {
        var kind = parameters.Get<WeaponSlot>(0).ToType();
        if (kind == CustomizeType.None) return null;
        Forget(kind);
        return base.SetModel(parameters) is ModelItem item && item.CustomizeType == kind ? item : null;
    }

    public override Model? InstantiateModel(Template model)
    {
        if (model.CreateModel<ModelItem>() is not { } item) return null;
        if (Points.Find(point => point.Type == item.CustomizeType) is not { } point)
        {
            Log.Error($"{Object.Name} ItemPoint '{item.CustomizeType}' was not found!", this);
            item.DestroySelf();
            return null;
        }
        Forget(item.CustomizeType);
        point.Wear(item);
        return itemsByType[item.CustomizeType] = item;
    }

    void Forget(CustomizeType kind)
    {
        if (itemsByType.Remove(kind, out var former)) former.AliveOrNull()?.DestroySelf();
    }
}
