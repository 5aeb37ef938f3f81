#include "bookshelf/data/bookshelf_dao.h"

#include "bookshelf/store/user_repository.h"
#include "core/json/lenient_reader.h"
#include "core/json/number.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/reader_state.h"

namespace {

using namespace BookshelfDao;

constexpr float kBetweenPages = 5;  // seconds between the calls for two pages

ReaderState<Shelf> shelf;

Tags ReadTags(const Json::Object& from) {
    Tags tags;
    for (const auto& [name, stories] : from) {
        std::vector<int> ids;
        if (stories.is_array()) Json::ReadList(stories, ids);
        tags[name].insert(ids.begin(), ids.end());
    }
    return tags;
}

// Reads a page's fields into `to`, where they replace the fields of earlier pages.
void Take(const Json::LenientReader& from, List& to) {
    from.Read("title_list", to.titleIds);
    if (const Json::Value* tags = from.FindList("tag", Json::Rule::ObjectAsList))
        to.tags = ReadTags(*Json::MembersOf(*tags));
}

void TakeStories(const Json::Value& from, List& to) {
    const Json::LenientReader part(from, "list of the bookshelf");
    part.Read("story", to.stories);
    Take(part, to);
}

void TakeFavorites(const Json::Value& from, Shelf& to) {
    const Json::LenientReader part(from, "favourites");
    part.Read("title_list", to.favoriteTitleIds);
    part.Read("chara_list", to.favoriteCharas);
}

// Skips stories that are already stored but no longer in the catalogue, because only the stored version has
// their names.
std::vector<UBookshelfPurchased> ReadPurchases(const Json::Value& from) {
    std::vector<UBookshelfPurchased> stories;
    const Json::LenientReader part(from, "purchases");
    if (const Json::Value* list = part.FindList("story"))
        for (const Json::Value& element : list->get_array())
            if (auto story = UBookshelfPurchased::Read(element);
                story && (story->HasCatalogueData() || !UserRepository::HasStory(story->gstory_id)))
                stories.push_back(std::move(*story));
    return stories;
}

// Adds the catalogue's data to bought stories that were stored without it, because the catalogue may drop
// these stories later.
Task<bool> DescribePurchases() {
    std::vector<UBookshelfPurchased> stories;
    for (UBookshelfPurchased& story : UserRepository::SelectAll())
        if (!story.HasCatalogueData() && story.AddCatalogueData()) stories.push_back(std::move(story));
    co_return co_await UserRepository::InsertOrReplace(std::move(stories));
}

// Copies a page of the reply into `to`, and stores its bought stories. False if they can't be stored.
Task<bool> Take(Json::Tree page, std::shared_ptr<Shelf> to) {
    using enum Bookshelf::TAB;
    const Json::Object& reply = page->get_object();
    const auto list = [&to](Bookshelf::TAB tab) -> List& { return to->lists[static_cast<std::size_t>(tab)]; };
    if (const auto* reading = reply.if_contains("reading")) TakeStories(*reading, list(Reading));
    if (const auto* bookmark = reply.if_contains("bookmark")) TakeStories(*bookmark, list(Bookmark));
    if (const auto* news = reply.if_contains("new")) TakeStories(*news, list(New));
    if (const auto* favorite = reply.if_contains("favorite")) TakeFavorites(*favorite, *to);
    Json::Reader reader(*page, "bookshelf");
    reader.Nullable("bookshelf_help_url").Into(to->bookshelfHelpUrl);
    const auto* purchased = reply.if_contains("purchased");
    if (!purchased) co_return true;
    Take(Json::LenientReader(*purchased, "purchases"), list(Purchased));
    std::vector<UBookshelfPurchased> stories = ReadPurchases(*purchased);
    co_return co_await UserRepository::InsertOrReplace(std::move(stories));
}

bool HasMore(const Json::Object& page) { return Json::NumberIn(page, "more_flag") != 0; }

Task<bool> TellThatNothingCanBeStored() {
    // Otherwise, the loading panel of the first visit would cover the message.
    CommonWebRequest::GetLoadingPanel()->Invisibul();
    co_await CommonPopupManager::Tell(Message::ApiErrorUnknown);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
    co_return false;
}

}  // namespace

const Shelf& BookshelfDao::Data() { return *shelf; }

Task<bool> BookshelfDao::Using(bool loadingFlag) {
    if (!co_await UserRepository::Open() || !co_await DescribePurchases())
        co_return co_await TellThatNothingCanBeStored();
    const std::string last = Tacet::TcPermanentData::GetData(PrefsDataKey::BOOKSHELF_LAST_GET_DATA_TIME);
    if (last.empty()) *shelf = {};  // the data may be another reader's
    const auto next = std::make_shared<Shelf>();
    std::string time;  // the server's time in the first reply
    for (int page = 0;; ++page) {
        Json::Object fields{{"offset", page}};
        if (!last.empty()) fields["last_get_date"] = last;
        const Json::Tree data =
            co_await CommonWebRequest::Api(CairnConfig::API_GET_BOOKSHELF, fields, loadingFlag);
        if (!data || !data->is_object()) co_return false;
        if (!co_await Take(data, next)) co_return co_await TellThatNothingCanBeStored();
        const Json::Object& reply = data->get_object();
        if (const auto* now = reply.if_contains("last_get_date"); now && page == 0) time = Json::TextOf(*now);
        if (!HasMore(reply)) break;
        co_await Seconds{kBetweenPages};
    }
    *shelf = std::move(*next);
    if (!time.empty()) co_await UserRepository::MarkComplete(time);
    co_return true;
}
