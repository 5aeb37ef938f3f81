// Plays stories in portrait format: novels, chats and comics.
#pragma once

#include "interfaces/story_end.h"
#include "reader/common/reader_controller.h"

class StoryPage;

class PageReaderController : public ReaderController {
public:
    // Reports to the server that all of a script was read, and loads what follows. Returns false if the
    // reader leaves.
    Task<bool> OnEndScript();
    // Leaves the story before its end. Nothing is offered afterwards.
    void onClickReturnButton();

protected:
    PlayMode Mode() const override { return PlayMode::novel; }  // also for chats and comics
    void ConfigureEngine() const override;
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool OnPressAnywhere() override;
    void OnAfterScriptLoad(const ConfigRef& config) override;
    void ReadStartReply(const Json::Object& reply, PersonalConfig& config) override;
    Task<> GoingToOtherScene(ConfigRef config) override;  // shows the story's end, or the next screen
    Task<> LeaveStory(ConfigRef config);  // shows notices, then the next screen with the offers

private:
    virtual std::vector<StoryOffer> CountStoryAndGetOffers(const PersonalConfig& config) = 0;

    Task<> ShowNotices(ConfigRef config);
    StoryPage& Page() const;

    bool returnFlag_ = false;  // the reader leaves before the story's end, so nothing is offered
};
