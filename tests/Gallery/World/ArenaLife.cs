using Vrex;
using Vrex.BOTS;

namespace Gallery;

/// <summary>Makes its unit a neutral bot that repeats its patrol.</summary>
public sealed class Patroller : Component
{
    AI brain = null!;

    protected override void OnCreated() => Get<IUnitController>()!.AI = brain = new(Object) { Neutral = true };

    protected override void OnFrame()
    {
        if (brain.GetBehaviour(AIStatus.Calmness) is not { PriorityAction: null }) return;
        var way = ActionServices.Ways?.GetByIndex(Get<AISettings>()!.wayIndex);
        ActionsFactory.Give(brain, AIStatus.Calmness, AIAction.Patrol, way, 0, false);
    }
}

/// <summary>Makes its unit a leader that runs between random spawn points, and creates a follower for each position around it.</summary>
public sealed class Leader : Component
{
    const float Endless = -1, Slack = 0.3f;

    public Template? follower;
    public Transform? places;

    protected override void OnCreated() => Get<IUnitController>()!.AI = new Roamer(Object);

    protected override void OnFirstFrame()
    {
        foreach (var place in places!.Children) Recruit(follower!.Create(Transform.Parent), place);
    }

    void Recruit(SceneObject unit, Transform place)
    {
        unit.Transform.Position = place.Position;
        var brain = new AI(unit) { Owner = Get<IUnitController>(), AttackDistance = Slack, MainTarget = place };
        brain.AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(place, brain, Endless));
        brain.Controller!.AI = brain;
    }

    sealed class Roamer : AI
    {
        const float Patience = 15, Room = 1;

        public Roamer(SceneObject unit) : base(unit)
        {
            (Main, AttackDistance) = (true, 1.5f);
            LookAround();
        }

        public override bool Search(bool enemy)
        {
            if (ActionServices.RespawnController?.GetPoint(Spawn.NoTeam, Room) is not { } point) return false;
            AddAction(AIStatus.Calmness, ActionsFactory.CreateFollow(point, this, Patience));
            return true;
        }

        public override void EndAction(AIActionBase action)
        {
            base.EndAction(action);
            if (action.ActionType == AIAction.Follow) LookAround();
        }

        void LookAround() => AddAction(AIStatus.Calmness, ActionsFactory.CreateSearch(enemy: false, 0, this));
    }
}

/// <summary>Breaks its prop when a unit runs into it, and throws the pieces in the direction of the unit.</summary>
public sealed class BreakOnTouch : Component, ITriggerListener
{
    const float Up = 4, Apart = 4;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        var prop = Get<CrashableObject>()!;
        if (other.Get<PController>() is not { } unit || !prop.GetDamage(0, prop.HP, unit.Position)) return;
        foreach (var piece in prop.crashModels.SelectMany(wreck => wreck!.GetAllBelow<Body>()))
        {
            var outward = (piece.Transform.Position - Transform.Position) with { Y = 0 };
            piece.Velocity = unit.Movement * 0.7f + outward * Apart + Vector3.UnitY * Up;
            piece.AngularVelocity = Vector3.Cross(Vector3.UnitY, outward) * 720;
        }
    }
}

/// <summary>Creates a bonus from the game's packages, and another one some seconds after the first was collected.</summary>
public sealed class BonusSpawner : Component
{
    const float Pause = 6;

    public string bonus = "";
    public ParticleEmitter? sparks;

    protected override void OnFirstFrame() => StartRoutine(Offer());

    IEnumerator<Wait> Offer()
    {
        // The services come with the scene's first frame.
        yield return Wait.NextFrame;
        while (Scene.FindComponent<IAssetBundlesLoader>()?.Get<Template>(AssetBundleType.PickUps, bonus)?.Create(Transform) is { } offered)
        {
            yield return Wait.Until(() => !offered.Active);
            offered.Destroy();
            sparks?.Play();
            yield return Wait.Seconds(Pause);
        }
    }
}

/// <summary>Shows what the bonuses do to the player's unit.</summary>
public sealed class BonusEffectLabel : Component
{
    (int Speed, int Health) shown;

    protected override void OnFrame()
    {
        if (ActionServices.GameManager?.Current.AliveOrNull()?.SettingsContainer.GetSettings() is not { } settings) return;
        var now = ((int)settings.ValueOf(SettingName.Speed), (int)settings.ValueOf(SettingName.HP));
        if (now == shown) return;
        shown = now;
        Get<Label>()!.Text = $"Speed {shown.Speed}   Health {shown.Health}";
    }
}
