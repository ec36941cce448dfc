namespace Peekarium.Tests;

public sealed class WindowTests
{
    [Fact]
    public void The_start_command_leads_to_the_menu()
    {
        using var game = Play.Fresh();
        Assert.True(game.Shown("UIMenuWindow"));
        Assert.Equal(["1022 0", "1036 0", "1037 0", "1039 0", "1018 0"], game.Host.Heard.TakeLast(5));
    }
}
