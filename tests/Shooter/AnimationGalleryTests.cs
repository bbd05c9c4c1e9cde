namespace Shooter.Tests;

/// <summary>The gallery's scenes for animations and outfits.</summary>
public sealed class AnimationGalleryTests
{
    const int Arms = 1;

    [Fact]
    public void EachAnimatorLogicPlaysADifferentClipWhileItsUnitMoves()
    {
        using var gallery = Parade();
        var animators = Array.ConvertAll(["Soldier", "Rifleman", "Simple", "Pedestrian", "Animation"], FigureOf);
        var atRest = Clips();
        Play.Hold(Key.W);
        Play.Wait(0.6);
        Assert.All(atRest.Zip(Clips()), clips => Assert.NotEqual(clips.First, clips.Second));
        Play.LetGo(Key.W);
        Play.Wait(1);
        Assert.Equal(atRest, Clips());
        Assert.Empty(gallery.Errors);

        string[] Clips() => Array.ConvertAll(animators, animator => animator.CurrentClip());
    }

    [Fact]
    public void EachReloadPlaysItsAnimationOnce()
    {
        using var gallery = Parade();
        for (var i = 0; i < 2; i++)
        {
            Play.Strike(Key.R);
            Play.Wait(0.3);
            Assert.Equal("reload", FigureOf("Rifleman").CurrentClip(Arms));
            Play.Wait(1.3);
            Assert.Equal("", FigureOf("Rifleman").CurrentClip(Arms));
        }
    }

    [Theory, InlineData("System"), InlineData("Simple system")]
    public void AnAnimatorSystemPlaysDeathAndRespawnAnimations(string name)
    {
        using var gallery = Parade();
        var (animator, standing) = (FigureOf(name), Tracks(FigureOf(name)));
        animator.Get<IPlayerData>()!.Suicide();
        Play.Wait(1);
        Assert.NotEqual(standing, Tracks(animator));
        animator.Get<HitPointsSystem>()!.Respawn(animator.Transform);
        Play.Wait(2);
        Assert.Equal(standing, Tracks(animator));

        static string[] Tracks(Animator animator) => [.. Enumerable.Range(0, animator.Animations.tracks.Length).Select(animator.CurrentClip)];
    }

    [Fact]
    public void AClickInTheWardrobeSwitchesTheHatAndAllHatsHaveAMeshAndAMaterial()
    {
        using var gallery = new ShooterGallery("wardrobe");
        Play.Frames(3);
        var head = Play.Find("Equipped").GetAllBelow<ItemPoint>().Single(point => point.Type == CustomizeType.Helmet).Skin;
        List<Mesh?> worn = [];
        for (var i = 0; i < 4; i++)
        {
            Play.Click();
            worn.Add(Assert.Single(head.Pieces, piece => piece.IsOn).Mesh);
        }
        Assert.Equal([true, true, false, false], worn.Select(mesh => mesh == worn[0]));
        Assert.Equal(3, Scene.FindComponents<Customization>().Count(hat => hat.Get<MeshView>() is { Mesh: not null } view && view.Material != Material.Default));
        Assert.Empty(gallery.Errors);
    }

    static ShooterGallery Parade()
    {
        var gallery = new ShooterGallery("animation", "animation/parade");
        Play.Wait(1);
        return gallery;
    }

    static Animator FigureOf(string name) => Scene.FindComponents<Animator>().Single(animator => animator.Object.Name == name);
}
