namespace Vrex;

/// <summary>Lights up in its team's colour while the player aims at it.</summary>
public interface IHighlightable
{
    string Label { get; }
    Transform Pivot { get; }
    int Team { get; }
    bool IsOn { get; }

    void On(Color color);
    void Off();
}
