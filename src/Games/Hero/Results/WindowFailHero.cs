namespace Vrex.HERO;

/// <summary>The run is lost. Both its buttons lead to the menu, before the same stage, so one is enough.</summary>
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
