/*
 * Maps the device's language tag to a Language, which serves as the player's language when the
 * game has no texts. The result is looked up on first use and kept until the game resets.
 */
namespace Vrex;

/// <summary>Language of the player's device.</summary>
static class DeviceLanguage
{
    /// <summary>
    /// Keys are matched with exact case. Chinese needs whole tags besides "zh", because the region
    /// decides between the two scripts.
    /// </summary>
    static readonly Dictionary<string, Language> languages = new()
    {
        ["af"] = Language.Afrikaans, ["ar"] = Language.Arabic, ["eu"] = Language.Basque, ["be"] = Language.Belarusian,
        ["bg"] = Language.Bulgarian, ["ca"] = Language.Catalan, ["zh"] = Language.ChineseSimplified, ["cs"] = Language.Czech,
        ["da"] = Language.Danish, ["nl"] = Language.Dutch, ["en"] = Language.English, ["et"] = Language.Estonian,
        ["fo"] = Language.Faroese, ["fi"] = Language.Finnish, ["fr"] = Language.French, ["de"] = Language.German,
        ["el"] = Language.Greek, ["he"] = Language.Hebrew, ["hu"] = Language.Hungarian, ["is"] = Language.Icelandic,
        ["id"] = Language.Indonesian, ["it"] = Language.Italian, ["ja"] = Language.Japanese, ["ko"] = Language.Korean,
        ["lv"] = Language.Latvian, ["lt"] = Language.Lithuanian, ["nb"] = Language.Norwegian, ["nn"] = Language.Norwegian,
        ["no"] = Language.Norwegian, ["pl"] = Language.Polish, ["pt"] = Language.Portuguese, ["ro"] = Language.Romanian,
        ["ru"] = Language.Russian, ["hr"] = Language.SerboCroatian, ["sr"] = Language.SerboCroatian, ["sk"] = Language.Slovak,
        ["sl"] = Language.Slovenian, ["es"] = Language.Spanish, ["sv"] = Language.Swedish, ["th"] = Language.Thai,
        ["tr"] = Language.Turkish, ["uk"] = Language.Ukrainian, ["vi"] = Language.Vietnamese,
        ["zh-TW"] = Language.ChineseTraditional, ["zh-HK"] = Language.ChineseTraditional,
    };

    /// <summary>
    /// Null until Current is first read, and again after a reset, so a changed device language is
    /// noticed only then.
    /// </summary>
    static Language? known;

    static DeviceLanguage() => Game.Resetting += () => known = null;

    public static Language Current => known ??= Find(Device.Language);

    /// <summary>
    /// The whole tag goes first, or "zh-TW" would be cut to "zh" and give simplified Chinese.
    /// "de-AT" has no entry, so its part before the hyphen, "de", gives German.
    /// </summary>
    static Language Find(string name) =>
        languages.TryGetValue(name, out var exact) ? exact : languages.GetValueOrDefault(name.Split('-')[0], Language.Unknown);
}
