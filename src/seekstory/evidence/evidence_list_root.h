// The chapter's evidence: icons to choose from, eight to a page, and what is known of the chosen one.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "seekstory/data/repositories.h"
#include "seekstory/data/seek_story_resource_loader.h"

namespace Pirou::SeekStory {

// It keeps its page and its choice while it is hidden.
class EvidenceListRoot : public Component, public SceneSingleton<EvidenceListRoot> {
public:
    static constexpr int NUM_PER_PAGE = 8;

    bool Init(const SeekStoryFileLoader& fileLoader,
              const std::string& evidenceFileName);  // false: can't be read

    void OnClickHide() { Host().SetShown(false); }
    void OnClickPreviousPage() { ChangePage(currentPageIndex_ - 1); }
    void OnClickNextPage() { ChangePage(currentPageIndex_ + 1); }
    void OnClickIcon(int place);  // on the page
    void OnClickShowDetail() { Start(ShowDetail()); }
    void OnClickCloseDetail() { Start(HideDetail()); }

private:
    void ChangePage(int index);
    void UpdateSelection(int index);
    Task<> ShowDetail();
    Task<> HideDetail();

    std::vector<MStoryEvidence> evidenceDataArray_;
    std::optional<SeekStoryResourceLoader> resourceLoader_;
    std::vector<Ref<Object>> cells_;
    int currentPageIndex_ = 0;
    int selected_ = 0;
};

}  // namespace Pirou::SeekStory
