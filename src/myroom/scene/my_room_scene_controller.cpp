/*
 * Runs the screen of the reader's room. OnCreate() connects the character, the affection display
 * and the tutorials through their events, and LoadAndShowRoom() fetches the room, fills the
 * screen, opens the scene and then shows the popups. What is shown comes mostly from MyRoom(),
 * which other calls to the server can change while the screen is open. A value that must outlast
 * the next reply, such as the ID of a released story, is therefore kept in a field.
 */
#include "myroom/scene/my_room_scene_controller.h"

#include "core/sound/tc_sound_utility.h"
#include "core/storage/file_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "myroom/banners/my_room_announce_container.h"
#include "myroom/interaction/room_character.h"
#include "myroom/levels/affection.h"
#include "myroom/memories/my_room_memory_popup.h"
#include "myroom/notices/my_room_notice_popup.h"
#include "myroom/scene/texts.h"
#include "myroom/stories.h"
#include "myroom/tutorials/room_tutorials.h"
#include "platform/device/date_time.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/calls/server_sounds.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/is_leaving_screen.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"
#include "state/user/my_room_dao.h"

namespace {

const Color& StarColor() {
    // The two colours are parsed once, on the first call. A flag other than 1 gives the colour for
    // off.
    static const Color on = *Color::Parse(CairnConfig::FAVORITE_BUTTON_ON),
                       off = *Color::Parse(CairnConfig::FAVORITE_BUTTON_OFF);
    return MyRoom().favoriteFlag == 1 ? on : off;
}

// Converts the height of a widget's edge to the camera's coordinates.
float HeightOf(const Widget& widget, float edge) {
    const Object& camera = *Object::Find("UIRoot/MainCamera");
    // Read from right to left: from the widget to the world, then from the world to the camera.
    // This makes the edges of widgets under different parents comparable, so that
    // ResponsiveLayout() can subtract them.
    return Apply(glm::inverse(camera.WorldTransform()) * widget.Host().WorldTransform(), {0, edge}).y;
}

void Grow(Widget& bar, float missing) {
    // Bars never shrink: with zero or less, the bar already reaches the picture. Rounding up
    // avoids a thin gap, so 12.3 missing units add 13.
    if (missing > 0) bar.SetHeight(bar.Size().y + std::ceil(missing));
}

}  // namespace

void MyRoomSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::MyRoomSceneName, SelectedFooterButtonType::MYROOM);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "MyRoomScene"));
    SetText(Host(), "Info/Level/Label", Message::MyRoomTopLevelLabel);

    auto* character = Get<RoomCharacter>();
    auto* affection = Host().First<Affection>();
    auto* tutorials = Get<RoomTutorials>();
    // Events of one component lead to actions of another here. The handlers run after OnCreate()
    // has returned, so they hold copies of the pointers and not references to these local
    // variables.
    character->affectionRaised.Add([affection] { affection->Start(affection->SetAppealTask()); });
    affection->levelAnnounced.Add([this, tutorials] {
        // Comes first, so that the marks and the ID of the released story are set before the
        // tutorial about stories starts.
        SetIconAfterLevel();
        Start(tutorials->ShowStoryTutorial());
    });
    affection->indicator->changed.Add([this] { StartOnce(AskForNextTouch()); });
    tutorials->touchRequested.Add([character] { character->OnTapChara(); });
    tutorials->memoriesRequested.Add([this] { OnTapHistoryButton(); });
    tutorials->musicRequested.Add([this] { LocalBgmPlay(); });
}

// Continues the touch tutorial when the last comment has disappeared. Skips it after a new level, because
// then another tutorial follows.
Task<> MyRoomSceneController::AskForNextTouch() {
    // The flag is read before the wait, so it is the one that holds when the indicator changes.
    if (MyRoom().noticeFlag == 1) co_return;
    const auto* character = Get<RoomCharacter>();
    while (character->IsSpeaking()) co_await NextFrame{};
    co_await Get<RoomTutorials>()->ShowTouchTutorial();
}

// If the call fails, the room shows the data from the last reply.
Task<> MyRoomSceneController::LoadAndShowRoom() {
    co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_TOP);
    // When a welcome story starts, nothing below runs: the room isn't filled, and neither
    // StartScene() nor the popups follow.
    if (OnStartWelcomeStory()) co_return;
    co_await RoomCharacter::FetchComments();
    // Started without waiting, because it can take several frames until the bars have their
    // positions. Waiting here would hold back the rest of the room.
    Start(ResponsiveLayout());
    SetInfo();
    SetBanner();
    SetFooterBadge();
    co_await CommonSceneManager::StartScene();
    // Asked after the wait, since the reader may have gone to another screen in the meantime.
    if (!IsLeavingScreen()) co_await ShowOpeningPopups();
}

// On a very tall screen, the header and the footer grow until they reach the room's picture.
Task<> MyRoomSceneController::ResponsiveLayout() {
    while (!*HeaderFooterPanel::setPosFlag) co_await NextFrame{};
    const auto* bars = Object::FindFirst<HeaderFooterPanel>();
    auto &header = *bars->GetHeader()->Get<Widget>(), &footer = *bars->GetFooter()->Get<Widget>();
    const auto& ground = *Host().Child("Background")->Get<Widget>();
    const Rect room = ground.Bounds();
    // Each difference is the gap between a bar and the picture. If the header's lower edge is at
    // 500 and the picture's top at 460, the header lacks 40 and grows by that much. For the footer
    // the order is reversed: a picture that ends at -470 above a footer whose top is at -500
    // leaves 30.
    Grow(header, HeightOf(header, header.Bounds().y) - HeightOf(ground, room.Top()));
    Grow(footer, HeightOf(ground, room.y) - HeightOf(footer, footer.Bounds().Top()));
}

// The room stays empty if the character isn't in the catalogue.
void MyRoomSceneController::SetInfo() {
    const MyRoomDao& room = MyRoom();
    const auto title = MasterDao::MTitleDao()->GetDto(room.titleId);
    const auto character = MasterDao::MCharaDao()->GetDto(room.charaId);
    // Leaves before anything is changed, so the directory check, the pictures and the music are
    // skipped as well.
    if (!title || !character) return;
    FileUtility::CheckMyroomDirectory(MasterDao::MCacheStoryResourceKeepDays(), title->domainName,
                                      room.charaId);
    const Object& info = *Host().Child("Info");
    info.Child("Name/FavoriteButton")->Get<Widget>()->SetColor(StarColor());
    SetText(info, "Name/Label", character->name);
    ShowJacket(*info.Child("Name/Texture"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
    auto* affection = info.Get<Affection>();
    affection->ShowScore();
    affection->indicator->SwitchLimitTimeLabel(false);
    Get<RoomCharacter>()->ChangeCharaImg(RoomCharacter::DEFALT_FACE_TYPE);
    FadeInPicture(*Host().Child("Background"), room.BgFileName());
    LocalBgmPlay();
}

// No music if the reader has turned it off, or before the introduction has ended.
void MyRoomSceneController::LocalBgmPlay() {
    constexpr float kFade = 0.2f;  // seconds in which the music fades in or out
    // Stops the music instead of merely not starting it, so that a piece which is already playing
    // fades out. During the introduction, the call from SetInfo() ends here; the tutorials ask
    // again through musicRequested.
    if (MyRoom().bgm.empty() || RoomTutorials::IsMyRoomTutorial())
        Tacet::TcSoundUtility::Stop(Tacet::TcSoundUtility::SoundType::BGM, kFade);
    else
        Start(ServerSounds::PlayRoomMusic(MyRoom().bgm, {.isLoop = true, .fadeTime = kFade}));
}

void MyRoomSceneController::SetBanner() {
    // Each call adds another banner under Announce, so this should run once per screen.
    Object* banner = Layout::Load(CairnConfig::PREFAB_MYROOM_ANNOUNCE)->Instantiate(Host().Child("Announce"));
    banner->SetName("Banner");
    banner->Get<MyRoomAnnounceContainer>()->setBanner(MyRoom().bannerList);
}

void MyRoomSceneController::SetFooterBadge() {
    const auto start = Dates::Parse(MyRoom().freeGachaStartDate);
    const auto seen = Dates::Parse(Tacet::TcPermanentData::GetData(PrefsDataKey::FREE_GACHA_START_DATE));
    // `start` is tested first because the comparison needs its value; without a readable start
    // there is no badge. If no date is stored, any start counts as new. Otherwise it must be later
    // than the stored one, and an equal one isn't new.
    const bool isNew = start && !RoomTutorials::IsMyRoomTutorial() && (!seen || *seen < *start);
    // The footer's flag and the icon in the room get the same value, so the two agree.
    SessionData::Set(SessionDataKey::FOOTER_GACHA_FREE_FLAG, isNew);
    SetShown(Host(), "EventsBotton/FreeIcon", isNew);
}

void MyRoomSceneController::SetIconAfterLevel() {
    // Marks are only added here. ShowMemories() and OnTapClosetButton() remove them when the
    // reader opens the place in question.
    if (MyRoom().memoryNewFlag == 1) ShowMark("HistoryBotton/NewIcon");
    if (MyRoom().closetNewFlag == 1) ShowMark("ClosetBotton/NewIcon");
    // Without a new level, releaseCategoryList may still be about another character's level.
    if (MyRoom().noticeFlag != 1 || MyRoom().releaseCategoryList.empty()) return;
    // Keep the story's ID, because the reply to the next touch may have none.
    releasedStoryId_ = MyRoom().releaseGstoryId;
    // An ID of 0 also hides an icon left from an earlier level. The return above, in contrast,
    // leaves the earlier icon and ID as they are, so that story can still be opened.
    SetShown(Host(), "HistoryPopIcon", releasedStoryId_ != 0);
}

Task<> MyRoomSceneController::ChangeFavorite() {
    // isDone_ is true while a call is under way, and a tap during that time is dropped. Otherwise
    // two quick taps could both send the same state.
    if (std::exchange(isDone_, true)) co_return;
    // The server expects the current state and inverts it.
    const Json::Tree reply = co_await CommonWebRequest::Api(
        CairnConfig::API_MYROOM_CHARA_FAVORITE, {{"favorite_flag", std::to_string(MyRoom().favoriteFlag)},
                                                 {"m_chara_id", std::to_string(MyRoom().charaId)}});
    // Reset before the reply is examined, so that the button works again after a failed call too.
    isDone_ = false;
    // The colour is taken from MyRoom() and not from this reply's tree. After a failed call the
    // star keeps its colour.
    if (reply) Host().Child("Info/Name/FavoriteButton")->Get<Widget>()->SetColor(StarColor());
}

Task<> MyRoomSceneController::ShowMemories() {
    // The marks go before the popup opens, because the next line ends only when the reader has
    // closed it. The tutorial panel follows after that.
    for (const char* mark : {"HistoryBotton/NewIcon", "HistoryBotton/PlayIcon"})
        SetShown(Host(), mark, false);
    co_await MyRoomMemoryPopup::Show();
    co_await Get<RoomTutorials>()->ShowTutorialIntroPanel();
}

void MyRoomSceneController::OnTapCharaChangeButton() { Room::ShowCharaList(); }

void MyRoomSceneController::OnTapClosetButton() {
    Room::ShowCloset(MyRoom().charaId);
    SetShown(Host(), "ClosetBotton/NewIcon", false);
}

void MyRoomSceneController::OnTapEventButton() { Gacha::OpenList(); }

void MyRoomSceneController::OnTapCoffee() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE); }

void MyRoomSceneController::OnTapNoticeButton(int buttonNonActionFlag) {
    // The popup fills its switches only in SetLayout(), so the call has to follow directly after
    // opening.
    CommonPopupManager::ShowPopup<MyRoomNoticePopup>(CairnConfig::POPUP_MYROOM_NOTICE)
        ->SetLayout(buttonNonActionFlag);
}

void MyRoomSceneController::OnTapOpenWebView() {
    WebPages::Open(fmt::format(CairnConfig::WEBVIEW_MYROOM_SCORE_HISTORY, MyRoom().charaId));
}

void MyRoomSceneController::OnTapReleasedStory() {
    // Uses the ID that SetIconAfterLevel() has kept, because MyRoom() may by now hold the reply to
    // a later touch.
    RoomStories::OnStartStory(releasedStoryId_, EventLogConfig::ROUTE_MY_ROOM_SCENE_CONTROLLER);
}

// Handlers are registered by name. The strings don't follow when a method is renamed, and a new
// handler needs its own entry here.
static const auto type = ComponentType<MyRoomSceneController>("MyRoomSceneController")
                             .Method("OnTapCharaChangeButton", &MyRoomSceneController::OnTapCharaChangeButton)
                             .Method("OnTapClosetButton", &MyRoomSceneController::OnTapClosetButton)
                             .Method("OnTapHistoryButton", &MyRoomSceneController::OnTapHistoryButton)
                             .Method("OnTapEventButton", &MyRoomSceneController::OnTapEventButton)
                             .Method("OnTapCoffee", &MyRoomSceneController::OnTapCoffee)
                             .Method("OnTapNoticeButton", &MyRoomSceneController::OnTapNoticeButton)
                             .Method("OnTapOpenWebView", &MyRoomSceneController::OnTapOpenWebView)
                             .Method("OnTapReleasedStory", &MyRoomSceneController::OnTapReleasedStory)
                             .Method("OnTapFavoriteButton", &MyRoomSceneController::OnTapFavoriteButton);
