// Reads a story of the older kind, text by text.
#pragma once

#include "story/engine/site/config.h"
#include "story/model/legacy/qstory.h"

namespace ScriptEngine::Legacy {

class QStoryPlayer {
public:
    enum class PlayerStatus { None, Loaded, Playing, Finished, Error };
    BOOST_DESCRIBE_NESTED_ENUM(PlayerStatus, None, Loaded, Playing, Finished, Error)
    // What the reader sees: a text, a question, or nothing.
    using IBand = std::variant<std::monostate, const QStory::Text*, const QStory::Selector*>;

    QStoryPlayer() = default;
    QStoryPlayer(const QStoryPlayer&) = delete;
    QStoryPlayer& operator=(const QStoryPlayer&) = delete;

    // Both are needed, in any order. The configuration says what the reader is called.
    void LoadConfig(std::shared_ptr<const Config> config);
    void LoadStory(std::shared_ptr<const QStory> story);

    // Goes to the sheet's first text. The story ends with a sheet that doesn't exist.
    bool SelectSheet(int number);
    IBand Next();  // stays at a question
    // False, and nothing happens, when there is no such choice or it leads nowhere.
    bool SwitchChoice(int index);
    void TearDownByFinish() { TearDown(PlayerStatus::Finished); }
    void TearDownByForce() { TearDown(PlayerStatus::None); }

    PlayerStatus Status() const { return status_; }
    bool IsPlaying() const { return status_ == PlayerStatus::Loaded || status_ == PlayerStatus::Playing; }
    bool IsFullScreenMode() const;
    int SheetNo() const { return sheetNo_; }
    int TextNo() const;  // of a question: that of the text before it
    IBand CurrentBand() const { return band_; }
    // By sheet, the number of the choice that was made there first, counted from 1; all as text.
    const std::map<std::string, std::string>& Choiced() const { return choiced_; }
    std::vector<std::string> History() const;  // the current text included

private:
    void BeReady();
    void ReplaceViewNames();
    void GoOn(const QStory::Text& text);
    bool Show(int text);
    void TearDown(PlayerStatus status);

    PlayerStatus status_ = PlayerStatus::None;
    std::shared_ptr<const Config> config_;
    std::shared_ptr<const QStory> story_;
    QStory::Sheet sheet_;  // with names in its texts, and the next sheet as the reader chose it
    int sheetNo_ = 0;
    IBand band_;  // in the sheet
    std::vector<std::string> history_;
    std::map<std::string, std::string> choiced_;
};

}  // namespace ScriptEngine::Legacy
