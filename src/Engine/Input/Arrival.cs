using System.Numerics;

namespace Engine;

/// <summary>
/// What has just appeared or moved under the pointer takes no click for a moment: the player meant what was there
/// before, as with the second half of a double click.
/// </summary>
sealed class Arrival
{
    const double Moment = 0.4;

    /// <summary>Longer than what one expects, a surprise takes a hand that is busy with something else.</summary>
    const double Surprise = 0.8;

    SceneObject? under, meant, arrived;
    Vector2? last;
    Vector2 place;
    double time, surprised = double.NegativeInfinity;

    internal bool IsSurprise => Clock.RealTime < surprised + Surprise;

    /// <summary>Once a frame, with what would take a click now.</summary>
    internal void Watch(Vector2 position, SceneObject? target)
    {
        // It was the scene that changed, and not the pointer that went there, if the same lies where the pointer was.
        if (target != under && last is { } before && target == (before == position ? target : Handlers.Nearest<IPointerClick>(Stage.At(before))))
        {
            arrived = target;
            place = position;
            time = Clock.RealTime;
        }
        if (!Press.IsNear(place, position)) arrived = null;
        (under, last) = (target, position);
    }

    internal void Startle() => surprised = Clock.RealTime;

    /// <summary>Asked for each press. What took the last one takes this one too, even if it has bobbed away and back.</summary>
    internal bool AllowsClick()
    {
        if (IsSurprise) return false;
        if (under == arrived && under != meant && Clock.RealTime < time + Moment) return false;
        meant = under;
        return true;
    }
}
