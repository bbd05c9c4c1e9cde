namespace Vrex.HERO;

/// <summary>A hero who stays at home. After a moment he finds a way to pass the time.</summary>
public class UnitFakeHero : MonoBehaviourBase
{
    const string State = "State";

    public Sprite sprite = null!;
    public Animator animator = null!;

    /// <summary>The seconds until he begins.</summary>
    public Clamper stateTimer = new(0, 0.1f, 0.75f);

    public List<int> states = [1, 2, 3];

    public DataUnitHero? Unit { get; private set; }
    public Spawn? Spawn { get; private set; }

    /// <summary>He takes the place and the facing that the point has now: the lawn moves on with every stage.</summary>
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
