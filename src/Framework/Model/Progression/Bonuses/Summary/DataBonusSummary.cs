namespace Vrex;

/// <summary>Combines all bonuses for one characteristic into one factor.</summary>
public class DataBonusSummary
{
    /// <summary>Characteristic that the bonuses change.</summary>
    public SettingName SettingName { get; set; } = SettingName.Earning;

    /// <summary>Sources whose bonuses are combined.</summary>
    public DataBonusInfo[] bonuses = [];

    /// <summary>Number added to each bonus before they are combined. With 1, a bonus of 0.5 becomes a factor of 1.5.</summary>
    public float addition = 1;

    /// <summary>Whether the bonuses are multiplied. If not, they are added.</summary>
    public bool multiply = true;

    /// <summary>Called after one of the bonuses has changed. A destroyed component is removed automatically if the listener is its own method.</summary>
    public Action? OnChanged { get => field = field.WithoutDestroyed(); set; }

    /// <summary>Combined factor of all bonuses. Use <see cref="Factor"/> for very large values.</summary>
    public float Bonus => (float)Factor;

    /// <summary>Combined factor of all bonuses in double precision. The product of many bonuses can exceed the range of a float.</summary>
    public double Factor => FactorAt(ExtensionsBase.CurrentTime());

    /// <summary>Returns the combined factor at a time in seconds since 1970. Boosts that have ended since still count.</summary>
    public double FactorAt(double time)
    {
        var result = 1.0;
        foreach (var bonus in bonuses)
        {
            var value = addition + bonus.GetBonusAt(time, SettingName);
            result = multiply ? result * value : result + value;
        }
        return result;
    }

    /// <summary>Starts reporting changes of all sources through <see cref="OnChanged"/>.</summary>
    public void Init()
    {
        foreach (var bonus in bonuses)
        {
            bonus.Init();
            bonus.OnChanged += () => OnChanged.InvokeSafely();
        }
    }
}
