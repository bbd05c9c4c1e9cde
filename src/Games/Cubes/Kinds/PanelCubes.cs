namespace Vrex.CUBES;

/// <summary>List of the kinds of cubes, from which the player chooses one.</summary>
public class PanelCubes : UIBase
{
    /// <summary>Parent of the list entries.</summary>
    public Transform root = null!;

    /// <summary>Group of the toggles in the entries. Allows only one chosen kind.</summary>
    public ToggleGroup? toggleGroup;

    protected override void OnFirstFrame()
    {
        foreach (var (index, kind) in (GetDatas<DataCubes>(ReferenceType.Cubes)?.Items ?? []).Index())
            UIItemType.ItemCube.Create(root, kind, toggleGroup, index);
    }
}
