namespace Vrex;

/// <summary>Keeps a character's limbs on the grips of the model that it carries. The left hand lets go for a reload.</summary>
public class IKController : DescribedBehaviour, IIKController, ILimbGoals
{
    const float ReloadSeconds = 3;

    /// <summary>Animator of the character. By default the one on the component's own object.</summary>
    public Animator? animator;

    /// <summary>Whether the limbs are kept on the grips.</summary>
    public bool ikActive;

    /// <summary>The view whose grips are used.</summary>
    public IKType type = IKType.ThirdPerson;

    /// <summary>The grips in use, those of the model shown last.</summary>
    public List<IIKElement> Elements { get; private set; } = [];

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ModelInstantiated) TakeGrips(parameters.Get<IModel>(0));
        if (message != Message.AnimationRequest || parameters.Get<HandsAnimationType>(0) != HandsAnimationType.Reload) return;
        SetActive(LimbKind.LeftHand, false);
        After(ReloadSeconds, () => SetActive(LimbKind.LeftHand, true));
    }

    /// <summary>Lets a limb hold its grip, or lets it go.</summary>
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

/// <summary>Grip of a model, as the model's template describes it.</summary>
public class IKElement : IIKElement
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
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

/// <summary>Keeps a character's limbs on the model that it carries.</summary>
public interface IIKController : ISubscriber;

/// <summary>Grip: a point of a model that one limb holds.</summary>
public interface IIKElement
{
    /// <summary>Whether the limb may move to the grip.</summary>
    bool Active { get; set; }

    /// <summary>The limb that holds this grip.</summary>
    LimbKind Goal { get; }

    /// <summary>The view for which the grip is meant.</summary>
    IKType Type { get; }

    /// <summary>Moves the limb to the grip, or lets it go.</summary>
    void Enable(Animator animator, bool value);
}

/// <summary>The view for which a grip is meant.</summary>
public enum IKType { None = 0, FirstPerson = 1, ThirdPerson = 2 }
