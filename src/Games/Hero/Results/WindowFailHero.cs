namespace Vrex.HERO;

/// <summary>Shown when a run is lost. Both buttons lead to the menu before the same stage.</summary>
public class WindowFailHero : WindowLostHero
{
    const long Buzz = 100;

    public Button? toMainMenu;
    public Button toBattle = null!;

    protected override Button ContinueButton => toBattle;

    public void OnMainMenuClick()
    {
        if (!IsShown) return;
        VibrationSystem?.Vibrate(Buzz);
        Battle.DeathCounter++;
        GiveUp();
    }

    public void OnRestartClick() => OnMainMenuClick();

    protected override void Init()
    {
        pressEffect.Wire(toMainMenu, OnMainMenuClick);
        pressEffect.Wire(toBattle, OnRestartClick);
    }
}
