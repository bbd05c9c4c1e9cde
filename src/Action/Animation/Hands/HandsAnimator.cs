namespace Vrex;

/// <summary>Moves the arms of the first-person view. At the events of their clips it takes the weapon's parts in hand and puts them back.</summary>
public class HandsAnimator : SenderBehaviour, IAnimatorProcessor
{
    public Animator? animator;

    /// <summary>What goes to the place at which a weapon wants to be carried.</summary>
    public Transform? model;

    /// <summary>Where the hand holds the magazine and the bolt, and where either hand holds the weapon.</summary>
    public Transform? cagePoint, boltPoint, rightPoint, leftPoint;

    public IWeaponModel? WeaponModel { get => field.AliveOrNull(); private set; }
    public override string Description { get => Object.Name; set => Object.Name = value; }

    IModule? Cage => WeaponModel?.ModulesController.GetModule(ModuleSlot.Cage);
    IModule? Bolt => WeaponModel?.ModulesController.GetModule(ModuleSlot.Bolt);

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ModelInstantiated) Carry(parameters.Get<IWeaponModel>(0));
        if (message == Message.AnimationRequest) Play(parameters.Get<HandsAnimationType>(0));
    }

    public void Play(HandsAnimationType animationType) => animator?.Trigger(Enum.GetName(animationType)!);
    public void PlayWeaponAnimation(string triggerName) => WeaponModel?.Animator?.Trigger(triggerName);

    public void GetCage()
    {
        if (Cage is not { } cage || cagePoint == null) return;
        if (cage.MovePointToModule) MoveTo(cage, cagePoint);
        if (cage.HandPointPattern is { } pattern) (cagePoint.LocalPosition, cagePoint.LocalRotation) = (pattern.LocalPosition, pattern.LocalRotation);
        cage.PutIntoPoint(cagePoint);
    }

    public void GetBolt()
    {
        if (Bolt is not { } bolt || boltPoint == null) return;
        MoveTo(bolt, boltPoint);
        bolt.PutIntoPoint(boltPoint);
    }

    public void DropCage() => Cage?.CurrentTransform?.Object.GetOrAdd<Body>();
    public void SetCage() => Cage?.PutIntoPoint(null);
    public void SetBolt() => Bolt?.PutIntoPoint(null);

    public void ToLeftHand()
    {
        if (leftPoint != null) WeaponModel?.Transform.SetParent(leftPoint);
    }

    public void EndReload()
    {
        Event(Message.AnimationResponse, AnimationType.Reload);
        if (rightPoint != null) WeaponModel?.SetParent(rightPoint, ModelPointType.FirstPerson);
        SetBolt();
        SetCage();
    }

    /// <summary>A weapon that is put away in the middle of a reload takes its parts along.</summary>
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

/// <summary>What the arms do in first person.</summary>
public enum HandsAnimationType { None = -1, Reload = 0, ReloadShell = 1, Fire = 2, Take = 3, Idle = 4, ReloadEmpty = 5 }

/// <summary>Marks a part of the arms that wants to hear the weapon.</summary>
public interface IAnimatorSubscriber : ISubscriber;

/// <summary>Marks a part of the arms that has something to tell.</summary>
public interface IAnimatorSender : ISender;

public interface IAnimatorProcessor : IAnimatorSubscriber, IAnimatorSender;
