namespace Vrex.CROWD;

/// <summary>The crowds of a match by their places: the largest first, the dead last; equals stay as they were.</summary>
public class Ranking
{
    readonly List<PlayerCrowd> crowds = [];

    /// <summary>Every crowd asks at every recruit, so they are sorted where they lie.</summary>
    public List<PlayerCrowd> Sorted
    {
        get
        {
            for (var sorted = 1; sorted < crowds.Count; sorted++)
                for (var i = sorted; i > 0 && Weight(crowds[i]) > Weight(crowds[i - 1]); i--)
                    (crowds[i], crowds[i - 1]) = (crowds[i - 1], crowds[i]);
            return crowds;
        }
    }

    public void Add(SceneObject leader) => crowds.Add(leader.Get<PlayerCrowd>()!);
    public void Remove(SceneObject leader) => crowds.RemoveAll(crowd => crowd.Object == leader);

    /// <summary>Fixes the places, and books the player's.</summary>
    public List<PlayerCrowd> Close()
    {
        List<PlayerCrowd> ranked = [.. Sorted];
        foreach (var (index, crowd) in ranked.Index())
        {
            crowd.FinalPosition = index + 1;
            crowd.MatchStats.SaveFinalResult(timeout: true);
        }
        return ranked;
    }

    static int Weight(PlayerCrowd crowd) => crowd.IsDead ? 0 : crowd.Count;
}
