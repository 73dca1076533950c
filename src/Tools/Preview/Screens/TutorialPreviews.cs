namespace Ballclub.Tools;

/// <summary>What the coach says in some steps of the tutorial.</summary>
sealed class TutorialUIPreview
{
    public void Talk(TutorialUI box) => Open(box, 1);
    public void Gift(TutorialUI box) => Open(box, 2);
    public void Long(TutorialUI box) => Open(box, 20);
    public void Last(TutorialUI box) => Open(box, 51);

    static void Open(TutorialUI box, int step)
    {
        MadeUpClub.SignIn();
        UserInfo.Inst.SetTutorialIDX(step);
        box.Init();
        box.ApplyDesc();
    }
}
