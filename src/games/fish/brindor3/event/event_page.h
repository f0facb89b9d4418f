#pragma once

#include "lobby/events/event_records.h"

namespace Brindor3::UI {

// Explains the jackpot event over all else: a picture from the operator's site, and on a second tab its winners.
class EventPage : public Component {
 public:
  Event<> closed;

  void Show(const std::string& picture, bool hasHistory);  // the picture's file
  void Open();
  void Close();
  void OnEvent() { choose(false); }
  void OnHistory();

  FIELDS(m_tfEventPageRoot, m_imgMask, m_objTitle, m_imgEvent, m_recordRood, m_btnEvent, m_btnHistory)
  METHODS(Open, Close, OnEvent, OnHistory)

 protected:
  void onCreate() override;

 private:
  Routine loadEventImage(std::string file);
  void choose(bool history);

  Ref<Object> m_tfEventPageRoot, m_imgMask, m_objTitle, m_btnEvent, m_btnHistory;
  Ref<Image> m_imgEvent;
  Ref<Event_BRD3RecordRood> m_recordRood;
  Ref<Picture> m_picture;
};

}  // namespace Brindor3::UI
