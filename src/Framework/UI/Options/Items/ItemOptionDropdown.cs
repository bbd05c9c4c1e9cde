namespace Vrex;

/// <summary>Lets the player choose one of an option's values.</summary>
public class ItemOptionDropdown : ItemOptionElement
{
    DropDown list = null!;

    public override float GetValue() => list.Index;
    public override void SetValue(float value) => list.Index = (int)value;

    protected override void Init()
    {
        list = Object.GetOrAdd<DropDown>();
        list.Changed.Add(OnValueChange);
    }

    protected override void Prepare(IOptionEntity option) => list.Choices = [.. (option.Values ?? []).Select(TextOf)];

    static string TextOf(object choice) => choice switch
    {
        Language language => language.OwnName(),
        Vector2 size => $"{size.X} × {size.Y}",
        Quality quality => $"quality_{quality}".ToLowerInvariant().Translate(),
        _ => $"{choice}".Translate(),
    };
}
