using Vrex;

namespace Framework.Tests.Model.Economy;

/// <summary>A player with a merge board, and with a bonus that makes things a tenth cheaper.</summary>
public sealed class Player : ProfileBase
{
    readonly DataUnitsMerge units = new();
    readonly DataSlots slots = new();
    readonly Discounts discounts = new();

    protected override Dictionary<string, DataCollection> GetCollections() =>
        new(base.GetCollections()) { ["units"] = units, ["slots"] = slots, ["bonuses"] = discounts };

    sealed class Discounts : DataCollection
    {
        public override ReferenceType ReferenceType => ReferenceType.PermatentBonuses;
        public override Data Create(IReference record) => new Discount(record);
        public override Data? Create(Dictionary<string, object?> dictionary) => null;
    }

    sealed class Discount(IReference record) : Data("0", record)
    {
        public override float GetBonus(SettingName settingName) => settingName == SettingName.Discount ? 0.1f : 0;
    }
}
