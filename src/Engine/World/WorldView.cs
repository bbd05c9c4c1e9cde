namespace Engine;

/// <summary>Base of components that show something in the 3D world. Keeps a list of all that are on.</summary>
/// <typeparam name="T">Type of the components in the list.</typeparam>
public abstract class WorldView<T> : Component where T : WorldView<T>
{
    int index;

    /// <summary>All components of this type that are on, in no particular order.</summary>
    internal static List<T> All { get; } = [];

    protected override void OnEnabled()
    {
        index = All.Count;
        All.Add((T)this);
    }

    /// <summary>Moves the last component into the free place of <see cref="All"/>, which avoids a search in a crowd.</summary>
    protected override void OnDisabled()
    {
        All[index] = All[^1];
        All[index].index = index;
        All.RemoveAt(All.Count - 1);
    }
}
