namespace Vrex.CROWD;

/// <summary>The index of a person, a pick-up or a statuette. A person is known by the attack sphere, not by the body.</summary>
public class ColliderInfoCrowd : ColliderInfo
{
    public UnitGift? Gift { get; private set; }
    public BonusCrowd? Bonus { get; private set; }

    /// <summary>The crowd that this one leads, or has led.</summary>
    public PlayerCrowd? Player { get; private set; }
    public Attacker? Attacker { get; private set; }
    public CustomizerCrowd? Customizer => field ??= Model.Get<CustomizerCrowd>();

    /// <summary>The player's leader has none.</summary>
    public AI? Brain => Controller?.AI as AI;
    public bool IsLeader => Brain is null or { Main: true };

    /// <summary>Somebody in that skin, as that team wears it. Nothing where its template is missing.</summary>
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

    /// <summary>The model comes along at once, and does not glide there.</summary>
    public void PlaceAt(Vector3 position)
    {
        Transform.Position = position;
        if (Model.Transform.Parent == null) Model.Transform.Position = position;
        else (Controller as TopDownPController)?.SnapModel();
    }

    /// <summary>One by one: the leader's recruiting sphere keeps its own layer.</summary>
    public void SetLayers(int body, int attackSphere)
    {
        Object.Layer = body;
        Attacker?.Object.Layer = attackSphere;
    }

    /// <summary>For good: the match is over.</summary>
    public void Halt()
    {
        Brain?.Enabled = false;
        PController?.Enabled = false;
        PController?.AnimatorSystem.Move(Vector3.Zero, 0);
    }

    /// <summary>With the model, which is no child and would be seen for another frame.</summary>
    public void Remove()
    {
        Model.Destroy();
        Object.Destroy();
    }
}
