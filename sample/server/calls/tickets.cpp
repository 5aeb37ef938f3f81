// The titles and stories that a ticket for unlimited reading opens.
#include "sample/server/page_data.h"
#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/reading_tickets.h"

namespace {

using namespace Sample;

// Gives the reader's latest ticket twice, at the top level and in common_user_data. Without a
// ticket the object is empty, and the callers still add their lists to it.
Json::Object Reply(const Request& request) {
    const auto ticket = LatestTicket(request);
    if (!ticket) return {};
    return {{"unlimited_ticket_info", *ticket}, {"common_user_data", {{"unlimited_ticket_info", *ticket}}}};
}

const CallHandler titles(CairnConfig::API_GET_UNLIMITED_TICKET_TITLE_LIST,
                         [](Request& request) -> Json::Object {
                             Json::Object reply = Reply(request);
                             reply["m_title_id_list"] =
                                 boost::json::value_from(TicketTitles(request.catalogue));
                             return reply;
                         });

const CallHandler stories(
    CairnConfig::API_GET_UNLIMITED_TICKET_STORY_LIST, [](Request& request) -> Json::Object {
        const int asked = request.Number("m_title_id");
        const std::vector<int>& covered = TicketTitles(request.catalogue);
        // Story id -> record. Stories that fail IsForEverybody are left out, and a story without a
        // characterId counts under its title's main character.
        Json::Object list;
        for (const Title& title : request.catalogue.Titles()) {
            // The ticket must cover the requested title. An unknown or uncovered id leaves the
            // list empty, which is a normal reply and not an error.
            if (title.id != asked || std::ranges::count(covered, title.id) == 0) continue;
            for (const Story& story : title.stories)
                if (IsForEverybody(request, story.id))
                    list[std::to_string(story.id)] = {
                        {"m_gstory_id", story.id},
                        {"m_chara_id_list", Json::Array{story.characterId.value_or(title.mainCharacter.id)}}};
        }
        Json::Object reply = Reply(request);
        reply["m_gstory_data_list"] = list;
        return reply;
    });

const PageDataProvider page("/webview/shop_ticket.php", [](Request& request) -> Json::Object {
    const std::vector<int>& covered = TicketTitles(request.catalogue);
    Json::Array names;
    // Going through the catalogue gives the names in its order. An id in `covered` that has no
    // title there adds nothing.
    for (const Title& title : request.catalogue.Titles())
        if (std::ranges::count(covered, title.id) > 0) names.emplace_back(title.name);
    return {{"titles", names}};
});

}  // namespace
