using Vrex;

namespace Framework.Tests.Model.Economy;

/// <summary>Small game with prices and rewards. A test can restart it at any time.</summary>
public sealed class Market : IDisposable
{
    readonly Func<(ReferenceCollection Records, DataCollection Owned)[]> more;
    DateTime now = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
    Play? play;

    /// <param name="more">Creates additional records and the player's data for them. Called at each start. Null if there are none.</param>
    public Market(Func<(ReferenceCollection Records, DataCollection Owned)[]>? more = null)
    {
        this.more = more ?? (() => []);
        Start();
    }

    public Player Player { get; private set; } = null!;
    public Ads Ads { get; private set; } = null!;

    /// <summary>Analytics events that were sent, with their values.</summary>
    public List<(string Name, double Value)> Events { get; } = [];
    public IEnumerable<string> Errors => play!.Errors;
    public List<LogLine> Lines => play!.Lines;

    public DataResource Gold => Resource("resources.gold");
    public DataResource Gems => Resource("resources.gems");
    public DataLong Bought => Player.GetDatas<DataLongs>(ReferenceType.Longs)!.GetItem<DataLong>("longs.bought")!;
    public DataSlots Board => Player.GetDatas<DataSlots>(ReferenceType.Slots)!;
    public DataUnitsMerge Units => Player.GetDatas<DataUnitsMerge>(ReferenceType.Units)!;

    public DataResource Resource(string id) => Player.GetDatas<DataResources>(ReferenceType.Resources)!.GetItem<DataResource>(id)!;

    /// <summary>Saves, ends the game, and restarts it this many seconds later. Records and data from before must not be used afterwards.</summary>
    public void Restart(double after = 0)
    {
        var saved = Player.GetJSON();
        now = now.AddSeconds(after);
        Start();
        Player.Deserealize(JsonHelper.FromJSON(saved));
    }

    public void Dispose() => play?.Dispose();

    void Start()
    {
        play?.Dispose();
        play = new();
        Clock.SetNow(now);
        var more = this.more();
        new SceneObject("Records").Add<Records>(records => records.More = more.ToDictionary(kind => kind.Owned.ReferenceType, kind => kind.Records));
        Player = new SceneObject("Player").Add<Player>(player => player.More = [.. more.Select(kind => kind.Owned)]);
        Ads = Ads.TakeOver();
        new SceneObject("Analytics").Add<Reporter>(reporter => reporter.Events = Events);
        foreach (var collection in Player.Collections) collection.Init();
    }

    sealed class Records : ReferencesContainerBase
    {
        readonly ReferenceUnits units = new()
        {
            items =
            [
                new() { id = "units.one", Level = 1, Settings = Earning(2) },
                new() { id = "units.two", Level = 2, Settings = Earning(5), IconHidden = "two_hidden" },
            ],
        };
        readonly ReferenceSlots slots = new() { items = [new() { id = ReferenceSlots.Usual }], maxSlots = 7, maxSpawns = 5 };
        readonly ReferencePermanentBonuses bonuses = new()
        {
            items = [new() { id = "bonuses.discount", grades = { items = [new() { settings = { List = [new(SettingName.Discount, new(0.1f))] } }] } }],
        };

        public Dictionary<ReferenceType, ReferenceCollection> More { get; set; } = [];

        protected override void OnCreated()
        {
            base.OnCreated();
            resources.items =
            [
                new() { id = "resources.gold", defaultValue = 100, icon = "gold" },
                new() { id = "resources.gems", defaultValue = 10 },
                new() { id = "resources.ads" },
                new() { id = "resources.adTime" },
            ];
            longs.items = [new() { id = "longs.bought" }, new() { id = "longs.day" }];
        }

        protected override ReferenceCollection? Find(ReferenceType type) => More.GetValueOrDefault(type) ?? type switch
        {
            ReferenceType.Units => units,
            ReferenceType.Slots => slots,
            ReferenceType.PermatentBonuses => bonuses,
            _ => base.Find(type),
        };

        static Settings Earning(float gold) => new()
        {
            List = [new(SettingName.Earning, new(gold)), new(SettingName.Speed, new(1.5f))],
        };
    }

    sealed class Reporter : StaticBehaviour, IAnalytics
    {
        public List<(string, double)> Events { get; set; } = [];
        public override StaticType StaticType => StaticType.Analytics;
        public void SendEvent(string eventName, Dictionary<string, object?> data) => Events.Add((eventName, Convert.ToDouble(data["value"])));
        public void SendADS(string eventName, Dictionary<string, object?> data) { }
        public void SendPurchase(IInAppItem item) { }
    }
}
