namespace Hero.Tests;

/// <summary>Replaces the second stage by a flat one: a floor from x = 0 to 60, the start at 3, flags at 20, 40 and 50, and the cage at 55.</summary>
public static class FlatStage
{
    /// <param name="things">Additional objects, each in the JSON of a stage file.</param>
    public static HeroGame Enter(params string[] things)
    {
        var game = new HeroGame(2, ("Prefabs/Stages/stage.2.json", $$"""
            { "children": [
              {{Block(30, 0, 60, 2)}},
              { "use": "Things/start", "rect": { "offset": [3, 1.5] } },
              {{Flag(20, 0)}}, {{Flag(40, 1)}}, {{Flag(50, 2)}},
              { "use": "Things/rescue", "rect": { "offset": [55, 0] } },
              { "use": "Things/abyss", "rect": { "offset": [0, -8] } },
              { "name": "end_point", "rect": { "offset": [60, 0] } },
              {{string.Join(",", things)}}
            ] }
            """));
        game.BeginRun();
        return game;
    }

    /// <summary>Converts an x position in the stage to one in the world.</summary>
    public static float WorldX(float x) => Scene.Find("stage.2")!.Transform.Position.X + x;

    public static void Dash(int times)
    {
        for (var tap = 0; tap < times; tap++)
        {
            HeroGame.Tap();
            Play.Wait(0.3);
        }
    }

    public static string Block(int middle, int top, int width, int height) =>
        $$"""{ "use": "Islands/ground", "rect": { "offset": [{{middle}}, {{top - height / 2}}] }, "Collider2D": { "size": [{{width}}, {{height}}], "centre": 0 } }""";

    /// <summary>Returns the JSON of a <see cref="Tests.Dummy"/>: a pillar 2 metres wide, too high to hop over.</summary>
    public static string Dummy(int x, string kind = "Simple", bool isSolid = false) => $$"""
        { "tag": "Enemy", "layer": "Enemy", "rect": { "offset": [{{x}}, 0] }, "Dummy": { "type": "{{kind}}" },
          "Collider2D": { "size": [2, 20], "trigger": {{(isSolid ? "false" : "true")}} } }
        """;

    public static string MillSail(int x) =>
        $$"""{ "tag": "Mill", "layer": "Zone", "rect": { "offset": [{{x}}, 0] }, "Collider2D": { "size": [1, 20], "trigger": true } }""";

    static string Flag(int x, int order) => $$"""{ "use": "Things/flag", "rect": { "offset": [{{x}}, 1.5] }, "StageCheckPoint": { "order": {{order}} } }""";
}

/// <summary>Enemy that only records the damage it receives, and throws back a hero who dashes into it.</summary>
public sealed class Dummy : Component, IEnemyHero, IContactListener
{
    public EnemyTypeHero Type { get; set; }
    public bool IsAttacking { get; set; } = true;
    public bool IsDead => false;
    public Transform TransformEmemy => Transform;
    public List<float> ReceivedDamage { get; } = [];

    public void OnContact(in Contact contact) => PlayerData!.OnHitEnemyInFront(Type == EnemyTypeHero.Bomber);
    public void OnHitByPlayerWeapon(float damage) => ReceivedDamage.Add(damage);
    public void OnHitByThrowingWeapon(float damage) => ReceivedDamage.Add(damage);
    public void GetDamage(float damage) => ReceivedDamage.Add(damage);
    public void AskForEmotion(EnemyEmotionTypeHero type, int posibilityPercent) { }
    public void Kill() { }
}
