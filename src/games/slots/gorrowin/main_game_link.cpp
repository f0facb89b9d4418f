#include <algorithm>

#include "app/config/game_error_code.h"
#include "games/slots/common/rules/line_slot_protocol.h"
#include "games/slots/gorrowin/main_game.h"
#include "games/slots/gorrowin/rules/local_server.h"

// What Gorrowin asks its server, and what it makes of the answers.

using plexaslib::GameErrorCode;

static const slot::Face& checkedGorrowinFace(const slot::Face& face) {
  if (face.size() != GR_Protocol::kReels || std::ranges::max(face) > GR_Protocol::SPACE)
    throw Error("that is no face of these reels");
  return face;
}

void GR_MainGame::connect() {
  using enum GR_Protocol::Command;
  GameLink& link = *Link;
  link.rules.head = &CommandHead::withCounter;
  link.rules.ignoresRefusals = true;
  link.on<int32_t, int32_t, GR_ThemeSettings, GR_GameSettings, GR_RecoverData, line_slots::JPSetting>(
          JOIN_LOBBY_COMPLETE, {this, &GR_MainGame::takeJoin})
      .head(&CommandHead::withResult);
  onAnswer<int32_t, GR_ReelInfo>(REEL_INFO, {this, [this](int32_t, const GR_ReelInfo& strips) {
    m_ReelInfo = strips;
    m_bRecvReelInfo = true;
    joinComplete();
  }}).head(&CommandHead::withResult);
  onAnswer<GR_MainGameSpinAck>(MAINGAME_SPIN, {this, &GR_MainGame::takeSpin}).head(&CommandHead::withError);
  onAnswer<int32_t>(MAINGAME_SETTLE, {this, &GR_MainGame::takeState});
  link.store(MUSTHITBY_JPGAME_SPIN, m_iMustHitJPWin).then({this, &GR_MainGame::answered}).asked();
  onAnswer<int32_t>(MUSTHITBY_JPGAME_SETTLE, {this, &GR_MainGame::takeState});
  link.on<int32_t>(CHEAT, [](int32_t result) {
    log::write(log::Debug, text::format("Cheat: {0}", {result}));
  }).head(&CommandHead::none);

  MustHit->connect(link, {MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
  MustHit->moment = {this, &GR_MainGame::moment};
  m_jackpot.convertStates = {this, [this](int32_t state) -> int32_t {
    play.m_iState = state;
    if (state == GR_Protocol::MAINGAME) return pX_JpCtrlBase::MAIN_GAME;
    return state == GR_Protocol::JPGAME ? pX_JpCtrlBase::JP_GAME : -1;
  }};
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(CHEAT, key); }});
  open(GR_Protocol::kGameID, GR_Protocol::kGameName, std::make_unique<GR_LocalServer>());
}

void GR_MainGame::requestSpin() {
  play.m_iBet = SlotBar->GetNowBet();
  play.m_iTotalBet = SlotBar->GetNowTotalBetWithoutExtraBet();
  const int32_t extraBet = SlotBar->GetNowTotalExtraBet();
  Link->request(GR_Protocol::MAINGAME_SPIN, Link->count.now, play.m_iBet, extraBet, play.m_iBet + extraBet);
}

void GR_MainGame::requestSettle() { Link->request(GR_Protocol::MAINGAME_SETTLE, Link->count.now); }

void GR_MainGame::takeJoin(int32_t, int32_t firstCount, const GR_ThemeSettings& theme, const GR_GameSettings& game,
                           const GR_RecoverData& recovery, const line_slots::JPSetting& jackpot) {
  play = {.m_iState = recovery.m_iNextGameStatus,
          .m_iRecoveredBet = recovery.m_iLineBet,
          .m_vecReelMatrix = recovery.m_vecReelMatix};
  if (play.m_vecReelMatrix.size() < GR_Protocol::kReels)  // who has never spun has no last face
    play.m_vecReelMatrix.resize(GR_Protocol::kReels, GR_Protocol::SPACE);
  checkedGorrowinFace(play.m_vecReelMatrix);
  room = {theme.m_iRatio,    theme.m_iMinBalance, theme.m_iMaxBalance,          theme.m_vecLineBetLevel,
          jackpot.m_iJPMode, jackpot.m_pjpLevel,  jackpot.m_vecJPBroadcastValue};
  m_ThemeSetting = theme;
  m_GameSetting = game;
  m_bRecoversExtraBet = recovery.m_iExtraBet >= 1;
  beginCount(firstCount, firstCount);
  Link->request(GR_Protocol::REEL_INFO, Link->count.now);
}

void GR_MainGame::takeSpin(const GR_MainGameSpinAck& ack) {
  constexpr int32_t kMostRespins = 99;
  play.m_vecReelMatrix = checkedGorrowinFace(ack.m_vecReelMatrix);
  if (ack.IsRespin() && ack.m_LineData.RespinTimes() > kMostRespins) throw Error("these respins would never end");
  m_MainGameSpinAck = ack;
  const std::vector<int32_t>& odds = m_GameSetting.m_vecMainSymbolOdds;
  const bool isPossible = odds.empty() || line().m_iSymbolWin <= int64_t(play.m_iTotalBet) * std::ranges::max(odds);
  takeWinIf(isPossible, line().m_iTotalWin, false);
}
