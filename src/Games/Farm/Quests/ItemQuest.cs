using ZuTools;
using static System.FormattableString;

namespace Vrex.UI.FARM;

/// <summary>A slot for a quest. Shows task, reward and progress, or the time until the next quest.</summary>
public class ItemQuest : UIBase, IUIItemRect
{
    const float TextAlone = 10, TextAboveBar = 30;

    static readonly Color waiting = new(0.8f, 0.8f, 0.8f);

    public Image bgr = null!, icon = null!, bar = null!;

    /// <summary>Gems given as reward.</summary>
    public Label val1 = null!;

    /// <summary>Experience given as reward. Its parent, with the picture, is hidden once the player has the last rank.</summary>
    public Label val2 = null!;
    public Label text = null!, barValue = null!, time = null!;

    /// <summary>Button that collects the reward.</summary>
    public Button buttonAction = null!;

    /// <summary>Button that gives up the quest, so that another one follows after a while.</summary>
    public Button btnChange = null!;

    /// <summary>Parents of the reward and of the progress bar.</summary>
    public Transform prizeParent = null!, fillParent = null!;

    /// <summary>Clock with the time until the next quest. Its animation is Custom1.</summary>
    public ZuView clock = null!;

    /// <summary>Picture shown while there is no quest. Its animation is Open.</summary>
    public ZuView newQuest = null!;

    /// <summary>Ids of the sound and the effect when the reward is collected.</summary>
    public int soundCollect = -1, effectCollect = -1;

    int index;
    QuestState lastState;

    /// <summary>Raised when the player has collected the reward.</summary>
    public event Action? OnQuestCollected;

    public UIItemType ItemType => UIItemType.ItemQuest;

    DataFarm Farm => field ??= DataFarm.Current;
    DataQuestFarm? Quest => Farm.Quests.QuestInSlot(index);
    Countdown TimeLeft => field ??= new(time, periods: 3);

    /// <summary>Sets up the slot. Parameter: its index, from 0.</summary>
    public void Initialize(params object?[] parameters)
    {
        index = parameters.Int();
        clock.PlayAnimation(UIAnimationEvent.Custom1);
        newQuest.PlayAnimation(UIAnimationEvent.Open);
        UpdateUI(force: true);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Updates the slot. A slot that never had a quest looks as if it was waiting for the next one.</summary>
    /// <param name="force">Whether to redraw it even if the quest's state hasn't changed.</param>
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
        // A finished quest can't be replaced, so that a wrong click doesn't lose its reward.
        (buttonAction.Interactable, btnChange.Interactable) = (lastState == QuestState.Completed, lastState == QuestState.Started);
        bgr.Picture = ButtonPictures.Of(!isOn ? "white" : buttonAction.Interactable ? "green" : "blue");
        bgr.Color = isOn ? Color.White : waiting;
        text.Transform.Offset = text.Transform.Offset with { Y = isOn ? TextAboveBar : TextAlone };
    }

    void ShowQuest(DataQuestFarm quest)
    {
        var rewards = quest.Reference.grades.items[0].rewards.items;
        (val1.Text, val2.Text) = (Invariant($"x {rewards[0].amount}"), Invariant($"x {rewards[1].amount}"));
        val2.Transform.Parent!.Object.Active = !Farm.HasLastRank;
        icon.Picture = Resources.Load<Picture>(quest.Reference.icon);

        var done = Math.Clamp(quest.Amount - (quest.TargetAmount - quest.Resource.Value), 0, quest.Amount);
        bar.Amount = (float)(done / quest.Amount);
        barValue.SetText(() => quest.ReferenceId is "quests.gold" or "quests.seeds" ? $"{(int)(100 * done / quest.Amount)}".AsPercent() : Invariant($"{done}/{quest.Amount}"));
        text.SetText(() => $"{quest.ReferenceId}.text".Translate(Asked(quest)));
    }

    static string Asked(DataQuestFarm quest) => quest.ReferenceId is "quests.gold" or "quests.seeds" or "quests.goldSpend"
        ? quest.Amount.ToFormatNumberFarm(4)
        : Wording.HowOften(quest.Amount);
}
