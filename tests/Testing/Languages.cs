using System.Text.RegularExpressions;
using Vrex;

namespace Testing;

/// <summary>Finds labels that keep their text when the player changes the language.</summary>
public static partial class Languages
{
    /// <summary>
    /// Opens windows in Russian, then changes to Turkish and to English. Returns path and text of every label, shown or hidden,
    /// that still has a Russian letter or number, or didn't move its percent sign to the front for Turkish. Only the name
    /// of the language may keep its letters.
    /// </summary>
    /// <param name="openWindows">Opens the windows to check.</param>
    public static IEnumerable<string> LabelsLeftBehind(Action openWindows)
    {
        var texts = ExtensionMethods.Localization!;
        texts.SetSystemLanguage(Language.Russian);
        openWindows();
        return [.. LabelsWith(PercentBehind(), Language.Turkish), .. LabelsWith(Russian(), Language.English)];
    }

    static IEnumerable<string> LabelsWith(Regex pattern, Language language)
    {
        ExtensionMethods.Localization!.SetSystemLanguage(language);
        Play.Frames(1);
        return [.. Scene.FindComponents<Label>(evenInactive: true)
            .Where(label => pattern.IsMatch(label.Text) && label.Text != "Русский")
            .Select(label => $"{label.Object.Path}: {label.Text}")];
    }

    [GeneratedRegex(@"\p{IsCyrillic}|\d(,\d\d?| \d{3})(?!\d)")]
    private static partial Regex Russian();

    [GeneratedRegex(@"\d\s?%")]
    private static partial Regex PercentBehind();
}
