namespace Vrex;

public partial class WindowRoulette
{
    /// <summary>A reward's place this close behind the top is let past no more.</summary>
    const float NearTop = 10;

    /// <summary>The last slowing, compared with the first.</summary>
    const float Brake = 5;

    /// <summary>Seconds in which the wheel falls back between two pegs.</summary>
    const float SettleTime = 0.25f;

    /// <summary>Seconds in which the player sees what the wheel has picked.</summary>
    const float GlowTime = 0.9f;

    /// <summary>What turns.</summary>
    public Transform rewardsRoot = null!;

    /// <summary>Lies over the place at the top.</summary>
    public SceneObject? glow;
    public int soundWin = 26;

    /// <summary>In degrees a second: the full speed, and the one with which the wheel looks for its place.</summary>
    public float rotationSpeed = 30, slowRotationSpeed = 50;

    /// <summary>Changes of the speed in a second.</summary>
    public float acceleration = 10, slow = 100;

    /// <summary>How long the wheel turns at full speed, in seconds.</summary>
    public Clamper timer = new(1, 1, 2);

    Routine? spin;

    bool IsSpinning => spin.IsAlive();

    float Angle { get => rewardsRoot.LocalAngles.Z; set => rewardsRoot.LocalAngles = rewardsRoot.LocalAngles with { Z = value }; }

    void StartSpin()
    {
        if (dataRoulette!.OweReward() is { } reward) spin = StartRoutine(Spin(rewards[reward.Id]));
    }

    IEnumerator<Wait> Spin(Transform target)
    {
        var time = float.Lerp(timer.min, timer.max, Random.Shared.NextSingle());
        var speed = 0f;
        while (speed < rotationSpeed)
        {
            speed += Clock.Delta * acceleration;
            yield return Turn(speed);
        }
        while (time > 0)
        {
            time -= Clock.Delta;
            yield return Turn(speed);
        }
        while (speed > slowRotationSpeed)
        {
            speed -= Clock.Delta * slow;
            yield return Turn(speed);
        }
        while (target.WorldAngles.Z > NearTop) yield return Turn(speed);
        while (speed > 0)
        {
            speed -= Clock.Delta * slow * Brake;
            yield return Turn(speed);
        }
        foreach (var wait in Settle(-target.LocalAngles.Z)) yield return wait;
        Sounds?.Play(soundWin);
        ShowGlow(true);
        yield return Wait.Seconds(GlowTime);
        ShowGlow(false);
        spin = null;
        if (dataRoulette!.GiveOwed(Payer!) is { } reward)
            ExtensionsBase.Reaction(StaticType.UI, Message.RequestPage, Page.CongratulationRoulette, Page.Roulette, reward);
    }

    void ShowGlow(bool show)
    {
        if (glow != null) glow.Active = show;
    }

    Wait Turn(float speed)
    {
        Angle += speed * Clock.Delta;
        return Wait.NextFrame;
    }

    IEnumerable<Wait> Settle(float end)
    {
        var start = Angle;
        var way = MathF.IEEERemainder(end - start, 360);
        for (var passed = 0f; passed < SettleTime; passed += Clock.Delta)
        {
            Angle = start + way * Easing.Both(Easing.SineIn, passed / SettleTime);
            yield return Wait.NextFrame;
        }
        Angle = end;
    }
}
