using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>What lies behind all pages: dark wires on blue.</summary>
public class WindowBackgroundFaculty : WindowFaculty
{
    const float WireThickness = 4;

    static readonly Color ground = ZuToolBox.GetColor(0, 73, 126), shade = ZuToolBox.GetColor(0, 0, 0, 70);

    /// <summary>It lies below this window, and so is created after it has been told how to look.</summary>
    public ItemFundo itemFundo = null!;

    /// <summary>Cells that are kept for text: first row, first column, rows, columns.</summary>
    public List<Vector4> areas = [];

    public void ShowFundo() => itemFundo.Initialize(ZuParams.New(ItemFundo.Mode.Wires)
        .AddByID("ColorBgr", ground)
        .AddByID("ColorGradBack", shade)
        .AddByID("ColorGradFront", shade)
        .AddByID("ColorMain", Color.Black)
        .AddByID("CustomSize", new Vector2(WireThickness, 0)));

    public bool IsInTextArea(int row, int col) => areas.Exists(area => area.X <= row && row < area.X + area.Z && area.Y <= col && col < area.Y + area.W);

    protected override void Init() => ShowFundo();
}
