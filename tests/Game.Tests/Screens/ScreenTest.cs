namespace Ballclub.Tests;

/// <summary>Screens of a player who owns nothing yet. There is no server.</summary>
public abstract class ScreenTest : GameTest, IDisposable
{
    protected ScreenTest()
    {
        AppData.Destroy();
        AppData.Initialize();
        MainUI.SettingUI();
    }

    public virtual void Dispose()
    {
        Packet.UnlockAll();
        NetworkManager.Inst.Release();
        MainUI.Destroy();
        AppData.Destroy();
        GC.SuppressFinalize(this);
    }
}
