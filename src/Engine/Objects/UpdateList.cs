namespace Engine;

/// <summary>The components that have a certain step in every frame, such as OnFrame, sorted by update order.</summary>
/// <param name="mark">The bit in <see cref="Component.StepFlags"/> that stands for this list.</param>
sealed class UpdateList(int mark, Action<Component> step)
{
    readonly List<Component> components = [];
    readonly Predicate<Component> isOff = component =>
    {
        if (component.IsOn) return false;
        component.StepFlags &= ~mark;
        return true;
    };
    bool unsorted;

    internal void Add(Component component)
    {
        if ((component.StepFlags & mark) != 0) return;
        component.StepFlags |= mark;
        if (components.Count > 0 && components[^1].UpdateOrder > component.UpdateOrder) unsorted = true;
        components.Add(component);
    }

    /// <summary>Sorts the components again before the next run, because some have a new position in the update order.</summary>
    internal void Reorder() => unsorted = true;

    internal void Clear() => components.Clear();

    /// <summary>Calls the step on every working component. Components added meanwhile wait for the next run.</summary>
    internal void Run()
    {
        components.RemoveAll(isOff);
        if (unsorted) components.Sort(static (a, b) => a.UpdateOrder.CompareTo(b.UpdateOrder));
        unsorted = false;
        for (int i = 0, count = components.Count; i < count; i++)
            if (components[i].IsOn) components[i].Run(step);
    }
}
