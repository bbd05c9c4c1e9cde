using ZuTools;

namespace Vrex;

/// <summary>The hub of all windows and panels: it relays every message to them and says which page is shown.</summary>
public interface IUI : IStatic
{
    Transform Root { get; }
    Page CurrentPage { get; }

    /// <summary>How many pixels of the screen one unit of the layout takes.</summary>
    float K { get; }
    Transform Canvas { get; }

    /// <summary>The size for which the windows are laid out.</summary>
    Vector2 ReferencedResolution { get; }
    ZuResolutionParams ResolutionParameters { get; }
}
