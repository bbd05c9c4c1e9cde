using Vrex.UI;
using static Hero.Tests.StageObjects;

namespace Hero.Tests;

/// <summary>Tests of the friend in the cage, and of speech bubbles and hints.</summary>
public class FriendAndSpeechBubbleTests
{
    static string[] ShownTexts => [.. FindAll<ItemTextEmotion>().Select(bubble => bubble.emotionTextPlacer.Text)];

    [Fact]
    public void TheFriendSaysThanksOnceInABubbleAboveHerHeadThatBlocksNoTaps()
    {
        using var game = FlatStage.Enter();
        game.Rescue();
        Play.Wait(1.5);
        Assert.Equal(["Thank you!"], ShownTexts);
        var bubble = FindOnly<ItemTextEmotion>();
        var above = bubble.Transform.Position.AsVector2() - Play.PlaceOf(FindOnly<Ally>().Transform.Position);
        Assert.InRange(Vector2.Distance(above, bubble.offsetPosition), 0, 20);
        Assert.False(Play.CanTap(bubble.Object));
        Play.Wait(0.6);
        Assert.Empty(ShownTexts);
    }

    /// <summary>Picture bubbles are requested both before the rescue and at the moment of the thanks.</summary>
    [Fact]
    public void NoPictureBubbleIsShownBehindTheThanksOfTheFriend()
    {
        using var game = FlatStage.Enter();
        for (var times = 0; times < 3; times++, Play.Wait(0.1)) FindOnly<Ally>().AskForEmotion(AllyEmotionTypeHero.PlayerApproaching, 100);
        Assert.NotEmpty(FindAll<ItemSpriteEmotion>());
        game.Hero.PutAt(game.Hero.StageController!.LastCheckPoint!.Position);
        HeroGame.Tap();
        Play.Until(() => CurrentPage == Page.Cutscene);
        Play.Frames(2);
        FindOnly<Ally>().AskForEmotion(AllyEmotionTypeHero.PlayerApproaching, 100);
        Play.Until(() => ShownTexts.Length > 0);
        FindOnly<Ally>().AskForEmotion(AllyEmotionTypeHero.PlayerApproaching, 100);
        Play.Frames(2);
        Assert.Empty(FindAll<ItemSpriteEmotion>());
    }

    [Theory]
    [InlineData(SayTextTypeHero.SaveMe, "Help!"), InlineData(SayTextTypeHero.None, "?")]
    public void TheFriendSaysTheRequestedText(SayTextTypeHero what, string words)
    {
        using var game = FlatStage.Enter();
        Tell(Message.Say, what);
        Assert.Equal([words], ShownTexts);
    }

    [Fact]
    public void TheFriendHopsInHerCageAndReturnsToTheHeroAfterAFall()
    {
        using var game = FlatStage.Enter();
        var friend = FindOnly<Ally>();
        var highest = 0f;
        for (var step = 0; step < 200; step++, Play.StepBodies(1)) highest = Math.Max(highest, friend.Transform.Position.Y - Floor - 1.2f);
        Assert.InRange(highest, 0.2f, 0.7f);

        friend.Transform.Position += new Vector3(10, 0, 0);
        Play.Until(() => friend.Transform.Position.X < FlatStage.WorldX(50), seconds: 2);
        Assert.Equal(game.Place.X + 1, friend.Transform.Position.X, 0.01);
    }

    [Theory]
    [InlineData(-4.9f, true), InlineData(4.9f, true), InlineData(5.1f, false)]
    public void CharactersReactOnlyToADeathNearby(float distance, bool moves)
    {
        using var game = FlatStage.Enter(EnemyAt("beet", 30));
        foreach (var witness in FindAll<HoppingCharacter>())
        {
            var before = FindAll<ItemSpriteEmotion>().Length;
            for (var death = 0; death < 100; death++) Battle.OnPlayerKilledSomebody!(witness.Transform.Position.X + distance);
            Assert.InRange(FindAll<ItemSpriteEmotion>().Length - before, moves ? 25 : 0, moves ? 55 : 0);
        }
    }

    [Fact]
    public void APictureBubbleDisappearsWithItsSpeakerAndATextBubbleStaysOnceTheTimersAreStopped()
    {
        using var game = FlatStage.Enter();
        var speaker = new SceneObject("Speaker");
        var heart = Resources.Load<Picture>("UI/Emotions/heart");
        Tell(Message.ShowEmotion, speaker.Transform, heart, "ally_saveMe", 3f);
        Tell(Message.ShowEmotion, speaker.Transform, heart);
        Assert.Equal(heart, FindOnly<ItemSpriteEmotion>().emotionImage.Picture);
        speaker.Destroy();
        Play.Frames(2);
        Assert.Empty(FindAll<ItemSpriteEmotion>());
        Play.Wait(2.5);
        Assert.Equal(["Help!"], ShownTexts);

        Tell(Message.ShowEmotion, true);
        Play.Wait(2);
        Assert.Equal(["Help!"], ShownTexts);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void ABubbleIsTransparentOnlyWhileTheHeroIsBehindIt()
    {
        using var game = FlatStage.Enter();
        var speaker = new SceneObject("Speaker").Transform;
        Tell(Message.ShowEmotion, speaker, Resources.Load<Picture>("UI/Emotions/heart"), 9f);
        Assert.Equal([true, false, true], new[] { 6, 0, -6 }.Select(IsSolidBeside));

        bool IsSolidBeside(int ahead)
        {
            for (var frame = 0; frame < 20; frame++, Play.Frames(1)) speaker.Position = game.Hero.Transform.Position + new Vector3(ahead, -2, 0);
            return FindOnly<ItemSpriteEmotion>().Get<WidgetGroup>()!.Opacity > 0.5f;
        }
    }

    [Fact]
    public void TheTapHintAppearsAtOnceInTheFirstRunAndLaterOnlyIfThePlayerWaits()
    {
        using var game = new HeroGame();
        var hint = FindOnly<FirstTapHint>().hint;
        Play.Until(() => hint.Active, seconds: 1);
        Play.Frames(2);
        Assert.Equal("Tap to dash!", hint.GetBelow<Label>()!.Text);
        Play.Tap(Play.MiddleOf(hint.Find("Hand")!));
        Play.Wait(0.3);
        Assert.False(hint.Active);

        game.GoToStage(2);
        Play.Wait(4);
        Assert.False(hint.Active);
        game.BeginRun();
        Assert.False(hint.Active);
        Play.Until(() => hint.Active, seconds: 3);
    }

    [Fact]
    public void ACaptionBlinksOnlyWhileBlinkingIsEnabled()
    {
        using var play = new Play();
        var label = new SceneObject("Caption").Add<Label>();
        var blinker = label.Object.Add<ClassesTextBlincker>(blinker => blinker.captionLabel = label);
        Assert.True(label.Color is { R: 1, G: < 0.5f, B: < 0.5f }, $"{label.Color}");
        Play.Wait(0.45);
        Assert.Equal(Color.White, label.Color);
        blinker.Enabled = false;
        Play.Wait(0.45);
        Assert.Equal(Color.White, label.Color);
    }
}
