namespace Vrex;

/// <summary>How far the player is in all tutorials, and which of them runs.</summary>
public class DataTutorials : DataCollection
{
    const string Main = "tutorials.main";

    string currentTutorialID = "";

    public override ReferenceType ReferenceType => ReferenceType.Tutorials;

    /// <summary>The main one unless another was chosen.</summary>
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

    [Saved("tutorialV")] string Version => Device.Version;

    public DataTutorial? CurrentTutorial => GetItem<DataTutorial>(CurrentTutorialID);

    public override Data Create(IReference record) => new DataTutorial(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTutorial(dictionary);

    /// <summary>Whoever began the main tutorial in another version is spared the new one.</summary>
    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        if (dictionary is null) return;
        if (dictionary.Extract<string>("tutorialV") != Device.Version && Dictionary.GetValueOrDefault(Main) is DataTutorial { Step: > 0 })
            CurrentTutorial?.Complete();
    }
}
