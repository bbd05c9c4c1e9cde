namespace Vrex;

/// <summary>A quest in the list, with its task, progress and reward.</summary>
public class ItemQuestMergeGames : UIBase, IUIItem
{
    /// <summary>Type of the quest for places on the leaderboard. Its rewards are medals, so no amount is shown.</summary>
    const string RatingType = "quest.rating";

    public Label txtDescription = null!, txtProgress = null!;
    public Slider sliderProgress = null!;
    public Transform rewardPricePlacer = null!;
    public Button btnClaim = null!;
    public Label btnClaimText = null!;

    /// <summary>Id of the sound played when a reward is collected.</summary>
    public int soundClaim = 7;

    DataQuest? quest;
    ItemPriceView? priceViewVerticalItem;

    public UIItemType ItemType => UIItemType.ItemQuestView;

    /// <summary>Sets up the entry. Parameter: the <see cref="DataQuest"/> to show.</summary>
    public void Initialize(params object?[] parameters)
    {
        quest = parameters.Get<DataQuest>(0);
        pressEffect.Wire(btnClaim, OnClaimClick);
        quest?.OnChangedItem += UpdateItem;
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        if (quest?.Reference is not { } record) return;
        Object.Active = !quest.IsFinished;
        btnClaim.Object.Active = quest.State == QuestState.Completed;
        sliderProgress.Object.Active = !btnClaim.Object.Active;
        btnClaimText.Text = "c_claim".Translate();
        if (quest.CurrentGrade is not { } grade) return;
        txtDescription.SetText(() => record.Name.Translate(grade.amount));
        ShowProgress(quest.Amount, grade.amount, record.lowerBetter);
        ShowReward(grade.reward, record);
    }

    protected override void OnEnabled() => UpdateItem();

    /// <summary>Shows the progress. If lower amounts are better, the bar grows as the amount falls.</summary>
    void ShowProgress(double amount, double target, bool lowerBetter)
    {
        var shown = lowerBetter ? amount : Math.Min(amount, target);
        txtProgress.SetText(() => $"{(lowerBetter && amount >= ReferenceQuestRating.NoPlace ? "-" : shown.ToFormatNumber())}/{target.ToFormatNumber()}");
        sliderProgress.Value = (float)Math.Clamp(lowerBetter ? target / amount : amount / target, 0, 1);
    }

    void ShowReward(ReferenceRewardUniversal reward, ReferenceQuest record)
    {
        PriceViewOption[] options = record.QuestType == RatingType ? [PriceViewOption.HideRight] : [];
        if (priceViewVerticalItem == null) priceViewVerticalItem = UIItemType.ItemPriceQuestView.Create<ItemPriceView>(rewardPricePlacer, reward, options);
        else priceViewVerticalItem.UpdateItem(reward);
    }

    /// <summary>Collects the reward and congratulates the player.</summary>
    public void OnClaimClick()
    {
        var reward = quest?.CurrentGrade?.reward;
        if (quest == null || !quest.Collect(Payer!)) return;
        Sounds?.Play(soundClaim);
        if (reward != null) SendToUI(Message.SetPage, Page.CongratulatePrice, Page.Quests, reward);
        UpdateItem();
    }
}
