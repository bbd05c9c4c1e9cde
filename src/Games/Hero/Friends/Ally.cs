namespace Vrex.HERO;

/// <summary>Friend who waits at the end of a stage. She hops like an enemy, but neither harms anyone nor can be harmed.</summary>
public class Ally : HoppingCharacter, ISubscriber, IContactListener, ITriggerListener
{
    const float SmallShare = 1 / 2.5f;
    const int DelightPercent = 50;

    /// <summary>Offset from the hero at which the friend reappears after a fall.</summary>
    static readonly Vector3 beside = new(1, 1, 0);

    public AllyTypeHero allyType;
    public Picture? allySkin;
    public Sprite allySprite = null!;

    /// <summary>Text keys of what the friend says when asking for help and when saying thanks.</summary>
    public string saveTextKey = "", thanksTextKey = "";

    public SoundEventBase? thanksSound;

    bool hasSpoken;

    /// <summary>Not used.</summary>
    public float EmotionShowPosibility { get; set; }
    public virtual AllyTypeHero AllyType => allyType;
    public override string Description { get => $"[Ally {AllyType}] prephab {Object.Name}"; set { } }

    protected override Sprite? Skin => allySprite;

    /// <summary>Whether the friend may show a picture bubble. Once she has spoken she shows none, because it would lie behind the text.</summary>
    protected override bool CanShowEmotion => !hasSpoken;

    protected override float SmallJumpForce => jumpForce * SmallShare;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Say || !Object.ActiveInScene) return;
        var what = parameters.Get<SayTextTypeHero>(0);
        if (what == SayTextTypeHero.Thanks) thanksSound?.Play(Transform.Position);
        SayFor(what switch { SayTextTypeHero.Thanks => thanksTextKey, SayTextTypeHero.SaveMe => saveTextKey, _ => "?" });
    }

    /// <summary>Shows a text in a speech bubble above the friend.</summary>
    public void SayFor(string textKey)
    {
        hasSpoken = true;
        SendToUI(Message.ShowEmotion, Transform, textKey);
    }

    public void AskForEmotion(AllyEmotionTypeHero type, int posibilityPercent) => ShowEmotion((int)type, posibilityPercent);

    /// <summary>Lets the friend hop again after each landing. When she lands on the hero, she may show an emotion.</summary>
    public void OnContact(in Contact contact)
    {
        if (contact.Other.Object.Tag != Tags.Player) OnContactStays(contact);
        else if (contact.IsLanding() && Body?.Velocity.Y <= 0) AskForEmotion(AllyEmotionTypeHero.PlayerApproaching, DelightPercent);
    }

    public void OnContactStays(in Contact contact)
    {
        if (contact.Other.Object.Tag is Tags.Island or Tags.Enemy or Tags.FallingBricks or Tags.Chest && contact.Normal.X == 0) StartJumping();
        else OnEntered(contact.Mine, contact.Other);
    }

    /// <summary>Brings the friend back after a fall. Her speed is reset; otherwise each fall would be faster than the last.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag != Tags.DeathZone || PlayerData is not { } hero) return;
        Transform.Position = hero.TransformPlayer.Position + beside;
        Body?.Velocity = Vector2.Zero;
    }

    protected override void OnEnabled()
    {
        allySprite.Picture = allySkin;
        ResetJumping();
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}

public enum AllyTypeHero { None = 0, Princess = 1, Falcon = 2, Archer = 3, Fairy = 4, Wizard = 5 }

public enum AllyEmotionTypeHero { PlayerDeath = 0, EnemyDeath = 1, NearDeath = 2, PlayerApproaching = 3, BigPunched = 4 }

/// <summary>What a friend can be asked to say.</summary>
public enum SayTextTypeHero { None = 0, SaveMe = 1, Thanks = 2 }
