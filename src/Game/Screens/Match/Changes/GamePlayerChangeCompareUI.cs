/*
 * Sets the outgoing player beside the incoming one and marks, ability by ability, who is better.
 * Apply stores the shared change cache and redraws; its owner later edits that cache and calls
 * Refresh, which reads both players from it again. The outgoing player's lineup position picks the
 * list of abilities, and a look index picks the colour, size and arrow of each number.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Compares the player who leaves with the one who comes in: cards, ten abilities and skills.</summary>
[Authored("compares two players")]
public sealed class GamePlayerChangeCompareUI : UIBase
{
    /// <summary>
    /// These index both arrows and looks, so the order of all three must agree.
    /// </summary>
    const int Higher = 0, Lower = 1, Same = 2;
    static readonly string[] arrows = ["INGAME_C_UP", "INGAME_C_DOWN", "INGAME_C_TIE"];
    static readonly (int Size, int Colour)[] looks = [(27, ColourId.ReadyMark), (23, ColourId.Passed), (23, ColourId.Dim)];

    static readonly PlayerDetailStat[] fielding = [PlayerDetailStat.D_Stability, PlayerDetailStat.D_Agility, PlayerDetailStat.D_ThrowPower, PlayerDetailStat.D_ThrowBalance];
    static readonly PlayerDetailStat[] ofFielder =
    [
        PlayerDetailStat.B_ContactHit, PlayerDetailStat.B_BatControl, PlayerDetailStat.B_Impact, PlayerDetailStat.B_FollowSwing,
        PlayerDetailStat.R_RunningSense, PlayerDetailStat.R_StealSense, .. fielding,
    ];
    static readonly PlayerDetailStat[] ofPitcher =
    [
        PlayerDetailStat.P_Control, PlayerDetailStat.P_BallPower, PlayerDetailStat.P_Movement, PlayerDetailStat.P_VelocityMax,
        PlayerDetailStat.P_Stamina, PlayerDetailStat.P_Mental, .. fielding,
    ];

    [Authored] Label[] label_StatNames = [], label_OutStats = [], label_InStats = [];
    [Authored] Image[] sprite_OutCompare = [], sprite_InCompare = [];
    [Authored] PlayerSkillItemUI[] outSkills = [], inSkills = [];
    [Authored] CardGroup? ui_OutCard = null, ui_InCard = null;

    SpriteAtlas? atlas;
    MatchUI.ChangeCache? cache;

    /// <summary>
    /// Worked out anew on each read, so an edit of the cache counts at the next Refresh. It is null
    /// if the chosen player is missing or not valid.
    /// </summary>
    Match.Player? outgoing => cache?.srcData is { isValid: true } data ? data.player : null;
    Match.Player? incoming => cache?.dstData is { isValid: true } data ? data.player : null;

    public void Apply(MatchUI.ChangeCache? cache)
    {
        this.cache = cache;
        if (cache != null) Refresh();
    }

    public void Refresh()
    {
        ui_OutCard?.Apply(outgoing);
        ui_InCard?.Apply(incoming);
        ApplyCompare();
        ApplySkills(outSkills, outgoing);
        ApplySkills(inSkills, incoming);
    }

    void ApplyCompare()
    {
        // A player here proves that the cache and its srcData exist, so the position lookup below
        // needs no null check.
        if (outgoing is not { } player) return;
        atlas ??= Manage.Utility.GetSpriteAtlas(SpriteAtlasType.GameMatch_New);
        var stats = cache!.srcData!.lineupData.IsPitcherPosition() ? ofPitcher : ofFielder;
        // Stops at the shorter of abilities and name labels. The value labels and arrows aren't
        // checked, so they need an entry for each row reached.
        for (int i = 0; i < stats.Length && i < label_StatNames.Length; i++)
        {
            UIUtil.SetText(label_StatNames[i], Manage.Utility.GetPlayerStatName(stats[i]));
            // Without an incoming player the value is 0, which switches the comparison off.
            ApplyCompareStat(i, player.playerAttribute.GetStat(stats[i], false), incoming?.playerAttribute.GetStat(stats[i], false) ?? 0);
        }
    }

    /// <summary>Compares an ability. If <paramref name="inValue"/> is 0, nobody is chosen to come in yet.</summary>
    void ApplyCompareStat(int row, int outValue, int inValue)
    {
        bool isCompared = inValue != 0;
        UIUtil.SetActive(sprite_OutCompare[row], isCompared);
        UIUtil.SetActive(sprite_InCompare[row], isCompared);
        UIUtil.SetActive(label_InStats[row], isCompared);
        int look = !isCompared || outValue == inValue ? Same : outValue > inValue ? Higher : Lower;
        SetText(label_OutStats[row], outValue, look);
        if (!isCompared) return;
        // The other side gets the opposite look: 1 - 0 = 1 and 1 - 1 = 0. Same is kept apart, as 1
        // - 2 would fall outside the arrays. With 70 going out and 65 coming in, look is 0 and
        // other is 1: the 70 gets size 27 and the up arrow, the 65 size 23 and the down arrow.
        int other = look == Same ? Same : Lower - look;
        SetText(label_InStats[row], inValue, other);
        UIUtil.SetImage(sprite_OutCompare[row], atlas, arrows[look], isNativeSize: true);
        UIUtil.SetImage(sprite_InCompare[row], atlas, arrows[other], isNativeSize: true);
    }

    static void SetText(Label text, int value, int look)
    {
        UIUtil.SetText(text, NumberTexts.Of(value));
        UIUtil.SetColor(text, looks[look].Colour);
        text.FontSize = looks[look].Size;
    }

    /// <summary>Shows a player's skills. Each one has its fixed place, so there is a gap for a skill that he hasn't learned.</summary>
    static void ApplySkills(PlayerSkillItemUI[] items, Match.Player? player)
    {
        var skills = player?.playerBase.playerSkill?.lstPlayerSkill;
        for (int i = 0; i < items.Length; i++)
        {
            // No player, no skill data or a list that is too short hides the place.
            bool isShown = skills != null && i < skills.Count && skills[i].isValid;
            items[i].SetActive(isShown);
            if (isShown) items[i].Apply(skills![i]);
        }
    }

    /// <summary>A player's card, or an empty place.</summary>
    public sealed class CardGroup
    {
        [Authored] SceneObject? go_Empty = null, go_CardGroup = null;

        public void Apply(Match.Player? player)
        {
            UIUtil.SetActive(go_Empty, player == null);
            UIUtil.SetActive(go_CardGroup, player != null);
            if (player != null) ClubArt.ShowCard(go_CardGroup, player.playerBase)?.SetRaycast(false);
        }
    }
}
