namespace Vrex;

/// <summary>One source of a bonus: anything the player has that gives one.</summary>
public class DataBonusInfo
{
    public string id = "permanentBonuses.trackEarning";
    public ReferenceType type = ReferenceType.PermatentBonuses;

    Data? data;

    public Action? OnChanged { get; set; }

    public float GetBonus(SettingName name) => (data ??= Find())?.GetBonus(name) ?? 0;

    /// <summary>Begins to pass on the changes of the source.</summary>
    public void Init()
    {
        data = Find();
        if (data is not null) data.OnChangedItem += () => OnChanged?.Invoke();
    }

    Data? Find() => ExtensionsBase.GetData<Data>(type, id);
}
