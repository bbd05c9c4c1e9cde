namespace Vrex;

/// <summary>Shows an advert: over the whole screen, or as a banner.</summary>
public class AdvertView : Component
{
    public Image? picture;
    public Label? title;

    public void Show(Advert advert)
    {
        if (picture != null) picture.Picture = Resources.Load<Picture>(advert.picture);
        if (title != null) title.Text = advert.title.Translate();
    }
}
