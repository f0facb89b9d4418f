/*
 * Turns the server's jackpot values into what the present bet would win, and shows that on the
 * board's custom items. ByShare keeps the raw values as the board hands them over, and works out
 * the shown ones again on a bet change or a new answer; a bet below m_MinBet shows a fixed
 * multiple of itself instead. TopOnly adds a light per jackpot, which CheckShowTips sets and the
 * target calculations read, so the lights must be brought up to date before the items.
 */
#include "platform_slots/jackpot/jackpot_by_bet.h"

#include <algorithm>

#include "platform_slots/host/main_game_host.h"

REGISTER_COMPONENT(QEB_GAME_EX::InGameJPQuotaAccPlusCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::InGameJPTopCountUpCtrl)

namespace QEB_GAME_EX {

using ByShare = InGameJPQuotaAccPlusCtrl;
using TopOnly = InGameJPTopCountUpCtrl;

void ByShare::onCreate() {
  m_ServerPoolAry.resize(m_JackpotItemAry.size());
  m_GetJpTipCanvasGroup->alpha = m_NoJpTipCanvasGroup->alpha = 0;
  m_heard.add(MainGameHostEx::s_Event_AfterStartGameRequest, {this, &ByShare::OnStartGame});
  m_heard.add(gdk().Event_ClickChangeBet, {this, &ByShare::OnChangeBet});
  m_InGameJPCtrl->Event_CustomJackpotPool.add(
      {this, [this](int i, InGameJackpotPoolItem& pool, double value, float secs) {
    pool.SetCounterTime(secs);
    m_ServerPoolAry.at(size_t(i)) = value;
    // Values that come before the game has started are only stored; OnStartGame shows them through
    // CheckAllJackpotStatus.
    if (!m_IsStarted) return;
    OnShowJackpotPool(i, pool);
    // The board goes up by index, so the flag turns true only after the last item has had its
    // first base.
    if (i == count() - 1) m_FirstGetJackpotPoolFinished = true;
  }});
  m_InGameJPCtrl->Event_CustomJackpotPoolRecounter.add({this, [this](int i, InGameJackpotPoolItem& pool) {
    if (pool.JackpotTargetPool() <= 0.001) return;
    SetFakeBaseAward(i, pool.JackpotTargetPool());
    pool.ReConuter();
  }});
}

void ByShare::OnStartGame(const StartGameExArgs& args) {
  const Json& info = args.ExtraInfo;
  if (info.has("min_bet")) m_MinBet = wholeOf<int64_t>(info["min_bet"]);
  // Bets are divided by this, so it must not fall below 1.
  if (info.has("max_bet")) m_MaxBet = std::max<int64_t>(1, wholeOf<int64_t>(info["max_bet"]));
  if (m_BaseRateAry.empty()) m_BaseRateAry = numbersOf<int32_t>(info["base_rate"]);
  m_CurrentTotalBet = totalBet();
  // Set ahead of CheckAllJackpotStatus, so that ByShare's CheckShowTips sees no change yet; the
  // tip follows once its text is filled in.
  m_IsNeedJPCounter = double(m_MinBet) <= totalBet();
  CheckAllJackpotStatus();
  std::string& tip = m_NoJpTipCanvasGroup->object().first<Label>()->text;
  tip = Event_CustomTipContent ? Event_CustomTipContent(tip)
                               : text::replaced(tip, "{0}", text::number(betForTheTip(), "N0"));
  CheckTipShow(true);
  m_IsStarted = true;
}

void ByShare::OnChangeBet() {
  // The exchange stores the new bet while comparing the old one, so an event with an unchanged bet
  // ends here.
  if (!m_IsStarted || std::exchange(m_CurrentTotalBet, totalBet()) == totalBet()) return;
  m_InGameJPCtrl->OnCloseClick();
  CheckAllJackpotStatus();
}

void ByShare::CheckAllJackpotStatus() {
  CheckShowTips();
  for (int i = 0; i < count(); ++i) CheckSingleJackPotStatus(i);
}

double ByShare::shareOf(int index, double share) const {
  return std::floor((share > 1.00001 ? 1 : share) * m_ServerPoolAry.at(size_t(index)));
}

// Picks where a count starts: 99.5% of the pool, or the fixed award if that is more. A number
// already between that and the pool stays, so the display does not jump. For a pool of 10000, 9970
// stays, while 9000 or 10200 becomes 9950.
void ByShare::SetFakeBaseAward(int index, double pool) {
  const double least = std::max(pool * InGameJackpotPoolsCtrl::c_FakePoolRate, totalBet() * baseRate(index));
  const double shown = item(index).JackpotNowPool();
  item(index).SetBase(shown > least && shown < pool ? shown : least);
}

void ByShare::CheckSingleJackPotStatus(int index) {
  if (!m_IsNeedJPCounter) return showFixed(index, ComputeFixedAwardValue(index));
  const double target = ComputePoolValue(index);
  SetFakeBaseAward(index, target);
  item(index).SetAward(target, true);
}

void ByShare::OnShowJackpotPool(int index, InGameJackpotPoolItem& pool) {
  const double target = m_IsNeedJPCounter ? ComputePoolValue(index) : ComputeFixedAwardValue(index);
  const bool isWon = m_InGameJPCtrl->GetJPAwardStatus(index);
  // A rising target needs no new base, as the number counts on from where it is. The first answer
  // and a target that has dropped do need one.
  if (!m_IsNeedJPCounter)
    pool.SetBase(target);
  else if (!m_FirstGetJackpotPoolFinished || (!isWon && target < pool.JackpotTargetPool()))
    SetFakeBaseAward(index, target);
  // A won jackpot starts no count here; the recount handler later runs to the saved target.
  if (isWon) return pool.SetAwardOnlySave(target);
  pool.SetAward(target, m_IsNeedJPCounter);
  Event_ShowInfoJPAward(index, target, m_IsNeedJPCounter);
}

void ByShare::ShowGetJackpotWithCounter(int index, double award) {
  if (m_IsNeedJPCounter) m_InGameJPCtrl->PlayerGetJackpotAwardButNeedKeepCount(index, award, 15);
}

void ByShare::CheckShowTips() {
  // Only a change brings a tip: with m_MinBet 100, going from 50 to 200 turns counting on.
  const bool counted = std::exchange(m_IsNeedJPCounter, double(m_MinBet) <= totalBet() && !isCardInTheWay());
  CheckTipShow(counted != m_IsNeedJPCounter && !isCardInTheWay());
}

void ByShare::CheckTipShow(bool needShow) {
  if (needShow) showTip(m_IsNeedJPCounter);
}

void ByShare::showTip(bool counts) {
  // Stops the fades of an earlier tip, so that they do not work against the new one. With
  // m_TipExistTime 2 a tip takes 0.25 + 2 + 0.25 = 2.5 seconds.
  tween::killOn(m_GetJpTipCanvasGroup);
  tween::killOn(m_NoJpTipCanvasGroup);
  const Ref<Panel> tip = counts ? m_GetJpTipCanvasGroup : m_NoJpTipCanvasGroup;
  (counts ? m_NoJpTipCanvasGroup : m_GetJpTipCanvasGroup)->alpha = 0;
  Sequence().then(tween::fade(tip, 1, 0.25f)).wait(m_TipExistTime).then(tween::fade(tip, 0, 0.25f));
}

// --- only the top ones

void TopOnly::onCreate() {
  ByShare::onCreate();
  // Missing levels become 0, which leaves their jackpots lit. Both arrays need one entry per item,
  // because CheckShowTips indexes them unchecked.
  m_LightBetLevelAry.resize(size_t(count()));
  m_lights.resize(size_t(count()));
  const auto ofTheCard = [this](Callback<void()> act) {
    return Event<std::string, Json>::Handler{this, [this, act](const std::string& key, const Json&) {
      if (m_IsStarted && key == "free_game_card") act();
    }};
  };
  m_heard.add(gdk().Event_ActiveActivity, ofTheCard([this] { CheckAllJackpotStatus(); }));
  m_heard.add(gdk().Event_FinishActivity, ofTheCard([this] { OnActivityClose(); }));
}

void TopOnly::OnStartGame(const StartGameExArgs& args) {
  ByShare::OnStartGame(args);
  for (int i = 0; i < count(); ++i) countUpWhileDark(i);
}

bool TopOnly::countUpWhileDark(int index) {
  item(index).SetBase(ComputeFixedAwardValue(index));
  if (!counts(index) || m_lights[size_t(index)].isLit) return false;
  // While the stored pool is still 0, orItsBase steps in: level 20 with s_iLinesOrCost 20 and a
  // base rate of 10 gives 400 * 10 = 4000.
  const double pool = orItsBase(index, ComputePoolValueByTotalBet(index, lightingBet(index)));
  SetFakeBaseAward(index, pool);
  item(index).SetAward(pool, true);
  return true;
}

void TopOnly::CheckShowTips() {
  m_IsNeedJPCounter = double(m_MinBet) <= totalBet() && !isCardInTheWay();
  bool isReached = false;
  for (int i = 0; i < count(); ++i) {
    // Once one level is reached, the jackpots after it count as reached too, whatever their own
    // level. Levels 500, 200 and 300 with a bet value of 250 give dark, lit, lit, unless
    // CustomCheckLight decides otherwise.
    isReached = isReached || SlotGameDataEx::s_dBetValue >= double(m_LightBetLevelAry[size_t(i)]);
    const bool isLit = CustomCheckLight(i, isReached);
    m_lights[size_t(i)] = {isLit, isLit != m_lights[size_t(i)].isLit};
  }
  CheckTipShow(m_lights.at(0).hasChanged);
}

void TopOnly::CheckTipShow(bool needShow) {
  if (needShow && !gdk().IsItemUsing()) showTip(m_lights.at(0).isLit);
}

double TopOnly::ComputePoolValue(int index) const {
  const Light light = m_lights[size_t(index)];
  double value = ByShare::ComputePoolValue(index);
  // Keeps a small bet from pulling the target down. With m_MaxBet 1000, a lighting bet of 400 and
  // a pool of 10000, a bet of 100 would give 1000; against a target of 4000 it becomes 4000.
  if ((!light.isLit || light.hasChanged) && value < item(index).JackpotTargetPool())
    value = ComputePoolValueByTotalBet(index, lightingBet(index));
  return orItsBase(index, value);
}

double TopOnly::targetOf(int index) const {
  if (counts(index)) return ComputePoolValue(index);
  return m_lights[size_t(index)].isLit || gdk().IsItemUsing() ? ComputeFixedAwardValue(index)
                                                              : lightingBet(index) * baseRate(index);
}

void TopOnly::CheckSingleJackPotStatus(int index) {
  // Must come before the exchange below, since ComputePoolValue reads hasChanged.
  const double target = targetOf(index);
  Light& light = m_lights[size_t(index)];
  const bool isWellAbove = SlotGameDataEx::s_dBetValue > double(m_LightBetLevelAry[size_t(index)] + 100);
  const bool hadChanged = std::exchange(light.hasChanged, false);
  if (!counts(index)) return showFixed(index, target);
  // A jackpot that has just lit up keeps its running number while the bet value is at most 100
  // above its level: with level 500, 550 counts on and 700 takes a new base.
  if (light.isLit && (!hadChanged || isWellAbove)) SetFakeBaseAward(index, target);
  item(index).SetAward(target, true);
}

void TopOnly::OnShowJackpotPool(int index, InGameJackpotPoolItem& pool) {
  CheckShowTips();
  // During the first answer countUpWhileDark sets up the dark counted ones itself; its false
  // passes the others on to CheckSingleJackPotStatus.
  if (m_InGameJPCtrl->GetJPAwardStatus(index))
    pool.SetAwardOnlySave(targetOf(index));
  else if (m_FirstGetJackpotPoolFinished || !countUpWhileDark(index))
    CheckSingleJackPotStatus(index);
  Event_ShowInfoJPAward(index, pool.JackpotTargetPool(), counts(index));
}

void TopOnly::OnActivityClose() {
  CheckShowTips();
  for (int i = 0; i < count(); ++i) {
    // Both are read before CheckSingleJackPotStatus replaces the target. A number that has reached
    // its old target starts afresh near a higher pool instead of climbing all the way.
    const double pool = ComputePoolValue(i), target = item(i).JackpotTargetPool();
    if (counts(i) && item(i).JackpotNowPool() >= target && pool > target) SetFakeBaseAward(i, pool);
    CheckSingleJackPotStatus(i);
  }
}

}  // namespace QEB_GAME_EX
