/*
 * Checks when routines resume and what ends them. A routine is an iterator that yields a Wait, and
 * the scheduler continues it once that wait is over. The tests start routines directly or through
 * a component, advance the game by frames or seconds, and look at variables that the routines
 * change.
 */
namespace Engine.Tests;

public class RoutineTests
{
    class Idle : Component;

    [Fact]
    public void ManyShortWaitsAddUpToTheRightTime()
    {
        using var play = new Play();
        var done = 0.0;
        RoutineScheduler.Start(Fifty());
        Play.Wait(0.48);
        Assert.Equal(0, done);
        Play.Wait(0.05);
        // The 50 waits of 0.01 seconds make 0.5. Each is shorter than a frame of 1/60 second, so a
        // whole frame per wait would take about 0.83 seconds.
        Assert.InRange(done, 0.499, 0.52);

        IEnumerator<Wait> Fifty()
        {
            for (var i = 0; i < 50; i++) yield return Wait.Seconds(0.01);
            done = Clock.Time;
        }
    }

    [Fact]
    public void EachKindOfWaitEndsInTheRightFrame()
    {
        using var play = new Play();
        List<string> said = [];
        var door = false;
        var first = RoutineScheduler.Start(Steps());
        RoutineScheduler.Start(Follower());
        // Start runs the routine up to its first yield at once, without a frame.
        Assert.Equal("begun", string.Join(' ', said));

        Play.Frames(1);
        Assert.Equal("begun frame end", string.Join(' ', said));
        Play.Frames(5);
        door = true;
        Play.Frames(1);
        // The follower continues in the same frame in which the first routine ends.
        Assert.Equal("begun frame end open followed", string.Join(' ', said));
        Assert.False(first.IsAlive());

        IEnumerator<Wait> Steps()
        {
            said.Add("begun");
            yield return Wait.NextFrame;
            said.Add("frame");
            yield return Wait.FrameEnd;
            said.Add("end");
            yield return Wait.Until(() => door);
            said.Add("open");
        }

        IEnumerator<Wait> Follower()
        {
            yield return Wait.Until(first);
            said.Add("followed");
        }
    }

    [Fact]
    public void RoutinesEndWhenTheirObjectIsDeactivatedButTimersOnlyWhenItIsDestroyed()
    {
        using var play = new Play();
        var steps = 0;
        var ticks = 0;
        var owner = new SceneObject("owner").Add<Idle>();
        owner.StartRoutine(Count());
        owner.Repeat(0.1f, () => ticks++);
        Play.Frames(2);
        owner.Object.Active = false;
        Play.Wait(1);
        // Two frames gave two steps, and the second spent inactive added none.
        Assert.Equal(2, steps);
        // The timer went on through the inactive second, at ten ticks per second.
        Assert.InRange(ticks, 10, 11);
        owner.Object.Destroy();
        Play.Frames(1);
        // Read after the frame in which the destruction takes effect, so a last tick before it
        // does no harm.
        var last = ticks;
        Play.Wait(1);
        Assert.Equal(last, ticks);

        IEnumerator<Wait> Count()
        {
            while (true)
            {
                yield return Wait.NextFrame;
                steps++;
            }
        }
    }
}
