namespace Vrex;

/// <summary>Effect of coins that pop up and fly to the player's gold display, one after the other.</summary>
public class CoinFlight : Widget
{
    /// <summary>Seconds between the starts of two coins.</summary>
    const float Between = 0.09f;

    /// <summary>Seconds that a coin rises at first.</summary>
    const float RiseTime = 0.2f;

    /// <summary>Seconds that a coin then flies to its goal.</summary>
    const float FlightTime = 0.7f;

    /// <summary>Height to which a coin rises, in pixels.</summary>
    const float Height = 50;

    /// <summary>Horizontal distance between two coins after their rise, in pixels.</summary>
    const float Spread = 30;

    public Picture? picture;

    /// <summary>Number of coins in each flight.</summary>
    public int coins = 3;

    /// <summary>Width of a coin at the top of its rise, in pixels.</summary>
    public float size = 52;

    /// <summary>
    /// Path of the object to which the coins fly, beginning with its window, such as "Harbour/Top". If there is none, they fly to the middle of
    /// the screen's top edge.
    /// </summary>
    public string goal = "";

    Transform? goalFound;
    double start;

    public CoinFlight() => CatchesPointer = false;

    /// <summary>Restarts the flight, since effects are pooled and reused.</summary>
    protected override void OnEnabled()
    {
        start = Clock.Time;
        if (!goalFound.IsAlive()) goalFound = MonoBehaviourBase.UI?.Root.Object.Find(goal)?.Transform;
    }

    public override void Draw(Painter painter)
    {
        if (picture == null) return;
        var end = Transform.FromWorld(goalFound.IsAlive() ? goalFound.PointToWorld(new(goalFound.Area.Center, 0)) : new(Display.Size.X / 2, Display.Size.Y, 0));
        for (var i = 0; i < coins; i++)
        {
            var time = (float)(Clock.Time - start) - i * Between;
            if (time is > 0 and < RiseTime + FlightTime) Draw(painter, picture, (i - (coins - 1) / 2f) * Spread, new(end.X, end.Y), time);
        }
    }

    void Draw(Painter painter, Picture coin, float aside, Vector2 end, float time)
    {
        var risen = Easing.Out(Math.Min(time / RiseTime, 1), 3);
        var flown = Easing.In(Math.Max(time - RiseTime, 0) / FlightTime, 2);
        var start = new Vector2(aside, Height) * risen;
        var bend = new Vector2(start.X, end.Y);
        var place = Vector2.Lerp(Vector2.Lerp(start, bend, flown), Vector2.Lerp(bend, end, flown), flown);
        var width = size * (0.4f + 0.6f * risen) * (1 - 0.3f * flown);
        var toWindow = painter.ToWindow;
        // Scaling with the matrix lets all sizes share one cached picture.
        painter.ToWindow = Matrix3x2.CreateScale(width / coin.Size.X) * Matrix3x2.CreateTranslation(place) * toWindow;
        painter.Draw(coin, new(-coin.Size / 2, coin.Size), Color);
        painter.ToWindow = toWindow;
    }
}
