namespace Vrex;

/// <summary>Makes one factor of all bonuses that act on a characteristic.</summary>
public class DataBonusSummary
{
    public SettingName SettingName { get; set; } = SettingName.Earning;
    public DataBonusInfo[] bonuses = [];

    /// <summary>Added to each bonus before they are put together, so that a bonus of 0.5 counts as a factor of 1.5.</summary>
    public float addition = 1;

    /// <summary>Whether the bonuses multiply or add up.</summary>
    public bool multiply = true;

    public Action? OnChanged { get; set; }

    public float Bonus => (float)Factor;

    /// <summary>The same where it may outgrow single precision: each bonus fits in there, but not all of them together.</summary>
    public double Factor
    {
        get
        {
            var result = 1.0;
            foreach (var bonus in bonuses)
            {
                var value = addition + bonus.GetBonus(SettingName);
                result = multiply ? result * value : result + value;
            }
            return result;
        }
    }

    /// <summary>Begins to pass on the changes of all sources.</summary>
    public void Init()
    {
        foreach (var bonus in bonuses)
        {
            bonus.Init();
            bonus.OnChanged += () => OnChanged.InvokeSafely();
        }
    }
}
