/*
 * Reads the home's tiles, and the stories and pages behind them, from a server reply into maps
 * with numeric keys. The lookups return copies, and an empty result for an unknown id.
 */
#include "shared/home/feature_tiles.h"

#include "core/json/lenient_reader.h"
#include "shared/home/numeric_keys.h"
#include "state/master/config.h"

std::string MFeatureGroupDto::ImageFileName() const {
    if (imageFileName.empty()) return {};
    // The address is the server's domain followed by what SetCacheType() makes of the file name.
    return MasterDao::SRC_DOMAIN() + MasterDao::SetCacheType(MasterDao::KEY::m_home_feature_layout_group,
                                                             MasterDao::SUB_KEY::image_file_name,
                                                             imageFileName);
}

MFeatureGroupDao::MFeatureGroupDao(const Json::Object& from, Json::Reader& reader) {
    ForEachNumericKey(from, reader, [&](int layoutId, const Json::Value& lines) {
        const Json::Object* members = Json::MembersOf(lines);
        if (!members) return reader.SetError(std::to_string(layoutId), "isn't an object");
        ForEachNumericKey(*members, reader, [&](int line, const Json::Value& tiles) {
            Tiles read;
            // An empty or unreadable line adds no entry. A block without any tiles is thus missing
            // from the map, and SetDtoDic() can still add tiles for it.
            if (Json::ReadList(tiles, read) && !read.empty()) dtoList_[layoutId][line] = std::move(read);
        });
    });
}

MFeatureGroupDao::Lines MFeatureGroupDao::GetHomeLayoutDtoList(int homeLayoutid) const {
    const auto found = dtoList_.find(homeLayoutid);
    return found == dtoList_.end() ? Lines() : found->second;
}

MFeatureListDao::MFeatureListDao(const Json::Object& from, Json::Reader& reader) {
    ForEachNumericKey(from, reader, [&](int groupId, const Json::Value& items) {
        // Unlike above, the entry is made before the list is read. A group with an empty list
        // therefore counts as present, and SetDtoDic() doesn't replace it.
        Json::ReadList(items, dtoList_[groupId]);
    });
}

MFeatureListDao::Items MFeatureListDao::GetGroupIdDtoList(int groupId) const {
    const auto found = dtoList_.find(groupId);
    return found == dtoList_.end() ? Items() : found->second;
}
