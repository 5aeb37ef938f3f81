// Plays stories in portrait format: novels, chats and comics.
#pragma once

#include "interfaces/story_end.h"
#include "reader/common/reader_controller.h"

class StoryPage;  // shows the story's text

class PageReaderController : public ReaderController {
public:
    // Call it when the reader has read all of a script. Returns true if the story continues or ends, false if
    // they leave.
    Task<bool> OnEndScript();
    // Leaves in the middle of the story, without any offers.
    void onClickReturnButton();

protected:
    PlayMode Mode() const override { return PlayMode::novel; }
    void SetSiteConfigs() const override;
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool OnPressAnywhere() override;
    void OnAfterScriptLoad(const ConfigRef& config) override;  // prepares the page for the new script
    void ReadStartReply(const Json::Object& reply, PersonalConfig& config) override;
    Task<> GoingToOtherScene(ConfigRef config) override;  // called when the story is over
    Task<> LeaveStory(ConfigRef config);  // shows notices, then the next screen with the offers

private:
    // Popups after the story's end.
    virtual std::vector<StoryOffer> Offers(const PersonalConfig& config) const = 0;

    Task<> ShowNotices(ConfigRef config);  // unlocked items, and the love score
    StoryPage& Page() const;               // the component that shows the story

    bool returnFlag_ = false;  // the reader leaves in the middle of the story
};
