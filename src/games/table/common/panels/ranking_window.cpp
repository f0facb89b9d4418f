#include "games/table/common/panels/ranking_window.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "engine/draw/camera.h"

REGISTER_COMPONENT(table::RankingWindow)
REGISTER_COMPONENT(table::CheckWindowOutScreen)

namespace table {

void RankingWindow::toggle() {
  const bool opens = !m_container->activeSelf();
  m_container->setActive(opens);
  plexaslib::SoundManager::Instance().PlaySound(opens ? _TopBarClickOpen : _TopBarClickClose);
}

void RankingWindow::onCloseBtnClick() {
  plexaslib::SoundManager::Instance().PlaySound(_TopBarClickClose);
  toggle();
}

void RankingWindow::fill(const RankingRowData& row, const RankingList& entry, Color color) const {
  row.userName->text = entry.m_strUserName;
  row.totalWin->text = text::number(entry.m_iTotalWin);
  row.userName->color = row.totalWin->color = color;
  const bool hasMedal = entry.m_iRank >= 1 && size_t(entry.m_iRank) <= RANKING_MAP.size();
  row.m_icon->object().setActive(hasMedal);
  if (hasMedal) row.m_icon->picture = RANKING_MAP[size_t(entry.m_iRank - 1)];
}

void RankingWindow::UpdateRanking(const LeaderBoard& board) {
  const auto& [own, leaders] = board;
  const RankingRowData* mine = nullptr;
  for (size_t i = 0; i < m_rowData.size(); ++i) {
    const RankingRowData& row = m_rowData[i];
    row.m_container->setActive(i < leaders.size());
    if (i >= leaders.size()) continue;
    fill(row, leaders[i], i % 2 ? oddRow : evenRow);
    row.m_bg->object().setActive(i % 2 == 0);
    if (leaders[i].m_cPorperty == 1) mine = &row;
  }
  fill(m_UserData, own, mine ? mine->userName->color : Color{0, 1, 1, 1});
  if (own.m_iTotalWin < 1) m_UserData.totalWin->text = "-";
  m_UserData.m_bg->color = mine ? leading : Color{0, 0, 0, 1};
  m_UserData.m_bg->object().children().at(0)->setActive(!mine);
  Object& row = *m_UserData.m_container;
  row.setPos({row.pos().x, (mine ? *mine : m_rowData.back()).m_container->pos().y, 0});
}

void CheckWindowOutScreen::onDrag(const Pointer& p) {
  const Object& parent = *object().parent();
  const Vec2 way = Camera::main()->toObject(p.pos, parent) - Camera::main()->toObject(p.pos - p.delta, parent);
  const Vec3 to = object().pos() + vec3(way);
  object().setPos({std::clamp(to.x, m_leftBound, m_rightBound), std::clamp(to.y, m_bottomBound, m_topBound), to.z});
}

}  // namespace table
