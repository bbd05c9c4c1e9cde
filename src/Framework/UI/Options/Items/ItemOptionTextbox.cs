namespace Vrex;

/// <summary>Shows an option that is a text and has nothing to change.</summary>
public class ItemOptionTextbox : ItemOptionElement
{
    public override float GetValue() => 0;
    public override void SetValue(float value) { }

    protected override void Prepare(IOptionEntity option) => Object.GetBelow<Label>()?.Text = $"{option.GetValue()}".Translate();
}
