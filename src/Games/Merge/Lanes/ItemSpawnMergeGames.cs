namespace Vrex;

/// <summary>Stands for one lane, lit while it is in use.</summary>
public class ItemSpawnMergeGames : UIBase, IUIItem
{
    public Toggle toggle = null!;

    public UIItemType ItemType => UIItemType.ItemSpawn;

    public void Initialize(params object?[] parameters) => toggle.Checked = parameters.Get<bool>(0);

    public void DestroySelf() => Object.Destroy();
}
