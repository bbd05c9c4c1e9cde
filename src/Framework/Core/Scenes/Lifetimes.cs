namespace Vrex;

/// <summary>Destroys its object some seconds after the first frame.</summary>
public class DestroyByTimer : MonoBehaviourBase
{
    /// <summary>Delay in seconds.</summary>
    public float timer = 1.5f;

    protected override void OnFirstFrame() => Object.Destroy(timer);
}

/// <summary>Keeps its object when another scene is loaded.</summary>
public class DontDestroyScript : MonoBehaviourBase
{
    protected override void OnCreated() => Object.SurviveScenes();
}
