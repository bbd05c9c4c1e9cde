namespace Shooter.Tests;

/// <summary>Movement and camera of the player's soldier, alone on an empty floor.</summary>
public sealed class SoldierTests : IDisposable
{
    const string EmptyMap = """
        { "children": [
          { "use": "Battle/services" },
          { "name": "Floor", "layer": "Terrain", "Collider": { "size": [200, 2, 200], "centre": [0, -1, 0] } },
          { "name": "Start", "rect": { "rotation": [0, 90, 0] }, "Spawn": { "team": 0 } },
          { "name": "Setup", "BattleSetup": { "noBots": true, "weapons": ["rifle"] } }
        ] }
        """;

    readonly ShooterGame game = ShooterGame.InBattle("sandpit", GameMode.Solo, ("Packages/Scenes/sandpit.json", EmptyMap));
    readonly SceneObject soldier = Loader.CurrentUnit!;

    public SoldierTests() => Play.Wait(0.2);

    public void Dispose() => game.EndWithoutErrors();

    static UnitsLoader Loader => (UnitsLoader)ExtensionsBase.Instance(StaticType.UnitsLoader)!;
    static Transform Eye => MonoBehaviourBase.MainCamera!.Camera!.Transform;
    Vector3 Place => soldier.Transform.Position;
    Animator Figure => soldier.Get<Animator>()!;

    [Theory]
    [InlineData("run", 4.2f, 0, Key.W)]
    [InlineData("back", -3.36f, 0, Key.S)]
    [InlineData("right", 0, -4.2f, Key.D)]
    [InlineData("left", 0, 4.2f, Key.A)]
    [InlineData("walk", 1, 0, Key.Z, Key.W)]
    [InlineData("sprint", 6, 0, Key.LeftShift, Key.W)]
    [InlineData("sprint", 4.24f, -4.24f, Key.LeftShift, Key.W, Key.D)]
    [InlineData("back", -3.36f, 0, Key.LeftShift, Key.S)]
    public void KeysMoveTheSoldierRelativeToHisViewAndHeStopsWhenTheyAreReleased(string clip, float x, float z, params Key[] keys)
    {
        Play.Hold(keys);
        Play.Wait(0.2);
        var from = Place;
        Play.Wait(1);
        AssertNear(new(x, 0, z), Place - from, 0.05f);
        Assert.Equal(clip, Figure.CurrentClip());

        Play.LetGo(keys);
        from = Place;
        Play.Wait(1);
        AssertNear(from, Place, 0.35f);
        Assert.Equal("idle", Figure.CurrentClip());
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void TheCameraTurnsWithTheMouseAtAnyFrameRateAndNeverFlipsOver(int rate)
    {
        Play.FrameRate = rate;
        Play.MoveMouse(new(450, 0), frames: 9);
        Assert.Equal(135, Eye.WorldAngles.Y, 0.01);
        Play.Wait(0.1);
        Assert.Equal((135, 135), (MathF.Round(Eye.WorldAngles.Y), MathF.Round(soldier.Transform.WorldAngles.Y)));

        Play.MoveMouse(new(0, 3000), frames: 5);
        Play.Wait(0.4);
        Assert.Equal(360 - 45, Eye.WorldAngles.X, 0.1);
        // The camera stays above the floor.
        Assert.InRange(Eye.Position.Y, 0.1f, float.MaxValue);
        Assert.Equal(Eye.Forward.Y, soldier.FindByName("WeaponContainer")!.Transform.Forward.Y, 0.002);
    }

    [Fact]
    public void TheScoreboardKeyDoesNotChangeTheStance()
    {
        Play.Hold(Key.Tab, 0.5);
        Assert.Equal("idle", Figure.CurrentClip(0));
    }

    [Fact]
    public void TheSoldierStaysInViewInAPortraitWindow()
    {
        Display.Size = new(720, 1280);
        Play.Frames(2);
        Assert.InRange(Camera.Main!.ToViewport(Place + Vector3.UnitY).X, 0.15f, 0.4f);
    }

    [Fact]
    public void TheCameraDoesNotTurnWhileThePointerIsFree()
    {
        Play.Hold(Key.LeftAlt);
        Play.MoveMouse(new(300, 0), frames: 3);
        Assert.Equal(90, Eye.WorldAngles.Y, 0.01);
    }

    [Fact]
    public void AWallBesideTheSoldierStopsTheCameraButOneBehindHimDoesNot()
    {
        SceneObject[] walls = [Wall(new(-2, 2, 0), new(1, 4, 20)), Wall(new(0, 2, -1.3f), new(20, 4, 1))];
        Play.Wait(0.5);
        Assert.True(Eye.Position is { X: < -3.4f, Z: > -0.7f }, $"{Eye.Position}");
        foreach (var wall in walls) wall.Destroy();
        Play.Wait(1.5);
        AssertNear(new(-3.55f, 1.75f, -1.3f), Eye.Position, 0.05f);
    }

    [Theory]
    [InlineData(0.45f, -1.42f)]
    [InlineData(1.5f, -1.42f)]
    [InlineData(2.5f, -2.25f)]
    public void TheCameraComesCloserBeforeTheEdgeOfTheGroundAndKeepsTheSoldierInView(float gap, float behind)
    {
        Display.Size = new(1280, 720);
        Wall(new(-gap - 0.5f, 2, 0), new(1, 4, 20), layer: "Bounds");
        Play.Wait(1);
        Assert.Equal(behind, Eye.Position.X, 0.02f);
        Assert.InRange(Camera.Main!.ToViewport(Place + new Vector3(0.35f, 1.55f, -0.25f)).X, 0.02f, 0.4f);
    }

    [Fact]
    public void TheCameraRisesAboveTheSoldierAlongsideAWall()
    {
        Wall(new(0, 2, -0.95f), new(20, 4, 1));
        Play.Wait(1);
        Assert.True(Eye.Position is { X: < -3.5f, Y: > 2.2f }, $"{Eye.Position}");
    }

    [Fact]
    public void ASoldierCloseToAWallAimsAtTheWall()
    {
        Wall(new(1.1f, 2, 0), new(0.2f, 4, 20));
        Play.Hold(Key.W, 0.5);
        Assert.Equal(1, MonoBehaviourBase.MainCamera!.PointFromCamera.X, 0.05);
    }

    [Theory]
    [InlineData(9, 1.5f)]
    [InlineData(2.4f, 0.5f)]
    public void AJumpReachesItsHeightOrTheCeilingAndCanBeRepeated(float roof, float height)
    {
        Wall(new(0, roof + 0.5f, 0), new(9, 1, 9));
        for (var jump = 0; jump < 2; jump++)
        {
            Play.Strike(Key.Space);
            Assert.Equal(height, HighestWithin(frames: 60), 0.1);
            Assert.Equal(("idle", 0), (Figure.CurrentClip(), MathF.Round(Place.Y, 1)));
        }
    }

    [Fact]
    public void AJumpEndsWhenTheSoldierLandsOnAnEdge()
    {
        Wall(new(0.75f, 0.5f, 0), new(0.4f, 1, 9));
        Play.Strike(Key.Space);
        Play.Wait(0.4);
        soldier.Transform.Position = Place with { X = 0.54f };
        Play.Wait(0.6);
        Assert.Equal(-1, Figure.ValueOf("AirState"));
    }

    [Fact]
    public void ADeadSoldierIgnoresInputUntilHeRespawnsAndThenMovesAtItsSetSpeed()
    {
        Play.Hold(Key.W);
        Play.Wait(0.5);
        var (health, smile) = (soldier.Get<HitPointsSystem>()!, soldier.FindByName("Smile")!.Transform);
        health.Damage(-1, 0, 500);
        Play.Frames(2);
        var fell = Place;
        Play.Strike(Key.Space);
        Play.MoveMouse(new(600, 0), frames: 3);
        Play.Wait(2);
        AssertNear(fell, Place, 0.05f);
        Assert.Equal(("beaten", 90), (Figure.CurrentClip(4), MathF.Round(soldier.Transform.WorldAngles.Y)));
        Assert.Equal(0, smile.LocalScale.Y, 0.02);

        Play.Until(() => !health.IsDead);
        soldier.Get<SettingsContainer>()!.GetSetting(SettingName.Speed).current = 5;
        Play.Wait(1);
        AssertNear(new(5, 0, 0), Place, 0.2f);
        Assert.Equal(("run", "", "blink"), (Figure.CurrentClip(), Figure.CurrentClip(3), Figure.CurrentClip(4)));
        Assert.Equal(Vector3.One, smile.LocalScale);
    }

    [Fact]
    public void BothHandsHoldTheWeaponExceptDuringAReload()
    {
        var (left, right) = (soldier.FindByName("ArmL")!.Find("Elbow/Fist")!.Transform, soldier.FindByName("ArmR")!.Find("Elbow/Fist")!.Transform);
        var weapon = ((Component)soldier.Get<WeaponSwitcher>()!.CurrentWeapon!).Transform;
        Play.Hold(Key.W, Key.MouseLeft);
        Play.Until(() => Figure.CurrentClip(1) == "shoot");
        Play.LetGo(Key.MouseLeft);
        Play.Wait(0.4);
        AssertNear(weapon.Position, right.Position, 0.01f);
        AssertNear(weapon.FindRecursively("Left")!.Position, left.Position, 0.02f);
        Play.Strike(Key.R);
        Play.Wait(0.45);
        Assert.InRange(Vector3.Distance(weapon.FindRecursively("Left")!.Position, left.Position), 0.25f, float.MaxValue);
    }

    [Fact]
    public void ABotMovesAlongWorldAxesAndFacesItsDirectionUnlessItAims()
    {
        var bot = Loader.Create(1, isMine: false, ai: true)!;
        bot.Transform.Position = new(0, 0, 20);
        var controller = bot.Get<SimpleController>()!;
        controller.SetAxis(-1, 0);
        Play.Hold(Key.W, 1);
        AssertNear(new(-4.2f, 0, 20), bot.Transform.Position, 0.2f);
        AssertNear(-Vector3.UnitX, bot.Transform.Forward, 0.01f);
        for (var frame = 0; frame < 30; frame++)
        {
            controller.Reaction(Message.Aiming, [bot.Transform.Position + Vector3.UnitZ]);
            Play.Frames(1);
        }
        AssertNear(Vector3.UnitZ, bot.Transform.Forward, 0.01f);
        Assert.Equal("left", bot.Get<Animator>()!.CurrentClip());
    }

    static void AssertNear(Vector3 expected, Vector3 actual, float within) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not within {within} of {expected}");

    static SceneObject Wall(Vector3 at, Vector3 size, string layer = "Wall")
    {
        var wall = new SceneObject("Wall") { Layer = Layers.Named(layer) };
        wall.Transform.Position = at;
        wall.Add<Collider>(box => box.Size = size);
        return wall;
    }

    float HighestWithin(int frames) => Enumerable.Range(0, frames).Max(_ =>
    {
        Play.Frames(1);
        return Place.Y;
    });
}
