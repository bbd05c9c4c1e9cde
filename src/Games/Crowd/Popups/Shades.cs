namespace Vrex.CROWD;

/// <summary>Shade in front of all windows with the same parent.</summary>
public class WindowZShadow : Window
{
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Transform.SiblingIndex = int.MaxValue;
    }
}

/// <summary>Shade with clouds that drift apart.</summary>
public class WindowZShadowJumping : WindowZShadow
{
    const float Scatter = 400, StepsASecond = 60;

    /// <summary>Range of the clouds' speed, in units per sixtieth of a second.</summary>
    public float minCloudSpeed = 0.1f, maxCloudSpeed = 100;
    public Transform[] cloudsToLeft = [], cloudsToRight = [];

    protected override void Init()
    {
        if (minCloudSpeed > maxCloudSpeed) (minCloudSpeed, maxCloudSpeed) = (maxCloudSpeed, minCloudSpeed);
    }

    /// <summary>Starts the clouds' movement, once. A shade that is hidden and shown again keeps its clouds in place.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (!Object.ActiveInScene) return;
        foreach (var cloud in cloudsToLeft) StartRoutine(Drift(cloud, -1));
        foreach (var cloud in cloudsToRight) StartRoutine(Drift(cloud, 1));
    }

    IEnumerator<Wait> Drift(Transform cloud, int direction)
    {
        var speed = direction * float.Lerp(minCloudSpeed, maxCloudSpeed, GameRandom.Effects.NextSingle()) * StepsASecond;
        for (var x = float.Lerp(-Scatter, Scatter, GameRandom.Effects.NextSingle()); ; x += speed * Clock.Delta)
        {
            cloud.LocalPosition = cloud.LocalPosition with { X = x };
            yield return Wait.NextFrame;
        }
    }
}

/// <summary>Banner with a blinking caption that closes automatically.</summary>
public class PanelNewIsland : Window
{
    const float Blink = 0.4f;
    static readonly Color red = new(1, 0, 0);

    public Label captionLabel = null!;

    /// <summary>Seconds until the banner closes.</summary>
    public int defaultShowTime = 3;

    public void UpdateData() => Close(defaultShowTime);

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        UpdateData();
    }

    protected override void OnEnabled() => StartRoutine(Blinking());

    IEnumerator<Wait> Blinking()
    {
        while (true)
        {
            captionLabel.Color = captionLabel.Color == red ? Color.White : red;
            yield return Wait.Seconds(Blink);
        }
    }
}
