#include <algorithm>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "games/slots/common/remblo/main_game.h"
#include "games/slots/common/remblo/rules/local_server.h"
#include "games/slots/common/remblo/rules/scatters.h"

// What a slot with a Remblo pool asks its server, and what it makes of the answers.

using namespace remblo;
using plexaslib::GameErrorCode;

static int32_t boundedRedSum(int32_t sum) { return std::clamp(sum, 48, 13'320); }

void RembloMainGame::connect() {
  GameLink& link = *Link;
  link.rules.head = &CommandHead::withCounter;
  link.rules.ignoresRefusals = true;
  if (m_traits.hasExtraBet) {
    link.on<JoinAckEx>(JOIN_LOBBY_COMPLETE, {this, [this](const JoinAck& ack) {
      takeJoin(ack);
    }}).head(&CommandHead::withResult);
    onAnswer<ReelInfoEx>(REEL_INFO, {this, [this](const ReelInfo& strips) { takeStrips(strips); }});
  } else {
    link.on<JoinAck>(JOIN_LOBBY_COMPLETE, {this, &RembloMainGame::takeJoin}).head(&CommandHead::withResult);
    onAnswer<ReelInfo>(REEL_INFO, {this, &RembloMainGame::takeStrips});
  }
  onAnswer<MainSpinAck>(MAINGAME_SPIN, {this, &RembloMainGame::takeMainSpin}).head(&CommandHead::withError);
  onAnswer<int32_t, int32_t, int32_t>(FREEGAME_START, {this, &RembloMainGame::takeFreeStart});
  onAnswer<FreeSpinAck>(FREEGAME_SPIN, {this, &RembloMainGame::takeFreeSpin});
  for (const Command settle : {MAINGAME_SETTLE, FREEGAME_SETTLE, MUSTHITBY_JPGAME_SETTLE})
    onAnswer<int32_t>(settle, {this, &RembloMainGame::takeState});
  link.store(MUSTHITBY_JPGAME_SPIN, m_iMustHitJPWin).then({this, &RembloMainGame::answered}).asked();
  link.store(BROADCAST_REMBLO_JP, m_join.m_GameSetting.m_iRembloJPInit).head(&CommandHead::none).then({this, [this] {
    Pool->ReSet(m_join.m_GameSetting.m_iRembloJPInit);
  }});

  MustHit->connect(link, {MUSTHITBY_JP_SETTING, BROADCAST_MUSTHITBY_JP, BROADCAST_MUSTHITBY_JP_WINNER_LIST});
  MustHit->moment = {this, &RembloMainGame::moment};
  m_jackpot.convertStates = {this, [this](int32_t state) {
    constexpr std::array codes{0, -1, 1, 4};
    play.m_iState = state;
    return size_t(state) < codes.size() ? codes[size_t(state)] : -1;
  }};
  Cheats->chosen.add({this, [this](int32_t key) { Link->send(CHEAT, key); }});
  open(m_traits.id, m_traits.name, std::make_unique<ScriptedServer>(m_traits));
}

void RembloMainGame::requestSpin() {
  m_iBet = SlotBar->GetNowBet();
  play.m_iTotalBet = SlotBar->GetNowTotalBetWithoutExtraBet();
  GameLink::Command request = commandOf(MAINGAME_SPIN, Link->count.now, SlotBar->GetNowBase(), m_iBet);
  if (m_traits.hasExtraBet) request.WriteInt32(SlotBar->GetNowTotalExtraBet());
  Link->request(std::as_const(request));
}

void RembloMainGame::requestSettle() { Link->request(MAINGAME_SETTLE, Link->count.now); }

void RembloMainGame::takeJoin(const JoinAck& ack) {
  constexpr int32_t kMostPlayed = 99;
  stopAll();
  Link->stopWaiting();
  m_join = ack;
  ThemeSettings& theme = m_join.m_ThemeSetting;
  const RecoverData& was = ack.m_RecoverData;
  for (std::vector<int32_t>* levels : {&theme.m_vec_iBaseBetLevel, &theme.m_vec_iLineBetLevel})
    if (const auto zero = std::ranges::find(*levels, 0); zero != levels->end()) levels->erase(zero);
  if (theme.m_vec_iBaseBetLevel.empty() || theme.m_vec_iLineBetLevel.empty())
    return Link->leaveWith(GameLink::errorText(GameErrorCode::SERVER_RESPONSE_DATA_ERROR));

  const line_slots::JPSetting& jackpot = ack.m_JpSetting;
  room = {theme.m_iRatio,    theme.m_iMinBalance, theme.m_iMaxBalance,          theme.m_vec_iLineBetLevel,
          jackpot.m_iJPMode, jackpot.m_pjpLevel,  jackpot.m_vecJPBroadcastValue};
  play = {.m_iState = ack.m_RecoverBet.m_iNextGameStatus,
          .m_iRecoveredBet = ack.m_RecoverBet.m_iLineBet,
          .m_iTotalWin = was.m_iTotalWin,
          .m_vecReelMatrix = checked(slot::lastFace(was.m_vec_ucReelMatix)),
          .m_vecCopyForMainFace = checked(slot::lastFace(was.m_vec_ucMainReelMatix)),
          .m_iFreeGameRunCnt = m_iFreeRunIndex = std::clamp(was.m_iFreeCurrentRunTimes, 0, kMostPlayed),
          .m_iFreeGameTotalCnt = was.m_iFreeTotalTimes};
  const bool isStep = was.m_iFreeSelectIndex == StepByStep || play.m_iState == GAME_STU_FREEGAME;
  m_iFreeSelectType = was.m_iFreeSelectIndex == NormalFree ? NormalFree : isStep ? StepByStep : NoFreeType;
  m_Scatters = was.m_Scatters;
  m_vecCopyForMainScatter = m_Scatters.m_vec_iRedScatterMatrix;
  m_iFreeScatterOdds = was.m_iFreeScatterOdds;
  m_iAllRedScatterOdds = boundedRedSum(was.m_iAllRedScatterOdds);
  m_iRembloJPWin = 0;
  Link->count.begin(0, ack.m_iResetCommandCnt);
  Link->request(REEL_INFO, Link->count.now);
}

void RembloMainGame::takeStrips(const ReelInfo& strips) {
  m_ReelInfo = strips;
  m_JoinLobbyComplete = true;
  joinComplete();
}

void RembloMainGame::takeMainSpin(const MainSpinAck& ack) {
  play.m_vecReelMatrix = slot::ChangeReelMatrix(ack.m_vecReelMatrix);
  play.m_iTotalWin = ack.m_iTotalWin;
  m_Scatters = {m_vecCopyForMainScatter = ack.m_vec_uiRedScatterMatrix, {}, {}};
  m_vecLineInfo = ack.m_vecLineInfo;
  takePrize(ack.m_iRembloJPWin);
  _chkWin(ack.m_iTotalWin, false);
}

void RembloMainGame::takeFreeStart(int32_t times, int32_t allRed, int32_t state) {
  play.m_iFreeGameTotalCnt = times;
  m_iAllRedScatterOdds = boundedRedSum(allRed);
  takeState(state);
}

void RembloMainGame::takeFreeSpin(const FreeSpinAck& ack) {
  constexpr int32_t kMostAgain = 9;
  play.m_vecReelMatrix = slot::ChangeReelMatrix(ack.m_vecReelMatrix);
  play.m_iFreeGameRunCnt = ack.m_iFreeCurrentRunTimes;
  play.m_iFreeGameTotalCnt = ack.m_iFreeTotalTimes;
  play.m_iFreeHitAgainTimes = std::clamp(ack.m_iFreeHitAgainTimes, 0, kMostAgain);
  play.m_iFreeWin = ack.m_iFreeWin;
  play.m_iTotalWin = ack.m_iTotalWin;
  m_iFreeScatterOdds = ack.m_iFreeScatterOdds;
  m_Scatters = ack.m_Scatters;
  m_vecLineInfo = ack.m_vecLineInfo;
  takePrize(ack.m_iRembloJPWin);
  if (play.m_iFreeGameRunCnt != m_iFreeRunIndex) {
    log::write(log::Warning, text::format("Free Game驗證失敗 : Server = {0}, Client = {1}",
                                          {play.m_iFreeGameRunCnt, m_iFreeRunIndex}));
    tell(GameErrorCode::GetMsg(Link->isLocal() ? GameErrorCode::LEAVEGAME_USER_DISCONNECT
                                               : GameErrorCode::DISCONNECTED_TIMEOUT));
    m_iFreeRunIndex = std::min(play.m_iFreeGameRunCnt, INT32_MAX - 1);
  }
  _chkWin(manners.checksTotalWin ? ack.m_iTotalWin : ack.m_iFreeWin, true);
}

void RembloMainGame::takePrize(int32_t prize) {
  m_iRembloJPWin = std::clamp(prize, 0, 10'000'000);
  if (m_iRembloJPWin != 0) Pool->hit(m_iRembloJPWin);
}

void RembloMainGame::_chkWin(int32_t win, bool isFree) {
  takeWinIf(win <= mostWin(m_join.m_GameSetting, m_iBet), play.m_iTotalWin, isFree);
}

// Play goes on behind the box, until the player has read it and leaves. A second box would answer the first.
void RembloMainGame::tell(std::string_view message) {
  if (TopViewModel::Instance().IsShowMessageUI()) return;
  TopViewModel::Tell(message, {Link.get(), &GameLink::leaveForLobby});
}
