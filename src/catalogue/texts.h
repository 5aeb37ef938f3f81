// Texts of the titles' pages.
#pragma once

// clang-format off
namespace Message {

// The tabs of a title's page: overview, main stories and other stories.
inline constexpr char Top[] = "TOP";
inline constexpr char MainStory[] = "メイン";
inline constexpr char SpinOffStory[] = "スペシャル";
inline constexpr char StoryContinue[] = "続きから読む";
// The chapter with which the reader continues.
inline constexpr char ContinueSenarioNameLabel[] = "[b]{0}[/b]";
// For the server's log.
inline constexpr char TapTitleBanner[] = "TITLE_BANNER_TAP_ACTION : category_type={0} : layout_type={1} : home_layout_id={2} : layout_name={3} : param_id={4} : param_value={5} : pid={6} : banner_type={7}";

// Lists of stories
inline constexpr char AllStoryButton[] = "全て";
inline constexpr char NotPurchaseStoryButton[] = "未購入";
inline constexpr char PurchaseStoryButton[] = "購入済み";
inline constexpr char NotExistStory[] = "対象のストーリーがありません";  // no story matches the filter
inline constexpr char StorySearch[] = "ストーリー検索";  // above the field that searches the list

// Characters
inline constexpr char TitleIntroduction[] = "タイトル紹介";
inline constexpr char CharaIntroduction[] = "キャラ紹介";
inline constexpr char Favorite[] = "お気に入り";
inline constexpr char CharaCommingSoon[] = "Coming\nSoon";  // the character has no story yet
inline constexpr char FreeAnnounceLabel[] = "全話無料中";  // the character has a completely free story

// Tutorial: the search for stories by mood.
inline constexpr char TutorialMessage7[] = "[0e1438]今のアナタの気分は？[ce5396]\nぴったりのストーリー[0e1438]を\n検索できます";
// Tutorial: the star makes a title a favourite, and the bookshelf lists the favourites.
inline constexpr char TutorialMessage22[] = "★を押すと\nお気に入り登録ができます";
inline constexpr char TutorialMessage23[] = "お気に入り登録したタイトルは\n「本棚」を確認してね☆";

}  // namespace Message
