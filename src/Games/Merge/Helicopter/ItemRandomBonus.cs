namespace Vrex;

/// <summary>Helicopter on a berth that brings an offer. It flies on when the player has seen or accepted the offer, which frees the berth.</summary>
public class ItemRandomBonus : ItemUnitMergeGames
{
    /// <summary>Seconds of the flight down, and seconds before it.</summary>
    const float FlightTime = 3, FlightDelay = 0.5f;

    static readonly Vector3 sky = new(0, 2400, 0), landingPlace = new(0, 10, 0);

    public Button button = null!;
    public Transform helicopter = null!;

    /// <summary>Turning propellers, shown during flight.</summary>
    public SceneObject helicopterProp = null!;

    /// <summary>Ids of the sounds of the rotor and of a click.</summary>
    public int soundRandomBonus = 28, soundButtonClick = 12;

    DataRandomBonuses? randomBonuses;
    DataRandomBonus? randomBonus;
    SoundSource? rotor;
    bool isDestroying;

    public override UIItemType ItemType => UIItemType.ItemRandomBonus;

    /// <summary>Sets up the helicopter. Parameter: the <see cref="DataSlot"/> of its berth.</summary>
    public override void Initialize(params object?[] parameters)
    {
        DataSlot = parameters.Get<DataSlot>(0)!;
        UnitId = DataSlot.UnitId;
        randomBonuses = GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses);
        randomBonus = randomBonuses?.Current;
        Object.Name = randomBonus == null ? nameof(ItemRandomBonus) : $"{nameof(ItemRandomBonus)} [{randomBonus.Id}]";
        randomBonus?.OnChangedItem += DestroySelf;
        randomBonuses?.RewardedAdBonus?.OnChangedItem += DestroySelf;
        button.Clicked.Add(OnPointerClick);
        Land();
        Repeat(1, Update1S, first: 1);
    }

    /// <summary>Removes the helicopter, since its berth only changes to get rid of it.</summary>
    public override void UpdateInfo() => DestroySelf();

    /// <summary>Lets the helicopter fly away upwards after its offer was accepted.</summary>
    public override void DestroySelf() => Leave(Message.RandomBonusBought);

    /// <summary>Opens the offer.</summary>
    public void OnPointerClick()
    {
        if (DataSlot.IsEmpty || randomBonus == null || DataTutorial is { At: < PanelRandomBonus.StepOfTap }) return;
        Sounds?.Play(soundButtonClick);
        SendToUI(Message.RequestPage, Page.RandomBonus, randomBonus);
    }

    /// <summary>
    /// Checks the offer every second. Once the player has seen it, the helicopter hovers beside the board. If the offer no longer exists,
    /// because the game was closed or updated in between, the helicopter flies away.
    /// </summary>
    public void Update1S()
    {
        if (randomBonus == null || randomBonuses is not { IsActive: true }) DestroySelf();
        else if (randomBonuses.IsExpiring) Leave(Message.RandomBonusRelocate);
    }

    protected override void OnDestroyed()
    {
        if (!isDestroying) helicopter.StopAllTweens();
        Silence();
    }

    void Land()
    {
        button.Interactable = false;
        helicopterProp.Active = true;
        rotor = Sounds?.Play(soundRandomBonus);
        After(FlightDelay + FlightTime, StopRotor);
        helicopter.LocalPosition = sky;
        helicopter.TweenPosition(OnLanded, sky, landingPlace, FlightTime, TweenMode.OneWay, cycles: 1, FlightDelay);
    }

    /// <summary>Makes the offer available. Until now the berth has looked empty, so a click there was meant for something else.</summary>
    void OnLanded()
    {
        button.Interactable = true;
        button.Offer = randomBonus;
        SendToUI(Message.RandomBonusSpawn);
    }

    void StopRotor()
    {
        helicopterProp.Active = false;
        Silence();
    }

    /// <summary>Stops the rotor's sound, which has no end of its own. The source is then reused for other sounds.</summary>
    void Silence()
    {
        rotor?.Stop();
        rotor = null;
    }

    /// <summary>Removes this view from the berth. The helicopter itself is handed to the receiver of the message and flies on.</summary>
    void Leave(Message message)
    {
        if (isDestroying) return;
        isDestroying = true;
        helicopter.StopAllTweens();
        SendToUI(message, helicopter, helicopterProp.Transform);
        if (DataSlot.UnitId == UnitId) DataSlot.SetUnit("", UnitAction.Removed);
        Object.Destroy();
    }
}
