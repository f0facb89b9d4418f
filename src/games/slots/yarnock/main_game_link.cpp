#include "engine/ui/touch.h"
#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/narrowed.h"
#include "games/slots/yarnock/bonus_game.h"
#include "games/slots/yarnock/fever_game.h"
#include "games/slots/yarnock/main_game.h"
#include "games/slots/yarnock/rules/local_server.h"
#include "games/slots/yarnock/wheel_mgr.h"

// What Yarnock asks its server, and what it makes of the answers.

using enum YrnK_Protocol::Command;

static CommandHead shortResult(GameLink::Command& reply) { return {.result = reply.ReadObject<int16_t>()}; }

void YrnK_MainGame::connect() {
  Link->on<YrnK_ThemeInfo, YrnK_GameSettings, YrnK_RecoverData, std::vector<int32_t>, YrnK_ReelInfo, int32_t>(
      YrnK_G2U_JOIN_LOBBY_COMPLETE, {this, &YrnK_MainGame::Recv_JoinLobbyComplete});
  onAnswer<YrnK_SpinAck>(YrnK_G2U_MAINGAME_SPIN_ACK, {this, &YrnK_MainGame::Recv_SpinAck});
  onAnswer<>(YrnK_G2U_MAINGAME_CHARGE_FAILED, {this, [this] { chargeFailed(play.m_vecReelMatrix); }});
  onAnswer<YrnK_FeverSpinAck>(YrnK_G2U_FEVERGAME_SPIN_ACK, {this, &YrnK_MainGame::Recv_FeverSpinAck});
  onAnswer<int32_t, int32_t, int32_t>(YrnK_G2U_BONUSGAME_START_ACK,
                                      {this, [this](int32_t state, int32_t level, int32_t lives) {
    BonusGame->takeLives(level, lives);
    takeState(state);
  }});
  onAnswer<YrnK_BonusSpinAck>(YrnK_G2U_BONUSGAME_SPIN_ACK, {this, [this](const YrnK_BonusSpinAck& ack) {
    BonusGame->take(ack);
    takeState(ack.m_iNextStatus);
  }});
  for (const auto type : {YrnK_G2U_MAINGAME_SETTLE_ACK, YrnK_G2U_FEVERGAME_SETTLE_ACK, YrnK_G2U_BONUSGAME_SETTLE_ACK})
    onAnswer<int32_t>(type, {this, &YrnK_MainGame::takeState});
  onAnswer<uint8_t, int32_t>(YrnK_G2U_MUSTHITBY_JPGAME_SPIN_ACK, {this, [this](uint8_t state, int32_t win) {
    m_iMustHitJPWin = win;
    takeState(state);
  }}).head(&shortResult);
  onAnswer<>(YrnK_G2U_MUSTHITBY_JPGAME_SETTLE_ACK, {this, [this] { answered(); }}).head(&CommandHead::none);

  MustHit->connect(
      *Link, {Yrnk_G2U_MUSTHITBY_JP_SETTING_ACK, BROADCAST_MUSTHITBY_JP_ACK, BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK});
  MustHit->moment = {this, &YrnK_MainGame::moment};
  InfoMgr->opened.add({this, &YrnK_MainGame::askAnew});
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(YrnK_U2G_CHEATKEY_REQ, key); }});
  open(YrnK_Protocol::kGameID, YrnK_Protocol::kGameName, std::make_unique<YrnK_LocalServer>());
}

void YrnK_MainGame::requestSpin() {
  ask(YrnK_U2G_MAINGAME_SPIN_REQ, YrnK_G2U_MAINGAME_SPIN_ACK, play.m_iBet, YrnK_Protocol::kLines)
      .answeredBy({YrnK_G2U_MAINGAME_SPIN_ACK, YrnK_G2U_MAINGAME_CHARGE_FAILED});
}

void YrnK_MainGame::Recv_JoinLobbyComplete(const YrnK_ThemeInfo& theme, const YrnK_GameSettings& game,
                                           const YrnK_RecoverData& recovery, const std::vector<int32_t>& jackpotValues,
                                           const YrnK_ReelInfo& strips, const int32_t& jackpotMode) {
  const bool goesOn = recovery.m_iStatus == YrnK_Protocol::PLAYER_STATE_FEVERGAME ||
                      recovery.m_iStatus == YrnK_Protocol::PLAYER_STATE_BONUSGAME;
  const int32_t lineBet = recovery.m_iCurTotalBet / YrnK_Protocol::kLines;
  const slot::Face face = checked(recovery.m_vecMainReelFace);
  play = {.m_iState = goesOn ? recovery.m_iStatus : int32_t(YrnK_Protocol::PLAYER_STATE_MAINGAME),
          .m_iRecoveredBet = goesOn && lineBet == 0 ? recovery.m_iCurLineBet : lineBet,
          .m_iTotalWin = recovery.m_iMainTotalWin + recovery.m_iBonusWin,
          .m_vecReelMatrix = face,
          .m_vecCopyForMainFace = face};
  room = {theme.m_iRatio, theme.m_iMinGate, theme.m_iMaxGate, theme.m_vecLineBet,
          jackpotMode,    theme.m_pjpLevel, jackpotValues};
  settings = game;
  m_recoverData = recovery;
  Cells->setStrips(strips.m_vecMainGameReel);

  std::vector<std::vector<int32_t>> pages = slot::pagesOf(game.m_vecMainSymbolOdds);
  pages.insert(pages.end(), {game.m_vecAllSameOdds, game.m_vecBonusSymbolOdds, game.m_vecBonusLevelOdds});
  InfoMgr->SetInfoOdds(pages);
  joinComplete();
}

void YrnK_MainGame::Recv_SpinAck(const YrnK_SpinAck& ack) {
  play.m_vecReelMatrix = checked(ack.m_vecFirstReelFace);
  play.m_vecCopyForMainFace = checked(ack.m_vecMainReelFace);
  play.m_iState = ack.m_iNextStatus;
  m_vecLineInfo = ack.m_vecLineInfo;
  BonusGame->takeLives(ack.m_iCurBonusLevel, ack.m_iRemainingBonusTimes);
  takeWin(ack.m_iTotalWin, -1, false);
}

void YrnK_MainGame::Recv_FeverSpinAck(const YrnK_FeverSpinAck& ack) {
  play.m_vecReelMatrix = play.m_vecCopyForMainFace = checked(ack.m_vecMainReelFace);
  play.m_iState = ack.m_iNextStatus;
  FeverGame->take(ack);
  takeWin(ack.m_iTotalWin, -1, false);
}

slot::Face YrnK_MainGame::checked(const std::vector<int32_t>& ofServer) const {
  return checked(slot::narrowed(ofServer));
}

// Without a session a developer chooses the next results: Q to U for a main spin, A to H for the bonus game.
void YrnK_MainGame::onUpdate() {
  constexpr const char* kMainKeys[] = {"q", "w", "e", "r", "t", "y", "u"};
  constexpr const char* kBonusKeys[] = {"a", "s", "d", "f", "g", "h"};
  auto* const server = dynamic_cast<YrnK_LocalServer*>(Link->localServer());
  if (!server) return;
  for (int32_t i = 0; i < int32_t(std::size(kMainKeys)); ++i)
    if (input::key(kMainKeys[i])) server->m_iMainSpinType = i;
  for (int32_t i = 0; i < int32_t(std::size(kBonusKeys)); ++i)
    if (input::key(kBonusKeys[i])) server->m_iBonusSpinState = i;
}
