// Plays visual novels. The functions are defined in several files, which the comments above them name.
#pragma once

#include "interfaces/seekstory.h"
#include "interfaces/shop.h"
#include "platform/scene/scene_singleton.h"
#include "reader/choices/select_pay_tutorial_controller.h"
#include "reader/common/reader_controller.h"
#include "shared/rewards/coupon_records.h"
#include "story/engine/views/selector/selector_controller.h"

// The server's reply to the choice of an answer.
struct StorySelectPayDto;

class ScriptEngineController : public ReaderController,
                               public SceneSingleton<ScriptEngineController>,
                               public ScriptEngine::SelectorSite {
public:
    // Defined in choices/selector.cpp:
    void OnChoiceSelected(int index) override;  // takes the reader's answer; they may have to pay for it
    bool HasPrices() const override;            // true if an answer to the question costs hearts
    // Adds the price to an answer's button. Returns true if the answer is free or already paid.
    bool OnButtonCreated(int index, int count, Object& button) override;
    float TopMargin() const override;  // space above the answers, in units
    // Shows the payment for an answer. Returns false if the answer is free or already paid.
    bool PlayPayAnimation(int index, Object& button) override;
    void Button_ShowShopDialog();  // opens the shop where hearts are sold

protected:
    // Defined in normal/set_up.cpp:
    void OnPause(bool paused) override;  // stops automatic reading when the app goes to the background
    void OnDestroy() override;

private:
    // Defined in normal/set_up.cpp:
    void ConfigureEngine() const override;
    PlayMode Mode() const override { return PlayMode::normal; }
    // Adds callbacks for choices and for the end of a script.
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    // Closes the menu if it is open. Returns true if it was.
    bool OnPressAnywhere() override;

    // Defined in normal/script_start.cpp:
    void OnAfterScriptLoad(const ConfigRef& config) override;  // begins the script's game and notices
    void AskForRating();                                       // asks to rate the app, if this is due
    Task<> StoryStart(ConfigRef config) override;              // tells the server that the script starts
    void ReadStartReply(const Json::Object& reply, PersonalConfig& config) override;
    // Shows notices, the offer to buy all choices, and the menu's tutorial.
    Task<> AfterScriptLoad(ConfigRef config);
    Task<> OfferAllChoices(int scenarioId);       // offers to buy all choices of the story, if this is due
    Task<> ExplainMenu();                         // shows new readers where the menu is
    void ReadCoupons(const Json::Object& reply);  // reads which coupons are valid for answers
    void ReportSlowChange(int scenarioId);        // tells the server if the next script took long to start

    // Defined in normal/script_end.cpp:
    Task<> OnEndScriptTask(ConfigRef config);                  // reports the end, and loads what follows
    bool OnCheckedNextStory(PersonalConfig& config) override;  // prepares the next script, or ends the story
    void LogFirstPrologueOrChapterEnd(const PersonalConfig& config);

    // Defined in normal/scene_exit.cpp:
    Task<> OnGotoAnotherSceneTask(ConfigRef config) override;  // hides an open question, and leaves the scene
    Task<> GoingToOtherScene(ConfigRef config) override;  // shows notices, then the scene with the offers

    // Defined in choices/selector.cpp:
    Task<> OnShowSelector(std::shared_ptr<ScriptEngine::ArticleSelector> selector,
                          ScriptEngine::SelectChoiceHandler choose);  // shows a question
    void ReDisplaySelector();               // shows the question again if it wasn't answered
    void OnSelectChoiced(int index);        // passes the answer to the engine
    Task<> OnChoicedPaidSelect(int index);  // pays for the answer
    // Asks whether to use a coupon for the answer. Returns the coupon's id, 0 to use none, or nothing if the
    // reader returns to the answers.
    Task<std::optional<int>> ChooseCoupon(const PersonalConfig& config, SelectPayData::choiceData choice);
    void RemoveUsedCoupon(int mGetItemId);             // takes one coupon off the list; 0: none was used
    Task<> OnLackOfHeartPt(StorySelectPayDto answer);  // offers to buy hearts
    void ShowShop(Shop::TAB tab);  // opens the shop; updates the hearts when the reader returns

    // Defined in normal/script_start.cpp. Plays the game before or after the script, if it has one.
    Task<> PlayGame(std::string scriptId, SeekStorySceneHandler::SeekPlayTiming timing);

    bool showingSeekStory_ = false;  // a game is open on top of the story
    bool onBusyStartApi_ = false;    // the prices of the next choices are loading, so questions wait
    bool selectorShowing_ = false;   // a question is open
    bool isPaidSelector_ = false;    // the server has listed prices for the open question
    std::shared_ptr<ScriptEngine::ArticleSelector> currentSelectArticle_;  // the open question
    ScriptEngine::SelectChoiceHandler onSelectChoice_;                     // passes the answer to the engine
    std::vector<SwCouponInfoDto> couponInfoList_;  // coupons that lower the price of an answer
    SelectPayTutorialController tutorial_;         // explains answers that cost hearts
    std::optional<double> scriptEnd_;              // when the last script ended, in seconds of Clock::Now()
};
