namespace Ballclub;

/// <summary>The atlases that screens share. Each value has the name of its atlas.</summary>
public enum SpriteAtlasType
{
    Common_New, InGame_New, GameMatch_New, TeamUpgrade, TeamUpgradeIcon, TeamBuff, TeamEmblem, PlayerManage, PlayerSkill,
    PlayerCardCommon, PlayerCardLegend, PlayerCardMVP, PlayerCardNormal, PlayerCardStar, PlayerTendency, PlayerTendencyIcon,
    SeasonMode, SeasonLevelIcon, Shop, ShopTab, Item, Mission, Tutorial, CampaignIcon,
}
