namespace Engine;

/// <summary>Changes how everything on its object and below it is shown and touched.</summary>
interface ISetting
{
    Setting Change(Setting outer);
}
