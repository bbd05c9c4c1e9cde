namespace Hero.Tests;

public class EndingTests
{
    [Fact]
    public void WhateverIsEarnedOrBoughtIsThereOnceHoweverTheGameEnds()
    {
        using var game = new HeroGame(stage: 4);
        game.Gold.Set(5000);
        game.BearsEachEnding(() =>
        {
            game.BeginRun();
            game.Rescue();
            Play.Wait(3);
        });
    }
}
