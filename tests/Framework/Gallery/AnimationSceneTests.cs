using Gallery;

namespace Framework.Tests.Gallery;

public class AnimationSceneTests
{
    const string Chest = "Room/Toy/Hips/Chest/";

    static Play Open()
    {
        var play = new Play();
        GalleryScenes.Open();
        GalleryScenes.Show("figure");
        Play.Frames(3);
        return play;
    }

    static float Gap(string hand, string grip) =>
        Vector3.Distance(Play.Find($"{Chest}{hand}/Elbow/Hand").Transform.Position, Play.Find(Chest + grip).Transform.Position);

    [Theory]
    [InlineData(30), InlineData(60), InlineData(144)]
    public void AClickMakesTheToyRunAroundTheWallWithBothHandsOnItsWeapon(int rate)
    {
        using var play = Open();
        Play.FrameRate = rate;
        var toy = Play.Find("Room/Toy");
        var goal = new Vector3(-0.5f, 0, 3);
        Play.TapWorld(goal);
        for (var last = toy.Transform.Position; Vector3.Distance(last, goal) > 0.2f; last = toy.Transform.Position)
        {
            Play.Frames(1);
            Assert.InRange(Vector3.Distance(last, toy.Transform.Position) * rate, 2.8, 4.01);
            Assert.False(PhysicsWorld.RaycastBetween(last + Vector3.UnitY / 2, toy.Transform.Position + Vector3.UnitY / 2, out _, LayerMask.All));
            Assert.InRange(Gap("ArmR", "Weapon") + Gap("ArmL", "Weapon/Grip"), 0, 0.002);
            Assert.True(Play.IsInView(toy));
        }
        Play.Until(() => toy.Get<Animator>()!.CurrentClip() == "idle", seconds: 0.2);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void TheMouseWheelZoomsTheCameraIn()
    {
        using var play = Open();
        var crates = Play.MeshesSeen().Count("Room/Crate");
        Play.Scroll(20);
        Assert.InRange(Play.MeshesSeen().Count("Room/Crate"), 0, crates - 1);
        Assert.Contains(Chest + "Weapon", Play.MeshesSeen());
    }

    [Fact]
    public void TheLeftHandMovesToTheCupOfTheWeaponWhileReloading()
    {
        using var play = Open();
        Play.Strike(Key.R);
        Play.Wait(0.5);
        Assert.InRange(Gap("ArmL", "Weapon/Cup"), 0, 0.01);
        Assert.InRange(Gap("ArmL", "Weapon/Grip"), 0.2, double.MaxValue);
        Play.Wait(1);
        Assert.InRange(Gap("ArmL", "Weapon/Grip"), 0, 0.002);
    }
}
