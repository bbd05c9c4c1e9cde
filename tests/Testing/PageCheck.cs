using System.Text.RegularExpressions;
using Vrex;
using Vrex.UI;

namespace Testing;

/// <summary>Finds what a player would stumble over on the pages of a game, in many window sizes and all languages.</summary>
public sealed partial class PageCheck : RunningGame
{
    /// <summary>Font size in pixels below which a text can't be read. In the smallest windows, some captions come close to it.</summary>
    const float SmallestText = 6;

    /// <summary>Share of a button that must be in the window.</summary>
    const float LeastInWindow = 0.9f;

    /// <summary>Share of the window by which a widget may stand elsewhere after a turn of the window.</summary>
    const float Tolerance = 0.02f;

    static readonly Vector2 upright = new(960, 1080), wide = new(1280, 800);
    static readonly Vector2[] sizes = [new(450, 800), upright, new(1000, 900), new(1024, 768), wide, new(2560, 1080), new(600, 600), new(800, 600)];

    /// <summary>Names of buttons that only close their window.</summary>
    static readonly string[] exits = ["Close", "Exit", "Ok"];

    /// <summary>
    /// Pages whose buttons may lead elsewhere than Escape: questions, which have no page of their own or always return to the last one,
    /// and the farm's statistics, whose button leads straight to the garden.
    /// </summary>
    static readonly Page[] withOwnExits = [Page.None, Page.ApplyExit, Page.Stat];

    /// <summary>The first text or other example of each fault.</summary>
    readonly Dictionary<string, string> faults = [];
    readonly Page[] pages;

    /// <summary>
    /// Buttons and tabs that are visible, or would be in a larger window. Leaves out those in a list, which can be scrolled into view, and
    /// disabled ones, which may wait outside until they slide in.
    /// </summary>
    static IEnumerable<SceneObject> Controls => Scene.FindComponents<Component>()
        .Where(control => control is Button { Interactable: true } or Toggle && control.Object.GetAbove<ScrollView>() == null)
        .Select(control => control.Object)
        .Where(control => Play.PathsAt(Play.MiddleOf(control)).Contains(control.Path));

    PageCheck(string game, string scene) : base(game)
    {
        File.WriteAllText(Path.Combine(Folder, "bools.json"), """{ "items": [{ "id": "0", "refId": "bools.privacyPolicy", "type": 16, "value": true }] }""");
        Start(Play.Begin);
        Wait(8);
        if (scene != "") Play.Open(scene);
        Wait(4);
        foreach (var amount in ExtensionsBase.GetDatas<DataResources>(ReferenceType.Resources)?.Items.OfType<DataResource>() ?? []) amount.Set(12_345);
        // During a lesson, pages make room for whoever speaks.
        foreach (var lesson in ExtensionsBase.GetDatas<DataTutorials>(ReferenceType.Tutorials)?.Items.OfType<DataTutorial>() ?? []) lesson.Complete();
        Wait(1);
        pages = [.. Scene.FindComponents<Window>(evenInactive: true).SelectMany(window => window.pages).Distinct().Order()];
    }

    /// <summary>
    /// Returns what is wrong on the pages of a game: texts that are tiny, too long, cut off, or have numbers as another language
    /// writes them; buttons and tabs that the player can't reach, because they are out of the window; widgets that stand elsewhere after
    /// the window was turned; window sizes in which a banner lets the layout flicker; buttons that close a page and lead elsewhere than
    /// the Escape key; and logged errors.
    /// </summary>
    /// <param name="scene">Scene with the pages, if the game doesn't begin with them.</param>
    public static IEnumerable<string> FaultsIn(string game, string scene = "")
    {
        using var check = new PageCheck(game, scene);
        check.TurnWindow();
        check.ReadTexts();
        check.ShowBanner();
        check.ClosePages();
        return [.. check.faults.Select(fault => fault.Key + fault.Value), .. check.Errors];
    }

    /// <summary>Turns the window while a page is closed and while it is open. Its widgets must stand where they also stand without a turn.</summary>
    void TurnWindow()
    {
        foreach (var page in pages)
            foreach (var (size, other) in (ReadOnlySpan<(Vector2, Vector2)>)[(upright, wide), (wide, upright)])
            {
                var (first, second) = (PlacesOn(page, size, size), PlacesOn(page, size, size));
                PlacesOn(page, other, other);
                Compare(first, second, PlacesOn(page, size, size), $"moved after a turn while {page} was closed");
                Compare(first, second, PlacesOn(page, other, size), $"moved after a turn while {page} was open");
            }
    }

    /// <summary>Opens a page, turns the window, and returns where each button and text then stands, as a share of the window.</summary>
    static Dictionary<string, Vector2> PlacesOn(Page page, Vector2 before, Vector2 after)
    {
        Open(Page.Base);
        Turn(before);
        Open(page);
        Turn(after);
        Wait(1);
        var places = new Dictionary<string, Vector2>();
        foreach (var widget in Scene.FindComponents<Component>())
            if (widget is Button or Label) places[widget.Object.Path] = Play.MiddleOf(widget.Object) / Display.Size;
        return places;
    }

    /// <summary>Compares places after a turn with those without one. What has moved without a turn, too, moves by itself.</summary>
    void Compare(Dictionary<string, Vector2> first, Dictionary<string, Vector2> second, Dictionary<string, Vector2> now, string fault)
    {
        foreach (var (path, place) in first)
            if (second.TryGetValue(path, out var again) && Vector2.Distance(place, again) < Tolerance / 10
                && now.TryGetValue(path, out var moved) && Vector2.Distance(place, moved) > Tolerance)
                faults.TryAdd($"{path[..path.LastIndexOf('/')]} has {fault}", "");
    }

    void ReadTexts()
    {
        foreach (var language in ExtensionMethods.Localization!.GetAvailableLanguages())
        {
            Open(Page.Settings);
            ExtensionMethods.Localization.SetSystemLanguage(language);
            var inside = new HashSet<(string Path, Vector2 Size)>();
            var outside = new Dictionary<(string Path, Vector2 Size), Page>();
            foreach (var page in pages)
            {
                Open(Page.Base);
                Open(page);
                foreach (var size in sizes)
                {
                    Turn(size);
                    foreach (var label in Scene.FindComponents<Label>()) Read(label, language);
                    foreach (var control in Controls)
                        if (IsInWindow(control.Transform)) inside.Add((control.Path, size));
                        else outside[(control.Path, size)] = page;
                }
            }
            // Some buttons are outside on one page and slide in on another.
            foreach (var ((path, size), page) in outside)
                if (!inside.Contains((path, size)) && IsStillOutside(path, page, size))
                    faults.TryAdd($"{path} is out of the window", $" ({page}, {language}, {size.X}x{size.Y})");
        }
    }

    void Read(Label label, Language language)
    {
        if (string.IsNullOrWhiteSpace(label.Text) || label.Color.A < 0.2f || label.Lines.Count == 0) return;
        var (middle, room, window) = (Play.MiddleOf(label.Object), label.Transform.Area.Size, Display.WindowArea);
        if (!window.Contains(middle) || !Play.PathsAt(middle).Contains(label.Object.Path)) return;
        var scale = Math.Abs(label.Transform.WorldScale.Y);
        var text = new Vector2(label.Lines.Max(line => line.Width), label.Lines.Sum(line => line.Height + line.Leading));
        var excess = (text - room) * scale;
        var edge = Vector2.Min(middle - text * scale / 2 - window.Min, window.Max - middle - text * scale / 2);
        var words = Tag().Replace(label.Text, "");

        if (label.Lines[0].Height / FontFace.LineHeight * scale < SmallestText) Note("is tiny");
        if (label.Shrink > 0 && room.X > 1 && (excess.X > 3 || excess.Y > 6)) Note("is too long");
        if (label.Align == TextAlign.Center && Math.Min(edge.X, edge.Y) < -2) Note("is cut off");
        if ((language == Language.English ? NumberElsewhere() : EnglishNumber()).IsMatch(words)) Note("has a number as another language writes it");
        if (PlainNumber().IsMatch(words) && !words.Contains('×')) Note("has a number without thousands separators");

        void Note(string fault) => faults.TryAdd($"{label.Object.Path} {fault}", $": {label.Text} ({language}, {Display.WindowSize.X}x{Display.WindowSize.Y})");
    }

    /// <summary>Returns whether a button or tab is in the window. A small part may stand out.</summary>
    static bool IsInWindow(Transform control)
    {
        var corner = control.PointToWorld(new(control.Area.Min, 0)).AsVector2();
        var size = control.PointToWorld(new(control.Area.Max, 0)).AsVector2() - corner;
        var inside = new Rectangle(corner, size).Overlap(Display.WindowArea).Size;
        return inside.X * inside.Y >= LeastInWindow * size.X * size.Y;
    }

    /// <summary>Opens a page again and looks at a button that was outside. The first time, it may just have been on its way.</summary>
    static bool IsStillOutside(string path, Page page, Vector2 size)
    {
        Open(Page.Base);
        Turn(size);
        Open(page);
        return Controls.Any(control => control.Path == path && !IsInWindow(control.Transform));
    }

    /// <summary>Shows a banner in windows of many widths. The banner's height follows from the layout, so the layout must not follow from the banner's height.</summary>
    void ShowBanner()
    {
        if (Scene.FindComponent<AdsHouse>() is not { } ads) return;
        Open(Page.Base);
        ads.ShowAds("banner", null);
        for (var width = 300; width <= 2000; width += 5)
        {
            Turn(new(width, 900));
            var layout = (Display.IsWide, Display.BottomInset);
            for (var i = 0; i < 3; i++)
            {
                Play.Frames(1);
                if ((Display.IsWide, Display.BottomInset) != layout) faults.TryAdd("The layout flickers above a banner", $" at {width}x900");
            }
        }
    }

    /// <summary>Closes each page by its buttons and by the Escape key. All must lead to the same page, also if the request names the next one.</summary>
    void ClosePages()
    {
        Ads.TakeOver();
        foreach (var page in pages.Except(withOwnExits))
            foreach (var next in ((Page[])[Page.None, Page.Settings, Page.RateUs]).Where(next => next != page))
            {
                OpenAnew();
                if (Windows.CurrentPage != page) continue;
                foreach (var exit in Scene.FindComponents<Button>().FindAll(button => exits.Contains(button.Object.Name) && Play.CanTap(button.Object)))
                {
                    var (byButton, byKey) = (PageAfter(() => Play.Tap(Play.MiddleOf(exit.Object))), PageAfter(() => Play.Strike(Key.Escape)));
                    if (byButton != byKey) faults.TryAdd($"{exit.Object.Path} leads elsewhere than Escape", $": from {page} to {byButton}, not {byKey}");
                }

                void OpenAnew()
                {
                    Open(Page.Base);
                    Open(page, next);
                }

                Page PageAfter(Action close)
                {
                    OpenAnew();
                    close();
                    for (var frame = 0; frame < 30 && Windows.CurrentPage == page; frame++) Play.Frames(1);
                    return Windows.CurrentPage;
                }
            }
    }

    /// <param name="next">Page that follows when this one is closed; None to let its window decide.</param>
    static void Open(Page page, Page next = Page.None)
    {
        Windows.Tell(Message.RequestPage, page, next);
        Wait(1);
    }

    /// <summary>Waits in real time, since some pages stop the game's time.</summary>
    static new void Wait(double seconds)
    {
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end;) Play.Frame(Clock.LongestFrame);
    }

    /// <summary>Gives the window another size, and what then moves to its new place the time for it.</summary>
    static void Turn(Vector2 size)
    {
        Display.WindowSize = size;
        Wait(0.3);
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\d \d{3}(?!\d)|\d,\d{1,2}(?!\d)")]
    private static partial Regex NumberElsewhere();

    /// <summary>A version such as "v0.1.0" is no number.</summary>
    [GeneratedRegex(@"\d,\d{3}(?!\d)|(?<![\d.v])\d+\.\d+(?![\d.])")]
    private static partial Regex EnglishNumber();

    [GeneratedRegex(@"(?<![\d.,])\d{4,}(?![\d.,])")]
    private static partial Regex PlainNumber();
}
