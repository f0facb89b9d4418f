#include "lobby/news/marquee.h"

#include "app/top/top_view_model.h"
#include "lobby/news/notice_text.h"

REGISTER_COMPONENT(BroadCast)

void BroadCast::onStart() {
  TopViewModel::broadcasts.add({this, &BroadCast::hear});
  BroadCastMsg->overflow = mMode == SCROLL ? Label::Run : Label::Shrink;
  if (!Lobby2_SystemMsg::Exists()) return;
  Lobby2_SystemMsg& system = Lobby2_SystemMsg::Instance();
  system.m_vecSysBroadMsg_Game.clear();
  system.m_actSysBroadMsg_Lobby = system.m_actSysBroadMsg_Game = {this, &BroadCast::checkPlayBroadMsg};
  system.m_bLobbyFirstMsgCount = 0;
  checkPlayBroadMsg();
}

void BroadCast::AddBroadCastMsg(const std::string& msg, int32_t gameID) {
  const std::string name = notice::isOfNoGame(gameID) ? "" : notice::gameName(gameID);
  queue(name.empty() ? msg : text::replaced(msg, notice::kGameName, name));
}

std::optional<NoticeStrip::Notice> BroadCast::next() {
  if (!Lobby2_SystemMsg::Exists()) return NoticeStrip::next();
  Lobby2_SystemMsg& system = Lobby2_SystemMsg::Instance();
  int32_t& index = system.m_bLobbyFirstMsgCount;
  if (const auto& firsts = system.m_vecSysBroadMsg_LobbyFirst; size_t(index) < firsts.size()) {
    const Lobby2_SystemMsg::SysBroadCastMsg& due = firsts[size_t(index)];
    index = size_t(index) + 1 == firsts.size() ? -1 : index + 1;
    return Notice{due.m_sMsg, true, float(due.m_iShowTime), [] {}};
  }
  return system.m_vecSysBroadMsg_Lobby.empty() ? NoticeStrip::next() : firstOf(system.m_vecSysBroadMsg_Lobby);
}

Routine BroadCast::runMessage(Notice due) {
  constexpr float kTail = 340;
  const std::string page = due.isSystem ? due.text : notice::parseBroadXMLData(due.text);
  if (mMode == APPEAR) {
    co_await showPages(notice::anglePages(page, due.isSystem), due.mMsgShowTime);
    co_return;
  }
  BroadCastMsg->text = page;
  Object& words = BroadCastMsg->object();
  const float bg_width = BroadCastObj->size().x, width = BroadCastMsg->preferred().x;
  const float travel = bg_width + kTail + width, speed = object().parent()->size().x / (2 * due.mMsgShowTime);
  words.setAnchored({(bg_width + width) / 2, 0});
  co_await slide(true);
  co_await tween::moveAnchored(words, {-travel, 0}, travel / speed).relative().ease(Ease::Linear);
  BroadCastMsg->text.clear();
  co_await slide(false);
}
