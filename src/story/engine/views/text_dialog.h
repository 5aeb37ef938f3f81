// The text box: types what a speaker says, letter by letter, into a grid with a cell for each.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "story/engine/site/config.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// It connects itself to the engine once that runs, when the story is in its language. Speeds and pauses are
// counted in letters.
class NTextDialog : public Component, public SceneSingleton<NTextDialog> {
public:
    enum class FontSize { NORMAL, BIG };

    std::function<void()> OnShownFullText;  // a text and the pause behind it are over: once per text

    void SetTextOption(float speed, float wait, const Color& board);
    void SetBackgroundColor(const Color& color);

    virtual void Show(const std::shared_ptr<ArticleText>& text);  // null hides the box
    bool IsFullTextShown() const;
    // The reader's tap: completes the text. True when there was nothing left to wait for.
    bool ShowFullText();
    virtual void HideSoon();  // at once
    void Hide();              // slides out

    // Set by the layout.
    Ref<Label> LabelName;
    Ref<Grid> GridText;
    Ref<Template> CellPrefab;  // a label for one letter
    int CellCount = 0;
    Ref<Sprite> SpriteBackground;
    Ref<Sprite> SpriteName;  // the plate behind the name; may be missing
    Ref<Object> NameObject;  // all that is there for a name, hidden when nobody speaks; may be missing

protected:
    // Labels are drawn at half their font size.
    struct TextLayout {
        float font;
        Vec2 cell;
        int cellsPerLine;
    };
    virtual TextLayout LayoutOf(FontSize size) const;
    virtual float LastLetterAlpha() const { return 0.5f; }  // of the one that was just typed
    struct Motion {
        FontSize size = FontSize::NORMAL;
        bool shakes = false;
    };
    virtual Motion MotionOf(const ArticleText& text) const;

    virtual Config::Language Language() const { return Config::Language::JAPANESE; }  // of its stories
    // The text as it is typed, letter by letter; an empty one takes no time.
    virtual std::vector<std::string> LettersOf(const std::string& message) const;
    const std::vector<std::string>& Letters() const { return fullText_; }

    virtual void Initialize();
    virtual void Clear();
    virtual void SetCharacters(float count);
    virtual void EnableBigText(FontSize size);
    virtual Task<> WaitingStart();
    virtual Task<> VibratingDialog();

    void OnStart() override;
    void OnUpdate() override;

private:
    void Connect();
    bool CanHaveBeenRead() const;  // automatic reading leaves no long text too early, but at its fastest
    void ShowName(const std::string& speaker);
    void JoinDashes();
    void MakeCells(std::size_t count);
    void MakeRoom();
    void ShowColors(const ArticleText& text);
    void ShowBalloon(const ArticleText& text);
    void SetFont(FontSize size);
    void Advance();
    void Invite(bool invites);
    Task<> Hiding();

    Vec3 positionDialogOrigin_{0};
    std::vector<std::string> fullText_;  // by cells; an empty one takes no time
    float streamCount_ = 0;              // how far typing has got; runs on through the pause
    bool isDone_ = false;                // and everybody knows
    bool isInviting_ = false;            // to tap
    float streamWait_ = 5;               // the pause
    float streamSpeed_ = 25;             // per second
    double shownAt_ = 0;                 // on the app's clock
    std::vector<Ref<Label>> characters_;
    TaskHandle acting_, shaking_;
    float nameWidth_ = 0, boardHeight_ = 0;  // as the layout has them
    FontSize currentFontSize_ = FontSize::NORMAL;
};

}  // namespace ScriptEngine
