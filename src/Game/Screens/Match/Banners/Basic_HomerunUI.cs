using Ballclub.Platform.Base;

namespace Ballclub.Vell.ZEV3.GamePlay;

/// <summary>Shows on the diamond how far he has trotted.</summary>
[Authored("the way of a home run's trot")]
public sealed class Basic_HomerunUI : HomerunUI.CHomerunUI
{
    public enum E_STEP { STEP_2, STEP_3, MAX }

    [Authored("to second, to third")] List<UICanvasGroup> lstHomrunSteps = [];

    public override void Initialize()
    {
        foreach (var step in lstHomrunSteps) step.Init();
        DeactiveAll();
    }

    public override void Callback_PlayDirection(IngameDirectionType type)
    {
        if (lstHomrunSteps.Count > (int)E_STEP.MAX) return;
        DeactiveAll();
        if (type == IngameDirectionType.HomeRun_base2) Show(E_STEP.STEP_2);
        if (type == IngameDirectionType.HomeRun_base3) Show(E_STEP.STEP_3);
    }

    void Show(E_STEP step)
    {
        if ((int)step < lstHomrunSteps.Count) lstHomrunSteps[(int)step].SetActive(true);
    }

    public void DeactiveAll()
    {
        foreach (var step in lstHomrunSteps) step.SetActive(false);
    }
}
