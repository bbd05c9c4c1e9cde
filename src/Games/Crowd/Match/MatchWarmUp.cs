namespace Vrex.CROWD;

/// <summary>
/// Reads what a match will need as the game begins, one template a frame, and holds on to it. The first copy of a template
/// costs many times a later one, so each is copied once where nothing comes to life. Code, too, is slow the first time it runs:
/// so a few extras meet in the town, unseen and unheard.
/// </summary>
public class MatchWarmUp : Component
{
    const int Extras = 3, FramesOnStage = 8;

    /// <summary>Metres from the camera, which is far below the paving.</summary>
    const float OutOfSight = 150;

    /// <summary>Templates, and folders of them.</summary>
    public List<string> paths = [];

    /// <summary>Any that is made from a recipe.</summary>
    public SoundClip? sound;

    /// <summary>Each change of the windows lets go of what nobody holds.</summary>
    readonly List<Template> held = [];

    GameManagerCrowd Manager => field ??= Get<GameManagerCrowd>()!;
    AIDispatcherSingle Dispatcher => field ??= Get<AIDispatcherSingle>()!;

    protected override void OnFirstFrame()
    {
        if (sound != null) Object.Add<SoundSource>().PlayOnce(sound, volume: 0);
        StartRoutine(CopyTemplates());
        StartRoutine(LetExtrasMeet());
    }

    IEnumerator<Wait> CopyTemplates()
    {
        var backstage = new SceneObject("Backstage", Transform) { Active = false };
        foreach (var path in paths.SelectMany(path => Resources.PathsIn(path).DefaultIfEmpty(path)).ToList())
        {
            yield return Wait.NextFrame;
            if (Resources.Load<Template>(path) is not { } template) Log.Error($"Prefab '{path}' was not found!", this);
            else
            {
                held.Add(template);
                template.Create(backstage.Transform).Destroy();
            }
        }
        backstage.Destroy();
    }

    /// <summary>They are gone before anybody could recruit them, however soon Play is pressed.</summary>
    IEnumerator<Wait> LetExtrasMeet()
    {
        while (Manager.Preview.Leader == null) yield return Wait.NextFrame;
        if (Manager.IsInMatch || MonoBehaviourGangs.FreePoint() is not { } stage) yield break;
        for (var team = 0; team < Extras; team++) CallExtra(team, stage.Position);
        if (MonoBehaviourBase.MainCamera?.Camera?.Transform is { } eye)
            MonoBehaviourBase.Effects?.Play(Manager.GetEffect(1), eye.Position + eye.Forward * OutOfSight, Quaternion.Identity);
        for (var left = FramesOnStage; left > 0 && !Manager.IsInMatch; left--) yield return Wait.NextFrame;
        Dispatcher.DestroyBots();
    }

    /// <summary>A stroller whose sphere meets the others' as if he were of that team. Having no crowd, he takes nobody.</summary>
    void CallExtra(int team, Vector3 place)
    {
        var extra = Dispatcher.InstantiateBot(Spawn.NoTeam, MonoBehaviourGangs.DataUnits?.Neutral, place);
        extra?.SetLayers(extra.Object.Layer, CrowdLayers.Of(team));
        extra?.Model.Active = false;
    }
}
