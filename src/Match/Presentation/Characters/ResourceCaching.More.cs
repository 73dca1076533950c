/*
 * Separates the sources, which say what a load needs, from the classes that take them. Five
 * classes implement PartsItemResc.ISources, for a team, a card, a batter, a pitcher and a single
 * part, so Load and LoadAsync accept each of them through the same four properties. Two more
 * implement PartsRTTxResc.ISources in the same way, for names and for numbers. BasicUnitResc has a
 * simpler kind of source, which only has a Load method. The Collect methods take a PartsItemTIDs
 * by reference, so one object can be handed from call to call.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public partial class ResourceCaching
{
    public static void LoadStadiumTexture(Match.TeamInfo? team) { }
    public static void LoadStadiumDugout(int teamPartsTID, FieldType fieldType) { }
    public static string GetTeamRescPath(int teamPartsTID) => default!;
    /// <summary>
    /// The ref lets a method replace the caller's variable, and the nullable type allows a call
    /// before there is a list. The variable can still be null afterwards, so test it before
    /// reading.
    /// </summary>
    public static void CollectPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, Match.TeamInfo team) { }
    public static void CollectTeamPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, int teamPartsTID) { }
    public static void CollectPlayerPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, PlayerParts.PartsSource src) { }
    /// <summary>
    /// CollectTeamPartsTIDs takes a plain int too, but there it is the number of a team's parts.
    /// The compiler can't tell the two numbers apart, so the name of the method is the only guard.
    /// </summary>
    public static void CollectPlayerPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, int cardTID) { }
    public static void CollectBatterPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, PlayerParts.PartsSource src) { }
    public static void CollectPitcherPartsTIDs(ref ResourceCaching.PartsItemTIDs? list, PlayerParts.PartsSource src) { }
    public sealed partial class BasicUnitResc
    {
        public int count { get; private set; }
        public void Add(ResourceCaching.BasicUnitResc.ISource source) { }
        public void Clear() { }
        /// <summary>
        /// Inside this method, count means the parameter. The property of the same name has to be
        /// written as this.count.
        /// </summary>
        public void Load(int count) { }
        public void AddDefaultModelObject() { }
        public void AddDefaultModelAnimation() { }
        public void AddBattingAnimation() { }
        public void AddPitchingAnimation() { }
        public void AddDirectingAnimation() { }
        public void AddSpecialAnimation(int cardTID) { }
        /// <summary>
        /// A call with a literal null ends up here, because the other overload takes an int, which
        /// can't be null.
        /// </summary>
        public void AddSpecialAnimation(Match.TeamInfo? team) { }
        public void AddMeshShadowObject() { }
        public void AddPowerEffectObject() { }
        /// <summary>
        /// If the caller gives no key, null arrives here and not the name of the file. The same
        /// holds for textures, materials and animations.
        /// </summary>
        public void AddModel(string path, string file, string? key = null) { }
        public void AddTexture(string path, string file, string? key = null) { }
        public void AddMaterial(string path, string file, string? key = null) { }
        public void AddAnimation(string path, string file, string? key = null) { }
        public partial interface ISource
        {
            /// <summary>
            /// Reports a result for one source. BasicUnitResc.Load returns nothing, so code that
            /// needs the result has to ask the source itself.
            /// </summary>
            bool Load();
        }
    }
    public sealed partial class PartsItemTIDs
    {
        /// <summary>
        /// Starts empty and not null, so it can be read at once. Only this class can replace the
        /// list, but whoever reads it can change its contents.
        /// </summary>
        public List<int> list { get; private set; } = [];
        public void Add(int tID) { }
    }
    public sealed partial class PartsItemResc
    {
        public void Load(ResourceCaching.PartsItemResc.ISources? source, int count) { }
        public void LoadAsync(ResourceCaching.PartsItemResc.ISources? source, AsyncAsset loader, AsyncAssetData.dgOnAsyncLoadResult onResult, int count) { }
        public partial interface ISources
        {
            /// <summary>
            /// Can be null, while count is a plain number. The classes below start with a null list
            /// and a count of 0, so a loop up to count doesn't touch the missing list.
            /// </summary>
            List<int>? list { get; }
            int count { get; }
            int teamPartsTID { get; }
            string teamRescPath { get; }
        }
    }
    public sealed partial class PartsItemTeamSRCs : ResourceCaching.PartsItemResc.ISources
    {
        public PartsItemTeamSRCs(Match.TeamInfo? team) { }
        public List<int>? list { get; private set; }
        public int count { get; private set; }
        public int teamPartsTID { get; private set; }
        public string teamRescPath { get; private set; } = "";
    }
    public sealed partial class PartsItemActorSRCs : ResourceCaching.PartsItemResc.ISources
    {
        /// <summary>
        /// Both arguments are ints, so a call that swaps the card and the team's parts still
        /// compiles.
        /// </summary>
        public PartsItemActorSRCs(int cardTID, int teamPartsTID) { }
        public List<int>? list { get; private set; }
        public int count { get; private set; }
        public int teamPartsTID { get; private set; }
        public string teamRescPath { get; private set; } = "";
    }
    public sealed partial class PartsItemBatterSRCs : ResourceCaching.PartsItemResc.ISources
    {
        public PartsItemBatterSRCs(PlayerParts.PartsSource src) { }
        public List<int>? list { get; private set; }
        public int count { get; private set; }
        public int teamPartsTID { get; private set; }
        public string teamRescPath { get; private set; } = "";
    }
    public sealed partial class PartsItemPitcherSRCs : ResourceCaching.PartsItemResc.ISources
    {
        public PartsItemPitcherSRCs(PlayerParts.PartsSource src) { }
        public List<int>? list { get; private set; }
        public int count { get; private set; }
        public int teamPartsTID { get; private set; }
        public string teamRescPath { get; private set; } = "";
    }
    public sealed partial class PartsItemOne : ResourceCaching.PartsItemResc.ISources
    {
        /// <summary>
        /// Takes a single number but offers a list like the other sources, so a loader needs no
        /// special case for one part.
        /// </summary>
        public PartsItemOne(int partsID) { }
        public List<int>? list { get; private set; }
        public int count { get; private set; }
        public int teamPartsTID { get; private set; }
        public string teamRescPath { get; private set; } = "";
    }
    public sealed partial class PartsRTTxResc
    {
        public bool Setup(string path, string file) => default!;
        public bool Build(ResourceCaching.PartsRTTxResc.ISources? source, int count) => default!;
        public void Remove() { }
        public partial interface ISources
        {
            int count { get; }
            List<string>? list { get; }
            string fontName { get; }
            /// <summary>
            /// Belongs to the source and not to PartsRTTxResc, so names and numbers can each have a
            /// conversion of their own.
            /// </summary>
            string Convert(string text);
        }
    }
    public sealed partial class PartsRTTxNameSRCs : ResourceCaching.PartsRTTxResc.ISources
    {
        public PartsRTTxNameSRCs(Match.TeamInfo? team) { }
        public PartsRTTxNameSRCs(int cardTID, int teamPartsTID) { }
        public int count { get; private set; }
        public List<string>? list { get; private set; }
        public string fontName { get; private set; } = "";
        public string Convert(string text) => default!;
    }
    public sealed partial class PartsRTTxNumberSRCs : ResourceCaching.PartsRTTxResc.ISources
    {
        /// <summary>
        /// The interface has no member for isBack, so PartsRTTxResc can't ask for it. Numbers for
        /// the back and for elsewhere need a source each.
        /// </summary>
        public PartsRTTxNumberSRCs(Match.TeamInfo? team, bool isBack) { }
        public PartsRTTxNumberSRCs(int cardTID, int teamPartsTID, bool isBack) { }
        public int count { get; private set; }
        public List<string>? list { get; private set; }
        public string fontName { get; private set; } = "";
        public string Convert(string text) => default!;
    }
}
