// Popup that shows how many of the reader's points and hearts are paid or free, and when the next ones
// expire.

#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "shell/widgets/fill.h"
#include "shop/texts.h"
#include "state/user/user_dao.h"

namespace {

// Returns the text about what expires next, such as "24/5/1 3:00 に 300 pt が失効します"; empty if nothing
// expires.
std::string ExpiryText(const std::string& date, const std::string& count) {
    const auto time = Dates::Parse(date);
    if (!time) return "";
    const std::chrono::year_month_day day(std::chrono::floor<std::chrono::days>(*time));
    const std::string text =
        fmt::format("{:02}/{}/{}", static_cast<int>(day.year()) % 100, static_cast<unsigned>(day.month()),
                    static_cast<unsigned>(day.day()));
    return fmt::format(Message::ShopInvalid, text, count);
}

class ShopDetailPopup : public Component {
protected:
    void OnCreate() override {
        const auto points = [](int count) { return fmt::format(Message::ShopPt, count); };
        const auto hearts = [](int count) { return std::to_string(count) + Message::HeartUnit; };
        const UserDao& user = User();
        const std::pair<const char*, std::string> texts[] = {
            {"PointDetail/Point", points(user.TotalPoint())},
            {"PointDetail/ChargePoint", points(user.chargePoint)},
            {"PointDetail/FreePoint", points(user.freePoint)},
            {"PointDetail/InvalidPoint",
             ExpiryText(user.freePointInvalidDate, points(user.freePointInvalidCount))},
            {"HeartDetail/Heart", hearts(user.Heart())},
            {"HeartDetail/ChargeHeart", hearts(user.chargeHeart)},
            {"HeartDetail/FreeHeart", hearts(user.freeHeart)},
            {"HeartDetail/InvalidHeart",
             ExpiryText(user.freeHeartInvalidDate, hearts(user.freeHeartInvalidCount))}};
        for (const auto& [name, text] : texts)
            if (!text.empty()) SetText(Host(), name, text);  // if empty, keep the layout's text
    }
};

const auto type = ComponentType<ShopDetailPopup>("ShopDetailPopup");

}  // namespace
