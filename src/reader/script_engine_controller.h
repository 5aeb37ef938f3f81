// Plays visual novels. The functions are defined in several files, which the comments above them name.
#pragma once

#include "interfaces/seekstory.h"
#include "interfaces/shop.h"
#include "platform/scene/scene_singleton.h"
#include "reader/choices/select_pay_tutorial_controller.h"
#include "reader/common/reader_controller.h"
#include "shared/rewards/coupon_records.h"
#include "story/engine/views/selector/selector_controller.h"

struct StorySelectPayDto;

class ScriptEngineController : public ReaderController,
                               public SceneSingleton<ScriptEngineController>,
                               public ScriptEngine::SelectorSite {
public:
    // Defined in choices/selector.cpp:
    void OnChoiceSelected(int index) override;  // takes the reader's answer, which may cost hearts
    bool HasPrices() const override;
    bool OnButtonCreated(int index, int count, Object& button) override;
    float TopMargin() const override;
    bool PlayPayAnimation(int index, Object& button) override;
    void Button_ShowShopDialog();

protected:
    // Defined in normal/set_up.cpp:
    void OnPause(bool paused) override;
    void OnDestroy() override;

private:
    // Defined in normal/set_up.cpp:
    void ConfigureEngine() const override;
    PlayMode Mode() const override { return PlayMode::normal; }
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool OnPressAnywhere() override;

    // Defined in normal/script_start.cpp:
    void OnAfterScriptLoad(const ConfigRef& config) override;
    void AskForRating();
    Task<> StoryStart(ConfigRef config) override;
    void ReadStartReply(const Json::Object& reply, PersonalConfig& config) override;
    Task<> AfterScriptLoad(ConfigRef config);  // notices, the offer to buy all choices, the menu's tutorial
    Task<> OfferAllChoices(int scenarioId);
    Task<> ExplainMenu();
    void ReadCoupons(const Json::Object& reply);
    void ReportSlowStart(int scenarioId);  // to the server

    // Defined in normal/script_end.cpp:
    Task<> OnEndScriptTask(ConfigRef config);
    bool OnCheckedNextStory(PersonalConfig& config) override;
    void LogFirstPrologueOrChapterEnd(const PersonalConfig& config);

    // Defined in normal/scene_exit.cpp:
    Task<> OnGotoAnotherSceneTask(ConfigRef config) override;
    Task<> GoingToOtherScene(ConfigRef config) override;

    // Defined in choices/selector.cpp:
    Task<> OnShowSelector(std::shared_ptr<ScriptEngine::ArticleSelector> selector,
                          ScriptEngine::SelectChoiceHandler choose);
    void ReDisplaySelector();
    void OnSelectChoiced(int index);        // passes the answer to the engine
    Task<> OnChoicedPaidSelect(int index);  // pays for the answer
    // Asks whether to use a coupon for the answer. Returns the coupon's id, 0 to use none, or nothing if the
    // reader returns to the answers.
    Task<std::optional<int>> ChooseCoupon(const PersonalConfig& config, SelectPayData::choiceData choice);
    void RemoveUsedCoupon(int mGetItemId);  // 0: none was used
    Task<> OnLackOfHeartPt(StorySelectPayDto answer);
    void ShowShop(Shop::TAB tab);

    // Defined in normal/script_start.cpp. Plays the game before or after the script, if it has one.
    Task<> PlayGame(std::string scriptId, SeekStorySceneHandler::SeekPlayTiming timing);

    bool showingSeekStory_ = false;  // a game is open on top of the story
    bool onBusyStartApi_ = false;    // the prices of the next choices are loading, so questions wait
    bool selectorShowing_ = false;
    bool isPaidSelector_ = false;  // the server has listed prices for the open question
    std::shared_ptr<ScriptEngine::ArticleSelector> currentSelectArticle_;
    ScriptEngine::SelectChoiceHandler onSelectChoice_;
    std::vector<SwCouponInfoDto> couponInfoList_;
    SelectPayTutorialController tutorial_;
    std::optional<double> scriptEndTime_;  // of the last script, by Clock::Now()
};
