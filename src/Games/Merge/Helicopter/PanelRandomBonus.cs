namespace Vrex;

/// <summary>Regularly sends a helicopter with an offer to the board. After leaving its berth, the helicopter hovers beside the board until the offer ends.</summary>
public class PanelRandomBonus : UIBase, ISubscriber
{
    /// <summary>First tutorial step with the helicopter, and the step in which the player clicks it.</summary>
    internal const TutorialStep FirstStep = TutorialStep.Helicopter, StepOfTap = TutorialStep.Offer;
    const string Helicopter = "units.helicopter";

    const float FlightTime = 3;

    /// <summary>Distance that a helicopter flies straight up from its berth, in pixels.</summary>
    const int Sky = 2400;

    /// <summary>Longest distance that a hovering helicopter flies away sideways, in pixels.</summary>
    const int Side = 1000;

    /// <summary>Shortest distance that a hovering helicopter rises while it flies away, in pixels.</summary>
    const int Rise = 500;

    /// <summary>Highest random addition to <see cref="Rise"/>, in pixels.</summary>
    const int MoreRise = 300;

    /// <summary>Parent of the hovering helicopter. Inactive while there is none.</summary>
    public Transform root = null!;

    /// <summary>Remaining time of the offer.</summary>
    public Slider slider = null!;

    /// <summary>Button over the hovering helicopter.</summary>
    public Button heliButton = null!;

    /// <summary>Id of the sound played on a click on the helicopter.</summary>
    public int soundButtonClick = 12;

    DataRandomBonuses? randomBonuses;
    ReferenceRandomBonuses? refRB;
    DataSlots? dataSlots;
    DataRandomBonus? randomBonus, randomBonus1;

    Transform? heli, prop;
    bool hideIsDone;

    public override string Description { get => nameof(PanelRandomBonus); set { } }

    bool IsAwaited => DataTutorial is { At: >= FirstStep and <= StepOfTap };

    public void Reaction(Message message, object?[] parameters)
    {
        if (message is not (Message.RandomBonusRelocate or Message.RandomBonusBought)) return;
        if (parameters.Get<Transform>(0) is not { } helicopter || parameters.Get<Transform>(1) is not { } propellers) return;
        TakeOver(helicopter, propellers);
        if (message == Message.RandomBonusRelocate) Hover();
        else HideHelicopter(direct: true);
    }

    /// <summary>Opens the offer of the hovering helicopter.</summary>
    public void OnHeliClick()
    {
        Log.Info("CLICK");
        Sounds?.Play(soundButtonClick);
        if (randomBonus != null) SendToUI(Message.RequestPage, Page.RandomBonus, randomBonus);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        heliButton.Clicked.Add(OnHeliClick);
        root.Object.Active = false;
        dataSlots = GetDatas<DataSlots>(ReferenceType.Slots);
        refRB = GetRefs<ReferenceRandomBonuses>(ReferenceType.RandomBonuses);
        randomBonuses = GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses);
        if (randomBonuses == null || refRB == null || dataSlots == null) return;
        if (randomBonuses.IsExpiring) EndOffer(randomBonuses);
        StartRoutine(SendHelicopters(randomBonuses, refRB, dataSlots));
        Repeat(1, Update1S, first: 1);
    }

    protected override void OnDestroyed() => heli.StopAllTweens();

    /// <summary>Ends an offer whose helicopter was hovering when the game was closed.</summary>
    static void EndOffer(DataRandomBonuses offers)
    {
        offers.SetExpiring(false);
        offers.SetActive(false);
    }

    IEnumerator<Wait> SendHelicopters(DataRandomBonuses offers, ReferenceRandomBonuses record, DataSlots cells)
    {
        var levels = new ReferenceSettingsLevelHelper();
        while (true)
        {
            while (DataTutorial is { At: < FirstStep } || offers.IsActive) yield return Wait.Seconds(1);
            yield return Wait.Seconds(IsAwaited ? 1 : record.period.RandomValue());
            if (levels.CurrentSettings is not { RandomBonusEnabled: false } && cells.GetFree() is { } free) Spawn(offers, free);
        }
    }

    void Spawn(DataRandomBonuses offers, DataSlot cell)
    {
        slider.Value = 0;
        // The first helicopter, in the tutorial, brings crates, since their benefit is easy to see.
        offers.GetBonus(IsAwaited ? RandomBonusType.GoldBox : null);
        offers.SetExpiring(false);
        offers.SetActive(true);
        cell.SetUnit(Helicopter, UnitAction.Generated);
    }

    void Update1S()
    {
        if (randomBonuses is not { IsActive: true, IsExpiring: true } || refRB is not { timeBonus: var time }) return;
        if (time.Left <= 0) HideHelicopter();
        slider.Value = (float)(time.Left / time.seconds);
    }

    /// <summary>Sends the helicopter away.</summary>
    /// <param name="direct">Whether the helicopter flies straight up from its berth. If not, it flies from where it hovers in a random direction.</param>
    public void HideHelicopter(bool direct)
    {
        if (hideIsDone || heli == null) return;
        hideIsDone = true;
        Log.Info("HideHeli");
        randomBonuses?.SetActive(false);
        Fly(direct
            ? heli.LocalPosition + Sky * Vector3.UnitY
            : new(ExtensionMethods.GetRandom(Side, bothSignes: true), Rise + ExtensionMethods.GetRandom(MoreRise), 0), KillHelicopter);
    }

    void HideHelicopter() => HideHelicopter(direct: false);

    /// <summary>
    /// Takes over the helicopter before its berth is cleared in the same frame, which would destroy it. A previous helicopter that is still
    /// leaving is removed.
    /// </summary>
    void TakeOver(Transform helicopter, Transform propellers)
    {
        if (heli != null) KillHelicopter();
        heli = helicopter;
        prop = propellers;
        hideIsDone = false;
        root.Object.Active = true;
        heli.SetParent(root);
        heli.SiblingIndex = 0;
    }

    void Hover()
    {
        Log.Info("ReloHeli");
        randomBonus = randomBonuses?.Current;
        randomBonus1 = randomBonuses?.RewardedAdBonus;
        randomBonus?.OnChangedItem += HideHelicopter;
        randomBonus1?.OnChangedItem += HideHelicopter;
        Fly(Vector3.Zero, Arrive);
        heli!.TweenScale(null, heli!.LocalScale, Vector3.One, FlightTime, TweenMode.OneWay, cycles: 1);
    }

    void Arrive()
    {
        heliButton.Interactable = true;
        prop!.Object.Active = false;
        slider.Object.Active = true;
    }

    void Fly(Vector3 target, Action arrived)
    {
        heliButton.Interactable = false;
        slider.Object.Active = false;
        prop!.Object.Active = true;
        heli!.StopAllTweens();
        heli!.TweenPosition(arrived, target, FlightTime, TweenMode.OneWay);
    }

    void KillHelicopter()
    {
        Log.Info("KillHeli");
        root.Object.Active = false;
        slider.Value = 0;
        heli.StopAllTweens();
        heli!.Object.Destroy();
        heli = prop = null;
        Forget();
    }

    void Forget()
    {
        randomBonus?.OnChangedItem -= HideHelicopter;
        randomBonus1?.OnChangedItem -= HideHelicopter;
    }
}
