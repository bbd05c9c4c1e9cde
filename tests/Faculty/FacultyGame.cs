namespace Faculty.Tests;

/// <summary>The real faculty with its screen, kept in real files.</summary>
public sealed class FacultyGame : RunningGame
{
    /// <param name="agrees">Whether the player gets past the privacy page to the menu.</param>
    public FacultyGame(bool agrees = true) : base("faculty")
    {
        Start(Play.Begin);
        if (agrees) Tap("PrivacyPolicy/Agree");
    }

    protected override double Pause => 0.8;

    /// <summary>A box of the test's own, in a parent of 1080 by 1920.</summary>
    public static ZuTextBox NewBox() => UIItemType.ItemTextBox.Create<ZuTextBox>(Play.Find("UI/Windows").Transform, new Vector2(980, 1170))!;
}
