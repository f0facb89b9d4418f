#pragma once

#include "engine/engine.h"
#include "lobby/lottery/records.h"

// The bar on a lottery's icon: how far the next ticket is. When one has been earned it runs to its end, shows how many,
// and fills again with the rest.
class LotteryTicketBar : public Component {
 public:
  Ref<Image> m_TotalBufferImage, m_EnergyBufferImage;
  Ref<Object> m_Partical;  // at the head of the fill
  Ref<Label> m_GetTicketNumText;
  FIELDS(m_TotalBufferImage, m_EnergyBufferImage, m_Partical, m_GetTicketNumText)

 protected:
  struct FullRun {
    float end = 1, secs = 1;
  };
  virtual FullRun fullRun() const { return {}; }
  virtual void onTicket() = 0;

  void GetTicket(const LotteryReminder& news) { m_AddTicketCount = news.ticketCount; }
  void SetBuffer(float energy = 0, float energyStart = 0);  // to m_buffer, at once
  void AddBuffer(bool isEnergy);                            // to m_buffer, by way of the tickets earned
  static float share(int32_t per10000) { return float(per10000) / kWholeTicket; }

  float m_buffer = 0;  // as the service told it last
  bool m_HasInit = false;

 private:
  Routine AddToFull(bool isEnergy, int32_t tickets);
  Tween runTo(float fill, float secs, bool isEnergy);
  void stopRunning();
  void place(Object&, float fill);

  int32_t m_AddTicketCount = 0;
  Run m_fullRun;
};
