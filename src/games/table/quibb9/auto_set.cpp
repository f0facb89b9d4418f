#include "games/table/quibb9/auto_set.h"

#include "engine/service/store.h"
#include "games/table/quibb9/bottom_bar.h"

REGISTER_COMPONENT(Quibb9::Q9_AutoSetCtrl)

namespace Quibb9 {
namespace {

constexpr std::string_view kMemory = "Quibb9_AutoSetting";
constexpr std::array kBetTimes{10, 20, 50, 100, -1};
constexpr int kEndless = int(kBetTimes.size()) - 1, kLeastPoints = 3;
constexpr std::array kMostPoints{7, 7, 6}, kStep{1, 1, 2};  // by kind

}  // namespace

void Q9_AutoSetCtrl::onCreate() {
  static constexpr std::string_view kKinds[] = {"Normal", "Flush", "Pair"};
  for (size_t kind = 0; kind < rows.size(); ++kind) {
    rows[kind].caption->text = words->GetMultLangTxt(kKinds[kind]);
    rows[kind].toCall->text = words->GetMultLangTxt("PointToCall");
  }
  m_TimesTxt->text = words->GetMultLangTxt("BetTimes");
  m_BetTxt->text = words->GetMultLangTxt("BetAmt");
  m_MainRoot->setActive(false);
}

// --- what is kept

void Q9_AutoSetCtrl::GetMemoryStr() {
  const std::vector<std::string> fields = text::split(settings::get(kMemory), ";");
  constexpr size_t kFields = 10;
  std::array<int64_t, kFields> numbers{};
  if (fields.size() != kFields) return;
  for (const size_t place : {4, 5, 6, 8, 9})
    if (!text::parse(fields[place], numbers[place])) return;
  const auto isTrue = [&fields](size_t place) {
    return std::ranges::equal(fields[place], std::string_view("true"), {}, [](char c) { return c | ' '; });
  };
  for (size_t kind = 0; kind < rows.size(); ++kind) {
    m_calls[kind] = isTrue(1 + kind);
    m_points[kind] = int(std::clamp<int64_t>(numbers[4 + kind], kLeastPoints, kMostPoints[kind]));
  }
  m_bAutoBet = isTrue(7);
  m_iBetTimesID = int(std::clamp<int64_t>(numbers[8], 0, kEndless));
  m_iBetChipID =
      int(std::clamp<int64_t>(numbers[9], 0, int64_t(client->data.m_ThemeSetting.m_BetLevelList.size()) - 1));
}

void Q9_AutoSetCtrl::SetMemoryStr() const {
  const auto truth = [](bool is) { return is ? "True" : "False"; };
  settings::set(kMemory,
                text::format("{0};{1};{2};{3};{4};{5};{6};{7};{8};{9}",
                             {truth(m_bAutoCall), truth(m_calls[0]), truth(m_calls[1]), truth(m_calls[2]), m_points[0],
                              m_points[1], m_points[2], truth(m_bAutoBet), m_iBetTimesID, m_iBetChipID}));
}

// --- the panel

void Q9_AutoSetCtrl::Init() {
  GetMemoryStr();
  show();
}

void Q9_AutoSetCtrl::show() {
  m_bAutoCall = std::ranges::count(m_calls, true) > 0;
  m_AutoCallTickImg->setActive(m_bAutoCall);
  m_AutoCallBtn->interactable = m_bAutoCall;
  for (size_t kind = 0; kind < rows.size(); ++kind) {
    rows[kind].tick->setActive(m_calls[kind]);
    rows[kind].points->text = text::number(m_points[kind]);
    rows[kind].plus->interactable = m_points[kind] < kMostPoints[kind];
    rows[kind].minus->interactable = m_points[kind] > kLeastPoints;
  }
  m_AutoBetTick->setActive(m_bAutoBet);
  m_BetTimesTxt->text = text::number(kBetTimes[size_t(m_iBetTimesID)]);
  m_BetTimesTxt->object().setActive(m_iBetTimesID != kEndless);
  m_InfinityObj->setActive(m_iBetTimesID == kEndless);
  m_AutoBetPlusBtn->interactable = m_iBetTimesID < kEndless;
  m_AutoBetMinusBtn->interactable = m_iBetTimesID > 0;
  m_BetLeftArrow->interactable = m_iBetChipID > 0;
  m_BetRightArrow->interactable = m_iBetChipID + 1 < int(client->data.m_ThemeSetting.m_BetLevelList.size());
  m_BetChipCtrl->Set(m_iBetChipID, Q9_ChipBaseCtrl::Big_Stand);
}

void Q9_AutoSetCtrl::Active(bool active) {
  Init();  // what was changed and not started is forgotten
  m_MainRoot->setActive(active);
  covers(active);
}

void Q9_AutoSetCtrl::OnAutoCallBtnClick() {
  m_calls = {};
  show();
}

void Q9_AutoSetCtrl::onKindBtnClick(int kind) {
  m_calls[size_t(kind)] = !m_calls[size_t(kind)];
  show();
}

void Q9_AutoSetCtrl::step(int kind, int way) {
  sounds->PlayOnce("BtnClick", 1);
  int& points = m_points[size_t(kind)];
  points = std::clamp(points + way * kStep[size_t(kind)], kLeastPoints, kMostPoints[size_t(kind)]);
  show();
}

void Q9_AutoSetCtrl::OnAutoBetBtnClick() {
  m_bAutoBet = !m_bAutoBet;
  show();
}

void Q9_AutoSetCtrl::onTimesBtnClick(int by) {
  sounds->PlayOnce("BtnClick", 1);
  m_iBetTimesID = std::clamp(m_iBetTimesID + by, 0, kEndless);
  show();
}

void Q9_AutoSetCtrl::onChip(int by) {
  sounds->PlayOnce("BtnClick", 1);
  m_iBetChipID = std::clamp(m_iBetChipID + by, 0, int(client->data.m_ThemeSetting.m_BetLevelList.size()) - 1);
  show();
}

// --- it plays

void Q9_AutoSetCtrl::OnStartBtnClick() {
  if (!m_bAutoBet && !m_bAutoCall) return Active(false);
  SetMemoryStr();
  m_playsBets = m_bAutoBet;
  m_playsCalls = m_bAutoCall;
  if (m_playsBets) {
    m_iLeftBetTimes = kBetTimes[size_t(m_iBetTimesID)];
    bar->UpdateLeftBetTimes(m_iLeftBetTimes);
    bar->ChooseBetChip(m_iBetChipID);
  }
  bar->CheckBet();
  bar->ActiveAuto(m_playsBets || m_playsCalls);  // a stake above the credit has ended it
  sounds->PlayOnce("AutoPlayStart", 1);
  m_MainRoot->setActive(false);
  covers(false);
}

void Q9_AutoSetCtrl::OnCancleBtnClick() {
  CancleAuto();
  sounds->PlayOnce("BtnClick", 1);
  bar->ActiveAuto(false);
  Active(false);
}

void Q9_AutoSetCtrl::StartAutoBet() {
  m_iBetTimesID = kEndless;
  m_iBetChipID = bar->ChooseBetChipId();
  m_bAutoBet = true;
  m_bAutoCall = m_playsCalls;
  m_AutoBetTick->setActive(true);
  OnStartBtnClick();
}

void Q9_AutoSetCtrl::CancleAutoBet() {
  m_playsBets = m_bAutoBet = false;
  m_AutoBetTick->setActive(false);
  bar->ActiveAuto(m_playsCalls);
}

void Q9_AutoSetCtrl::takeChip(int chip) {
  m_iBetChipID = chip;
  m_BetChipCtrl->Set(chip, Q9_ChipBaseCtrl::Big_Stand);
  SetMemoryStr();
}

void Q9_AutoSetCtrl::DecreaseBetTimes() {
  if (!m_playsBets) return;
  if (m_iLeftBetTimes == 1) CancleAutoBet();
  m_iLeftBetTimes = std::max(m_iLeftBetTimes - 1, -1);
  bar->UpdateLeftBetTimes(m_iLeftBetTimes);
}

bool Q9_AutoSetCtrl::wouldCall(const PlayerCallInfo& hand) const {
  if (hand.m_iOdds < 1) return false;
  const Kind kind = hand.m_iOdds >= 2 ? FlushHand : NormalHand;
  return m_calls[kind] && hand.m_iPokerPoint <= m_points[kind];
}

}  // namespace Quibb9
