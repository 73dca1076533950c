using Ballclub.Platform.Base;
using Ballclub.TeamCreate;

namespace Ballclub
{
    /// <summary>Manages the two pages of the scene.</summary>
    public sealed class TeamCreateSceneManager() : TSceneManager<TeamCreateSubScene.Type>(null, 8)
    {
        TeamCreateScene? scene;

        /// <summary>Shows the pitchers or the batters on the page with the players.</summary>
        public Action<LineupType>? onChangeLineup { get; set; }

        public bool Initialize(TeamCreateScene? scene)
        {
            if (scene == null)
            {
                Log.Error("[TeamCreateScene] Scene object is Not!! ");
                return false;
            }
            this.scene = scene;
            Add(TeamCreateSubScene.Type.List, new TeamCreateListScene(scene));
            Add(TeamCreateSubScene.Type.LineUp, new TeamCreateLineupScene(scene, this));
            return Initialize();
        }

        /// <summary>Goes back from the batters to the pitchers, and from there to the clubs.</summary>
        public bool OnBack()
        {
            if (currentObject is not TeamCreateLineupScene || scene?.setInfo.lineupType != LineupType.Batter) return Return();
            onChangeLineup?.Invoke(LineupType.Pitcher);
            return false;
        }
    }

    /// <summary>A page of the scene.</summary>
    public abstract class TeamCreateSubScene(TeamCreateScene scene, TeamCreateSubScene.Type sceneType, bool isRootScene, bool isBackScene) : TSceneManager<TeamCreateSubScene.Type>.IScene
    {
        public enum Type { List, LineUp, Max }

        protected TeamCreateScene scene { get; } = scene;
        public Type sceneType { get; } = sceneType;
        public bool isRootScene { get; } = isRootScene;
        public bool isBackScene { get; } = isBackScene;

        protected SetInfo setInfo => scene.setInfo;
        protected TeamCreateSceneManager? sceneMgr => scene.sceneMgr;

        public virtual void Enter() => Log.Info($"[TeamCreate] Enter SubScene - {sceneType}");
        public virtual void Execute() { }
        public virtual void Exit() => scene.sceneUI?.InActiveUI(sceneType);
    }
}

namespace Ballclub.TeamCreate
{
    public enum LineupType { Pitcher, Batter, Max }

    /// <summary>What the player has chosen so far.</summary>
    public sealed class SetInfo
    {
        /// <summary>The chosen club; null before the choice.</summary>
        public TeamCreateBase? teamBase { get; private set; }
        public LineupType lineupType { get; private set; }
        public int selTeamTID { get; private set; }

        public void SetSelectTeamTID(int id) => (selTeamTID, teamBase) = (id, new TeamCreateBase(id));
        public void SetLineupType(LineupType type) => lineupType = type;
    }

    /// <summary>A club that the player can choose, with its first players.</summary>
    public sealed partial class TeamCreateBase(int teamGroupTID)
    {
        public readonly TeamCreateLineupDataList? teamLineupData = TeamCreateLineupTBL.GetData(teamGroupTID);

        public List<TeamCreateLineupData>? lstLineupData => teamLineupData?.lstLineupData;
    }
}
