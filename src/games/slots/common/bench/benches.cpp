#include "games/slots/common/bench/benches.h"

#include "framework/game/bars/top_bar.h"
#include "games/slots/common/mini/mini_slot_bar.h"
#include "games/slots/common/seat/slot_bars.h"

REGISTER_COMPONENT(Slot_MainTest)
REGISTER_COMPONENT(Mini_Slot_MainTest)

void ReelBench::onStart() {
  connect();
  start(run());
}

Routine ReelBench::run() {
  constexpr int32_t kMoney = 1000;
  co_await seconds(1);
  WheelMgr->SetReelChain(GameData->m_ReelInfo.m_vec_stMainReel);
  setUpBar({1, 2, 3, 4, 5}, kMoney);
  Purse::local = {this, [] { return int64_t(kMoney); }};
  for (;;) {
    finishSpin();
    offer(m_bAutoSpin ? Offer::Nothing : Offer::Spin);
    TopBar->SetAllBtnsDisable(m_bAutoSpin);
    m_sStu = WAIT_SPIN_CLICK;
    co_await until({this, [this] { return std::exchange(m_isClicked, false); }});

    _initShow();
    offer(Offer::Nothing);
    TopBar->SetAllBtnsDisable(true);
    WheelMgr->Spin();
    co_await _DoStop();

    Slot_GameData& data = *GameData;
    WheelMgr->SetEndFace(data.m_vecReelMatrix);
    data.m_vecLineInfo = data.m_vecFakeLineInfo;
    if (data.m_iTotalWin > 0)
      co_await ResultShowMgr->ShowResult(data.m_vecReelMatrix, 0, data.m_iTotalWin, data.m_iTotalBet,
                                         data.m_vecLineInfo);
  }
}

Routine ReelBench::_DoStop() {
  m_sStu = DO_STOP;
  const double due = Clock::now() + 0.5;
  while (!m_isClicked && Clock::now() < due) co_await frame();
  if (!m_isClicked) {
    WheelMgr->Stop(GameData->m_vecReelMatrix);
    offer(Offer::Stop);
    co_await until({this, [this] { return m_isClicked || WheelMgr->isSpinFinish(); }});
  }
  m_sStu = WAIT;
  offer(Offer::Nothing);
  if (std::exchange(m_isClicked, false)) WheelMgr->StopAllNow(GameData->m_vecReelMatrix);
  co_await WheelMgr->atRest();
}

void ReelBench::onNegativeBtnClick() {
  if (m_sStu == WAIT_SPIN_CLICK) _initShow();
}

void ReelBench::_initShow() {
  WheelMgr->Clear();
  ResultShowMgr->Clear();
}

// --- on the slots' bar

void Slot_MainTest::connect() {
  BtnMgr->connect(0);
  BtnMgr->spin.add({this, &Slot_MainTest::onSpinClick});
  BtnMgr->betChanged.add({this, &Slot_MainTest::onNegativeBtnClick});
  BtnMgr->autoSpin.add({this, [this](bool isOn) { BtnMgr->bottom().SetAutoSpinBtnActive(m_bAutoSpin = isOn); }});
}

void Slot_MainTest::setUpBar(std::vector<int32_t> levels, int32_t money) {
  SpinBar& bar = BtnMgr->bottom();
  bar.SetMoney(money);
  bar.SetBetLevel(levels);
  bar.SetBetForce(levels.front());
}

void Slot_MainTest::finishSpin() { BtnMgr->bottom().SetSpinState(SpinBar::State_SpinFinish); }

void Slot_MainTest::offer(Offer what) {
  static constexpr SlotBars::Status states[] = {SlotBars::DISABLE, SlotBars::WAIT_TO_SPIN, SlotBars::WAIT_TO_STOP};
  BtnMgr->SetBtnState(states[size_t(what)], m_bAutoSpin);
}

// --- on the mini games' bar

void Mini_Slot_MainTest::connect() {
  SlotBar->ForceStart();
  SlotBar->SetSpinBtnClickedCB({this, &Mini_Slot_MainTest::onSpinClick});
  SlotBar->SetStopBtnClickedCB({this, [this] {
    if (m_sStu == DO_STOP) onSpinClick();
  }});
  SlotBar->SetChangeAutoSpinStateCB({this, [this](bool isOn) { m_bAutoSpin = isOn; }});
  SlotBar->SetChipsClickedCB({this, &Mini_Slot_MainTest::onNegativeBtnClick});
  SlotBar->SetChangeBetCB({this, &Mini_Slot_MainTest::_initShow});
}

void Mini_Slot_MainTest::setUpBar(std::vector<int32_t> levels, int32_t money) {
  SlotBar->SetBetLevel(levels);
  SlotBar->SetBetForce(levels.front());
  SlotBar->SetMoney(money);
}

void Mini_Slot_MainTest::finishSpin() { SlotBar->SetSpinState(Mini_U_SlotBar::State_SpinFinish); }

void Mini_Slot_MainTest::offer(Offer what) {
  using Bar = Mini_U_SlotBar;
  static constexpr Bar::BtnStatus states[] = {Bar::DISABLE, Bar::WAIT_TO_SPIN, Bar::WAIT_TO_STOP};
  SlotBar->SetBtnState(states[size_t(what)], true);
}
