#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "games/table/common/rules/round_records.h"

namespace table {

// A room's leaders with their medals and wins, from the template table/ranking. The player's own row lies over
// the leader's row that is the player's, or else over the last one.
class RankingWindow : public Component {
 public:
  struct RankingRowData {
    Ref<Object> m_container;
    Ref<Image> m_icon, m_bg;
    Ref<Label> userName, totalWin;
    FIELDS(m_container, m_icon, m_bg, userName, totalWin)
  };

  Ref<Object> m_container;
  std::vector<RankingRowData> m_rowData;
  RankingRowData m_UserData;              // its m_bg has a mark below it, for a player who is no leader
  std::vector<Ref<Picture>> RANKING_MAP;  // from the first place on
  Color evenRow{240 / 255.f, 1, 124 / 255.f, 1}, oddRow{1, 251 / 255.f, 126 / 255.f, 1}, leading{190 / 255.f, 0, 0, 1};
  Ref<Sound> _TopBarClickOpen, _TopBarClickClose;

  void UpdateRanking(const LeaderBoard&);
  void toggle();
  void onCloseBtnClick();  // the button has its sound, and the window its own
  FIELDS(m_container, m_rowData, m_UserData, RANKING_MAP, evenRow, oddRow, leading, _TopBarClickOpen, _TopBarClickClose)
  METHODS(toggle, onCloseBtnClick)

 protected:
  void onCreate() override { m_container->setActive(false); }

 private:
  void fill(const RankingRowData&, const RankingList&, Color) const;
};

// Lets the player drag its object by the Touch beside it, within bounds.
class CheckWindowOutScreen : public Component {
 public:
  float m_leftBound = 0, m_rightBound = 0, m_topBound = 0, m_bottomBound = 0;
  FIELDS(m_leftBound, m_rightBound, m_topBound, m_bottomBound)

 protected:
  void onCreate() override { object().get<Touch>()->drag.add({this, &CheckWindowOutScreen::onDrag}); }

 private:
  void onDrag(const Pointer&);
};

}  // namespace table
