using System.Diagnostics;

namespace Framework.Tests.Model;

/// <summary>A game in a process of its own that is killed while it saves.</summary>
public class KillTests
{
    const string FolderVariable = "VREX_KILL_TEST";
    const int Kills = 3;

    [Fact]
    public void AKilledGameStartsWithFilesThatFitTogether()
    {
        using var folder = new TemporaryFolder();
        var last = 0.0;
        for (var kill = 0; kill < Kills; kill++)
        {
            PlayAndKill(folder.Path);
            using var game = new SavedGame(folder.Path).Start();
            Assert.Equal(game.Gold.Value, game.Frequency.Value);
            Assert.True(game.Gold.Value > last, "Nothing was saved, or something was lost");
            last = game.Gold.Value;
        }
    }

    /// <summary>What the other process does in place of the tests.</summary>
    internal static void SaveForever()
    {
        using var game = new SavedGame(Environment.GetEnvironmentVariable(FolderVariable)!).Start();
        for (var count = game.Frequency.Value + 1; ; count++)
        {
            game.Gold.Set(count);
            game.Frequency.Set(count);
            game.Profile.SaveImmediate();
            if (count % 10 == 0) File.WriteAllText(game.PathOf("playing"), "");
        }
    }

    static void PlayAndKill(string folder)
    {
        var playing = Path.Combine(folder, "playing");
        File.Delete(playing);
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(KillTests).Assembly.Location])
        {
            Environment = { [FolderVariable] = folder, ["DOTNET_STARTUP_HOOKS"] = typeof(StartupHook).Assembly.Location },
        };
        using var process = Process.Start(start)!;
        try
        {
            Patience.Until(() => File.Exists(playing) || process.HasExited);
            Assert.False(process.HasExited);
            Thread.Sleep(GameRandom.Generator.Next(30));
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }
    }
}
