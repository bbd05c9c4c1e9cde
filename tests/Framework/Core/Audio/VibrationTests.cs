using Vrex;

namespace Framework.Tests.Core.Audio;

public sealed class VibrationTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Model.SavedGame game;

    public VibrationTests() => game = new Model.SavedGame(folder.Path).Start();

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void VibrationFollowsItsPatternUnlessThePlayerHasSwitchedItOff()
    {
        var start = Clock.Time;
        var pulses = new List<(double, long)>();
        var vibration = new SceneObject("Vibration").Add<VibrationSystem>();
        vibration.Vibrate(50);
        vibration.Vibrator = milliseconds => pulses.Add((Math.Round(Clock.Time - start, 1), milliseconds));

        vibration.Vibrate([new(200, 300), new(100, 500)]);
        Play.Wait(2);
        vibration.Vibrate(null);
        Assert.Equal([(0.3, 200), (1, 100), (2, 100)], pulses);

        vibration.Reaction(Message.ProfileLoaded, []);
        ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, "bools.settings.vibration")!.Set(false);
        vibration.Vibrate(null);
        Assert.Equal(3, pulses.Count);
    }
}
