namespace Vrex.UI;

/// <summary>The row of soldiers, of whom the player chooses one.</summary>
public class WindowHero : Window
{
    const string UnitsPath = "Entities/Units";

    /// <summary>Whether the row is made from the catalogue's files; else it stands in the template.</summary>
    public bool dynamic;
    public Transform? root;

    /// <summary>Stores the choice and announces it.</summary>
    public ToggleContainer? toggleContainer;

    bool hasRow;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.EntitiesInited) Show(true, parameters);
        base.Reaction(message, parameters);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Log.Info($"Parameters: {parameters.Length}", this);
        if (dynamic && !hasRow) MakeRow();
        Event(Message.InitSlots);
    }

    void MakeRow()
    {
        hasRow = true;
        var units = CatalogueLoader.LoadAll<Unit>(UnitsPath);
        Log.Info($"Units: {units.Count}", this);
        foreach (var (index, unit) in units.Index())
        {
            if (unit is null) Log.Info($"units {index} is null", this);
            else unit.ItemType.Create(root, index, unit.Name, unit.Icon);
        }
        toggleContainer?.ReInit();
    }
}

/// <summary>The portrait of one soldier in the row, in the hat and the skin that he wears.</summary>
public class ItemUnit : UIBase, IUIItem
{
    const float Gap = 12;
    const string Faces = "Models/Signs/head_";

    public int ID { get; set; }
    public Label? title;
    public Image? icon;

    public UIItemType ItemType => UIItemType.ItemUnit;

    /// <param name="parameters">His place, his name and the name of his picture.</param>
    public void Initialize(params object?[] parameters)
    {
        var name = parameters.Str() ?? "";
        Move(ID = parameters.Int());
        title?.SetText(() => name.Translate());
        icon?.Picture = CatalogueLoader.LoadPicture(CatalogueLoader.UnitPictures, parameters.Get<string>(1) ?? "");
        ShowFace();
    }

    public void Move(int index) => Transform.Offset = new((Width + Gap) * index, 0);
    public void DestroySelf() => Object.Destroy();

    /// <summary>The row comes back from the window in which he is dressed.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowFace();
    }

    void ShowFace()
    {
        var (head, skin) = Wardrobe.FaceOf(ID);
        if ((ActionServices.AssetBundlesLoader?.GetAll<UnitSkin>(AssetBundleType.SkinsUnits) ?? []).ElementAtOrDefault(skin) is not { } worn) return;
        icon?.Picture = Resources.Load<Picture>($"{Faces}{head + 1:00}:{worn.complexion.Color.ToHex()}");
    }
}
