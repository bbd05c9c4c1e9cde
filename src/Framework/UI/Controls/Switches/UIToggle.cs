namespace Vrex;

/// <summary>
/// Shows a switch of the player's, and lets it be changed by a toggle, a slider with two ends or a button, or by
/// several of them.
/// </summary>
public class UIToggle : UIBase
{
    public Toggle? toggle;
    public Slider? slider;
    public Button? button;

    /// <summary>-1 for none.</summary>
    public int soundOnButtonClick = 12;

    /// <summary>Tells the UI of each change by the player.</summary>
    public Message message = Message.None;
    public string dataBoolId = "bools.settings.sound";

    public Image? targetImage;
    public Picture? onOptionSprite, offOptionSprite;
    public Color onSpriteColor = Color.White, offSpriteColor = Color.White;

    public Label? targetTextContainer;
    public string onTextKey = "On", offTextKey = "Off";

    DataBool? data;
    bool state;

    /// <summary>Follows a change that was made elsewhere.</summary>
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

    protected override void OnDestroyed()
    {
        if (data != null) data.OnChangedItem -= UpdateState;
    }

    public void OnButtonClick() => OnChange(!state);

    /// <summary>A slider tells every step of its way, but only its two ends count.</summary>
    public void OnChange(float value) => OnChange(value > 0.5f);

    /// <summary>The widgets follow one another, so this comes again for each; only the first time it is a choice.</summary>
    public void OnChange(bool on)
    {
        var isChoice = on != state;
        UpdateData(on);
        if (!isChoice) return;
        ProcessData(on);
        PlaySound();
    }

    /// <summary>Tells the UI of the choice, and keeps it.</summary>
    public void ProcessData(bool on)
    {
        if (message != Message.None) SendToUI(message, on);
        data?.Set(on);
    }

    public void PlaySound()
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
    }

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
