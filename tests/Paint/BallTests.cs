/*
 * Rolls the ball through tiny mazes by swipes, keys and direct calls, and checks its direction,
 * speed, stops, input rules and looks. A maze is a text of rows from top to bottom, in which # is
 * a wall, o a cell to paint and S the start. Most tests steer with SimulatedPlayer, let the roll
 * end, and compare the ball's cell with the count of moves and painted cells. Several mazes keep a
 * cell unpainted, so that the level isn't won too early.
 */
using static Paint.Tests.PaintGame;

namespace Paint.Tests;

public class BallTests
{
    /// <summary>
    /// A plus with the start in its middle, so the ball has two free cells in each direction.
    /// </summary>
    const string Cross = "##o## ##o## ooSoo ##o## ##o##";

    /// <summary>
    /// The longer side of the swipe decides, and a tie goes to the vertical: (3, -3) rolls down.
    /// One pixel is enough, but no movement starts nothing.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 1, 0)]
    [InlineData(-5, 2, -1, 0)]
    [InlineData(3, -3, 0, -1)]
    [InlineData(-3, 3, 0, 1)]
    [InlineData(0, 1, 0, 1)]
    [InlineData(0, 0, 0, 0)]
    public void TheBallRollsInTheMainDirectionOfTheSwipe(int x, int y, int right, int up)
    {
        using var game = Playing(Cross);
        var before = Play.PlaceOf(Ball.Transform.Position);
        Play.Drag(Display.Size / 2, Display.Size / 2 + new Vector2(x, y), frames: 1);
        SimulatedPlayer.Rest();
        // The division and the cut to whole numbers drop shifts below 100 pixels, so only the main
        // direction of the roll counts.
        var movement = (Play.PlaceOf(Ball.Transform.Position) - before) / 100;
        Assert.Equal((right, up), (Math.Sign((int)movement.X), Math.Sign((int)movement.Y)));
    }

    [Fact]
    public void TheFirstPixelOfASwipeDoesNotDecideItsDirection()
    {
        using var game = Playing(Cross);
        Play.Press(Display.Size / 2);
        Play.MoveMouse(new(0, 1));
        Play.MoveMouse(new(40, 0), frames: 10);
        SimulatedPlayer.Rest();
        // X falls towards the right of the screen, so the cell with the smallest X is the right
        // end.
        Assert.Same(Field.Cells.MinBy(cell => cell.Transform.Position.X), Ball.CurrentCell);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void TheBallRollsTenCellsASecondWithoutPausesAtAnyFrameRate(int frameRate)
    {
        using var game = Playing("##########o Soooooooooo");
        Play.FrameRate = frameRate;
        List<float> places = [Ball.Transform.Position.X];
        for (Play.Hold(Key.Right); Ball.IsRolling; Play.Frames(1)) places.Add(Ball.Transform.Position.X);
        // Ten cells take one second, which is as many places as frames, with one more allowed for
        // the start.
        Assert.InRange(places.Count, frameRate, frameRate + 1);
        Assert.All(places.Zip(places.Skip(1)), step => Assert.Equal(10f / frameRate, step.First - step.Second, 0.001f));
        // The row is centred, so ten cells lead from X 5 to -5. The cell above the end stays
        // unpainted and keeps the level open.
        Assert.Equal((new Vector3(-5, 1, 0.5f), 1L, 11), (Ball.Transform.Position, game.Moves, Painted));
    }

    [Fact]
    public void SwipesIntoAWallOrEarlyInARollAreIgnoredButAMovingFingerStartsTheNextRoll()
    {
        using var game = Playing("####o ####o Soooo");
        SimulatedPlayer.Swipe("up");
        Assert.Equal(0, game.Moves);
        SimulatedPlayer.Swipe("right");
        // This swipe comes while the ball has just begun to roll right, so it is dropped and not
        // kept for later.
        SimulatedPlayer.Swipe("left");
        Play.Wait(1);
        Assert.Equal((1L, 5), (game.Moves, Painted));

        Play.Press(Display.Size / 2);
        Play.MoveMouse(new(-10, 0));
        // The movement is spread over 40 frames, so the finger is still moving right when the roll
        // to the left ends. That starts the third move.
        Play.MoveMouse(new(100, 0), frames: 40);
        Assert.Equal(3, game.Moves);
    }

    /// <summary>
    /// The roll over eight cells lasts 0.8 seconds. A direction given after 0.1 is forgotten, while
    /// one given after 0.7 is kept until the ball stops.
    /// </summary>
    [Theory]
    [InlineData(0.1, false, 1)]
    [InlineData(0.7, false, 2)]
    [InlineData(0.1, true, 1)]
    [InlineData(0.7, true, 2)]
    public void ADirectionChosenJustBeforeTheBallStopsStartsTheNextRoll(double after, bool bySwipe, int moves)
    {
        using var game = Playing("#######oo Soooooooo");
        SimulatedPlayer.Arrow("right");
        Play.Wait(after);
        if (bySwipe) SimulatedPlayer.Swipe("up");
        else SimulatedPlayer.Arrow("up");
        Play.Wait(1);
        Assert.Equal(moves, game.Moves);
    }

    [Fact]
    public void TheBallIgnoresInputOnOtherPagesDuringAdvertsAndFromButtons()
    {
        using var game = Playing(Cross);
        var back = Play.MiddleOf("UI/Windows/GameMode/Controls/Back");
        // The drag crosses the field but begins on a button, so it must not count as a swipe.
        Play.Drag(back, back + new Vector2(400, 0));

        MonoBehaviourBase.AdsManager!.ShowAds("rewarded", null);
        Play.Frames(2);
        TryAll();
        Play.Strike(Key.Escape);
        Play.Wait(0.1);
        // The first Escape ends only the advert, and the level stays open.
        Assert.Equal((Page.GameMode, 0L), (CurrentPage, game.Moves));

        Play.Strike(Key.Escape);
        Request(Page.Settings);
        TryAll();
        // Input is still enabled on the ball, so it is the page that keeps it from rolling.
        Assert.Equal((Page.Settings, 0L, true), (CurrentPage, game.Moves, Ball.inputEnabled));

        static void TryAll()
        {
            SimulatedPlayer.Swipe("up");
            SimulatedPlayer.Arrow("up");
        }
    }

    [Theory]
    [InlineData(1, new long[] { 50, 300 })]
    [InlineData(-1, new long[] { 50 })]
    public void TheBallStopsOnTheWinningCellAndCelebratesIfItHasAVictoryEffect(int victoryEffect, long[] pulses)
    {
        // Only the o needs paint. The ball must stop there, although two more cells lie ahead.
        using var game = Playing("S.o..");
        List<long> felt = [];
        ((VibrationSystem)MonoBehaviourBase.VibrationSystem!).Vibrator = felt.Add;
        Ball.victoryEffectId = victoryEffect;
        SimulatedPlayer.Arrow("right");
        SimulatedPlayer.Rest();
        Play.Frames(2);
        Assert.Same(Field.Cells[2], Ball.CurrentCell);
        Assert.Equal(pulses, felt);
        Assert.Equal(victoryEffect != -1 ? "victory" : "idle", Ball.animator!.CurrentClip());
        // The ball also passes a cell marked with a dot, but only the newly painted one gets an
        // effect.
        Assert.Single(Scene.FindComponents<PutIntoPullByTimer>(), effect => effect.id == Ball.cellEffectId);
    }

    [Fact]
    public void AfterManyShortRollsTheBallIsRoundAndFacesThePlayer()
    {
        // The last cell lies behind a wall, so the level can't be won while the ball goes to and
        // fro.
        using var game = Playing("So#o");
        for (var i = 0; i < 10; i++)
        {
            SimulatedPlayer.Arrow(i % 2 == 0 ? "right" : "left");
            SimulatedPlayer.Rest();
        }
        Play.Wait(1);
        var skin = Ball.Model!.GetBelow<MeshView>()!.Transform;
        Assert.Equal((10L, Vector3.One), (game.Moves, Ball.Model.Transform.LocalScale));
        Assert.True(Vector3.Distance(skin.Forward, new(0, 0.44f, 0.9f)) < 0.02f, $"{skin.Forward}");
    }

    [Fact]
    public void WithoutAStartCellTheBallStartsOnTheNearestAndASingleStepPaintsNothing()
    {
        using var game = Playing("ooo");
        Assert.Same(Field.Cells[1], Ball.CurrentCell);
        Ball.Move(Field.Cells[2]);
        Play.Wait(0.2);
        // Moving to a given cell, unlike rolling in a direction, neither paints nor counts as a
        // move. The one painted cell is the start.
        Assert.Equal((Field.Cells[2], 1, 0L), (Ball.CurrentCell, Painted, game.Moves));
    }
}
