// What the server says of the reader's album: the titles that have pictures, and the pictures of one.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/album_item.h"

struct AlbumDto : AlbumItemDto {
    int albumId = Needed("m_album_id");
    int gstoryId = Needed("m_gstory_id");  // that brings it

    // The album lists no picture without its files.
    AlbumDto() {
        Needed("thumbnail_file_name", NotNull).Into(thumbnailFileName);
        Needed("download_file_name", NotNull).Into(downloadFileName);
    }
};

struct AlbumDao {
    using AlbumList = std::vector<AlbumDto>;

    std::vector<AlbumList> mainAlbumList;  // by the title's characters that have main stories
    AlbumList subAlbumList;

    static Task<std::optional<AlbumDao>> Using(int titleId);  // none where the call has failed
};

struct AlbumTitleDao {
    static Task<std::optional<std::vector<int>>> Using();  // the newest first; none where the call has failed
};
