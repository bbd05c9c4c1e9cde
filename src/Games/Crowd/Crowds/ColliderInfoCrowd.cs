namespace Vrex.CROWD;

/// <summary>Quick access to the components of a person, pick-up or statuette. A person is registered by the attack sphere's collider, not by the body's.</summary>
public class ColliderInfoCrowd : ColliderInfo
{
    /// <summary>The statuette, or null if the object is none.</summary>
    public UnitGift? Gift { get; private set; }

    /// <summary>The pick-up, or null if the object is none.</summary>
    public BonusCrowd? Bonus { get; private set; }

    /// <summary>The crowd that this person leads or once led, or null.</summary>
    public PlayerCrowd? Player { get; private set; }
    public Attacker? Attacker { get; private set; }
    public CustomizerCrowd? Customizer => field ??= Model.Get<CustomizerCrowd>();

    /// <summary>The person's AI. Null for the player's leader.</summary>
    public AI? Brain => Controller?.AI as AI;
    public bool IsLeader => Brain is null or { Main: true };

    /// <summary>Creates a person in a skin, with the material of a team. Returns null if the template is missing.</summary>
    public static ColliderInfoCrowd? Create(DataUnitCrowd skin, int team)
    {
        var record = skin.Reference;
        if (Resources.Load<Template>(record?.Prefab ?? "")?.Create().Get<ColliderInfoCrowd>() is not { } unit)
        {
            Log.Error($"Prefab '{record?.Prefab}' was not found!");
            return null;
        }
        var keepsItsOwn = record!.Material != null && (!record.IsNeutral || team == Spawn.NoTeam);
        unit.Object.Name = record.Id;
        unit.Customizer?.SetData(skin, keepsItsOwn ? record.Material : ActionServices.GameManager?.GetMaterial(team));
        return unit;
    }

    public override void Init()
    {
        base.Init();
        Gift = IsGift ? Get<UnitGift>() : null;
        Bonus = IsBonus ? Get<BonusCrowd>() : null;
        Player = Get<PlayerCrowd>();
        Attacker = Object.GetBelow<Attacker>();
        if (Attacker != null) Collider = Attacker.Get<Collider>();
    }

    /// <summary>Moves the person and the model to a position at once, without interpolation.</summary>
    public void PlaceAt(Vector3 position)
    {
        Transform.Position = position;
        if (Model.Transform.Parent == null) Model.Transform.Position = position;
        else (Controller as TopDownPController)?.SnapModel();
    }

    /// <summary>Sets the layers of body and attack sphere. The leader's recruiting sphere keeps its own layer.</summary>
    public void SetLayers(int body, int attackSphere)
    {
        Object.Layer = body;
        Attacker?.Object.Layer = attackSphere;
    }

    /// <summary>Stops the person for good, at the end of a match.</summary>
    public void Halt()
    {
        Brain?.Enabled = false;
        PController?.Enabled = false;
        PController?.AnimatorSystem.Move(Vector3.Zero, 0);
    }

    /// <summary>Destroys the person and the model. The model is no child, so it would stay visible for another frame.</summary>
    public void Remove()
    {
        Model.Destroy();
        Object.Destroy();
    }
}
