namespace Vrex;

/// <summary>The options of the settings screen.</summary>
public interface IOptions : IStatic
{
    float GetValue(OptionType optionItemType);

    /// <summary>Announces the value of each option of the group.</summary>
    void RequestOptions(OptionsGroupType group);
}
