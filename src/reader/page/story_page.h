// Base class of the pages for novels, chats and comics. The engine passes the story to them in blocks, each
// up to a question or the end of the script. The page shows a block at the reader's pace, and reports when
// all is read.
#pragma once

#include "platform/ui/label.h"
#include "reader/page/story_list.h"
#include "story/engine/site/delegate_engine2site.h"

class PersonalConfig;

class StoryPage : public Component {
public:
    Ref<StoryList> list;
    Ref<Label> title;

    // Sets the callbacks through which the page gets the story's blocks.
    virtual void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) = 0;
    virtual void OnAfterLoadScript();
    void ShowTitle() const;  // shows the title and the chapter's number, which are in the session
    void SetScrolling(bool mayScroll) const { list->SetScrolling(mayScroll); }

    // Shows an end with buttons below the finished story. Returns false if the page shows none: the reader
    // then leaves immediately.
    virtual bool ShowEnd(const std::shared_ptr<PersonalConfig>& /*config*/) { return false; }
    virtual void LeaveIfEnded() {}  // opens the next screen if the page has shown its end
    // Text that tells from where the reader can continue next time. Empty: from the start of the chapter.
    virtual std::string ContinueText() const { return {}; }

protected:
    enum class Status { playing, loading_api, finish };  // loading_api: waits for the server's reply

    // Reports to the server that the whole script was read, and continues with what follows.
    void LoadNext();
    static bool IsScriptOver();
    static void PlayMusic(const ScriptEngine::Line& line);  // if the line has any

    Status status_ = Status::playing;

private:
    virtual bool AppendsNextScript() const { return false; }  // false: the next script replaces this one
    Task<> LoadNextTask();
};
