namespace Vrex;

/// <summary>Lets its object go some seconds after its first frame.</summary>
public class DestroyByTimer : MonoBehaviourBase
{
    public float timer = 1.5f;

    protected override void OnFirstFrame() => Object.Destroy(timer);
}

/// <summary>Keeps its object when another scene is loaded.</summary>
public class DontDestroyScript : MonoBehaviourBase
{
    protected override void OnCreated() => Object.SurviveScenes();
}
