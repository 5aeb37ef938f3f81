/*
 * Types a message into a grid of labels, where label i of characters_ draws cell i of fullText_.
 * Once the story has a config, Connect() hooks the box up to the story handler, whose callbacks
 * show, complete and hide texts. Show() resets the box and lays out the whole text at once. After
 * that OnUpdate() advances streamCount_, which counts the typed cells and then, beyond the end of
 * the text, the pause after it.
 */
#include "story/engine/views/text_dialog.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/stage/stage_geometry.h"
#include "story/engine/stage/stage_layers.h"
#include "story/engine/views/ready_dialog.h"
#include "story/engine/views/text_cells.h"
#include "story/model/units/acts.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

constexpr float LETTER_SCALE = 0.5f;  // letters are drawn larger and scaled down, so that they stay sharp
// The highest typing speed in letters per second. It also limits how fast the pause after a text passes.
constexpr float UNITS_PER_SECOND = 60;
constexpr double READ_PER_SECOND = 10;  // letters per second that a reader can read
constexpr float VIBRATION_TIME = 2;     // seconds
constexpr float SWINGS = 4;
constexpr float SWING = 0.04f;      // how far the box shakes, as a share of the stage's width
constexpr float SLIDE = 0.4f;       // how far the box slides out, as a share of the stage's height
constexpr float USUAL_LINES = 3;    // lines that fit into the box at its usual height
constexpr float LONGEST_NAME = 4;   // width of the box for the longest name, as a multiple of its usual width
constexpr float LONG_DASH = 1.25f;  // dashes are this much wider than usual, so that several form one line

std::string BoardOf(const ArticleText& text) {
    // Without a balloon, or with the orientation NONE, the text gets the plain box.
    const auto balloon = text.Search<ActTextBalloon>();
    if (!balloon || balloon->Orientation == BalloonOrientationType::NONE) return "text_box";
    return "text_box_" + LowerCaseName(balloon->Orientation);
}

}  // namespace

void NTextDialog::OnStart() {
    // The layout's own position and sizes are kept, because the animations, ShowName() and
    // FitText() change them and start from these values for each text.
    positionDialogOrigin_ = Host().Position();
    usualNameWidth_ = LabelName->Size().x;
    usualBoxHeight_ = SpriteBackground->Size().y;
    Initialize();
    Start(WaitingStart());
}

void NTextDialog::Initialize() {
    characters_.clear();
    // Labels that are already in the layout become the first cells. MakeCells() adds what is
    // missing.
    for (Label* label : GridText->Host().All<Label>()) characters_.emplace_back(label);
    MakeCells(static_cast<std::size_t>(CellCount));
    // The name keeps the normal size, also beside a big text.
    LabelName->SetFontSize(LayoutOf(FontSize::NORMAL).fontSize);
    LabelName->Host().SetScale(LETTER_SCALE);
    SetFont(FontSize::NORMAL);
}

void NTextDialog::MakeCells(std::size_t count) {
    // Without a CellPrefab the box has just the cells of its layout. Cells added for a long text
    // stay for later ones.
    while (CellPrefab && characters_.size() < count)
        characters_.emplace_back(CellPrefab->Make(&GridText->Host())->Get<Label>());
}

Task<> NTextDialog::WaitingStart() {
    // Makes the box invisible while it waits, without deactivating its object.
    Host().SetScale(0);
    const auto hasConfig = [] { return StoryHandler::Singleton() && StoryHandler::Singleton()->GetConfig(); };
    while (!hasConfig()) co_await NextFrame{};
    // A box for another language than that of the story's texts is hidden and doesn't connect, so
    // it can't replace the callbacks of the matching box.
    if (StoryHandler::Singleton()->GetConfig()->TextLanguage != Language()) {
        Host().SetShown(false);
        co_return;
    }
    Connect();
    Host().SetScale(1);
    HideSoon();
}

void NTextDialog::Connect() {
    StoryHandler& handler = *StoryHandler::Singleton();
    DelegateEngine2Site& engine = handler.Engine2Site;
    // The callbacks may outlive the box, so each one checks this reference. Without a box, the two
    // that return a value answer true, so that the story doesn't wait for a text that nobody
    // shows.
    const Ref<NTextDialog> self = this;
    engine.OnShowText = [self](const std::shared_ptr<ArticleText>& text) {
        if (self) self->Show(text);
    };
    engine.OnShowFullText = [self] { return !self || self->ShowFullText(); };
    // The text must be typed, its pause must have passed, and it must have been visible long
    // enough to read.
    engine.IsFullTextShown = [self] { return !self || (self->IsFullTextShown() && self->CanHaveBeenRead()); };
    engine.OnHideText = [self] {
        if (self) self->HideSoon();
    };
    engine.OnSetTextOption = [self](float speed, float wait, const Color& board) {
        if (self) self->SetTextOption(speed, wait, board);
    };
    OnShownFullText = [handler = Ref<StoryHandler>(&handler)] {
        if (handler) handler->OnShownFullText();
    };
}

void NTextDialog::SetTextOption(float speed, float wait, const Color& board) {
    streamWait_ = wait;
    streamSpeed_ = speed;
    SetBackgroundColor(board);
}

void NTextDialog::SetBackgroundColor(const Color& color) {
    SpriteBackground->SetColor(color);
    if (SpriteName) SpriteName->SetColor(color);
}

std::vector<std::string> NTextDialog::LettersOf(const std::string& message) const {
    return SplitIntoCells(message);
}

void NTextDialog::Clear() {
    ShowTapIcon(false);
    const Color& color = Site::TextBoxConfig::Instance().TextColor;
    for (const Ref<Label>& cell : characters_) {
        cell->SetText("");
        cell->SetColor(color);
    }
    LabelName->SetColor(color);
    streamCount_ = 0;
    fullText_.clear();
    isFullTextReported_ = false;
    // An animation left from the last text would go on moving the box under the new one.
    acting_.Stop();
    shaking_.Stop();
}

void NTextDialog::Show(const std::shared_ptr<ArticleText>& text) {
    Clear();
    if (!text) {
        HideSoon();
        return;
    }
    shownAt_ = Clock::Now();
    ShowName(text->Speaker.value_or(""));
    fullText_ = LettersOf(text->Message.value_or(""));
    if (CellPrefab && fullText_.size() > characters_.size()) {
        MakeCells(fullText_.size());
        // New cells don't have the current font or a place in the grid yet. EnableBigText()
        // wouldn't help here, because it returns early when the size stays the same.
        SetFont(currentFontSize_);
    }
    ShowColors(*text);
    // The last text may have left the box shaken aside or slid out.
    Host().SetPosition(positionDialogOrigin_);
    Host().SetShown(true);
    const Emphasis motion = EmphasisOf(*text);
    if (motion.shakes) shaking_ = Start(VibratingDialog());
    // The order matters. A change of size resets the scale of the cells, so the dashes are
    // stretched after it, and FitText() calculates with the size that is now current.
    EnableBigText(motion.size);
    JoinDashes();
    FitText();
    ShowBalloon(*text);
}

// Widens the box of the name for a long name.
void NTextDialog::ShowName(const std::string& speaker) {
    LabelName->SetText(speaker);
    LabelName->SetWidth(0);
    const float wanted = LabelName->TextSize().x + LabelName->FontSize();
    // For a usual width of 100, a name that needs 250 gets 250, and one that needs 500 gets 400.
    LabelName->SetWidth(std::clamp(wanted, usualNameWidth_, LONGEST_NAME * usualNameWidth_));
    if (NameObject) NameObject->SetShown(!speaker.empty());
}

void NTextDialog::JoinDashes() {
    for (std::size_t i = 0; i < characters_.size(); ++i) {
        const bool isDash = i < fullText_.size() && (fullText_[i] == "―" || fullText_[i] == "—");
        // Sets the scale of every cell, so that a label that held a dash in the last text gets its
        // usual width back. A dash is 0.625 wide instead of 0.5.
        characters_[i]->Host().SetScale({LETTER_SCALE * (isDash ? LONG_DASH : 1), LETTER_SCALE, 1});
    }
}

// Makes the box taller for a long text. If that isn't enough, makes the letters smaller, with more on each
// line.
void NTextDialog::FitText() {
    // Take the normal font with 23 letters on a line, and a CellCount of 69, which gives room for
    // 3 lines. 100 letters would need 5. The loop adds letters to the line until the shrunk lines
    // fit: at 31 there are 4 lines with a scale of 23 / 31, about 0.74, which take up the height
    // of 2.97.
    const TextLayout layout = LayoutOf(currentFontSize_);
    const auto linesOf = [](std::size_t letters, int perLine) {
        return std::ceil(static_cast<float>(letters) / static_cast<float>(perLine));
    };
    const std::size_t letters = std::min(fullText_.size(), characters_.size());
    // Without a CellPrefab the limit is the text's own length, so the letters aren't shrunk.
    const std::size_t usualMost = CellPrefab ? static_cast<std::size_t>(CellCount) : letters;
    const float most = linesOf(usualMost, layout.cellsPerLine);
    int perLine = layout.cellsPerLine;
    const auto share = [&] { return static_cast<float>(layout.cellsPerLine) / static_cast<float>(perLine); };
    while (linesOf(letters, perLine) * share() > most) ++perLine;
    if (GridText) {
        GridText->SetColumns(perLine);
        GridText->Reposition();
        GridText->Host().SetScale(share());
    }
    const float lines = std::min(linesOf(letters, layout.cellsPerLine), most);
    const float usual = USUAL_LINES * LayoutOf(FontSize::NORMAL).cellSize.y;
    // 60 big letters fill 4 lines of 34, which is 136. The usual 3 lines of 24 take up 72, so the
    // box grows by 64. A shorter text leaves the usual height.
    SpriteBackground->SetHeight(usualBoxHeight_ + std::max(lines * layout.cellSize.y - usual, 0.0f));
}

// Colours are positioned in UTF-16 units, and a letter such as an emoji has several of them.
void NTextDialog::ShowColors(const ArticleText& text) {
    for (const auto& act : text.SearchUnits<ActTextColor>()) {
        const glm::vec4 color = act->GetColor();
        int place = 0;
        for (std::size_t i = 0; i < std::min(fullText_.size(), characters_.size()); ++i) {
            // From is included and To is not. If an emoji of 2 units comes first, the next letter
            // is at place 2, and a range from 2 to 3 colours just that letter.
            if (place >= act->From && place < act->To)
                characters_[i]->SetColor({color.r, color.g, color.b, color.a});
            place += std::max(1, static_cast<int>(Utf16Length(fullText_[i])));  // an empty cell counts as 1
        }
    }
}

NTextDialog::Emphasis NTextDialog::EmphasisOf(const ArticleText& text) const {
    Emphasis motion;
    // The effects add up: one text can be big and shake.
    for (const auto& act : text.SearchUnits<ActTextMotion>()) {
        if (act->Effect == TextEffectType::VIBRATION) motion.shakes = true;
        if (act->Effect == TextEffectType::BIG) motion.size = FontSize::BIG;
    }
    return motion;
}

void NTextDialog::ShowBalloon(const ArticleText& text) {
    const std::string board = BoardOf(text);
    // If there is no picture for this orientation, the box keeps the one it has.
    if (SpriteBackground->PictureName() != board && Sprite::Exists(board))
        SpriteBackground->SetPictureName(board);
}

bool NTextDialog::IsFullTextShown() const {
    // The pause is counted in the same units as letters. With 20 cells and a wait of 30, the text
    // is complete when the count reaches 50. An empty text is complete at once.
    return fullText_.empty() || streamCount_ >= streamWait_ + static_cast<float>(fullText_.size());
}

bool NTextDialog::CanHaveBeenRead() const {
    const auto* handler = StoryHandler::Singleton();
    // The fastest automatic mode doesn't wait for the reader.
    if (handler && handler->Progress()->CurrentSpeed == TextSpeed::AUTO_HIGH) return true;
    const auto letters =
        std::ranges::count_if(fullText_, [](const std::string& cell) { return !cell.empty(); });
    // 30 letters take 3 seconds, counted from Show(). Empty cells need no reading.
    return Clock::Now() - shownAt_ >= static_cast<double>(letters) / READ_PER_SECOND;
}

bool NTextDialog::ShowFullText() {
    const bool wasShown = IsFullTextShown();
    // Jumps to the end of the typing but not of the pause, which OnUpdate() goes on counting. The
    // maximum keeps the part of the pause that has already passed.
    streamCount_ = std::max(streamCount_, static_cast<float>(fullText_.size()));
    return wasShown;
}

// Keeps counting after the text is complete. If the reader then turns on automatic reading, the time that has
// passed is part of the pause.
void NTextDialog::OnUpdate() {
    if (fullText_.empty()) return;
    TypeNextLetters();
    if (!isFullTextReported_) {
        // Draws the letters before the check, so that they are up to date when the text is
        // reported. After that the cells stay as they are, and the callback isn't called again
        // until Clear() resets the flag.
        SetCharacters(streamCount_);
        isFullTextReported_ = IsFullTextShown();
        if (isFullTextReported_ && OnShownFullText) OnShownFullText();
    }
    const auto* handler = StoryHandler::Singleton();
    ShowTapIcon(isFullTextReported_ && handler && handler->Progress()->IsManual() &&
                !handler->IsRunningEffect());
}

void NTextDialog::ShowTapIcon(bool isShown) {
    auto* ready = ReadyDialog::Singleton();
    // Passes on changes only, although OnUpdate() asks in each frame. While there is no
    // ReadyDialog the state isn't stored, so the icon catches up once there is one.
    if (!ready || std::exchange(isTapIconShown_, isShown) == isShown) return;
    isShown ? ready->Show() : ready->Hide();
}

void NTextDialog::TypeNextLetters() {
    const float step = std::min(streamSpeed_, UNITS_PER_SECOND) * Clock::Delta();
    const auto length = static_cast<float>(fullText_.size());
    // The pause isn't held to one unit per frame as the letters are, so it takes the same time at
    // a low frame rate.
    if (streamCount_ >= length) {
        streamCount_ += step;
        return;
    }
    // At 60 letters per second, a frame of 1/30 second would give 2 letters, but only 1 is added.
    // The loop after it jumps over empty cells, so fillers cost no typing time.
    streamCount_ = std::min(streamCount_ + std::min(step, 1.0f), length);  // at most one letter per frame
    while (streamCount_ < length && fullText_[static_cast<std::size_t>(streamCount_)].empty()) ++streamCount_;
}

void NTextDialog::SetCharacters(float count) {
    const std::size_t typed = std::min(static_cast<std::size_t>(count), fullText_.size());
    for (std::size_t i = 0; i < characters_.size(); ++i) {
        Label& cell = *characters_[i];
        cell.SetText(i < typed ? fullText_[i] : "");
        // Compares with the count and not with `typed`. When the count is a full unit past the
        // text, no cell matches any more, and the last letter gets the same alpha as the others.
        cell.SetAlpha(i + 1 == static_cast<std::size_t>(count) ? LastLetterAlpha() : 1);
    }
}

NTextDialog::TextLayout NTextDialog::LayoutOf(FontSize size) const {
    // Both sizes give lines of nearly the same width: 15 cells of 30 make 450, and 23 cells of 20
    // make 460.
    return size == FontSize::BIG ? TextLayout{54, {30, 34}, 15} : TextLayout{37, {20, 24}, 23};
}

void NTextDialog::EnableBigText(FontSize size) {
    if (size == currentFontSize_) return;
    SetFont(size);
    currentFontSize_ = size;
}

void NTextDialog::SetFont(FontSize size) {
    const TextLayout layout = LayoutOf(size);
    for (const Ref<Label>& cell : characters_) {
        cell->SetFontSize(layout.fontSize);
        cell->Host().SetScale(LETTER_SCALE);
    }
    GridText->SetCellSize(layout.cellSize);
    GridText->SetColumns(layout.cellsPerLine);
    GridText->Reposition();
}

// Hides the box at once, without the slide that Hide() plays.
void NTextDialog::HideSoon() { Host().SetShown(false); }

void NTextDialog::Hide() {
    // A second call during the slide doesn't start it again, and a hidden box has nothing to
    // slide.
    if (!acting_.IsRunning() && Host().IsActive()) acting_ = Start(Hiding());
}

Task<> NTextDialog::Hiding() {
    const Vec3 start = Host().Position();
    const Vec3 end = positionDialogOrigin_ - Vec3(0, SLIDE * StageSize().y, 0);
    for (float life = 1; life > 0; life -= Clock::Delta()) {
        // The slide takes one second and slows down towards its end: after half of the time the
        // box has gone 1 - 0.25, three quarters of the way.
        Host().SetPosition(glm::mix(start, end, 1 - life * life));
        co_await NextFrame{};
    }
    HideSoon();
}

Task<> NTextDialog::VibratingDialog() {
    for (float time = 0; time < VIBRATION_TIME; time += Clock::Delta()) {
        const float share = time / VIBRATION_TIME;
        // The swings get smaller with time. On a stage 1000 wide they could reach 40 at the start,
        // 30 after one second and 0 at the end.
        const float way = (1 - share * share) * SWING * StageSize().x *
                          std::sin(share * SWINGS * 2 * std::numbers::pi_v<float>);
        Host().SetPosition(positionDialogOrigin_ + Vec3(way, 0, 0));
        co_await NextFrame{};
    }
    // The last frame of the loop can leave the box slightly off its place.
    Host().SetPosition(positionDialogOrigin_);
}

static const auto type = ComponentType<NTextDialog>("ScriptEngine.NTextDialog")
                             .Field("LabelName", &NTextDialog::LabelName)
                             .Field("GridText", &NTextDialog::GridText)
                             .Field("CellPrefab", &NTextDialog::CellPrefab)
                             .Field("CellCount", &NTextDialog::CellCount)
                             .Field("SpriteBackground", &NTextDialog::SpriteBackground)
                             .Field("SpriteName", &NTextDialog::SpriteName)
                             .Field("NameObject", &NTextDialog::NameObject);

}  // namespace ScriptEngine
