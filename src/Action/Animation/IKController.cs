namespace Vrex;

/// <summary>Keeps the limbs of the figure on its object on the grips of the model last shown. The left hand lets go for a reload.</summary>
public class IKController : DescribedBehaviour, IIKController, ILimbGoals
{
    const float ReloadSeconds = 3;

    /// <summary>The figure on its own object, unless told.</summary>
    public Animator? animator;
    public bool ikActive;

    /// <summary>Which of a model's grips it takes.</summary>
    public IKType type = IKType.ThirdPerson;

    public List<IIKElement> Elements { get; private set; } = [];

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ModelInstantiated) TakeGrips(parameters.Get<IModel>(0));
        if (message != Message.AnimationRequest || parameters.Get<HandsAnimationType>(0) != HandsAnimationType.Reload) return;
        SetActive(LimbKind.LeftHand, false);
        After(ReloadSeconds, () => SetActive(LimbKind.LeftHand, true));
    }

    public void SetActive(LimbKind goal, bool active)
    {
        foreach (var element in Elements)
            if (element.Goal == goal) element.Active = active;
    }

    public void OnLimbGoals(Animator figure)
    {
        foreach (var element in Elements) element.Enable(animator ?? figure, ikActive);
    }

    protected override void OnFirstFrame() => TakeGrips(Object.GetBelow<IModel>());

    void TakeGrips(IModel? model)
    {
        if (model is { IKElements.Count: > 0 }) Elements = model.GetIKByType(type);
    }
}

/// <summary>A grip of a model, as its template names it.</summary>
public class IKElement : IIKElement
{
    public string name = "";
    public LimbKind Goal { get; set; } = LimbKind.RightHand;
    public Transform? TargetPosition { get; set; }
    public bool Active { get; set; } = true;
    public IKType Type { get; set; } = IKType.ThirdPerson;

    public void Enable(Animator animator, bool value)
    {
        if (!TargetPosition.IsAlive()) return;
        if (value && Active) animator.Reach(Goal, TargetPosition.Position, TargetPosition.Rotation);
        else animator.StopReaching(Goal);
    }
}

/// <summary>Keeps a figure's limbs on the model that it carries.</summary>
public interface IIKController : ISubscriber;

/// <summary>A point of a model that one limb holds on to.</summary>
public interface IIKElement
{
    bool Active { get; set; }
    LimbKind Goal { get; }
    IKType Type { get; }

    void Enable(Animator animator, bool value);
}

/// <summary>The view in which a grip counts.</summary>
public enum IKType { None = 0, FirstPerson = 1, ThirdPerson = 2 }
