namespace Vrex.CROWD;

/// <summary>What a match has brought and the player has not yet taken. It is saved, so that the start after a crash can pay it.</summary>
public static class MatchDebt
{
    static DataLong? Coins => Tally.Find("longs.owed.coins");
    static DataLong? Experience => Tally.Find("longs.owed.experience");

    public static void Note(double coins, double experience)
    {
        Coins?.Set((long)coins);
        Experience?.Set((long)experience);
    }

    public static void Clear() => Note(0, 0);

    public static void Settle(IPayer payer)
    {
        Give(Coins, "resources.gold");
        Give(Experience, "resources.experience");

        void Give(DataLong? owed, string resourceId)
        {
            if (owed is not { Value: > 0 and var amount }) return;
            owed.Set(0);
            new ReferenceRewardUniversal { resourceType = ReferenceType.Resources, resourceId = resourceId, amount = amount, category = "match" }.Get(payer);
        }
    }
}
