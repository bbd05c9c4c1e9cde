namespace Vrex;

/// <summary>A row of a leaderboard.</summary>
public class DataMember : Data
{
    public DataMember(string id, IReference reference) : base(id, reference) { }

    public DataMember(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public long Place { get; set; }
    public string PlayerId { get; set; } = "";
    public string Nick { get; set; } = "";
    public override double Score { get; set; }

    /// <summary>Whether this is the player at this device.</summary>
    public bool IsMe { get; set; }
    public bool IsDead { get; set; }

    /// <summary>Carries the player's id in place of its own: a copy made from it goes by that.</summary>
    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["id"] = PlayerId,
        ["nick"] = Nick,
        ["score"] = Score,
        ["isMe"] = IsMe,
        ["place"] = Place,
        ["isDead"] = IsDead,
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        base.Deserealize(dictionary);
        PlayerId = Id;
        Nick = dictionary.Extract<string>("nick") ?? "";
        Score = dictionary.Extract<double>("score");
        IsMe = dictionary.Extract<bool>("isMe");
        Place = dictionary.Extract<long>("place");
        IsDead = dictionary.Extract<bool>("isDead");
    }
}
