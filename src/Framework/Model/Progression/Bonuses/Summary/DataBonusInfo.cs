namespace Vrex;

/// <summary>One source of a bonus, such as a grade that the player has bought.</summary>
public class DataBonusInfo
{
    /// <summary>Id of the configuration record that belongs to the source.</summary>
    public string id = "permanentBonuses.trackEarning";
    public ReferenceType type = ReferenceType.PermatentBonuses;

    Data? data;

    /// <summary>Called after the source has changed.</summary>
    public Action? OnChanged { get; set; }

    /// <summary>Returns the source's present bonus for a characteristic, or 0 if the source does not exist.</summary>
    public float GetBonus(SettingName name) => GetBonusAt(ExtensionsBase.CurrentTime(), name);

    /// <summary>Returns the source's bonus for a characteristic at a time in seconds since 1970, or 0 if the source does not exist.</summary>
    public float GetBonusAt(double time, SettingName name) => Source?.GetBonusAt(time, name) ?? 0;

    /// <summary>Finds the source. Logs a warning if it does not exist.</summary>
    public void Init()
    {
        if (Source is null) Log.Warning($"'{type}' data '{id}' was not found!");
    }

    /// <summary>Player's data that gives the bonus, or null. Looked for again until found, because the data may be loaded later.</summary>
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
