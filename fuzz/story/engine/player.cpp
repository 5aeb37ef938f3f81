// Reads a story with random steps. The input is a script, a zero byte, and then a byte for each step.

#include "story/engine/player/player.h"

#include "fuzz/story/model/common.h"

namespace ScriptEngine {
namespace {

// The two numbers in a pointer such as "label[3/5]": the index of the current step of the story among the
// steps that were read, and how many were read.
std::pair<int, int> PlaceOf(const Player& player) {
    const std::string pointer = player.CurrentPointerString();
    std::pair<int, int> place;
    std::sscanf(pointer.c_str() + pointer.rfind('['), "[%d/%d]", &place.first, &place.second);
    return place;
}

void Expect(bool isTrue, const Player& player, std::string_view what) {
    if (isTrue) return;
    fmt::print(stderr, "{} at {}\n", what, player.CurrentPointerString());
    std::abort();
}

// Going back and forward again must lead to the same step of the story.
void GoBackAndForward(Player& player) {
    player.Replay();  // skips steps that end in a jump, because Next() would skip them, too
    const auto before = PlaceOf(player);
    if (player.Back())
        Expect(player.Next() && PlaceOf(player) == before, player,
               "Going back and forward leads to another piece");
}

void Resume(Player& player, const std::shared_ptr<StoryBody>& story) {
    Config config;
    config.SheetNumber = player.CurrentSheetNumber();
    config.SheetLabel = player.CurrentUnitLabel().value_or("");
    config.Choiced = player.Choiced();
    config.History = player.HistoryLabels();
    player.Load(story, config);
}

void Step(Player& player, const std::shared_ptr<StoryBody>& story, unsigned char step) {
    const int detail = step / 8;
    switch (step % 8) {
        case 0:
            return player.SelectChoice(detail);
        case 1:
            return static_cast<void>(player.Back());
        case 2:
            return static_cast<void>(player.Replay());
        case 3:
            return GoBackAndForward(player);
        case 4:
            return player.SeekHistory(fmt::format("s{}.t{}.l0", detail / 4, detail % 4));
        case 5:
            return detail == 0 ? Resume(player, story) : player.NextToSelector([] {});
        default:
            return static_cast<void>(player.Next());
    }
}

void Read(const std::shared_ptr<StoryBody>& story, std::string_view steps) {
    Config config;
    config.UserFirstName = "花[USER_FIRST_NAME][1]";
    Player player;
    player.Load(story, config);
    for (const char step : steps) {
        Step(player, story, static_cast<unsigned char>(step));
        const auto [place, count] = PlaceOf(player);
        Expect(place < count && (place >= 0 || player.Status() != PlayStatus::Playing), player,
               "Invalid position");
        player.PicturesAhead();
    }
    player.AreAllChoicesFilled();
    player.HistoryJson();
    player.HistoryText();
}

}  // namespace
}  // namespace ScriptEngine

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    const std::string_view input(data, size);
    const std::size_t end = std::min(input.find('\0'), size);
    const std::string_view script = input.substr(0, end);
    const ScriptEngine::Loader loader;
    const auto story = script.starts_with('<') ? loader.RetrieveXml(script) : loader.RetrieveJson(script);
    if (story) ScriptEngine::Read(*story, input.substr(std::min(end + 1, size)));
    RunStateBase::ResetAll();  // deletes the engine's log, which would grow with every input
    return 0;
}
