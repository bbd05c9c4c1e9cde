namespace Vrex.UI;

/// <summary>The number that leaps off a unit that was hit.</summary>
public class Damage : ItemContext, IUIItem
{
    public Label label = null!;

    /// <summary>Where the number may leap to. Each takes one of these by chance, so that quick hits don't cover each other.</summary>
    public Vector2[] leaps = [];
    public float seconds = 0.8f;

    Vector2 leap;
    float age;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemDamageContext;

    /// <param name="parameters">The camera, the place of the hit, its damage, and the unit.</param>
    public void Initialize(params object?[] parameters)
    {
        mainCamera = parameters.Get<Camera>(0);
        canvasScaler = Object.GetAbove<Canvas>();
        if (mainCamera != null && canvasScaler != null)
            Transform.Offset = mainCamera.ToWindow(parameters.Get<Vector3>(0) + localOffset).AsVector2() / canvasScaler.ScaleFactor;
        label.Text = $"{(int)parameters.Get<float>(0)}";
        target = parameters.Get<Transform>(0);
        leap = leaps.RandomElement();
    }

    public void Move(int index) => this.PutInRow(index);

    public void DestroySelf() => Object.Destroy();

    protected override void OnFrame()
    {
        base.OnFrame();
        var way = Math.Min((age += Clock.Delta) / seconds, 1);
        label.Transform.Offset = leap * Easing.Out(way, 3);
        label.Color = label.Color.SetAlpha(Easing.Out(1 - way, 3));
        if (way >= 1) DestroySelf();
    }
}
