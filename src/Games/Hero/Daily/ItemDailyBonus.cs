namespace Vrex.UI;

/// <summary>One of the seven days in the daily bonus, with its chest.</summary>
public class ItemDailyBonus : UIBase, IUIItem
{
    const int OpeningSound = 15, Week = 7;

    public Image opendChestIconPlace = null!, closedChestIconPlace = null!;

    /// <summary>Glow behind the chest that can be opened next.</summary>
    public SceneObject blinckPlace = null!;

    /// <summary>Tick on an opened chest.</summary>
    public SceneObject selectedIconPlace = null!;

    /// <summary>Amount of gold on a closed chest.</summary>
    public SceneObject costPlace = null!;

    /// <summary>Pictures of the more valuable chest on the last day.</summary>
    public Picture? lastOpened, lastClosed;

    public Particles? coinsGetEffect;
    public Label dayCaption = null!, bonusAmountText = null!;

    /// <summary>Id of the saved number of days already collected.</summary>
    public string dailyLongsId = "longs.daily";

    int dayNumber;

    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    /// <summary>Parameters: the reward, the day's number from 0, and whether it is the last day.</summary>
    public void Initialize(params object?[] parameters)
    {
        dayNumber = parameters.Get<int>(0);
        dayCaption.SetText(() => $"{"caption_day".Translate()} {dayNumber + 1}");
        bonusAmountText.SetText(() => parameters.Get<ReferenceRewardUniversal>(0)?.GetAmountString(Payer!) ?? "");
        if (parameters.Get<bool>(0)) (opendChestIconPlace.Picture, closedChestIconPlace.Picture) = (lastOpened, lastClosed);
        UpdateData();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateData()
    {
        var streak = GetData<DataLong>(ReferenceType.Longs, dailyLongsId)?.Value ?? 0;
        Draw(isTaken: dayNumber < streak, isNext: dayNumber == streak % Week);
    }

    public void Draw(bool isTaken, bool isNext)
    {
        opendChestIconPlace.Object.Active = selectedIconPlace.Active = isTaken;
        closedChestIconPlace.Object.Active = costPlace.Active = !isTaken;
        blinckPlace.Active = isNext;
    }

    public void Select() => OnItemClick();

    /// <summary>Opens the chest. Each day exists in both layouts, and only the visible one plays sound and particles.</summary>
    public void OnItemClick()
    {
        Draw(isTaken: true, isNext: false);
        if (!Object.ActiveInScene) return;
        SendToUI(Message.SoundRequest, OpeningSound);
        coinsGetEffect?.Play();
    }
}
