namespace Vrex;

/// <summary>Measures how far its object moves, and regularly reports that to the statistics.</summary>
public class DistanceCalculator : SenderBehaviour, ISubscriber
{
    /// <summary>Metres below which a report is left out, since the object only trembles.</summary>
    const float LeastReported = 0.1f;

    /// <summary>Seconds between two reports.</summary>
    public float timer = 1;

    Vector3 lastPosition;
    float reported;

    /// <summary>Metres that the object has moved so far.</summary>
    public float Distance { get; private set; }

    /// <summary>Handles a respawn, whose jump to the spawn point doesn't count.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Respawn) lastPosition = Transform.Position;
    }

    protected override void OnFirstFrame()
    {
        Get<IHitPointsSystem>()?.AddSubscriber(this);
        AddSubscriber(ExtensionsBase.Instance(StaticType.Statistics));
        lastPosition = Transform.Position;
        Repeat(timer, Report, first: timer);
    }

    protected override void OnFrame()
    {
        Distance += Vector3.Distance(Transform.Position, lastPosition);
        lastPosition = Transform.Position;
    }

    void Report()
    {
        var growth = Distance - reported;
        reported = Distance;
        if (growth > LeastReported) Event(Message.StatisticUpdate, StatisticParameter.Distance, growth, true);
    }
}
