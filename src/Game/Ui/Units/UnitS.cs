/*
 * Holds the sets of labels and pictures that widgets fill, together with the settings that decide
 * how they are filled. The template supplies the values, and a widget such as UnitTeamUI or
 * UnitRecordUI reads them when it applies its data. Elements start as null because a template may
 * leave them out, so code that writes to them has to accept null.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// Groups of elements that show one aspect of a player, team or record. A widget has such a group as a field. Its
/// template has an object with the field's name, which contains only the elements that this widget shows.
/// </summary>
public static partial class UnitS
{
    public sealed class PlayerName
    {
        [Authored] public Label? text_Name = null;
        /// <summary>
        /// A template that sets nothing here gets Korean.
        /// </summary>
        [Authored] public UnitEnum.Language enum_Language = UnitEnum.Language.Korean;
    }

    public sealed class PlayerYear
    {
        [Authored] public Label? txt_Year = null;
        [Authored] public Image? img_Year = null;
    }

    public sealed class PlayerCard
    {
        [Authored("his photo")] public RawImage? texture_Picture = null;
        /// <summary>
        /// An atlas picture, unlike the RawImage above, takes its sprite by name, as
        /// CommonControlItemUI.SetSprite does with a string.
        /// </summary>
        [Authored("he bats or throws in a way of his own")] public UISpriteAtlas? img_Special = null;
        [Authored("steps of growth: bases taken")] public UISpriteAtlas? img_Growth = null;
        [Authored] public Label? text_Rating = null;
        [Authored("what the team adds to the rating")] public Label? text_AddRating = null;
        [Authored] public Label? text_Hands = null;
        [Authored] public Label? text_Level = null;
        [Authored("behind what the running season adds or takes")] public UISpriteAtlas? img_LiveGapBG = null;
        [Authored] public UILabel? label_LiveGapRating = null;
        [Authored] public UILabel? label_LiveGapArrow = null;
    }

    public sealed class PlayerCardKind
    {
        [Authored] public UISpriteAtlas? img_KindBG = null;
        [Authored] public UISpriteAtlas? img_KindEmblem = null;
        [Authored] public UISpriteAtlas? img_KindFrame = null;
    }

    public sealed class PlayerPositionBase
    {
        [Authored] public UnitEnum.PositionType enum_PosType = UnitEnum.PositionType.LineupPos;
        [Authored("his own position")] public Label? text_Position = null;
        [Authored("what he plays in the lineup")] public Label? text_LineupPosition = null;
        [Authored("his place in the order")] public Label? text_BattingNo = null;
        [Authored("English: the position's code, such as SS")] public UnitEnum.Language enum_Language = UnitEnum.Language.Korean;
    }

    /// <summary>
    /// UnitTeamUI writes these labels. The name label can carry the year as well, so a template
    /// that shows both labels may show the season twice, in two forms.
    /// </summary>
    public sealed class TeamBase
    {
        [Authored("the form of the name")] public UnitEnum.Length enum_Length = UnitEnum.Length.Full;
        [Authored] public Label? text_TeamName = null;
        [Authored] public Label? text_Year = null;
        [Authored("the club's emblem")] public UISpriteAtlas? atlas_Badge = null;
        [Authored] public UnitEnum.Language enum_Language = UnitEnum.Language.Korean;

        /// <summary>
        /// Decides the form of the year as well as that of the name. For 2015, UnitTeamUI writes
        /// '15 before the short name and 2015 in the year label; with any other length it writes
        /// '15 before the name and 15' in the year label.
        /// </summary>
        public bool isShort => enum_Length == UnitEnum.Length.Short;
    }

    /// <summary>
    /// Has to stay a class: UnitRecordUI.SetType changes the row it gets from the list, and with a
    /// struct it would change a copy.
    /// </summary>
    public sealed class Record
    {
        /// <summary>
        /// The key for both lookups, name and value. UnitRecordUI.Remove also finds its row by it.
        /// </summary>
        [Authored] public UnitEnum.PlayerRecord recordType = UnitEnum.PlayerRecord.None;
        /// <summary>
        /// May stay null even in a row made by UnitRecordUI.Add, which insists only on the value
        /// label.
        /// </summary>
        [Authored] public Label? txtName = null;
        [Authored] public Label? txtRecord = null;
    }

    public sealed class String
    {
        [Authored] public Label? txtStrings = null;
        /// <summary>
        /// UnitStringUI.Set overwrites the template's number, so this is the text last set by
        /// number and not always the one from the template.
        /// </summary>
        [Authored("number of the text")] public int stringID = 0;
    }

    public sealed class Lineup
    {
        [Authored] public Label? txtRosterNo = null;
        [Authored] public Label? txtPosition = null;
        [Authored] public Image? imgPosition = null;
        [Authored] public Label? txtBattingNo = null;
        /// <summary>
        /// Starts as true, while enum_Language in the groups above starts as Korean.
        /// </summary>
        [Authored] public bool isEnglish = true;
        [Authored] public bool isPitcherPosName = false;
        [Authored] public bool isP = false;
    }

    public sealed partial class PlayerEnchant
    {
        [Authored] public UnitPlayerEnchantUI? uiEnchant = null;
    }
}
