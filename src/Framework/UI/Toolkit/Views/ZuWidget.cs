using System.Globalization;
using Vrex;

namespace ZuTools;

/// <summary>An image or label of a view. It has the name of its object.</summary>
public class ZuWidget
{
    const float UsualTime = 0.5f;

    /// <summary>The image, or null if the widget is a label.</summary>
    public Image? image;

    /// <summary>The label, or null if the widget is an image.</summary>
    public Label? text;

    string? key;

    public ZuWidget() { }
    public ZuWidget(Image image) => this.image = image;
    public ZuWidget(Label text) => this.text = text;

    public Widget? Widget => image ?? (Widget?)text;
    public bool IsImage => image != null;
    public bool IsText => text != null;
    public string Name => Widget.GetName();
    public Transform Transform => Widget!.Transform;
    internal ZuTweenable Target => field ??= new(Transform, Widget);

    /// <summary>How the owner of the view animates changes of this widget's value. The widget doesn't animate by itself.</summary>
    public WidgetAnimation Anim { get; set; }

    /// <summary>Setting for the owner of the view, who animates the value. The widget itself doesn't use it.</summary>
    public bool AlwaysAnimate { get; set; }

    /// <summary>Speed of the value's animation, as an alternative to <see cref="Time"/>. The owner of the view decides the unit.</summary>
    public int Speed { get; set; }

    /// <summary>Duration of the value's animation in seconds. Half a second if neither this nor <see cref="Speed"/> is set.</summary>
    public float Time { get => field == 0 && Speed == 0 ? field = UsualTime : field; set; }

    /// <summary>Value that <see cref="Fill"/> is to reach. The owner of the view animates it.</summary>
    public float NextFill { get; private set; }

    /// <summary>Key of the label's text. If none was set, the text that the label shows.</summary>
    public string Key { get => string.IsNullOrEmpty(key) ? key = TextValue : key; set => key = value; }
    public string TextValue => text?.Text ?? "component is not of type Text";

    /// <summary>Number shown by the label.</summary>
    public int ValueIncrement
    {
        get;
        set
        {
            field = value;
            SetTextDirect(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Part of the image that is shown, from 0 to 1. Only for images that can be filled partly.</summary>
    public float Fill
    {
        get => image is { Fill: not FillKind.None } ? image.Amount : 0;
        set
        {
            if (image is { Fill: not FillKind.None }) image.Amount = value;
            else if (image != null) Refuse("fill {0} on an image of kind {1}: {2}", value, image.Fill, Name);
            else Refuse("fill {0} on a label: {1}", value, Name);
        }
    }

    /// <summary>Stores the fill value that the owner of the view will animate to.</summary>
    public void SetFill(float fill) => NextFill = fill;

    /// <summary>Stores a text key for the owner of the view. The label still shows the same text: use <see cref="SetTextDirect"/> to change it.</summary>
    public void SetText(string text)
    {
        if (IsText) key = text;
        else Refuse("text '{0}' on an image: {1}", text, Name);
    }

    /// <summary>Sets the text that the label shows.</summary>
    public void SetTextDirect(string text) => this.text?.Text = text;

    public void SetImage(Picture? picture, bool setNativeSize)
    {
        if (image == null)
        {
            Refuse("picture {0} on a label: {1}", picture?.Name, Name);
            return;
        }
        image.Picture = picture;
        if (setNativeSize) image.ResizeToPicture();
    }

    /// <summary>Shows a picture from the bytes of an image file.</summary>
    public void SetImage(byte[] bytes, bool setNativeSize) => SetImage(Picture.FromImage(bytes), setNativeSize);

    static void Refuse(string format, params object?[] args) => ZuDebug.Warning(DebugType.Widget, format, args);

    public Vector2 Size { get => Transform.ExtraSize; set => SetSize(value, relative: false); }

    /// <summary>Position in the parent when read. When set, the offset from the anchors.</summary>
    public Vector3 Position { get => Transform.LocalPosition; set => SetPos(new(value.X, value.Y), relative: false); }
    public Vector3 Scale { get => Transform.LocalScale; set => SetScale(new(value.X, value.Y), relative: false); }

    /// <summary>Angles in degrees: in the world when read, relative to the parent when set.</summary>
    public Vector3 Rotation { get => Transform.WorldAngles; set => SetRot(value, relative: false); }
    public Color Color { get => Widget!.Color; set => SetColor(value, withAlpha: true); }
    public float Alpha { get => Color.A; set => SetColor(Color with { A = value }, withAlpha: true); }

    public void SetSize(Vector2 size, bool relative) =>
        Transform.ExtraSize = Vector2.Max(Vector2.Zero, relative ? Transform.ExtraSize + size : size);

    public void SetPos(Vector2 pos, bool relative) => Transform.Offset3 = new(relative ? Transform.Offset + pos : pos, 0);
    public void SetXPos(float x, bool relative) => SetPos(new(relative ? Transform.Offset.X + x : x, Transform.Offset.Y), relative: false);
    public void SetYPos(float y, bool relative) => SetPos(new(Transform.Offset.X, relative ? Transform.Offset.Y + y : y), relative: false);

    public void SetScale(Vector2 scale, bool relative)
    {
        if (relative) scale += new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);
        Transform.LocalScale = new(Vector2.Max(Vector2.Zero, scale), 1);
    }

    public void SetRot(Vector3 rot, bool relative) => Transform.LocalAngles = relative ? Transform.WorldAngles + rot : rot;
    public void SetColor(Color color, bool withAlpha) => Widget!.Color = withAlpha ? color : color with { A = Color.A };
}

/// <summary>How a widget animates a change of its value.</summary>
public enum WidgetAnimation
{
    None = 0,
    Typing = 1,
    Alpha = 2,
    Scale = 3,
    Rotation = 4,
    ValueIncrement = 5,
    Fill = 6,
}

/// <summary>What a new animation does to those already running: queue up behind them, play beside them, or end cyclic ones.</summary>
public enum Superposition { Stack = 0, Merge = 1, Break = 2 }
