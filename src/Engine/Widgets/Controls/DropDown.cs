using System.Numerics;

namespace Engine;

/// <summary>Shows the selected one of several choices. A click opens a list of all.</summary>
public sealed class DropDown : Component, IPointerClick
{
    static int open;

    readonly List<SceneObject> rows = [];
    int index;

    /// <summary>How far the open list was moved up to fit into the window, in canvas units.</summary>
    float lift;

    static DropDown() => Game.Resetting += () => open = 0;

    /// <summary>Whether a list is open, so that Escape closes it and not the window around it.</summary>
    public static bool TakesEscape => open > 0;

    /// <summary>All choices. Setting them closes the list, whose rows would stand for other choices.</summary>
    public List<string> Choices
    {
        get;
        set
        {
            field = value;
            Close();
        }
    } = [];

    /// <summary>Sent with the index of the new choice when it has changed.</summary>
    public Signal<int> Changed { get; set; } = new();

    /// <summary>Label that shows the selected choice.</summary>
    public Label? Label { get; set; }

    /// <summary>Object that contains the rows while the list is open, and is inactive otherwise. It needs a layout to arrange them.</summary>
    public SceneObject? List { get; set; }

    /// <summary>Template for a row of the list. It needs a button and a label.</summary>
    public Template? Row { get; set; }

    /// <summary>Index of the selected choice, counted from 0. Values outside the list are ignored.</summary>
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
        Lift(List.Transform);
    }

    /// <summary>Moves the list up until its last row is inside the window.</summary>
    void Lift(Transform list)
    {
        Layout.Update(list);
        lift = Math.Max(0, -list.PointToWorld(new(list.Area.Min, 0)).Y / list.WorldScale.Y);
        list.Offset += new Vector2(0, lift);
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
        if (List == null) return;
        List.Transform.Offset -= new Vector2(0, lift);
        List.Active = false;
        lift = 0;
    }
}
