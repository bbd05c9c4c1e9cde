using System.Diagnostics;

namespace Framework.Tests.Model;

/// <summary>Starts a game in another process and kills it while it saves.</summary>
public class KilledGameTests
{
    const string FolderVariable = "VREX_KILL_TEST";
    const int Kills = 3;

    [Fact]
    public void AGameKilledWhileSavingStartsWithConsistentFiles()
    {
        using var folder = new TemporaryFolder();
        var last = 0.0;
        for (var kill = 0; kill < Kills; kill++)
        {
            PlayAndKill(folder.Path);
            using var game = new SavedGame(folder.Path).Start();
            Assert.Equal(game.Gold.Value, game.Frequency.Value);
            Assert.True(game.Gold.Value > last, $"Nothing was saved, or something was lost: {game.Gold.Value} after {last}");
            last = game.Gold.Value;
        }
    }

    /// <summary>Runs in the other process instead of the tests.</summary>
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
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(KilledGameTests).Assembly.Location])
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
