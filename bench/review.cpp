// What comments cost: a page of 50 long ones, from the reply to its first frame, and a letter at the end of
// one that is as long as it may be.
#include <benchmark/benchmark.h>

#include "platform/ui/controls/input_field.h"
#include "platform/ui/keyboard.h"
#include "review/page/reader_lists.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/support/story_run.h"

namespace {

// Times two pieces of work in the review popups: showing a page of comments and handling a typed
// letter. Each benchmark starts a Comments run, opens its popup through it and then drives the
// controls directly. The tick that ends each timed span brings the following frame into the
// measurement.
constexpr std::size_t kComments = 50;
constexpr int kLetters = 999;

// Makes every 40th character a full stop. Both characters take three bytes in UTF-8, so 999
// letters give 2,997 bytes with 24 full stops.
std::string Long(int letters) {
    std::string text;
    for (int i = 0; i < letters; ++i) text += i % 40 == 39 ? "。" : "あ";
    return text;
}

class Comments : public StoryRun {
public:
    // The popup must exist by the time ShowPopup returns, since its result is dereferenced before
    // the wait.
    static const Object& Open(const char* popup) {
        const Object& opened = *CommonPopupManager::ShowPopup(popup);
        Wait(1);
        return opened;
    }
    using Run::Tick;
    using StoryRun::kStory;
    using StoryRun::Tap;

private:
    void TestBody() override {}
};

void APageOfLongComments(benchmark::State& state) {
    Comments run;
    const Object& popup = Comments::Open(CairnConfig::POPUP_STORY_REVIEW_USER_PAGE);
    StoryReviewUserPageReviewDto review;
    review.mGstoryId = Comments::kStory;
    review.comment = Long(kLetters);
    const std::vector reviews(kComments, review);
    const ReaderLists lists{*popup.Child("ScrollPanel"), false, {}};
    for (auto _ : state) {
        lists.ShowReviews(reviews, 1, 1);
        Comments::Tick();
    }
}
BENCHMARK(APageOfLongComments)->Unit(benchmark::kMillisecond);

void ALetterAtTheEnd(benchmark::State& state) {
    Comments run;
    const Object& popup = Comments::Open(CairnConfig::POPUP_STORY_REVIEW_EDIT);
    InputField& comment = *popup.Child("CommentInput/Area")->Get<InputField>();
    const std::string text = Long(kLetters);
    for (auto _ : state) {
        // Puts the full text back untimed, so that each letter meets a comment of the same length.
        state.PauseTiming();
        comment.SetText(text);
        Comments::Tap(comment.Host());
        Comments::Tick();
        state.ResumeTiming();
        Keyboard::Texts().Fire("あ");
        Comments::Tick();
    }
}
BENCHMARK(ALetterAtTheEnd)->Unit(benchmark::kMillisecond);

}  // namespace
