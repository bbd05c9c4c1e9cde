using System.Text.RegularExpressions;
using Vrex;

namespace Testing;

/// <summary>Finds labels that keep their text when the player changes the language.</summary>
public static partial class Languages
{
    /// <summary>
    /// Opens windows in Russian, then changes to English. Returns path and text of every label, shown or hidden, that still has a
    /// Russian letter. Only the name of the language may keep them.
    /// </summary>
    /// <param name="openWindows">Opens the windows to check.</param>
    public static IEnumerable<string> LabelsLeftBehind(Action openWindows)
    {
        var texts = ExtensionMethods.Localization!;
        texts.SetSystemLanguage(Language.Russian);
        openWindows();
        texts.SetSystemLanguage(Language.English);
        Play.Frames(1);
        return [.. Scene.FindComponents<Label>(evenInactive: true)
            .Where(label => Cyrillic().IsMatch(label.Text) && label.Text != "Русский")
            .Select(label => $"{label.Object.Path}: {label.Text}")];
    }

    [GeneratedRegex(@"\p{IsCyrillic}")]
    private static partial Regex Cyrillic();
}
