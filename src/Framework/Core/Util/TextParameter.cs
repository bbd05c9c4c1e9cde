namespace Vrex;

/// <summary>The keys of a rich-text style.</summary>
public enum TextParameter { Color = 0, Size = 1, Style = 2 }
