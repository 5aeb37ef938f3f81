// The tab with the main stories of a title. It shows the stories of the selected character.
#pragma once

#include "catalogue/title/chara_strip.h"
#include "catalogue/title/title_story_tab.h"
#include "catalogue/title/title_top_dao.h"
#include "state/master/charas.h"

class TitleMainContainer : public TitleStoryTab {
public:
    TitleMainContainer();

    void OnLeftCharaButton() { strip_->Step(-1); }
    void OnRightCharaButton() { strip_->Step(1); }
    void OnIntroductionButton();  // opens a card that introduces the character
    void OnTapFavoriteButton();   // makes the character a favourite, or undoes it

protected:
    void OnCreate() override;
    MGstoryDao::List Stories() const override;

private:
    const MCharaDto& Chara() const;
    void CreateChara(const MCharaDto& chara);
    void ShowFreeLabel(const Object& portrait, const MGstoryDao::List& stories) const;
    void ShowChara();
    void SetFavoriteButton() const;
    Task<> UpdateFavoriteChara(int charaId);

    MCharaDao::List charaDtoList_;
    Ref<CharaStrip> strip_;
    std::map<int, TitleTopDao::FAVORITE_STATUS> favoriteCharaList_;
    bool isDoneFavorite_ = false;  // a favourite is being changed on the server
};
