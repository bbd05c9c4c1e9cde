namespace Vrex;

/// <summary>A medal for a place on the leaderboard, grey until the player has reached it.</summary>
public class ItemAwardMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Label place = null!;

    DataQuest? dataQuest;
    ReferenceQuestGrade? refQuest;

    public UIItemType ItemType => UIItemType.ItemAwardIcon;

    /// <summary>Takes the quest and the grade that the medal is for.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataQuest>(0));
        refQuest = parameters.Get<ReferenceQuestGrade>(0);
        place.SetText(() => $"{"award_place".Translate()} {refQuest?.amount}");
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    protected override void OnDestroyed() => Follow(null);

    /// <summary>The lower the place, the better; without one the amount is 0.</summary>
    public void UpdateItem()
    {
        if (refQuest == null || dataQuest == null) return;
        var isReached = dataQuest.Amount > 0 && dataQuest.Amount <= refQuest.amount;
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
