/*
 * Builds the texts of the information pages, as pairs of a label and a value. Device describes the
 * device and the reader, Session the values in SessionData, and Prefs the stored ones. Each fills
 * a Lines object and takes the finished text from it at the end. Values are read anew in each
 * call, so a page that calls again shows the current state.
 */
#include "app/devtools/tools/debug_info.h"

#include "core/device/device_info.h"
#include "core/device/tc_fcm.h"
#include "core/device/tc_plugin.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "shared/home/home_dao.h"
#include "shell/names/scene_name.h"
#include "shop/popup/shop_popup.h"
#include "state/user/user_dao.h"
#include "storyflow/story_offers.h"

namespace {

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::KEY;

class Lines {
public:
    template <class Value>
    void Add(std::string_view label, const Value& value) {
        // The second line break leaves an empty line between entries. `value` can have any type
        // that fmt can print.
        fmt::format_to(std::back_inserter(text_), "{} : {}\n\n", label, value);
    }
    // Moves the text out, so call it once, after the last Add.
    std::string Take() { return std::move(text_); }

private:
    std::string text_;
};

// fmt would print a bool in lower case, as "true".
const char* Flag(bool value) { return value ? "True" : "False"; }

// Chooses the form of the value from the key's type: a bool becomes True or False, an enum its
// name, and other types go to fmt as they are. `if constexpr` leaves out the branches that don't
// fit, so EnumName is not compiled for a number or a string.
template <class Value>
void AddSession(Lines& lines, std::string_view label, SessionKey<Value> key) {
    const Value value = SessionData::Get(key);
    if constexpr (std::is_same_v<Value, bool>) {
        lines.Add(label, Flag(value));
    } else if constexpr (std::is_enum_v<Value>) {
        lines.Add(label, EnumName(value));
    } else {
        lines.Add(label, value);
    }
}

// Session prints these as 1 or 0. They come from StoryFlow::HasOffer, not from a key of
// SessionData.
constexpr std::pair<const char*, StoryOffer> kOffers[] = {
    {"RECOMMEND_POPUP_FLAG", StoryOffer::Recommendations},
    {"REVIEW_POPUP_FLAG", StoryOffer::StoryRating},
    {"NEXT_POPUP_FLAG", StoryOffer::NextStory},
    {"GSTORY_POPUP_FLAG", StoryOffer::Purchase},
    {"NEXT_CHAPTER_PLAY_POPUP_FLAG", StoryOffer::NextChapter},
};

}  // namespace

// The stored UID is encoded. If it can't be decoded, the result is empty, so an empty UID on a
// page can mean either a missing or an unreadable one.
std::string DebugInfo::UserId() { return EncryptUtility::Decode(GetData(KEY::UID)).value_or(""); }

// The number of asterisks is fixed, so the mask doesn't tell how long the credential is: "abc" and
// a text of 200 letters look the same.
std::string DebugInfo::Mask(std::string_view credential) { return credential.empty() ? "" : "********"; }

std::string DebugInfo::Identity() {
    return fmt::format("kmop_uid : {}\ninstall_token : {}\nappl_version : {}\nplatform_id : {}", UserId(),
                       Mask(GetData(KEY::INSTALL_TOKEN)), Tacet::TcPlugin::GetAppliVersion(),
                       Tacet::TcPlugin::GetPlatformID());
}

std::string DebugInfo::Device() {
    using namespace Tacet;
    Lines lines;
    lines.Add("UID", UserId());
    lines.Add("F-name", User().firstName);
    lines.Add("L-name", User().lastName);
    lines.Add("Point", User().TotalPoint());
    lines.Add("AppliVer.", TcPlugin::GetAppliVersion());
    lines.Add("Model", TcPlugin::GetModel());
    lines.Add("OSVersion", TcPlugin::GetOSVersion());
    lines.Add("Carrier", TcPlugin::GetNetworkCarrier());
    lines.Add("PlatformID", TcPlugin::GetPlatformID());
    // Measures the same folder that the line "DataPath" names.
    lines.Add("SaveFileSize", DeviceInfo::GetDeviceSaveMaterialSize(TcPlugin::GetPersistentDataPath()));
    lines.Add("Time", DeviceInfo::DeviceTime());
    lines.Add("ConnectType", DeviceInfo::ConnectType());
    lines.Add("DataPath", TcPlugin::GetPersistentDataPath());
    // Asterisks mean that there is a token; an empty value means that there is none.
    lines.Add("PushToken", Mask(TcFcm::GetPushToken()));
    lines.Add("TimeZone", TcPlugin::GetTimeZone());
    lines.Add("Country", DeviceInfo::Country());
    lines.Add("Language", DeviceInfo::Language());
    lines.Add("Push", Flag(DeviceInfo::PushNotificationSettings()));
    lines.Add("QdaqVID", TcPlugin::GetQdaqVID());
    lines.Add("OldVID", TcPlugin::GetOldVID());
    return lines.Take();
}

std::string DebugInfo::Session() {
    Lines lines;
// `#KEY` makes the label from the key's own name, so the two can't differ: SESSION_LINE(SCORE)
// becomes AddSession(lines, "SCORE", SessionDataKey::SCORE). Within the macro, KEY is the
// parameter and not the enum from TcPermanentData.
#define SESSION_LINE(KEY) AddSession(lines, #KEY, SessionDataKey::KEY)
    SESSION_LINE(TITLE_ID);
    SESSION_LINE(SCRIPT_ID);
    SESSION_LINE(SCORE);
    SESSION_LINE(BRANCH_SCORE);
    SESSION_LINE(GSTORY_ID);
    // Shows one field of a larger value, which the macro can't pick out.
    lines.Add("CHAPTER_ID", SessionData::Get(SessionDataKey::STORY_END).chapterId);
    SESSION_LINE(TITLE_SCENE_TITLE_ID);
    SESSION_LINE(SHOP_POPUP_TAB);
    for (const auto& [label, offer] : kOffers) lines.Add(label, StoryFlow::HasOffer(offer) ? 1 : 0);
    // Written without the macro because the label differs from the key's name.
    AddSession(lines, "RETURN_SCENE_NAME", SessionDataKey::SCENE_NAME);
    SESSION_LINE(NEXT_SCENE_NAME);
    SESSION_LINE(MOVIE_URL);
    SESSION_LINE(MOVIE_RETURN_SCENE);
    SESSION_LINE(FOOTER_CHALLENGE_BADGE_FLAG);
    SESSION_LINE(FOOTER_CHALLENGE_CLEAR_COUNT);
    SESSION_LINE(FOOTER_GACHA_FREE_FLAG);
    SESSION_LINE(APPLE_USER_ID);
    SESSION_LINE(APPLE_EMAIL);
    SESSION_LINE(APPLE_FULLNAME);
#undef SESSION_LINE
    // Written without the macro, which would print the token itself.
    lines.Add("APPLE_IDENTITY_TOKEN",
              Mask(SessionData::Get<std::string>(SessionDataKey::APPLE_IDENTITY_TOKEN)));
    return lines.Take();
}

std::string DebugInfo::Prefs() {
    Lines lines;
    lines.Add("UID", UserId());
    for (const KEY key : {KEY::INSTALL_TOKEN, KEY::PRIVATE_CODE, KEY::AES_KEY})
        lines.Add(EnumName(key), Mask(GetData(key)));
    // The label is also the stored key, so these names must match the storage letter by letter.
    // Correcting the spelling of "RECCOMEND_DATA" here would read a different key.
    const auto add = [&lines](std::initializer_list<std::string_view> keys) {
        for (const std::string_view key : keys) lines.Add(key, GetData(key));
    };
    lines.Add("BOOKSHELF_SELECT_TAB", GetData(PrefsDataKey::BOOKSHELF_SELECT_TAB));
    add({"POLICY_VERSION", "BIRTHDAY_CAUTION_POPUP_FLAG", "RECCOMEND_DATA", "RECCOMEND_NOT_BUY_DATA",
         "TITLE_SEARCH_WORD", "STORY_CLEAR_COUNT", "NEW_DISPLAY_NEWS", "NEW_DISPLAY_ENQUETE",
         "BULK_DOWNLOAD_DATA"});
    // The constant is a pattern, and the 1 fills its placeholder, so this line shows the entry for
    // 1 and no others.
    lines.Add("SUBSCRIPTIONS_MONTH_CHECK", GetData(fmt::format(PrefsDataKey::SUBSCRIPTIONS_MONTH_CHECK, 1)));
    add({"FIRST_PURCHASED_FLAG", "FIRST_PURCHASED_SUBSCRIBE_FLAG", "FIRST_PURCHASED_NEW_SUBSCRIBE_FLAG",
         "FIRST_PURCHASED_HIGH_CUSTOM_SUBSCRIBE_FLAG"});
    // Without popup data these lines are left out.
    if (const auto& popups = HomeData().mStartupPopupDao) {
        // Each popup has a key of its own, made from its id. The formatted key is a temporary
        // string, but it lives until `add` has returned, so the string_view to it stays valid.
        for (const auto& popup : popups->GetDtoList())
            add({fmt::format(PrefsDataKey::STARTUP_POPUP_DATA, popup->startupPopupId)});
    }
    add({"CHALLENGE_START_DATE", "FREE_GACHA_START_DATE", "PREFS_SAVE_JSON_FILE_REMAKE_FLAG"});
    return lines.Take();
}
