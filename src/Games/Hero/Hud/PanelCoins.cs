namespace Vrex.HERO;

/// <summary>Lets coins burst out and fly to a counter. Each coin is paid on arrival.</summary>
public class PanelCoins : DescribedBehaviour, ISubscriber
{
    const float Interval = 0.007f;

    /// <summary>Key for coins still in flight. If the program ends before they arrive, they are paid at the next start.</summary>
    const string InTheAir = "coins";

    /// <summary>Seconds for which the coins tumble before they fly to the counter.</summary>
    public Clamper showTime = new(0, 0.45f, 0.75f);

    public SoundGetter? soundOnSpownCoin;

    int cancels;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.SpawnCoin) return;
        if (parameters.Get<bool>(0)) cancels++;
        else StartRoutine(Burst(parameters.Get<long>(0), parameters.Get<Vector2>(0), parameters.Get<Transform>(0), parameters.Get<DataResource>(0)));
    }

    public static void ChangePending(DataResource? resource, long coins)
    {
        if (resource != null) PendingRewards?.Change(InTheAir, resource.ReferenceId, coins);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    IEnumerator<Wait> Burst(long count, Vector2 place, Transform? counter, DataResource? resource)
    {
        if (counter == null) Log.Error("Coins have no counter to fly to, and pay where they burst out", this);
        var delay = showTime.RandomValue();
        var before = cancels;
        ChangePending(resource, count);
        for (var coin = 0; coin < count; coin++)
        {
            if (cancels != before)
            {
                ChangePending(resource, coin - count);
                yield break;
            }
            UIItemType.ItemCoin.Create(Transform, new Vector3(place, 0), counter, resource, delay);
            soundOnSpownCoin?.Play(Transform, new Vector3(place, 0));
            yield return Wait.Seconds(Interval);
        }
    }
}

/// <summary>A coin that tumbles for a moment, flies to its counter and pays one coin there.</summary>
public class ItemCoin : UIBase, IUIItem
{
    /// <summary>Height of the window in metres, for the coins' movement.</summary>
    const float MetresHigh = 30;

    const float Sideways = 2, SlowestToss = 2, FastestToss = 5, FastestSpin = 500;

    /// <summary>Seconds between two steps of the flight. Each step covers a share of the remaining way that grows with the time in flight.</summary>
    const float PullStep = 0.02f;

    public Image coinImage = null!;
    public SoundEventBase? coinFlySound;

    /// <summary>Most seconds that the flight takes.</summary>
    public float maxTimeToCollect = 2;

    /// <summary>Seconds for which the coin tumbles before it flies.</summary>
    public float collectTime = 1;

    /// <summary>Factor for the gravity of the tumbling coin.</summary>
    public float gravityScale = 3;

    DataResource? coinResource;

    public UIItemType ItemType => UIItemType.ItemCoin;
    public Transform? Target { get; set; }

    /// <summary>Pixels for each metre.</summary>
    static float Metre => Display.Size.Y / MetresHigh;

    /// <summary>Parameters: the position as shares of the parent's size, the counter, the resource to pay, and the seconds to tumble.</summary>
    public void Initialize(params object?[] parameters)
    {
        coinResource = parameters.Get<DataResource>(0);
        Target = parameters.Get<Transform>(0);
        if (parameters.Get<float>(0) is > 0 and var delay) collectTime = delay;
        Transform.Offset = parameters.Get<Vector3>(0).AsVector2() * Transform.Parent!.Size;
        if (coinResource?.Reference is ReferenceIcon record) coinImage.Picture = Resources.Load<Picture>(record.Icon) ?? coinImage.Picture;
        StartRoutine(Fly());
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Moves the coin to its counter. Without one, it pays at once.</summary>
    IEnumerator<Wait> Fly()
    {
        var velocity = new Vector3(RandomBetween(-Sideways, Sideways), RandomBetween(SlowestToss, FastestToss), 0);
        var spin = RandomBetween(-FastestSpin, FastestSpin);
        for (var time = 0f; time < collectTime && Target.IsAlive(); time += Clock.Delta)
        {
            yield return Wait.NextFrame;
            var fall = Vector3.UnitY * PhysicsWorld.Gravity * gravityScale * Clock.Delta;
            Transform.Position += (velocity - fall / 2) * Metre * Clock.Delta;
            velocity -= fall;
            Transform.LocalAngles = new(0, 0, spin * time);
        }
        for (var time = 0f; time < maxTimeToCollect && Target.IsAlive() && Vector3.Distance(Transform.Position, Target.Position) > Metre; time += Clock.Delta)
        {
            Transform.Position = Vector3.Lerp(Target.Position, Transform.Position, MathF.Pow(Math.Max(0, 1 - time), Clock.Delta / PullStep));
            yield return Wait.NextFrame;
        }
        Arrive();
    }

    void Arrive()
    {
        coinResource?.Increment(1);
        PanelCoins.ChangePending(coinResource, -1);
        Battle.SessionSpawnedCoins++;
        coinFlySound?.Play(PlayerData?.TransformPlayer.Position);
        DestroySelf();
    }
}
