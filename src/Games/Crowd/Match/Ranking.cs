namespace Vrex.CROWD;

/// <summary>Ranks the crowds of a match by size. Dead crowds come last, and equal ones keep their order.</summary>
public class Ranking
{
    readonly List<PlayerCrowd> crowds = [];

    /// <summary>The crowds, largest first. Sorted in place, because this is read at every recruit.</summary>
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

    /// <summary>Sets the final places, saves the player's result, and returns the crowds in order.</summary>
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
