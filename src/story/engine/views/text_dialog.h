// The text box: types a speaker's words letter by letter into a grid of cells.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "story/engine/site/config.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// The text box. It connects itself to the engine, if the story is in the language of this box. Pauses are
// measured in letters: the time that typing this many letters takes.
class NTextDialog : public Component, public SceneSingleton<NTextDialog> {
public:
    enum class FontSize { NORMAL, BIG };

    std::function<void()> OnShownFullText;  // called once for each text, after the pause that follows it

    // Sets the typing speed, the pause after a text, and the box's colour.
    void SetTextOption(float speed, float wait, const Color& board);
    void SetBackgroundColor(const Color& color);

    virtual void Show(const std::shared_ptr<ArticleText>& text);  // null hides the box
    bool IsFullTextShown() const;
    // Shows the rest of the text. Returns true if the text and the pause after it were already over.
    bool ShowFullText();
    virtual void HideSoon();  // hides the box immediately
    void Hide();              // slides the box out

    // Set by the layout.
    Ref<Label> LabelName;      // shows the speaker's name
    Ref<Grid> GridText;        // arranges the cells
    Ref<Template> CellPrefab;  // a label for one letter
    int CellCount = 0;         // how many letters usually fit
    Ref<Sprite> SpriteBackground;
    Ref<Sprite> SpriteName;  // background of the speaker's name; may be null
    Ref<Object> NameObject;  // all parts of the name, hidden if nobody speaks; may be null

protected:
    // How letters are arranged. They are drawn at half of `fontSize`.
    struct TextLayout {
        float fontSize;
        Vec2 cellSize;
        int cellsPerLine;
    };
    virtual TextLayout LayoutOf(FontSize size) const;
    virtual float LastLetterAlpha() const { return 0.5f; }  // opacity of the newest letter
    // How a text is emphasized: by large letters, or by shaking the box.
    struct Emphasis {
        FontSize size = FontSize::NORMAL;
        bool shakes = false;
    };
    virtual Emphasis EmphasisOf(const ArticleText& text) const;

    // The language of the stories that use this box.
    virtual Config::Language Language() const { return Config::Language::JAPANESE; }
    // The letters to type, one by one. Empty ones take no time.
    virtual std::vector<std::string> LettersOf(const std::string& message) const;
    // The letters of the current text.
    const std::vector<std::string>& Letters() const { return fullText_; }

    virtual void Initialize();                  // prepares the cells or lines for letters
    virtual void Clear();                       // removes the text
    virtual void SetCharacters(float count);    // shows the first `count` letters of the text
    virtual void EnableBigText(FontSize size);  // changes the size of the letters
    virtual Task<> WaitingStart();              // waits for the configuration, then calls Connect
    virtual Task<> VibratingDialog();           // shakes the box

    void OnStart() override;
    void OnUpdate() override;

private:
    void Connect();                // sets the engine's callbacks for texts
    bool CanHaveBeenRead() const;  // whether the text was shown long enough, or the speed is AUTO_HIGH
    void ShowName(const std::string& speaker);
    void JoinDashes();                          // widens dashes, so that several form one line
    void MakeCells(std::size_t count);          // adds cells until there are this many
    void FitText();                             // makes the box taller or the letters smaller for a long text
    void ShowColors(const ArticleText& text);   // colours the letters as the script says
    void ShowBalloon(const ArticleText& text);  // chooses the box's picture for the speaker's side
    void SetFont(FontSize size);                // changes the size of letters and cells
    void TypeNextLetters();
    void ShowTapIcon(bool isShown);  // shows or hides the icon that asks for a tap
    Task<> Hiding();                 // slides the box out

    Vec3 positionDialogOrigin_{0};       // the box's position in the layout
    std::vector<std::string> fullText_;  // one letter for each cell
    float streamCount_ = 0;              // letters typed so far; after the last letter, it measures the pause
    bool isFullTextReported_ = false;    // OnShownFullText has been called
    bool isTapIconShown_ = false;
    float streamWait_ = 5;                   // the pause after a text: the time for typing this many letters
    float streamSpeed_ = 25;                 // letters per second
    double shownAt_ = 0;                     // when the text appeared, by Clock::Now()
    std::vector<Ref<Label>> characters_;     // the cells: a label for each letter
    TaskHandle acting_, shaking_;            // the running tasks that slide the box out and shake it
    float nameWidth_ = 0, boardHeight_ = 0;  // sizes of the name and the box in the layout
    FontSize currentFontSize_ = FontSize::NORMAL;
};

}  // namespace ScriptEngine
