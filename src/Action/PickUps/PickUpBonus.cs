namespace Vrex;

/// <summary>
/// Changes the settings of the unit that touches it, or of the unit's weapon, and disappears. Its own settings are the
/// changes, except <c>LifeTime</c> and <c>Count</c>. Those are the seconds and the repeats of an impact that takes time.
/// </summary>
public class PickUpBonus : PickUpBase
{
    /// <summary>Kind of impact. If None, the bonus takes everything from the record with its object's name.</summary>
    public ImpactType type;

    /// <summary>Whether the bonus is for the unit or for its weapon.</summary>
    public BuffInteractorType interactorType;

    /// <summary>Settings that hold the changes.</summary>
    public ISettingsContainer? Container => Get<ISettingsContainer>();

    public override bool Interact(Collider other)
    {
        if (FindInteractor(other) is not { } interactor || CreateImpact() is not { } impact) return false;
        interactor.Interact(impact);
        return true;
    }

    protected override void OnFirstFrame()
    {
        SetActiveAfterInteract = true;
        if (type != ImpactType.None || (ExtensionsBase.Instance(StaticType.PickUpStorage) as IPickUpStorage)?.GetSettings(Object.Name) is not { } record) return;
        type = record.Type;
        interactorType = record.InteractorType;
        Container?.SetSettings(record.Settings);
    }

    IBuffInteractor? FindInteractor(Collider other) => other.Object.GetAllBelow<IBuffInteractor>().Find(interactor => interactor.Type == interactorType);

    IImpact? CreateImpact()
    {
        if (Container?.GetSettings() is not { } own) return null;
        var deltas = own.Clone();
        deltas.Remove(SettingName.LifeTime);
        deltas.Remove(SettingName.Count);
        return ImpactFactory.CreateImpact(type, deltas, own.ValueOf(SettingName.LifeTime), (int)own.ValueOf(SettingName.Count));
    }
}
