// The rows in the tabs of the challenge popup.
#include "bonuses/challenges/popup/challenge_popup.h"
#include "bonuses/challenges/texts.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/date_time.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/header/time_left.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

using enum ChallengePopup::TAB;

namespace {

// Visible area of the lists, in layout units. Above the cleared challenges, there is room for their number.
constexpr Vec2 kOpenClip(430, 500), kClearedClip(430, 452);
constexpr float kNameBesideTime = 206;  // layout units; width of a name next to the remaining time
// Both areas end at the same lower edge: -75 - 500 / 2 = -325 and -99 - 452 / 2 = -325. Only the
// upper edge differs, by 48 units. Change a height and its centre together.
constexpr Vec2 kOpenCenter(0, -75), kClearedCenter(0, -99);

// Pads with zeros so that sorting the names as text keeps the numeric order: "00002" comes before
// "00010", while "2" would come after "10".
std::string RowName(std::size_t index) { return fmt::format("{:05}", index); }

// Fills the parts that open and cleared rows have in common, which is why it takes the base type
// of both records.
void FillRow(const Object& row, const ChallengeDto& challenge) {
    SetText(row, "Name", challenge.challengeName);
    SetText(row, "Details", challenge.challengeDetails);
    SetText(row, "Reward", challenge.labelMessage);
    FadeInPicture(*row.Child("Icon"), challenge.ImgUrl());
}

void ShowNewlyCleared(const Object& menu, int count) {
    SetShown(menu, "Tabs/ClearTab/Badge", count != 0);
    SetText(menu, "Tabs/ClearTab/Badge/Label", std::to_string(count));
}

// Drops the time of day and writes month and day without leading zeros, so 5 March 2024 becomes
// "2024/3/5". A date that can't be parsed is returned unchanged.
std::string DayOf(const std::string& date) {
    const auto read = Dates::Parse(date);
    if (!read) return date;
    const std::chrono::year_month_day day(std::chrono::floor<std::chrono::days>(*read));
    return fmt::format("{}/{}/{}", static_cast<int>(day.year()), static_cast<unsigned>(day.month()),
                       static_cast<unsigned>(day.day()));
}

// Only meaningful for the two tabs with open challenges: the cleared tab would get the key of the
// normal ones.
const char* SeenKeyOf(ChallengePopup::TAB tab) {
    return tab == LIMITED_CHALLENGE ? PrefsDataKey::NEW_DISPLAY_LIMITED_CHALLENGE
                                    : PrefsDataKey::NEW_DISPLAY_NORMAL_CHALLENGE;
}

}  // namespace

void ChallengePopup::FitListToTab(TAB tab) const {
    const bool isCleared = tab == CLEAR_CHALLENGE;
    const Vec2 clip = isCleared ? kClearedClip : kOpenClip, center = isCleared ? kClearedCenter : kOpenCenter;
    // Takes the room for the prize wheel's button from the top. With a height of 60, the open list
    // shrinks to 440 and its centre moves to -105, so its lower edge stays at -325.
    Contents()
        .Child("ScrollPanel")
        ->Get<Panel>()
        ->SetClip(clip - Vec2(0, rewardHeight_), center - Vec2(0, rewardHeight_ / 2));
    SetShown(Contents(), "ClearedBar", isCleared);
}

// The badge and the number of cleared challenges are updated on each call, but the rows are made
// only once per tab. The number is read from `clearedChallengeList` for open tabs too, so that
// list must be there whichever tab is filled.
void ChallengePopup::FillTab(TAB tab) {
    const bool isCleared = tab == CLEAR_CHALLENGE;
    ShowNewlyCleared(Contents(), challenges->newClearChallengeCount);
    SetText(Contents(), "ClearedBar/Label",
            fmt::format(Message::ClearChallengeCount, clearedChallengeList->clearChallengeList.size()));
    if (!filledTabs_.insert(tab).second) return;
    isCleared ? MakeClearedRows() : MakeOpenRows(tab);
    List(tab).Child("Rows")->Get<Grid>()->Reposition();
}

void ChallengePopup::MakeOpenRows(TAB tab) {
    const bool isLimited = tab == LIMITED_CHALLENGE;
    const auto& list = isLimited ? challenges->limitedChallengeList : challenges->normalChallengeList;
    // Must be read before the new time is stored at the end of this method. Otherwise each start
    // date would be compared with the current visit, and challenges added since the last one would
    // lose their mark.
    const std::string lastView = Tacet::TcPermanentData::GetData(SeenKeyOf(tab));
    const auto& base = *Contents().Child("OpenRow")->Get<Template>();
    for (const ChallengeListDto& challenge : list) {
        Object& rows = *List(tab).Child("Rows");
        Object& row = *base.Make(&rows);
        row.SetName(RowName(rows.ChildCount()));
        FillOpenRow(row, challenge, tab, lastView);
    }
    SetText(List(tab), "EmptyLabel", isLimited ? Message::NoLimitedChallenge : Message::NoNormalChallenge);
    SetShown(List(tab), "EmptyLabel", list.empty());
    // Stores the time that came with the list, which start dates can be compared with. Without
    // such a time the old value stays, because an empty one would mark all challenges as new next
    // time.
    if (!challenges->nowTime.empty()) Tacet::TcPermanentData::SetData(SeenKeyOf(tab), challenges->nowTime);
}

void ChallengePopup::FillOpenRow(const Object& row, const ChallengeListDto& challenge, TAB tab,
                                 const std::string& lastView) {
    FillRow(row, challenge);
    const int done = challenge.nowClearCount, all = challenge.maxClearCount;
    SetText(row, "Progress", fmt::format("{}/{}", done, all));
    // 3 of 4 fills the bar to 0.75. A maximum of 0 gives an empty bar instead of a division by
    // zero.
    row.Child("Bar/Fill")
        ->Get<Sprite>()
        ->SetFill(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0);
    const auto start = Dates::Parse(challenge.startDate), seen = Dates::Parse(lastView);
    // A tab that was never opened has no readable last view, so each challenge with a valid start
    // date counts as new. Without a valid start date, the band stays hidden.
    SetShown(row, "NewBand", start && (!seen || *start > *seen));
    const auto now = Dates::Parse(challenges->nowTime), end = Dates::Parse(challenge.limitTime);
    const bool isTimed = tab == LIMITED_CHALLENGE && now && end;
    SetTextOrHide(row, "TimeLeft", isTimed ? TimeLeftText(*end - *now) : "");
    if (isTimed) row.Child("Name")->Get<Label>()->SetWidth(kNameBesideTime);

    using enum TransitionInfoDto::Type;
    const auto target = ActionFor(challenge);
    SetShown(row, "Frame", challenge.transitionInfo && challenge.transitionInfo->transitionType != None);
    // Past this line `transitionInfo` is set, because ActionFor returns no action without it.
    if (!target) return;
    row.Get<Button>()->tap.Add(target);
    const bool isGuided = challenge.transitionInfo->transitionType == BeginnerSaleP2P;
    // For this type `explainText` holds the address of the page. It isn't empty here, or there
    // would be no target. StartTutorial ignores further calls while the tutorial is open, so
    // several such rows do no harm.
    if (tutorialFlag_ && isGuided) Start(StartTutorial(challenge.transitionInfo->explainText));
}

void ChallengePopup::MakeClearedRows() {
    const auto& base = *Contents().Child("ClearRow")->Get<Template>();
    for (const ClearChallengeListDto& challenge : clearedChallengeList->clearChallengeList) {
        Object& rows = *List(CLEAR_CHALLENGE).Child("Rows");
        Object& row = *base.Make(&rows);
        row.SetName(RowName(rows.ChildCount()));
        FillRow(row, challenge);
        SetText(row, "Date", fmt::format(Message::ChallengeClearDate, DayOf(challenge.clearDate)));
        const bool isNew = challenge.challengeStatus == ClearChallengeListDto::NEWLY_CLEARED;
        row.Get<Sprite>()->SetPictureName(isNew ? "challenge_bg_02" : "challenge_bg_03");
        SetShown(row, "NewlyCleared", isNew);
        SetShown(row, "Cleared", !isNew);
    }
}
