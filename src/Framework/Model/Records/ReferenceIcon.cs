namespace Vrex;

/// <summary>A record with a picture.</summary>
public abstract class ReferenceIcon : ReferenceBase
{
    [Saved] public string icon = "";

    protected ReferenceIcon() { }

    protected ReferenceIcon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>The path of the picture.</summary>
    public virtual string Icon { get => icon; set => icon = value; }

    /// <summary>The path of the picture's form for this type and quality; either may be empty.</summary>
    public virtual string GetIcon(string? type, string? quality) => Icon + Suffix(type) + Suffix(quality);

    static string Suffix(string? part) => string.IsNullOrEmpty(part) ? "" : "_" + part;
}
