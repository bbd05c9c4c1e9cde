namespace Vrex.UI;

/// <summary>
/// Decides who has the mouse and the keys. The unit has them on the battle's page with no button in sight; anywhere else
/// a wish to catch the pointer is refused, and a click on a window is no shot.
/// </summary>
public class BattleInputFocus : BattlePanel
{
    public WindowResult? board;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetPage) Catch(true);
        if (message == Message.LockCursor) Catch(parameters.Get<bool>(0));
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Catch(true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Give(toUnit: false, muted: false);
    }

    static void Give(bool toUnit, bool muted)
    {
        (StaticContainer.Get(StaticType.CursorController) as ICursorController)?.EnableCursor(!toUnit);
        (StaticContainer.Get(StaticType.Input) as InputController)?.Muted = muted;
    }

    void Catch(bool wanted)
    {
        var caught = wanted && UI?.CurrentPage == Page.Battle && board is not { NeedsPointer: true };
        Give(toUnit: caught, muted: !caught);
    }
}
