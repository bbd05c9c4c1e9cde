namespace Hero.Tests;

/// <summary>The complete hopping game after the privacy page: during the run on the first stage, or in the menu before any other.</summary>
public sealed class HeroGame : RunningGame
{
    /// <param name="stage">Number of the stage, from 1. All before it count as won.</param>
    /// <param name="files">Content files that replace the game's own, for example "Prefabs/Stages/stage.2.json".</param>
    public HeroGame(int stage = 1, params (string Path, string Text)[] files) : base("hero", files)
    {
        Start(Play.Begin);
        if (stage > 1) GoToStage(stage);
        else Agree();
    }

    public PlayerHero Hero => (PlayerHero)PlayerData!;
    public Vector2 Place => Hero.Transform.Position.AsVector2();
    public DataResource Gold => Resource("gold");
    public DataResource Stars => Resource("stars");
    public DataTowerHero Tower => Get<DataTowerHero>(ReferenceType.Towers, "towers.main");

    protected override double Pause => 0.5;

    /// <summary>Cancels the current run and opens the menu before a stage.</summary>
    public void GoToStage(int stage)
    {
        Stages.CurrentStage = stage - 1;
        Stages.Send();
        if (CurrentPage == Page.PrivacyPolicy) Agree();
        Tell(Message.Reload);
        Play.Wait(1);
    }

    /// <summary>Starts a run like the button in the menu, and waits until the hero can move.</summary>
    public void BeginRun()
    {
        Tell(Message.ToBattle);
        Play.Until(() => Hero.CanMove);
    }

    /// <summary>Taps on the sky. Takes two frames.</summary>
    public static void Tap() => Play.Tap(Display.Size * new Vector2(0.5f, 0.4f));

    /// <summary>Puts the hero in front of the cage, dashes, and waits for the result page.</summary>
    public void Rescue()
    {
        Hero.PutAt(Hero.StageController!.LastCheckPoint!.Position);
        Tap();
        Play.Until(() => CurrentPage == Page.Result);
    }

    public DataWeaponHero Weapon(WeaponHeroType kind) => Hero.DataWeapons!.All.Single(weapon => weapon.Reference.WeaponType == kind);

    /// <summary>Raises the grade of one of the hero's weapons, as a chest does.</summary>
    public void AddWeaponGrade(WeaponHeroType kind) => Hero.DataWeapons!.IncrementGrade(Weapon(kind).ReferenceId, 1);

    static void Agree()
    {
        Windows.Agree();
        Play.Wait(0.5);
    }
}
