using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Engine.Tests;

public class ScreenWakeLockTests
{
    const string AddressVariable = "DBUS_SESSION_BUS_ADDRESS";

    public static bool HasBus => OperatingSystem.IsLinux() && File.Exists("/usr/bin/dbus-daemon");

    [Fact(Skip = "dbus-daemon is not installed.", SkipUnless = nameof(HasBus), Timeout = 10_000)]
    public async Task TheDesktopIsAskedToKeepTheScreenOnUntilTheLockIsReleased()
    {
        using var bus = Process.Start(new ProcessStartInfo("/usr/bin/dbus-daemon", "--session --nofork --print-address") { RedirectStandardOutput = true })!;
        var previous = Environment.GetEnvironmentVariable(AddressVariable);
        try
        {
            Environment.SetEnvironmentVariable(AddressVariable, await bus.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken));
            using var connection = new DBusConnection(DBusAddress.Session!);
            await connection.ConnectAsync();
            var desktop = new Desktop();
            connection.AddMethodHandler(desktop);
            await connection.RequestNameAsync("org.freedesktop.ScreenSaver");

            var wakeLock = new ScreenWakeLock("Sproutmarrow") { IsHeld = true };
            var (program, title) = await desktop.Request.Task;
            Assert.Equal("Sproutmarrow", title);
            Assert.Contains(program, await connection.ListServicesAsync());

            wakeLock.IsHeld = false;
            while ((await connection.ListServicesAsync()).Contains(program)) await Task.Delay(10, TestContext.Current.CancellationToken);
        }
        finally
        {
            Environment.SetEnvironmentVariable(AddressVariable, previous);
            bus.Kill();
        }
    }

    /// <summary>A desktop that can keep the screen on. Remembers which program asked for it.</summary>
    sealed class Desktop : IPathMethodHandler
    {
        public TaskCompletionSource<(string Program, string Title)> Request { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public string Path => "/org/freedesktop/ScreenSaver";

        public bool HandlesChildPaths => false;

        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var request = context.Request;
            if (request is { InterfaceAsString: "org.freedesktop.ScreenSaver", MemberAsString: "Inhibit", SignatureAsString: "ss" })
            {
                Request.SetResult((request.SenderAsString!, request.GetBodyReader().ReadString()));
                using var reply = context.CreateReplyWriter("u");
                reply.WriteUInt32(1);
                context.Reply(reply.CreateMessage());
            }
            return default;
        }
    }
}
