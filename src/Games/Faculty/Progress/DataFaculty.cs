namespace Vrex.FARM;

/// <summary>Shortcuts to the saved data that the faculty's windows use. Contains no items of its own.</summary>
public class DataFaculty : DataCollection, ISubscriber
{
    public override ReferenceType ReferenceType => ReferenceType.Faculty;
    public string Description { get => ""; set { } }

    public new ReferenceFaculty? Reference => base.Reference as ReferenceFaculty;
    public DataTutorials? Tutorials => field ??= ExtensionsBase.GetDatas<DataTutorials>(ReferenceType.Tutorials);

    /// <summary>The first tutorial.</summary>
    public DataTutorial? Tutorial => field ??= Tutorials?.Items.FirstOrDefault() as DataTutorial;

    public DataPurchases? Purchases => field ??= ExtensionsBase.GetDatas<DataPurchases>(ReferenceType.Purchases);
    public DataResources? Resources => field ??= ExtensionsBase.GetDatas<DataResources>(ReferenceType.Resources);
    public DataResource? Gold => field ??= ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, "resources.gold");
    public IRankSystem? Rank => field ??= MonoBehaviourBase.RankSystem;

    public override Data? Create(IReference record) => null;
    public override Data? Create(Dictionary<string, object?> dictionary) => null;

    public override void Init()
    {
        base.Init();
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.DailyBonus, this);
    }

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        ExtensionsBase.AddSubscriber(StaticType.RankSystem, this);
    }

    public void Reaction(Message message, object?[] parameters) { }
}

/// <summary>Saved data of the faculty: the common collections and its own.</summary>
public class ProfileFaculty : ProfileBase
{
    readonly DataFaculty faculty = new();

    /// <summary>Saved under the key "farm", which the single file of earlier versions used.</summary>
    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["farm"] = faculty };
}
