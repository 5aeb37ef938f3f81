#include "myroom/levels/affection.h"

#include "core/storage/tc_permanent_data.h"
#include "myroom/interaction/room_character.h"
#include "myroom/levels/level_up_popup.h"
#include "myroom/scene/texts.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/widgets/fill.h"
#include "state/user/my_room_dao.h"

namespace {

constexpr float kStep = 0.01f;  // share by which the meter rises in each frame

// Key under which the app stores the last level that it has announced for this character. At first, that is
// the current level.
std::string ToldLevelKey() { return fmt::format("MYROOM_TOLD_LEVEL_{}", MyRoom().charaId); }
void RememberLevel() { Tacet::TcPermanentData::SetData(ToldLevelKey(), std::to_string(MyRoom().level)); }

float Reached() {
    const MyRoomDao& room = MyRoom();
    return room.scoreMax > 0 ? static_cast<float>(room.scoreNow) / static_cast<float>(room.scoreMax) : 0;
}

Sprite& MeterOf(const Object& info) { return *info.Child("Score/Meter")->Get<Sprite>(); }

}  // namespace

void Affection::ShowLevel() { SetText(Host(), "Level/LevelLabel", std::to_string(MyRoom().level)); }

void Affection::ShowScore() {
    const MyRoomDao& room = MyRoom();
    const bool isHighest = room.IsAtHighestLevel();
    SetText(Host(), "Score/Label",
            isHighest ? Message::MyRoomMaxLevelLabel : fmt::format("{}/{}", room.scoreNow, room.scoreMax));
    ShowLevel();
    MeterOf(Host()).SetFill(Reached());
}

Task<> Affection::MeterUp(float start, float end) {
    ShowScore();
    Sprite& meter = MeterOf(Host());
    meter.SetFill(start);
    while (meter.Fill() < end) {
        co_await NextFrame{};
        meter.SetFill(std::min(end, meter.Fill() + kStep));
    }
}

Task<> Affection::SetAppealTask() {
    const Json::Tree reply =
        co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_APPEAL, {{"chara_id", MyRoom().charaId}});
    if (!reply) co_return;
    indicator->SwitchLimitTimeLabel(true);
    const float now = MeterOf(Host()).Fill();
    if (MyRoom().noticeFlag != 1) {
        co_await MeterUp(now, Reached());
        co_return;
    }
    co_await RoomCharacter::FetchComments();
    co_await MeterUp(now, 1);
    co_await AnnounceLevel();
    co_await MeterUp(0, Reached());
}

// Also true if the reader left the room before they had closed the popup about the level, or if the reply
// with the new level was lost.
bool Affection::HasNewLevel() {
    if (MyRoom().noticeFlag == 1) return true;
    const auto told = ParseNumber<int>(Tacet::TcPermanentData::GetData(ToldLevelKey()));
    if (!told) RememberLevel();  // from now on, higher levels are new
    return told && *told < MyRoom().level;
}

Task<> Affection::AnnounceLevel() {
    ShowLevel();
    co_await MyRoomLevelUpPopup::Show();
    RememberLevel();
    levelAnnounced.Fire();
}

static const auto type = ComponentType<Affection>("Affection").Field("indicator", &Affection::indicator);
