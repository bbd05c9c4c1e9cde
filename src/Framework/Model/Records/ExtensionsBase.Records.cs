namespace Vrex;

public static partial class ExtensionsBase
{
    /// <summary>Returns the configuration records of a type in the running game, or null if the game has none.</summary>
    public static T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection =>
        (StaticContainer.Get(StaticType.ReferencesContainer) as IReferencesContainer)?.GetRefs<T>(type);

    /// <summary>Returns one configuration record, or null if it does not exist.</summary>
    public static T? GetRef<T>(ReferenceType type, string id) where T : class =>
        GetRefs<ReferenceCollection>(type)?.GetRef<T>(id);

    /// <summary>Returns the player's collection of a type, or null if the game has none.</summary>
    public static T? GetDatas<T>(ReferenceType type) where T : DataCollection =>
        (StaticContainer.Get(StaticType.ProfileCommon) as IPayer)?.GetDatas<T>(type);

    /// <summary>Returns the player's data for one configuration record, or null if there is none.</summary>
    public static T? GetData<T>(ReferenceType type, string referenceId) where T : class
    {
        if (GetDatas<DataCollection>(type) is { } collection) return collection.GetItem<T>(referenceId);
        Log.Error($"Data collection of '{type}' is null");
        return null;
    }
}
