namespace Vrex;

public partial class Settings
{
    /// <summary>Adds what both have. Like all arithmetic here it changes this set's own values.</summary>
    public void Addition(Settings other) => ForShared(other, static (own, value) => _ = own + value);

    /// <summary>Takes over what this set lacks; both then share those values.</summary>
    public void Contact(Settings other)
    {
        foreach (var setting in other.list)
            if (!Contains(setting.settingName)) Set(setting.settingName, setting.value);
    }

    /// <summary>Adds to each value a random share of its upper bound, drawn from the range of the same name.</summary>
    public void AdditionByPercent(Settings delta) => ForShared(delta, static (own, range) => own.AdditionByPercent(range));

    /// <summary>Raises each value by as much of its upper bound as the other value fills of its own range.</summary>
    public void Koef(Settings other)
    {
        foreach (var (name, value) in list.Select(setting => (setting.settingName, setting.value)))
        {
            if (!other.Contains(name)) continue;
            value.Plus(value.max * other[name].Percent);
            if (name == SettingName.Cage) value.current = MathF.Truncate(value.current);
        }
    }

    /// <summary>Copies the values of what both have.</summary>
    public void Replace(Settings other) => ForShared(other, static (own, value) => own.Set(value));

    public void Multyply(float factor)
    {
        foreach (var setting in list) _ = setting.value * factor;
    }

    public void Multyply(Settings other) => ForShared(other, static (own, value) => _ = own * value.current);

    public static Settings operator +(Settings one, Settings other)
    {
        one.Addition(other);
        return one;
    }

    public static Settings operator -(Settings one, Settings other)
    {
        one.ForShared(other, static (own, value) => _ = own - value);
        return one;
    }

    public static Settings operator *(Settings one, float factor)
    {
        one.Multyply(factor);
        return one;
    }

    public static Settings operator /(Settings one, float factor)
    {
        foreach (var setting in one.list) _ = setting.value / factor;
        return one;
    }

    void ForShared(Settings other, Action<Clamper, Clamper> change)
    {
        foreach (var setting in other.list)
            if (ByName.TryGetValue(setting.settingName, out var own)) change(own.value, setting.value);
    }
}
