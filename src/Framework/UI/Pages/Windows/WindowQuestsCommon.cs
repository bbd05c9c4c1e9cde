namespace Vrex;

/// <summary>A window with a plain list of all quests.</summary>
public class WindowQuestsCommon : Window
{
    /// <summary>Parent of the rows with the quests.</summary>
    public Transform root = null!;

    List<IUIItem>? items;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (items != null)
            foreach (var item in items) item.Initialize();
        else if (GetDatas<DataQuests>(ReferenceType.Quests) is { } quests)
            items = DrawItems<IUIItem>(root, quests, UIItemType.ItemQuest);
    }
}
