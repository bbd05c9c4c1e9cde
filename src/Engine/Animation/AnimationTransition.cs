using System.Globalization;

namespace Engine;

/// <summary>Leads to a clip when all that it asks holds: "Speed > 0.1", "State = 2", "Hit", "!Crouch", or "end" for the end of the clip that plays.</summary>
public sealed class AnimationTransition
{
    /// <summary>The clips from which it leads away; without any, all.</summary>
    public string[] from = [];

    public string[] when = [];
    public string to = "";

    /// <summary>Seconds in which the pose glides over.</summary>
    public float fade = 0.15f;

    internal TransitionCondition[] Conditions { get; private set; } = [];

    internal bool LeadsFrom(string clip) => from.Length == 0 || Array.IndexOf(from, clip) >= 0;

    /// <returns>Whether it makes sense.</returns>
    internal bool Prepare(AnimationSet animationSet, SourceLocation sourceLocation)
    {
        try { Conditions = [.. when.Select((text, index) => TransitionCondition.Read(text, sourceLocation.In("when").At(index)))]; }
        catch (ContentException error)
        {
            Log.Error(error.Message);
            return false;
        }
        return animationSet.CheckClip(to, sourceLocation.In("to")) && Array.TrueForAll(from, clip => animationSet.CheckClip(clip, sourceLocation.In("from")));
    }
}

/// <summary>Compares one of a figure's numbers with a limit.</summary>
readonly record struct TransitionCondition(string Name, bool Below, bool Equal, bool Above, float Limit)
{
    internal const string End = "end";

    internal bool Holds(float value) => value < Limit ? Below : value > Limit ? Above : Equal;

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
