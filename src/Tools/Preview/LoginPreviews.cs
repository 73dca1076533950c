/*
 * Puts the intro and the sign-in screen into fixed states for a preview, one per public method.
 * The sign-in states share Begin, which initialises the screen and shows a text, and then add what
 * sets them apart.
 */
namespace Ballclub.Tools;

/// <summary>The intro of the first start, during its second clip.</summary>
sealed class LogoSceneUIPreview
{
    public void Clubs(LogoSceneUI film)
    {
        film.Init();
        film.Object.Get<Platform.Canvas.ClipPlayer>()!.Play("clubs");
    }
}

/// <summary>The sign-in in each of its states.</summary>
sealed class LoginSceneUIPreview
{
    /// <summary>
    /// Switches the login off, so a state that needs it must switch it on afterwards, as SignsIn
    /// does.
    /// </summary>
    static void Begin(LoginSceneUI screen, int step)
    {
        screen.Init();
        screen.Apply("1.0.0");
        screen.ActiveLogin(false);
        screen.UpdateText(Manage.Utility.GetString(step));
    }

    public void Waits(LoginSceneUI screen) => Begin(screen, 999002);

    public void Loads(LoginSceneUI screen)
    {
        Begin(screen, 999007);
        screen.UpdateProgress(0.425f);
    }

    public void Downloads(LoginSceneUI screen)
    {
        Begin(screen, 999006);
        screen.UpdateProgress(0.42f);
    }

    public void SignsIn(LoginSceneUI screen)
    {
        Begin(screen, 999003);
        screen.ActiveLogin(true);
    }

    public void HasNoTeam(LoginSceneUI screen)
    {
        Begin(screen, 999008);
        screen.ActiveGameStart(true);
    }
}
