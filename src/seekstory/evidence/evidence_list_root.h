// The evidence of a story's search game: eight icons per page, and a description of the chosen evidence.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "seekstory/data/repositories.h"
#include "seekstory/data/seek_story_resource_loader.h"

namespace Pirou::SeekStory {

// Keeps its page and its selection while it is hidden.
class EvidenceListRoot : public Component, public SceneSingleton<EvidenceListRoot> {
public:
    static constexpr int NUM_PER_PAGE = 8;

    // Loads the evidence. False if its file can't be read.
    bool Init(const SeekStoryFileLoader& fileLoader, const std::string& evidenceFileName);

    void OnClickHide() { Host().SetShown(false); }
    void OnClickPreviousPage() { ChangePage(currentPageIndex_ - 1); }
    void OnClickNextPage() { ChangePage(currentPageIndex_ + 1); }
    void OnClickIcon(int place);  // selects the evidence at this position on the page, from 0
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
    int selectedIndex_ = 0;  // index in evidenceDataArray_
};

}  // namespace Pirou::SeekStory
