namespace Vrex.HERO;

/// <summary>Shows one of several pictures at random, for islands and bricks.</summary>
public class IslandSpriteRandomiser : Component
{
    /// <summary>The pictures to choose from. If empty, the template's picture stays.</summary>
    public Picture[] Sprites { get; set; } = [];

    /// <summary>Picture of a brick while it falls. Null for no change.</summary>
    public Picture? fallingView;

    public void SetRandomSprite() => Show(Sprites.RandomElement());

    public void OnFallingStart() => Show(fallingView);

    protected override void OnFirstFrame() => SetRandomSprite();

    void Show(Picture? picture)
    {
        if (picture != null) Get<Sprite>()?.Picture = picture;
    }
}

/// <summary>Replaces a sprite's picture by the one for the first season, if there is one.</summary>
public class SeasonSpriteChanger : Component
{
    public Picture? Season1Sprite { get; set; }

    public void SetSprite()
    {
        if (Season1Sprite != null) Get<Sprite>()?.Picture = Season1Sprite;
    }

    protected override void OnFirstFrame() => SetSprite();
}

/// <summary>Marks an object as a season's sun.</summary>
public class SeasonSun : Component;
