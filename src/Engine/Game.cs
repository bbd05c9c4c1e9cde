namespace Engine;

/// <summary>The running game: the order of a frame, and the one call that forgets everything.</summary>
public static class Game
{
    /// <summary>The game is being reset: whoever keeps shared state lets go of it.</summary>
    public static event Action? Resetting;

    public static void Frame(float seconds)
    {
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
        Display.Update();
        RoutineScheduler.ResumeAtFrameEnd();
        Scene.EndFrame();
    }

    public static void Focus(bool focused)
    {
        InputState.Focus(focused);
        Tell(component => component.TellFocus(focused));
    }

    public static void Pause(bool paused) => Tell(component => component.TellPause(paused));

    /// <summary>Lets every component end its work while all others still exist, then clears the scene.</summary>
    public static void Close()
    {
        Tell(static component => component.Run(Component.ClosingStep));
        Reset();
    }

    /// <summary>As if the program had just started; tests follow one another in one process.</summary>
    public static void Reset()
    {
        Scene.Reset();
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

    static void Tell(Action<Component> step)
    {
        foreach (var component in Scene.FindComponents<Component>())
            if (component.IsOn) step(component);
    }
}
