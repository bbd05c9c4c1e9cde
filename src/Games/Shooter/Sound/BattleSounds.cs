namespace Vrex;

/// <summary>Plays the sounds of the match and of the player's own fight. They have no position in the level.</summary>
public class BattleSounds : DescribedBehaviour, ISubscriber
{
    /// <summary>Number of seconds at the end of a match that tick like those of the countdown.</summary>
    const int LastSeconds = 5;

    float health;

    public void Reaction(Message message, object?[] parameters)
    {
        if (SoundOf(message, parameters) is { } sound) Sounds?.Play((int)sound);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.Master, this);
    }

    /// <summary>
    /// Returns the sound for a message, or null. The UI repeats many messages of the match, so each case checks for parameters
    /// that only one sender uses.
    /// </summary>
    BattleSound? SoundOf(Message message, object?[] parameters) => message switch
    {
        Message.Timer when parameters.ContainsType<float>() => OfClock(parameters.Get<float>(0), parameters.Get<GamePhase>(0)),
        Message.GamePhase when parameters.ContainsType<int>() => OfPhase((GamePhase)parameters.Int()),
        Message.Result when parameters.ContainsType<BattleResult>() => OfResult(parameters.Get<BattleResult>(0)),
        Message.Hit when parameters.ContainsType<ColliderType>() => parameters.Get<ColliderType>(0) == ColliderType.Head ? BattleSound.Headshot : BattleSound.Hit,
        Message.ParameterChanged when parameters.Get<SettingName>(0) == SettingName.HP => OfHealth(parameters.Get<float>(0)),
        Message.WeaponChase when parameters.ContainsType<WeaponBehavior>() => BattleSound.Draw,
        Message.Kills => BattleSound.Frag,
        _ => null,
    };

    static BattleSound? OfClock(float seconds, GamePhase phase) =>
        seconds is > 0 and <= LastSeconds && phase is GamePhase.WaitingForStart or GamePhase.Game ? BattleSound.Tick : null;

    static BattleSound? OfPhase(GamePhase phase) => phase == GamePhase.Game ? BattleSound.Go : null;

    static BattleSound OfResult(BattleResult result) =>
        result switch { BattleResult.Victory => BattleSound.Win, BattleResult.Defeat => BattleSound.Loss, _ => BattleSound.Tie };

    BattleSound? OfHealth(float now)
    {
        var hurts = now < health;
        health = now;
        return hurts ? BattleSound.Hurt : null;
    }
}

/// <summary>Ids of the battle sounds.</summary>
public enum BattleSound { Empty = 113, Draw = 115, Hit = 120, Hurt = 122, Headshot = 123, Frag = 125, Tick = 160, Go = 161, Win = 162, Loss = 163, Tie = 164 }
