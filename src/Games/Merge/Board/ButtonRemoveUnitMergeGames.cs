namespace Vrex;

/// <summary>The bin for ships. It appears while a ship is dragged and removes a ship dropped on it.</summary>
public class ButtonRemoveUnitMergeGames : UIBase, IDroppableObject, ISubscriber, IDrop, IPointerEnter, IPointerExit
{
    /// <summary>Last tutorial step in which the bin stays hidden.</summary>
    internal const TutorialStep LastStepWithout = TutorialStep.Merge3;

    static readonly Vector3 hidden = Vector3.UnitZ, large = new(1.2f);

    /// <summary>Highlight shown while the dragged ship is over the bin.</summary>
    public SceneObject outlineEffect = null!;

    /// <summary>The part of the bin that grows when the bin appears.</summary>
    public Transform scalingEffectPlace = null!;

    /// <summary>Delay and duration of the bin's appearance, in seconds.</summary>
    public float growUpWait = 0.35f, growUpTime = 0.2f;

    /// <summary>Delay and duration of the bin's disappearance, in seconds.</summary>
    public float hideWait = 0.2f, hideTime = 0.2f;

    /// <summary>Ids of the sound and the effect when a ship is thrown away.</summary>
    public int soundRemoveUnit = 16, effectRemoveUnit = 16;

    bool isOpen;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.DragUnitStart && DataTutorial is not { At: <= LastStepWithout }) Open();
        if (message == Message.DragUnitEnd) Close();
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => ShowReady(true);
    void IPointerExit.OnPointerExit(PointerEvent pointer) => ShowReady(false);
    void IDrop.OnDrop(PointerEvent pointer) => DragAndDrop?.DropObject(this);

    /// <summary>Removes the dropped ship from its berth, without a refund or a question.</summary>
    public void OnDropObject(IDraggableObject draggable)
    {
        if (draggable is not ItemUnitMergeGames unit) return;
        unit.DataSlot.SetUnit("", UnitAction.Removed);
        Sounds?.Play(soundRemoveUnit);
        Effects?.Play(effectRemoveUnit, Transform.Position, Quaternion.Identity);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        outlineEffect.Active = false;
        scalingEffectPlace.LocalScale = hidden;
    }

    void Open()
    {
        isOpen = true;
        Grow(Vector3.One, growUpTime, growUpWait);
    }

    void Close()
    {
        isOpen = outlineEffect.Active = false;
        Grow(hidden, hideTime, hideWait);
    }

    void ShowReady(bool ready)
    {
        if (!isOpen) return;
        outlineEffect.Active = ready;
        scalingEffectPlace.StopAllTweens();
        scalingEffectPlace.LocalScale = ready ? large : Vector3.One;
    }

    void Grow(Vector3 scale, float time, float delay)
    {
        scalingEffectPlace.StopAllTweens();
        scalingEffectPlace.Tween(null, TweenParameter.Scale, scalingEffectPlace.LocalScale, scale, time, delay, TweenMode.OneWay, cycles: 1, callbackOnFinish: true);
    }
}
