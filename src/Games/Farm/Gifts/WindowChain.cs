using static Vrex.FARM.DataFarm;

namespace Vrex.UI;

/// <summary>
/// The gift chain. Each ad orders another gift and makes the waiting time longer. Then all gifts come at once. The last one is a plant that
/// the player chooses.
/// </summary>
public class WindowChain : WindowAdOffer
{
    const int NoChoice = -1;

    /// <summary>Highest number of gifts that are announced by a notice. All gifts before the last ones come silently.</summary>
    const int MostPopups = 3;

    /// <summary>Parent of the gifts.</summary>
    public Transform itemsParent = null!;

    /// <summary>Parent of the plants to choose from.</summary>
    public Transform itemsParentChoose = null!;
    public Button buttonAction = null!;

    /// <summary>Sign for an ad on the button.</summary>
    public SceneObject buttonIcon = null!;

    /// <summary>Clock with the waiting time.</summary>
    public SceneObject itemClock = null!;
    public Label textButton = null!, timeValue = null!, timeCaption = null!;

    /// <summary>Explanation of the chain, hidden once the gifts have arrived.</summary>
    public Label title1 = null!;

    /// <summary>Title on the window's ribbon.</summary>
    public Label title2 = null!;

    /// <summary>Message that all gifts are ordered. It replaces the button.</summary>
    public Label text = null!;

    /// <summary>Heading of the gifts that have arrived.</summary>
    public Label subtitle1 = null!;

    /// <summary>Request to choose a plant.</summary>
    public Label subtitle2 = null!;

    /// <summary>Group of the toggles with which the player chooses a plant.</summary>
    public ToggleGroup toggleGroup = null!;
    public List<Toggle> toggles = [];

    /// <summary>Tiles of the plants to choose from.</summary>
    public List<ItemChain> itemsChoose = [];

    /// <summary>Id of the sound played when the gifts are claimed.</summary>
    public int soundGet = -1;

    /// <summary>Reference to the counter of ordered gifts.</summary>
    public ReferenceGetter chainID = new();

    readonly List<ItemChain> items = [];

    /// <summary>Index of the chosen plant, or <see cref="NoChoice"/>.</summary>
    int rewardSelected = NoChoice;

    DataRewardCounter Chain => chainID.GetData<DataRewardCounter>()!;
    Countdown TimeLeft => field ??= new(timeValue, periods: 3);
    bool IsReady => Farm.ChainAdsRewardReady;
    bool IsFull => Chain.Counter == ChainLength;

    /// <summary>Whether the player must choose a plant. Once all cards are complete, the last gift is gems like others.</summary>
    bool HasChoice => IsReady && IsFull && IsNeeded(Chain.Rewards()[ChainLength - 1]);

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.ChainRewardReady) UpdateUI();
    }

    /// <summary>Takes the gifts if they have arrived. If not, shows the next ad.</summary>
    public void ButtonAction()
    {
        if (!IsReady)
        {
            Chain.Record().adsPrice.Pay(Payer!, OnAdsComplete, 1);
            return;
        }
        Sounds?.Play(soundGet);
        for (var i = 0; i < Chain.Counter; i++) Chain.Rewards()[i].Give(Payer!, announce: i >= Chain.Counter - MostPopups);
        ResetChain();
        Profile?.SaveSoon();
    }

    /// <summary>Chooses a plant as the last gift.</summary>
    /// <param name="candidate">Index of the plant among those to choose from.</param>
    /// <param name="toggle">Toggle of the plant. Nothing happens if it was switched off.</param>
    public void Choosed(int candidate, Toggle toggle)
    {
        if (!toggle.Checked) return;
        rewardSelected = candidate;
        toggleGroup.CanAllBeOff = false;
        Chain.Rewards()[ChainLength - 1].ResourceId = Chain.Rewards()[ChainLength + candidate].ResourceId;
        UpdateUI();
    }

    /// <summary>Starts a new chain of gifts.</summary>
    public void ResetChain()
    {
        SendToUI(Message.RemakeChain);
        ForgetChoice();
        UpdateUI();
    }

    public void UpdateUI()
    {
        ShowButton();
        Arrange(choose: HasChoice);
        ShowRewards();
        ShowTimeLeft();
    }

    protected override void Initialize()
    {
        for (var i = 0; i < ChainLength; i++) items.Add(UIItemType.ItemChain.Create<ItemChain>(itemsParent, Chain.Rewards()[i], Chain.Counter)!);
        foreach (var (candidate, toggle) in toggles.Index()) toggle.Changed.Add(_ => Choosed(candidate, toggle));
        buttonAction.Clicked.Add(ButtonAction);
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Farm.ListChainPlants();
        ForgetChoice();
        UpdateUI();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Farm.ChainAdsCheck();
        ShowTimeLeft();
    }

    protected override void Reward()
    {
        Farm.ChainStep();
        UpdateUI();
    }

    void ForgetChoice()
    {
        rewardSelected = NoChoice;
        toggleGroup.CanAllBeOff = true;
        foreach (var toggle in toggles) toggle.Checked = false;
    }

    void ShowButton()
    {
        buttonAction.Object.Active = IsReady || !IsFull;
        buttonAction.Interactable = !HasChoice || rewardSelected != NoChoice;
        buttonIcon.Active = !IsReady;
        textButton.Text = (IsReady ? "chain_button_reward" : "chain_button_next").Translate();
        textButton.Transform.Offset = new(IsReady ? 0 : 70, 9);
        text.Object.Active = !buttonAction.Object.Active;
    }

    void Arrange(bool choose)
    {
        title2.Text = (IsReady ? "chain_title_reward" : "chain_title2").Translate();
        (title1.Object.Active, subtitle1.Object.Active) = (!IsReady, IsReady);
        subtitle2.Object.Active = itemsParentChoose.Object.Active = choose;
        subtitle1.Transform.Offset = new(0, choose ? 280 : 200);
        itemsParent.Offset = new(0, choose ? 130 : IsReady ? -50 : -200);
        itemsParent.LocalScale = choose ? new(0.8f, 0.8f, 1) : Vector3.One;
    }

    /// <summary>Shows the gifts. After they have arrived, only ordered gifts are shown, and the plants to choose from have their own row.</summary>
    void ShowRewards()
    {
        var rewards = Chain.Rewards();
        var shown = HasChoice ? ChainLength - 1 : IsReady ? Chain.Counter : ChainLength;
        foreach (var (i, item) in items.Index())
        {
            item.Object.Active = i < shown;
            item.Initialize(rewards[i], Chain.Counter);
        }
        foreach (var (item, plant) in itemsChoose.Zip(rewards[ChainLength..]))
        {
            item.Object.Active = IsNeeded(plant);
            item.Initialize(plant, 0, true);
        }
    }

    static bool IsNeeded(ReferenceRewardUniversal plant) => plant.UnavailableReason(Payer!) is null;

    void ShowTimeLeft()
    {
        var left = Farm.Reference.timeChainAds.Left;
        timeValue.Object.Active = timeCaption.Object.Active = itemClock.Active = left > 0 && !IsReady;
        TimeLeft.Show(left);
    }
}
