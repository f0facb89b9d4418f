#pragma once

#include "lobby/news/notice_strip.h"

// The lobby's marquee, from the template app/marquee. It shows the announcements for each opening of the lobby, those
// that are due, and then whatever TopViewModel::AddBroadcastMessage gets.
class BroadCast : public NoticeStrip {
 public:
  void AddBroadCastMsg(const std::string& msg, int32_t gameID);

 protected:
  void onStart() override;
  std::optional<Notice> next() override;
  Routine runMessage(Notice) override;
  float barY(bool isShown) const override { return isShown ? 0 : 60; }

 private:
  void hear(const std::string& msg, int32_t gameID, bool /*isPromotion*/) { AddBroadCastMsg(msg, gameID); }
};
