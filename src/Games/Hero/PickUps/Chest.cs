namespace Vrex.HERO;

/// <summary>Chest that opens when the hero touches it. Gives coins, a random loot box and a weapon grade. The hero can pass through an open chest.</summary>
public class Chest : MonoBehaviourBase, IChestHero, IContactListener
{
    const string OpenLayer = "PlayerIgnore";

    public Animator? chestAnimator;
    public string chestOpenAnimationName = "Chest_1_Drop", chestIdleAnimationName = "Chest_1_Idle";
    public List<ReferenceLootBox> rewards = [];

    /// <summary>Tiers of the weapons that the chest can contain.</summary>
    public List<long> weaponTieres = [];

    public SoundEventBase? collectSound;
    public ParticleEmitter? openEffect;

    /// <summary>Not used by the code, only a note for stage designers. The content depends on <see cref="rewards"/> and <see cref="weaponTieres"/>.</summary>
    public ChestType chestType = ChestType.Weapon;

    /// <summary>Not used by the code, only a note for stage designers.</summary>
    public WeaponHeroType bonus;

    /// <summary>Not used by the code, only a note for stage designers.</summary>
    public ReferencePrice? price;

    /// <summary>Not used by the code, only a note for stage designers.</summary>
    public Requirement? requirement;

    /// <summary>Not used by the code, only a note for stage designers.</summary>
    public float jumpDelay, jumpForce;

    public bool IsOpened { get; private set; }

    public void OnContact(in Contact contact)
    {
        if (IsOpened || contact.Other.Object.Tag != Tags.Player || PlayerData is not { } hero) return;
        if (contact.IsRam()) hero.OnHitChestInFront();
        if (!hero.IsDead) Open();
    }

    public void Open()
    {
        if (IsOpened) return;
        IsOpened = true;
        chestAnimator?.Play(chestOpenAnimationName);
        openEffect?.Play();
        HeroServices.LevelController?.SpawnCollectedCoins(Transform.Position, Battle.GameSettings.CoinsFromChest, 1, enemy: false);
        if (rewards.Count > 0) SendToUI(Message.Reward, rewards.RandomElement(), Transform.Position, 1L, true);
        if (weaponTieres.Count > 0) SendToUI(Message.SetWeapon, weaponTieres);
        collectSound?.Play(PlayerData?.TransformPlayer.Position);
        Object.Layer = Layers.Named(OpenLayer);
    }

    /// <summary>Destroys the chest after its animation.</summary>
    /// <param name="animLenght">Seconds to wait.</param>
    public IEnumerator<Wait> ChestDestroyer(float animLenght)
    {
        yield return Wait.Seconds(animLenght);
        Object.Destroy();
    }

    protected override void OnFirstFrame()
    {
        if (!IsOpened) chestAnimator?.Play(chestIdleAnimationName);
    }
}

/// <summary>Marks a component as a chest.</summary>
public interface IChestHero;

/// <summary>Kinds of chest, as notes for stage designers. Not used by the code.</summary>
public enum ChestType
{
    None = 0, Weapon = 1, KingGift = 2, KingGiftx2 = 3, SmallGold = 4, BigGold = 5, Quest = 6, QuestSecond = 7,
    Steel = 8, Ghost = 9, Epic = 10, Uncommon = 11, Initial = 12, Rusty = 13, LevelFinal = 14, HeroWeapon = 15,
}
