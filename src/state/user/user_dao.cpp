/*
 * Answers questions about the reader's data, which is kept in one object for the whole app. Most
 * answers are lookups in JSON maps: Find tells whether an id has an entry, NumberOf reads the
 * entry as a number. The rest are searches in lists of records, where a missing record becomes 0,
 * a blank record or an empty optional. For the name and types of the chapter to continue with,
 * titleContinueScenarioList decides first whether the title is begun at all.
 */
#include "state/user/user_dao.h"

#include "core/json/number.h"
#include "state/user/membership.h"
#include "state/user/reader_state.h"

namespace {

ReaderState<UserDao> user;

// The key is the id in decimal: 42 is looked up as "42". The result points into the map, or is
// null without an entry, so don't keep it while the map changes. Callers that return bool test
// only this pointer, so an entry with the value 0 still counts as present.
const Json::Value* Find(const Json::Object& map, int id) { return map.if_contains(std::to_string(id)); }

int NumberOf(const Json::Object& map, int id) { return Json::NumberIn(map, std::to_string(id)); }

// Returns a pointer to the first match in the direction of the iterators, or null. With reverse
// iterators that is the last match in the list.
template <class Iterator, class Test>
auto FindIn(Iterator begin, Iterator end, Test test) {
    const auto found = std::find_if(begin, end, test);
    return found == end ? nullptr : &*found;
}

// If a story has several sales in the list, the first one counts, for the price as well as for the
// discount.
const UTimeSaleDto* FindSale(const UserDao& user, int gstoryId) {
    const auto& list = user.timeSaleGstoryList;
    return FindIn(list.begin(), list.end(),
                  [&](const UTimeSaleDto& sale) { return sale.CheckGstoryId(gstoryId); });
}

}  // namespace

const UserDao& User() { return user; }
UserDao& EditUser() { return user; }

bool UserDao::IsSubscriptionMember() const {
    return subscriptionContinuedMonths > 0 || newSubscriptionContinuedMonths > 0;
}

// Just one source counts at a time: with the new plans on, a reader with 5 months of an older plan
// but without the server's flag is no member.
bool UserDao::IsMember() const { return Membership::AreNewPlansOn() ? isMember : IsSubscriptionMember(); }

int UserDao::GetCustomPlanCountByItemId(int itemId) const {
    return NumberOf(customSubscribeContinueMonthInfo, itemId);
}

// Uses the latest list of titles, not purchaseTitleList, which keeps titles that a later list no
// longer has.
bool UserDao::isPurchase() const { return !purchaseGstoryList.Ids().empty() || !purchaseTitleDic.empty(); }
bool UserDao::isTitlePurchase(int titleId) const { return Find(purchaseTitleDic, titleId); }

bool UserDao::isGstoryTimeSale(int gstoryId) const { return FindSale(*this, gstoryId); }
// A sale with a price of 0 gives 0 too; isGstoryTimeSale() tells the two cases apart.
int UserDao::GetTimeSalePoint(int gstoryId) const {
    const UTimeSaleDto* sale = FindSale(*this, gstoryId);
    return sale ? sale->salePoint : 0;
}
int UserDao::GetTimeSaleDiscountRate(int gstoryId) const {
    const UTimeSaleDto* sale = FindSale(*this, gstoryId);
    return sale ? sale->discountRate : 0;
}

bool UserDao::isTitleContinue(int titleId) const { return Find(titleContinueScenarioList, titleId); }
int UserDao::GetTitleContinueScenario(int titleId) const {
    return NumberOf(titleContinueScenarioList, titleId);
}
// Needs both a name and a begun title: a name without an entry in titleContinueScenarioList gives
// an empty text.
std::string UserDao::GetContinueScenarioName(int titleId) const {
    const Json::Value* name = Find(titleContinueScenarioNameList, titleId);
    return name && isTitleContinue(titleId) ? Json::TextOf(*name) : "";
}
int UserDao::GetTitleContinueStoryTypeId(int titleId) const {
    return isTitleContinue(titleId) ? NumberOf(titleContinueStoryTypeList, titleId) : 0;
}
int UserDao::GetTitleContinueChapterStoryTypeId(int titleId) const {
    return isTitleContinue(titleId) ? NumberOf(titleContinueChapterStoryTypeList, titleId) : 0;
}
bool UserDao::isTitleGstoryContinue(int titleId) const { return Find(titleContinueGstoryList, titleId); }
int UserDao::GetTitleContinueGstory(int titleId) const { return NumberOf(titleContinueGstoryList, titleId); }
bool UserDao::isGstoryContinue(int gstoryId) const { return Find(gstoryContinueScenarioList, gstoryId); }
int UserDao::GetGstoryContinueScenario(int gstoryId) const {
    return NumberOf(gstoryContinueScenarioList, gstoryId);
}
// Unlike the getters for titles, this reads the type without checking that the story has a chapter
// to continue with.
int UserDao::GetGstoryContinueChapterStoryType(int gstoryId) const {
    return NumberOf(gstoryContinueChapterStoryTypeList, gstoryId);
}

bool UserDao::isFavoriteTitle(int titleId) const { return Find(titleFavoriteList, titleId); }
int UserDao::GetFavoriteFlag(int titleId) const { return NumberOf(titleFavoriteList, titleId); }

bool UserDao::GetDtoTutorialDisplay(int tutorialId, int titleId) const {
    return GetDtoTutoria(tutorialId, titleId).displayFlag == 0;
}
// Searches from the end, so the newest record wins: if the list has the same tutorial with
// displayFlag 0 and later with 1, the one with 1 is returned. The copy stays valid when the list
// changes.
UTutorialDto UserDao::GetDtoTutoria(int tutorialId, int titleId) const {
    const UTutorialDto* last =
        FindIn(tutorialList.rbegin(), tutorialList.rend(), [&](const UTutorialDto& tutorial) {
            return tutorial.tutorialId == tutorialId && tutorial.titleId == titleId;
        });
    return last ? *last : UTutorialDto();
}
// The list holds just tutorials that were shown, so an entry's presence is the answer and no flag
// is read. An empty list gives true.
bool UserDao::GetDtoVoteTutoriaDisplay(int voteId, int tutorialId) const {
    return std::none_of(voteTutorialList.begin(), voteTutorialList.end(), [&](const UVoteTutorialDto& shown) {
        return shown.voteId == voteId && shown.tutorialId == tutorialId;
    });
}
DateTime UserDao::GetShowTutorialTitleDate(int titleId) const {
    const Json::Value* date = Find(showTutorialTitleList, titleId);
    return Dates::Parse(date ? Json::To<std::string>(*date) : "").value_or(DateTime());
}

// One entry that isn't ignored is enough, whatever its title: pushFlag(6) needs an entry of type 6
// with ignorePushFlag 0. An empty list gives false, even for type 0.
bool UserDao::pushFlag(int type) const {
    return std::any_of(pushNoticeList.begin(), pushNoticeList.end(), [type](const UPushNoticeDto& notice) {
        return notice.ignorePushFlag == 0 && (type == 0 || notice.pushNoticeType == type);
    });
}
std::optional<UPushNoticeDto> UserDao::GetDtoTitleNotification(int titleId) const {
    const auto found =
        std::find_if(pushNoticeList.begin(), pushNoticeList.end(),
                     [titleId](const UPushNoticeDto& notice) { return notice.titleId == titleId; });
    return found == pushNoticeList.end() ? std::nullopt : std::optional(*found);
}

// Clears the result of the last purchases only. The linked account and tesseraAdList, with the
// purchases still to be reported, stay as they are.
void UserDao::ResetTesseraPurchaseInfo() {
    tesseraExchangeStatus = tesseraExchangePoint = tesseraExchangeHeart = 0;
    tesseraBonusFlag = isTesseraItemInfo = false;
    tesseraItemInfoList.clear();
}
