namespace Vrex.UI;

/// <summary>Number that pops up over a unit that was hit, showing the damage.</summary>
public class Damage : ItemContext, IUIItem
{
    public Label label = null!;

    /// <summary>Offsets to which the number may move. Each number picks one at random, so that quick hits do not cover each other.</summary>
    public Vector2[] leaps = [];

    /// <summary>Seconds until the number has faded.</summary>
    public float seconds = 0.8f;

    Vector2 leap;
    float age;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemDamageContext;

    /// <param name="parameters">Camera, position of the hit, damage, and the unit.</param>
    public void Initialize(params object?[] parameters)
    {
        mainCamera = parameters.Get<Camera>(0);
        canvasScaler = Object.GetAbove<Canvas>();
        if (mainCamera != null && canvasScaler != null) Follow(parameters.Get<Vector3>(0) + localOffset);
        label.Text = $"{(int)parameters.Get<float>(0)}";
        target = parameters.Get<Transform>(0);
        leap = leaps.RandomElement();
    }

    public void Move(int index) => this.PutInRow(index);

    public void DestroySelf() => Object.Destroy();

    protected override void OnBeforeDrawing()
    {
        base.OnBeforeDrawing();
        var way = Math.Min((age += Clock.Delta) / seconds, 1);
        label.Transform.Offset = leap * Easing.Out(way, 3);
        label.Color = label.Color.SetAlpha(Easing.Out(1 - way, 3));
        if (way >= 1) DestroySelf();
    }
}
