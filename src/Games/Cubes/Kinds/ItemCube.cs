namespace Vrex.CUBES;

/// <summary>List entry for a kind of cube, with a toggle that chooses it.</summary>
public class ItemCube : UIBase, IUIItem
{
    public Label? title;

    /// <summary>Shows the position of the entry in the list, starting at 0.</summary>
    public Label? number;

    public Image? icon;
    public Toggle? toggle;

    DataCube? dataCube;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemCube;

    /// <param name="parameters">The kind, the group of the toggle, and the index in the list.</param>
    public void Initialize(params object?[] parameters)
    {
        dataCube = parameters.Get<DataCube>(0);
        if (dataCube == null) return;
        toggle?.Checked = dataCube.Used;
        toggle?.Changed.Add(dataCube.SetUse);
        toggle?.Group = parameters.Get<ToggleGroup>(0);
        number?.Text = $"{parameters.Int()}";
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (dataCube?.Reference is not { } kind) return;
        title?.SetText(() => kind.Name.Translate());
        icon?.Picture = Resources.Load<Picture>(kind.Icon) ?? icon.Picture;
    }

    public void DestroySelf() => Object.Destroy();
}
