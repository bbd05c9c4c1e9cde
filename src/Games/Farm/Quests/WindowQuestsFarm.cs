using ZuTools;
using static ZuTools.UIAnimationEvent;

namespace Vrex.UI;

/// <summary>
/// Shows the three active quests and the rainbow. Each collected quest lights a mark. When all marks are lit, the player can start the
/// rainbow.
/// </summary>
public class WindowQuestsFarm : WindowFarm
{
    const float UnlitAlpha = 0.12f;

    static readonly Color lit = new(62 / 255f, 188 / 255f, 73 / 255f), unlit = new(236 / 255f, 229 / 255f, 213 / 255f);

    public ZuView cat = null!, dog = null!;
    public Transform itemsParent = null!;

    /// <summary>Marks of collected quests. The tick is the first child of each mark.</summary>
    public List<Image> checkers = [];
    public Label rainbowText = null!, rainbowTitle = null!;
    public Image rainbowBgr = null!;
    public Button rainbowButton = null!;

    /// <summary>Animation of the rainbow button. Open attracts attention.</summary>
    public ZuView rainbowButtonView = null!;

    /// <summary>Reference to the number of lit marks.</summary>
    public ReferenceGetter longRainbow = new();

    /// <summary>Reference to the bonus that the rainbow brings.</summary>
    public ReferenceGetter bonusRainbow = new();

    /// <summary>Id of the sound played when the player calls the rainbow.</summary>
    public int soundRainbow = -1;

    readonly List<ItemQuest> items = [];

    DataLong Marks => longRainbow.GetData<DataLong>()!;
    DataTimeBonus Rainbow => bonusRainbow.GetData<DataTimeBonus>()!;
    Countdown TimeLeft => field ??= new(rainbowTitle, periods: 4);

    /// <summary>Lights another mark.</summary>
    public void OnQuestCollected()
    {
        if (Marks.Value < checkers.Count) Marks.Increment(1);
        Profile?.SaveSoon();
    }

    /// <summary>Updates the marks and the rainbow button.</summary>
    public void UpdateRainbowItems()
    {
        foreach (var (i, mark) in checkers.Index())
        {
            var tick = mark.Transform.Children[0].Object.Get<Image>()!;
            var isLit = i < Marks.Value;
            mark.Color = isLit ? lit : unlit;
            tick.Color = tick.Color with { A = isLit ? 1 : UnlitAlpha };
        }
        var allLit = Marks.Value >= checkers.Count;
        rainbowButton.Interactable = allLit;
        rainbowBgr.Color = allLit ? lit : unlit;
        if (!allLit) rainbowButtonView.StopCyclicAnimations();
        else if (!rainbowButtonView.GetSet(Open)!.IsPlaying) rainbowButtonView.PlayAnimation(Open);
    }

    /// <summary>Updates the rainbow's text and remaining time.</summary>
    public void UpdateTimer()
    {
        var left = Rainbow.Left.current;
        rainbowText.Text = (left > 0 ? "quests_rainbow_active" : "quests_rainbow_text").Translate();
        if (left > 0) TimeLeft.Show(left);
        else rainbowTitle.Text = "quests_rainbow_title".Translate();
    }

    protected override void Initialize()
    {
        rainbowButton.Clicked.Add(CallRainbow);
        Marks.OnChangedItem += () =>
        {
            if (IsShown) UpdateRainbowItems();
        };
        base.Initialize();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        cat.PlayAnimation(Open);
        dog.PlayAnimation(Open);
        Farm.QuestsCheck(Payer!);
        for (var slot = 0; slot < DataQuestsFarm.SlotsCount; slot++)
            if (slot < items.Count) items[slot].Initialize(slot);
            else AddItem(slot);
        UpdateRainbowItems();
        UpdateTimer();
    }

    protected override void Unsubscribe()
    {
        foreach (var view in new[] { cat, dog, rainbowButtonView }) view.CompleteAnimations();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateTimer();
    }

    void AddItem(int slot)
    {
        var item = UIItemType.ItemQuest.Create<ItemQuest>(itemsParent, slot)!;
        item.Object.Name = $"Quest_{slot}";
        item.OnQuestCollected += OnQuestCollected;
        items.Add(item);
    }

    void CallRainbow()
    {
        if (!Rainbow.Buy(Payer!, ads: false, null)) return;
        Marks.Set(0);
        Sounds?.Play(soundRainbow);
    }
}
