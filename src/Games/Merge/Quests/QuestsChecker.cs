namespace Vrex;

/// <summary>Highlights the quests button while a reward can be collected. The button is hidden until the quests open.</summary>
public class QuestsChecker : FeatureChecker
{
    /// <summary>Mark shown while a reward can be collected.</summary>
    public SceneObject iconHasCompleted = null!;

    DataQuests? dataQuests;

    /// <summary>Updates the mark for rewards.</summary>
    public void OnQuestsChanged()
    {
        if (dataFeature is { Show: true } && dataQuests != null) iconHasCompleted.Active = dataQuests.HasCompleted;
    }

    protected override void Init()
    {
        base.Init();
        dataQuests = GetDatas<DataQuests>(ReferenceType.Quests);
        if (dataQuests == null) return;
        dataQuests.OnChangedCollection += OnQuestsChanged;
        OnQuestsChanged();
    }

    protected override void OnChanged()
    {
        base.OnChanged();
        OnQuestsChanged();
    }
}
