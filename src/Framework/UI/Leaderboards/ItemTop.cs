using System.Globalization;

namespace Vrex;

/// <summary>One place of a leaderboard, with who holds it.</summary>
public class ItemTop : UIBase, IUIItem
{
    const string NamelessNick = "Player_";

    /// <summary>How far the player has climbed.</summary>
    public SceneObject? deltaGO;
    public Label? deltaText;
    public Label place = null!, nick = null!, score = null!;
    public Label? reward;
    public Image? rewardIcon;

    /// <summary>Holds all that tells of the reward.</summary>
    public Transform? rewardPlacer;
    public Portrait? portrait;

    /// <summary>What the row looks like on the first places and elsewhere, and for the player.</summary>
    public List<Picture> looks = [];
    public Picture? ownLook;

    ReferenceRewardsPlace? rewards;

    public UIItemType ItemType => UIItemType.ItemTop;
    public DataMember DataMember { get; private set; } = null!;

    /// <summary>Takes the member, the places the player has climbed, the rewards, and whether to hide them.</summary>
    public void Initialize(params object?[] parameters)
    {
        DataMember = parameters.Get<DataMember>(0)!;
        rewards = parameters.Get<ReferenceRewardsPlace>(0);
        if (deltaGO != null && DataMember.IsMe) ShowClimb(parameters.Get<long>(0));
        UpdateInfo();
        if (parameters.Get<bool>(0) && rewardPlacer != null) rewardPlacer.Object.Active = false;
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateInfo()
    {
        SetPosition(DataMember.Place + 1);
        nick.Text = DataMember.Nick != "" ? DataMember.Nick : NamelessNick + DataMember.PlayerId;
        score.Text = Math.Max(DataMember.Score, 0).ToFormatNumber();
        Transform.SiblingIndex = (int)DataMember.Place;
        portrait?.Show(DataMember);
        ShowReward(rewards?.GetByPlace(DataMember.Place + 1));
    }

    /// <summary>Shows another place than the member's.</summary>
    public void SetPosition(long shown)
    {
        place.Text = shown.ToString(CultureInfo.InvariantCulture);
        if (Get<Image>() is not { } row) return;
        var look = DataMember.IsMe && ownLook != null ? ownLook : looks.ElementAtOrDefault((int)Math.Min(shown, looks.Count) - 1);
        row.Picture = look ?? row.Picture;
    }

    void ShowClimb(long places)
    {
        deltaGO!.Active = places > 0;
        if (deltaText != null) deltaText.Text = places.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Not every place brings something.</summary>
    void ShowReward(ReferenceRewardPlace? prize)
    {
        if (rewardPlacer != null) rewardPlacer.Object.Active = prize != null;
        reward?.SetText(() => prize?.GetAmountString(Payer!) ?? "");
        if (prize != null) rewardIcon?.Picture = Resources.Load<Picture>(prize.Icon);
    }
}
