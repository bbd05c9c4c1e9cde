using static Vrex.Ease;
using static Vrex.ExtensionMethods;

namespace Vrex.UI.FARM;

// Animations of things that jump and fly from the plot.
public partial class ItemSlot
{
    /// <summary>Time scale that gives an animation its normal speed while the sun shines, which triples the speed of all animations.</summary>
    const float PaceUnderSun = 0.33f;

    /// <summary>Plants that are hopping.</summary>
    readonly List<PlantPair> animatingPairs = [];

    /// <summary>Time scale that gives an animation its normal speed in the current weather.</summary>
    float Pace => Farm.IsBonusSunActive ? PaceUnderSun : 1;

    /// <summary>Lets experience fly from the plot to its display.</summary>
    public void SpawnExp() => SendToUI(Message.ExpCollected, expIcon, this);

    /// <summary>Lets a box jump from the plot.</summary>
    public void SpawnBox()
    {
        var thing = box.Transform;
        thing.Offset = Vector2.Zero;
        box.Color = Color.White;
        box.Object.Active = true;
        Tween.MoveX(thing, Aside(50), 0.4f, Linear).WithTimeScale(Pace);
        Tween.MoveY(thing, 100 + GetRandom(100), 0.2f, OutSine).WithTimeScale(Pace);
        Tween.MoveY(thing, GetRandom(100, true), 0.2f, InSine).WithDelay(0.2f).WithTimeScale(Pace);
        Tween.Fade(box, 0, 0.1f, OutSine).WithDelay(2.4f).WithTimeScale(Pace);
    }

    /// <summary>Lets the coin over the plot hop until it is collected.</summary>
    public void LaunchIconAnimation()
    {
        if (coin.Object.Active) return;
        var thing = coin.Transform;
        Tweener!.Kill(coinAnimationID);
        thing.Offset = thing.Offset with { Y = coinYPosition };
        coin.Object.Active = true;
        coinAnimationID = Tween.Loop(Tween.MoveY(thing, coinYPosition + 20, 0.2f, OutQuart), Tween.MoveY(thing, coinYPosition, 0.2f, OutBounce)).Id;
        Tweener.AppendInterval(coinAnimationID, 1);
    }

    /// <summary>Plays the plant's animation for collected gold.</summary>
    public void CollectAnimation()
    {
        var kind = Plant.icon.Contains("animal") ? HarvestType.JumpRandom : Plant.harvestType;
        if (kind == HarvestType.JumpRandom && animations.Items.Except(animatingPairs).RandomElement() is { } pair) Hop(pair);
        if (kind == HarvestType.Clone && animations.Items.Count > 0) Toss(animations.Items[0].plant);
    }

    /// <summary>Sends one copy of the plant to the cart.</summary>
    public void HarvestAnimation()
    {
        if (animations.Items.GetAtRandom(remove: true) is not { } pair) return;
        Sounds?.Play(soundCartHarvest);
        SendToUI(Message.HarvestAnimation, pair);
        SendToUI(Message.SlotHarvested, dataSlot.Reference.group, this, animations.Items.Count == 0);
    }

    void Hop(PlantPair pair)
    {
        var (plant, shadow) = (pair.plant.Transform, pair.shadow.Transform);
        var height = plant.Offset.Y;
        var size = shadow.LocalScale;
        var darkness = pair.shadow.Color.A;
        animatingPairs.Add(pair);
        Tween.MoveY(plant, height + 80 + GetRandom(50), 0.2f, OutSine).WithTimeScale(Pace);
        Tween.MoveY(plant, height, 0.2f, InSine).WithDelay(0.2f).WithTimeScale(Pace).OnComplete(() => animatingPairs.Remove(pair));
        Tween.Fade(pair.shadow, 0.1f, 0.1f, OutSine).WithTimeScale(Pace);
        Tween.Fade(pair.shadow, darkness, 0.1f, InSine).WithDelay(0.3f).WithTimeScale(Pace);
        Tween.Scale(shadow, size * new Vector3(1.5f, 1.5f, 1), 0.2f, OutSine).WithTimeScale(Pace);
        Tween.Scale(shadow, size, 0.2f, InSine).WithDelay(0.2f).WithTimeScale(Pace);
    }

    void Toss(Image plant)
    {
        var copy = plant.CopyTo(harvestParent);
        var size = 0.8f * (float)Plant.seedsScale;
        copy.Pivot = new(0.5f);
        copy.Offset = new(0, 100);
        copy.LocalScale = new(size, size, 1);
        copy.SiblingIndex = int.MaxValue;
        Tween.Turn(copy, GetNegative_50x50(60 + GetRandom(120)), 0.8f, Linear).WithTimeScale(Pace);
        Tween.MoveX(copy, Aside(200), 0.8f, Linear).WithTimeScale(Pace);
        Tween.MoveY(copy, 300 + GetRandom(100), 0.4f, OutSine).WithTimeScale(Pace);
        Tween.Fade(copy.Object.Get<Image>()!, 0, 0.2f, OutSine).WithDelay(0.5f).WithTimeScale(Pace);
        Tween.MoveY(copy, GetRandom(100, true), 0.4f, InSine).WithDelay(0.4f).WithTimeScale(Pace).OnComplete(() => copy.Object.Destroy());
    }

    /// <summary>Returns a random distance to the left or the right, up to the spread. Half of all distances are 100 longer.</summary>
    static int Aside(int spread) => GetNegative_50x50(GetRandom(spread) + (_50x50() ? 100 : 0));
}
