/*
 * Walks through a story made of numbered sheets, each with numbered texts and at most one
 * question. Once both a configuration and a story are loaded, SelectSheet copies a sheet, fills in
 * the names and shows text 1. Next then moves to the following text, to the question or to the
 * next sheet, and SwitchChoice continues after a question. A missing sheet finishes the story and
 * a missing text ends it with an error; both release the story, so LoadStory is needed before
 * playing again.
 */
#include "story/engine/legacy/qstory_player.h"

#include "platform/enum_names.h"
#include "story/engine/player/name_placeholders.h"
#include "story/engine/site/log.h"

namespace ScriptEngine::Legacy {
namespace {

// The text's lines without empty ones.
std::string JoinedLines(const QStory::Text& text) {
    std::string joined;
    // Looks at single letters because a line can contain breaks itself. The lines "a\r\n", "" and
    // "b" become "a\nb".
    for (const char letter : fmt::format("{}", fmt::join(text.Lines, "\n"))) {
        const bool isBreak = letter == '\n' || letter == '\r';
        if (!isBreak) {
            joined += letter;
        } else if (!joined.empty() && joined.back() != '\n') {
            joined += '\n';
        }
    }
    // Breaks are never doubled above, so there is at most one to remove.
    if (joined.ends_with('\n')) joined.pop_back();
    return joined;
}

// The names for the placeholders in texts. A speaker's name gets its own line.
NamePlaceholders PlaceholdersOf(const QStory& story, const Config& config) {
    NamePlaceholders placeholders(config.UserFirstName, config.UserLastName);
    // A name may contain placeholders itself. Going backwards, it can use the reader's names and
    // those of speakers with a higher index, which are set already. The index is signed so that an
    // empty list ends the loop at once.
    for (int index = static_cast<int>(story.ViewNames.size()) - 1; index >= 0; --index) {
        std::string name = story.ViewNames[index];
        placeholders.Replace(name);
        placeholders.Set(NamePlaceholders::OfSpeaker(index), name + "\n");
    }
    placeholders.Set("[31]", "\n");  // the placeholder for a speaker without a name
    return placeholders;
}

}  // namespace

void QStoryPlayer::LoadConfig(std::shared_ptr<const Config> config) {
    config_ = std::move(config);
    Log::WriteInfo(config_->ToString());
    UpdateStatus();
}

void QStoryPlayer::LoadStory(std::shared_ptr<const QStory> story) {
    story_ = std::move(story);
    choiced_.clear();
    history_.clear();
    UpdateStatus();
}

void QStoryPlayer::UpdateStatus() {
    // A new configuration during play sets the status back to Loaded, which IsPlaying accepts too.
    // The current sheet keeps its names; the new ones apply from the next SelectSheet.
    if (config_ && story_) status_ = PlayerStatus::Loaded;
}

// Returns true also when the story ends because the sheet is missing. False means that nothing is
// loaded or that the sheet has no text 1.
bool QStoryPlayer::SelectSheet(int number) {
    if (!story_ || !config_) return false;
    const auto found = story_->Sheets.find(number);
    if (found == story_->Sheets.end()) {
        TearDownByFinish();
        return true;
    }
    // Overwrites what band_ points into, so Show must set band_ again. The fresh copy also drops a
    // NextNo that an earlier choice had set.
    sheet_ = found->second;
    sheetNo_ = number;
    ReplaceViewNames();
    if (!Show(1)) return false;
    status_ = PlayerStatus::Playing;
    return true;
}

void QStoryPlayer::ReplaceViewNames() {
    const NamePlaceholders placeholders = PlaceholdersOf(*story_, *config_);
    for (auto& [number, text] : sheet_.Texts)
        for (std::string& line : text.Lines) placeholders.Replace(line);
    if (!sheet_.Selector) return;
    for (QStory::Choice& choice : sheet_.Selector->Choices) placeholders.Replace(choice.Text);
}

QStoryPlayer::IBand QStoryPlayer::Next() {
    if (const auto* text = std::get_if<const QStory::Text*>(&band_)) Advance(**text);
    return band_;
}

void QStoryPlayer::Advance(const QStory::Text& text) {
    // A text enters the history when the reader leaves it, and not at all if it has no letters.
    if (std::string lines = JoinedLines(text); !lines.empty()) history_.push_back(std::move(lines));
    if (text.IsEnd) {
        // Overwrites sheet_, which `text` refers to, so `text` must not be used after this call.
        SelectSheet(sheet_.NextNo);
    } else if (sheet_.Selector && sheet_.Selector->BeginNo == text.No) {
        band_ = &*sheet_.Selector;
    } else {
        Show(text.No + 1);
    }
}

bool QStoryPlayer::Show(int text) {
    const auto found = sheet_.Texts.find(text);
    if (found == sheet_.Texts.end()) {
        Log::Info("Sheet {} has no text {}", sheetNo_, text);
        TearDown(PlayerStatus::Error);
        return false;
    }
    band_ = &found->second;
    return true;
}

bool QStoryPlayer::SwitchChoice(int index) {
    if (!IsPlaying() || !sheet_.Selector) return false;
    const auto& choices = sheet_.Selector->Choices;
    if (index < 0 || index >= static_cast<int>(choices.size())) return false;
    const QStory::Choice& choice = choices[index];
    // Checked before anything changes, because Show would end the story if the text were missing.
    if (!sheet_.Texts.contains(choice.NextTextNo)) return false;
    // Keeps the first answer if the sheet is played again. Index 0 in sheet 2 is stored as "2" =
    // "1".
    choiced_.try_emplace(std::to_string(sheetNo_), std::to_string(index + 1));
    // Takes effect later, when a text with IsEnd is left. Zero or less keeps the sheet's own
    // successor.
    if (choice.NextSheetNo > 0) sheet_.NextNo = choice.NextSheetNo;
    Log::Info("SwitchChoice(): {}={}", sheetNo_, index);
    return Show(choice.NextTextNo);
}

// Keeps choiced_ and history_, so they can still be read after the end; LoadStory clears them. The
// configuration stays too, so a new story alone is enough to become Loaded.
void QStoryPlayer::TearDown(PlayerStatus status) {
    Log::Info("TearDown(): status={}", EnumName(status));
    sheetNo_ = 0;
    band_ = {};
    story_ = nullptr;
    status_ = status;
}

bool QStoryPlayer::IsFullScreenMode() const {
    const auto* text = std::get_if<const QStory::Text*>(&band_);
    return text && (*text)->Mode == QStory::Text::ModeType::FullScreen;
}

int QStoryPlayer::TextNo() const {
    if (const auto* text = std::get_if<const QStory::Text*>(&band_)) return (*text)->No;
    const auto* selector = std::get_if<const QStory::Selector*>(&band_);
    return selector ? (*selector)->BeginNo : 0;
}

std::vector<std::string> QStoryPlayer::History() const {
    std::vector<std::string> pages = history_;
    // Not in history_ yet, so it doesn't appear twice. At a question, Advance has already stored
    // the text before it.
    if (const auto* text = std::get_if<const QStory::Text*>(&band_)) pages.push_back(JoinedLines(**text));
    return pages;
}

}  // namespace ScriptEngine::Legacy
