using Vrex;

namespace ZuTools;

public static partial class ZuToolBox
{
    /// <summary>The first object of that name or path, where own children come before those further down.</summary>
    public static Transform? FindDeepChild(Transform aParent, string aName) => aParent.FindRecursively(aName);

    /// <summary>The topmost T of each branch below, or every one.</summary>
    public static void GetChildObjects<T>(Transform transform, List<T> list, bool allOfThem = false) where T : class
    {
        foreach (var child in transform.Children)
        {
            var found = child.Object.Get<T>();
            if (found != null) list.Add(found);
            if (found == null || allOfThem) GetChildObjects(child, list, allOfThem);
        }
    }

    /// <summary>The nearest T above the object.</summary>
    public static T? GetParentObject<T>(Transform transform) where T : class => transform.Parent?.Object.GetAbove<T>();

    public static float GetCenteredItemPos(int itemsCount, int itemIndex, float itemSize, float spacing) =>
        ExtensionMethods.GetCenteredItemPos(itemsCount, itemIndex, itemSize, spacing);

    /// <summary>A widget for each image and label below, except for those that belong to another view.</summary>
    public static void GetFreeWidgets(Transform transform, List<ZuWidget> list)
    {
        foreach (var child in transform.Children)
        {
            if (child.Object.Get<ZuView>() != null) continue;
            if (child.Object.Get<Image>() is { } image) list.Add(new(image));
            if (child.Object.Get<Label>() is { } label) list.Add(new(label));
            GetFreeWidgets(child, list);
        }
    }
}
