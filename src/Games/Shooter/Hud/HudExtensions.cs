namespace Vrex.UI;

/// <summary>What the parts of the battle screen share.</summary>
public static class HudExtensions
{
    const int LongestName = 16;

    /// <summary>The component of that type on the unit that the player has now.</summary>
    public static T? GetFromPlayer<T>() where T : class => ActionServices.GameManager?.Current.AliveOrNull()?.Transform.Object.Get<T>();

    /// <summary>A name that somebody has typed: cut to a length that fits, and never read as markup.</summary>
    public static string SanitizeName(this string name) => RichText.Escape(string.Concat(name.EnumerateRunes().Take(LongestName)));

    public static string TitleKey(this IWeaponData weapon) => $"weapon_{weapon.Name}";

    /// <summary>The magazine, and after it the reserve.</summary>
    public static string ShotsLeft(this Settings weapon) => $"{weapon.ValueOf(SettingName.Cage)}/{weapon.ValueOf(SettingName.Ammunition)}";

    /// <summary>The picture that a message names, whose path may begin with a slash.</summary>
    public static Picture? LoadPicture(this string? path) => string.IsNullOrEmpty(path) ? null : Resources.Load<Picture>(path.TrimStart('/'));

    /// <summary>Puts the entry at that place in a list that runs downwards.</summary>
    public static void PutInRow(this UIBase item, int index) => item.Transform.Offset = new(0, -item.Height * index);
}
