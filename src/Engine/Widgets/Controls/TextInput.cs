using System.Numerics;

namespace Engine;

/// <summary>Text field of one line in which the player can type.</summary>
public sealed class TextInput : Widget, IPointerDown, IDrag
{
    /// <summary>Seconds for which the blinking cursor is shown or hidden.</summary>
    const float BlinkTime = 0.5f;

    /// <summary>Width of the cursor as a fraction of the font size.</summary>
    const float CursorWidth = 0.07f;

    static readonly Color selectionColor = new(0.42f, 0.82f, 1, 0.6f);

    readonly TextEdit edit = new();
    readonly TextLayout layout = new();
    string textBefore = "", dots = "";
    float shift;
    double lastTouch;
    bool held, wasOffered;

    /// <summary>The text field that receives the typed text, or null. Meanwhile the keys don't control the game.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>Whether Escape is meant for a text field. A field that was focused automatically and is still unchanged leaves the key to its window.</summary>
    public static bool TakesEscape => Focused is { } writing && (!writing.wasOffered || writing.Text != writing.textBefore);

    public string Text
    {
        get => edit.Text;
        set => Edit(() => edit.Set(value));
    }

    public TextStyle Style { get; set; } = TextStyle.Default;

    /// <summary>Font size in canvas units; null takes the size from the style.</summary>
    public float? Size { get; set; }

    /// <summary>Horizontal alignment: Left, Center or Right. A text that is too long scrolls with the cursor.</summary>
    public TextAlign Align { get; set; } = TextAlign.Left;

    /// <summary>Space to the left and right of the text, in canvas units.</summary>
    public float Padding { get; set; } = 20;

    /// <summary>Largest number of characters; 0 means no limit.</summary>
    public int MaxLength { get => edit.MaxLength; set => edit.MaxLength = value; }
    public bool DigitsOnly { get => edit.DigitsOnly; set => edit.DigitsOnly = value; }

    /// <summary>Whether the field is for a password. It then shows dots, and its text can't be copied.</summary>
    public bool IsSecret { get; set; }

    /// <summary>Sent with the new text after every change.</summary>
    public Signal<string> Changed { get; set; } = new();

    /// <summary>Sent with the text when the player stops typing: by Enter, by clicking elsewhere, or by Escape, which restores the old text.</summary>
    public Signal<string> Ended { get; set; } = new();

    /// <summary>Sent when the player confirms the text with Enter.</summary>
    public Signal Submitted { get; set; } = new();

    /// <summary>Whether the field receives the typed text.</summary>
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

    /// <summary>Focuses the field and selects its text, for example when its window opens.</summary>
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
        // What covers the game gets the keys alone, and so does a text field of the debug overlay.
        if (!IsFocused || Game.IsCovered || DebugGui.Focused != null) return;
        Edit(() => TextKeys.Apply(edit, mayCopy: !IsSecret));
        var givesUp = InputState.WentDown(Key.Escape);
        if (givesUp) Text = textBefore;
        var enters = InputState.WentDown(Key.Enter) || InputState.WentDown(Key.KpEnter);
        if (givesUp || enters || InputState.IsPressed && !held) IsFocused = false;
        if (enters) Submitted.Send();
    }

    protected override void OnDisabled() => IsFocused = false;

    /// <summary>The displayed text: a dot for each character if the field is for a password.</summary>
    string Shown => !IsSecret ? edit.Text : dots.Length == edit.Text.Length ? dots : dots = new('•', edit.Text.Length);
    float FontSize => Size ?? Style.Size;

    /// <summary>Width that is available for the text, in canvas units.</summary>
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

    /// <summary>Returns the upper left corner of the text layout. A text that is too long scrolls only as far as needed to show the cursor.</summary>
    Vector2 FindCorner()
    {
        var start = Layout.PositionOf(0);
        var end = Layout.PositionOf(edit.Text.Length);
        var cursor = Layout.PositionOf(IsFocused ? edit.Cursor : 0);
        shift = end - start <= Room ? 0 : Math.Clamp(Math.Clamp(shift, Room - end, -start), -cursor, Room - cursor);
        return new(Transform.Area.Min.X + Padding + shift, Transform.Area.Max.Y);
    }

    /// <summary>Returns the rectangle around some characters of the text.</summary>
    /// <param name="extra">Additional width in canvas units.</param>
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

    /// <summary>Runs a change of the text or cursor, and reports it.</summary>
    void Edit(Action change)
    {
        var text = edit.Text;
        var cursor = edit.Cursor;
        change();
        if (edit.Cursor != cursor) lastTouch = Clock.RealTime;
        if (edit.Text != text) Changed.Send(edit.Text);
    }
}
