/*
 * Finds the reader's age type, stores the monthly limit that belongs to it, and asks minors for
 * their parents' consent. Check() takes the type from the birthday if it can; otherwise
 * AskForAge() shows this component and waits until a button handler sets ageType_. The limit and
 * the consent are kept in SessionData, where Checkout reads the limit.
 */
#include "shop/checkout/age_verify.h"

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/texts.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kFade = 0.3f;                                                // seconds
constexpr std::array kLimits{5000, 20000, std::numeric_limits<int>::max()};  // yen a month, by age type

// Age type for a birthday such as 20001231; 0 if that isn't a valid date.
int TypeOfBirthday(int birthday) {
    using namespace std::chrono;
    const year_month_day date(year(birthday / 10000), month(static_cast<unsigned>(birthday / 100 % 100)),
                              day(static_cast<unsigned>(birthday % 100)));
    // The first test rejects 0 and years with fewer than four digits; ok() rejects dates such as
    // 20010230.
    if (birthday < 1000'01'01 || !date.ok()) return 0;
    // Both are numbers such as 20001231.
    const int age = (Dates::DateNumber(Dates::Now()) - birthday) / 10000;
    if (age < CairnConfig::AGE_YOUNGER) return 1;
    return age < CairnConfig::AGE_OLDER ? 2 : 3;
}

}  // namespace

Task<bool> AgeVerify::Check() {
    if (SessionData::Get<bool>(SessionDataKey::AGE_VERIFY_FLAG)) co_return true;
    int type = TypeOfBirthday(User().birthDay);
    if (type == 0) type = co_await AskForAge();
    // Types 1 to 3 become indexes 0 to 2. A type of 0 can't get here, because AskForAge waits for
    // an answer.
    const int limit = kLimits.at(static_cast<std::size_t>(type - 1));
    SessionData::Set(SessionDataKey::MONTH_PAYMENT_LIMIT, limit);
    if (type != 3) {
        const std::string question =
            fmt::format(Message::ShopParentConfirm, ShopDao::Data().monthTotalPayment, limit);
        const bool isAllowed = co_await CommonPopupManager::Ask(question, Message::Yes, Message::No);
        // The flag stays unset after a refusal, so the next purchase asks again.
        if (!isAllowed) co_return false;
    }
    SessionData::Set(SessionDataKey::AGE_VERIFY_FLAG, true);
    co_return true;
}

Task<int> AgeVerify::AskForAge() {
    const int younger = CairnConfig::AGE_YOUNGER, older = CairnConfig::AGE_OLDER;
    // The middle group ends one year below the adult age: with limits of 16 and 18, it reads 16 to
    // 17.
    const std::pair<const char*, std::string> texts[] = {
        {"TitleLabel", Message::AgeVerifyTitle},
        {"DetailLabel", Message::AgeVerifyDetail},
        {"Type1/TypeName", fmt::format(Message::AgeVerifyUnderName, younger)},
        {"Type1/TypeLimit", Message::AgeVerifyUnderLimit},
        {"Type2/TypeName", fmt::format(Message::AgeVerifyMiddleName, younger, older - 1)},
        {"Type2/TypeLimit", Message::AgeVerifyMiddleLimit},
        {"Type3/TypeName", fmt::format(Message::AgeVerifyAdultName, older)},
        {"Type3/TypeLimit", Message::AgeVerifyAdultLimit}};
    for (const auto& [name, text] : texts) SetText(Host(), name, text);
    // Forgets an earlier answer, which would otherwise end the wait below at once.
    ageType_ = 0;
    Host().SetShown(true);
    TweenAlpha::Begin(Host(), 0, 1, {.duration = kFade});
    while (ageType_ == 0) co_await NextFrame{};
    // Copied before the fade, because the buttons are still visible then and another tap could
    // change ageType_.
    const int type = ageType_;
    TweenAlpha::Begin(Host(), 0, {.duration = kFade});
    co_await Seconds{kFade};
    Host().SetShown(false);
    co_return type;
}

static const auto type = ComponentType<AgeVerify>("AgeVerify")
                             .Method("OnAgeType1Button", &AgeVerify::OnAgeType1Button)
                             .Method("OnAgeType2Button", &AgeVerify::OnAgeType2Button)
                             .Method("OnAgeType3Button", &AgeVerify::OnAgeType3Button);
