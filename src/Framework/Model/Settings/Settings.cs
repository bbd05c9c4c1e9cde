using System.Text;

namespace Vrex;

/// <summary>
/// Characteristics of a unit, a weapon, a grade of a bonus and so on. The value objects are shared: to change values
/// without changing the source, clone the settings first.
/// </summary>
public class Settings : ReferenceCollection
{
    public List<Setting> List { get; set; } = [];

    Dictionary<SettingName, Setting>? dictionary;

    public Settings() { }

    public Settings(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Creates settings from a list of dictionaries, one for each characteristic.</summary>
    public Settings(IEnumerable<object?> settings) =>
        List = [.. settings.Select(setting => new Setting((Dictionary<string, object?>?)setting))];

    public int Count => List.Count;
    public override List<IReference> Items => [.. List];

    /// <summary>Value object of a characteristic: the stored one, not a copy. If there is none, a new zero that is not stored.</summary>
    public Clamper this[SettingName name]
    {
        get => ByName.TryGetValue(name, out var setting) ? setting.value : Clamper.Zero;
        set => Set(name, value);
    }

    /// <summary>Returns the current value of a characteristic, or 0 if there is none. It allocates nothing, so it can be called in every frame.</summary>
    public float ValueOf(SettingName name) => ByName.TryGetValue(name, out var setting) ? setting.value.current : 0;

    public bool Contains(SettingName name) => ByName.ContainsKey(name);

    /// <summary>Copies the given values into the stored value object. For a new characteristic, keeps the given object itself.</summary>
    public void Set(SettingName name, Clamper value)
    {
        if (ByName.TryGetValue(name, out var known))
        {
            known.value.Set(value);
            return;
        }
        var setting = new Setting(name, value);
        List.Add(setting);
        ByName[name] = setting;
        ClearCache();
    }

    public void Remove(SettingName name)
    {
        if (ByName.Remove(name, out var setting)) List.Remove(setting);
        ClearCache();
    }

    /// <summary>Returns a copy with its own value objects, which can be changed without changing the source.</summary>
    public Settings Clone()
    {
        var clone = new Settings();
        foreach (var setting in List) clone.Set(setting.SettingName, setting.value.Clone());
        return clone;
    }

    public override void Save(List<IReference> items)
    {
        List = items.ConvertAll(item => (Setting)item);
        dictionary = null;
        base.Save(items);
    }

    public override IReference CreateItem(Dictionary<string, object?> dictionary) => new Setting(dictionary);

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var setting in List) text.Append($"{setting.SettingName}: {setting.value}\n");
        return text.ToString();
    }

    /// <summary>Settings by characteristic. If a characteristic is listed twice, the first entry wins.</summary>
    Dictionary<SettingName, Setting> ByName
    {
        get
        {
            if (dictionary is not null) return dictionary;
            dictionary = [];
            foreach (var setting in List) dictionary.TryAdd(setting.SettingName, setting);
            return dictionary;
        }
    }

    /// <summary>Adds the values of another object's settings, where both have the characteristic. Changes this object.</summary>
    public void Addition(Settings other) => ForShared(other, static (own, value) => _ = own + value);

    /// <summary>Adds all characteristics that only the other object has. Both objects then share these values.</summary>
    public void Contact(Settings other)
    {
        foreach (var setting in other.List)
            if (!Contains(setting.SettingName)) Set(setting.SettingName, setting.value);
    }

    /// <summary>Raises each value by a random part of its maximum. The other object contains the range of these parts, such as 0.1 to 0.2.</summary>
    public void AdditionByPercent(Settings delta) => ForShared(delta, static (own, range) => own.AdditionByPercent(range));

    /// <summary>Raises each value by a part of its maximum. That part, from 0 to 1, is the position of the other object's value in its own range.</summary>
    public void Koef(Settings other)
    {
        foreach (var (name, value) in List.Select(setting => (setting.SettingName, setting.value)))
        {
            if (!other.Contains(name)) continue;
            value.Plus(value.max * other[name].Percent);
            if (name == SettingName.Cage) value.current = MathF.Truncate(value.current);
        }
    }

    /// <summary>Copies values and limits from another object's settings, where both have the characteristic.</summary>
    public void Replace(Settings other) => ForShared(other, static (own, value) => own.Set(value));

    /// <summary>Multiplies all values by a factor.</summary>
    public void Multyply(float factor)
    {
        foreach (var setting in List) _ = setting.value * factor;
    }

    /// <summary>Multiplies the values by those of another object's settings, where both have the characteristic.</summary>
    public void Multyply(Settings other) => ForShared(other, static (own, value) => _ = own * value.current);

    /// <summary>Adds the right settings to the left ones. Changes and returns the left object.</summary>
    public static Settings operator +(Settings one, Settings other)
    {
        one.Addition(other);
        return one;
    }

    /// <summary>Subtracts the right settings from the left ones. Changes and returns the left object.</summary>
    public static Settings operator -(Settings one, Settings other)
    {
        one.ForShared(other, static (own, value) => _ = own - value);
        return one;
    }

    /// <summary>Multiplies all values by a factor. Changes and returns the left object.</summary>
    public static Settings operator *(Settings one, float factor)
    {
        one.Multyply(factor);
        return one;
    }

    /// <summary>Divides all values by a factor. Changes and returns the left object.</summary>
    public static Settings operator /(Settings one, float factor)
    {
        foreach (var setting in one.List) _ = setting.value / factor;
        return one;
    }

    /// <summary>Calls an action with both values of every characteristic that both objects have.</summary>
    void ForShared(Settings other, Action<Clamper, Clamper> change)
    {
        foreach (var setting in other.List)
            if (ByName.TryGetValue(setting.SettingName, out var own)) change(own.value, setting.value);
    }
}
