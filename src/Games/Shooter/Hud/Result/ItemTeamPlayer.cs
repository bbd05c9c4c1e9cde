namespace Vrex.UI;

/// <summary>Row of the score board for one player.</summary>
public class ItemTeamPlayer : UIBase, IUIItem
{
    public Label? ping, login, frags, deaths, respawns;
    public Image? rank;

    /// <summary>Highlights for the local player's row. The one for his team is shown.</summary>
    public Image? higlighterBlue, higlighterRed;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemTeamPlayer;

    /// <param name="parameters">Index in the team, from 0, and the player.</param>
    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<INetPlayer>(0) is not { } player) return;
        var playerScore = ActionServices.Master?.GetScore(player) ?? default;
        Init(parameters.Int(), ping: 0, player.NickName, rank: 0, playerScore.Frags, playerScore.Deaths, player.IsMine, playerScore.Respawns);
    }

    public void Init(int place, int ping, string login, int rank, int frags, int deaths, bool local, int respawns)
    {
        this.ping?.Text = $"{ping}";
        this.login?.Text = login.SanitizeName();
        this.frags?.Text = $"{frags}";
        this.deaths?.Text = $"{deaths}";
        this.respawns?.Text = $"{respawns}";
        if (RankSystem?.GetRank(rank) is { } badge) this.rank?.Picture = badge.IconSprite ?? badge.Icon.LoadPicture();
        if (local && ActionServices.Master is { } master) (master.Team == 0 ? higlighterBlue : higlighterRed)?.Object.Active = true;
        Move(place);
    }

    public void Move(int index) => this.PutInRow(index);

    public void DestroySelf() => Object.Destroy();
}
