// Characters whom the reader has voted for lately: each with a word of thanks, and the way to vote again.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_home_dao.h"

class VoteCharaList : public Component {
public:
    // `changed`: the reader has other tickets than before.
    void Fill(const std::vector<MVoteInfoDto>& charas, std::function<void()> changed);
    void ShowAll(std::function<void()> changed);  // asks the server for them

private:
    void CreateVoteChara(const MVoteInfoDto& info, std::string picture);
    Task<> Load();
    Task<> OpenVotePopup(int charaId, int groupId);

    std::function<void()> getTicketCallBack_;
};
