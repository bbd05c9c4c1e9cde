namespace Faculty.Tests;

/// <summary>Runs the faculty with its real content and save files.</summary>
public sealed class FacultyGame : RunningGame
{
    /// <param name="agrees">Whether the player agrees to the privacy policy and so reaches the menu.</param>
    public FacultyGame(bool agrees = true) : base("faculty")
    {
        Start(Play.Begin);
        if (agrees) Tap("PrivacyPolicy/Agree");
    }

    protected override double Pause => 0.8;

    /// <summary>Creates an empty text box in a parent of 1080 x 1920 pixels.</summary>
    public static ZuTextBox NewBox() => UIItemType.ItemTextBox.Create<ZuTextBox>(Play.Find("UI/Windows").Transform, new Vector2(980, 1170))!;
}
