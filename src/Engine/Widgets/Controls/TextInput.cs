using System.Numerics;

namespace Engine;

/// <summary>A line of text that the player can write, in the rectangle of its object.</summary>
public sealed class TextInput : Widget, IPointerDown, IDrag
{
    const float BlinkTime = 0.5f;

    /// <summary>As a part of the font size.</summary>
    const float CursorWidth = 0.07f;

    static readonly Color selectionColor = new(0.42f, 0.82f, 1, 0.6f);

    readonly TextEdit edit = new();
    readonly TextLayout layout = new();
    string textBefore = "", dots = "";
    float shift;
    double lastTouch;
    bool held, wasOffered;

    /// <summary>Whoever is being written in: its keys are not meant for the game.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>Whether Escape is for a field. One that was only offered, and is still as it was, leaves it to its window.</summary>
    public static bool TakesEscape => Focused is { } writing && (!writing.wasOffered || writing.Text != writing.textBefore);

    public string Text
    {
        get => edit.Text;
        set => Edit(() => edit.Set(value));
    }

    public TextStyle Style { get; set; } = TextStyle.Default;

    /// <summary>The font size, where it is not that of the style.</summary>
    public float? Size { get; set; }

    /// <summary>Left, Center or Right. A text that is too long moves along with the cursor.</summary>
    public TextAlign Align { get; set; } = TextAlign.Left;

    /// <summary>To the left and right of the text.</summary>
    public float Padding { get; set; } = 20;

    /// <summary>In characters; 0 sets no limit.</summary>
    public int MaxLength { get => edit.MaxLength; set => edit.MaxLength = value; }
    public bool DigitsOnly { get => edit.DigitsOnly; set => edit.DigitsOnly = value; }

    /// <summary>For a password: it shows a dot for each character, and nothing can be copied from it.</summary>
    public bool IsSecret { get; set; }

    public Signal<string> Changed { get; set; } = new();

    /// <summary>The player has finished: by Enter, by Escape, which brings the old text back, or by turning elsewhere.</summary>
    public Signal<string> Ended { get; set; } = new();

    /// <summary>The player has finished by Enter, and wants to go on with it.</summary>
    public Signal Submitted { get; set; } = new();

    public bool IsFocused
    {
        get => Focused == this;
        set
        {
            if (value == IsFocused) return;
            if (value) Begin();
            else End();
        }
    }

    /// <summary>Takes the focus with all of its text selected, as when its window opens.</summary>
    public void FocusAndSelectAll()
    {
        IsFocused = wasOffered = true;
        edit.SelectAll();
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        IsFocused = held = true;
        MoveTo(pointer, InputState.IsDown(Key.LeftShift) || InputState.IsDown(Key.RightShift));
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(pointer, selecting: true);
    bool IDrag.CanDrag(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);

    public override void Draw(Painter painter)
    {
        var corner = FindCorner();
        painter.PushClip(Quad.Of(Transform.Area).Transformed(painter.ToWindow).Bounds);
        if (IsFocused) painter.Fill(Band(corner, edit.SelectionStart, edit.SelectionEnd), selectionColor);
        TextPainter.Draw(painter, Layout, corner, Style, Color);
        if (IsFocused && (Clock.RealTime - lastTouch) % (2 * BlinkTime) < BlinkTime)
            painter.Fill(Band(corner, edit.Cursor, edit.Cursor, FontSize * CursorWidth), Style.Color);
        painter.PopClip();
    }

    protected override void OnFrame()
    {
        held &= InputState.IsPressed;
        // A field of the overlay lies above this one, and has the keys to itself.
        if (!IsFocused || DebugGui.Focused != null) return;
        Edit(() => TextKeys.Apply(edit, mayCopy: !IsSecret));
        var givesUp = InputState.WentDown(Key.Escape);
        if (givesUp) Text = textBefore;
        var enters = InputState.WentDown(Key.Enter) || InputState.WentDown(Key.KpEnter);
        if (givesUp || enters || InputState.IsPressed && !held) IsFocused = false;
        if (enters) Submitted.Send();
    }

    protected override void OnDisabled() => IsFocused = false;

    string Shown => !IsSecret ? edit.Text : dots.Length == edit.Text.Length ? dots : dots = new('•', edit.Text.Length);
    float FontSize => Size ?? Style.Size;
    float Room => Math.Max(Transform.Size.X - 2 * Padding, 0);

    TextLayout Layout
    {
        get
        {
            var format = new TextFormat(FontSize, Style.Bold, Align, LetterSpacing: Style.LetterSpacing, HasMonospacedDigits: Style.HasMonospacedDigits, Rich: false);
            layout.Set(Shown, format, new(Room, Transform.Size.Y));
            return layout;
        }
    }

    /// <summary>The upper left corner from which the text is laid out. If it is too long, it moves no more than the cursor asks for.</summary>
    Vector2 FindCorner()
    {
        var start = Layout.PositionOf(0);
        var end = Layout.PositionOf(edit.Text.Length);
        var cursor = Layout.PositionOf(IsFocused ? edit.Cursor : 0);
        shift = end - start <= Room ? 0 : Math.Clamp(Math.Clamp(shift, Room - end, -start), -cursor, Room - cursor);
        return new(Transform.Area.Min.X + Padding + shift, Transform.Area.Max.Y);
    }

    /// <summary>The area of a stretch of the text, a little wider if so wished.</summary>
    Rectangle Band(Vector2 corner, int from, int to, float extra = 0)
    {
        var line = Layout.Lines[0];
        var (left, right) = (Layout.PositionOf(from), Layout.PositionOf(to));
        return new(corner.X + left - extra / 2, corner.Y + line.Top - line.Height, right - left + extra, line.Height);
    }

    void MoveTo(PointerEvent pointer, bool selecting)
    {
        var place = Transform.FromWorld(new(pointer.Position, 0)).X - FindCorner().X;
        Edit(() => edit.Move(Layout.CharacterAt(place), selecting));
    }

    void Begin()
    {
        if (Focused != null) Focused.IsFocused = false;
        Focused = this;
        textBefore = edit.Text;
        lastTouch = Clock.RealTime;
        edit.Move(edit.Text.Length);
    }

    void End()
    {
        Focused = null;
        wasOffered = false;
        Ended.Send(edit.Text);
    }

    void Edit(Action change)
    {
        var text = edit.Text;
        var cursor = edit.Cursor;
        change();
        if (edit.Cursor != cursor) lastTouch = Clock.RealTime;
        if (edit.Text != text) Changed.Send(edit.Text);
    }
}
