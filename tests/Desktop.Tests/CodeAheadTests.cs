using Ballclub.Desktop;

namespace Ballclub.Tests;

public sealed class CodeAheadTests
{
    // In the game, nobody would notice a failure. The picture would just stop more often.
    [Fact]
    public async Task All_methods_can_be_compiled_ahead() => await CodeAhead.CompileLater();
}
