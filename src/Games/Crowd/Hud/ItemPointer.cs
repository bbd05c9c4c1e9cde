namespace Vrex.UI;

/// <summary>Floats over a point of the town. When that is out of sight, it waits at the edge of the screen and points the way.</summary>
public abstract class ItemPointer : ItemCrowd
{
    /// <summary>Nearer to an edge than the first, it is put back: as far as the second from the left and lower one.</summary>
    public Vector2 offsetDown = new(128), offsetUp = new(128);

    /// <summary>So much of both upper corners is taken by panels, below which it stays.</summary>
    public Vector2 corners;

    /// <summary>Bears the tip, which points down while it is not turned.</summary>
    public Transform rotator = null!;

    /// <summary>It hangs on the lower left corner of a parent that fills the screen.</summary>
    /// <returns>Whether the point is in sight.</returns>
    protected bool PointAt(Vector3 point, float lift = 0)
    {
        var screen = Transform.Parent!.Size;
        var center = point.From3DToUI(MainCamera) * screen + new Vector2(0, lift);
        Vector2 place = new(Within(0), Within(1));
        if (Math.Min(place.X, screen.X - place.X) < corners.X) place.Y = Math.Min(place.Y, screen.Y - corners.Y);
        var onScreen = place == center;
        rotator.LocalAngles = new(0, 0, onScreen ? 0 : ExtensionMethods.AngleSigned(Vector3.UnitY, new(place - center, 0), Vector3.UnitZ));
        Transform.Offset = place;
        return onScreen;

        float Within(int axis) =>
            center[axis] < offsetDown[axis] ? Math.Max(center[axis], offsetUp[axis]) : Math.Min(center[axis], screen[axis] - offsetDown[axis]);
    }
}

/// <summary>The label of a crowd: who leads it, of which rank, and how many they are.</summary>
public class ItemContextPlayer : ItemPointer
{
    const float Lift = 64;

    public Label nick = null!, count = null!;
    public Image pointsBG = null!, directionalArrow = null!, rankIcon = null!;

    PlayerCrowd? player;

    public override UIItemType ItemType => UIItemType.ItemContextPlayer;

    public override void Initialize(params object?[] parameters)
    {
        player = parameters.Get<PlayerCrowd>(0)!;
        Object.Name = player.Object.Name;
        nick.Text = player.Nick;
        pointsBG.Color = directionalArrow.Color = player.Color;
        rankIcon.Show(player.Rank?.Icon);
        player.OnChange += UpdateCount;
        UpdateCount();
        OnFrame();
    }

    public void UpdateCount() => count.Text = $"{player!.Count}";

    protected override void OnFrame()
    {
        if (player.IsAlive()) nick.Object.Active = PointAt(player.Root.Position, Lift);
    }

    protected override void OnDestroyed() => player?.OnChange -= UpdateCount;
}

/// <summary>Points at the pick-up that is nearest to the player's crowd.</summary>
public class ItemNearBonus : ItemPointer
{
    const float SecondsBetweenLooks = 2;

    public Image image = null!;

    /// <summary>All that is seen of it.</summary>
    public SceneObject enabler = null!;

    BonusCrowd? currentBonus;

    public override UIItemType ItemType => UIItemType.ItemNearBonus;

    public override void Initialize(params object?[] parameters)
    {
        var player = parameters.Get<PlayerCrowd>(0);
        Repeat(SecondsBetweenLooks, () => LookAround(player.OrNone()));
    }

    protected override void OnFrame()
    {
        enabler.Active = currentBonus.IsAlive();
        if (currentBonus.IsAlive()) PointAt(currentBonus.Root.Position);
    }

    void LookAround(PlayerCrowd? player)
    {
        currentBonus = player == null ? null : ActionServices.GameManager?.GetNearBonus(player.Root.Position)?.Object.Get<BonusCrowd>();
        if (currentBonus != null) image.Picture = currentBonus.Sprite;
    }
}
