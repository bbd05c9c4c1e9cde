namespace Vrex;

/// <summary>Hides and locks the mouse pointer, and frees it during a battle while the cursor key is held.</summary>
public class CursorController : StaticBehaviour, ICursorController
{
    /// <summary>Whether the game needs the pointer, for example for a window.</summary>
    bool isEnabled = true;

    /// <summary>Whether the player holds the cursor key.</summary>
    bool isKeyHeld;

    public override StaticType StaticType => StaticType.CursorController;

    public void EnableCursor(bool enable)
    {
        Log.Info($"EnableCursor: {enable}", this);
        isEnabled = enable;
        Apply();
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Button) return;
        if (parameters.IsButton(ButtonKey.Cursor) && ISceneManager.IsBattleRunning) isKeyHeld = true;
        else if (isKeyHeld && parameters.IsEndOf(ButtonKey.Cursor)) isKeyHeld = false;
        else return;
        Apply();
    }

    void Apply() => InputState.Lock(!isEnabled && !isKeyHeld);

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
    /// <summary>Whether the pointer is free during a battle, so that the player can click a button. The mouse must not turn the view or shoot then.</summary>
    static bool IsPointerInUse => !InputState.IsLocked && ISceneManager.IsBattleRunning;

    /// <summary>Shows the mouse pointer, or hides it and locks it to the window.</summary>
    void EnableCursor(bool enable);
}
