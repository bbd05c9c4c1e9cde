namespace Vrex.HERO;

/// <summary>What earlier versions kept in the preferences. Each thing is given out once.</summary>
static class OldPreferences
{
    const string TimesKey = "timesPlayed", HeroKey = "SkinNumber";

    /// <summary>The value of a hero whom the player lacked; any other meant owned.</summary>
    const int Locked = 1;

    static Preferences Kept => DataFolder.Current.Preferences;

    public static int? TakeTimesPlayed()
    {
        if (Kept.Get(TimesKey, 0) is not (> 0 and var times)) return null;
        Kept.Delete(TimesKey);
        return times;
    }

    /// <returns>The gallery's numbers of those whom the player had.</returns>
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
