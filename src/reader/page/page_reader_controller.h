// The reader of stories that are held upright: novels, chats and comics.
#pragma once

#include "interfaces/story_end.h"
#include "reader/common/reader_controller.h"

class StoryPage;

class PageReaderController : public ReaderController {
public:
    // The reader has come to the end of a script. True when the story goes on or ends, false when they leave.
    Task<bool> OnEndScript();
    // Out of the middle of the story, without any offers.
    void onClickReturnButton();

protected:
    PlayMode Mode() const override { return PlayMode::novel; }
    void SetSiteConfigs() const override;
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool OnPressAnywhere() override;
    void OnAfterScriptLoad(const ConfigRef& config) override;
    void TakeStartReply(const Json::Object& reply, PersonalConfig& config) override;
    Task<> GoingToOtherScene(ConfigRef config) override;
    Task<> LeaveStory(ConfigRef config);

private:
    virtual std::vector<StoryOffer> Offers(const PersonalConfig& config) const = 0;

    Task<> ShowNotices(ConfigRef config);
    StoryPage& Page() const;

    bool returnFlag_ = false;
};
