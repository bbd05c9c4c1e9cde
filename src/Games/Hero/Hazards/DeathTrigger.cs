namespace Vrex.HERO;

/// <summary>Notes the hero's death. Every stage has one, since he dies with his effect only while somebody listens.</summary>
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
