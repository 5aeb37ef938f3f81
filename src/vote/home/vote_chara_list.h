// Characters that the reader has voted for, with a thank-you comment and buttons to vote again.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_home_dao.h"

class VoteCharaList : public Component {
public:
    // Lists these characters. `changed` runs when the number of the reader's tickets may have changed.
    void Fill(const std::vector<MVoteInfoDto>& charas, std::function<void()> changed);
    // Loads and lists all characters that the reader has voted for.
    void ShowAll(std::function<void()> changed);

private:
    void CreateVoteChara(const MVoteInfoDto& info, std::string picture);
    Task<> Load();
    Task<> OpenVotePopup(int charaId, int groupId);

    std::function<void()> getTicketCallBack_;
};
