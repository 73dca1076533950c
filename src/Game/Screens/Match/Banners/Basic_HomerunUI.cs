using Ballclub.Platform.Base;

namespace Ballclub.Vell.ZEV3.GamePlay;

/// <summary>Shows on a picture of the diamond how far the batter has run after his home run.</summary>
[Authored("the way of a home run's trot")]
public sealed class Basic_HomerunUI : HomerunUI.CHomerunUI
{
    public enum E_STEP { STEP_2, STEP_3, MAX }

    [Authored("to second, to third")] List<UICanvasGroup> lstHomerunSteps = [];

    public override void Initialize()
    {
        foreach (var step in lstHomerunSteps) step.Init();
        DeactivateAll();
    }

    public override void Callback_PlayDirection(IngameDirectionType type)
    {
        if (lstHomerunSteps.Count > (int)E_STEP.MAX) return;
        DeactivateAll();
        if (type == IngameDirectionType.HomeRun_base2) Show(E_STEP.STEP_2);
        if (type == IngameDirectionType.HomeRun_base3) Show(E_STEP.STEP_3);
    }

    void Show(E_STEP step)
    {
        if ((int)step < lstHomerunSteps.Count) lstHomerunSteps[(int)step].SetActive(true);
    }

    public void DeactivateAll()
    {
        foreach (var step in lstHomerunSteps) step.SetActive(false);
    }
}
