namespace Vrex;

/// <summary>Counts what the player does in a battle, from the <see cref="Message.StatisticUpdate"/> that it is sent.</summary>
public interface IStatistics : IStatic;

/// <summary>One line of the statistics.</summary>
public class StatisticItem
{
    public string name = "Item 0";
    public StatisticParameter parameter = StatisticParameter.None;
    public float value;

    public StatisticItem() { }

    public StatisticItem(StatisticParameter parameter, float value) => (name, this.parameter, this.value) = (parameter.ToString(), parameter, value);

    public StatisticParameter Parameter => parameter;

    /// <summary>Accuracy is set as a share, and read as a percentage.</summary>
    public float Value { get => parameter == StatisticParameter.Accuracy ? value * 100 : value; set => this.value = value; }

    public string Postfix => parameter switch { StatisticParameter.Accuracy => "%", StatisticParameter.Credits => "$", _ => "" };
}

/// <summary>What is counted.</summary>
public enum StatisticParameter
{
    None = -1, Damage = 0, Time = 1, Distance = 2, Weapon = 3, Shots = 4, Hits = 5, Frags = 6, Accuracy = 7,
    Credits = 8, Experience = 9, Battles = 10, Victories = 11, Respawns = 12, Deaths = 13,
}
