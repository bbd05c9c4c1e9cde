namespace Vrex;

/// <summary>
/// A helicopter that lands on a free cell and brings an offer. It stays until the player has taken the offer or has seen
/// it; then it flies on, and its cell is free again.
/// </summary>
public class ItemRandomBonus : ItemUnitMergeGames
{
    const float FlightTime = 3, FlightDelay = 0.5f;

    static readonly Vector3 sky = new(0, 2400, 0), landingPlace = new(0, 10, 0);

    public Button button = null!;
    public Transform helicopter = null!;

    /// <summary>Is shown while it flies.</summary>
    public SceneObject helicopterProp = null!;
    public int soundRandomBonus = 28, soundButtonClick = 12;

    DataRandomBonuses? randomBonuses;
    DataRandomBonus? randomBonus, randomBonus1;
    SoundSource? rotor;
    bool isDestroying;

    public override UIItemType ItemType => UIItemType.ItemRandomBonus;

    public override void Initialize(params object?[] parameters)
    {
        DataSlot = parameters.Get<DataSlot>(0)!;
        UnitId = DataSlot.UnitId;
        randomBonuses = GetDatas<DataRandomBonuses>(ReferenceType.RandomBonuses);
        randomBonus = randomBonuses?.Current;
        randomBonus1 = randomBonuses?.RewardedAdBonus;
        Object.Name = randomBonus == null ? nameof(ItemRandomBonus) : $"{nameof(ItemRandomBonus)} [{randomBonus.Id}]";
        randomBonus?.OnChangedItem += DestroySelf;
        randomBonus1?.OnChangedItem += DestroySelf;
        button.Clicked.Add(OnPointerClick);
        Land();
        Repeat(1, Update1S, first: 1);
    }

    /// <summary>Nothing about a helicopter changes, unless its cell wants to be rid of it.</summary>
    public override void UpdateInfo() => DestroySelf();

    /// <summary>The offer was taken: it flies straight up.</summary>
    public override void DestroySelf() => Leave(Message.RandomBonusBought);

    public void OnPointerClick()
    {
        if (DataSlot.IsEmpty || randomBonus == null || DataTutorial is { Step: < PanelRandomBonus.StepOfTap }) return;
        Sounds?.Play(soundButtonClick);
        SendToUI(Message.RequestPage, Page.RandomBonus, randomBonus);
    }

    /// <summary>Once the player has seen the offer it waits elsewhere. One that is no more, since the game ended meanwhile, goes.</summary>
    public void Update1S()
    {
        if (randomBonuses is not { IsActive: true }) DestroySelf();
        else if (randomBonuses.IsExpiring) Leave(Message.RandomBonusRelocate);
    }

    protected override void OnDestroyed()
    {
        randomBonus?.OnChangedItem -= DestroySelf;
        randomBonus1?.OnChangedItem -= DestroySelf;
        if (!isDestroying) helicopter.StopAllTweens();
        Silence();
    }

    void Land()
    {
        helicopterProp.Active = true;
        rotor = Sounds?.Play(soundRandomBonus);
        After(FlightDelay + FlightTime, StopRotor);
        helicopter.LocalPosition = sky;
        helicopter.TweenPosition(() => SendToUI(Message.RandomBonusSpawn), sky, landingPlace, FlightTime, TweenMode.OneWay, cycles: 1, FlightDelay);
    }

    void StopRotor()
    {
        helicopterProp.Active = false;
        Silence();
    }

    /// <summary>The sound of the rotor has no end of its own. Once it is over, the source plays for others.</summary>
    void Silence()
    {
        rotor?.Stop();
        rotor = null;
    }

    /// <summary>The helicopter itself goes over to whoever hears the message; only its place goes.</summary>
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
