namespace Vrex;

/// <summary>One source of a bonus: anything the player has that gives one.</summary>
public class DataBonusInfo
{
    public string id = "permanentBonuses.trackEarning";
    public ReferenceType type = ReferenceType.PermatentBonuses;

    Data? data;

    /// <summary>Called when the source changes.</summary>
    public Action? OnChanged { get; set; }

    /// <summary>A missing source gives nothing, and says so only once: bonuses are asked for all the time.</summary>
    public float GetBonus(SettingName name) => Source?.GetBonus(name) ?? 0;

    public void Init()
    {
        if (Source is null) Log.Warning($"'{type}' data '{id}' was not found!");
    }

    /// <summary>Looked for until it is there, since the player's data may come later than the first question.</summary>
    Data? Source
    {
        get
        {
            if (data is not null) return data;
            data = ExtensionsBase.GetDatas<DataCollection>(type)?.Dictionary.GetValueOrDefault(id);
            if (data is not null) data.OnChangedItem += () => OnChanged.InvokeSafely();
            return data;
        }
    }
}
