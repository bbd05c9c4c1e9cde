using System.Reflection;

namespace Engine;

/// <summary>Calls OnFirstFrame, OnPhysics, OnFrame and OnBeforeDrawing on all components that override them, in update order.</summary>
static class UpdateLoop
{
    static readonly Dictionary<Type, Kinds> kinds = [];
    static readonly PriorityQueue<Component, long> newcomers = new();
    static readonly UpdateList frames = new(1, Component.FrameStep);
    static readonly UpdateList physics = new(2, Component.PhysicsStep);
    static readonly UpdateList drawing = new(4, Component.DrawingStep);

    [Flags]
    enum Kinds { None = 0, Frame = 1, Physics = 2, FirstFrame = 4, Drawing = 8 }

    /// <summary>Adds a component that starts working to the lists of the methods that it overrides.</summary>
    internal static void Register(Component component)
    {
        var kind = KindsOf(component.GetType());
        if (kind.HasFlag(Kinds.FirstFrame) && !component.HadFirstFrame) newcomers.Enqueue(component, component.UpdateOrder);
        if (kind.HasFlag(Kinds.Frame)) frames.Add(component);
        if (kind.HasFlag(Kinds.Physics)) physics.Add(component);
        if (kind.HasFlag(Kinds.Drawing)) drawing.Add(component);
    }

    /// <summary>Calls OnFirstFrame on all new components, including those created meanwhile.</summary>
    internal static void RunFirstFrames()
    {
        while (newcomers.TryDequeue(out var component, out _))
        {
            if (!component.IsOn || component.HadFirstFrame) continue;
            component.HadFirstFrame = true;
            component.Run(Component.FirstFrameStep);
        }
    }

    internal static void RunFrames() => frames.Run();
    internal static void RunPhysics() => physics.Run();
    internal static void RunBeforeDrawing() => drawing.Run();

    /// <summary>Sorts the components again before the next run, because some have a new position in the update order.</summary>
    internal static void Reorder()
    {
        frames.Reorder();
        physics.Reorder();
        drawing.Reorder();
    }

    internal static void Reset()
    {
        newcomers.Clear();
        frames.Clear();
        physics.Clear();
        drawing.Clear();
    }

    static Kinds KindsOf(Type type)
    {
        if (kinds.TryGetValue(type, out var known)) return known;
        var found = Kinds.None;
        if (Overrides(type, "OnFrame")) found |= Kinds.Frame;
        if (Overrides(type, "OnPhysics")) found |= Kinds.Physics;
        if (Overrides(type, "OnFirstFrame")) found |= Kinds.FirstFrame;
        if (Overrides(type, "OnBeforeDrawing")) found |= Kinds.Drawing;
        return kinds[type] = found;
    }

    static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
