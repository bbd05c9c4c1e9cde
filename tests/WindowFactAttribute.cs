using System.Runtime.CompilerServices;
using Xunit;

namespace Testing;

/// <summary>Marks a test that opens a real window, even a hidden one. The test is skipped where that is impossible.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    internal const string Reason = "Tests can't open a window here.";

    static readonly Lazy<bool> canOpen = new(() =>
    {
        VirtualScreen.Share();
        return WindowSystem.FindMissingLibrary() == null;
    });

    public WindowFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line) =>
        (Skip, SkipType, SkipUnless) = (Reason, typeof(WindowFactAttribute), nameof(CanOpen));

    /// <summary>Whether tests can open a window. macOS only lets a program's main thread do so, and tests run on other threads.</summary>
    public static bool CanOpen => !OperatingSystem.IsMacOS() && canOpen.Value;
}

/// <summary>Like <see cref="WindowFactAttribute"/>, for a test with several cases.</summary>
public sealed class WindowTheoryAttribute : TheoryAttribute
{
    public WindowTheoryAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line) =>
        (Skip, SkipType, SkipUnless) = (WindowFactAttribute.Reason, typeof(WindowFactAttribute), nameof(WindowFactAttribute.CanOpen));
}
