namespace Vrex;

/// <summary>Base of start-up objects that create things for everybody without being a registered service.</summary>
public abstract class Factory<T> : Component where T : Factory<T>
{
    protected static T? Instance => LatestInstance<T>.Current;

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        LatestInstance<T>.Add((T)this);
    }
}

/// <summary>Finds the newest living component of a type. When a scene's own one is destroyed, the one that outlives scenes is used again.</summary>
static class LatestInstance<T> where T : Component
{
    static readonly List<T> all = [];

    static LatestInstance() => Game.Resetting += all.Clear;

    internal static T? Current => all.FindLast(static one => one.IsAlive());

    internal static void Add(T one)
    {
        all.RemoveAll(static former => !former.IsAlive());
        all.Add(one);
    }
}
