namespace Vrex.UI;

/// <summary>Countdown over an object that was thrown or placed. Disappears at zero or when the object is gone.</summary>
public class InteractiveTimer : ItemContext, IUIItem
{
    public Label timerText = null!;

    /// <summary>Picture of the object.</summary>
    public Image? captionImage;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.InteractiveTimer;

    /// <param name="parameters">The object, the seconds, and the path of the picture.</param>
    public void Initialize(params object?[] parameters)
    {
        localOffset = Vector3.Zero;
        captionImage?.Picture = parameters.Str().LoadPicture();
        SetTarget(parameters.Get<Transform>(0));
        Log.Info("[InteractiveTimer] Instantiated ", this);
        if (Object.ActiveInScene) StartRoutine(CountDown(parameters.Int()));
    }

    public void DestroySelf() => Object.Destroy();

    protected override void OnBeforeDrawing()
    {
        base.OnBeforeDrawing();
        if (!target.IsAlive()) DestroySelf();
    }

    IEnumerator<Wait> CountDown(int timer)
    {
        do
        {
            timerText.Text = $"{timer}";
            yield return Wait.Seconds(1);
        }
        while (--timer > 0);
        DestroySelf();
    }
}
