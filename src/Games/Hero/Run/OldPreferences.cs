namespace Vrex.HERO;

/// <summary>Reads data that earlier versions saved in the preferences. Each value is returned once and then deleted.</summary>
static class OldPreferences
{
    const string TimesKey = "timesPlayed", HeroKey = "SkinNumber";

    /// <summary>Saved value for a hero that the player doesn't own. Any other value means owned.</summary>
    const int Locked = 1;

    static Preferences Kept => DataFolder.Current.Preferences;

    public static int? TakeTimesPlayed()
    {
        if (Kept.Get(TimesKey, 0) is not (> 0 and var times)) return null;
        Kept.Delete(TimesKey);
        return times;
    }

    /// <summary>Returns the gallery numbers of the heroes that the player owned.</summary>
    /// <param name="count">Number of heroes to look for.</param>
    public static IEnumerable<int> TakeHeroes(int count)
    {
        foreach (var number in Enumerable.Range(0, count).Where(number => Kept.Get(HeroKey + number, Locked) != Locked))
        {
            Log.Info($"Hero {number} is taken over from the preferences");
            Kept.Delete(HeroKey + number);
            yield return number;
        }
    }
}
