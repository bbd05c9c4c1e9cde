using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Background of all pages: dark wires on blue.</summary>
public class WindowBackgroundFaculty : WindowFaculty
{
    const float WireThickness = 4;

    static readonly Color blue = ZuToolBox.GetColor(0, 73, 126), shade = ZuToolBox.GetColor(0, 0, 0, 70);

    /// <summary>The background pattern. Must be a child of this window, so that it is built after its appearance was set.</summary>
    public ItemFundo itemFundo = null!;

    /// <summary>Areas reserved for text, in cells: first row, first column, number of rows, and number of columns. Nothing adds or avoids such areas yet.</summary>
    public List<Vector4> areas = [];

    /// <summary>Sets the colours and the wires of the pattern.</summary>
    public void ShowFundo() => itemFundo.Initialize(ZuParams.New(ItemFundo.Mode.Wires)
        .AddByID("ColorBgr", blue)
        .AddByID("ColorGradBack", shade)
        .AddByID("ColorGradFront", shade)
        .AddByID("ColorMain", Color.Black)
        .AddByID("CustomSize", new Vector2(WireThickness, 0)));

    /// <summary>Whether a cell belongs to an area reserved for text.</summary>
    public bool IsInTextArea(int row, int col) => areas.Exists(area => area.X <= row && row < area.X + area.Z && area.Y <= col && col < area.Y + area.W);

    protected override void Init() => ShowFundo();
}
