namespace Hero.Tests;

/// <summary>Shortcuts to place objects on the flat stage, and to bring the hero in contact with them.</summary>
public static class StageObjects
{
    public static string ObjectAt(string template, int x, string y = "1", string more = "") =>
        $$"""{ "use": "{{template}}", "rect": { "offset": [{{x}}, {{y}}] }, {{more}} }""";

    public static string EnemyAt(string kind, int x, string more = "") => ObjectAt("Prefabs/Enemies/" + kind, x, kind == "king" ? "2" : "1", more);

    public static string BombAt(int x, string more = "") => ObjectAt("Prefabs/Hazards/bomb", x, "0.6", more);

    /// <summary>Returns all components of a type, sorted from left to right.</summary>
    public static T[] FindAll<T>() where T : Component => [.. Scene.FindComponents<T>().OrderBy(thing => thing.Transform.Position.X)];

    public static T FindOnly<T>() where T : Component => FindAll<T>().Single();

    /// <summary>Puts the hero on the floor at an x position of the stage.</summary>
    public static void PutHeroAt(this HeroGame game, float x) => game.Hero.PutAt(new(FlatStage.WorldX(x), Floor + 1.15f, 0));

    /// <summary>Waits until an object is on the floor, then lets the hero dash into its left side.</summary>
    public static void DashInto(this HeroGame game, Component thing, float from = 2.4f)
    {
        var body = thing.Get<Body2D>()!;
        Play.Until(() => thing.Transform.Position.Y - Floor < 1.1f && body.Velocity.Y <= 0);
        game.PutHeroAt(thing.Transform.Position.X - FlatStage.WorldX(0) - from);
        game.Hero.PerformMovement();
        Play.StepBodies(3);
    }

    /// <summary>Puts a weapon in the hero's hand, even one that this hero can't find.</summary>
    public static void GiveWeapon(this HeroGame game, WeaponHeroType kind) => game.Hero.ApplyBonus(kind, fromStart: false);

    public static float Floor => Scene.Find("stage.2")!.Transform.Position.Y;
}
