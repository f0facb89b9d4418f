#include "games/slots/common/trucks/must_hit_game.h"

#include "app/config/common_string_table.h"
#include "app/text/localization_system.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"

using namespace trucks;

namespace trucks {

static CommandHead countedHead(GameLink::Command& reply) {
  CommandHead head{.result = reply.ReadInt16()};
  const int ahead = reply.contentLength() - int(reply.position() + sizeof(int32_t));
  if (head.result != 0 || ahead < 0) return head;
  reply.OffsetPosition(ahead);
  head.counter = reply.ReadInt32();
  reply.OffsetPosition(-ahead - int(sizeof(int32_t)));
  return head;
}

}  // namespace trucks

void Truck_MustHitGame::connect() {
  Link->rules.head = &countedHead;
  onAnswer<uint8_t, int32_t>(G2U_MUSTHITBY_JPGAME_SPIN_ACK, {this, [this](uint8_t state, int32_t win) {
    m_iMustHitJPWin = win;
    takeState(state);
  }});
  onAnswer(G2U_MUSTHITBY_JPGAME_SETTLE_ACK, Callback<void()>{this, [this] { answered(); }});
  MustHit->connect(*Link,
                   {G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK, BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
  MustHit->moment = {this, &Truck_MustHitGame::moment};
  Truck_MainGame::connect();
}

void Truck_MustHitGame::takeSettings(const CountInfo& count, const GameInfo& info) {
  beginCount(int32_t(count.m_InitCommandCnt), int32_t(count.ResetCommandCnt));
  std::vector<std::vector<int32_t>> table;
  for (const MainSymbolOdds& odds : info.m_vecMainSymbolOdds)
    table.emplace_back(odds.m_vecOdds.begin(), odds.m_vecOdds.end());
  table.resize(SteeringWheel);  // the scatters' entry comes after those of the symbols 1 to 10
  table.emplace_back(info.m_vecScatterOdds.begin(), info.m_vecScatterOdds.end());
  InfoMgr->SetInfoOdds(table);
}

void Truck_MustHitGame::requestSpin() {
  ask(U2G_MAINGAME_SPIN_REQ, G2U_MAINGAME_SPIN_ACK, uint16_t(play.m_iBet), counter());
}
void Truck_MustHitGame::requestSettle() { ask(U2G_MAINGAME_SETTLE_REQ, G2U_MAINGAME_SETTLE_ACK, counter()); }

// --- the jackpots

MustHitJackpot::Moment Truck_MustHitGame::moment() const {
  if (room.m_vecBetLevel.empty()) return MustHitJackpot::NotJoined;
  return play.m_iState == PLAYER_STATE_JPGAME ? MustHitJackpot::JackpotGame : MustHitJackpot::AtRest;
}

void Truck_MustHitGame::setUp() {
  Truck_MainGame::setUp();
  MustHit->show(moment());
}

Routine Truck_MustHitGame::afterSettle() {
  if (play.m_iState != GAME_STU_MUSTJPGAME) co_return;
  MustHit->hit();
  ask(U2G_MUSTHITBY_JPGAME_SPIN_REQ, G2U_MUSTHITBY_JPGAME_SPIN_ACK, counter());
  co_await answer();
  co_await MustHit->reward(m_iMustHitJPWin);
  ask(U2G_MUSTHITBY_JPGAME_SETTLE_REQ, G2U_MUSTHITBY_JPGAME_SETTLE_ACK, counter());
  co_await answer();
}

Routine Truck_MustHitGame::jackpotGame() {
  MustHit->show(MustHitJackpot::JackpotGame);
  co_await Truck_MainGame::jackpotGame();
  MustHit->show(MustHitJackpot::InPlay);
}

// --- the message line

PX_U_GameDownBarMsgMgr& Truck_MustHitGame::messages() const {
  return *dynamic_cast<PX_U_GameDownBar&>(Bars->bottom()).MsgMgr;
}

void Truck_MustHitGame::say(Truck_ShowResult::Text text, int32_t win, int32_t line) {
  using Texts = plexaslib::CommonStringTable;
  const std::string amount = text::number(inCents(win));
  switch (text) {
    case Truck_ShowResult::YouWin:
      return messages().ShowWinMsg(Texts::GetMsg(Texts::FRW_YOU_WIN) + amount);
    case Truck_ShowResult::BigWin:
      return messages().ShowWinMsg(text::replaced(Texts::GetMsg(Texts::FRW_BIG_WIN), "%Num", amount));
    case Truck_ShowResult::ScatterWin:
      return messages().ShowWinMsg(text::format(LocalizationSystem::GetLocalizedValue("id_strip_scatter"), {amount}));
    default:
      return messages().ShowWinMsg(line, inCents(win));
  }
}

void Truck_MustHitGame::askForSpin(float secs) {
  if (messages().GetNowMsgType() == PX_U_GameDownBarMsgMgr::CLICK_TO_START) return;
  hush();
  secs > 0 ? invoke({this, &Truck_MustHitGame::showHint}, secs) : showHint();
}

void Truck_MustHitGame::showHint() { messages().ShowHint(PX_U_GameDownBarMsgMgr::HintType::CLICK_TO_START); }

void Truck_MustHitGame::hush() {
  cancelInvoke({this, &Truck_MustHitGame::showHint});
  messages().CloseMsg();
}
