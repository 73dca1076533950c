using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>The page of abilities: each with what the tendency tree and the equipment add, then pitches or positions.</summary>
[Authored("the page of a card's abilities")]
public sealed class PlayerDetailInfoGroupUI : UIBase, IState, IPlayerInfoRefresh
{
    [Authored] SceneObject cardRoot = null!;
    [Authored] PlayerDetailPitcherGroupUI pitcherGroupUI = null!;
    [Authored] PlayerDetailBatterGroupUI batterGroupUI = null!;

    public Action? onClickEnter { get; set; }

    public void Apply(PlayerBase? card)
    {
        if (card == null) return;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        pitcherGroupUI.SetActive(card.isPitcher);
        batterGroupUI.SetActive(!card.isPitcher);
        if (card.isPitcher) pitcherGroupUI.Apply(card);
        else batterGroupUI.Apply(card);
    }

    public void Refresh(PlayerInfo info) => Apply(info.playerBase);

    void IState.Enter()
    {
        SetActive(true);
        onClickEnter?.Invoke();
    }

    void IState.Execute() { }
    void IState.Exit() => SetActive(false);
}

[Authored("what a pitcher can do")]
public sealed class PlayerDetailPitcherGroupUI : UIBase
{
    static readonly PitchStatType[] columns = [PitchStatType.Velocity_Max, PitchStatType.Control, PitchStatType.BallPower, PitchStatType.Movement];

    [Authored("a row for each pitch")] PlayerStatUI[] pitchUIs = [];
    [Authored] PlayerDetailStatItemUI[] statItemUIs = [];
    [Authored("positions that he can play")] PlayerDetailPosItemUI[] posItemUIs = [];

    public void Apply(PlayerBase card)
    {
        int shown = 0;
        for (var pitch = PitchType.Pitch01; pitch < PitchType.Max && shown < pitchUIs.Length; pitch++)
        {
            if (card.GetPitchTID(pitch) < 1) continue;
            var row = pitchUIs[shown++];
            row.SetPitchInfo(pitch, card.GetPitchTID(pitch));
            for (int i = 0; i < columns.Length; i++) row.SetType(i, columns[i]);
            row.ApplyPitch(card, pitch);
        }
        for (int i = 0; i < pitchUIs.Length; i++) pitchUIs[i].SetActive(i < shown);
        foreach (var item in statItemUIs) item.Apply(card);

        shown = 0;
        for (var position = PlayerPosition.P; position <= PlayerPosition.CP && shown < posItemUIs.Length; position++)
            if (card.GetPositionStat(position) > 0) posItemUIs[shown++].Apply(position, card.GetPositionStat(position));
        for (int i = 0; i < posItemUIs.Length; i++) posItemUIs[i].SetActive(i < shown);
    }
}

[Authored("what a batter can do")]
public sealed class PlayerDetailBatterGroupUI : UIBase
{
    [Authored] Label? label_Speed = null;
    [Authored] PlayerDetailStatItemUI[] statItemUIs = [];
    [Authored] PlayerDetailBatterItemUI[] batterItemUIs = [];

    public void Apply(PlayerBase card)
    {
        foreach (var item in statItemUIs) item.Apply(card);
        foreach (var item in batterItemUIs) item.Apply(card.GetPositionStat(item.posType));
        UIUtil.SetText(label_Speed, $"{Manage.Utility.GetPlayerStatName(PlayerDetailStat.R_Speed)} {card.GetStat(PlayerDetailStat.R_Speed)}");
    }
}

/// <summary>How well a batter plays a position.</summary>
[Authored("a position with its grade")]
public sealed class PlayerDetailBatterItemUI : UIBase
{
    [Authored] Label? label_Pos = null;
    [Authored] Label? label_Grade = null;
    [Authored] public PlayerPosition posType = PlayerPosition.None;

    public void Apply(int value)
    {
        UIUtil.SetText(label_Pos, Manage.Utility.GetPositionNameENG(posType));
        if (PlayerDefinePositionGradeTBL.GetData(Math.Max(value, 0)) is not { } grade) return;
        UIUtil.SetText(label_Grade, grade.gradeName);
        UIUtil.SetColor(label_Grade, grade.gradeColorID);
    }
}

/// <summary>How well a pitcher fills a role.</summary>
[Authored("a pitcher's role with its grade")]
public sealed class PlayerDetailPosItemUI : UIBase
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Value = null;

    public void Apply(PlayerPosition position, int value)
    {
        UIUtil.SetText(label_Title, Manage.Utility.GetPositionNameENG(position));
        if (PlayerDefinePitchGradeTBL.GetDataByValue(value) is not { } grade) return;
        UIUtil.SetText(label_Value, grade.gradeStringID);
        UIUtil.SetColor(label_Value, grade.gradeColorID);
    }
}

/// <summary>An ability, split by where it comes from.</summary>
[Authored("an ability by its sources")]
public sealed class PlayerDetailStatItemUI : UIBase
{
    const uint Base = 1u << (int)PlayerBase.StatusCategory.Base, Tendency = 1u << (int)PlayerBase.StatusCategory.Tendency,
        Equipment = 1u << (int)PlayerBase.StatusCategory.Stuff | 1u << (int)PlayerBase.StatusCategory.StuffSet;

    [Authored("which ability")] public PlayerDetailStat unitStatType = PlayerDetailStat.Max;
    [Authored] PlayerStatUI? uiBaseStat = null;
    [Authored] PlayerStatUI? uiTendencyStat = null;
    [Authored] PlayerStatUI? uiStuffStat = null;

    public void Apply(PlayerBase card)
    {
        Show(uiBaseStat, Base, null);
        Show(uiTendencyStat, Tendency, Manage.Utility.GetString(1050018));
        Show(uiStuffStat, Equipment, Manage.Utility.GetString(1050018));

        void Show(PlayerStatUI? panel, uint sources, string? format)
        {
            panel?.SetType(0, unitStatType);
            panel?.ApplyStat(card.playerStatus?.GetStatUnit(sources, isNeedLimit: false), format);
        }
    }
}
