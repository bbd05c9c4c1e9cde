namespace Vrex.CROWD;

/// <summary>Asks before the player quits the program.</summary>
public class WindowExitSkelbrook : Window
{
    public Button? applyExit;

    protected override void Init() => pressEffect.Wire(applyExit, () => Device.QuitRequested = true);
}
