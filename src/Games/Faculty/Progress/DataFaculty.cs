namespace Vrex.FARM;

/// <summary>Holds no items of its own: it is the short way to what the faculty's windows may want to know of the player.</summary>
public class DataFaculty : DataCollection, ISubscriber
{
    public override ReferenceType ReferenceType => ReferenceType.Faculty;
    public string Description { get => ""; set { } }

    public new ReferenceFaculty? Reference => base.Reference as ReferenceFaculty;
    public DataTutorials? Tutorials => field ??= ExtensionsBase.GetDatas<DataTutorials>(ReferenceType.Tutorials);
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

/// <summary>What the player has: what every game keeps, and the faculty's collection.</summary>
public class ProfileFaculty : ProfileBase
{
    readonly DataFaculty faculty = new();

    /// <summary>"farm" is what the one document of earlier versions calls it.</summary>
    protected override Dictionary<string, DataCollection> GetCollections() => new(base.GetCollections()) { ["farm"] = faculty };
}
