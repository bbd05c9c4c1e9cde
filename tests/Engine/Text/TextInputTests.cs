namespace Engine.Tests;

public class TextInputTests
{
    static readonly (string, string) scene = ("login.json", """
        { "children": [{ "name": "Canvas", "Canvas": {}, "children": [
            { "name": "Name", "rect": { "size": [400, 80] }, "TextInput": { "maxLength": 12 } },
            { "name": "Age", "rect": { "size": [400, 80], "offset": [0, -200] }, "TextInput": { "digitsOnly": true } },
        ] }] }
        """);

    static TextInput Field(string name) => Play.Find("Canvas/" + name).Get<TextInput>()!;

    static void Hold(Key key, params Key[] struck)
    {
        InputState.KeyDown(key);
        foreach (var next in struck) Play.Strike(next);
        InputState.KeyUp(key);
    }

    [Fact]
    public void TypedTextGoesIntoTheFieldThatWasTappedLast()
    {
        using var play = new Play(scene);
        Play.Open("login");
        var (name, age) = (Field("Name"), Field("Age"));
        List<string> events = [];
        name.Changed.Add(text => events.Add($"changed {text}"));
        name.Ended.Add(text => events.Add($"ended {text}"));

        Play.Type("lost");
        Play.Tap("Canvas/Name");
        Play.Type("Жан");
        Play.Type("\t<b>");
        Play.Tap("Canvas/Age");
        Play.Type("4x2");
        Play.Tap(new Vector2(5, 5));
        Play.Type("7");

        Assert.Equal(["changed Жан", "changed Жан<b>", "ended Жан<b>"], events);
        Assert.Equal("42", age.Text);
        Assert.Null(TextInput.Focused);
        Assert.Empty(play.Errors);
    }

    [Theory]
    [InlineData("too long for it", "too long for")]
    [InlineData("eleven ol 🐙", "eleven ol 🐙")]
    [InlineData("eleven old 🐙", "eleven old ")]
    public void ATooLongTextIsCutAfterAWholeCharacter(string typed, string kept)
    {
        using var play = new Play(scene);
        Play.Open("login");
        Field("Name").Text = typed;

        Assert.Equal(kept, Field("Name").Text);
    }

    [Fact]
    public void KeysMoveSelectCopyAndDelete()
    {
        using var play = new Play(scene);
        Play.Open("login");
        var name = Field("Name");
        name.Text = "red sail";
        name.IsFocused = true;

        void Check(string text, Action keys)
        {
            keys();
            Assert.Equal(text, name.Text);
        }

        Check("red sails", () => Play.Type("s"));
        Check("red sail", () => Play.Strike(Key.Backspace));
        Check("red ail", () => { Hold(Key.LeftControl, Key.Left); Play.Strike(Key.Delete); });
        Check("red tail", () => Play.Type("t"));
        Check("tail", () => { Play.Strike(Key.Home); Hold(Key.LeftShift, Key.Right, Key.Right, Key.Right, Key.Right); Hold(Key.LeftControl, Key.X); });
        Check("tailred ", () => { Play.Strike(Key.End); Hold(Key.LeftControl, Key.C, Key.V); });
        Check("red red ", () => { Hold(Key.LeftControl, Key.A); Hold(Key.LeftControl, Key.V, Key.V); });
        Check("red Xred ", () => { Hold(Key.LeftShift, Key.Left, Key.Left, Key.Left, Key.Left); Play.Strike(Key.Left); Play.Type("X"); });
        Check("red Xred ", () => { Device.Clipboard.Text = ""; Hold(Key.LeftControl, Key.A, Key.V); });
        Check("red sail", () => Play.Strike(Key.Escape));
        Assert.False(name.IsFocused);
    }

    [Fact]
    public void TappingMovesTheCursorAndDraggingSelectsText()
    {
        using var play = new Play(scene);
        Play.Open("login");
        var name = Field("Name");
        name.Text = "MMMM";
        var left = Play.MiddleOf("Canvas/Name") - new Vector2(180, 0);
        var letter = 38 * 0.92f;

        Play.Tap(left + new Vector2(letter * 2, 0));
        Play.Type("|");
        Assert.Equal("MM|MM", name.Text);
        Play.Drag(left + new Vector2(letter, 0), left + new Vector2(390, 0));
        Play.Type("!");
        Assert.Equal("M!", name.Text);
    }

    [Fact]
    public void KeysStruckOverANoticeDoNotChangeTheFieldBehindIt()
    {
        using var play = new Play(scene);
        Play.Open("login");
        Play.Tap("Canvas/Name");
        Play.Type("red");
        Game.IsCovered = true;
        Play.Type("lost");
        Play.Strike(Key.Backspace);
        Play.Click();
        Game.IsCovered = false;
        Play.Type(" sail");

        Assert.Equal("red sail", Field("Name").Text);
    }

    [Fact]
    public void EditingEndsWhenTheFieldDisappears()
    {
        using var play = new Play(scene);
        Play.Open("login");
        var ended = 0;
        Field("Name").Ended.Add(_ => ended++);
        Play.Tap("Canvas/Name");
        Play.Find("Canvas").Active = false;

        Assert.Equal(1, ended);
        Assert.Null(TextInput.Focused);
    }

    [Fact]
    public void AKeyboardShortcutWithinOneFrameWorks()
    {
        using var play = new Play();
        var field = new SceneObject("Field").Add<TextInput>();
        field.Text = "old";
        field.IsFocused = true;
        InputState.KeyDown(Key.LeftControl);
        InputState.KeyDown(Key.A);
        InputState.KeyUp(Key.A);
        InputState.KeyUp(Key.LeftControl);
        Play.Type("new");
        Play.Frames(1);
        Assert.Equal("new", field.Text);
    }
}
