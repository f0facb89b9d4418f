#include "lobby/news/ticker.h"

#include "app/config/game_config.h"
#include "app/main/check_version.h"
#include "app/top/top_view_model.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/loading/loading_bar.h"
#include "entry/visit.h"
#include "lobby/news/notice_text.h"

REGISTER_COMPONENT(TopViewBroadCast)

[[maybe_unused]] static const bool kGamesHaveOne = [] {
  LoadingBar::entered.add([] {
    if (!TopViewBroadCast::Instance()) scene::use("app/ticker");
  });
  return true;
}();

void TopViewBroadCast::onStart() {
  TopViewModel::broadcasts.add({this, &TopViewBroadCast::hear});
  BroadCastMsg->overflow = mMode == SCROLL ? Label::Run : Label::Shrink;
  if (!Lobby2_SystemMsg::Exists()) return;
  Lobby2_SystemMsg::Instance().m_vecSysBroadMsg_Game.clear();
  Lobby2_SystemMsg::Instance().m_actSysBroadMsg_Game = {this, &TopViewBroadCast::checkPlayBroadMsg};
}

void TopViewBroadCast::AddBroadCastMsg(const std::string& msg, int32_t gameID) {
  const LobbyGameDef& games = LobbyGameDef::Instance();
  if (notice::isOfNoGame(gameID) || games.GetCategoryByGameID(gameID) == games.GetCategoryByGameName(Visit::gameName()))
    queue(Lobby2_SystemMsg::SetPromotionBroadCast(msg, gameID));
}

// The version list's switch counts before the configuration's.
std::optional<NoticeStrip::Notice> TopViewBroadCast::next() {
  const std::string& listed = CheckVersion::BroadCastOpen;
  if ((listed.empty() ? plexaslib::GameConfig_PX::GetTopViewBroadCast() : listed) != "1") return {};
  return NoticeStrip::next();
}

float TopViewBroadCast::barY(bool isShown) const {
  const int top = int(TopBarBG->size().y) / 2, own = int(BroadCastObj->size().y) / 2;
  return float(isShown ? -top - own : -top + own + 25);
}

Routine TopViewBroadCast::runMessage(Notice due) {
  const std::string marked = due.isSystem ? notice::parseSysBroadCastData(due.text) : notice::tidied(due.text);
  if (mMode == APPEAR) {
    co_await showPages(notice::squarePages(marked, due.isSystem), due.mMsgShowTime);
    co_return;
  }
  BroadCastMsg->text.clear();
  co_await slide(true);
  BroadCastMsg->text = marked;
  Object& words = BroadCastMsg->object();
  const float width = BroadCastMsg->preferred().x, from = width / 2 - 0.4f * BroadCastObj->size().x, to = -width / 2;
  const float speed = width / (2 * due.mMsgShowTime + mSlideDownTime);
  words.setAnchored({from, 0});
  co_await seconds(1);
  if (from > to) co_await tween::moveAnchored(words, {to, 0}, (from - to) / speed).ease(Ease::Linear);
}
