namespace Engine;

/// <summary>The main loop: runs the steps of a frame in order, and resets the engine.</summary>
public static class Game
{
    /// <summary>Raised when the engine is reset. Classes with static state clear it here.</summary>
    public static event Action? Resetting;

    /// <summary>Whether the window has the focus, even if something covers the game. See also <see cref="InputState.HasFocus"/>.</summary>
    public static bool IsWindowFocused { get; private set; } = true;

    /// <summary>Whether something covers the whole game, such as an ad. From the next frame on, the game behaves as without the focus.</summary>
    public static bool IsCovered { get; set; }

    /// <summary>Runs one frame of the game.</summary>
    /// <param name="seconds">Real time since the previous frame.</param>
    public static void Frame(float seconds)
    {
        FollowFocus();
        Clock.Advance(seconds);
        InputState.Update();
        InputActions.Update();
        Sound.Update();
        Pointer.Update();
        UpdateLoop.RunFirstFrames();
        PhysicsLoop.Run();
        UpdateLoop.RunFrames();
        RoutineScheduler.Resume();
        UpdateLoop.RunFirstFrames();
        Animator.PoseAll();
        UpdateLoop.RunBeforeDrawing();
        Display.Update();
        RoutineScheduler.ResumeAtFrameEnd();
        Scene.EndFrame();
    }

    /// <summary>Tells the game that its window has gained or lost the focus. A loss is passed on even if an ad has taken the focus before.</summary>
    public static void Focus(bool focused)
    {
        IsWindowFocused = focused;
        if (focused) FollowFocus();
        else SetFocus(false);
    }

    /// <summary>Tells all working components that the window was minimised or restored.</summary>
    public static void Pause(bool paused)
    {
        Tell(component => component.TellPause(paused));
        Sound.Pause(paused);
    }

    /// <summary>Ends the game: calls OnClosing on all working components while everything still exists, then resets the engine.</summary>
    public static void Close()
    {
        Tell(static component => component.Run(Component.ClosingStep));
        Reset();
    }

    /// <summary>Returns the whole engine to its state at program start, so that tests can run one after another in one process.</summary>
    public static void Reset()
    {
        Scene.Reset();
        IsWindowFocused = true;
        IsCovered = false;
        UpdateLoop.Reset();
        RoutineScheduler.Reset();
        Clock.Reset();
        Resources.Reset();
        InputState.Reset();
        Sound.Reset();
        Pointer.Reset();
        PhysicsLoop.Reset();
        Resetting?.Invoke();
    }

    /// <summary>Gives the game the focus if its window has it and nothing covers the game, and takes it away otherwise.</summary>
    static void FollowFocus()
    {
        var focused = IsWindowFocused && !IsCovered;
        if (focused != InputState.HasFocus) SetFocus(focused);
    }

    /// <summary>Tells the input and all working components that the game has gained or lost the focus.</summary>
    static void SetFocus(bool focused)
    {
        InputState.Focus(focused);
        Tell(static component => component.TellFocus(InputState.HasFocus));
    }

    static void Tell(Action<Component> step)
    {
        foreach (var component in Scene.FindComponents<Component>())
            if (component.IsOn) step(component);
    }
}
