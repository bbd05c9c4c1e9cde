namespace Vrex;

/// <summary>Hides and locks the pointer for a battle, and gives it back while the cursor key is held.</summary>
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

    /// <summary>Nobody else would free the pointer.</summary>
    protected override void OnDestroyed()
    {
        if (ExtensionsBase.Instance(StaticType) == this) InputState.Lock(false);
        DeleteInstance();
        ExtensionsBase.RemoveSubscriber(StaticType.Input, this);
    }
}

/// <summary>Shows and frees the pointer, or hides and locks it.</summary>
public interface ICursorController : IStatic
{
    void EnableCursor(bool enable);
}
