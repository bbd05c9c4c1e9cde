using System.Numerics;
using static Traffic.Tests.TrafficGame;

namespace Traffic.Tests;

public sealed class WindowSizeTests : IDisposable
{
    readonly TrafficGame game = new();

    public void Dispose() => game.Dispose();

    [Theory, InlineData(450, 800), InlineData(960, 1080), InlineData(1024, 768), InlineData(2560, 1080)]
    public void EachCardIsInsideTheWindowAndBesideTheVehicle(int width, int height)
    {
        Resize(width, height);
        Tap(Menu + "Left/Garage");
        Play.Wait(1);
        Check(Garage + "Sheet/Frame", Scene.FindComponent<Showroom>()!.turntable);
        Play.Strike(Key.Escape);
        GoToLevel(7);
        DriveAlone(0.6f);
        Bump();
        Play.Wait(2);
        Check(Fail + "Frame", Car.Transform);
        Tap(Fail + "Buttons/Place/Again");
        DriveAlone();
        Play.Wait(2);
        Check(Result + "Frame", Car.Transform);
    }

    static void Check(string card, Transform vehicle)
    {
        var frame = Find(card).Transform;
        var (min, max) = (Vector2.Transform(frame.Area.Min, frame.ToWorld), Vector2.Transform(frame.Area.Max, frame.ToWorld));
        Assert.True(min.X >= 0 && min.Y >= 0 && max.X <= Display.Size.X && max.Y <= Display.Size.Y, $"{card} reaches from {min} to {max}.");
        Assert.False(WidgetRenderer.HitTest(Play.PlaceOf(vehicle.Position))?.Transform.IsBelow(frame.Parent!) == true, $"The vehicle is behind {card}.");
    }
}
