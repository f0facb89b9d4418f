#include "games/table/kordane/history_ui_mgr.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(Kordane_HistoryUIMgr)

namespace {

constexpr float kPanelIn = -12, kUnfolded = 462, kFolded = -239;
constexpr int kTieOverdue = 15;

float slideTime(const Object& what, float x) { return std::abs(x - what.pos().x) * 0.325f / 672; }

Tween slideTo(Object& what, float x) {
  tween::killOn(what);
  return tween::move(what, {x, what.pos().y, 0}, slideTime(what, x));
}

}  // namespace

void Kordane_HistoryUIMgr::onStart() {
  board->view(table::Roads::Bead).wordsOf = &beadWords;
  m_OuterPos = panel->pos().x;
  HisIn();
}

table::RoadView::Words Kordane_HistoryUIMgr::beadWords(const table::RoadCell& bead) {
  static constexpr const char* kLetters[2][3]{{"D", "T", "T"}, {"龙", "虎", "和"}};
  const bool isSuitedTie = bead.value == table::RoadEntry::kTie && bead.banker && !bead.player;
  return {m_iBeadStringType == 2 ? text::number(bead.number) : kLetters[m_iBeadStringType][bead.value],
          {isSuitedTie ? 1.f : 0.f, 0, 0, 1}};
}

void Kordane_HistoryUIMgr::SetHistoryData(const std::vector<int8_t>& history) {
  board->SetHistory(history);
  const table::Roads& roads = board->roads();
  m_txtRoundCount->text = "#" + text::number(roads.rounds);
  m_txtBankCount->text = text::number(roads.wins[0]);
  m_txtPlayerCount->text = text::number(roads.wins[1]);
  m_txtTieCount->text = text::number(roads.wins[table::RoadEntry::kTie]);
  for (const auto& light : lights) tween::fade(light, roads.sinceTie >= kTieOverdue ? 0.8f : 0, 2);
}

void Kordane_HistoryUIMgr::SetHistoryShow() {
  plexaslib::SoundManager::Instance().PlaySound(_History);
  const bool isShown = m_bIsShowRoadHistory = !m_bIsShowRoadHistory;
  const float x = isShown ? kUnfolded : kFolded;
  for (const auto& view : board->views) view->toNewest();
  tween::killOn(m_rtOtherHistory);
  tween::scale(m_rtOtherHistory, {isShown ? 1.f : 0.f, 1, 1}, slideTime(*m_rtHistoryBtn, x));
  slideTo(*m_rtHistoryBtn, x).onDone({this, [this, isShown] {
    m_HisOpenBtn->setActive(!isShown);
    m_HisCloseBtn->setActive(isShown);
  }});
}

Routine Kordane_HistoryUIMgr::HisPanelIn() {
  m_HisInBtn->setActive(false);
  co_await slideTo(*panel, kPanelIn);
  m_AfterHisIn->setActive(true);
}

Routine Kordane_HistoryUIMgr::HisPanelOut() {
  m_AfterHisIn->setActive(false);
  if (m_bIsShowRoadHistory) {
    SetHistoryShow();
    co_await seconds(0.5);
  }
  co_await slideTo(*panel, m_OuterPos);
  m_HisInBtn->setActive(true);
}
