using System.Globalization;

namespace Vrex;

/// <summary>Shows a face for a member of a leaderboard. Each member always has the same face.</summary>
public class Portrait : Component
{
    /// <summary>Pictures of the faces. The first belongs to the player.</summary>
    public List<Picture> faces = [];

    /// <summary>Frame that marks the player's own portrait.</summary>
    public SceneObject? ownFrame;

    public void Show(DataMember member)
    {
        if (ownFrame != null) ownFrame.Active = member.IsMe;
        if (Get<Image>() is { } image && faces is [var own, .. var others]) image.Picture = member.IsMe || others.Count == 0 ? own : others[NumberOf(member) % others.Count];
    }

    static int NumberOf(DataMember member) => int.TryParse(member.PlayerId, CultureInfo.InvariantCulture, out var number) ? Math.Abs(number) : 0;
}
