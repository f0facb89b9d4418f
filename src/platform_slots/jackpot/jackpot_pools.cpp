/*
 * Runs the jackpot board from the platform's answers. The game's init event clears the won flags,
 * prepares the winner lists and sends the first request; each answer then gives the ordinary pools
 * a new target and hands the custom ones to whoever listens. A won pool only stores new values
 * until AllPoolCounter releases it, so a win must be followed by that call or by clearWonFlags.
 * The information page listens to the same answers and copies the board's numbers in between.
 */
#include "platform_slots/jackpot/jackpot_pools.h"

#include "platform_slots/host/main_game_host.h"
#include "platform_slots/pages/info_board.h"

REGISTER_COMPONENT(QEB_GAME_EX::InGameJackpotPoolItem)
REGISTER_COMPONENT(QEB_GAME_EX::InGameJackpotPoolsCtrl)
REGISTER_COMPONENT(QEB_GAME_EX::CVUI_InGameJackpotWinnerList)
REGISTER_COMPONENT(QEB_GAME_EX::InfoPageJackpot)

namespace QEB_GAME_EX {

void InGameJackpotPoolItem::onCreate() {
  // Neither state shows until SetEnable picks one.
  for (const Ref<Object>& state : {m_DisableObject, m_EnableObject})
    if (state) state->setActive(false);
}

void InGameJackpotPoolItem::SetAward(double award, bool counts) {
  // Kept apart from the counter, so JackpotTargetPool gives the goal even while the number is
  // still on its way.
  m_Award = award;
  counts ? m_AwardCounter->SetTargetNumberAnimation(award, true) : m_AwardCounter->SetNumberNow(award);
}

void InGameJackpotPoolItem::showWon(bool on) {
  if (m_ShowGetJPObject) m_ShowGetJPObject->setActive(on);
}

void InGameJackpotPoolItem::SetEnable(bool on) {
  if (m_EnableObject) m_EnableObject->setActive(on);
  if (m_DisableObject) m_DisableObject->setActive(!on);
}

// --- the board

void InGameJackpotPoolsCtrl::onCreate() {
  m_heard.add(MainGameHostEx::s_Init, {this, &InGameJackpotPoolsCtrl::GetStartGameRequest});
}

Ref<CVUI_InGameJackpotWinnerList> InGameJackpotPoolsCtrl::list(int index) const {
  // A negative index turns into a huge size_t, so it gives none as well.
  return size_t(index) < m_CvuiWinnerListObjAry.size() ? m_CvuiWinnerListObjAry[size_t(index)] : nullptr;
}

void InGameJackpotPoolsCtrl::GetStartGameRequest() {
  // Also gives the flags one entry per pool, which GetJPAwardStatus needs before the first answer
  // comes in.
  clearWonFlags();
  m_FirstGetJackpotPoolFinished = false;
  for (const auto& winners : m_CvuiWinnerListObjAry) winners->Init(m_WinnerListExistTime);
  // A spin before the first answer cancels the list that would open by itself.
  m_heard.add(gdk().Event_Spin, {this, [this] { m_WinnerListShowOnStart = false; }});
  m_heard.add(gdk().Event_ClickJPWinnerListContent, {this, [this](int32_t i) {
    if (list(i)) list(i)->WaitForUseFinished();
  }});
  m_heard.add(gdk().Event_ReleaseJPWinnerListContent, {this, [this](int32_t i) {
    if (list(i)) list(i)->WaitForWinnerListExist();
  }});
  SendJackpotCommand();
}

void InGameJackpotPoolsCtrl::RecieveJackpotData(const Json& pools, float counterTime) {
  // An empty answer changes nothing, and the next one can still be the first.
  if (pools.kind() == Json::None) return;
  // Stored before the event, because InfoPageJackpot reads it in its handler.
  m_NowCounterTotalTime = counterTime;
  Event_GetJackpotPoolValue(pools);
  const bool isFirst = !std::exchange(m_FirstGetJackpotPoolFinished, true);
  for (int i = 0; size_t(i) < m_JackpotPoolAry.size(); ++i) {
    InGameJackpotPoolItem& item = *m_JackpotPoolAry[size_t(i)];
    const double value = pools[std::to_string(i)].number();
    if (item.m_IsCustomJackpot) {
      Event_CustomJackpotPool(i, item, value, counterTime);
      continue;
    }
    item.SetCounterTime(counterTime);
    const bool isWon = GetJPAwardStatus(i);
    // A first value of 20000 starts the count at 19900. Later a higher value counts on from the
    // number shown, and only a drop sets a new base, since the old number could be above the
    // target.
    if (isFirst || (!isWon && value < item.JackpotTargetPool())) item.SetBase(value * c_FakePoolRate);
    isWon ? item.SetAwardOnlySave(value) : item.SetAward(value, true);
  }
  if (isFirst) fillWinnerLists();
}

void InGameJackpotPoolsCtrl::fillWinnerLists() {
  // Stops at the first index without a list, so the lists must fill the array from 0 without a
  // gap.
  for (int i = 0; gdk().GetWinnerListGobj && list(i); ++i) list(i)->SetContent(gdk().GetWinnerListGobj(i, false));
  const auto first = list(m_ShowWinnerListIndexOnStart);
  if (first && m_WinnerListShowOnStart && !gdk().IsItemUsing())
    tween::call(first, 0, [first] { first->ShowList(true); });
}

void InGameJackpotPoolsCtrl::PlayerGetJackpotAward(int index, double award) {
  InGameJackpotPoolItem& item = *m_JackpotPoolAry.at(size_t(index));
  // Set before the request at the end, so that its answer only saves the pool's new value and
  // leaves the award on show. The at() above throws on a bad index before this unchecked write.
  m_GetJackpotAry[size_t(index)] = true;
  item.SetAward(award, false);
  item.showWon(true);
  // The award stays on show while the target goes to 0. If no new value has come by the time of
  // AllPoolCounter, that 0 keeps the pool from counting.
  item.SetAwardOnlySave(0);
  Event_PlayerGetJPAward(index, award);
  SendJackpotCommand();
}

void InGameJackpotPoolsCtrl::PlayerGetJackpotAwardButNeedKeepCount(int index, double award, float countTime) {
  InGameJackpotPoolItem& item = *m_JackpotPoolAry.at(size_t(index));
  m_GetJackpotAry[size_t(index)] = true;
  // A negative time leaves the counter's present duration as it is.
  if (countTime >= 0) item.SetCounterTime(countTime);
  // The award stays the target here, and no new value is asked for, so a recount runs to the award
  // unless an answer has replaced it.
  item.SetAward(award, true);
  Event_PlayerGetJPAwardButNeedCountUp(index, award, countTime);
}

void InGameJackpotPoolsCtrl::AllPoolCounter() {
  for (int i = 0; size_t(i) < m_JackpotPoolAry.size(); ++i) {
    if (!GetJPAwardStatus(i)) continue;
    InGameJackpotPoolItem& item = *m_JackpotPoolAry[size_t(i)];
    // A custom pool goes to its listener, which knows the base that suits the bet; without one it
    // restarts like the others, for example from 19900 to 20000.
    if (item.m_IsCustomJackpot && Event_CustomJackpotPoolRecounter) {
      Event_CustomJackpotPoolRecounter(i, item);
    } else if (item.JackpotTargetPool() > 0.001) {
      item.SetBase(item.JackpotTargetPool() * c_FakePoolRate);
      item.ReConuter();
    }
    item.showWon(false);
  }
  // Cleared after the loop, which picks the won pools by these flags.
  clearWonFlags();
  Event_WhenJackpotPoolRecounter();
}

void InGameJackpotPoolsCtrl::ShowJackpotPoolBaord(int index) {
  // An index off the board switches no item, but the event still goes out.
  if (size_t(index) < m_JackpotPoolAry.size()) m_JackpotPoolAry[size_t(index)]->SetEnable(true);
  Event_EnableJPPoolObj(index);
}

void InGameJackpotPoolsCtrl::HideJackpotPoolBaord(int index) {
  if (size_t(index) < m_JackpotPoolAry.size()) m_JackpotPoolAry[size_t(index)]->SetEnable(false);
  Event_DisableJPPoolObj(index);
}

void InGameJackpotPoolsCtrl::OnJackpotClick(int index) {
  // A list opened by hand gets no timer from ShowList; it stays until a click, a close or the
  // release of its content.
  if (const auto winners = list(index)) winners->CheckListIsHiding() ? winners->ShowList(false) : winners->HideList();
}

void InGameJackpotPoolsCtrl::OnCloseClick() {
  for (const auto& winners : m_CvuiWinnerListObjAry) winners->HideList();
}

// --- the winners

void CVUI_InGameJackpotWinnerList::Init(float existTime) {
  m_WinnerListExistTime = existTime;
  object().setActive(true);
  TweenWinnerList(0);
}

void CVUI_InGameJackpotWinnerList::SetContent(Ref<Object> shape) {
  if (!shape) return;
  Object& content = shape->clone(m_ContentRoot);
  content.setPos({});
  content.setScale({1, 1, 1});
  content.setActive(true);
}

void CVUI_InGameJackpotWinnerList::TweenWinnerList(float shown) {
  constexpr float kSlide = 30;
  Vec3 at = m_RootGroup->object().pos();
  (m_XMove ? at.x : at.y) = m_TargetPos + (1 - shown) * kSlide;
  m_RootGroup->object().setPos(at);
  m_RootGroup->alpha = shown;
  m_RootGroup->touchable = shown > 0;
}

void CVUI_InGameJackpotWinnerList::ShowList(bool autoHide) {
  // A call during a slide is dropped, not queued, so two slides do not move the panel at once.
  if (m_move.running()) return;
  m_move = tween::value(this, 0, 1, 0.3f, {this, &CVUI_InGameJackpotWinnerList::TweenWinnerList});
  if (autoHide) m_move.onDone({this, &CVUI_InGameJackpotWinnerList::WaitForWinnerListExist});
}

void CVUI_InGameJackpotWinnerList::HideList() {
  if (m_move.running() || CheckListIsHiding()) return;
  // A timer left over from this showing could otherwise close the next one too early.
  m_autoHide.kill();
  m_move = tween::value(this, 1, 0, 0.3f, {this, &CVUI_InGameJackpotWinnerList::TweenWinnerList});
}

void CVUI_InGameJackpotWinnerList::WaitForWinnerListExist() {
  // Runs after the slide in and when the finger lets go. The checks allow one timer at a time, and
  // only on a fully shown panel.
  if (!m_autoHide.running() && m_RootGroup->alpha > 0.9999f)
    m_autoHide = tween::call(this, m_WinnerListExistTime, {this, &CVUI_InGameJackpotWinnerList::HideList});
}

// --- on an information page

void InfoPageJackpot::onCreate() {
  // Each time the page opens it mirrors the board again, until an answer arrives.
  m_TargetInfoPage->Event_ShowPage.add({this, [this] { m_IsGetServerJackpot = false; }});
  m_InGameJPCtrl->Event_GetJackpotPoolValue.add({this, &InfoPageJackpot::OnGetJackpotPool});
}

void InfoPageJackpot::onUpdate() {
  if (m_IsGetServerJackpot) return;
  // The page's pools must match the board's by index; at() throws if the page has more.
  for (size_t i = 0; i < m_JackpotPoolAry.size(); ++i)
    m_JackpotPoolAry[i]->SetAward(m_InGameJPCtrl->m_JackpotPoolAry.at(i)->JackpotNowPool(), false);
}

void InfoPageJackpot::OnGetJackpotPool(const Json& pools) {
  if (!m_TargetInfoPage->object().active()) return;
  // Stops the mirroring in onUpdate, which would otherwise overwrite the count on the next frame.
  m_IsGetServerJackpot = true;
  for (size_t i = 0; i < m_JackpotPoolAry.size(); ++i) {
    m_JackpotPoolAry[i]->SetCounterTime(m_InGameJPCtrl->NowCounterTotalTime());
    // No base is set, so the count goes on from the number last mirrored. The value is the
    // server's own, also for a pool that the board shows by the bet.
    m_JackpotPoolAry[i]->SetAward(pools[std::to_string(i)].number(), true);
  }
}

}  // namespace QEB_GAME_EX
