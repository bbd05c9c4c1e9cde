using ZuTools;
using static System.FormattableString;

namespace Vrex.UI.FARM;

/// <summary>A slot for a quest: what it asks and pays, how far it is, or how long the next one will take to come.</summary>
public class ItemQuest : UIBase, IUIItemRect
{
    const float TextAlone = 10, TextAboveBar = 30;

    static readonly Color waiting = new(0.8f, 0.8f, 0.8f);

    public Image bgr = null!, icon = null!, bar = null!;

    /// <summary>The gems and the experience that it pays.</summary>
    public Label val1 = null!, val2 = null!;
    public Label text = null!, barValue = null!, time = null!;
    public Button buttonAction = null!, btnChange = null!;
    public Transform prizeParent = null!, fillParent = null!;

    /// <summary>What shows until the next quest: the clock moves with Custom1, the picture with Open.</summary>
    public ZuView clock = null!, newQuest = null!;
    public int soundCollect = -1, effectCollect = -1;

    int index;
    QuestState lastState;

    public event Action? OnQuestCollected;

    public UIItemType ItemType => UIItemType.ItemQuest;

    DataFarm Farm => field ??= DataFarm.Current;
    DataQuestFarm? Quest => Farm.Quests.QuestInSlot(index);
    Countdown TimeLeft => field ??= new(time, periods: 3);

    public void Initialize(params object?[] parameters)
    {
        index = parameters.Int();
        clock.PlayAnimation(UIAnimationEvent.Custom1);
        newQuest.PlayAnimation(UIAnimationEvent.Open);
        UpdateUI(force: true);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>A slot that has never had a quest looks like one that waits for the next.</summary>
    public void UpdateUI(bool force)
    {
        var state = Quest?.State ?? QuestState.Collected;
        TimeLeft.Show(Farm.QuestTimes[index].Left);
        if (state == lastState && !force) return;
        lastState = state;
        ShowState(isOn: state != QuestState.Collected);
        if (state == QuestState.Collected) text.Text = "quests_new".Translate();
        else ShowQuest(Quest!);
    }

    protected override void Init()
    {
        buttonAction.Clicked.Add(Collect);
        btnChange.Clicked.Add(() => Quest?.SetState(QuestState.Collected));
    }

    protected override void OnFrame() => UpdateUI(force: false);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        clock.CompleteAnimations();
        newQuest.CompleteAnimations();
    }

    void Collect()
    {
        if (Quest?.Collect(Payer!) != true) return;
        Sounds?.Play(soundCollect);
        Effects?.Play(effectCollect, buttonAction.Transform.Position, Quaternion.Identity);
        OnQuestCollected?.Invoke();
    }

    void ShowState(bool isOn)
    {
        foreach (var part in new[] { icon.Object, prizeParent.Object, fillParent.Object, btnChange.Object, buttonAction.Object }) part.Active = isOn;
        newQuest.Object.Active = clock.Object.Active = !isOn;
        // A slip of the finger must not throw away a reward that has been earned.
        (buttonAction.Interactable, btnChange.Interactable) = (lastState == QuestState.Completed, lastState == QuestState.Started);
        bgr.Picture = ButtonPictures.Of(!isOn ? "white" : buttonAction.Interactable ? "green" : "blue");
        bgr.Color = isOn ? Color.White : waiting;
        text.Transform.Offset = text.Transform.Offset with { Y = isOn ? TextAboveBar : TextAlone };
    }

    void ShowQuest(DataQuestFarm quest)
    {
        var rewards = quest.Reference.grades.items[0].rewards.items;
        (val1.Text, val2.Text) = (Invariant($"x {rewards[0].amount}"), Invariant($"x {rewards[1].amount}"));
        icon.Picture = Resources.Load<Picture>(quest.Reference.icon);

        var done = Math.Clamp(quest.Amount - (quest.TargetAmount - quest.Resource.Value), 0, quest.Amount);
        bar.Amount = (float)(done / quest.Amount);
        barValue.Text = quest.ReferenceId is "quests.gold" or "quests.seeds" ? $"{(int)(100 * done / quest.Amount)}%" : Invariant($"{done}/{quest.Amount}");
        text.SetText(() => string.Format($"{quest.ReferenceId}.text".Translate(), Asked(quest)));
    }

    static string Asked(DataQuestFarm quest) => quest.ReferenceId is "quests.gold" or "quests.seeds" or "quests.goldSpend"
        ? quest.Amount.ToFormatNumberFarm(4)
        : ExtensionMethods.GetLocatizedInclination((long)quest.Amount, "count", withNumber: true);
}
