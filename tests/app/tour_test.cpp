// Plays through the whole app as a new reader.

#include "app/tour/tour.h"

#include <gmock/gmock.h>

#include <random>

#include "core/net/cairn_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/files.h"
#include "tests/support/server_screen.h"

namespace {

using testing::AllOf;
using testing::HasSubstr;

class TourTest : public ServerScreen {
protected:
    TourTest() : ServerScreen(Stories::Sample) {}

    std::string Take(const std::vector<int>& answers) {
        const auto obstacle = Tour::Run({Folder() / "tour", answers});
        EXPECT_EQ(obstacle.value_or("none"), "none");
        return Files::Read(Folder() / "tour/transcript.txt").value_or("");
    }
};

TEST_F(TourTest, ReadsAChapterAndReturnsHome) {
    const std::filesystem::path own = Folder() / "tour/001-note.png",
                                earlier = Folder() / "tour/999-HomeScene.png";
    for (const auto& file : {own, earlier}) ASSERT_FALSE(Files::Write(file, "picture"));
    EXPECT_THAT(Take({}),
                HasSubstr("月曜の夜、八時。川向こうの時計台が鳴りはじめると、街は急いで、一日を閉じる。"))
        << "a new reader starts with the first story";
    EXPECT_TRUE(std::filesystem::exists(Folder() / "tour/001-TopScene.png"));
    EXPECT_TRUE(std::filesystem::exists(own)) << "a file that isn't from a tour is kept";
    EXPECT_FALSE(std::filesystem::exists(earlier));

    BeginNewRun();  // with the data of the first run
    const std::string second = Take({2});
    EXPECT_THAT(second, HasSubstr("蓮: 閉店の時間は、もう過ぎているんですけどね。"));
    EXPECT_THAT(second, HasSubstr("\n> おすすめの一冊を、教えてください\n"));
    EXPECT_THAT(second, HasSubstr("\n> 「変わる」です、と教える\n"));
}

TEST_F(TourTest, StopsWhenAnErrorPersists) {
    server_->SetFault(CairnConfig::API_GET_MASTER_CHECK, 200, R"({"result": true, "data": {}})");
    EXPECT_THAT(Tour::Run({Folder() / "tour", {}}).value_or("came home"),
                AllOf(HasSubstr("there is no new text after"), HasSubstr("to touch: ")))
        << "the error lists the texts that can be tapped";
}

class KilledAppTest : public DataRun {
protected:
    // Runs an automated tour and kills it after this many seconds; 0: it runs to its end. With --foreground,
    // `timeout` returns only when the killed program has ended.
    int Run(double seconds) const {
        return std::system(
            fmt::format("timeout --foreground -s KILL {:.2f} \"{}\" --data {} --tour {} >{} 2>&1", seconds,
                        PIROU_PROGRAM, Data().string(), (Folder() / "tour").string(), Log().string())
                .c_str());
    }
    // Compares the reader with that of the previous runs, if there are any.
    void ExpectSameReader() {
        BeginNewRun();
        DataFolder::Set(Data());
        const std::string reader = Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
        if (reader_.empty()) reader_ = reader;
        EXPECT_EQ(reader, reader_);
    }
    std::filesystem::path Data() const { return Folder() / "data"; }
    std::filesystem::path Log() const { return Folder() / "log"; }

private:
    std::string reader_;
};

// The program is killed at random moments.
TEST_F(KilledAppTest, KeepsTheAccountOfTheReader) {
    const unsigned seed = std::random_device()();
    SCOPED_TRACE(fmt::format("seed {}", seed));
    std::mt19937 random(seed);
    std::uniform_real_distribution<> moment(0.1, 5);
    for (int i = 0; i < 10; ++i) {
        Run(moment(random));
        ExpectSameReader();
    }
    EXPECT_EQ(Run(0), 0) << Files::Read(Log()).value_or("");
    ExpectSameReader();
}

}  // namespace
