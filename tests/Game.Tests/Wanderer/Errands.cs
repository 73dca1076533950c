using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Tours;

namespace Ballclub.Tests;

/// <summary>
/// Ways to pages that a player hardly ever reaches by pressing anything at random. He knows the steps, but
/// still presses other things on the way.
/// </summary>
sealed class Errands(HeadlessHost host, Chance chance, Hands hands)
{
    /// <summary>The steps of each way, with the last one first. A star stands for the number of any of several similar controls.</summary>
    static readonly string[][] all =
    [
        ["StuffBoxUI.OnClickEquip", "StuffBoxUI.itemPrefab[*]", "StuffToolTipUI.OnChangeEquip", "PlayerDetailBoxUI.stuffs[*].box", "PlayerDetailBoxUI.OnClickEquip", "PlayerInfoBoxUI.OnClickDetail", "PlayerManagementBoxUI.uiBatter[*]", "PlayerManagementBoxUI.uiPitcher[*]", .. players],
        ["StuffInvenResolveBoxUI.OnClickOK", "StuffToolTipUI.OnClickUnEquip", "StuffManagerBoxUI.itemPrefab[*]", "PlayerManagementBoxUI.OnClickMenu Equip", .. players],
        ["PlayerConvertBoxUI.OnConvertOK", "PlayerDetailBoxUI.OnClickOpenConvert", "PlayerInvenBoxUI.content.itemPrefab[*].card", "PlayerManagementBoxUI.OnClickMenu Inven", .. players],
        ["JokerOpenBoxUI.stage", "JokerConfirmBoxUI.OnClickOK", "JokerSelectBoxUI.itemPrefab[*]", "ItemInvenBoxUI.itemPrefab[*]", "ItemInvenBoxUI.btnUse", "ItemInvenBoxUI.categoryRoot.categoryPrefab[*]", "MainBottomUI.btnItems", "MainBottomUI.OnToggleMenuOpen"],
        ["AccelProgressBoxUI.OnClickAccel", "TeamBuffProgressBoxUI.OnClickComplete", "TeamBuffProgressBoxUI.OnClickAccel", "TeamBuffItemUI.progressGroup", "TeamBuffGroupUI.progressGroup", "TeamBuffDevelopBoxUI.OnClickDevelop", "TeamBuffBoxUI.item*", "TeamBuffBoxUI.uiGroups[*]", "TeamDeckSelectBoxUI.door[*]", "TeamManagementBoxUI.OnClickTeamBuff", "MainTopUI.OnClickAccount"],
        ["AccelProgressBoxUI.OnClickAccel", "TeamUpgradeDevelopBoxUI.OnClickDevelop", "TeamUpgradeItemUI.go_Developing", "TeamUpgradeBoxUI.lstItem[*]", "TeamManagementBoxUI.OnClickTeamUpgrade", "MainTopUI.OnClickAccount"],
        ["MessageCostBoxUI.OnUseCash", "PvpMatchingSceneUI.OnClickReroll", "PvpMatchLobbySceneUI.OnClickMating", "LobbySceneUI.OnClickVersus"],
    ];

    static string[] players => ["MainBottomUI.btnPlayers", "MainBottomUI.OnToggleMenuOpen"];

    string[] steps = [];
    int left;

    /// <summary>The next step: the furthest one that can be pressed. Null if he presses anything at the moment.</summary>
    public string? Go()
    {
        if (--left < 0) (steps, left) = (chance.Range(0, 3) == 0 ? [] : all[chance.Range(0, all.Length)], chance.Range(20, 100));
        foreach (string step in steps)
        {
            // Sometimes he skips a step. Otherwise he might press the same dead end forever.
            if (chance.Range(0, 3) == 0) continue;
            for (int tries = step.Contains('*') ? 8 : 1; tries > 0; tries--)
            {
                // The first entries of a list are visible most often.
                string name = step.Replace("*", $"{chance.Range(1, chance.Range(5, 60))}");
                if (Sight.Touch(host.World, name, out var place) == null) return hands.Tap(name, place);
            }
        }
        return null;
    }
}
