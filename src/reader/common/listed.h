// Tells whether title pages list a story. This depends on the story's genre.
#pragma once

#include "state/master/master_dao.h"

inline bool IsListed(const MGstoryDto& story) {
    const auto genres = MasterDao::MGenreDao();
    const auto& types = genres->GetGenreTypeMap();
    const auto type = types.find(story.genreId);
    return type != types.end() && type->second != MGstoryDao::GENRE_INVISIBLE;
}
