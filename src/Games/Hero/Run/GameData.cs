namespace Vrex.HERO;

/// <summary>Settings of the scene for camera, distant scenery and achievements.</summary>
public class GameData : Component
{
    static GameData? instance;

    public CameraData Camera { get; set; } = new();
    public ParalaxObjectsData Paralax { get; set; } = new();
    public AchievementsData Achievements { get; set; } = new();

    public static GameData? Instance
    {
        get
        {
            instance = instance.AliveOrNull() ?? Scene.FindComponent<GameData>();
            if (instance == null) Log.Error("No object of type GameData found");
            return instance;
        }
    }
}
