/*
 * Plays silence to a real sound server, kills it and waits until playing fails, then does the same
 * with a second server at the same address.
 */
using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class SoundServerTests
{
    const string Program = "/usr/bin/pulseaudio";

    [Fact(Timeout = 60_000)]
    public async Task When_a_sound_server_ends_the_game_notices_it_and_uses_the_next_one()
    {
        Assert.SkipUnless(File.Exists(Program), "there is no sound server to start");
        string address = DataFolder.File("sound");
        // The loops below block their thread, so they run on another one; otherwise the timeout
        // couldn't end the test.
        await Task.Run(() =>
        {
            Assert.Null(SoundServer.Open(address));
            for (int i = 0; i < 2; i++)
            {
                using var program = Process.Start(Program, ["-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "--log-level=0", "-L", "module-null-sink", "-L", $"module-native-protocol-unix auth-anonymous=1 socket={address}"]);
                SoundServer? server;
                while ((server = SoundServer.Open(address)) == null) Thread.Sleep(50);
                var silence = new float[960];
                for (int k = 0; k < 20; k++) Assert.True(server.Play(silence));
                program.Kill();
                program.WaitForExit();
                // Some blocks may still be accepted after the server has ended, so this plays on
                // until one is refused.
                while (server.Play(silence)) { }
                server.Dispose();
            }
        }, TestContext.Current.CancellationToken);
    }
}
