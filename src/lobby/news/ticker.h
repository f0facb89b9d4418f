#pragma once

#include "lobby/news/notice_strip.h"

// The ticker under the top bar of a game, from the template app/ticker; each game gets one when it is entered. It shows
// the announcements that are meant for games, wins, and the promotions of games of the same kind, if the operator has
// switched it on.
class TopViewBroadCast : public NoticeStrip {
 public:
  static Ref<TopViewBroadCast> Instance() { return s_instance; }
  void AddBroadCastMsg(const std::string& msg, int32_t gameID);  // -1: whatever game is played

  Ref<Object> TopBarBG;  // as high as the bar that it comes from behind
  FIELDS_ON(NoticeStrip, TopBarBG)

 protected:
  void onCreate() override { s_instance = this; }
  void onStart() override;
  std::optional<Notice> next() override;
  Routine runMessage(Notice) override;
  float barY(bool isShown) const override;

 private:
  void hear(const std::string& msg, int32_t gameID, bool isPromotion) {
    if (isPromotion && gameID == -1) return queue(msg, true);  // the operator's own words
    AddBroadCastMsg(msg, isPromotion ? gameID : -1);
  }
  static inline Ref<TopViewBroadCast> s_instance;
};
