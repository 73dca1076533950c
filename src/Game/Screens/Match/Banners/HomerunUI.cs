using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.ZEV3.GamePlay;

/// <summary>Shown after a home run, while the batter runs around the bases. The component beside it does the drawing.</summary>
[Authored("while a home run is trotted")]
public sealed class HomerunUI : UICanvasGroup, IGameStateUI
{
    public interface IHomerunUI
    {
        void Initialize();
        void Callback_PlayDirection(IngameDirectionType type);
    }

    public abstract class CHomerunUI : UICanvasGroup, IHomerunUI
    {
        public abstract void Initialize();
        public abstract void Callback_PlayDirection(IngameDirectionType type);
    }

    public IHomerunUI? ui { get; private set; }

    static GameDirection? direction => TheMatch.gameMgr?.gameDirection;

    protected override void OnCreated() => ui = Object.Get<IHomerunUI>();

    public override void Init()
    {
        base.Init();
        ui?.Initialize();
    }

    public void OnEnter(GameStateType state)
    {
        if (state == GameStateType.HomeRun)
        {
            SetActive(true);
            Object.Get<ClipPlayer>()?.Play();
        }
        // This is set early, since the staged scenes of a home run start before the state <c>HomeRun</c>.
        if (state == GameStateType.Hit && direction is { } scenes) scenes.Callback_PlayDirection = Callback_PlayDirection;
    }

    public void OnUpdate(GameStateType state) { }

    public void OnExit(GameStateType state)
    {
        if (state == GameStateType.TurnEnd && direction is { } scenes) scenes.Callback_PlayDirection = null;
        if (state == GameStateType.Score) SetActive(false);
    }

    public void Callback_PlayDirection(IngameDirectionType type) => ui?.Callback_PlayDirection(type);
}
