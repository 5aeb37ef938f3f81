// Genres: the groups in which a title page shows its stories.
#pragma once

#include "state/master/master_table.h"

struct MGenreDto : Json::Record {
    int genreId = Needed("id");
    int type = Needed("type");  // main stories, others or hidden ones: MGstoryDao::GENRE_...
    int sort = Needed("sort");
};

class MGenreDao : public MasterTable<MGenreDto> {
public:
    static constexpr int GENRE_ID_LOTO = 9;  // stories of events

    MGenreDao() = default;
    explicit MGenreDao(List records) : MasterTable(std::move(records)) {
        for (const auto& genre : mDtoList) {
            types_[genre->genreId] = genre->type;
            sorts_[genre->genreId] = genre->sort;
        }
    }

    const std::map<int, int>& GetGenreTypeMap() const { return types_; }  // type of each genre, by id
    const std::map<int, int>& GetGenreSortMap() const { return sorts_; }

private:
    std::map<int, int> types_, sorts_;
};
