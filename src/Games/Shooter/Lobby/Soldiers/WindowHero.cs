namespace Vrex.UI;

/// <summary>The row of soldiers from which the player chooses one.</summary>
public class WindowHero : Window
{
    const string UnitsPath = "Entities/Units";

    /// <summary>Whether the window creates a portrait for each soldier of the catalogue. If not, its template already contains the portraits.</summary>
    public bool dynamic;

    /// <summary>Parent of the portraits.</summary>
    public Transform? root;

    /// <summary>Group of toggles that saves and announces the choice.</summary>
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

/// <summary>Portrait of one soldier in the row, with the hat and skin that he wears.</summary>
public class ItemUnit : UIBase, IUIItem
{
    const float Gap = 12;
    const string Faces = "Models/Signs/head_";

    public int ID { get; set; }
    public Label? title;
    public Image? icon;

    public UIItemType ItemType => UIItemType.ItemUnit;

    /// <param name="parameters">Index in the row, key of the soldier's name, and name of his picture.</param>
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

    /// <summary>Updates the portrait whenever the row is shown, since the outfit may have changed in another window.</summary>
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
