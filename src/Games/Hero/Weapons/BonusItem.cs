namespace Vrex.HERO;

/// <summary>Trigger zone around the hero. Through it his weapon hits enemies, and an enemy's axe hits him.</summary>
public class BonusItem : MonoBehaviourBase, ITriggerListener
{
    const int GloatingPercent = 20;

    /// <summary>Lets the hero's weapon hit an enemy who enters, or pays for passing the mark of a friend's best run.</summary>
    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (PlayerData is not { } hero) return;
        if (other.Object.Tag == Tags.Enemy && !hero.IsDead) Clash(hero, other.Object);
        else if (other.Object.Tag == Tags.FriendIndicator) Overtake(hero, other.Transform);
    }

    static void Clash(IPlayerHero hero, SceneObject enemy)
    {
        hero.OnBonusCollidedEnemy(enemy);
        if (enemy.GetAbove<IEnemyHero>() is not { Type: EnemyTypeHero.Axe, IsAttacking: true, IsDead: false } axeman) return;
        hero.OnEnemyDidHitWithAxe();
        axeman.AskForEmotion(EnemyEmotionTypeHero.PlayerDeath, GloatingPercent);
    }

    /// <summary>Pays coins for passing the mark of a friend's best run, as many as a chest gives.</summary>
    static void Overtake(IPlayerHero hero, Transform mark)
    {
        HeroServices.LevelController?.SpawnCollectedCoins(hero.TransformPlayer.Position, Battle.GameSettings.CoinsFromChest, 1, enemy: false);
        mark.Parent?.Object.Destroy();
    }
}
