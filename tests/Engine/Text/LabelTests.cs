namespace Engine.Tests;

public class LabelTests
{
    [Fact]
    public void ChangingALabelUpdatesItsLinesAtOnce()
    {
        using var play = new Play(
            ("sign.json", """{ "rect": { "size": [200, 100] }, "Label": { "text": "Harbour of the north", "style": "wood", "wrap": true, "align": "TopLeft" } }"""),
            ("styles/text/wood.json", """{ "size": 30, "color": "#7a4630", "outline": 0 }"""));
        var label = Resources.Load<Template>("sign")!.Create().Get<Label>()!;

        Assert.Equal(30 * 1.21f, label.Lines[0].Height, 0.01f);
        Assert.Equal(["Harbour of ", "the north"], label.Lines.Select((line, i) => label.Text[line.First..(i == 0 ? label.Lines[1].First : label.Text.Length)]));
        label.Text = "Harbour";
        Assert.Single(label.Lines);
        Assert.Equal(new(label.Lines[0].Width, label.Lines[0].Height), label.PreferredSize(float.PositiveInfinity));
        label.Transform.Size = new(90, 100);
        Assert.Equal(2, label.Lines.Count);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void AnUnknownTextStyleIsAnErrorWithItsLocation()
    {
        using var play = new Play(("sign.json", """{ "Label": { "style": "wod" } }"""));
        Resources.Load<Template>("sign");

        Assert.Equal("sign.json: Label.style: there is no TextStyle \"wod\" (.json).", Assert.Single(play.Errors));
    }
}
