namespace Vrex.UI.RESQUE;

/// <summary>Window after a successful run. The level is completed and rewarded when the window opens, so the player loses nothing however he leaves.</summary>
public class WindowResultRescue : WindowEndRescue
{
    public Button buttonNext = null!;
    public Label reward = null!;

    /// <summary>Animation of the stars that fly from the reward to their counter.</summary>
    public FlyingCoins flight = null!;

    protected override void Init() => pressEffect.Wire(buttonNext, () => ToMenu(true));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var levels = GetDatas<DataLevels>(ReferenceType.Scenes)!;
        // When the player returns from the settings, the page comes without a level.
        if (parameters.Get<DataLevel>(0) != levels.CurrentLevel || GameControllerResque.Current?.Level?.Reward is not { } earned) return;
        ShowScores();
        var stars = earned.GetAmount(Payer!, 1);
        reward.SetText(() => "+" + Text(stars));
        AnnounceStars(stars);
        earned.Get(Payer!);
        levels.EndLevel(skip: false, moves: 0);
        flight.Play(landed => AnnounceStars(stars * (1 - landed)));
    }

    /// <summary>Shows all stars in the counter, even if the player leaves before they have landed.</summary>
    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        AnnounceStars(0);
    }

    /// <summary>Tells the counter how many stars are still on their way to it.</summary>
    static void AnnounceStars(double flying) => SendToUI(Message.CheckAddMoney, flying);
}
