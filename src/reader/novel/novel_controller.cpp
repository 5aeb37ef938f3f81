// Plays a novel: one long column of lines. When it stops scrolling, the music of the line in the middle
// plays, and at its end the next chapter loads.

#include "core/storage/string_utility.h"
#include "platform/scene/component_types.h"
#include "platform/ui/button.h"
#include "platform/ui/texture.h"
#include "reader/common/title_pictures.h"
#include "reader/dialog/finish_dialog.h"
#include "reader/novel/script_engine_novel_controller.h"
#include "reader/page/story_page.h"
#include "reader/texts.h"

using namespace ScriptEngine;

namespace {

constexpr std::size_t kColumns = 23;  // letters per line
constexpr float kLineHeight = 34;
constexpr float kClosingHeight = 180;
constexpr char kLine[] = "Reader/Novel/Line";
constexpr char kClosing[] = "Reader/Novel/Closing";

// One of these signs anywhere in the message is enough, so narration that quotes a word counts as
// speech too.
bool IsSpeech(const ArticleText& text) {
    if (!text.Speaker.value_or("").empty()) return true;
    const std::string message = text.Message.value_or("");
    const auto has = [&message](const char* sign) { return message.find(sign) != message.npos; };
    return has("「") || has("」") || has("（") || has("）");
}

// True for characters that mustn't begin a line. They are added to the end of the previous line.
bool Hangs(const std::string& letter) {
    // These signs take several bytes each in UTF-8, so whole strings are compared and `letter`
    // must be one complete character.
    constexpr std::array<std::string_view, 5> kSigns{"。", "、", "」", "）", "ー"};
    return std::ranges::find(kSigns, letter) != kSigns.end();
}

// Collects the lines of all scripts in one list, and remembers in music_ which entries start
// music. The status decides what happens when the list comes to rest: while the story plays, the
// music may change and the next script may load; after ShowEnd a rest does nothing, and the reader
// leaves through ReadNextChapter.
class NovelController : public StoryPage {
public:
    void SetStoryDelegates(DelegateEngine2Site& engine) override {
        // The callback holds a bare `this`, so the engine mustn't call it once the page is gone.
        engine.OnShowNovelBlock = [this](const NovelBlockData& block) { OnShowNovelBlock(block); };
    }

    bool ShowEnd(const std::shared_ptr<PersonalConfig>& config) override {
        // A second call would add the closing part and its buttons again.
        if (status_ == Status::finish) return false;
        status_ = Status::finish;
        currentConfig_ = config;
        list->AddSpace(kLineHeight);
        Object& closing = list->Add(kClosing);
        closing.Child("NextButton")->Get<Button>()->tap.Add(this, [this] { ReadNextChapter(); });
        closing.Child("FinishButton")->Get<Button>()->tap.Add(this, [] {
            NFinishDialog::Singleton()->Show(Message::ChapterIsRead);
        });
        list->AddSpace(kClosingHeight);
        // The range must include the closing part before the list scrolls to its end.
        list->UpdateScrollRange();
        SetScrolling(true);
        list->ScrollToEnd();
        return true;
    }

    void LeaveIfEnded() override {
        if (status_ == Status::finish) ReadNextChapter();
    }

    Ref<Texture> background;

protected:
    void OnStart() override {
        background->SetPicture(TitlePictures::Load("background_img.png"));
        list->view->stoppedMoving.Add(this, [this] { OnRest(); });
    }

private:
    bool AppendsNextScript() const override { return true; }

    // Speech has a blank line above and below.
    void OnShowNovelBlock(const NovelBlockData& block) {
        // An empty list counts as ending in a blank line, so speech at the top of the page gets
        // none above it.
        bool isAfterBlank = list->view->Host().ChildCount() == 0;
        for (const Line& line : block.Lines) {
            if (line.articleText) {
                const bool isSpeech = IsSpeech(*line.articleText);
                // Two speeches in a row share the blank line between them: narration, speech,
                // speech becomes text, blank, speech, blank, speech, blank.
                if (isSpeech && !isAfterBlank) AddLine("", line);
                AddText(line.articleText->Speaker.value_or("") + line.articleText->Message.value_or(""),
                        line);
                if (isSpeech) AddLine("", line);
                isAfterBlank = isSpeech;
            }
            if (line.articleSelector) list->Ask(line.articleSelector, block.CallBack_SelectChoice);
        }
        list->UpdateScrollRange();
        // At the top, the reader may not have scrolled yet. OnRest runs only after a movement, so
        // the first music has to start here.
        if (list->view->Offset() <= 0) ChangeBGM();
    }

    // Splits the text at line breaks and after 23 letters. 50 letters without a break give lines
    // of 23, 23 and 4; if the 24th is "。", it joins the first line, and the lines have 24, 23 and
    // 3. An empty text adds no line, which is why blank lines call AddLine directly.
    void AddText(const std::string& text, const Line& line) {
        std::vector<std::string> letters = StringUtility::SubstringAtCount(text, 1);
        for (std::size_t at = 0; at < letters.size();) {
            std::size_t end = std::min(at + kColumns, letters.size());
            if (end < letters.size() && Hangs(letters[end])) ++end;
            std::string part;
            for (; at < end && letters[at] != "\n"; ++at) part += letters[at];
            // Skips the break that ended this line. A break right after a full line is used up
            // here too, so it doesn't add an empty line.
            if (at < letters.size() && letters[at] == "\n") ++at;
            AddLine(part, line);
        }
    }

    void AddLine(const std::string& text, const Line& line) {
        Object& entry = list->Add(kLine);
        entry.Get<Label>()->SetText(text);
        list->AddSpace(kLineHeight);
        // The key is the entry's address, to be compared with the list's middle entry later. The
        // value is a copy, since `line` is only a reference into the block. Blank lines around
        // speech come with the same `line`, so they start its music as well.
        if (line.articleBgm) music_.emplace(&entry, line);
    }

    void OnRest() {
        if (status_ != Status::playing) return;
        ChangeBGM();
        // The end of the list alone isn't enough: the script may still have lines to add.
        if (IsScriptOver() && list->IsAtEnd()) LoadNext();
    }

    void ReadNextChapter() {
        // Taking the config out lets only the first call leave, even if the button is tapped twice
        // or LeaveIfEnded follows a tap.
        if (const auto config = std::exchange(currentConfig_, nullptr))
            ScriptEngineNovelController::Singleton()->LeaveAfterEnd(config);
    }

    void ChangeBGM() const {
        const auto found = music_.find(list->MiddleEntry());
        // An entry without music changes nothing, so the music that is playing goes on.
        if (found != music_.end()) PlayMusic(found->second);
    }

    std::map<const Object*, Line> music_;            // lines that start music, by their entry in the list
    std::shared_ptr<PersonalConfig> currentConfig_;  // set when the story is over
};

const auto type = ComponentType<NovelController>("NovelController")
                      .Field("list", &NovelController::list)
                      .Field("title", &NovelController::title)
                      .Field("background", &NovelController::background);

}  // namespace
