// Base class of the pages for novels, chats and comics. The engine passes the story to them in blocks, each
// up to a question or the end of the script. The page shows a block at the reader's pace, and reports when
// all is read.
#pragma once

#include "platform/ui/label.h"
#include "reader/page/story_list.h"
#include "story/engine/site/delegate_engine2site.h"

class PersonalConfig;  // data of the running story, such as the love score; not the reader's settings

class StoryPage : public Component {
public:
    Ref<StoryList> list;  // the story's entries, and the answers to questions
    Ref<Label> title;

    // Sets the callbacks through which the page gets the story's blocks.
    virtual void SetStoryDelegates(ScriptEngine::DelegateEngine2Site& engine) = 0;
    virtual void OnAfterLoadScript();  // prepares the page for the new script
    void ShowTitle() const;            // shows the title and the chapter's number, which are in the session
    void SetScrolling(bool mayScroll) const { list->SetScrolling(mayScroll); }

    // Called when the story is over. Returns true if the page first shows an end with buttons. Otherwise the
    // reader leaves at once.
    virtual bool Close(const std::shared_ptr<PersonalConfig>& /*config*/) { return false; }
    // Called when the reader chooses to leave. Returns true if the page has shown its end already and opens
    // the next screen itself.
    virtual bool Leave() { return false; }
    // Tells the reader from where they can continue next time. Empty: from the start of the chapter.
    virtual std::string NextStart() const { return {}; }

protected:
    enum class Status { playing, loading_api, finish };  // loading_api: waits for the server's reply

    // Reports to the server that the whole script was read, and continues with what follows.
    void LoadNext();
    static bool IsScriptOver();                             // true if the script has no more blocks
    static void PlaySound(const ScriptEngine::Line& line);  // starts the line's music, if it has any

    Status status_ = Status::playing;

private:
    virtual bool KeepsStory() const { return false; }  // true: the next script is added below this one
    Task<> LoadingNext();  // reports the end of the script, and waits for what follows
};
