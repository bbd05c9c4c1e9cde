namespace Vrex;

/// <summary>Measures how far its object travels, and tells the statistics now and then.</summary>
public class DistanceCalculator : SenderBehaviour, ISubscriber
{
    /// <summary>What is less in one period is trembling, and no way.</summary>
    const float LeastReported = 0.1f;

    /// <summary>Seconds between two reports.</summary>
    public float timer = 1;

    Vector3 lastPosition;
    float reported;

    public float Distance { get; private set; }

    /// <summary>The leap to a spawn point is no way.</summary>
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
