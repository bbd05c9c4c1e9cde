namespace Vrex;

public partial class ItemUnitMergeGames : IPointerClick
{
    const float FallTime = 1, FallHeight = 2400;

    static readonly Vector3 landingPlace = new(5, -2, 0);

    public int soundOpenCase = 5, effectOpenCase = 5;
    public int soundLandingCase = 8, effectLandingCase = 8;

    bool landed;

    /// <summary>A tap opens the box, once it has landed.</summary>
    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!landed || DataSlot.State != UnitState.Hidden) return;
        DataSlot.SetState(UnitState.Normal);
        icon1.Object.Active = false;
        PopOut();
        Sounds?.Play(soundOpenCase);
        Effects?.Play(effectOpenCase, Transform.Position, Quaternion.Identity);
        ExtensionsBase.Reaction(StaticType.UI, Message.OpenBox);
    }

    void Fall()
    {
        caseCanvas.Level = layerAbove;
        var sky = landingPlace + FallHeight * Vector3.UnitY;
        caseImage.Transform.LocalPosition = sky;
        caseImage.Transform.TweenPosition(Land, sky, landingPlace, FallTime, TweenMode.OneWay, cycles: 1, delay: 0);
    }

    void Land()
    {
        landed = true;
        caseCanvas.Level = caseLayer;
        StartRoutine(Squeeze.Through(caseImage.Transform, (0.06f, 1.2f, 0.8f), (0.09f, 0.95f, 1.06f), (0.09f, 1, 1)));
        ExtensionsBase.Reaction(StaticType.UI, Message.LandingBox);
        Sounds?.Play(soundLandingCase);
        // Boxes also land while a window hides the board, and must not splash on it.
        Effects?.Play(effectLandingCase, Transform.Position, Quaternion.Identity)?.SetParent(Transform);
    }
}
