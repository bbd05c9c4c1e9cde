namespace Vrex.CROWD;

/// <summary>Lies in the town until a leader runs into it. The kinds say what his crowd gets.</summary>
public class BonusCrowd : MonoBehaviourGangs, IBonus
{
    /// <summary>Seconds of the timed effect.</summary>
    public float duration = 10;

    /// <summary>The kind of timed effect, and the word by which a special day forbids the pick-up.</summary>
    public string Type { get; set; } = TimeBonusX2.Name;
    public Picture? Sprite { get; set; }

    /// <summary>Where the pointer on the screen aims.</summary>
    public Transform? root;

    /// <summary>As it is taken, and on the leader while the effect lasts; -1 is none.</summary>
    public int getSound = -1, getEffect = -1, permanentEffect = -1;

    /// <summary>The day on which it is stronger, by its <see cref="SettingName.Count"/>.</summary>
    public GameEventProcessor? eventProcessor;

    /// <summary>The key of what the player is told.</summary>
    public string descriptionKey = "";

    public Transform Root => root ?? Transform;
    public virtual float K => eventProcessor?.ValueOf(SettingName.Count) ?? 1;

    /// <param name="taker">The leader.</param>
    public virtual void Get(ColliderInfoCrowd taker)
    {
        GameManager?.RemoveBonus(Object);
        // Switched off, it meets no second leader in this frame.
        Object.Active = false;
        Object.Destroy();
        Effects?.Play(getEffect, Transform.Position, Quaternion.Identity);
        if (!taker.Player!.IsMine) return;
        if (getSound != -1) Sounds?.Play(getSound);
        ShowNotice(Page.Congratulation, descriptionKey, Color.White, NoticeSeconds, getSound);
    }

    protected void Raise(ColliderInfoCrowd taker, float raised, float usual) =>
        taker.Player!.StartBonus(Type, duration, raised * K, usual, Sprite, permanentEffect);
}

/// <summary>Makes the crowd faster.</summary>
public class BonusSpeed : BonusCrowd
{
    public float speed = 20, defaultSpeed = 10;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        Raise(taker, speed, defaultSpeed);
    }
}

/// <summary>Widens the circle in which strollers join.</summary>
public class BonusRadius : BonusCrowd
{
    public float radius = 16, defaultRadius = 8;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        Raise(taker, radius, defaultRadius);
    }
}

/// <summary>Widens it much more.</summary>
public class BonusMagnet : BonusRadius
{
    public BonusMagnet() => radius = 24;
}

/// <summary>Starts an effect that has no values of its own.</summary>
public class BonusUniversal : BonusCrowd
{
    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        taker.Player!.StartBonus(Type, duration, Sprite, permanentEffect);
    }
}

/// <summary>Lets strollers appear where it lay.</summary>
public class BonusPlus10 : BonusCrowd
{
    public int count = 10;

    public override void Get(ColliderInfoCrowd taker)
    {
        base.Get(taker);
        ActionServices.AIDispacther?.SpawnBots(Transform.Position, (int)(count * K));
    }
}

/// <summary>Pays the player. A bot only takes it away.</summary>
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

/// <summary>A pick-up of some kind.</summary>
public interface IBonus
{
    string Type { get; }
}
