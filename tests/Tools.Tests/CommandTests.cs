/*
 * Runs commands with options that are misspelled or would change nothing. The first word of a line
 * selects the command, the others become its Arguments, and Run must throw a UseException whose
 * message helps the user.
 */
using Ballclub.Tools;

namespace Ballclub.Tests;

public sealed class CommandTests
{
    [Theory]
    [InlineData("match --set DefaultPitcher:PitchingFatiguePenalty1=50", "changes nothing")]
    [InlineData("field 46 29 12 --runners 12", "need --men")]
    [InlineData("preview field --wether drizzle", "valid: weather")]
    [InlineData("preview StyleSheet --csae Open", "valid: case")]
    public void Options_without_an_effect_are_refused(string line, string message)
    {
        var words = line.Split(' ');
        var command = Found.All<ICommand>().Single(command => command.Name == words[0]);
        Assert.Contains(message, Assert.Throws<UseException>(() => command.Run(new Arguments(words[1..]))).Message);
    }
}
