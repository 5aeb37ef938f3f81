/*
 * Fills the image tab with thumbnails of the story. The grid is emptied and rebuilt from the
 * loaded details on each call, so the tab can be filled again after a reload. Pictures get only an
 * address here; LazyLoadTexture does the loading.
 */
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/widgets/lazy_load_texture.h"
#include "storydetail/popup/story_detail_popup.h"

namespace {

constexpr std::size_t STORY_IMAGE_MAX_COUNT = 5;

std::string UrlOf(const GStoryInfoDto& info, const std::string& file) {
    using KEY = MasterDao::KEY;
    using SUB_KEY = MasterDao::SUB_KEY;
    const KEY key = KEY::m_gstory;
    const SUB_KEY folder = SUB_KEY::thumbnail_file_name;
    return MasterDao::SRC_DOMAIN() + MasterDao::GetSrcFilePath(key, folder, info.titleId, info.gstoryId) +
           "capture/" + MasterDao::SetCacheType(key, folder, file);
}

}  // namespace

void StoryDetailPopup::SetStoryImageTab() {
    Object& tab = Section("ImageTab");
    Object& grid = *tab.Child("ThumbnailGrid");
    grid.DestroyChildren();
    const std::vector<std::string>& files = Detail().gstoryImageList;
    tab.SetShown(!files.empty());
    // Files after the fifth are left out: a list of 8 gives 5 pictures, a list of 2 gives 2.
    for (std::size_t i = 0; i < std::min(files.size(), STORY_IMAGE_MAX_COUNT); ++i) {
        Object& picture = *tab.Child("ImageBase")->Get<Template>()->Make(&grid);
        // Names count from 1 and are padded to four digits, so the first picture is "0001".
        picture.SetName(fmt::format("{:04}", i + 1));
        picture.Child("Texture")->Add<LazyLoadTexture>()->SetUrl(UrlOf(*Detail().gstoryInfo, files[i]));
    }
    grid.Get<Grid>()->Reposition();
    tab.Get<ScrollView>()->ResetPosition();
    // A single picture leaves nothing to scroll to.
    tab.Get<ScrollView>()->SetEnabled(files.size() > 1);
}
