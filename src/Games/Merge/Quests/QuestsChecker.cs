namespace Vrex;

/// <summary>Lights the quests' button up while a reward waits. The button comes when the quests open.</summary>
public class QuestsChecker : FeatureChecker
{
    public SceneObject iconHasCompleted = null!;

    DataQuests? dataQuests;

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

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        dataQuests?.OnChangedCollection -= OnQuestsChanged;
    }
}
