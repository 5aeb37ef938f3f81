/*
 * Shows evidence as pages of icons with a description and an enlarged picture. Init loads the
 * records and makes the cells, and has to succeed before the other methods run, because they rely
 * on resourceLoader_ and on entries in evidenceDataArray_. ChangePage fills the cells and passes
 * the page's first entry to UpdateSelection, which a tap on an icon also reaches. selectedIndex_
 * then decides which picture ShowDetail opens and HideDetail releases.
 */
#include "seekstory/evidence/evidence_list_root.h"

#include "core/storage/file_utility.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "seekstory/screens/find_friend_cells.h"
#include "shell/widgets/drag_and_pinch_content.h"
#include "shell/widgets/fill.h"

namespace Pirou::SeekStory {

namespace {
constexpr float kDetailFade = 0.3f;  // seconds
}

bool EvidenceListRoot::Init(const SeekStoryFileLoader& fileLoader, const std::string& evidenceFileName) {
    const auto file = fileLoader.GetPathOfFile(evidenceFileName + ".evidence");
    auto repository = FileUtility::IsFile(file) ? EvidenceRepository::LoadAll(file) : std::nullopt;
    if (!repository) return false;
    evidenceDataArray_ = std::move(repository->storyEvidenceMaster);
    resourceLoader_.emplace(fileLoader);
    const bool isEmpty = evidenceDataArray_.empty();
    SetShown(Host(), "Card/Main", !isEmpty);
    SetShown(Host(), "Card/NoEvidence", isEmpty);
    // An empty list is a success, but it has no entry that ChangePage could select, so Init stops
    // here.
    if (isEmpty) return true;
    auto* grid = Host().First<Grid>();
    // The pages share one set of cells: 20 entries make 8 cells, and 3 entries make 3.
    const int count = std::min(static_cast<int>(evidenceDataArray_.size()), NUM_PER_PAGE);
    for (int i = 0; i < count; ++i) {
        Object* cell = Host().First<Template>()->Make(&grid->Host());
        cell->Get<Button>()->tap.Add(this, [this, i] { OnClickIcon(i); });
        cells_.emplace_back(cell);
    }
    grid->Reposition();
    ChangePage(0);
    return true;
}

void EvidenceListRoot::ChangePage(int index) {
    currentPageIndex_ = index;
    // With 20 entries, page 2 starts at 16: cells 0 to 3 show entries 16 to 19, and cells 4 to 7
    // are hidden.
    const int count = static_cast<int>(evidenceDataArray_.size()), first = index * NUM_PER_PAGE;
    for (int i = 0; i < static_cast<int>(cells_.size()); ++i) {
        cells_[i]->SetShown(first + i < count);
        if (first + i >= count) continue;
        const std::string& icon = evidenceDataArray_[first + i].small_icon_file_name;
        cells_[i]->Child("Icon")->Get<Texture>()->SetPicture(resourceLoader_->GetTexture(icon));
    }
    // The click handlers don't limit the index, so hiding the buttons at both ends keeps the page
    // in range. On page 2 of 20 entries, 16 + 8 < 20 is false and the next button disappears.
    SetShown(Host(), "Card/Main/PreviousButton", index > 0);
    SetShown(Host(), "Card/Main/NextButton", first + NUM_PER_PAGE < count);
    UpdateSelection(first);
}

void EvidenceListRoot::OnClickIcon(int place) { UpdateSelection(currentPageIndex_ * NUM_PER_PAGE + place); }

void EvidenceListRoot::UpdateSelection(int index) {
    selectedIndex_ = index;
    const MStoryEvidence& evidence = evidenceDataArray_[index];
    // Evidence that isn't selectable can still be tapped: it gets the frame, but its name, caption
    // and picture stay empty.
    const bool isKnown = evidence.selectable_flag;
    for (int i = 0; i < static_cast<int>(cells_.size()); ++i)
        SetShown(*cells_[i], "Frame", currentPageIndex_ * NUM_PER_PAGE + i == index);
    const Object& main = *Host().Child("Card/Main");
    SetText(main, "Name", isKnown ? evidence.name : "");
    SetText(main, "Caption", isKnown ? evidence.caption : "");
    main.Child("Picture")->Get<Texture>()->SetPicture(
        isKnown ? resourceLoader_->GetTexture(evidence.big_icon_file_name) : nullptr);
    SetShown(main, "NotSelectable", !isKnown);
    SetShown(main, "DetailButton", !evidence.expand_image.empty());
}

Task<> EvidenceListRoot::ShowDetail() {
    Object& detail = *Host().Child("Detail");
    // The panel stays shown from the first tap until the end of HideDetail, so further taps in
    // that time do nothing.
    if (detail.IsShown()) co_return;
    detail.SetShown(true);
    // The button comes back after the fade, so that closing can't start a second fade during the
    // first.
    SetShown(detail, "CloseButton", false);
    detail.First<DragAndPinchContent>()->Reset();
    detail.Child("Picture")->Get<UITextureWithSizeFitter>()->SetImage(
        resourceLoader_->GetTexture(evidenceDataArray_[selectedIndex_].expand_image));
    TweenAlpha::Begin(detail, 0, 1, {.duration = kDetailFade});
    co_await Seconds{kDetailFade};
    SetShown(detail, "CloseButton", true);
}

Task<> EvidenceListRoot::HideDetail() {
    Object& detail = *Host().Child("Detail");
    SetShown(detail, "CloseButton", false);
    TweenAlpha::Begin(detail, 0, {.duration = kDetailFade});
    co_await Seconds{kDetailFade};
    // selectedIndex_ must still be the one that ShowDetail used, or the cache would drop a
    // different picture.
    detail.Child("Picture")->Get<Texture>()->SetPicture(nullptr);
    // Free its memory, because it is large.
    resourceLoader_->ClearTextureCache(evidenceDataArray_[selectedIndex_].expand_image);
    detail.SetShown(false);
}

static const auto type = ComponentType<EvidenceListRoot>("SeekStory.EvidenceListRoot")
                             .Method("OnClickHide", &EvidenceListRoot::OnClickHide)
                             .Method("OnClickPreviousPage", &EvidenceListRoot::OnClickPreviousPage)
                             .Method("OnClickNextPage", &EvidenceListRoot::OnClickNextPage)
                             .Method("OnClickShowDetail", &EvidenceListRoot::OnClickShowDetail)
                             .Method("OnClickCloseDetail", &EvidenceListRoot::OnClickCloseDetail);

}  // namespace Pirou::SeekStory
