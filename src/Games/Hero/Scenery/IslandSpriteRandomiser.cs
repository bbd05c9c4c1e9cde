namespace Vrex.HERO;

/// <summary>Gives an island or a brick one of several pictures.</summary>
public class IslandSpriteRandomiser : Component
{
    /// <summary>Without any, the picture of the template stays.</summary>
    public Picture[] Sprites { get; set; } = [];

    /// <summary>For a brick that gives way.</summary>
    public Picture? fallingView;

    public void SetRandomSprite() => Show(Sprites.RandomElement());

    public void OnFallingStart() => Show(fallingView);

    protected override void OnFirstFrame() => SetRandomSprite();

    void Show(Picture? picture)
    {
        if (picture != null) Get<Sprite>()?.Picture = picture;
    }
}

/// <summary>Gives a piece of scenery its picture of the first season, if it has one.</summary>
public class SeasonSpriteChanger : Component
{
    public Picture? Season1Sprite { get; set; }

    public void SetSprite()
    {
        if (Season1Sprite != null) Get<Sprite>()?.Picture = Season1Sprite;
    }

    protected override void OnFirstFrame() => SetSprite();
}

/// <summary>Marks a season's sun.</summary>
public class SeasonSun : Component;
