namespace Vrex.UI;

/// <summary>Shows the time left in the match and the score of each team. Sends the time on as <see cref="Message.BattleTime"/>.</summary>
public class BattleInfo : SenderBehaviour, ISubscriber
{
    public Label timer = null!;

    /// <summary>Score labels. If a team is listed twice, the last entry wins.</summary>
    public TeamScore[] teamScores = [];

    public override string Description => nameof(BattleInfo);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetTeamScore) Array.FindLast(teamScores, score => score.Team == parameters.Int())?.SetScore(parameters.Get<int>(1));
        if (message != Message.Timer) return;
        timer.Text = Math.Max(0, parameters.Int()).ToTime();
        Event(Message.BattleTime, timer.Text, parameters.Get<GamePhase>(0));
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        AddSubscriber(UI);
        foreach (var score in teamScores) score.SetScore(0);
    }
}

/// <summary>Label with one team's score.</summary>
public class TeamScore
{
    public int Team { get; set; }
    public Label? text;

    public void SetScore(int score) => text?.Text = $"{score}";
}
