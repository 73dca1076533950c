using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerParts
{
    public PlayerParts.IParts? list { get; private set; }
    public void Initialize(int playerTID, int cardTID, int teamPartsTID, bool isLeftHand, E_PLAYER_POSITION role, SceneObject? go) { }
    public void Initialize(PlayerParts.PartsSource source, bool isLeftHand, E_PLAYER_POSITION role, SceneObject? go) { }
    public void Initialize(E_PLAYER_POSITION role, SceneObject? go, int teamPartsTID) { }
    public void SwitchPartsRole(E_PLAYER_POSITION role, bool isLeftHand) { }
    public void SwitchBatter2Runner() { }
    public void ExceptActiveParts_Camera(E_PLAYER_POSITION role, bool isLeftHand, bool active) { }
    public void BothHandEquip(bool isBatter) { }
    public void BatActive(bool isLeftHand) { }
    public SceneObject? BatObject(bool isLeftHand) => default!;
    public void ActiveParts(partsType type, bool active) { }
    public void GatherParts(ref List<PlayerParts.PartsUnit>? parts) { }
    public bool IsEquip(int tID) => default!;
    public void Clear() { }
    public enum PartsRole { none = -1, common = 0, offense = 1, batter = 2, runner = 3, defense = 4, pitcher = 5, infielder = 6, infielder_1B = 7, outfielder = 8, catcher = 9 }
    public partial struct PartsSource
    {
        public PlayerBase? playerBase;
        public PlayerData? playerData;
        public PlayerPartsData? player;
        public TeamPartsData? team;
        public bodyType body = default!;
        public int skin;
        public string playerNo = "", playerName = "";
        public PartsSource(int playerTID, int playerCardTID, int teamPartsTID) { }
        public PartsSource(PlayerBase pb, int teamPartsTID) { }
        public PartsSource(int playerTID, int teamPartsTID) { }
        public PartsSource(PlayerPartsData? player, TeamPartsData? team, bodyType body, int skin, string playerNo, string playerName) { }
        public bool isValid { get; private set; }
        public string? backName { get; private set; }
        public string? backNumber { get; private set; }
        public string? frontNumber { get; private set; }
        public int GetPartsID(partsType type) => default!;
        public int GetPantsID(int footGuard) => default!;
        public static int PriorityPartsID(int firstTID, int secondTID) => default!;
    }
    public partial struct PartsUnit
    {
        public PlayerParts.PartsRole role;
        public partsType type = default!;
        public int tID;
        public SceneObject? gObj;
        public PartsUnit(partsType type, int tID, SceneObject? gObj) { }
        public void DestroyObj() { }
    }
    public partial struct PartsFlag
    {
        public Bit32Flag flag = default!;
        public E_PLAYER_POSITION position = default!;
        public bool isLeftHand;
        public PartsFlag(E_PLAYER_POSITION position, bool isLeftHand) { }
        public bool IsActive(PlayerParts.PartsRole role) => default!;
    }
    public partial interface IParts
    {
        void Inactive();
        void Active(partsType type, bool value);
        bool Equip(PlayerParts.PartsFlag flag);
        void Gather(List<PlayerParts.PartsUnit> units);
        PlayerParts.IParts? Find(int tID);
        PlayerParts.IParts? Find(partsType type);
        void Destory();
    }
    public sealed partial class PartsList : PlayerParts.IParts
    {
        public List<PlayerParts.IParts?> list { get; private set; } = [];
        public PlayerParts.IParts? this[int index] { get => default!; set { } }
        public void Add(PlayerParts.IParts? parts) { }
        public void Clear() { }
        public void Inactive() { }
        public void Active(partsType type, bool value) { }
        public bool Equip(PlayerParts.PartsFlag flag) => default!;
        public void Gather(List<PlayerParts.PartsUnit> units) { }
        public PlayerParts.IParts? Find(int tID) => default!;
        public PlayerParts.IParts? Find(partsType type) => default!;
        public void Destory() { }
    }
    public partial class PartsBase : PlayerParts.IParts
    {
        protected PlayerParts.PartsUnit unit = default!;
        public PartsBase(PlayerParts.PartsUnit unit) { }
        public PlayerParts.PartsRole role { get; private set; }
        public partsType type { get; private set; } = default!;
        public int tID { get; private set; }
        public SceneObject? gObj { get; private set; }
        public bool isValid { get; private set; }
        public bool isActive { get; private set; }
        public void Inactive() { }
        public void Active(partsType type, bool value) { }
        public bool Equip(PlayerParts.PartsFlag flag) => default!;
        public void Gather(List<PlayerParts.PartsUnit> units) { }
        public PlayerParts.IParts? Find(int tID) => default!;
        public PlayerParts.IParts? Find(partsType type) => default!;
        public void Destory() { }
    }
    public sealed partial class OverrapParts : PlayerParts.PartsBase
    {
        public OverrapParts(PlayerParts.PartsUnit unit) : base(unit) { }
    }
    public sealed partial class HelmetParts : PlayerParts.PartsBase
    {
        public HelmetParts(PlayerParts.PartsUnit unit) : base(unit) { }
    }
    public sealed partial class PantsParts : PlayerParts.PartsBase
    {
        public PantsParts(PlayerParts.PartsUnit unit) : base(unit) { }
    }
    public static partial class Builder
    {
        public static PlayerParts.IParts? Build(SceneObject? target, int playerTID, int playerCardTID, int teamPartsTID) => default!;
        public static PlayerParts.IParts? Build(SceneObject? target, PlayerParts.PartsSource src) => default!;
    }
    public static partial class Analyst
    {
        public static int PriorityPartsID(int firstTID, int secondTID) => default!;
        public static int GetPartsID(partsType type, PlayerParts.PartsSource src) => default!;
        public static int GetHelmetPartsID(helmetVar var, PlayerParts.PartsSource src) => default!;
        public static int GetPantsPartsID(pantsVar var, PlayerParts.PartsSource src) => default!;
    }
    public static partial class Utility
    {
        public static PlayerParts.PartsRole TransPartsRole(partsType type) => default!;
        public static Bit32Flag MakePartsFlag(E_PLAYER_POSITION position) => default!;
    }
}
