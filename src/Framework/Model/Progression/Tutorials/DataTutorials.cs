namespace Vrex;

/// <summary>Player's progress in all tutorials, including which one is running.</summary>
public class DataTutorials : DataCollection
{
    const string Main = "tutorials.main";

    string currentTutorialID = "";

    public override ReferenceType ReferenceType => ReferenceType.Tutorials;

    /// <summary>Id of the running tutorial. If none was chosen, it is the main tutorial.</summary>
    [Saved]
    public string CurrentTutorialID
    {
        get => currentTutorialID == "" ? Main : currentTutorialID;
        set
        {
            currentTutorialID = value;
            Changed = true;
        }
    }

    /// <summary>Version of the game that saved the tutorials.</summary>
    [Saved("tutorialV")] string Version => Device.Version;

    public DataTutorial? CurrentTutorial => GetItem<DataTutorial>(CurrentTutorialID);

    public override Data Create(IReference record) => new DataTutorial(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTutorial(dictionary);

    /// <summary>Reads the saved tutorials. If the main tutorial was begun in another version of the game, the current tutorial counts as completed.</summary>
    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        if (dictionary is null) return;
        if (dictionary.Extract<string>("tutorialV") != Device.Version && Dictionary.GetValueOrDefault(Main) is DataTutorial { Step: > 0 })
            CurrentTutorial?.Complete();
    }
}
