namespace Vrex;

/// <summary>Holds everything the player has, and saves it.</summary>
public interface IProfileCommon : IStatic, IPayer
{
    void Deserealize(Dictionary<string, object?>? dictionary);
    Dictionary<string, object?> Serialize();
    string GetJSON();
    Dictionary<string, string> GetJSONValues();
}
