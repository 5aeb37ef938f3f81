#include "myroom/album/album_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<AlbumDao>> AlbumDao::Using(int titleId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_ALBUM_LIST, {{"title_id", titleId}});
    if (!data) co_return std::nullopt;
    AlbumDao album;
    const Json::LenientReader reply(*data, "album");
    // A group that can't be read stays in the list as an empty one, because groups are found by their
    // position.
    if (const Json::Value* groups = reply.FindList("main_album_list", Json::Rule::ObjectAsList))
        for (const auto& [name, group] : *Json::MembersOf(*groups))
            Json::ReadList(group, album.mainAlbumList.emplace_back());
    reply.Read("sub_album_list", album.subAlbumList);
    co_return album;
}

Task<std::optional<std::vector<int>>> AlbumTitleDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_ALBUM_TITLE_LIST);
    if (!data) co_return std::nullopt;
    std::vector<int> titles;
    Json::ReadList(*data, titles);
    co_return titles;
}
