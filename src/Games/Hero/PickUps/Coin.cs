namespace Vrex.HERO;

/// <summary>Coin in a stage. When the hero touches it, it flies to the counter.</summary>
public class Coin : MonoBehaviourBase, ICoinHero, ITriggerListener
{
    static readonly Clamper one = new(1, 1, 1);

    public SoundEventBase? collectCoinSound;

    public void OnEntered(AnyCollider mine, AnyCollider other)
    {
        if (other.Object.Tag == Tags.Player) CollectCoin();
    }

    public void CollectCoin()
    {
        if (Object.IsBeingDestroyed) return;
        HeroServices.LevelController?.SpawnCollectedCoins(Transform.Position, one, 1, enemy: false);
        Battle.CoinsGotLong++;
        collectCoinSound?.Play(PlayerData?.TransformPlayer.Position);
        Object.Destroy();
    }
}

/// <summary>Marks a component as a coin.</summary>
public interface ICoinHero;

/// <summary>Coin with a physics body. It is thrown up, flies to a target in the world and is paid there.</summary>
public class CollectedCoin : MonoBehaviourBase
{
    const float Sideways = 5, LeastRise = 5, MostRise = 10, FastestSpin = 700;
    const float LeastPatience = 0.7f, MostPatience = 1.3f, LongestFlight = 1, NearEnough = 1;

    public SoundEventBase? coinFlySound;

    /// <summary>Object to which the coin flies. If null, it is paid where it is.</summary>
    public Transform? Target { get; set; }

    protected override void OnEnabled() => StartRoutine(Fly(Object.GetOrAdd<Body2D>(), Battle.GameSettings));

    IEnumerator<Wait> Fly(Body2D body, GameSettingsHero settings)
    {
        body.GravityScale = settings.coinGravityScale;
        body.AngularVelocity = RandomBetween(-FastestSpin, FastestSpin);
        body.Velocity = new(RandomBetween(-Sideways, Sideways), RandomBetween(LeastRise, MostRise));
        yield return Wait.Seconds(settings.timeBeforeCollectEffect * RandomBetween(LeastPatience, MostPatience));

        body.GravityScale = 0;
        body.Velocity = Vector2.Zero;
        Get<Collider2D>()?.Trigger = true;
        for (var time = 0f; time < LongestFlight && Target.IsAlive() && Math.Abs(Geometry2D.VectorBetween(Transform, Target).Y) > NearEnough;)
        {
            time += Clock.PhysicsStep;
            Transform.Position = Vector3.Lerp(Transform.Position, Target.Position, time / LongestFlight);
            yield return Wait.PhysicsStep;
        }
        coinFlySound?.Play(PlayerData?.TransformPlayer.Position);
        Battle.AddCoins(1, coinsInGame: true, withSound: false);
        Object.Destroy();
    }
}
