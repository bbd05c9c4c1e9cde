namespace Vrex.CROWD;

/// <summary>Pick-up that lies in the town until a leader touches it. Subclasses decide what the leader's crowd gets.</summary>
public class BonusCrowd : MonoBehaviourGangs, IBonus
{
    /// <summary>Duration of the timed effect in seconds.</summary>
    public float duration = 10;

    /// <summary>Kind of the timed effect. Special days also exclude pick-ups by this name.</summary>
    public string Type { get; set; } = TimeBonusX2.Name;

    /// <summary>Picture shown on the pointer to the pick-up, and while its effect lasts.</summary>
    public Picture? Sprite { get; set; }

    /// <summary>Point to which the on-screen pointer points. Null for the pick-up itself.</summary>
    public Transform? root;

    /// <summary>Id of the sound on pick-up, or -1 for none.</summary>
    public int getSound = -1;

    /// <summary>Id of the visual effect on pick-up, or -1 for none.</summary>
    public int getEffect = -1;

    /// <summary>Id of the visual effect on the leader while the bonus lasts, or -1 for none.</summary>
    public int permanentEffect = -1;

    /// <summary>Special day on which the bonus is stronger, by a factor from <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor? eventProcessor;

    /// <summary>Text key of the notice that the player sees on pick-up.</summary>
    public string descriptionKey = "";

    public Transform Root => root ?? Transform;

    /// <summary>Factor for the bonus's strength, 1 unless a special day changes it.</summary>
    public virtual float K => eventProcessor?.ValueOf(SettingName.Count) ?? 1;

    /// <summary>Gives the bonus to a crowd and removes the pick-up.</summary>
    /// <param name="taker">The crowd's leader.</param>
    public virtual void Get(ColliderInfoCrowd taker)
    {
        GameManager?.RemoveBonus(Object);
        // Deactivated at once, so that no second leader can take it in the same frame.
        Object.Active = false;
        Object.Destroy();
        Effects?.Play(getEffect, Transform.Position, Quaternion.Identity);
        if (!taker.Player!.IsMine) return;
        if (getSound != -1) Sounds?.Play(getSound);
        ShowNotice(Page.Congratulation, descriptionKey, Color.White, NoticeSeconds, getSound);
    }

    /// <summary>Starts a timed effect that raises a value, and later sets it back to the usual one.</summary>
    protected void Raise(ColliderInfoCrowd taker, float raised, float usual) =>
        taker.Player!.StartBonus(Type, duration, raised * K, usual, Sprite, permanentEffect);
}

/// <summary>Pick-up that makes the crowd faster for a while.</summary>
public class BonusSpeed : BonusCrowd
{
    /// <summary>Speed of the crowd in metres per second, during the effect and afterwards.</summary>
    public float speed = 20, defaultSpeed = 10;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        Raise(taker, speed, defaultSpeed);
    }
}

/// <summary>Pick-up that widens the circle in which strollers join, for a while.</summary>
public class BonusRadius : BonusCrowd
{
    /// <summary>Radius of the circle in metres, during the effect and afterwards.</summary>
    public float radius = 16, defaultRadius = 8;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        Raise(taker, radius, defaultRadius);
    }
}

/// <summary>Pick-up that widens the recruiting circle even more than <see cref="BonusRadius"/>.</summary>
public class BonusMagnet : BonusRadius
{
    public BonusMagnet() => radius = 24;
}

/// <summary>Pick-up that starts a timed effect without values of its own, such as the shield.</summary>
public class BonusUniversal : BonusCrowd
{
    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        taker.Player!.StartBonus(Type, duration, Sprite, permanentEffect);
    }
}

/// <summary>Pick-up that makes strollers appear around it.</summary>
public class BonusPlus10 : BonusCrowd
{
    /// <summary>Number of strollers.</summary>
    public int count = 10;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        ActionServices.AIDispacther?.SpawnBots(Transform.Position, (int)(count * K));
    }
}

/// <summary>Pick-up that gives the player a reward. A bot gets nothing for it.</summary>
public class BonusReward : BonusCrowd
{
    public ReferenceRewardUniversal reward = new();

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        if (!taker.Player!.IsMine || Payer is not { } payer) return;
        var paid = reward.Clone();
        paid.amount *= K;
        paid.Get(payer);
    }
}

/// <summary>A pick-up with a name for its kind.</summary>
public interface IBonus
{
    /// <summary>Name of the kind, by which special days exclude pick-ups.</summary>
    string Type { get; }
}
