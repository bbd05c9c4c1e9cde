namespace Vrex.HERO;

/// <summary>Remembers whether the hero has died. Every stage needs one, because the hero's death effect plays only if somebody listens.</summary>
public class DeathTrigger : MonoBehaviourBase
{
    IPlayerHero? hero;

    public bool IsPlayerDead { get; private set; }

    public void SetPlayerDeath() => IsPlayerDead = true;

    protected override void OnFirstFrame()
    {
        hero = PlayerData;
        hero?.OnPlayerDeath += SetPlayerDeath;
    }

    protected override void OnDestroyed() => hero?.OnPlayerDeath -= SetPlayerDeath;
}
