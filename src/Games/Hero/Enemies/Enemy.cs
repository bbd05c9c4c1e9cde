namespace Vrex.HERO;

/// <summary>An enemy, as weapons, bombs and flags know him.</summary>
public interface IEnemyHero
{
    EnemyTypeHero Type { get; }
    bool IsAttacking { get; set; }
    bool IsDead { get; }

    void AskForEmotion(EnemyEmotionTypeHero type, int posibilityPercent);
    void Kill();
    void OnHitByPlayerWeapon(float damage);
    void OnHitByThrowingWeapon(float damage);
}

public enum EnemyTypeHero
{
    None = 0, Bomber = 1, Big = 2, Shielder = 3, Simple = 4, Sword = 5, Axe = 6, Boss1 = 7, Boss2 = 8, Boss3 = 9, Boss4 = 10, Boss5 = 11,
    Bomb = 12, Helmet = 13, BigJaw = 14, Zinger = 15, KinHelmet = 16, Spear = 17, Kamikaze = 18, Mace = 19,
}

public enum EnemyEmotionTypeHero { PlayerDeath = 0, EnemyDeath = 1, NearDeath = 2, PlayerApproaching = 3, BigPunched = 4 }
