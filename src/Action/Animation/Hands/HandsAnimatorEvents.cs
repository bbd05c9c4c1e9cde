namespace Vrex;

/// <summary>Passes the animation events of the arms on to a <see cref="HandsAnimator"/>. It must be on the same object as the arms' animator.</summary>
public class HandsAnimatorEvents : Component, IAnimationEventListener
{
    public HandsAnimator? handsAnimator;

    /// <summary>Takes the magazine out of the weapon.</summary>
    public void GetCage() => handsAnimator?.GetCage();

    /// <summary>Puts the magazine back into the weapon.</summary>
    public void SetCage() => handsAnimator?.SetCage();

    /// <summary>Lets the magazine fall to the ground.</summary>
    public void DropCage() => handsAnimator?.DropCage();

    /// <summary>Only writes the start of a reload to the log.</summary>
    public void StartReload() => Say("Start reload", Object.Name);

    public void GetBolt()
    {
        Say("Get Bolt", Object.Name);
        handsAnimator?.GetBolt();
    }

    public void SetBolt()
    {
        Say("Set Bolt", Object.Name);
        handsAnimator?.SetBolt();
    }

    public void ToLeftHand()
    {
        if (handsAnimator == null) return;
        Say("To Left Hand", Object.Name);
        handsAnimator.ToLeftHand();
    }

    public void PlayWeaponAnimation(string triggerName)
    {
        if (handsAnimator == null) return;
        Say("PlayWeaponAnimation", triggerName);
        handsAnimator.PlayWeaponAnimation(triggerName);
    }

    public void EndReload()
    {
        if (handsAnimator == null) return;
        Say("End reload", Object.Name);
        handsAnimator.EndReload();
    }

    public void OnAnimationEvent(string name, string text)
    {
        switch (name)
        {
            case nameof(StartReload): StartReload(); break;
            case nameof(GetCage): GetCage(); break;
            case nameof(DropCage): DropCage(); break;
            case nameof(SetCage): SetCage(); break;
            case nameof(GetBolt): GetBolt(); break;
            case nameof(SetBolt): SetBolt(); break;
            case nameof(ToLeftHand): ToLeftHand(); break;
            case nameof(PlayWeaponAnimation): PlayWeaponAnimation(text); break;
            case nameof(EndReload): EndReload(); break;
        }
    }

    void Say(string what, string detail) => Log.Info($"{what}: {detail}", this);
}
