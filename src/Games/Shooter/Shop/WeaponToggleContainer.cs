namespace Vrex.UI;

/// <summary>Toggles that choose the weapon for one slot. The choice is saved for each soldier.</summary>
public class WeaponToggleContainer : ToggleContainer
{
    public WeaponSlot slot;

    public override void Reaction(Message heard, object?[] parameters)
    {
        if (heard == Message.HeroChase && message == Message.WeaponChase && parameters.ContainsType<int>()) StartRoutine(Recall(parameters.Int()));
    }

    protected override void SelectToggle(int index) => Event(message, index, slot);

    IEnumerator<Wait> Recall(int unit)
    {
        yield return Wait.FrameEnd;
        var ofSlot = new SaveInt(saveKey, (int)slot);
        ofSlot.SetDepth(new SaveInt(saveKey, current));
        parameter = new SaveInt(SaveKey.Unit, unit);
        parameter.SetDepth(ofSlot);
        Load();
    }
}
