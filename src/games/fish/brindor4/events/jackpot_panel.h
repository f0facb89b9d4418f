#pragma once

#include "games/fish/brindor4/events/jackpot_awards.h"
#include "games/fish/brindor4/events/jackpot_board.h"
#include "games/fish/brindor4/events/jackpot_winners.h"
#include "games/fish/brindor4/ui/award_panel.h"
#include "games/fish/common/forts/fort_system.h"

namespace Brindor4::JPEvent {

// All that the event shows: the board with the list of winners that a touch opens, the balls, and the player's wins.
class JPEventPanel : public Component {
 public:
  Ref<JPBoardCtrl> _jpBoardCtrl;
  Ref<JPWinnerListCtrl> _jpWinnerListCtrl;
  Event<> onListWanted;

  void Toggle(bool isOn);
  void ShowNotice(const JPBlastHitJPAck&);
  void ShowWin(const JPRewardAck&);
  bool isShowing() const { return isShowingNotice || isShowingWin; }
  FIELDS(_jpBoardCtrl, _jpWinnerListCtrl, _rewards, _notices, _awardPanel, m_User, m_Forts, m_Coordinates)
  METHODS(onClickJPBoard)

 private:
  void onClickJPBoard();
  void payWin(int32_t win);
  void endWin(EventJPType);

  std::array<Ref<JPAward>, kJackpots> _rewards;
  Ref<fish::BD2Plus_Pool> _notices;
  Ref<UI::AwardPanel> _awardPanel;
  Ref<fish::BD2Plus_LocalUser> m_User;
  Ref<fish::BD2Plus_FortSystem> m_Forts;
  Ref<fish::BD2Plus_Coordinates> m_Coordinates;
  bool isShowingNotice = false, isShowingWin = false;
};

}  // namespace Brindor4::JPEvent
