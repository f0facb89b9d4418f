#pragma once

#include <deque>
#include <optional>

#include "lobby/news/system_msg.h"

// What the lobby's marquee and the games' ticker share: a bar that slides down, shows one notice and goes. The
// operator's announcements go before the broadcasts, of which it keeps a queue. Of the news that had to wait for a
// round's end only the newest come.
class NoticeStrip : public Component {
 public:
  ENUM(ShowMode, int32_t, APPEAR, SCROLL)
  static constexpr size_t mMsgAmountMaxLimit = 100;
  struct Line {
    std::string text;        // in square marks
    bool isLasting = false;  // the operator's own words, which don't grow old as news do
  };

  void checkPlayBroadMsg();

  Ref<Object> BroadCastObj;
  Ref<Label> BroadCastMsg;
  ShowMode mMode = SCROLL;
  float mSlideDownTime = 0.5f;
  int32_t mMsgRepeatCount = 0;  // showings after the first
  std::deque<Line> msgList;     // the first one may be on show
  FIELDS(BroadCastObj, BroadCastMsg, mMode, mSlideDownTime, mMsgRepeatCount)

 protected:
  struct Notice {
    std::string text;
    bool isSystem;
    float mMsgShowTime;
    Callback<void()> takeOut;  // of its list, once it was shown
  };
  static Notice firstOf(std::deque<Lobby2_SystemMsg::SysBroadCastMsg>&);
  virtual std::optional<Notice> next();  // of the games' list, else of the own queue
  virtual Routine runMessage(Notice) = 0;
  virtual float barY(bool isShown) const = 0;

  void queue(std::string msg, bool isLasting = false);  // unless a game's name is missing in it
  Tween slide(bool down);
  Routine showPages(std::vector<std::string> pages, float secsEach);

 private:
  Routine showAll();
  void dropOldNews();
  Run m_showing;
};
