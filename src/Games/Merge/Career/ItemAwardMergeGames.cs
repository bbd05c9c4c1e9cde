namespace Vrex;

/// <summary>Medal for a place on the leaderboard. Grey until the player has reached that place once.</summary>
public class ItemAwardMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Label place = null!;

    DataQuest? dataQuest;
    ReferenceQuestGrade? refQuest;

    public UIItemType ItemType => UIItemType.ItemAwardIcon;

    /// <summary>Sets up the medal. Parameters: the quest for the leaderboard, and the grade that the medal stands for.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataQuest>(0));
        refQuest = parameters.Get<ReferenceQuestGrade>(0);
        place.SetText(() => $"{"award_place".Translate()} {refQuest?.amount}");
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Colours the medal if the player has won it before, or if his place is good enough now. Lower places are better, and 0 means no place.</summary>
    public void UpdateItem()
    {
        if (refQuest == null || dataQuest == null) return;
        var isReached = dataQuest.Level > refQuest.level || dataQuest.Amount > 0 && dataQuest.Amount <= refQuest.amount;
        var hasOwnLook = !isReached && refQuest.iconUnactive != "";
        icon.Picture = Resources.Load<Picture>(hasOwnLook ? refQuest.iconUnactive : refQuest.Icon) ?? icon.Picture;
        icon.Greyed = !isReached && !hasOwnLook;
    }

    void Follow(DataQuest? next)
    {
        dataQuest?.OnChangedItem -= UpdateItem;
        dataQuest = next;
        dataQuest?.OnChangedItem += UpdateItem;
    }
}
