namespace Vrex;

/// <summary>A start-up object that makes things for everybody, without being a registered service. The one created last is in use.</summary>
public abstract class Factory<T> : Component where T : Factory<T>
{
    protected static T? Instance { get; private set; }

    protected override void OnCreated()
    {
        if (Transform.Parent == null) Object.SurviveScenes();
        Instance = (T)this;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
