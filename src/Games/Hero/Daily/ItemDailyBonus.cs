namespace Vrex.UI;

/// <summary>One of the seven days, with its chest.</summary>
public class ItemDailyBonus : UIBase, IUIItem
{
    const int OpeningSound = 15, Week = 7;

    public Image opendChestIconPlace = null!, closedChestIconPlace = null!;

    /// <summary>The light behind the next day, the tick of one that is taken, and the amount of one that is not.</summary>
    public SceneObject blinckPlace = null!, selectedIconPlace = null!, costPlace = null!;

    /// <summary>The finer chest of the last day.</summary>
    public Picture? lastOpened, lastClosed;

    public Particles? coinsGetEffect;
    public Label dayCaption = null!, bonusAmountText = null!;

    /// <summary>Counts the days that have been taken.</summary>
    public string dailyLongsId = "longs.daily";

    int dayNumber;

    public UIItemType ItemType => UIItemType.ItemDailyBonus;

    /// <summary>Takes the reward, its day from 0, and whether that is the last.</summary>
    public void Initialize(params object?[] parameters)
    {
        dayNumber = parameters.Get<int>(0);
        dayCaption.SetText(() => $"{"caption_day".Translate()} {dayNumber + 1}");
        bonusAmountText.Text = $"{parameters.Get<ReferenceRewardUniversal>(0)?.GetAmount(Payer!, 1)}";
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

    /// <summary>Its twin in the other layout opens without a sound.</summary>
    public void OnItemClick()
    {
        Draw(isTaken: true, isNext: false);
        if (!Object.ActiveInScene) return;
        SendToUI(Message.SoundRequest, OpeningSound);
        coinsGetEffect?.Play();
    }
}
