namespace Vrex.UI.SPLAT;

/// <summary>The main screen. It lies over the maze that is played next.</summary>
public class WindowMain : WindowSplat
{
    public Label textLevel = null!;
    public Button btnSelect = null!, btnNoAdds = null!;
    public Button? btnChest;

    /// <summary>Buttons without a function.</summary>
    public Button? btnCC, btnScores;
    public SceneObject? buttonCheat;

    /// <summary>Picture of the current skin, on the button that opens the skins.</summary>
    public Image? wornSkin;

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(btnSelect, () => SendToUI(Message.RequestPage, Page.Inventory));
        pressEffect.Wire(btnChest, () => SendToUI(Message.RequestPage, Page.Daily));
        pressEffect.Wire(btnNoAdds, () => SendToUI(Message.RequestPage, Page.NoAds, Page.Base));
    }

    protected override void Initialize()
    {
        base.Initialize();
        buttonCheat?.Active = Cheats;
        Refresh();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Refresh();
    }

    void Refresh()
    {
        btnNoAdds.Object.Active = HasAds;
        NameLevel(textLevel, Levels.CurrentLevel);
        if (DataUnitsSplat.Worn?.Reference is { } skin) wornSkin?.Picture = Resources.Load<Picture>(skin.Icon);
    }
}
