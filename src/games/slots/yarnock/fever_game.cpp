#include "games/slots/yarnock/fever_game.h"

#include <algorithm>

#include "games/slots/yarnock/camera_shake.h"
#include "games/slots/yarnock/fever_eft.h"
#include "games/slots/yarnock/main_game.h"
#include "games/slots/yarnock/rules/reel_face.h"
#include "games/slots/yarnock/wheel_mgr.h"

REGISTER_COMPONENT(YrnK_FeverGame)

constexpr int kVoiceChannel = 1, kTitleChannel = 2, kLockChannel = 3;

void YrnK_FeverGame::onCreate() {
  WheelMgr->rests.add({this, [this](int cell) {
    if (m_isRunning) ShowFeverFrameAni(cell);
  }});
}

Routine YrnK_FeverGame::_FeverStart(slot::Face landed) {
  std::vector<int> dark;
  for (int cell = 0; cell < slot::kCells; ++cell) {
    if (landed[size_t(cell)] != landed[0]) {
      dark.push_back(cell);
      continue;
    }
    FeverEft->ShowFireBall(cell);
    co_await seconds(0.2);
    FeverEft->ShowFireFrame(cell);
    CameraShake->ShowShakeEft(false);
    Round->SndMgr->Play("FeverRock", 0.5f);
    co_await seconds(0.1);
  }
  co_await seconds(0.2);
  for (const int cell : dark) WheelMgr->_SymbolSetDark(cell, true);
  showTitle();
  co_await seconds(0.5);
  Round->SndMgr->PlayBGM("FeverMusic");
  co_await seconds(0.5);
}

void YrnK_FeverGame::showTitle() {
  FeverEft->ShowFeverTitle();
  Round->SndMgr->playOn(kVoiceChannel, "FeverVoice", 1);
  Round->SndMgr->playOn(kTitleChannel, "FeverTitleShow");
}

Routine YrnK_FeverGame::play(std::optional<YrnK_RecoverData> recovery) {
  const Ref<SlotBars> bars = Round->Bars;
  m_isRunning = true;
  WheelMgr->StartFeverInit();
  if (recovery) {
    recover(*recovery);
  } else {
    m_iFeverSymbolID = WheelMgr->face()[0];
    m_vecFeverReel.clear();
    for (int cell = 0; cell < slot::kCells; ++cell)
      if (!std::ranges::count(yarnock::kCorners, cell)) m_vecFeverReel.push_back(cell);
  }

  Round->MsgMgr->ShowMsg(SlidingMsgMgr::CLICK_START);
  co_await bars->waitForStart();
  FeverEft->FeverTitleInit();
  WheelMgr->_SymbolAllSetDark(false);
  Round->MsgMgr->HideMsg();
  do co_await spin();
  while (Round->play.m_iState == YrnK_Protocol::PLAYER_STATE_FEVERGAME);

  const FeverWinType prize = prizeType();
  if (prize == LineWin) {
    FeverEft->FeverEftInit();
    co_await ShowResult->showLines(WheelMgr->face(), m_ack.m_vecLineInfo);
  } else if (prize == AllSameWin) {
    co_await _showAllSame();
  }
  co_await _showYouWin(prize);
  reset();
}

void YrnK_FeverGame::reset() {
  stopAll();
  m_isRunning = false;
  WheelMgr->EndFeverInit();
  FeverEft->FeverTitleInit();
}

void YrnK_FeverGame::recover(const YrnK_RecoverData& recovery) {
  m_iFeverSymbolID = uint8_t(recovery.m_iFeverSymbol);
  ChkReelCanSpin(WheelMgr->face());
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (!std::ranges::count(m_vecFeverReel, cell)) FeverEft->ShowFireFrame(cell);
  Round->Bars->bottom().SetWinMoneyNow(recovery.m_iMainTotalWin);
  showTitle();
  Round->SndMgr->PlayBGM("FeverMusic");
}

Routine YrnK_FeverGame::spin() {
  Round->request(YrnK_Protocol::YrnK_U2G_FEVERGAME_SPIN_REQ);
  WheelMgr->spinReels(m_vecFeverReel);
  co_await Round->answer();
  WheelMgr->Stop(Round->play.m_vecReelMatrix);
  co_await WheelMgr->atRest();
  Round->request(YrnK_Protocol::YrnK_U2G_FEVERGAME_SETTLE_REQ);
  co_await Round->answer();
  co_await seconds(0.2);
  ChkReelCanSpin(WheelMgr->face());
  co_await seconds(1);
}

void YrnK_FeverGame::ChkReelCanSpin(const slot::Face& face) {
  m_vecFeverReel.clear();
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (face[size_t(cell)] != m_iFeverSymbolID) m_vecFeverReel.push_back(cell);
}

void YrnK_FeverGame::ShowFeverFrameAni(int cell) {
  const bool locks = WheelMgr->face()[size_t(cell)] == m_iFeverSymbolID;
  Round->SndMgr->playOn(kLockChannel, locks ? "FeverLock" : "SE_SPIN_STOP", locks ? 0 : 1);
  if (locks) start(ShowFireBall(cell));
}

Routine YrnK_FeverGame::ShowFireBall(int cell) {
  co_await seconds(0.15);
  FeverEft->ShowFireBall(cell);
  co_await seconds(0.2);
  FeverEft->ShowFireFrame(cell);
  CameraShake->ShowShakeEft(false);
  Round->SndMgr->Play("FeverRock", 0.5f);
}

YrnK_FeverGame::FeverWinType YrnK_FeverGame::prizeType() const {
  if (m_ack.m_iTotalWin == 0) return NoWin;
  return m_vecFeverReel.empty() ? AllSameWin : LineWin;
}

Routine YrnK_FeverGame::_showAllSame() {
  co_await seconds(1);
  FeverEft->PlayAllSameAni(m_iFeverSymbolID);
  co_await seconds(1);
}

// Every line win has a panel here, however small it is.
Routine YrnK_FeverGame::_showYouWin(FeverWinType prize) {
  constexpr int kWinChannel = 6;
  const int32_t win = m_ack.m_iTotalWin;
  double wait = 0.5;
  Round->SndMgr->StopMusic();
  if (prize == LineWin) {
    static constexpr double times[] = {4, 5, 8};
    const int tier = std::max(Round->WinMgr->tierOf(float(Round->winRate(win))), 0);
    ShowResult->showFramed(WheelMgr->face());
    Round->SndMgr->Play(YrnK_MainGame::kPanelSound[tier], 0, true, kWinChannel);
    Round->showPanel(tier, win);
    wait = times[tier] - 0.5;
  } else if (prize == AllSameWin) {
    Round->SndMgr->Play("MegaWin", 0, true, kWinChannel);
    FeverEft->PlayAllSameWord(m_iFeverSymbolID);
    co_await seconds(0.5);
    FeverEft->ShowAllSameWin(win);
    co_await seconds(1);
    wait = 6.5;
  } else {
    FeverEft->FeverEftInit();
  }
  if (prize != AllSameWin) co_await seconds(0.5);
  Round->Bars->bottom().SetWinMoneyNow(win);
  Round->_updUsrMoney();
  co_await seconds(wait);
}
