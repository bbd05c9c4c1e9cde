namespace Vrex.UI;

/// <summary>Lists the properties of the chosen soldier or of his weapon.</summary>
public class WindowUnitInfo : Window
{
    /// <summary>Texts for the thickness of the paint on each side, which changes nothing in battle.</summary>
    static readonly (string Side, string Size)[] paint = [("iFront", "iBig"), ("iSide", "iMedium"), ("iRear", "iSmall")];

    public Label? title;

    /// <summary>Parent of the list entries.</summary>
    public Transform? root;

    /// <summary>What the window shows: the soldier if set to Unit, otherwise his primary weapon.</summary>
    public SaveKey key = SaveKey.Unit;

    /// <summary>Properties that are not listed.</summary>
    public List<SettingName> skipSettings = [];

    readonly List<IUIItem> items = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.EntityUpdated || parameters.Get<IUnitEntity>(0) is not { } unit) return;
        IBattleEntity? shown = key == SaveKey.Unit ? unit : unit.PrimaryWeapon;
        title?.SetText(() => shown?.Name.Translate() ?? "");
        items.ReplaceItems(RowsOf(shown).Select((row, index) => UIItemType.ItemSetting.Create(root, index, row.Name, row.Value)));
    }

    IEnumerable<(object Name, object Value)> RowsOf(IBattleEntity? shown)
    {
        foreach (var setting in shown?.Settings?.List ?? [])
            if (setting.Value.current != 0 && !skipSettings.Contains(setting.SettingName)) yield return (setting.SettingName, setting.Value);
        if (key != SaveKey.Unit) yield break;
        foreach (var row in paint) yield return row;
    }
}
