namespace Vrex;

/// <summary>Window in which the player rates the game with one to five stars.</summary>
public class WindowRateUs : Window
{
    /// <summary>Buttons for one star, two stars and so on.</summary>
    public Button[] starButtons = [];

    /// <summary>Pictures of the selected stars.</summary>
    public Image[] rateStars = [];
    public Button? okButton, cancelButton, cancelButtonScreen;

    /// <summary>Id of the sound played when the player confirms the rating.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Id of the saved switch that is on once the player has rated.</summary>
    public string rateUsId = "bools.rateUs";

    /// <summary>Web page on which the game can be rated. Empty if there is none.</summary>
    public string storeUrl = "";

    int Rating => rateStars.Count(star => star.Enabled);

    protected override void Init()
    {
        base.Init();
        for (var i = 0; i < starButtons.Length; i++)
        {
            var rating = i + 1;
            starButtons[i].Clicked.Add(() => Shine(rating));
        }
        pressEffect.Wire(okButton, OkButtonClick);
        pressEffect.Wire(cancelButton, Cancel);
        cancelButtonScreen?.Clicked.Add(Cancel);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Shine(0);
        SendToUI(Message.PauseGame, true, true);
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        SendToUI(Message.PauseGame, false, false);
    }

    /// <summary>Selects a number of stars.</summary>
    void Shine(int rating)
    {
        for (var i = 0; i < rateStars.Length; i++) rateStars[i].Enabled = i < rating;
        if (okButton != null) okButton.Interactable = rating > 0;
    }

    void OkButtonClick()
    {
        var rating = Rating;
        if (rating == 0) return;
        if (storeUrl != "") Device.OpenUrl(storeUrl);
        Sounds?.Play(soundOnButtonClick);
        GetData<DataBool>(ReferenceType.Bools, rateUsId)?.Set(true);
        Event(Message.Rate, rating);
        Analytics?.SendEvent("rateUs", new() { ["rate"] = rating });
        Close(-1);
    }

    void Cancel()
    {
        Event(Message.CancelPage, true);
        Close(-1);
    }
}
