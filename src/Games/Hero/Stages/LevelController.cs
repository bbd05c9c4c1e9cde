namespace Vrex.HERO;

/// <summary>Builds the world from left to right: the menu, then a stage, and after a win the menu again at the stage's end.</summary>
public class LevelController : StaticBehaviour, ILevelController
{
    const string HeroTemplate = "Prefabs/Units/units.logic", EndPoint = "end_point", InnerEndPoint = "this_the_end/end_point", SpawnPoint = "spawn_point";

    /// <summary>Order of the stage that starts without a menu.</summary>
    const long FastStartOrder = 1;

    const long KillsForACoin = 5;

    public Template? bloodEffect, slobberEffect;

    /// <summary>Setting by which the player switches the splashes of blood and slobber on or off.</summary>
    public ReferenceGetter bloodBool = new(ReferenceType.Bools, "bools.settings.blood");

    public ReferenceGetter goldResource = new(ReferenceType.Resources, "resources.gold");

    CameraSystemHero? cameraSystem;
    DataStageHero? currentLevel;
    SceneObject? currentLevelGO, menu;
    PlayerHero? currentHero;
    SoundSource? ambience;
    Routine? chain, fastStart, preparation;

    public override StaticType StaticType => StaticType.SceneManager;
    public override string Description { get => $"[LevelController] {Object.Name}"; set { } }

    public int SeasonId => 0;

    StagePreloader Preloader => field ??= new();

    public void Init(CameraSystemHero? camera)
    {
        if (camera == null) return;
        cameraSystem = camera;
        preparation?.Stop();
        chain?.Stop();
        chain = StartRoutine(PlaceWorld(camera));
    }

    public void MoveMenuToEnd(bool nextLevel)
    {
        var end = nextLevel && currentLevelGO != null ? EndOf(currentLevelGO) : null;
        menu ??= Resources.Load<Template>(Stages.Current!.Reference.PrefabMenu)!.Create();
        if (end != null) menu.Transform.Position = end.Position with { Z = 0 };
    }

    public void MoveHeroToMenu()
    {
        if (menu?.Find(SpawnPoint) is { } place) currentHero?.PutAt(place.Transform.Position);
        else Log.Error($"The menu \"{menu?.Name}\" needs a child \"{SpawnPoint}\", where the hero waits");
    }

    public void SpawnCollectedCoins(Vector3 position, Clamper count, float probability, bool enemy)
    {
        if (probability < 1 && RandomBetween(0, 1) > probability) return;
        var amount = (long)RandomBetween(count.min, count.max + 1) + (enemy ? Battle.KillStreak / KillsForACoin : 0);
        SpawnCoins(goldResource.GetData<DataResource>(), amount, position);
    }

    public void SpawnCollectedCoins(string coinResourceId, Vector3 position, long count) =>
        SpawnCoins(ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, coinResourceId), count, position);

    public void SpawnBlood(Vector3 position) => Splash(bloodEffect, position);

    public void SpawnSlobber(Vector3 position) => Splash(slobberEffect, position);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Say) PrepareNextStage();
        if (message != Message.SetPage || parameters.Get<Page>(0) != Page.Base || Stages.Current?.Reference.Order != FastStartOrder) return;
        fastStart?.Stop();
        fastStart = StartRoutine(StartByItself());
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    IEnumerator<Wait> PlaceWorld(CameraSystemHero camera)
    {
        if (Stages.Current == null)
        {
            Log.Error("There is no stage to be played");
            yield break;
        }
        var hero = currentHero ??= Resources.Load<Template>(HeroTemplate)!.Create().Get<PlayerHero>()!;
        hero.HoldStill();
        if (currentLevel == Stages.Current)
        {
            // The menu is in place already. Until the stage is rebuilt, the player would see the place where the run ended.
            MoveHeroToMenu();
            camera.JumpToDistantHero();
        }
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;

        var stage = ReplaceStage();
        yield return Wait.FrameEnd;

        if (Battle.AfterRespawn) hero.SetCheckPointPosition();
        else MoveHeroToMenu();
        hero.StageController = stage.GetBelow<StageController>();
        hero.StageController?.Player = hero;
        camera.SetTarget(hero.Transform);
        camera.SetCameraToTarget();
        ambience?.Stop();
        ambience = currentLevel!.Reference.soundEvent.Play(Transform, Transform.Position);
    }

    SceneObject ReplaceStage()
    {
        var previous = currentLevel;
        currentLevel = Stages.Current!;
        MoveMenuToEnd(previous != currentLevel);
        currentLevelGO?.Active = false;
        currentLevelGO?.Destroy();
        currentLevelGO = Preloader.Place(currentLevel.Reference.Prefab, null, (EndOf(menu!) ?? menu!.Transform).Position with { Z = 0 })!;
        EndOf(currentLevelGO);
        return currentLevelGO;
    }

    /// <summary>
    /// Prepares the next stage in the background, while the rescued friend still speaks. At least three seconds remain until the stage is
    /// visible.
    /// </summary>
    void PrepareNextStage()
    {
        if (Stages.Current?.Reference is not { } next) return;
        preparation?.Stop();
        preparation = StartRoutine(Preloader.Prepare(next.Prefab).Concat(cameraSystem?.backdrop.Prepare(next) ?? []).GetEnumerator());
    }

    /// <summary>Starts the first stage once it is built. Waits one more frame for the page's windows to open.</summary>
    IEnumerator<Wait> StartByItself()
    {
        yield return Wait.Until(() => !chain.IsAlive());
        yield return Wait.NextFrame;
        if (UI?.CurrentPage != Page.Base || currentLevel != Stages.Current) yield break;
        SendToUI(Message.ToBattle);
        cameraSystem?.SetCameraToTarget();
    }

    static Transform? EndOf(SceneObject piece)
    {
        var end = piece.Find(EndPoint) ?? piece.Find(InnerEndPoint);
        if (end == null) Log.Error($"\"{piece.Name}\" needs a child \"{EndPoint}\", where the world goes on");
        return end?.Transform;
    }

    static void SpawnCoins(DataResource? coinResource, long amount, Vector3 position) =>
        SendToUI(Message.SpawnCoin, Battle.CoinHolderTransform, amount, coinResource, position.From3DToUI(MainCamera, UI));

    void Splash(Template? effect, Vector3 position)
    {
        if (effect == null || bloodBool.GetData<DataBool>() is not { Value: true }) return;
        var splash = effect.Create();
        splash.Transform.Position = position;
        splash.Destroy(splash.GetAllBelow<ParticleEmitter>().Max(drops => drops.Recipe?.Length) ?? 0);
    }
}

/// <summary>Service that places menu, stage and hero, and creates coins and splashes.</summary>
public interface ILevelController : IStatic
{
    /// <summary>Always 0.</summary>
    int SeasonId { get; }

    /// <summary>Rebuilds menu, stage and hero during the next frames.</summary>
    void Init(CameraSystemHero? camera);

    /// <summary>Puts the hero at his waiting place in the menu.</summary>
    void MoveHeroToMenu();

    /// <summary>Moves the menu to the end of the current stage.</summary>
    /// <param name="nextLevel">Whether the next stage follows. If not, the menu stays in place.</param>
    void MoveMenuToEnd(bool nextLevel);

    /// <summary>Lets a random number of coins fly to the counter.</summary>
    /// <param name="enemy">Whether a beaten enemy pays them. A long streak then adds coins.</param>
    void SpawnCollectedCoins(Vector3 position, Clamper count, float probability, bool enemy);

    /// <summary>Lets this number of coins fly to the counter.</summary>
    /// <param name="coinResourceId">Id of the resource that the coins are paid into.</param>
    void SpawnCollectedCoins(string coinResourceId, Vector3 position, long count);
    void SpawnSlobber(Vector3 position);
    void SpawnBlood(Vector3 position);
}
