/*
 * Takes a page from one script to the next: LoadNext() reports the finished script, and the page
 * then waits until OnAfterLoadScript() lets it play again.
 */
#include "reader/page/story_page.h"

#include "core/storage/session_data.h"
#include "reader/page/page_reader_controller.h"
#include "story/engine/loop/story_handler.h"

using ScriptEngine::StoryHandler;

void StoryPage::OnAfterLoadScript() {
    status_ = Status::playing;
    ShowTitle();
    SetScrolling(true);
}

void StoryPage::ShowTitle() const {
    // Title "A" and chapter 3 give "A  3話".
    title->SetText(fmt::format("{}  {}話", SessionData::Get<std::string>(SessionDataKey::TITLE_NAME),
                               SessionData::Get<int>(SessionDataKey::CHAPTER_NO)));
}

bool StoryPage::IsScriptOver() {
    return StoryHandler::Singleton()->Player().Status() == ScriptEngine::PlayStatus::None;
}

void StoryPage::PlayMusic(const ScriptEngine::Line& line) {
    if (line.articleBgm) StoryHandler::Singleton()->OnAudioChanged(std::array{line.articleBgm});
}

void StoryPage::LoadNext() {
    if (status_ == Status::playing) Start(LoadNextTask());
}

Task<> StoryPage::LoadNextTask() {
    // Set before the wait, so that another LoadNext() can't report the same script twice.
    status_ = Status::loading_api;
    SetScrolling(false);
    const bool goesOn = co_await Object::FindFirst<PageReaderController>()->OnEndScript();
    // If the reader leaves, the entries stay visible until the next screen opens.
    if (goesOn && !AppendsNextScript()) list->Clear();
}
