namespace Vrex;

/// <summary>Keeps a figure's limbs on the model that it carries.</summary>
public interface IIKController : ISubscriber;

/// <summary>A point of a model that one limb holds on to.</summary>
public interface IIKElement
{
    bool Active { get; set; }
    LimbKind Goal { get; }
    IKType Type { get; }

    void Enable(Figure animator, bool value);
}

/// <summary>The view in which a grip counts.</summary>
public enum IKType { None = 0, FirstPerson = 1, ThirdPerson = 2 }
