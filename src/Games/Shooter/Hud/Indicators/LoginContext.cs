namespace Vrex.UI;

/// <summary>The plate with a unit's name. It shows while the player aims at that unit, or always, and flashes when he hits it.</summary>
public class LoginContext : ItemContext, ISubscriber, IUIItem
{
    const float FlashTime = 0.1f;

    public Label label = null!;
    public bool alwaysShow;

    /// <summary>How much white goes into the team's colour, which is too dark for letters.</summary>
    public float paleness;

    IHighlightable? highlightable;
    Routine? animationHit;
    Color? restColor;

    public int ID { get => 0; set { } }
    public UIItemType ItemType => UIItemType.ItemLoginContext;

    /// <param name="parameters">The unit, whether the plate always shows, and whose hit points it has.</param>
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

    /// <summary>A beaten player may watch through another camera than his own.</summary>
    protected override void OnFrame()
    {
        mainCamera = Camera.Main;
        base.OnFrame();
        if (!target.IsAlive()) DestroySelf();
    }

    /// <summary>A flash that is cut short must not leave the name pale.</summary>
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

/// <summary>The bar under a name.</summary>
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
