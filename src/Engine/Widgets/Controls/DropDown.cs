namespace Engine;

/// <summary>Shows one of several choices; a click opens the list of all.</summary>
public sealed class DropDown : Component, IPointerClick
{
    static int open;

    readonly List<SceneObject> rows = [];
    int index;

    static DropDown() => Game.Resetting += () => open = 0;

    /// <summary>Whether Escape is for a list: it closes that, and not the window.</summary>
    public static bool TakesEscape => open > 0;

    public List<string> Choices { get; set; } = [];
    public Signal<int> Changed { get; set; } = new();

    /// <summary>Shows the text of the choice that is made.</summary>
    public Label? Label { get; set; }

    /// <summary>Is there only while the list is open; its layout places the rows.</summary>
    public SceneObject? List { get; set; }

    /// <summary>One row of the list, with a button and a label on or below it.</summary>
    public Template? Row { get; set; }

    /// <summary>The choice that is made, counted from 0. There is no choosing what is not in the list.</summary>
    public int Index
    {
        get => index;
        set
        {
            if (value == index || value < 0 || value >= Choices.Count) return;
            index = value;
            Changed.Send(value);
        }
    }

    bool IPointerClick.HasHoverEffect => true;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (rows.Count == 0) Open();
        else Close();
    }

    protected override void OnCreated() => Close();
    protected override void OnDisabled() => Close();

    protected override void OnFrame()
    {
        if (Label != null) Label.Text = index < Choices.Count ? Choices[index] : "";
        if (rows.Count == 0) return;
        var turnsElsewhere = InputState.IsPressed && Pointer.Under?.Transform.IsBelow(Transform) != true;
        if (turnsElsewhere || InputState.WentDown(Key.Escape)) Close();
    }

    void Open()
    {
        if (List == null || Row == null || Choices.Count == 0) return;
        open++;
        List.Active = true;
        for (var i = 0; i < Choices.Count; i++) rows.Add(MakeRow(i));
    }

    SceneObject MakeRow(int choice)
    {
        var row = Row!.Create(List!.Transform);
        if (row.GetBelow<Label>() is { } label) label.Text = Choices[choice];
        row.GetBelow<Button>()?.Clicked.Add(() =>
        {
            Index = choice;
            Close();
        });
        return row;
    }

    void Close()
    {
        if (rows.Count > 0) open--;
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        if (List != null) List.Active = false;
    }
}
