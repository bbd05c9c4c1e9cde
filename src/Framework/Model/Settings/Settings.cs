using System.Text;

namespace Vrex;

/// <summary>
/// The characteristics of something: a unit, a weapon, a grade of a bonus. The values are shared by reference;
/// whoever must not change the source clones it first.
/// </summary>
public class Settings : ReferenceCollection
{
    public List<Setting> List { get; set; } = [];

    Dictionary<SettingName, Setting>? dictionary;

    public Settings() { }

    public Settings(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>From the dictionary forms of its settings.</summary>
    public Settings(IEnumerable<object?> settings) =>
        List = [.. settings.Select(setting => new Setting((Dictionary<string, object?>?)setting))];

    public int Count => List.Count;
    public override List<IReference> Items => [.. List];

    /// <summary>The stored value itself. A characteristic that is not there reads as a zero which is not stored.</summary>
    public Clamper this[SettingName name]
    {
        get => ByName.TryGetValue(name, out var setting) ? setting.value : Clamper.Zero;
        set => Set(name, value);
    }

    /// <summary>Just the number, 0 where there is none. It makes no object, for those who ask all the time.</summary>
    public float ValueOf(SettingName name) => ByName.TryGetValue(name, out var setting) ? setting.value.current : 0;

    public bool Contains(SettingName name) => ByName.ContainsKey(name);

    /// <summary>Copies the value into the stored one. Only a new characteristic keeps the given object.</summary>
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

    /// <summary>Of two settings with one name the first counts.</summary>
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

    /// <summary>Adds what both have. Like all arithmetic here it changes this set's own values.</summary>
    public void Addition(Settings other) => ForShared(other, static (own, value) => _ = own + value);

    /// <summary>Takes over what this set lacks; both then share those values.</summary>
    public void Contact(Settings other)
    {
        foreach (var setting in other.List)
            if (!Contains(setting.SettingName)) Set(setting.SettingName, setting.value);
    }

    /// <summary>Adds to each value a random share of its upper bound, drawn from the range of the same name.</summary>
    public void AdditionByPercent(Settings delta) => ForShared(delta, static (own, range) => own.AdditionByPercent(range));

    /// <summary>Raises each value by as much of its upper bound as the other value fills of its own range.</summary>
    public void Koef(Settings other)
    {
        foreach (var (name, value) in List.Select(setting => (setting.SettingName, setting.value)))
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
        foreach (var setting in List) _ = setting.value * factor;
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
        foreach (var setting in one.List) _ = setting.value / factor;
        return one;
    }

    void ForShared(Settings other, Action<Clamper, Clamper> change)
    {
        foreach (var setting in other.List)
            if (ByName.TryGetValue(setting.SettingName, out var own)) change(own.value, setting.value);
    }
}
