namespace Vrex;

/// <summary>Animates the arms of the first-person view. At animation events it takes the weapon's parts in hand and puts them back.</summary>
public class HandsAnimator : SenderBehaviour, IAnimatorProcessor
{
    public Animator? animator;

    /// <summary>Object that takes the position and rotation at which the weapon is held.</summary>
    public Transform? model;

    /// <summary>Point at which a hand holds the magazine.</summary>
    public Transform? cagePoint;

    /// <summary>Point at which a hand holds the bolt.</summary>
    public Transform? boltPoint;

    /// <summary>Points at which the right and the left hand hold the weapon.</summary>
    public Transform? rightPoint, leftPoint;

    /// <summary>Model of the weapon in hand; null if there is none.</summary>
    public IWeaponModel? WeaponModel { get => field.AliveOrNull(); private set; }
    public override string Description { get => Object.Name; set => Object.Name = value; }

    IModule? Cage => WeaponModel?.ModulesController.GetModule(ModuleSlot.Cage);
    IModule? Bolt => WeaponModel?.ModulesController.GetModule(ModuleSlot.Bolt);

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ModelInstantiated) Carry(parameters.Get<IWeaponModel>(0));
        if (message == Message.AnimationRequest) Play(parameters.Get<HandsAnimationType>(0));
    }

    /// <summary>Plays an animation of the arms.</summary>
    public void Play(HandsAnimationType animationType) => animator?.Trigger(Enum.GetName(animationType)!);

    /// <summary>Plays an animation of the weapon itself.</summary>
    public void PlayWeaponAnimation(string triggerName) => WeaponModel?.Animator?.Trigger(triggerName);

    /// <summary>Takes the magazine out of the weapon.</summary>
    public void GetCage()
    {
        if (Cage is not { } cage || cagePoint == null) return;
        if (cage.MovePointToModule) MoveTo(cage, cagePoint);
        if (cage.HandPointPattern is { } pattern) (cagePoint.LocalPosition, cagePoint.LocalRotation) = (pattern.LocalPosition, pattern.LocalRotation);
        cage.PutIntoPoint(cagePoint);
    }

    /// <summary>Takes the bolt of the weapon in hand.</summary>
    public void GetBolt()
    {
        if (Bolt is not { } bolt || boltPoint == null) return;
        MoveTo(bolt, boltPoint);
        bolt.PutIntoPoint(boltPoint);
    }

    /// <summary>Lets the magazine fall to the ground.</summary>
    public void DropCage() => Cage?.CurrentTransform?.Object.GetOrAdd<Body>();

    /// <summary>Puts the magazine back into the weapon.</summary>
    public void SetCage() => Cage?.PutIntoPoint(null);

    /// <summary>Puts the bolt back into the weapon.</summary>
    public void SetBolt() => Bolt?.PutIntoPoint(null);

    /// <summary>Moves the weapon from the right hand to the left.</summary>
    public void ToLeftHand()
    {
        if (leftPoint != null) WeaponModel?.Transform.SetParent(leftPoint);
    }

    /// <summary>Ends a reload: the weapon returns to the right hand, with all its parts in place.</summary>
    public void EndReload()
    {
        Event(Message.AnimationResponse, AnimationType.Reload);
        if (rightPoint != null) WeaponModel?.SetParent(rightPoint, ModelPointType.FirstPerson);
        SetBolt();
        SetCage();
    }

    /// <summary>Takes a new weapon in hand. The former one gets its parts back, since it may be put away in the middle of a reload.</summary>
    void Carry(IWeaponModel? weapon)
    {
        SetBolt();
        SetCage();
        WeaponModel = weapon;
        if (weapon?.Controller is not { } animationSet) return;
        animator?.Animations = animationSet;
        model?.LocalPosition = weapon.ParentPosition;
        model?.LocalAngles = weapon.ParentEulerAngles;
    }

    static void MoveTo(IModule module, Transform grip)
    {
        if (module.CurrentTransform is { } part) (grip.Position, grip.Rotation) = (part.Position, part.Rotation);
    }
}

/// <summary>Animations of the arms in first person.</summary>
public enum HandsAnimationType { None = -1, Reload = 0, ReloadShell = 1, Fire = 2, Take = 3, Idle = 4, ReloadEmpty = 5 }

/// <summary>Marks a component of the arms that receives the messages of the weapon.</summary>
public interface IAnimatorSubscriber : ISubscriber;

/// <summary>Marks a component of the arms that sends messages.</summary>
public interface IAnimatorSender : ISender;

/// <summary>Component that animates the arms of the first-person view.</summary>
public interface IAnimatorProcessor : IAnimatorSubscriber, IAnimatorSender;
