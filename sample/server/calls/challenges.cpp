// Challenges for readers. The rewards go to their gift box.

#include "core/json/field.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr char kCleared[] = "cleared_challenges";  // challenge -> {"date", "status"}
constexpr char kAnswered[] = "answered_challenges";
// A challenge is new from the moment it is rewarded until the reader opens the list of cleared
// challenges.
constexpr int kNew = 1, kSeen = 2;

// A challenge as the catalogue describes it. The reader's progress isn't kept here: it is counted
// from the reader's history whenever it is needed, and only the fact that a challenge was cleared
// is saved.
struct Challenge : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name"), details = Needed("details");
    std::string task = Needed("task");  // "read", "daily", "answer" or "buy"; to be done `times` times
    int times = Needed("times");
    int title = Optional("title");  // id of the title whose chapters count; 0: all titles
    int points = Optional("points"), hearts = Optional("hearts");
    int days = Optional("days");             // from the reader's first day to the challenge's end; 0: no end
    Json::Object leads = Optional("leads");  // the screen that the challenge opens, in the app's format

    // With 50 points and 3 hearts the text is "50pt ♡×3", with points alone "50pt". This text is
    // both the label in the lists and the name of the gift.
    std::string Reward() const {
        if (points > 0 && hearts > 0) return fmt::format("{}pt ♡×{}", points, hearts);
        return points > 0 ? fmt::format("{}pt", points) : fmt::format("♡×{}", hearts);
    }
    // A reward of both points and hearts shows the picture for points.
    std::string Icon() const { return points > 0 ? "contents/gift/point.png" : "contents/gift/heart.png"; }
};

const std::vector<Challenge>& All(const Request& request) {
    return request.catalogue.Read<std::vector<Challenge>>("challenges");
}

std::vector<DateTime> TimesOfPurchases(const Request& request) {
    std::vector<DateTime> times;
    // Only reading that was paid for with points counts, not reading paid for with hearts.
    for (const LedgerEntry& booking : Ledger(request.user))
        if (booking.purpose == PaymentPurpose::Reading && booking.currency == Currency::Point)
            times.push_back(booking.time);
    return times;
}

// Returns one time for each thing done, so that Done can drop those after the end. The title
// limits only "read" tasks.
std::vector<DateTime> TimesDone(const Request& request, const Challenge& challenge) {
    if (challenge.task == "read") return FirstTimes(request, kRead, challenge.title);
    if (challenge.task == "daily") return FirstTimes(request, kReadDaily);
    if (challenge.task == "buy") return TimesOfPurchases(request);
    // Every other task is treated as "answer". It is done at most once, so such a challenge can be
    // completed only if times is 1. The current time stands for the answer, which suits the check
    // call, where the answer is saved just before the rewards are given.
    if (!IsMarked(request.user, kAnswered, challenge.id)) return {};
    return {request.now};
}

// The first day comes on top of the given days. With days = 7 and a first day of 1 May, the end is
// on 9 May, so all of 8 May still counts. For days = 0 the result is no real end, which is why
// IsOver and Done test days first.
DateTime EndOf(const Request& request, const Challenge& challenge) {
    return FirstDay(request) + std::chrono::days(challenge.days + 1);
}
bool IsOver(const Request& request, const Challenge& challenge) {
    // The end itself is already too late, in line with the strict comparison in Done.
    return challenge.days > 0 && EndOf(request, challenge) <= request.now;
}

// How often the reader has done the challenge's task before its end.
int Done(const Request& request, const Challenge& challenge) {
    const auto isInTime = [&](DateTime time) {
        return challenge.days == 0 || time < EndOf(request, challenge);
    };
    const auto done = std::ranges::count_if(TimesDone(request, challenge), isInTime);
    // The cap keeps the progress from passing the goal. If times is 3 and four of five chapters
    // were read in time, the result is 3.
    return std::min(static_cast<int>(done), challenge.times);
}

bool IsCleared(Request& request, const Challenge& challenge) {
    return IsMarked(request.user, kCleared, challenge.id);
}

Json::Object Record(const Challenge& challenge) {
    return {{"m_challenge_id", challenge.id},         {"challenge_name", challenge.name},
            {"challenge_details", challenge.details}, {"add_point", challenge.points},
            {"add_heart", challenge.hearts},          {"image_file_name", challenge.Icon()},
            {"label_message", challenge.Reward()}};
}

// Gives the rewards of challenges that the reader has completed since the last check, and reports them.
Json::Object GiveRewards(Request& request) {
    Json::Array news;
    for (const Challenge& challenge : All(request)) {
        // Skipping cleared challenges keeps a reward from being given twice. IsOver isn't asked,
        // because Done already ignores late times: chapters read before the end still earn the
        // reward if the check comes later.
        if (IsCleared(request, challenge) || Done(request, challenge) < challenge.times) continue;
        // This entry is what IsCleared looks for, so it has to be written for every gift. Its
        // status makes NewlyCleared count the challenge.
        StatePart(request.user, kCleared)[std::to_string(challenge.id)] = {{"date", Dates::Text(request.now)},
                                                                           {"status", kNew}};
        PutIntoGiftBox(request.user, request.now,
                       {.name = challenge.Reward(),
                        .giver = fmt::format("チャレンジ「{}」", challenge.name),
                        .points = challenge.points,
                        .hearts = challenge.hearts,
                        .icon = challenge.Icon()});
        news.push_back({{"m_challenge_id", challenge.id},
                        {"name", challenge.name},
                        {"details", challenge.details},
                        {"add_point", challenge.points},
                        {"add_heart", challenge.hearts}});
    }
    // Without new rewards the reply gets no clear_challenge_info at all, not an empty list.
    if (news.empty()) return {};
    return {{"common_user_data", {{"clear_challenge_info", news}}}};
}
// Purchases don't trigger a check of their own here, so a "buy" challenge is rewarded at the next
// story end or check call.
const ReplyAddition afterStory(CairnConfig::API_STORY_END, GiveRewards);
const ReplyAddition afterDailyStory(CairnConfig::API_STORY_END_DAILY_FREE, GiveRewards);

const CallHandler check(CairnConfig::API_CHECK_CHALLENGE, [](Request& request) -> Json::Object {
    // The field is present only if the reader has answered a challenge. The answer must be saved
    // before GiveRewards runs, so that the same reply can report the reward.
    if (request.fields.contains("m_challenge_id"))
        SaveFirstTime(request, kAnswered, request.Number("m_challenge_id"));
    return GiveRewards(request);
});

int NewlyCleared(Request& request) {
    return static_cast<int>(std::ranges::count_if(StatePart(request.user, kCleared), [](const auto& each) {
        return Json::To<int>(each.value().at("status")) == kNew;
    }));
}

const CallHandler list(CairnConfig::API_GET_CHALLENGE_LIST, [](Request& request) -> Json::Object {
    const bool isLimited = request.Number("challenge_type") == 1;
    Json::Array open;
    for (const Challenge& challenge : All(request)) {
        // Type 1 asks for challenges with a time limit, any other type for those without. A
        // challenge with days = 7 is therefore left out of a request with type 0.
        if (IsCleared(request, challenge) || IsOver(request, challenge) || (challenge.days > 0) != isLimited)
            continue;
        Json::Object record = Record(challenge);
        // These defaults make sure that all four fields are sent, even if the challenge sets only
        // some or none of them.
        Json::Object leads{{"m_gstory_id", 0}, {"m_title_id", 0}, {"m_chara_id", 0}, {"explain_text", ""}};
        Merge(challenge.leads, leads);
        Merge({{"start_date", "2026-12-01 00:00:00"},
               {"limit_time", Dates::Text(EndOf(request, challenge))},
               {"max_clear_count", challenge.times},
               {"now_clear_count", Done(request, challenge)},
               {"transition_info", leads}},
              record);
        open.push_back(record);
    }
    return {{"challenge_list", open},
            {"now_time", Dates::Text(request.now)},
            {"clear_challenge_count", StatePart(request.user, kCleared).size()},
            {"new_clear_challenge_count", NewlyCleared(request)}};
});

const CallHandler clearedList(
    CairnConfig::API_GET_CLEAR_CHALLENGE_LIST, [](Request& request) -> Json::Object {
        // Must be counted before the loop, which marks every listed challenge as seen and would
        // bring the number down.
        const int news = NewlyCleared(request);
        Json::Array list;
        for (const Challenge& challenge : All(request)) {
            if (!IsCleared(request, challenge)) continue;
            // A reference into the reader's saved state, so the change of status below lasts. The
            // entry exists because IsCleared was checked first.
            Json::Object& state = StatePart(request.user, kCleared)[std::to_string(challenge.id)].as_object();
            Json::Object record = Record(challenge);
            // exchange returns the old status while storing the new one. The reader gets 1 the
            // first time a challenge is listed and 2 from then on.
            record["challenge_status"] = std::exchange(state["status"], kSeen);
            record["clear_date"] = state["date"];
            list.push_back(record);
        }
        return {{"clear_challenge_list", list}, {"new_clear_challenge_count", news}};
    });

const ReplyAddition badges(CairnConfig::API_GET_HOME_USER_CHECK, [](Request& request) -> Json::Object {
    if (All(request).empty()) return {};
    const bool isNews = IsTimeFor(NewFeature::Challenges, request);
    Json::Object home{{"challenge_start_date", isNews ? "2026-12-01 00:00:00" : ""},
                      {"challenge_now_date", Dates::Text(request.now)},
                      {"challenge_clear_count", NewlyCleared(request)}};
    // The end of the next challenge with a time limit is sent only if the reader has no new rewards.
    // Otherwise, the app would open the challenges with a time limit instead of the list that shows the
    // rewards.
    std::optional<DateTime> next;
    // Finds the earliest end among the open challenges. The maximum stands in until the first one
    // is found, so ends on 9 May and 4 May give 4 May.
    for (const Challenge& challenge : All(request))
        if (challenge.days > 0 && !IsOver(request, challenge) && !IsCleared(request, challenge))
            next = std::min(next.value_or(DateTime::max()), EndOf(request, challenge));
    if (next && NewlyCleared(request) == 0) home["challenge_end_date"] = Dates::Text(*next);
    return {{"home", home}};
});

}  // namespace
