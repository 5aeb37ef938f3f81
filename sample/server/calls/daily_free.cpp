// The daily free chapter: the first chapter of a character's story. Readers can change to the next character
// after a day, or earlier for hearts.

#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr char kState[] = "daily_free";
// Subtracted from the present to give a release time that has already passed.
constexpr std::chrono::seconds kOver{1};
// Results for the app: whether the reader can get the next character now.
constexpr int kNobody = 0, kTooFewHearts = 2, kPossible = 3;

struct Character : Json::Record {
    int character = Needed("character"), story = Needed("story");
    std::string banner = Needed("banner"), picture = Needed("picture");
    std::string detail = Needed("detail"), comment = Needed("comment");
};
struct DailyFree : Json::Record {
    int id = Needed("id"), hours = Needed("hours"), hoursPerHeart = Needed("hours_per_heart");
    std::string name = Needed("name"), button = Needed("button");
    std::string newRibbon = Needed("new"), metRibbon = Needed("met");
    std::vector<Character> characters = Needed("characters");
};

// The reader's progress, as it is saved.
struct Saved : Json::Record {
    int place = Optional("place");  // index of the current character
    bool hasMet = Optional("met");
    std::int64_t next = Optional("next");  // when the next character is free, in seconds since 1970
};

// The catalogue's list together with the reader's progress. It is a copy, so changes to place,
// hasMet and next are lost unless Write saves them.
struct Now {
    DailyFree all;
    int place;
    bool hasMet;
    DateTime next;

    // Needs a valid index. Read gives no Now for an empty list, and place grows only after HasNext
    // was true.
    const Character& Today() const { return all.characters[static_cast<std::size_t>(place)]; }
    // With three characters, places 0 and 1 have a next one, and place 2 has none.
    bool HasNext() const { return place + 1 < std::ssize(all.characters); }
};

// Replaces the whole saved part, so it has to contain each value that Saved reads.
void Write(Request& request, const Now& now) {
    StatePart(request.user, kState) = {
        {"place", now.place}, {"met", now.hasMet}, {"next", now.next.time_since_epoch().count()}};
}

// Loads the progress for the other functions here. Without characters there is no result, and
// callers must check for that before they use Today or Price.
std::optional<Now> Read(Request& request) {
    const auto& all = request.catalogue.Read<DailyFree>("daily_free");
    if (all.characters.empty()) return std::nullopt;
    const auto saved = Json::To<Saved>(StatePart(request.user, kState));
    Now now{all, saved.place, saved.hasMet, DateTime(std::chrono::seconds(saved.next))};
    // 0 means that no wait has begun yet. The first call starts it and saves it at once; otherwise
    // each later call would start the wait again and the next character would never become free.
    if (saved.next == 0) {
        now.next = request.now + std::chrono::hours(all.hours);
        Write(request, now);
    }
    return now;
}

// Rounds up to whole hours: 61 minutes left count as 2 hours, and exactly 60 as 1. Once the time
// has passed the difference is zero or negative, and the result is 0.
int HoursLeft(const Request& request, const Now& now) {
    const auto left = std::chrono::ceil<std::chrono::hours>(now.next - request.now).count();
    return std::max(0, static_cast<int>(left));
}
// Hearts for the rest of the wait, rounded up. If a heart covers 4 hours, 5 hours left cost (5 +
// 3) / 4 = 2 hearts, 4 hours cost 1, and 0 hours cost (0 + 3) / 4 = 0, so the change is free after
// the wait. hoursPerHeart must not be 0.
int Price(const Request& request, const Now& now) {
    return (HoursLeft(request, now) + now.all.hoursPerHeart - 1) / now.all.hoursPerHeart;
}

const HomeReplyAddition home([](Request& request) -> Json::Object {
    const auto now = Read(request);
    if (!now) return {};
    // After the last character nothing is due, even though the saved time passes.
    const bool isDue = now->HasNext() && HoursLeft(request, *now) == 0;
    Json::Value news = nullptr;
    // There is news in two cases: the reader hasn't opened the current character yet, or has, and
    // the next one is free. is_confirm_flag tells them apart: false in the first case, true in the
    // second. Otherwise the value stays null.
    if (!now->hasMet || isDue) news = {{"m_daily_free_id", now->all.id}, {"is_confirm_flag", now->hasMet}};
    const Json::Object entry{{"m_daily_free_id", now->all.id},
                             {"name", now->all.name},
                             {"image_file_name", now->Today().banner},
                             {"is_first_flag", !now->hasMet},
                             {"is_chara_update_flag", !now->hasMet}};
    const Json::Object record{{"new_daily_free_info", news}, {"daily_free_list", Json::Array{entry}}};
    return {
        {"home", {{"daily_free", record}, {"dailyfree_button_image", now->all.button}}},
        {"free",
         {{"daily_free", record},
          {"daily_free_help_url", CairnConfig::WEBVIEW_HOME_DAILY_FREE_HELP},
          {"m_home_daily_free",
           {{"daily_free_image_on", now->all.newRibbon}, {"daily_free_image_off", now->all.metRibbon}}}}}};
});

Json::Object FirstChapter(Request& request, const StoryPosition& place) {
    const Chapter& chapter = place.GetChapter();
    const bool isRead = IsMarked(request.user, kRead, chapter.scenarioId);
    // Bookmarks are looked up by story but read marks by scenario, so a chapter counts as
    // continued only if its story has a bookmark and the chapter itself isn't read.
    const bool hasBegun = IsMarked(request.user, kBookmarks, place.story->id);
    return {{"display_flag", 1},
            {"chapter_id", chapter.id},
            {"scenario_id", chapter.scenarioId},
            {"chapter_clear_type", isRead ? 1 : 0},
            {"chapter_name", chapter.name},
            {"is_continue_flag", hasBegun && !isRead}};
}

const CallHandler detail(CairnConfig::API_GET_DAILY_FREE_DETAIL, [](Request& request) -> Json::Object {
    // Not const, because opening the details changes the progress: it marks the character as met,
    // which ends the first kind of news on the home screen.
    auto now = Read(request);
    const auto place = now ? request.catalogue.FindStory(now->Today().story) : std::nullopt;
    // Returns before anything is marked, so a character whose story isn't in the catalogue stays
    // new.
    if (!place) return {{"check_result", kNobody}};
    now->hasMet = true;
    Write(request, *now);
    const Character& today = now->Today();
    // m_daily_free_chara_id counts from 1, while place counts from 0: the first character is sent
    // as 1.
    return {{"check_result", 1},
            {"daily_free_info",
             {{"chara_image", today.picture},
              {"chara_detail", today.detail},
              {"chara_comment", today.comment},
              // There is nothing to wait for after the last character.
              {"next_release_time", Dates::Text(now->HasNext() ? now->next : request.now - kOver)},
              {"now_time", Dates::Text(request.now)},
              {"main_part_gstory_id", place->story->id},
              {"m_daily_free_chara_id", now->place + 1},
              {"m_chara_id", today.character}}},
            {"gstory_info",
             {{"gstory_id", place->story->id},
              {"title_id", place->title->id},
              {"title_name", place->title->name},
              {"gstory_name", place->story->name},
              {"caption", place->story->description}}},
            {"chapter_info", {{"1", FirstChapter(request, *place)}}}};
});

// Checks for a next character first, since Price gives a number even after the last one. A balance
// equal to the price is enough.
int StatusOfNext(const Request& request, const Now& now) {
    if (!now.HasNext()) return kNobody;
    return Price(request, now) > BalanceOf(request.user, Currency::Heart).Total() ? kTooFewHearts : kPossible;
}

const CallHandler price(CairnConfig::API_DAILY_FREE_GET_EXCHANGE, [](Request& request) -> Json::Object {
    const auto now = Read(request);
    if (!now) return {{"check_result", kNobody}};
    return {{"check_result", StatusOfNext(request, *now)},
            {"check_heart_count", Price(request, *now)},
            {"check_hour", HoursLeft(request, *now)},
            {"heart_time", now->all.hoursPerHeart}};
});

// Changes to the next character. Status and price are worked out again here instead of being taken
// from the earlier price call, as the price falls while the reader waits.
const CallHandler next(CairnConfig::API_DAILY_FREE_USE_EXCHANGE, [](Request& request) -> Json::Object {
    auto now = Read(request);
    const int status = now ? StatusOfNext(request, *now) : kNobody;
    if (status != kPossible) return {{"exchange_result", status}};
    const int hearts = Price(request, *now);
    // A price of 0 skips the payment. If the payment fails, the function returns before the
    // progress changes, so the reader keeps the current character.
    if (hearts > 0 && !Pay(request, Currency::Heart, hearts, now->all.name))
        return {{"exchange_result", kTooFewHearts}};
    // Stays within the list, because kPossible implies HasNext.
    ++now->place;
    now->hasMet = false;
    // The new wait counts from now, not from the old time. With 24 hours per character, a reader
    // who pays when 10 hours are left waits 24 hours for the following one, not 34.
    now->next = request.now + std::chrono::hours(now->all.hours);
    Write(request, *now);
    return {{"exchange_result", kPossible}};
});

// After the free chapter, the app returns to the home screen. After a later chapter, or if the reader owns
// the story, it continues as in any other story.
const CallHandler end(CairnConfig::API_STORY_END_DAILY_FREE, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) return request.Fail(kNoSuchStory, "この話は見つかりません。");
    const auto now = Read(request);
    // Only the story of the current character is accepted. After a change to the next character,
    // the end of the previous one's chapter is refused.
    if (!now || now->Today().story != place->story->id) return request.Refuse("it isn't today's chapter");
    const bool isFirst = place->chapterIndex == 0;
    // Recorded for the first chapter before the paths split, so it also counts for readers who own
    // the story.
    if (isFirst) SaveFirstTime(request, kReadDaily, place->GetChapter().scenarioId);
    if (!isFirst || Owns(request.user, Goods::Story, place->story->id))
        return CallHandler::ReplyDataOf(CairnConfig::API_STORY_END, request);
    // This path doesn't go through the handler of API_STORY_END, so it sets the read mark itself.
    // FirstChapter needs the mark to show the chapter as finished.
    SaveFirstTime(request, kRead, place->GetChapter().scenarioId);
    return {{"title_id", place->title->id},
            {"gstory_id", place->story->id},
            {"chapter_id", place->GetChapter().id},
            {"m_scenario_id", place->GetChapter().scenarioId},
            {"scenario_play_end_flag", 1}};
});

}  // namespace
