namespace Vrex.HERO;

/// <summary>Flag for a record. It can be placed some dashes ahead of the hero, and disappears when he reaches it.</summary>
public class RecordIndicator : MonoBehaviourBase, ITriggerListener
{
    const float Dashes = 7, Margin = 1.2f, Depth = -20;

    public string playerRefId = "player.main";

    public ReferencePlayerHero? PlayerRef => field ??= ExtensionsBase.GetRef<ReferencePlayerHero>(ReferenceType.Players, playerRefId);

    /// <summary>Shows the flag about seven dashes ahead of the hero.</summary>
    public void On7PointsToRecord()
    {
        if (PlayerData is not { } hero || PlayerRef is not { } dash) return;
        Object.Active = true;
        Transform.Position = hero.TransformPlayer.Position + new Vector3(dash.jumpSpeed * dash.jumpMovementDuration * Margin * Dashes, 0, Depth);
    }

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) Object.Active = false;
    }

    protected override void OnFirstFrame() => StartRoutine(Hide());

    IEnumerator<Wait> Hide()
    {
        yield return Wait.FrameEnd;
        Object.Active = false;
    }
}

/// <summary>Marks the position of a friend's best run.</summary>
public class FriendRecordIndicator : Component;
