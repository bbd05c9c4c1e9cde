namespace Vrex;

public abstract partial class ReferencePrice
{
    /// <summary>Stands left of the amount.</summary>
    public string textLeft = "";

    /// <summary>The key of the text right of the amount.</summary>
    public string textRight = "";
    public Color color = Color.White;

    /// <summary>A number shown with the price.</summary>
    public int level;

    ReferenceIcon? resource;

    public int Level => level;
    public string TextLeft => textLeft;
    public string TextRight => textRight.Translate();
    public Color Color => color;

    /// <summary>The price's own picture, or else that of the priced thing.</summary>
    public override string Icon { get => icon == "" && Resource is { } priced ? priced.Icon : icon; set => icon = value; }

    /// <summary>A form of the picture of the priced thing.</summary>
    public override string GetIcon(string? type, string? quality) => Resource?.GetIcon(type, quality) ?? base.GetIcon(type, quality);

    public virtual string GetAmountString(IPayer payer) => ExtensionMethods.ToFormatNumber(GetAmount(payer, 1));

    ReferenceIcon? Resource => resource ??= resourceId == "" ? null : ExtensionsBase.GetRef<ReferenceIcon>(resourceType, resourceId);
}
