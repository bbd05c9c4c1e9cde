namespace Vrex;

/// <summary>Lets impacts change the settings of its object, and tells its subscribers of it.</summary>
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

    /// <summary>The hit points look for it too, on their first frame: either may come later.</summary>
    protected override void OnCreated()
    {
        if (Get<IHitPointsSystem>() is { } hitPoints) AddSubscriber(hitPoints);
    }

    protected override void OnMissingSubscriber() => this.ReportMissingSubscriber();
}

/// <summary>Takes impacts and applies them to the settings of its object.</summary>
public interface IBuffInteractor : ISender
{
    BuffInteractorType Type { get; }

    void Interact(IImpact impact);
}

/// <summary>Whom a bonus is meant for.</summary>
public enum BuffInteractorType { None = 0, Unit = 1, Weapon = 2 }
