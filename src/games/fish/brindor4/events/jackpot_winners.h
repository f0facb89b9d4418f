#pragma once

#include <deque>

#include "engine/engine.h"
#include "games/fish/brindor4/rules/jackpot_records.h"

namespace Brindor4::JPEvent {

// The banner that slides in for each winner, one after the other.
class JPBroadcastPanel : public Component {
 public:
  void AddNotification(const MustHitByJPWinnerEntity&);
  FIELDS(_BroadTransform, _imgPrize, _PrizeInfo, _TextPlayerName, _TextWinValue)

 private:
  Routine showAll();

  Ref<Object> _BroadTransform;
  Ref<Image> _imgPrize;
  std::array<Ref<Picture>, kJackpots> _PrizeInfo;
  Ref<Label> _TextPlayerName, _TextWinValue;
  std::deque<MustHitByJPWinnerEntity> _queNotify;
  Run m_showing;
};

// One line of the list.
class JPWinnerCtrl : public Component {
 public:
  void SetJPWinner(const MustHitByJPWinnerEntity&);
  FIELDS(m_imgTag, m_goJPBG, m_goJPTitle, m_textPlayerName, m_textCreateTime, m_textJPValue)

 private:
  Ref<Image> m_imgTag;                  // it was full
  std::array<Ref<Object>, 2> m_goJPBG;  // the latter is the greatest jackpot's
  std::array<Ref<Object>, kJackpots> m_goJPTitle;
  Ref<Label> m_textPlayerName, m_textCreateTime, m_textJPValue;
};

class JPWinnerListCtrl : public Component {
 public:
  void Toggle() { m_goWinnerList->setActive(!m_goWinnerList->activeSelf()); }
  void Hide() { m_goWinnerList->setActive(false); }
  void SetJPWinnerList(const std::vector<MustHitByJPWinnerEntity>&);  // the newest last, which is shown first
  FIELDS(m_goWinnerList, m_JPWinnerPrefab, m_tfGridContainer)
  METHODS(Toggle)

 private:
  Ref<Object> m_goWinnerList, m_tfGridContainer;
  Ref<JPWinnerCtrl> m_JPWinnerPrefab;
};

}  // namespace Brindor4::JPEvent
