namespace Vrex.CROWD;

/// <summary>
/// Prepares everything slow before the first match, while the main menu is open. Loads and copies one template a frame, and lets a
/// few invisible people meet so that the match code has run once.
/// </summary>
public class MatchWarmUp : Component
{
    const int Extras = 3, FramesOnStage = 8;

    /// <summary>Distance from the camera in metres at which an effect is played unseen, below the ground.</summary>
    const float OutOfSight = 150;

    /// <summary>Paths of templates, or of folders with templates.</summary>
    public List<string> paths = [];

    /// <summary>Any generated sound. Played silently once to prepare the code for it.</summary>
    public SoundClip? sound;

    /// <summary>Keeps the loaded templates in memory, because unused ones are released when windows change.</summary>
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

    /// <summary>Spawns a few invisible people on one spot for a few frames. They are removed before a match can start with them.</summary>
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

    /// <summary>Spawns an invisible stroller whose attack sphere collides as if it belonged to a team. It has no crowd, so it recruits nobody.</summary>
    void CallExtra(int team, Vector3 place)
    {
        var extra = Dispatcher.InstantiateBot(Spawn.NoTeam, MonoBehaviourGangs.DataUnits?.Neutral, place);
        extra?.SetLayers(extra.Object.Layer, CrowdLayers.Of(team));
        extra?.Model.Active = false;
    }
}
