using System.Globalization;

namespace Vrex;

/// <summary>Shows how many lanes the sea has and how many of them are in use.</summary>
public class PanelSpawns : UIBase
{
    public Label info = null!;
    public Transform spawnsRoot = null!;

    /// <summary>Text colours while a lane is free and while all are in use.</summary>
    public Color colorAvailable = Color.White, colorNotAvailable = Color.White;

    readonly List<ItemSpawnMergeGames> spawns = [];
    DataSlots? dataSlots;
    long lastBusy, lastMax;

    protected override void OnFirstFrame()
    {
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        if (dataSlots == null) return;
        dataSlots.OnChangedCollection += UpdateSpawns;
        UpdateSpawns();
    }

    void UpdateSpawns()
    {
        var (busy, max) = (dataSlots!.BusyCount, dataSlots.Spawns);
        if (busy == lastBusy && max == lastMax) return;
        (lastBusy, lastMax) = (busy, max);
        while (spawns.Count < max && UIItemType.ItemSpawn.Create<ItemSpawnMergeGames>(spawnsRoot) is { } spawn) spawns.Add(spawn);
        for (var i = 0; i < spawns.Count; i++) spawns[i].Initialize(i < busy);
        info.Text = string.Create(CultureInfo.InvariantCulture, $"{busy}/{max}");
        info.Color = busy == max ? colorNotAvailable : colorAvailable;
    }
}

/// <summary>Marker of one lane. It is lit while the lane is in use.</summary>
public class ItemSpawnMergeGames : UIBase, IUIItem
{
    public Toggle toggle = null!;

    public UIItemType ItemType => UIItemType.ItemSpawn;

    /// <summary>Sets up the marker. Parameter: whether the lane is in use.</summary>
    public void Initialize(params object?[] parameters) => toggle.Checked = parameters.Get<bool>(0);

    public void DestroySelf() => Object.Destroy();
}
