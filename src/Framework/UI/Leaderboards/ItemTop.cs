using System.Globalization;

namespace Vrex;

/// <summary>A row of a leaderboard: a place and the member who holds it.</summary>
public class ItemTop : UIBase, IUIItem
{
    const string NamelessNick = "Player_";

    /// <summary>Shows how many places the player has climbed.</summary>
    public SceneObject? deltaGO;
    public Label? deltaText;
    public Label place = null!, nick = null!, score = null!;
    public Label? reward;
    public Image? rewardIcon;

    /// <summary>Contains everything that shows the reward. Hidden if the place has none.</summary>
    public Transform? rewardPlacer;
    public Portrait? portrait;

    /// <summary>Backgrounds of the row for the first places. The last one is used for all other places.</summary>
    public List<Picture> looks = [];

    /// <summary>Background of the player's own row. If null, his row looks like all others.</summary>
    public Picture? ownLook;

    ReferenceRewardsPlace? rewards;

    /// <summary>Whether the row shows the player at this device. The member can change before the next <see cref="UpdateInfo"/>.</summary>
    bool isMine;

    public UIItemType ItemType => UIItemType.ItemTop;
    public DataMember DataMember { get; private set; } = null!;

    /// <summary>Fills the row. Parameters: the member, the places that the player has climbed, the rewards, and whether to hide the reward.</summary>
    public void Initialize(params object?[] parameters)
    {
        DataMember = parameters.Get<DataMember>(0)!;
        rewards = parameters.Get<ReferenceRewardsPlace>(0);
        if (deltaGO != null && DataMember.IsMe) ShowClimb(parameters.Get<long>(0));
        UpdateInfo();
        if (parameters.Get<bool>(0) && rewardPlacer != null) rewardPlacer.Object.Active = false;
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Shows the member's present place, score and reward.</summary>
    public void UpdateInfo()
    {
        isMine = DataMember.IsMe;
        SetPosition(DataMember.Place + 1);
        nick.Text = DataMember.Nick != "" ? DataMember.Nick : NamelessNick + DataMember.PlayerId;
        score.SetText(() => Math.Max(DataMember.Score, 0).ToFormatNumber());
        Transform.SiblingIndex = (int)DataMember.Place;
        portrait?.Show(DataMember);
    }

    /// <summary>Shows this place, counted from 1, and its reward instead of the member's own.</summary>
    public void SetPosition(long shown)
    {
        place.Text = shown.ToString(CultureInfo.InvariantCulture);
        ShowReward(rewards?.GetByPlace(shown));
        if (Get<Image>() is not { } row) return;
        var look = isMine && ownLook != null ? ownLook : looks.ElementAtOrDefault((int)Math.Min(shown, looks.Count) - 1);
        row.Picture = look ?? row.Picture;
    }

    void ShowClimb(long places)
    {
        deltaGO!.Active = places > 0;
        if (deltaText != null) deltaText.Text = places.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shows the reward for the place, or hides that part of the row if there is none.</summary>
    void ShowReward(ReferenceRewardPlace? prize)
    {
        if (rewardPlacer != null) rewardPlacer.Object.Active = prize != null;
        reward?.SetText(() => prize?.GetAmountString(Payer!) ?? "");
        if (prize != null) rewardIcon?.Picture = Resources.Load<Picture>(prize.Icon);
    }
}
