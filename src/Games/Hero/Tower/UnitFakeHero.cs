namespace Vrex.HERO;

/// <summary>Hero who stands by the tower and plays a random idle animation.</summary>
public class UnitFakeHero : MonoBehaviourBase
{
    const string State = "State";

    public Sprite sprite = null!;
    public Animator animator = null!;

    /// <summary>Range of seconds until the idle animation starts.</summary>
    public Clamper stateTimer = new(0, 0.1f, 0.75f);

    /// <summary>Values of the animator's number "State" for the idle animations. One is chosen at random.</summary>
    public List<int> states = [1, 2, 3];

    public DataUnitHero? Unit { get; private set; }
    public Spawn? Spawn { get; private set; }

    /// <summary>Places the hero at a spawn point. Copies the point's current position, because the menu moves after every stage.</summary>
    public void Init(DataUnitHero unit, Spawn spawn)
    {
        Unit = unit;
        Spawn = spawn;
        sprite.Picture = unit.Reference.LoadPicture();
        (Transform.Position, Transform.LocalScale) = (spawn.Transform.Position, spawn.Transform.LocalScale);
        animator.Set(State, 0);
        After(stateTimer.RandomValue(), () => animator.Set(State, states.RandomElement()));
    }
}
