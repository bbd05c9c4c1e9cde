namespace Vrex;

/// <summary>Dresses the model of a person in a skin, and crowns the leader of the largest crowd.</summary>
public class CustomizerCrowd : MonoBehaviourBase
{
    /// <summary>Its clips play on top of the gait.</summary>
    const int GestureTrack = 1;

    public MeshView renderer = null!;
    public Transform crownRoot = null!;
    public int effectCrownId = -1;

    /// <summary>Only the player's crowd is heard.</summary>
    public int getCrownSound = -1, lostCrownSound = -1;

    /// <summary>A template may name these; nothing reads them.</summary>
    public Transform[] bones = [];
    public Color color;

    Transform? effectCrown;
    bool hq;

    public Material? Material { get; private set; }
    public DataUnitCrowd? DataUnit { get; private set; }
    public bool HasCrown { get; private set; }

    public void SetData(DataUnitCrowd? dataUnit, Material? material)
    {
        (DataUnit, Material) = (dataUnit, material);
        Apply();
    }

    public void Apply()
    {
        SetMaterial(Material);
        SetQuality(hq);
    }

    /// <param name="hq">Whether it is seen from close by.</param>
    public void SetQuality(bool hq)
    {
        this.hq = hq;
        if (DataUnit?.Reference is { } skin) renderer.Mesh = hq ? skin.MeshHQ : skin.Mesh;
    }

    /// <summary>Until it is dressed again.</summary>
    public void SetMaterial(Material? material) => renderer.Material = material ?? Material.Default;

    /// <summary>Of a thousand people ten ever wear one, so it is made when it is first shown.</summary>
    public void EnableCrown(bool enable, bool isMine)
    {
        if (enable == HasCrown) return;
        HasCrown = enable;
        (effectCrown ??= PlayEffectOn(crownRoot, effectCrownId))?.Object.Active = enable;
        if (isMine && (enable ? getCrownSound : lostCrownSound) is >= 0 and var sound) Sounds?.Play(sound);
    }

    /// <summary>One of the clips in the model's moves; an empty name ends it.</summary>
    public void Gesture(string clip) => Get<Animator>()?.Play(clip, track: GestureTrack);

    /// <summary>An effect that stays, and goes where its carrier goes.</summary>
    public static Transform? PlayEffectOn(Transform carrier, int effectId)
    {
        if (Effects?.Play(effectId, carrier.Position, Quaternion.Identity) is not { } effect) return null;
        effect.SetParent(carrier, stay: false);
        (effect.LocalPosition, effect.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return effect;
    }
}
