using System.Globalization;

namespace Engine;

/// <summary>
/// Changes to another clip when all its conditions are met: "Speed > 0.1", "State = 2", "Hit", "!Crouch", or "end" for
/// the end of the current clip.
/// </summary>
public sealed class AnimationTransition
{
    /// <summary>Names of the clips from which the transition starts. Empty for all clips.</summary>
    public string[] from = [];

    /// <summary>Conditions that must all be met.</summary>
    public string[] when = [];

    /// <summary>Name of the clip to play.</summary>
    public string to = "";

    /// <summary>Seconds in which the pose changes over to the new clip.</summary>
    public float fade = 0.15f;

    /// <summary>The conditions of <see cref="when"/>, ready to be checked. Filled by <see cref="Prepare"/>.</summary>
    internal TransitionCondition[] Conditions { get; private set; } = [];

    /// <summary>Whether the transition can start from a clip.</summary>
    internal bool LeadsFrom(string clip) => from.Length == 0 || Array.IndexOf(from, clip) >= 0;

    /// <summary>Parses the conditions and checks the clip names.</summary>
    /// <returns>False if there is a mistake, which is logged.</returns>
    internal bool Prepare(AnimationSet animationSet, SourceLocation sourceLocation)
    {
        try { Conditions = [.. when.Select((text, index) => TransitionCondition.Read(text, sourceLocation.Property(nameof(when)).Item(index)))]; }
        catch (ContentException error)
        {
            Log.Error(error.Message);
            return false;
        }
        return animationSet.CheckClip(to, sourceLocation.Property(nameof(to))) && Array.TrueForAll(from, clip => animationSet.CheckClip(clip, sourceLocation.Property(nameof(from))));
    }
}

/// <summary>Compares one of an animator's numbers with a limit.</summary>
/// <param name="Below">Whether the condition is met by a value below the limit.</param>
/// <param name="Equal">Whether the condition is met by the limit itself.</param>
/// <param name="Above">Whether the condition is met by a value above the limit.</param>
readonly record struct TransitionCondition(string Name, bool Below, bool Equal, bool Above, float Limit)
{
    /// <summary>Name that stands for the end of the current clip.</summary>
    internal const string End = "end";

    /// <summary>Whether a value meets the condition.</summary>
    internal bool Holds(float value) => value < Limit ? Below : value > Limit ? Above : Equal;

    /// <summary>Parses a condition. Throws a <see cref="ContentException"/> if it is not valid.</summary>
    internal static TransitionCondition Read(string text, SourceLocation sourceLocation) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [['!', .. var name]] when IsName(name) => Of(name, "=", 0),
        [var name] when IsName(name) => Of(name, "!=", 0),
        [var name, ("<" or "<=" or "=" or "!=" or ">=" or ">") and var test, var number]
            when float.TryParse(number, CultureInfo.InvariantCulture, out var limit) && float.IsFinite(limit) => Of(name, test, limit),
        _ => throw new ContentException(sourceLocation, $"expected a condition such as \"Speed > 0.1\", \"Hit\" or \"!Crouch\", but found \"{text}\"."),
    };

    static TransitionCondition Of(string name, string test, float limit) =>
        new(name, Below: test is "<" or "<=" or "!=", Equal: test is "<=" or "=" or ">=", Above: test is ">" or ">=" or "!=", limit);

    static bool IsName(string word) => word != "" && word.All(letter => char.IsLetterOrDigit(letter) || letter == '_');
}
