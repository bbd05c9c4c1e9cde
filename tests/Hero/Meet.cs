namespace Hero.Tests;

/// <summary>Puts things into the yard, and has the hero meet them just so.</summary>
public static class Meet
{
    public static string Thing(string template, int x, string y = "1", string more = "") =>
        $$"""{ "use": "{{template}}", "rect": { "offset": [{{x}}, {{y}}] }, {{more}} }""";

    public static string Foe(string kind, int x, string more = "") => Thing("Prefabs/Enemies/" + kind, x, kind == "king" ? "2" : "1", more);

    public static string Bomb(int x, string more = "") => Thing("Prefabs/Hazards/bomb", x, "0.6", more);

    /// <summary>From left to right.</summary>
    public static T[] All<T>() where T : Component => [.. Scene.FindComponents<T>().OrderBy(thing => thing.Transform.Position.X)];

    public static T The<T>() where T : Component => All<T>().Single();

    /// <summary>On the floor, at that place of the stage.</summary>
    public static void Stand(this HeroGame game, float x) => game.Hero.PutAt(new(Yard.At(x), Floor + 1.15f, 0));

    /// <summary>A dash along the floor into its left side, as soon as it is down there itself.</summary>
    public static void Ram(this HeroGame game, Component thing, float from = 2.4f)
    {
        var body = thing.Get<Body2D>()!;
        Play.Until(() => thing.Transform.Position.Y - Floor < 1.1f && body.Velocity.Y <= 0);
        game.Stand(thing.Transform.Position.X - Yard.At(0) - from);
        game.Hero.PerformMovement();
        Play.StepBodies(3);
    }

    /// <summary>Puts a weapon into his paw, also one that this hero does not carry.</summary>
    public static void Hand(this HeroGame game, WeaponHeroType kind) => game.Hero.ApplyBonus(kind, fromStart: false);

    public static float Floor => Scene.Find("stage.2")!.Transform.Position.Y;
}
