// Shows a question and handles the reader's answer. Some answers are free, others cost hearts.

#include "interfaces/coupons.h"
#include "interfaces/shop.h"
#include "reader/choices/select_pay_effect.h"
#include "reader/choices/select_pay_uis.h"
#include "reader/choices/story_select_pay_dao.h"
#include "reader/script_engine_controller.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "story/engine/loop/story_handler.h"

using namespace ScriptEngine;
using Tutorials = SelectPayTutorialController;

namespace {

// Null while no StoryHandler exists. The cast is unchecked: it holds because
// ReaderController::OnCreate installs a PersonalConfig and the engine clones its configurations
// from that one.
std::shared_ptr<PersonalConfig> Running() {
    auto* handler = StoryHandler::Singleton();
    return handler ? std::static_pointer_cast<PersonalConfig>(handler->GetConfig()) : nullptr;
}

// Covers both kinds of tutorial. OnShowSelector asks the two separately afterwards, because only
// the one about prices keeps the shop closed.
bool IsExplained(const PersonalConfig& config) {
    return Tutorials::_IsTutorial(config) || Tutorials::_IsScoreTutorial(config);
}

}  // namespace

// Opens a question: the hearts and the score first, then the answers, then a tutorial if one is
// due. It ends at once if a question is already open.
Task<> ScriptEngineController::OnShowSelector(std::shared_ptr<ArticleSelector> selector,
                                              SelectChoiceHandler choose) {
    while (onBusyStartApi_) co_await NextFrame{};
    // Tests and sets the flag in one step, so a second call during an open question changes
    // nothing. OnSelectChoiced and ReDisplaySelector clear it.
    if (std::exchange(selectorShowing_, true)) co_return;
    // The question and its handler are kept so that ReDisplaySelector can show the same question
    // again after a payment that didn't go through.
    currentSelectArticle_ = selector;
    onSelectChoice_ = std::move(choose);
    const auto config = Running();
    // Choice data alone makes the question a paid one, even if each answer in it is free.
    // HasPrices is the stricter test.
    isPaidSelector_ = config && config->GetCurrentChoiceData();
    if (isPaidSelector_) SelectPayUIs::Singleton()->Show(*config);
    if (auto* view = NSelectorController::Singleton()) view->Show(selector, onSelectChoice_);
    if (!isPaidSelector_ || !IsExplained(*config)) co_return;
    SelectPayUIs::Singleton()->SetShopEnabled(false);
    co_await tutorial_.PlayStart(config);
    // The shop stays closed while the price tutorial applies, since that answer's hearts are a
    // gift. If only the score was explained, it opens again.
    SelectPayUIs::Singleton()->SetShopEnabled(!Tutorials::_IsTutorial(*config));
}

// The flag must be cleared first, or OnShowSelector would return without showing anything. Call
// this only while onSelectChoice_ is still set, so before OnSelectChoiced empties it.
void ScriptEngineController::ReDisplaySelector() {
    selectorShowing_ = false;
    Start(OnShowSelector(currentSelectArticle_, onSelectChoice_));
}

// Looks at the full price only, so an answer that is on sale or already paid still counts.
bool ScriptEngineController::HasPrices() const {
    const auto config = Running();
    const auto* choices = config ? config->GetCurrentChoiceData() : nullptr;
    return choices && std::ranges::any_of(choices->choice_list, [](const SelectPayData::choiceData& choice) {
               return choice.heart_number > 0;
           });
}

// Returns true if the answer needs no payment: it is free or already paid. Otherwise the button
// gets a price, and the result is false.
bool ScriptEngineController::OnButtonCreated(int index, int count, Object& button) {
    const auto config = Running();
    const auto choices =
        config ? config->GetCurrentChoiceList(count) : decltype(config->GetCurrentChoiceList(0))();
    // The list must be tested before it is indexed. A null entry or a price of 0 or less means a
    // free answer.
    if (choices.empty() || !choices[index] || choices[index]->heart_number <= 0) return true;
    // A copy, because the sale price may be overwritten below and the running configuration has to
    // keep its own.
    SelectPayData::choiceData choice = *choices[index];
    const bool isExplained = IsExplained(*config);  // the tutorial offers no sales or coupons
    // -1 stands for no sale. 0 wouldn't do, because ChooseCoupon takes 0 and above as a sale
    // price.
    if (isExplained) choice.after_sale_heart_number = -1;
    SelectPayEffect::AddTo(button)->Show(choice, !isExplained && !couponInfoList_.empty());
    return SelectPayEffect::IsPaid(choice);
}

// Leaves space for the hearts and the score.
float ScriptEngineController::TopMargin() const {
    constexpr float kMarks = 54;  // units above the answers
    return isPaidSelector_ ? kMarks : 0;
}

bool ScriptEngineController::PlayPayAnimation(int, Object& button) {
    auto* price = SelectPayEffect::Of(button);
    return price && price->PlayChoceAnimation();
}

// Free answers to a paid question also take the first path, because the server is told about them.
void ScriptEngineController::OnChoiceSelected(int index) {
    if (isPaidSelector_)
        Start(OnChoicedPaidSelect(index));
    else
        OnSelectChoiced(index);
}

// `choose` may show the next question immediately, so reset the current one first.
void ScriptEngineController::OnSelectChoiced(int index) {
    selectorShowing_ = false;
    if (isPaidSelector_) SelectPayUIs::Singleton()->OnAnswered();
    // The handler is emptied before it runs. A second call for the same question then finds none,
    // and a handler that `choose` stores for the next question isn't wiped afterwards.
    if (const auto choose = std::exchange(onSelectChoice_, nullptr)) choose(index);
}

// Takes an answer through coupon, payment and result. It ends either in OnSelectChoiced, which
// moves the story on, or with the same question shown again.
Task<> ScriptEngineController::OnChoicedPaidSelect(int index) {
    const auto config = Running();
    const bool isFirst = Tutorials::_IsTutorial(*config);  // the tutorial gives the hearts for this answer
    if (isFirst) co_await tutorial_.Selected();
    // Buttons count from 0 but the choice data from 1, so the button with index 0 is choice 1. No
    // entry means a free answer.
    const auto* choice = config->GetCurrentChoiceData()->GetChoice(index + 1);
    const bool isFree = !choice;
    const bool hasPrice = choice && !isFirst && choice->heart_number > 0 && !SelectPayEffect::IsPaid(*choice);
    // 0 means to pay without a coupon, another number is the coupon's id, and nullopt drops the
    // attempt before anything is sent.
    const std::optional<int> coupon = hasPrice ? co_await ChooseCoupon(*config, *choice) : 0;
    if (!coupon) co_return ReDisplaySelector();
    const auto answer = co_await StorySelectPayDao::Using(config, index, *coupon, hasPrice);
    if (answer && isFirst) co_await TutorialUpdateDao::Using(SelectPay, true, 0);
    // For a free answer, the call only tells the server about it, so a failure doesn't matter.
    if (isFree) co_return OnSelectChoiced(index);
    // StorySelectPayDao has already told the reader why the payment failed, so no popup is needed
    // here.
    if (!answer) co_return ReDisplaySelector();
    using enum StorySelectPayDto::Status;
    if (answer->pay_result == LackOfPoint) co_return co_await OnLackOfHeartPt(*answer);
    // Also catches a reply without a readable result, since pay_result defaults to Error.
    if (answer->pay_result != Success) {
        co_await CommonPopupManager::Tell(Message::ApiErrorUnknown,
                                          {Message::Close, CommonPopupManager::ClosePopup});
        co_return ReDisplaySelector();
    }
    // Must come before Update, which builds the score's text from this configuration.
    config->MarkChoicePaid(index + 1, answer->score);
    RemoveUsedCoupon(*coupon);
    SelectPayUIs::Singleton()->Update(*config);
    OnSelectChoiced(index);
}

// `choice` is taken by value and `config` by reference. The caller's shared pointer keeps the
// configuration alive while this waits for the reader.
Task<std::optional<int>> ScriptEngineController::ChooseCoupon(const PersonalConfig& config,
                                                              SelectPayData::choiceData choice) {
    if (couponInfoList_.empty() || IsExplained(config)) co_return 0;
    const bool isOnSale = choice.after_sale_heart_number >= 0;
    co_return co_await Coupons::OfferForAnswer(couponInfoList_, choice.heart_number, isOnSale);
}

// The server lists the coupons only when a script starts, so used ones are removed here.
void ScriptEngineController::RemoveUsedCoupon(int mGetItemId) {
    // An id that isn't in the list changes nothing. A coupon with a count of 2 stays with 1; one
    // with a count of 1 drops to 0 and is erased.
    const auto used = std::ranges::find(couponInfoList_, mGetItemId, &SwCouponInfoDto::mGetItemId);
    if (used != couponInfoList_.end() && --used->count < 1) couponInfoList_.erase(used);
}

// Shows the answers again before the shop opens on top of them.
Task<> ScriptEngineController::OnLackOfHeartPt(StorySelectPayDto answer) {
    // Without a tab in the result, the shop stays closed and the reader just gets the question
    // back.
    const auto tab = co_await Shop::AskToBuyHearts(answer.exchangeHeart, answer.beginnerSetHeartStatusFlag);
    ReDisplaySelector();
    if (tab) ShowShop(*tab);
}

void ScriptEngineController::Button_ShowShopDialog() { ShowShop(Shop::TAB::HEART); }

void ScriptEngineController::ShowShop(Shop::TAB tab) {
    // The callback may run after the story was left, so it checks the controller and fetches the
    // configuration anew before it touches the display.
    Shop::Open(tab, [reader = Ref<ScriptEngineController>(this)] {
        if (const auto config = Running(); reader && config) SelectPayUIs::Singleton()->Update(*config);
    });
}
