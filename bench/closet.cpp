// What opening a closet of 300 things costs.
#include <benchmark/benchmark.h>

#include "sample/server/line/wire.h"
#include "tests/myroom/room_popup.h"

namespace {

// Makes the server answer the closet call with a list of 300 dresses, then opens and closes the
// popup in turn. The reply is set once, in the constructor, and serves each opening. Open is timed
// from the request until the popup's sheet is shown; Close runs with the timer paused.
constexpr int kThings = 300;

class LargeCloset : public RoomPopup {
public:
    LargeCloset() {
        Json::Array things;
        // Only thing 1 is worn as active, and release_flag is id % 2, so the 150 odd ids are
        // released and the 150 even ones are not. Both kinds of entry are therefore in the list.
        for (int id = 1; id <= kThings; ++id)
            things.push_back({{"id", id},
                              {"type", 1},
                              {"m_get_item_id", id},
                              {"m_exchange_get_item_id", id},
                              {"exchange_flag", 1},
                              {"name", fmt::format("衣装{}", id)},
                              {"point", 100},
                              {"score", 10},
                              {"img", ""},
                              {"active_flag", id == 1 ? 1 : 0},
                              {"new_flag", 0},
                              {"info_flag", 1},
                              {"release_flag", id % 2},
                              {"release_date", ""},
                              {"sort_number", id},
                              {"voice_pack_flag", 0},
                              {"bundle_id", 0}});
        server_->Misbehave(CairnConfig::API_MYROOM_CLOSET, 200,
                           Sample::Wire::Success({{"dress_list", std::move(things)}}));
    }
    void TestBody() override {}

    void Open() {
        Room::ShowCloset(kRen, Room::TAB::DRESS_TAB);
        WaitUntil([] { return Popup("MyRoomClosetPopup").Child("Sheet")->IsShown(); });
    }
    static void Close() {
        // The popup is removed at once and a frame is run after it, so the next Open does not find
        // the old sheet and end its wait early.
        Popup("MyRoomClosetPopup").DestroyNow();
        Tick();
    }
};

// With the call, as a reader waits for it.
void OpeningALargeCloset(benchmark::State& state) {
    LargeCloset closet;
    for (auto _ : state) {
        closet.Open();
        state.PauseTiming();
        LargeCloset::Close();
        state.ResumeTiming();
    }
}
BENCHMARK(OpeningALargeCloset)->Unit(benchmark::kMillisecond);

}  // namespace
