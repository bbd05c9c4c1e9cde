using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>Asks the operating system for the present keyboard layout. Known on Linux and Windows; elsewhere the labels of a US keyboard stay.</summary>
static partial class SystemKeyboard
{
    /// <summary>Difference between the number of a key in X11 and its scan code.</summary>
    const int X11Offset = 8;

    /// <summary>Number in X11 for the keyboard that all programs use.</summary>
    const uint CoreKeyboard = 0x100;

    /// <summary>Flag of X11 key symbols whose other bits are a Unicode character.</summary>
    const nuint UnicodeSymbol = 0x1000000;

    /// <summary>Code page of the first of the ISO 8859 alphabets. X11 numbers the characters of the first four in the same way.</summary>
    const int FirstAlphabet = 28591;

    const int LatinAlphabets = 4;

    /// <summary>Numbers in the Windows API for two conversions: from a scan code to a virtual key, and on to its character.</summary>
    const uint ToVirtualKey = 1, ToCharacter = 2;

    /// <summary>Updates <see cref="KeyboardLayout"/>. Needs an open window.</summary>
    internal static void Read()
    {
        if (OperatingSystem.IsWindows())
        {
            var layout = GetKeyboardLayout(0);
            KeyboardLayout.Read(code => char.ToUpperInvariant((char)MapVirtualKey(MapVirtualKey((uint)code, ToVirtualKey, layout), ToCharacter, layout)));
        }
        else if (X11Events.Connection is not 0 and var display)
        {
            GetState(display, CoreKeyboard, out var state);
            KeyboardLayout.Read(code =>
            {
                var (plain, shifted) = (Character(0), Character(1));
                return char.IsLetter(shifted) ? shifted : plain;

                char Character(int level) => CharacterOf(GetSymbol(display, (uint)(code + X11Offset), state.Group, level));
            });
        }
    }

    /// <summary>Returns the Latin character for an X11 key symbol, or '\0' for other alphabets and for keys such as Enter.</summary>
    static char CharacterOf(nuint symbol) =>
        symbol <= byte.MaxValue || (symbol & UnicodeSymbol) != 0 ? (char)symbol
        : symbol >> 8 < LatinAlphabets ? CodePagesEncodingProvider.Instance.GetEncoding(FirstAlphabet + (int)(symbol >> 8))!.GetString([(byte)symbol])[0]
        : '\0';

    /// <summary>The X11 structure XkbStateRec, of which only the active one of up to four layouts is needed.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 32)]
    struct State
    {
        internal byte Group;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint display, uint device, out State state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nuint GetSymbol(nint display, uint key, int group, int level);

    [LibraryImport("user32.dll")]
    private static partial nint GetKeyboardLayout(uint thread);

    [LibraryImport("user32.dll", EntryPoint = "MapVirtualKeyExW")]
    private static partial uint MapVirtualKey(uint code, uint conversion, nint layout);
}
