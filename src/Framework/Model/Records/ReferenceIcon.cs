namespace Vrex;

/// <summary>Base class of configuration records that have a picture.</summary>
public abstract class ReferenceIcon : ReferenceBase
{
    /// <summary>Path of the picture.</summary>
    [Saved, PicturePath] public string icon = "";

    protected ReferenceIcon() { }

    protected ReferenceIcon(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    /// <summary>Path of the picture.</summary>
    public virtual string Icon { get => icon; set => icon = value; }

    /// <summary>Returns the path of the picture in the given type and quality. Both are optional.</summary>
    public virtual string GetIcon(string? type, string? quality) => Icon + Suffix(type) + Suffix(quality);

    static string Suffix(string? part) => string.IsNullOrEmpty(part) ? "" : "_" + part;
}
