using System.Text.RegularExpressions;
using Vrex;

namespace Testing;

/// <summary>Finds the labels that don't follow the player's language.</summary>
public static partial class Languages
{
    /// <summary>Changes from Russian to English, and names every label, shown or hidden, that has kept a Russian letter.</summary>
    /// <param name="openWindows">Opens, in Russian, whatever is to be looked at.</param>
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
