/*
 * Shows the pitchers or the batters of a roster and marks the cards that can take part in a
 * change. Apply only stores the RosterSetInfo; SetPlayer then fills the side that its lineupType
 * names, and SetChange draws the marks. SetPlayer has to come first, because applying a card
 * resets its selection and its dimming. SideUI holds the work that both sides share, and each
 * subclass supplies its own array of cards. Touches go from a card through the side's callbacks to
 * the properties of this class.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The cards of a lineup in their places. During a change, the cards that can be chosen are marked.</summary>
[Authored("the cards of a lineup")]
public sealed class PlayerRosterLineupUI : UIBase
{
    /// <summary>The part of the lineup with the pitchers, or the one with the batters.</summary>
    public abstract class SideUI
    {
        [Authored] SceneObject goRoot = null!;

        protected abstract PlayerRosterCardUI[] cards { get; }

        public void Init(Action<PlayerBase> onClickCard, Action<int> onClickOpen)
        {
            foreach (var card in cards)
            {
                card.Init();
                (card.onClickCard, card.onClickOpen) = (onClickCard, onClickOpen);
            }
        }

        /// <summary>
        /// Shows or hides this part. When it is hidden, the marks of new cards are removed, as the player has seen them.
        /// </summary>
        public void SetActive(bool isShown)
        {
            // Tests Active before it is changed below, so the marks go only when a visible part is
            // being hidden, not when a hidden part is hidden again.
            if (!isShown && goRoot.Active)
                foreach (var card in cards) card.RemoveNotice();
            UIUtil.SetActive(goRoot, isShown);
        }

        public void Apply(List<Roster.PlayerLineupInfo> infos)
        {
            // Matches by place, not by the order of the list: position and index give a
            // PlayerLineupIndexType, which must equal the card's slotPosition. A card without a
            // match isn't applied and keeps its content.
            foreach (var card in cards)
                if (infos.Find(info => PlayerDefineLineupPositionTBL.GetLineupType(info.position, info.index) is var place && place != PlayerLineupIndexType.Max && place == card.slotPosition) is { } info)
                    card.Apply(info);
        }

        /// <summary>Marks the card that is being changed, and those with which it can change places.</summary>
        public void SetChange(int sourceTID, Func<PlayerRosterCardUI, bool> isEnabled)
        {
            // The source is found by its player ID and marked Select; the others are marked Enable
            // or dimmed, as isEnabled says. Empty places pass through here too, but SetSelect
            // ignores them.
            foreach (var card in cards)
                if (card.playerTID == sourceTID) card.SetSelect(true, Card.SelectType.Select);
                else card.SetSelect(isEnabled(card), Card.SelectType.Enable);
        }

        public PlayerRosterCardUI this[int index] => cards[index];
    }

    public sealed class PitcherLineupUI : SideUI
    {
        [Authored] PlayerRosterCardUI[] uiPitcher = [];
        protected override PlayerRosterCardUI[] cards => uiPitcher;
    }

    public sealed class BatterLineupUI : SideUI
    {
        [Authored("starters, then the bench")] Label[] label_Group = [];
        [Authored] SceneObject? startingGroup = null;
        [Authored] UISpriteAtlas? sprite_Starting = null;
        [Authored] SceneObject? subGroup = null;
        [Authored] UISpriteAtlas? sprite_Sub = null;
        [Authored] PlayerRosterCardUI[] uiBatter = [];

        protected override PlayerRosterCardUI[] cards => uiBatter;

        public void InitTexts()
        {
            // BatterGroups needs a text for each label set in the layout.
            for (int i = 0; i < label_Group.Length; i++) UIUtil.SetText(label_Group[i], TextId.BatterGroups[i]);
        }

        public void SetActiveUI(bool isSub)
        {
            UIUtil.SetActive(startingGroup, !isSub);
            UIUtil.SetActive(subGroup, isSub);
            // State 0 is the chosen look and 1 the other, so the two buttons get opposite numbers:
            // with isSub true, the starters' button gets 1 and the bench's gets 0.
            sprite_Starting?.UpdateState(isSub ? 1 : 0, applyChild: true);
            sprite_Sub?.UpdateState(isSub ? 0 : 1, applyChild: true);
            // Reads as (i == 1) == isSub. With isSub false, label 0 gives false == false and is
            // On, and label 1 is Dim; with isSub true they swap.
            for (int i = 0; i < label_Group.Length; i++) UIUtil.SetColor(label_Group[i], i == 1 == isSub ? ColourId.On : ColourId.Dim);
        }
    }

    [Authored] PitcherLineupUI uiPitcherLineup = new();
    [Authored] BatterLineupUI uiBatterLineup = new();
    [Authored("what to do now, and a way out of the change")] SceneObject? changeGroup = null;

    RosterSetInfo? setInfo;

    public Action<PlayerBase>? onClickCard { get; set; }
    public Action<int>? onclickOpenCard { get; set; }
    public Action? onClickChangeCancel { get; set; }

    public override void Init()
    {
        // The lambdas read the properties at the time of the touch, so an owner can set or replace
        // its callbacks after Init.
        uiPitcherLineup.Init(card => onClickCard?.Invoke(card), slot => onclickOpenCard?.Invoke(slot));
        uiBatterLineup.Init(card => onClickCard?.Invoke(card), slot => onclickOpenCard?.Invoke(slot));
        uiBatterLineup.InitTexts();
    }

    public void Apply(RosterSetInfo setInfo) => this.setInfo = setInfo;
    public PlayerRosterCardUI getRosterPitcherCardUI(int index) => uiPitcherLineup[index];

    public void SetPlayer()
    {
        // Without a roster, or with lineup type None, both sides stay as they are.
        if (setInfo is not { roster: { } roster, lineupType: not RosterSetInfo.LineupType.None }) return;
        bool isPitcher = setInfo.lineupType == RosterSetInfo.LineupType.Pitcher;
        uiPitcherLineup.SetActive(isPitcher);
        uiBatterLineup.SetActive(!isPitcher);
        if (isPitcher) uiPitcherLineup.Apply(roster.GetLineupPitcherInfos());
        else
        {
            // Each refill goes back to the starters, even if the bench was shown before.
            uiBatterLineup.SetActiveUI(isSub: false);
            uiBatterLineup.Apply(roster.GetLineupBatterInfos());
        }
    }

    public void SetChange()
    {
        if (setInfo == null) return;
        // With ChangeType.None this hides the group and no card is touched; old marks are cleared
        // by SetPlayer, not here.
        UIUtil.SetActive(changeGroup, setInfo.changeType != RosterSetInfo.ChangeType.None);
        bool isPitcher = setInfo.lineupType == RosterSetInfo.LineupType.Pitcher;
        SideUI side = isPitcher ? uiPitcherLineup : uiBatterLineup;
        if (setInfo.changeType == RosterSetInfo.ChangeType.Position)
            side.SetChange(setInfo.srcPlayerTID, card => Manage.Utility.IsEnableSwapPosition(setInfo.srcPlayer, card.player));
        else if (setInfo.changeType == RosterSetInfo.ChangeType.LineupIndex && !isPitcher)
            side.SetChange(setInfo.srcPlayerTID, static card => card.player is { lineupPosition: not PlayerPosition.BENCH });
    }

    [Authored] public void OnClickStartingBatter() => ShowBatters(isSub: false);
    [Authored] public void OnClickSubBatter() => ShowBatters(isSub: true);
    [Authored] public void OnClickCancel() => onClickChangeCancel?.Invoke();

    void ShowBatters(bool isSub)
    {
        // Only the groups are switched. The cards aren't applied again, so the marks of a running
        // change stay on them.
        AppSound.PlayUISound(UIEffectSound.Select);
        uiBatterLineup.SetActiveUI(isSub);
    }
}
