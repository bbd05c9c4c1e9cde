namespace Vrex.UI;

/// <summary>
/// The score board. It follows no page: it opens while its key is held, when the player is beaten and when the match is
/// over, and then also shows what the awards have made of the player's numbers.
/// </summary>
public class WindowResult : Window
{
    public SceneObject playerResultTable = null!, teamResultTable = null!;
    public Label titleText = null!, battleTimer = null!;
    public Button respawnButton = null!;
    public Button? leaveButton;

    /// <summary>What would stick out from under it, and so is not seen while it is open.</summary>
    public WidgetGroup? covered;

    /// <summary>What a victory is celebrated with.</summary>
    public SceneObject? cheer;

    /// <summary>Of two for one statistic the first counts.</summary>
    public ItemResult[] stats = [];

    /// <summary>By team.</summary>
    public Transform[] teamRoots = [];
    public Label[] teamScores = [];

    readonly List<IUIItem> instantiated = [];
    ResultContext context;
    bool isStale;

    public override string Description => $"[Window Result] {Object.Name}";

    /// <summary>It is open for good, and has a button.</summary>
    public bool NeedsPointer => IsShown && context is ResultContext.CalculatedResult or ResultContext.PlayerDead;

    public void InitStats(BattleResult result, List<StatisticItem> statistics)
    {
        foreach (var row in stats) row.Set("-");
        titleText.Text = $"i{result}".Translate();
        cheer?.Active = result == BattleResult.Victory;
        if (StaticContainer.Get(StaticType.PlayerData) is IPlayerData { Weapon: var kind }) RowOf(StatisticParameter.Weapon)?.Set(() => $"kind_{kind}".Translate().ToUpperLocalized());
        foreach (var item in statistics) RowOf(item.Parameter)?.Set(item.Value.Round(2).ToDecimal() + item.Postfix);
        playerResultTable.Active = true;
    }

    public override void Show(bool show, params object?[] parameters)
    {
        base.Show(show, parameters);
        covered?.Opacity = show ? 0 : 1;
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

    /// <summary>The referee counts a frag only after all have heard of it.</summary>
    protected override void OnFrame()
    {
        if (isStale) FillRows();
        if (IsShown && context == ResultContext.PlayerDead && InputActions.WentDown(nameof(ButtonKey.SwitchCamera))) Watch();
    }

    ItemResult? RowOf(StatisticParameter parameter) => Array.Find(stats, row => row.Parameter == parameter);

    /// <summary>The key takes nothing away from a death or a result, and nothing follows a result.</summary>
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

    /// <summary>The beaten player's board gives way to the cameras of the level. The key does not reach them while it has the pointer.</summary>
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
