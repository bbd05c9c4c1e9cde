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

    /// <summary>A size speaks for itself; the others have texts such as "quality_high".</summary>
    static string TextOf(object choice) => choice is Vector2 size
        ? $"{size.X} × {size.Y}"
        : $"{choice.GetType().Name}_{choice}".ToLowerInvariant().Translate();
}
