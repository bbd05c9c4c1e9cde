namespace Vrex;

/// <summary>Shows a person's skin on the model, and the crown of the largest crowd's leader.</summary>
public class CustomizerCrowd : MonoBehaviourBase
{
    /// <summary>Animation track for gestures. It plays on top of walking.</summary>
    const int GestureTrack = 1;

    /// <summary>Seconds in which the pose changes over to a gesture. People are larger in the menu than in a match, and would shrink at once.</summary>
    const float GestureFade = 0.15f;

    public MeshView renderer = null!;

    /// <summary>Parent of the crown.</summary>
    public Transform crownRoot = null!;

    /// <summary>Id of the effect that shows the crown, or -1 for none.</summary>
    public int effectCrownId = -1;

    /// <summary>Sounds for winning and losing the crown. Played only for the player's crowd.</summary>
    public int getCrownSound = -1, lostCrownSound = -1;

    /// <summary>Not used. Templates may still set this field.</summary>
    public Transform[] bones = [];

    /// <summary>Not used. Templates may still set this field.</summary>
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

    /// <summary>Shows the skin again, in the person's own material.</summary>
    public void Apply()
    {
        SetMaterial(Material);
        SetQuality(hq);
    }

    /// <summary>Switches between the simple and the detailed mesh.</summary>
    /// <param name="hq">Whether the person is seen from close by.</param>
    public void SetQuality(bool hq)
    {
        this.hq = hq;
        if (DataUnit?.Reference is { } skin) renderer.Mesh = hq ? skin.MeshHQ : skin.Mesh;
    }

    /// <summary>Changes the material until the next <see cref="Apply"/>.</summary>
    public void SetMaterial(Material? material) => renderer.Material = material ?? Material.Default;

    /// <summary>Shows or hides the crown. Few people ever wear one, so its effect is created on first use.</summary>
    public void EnableCrown(bool enable, bool isMine)
    {
        if (enable == HasCrown) return;
        HasCrown = enable;
        (effectCrown ??= PlayEffectOn(crownRoot, effectCrownId))?.Object.Active = enable;
        if (isMine && (enable ? getCrownSound : lostCrownSound) is >= 0 and var sound) Sounds?.Play(sound);
    }

    /// <summary>Plays a clip of the model's animation set on top of walking. An empty name ends the gesture.</summary>
    public void Gesture(string clip) => Get<Animator>()?.Play(clip, GestureFade, GestureTrack);

    /// <summary>Plays an effect that lasts and moves with its carrier. Returns null if there is no such effect.</summary>
    public static Transform? PlayEffectOn(Transform carrier, int effectId)
    {
        if (Effects?.Play(effectId, carrier.Position, Quaternion.Identity) is not { } effect) return null;
        effect.SetParent(carrier, stay: false);
        (effect.LocalPosition, effect.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return effect;
    }
}
