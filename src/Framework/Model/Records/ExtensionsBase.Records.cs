namespace Vrex;

public static partial class ExtensionsBase
{
    /// <summary>The configuration of that kind in the running game.</summary>
    public static T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection =>
        (StaticContainer.Get(StaticType.ReferencesContainer) as IReferencesContainer)?.GetRefs<T>(type);

    /// <summary>One record of the configuration.</summary>
    public static T? GetRef<T>(ReferenceType type, string id) where T : class =>
        GetRefs<ReferenceCollection>(type)?.GetRef<T>(id);

    /// <summary>What the player has of that kind.</summary>
    public static T? GetDatas<T>(ReferenceType type) where T : DataCollection =>
        (StaticContainer.Get(StaticType.ProfileCommon) as IPayer)?.GetDatas<T>(type);

    /// <summary>What the player has of the record with this id.</summary>
    public static T? GetData<T>(ReferenceType type, string referenceId) where T : class
    {
        if (GetDatas<DataCollection>(type) is { } collection) return collection.GetItem<T>(referenceId);
        Log.Error($"Data collection of '{type}' is null");
        return null;
    }
}
