#include "games/arcade/quorrel_single/main_game.h"

REGISTER_COMPONENT(Quorrel3DSp_MainGame)

using namespace animal_ring;

void Quorrel3DSp_MainGame::open() {
  using Game = Quorrel3DSp_MainGame;
  link->admits = {this, [this](uint8_t type) { return type == m_due; }};
  link->on<int8_t, pX34_ThemeInfo, PreviousRounds, Colors>(QR_G2U_JOIN_LOBBY_COMPLETE,
                                                           {this, &Game::Recv_JoinLobbyComplete});
  link->on<uint8_t, PrizeInfo, int32_t, int32_t>(QR_G2U_BET_ACK, {this, &Game::Recv_BetAck});
  link->on<int8_t, Colors, Odds>(QR_G2U_SETTLE_ACK, {this, &Game::Recv_SettleAck});
  m_stateBetting->sent.set({this, [this](const BetInfo& bets, int32_t total) {
                              m_due = QR_G2U_BET_ACK;
                              link->request(QR_U2G_BET_REQ, bets, total);
                            }});
  m_stateBetting->panelIn.add({this, &Game::onBetPanelIn});
  m_statePlay->animalsJump.set({prompts.get(), &QR3DSP_BetPrompts::showAnimalPrompts});
  result->shown.set({this, [this] { m_bResultShown = true; }});
  pX_TableGameBar::Instance().TakeEvent.set({this, [this] { m_bTaken = true; }});
  cheatKeys->chosen.set({this, [this](int32_t key) { link->send(QR_U2G_CHEAT_REQ, int16_t(key)); }});
  link->open(3815, "PX_QuorrelSP",
             offlineServer({{QR_U2G_BET_REQ, "QR_U2G_BET_REQ"}, {QR_U2G_SETTLE_REQ, "QR_U2G_SETTLE_REQ"}}));
}

// --- from the server

void Quorrel3DSp_MainGame::Recv_JoinLobbyComplete(int8_t, const pX34_ThemeInfo& theme, const PreviousRounds& before,
                                                  const Colors& colors) {
  m_due = kNothing;
  enterRoom(theme.limits.scaled(1, 10), BetBarBtnMgr::unitsOf(theme.m_unitBet, 0, theme.limits.m_iMoneyRatio), before);
  data.m_preTurnListColor = colors;
  SndMgr->PlayBGM();
  start(playRounds());
}

void Quorrel3DSp_MainGame::Recv_BetAck(uint8_t code, const PrizeInfo& prize, int32_t, int32_t totalWin) {
  const betting::BetBook& book = m_stateBetting->book();
  m_due = kNothing;
  m_bRecvDrawing = true;
  data.m_prizeInfo = prize;
  data.m_iTotalWin = totalWin;
  m_stateBetting->onRecvBetAck(code, BetInfo::of(book.bets()), int32_t(book.total()), false);
  prompts->SetPrompt(book.bets());
  if (prize.m_prizeType != PRIZE_ANIMAL) prompts->EnableColorPrompt();
}

void Quorrel3DSp_MainGame::Recv_SettleAck(int8_t, const Colors& colors, const Odds& odds) {
  m_due = kNothing;
  m_bRecvBetting = true;
  data.m_preTurnListColor = colors;
  data.odds = odds;
  data.initNewRound();
  BetPanel->UpdateHistoryList(data.m_prizeInfo.history());
}

// --- the round

Routine Quorrel3DSp_MainGame::playRounds() {
  for (;;) {
    m_bRecvDrawing = m_bRecvBetting = m_bResultShown = m_bTaken = false;
    prompts->clear();
    beginBetting();
    while (!m_bRecvDrawing) co_await frame();
    co_await AnimalStageRotate(CONFIRM_DELAY_SHOW);
    co_await showDrawing();
    co_await seconds(DEF_WAIT_TO_RESULTING);
    co_await settle();
  }
}

void Quorrel3DSp_MainGame::onBetPanelIn() {
  constexpr float kBannerTime = 2;
  SndMgr->Play("_gameStart");
  if (m_RoundNum++ % 10 != 1) return;
  replay(*GameStart);
  m_AniMark->reload();
  tween::call(GameStart, kBannerTime, {this, [this] { GameStart->object().setActive(false); }});
}

Routine Quorrel3DSp_MainGame::settle() {
  constexpr float kTakeVolume = 1.5f, kSoundTail = 0.3f;
  const Ref<Sound> _moneyAdd = SndMgr->sound("_moneyAdd");
  const bool hasWon = data.m_iTotalWin > 0;
  showResult();
  while (!m_bResultShown) co_await frame();
  if (hasWon) {
    m_betBarMgr->offerTake();
    while (!m_bTaken) co_await frame();
    m_betBarMgr->setStatus(betting::BarStatus::UNABLE);
    SndMgr->PlayOnce(_moneyAdd, kTakeVolume);
  } else {
    co_await seconds(ResultTime);
  }
  m_statePlay->stage->CameraOutControl();
  m_statePlay->stage->CloseDanceAnimal();
  if (hasWon) co_await moveWin(_moneyAdd->length - kSoundTail);
  m_due = QR_G2U_SETTLE_ACK;
  link->request(QR_U2G_SETTLE_REQ);
  while (!m_bRecvBetting) co_await frame();
  closeResult(true);
}
