using Vrex;

namespace Framework.Tests.UI;

/// <summary>Tests for the settings window, with the common content.</summary>
public sealed class SettingsTests : IDisposable
{
    const string Lines = "UI/Windows/Settings/Panel/Switches/";

    readonly TemporaryFolder folder = new();
    Play play = null!;

    public SettingsTests()
    {
        Start();
        Play.Tap("UI/Windows/PrivacyPolicy/Panel/Agree");
        Play.Wait(0.5);
        Open();
    }

    public void Dispose()
    {
        play.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void EachSettingWorksAtOnceAndIsSaved()
    {
        foreach (var name in new[] { "Sound", "Music", "Vibration", "FullScreen" }) Play.Tap(Lines + name + "/Switch");
        Play.Drag(Lines + "Music/Volume/Track/Way/Knob", Lines + "Music/Label");
        Choose("Language", 2);
        Assert.True(Display.IsFullScreen);
        Choose("Resolution", 2);
        Choose("Quality", 0);
        Play.Tap(Lines + "FullScreen/Switch");
        Assert.Equal(new(540, 960), Display.Size);
        Check();

        Play.Tap("UI/Windows/Settings/Panel/Close");
        Play.Wait(0.5);
        Game.Close();
        Start();
        Open();
        Check();
        Assert.Equal(["Deutsch", "540 × 960", "Niedrig"], new[] { "Language", "Resolution", "Quality" }.Select(Choice));
    }

    [Fact]
    public void EscapeClosesAnOpenListAndThenTheWindow()
    {
        Play.Tap(Lines + "Language/Choice");
        Play.Strike(Key.Escape);
        Assert.Equal((Page.Settings, false), (CurrentPage, Play.Find(Lines + "Language/Choice").Get<DropDown>()!.List!.Active));
        Play.Strike(Key.Escape);
        Assert.Equal(Page.Base, CurrentPage);
    }

    [Fact]
    public void WindowSizesAreSortedAndListedOnceWithTheOneToWhichThePlayerHasDraggedTheWindow()
    {
        var list = Play.Find(Lines + "Resolution/Choice").Get<DropDown>()!;
        string[] choices = [.. list.Choices];
        Assert.Equal(choices.Distinct().OrderBy(choice => int.Parse(choice.Split(' ')[0])), choices);

        foreach (var size in (Vector2[])[new(500, 900), new(540, 960)])
        {
            Play.Tap(Lines + "Resolution/Choice");
            Display.ChosenSize = Display.Size = size;
            Play.Wait(0.5);
            Assert.Equal(($"{size.X} × {size.Y}", false), (Choice("Resolution"), list.List!.Active));
        }
        Assert.Equal(choices, list.Choices);
        Tell(Message.OptionCancel);
        Assert.Equal(new(540, 960), Display.ChosenSize);
    }

    [Fact]
    public void AWindowSizeChosenOnALargerScreenIsLimitedToThisOne()
    {
        Display.ChosenSize = new(1200, 900);
        Play.Tap(Lines + "FullScreen/Switch");
        Play.Tap(Lines + "FullScreen/Switch");
        Assert.Equal((new Vector2(1080, 900), "1080 × 900"), (Display.Size, Choice("Resolution")));
    }

    [Fact]
    public void TheSwitchShowsFullScreenThatTheDesktopHasStartedOrEnded()
    {
        foreach (var (isFull, size) in new[] { (true, new Vector2(1080, 1900)), (false, new Vector2(540, 960)) })
        {
            (Display.IsFullScreen, Display.Size) = (isFull, size);
            Play.Wait(0.5);
            Assert.Equal(isFull, Play.Find(Lines + "FullScreen/Switch").Get<Toggle>()!.Checked);
        }
        Play.Tap("UI/Windows/Settings/Panel/Close");
        Play.Wait(0.5);
        Display.IsFullScreen = true;
        Open();
        Play.Tap(Lines + "FullScreen/Switch");
        Assert.False(Display.IsFullScreen);
    }

    /// <summary>The number was the place in a list that depended on the screen. Only the sizes in the game's own shape were always at the same place.</summary>
    [Theory]
    [InlineData(3, 540, 960)]
    [InlineData(9, 918, 1632)]
    public void AWindowSizeThatAnEarlierVersionSavedAsANumberIsKeptIfItIsCertain(float number, int width, int height)
    {
        DataFolder.Current.Preferences.Set("_ItemOption_6_OptionValue", number);
        Game.Close();
        Start();
        Assert.Equal(new(width, height), Display.WindowedSize);
        Open();
        Assert.Equal($"{width} × {height}", Choice("Resolution"));
    }

    [Fact]
    public void UnitsFollowTheLanguage()
    {
        Choose("Language", 1);
        SettingName[] settings = [SettingName.Speed, SettingName.AngularSpeed, SettingName.Cooldown, SettingName.Radius];
        Assert.Equal(["36 км/ч", "10°/с", "10 с", "10 м"], settings.Select(new Clamper(10).ToString));
    }

    [Fact]
    public void CancellingTheSettingsRestoresThePreviousValues()
    {
        Choose("Quality", 1);
        Choose("Language", 1);
        Assert.Equal("Настройки", Text("UI/Windows/Settings/Panel/Title/Label"));
        var heard = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
        Tell(Message.OptionCancel);
        Assert.Equal([OptionsGroupType.About, OptionsGroupType.Game, OptionsGroupType.Sound, OptionsGroupType.Video],
            heard.Of(Message.OptionApply).Select(applied => applied.Get<OptionsGroupType>(0)));
        Assert.Equal((Quality.High, Language.English), (Display.Quality, ExtensionMethods.Localization!.CurrentLanguage));
        Play.Frames(2);
        Open();
        Assert.Equal("High", Choice("Quality"));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void CancellingKeepsChangesMadeBeforeTheSettingsWereOpenedAgain()
    {
        Choose("Quality", 1);
        var chosen = Display.Quality;
        Tell(Message.ToSettings);
        Choose("Quality", 0);
        Tell(Message.OptionCancel);
        Assert.Equal(chosen, Display.Quality);
    }

    [Fact]
    public void TheOptionsServiceReportsAllOptionsInItsFirstFrame()
    {
        var heard = new Receiver();
        new SceneObject("Options").Add<Options>().AddSubscriber(heard);
        Play.Frames(1);
        var told = heard.Of(Message.OptionSet)[0];
        Assert.Equal((OptionsGroupType.Empty, 6), (told[0], told.Get<Dictionary<OptionType, IOptionEntity>>(0)!.Count));
    }

    [Fact]
    public void AMessageCanSetThePictureQuality()
    {
        var low = new OptionEntity { Type = OptionType.Quality, defaultValue = new(0, (float)Quality.Low, 2) };
        low.FillValues();
        Tell(Message.OptionApply, OptionsGroupType.Video, new Dictionary<OptionType, IOptionEntity> { [low.Type] = low });
        Assert.Equal(Quality.Low, Display.Quality);
    }

    [Theory]
    [InlineData(OptionType.MusicSound, 0.25f, OptionsGroupType.Sound, OptionType.MusicSound, 0.25f)]
    [InlineData(OptionType.Quality, 1, OptionsGroupType.Video)]
    [InlineData(OptionType.Language, 1)]
    public void OnlySoundAndPictureOptionsAreAppliedWhileChanging(OptionType changed, float value, params object[] told)
    {
        var heard = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
        Tell(Message.OptionChanged, value, changed);
        Assert.Equal(told, heard.Of(Message.OptionApply).SelectMany(applied => applied).Where(part => part is not Dictionary<OptionType, IOptionEntity>));
    }

    [Fact]
    public void ConfirmingTheSettingsSavesThem()
    {
        var heard = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
        Tell(Message.OptionChanged, 0.25f, OptionType.MusicSound);

        Tell(Message.StartLogIn);

        Assert.Single(heard.Of(Message.SettingsSave));
        Assert.Equal((0.25f, 6), (DataFolder.Current.Preferences.Get("_ItemOption_3_OptionValue", 0f), SaveKey.IsFirstLoading.Get(0)));
    }

    [Theory]
    [InlineData(1.7f, 3, "middle")]
    [InlineData(9, 2, "high")]
    [InlineData(9, 3, 3f)]
    public void AnOptionReturnsItsChoiceOrItsLimitedNumber(float current, float most, object answer)
    {
        var option = new OptionEntity();
        option.NewOption(1, OptionType.Quality, OptionsGroupType.Video, ["low", "middle", "high"], new(0, 0, most));
        option.Value.current = current;

        Assert.Equal(answer, option.GetValue());
    }

    [Fact]
    public void ASettingsRowCreatedByCodeGetsItsPositionTitleAndOption()
    {
        var line = Resources.Load<Template>("UI/Settings/OnOff")!.Create().Get<ItemOption>()!;
        line.title = line.Object.GetBelow<Label>();
        var option = new OptionEntity();
        option.NewOption(5, OptionType.Subtitles, OptionsGroupType.Game, null, new(1));

        line.Initialize(2, 5, "unused", "", "Subtitles", option);
        line.SetOptionValue(new OptionEntity { Type = OptionType.Gamma });

        Assert.Equal((new Vector2(1504, 0), 5, "Subtitles"), (line.Transform.Offset, line.ID, line.title!.Text));
        Assert.Equal((OptionType.Subtitles, OptionsGroupType.Game, 1f), (line.OptionType, line.groupType, line.GetOptionValue()));
    }

    [Fact]
    public void ADropDownOptionIgnoresInvalidChoicesAndReportsOnlyChanges()
    {
        var heard = new Receiver();
        ExtensionsBase.AddSubscriber(StaticType.UI, heard);
        var list = new SceneObject("List").Add<ItemOptionDropdown>();

        list.Initialize(new List<object> { "a", "b", "c" }, 1, OptionType.Gamma);
        list.SetValue(3);
        Assert.Equal(1, list.GetValue());

        list.SetValue(2);
        Assert.Equal([2f, OptionType.Gamma], heard.Of(Message.OptionChanged).Single());
    }

    void Check()
    {
        foreach (var name in new[] { "sound", "music", "vibration" })
            Assert.False(ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, $"bools.settings.{name}")!.Value);
        var options = (IOptions)ExtensionsBase.Instance(StaticType.Options)!;
        Assert.Equal((0f, 1f), (options.GetValue(OptionType.MusicSound), options.GetValue(OptionType.CommonSound)));
        Assert.Equal("Einstellungen", Text("UI/Windows/Settings/Panel/Title/Label"));
        Assert.Equal((Quality.Low, false, new Vector2(540, 960)), (Display.Quality, Display.IsFullScreen, Display.WindowedSize));
        Assert.Empty(play.Errors);
    }

    static void Choose(string line, int choice)
    {
        Play.Tap(Lines + line + "/Choice");
        Play.Frames(2);
        Play.Tap(Play.MiddleOf(Play.Find(Lines + line + "/Choice/List").Transform.Children[choice].Object));
        Play.Frames(2);
    }

    static string Choice(string line) => Text(Lines + line + "/Choice/Label");
    static string Text(string label) => Play.Find(label).Get<Label>()!.Text;

    static void Open()
    {
        Tell(Message.RequestPage, Page.Settings);
        Play.Wait(0.2);
    }

    void Start()
    {
        play?.Dispose();
        play = new();
        ContentFolder.MountCommon();
        DataFolder.Current = new DataFolder(folder.Path);
        Play.Open("scenes/start");
        Play.Wait(1);
    }
}
