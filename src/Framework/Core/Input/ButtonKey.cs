namespace Vrex;

/// <summary>Input buttons of the games. "controls.json" assigns keys to these names; on-screen buttons send them too.</summary>
public enum ButtonKey
{
    None = -1,
    Fire1 = 0,
    Fire2 = 1,
    Jump = 2,
    Sit = 3,
    Use = 4,
    SwitchCamera = 5,
    Tab = 6,
    Cancel = 7,
    Grenade = 8,
    Turret = 9,
    LightItems = 10,
    DropWeapon = 11,
    WeaponSlot0 = 12,
    WeaponSlot1 = 13,
    LeftArrow = 14,
    RightArrow = 15,
    Return = 16,
    Reload = 17,
    Cursor = 18,
    Sprint = 19,
    Walk = 20,
    Space = 21,
    WeaponSlot2 = 22,
    Inventory = 51,
    F1 = 101,
    F8 = 108,
    F9 = 109,
    F10 = 110,
    F11 = 111,
}

/// <summary>
/// Changes of a button: it went down, is held, or came up. Lost: it no longer counts as held, although it didn't come up in the game:
/// the game has lost the focus, a window has taken over the keys, or the player has let go outside the window.
/// </summary>
public enum ButtonMode { Down = 0, Press = 1, Up = 2, Lost = 3 }
