namespace Vrex;

/// <summary>Remembers which maps the player allows in the random pick.</summary>
static class MapPicks
{
    public static void Keep(IMapEntity map) => PickOf(map).Save();

    /// <summary>A pick of which no battle is left, since an update has dropped its maps, counts for nothing.</summary>
    public static void Recall(List<IMapEntity> maps)
    {
        var picked = maps.FindAll(map => (int)PickOf(map).Load() != 0);
        if (picked.Exists(map => map.IsBattle)) maps.ForEach(map => map.IsAvailable = picked.Contains(map));
    }

    static SaveInt PickOf(IMapEntity map)
    {
        var pick = new SaveInt(SaveKey.Map, map.ID);
        pick.SetDepth(new SaveInt(SaveKey.Status, map.IsAvailable ? 1 : 0));
        return pick;
    }
}
