namespace Vrex.UI;

/// <summary>Name plate over a unit. Visible while the player aims at the unit, or always. Flashes when he hits the unit.</summary>
public class LoginContext : ItemContext, ISubscriber, IUIItem
{
    const float FlashTime = 0.1f;

    public Label label = null!;

    /// <summary>Whether the plate is always visible. If not, only while the player aims at the unit.</summary>
    public bool alwaysShow;

    /// <summary>Share of white mixed into the team's colour, 0 to 1. The pure colour is too dark for text.</summary>
    public float paleness;

    IHighlightable? highlightable;
    Routine? animationHit;
    Color? restColor;

    public int ID { get => 0; set { } }
    public UIItemType ItemType => UIItemType.ItemLoginContext;

    /// <param name="parameters">The unit, whether the plate is always visible, and the source of its hit points.</param>
    public void Initialize(params object?[] parameters)
    {
        SetTarget(parameters.Get<IHighlightable>(0));
        Get<HitPointsContext>()?.Init(parameters.Get<IDamageHandler>(0));
        alwaysShow = parameters.Get<bool>(0);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (!alwaysShow) Object.Active = false;
    }

    public void SetTarget(IHighlightable? unit)
    {
        SetTarget((highlightable = unit)?.Pivot);
        if (unit == null) return;
        label.Text = unit.Label.SanitizeName();
        if (StaticContainer.Get(StaticType.TeamManager) is not ITeamManager teams) return;
        label.Color = Color.Lerp(teams.GetColor(unit.Team), Color.White, paleness);
        Get<HitPointsContext>()?.hp.Color = teams.GetColor(unit.Team);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Highlighted && !alwaysShow) Object.Active = highlightable != null && parameters.Get<IHighlightable>(0) == highlightable;
        if (message == Message.Hit && parameters.Get<Transform>(0) == target && Object.ActiveInScene && animationHit is not { IsRunning: true })
            animationHit = StartRoutine(Flash());
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Uses the current main camera, since a defeated player may watch through another one.</summary>
    protected override void OnBeforeDrawing()
    {
        mainCamera = Camera.Main;
        base.OnBeforeDrawing();
        if (!target.IsAlive()) DestroySelf();
    }

    /// <summary>Restores the text colour if a flash is interrupted.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (restColor is { } rest) (label.Color, restColor) = (rest, null);
    }

    IEnumerator<Wait> Flash()
    {
        var rest = (restColor = label.Color).Value;
        foreach (var goal in (Color[])[Color.White, rest])
        {
            for (var timer = 0f; timer < FlashTime; timer += Clock.Delta)
            {
                label.Color = Color.Lerp(label.Color, goal, Math.Min(Clock.Delta / FlashTime, 1));
                yield return Wait.NextFrame;
            }
            label.Color = goal;
            yield return Wait.NextFrame;
        }
        restColor = null;
    }
}

/// <summary>Bar under a name plate that shows the unit's hit points.</summary>
public class HitPointsContext : DescribedBehaviour, ISubscriber
{
    public Image hp = null!;

    IDamageHandler? unit;

    public void Init(IDamageHandler? damageHandler)
    {
        if ((unit = damageHandler) == null) return;
        hp.Amount = 1;
        Object.Name = $"Info_Item({unit.Description})";
        unit.AddSubscriber(this);
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Respawn) hp.Amount = 1;
        if (message is Message.Hit or Message.ImpactApplied && parameters.Get<Clamper>(0) is { } left) hp.Amount = left.Percent;
    }
}
