/*
 * Answers the app's call for the list of skins with every record of "skins" in the catalogue,
 * keyed by skin id.
 */
#include "sample/server/call.h"

namespace {

using namespace Sample;

struct Skin : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name"), picture = Needed("picture"), color = Needed("color");
};

const CallHandler skins(CairnConfig::API_SKIN, [](Request& request) -> Json::Object {
    Json::Object all;
    for (const Skin& skin : request.catalogue.Read<std::vector<Skin>>("skins")) {
        // The right side is evaluated before the key is added, so the first skin gets sort_number
        // 1.
        all[std::to_string(skin.id)] = {
            {"m_skin_id", skin.id},
            {"name", skin.name},
            {"image_file_name", fmt::format("contents/skins/{}.png", skin.picture)},
            {"menu_color", skin.color},
            {"sort_number", all.size() + 1}};
    }
    return {{"skin", all}};
});

}  // namespace
