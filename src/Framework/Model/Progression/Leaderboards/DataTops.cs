namespace Vrex;

/// <summary>How the player does on all leaderboards.</summary>
public class DataTops : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Tops;
    public override Data Create(IReference record) => new DataTop(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataTop(dictionary);

    /// <summary>The score of a leaderboard is that of something else the player has.</summary>
    public override void Add(Data item)
    {
        base.Add(item);
        if (item is DataTop { Reference.DataScore: { } score }) score.OnChangedItem += item.Send;
    }

    public void UpdateStandings()
    {
        foreach (var top in Items.OfType<DataTop>()) top.UpdateStandings();
    }
}
