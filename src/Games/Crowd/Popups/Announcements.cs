namespace Vrex.CROWD;

/// <summary>Base class of popups with news. If another request arrives while the popup is open, the new content replaces the old.</summary>
public abstract class WindowNewsCrowd : Window
{
    public override void Show(bool show, params object?[] parameters)
    {
        if (show && IsShown) AfterShow(parameters);
        else base.Show(show, parameters);
    }
}

/// <summary>Announces a reward. The reward itself was already paid.</summary>
public class WindowRewardCrowd : WindowNewsCrowd
{
    public Image rewardIcon = null!;
    public Label? rewardName, rewardTitle;

    /// <summary>Parameters: the reward, and optionally a title, name, icon and factor to show instead of the reward's own.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<ReferenceRewardUniversal>(0) is not { } reward) return;
        var factor = parameters.Get<float>(0) is var given and > 0 ? given : 1;
        rewardTitle?.Text = (parameters.Text(0) ?? reward.TextLeft).Translate();
        var amount = factor * reward.GetAmount(Payer!, 1);
        rewardName?.SetText(() => parameters.Text(1)?.Translate() ?? $"+{amount.ToFormatNumber()}");
        rewardIcon.Show(parameters.Text(2) ?? reward.Icon);
    }
}

/// <summary>Announces a skin or effect that is now available to the player.</summary>
public class WindowSkinUnlocked : WindowNewsCrowd
{
    public Image skinIcon = null!;
    public Label? skinName, title;

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<DataObjectCrowd>(0) is not { Reference: { } record } item) return;
        title?.Text = $"{record.Type}_{record.ObjectGroup}_unlocked".ToLowerInvariant().Translate();
        skinName?.Text = record.Name.Translate();
        skinIcon.Show(record.Icon);
        UnlockNotifier.MarkAsSeen(item);
    }
}

/// <summary>Announces the player's new rank, and the followers for this rank and all others that were reached with it.</summary>
public class WindowRankUp : WindowNewsCrowd
{
    public Image? rankIcon, rewardIcon;
    public Label? rankName, rewardAmountText;
    public Transform? rewardPlacer;

    IRank? rank, rankBefore;

    public void UpdateData()
    {
        if (rank == null) return;
        rankIcon?.Show(rank.Icon);
        rankName?.Text = rank.Name.Translate();
        if (rewardIcon == null || RewardOf(rank) is not { } reward) return;
        rewardIcon.Show(reward.Icon);
        var amount = reward.GetAmount(Payer!, 1);
        for (var level = rank.Level - 1; level > rankBefore?.Level; level--) amount += RewardOf(RankSystem?.GetRank((int)level - 1))?.GetAmount(Payer!, 1) ?? 0;
        rewardAmountText?.SetText(() => "+" + amount.ToFormatNumber());
    }

    /// <summary>Parameters: the new rank, and the one that the player had before.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        (rank, rankBefore) = (parameters.Get<IRank>(0), parameters.Get<IRank>(1));
        UpdateData();
    }

    static IPrice? RewardOf(IRank? rank) => rank?.Rewards?.ItemsSorted.FirstOrDefault() as IPrice;
}

/// <summary>Announces a new button in the main menu.</summary>
public class WindowNewFeatureCrowd : WindowNewsCrowd
{
    public Image featureIcon = null!;
    public Label? featureName;

    /// <summary>Not changed by the code. Keeps the template's text.</summary>
    public Label? featureTitle;

    /// <summary>Parameters: the feature, and optionally texts. The second text replaces its name, the third its icon.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        if (parameters.Get<DataFeature>(0) is not { Reference: Reference record } feature) return;
        featureName?.Text = (parameters.Text(1) ?? record.Name).Translate();
        featureIcon.Show(parameters.Text(2) ?? record.Icon);
        feature.SetShow();
    }
}
