// The text box: types what a speaker says, letter by letter, into a grid with a cell for each.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/model/units/articles.h"

class Grid;

namespace ScriptEngine {

// It connects itself to the engine once that runs, when the story is in its language. Speeds and pauses are
// counted in characters.
class NTextDialog : public Component, public SceneSingleton<NTextDialog> {
public:
    enum class FontSize { NORMAL, BIG };

    Event<> OnShownFullText;  // a text and the pause behind it are over: once per text

    void SetTextOption(float speed, float wait, const Color& board);
    void SetBackgroundColor(const Color& color);

    virtual void Show(const std::shared_ptr<ArticleText>& text);  // null hides the box
    bool IsFullTextShown() const;
    // The reader's tap: completes the text. True when there was nothing left to complete.
    bool ShowFullText();
    virtual void HideSoon();  // at once
    void Hide();              // slides out

protected:
    // One cell of the grid and the letters in it. Labels are drawn at half their font size.
    struct SizeOfText {
        float font;
        Vec2 cell;
        int cellsPerLine;
    };
    virtual SizeOfText SizeOf(FontSize size) const;
    virtual float LastLetterAlpha() const { return 0.5f; }  // of the one that was just typed
    struct Motion {
        FontSize size = FontSize::NORMAL;
        bool shakes = false;
    };
    virtual Motion MotionOf(const ArticleText& text) const;

    virtual void Initialize();
    virtual void Clear();
    virtual void SetCharacters(float count);
    virtual void EnableBigText(FontSize size);
    virtual Task<> WaitingStart();
    virtual Task<> VibratingDialog();
    Task<> VibratingGrid();

    void OnStart() override;
    void OnUpdate() override;

public:  // set by the layout
    Ref<Label> LabelName;
    Ref<Grid> GridText;
    Ref<Sprite> SpriteBackground;
    Ref<Sprite> SpriteName;  // may be missing

private:
    void ShowColors(const ArticleText& text);
    void ShowBalloon(const ArticleText& text);
    void Advance();
    Task<> Hiding();

    Vec3 _PositionDialogOrigin{0}, _PositionGridOrigin{0};
    std::vector<std::string> _FullText;  // by cells
    float _StreamCount = 0;              // how far typing has got; runs on through the pause
    float _StreamWait = 5;               // the pause
    float _StreamSpeed = 25;             // per second
    std::vector<Ref<Label>> _Characters;
    TaskHandle _Acting;
    FontSize CurrentFontSize = FontSize::NORMAL;
};

}  // namespace ScriptEngine
