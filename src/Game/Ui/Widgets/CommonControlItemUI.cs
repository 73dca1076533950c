using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// One control of a panel, with its pictures, texts and other parts by index, and what it does in each state of the
/// match. An index without a part does nothing.
/// </summary>
[Authored("a control that follows the states of a match")]
public sealed partial class CommonControlItemUI : UIBase, IGameStateUI
{
    [Authored] Toggle? toggle_Object = null;
    [Authored] Button? button_Object = null;
    [Authored] Image[] img_image = [];
    [Authored] Label[] txt_text = [];
    [Authored] ColorSetter[] cs_color = [];
    [Authored] SceneObject[] obj_object = [];
    [Authored] ClipPlayer[] ani_object = [];

    public Action? onClick { get; set; }
    public Action? onPress { get; set; }
    public Action? onRelease { get; set; }
    public Action<GameStateType>? onEnter { get; set; }
    public Action<GameStateType>? onUpdate { get; set; }
    public Action<GameStateType>? onExit { get; set; }

    /// <summary>Shows or hides the control in a state.</summary>
    public Action<CommonControlItemUI, GameStateType>? onActive { get; set; }

    public Toggle? toggle => toggle_Object;

    static T? At<T>(T[] parts, int index) where T : class => (uint)index < (uint)parts.Length ? parts[index] : null;

    // --- Pictures

    public void SetSprite(Sprite sprite, int index = 0) => UIUtil.SetImage(At(img_image, index), sprite);
    public void SetSprite(string spriteName, int index = 0) => UIUtil.SetSpriteImage(At(img_image, index) as UISpriteAtlas, spriteName);

    // --- Texts

    public void SetText(int nameNO, int index = 0) => UIUtil.SetText(At(txt_text, index), nameNO);
    public void SetText(string text, int index = 0) => UIUtil.SetText(At(txt_text, index), text);
    public void SetTextState(int state, int index = 0) => (At(txt_text, index) as UILabel)?.UpdateState(state, false);

    // --- Other parts

    public void SetActiveItemObject(bool bActive, int index = 0) => UIUtil.SetActive(At(obj_object, index), bActive);

    public void SetPlayAniObject(int index = 0) => At(ani_object, index)?.Play();

    /// <summary>Puts the animation back to its beginning, where it stays.</summary>
    public void SetRewindAniObject(int index = 0) => At(ani_object, index)?.Rewind();

    public void SetButtonEnable(bool bEnable)
    {
        if (button_Object != null) button_Object.Enabled = bEnable;
    }

    public void SetToggleEnable(bool bEnable)
    {
        if (toggle_Object != null) toggle_Object.Enabled = bEnable;
    }

    /// <summary>
    /// Shows the emblem and speed of the runner with this role, or hides the control if there is none. Returns true if
    /// there is one.
    /// </summary>
    public bool ShowRunner(E_PLAYER_POSITION role)
    {
        var runner = TheMatch.GetPlayer(role);
        SetActive(runner != null);
        if (runner == null) return false;
        SetText(NumberTexts.Of(runner.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false)), 1);
        var card = runner.playerBase;
        UIUtil.SetImage(At(img_image, 0), Manage.Utility.GetSpriteAtlas(Card.Utility.GetCardKindAtlasType(card.cardKind)), Card.Utility.GetCardEmblem(card.cardEmblemID));
        return true;
    }

    // --- Touches

    [Authored] public void OnActionClick() => onClick?.Invoke();
    [Authored] public void OnActionPress() => onPress?.Invoke();
    [Authored] public void OnActionRelease() => onRelease?.Invoke();
    [Authored] public void OnPlaySoundOk() => AppSound.PlayUISound(UIEffectSound.Ok);

    // --- States

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) onEnter?.Invoke(state);
    }

    public void SetActive(GameStateType state) => onActive?.Invoke(this, state);
    public void OnUpdate(GameStateType state) => onUpdate?.Invoke(state);
    public void OnExit(GameStateType state) => onExit?.Invoke(state);
}
