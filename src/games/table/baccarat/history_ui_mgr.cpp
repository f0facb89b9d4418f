#include "games/table/baccarat/history_ui_mgr.h"

REGISTER_COMPONENT(Baccarat_HistoryUIMgr)

using baccarat::Audio;
using table::Roads;

namespace {
constexpr float kMoveTime = 0.3f, kButtonClosed = -240, kButtonOpen = 453, kStripAside = 500;
}

void Baccarat_HistoryUIMgr::onCreate() {
  m_v3TopUIPosOri = m_rtHistoryTopUI->pos();
  for (size_t kind = 0; kind < enlarged.size(); ++kind) {
    const table::RoadView& view = *board->views[kind];
    m_normal.push_back({view.object().pos(), view.object().size(), view.cell});
  }
  board->view(Roads::Bead).wordsOf = {this, &Baccarat_HistoryUIMgr::beadWords};
  board->previewed.add({this, [this] { audio->play(Audio::Inference); }});
}

table::RoadView::Words Baccarat_HistoryUIMgr::beadWords(const table::RoadCell& bead) const {
  static constexpr std::array<std::array<const char*, 4>, 2> kWords{{{"B", "P", "T", ""}, {"庄", "闲", "和", ""}}};
  if (size_t(m_iBeadStringType) >= kWords.size()) return {text::number(bead.number), {}};
  return {kWords[size_t(m_iBeadStringType)][size_t(bead.value) % 4], {}};
}

void Baccarat_HistoryUIMgr::SetHistoryData() {
  m_bCanShowRoadHistory = true;
  board->SetHistory(join->data.m_RecordInfo.m_vecLastHis);
}

void Baccarat_HistoryUIMgr::InitHistory() {
  m_bCanShowRoadHistory = false;
  board->SetHistory({});
}

void Baccarat_HistoryUIMgr::SetTopDataAndRoundNo() {
  const Roads& roads = board->roads();
  const std::array numbers{roads.rounds,  roads.wins[0],     roads.wins[1],
                           roads.wins[2], roads.bankerFlags, roads.playerFlags};
  for (size_t i = 0; i < numbers.size(); ++i) counts[i]->text = (i == 0 ? "#" : "") + text::number(numbers[i]);
  m_RoundNo->text = text::number(join->round.m_uiRoundNo);
}

void Baccarat_HistoryUIMgr::ShowTopUI(bool bShow) {
  m_rtHistoryBtn->interactable = bShow;
  for (const auto& button : hintButtons) button->interactable = bShow;
  board->endPreviews();
  if (!bShow && m_bIsShowRoadHistory) SetHistoryShow();
  tween::killOn(m_rtHistoryTopUI);
  tween::move(m_rtHistoryTopUI, m_v3TopUIPosOri - Vec3{bShow ? 0 : kStripAside, 0, 0}, kMoveTime)
      .ease(Ease::Linear)
      .delay(bShow ? 0 : 1);
}

void Baccarat_HistoryUIMgr::SetHistoryShow() {
  const bool opens = m_bIsShowRoadHistory = !m_bIsShowRoadHistory;
  if (opens && m_bCanShowRoadHistory) SetHistoryData();
  audio->play(opens ? Audio::History : Audio::History_Close);
  topButtons->set(Baccarat_TopButtons::RoadsOpen, opens);
  arrow->setAngles({0, 0, opens ? 180.f : 0});
  tween::killOn(m_rtOtherHistory), tween::killOn(m_rtHistoryBtn->object());
  tween::scale(m_rtOtherHistory, {opens ? 1.f : 0, 1, 1}, kMoveTime).ease(Ease::Linear);
  tween::move(m_rtHistoryBtn->object(), {opens ? kButtonOpen : kButtonClosed, 0, 0}, kMoveTime)
      .only('x')
      .ease(Ease::Linear);
}

void Baccarat_HistoryUIMgr::enlarge(bool isBigRoad) {
  m_bHistoryShowBig = !m_bHistoryShowBig;
  for (size_t kind = 0; kind < enlarged.size(); ++kind) {
    table::RoadView& view = *board->views[kind];
    const Layout& layout = (m_bHistoryShowBig ? enlarged : m_normal)[kind];
    view.object().setActive(!m_bHistoryShowBig || (kind == Roads::Big) == isBigRoad);
    view.object().setPos(layout.at);
    view.object().setSize(layout.size);
    view.cell = layout.cell;
    view.toNewest();
  }
}
