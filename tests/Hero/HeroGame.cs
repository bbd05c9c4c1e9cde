namespace Hero.Tests;

/// <summary>The real hopping game, past its first page: on the first stage the hero is hopping, on any other he waits in the menu.</summary>
public sealed class HeroGame : RunningGame
{
    /// <param name="stage">From 1: so many less one have been won.</param>
    /// <param name="files">Content that is found before the game's, as "Prefabs/Stages/stage.2.json".</param>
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

    /// <summary>Leaves whatever is being played for the menu before that stage.</summary>
    public void GoToStage(int stage)
    {
        Stages.CurrentStage = stage - 1;
        Stages.Send();
        if (CurrentPage == Page.PrivacyPolicy) Agree();
        Tell(Message.Reload);
        Play.Wait(1);
    }

    /// <summary>Does what the menu's button does, and waits until the hero is there.</summary>
    public void BeginRun()
    {
        Tell(Message.ToBattle);
        Play.Until(() => Hero.CanMove);
    }

    /// <summary>A press on the sky. It takes two frames.</summary>
    public static void Tap() => Play.Tap(Display.Size * new Vector2(0.5f, 0.4f));

    /// <summary>Puts the hero down before the cage, and waits for the friend's thanks.</summary>
    public void Rescue()
    {
        Hero.PutAt(Hero.StageController!.LastCheckPoint!.Position);
        Tap();
        Play.Until(() => CurrentPage == Page.Result);
    }

    public DataWeaponHero Weapon(WeaponHeroType kind) => Hero.DataWeapons!.All.Single(weapon => weapon.Reference.WeaponType == kind);

    /// <summary>Gives the hero a grade of one of his weapons, as a chest does.</summary>
    public void Arm(WeaponHeroType kind) => Hero.DataWeapons!.IncrementGrade(Weapon(kind).ReferenceId, 1);

    static void Agree()
    {
        Windows.Agree();
        Play.Wait(0.5);
    }
}
