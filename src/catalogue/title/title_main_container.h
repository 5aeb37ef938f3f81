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
    MGstoryDao::List Stories() const override;  // main stories of the selected character

private:
    const MCharaDto& Chara() const;            // the selected character
    void CreateChara(const MCharaDto& chara);  // adds the character to the ring
    // Labels a character who has a completely free story.
    void ShowFreeLabel(const Object& portrait, const MGstoryDao::List& stories) const;
    void ShowChara();                         // shows the selected character's name and buttons
    void SetFavoriteButton() const;           // shows whether the character is a favourite
    Task<> UpdateFavoriteChara(int charaId);  // changes the favourite on the server

    MCharaDao::List charaDtoList_;  // the characters in the ring
    Ref<CharaStrip> strip_;
    // Whether each character is a favourite, by character id.
    std::map<int, TitleTopDao::FAVORITE_STATUS> favoriteCharaList_;
    bool isDoneFavorite_ = false;  // a favourite is being changed on the server
};
