// What a novel, a chat and a comic have in common: the engine hands them a story block by block, each up to a
// question or to the end of the script. The page shows it at the reader's pace, and says when all is read.
#pragma once

#include "platform/ui/label.h"
#include "reader/page/story_list.h"
#include "story/engine/site/delegate_engine2site.h"

class PersonalConfig;

class StoryPage : public Component {
public:
    Ref<StoryList> list;
    Ref<Label> title;

    virtual void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) = 0;
    virtual void OnAfterLoadScript();
    void ShowTitle() const;  // and the chapter's number, as the server last said them
    void SetScrolling(bool mayScroll) const { list->SetScrolling(mayScroll); }

    // The story is over. False where the page has nothing more to say: the reader leaves.
    virtual bool Close(const std::shared_ptr<PersonalConfig>& /*config*/) { return false; }
    // The reader has chosen to leave: true when the page was closed already, and sees to it.
    virtual bool Leave() { return false; }
    // Where they go on the next time, in their words. Empty: from the start of the chapter.
    virtual std::string NextStart() const { return {}; }

protected:
    enum class Status { playing, loading_api, finish };

    // All of the script has been read: tells the server, which says what follows.
    void LoadNext();
    static bool IsScriptOver();  // the engine has handed over its last block
    static void PlaySound(const ScriptEngine::Line& line);

    Status status_ = Status::playing;

private:
    virtual bool KeepsStory() const { return false; }  // the next script goes on below
    Task<> LoadingNext();
};
