namespace Vrex;

/// <summary>Applies impacts, such as those of a bonus, to the settings of its object, and tells its subscribers.</summary>
public class BuffInteractor : SenderBehaviour, IBuffInteractor
{
    public BuffInteractorType Type { get; set; }

    ISettingsContainer? Container => field ??= Get<ISettingsContainer>();

    public void Interact(IImpact impact)
    {
        Log.Info($"'{Object.Name}' interact with impact '{impact}'", this);
        impact.Begin([Container?.GetSettings(), this]);
        Event(Message.ImpactApplied);
    }

    /// <summary>Subscribes the unit's hit points. They look for this component, too, since either may be added later.</summary>
    protected override void OnCreated()
    {
        if (Get<IHitPointsSystem>() is { } hitPoints) AddSubscriber(hitPoints);
    }

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();
}

/// <summary>Applies impacts to the settings of its object.</summary>
public interface IBuffInteractor : ISender
{
    BuffInteractorType Type { get; }

    /// <summary>Applies an impact, or starts it if it takes time.</summary>
    void Interact(IImpact impact);
}

/// <summary>What a bonus is meant for: a unit or its weapon.</summary>
public enum BuffInteractorType { None = 0, Unit = 1, Weapon = 2 }
