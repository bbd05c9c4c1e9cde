namespace Vrex;

/// <summary>An improvement that a department can get.</summary>
public class ReferenceUpgrade : Reference
{
    public Settings settings = new();

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["settings"] = settings.Serialize() };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        settings = new(dictionary.Extract<Dictionary<string, object?>>("settings"));
    }
}

/// <summary>The improvements of one department.</summary>
public class ReferenceUpgrades : ReferenceList<ReferenceUpgrade>;
