/*
 * Shows the captions that are already known and loads the others in one request. ShowCaption tags
 * each label with its story's id; LoadCaptions collects the ids without text from these tags, and
 * Load uses the tags again to fill the labels.
 */
#include "home/blocks/captions.h"

#include "home/data/home_caption_dao.h"
#include "shared/home/home_dao.h"
#include "shell/scenes/common_scene_manager.h"

namespace {

std::string CaptionOf(int gstoryId) {
    const std::string* caption = HomeData().GetStoryCaption(gstoryId);
    return caption ? *caption : "";
}

Task<> Load(Ref<Component> list, std::vector<int> stories) {
    Json::Object fields{{"gstory_id", boost::json::value_from(stories)}};
    co_await HomeCaptionDao::Using(std::move(fields));
    // The block or popup may have been destroyed during the request.
    if (!list) co_return;
    for (const auto* card : list->Host().All<GstoryKeepClass>(SearchScope::All)) {
        const std::string caption = CaptionOf(card->GstoryId);
        if (!caption.empty()) card->Get<Label>()->SetText(caption);
    }
}

}  // namespace

void ShowCaption(Object& label, int gstoryId) {
    label.Get<Label>()->SetText(CaptionOf(gstoryId));
    // A label that is used again gets the new id instead of a second tag.
    label.GetOrAdd<GstoryKeepClass>()->GstoryId = gstoryId;
}

void LoadCaptions(Component& list) {
    std::vector<int> missing;
    std::set<int> seen;
    for (const auto* card : list.Host().All<GstoryKeepClass>(SearchScope::All)) {
        const int story = card->GstoryId;
        // Skips labels without a story and repeated ids: 5, 5, 0 and 8, with 8 already known,
        // request only 5.
        if (story != 0 && seen.insert(story).second && CaptionOf(story).empty()) missing.push_back(story);
    }
    // Runs on the scene: a task of the list would end if the list were hidden before the reply.
    if (!missing.empty()) CommonSceneManager::StartOnScene(Load(&list, std::move(missing)));
}
