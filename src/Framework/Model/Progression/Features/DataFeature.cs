namespace Vrex;

/// <summary>Whether a part of the game is open, and whether the player has been told.</summary>
public class DataFeature : Data
{
    public DataFeature(string id, IReference reference) : base(id, reference) { }

    public DataFeature(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public bool Show { get; private set; }
    public bool Available { get; protected set; }

    /// <summary>Begins to announce changes of what the opening depends on. It may be called again.</summary>
    public virtual void Subscribe() { }

    public virtual bool Opened(IPayer payer) => Available;

    /// <summary>Remembers that the player has been told.</summary>
    public void SetShow()
    {
        Show = true;
        Send();
    }

    /// <summary>Opens it, whatever the amount.</summary>
    public override bool Reward(IPrice price, IPayer payer, long count)
    {
        Available = true;
        Send();
        return true;
    }

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["show"] = Show, ["available"] = Available };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        Show = dictionary.Extract<bool>("show");
        Available = dictionary.Extract<bool>("available");
    }
}
