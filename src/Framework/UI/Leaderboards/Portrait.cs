using System.Globalization;

namespace Vrex;

/// <summary>Gives every member of a leaderboard a face, always the same one.</summary>
public class Portrait : Component
{
    /// <summary>The first one is the player's.</summary>
    public List<Picture> faces = [];

    /// <summary>Tells the player apart.</summary>
    public SceneObject? ownFrame;

    public void Show(DataMember member)
    {
        if (ownFrame != null) ownFrame.Active = member.IsMe;
        if (Get<Image>() is { } image && faces is [var own, .. var others]) image.Picture = member.IsMe || others.Count == 0 ? own : others[NumberOf(member) % others.Count];
    }

    static int NumberOf(DataMember member) => int.TryParse(member.PlayerId, CultureInfo.InvariantCulture, out var number) ? Math.Abs(number) : 0;
}
