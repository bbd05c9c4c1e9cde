namespace Gallery;

/// <summary>Fills its object with more widgets than any game shows at once. Some of them change in every frame.</summary>
public sealed class WidgetStressTest : Component
{
    public int images, labels, changing;
    public Picture[] pictures = [];
    public TextStyle? style;

    readonly List<Label> running = [];
    int count;

    protected override void OnCreated()
    {
        for (var i = 0; i < images; i++) Make<Image>(i, images).Picture = pictures[i % pictures.Length];
        for (var i = 0; i < labels; i++)
        {
            var label = Make<Label>(i, labels);
            label.Style = style!;
            label.Text = $"{i}";
            if (i < changing) running.Add(label);
        }
    }

    protected override void OnFrame()
    {
        count++;
        for (var i = 0; i < running.Count; i++) running[i].Text = $"{count * 7 + i * 100}";
    }

    T Make<T>(int index, int all) where T : Widget, new()
    {
        var columns = (int)Math.Sqrt(all * Transform.Size.X / Transform.Size.Y);
        var rows = (all + columns - 1) / columns;
        var made = new SceneObject($"{index}", Transform);
        var cell = Transform.Size / new Vector2(columns, rows);
        made.Transform.Size = new(Math.Min(cell.X, cell.Y));
        made.Transform.Offset = new Vector2(index % columns + 0.5f, index / columns + 0.5f) * cell - Transform.Size / 2;
        return made.Add<T>();
    }
}
