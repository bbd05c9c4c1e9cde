namespace Vrex;

/// <summary>Quest for watching a number of ads.</summary>
public class ReferenceQuestAds : ReferenceQuest
{
    /// <summary>Id of the resource that counts the ads watched.</summary>
    public string resourceId = "resources.ads";

    DataResource? dataResource;

    public override string QuestType => "quest.ads";
    public override string Name { get => NameWithTarget(); set => name = value; }

    public override void Init()
    {
        Watch(Watched);
        Check();
    }

    public override void Check()
    {
        if (Watched is { } watched) Data?.AddGain(watched.Value);
        base.Check();
    }

    DataResource? Watched => dataResource ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, resourceId);
}
