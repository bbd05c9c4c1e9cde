namespace Vrex.UI;

/// <summary>Extension methods shared by the parts of the battle screen.</summary>
public static class HudExtensions
{
    const int LongestName = 16;

    /// <summary>Returns the component of this type on the player's current unit, or null.</summary>
    public static T? GetFromPlayer<T>() where T : class => ActionServices.GameManager?.Current.AliveOrNull()?.Transform.Object.Get<T>();

    /// <summary>Returns a player's name, cut to a length that fits and with all markup escaped.</summary>
    public static string SanitizeName(this string name) => RichText.Escape(string.Concat(name.EnumerateRunes().Take(LongestName)));

    /// <summary>Returns the key of the text with the weapon's name.</summary>
    public static string TitleKey(this IWeaponData weapon) => $"weapon_{weapon.Name}";

    /// <summary>Returns the shots in the magazine and in reserve as text, for example "12/48".</summary>
    public static string ShotsLeft(this Settings weapon) => $"{weapon.ValueOf(SettingName.Cage)}/{weapon.ValueOf(SettingName.Ammunition)}";

    /// <summary>Returns how often a sidearm can still be used. Its reserve counts only if it can be reloaded.</summary>
    public static int UsesLeft(this Settings sidearm) =>
        (int)(sidearm.ValueOf(SettingName.Cage) + (sidearm.ValueOf(SettingName.Cooldown) >= 0 ? sidearm.ValueOf(SettingName.Ammunition) : 0));

    /// <summary>Loads the picture with this path. A leading slash is ignored. Returns null for an empty path.</summary>
    public static Picture? LoadPicture(this string? path) => string.IsNullOrEmpty(path) ? null : Resources.Load<Picture>(path.TrimStart('/'));

    /// <summary>Moves an entry to its place in a vertical list.</summary>
    public static void PutInRow(this UIBase item, int index) => item.Transform.Offset = new(0, -item.Height * index);
}
