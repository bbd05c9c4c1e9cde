/*
 * Gives BearsEachEnding a way to win: Begin opens the level and Shepherd.Wins plays it, without
 * traffic and with 5000 money.
 */
namespace Rescue.Tests;

public class EndingTests
{
    [Fact]
    public void WhateverIsEarnedOrBoughtIsThereOnceHoweverTheGameEnds()
    {
        using var game = new RescueGame(RescueGame.NoTraffic);
        game.Resource("money").Set(5000);
        game.BearsEachEnding(() =>
        {
            RescueGame.Begin();
            Shepherd.Wins();
        });
    }
}
