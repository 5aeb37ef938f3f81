/*
 * Holds the catalogue's stories in one list and finds them by id or by title. setList() merges a
 * reply into this list without moving records, so both indexes can store positions. The getters
 * for a title's stories go through Select(), which looks up the type of each story's genre, drops
 * hidden stories and sorts the rest.
 */
#include "state/master/stories.h"

#include "platform/run_state.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// Asked at each lookup and not kept in the indexes, because the answer changes when the reader
// buys the story.
bool IsHidden(const MGstoryDto& story) {
    return story.storyType == MGstoryDao::TYPE_CAPITALIZATION && !User().isGstoryPurchase(story.gstoryId);
}

RunState<MGstoryDao> stories;

}  // namespace

std::string MGstoryDto::ImgUrl() const {
    using namespace MasterDao;
    constexpr KEY key = KEY::m_gstory;
    constexpr SUB_KEY subKey = SUB_KEY::thumbnail_file_name;
    return SRC_DOMAIN() + GetSrcFilePath(key, subKey, titleId, gstoryId) + SetCacheType(key, subKey, imgUrl);
}

MGstoryDao& MGstoryDao::Singleton() { return stories; }

// If an id occurs twice, the later record wins and takes the place of the earlier one.
void MGstoryDao::setList(const List& stories) {
    for (const auto& story : stories) {
        const auto known = byId_.Find(story->gstoryId);
        const std::size_t place = known.empty() ? stories_.size() : known.front();
        if (known.empty())
            stories_.push_back(story);
        else
            stories_[place] = story;
        byId_.Add(story->gstoryId, place);
        // Needed for known stories too: one that has moved would otherwise be missing from its new
        // title. Add() ignores a place it already has.
        byTitle_.Add(story->titleId, place);
    }
}

Json::Shared<MGstoryDto> MGstoryDao::GetDto(int gstoryId) const {
    const auto story = GetAnyDto(gstoryId);
    return story && !IsHidden(*story) ? story : nullptr;
}

Json::Shared<MGstoryDto> MGstoryDao::GetAnyDto(int gstoryId) const {
    const auto place = byId_.Find(gstoryId);
    return place.empty() ? nullptr : stories_[place.front()];
}

template <class Test>
MGstoryDao::List MGstoryDao::Select(int titleId, Test test) const {
    // This pointer keeps the genre table alive while `types` may refer into it.
    const auto genres = MasterDao::MGenreDao();
    const auto& types = genres->GetGenreTypeMap();
    List selected;
    for (const std::size_t place : byTitle_.Find(titleId)) {
        const auto& story = stories_[place];
        // A story whose genre isn't in the table is left out of these lists, though GetAnyDto()
        // still finds it.
        const auto type = types.find(story->genreId);
        // A story that has moved to another title is still in the index of the old one.
        if (story->titleId == titleId && type != types.end() && !IsHidden(*story) &&
            test(*story, type->second))
            selected.push_back(story);
    }
    return dtoListSort(std::move(selected));
}

MGstoryDao::List MGstoryDao::GetDtoListTitle(int titleId) const {
    return Select(titleId, [](const MGstoryDto&, int type) { return type != GENRE_INVISIBLE; });
}

MGstoryDao::List MGstoryDao::GetDtoListTitleChara(int titleId, int charaId) const {
    return Select(titleId, [charaId](const MGstoryDto& story, int type) {
        return story.charaId == charaId && type == GENRE_MAIN;
    });
}

MGstoryDao::List MGstoryDao::GetDtoListTitleGenre(int titleId, int genreType) const {
    return Select(titleId, [genreType](const MGstoryDto&, int type) {
        return type == genreType && type != GENRE_INVISIBLE;
    });
}

MGstoryDao::List MGstoryDao::dtoListSort(List dtoList) {
    // Equal sort numbers keep their incoming order: sort numbers 2, 1, 2 at places 0, 1, 2 give
    // the places 1, 0, 2.
    std::stable_sort(dtoList.begin(), dtoList.end(),
                     [](const auto& a, const auto& b) { return a->sortNumber < b->sortNumber; });
    return dtoList;
}
