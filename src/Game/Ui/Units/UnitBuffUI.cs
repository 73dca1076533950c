/*
 * Shows a team buff's tile, emblem, season and condition. Both public ways in end in
 * Apply(TeamBuffData), which stores groupType before it calls SetActiveGroup, because that method
 * decides by it whether the season may appear.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;
using Ballclub.Vell.UI;

namespace Ballclub.Unit;

/// <summary>A team buff's condition, on a tile in the club's colours.</summary>
[Authored("a team buff")]
public sealed class UnitBuffUI : UIBase
{
    [Authored] UISpriteAtlas? sprite_BG = null;
    [Authored("whose it is")] UISpriteAtlas? sprite_Emblem = null;
    [Authored("around the season that it asks for")] SceneObject? yearGroup = null;
    [Authored] Label? label_Year = null;
    [Authored("how many cards it needs")] Label? label_Condition = null;

    public GroupType groupType { get; private set; }

    public void Apply(TeamBuffInfo? info) => Apply(info?.buffData);

    public void Apply(TeamBuffData? buff)
    {
        // Without a buff the tile keeps what it showed before.
        if (buff == null) return;
        groupType = buff.groupType;
        UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.TeamBuff, TeamBuff.Utility.GetTeamBuffBGName(buff.teamGroupTID, buff.cardKind));
        if (sprite_Emblem != null && TeamGroupTBL.GetData(buff.teamGroupTID) is { } club) UIUtil.SetSpritePatchImage(sprite_Emblem, SpriteAtlasType.TeamBuff, club.smallImgName);
        UIUtil.SetActive(yearGroup, groupType == GroupType.Year);
        if (groupType == GroupType.Year) UIUtil.SetText(label_Year, NumberTexts.Of("{0}", buff.year));
        // GetConditionString counts types from 1: type 1 takes BuffConditions[0], and a type
        // outside the array gives text number 0.
        UIUtil.SetText(label_Condition, NumberTexts.Of(GetConditionString(buff.conditionType), buff.conditionValue));
        SetActiveGroup(true);
    }

    public void SetActiveGroup(bool isActive)
    {
        UIUtil.SetActive(label_Condition, isActive);
        // Only buffs of the Year group have a season, so activating another kind must not bring up
        // yearGroup.
        if (groupType == GroupType.Year) UIUtil.SetActive(yearGroup, isActive);
    }

    /// <summary>Returns the number of the text that describes the condition.</summary>
    public int GetConditionString(int type) => type > 0 && type <= TextId.BuffConditions.Length ? TextId.BuffConditions[type - 1] : 0;
}
