// The text box: types a speaker's words letter by letter into a grid of cells.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "story/engine/site/config.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// Connects itself to the engine, if the story is in the language of this box.
class NTextDialog : public Component, public SceneSingleton<NTextDialog> {
public:
    enum class FontSize { NORMAL, BIG };

    std::function<void()> OnShownFullText;  // called once for each text, after the pause that follows it

    // See DelegateEngine2Site::OnSetTextOption.
    void SetTextOption(float speed, float wait, const Color& board);
    void SetBackgroundColor(const Color& color);

    virtual void Show(const std::shared_ptr<ArticleText>& text);  // null hides the box
    bool IsFullTextShown() const;
    // Shows the rest of the text. Returns true if the text and the pause after it were already over.
    bool ShowFullText();
    virtual void HideSoon();  // hides the box immediately
    void Hide();              // slides the box out

    Ref<Label> LabelName;
    Ref<Grid> GridText;
    Ref<Template> CellPrefab;  // a label for one letter
    int CellCount = 0;         // how many letters usually fit
    Ref<Sprite> SpriteBackground;
    Ref<Sprite> SpriteName;  // background of the speaker's name; may be null
    Ref<Object> NameObject;  // all parts of the name, hidden if nobody speaks; may be null

protected:
    // Letters are drawn at half of `fontSize`.
    struct TextLayout {
        float fontSize;
        Vec2 cellSize;
        int cellsPerLine;
    };
    virtual TextLayout LayoutOf(FontSize size) const;
    virtual float LastLetterAlpha() const { return 0.5f; }
    struct Emphasis {
        FontSize size = FontSize::NORMAL;
        bool shakes = false;
    };
    virtual Emphasis EmphasisOf(const ArticleText& text) const;

    virtual Config::Language Language() const { return Config::Language::JAPANESE; }
    // Empty letters take no time.
    virtual std::vector<std::string> LettersOf(const std::string& message) const;
    const std::vector<std::string>& Letters() const { return fullText_; }

    virtual void Initialize();
    virtual void Clear();
    virtual void SetCharacters(float count);  // shows the first `count` letters of the text
    virtual void EnableBigText(FontSize size);
    virtual Task<> WaitingStart();
    virtual Task<> VibratingDialog();

    void OnStart() override;
    void OnUpdate() override;

private:
    void Connect();
    bool CanHaveBeenRead() const;  // also true at the speed AUTO_HIGH
    void ShowName(const std::string& speaker);
    void JoinDashes();
    void MakeCells(std::size_t count);
    void FitText();
    void ShowColors(const ArticleText& text);
    void ShowBalloon(const ArticleText& text);
    void SetFont(FontSize size);
    void TypeNextLetters();
    void ShowTapIcon(bool isShown);
    Task<> Hiding();

    Vec3 positionDialogOrigin_{0};
    std::vector<std::string> fullText_;
    float streamCount_ = 0;  // letters typed so far; after the last letter, it measures the pause
    bool isFullTextReported_ = false;
    bool isTapIconShown_ = false;
    float streamWait_ = 5;                // pause after a text: the time for typing this many letters
    float streamSpeed_ = 25;              // letters per second
    double shownAt_ = 0;                  // by Clock::Now()
    std::vector<Ref<Label>> characters_;  // the cells: a label for each letter
    TaskHandle acting_, shaking_;         // the running tasks that slide the box out and shake it
    float usualNameWidth_ = 0, usualBoxHeight_ = 0;  // in the layout
    FontSize currentFontSize_ = FontSize::NORMAL;
};

}  // namespace ScriptEngine
