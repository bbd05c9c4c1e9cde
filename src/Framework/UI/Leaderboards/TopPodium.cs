namespace Vrex;

/// <summary>Shows the first three of a leaderboard on a podium.</summary>
public class TopPodium : UIBase
{
    /// <summary>Id of the leaderboard.</summary>
    public string dataTopId = "";

    /// <summary>Portraits from left to right: the second, the first and the third place.</summary>
    public List<Portrait> places = [];

    DataTop? dataTop;

    protected override void OnFirstFrame()
    {
        dataTop = GetData<DataTop>(ReferenceType.Tops, dataTopId);
        if (dataTop == null) return;
        dataTop.Members.OnChangedCollection += UpdateInfo;
        UpdateInfo();
    }

    void UpdateInfo()
    {
        foreach (var (portrait, place) in places.Zip([1, 0, 2]))
        {
            var member = dataTop!.Members.Items.ElementAtOrDefault(place) as DataMember;
            portrait.Object.Active = member != null;
            if (member != null) portrait.Show(member);
        }
    }
}
