/*
 * Executable drops the ".dll" from the path it gets and returns the program beside it, having
 * given back the execute permission; Windows has no such bits to test.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class OwnProgramTests
{
    [Fact]
    public void A_program_from_a_zip_file_that_lost_its_permission_to_run_gets_it_back()
    {
        if (OperatingSystem.IsWindows()) return;
        string file = DataFolder.File("unzipped");
        File.WriteAllText(file, "");
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        Assert.Equal(file, OwnProgram.Executable(file + ".dll"));
        Assert.True(File.GetUnixFileMode(file).HasFlag(UnixFileMode.UserExecute));
    }
}
