// The server's replies about the reader's album.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/album_item.h"

// A picture or film of the album.
struct AlbumDto : AlbumItemDto {
    int albumId = Needed("m_album_id");    // ID of this picture, not of an album
    int gstoryId = Needed("m_gstory_id");  // the story that unlocks the picture

    // Both file names are required. A picture without them is left out.
    AlbumDto() {
        Needed("thumbnail_file_name", NotNull).Into(thumbnailFileName);
        Needed("download_file_name", NotNull).Into(downloadFileName);
    }
};

struct AlbumDao {
    using AlbumList = std::vector<AlbumDto>;

    std::vector<AlbumList> mainAlbumList;  // one list for each character who has main stories
    AlbumList subAlbumList;                // pictures from all other stories

    // Loads the title's album from the server; nullopt if the call has failed.
    static Task<std::optional<AlbumDao>> Using(int titleId);
};

struct AlbumTitleDao {
    // Loads the ids of the titles that have pictures, newest first; nullopt if the call has failed.
    static Task<std::optional<std::vector<int>>> Using();
};
