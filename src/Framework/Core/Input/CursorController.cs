namespace Vrex;

/// <summary>Hides and locks the mouse pointer, and releases it during a battle while the cursor key is held.</summary>
public class CursorController : StaticBehaviour, ICursorController
{
    public override StaticType StaticType => StaticType.CursorController;

    public void EnableCursor(bool enable)
    {
        Log.Info($"EnableCursor: {enable}", this);
        InputState.Lock(!enable);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Button || !ISceneManager.IsBattleRunning) return;
        if (parameters.IsButton(ButtonKey.Cursor, ButtonMode.Down)) EnableCursor(true);
        if (parameters.IsButton(ButtonKey.Cursor, ButtonMode.Up)) EnableCursor(false);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Input, this);

    /// <summary>Unregisters the service and releases the pointer, which would otherwise stay locked.</summary>
    protected override void OnDestroyed()
    {
        if (ExtensionsBase.Instance(StaticType) == this) InputState.Lock(false);
        DeleteInstance();
    }
}

/// <summary>Shows or locks the mouse pointer.</summary>
public interface ICursorController : IStatic
{
    /// <summary>Shows the mouse pointer, or hides it and locks it to the window.</summary>
    void EnableCursor(bool enable);
}
