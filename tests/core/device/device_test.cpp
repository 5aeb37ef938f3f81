/*
 * These tests swap the device services for fakes and check which calls reach them. Each fake
 * writes its calls as text into one shared list and replies with one shared text, so a test sets
 * the reply, calls the static functions of the core and compares the list. The fixture empties
 * both before each test. A test installs only the fakes that it needs, and must do so before its
 * first call to the code under test.
 */
#include <gmock/gmock.h>

#include "core/device/device_info.h"
#include "core/device/tc_fcm.h"
#include "core/device/tc_permission_utility.h"
#include "core/device/tc_plugin.h"
#include "core/device/tc_qlink_utility.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/device/date_time.h"
#include "platform/device/device_facts.h"
#include "platform/device/link_service.h"
#include "platform/device/notifications.h"
#include "platform/device/permissions.h"
#include "platform/device/screen_light.h"
#include "platform/files/files.h"
#include "tests/support/data_run.h"

namespace {

using namespace Tacet;
using testing::ElementsAre;

class DeviceTest : public DataRun {
protected:
    // The calls that the device has received, and the value that it returns.
    static inline std::vector<std::string> calls;
    // Fakes that return a bool treat an empty text as "no" and any other text as "yes".
    static inline std::string answer;

    // Both members are static and outlive the fixture object, so without this a test would see the
    // calls of the test before it.
    DeviceTest() {
        calls.clear();
        answer.clear();
    }
    // Static, so that the nested fakes can call it without a pointer to the fixture.
    static std::string Answer(const std::string& call) {
        calls.push_back(call);
        return answer;
    }
    template <class T>
    static void Put() {
        // Registers the fake under its interface `Base`, because that is the type by which
        // services are set and looked up.
        SetService<typename T::Base>(std::make_unique<T>());
    }

    struct Facts : DeviceFacts {
        using Base = DeviceFacts;
        std::string Model() const override { return Answer("model"); }
        // Leaves no entry in `calls`, so a test that counts calls sees only the questions about
        // permissions.
        std::string OsVersion() const override { return answer; }
    };
    struct Notices : Notifications {
        using Base = Notifications;
        bool AreAllowed() const override { return !Answer("allowed?").empty(); }
        void Schedule(const Notice& notice) override {
            Answer(fmt::format("{} in {}: {}", notice.tag, notice.delay, notice.message));
        }
        void Cancel(int tag) override { Answer(fmt::format("cancel {}", tag)); }
        void CreateChannel() override { Answer("channel"); }
        std::string PushToken() const override { return Answer("token"); }
    };
    struct Light : ScreenLight {
        using Base = ScreenLight;
        void KeepOn(bool on) override { Answer(on ? "lit" : "dark"); }
    };
    struct Link : LinkService {
        using Base = LinkService;
        void Start(std::string_view platform, std::string_view app, std::string_view user) override {
            Answer(fmt::format("{} {} {}", platform, app, user));
        }
    };
    struct Rights : Permissions {
        using Base = Permissions;
        bool IsGranted(std::string_view permission) const override {
            return !Answer(std::string(permission)).empty();
        }
    };
};

TEST_F(DeviceTest, AsksTheSystemForThePhoneModelUntilItIsKnown) {
    Put<Facts>();
    // An empty model is not kept, so the second call asks again. "phone" is kept, so the third
    // call doesn't ask, which makes two entries in all.
    EXPECT_EQ(TcPlugin::GetModel(), "");
    answer = "phone";
    EXPECT_EQ(TcPlugin::GetModel(), "phone");
    answer = "other";
    EXPECT_EQ(TcPlugin::GetModel(), "phone");
    EXPECT_THAT(calls, ElementsAre("model", "model"));
}

TEST_F(DeviceTest, ANewNotificationReplacesTheOldOneWithTheSameTag) {
    Put<Notices>();
    // The arguments are message, delay and tag, while the log puts the tag first: "3 in 60".
    TcPlugin::ReserveLocalPush("夏", 60, 3);
    EXPECT_THAT(calls, ElementsAre("cancel 3", "3 in 60: 夏"));
}

TEST_F(DeviceTest, RepeatedRequestsToKeepTheScreenOnAreSentOnlyOnce) {
    Put<Light>();
    // The light counts as off at the start, so the first `false` sends nothing. The second `true`
    // changes nothing and is dropped, too.
    for (const bool lit : {false, true, true, false}) TcPlugin::SetLightingUp(lit);
    EXPECT_THAT(calls, ElementsAre("lit", "dark"));
}

TEST_F(DeviceTest, RefreshesThePushTokenOnRequest) {
    Put<Notices>();
    // Creates the channel and asks for a token, but gets an empty one. The next call therefore
    // asks again, the one after it uses the stored token, and `true` forces a new question: three
    // "token" entries.
    TcFcm::SetPushToken();
    answer = "token 1";
    EXPECT_EQ(TcFcm::GetPushToken(), "token 1");
    answer = "token 2";
    EXPECT_EQ(TcFcm::GetPushToken(), "token 1");
    EXPECT_EQ(TcFcm::GetPushToken(true), "token 2");
    EXPECT_THAT(calls, ElementsAre("channel", "token", "token", "token"));

    answer = "token 3";
    TcFcm::SetPushToken();
    // An empty reply must not erase the stored token, so "token 3" survives the second call.
    answer = "";
    TcFcm::SetPushToken();
    EXPECT_EQ(TcFcm::GetPushToken(), "token 3");
}

TEST_F(DeviceTest, ConnectsToTheLinkServiceOnlyForRegisteredReaders) {
    Put<Link>();
    TcQLinkUtility::Start();
    // Without a stored UID the service must not be started at all.
    EXPECT_THAT(calls, ElementsAre());
    Core::TcPermanentDataCore::SetData(TcPermanentData::KEY::UID, "reader");
    TcQLinkUtility::Start();
    EXPECT_THAT(calls, ElementsAre("9 182 reader"));
    EXPECT_EQ(TcQLinkUtility::GetVID(), "");
}

TEST_F(DeviceTest, RemembersThatItHasAskedForAPermission) {
    Put<Rights>();
    const std::string name = "POST_NOTIFICATIONS";
    EXPECT_FALSE(TcPermissionUtility::GetPermissionChecked(name));
    // The enum value is expanded to the full Android name. The line before left no entry, so the
    // check mark is read without asking the system.
    EXPECT_FALSE(TcPermissionUtility::IsPermissionGranted(AndroidPermission::POST_NOTIFICATIONS));
    EXPECT_THAT(calls, ElementsAre("android.permission.POST_NOTIFICATIONS"));

    class Asker : public Component {};
    auto* asker = Object::Create("Asker")->Add<Asker>();
    const TaskHandle task =
        asker->Start(TcPermissionUtility::RequestPermission(AndroidPermission::POST_NOTIFICATIONS));
    // The request keeps waiting, however many ticks pass, until the permission is marked as
    // checked.
    Tick(3);
    EXPECT_TRUE(task.IsRunning());
    TcPermissionUtility::SetPermissionChecked(name, true);
    // An empty name is accepted here but not remembered, as the end of the test shows.
    TcPermissionUtility::SetPermissionChecked("", true);
    Tick();
    EXPECT_FALSE(task.IsRunning());
    BeginNewRun();
    EXPECT_TRUE(TcPermissionUtility::GetPermissionChecked(name));
    EXPECT_FALSE(TcPermissionUtility::GetPermissionChecked(""));
}

TEST_F(DeviceTest, OldSystemsNeedNoNotificationPermission) {
    // Versions must be compared as numbers: as text, "13" would sort before "8.0" and count as
    // old.
    for (const auto& [version, asks] :
         std::map<std::string, bool>{{"7.1.2", false}, {"8.0", true}, {"13", true}}) {
        BeginNewRun();
        Put<Facts>();
        Put<Notices>();
        // The list is shared by all rounds, so each round starts to count at zero.
        calls.clear();
        answer = version;
        EXPECT_TRUE(DeviceInfo::PushNotificationSettings()) << version;
        EXPECT_EQ(calls.size(), asks ? 1U : 0U) << version;
    }
}

TEST_F(DeviceTest, FormatsTheSizeOfStoredFiles) {
    // One KB is 1000 bytes, and halves go to the even number: 1500 is 1.5 and gives 2KB, 2500 is
    // 2.5 and gives 2KB as well, but 2501 gives 3KB.
    const std::map<std::size_t, std::string> sizes{{0, "0Byte"},  {999, "999Byte"}, {1000, "1KB"},
                                                   {1500, "2KB"}, {2500, "2KB"},    {2501, "3KB"}};
    for (const auto& [size, text] : sizes) {
        // `Write` returns an error, so false means success. The file lies in a subfolder to show
        // that the size includes nested folders, and each round overwrites it so that sizes don't
        // add up.
        ASSERT_FALSE(Files::Write(Folder() / "below" / "file", std::string(size, 'x')));
        EXPECT_EQ(DeviceInfo::GetDeviceSaveMaterialSize(Folder()), text);
    }
}

TEST_F(DeviceTest, KnowsItsTimeLanguageAndFreeSpace) {
    Dates::SetNow(*Dates::Parse("2024-05-01 09:30:00"));
    EXPECT_EQ(DeviceInfo::DeviceTime(), "2024-05-01 09:30:00");
    EXPECT_EQ(TcPlugin::GetPersistentDataPath(), Folder());
    EXPECT_GT(TcPlugin::GetFreeSpace(Folder()), 0);
    // A folder that doesn't exist has no free space. It is not an error.
    EXPECT_EQ(TcPlugin::GetFreeSpace("/no/such/folder"), 0);
    // This test installs no fakes, and the language and country depend on the machine, so only the
    // length of the codes is checked.
    EXPECT_EQ(DeviceInfo::Language().size(), 2U);
    EXPECT_EQ(DeviceInfo::Country().size(), 2U);
    EXPECT_NE(TcPlugin::GetTimeZone(), "");
    EXPECT_NE(TcPlugin::GetModel(), "");
}

}  // namespace
