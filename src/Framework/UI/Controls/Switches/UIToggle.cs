namespace Vrex;

/// <summary>Shows one of the player's on/off settings and lets him change it with a toggle, a two-position slider, a button, or several of them.</summary>
public class UIToggle : UIBase
{
    public Toggle? toggle;
    public Slider? slider;
    public Button? button;

    /// <summary>Id of the sound played on each change; -1 for none.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Message sent to the UI when the player changes the setting.</summary>
    public Message message = Message.None;

    /// <summary>Id of the saved setting.</summary>
    public string dataBoolId = "bools.settings.sound";

    /// <summary>Image that changes with the setting.</summary>
    public Image? targetImage;
    public Picture? onOptionSprite, offOptionSprite;
    public Color onSpriteColor = Color.White, offSpriteColor = Color.White;

    /// <summary>Label that changes with the setting.</summary>
    public Label? targetTextContainer;
    public string onTextKey = "On", offTextKey = "Off";

    DataBool? data;
    bool state;

    /// <summary>Shows the current value of the setting, which may have been changed elsewhere.</summary>
    public void UpdateState() => UpdateData(data?.Value ?? toggle?.Checked ?? slider?.Value > 0.5f);

    protected override void OnFirstFrame()
    {
        data = GetData<DataBool>(ReferenceType.Bools, dataBoolId);
        if (data != null)
        {
            button?.Clicked.Add(OnButtonClick);
            data.OnChangedItem += UpdateState;
        }
        UpdateState();
        toggle?.Changed.Add(OnChange);
        slider?.Changed.Add(OnChange);
    }

    public void OnButtonClick() => OnChange(!state);

    /// <summary>Reacts to the slider. Values above one half count as on.</summary>
    public void OnChange(float value) => OnChange(value > 0.5f);

    /// <summary>
    /// Reacts to a change of any of the widgets. They update each other, so only the first call with a new state counts
    /// as the player's choice.
    /// </summary>
    public void OnChange(bool on)
    {
        var isChoice = on != state;
        UpdateData(on);
        if (!isChoice) return;
        ProcessData(on);
        PlaySound();
    }

    /// <summary>Reports the player's choice to the UI and saves it.</summary>
    public void ProcessData(bool on)
    {
        if (message != Message.None) SendToUI(message, on);
        data?.Set(on);
    }

    public void PlaySound()
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
    }

    /// <summary>Shows this state in all widgets.</summary>
    public void UpdateData(bool on)
    {
        state = on;
        if (toggle != null) toggle.Checked = on;
        if (slider != null) slider.Value = on ? 1 : 0;
        if (targetImage != null) ShowPicture(targetImage, on);
        if (targetTextContainer != null) targetTextContainer.Text = (on ? onTextKey : offTextKey).Translate();
    }

    void ShowPicture(Image image, bool on)
    {
        if (on && onOptionSprite != null) (image.Picture, image.Color) = (onOptionSprite, onSpriteColor);
        else if (offOptionSprite != null) (image.Picture, image.Color) = (offOptionSprite, offSpriteColor);
    }
}
