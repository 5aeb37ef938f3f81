#include "tests/story/model/stories.h"

#include <gtest/gtest.h>

#include "story/model/xml/adapter.h"

namespace ScriptEngine {

const std::string_view RICH_XML = R"(<?xml version="1.0" encoding="utf-8"?>
<GAME>
  <GAME_NAME>月の下 &amp; more</GAME_NAME>
  <APP_NAME>4711</APP_NAME>
  <VIEW_NAME>[USER_FIRST_NAME]</VIEW_NAME>
  <VIEW_NAME>Aoi</VIEW_NAME>
  <NAMES>
    <NAME><VIEW_INDEX>1</VIEW_INDEX><VIEW_NAME>Aoi</VIEW_NAME>
      <IMAGE_LIST><IMAGE>aoi_smile.png</IMAGE><IMAGE>aoi_sad.png</IMAGE></IMAGE_LIST></NAME>
    <NAME><VIEW_INDEX>7</VIEW_INDEX><VIEW_NAME>Ren</VIEW_NAME>
      <IMAGE_LIST><IMAGE>ren.png</IMAGE></IMAGE_LIST></NAME>
  </NAMES>
  <SCENARIOS>
    <SCENARIO>
      <SCENARIO_ID>10</SCENARIO_ID><NEXT_NO>20</NEXT_NO>
      <SELECT_BEGIN_NO>4</SELECT_BEGIN_NO><SELECT_ANIMATION>Choices/Stars</SELECT_ANIMATION>
      <SELECT_PATTERN>IMAGE</SELECT_PATTERN>
      <SELECT_A>Go with Aoi</SELECT_A><SELECT_A_IMG>a.png</SELECT_A_IMG><SELECT_A_PARTICLE_IMG>star.png</SELECT_A_PARTICLE_IMG>
      <SELECT_A_POINT>3</SELECT_A_POINT><SELECT_A_ID>2</SELECT_A_ID><SELECT_A_NO>2</SELECT_A_NO>
      <SELECT_C>Go with Ren</SELECT_C><SELECT_C_ID>3</SELECT_C_ID><SELECT_C_NEXT_ID>1</SELECT_C_NEXT_ID>
      <SELECT_D>Look again</SELECT_D><SELECT_D_NO>1</SELECT_D_NO>
      <SELECT_H>Wait</SELECT_H>
      <TEXTS>
        <TEXT><TEXT_NO>1</TEXT_NO>
          <TEXT_BACKIMG>bg/park.jpg</TEXT_BACKIMG><TEXT_BACKIMG_TIME>2.5</TEXT_BACKIMG_TIME>
          <TEXT_BACKIMG_POS_START>LT</TEXT_BACKIMG_POS_START><TEXT_BACKIMG_POS_END>C</TEXT_BACKIMG_POS_END>
          <TEXT_BACKIMG_SCALE_START>1.1</TEXT_BACKIMG_SCALE_START><TEXT_BACKIMG_SCALE_END>0.9</TEXT_BACKIMG_SCALE_END>
          <TEXT_CHARIMGL>aoi_smile.png</TEXT_CHARIMGL><TEXT_CHARIMGL_SCALE>S</TEXT_CHARIMGL_SCALE>
          <TEXT_CHARIMGR>ren.png</TEXT_CHARIMGR><TEXT_CHARIMGR_SCALE>M_L</TEXT_CHARIMGR_SCALE>
          <TEXT_CHARIMGR_VISIBILITY>VISIBLE_SOON</TEXT_CHARIMGR_VISIBILITY><TEXT_CHARIMGR_TIME>0.7</TEXT_CHARIMGR_TIME>
          <TEXT_ACCESSORY_1>lamp.png</TEXT_ACCESSORY_1><TEXT_ACCESSORY_1_MOTION>no such motion</TEXT_ACCESSORY_1_MOTION>
          <TEXT_ACCESSORY_3>leaf.PNG</TEXT_ACCESSORY_3><TEXT_ACCESSORY_3_MOTION>LR_SHAKE</TEXT_ACCESSORY_3_MOTION>
          <TEXT_ACCESSORY_3_WARMUP>0.25</TEXT_ACCESSORY_3_WARMUP><TEXT_ACCESSORY_3_TIME>1</TEXT_ACCESSORY_3_TIME>
          <TEXT_VOICE>theme.mp3</TEXT_VOICE><TEXT_VOICE_CHANGE_MODE>IN</TEXT_VOICE_CHANGE_MODE>
          <TEXT_SE>door.mp3</TEXT_SE><TEXT_EFFECT_13>aoi_01.mp3</TEXT_EFFECT_13>
          <TEXT_BLIND>WINK_IN_SLOWLY</TEXT_BLIND><TEXT_FLASH>YES</TEXT_FLASH><TEXT_DEVICE_VIVE>YES</TEXT_DEVICE_VIVE>
          <TEXT_EFFECT>MONO</TEXT_EFFECT>
          <TEXT_UP_IMG>smoke.png</TEXT_UP_IMG><TEXT_UP_LAYER>FRONT</TEXT_UP_LAYER><TEXT_UP_VOLUME>MUCH</TEXT_UP_VOLUME>
          <TEXT_EFFECT_01>rain.png</TEXT_EFFECT_01><TEXT_EFFECT_04>SLOW</TEXT_EFFECT_04>
          <TEXT_TEXT>[1] 「[COLOR #ff8000]Hello[/COLOR]」 𝄞 &lt;3[NEXT][31][NEXT]
            　Nobody spoke.
Then [COLOR #112233]𝄞 rain[/COLOR].[NEXT][0]Me?[NEXT][7]Hm.[NEXT]</TEXT_TEXT>
          <TEXT_SIZE>BIG</TEXT_SIZE><TEXT_STR_VIVE>YES</TEXT_STR_VIVE>
          <TEXT_EFFECT_25>review</TEXT_EFFECT_25><TEXT_EFFECT_26>app://review</TEXT_EFFECT_26></TEXT>
        <TEXT><TEXT_NO>2</TEXT_NO><TEXT_BACKIMG>far/rooma.jpg</TEXT_BACKIMG><TEXT_SCROLL>L-R</TEXT_SCROLL>
          <TEXT_CHARIMGR>ren.png</TEXT_CHARIMGR><TEXT_CHARIMGL>aoi_sad.png</TEXT_CHARIMGL><TEXT_CHAR_VIVE>YES</TEXT_CHAR_VIVE>
          <TEXT_TEXT>[1]Oh![NEXT]</TEXT_TEXT></TEXT>
        <TEXT><TEXT_NO>3</TEXT_NO><TEXT_BACKIMG>sky.jpg</TEXT_BACKIMG><TEXT_CHARIMGR>ren.png</TEXT_CHARIMGR>
          <TEXT_CHANGE_CLASS>CHARA_RIGHT</TEXT_CHANGE_CLASS><TEXT_CHANGE_IMG>ren_blink.png</TEXT_CHANGE_IMG>
          <TEXT_CHANGE_SPEED>FLASH_SLOW</TEXT_CHANGE_SPEED>
          <TEXT_MODE>FULL</TEXT_MODE><TEXT_EFFECT_25>rating</TEXT_EFFECT_25><TEXT_BLIND>OUT</TEXT_BLIND></TEXT>
        <TEXT><TEXT_NO>4</TEXT_NO><TEXT_BACKIMG>night.swf</TEXT_BACKIMG><TEXT_CHARIMGL>aoi.swf</TEXT_CHARIMGL>
          <TEXT_CHARIMGR>ren.png</TEXT_CHARIMGR><LOAD_PREFAB>Stage/Snow</LOAD_PREFAB><TEXT_MOVIE>stars.mp4</TEXT_MOVIE>
          <TEXT_EFFECT_17>aoi_model</TEXT_EFFECT_17><TEXT_EFFECT_18>wave</TEXT_EFFECT_18><TEXT_EFFECT_20>BACK</TEXT_EFFECT_20>
          <TEXT_EFFECT_21>ren_model</TEXT_EFFECT_21><TEXT_EFFECT_23>smile</TEXT_EFFECT_23>
          <TEXT_TEXT>Whom do you follow?</TEXT_TEXT></TEXT>
      </TEXTS>
    </SCENARIO>
    <SCENARIO>
      <SCENARIO_ID>20</SCENARIO_ID><SELECT_BEGIN_NO>2</SELECT_BEGIN_NO>
      <SELECT_A>Stay</SELECT_A><SELECT_A_ID>3</SELECT_A_ID><SELECT_B>Leave</SELECT_B><SELECT_B_NO>1</SELECT_B_NO>
      <TEXTS>
        <TEXT><TEXT_NO>1</TEXT_NO><TEXT_TEXT>The end.</TEXT_TEXT><TEXT_END>YES</TEXT_END></TEXT>
        <TEXT><TEXT_NO>2</TEXT_NO><TEXT_TEXT>[1]Will you stay?</TEXT_TEXT></TEXT>
      </TEXTS>
    </SCENARIO>
    <SCENARIO>
      <SCENARIO_ID>30</SCENARIO_ID>
      <TEXTS><TEXT><TEXT_NO>1</TEXT_NO><TEXT_TEXT>Together.</TEXT_TEXT></TEXT></TEXTS>
    </SCENARIO>
  </SCENARIOS>
</GAME>
)";

namespace {

std::shared_ptr<StoryBody> Checked(const StoryResult& story) {
    EXPECT_TRUE(story) << story.error().Line();
    return story ? *story : std::make_shared<StoryBody>();
}

}  // namespace

std::shared_ptr<StoryBody> FromXml(std::string_view text, const StorySettings& settings) {
    return Checked(Adapter(settings).LoadXml(text));
}

std::shared_ptr<StoryBody> FromJson(std::string_view text) { return Checked(Loader().RetrieveJson(text)); }

std::shared_ptr<StoryBody> FromText(std::string_view elements, const StorySettings& settings) {
    constexpr std::string_view DOCUMENT =
        "<GAME><VIEW_NAME>[USER_FIRST_NAME]</VIEW_NAME><NAMES><NAME><VIEW_INDEX>1</"
        "VIEW_INDEX><VIEW_NAME>Aoi</VIEW_NAME>"
        "<IMAGE_LIST><IMAGE>aoi.png</IMAGE></IMAGE_LIST></NAME></NAMES><SCENARIO><SCENARIO_ID>1</"
        "SCENARIO_ID><TEXTS><TEXT>"
        "<TEXT_NO>5</TEXT_NO>{}</TEXT></TEXTS></SCENARIO></GAME>";
    return FromXml(fmt::format(DOCUMENT, elements), settings);
}

std::shared_ptr<ArticleBlock> BlockOf(std::string_view elements, const StorySettings& settings) {
    const auto sheet = FromText(elements, settings)->Sheets.Find(1);
    const auto block = sheet ? (*sheet)->Search<ArticleBlock>() : nullptr;
    EXPECT_TRUE(block);
    return block ? block : std::make_shared<ArticleBlock>();
}

std::string Everything(const StoryBody& story) {
    std::string all = boost::json::serialize(story.ToHash());
    for (const auto& [name, resource] : story.Resources) {
        all += fmt::format("\n{} {} {}", name, resource.Ext, resource.Data);
    }
    return all;
}

std::string Everything(const Unit& unit) { return boost::json::serialize(unit.ToHash()); }

}  // namespace ScriptEngine
