namespace Vrex.UI.RESQUE;

/// <summary>After the chain has come home. The level is ended and paid as it opens, so no way of leaving it loses anything.</summary>
public class WindowResultRescue : WindowEndRescue
{
    public Button buttonNext = null!;
    public Label reward = null!;

    /// <summary>The stars that fly from the reward to their counter.</summary>
    public FlyingCoins? flight;

    protected override void Init() => pressEffect.Wire(buttonNext, () => ToMenu(true));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var levels = GetDatas<DataLevels>(ReferenceType.Scenes)!;
        // Back from the settings no level comes with the page.
        if (parameters.Get<DataLevel>(0) != levels.CurrentLevel || GameControllerResque.Current?.Level?.Reward is not { } earned) return;
        ShowScores();
        reward.Text = "+" + earned.GetAmountString(Payer!);
        earned.Get(Payer!);
        levels.EndLevel(skip: false, moves: 0);
        flight?.Play();
    }
}
