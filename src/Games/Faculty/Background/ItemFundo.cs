using ZuTools;

namespace Vrex.UI.FACULTY;

/// <summary>Background with a random pattern of squares, bars or wires between soft gradients. It is built row by row and then stays unchanged.</summary>
public class ItemFundo : ItemFaculty
{
    /// <summary>Smallest distance by which the pattern extends beyond the rectangle.</summary>
    const int LeastOverhang = 300;

    const int DefaultThickness = 10, WireCells = 3, WireJitter = 100, MaxAngle = 90;
    const int BigBlobs = 2, BatchesBehind = 2, BatchesInFront = 6, BlobsInBatch = 10, SmallestBlob = 50;
    const float OpacityBehind = 0.2f, OpacityInFront = 0.035f;

    /// <summary>Pattern of the background.</summary>
    public enum Mode
    {
        /// <summary>Only the gradients.</summary>
        Empty = 0,

        /// <summary>A filled square in each cell.</summary>
        Square = 1,

        /// <summary>A bar in each cell, either horizontal or vertical.</summary>
        Border = 2,

        /// <summary>Long horizontal and vertical wires across several cells.</summary>
        Wires = 3,
    }

    /// <summary>Parent of the pattern.</summary>
    public Transform squaresParent = null!;

    /// <summary>Parent of the small gradients behind the pattern.</summary>
    public Transform gradientBackParent = null!;

    /// <summary>Parent of the small gradients in front of the pattern.</summary>
    public Transform gradientFrontParent = null!;

    /// <summary>Template of a large gradient.</summary>
    public Template gradientPrefab = null!;

    /// <summary>Template of a small gradient.</summary>
    public Template gradientPrefabSmall = null!;

    /// <summary>Template of a square, a bar or a wire.</summary>
    public Template baseSquarePrefab = null!;

    /// <summary>Distance between the cells.</summary>
    public Vector2 spacing;

    /// <summary>Greatest difference in brightness between the main colour of the pattern and the additional ones. 0.1 is 10%.</summary>
    public float colorVarianceValue = 0.1f;

    /// <summary>Number of additional colours.</summary>
    public int colorVarianceCount = 2;

    /// <summary>Pattern that is built. <see cref="Initialize"/> can replace it.</summary>
    public Mode mode = Mode.Square;

    readonly List<Color> colors = [];
    readonly List<Image> squares = [];
    Color colorBgr = Color.White, colorGradBack = Color.White, colorGradFront = Color.White, colorMain = Color.White;
    Vector2 customSize, startFrom;
    Picture? sprite;
    int width, height;

    public override UIItemType ItemType => UIItemType.ItemFundo;

    /// <summary>Width and height of a cell.</summary>
    public Vector2 BaseSize { get; private set; } = new(100);

    /// <summary>Number of cells in each direction.</summary>
    public (int Columns, int Rows) ItemsCount { get; private set; }

    /// <summary>All images of the pattern: squares, bars or wires.</summary>
    public IReadOnlyList<Image> Squares => squares;

    int MinSide => Math.Min(width, height);
    int MaxSide => Math.Max(width, height);
    float Thickness => customSize.X == 0 ? DefaultThickness : customSize.X;

    /// <summary>Sets the appearance. Must be called before the object is first active, as the pattern is built then.</summary>
    /// <param name="parameters">Parameters of the base class, and a <see cref="ZuParams"/> with the pattern, its thickness and its colours.</param>
    public override void Initialize(params object?[] parameters)
    {
        base.Initialize(parameters);
        if (parameters.Get<ZuParams>(0) is not { } bag) return;
        if (bag.Contains<Mode>()) SetMode(bag.Get<Mode>());
        customSize = bag.GetByID<Vector2>("CustomSize");
        colorBgr = bag.GetByID<Color>("ColorBgr");
        colorGradBack = bag.GetByID<Color>("ColorGradBack");
        colorGradFront = bag.GetByID<Color>("ColorGradFront");
        colorMain = bag.GetByID<Color>("ColorMain");
        View.SetWidget("Background", colorBgr, withAlpha: true);
    }

    /// <summary>Calls <see cref="DropSquare"/> once per second, as often as there are squares.</summary>
    public IEnumerator<Wait> DropSquares()
    {
        for (var i = 0; i < squares.Count; i++)
        {
            DropSquare();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Called once per square by <see cref="DropSquares"/>. The base class does nothing.</summary>
    protected virtual void DropSquare() { }

    protected override void Init()
    {
        (width, height) = ((int)Rect.Size.X, (int)Rect.Size.Y);
        LayOutCells();
        MixPalette();
        if (mode != Mode.Empty) RepeatAction(ItemsCount.Rows, 0);
        for (var i = 0; i < BigBlobs; i++) AddBigBlob($"Front_{i}", colorGradFront);
        for (var i = 0; i < BigBlobs; i++) AddBigBlob($"Back_{i}", colorGradBack).SiblingIndex = 1;
        StartRoutine(AddSmallBlobs(gradientBackParent, BatchesBehind, MinSide / 3, OpacityBehind));
        StartRoutine(AddSmallBlobs(gradientFrontParent, BatchesInFront, MinSide / 5, OpacityInFront));
    }

    protected override void RepeatedAction(int row, int count, float interval)
    {
        var step = BaseSize + spacing;
        for (var column = 0; column < ItemsCount.Columns; column++)
        {
            var place = startFrom + new Vector2(column, -row) * step;
            if (mode == Mode.Wires) AddWires(row, column, place, WireCells * step.X);
            else if (mode == Mode.Border) AddSquare(place, ZuToolBox._50x50() ? BaseSize with { X = Thickness } : BaseSize with { Y = Thickness });
            else AddSquare(place, BaseSize);
        }
    }

    void SetMode(Mode next)
    {
        mode = next;
        sprite = Resources.Load<Picture>($"UI/Fundo_Mode_{mode}");
        ZuDebug.Log(DebugType.Temp, "mode {0} {1}", mode, sprite == null);
    }

    /// <summary>Computes size and number of the cells. Half of the additional cells extend beyond each edge.</summary>
    void LayOutCells()
    {
        var side = Math.Max(1, width / 10 + 10 * ZuToolBox.GetRandom(width / 100));
        var (extraColumns, extraRows) = (Overhang(width), Overhang(height));
        BaseSize = new(side);
        ItemsCount = (width / side + extraColumns, height / side + extraRows);
        startFrom = new Vector2(-width / 2 - extraColumns / 2 * side, height / 2 - side + extraRows / 2 * side)
            + new Vector2(ZuToolBox.GetRandom(side / 2), ZuToolBox.GetRandom(side / 2));

        int Overhang(int length) => (Math.Max(LeastOverhang, length / 3) / side + 1) / 2 * 2;
    }

    void MixPalette()
    {
        var middle = Color.Lerp(colorMain, colorBgr, 0.5f);
        colors.Add(middle);
        for (var i = 0; i < colorVarianceCount; i++)
        {
            var light = 1 + ZuToolBox.GetRandomF(colorVarianceValue, bothSignes: true);
            colors.Add(new(Math.Clamp(middle.R * light, 0, 1), Math.Clamp(middle.G * light, 0, 1), Math.Clamp(middle.B * light, 0, 1), middle.A));
        }
    }

    void AddWires(int row, int column, Vector2 place, float length)
    {
        var size = new Vector2(Thickness, length);
        if (row % WireCells == 0 && column % WireCells != WireCells - 1) AddSquare(place + new Vector2(0, Around(WireJitter)), size);
        if (row % WireCells != WireCells - 1 && column % WireCells == 0) AddSquare(place + new Vector2(Around(WireJitter), 0), size, angle: -90);
    }

    void AddSquare(Vector2 place, Vector2 size, float angle = 0)
    {
        var square = Add(baseSquarePrefab, squaresParent, size, place, angle, colors.GetAtRandom());
        square.Picture = sprite;
        squares.Add(square);
    }

    Transform AddBigBlob(string name, Color color)
    {
        var size = new Vector2(MinSide + Around(MinSide / 3), MaxSide * 1.5f);
        var blob = Add(gradientPrefab, Rect, size, new(Around(width / 3), Around(height / 4)), Around(MaxAngle), color);
        blob.Object.Name = name;
        return blob.Transform;
    }

    IEnumerator<Wait> AddSmallBlobs(Transform parent, int batches, int spread, float opacity)
    {
        for (var batch = 0; batch < batches; batch++)
        {
            for (var i = 0; i < BlobsInBatch; i++)
            {
                var size = new Vector2(ZuToolBox.GetRandom(spread), ZuToolBox.GetRandom(spread)) + new Vector2(SmallestBlob);
                Add(gradientPrefabSmall, parent, size, new(Around(width / 2), Around(height / 2)), Around(MaxAngle), Color.Black.Fade(opacity));
            }
            yield return Wait.FrameEnd;
        }
    }

    static Image Add(Template template, Transform parent, Vector2 size, Vector2 place, float angle, Color color)
    {
        var image = template.Create(parent).Get<Image>()!;
        image.Transform.Size = size;
        image.Transform.Offset = place;
        image.Transform.LocalAngles = new(0, 0, angle);
        image.Color = color;
        return image;
    }

    static int Around(int most) => ZuToolBox.GetRandom(most, bothSignes: true);
}
