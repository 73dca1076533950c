/*
 * Joins the header of a roster, with its letter, ratings and two side buttons, to the lineup below
 * it. Apply passes one RosterSetInfo to both, then has the lineup fill its cards and draw the
 * marks of a change. Show writes the chosen side into that same object, which the lineup also
 * holds, and so the lineup's SetPlayer sees it without another Apply. Touches on cards are passed
 * up through the callbacks, which the owner sets.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A roster: its ratings, buttons for pitchers and batters, and the chosen part of the lineup.</summary>
[Authored("a roster with its lineup")]
public sealed class PlayerRosterUI : UIBase
{
    /// <summary>The header with the ratings and the two buttons.</summary>
    public sealed class SelectRosterUI
    {
        /// <summary>
        /// State numbers for the sprites and labels of the buttons; they have to agree with the
        /// order of states set up in the layout.
        /// </summary>
        const int Chosen = 0, NotChosen = 1;
        static readonly string[] badges = ["PM_BTN_POSTER_A", "PM_BTN_POSTER_B", "PM_BTN_POSTER_C"];

        [Authored("captions of the two sides")] Label[] label_Side = [];
        [Authored("the roster's letter")] UISpriteAtlas? sprite_Roster = null;
        [Authored] UISpriteAtlas? sprite_Pitcher = null;
        [Authored] UILabel? label_Pitcher = null;
        [Authored] UISpriteAtlas? sprite_Batter = null;
        [Authored] UILabel? label_Batter = null;
        [Authored] Label? label_RatingRoster = null;
        [Authored] Label? label_RatingPitcher = null;
        [Authored] Label? label_RatingBatter = null;

        public void Init()
        {
            // The captions repeat in pairs, so four labels get texts 0, 1, 0, 1.
            for (int i = 0; i < label_Side.Length; i++) UIUtil.SetText(label_Side[i], TextId.LineupSides[i % 2]);
        }

        public void Apply(RosterSetInfo setInfo)
        {
            int no = setInfo.rosterNo;
            // The unsigned comparison covers both ends: -1 becomes 4294967295 and fails, as 3
            // does, and the image name is then empty.
            UIUtil.SetSpriteImage(sprite_Roster, (uint)no < (uint)badges.Length ? badges[no] : "");
            SetButtonState(setInfo.lineupType);
            // The ratings are looked up by roster number, not taken from setInfo, so they change
            // only when Apply runs again.
            UIUtil.SetText(label_RatingRoster, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(no)));
            UIUtil.SetText(label_RatingPitcher, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterPitchers(no)));
            UIUtil.SetText(label_RatingBatter, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterBatters(no)));
        }

        /// <summary>
        /// Separate from Apply so that a switch of sides can redraw the buttons without working out
        /// the ratings again. LineupType.None leaves both buttons unchosen.
        /// </summary>
        public void SetButtonState(RosterSetInfo.LineupType type)
        {
            Set(sprite_Pitcher, label_Pitcher, type == RosterSetInfo.LineupType.Pitcher);
            Set(sprite_Batter, label_Batter, type == RosterSetInfo.LineupType.Batter);

            static void Set(UISpriteAtlas? sprite, UILabel? label, bool isChosen)
            {
                sprite?.UpdateState(isChosen ? Chosen : NotChosen, applyChild: false);
                label?.UpdateState(isChosen ? Chosen : NotChosen, applyChild: false);
            }
        }
    }

    [Authored] SelectRosterUI uiSelect = new();
    [Authored] PlayerRosterLineupUI uiLineup = null!;

    RosterSetInfo? setInfo;

    public Action? onClickRoster { get; set; }
    public Action<PlayerBase>? onClickCard { get; set; }
    public Action<int>? onClickOpenCard { get; set; }
    public Action? onClickChangeCancel { get; set; }

    public override void Init()
    {
        uiSelect.Init();
        uiLineup.Init();
        // Passes through lambdas rather than copying the delegates, so callbacks that the owner
        // sets after Init still get the touches.
        uiLineup.onClickCard = card => onClickCard?.Invoke(card);
        uiLineup.onclickOpenCard = slot => onClickOpenCard?.Invoke(slot);
        uiLineup.onClickChangeCancel = () => onClickChangeCancel?.Invoke();
    }

    public void Apply(RosterSetInfo setInfo)
    {
        this.setInfo = setInfo;
        uiSelect.Apply(setInfo);
        // The order matters: SetPlayer reads the setInfo stored here, and SetChange draws its
        // marks on cards that SetPlayer has just reset.
        uiLineup.Apply(setInfo);
        uiLineup.SetPlayer();
        uiLineup.SetChange();
    }

    public PlayerRosterCardUI getRosterPitcherCardUI(int index) => uiLineup.getRosterPitcherCardUI(index);

    [Authored] public void OnClickPitcher() => Show(RosterSetInfo.LineupType.Pitcher);
    [Authored] public void OnClickBatter() => Show(RosterSetInfo.LineupType.Batter);

    /// <summary>
    /// Shows pitchers or batters. A change that the player has started continues, but the cards of the other part aren't
    /// marked.
    /// </summary>
    void Show(RosterSetInfo.LineupType type)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Must come before SetPlayer, which reads the side from this shared object and not from an
        // argument.
        setInfo?.SetLineupType(type);
        uiSelect.SetButtonState(type);
        uiLineup.SetPlayer();
    }

    [Authored]
    public void OnClickRoster()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClickRoster?.Invoke();
    }
}
