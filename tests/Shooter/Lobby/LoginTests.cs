using static Shooter.Tests.ShooterGame;

namespace Shooter.Tests;

public sealed class LoginTests : IDisposable
{
    const string Panel = "UI/Windows/Login/Panel/", Secret = "hunter-of-berries";

    readonly ShooterGame game = new();

    public void Dispose() => game.Dispose();

    static void Write(string field, string text)
    {
        Play.Tap(Panel + field);
        Play.Type(text);
    }

    [Theory]
    [InlineData("Ann", "abc", true)]
    [InlineData("An", "abc", false)]
    [InlineData(" A  ", "abc", false)]
    [InlineData("Ann", "ab", false)]
    public void NameAndPasswordNeedThreeCharactersEach(string name, string password, bool passes)
    {
        Write("Name", name);
        Write("Password", password);
        Play.Tap(Panel + "SignIn");
        Play.Wait(0.5);

        Assert.Equal(passes ? "scenes/lobby" : "scenes/start", Scene.Name);
    }

    [Fact]
    public void ASignedInPlayerSkipsTheLoginAndHisPasswordIsInNoFileOrLog()
    {
        Play.Type("<b>Robin</b> of the wood");
        Play.Strike(Key.Enter);
        Play.Type(Secret);
        Play.Strike(Key.Enter);
        WaitForScene("scenes/lobby");
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains(Secret));

        game.Crash();

        Assert.Equal(("scenes/lobby", "<b>Robin</b> of"), (Scene.Name, Account.Login));
        Assert.Equal(RichText.Escape("<b>Robin</b> of"), TextOf("Shared/Account/Player/Name"));
        Assert.DoesNotContain(Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories), file => File.ReadAllText(file).Contains(Secret));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnUnfinishedNameDoesNotSignIn()
    {
        Play.Type("Rob");
        game.Return();
        Assert.Equal(Page.Login, CurrentPage);
    }

    [Theory]
    [InlineData(0, Secret)]
    [InlineData(1, "")]
    [InlineData(2, Secret)]
    public void ThePasswordIsRememberedOnlyWhileTheBoxIsTicked(int clicks, string shown)
    {
        Write("Password", Secret);
        for (var i = 0; i < clicks; i++) Play.Tap(Panel + "Remember");

        Tell(Message.RequestPage, Page.None);
        Tell(Message.RequestPage, Page.Login);

        Assert.Equal((shown, shown), (Play.Find(Panel + "Password/Text").Get<TextInput>()!.Text, SaveKey.Password.Get("")));
    }

    [Fact]
    public void ThePasswordCannotBeCopied()
    {
        Device.Clipboard.Text = "before";
        Write("Password", Secret);
        Play.Strike(Key.LeftControl, Key.A);
        Play.Strike(Key.LeftControl, Key.C);
        Play.Strike(Key.LeftControl, Key.X);
        Assert.Equal("before", Device.Clipboard.Text);
    }
}
