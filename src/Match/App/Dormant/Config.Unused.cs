/*
 * Keeps the game server's address and port, null until set.
 */
namespace Ballclub;

public static partial class Config
{
    public static CFG.SvrData? svrConfig { get; set; }
}
