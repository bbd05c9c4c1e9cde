namespace Vrex.UI;

/// <summary>
/// The score board. Opens while its key is held, when the player is defeated, and when the match is over. At the end of the
/// match it also shows the player's statistics.
/// </summary>
public class WindowResult : Window
{
    /// <summary>Tables with the player's statistics and with all players by team.</summary>
    public SceneObject playerResultTable = null!, teamResultTable = null!;

    public Label titleText = null!, battleTimer = null!;
    public Button respawnButton = null!;
    public Button? leaveButton;

    /// <summary>Decoration shown after a victory.</summary>
    public SceneObject? cheer;

    /// <summary>Rows for the player's statistics. If a statistic is listed twice, the first row is used.</summary>
    public ItemResult[] stats = [];

    /// <summary>Parents of the player rows, by team.</summary>
    public Transform[] teamRoots = [];

    public Label[] teamScores = [];

    readonly List<IUIItem> instantiated = [];
    ResultContext context;
    bool isStale;

    public override string Description => $"[Window Result] {Object.Name}";

    /// <summary>Whether the score board is open and shows a button, so that the pointer must be free.</summary>
    public bool NeedsPointer => IsShown && context is ResultContext.CalculatedResult or ResultContext.PlayerDead;

    /// <summary>Shows the result of the match and the player's statistics.</summary>
    public void InitStats(BattleResult result, List<StatisticItem> statistics)
    {
        foreach (var row in stats) row.Set("-");
        titleText.Text = $"i{result}".Translate();
        cheer?.Active = result == BattleResult.Victory;
        if (StaticContainer.Get(StaticType.PlayerData) is IPlayerData { Weapon: var kind }) RowOf(StatisticParameter.Weapon)?.Set(() => $"kind_{kind}".Translate().ToUpperLocalized());
        foreach (var item in statistics) RowOf(item.Parameter)?.Set(() => item.Value.Round(2).ToDecimal().WithUnit(item.Postfix));
        playerResultTable.Active = true;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.BattleTime: battleTimer.Text = parameters.Str() ?? ""; break;
            case Message.BattleMessageRequest or Message.SetTeamScore or Message.Timer: isStale = true; break;
            case Message.Result when !parameters.Get<bool>(0): Dismiss(parameters.Get<ResultContext>(0)); break;
            case Message.Result:
                Log.Info($"{Object.Name}: Reaction on {message} with parameters {parameters.ToStringDebug()}", this);
                Open(parameters.Get<ResultContext>(0));
                if (parameters.Get<List<StatisticItem>>(0) is { } statistics) InitStats(parameters.Get<BattleResult>(0), statistics);
                break;
        }
    }

    protected override void Init()
    {
        pressEffect.Wire(respawnButton, () => Dismiss(ResultContext.PlayerDead));
        pressEffect.Wire(leaveButton, () => ExtensionsBase.Reaction(StaticType.Connector, Message.Disconnect));
    }

    /// <summary>Updates the rows one frame after an event, since the score is counted only after everybody has been notified.</summary>
    protected override void OnFrame()
    {
        if (isStale) FillRows();
        if (IsShown && context == ResultContext.PlayerDead && InputActions.WentDown(nameof(ButtonKey.SwitchCamera))) Watch();
    }

    ItemResult? RowOf(StatisticParameter parameter) => Array.Find(stats, row => row.Parameter == parameter);

    /// <summary>
    /// Whether the open board ignores a request to open or close. The key does not replace the board of a defeat or a result,
    /// and nothing replaces a result.
    /// </summary>
    bool Withstands(ResultContext reason) => NeedsPointer && (reason == ResultContext.TabPressed || context == ResultContext.CalculatedResult);

    void Open(ResultContext reason)
    {
        if (reason == ResultContext.None || Withstands(reason)) return;
        context = reason;
        titleText.Text = (reason == ResultContext.PlayerDead ? "iPlayerDead" : "board_title").Translate();
        respawnButton.Object.Active = reason == ResultContext.PlayerDead;
        leaveButton?.Object.Active = reason == ResultContext.CalculatedResult;
        (playerResultTable.Active, teamResultTable.Active) = (false, true);
        FillRows();
        Show(true);
        if (NeedsPointer) Event(Message.LockCursor, false);
    }

    void Dismiss(ResultContext reason)
    {
        if (Withstands(reason)) return;
        Show(false);
        Event(Message.LockCursor, true);
    }

    /// <summary>
    /// Closes the board and switches to the level's cameras. Passes the key on, since the cameras do not receive keys while the
    /// pointer is free.
    /// </summary>
    void Watch()
    {
        Dismiss(ResultContext.PlayerDead);
        ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Button, ButtonKey.SwitchCamera, ButtonMode.Down);
    }

    void FillRows()
    {
        isStale = false;
        if (ActionServices.GameRules?.Teams is not { } teams) return;
        var shown = teams.Where(team => team.Key >= 0 && team.Key < Math.Min(teamRoots.Length, teamScores.Length) && team.Value.Players.Count > 0).ToArray();
        instantiated.ReplaceItems(shown.SelectMany(team => team.Value.Players.Select((player, place) => UIItemType.ItemTeamPlayer.Create(teamRoots[team.Key], place, player))));
        foreach (var (number, team) in shown) teamScores[number].Text = $"{team.Score}";
    }
}
