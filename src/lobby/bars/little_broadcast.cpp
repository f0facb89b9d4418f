#include "lobby/bars/little_broadcast.h"

#include "app/config/game_config.h"
#include "engine/service/xml.h"
#include "entry/download/fetch.h"

REGISTER_COMPONENT(LittleBroadCast)

static std::string littleMessageIn(const Http& versionList) try {
  return Xml::parse(versionList.body()).find("/PXGameConfig/LittleBroadCastMsg").text();
} catch (const std::exception&) {
  return "";
}

Routine LittleBroadCast::run() {
  const Http request = http::get(plexaslib::GameConfig_PX::GetVersion2Url() + breaksCaches());
  co_await request;
  const std::string Msg = littleMessageIn(request);
  BroadCastObj->setActive(!Msg.empty());
  Object& words = BroadCastMsg->object();
  while (!Msg.empty()) {
    BroadCastMsg->text = Msg;
    words.setSize({BroadCastMsg->preferred().x, words.size().y});
    words.setAnchored({});
    co_await seconds(1);
    const float bg_width = BroadCastObj->size().x, travel = bg_width + words.size().x;
    co_await tween::moveAnchored(words, {-travel, 0}, travel / bg_width * mMsgShowTime).ease(Ease::Linear);
    BroadCastMsg->text.clear();
    co_await seconds(1);
  }
}
