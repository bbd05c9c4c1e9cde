namespace Vrex.UI;

/// <summary>
/// Decides whether mouse and keys control the unit or the windows. They control the unit only on the battle page, while no
/// window needs the pointer. Otherwise the pointer stays free, and a click does not shoot.
/// </summary>
public class BattleInputFocus : BattlePanel
{
    /// <summary>The score board. While it shows a button, the pointer stays free.</summary>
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

    protected override void OnDestroyed() => Give(toUnit: false, muted: false);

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
