/*
 * Runs short scripts of steps, such as tapping, looking for a text or restarting, against the app
 * and the sample server. Follow writes the steps to a file and hands Journey::Run the callbacks
 * with which steps start the app or lose a reply. It returns the message of the failure, or an
 * empty text if all steps have succeeded.
 */
#include "app/tour/journey.h"

#include <gmock/gmock.h>

#include "app/start.h"
#include "app/tour/story_reader.h"
#include "platform/files/files.h"
#include "tests/support/server_screen.h"

namespace {

using testing::AllOf;
using testing::HasSubstr;

class JourneyTest : public ServerScreen {
protected:
    std::string Follow(const std::string& lines) {
        EXPECT_FALSE(Files::Write(Folder() / "way.txt", lines));
        const Journey::Environment environment{.outputFolder = Folder() / "tour",
                                               .startApp =
                                                   [this] {
                                                       BeginNewRun();
                                                       App::Start();
                                                   },
                                               .loseReply =
                                                   [this](const std::string& path) {
                                                       server_->LoseReply(path,
                                                                          Sample::ConnectionBreak::Within);
                                                   }};
        return Journey::Run(Folder() / "way.txt", environment).value_or("");
    }
};

TEST_F(JourneyTest, AFailedStepIsReportedWithItsLineNumberAndTheTextOnTheScreen) {
    // Comments and blank lines count, so the fifth line is the drag. It passes the check of all
    // steps and fails only when it is done, which is why there is a picture of the screen.
    EXPECT_THAT(Follow("# the terms come first\n\nsee 同意する\nwait 1\ndrag sideways\n"),
                AllOf(HasSubstr("way.txt, line 5: drag sideways: "), HasSubstr("同意する"),
                      HasSubstr("ButtonPolicyCheck")));
    EXPECT_TRUE(std::filesystem::exists(Folder() / "tour/failed.png"));
}

TEST_F(JourneyTest, ChecksAllStepsBeforeItDoesTheFirst) {
    EXPECT_THAT(Follow("tap 同意する\nfly home\n"), HasSubstr("line 2: fly home: "));
    // The first step is valid, but it must not be done, because the second isn't a known step. A
    // tap on the button to agree could otherwise have registered a user.
    EXPECT_TRUE(server_->Calls("/user_registration_api.php").empty());
}

TEST_F(JourneyTest, ReportsThatTheJourneysFileCannotBeRead) {
    EXPECT_THAT(Journey::Run("missing.txt", {}).value_or(""), HasSubstr("missing.txt can't be read"));
}

TEST_F(JourneyTest, TheWanderCommandRecordsTheStepsThatLedToAFault) {
    server_->Refuse("/api/top_api.php", 409, "今はできません。");
    EXPECT_THAT(Follow("wander 2 1\n"),
                HasSubstr("\n  way.txt, line 1: watch: a call to the server has failed"));
    // This is the way that the wander command has recorded in the output folder, not the script of
    // the same name that Follow has written.
    std::ifstream way(Folder() / "tour/way.txt");
    std::string first;
    std::getline(way, first);
    EXPECT_EQ(first, "watch");
}

TEST_F(JourneyTest, AnAutomatedRunContinuesIfAPanelClosesBeforeItIsTapped) {
    // The panel still exists for half a second while it is being closed. The reader finds it but
    // may not be able to tap it, and this must not count as an error.
    Object::Create("AllChoicePanel", Root())->Destroy(0.5f);
    TourOutput notes(Folder() / "tour");
    EXPECT_FALSE(StoryReader(notes, {}).DoStep());
}

TEST_F(JourneyTest, StepsCanSimulateALostReplyAndARestart) {
    EXPECT_EQ(Follow("tap ButtonPolicyCheck\ntap ButtonPrivacyPolicyCheck\ntap 同意する\n"
                     "see タップしてはじめる\nlose /api/top_api.php\nrestart\n"
                     "see 通信に失敗しました\nnot タップしてはじめる\ntap リトライ\n"
                     "tap ClosePageButton\nsee タップしてはじめる\n"),
              "");
    // The restart keeps the user from the first start, so the app doesn't register a second one.
    EXPECT_EQ(CountCalls("/user_registration_api.php"), 1);
}

}  // namespace
