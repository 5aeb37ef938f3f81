// Plays stories in portrait format: novels, chats and comics.
#pragma once

#include "interfaces/story_end.h"
#include "reader/common/reader_controller.h"

class StoryPage;  // shows the story's text

class PageReaderController : public ReaderController {
public:
    // Reports to the server that all of a script was read, and loads what follows. Returns false if the
    // reader leaves.
    Task<bool> OnEndScript();
    // Leaves in the middle of the story, without any offers.
    void onClickReturnButton();

protected:
    PlayMode Mode() const override { return PlayMode::novel; }  // for the engine's settings
    void SetSiteConfigs() const override;                       // sets how the engine shows the story
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;  // lets the page receive the story
    bool OnPressAnywhere() override;                                        // hides the menu
    void OnAfterScriptLoad(const ConfigRef& config) override;  // prepares the page for the new script
    // Reads the reply to StoryStart().
    void ReadStartReply(const Json::Object& reply, PersonalConfig& config) override;
    // Leads from a finished story to the next screen, with notices and offers.
    Task<> GoingToOtherScene(ConfigRef config) override;
    Task<> LeaveStory(ConfigRef config);  // shows notices, then the next screen with the offers

private:
    // Popups after the story's end.
    virtual std::vector<StoryOffer> Offers(const PersonalConfig& config) const = 0;

    Task<> ShowNotices(ConfigRef config);  // unlocked items, and the love score
    StoryPage& Page() const;               // the component that shows the story

    bool isLeavingEarly_ = false;  // the reader leaves in the middle of the story
};
