namespace Vrex;

/// <summary>Keeps its object when another scene is loaded.</summary>
public class DontDestroyScript : MonoBehaviourBase
{
    protected override void OnCreated() => Object.SurviveScenes();
}
