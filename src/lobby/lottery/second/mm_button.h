#pragma once

#include "engine/sound/sound.h"
#include "lobby/lottery/ticket_bar.h"

// The second lottery's button, in the lobby and beside games. It presents the day's free part of the bar: by a pop-up
// in the lobby, then by a battery that drops into the bar.
class MMLottery_InGameControl : public Component {
 public:
  void OnClick();

  Ref<Object> m_Lottery_InGameObj, m_FakeBgEffect_img, m_Ticket_bg_active, m_Ticket_bg_unactive, m_BufferBar;
  Ref<Object> m_FreeBufferWord_img, m_FreeBufferEnergy_img, m_FreePopUpTemplate;
  Ref<Image> m_FreeBuffer_img, m_FreeMiddle_img;
  Ref<Sound> Lottery_open_audio, Lottery_Battery_in_audio, Lottery_Battery_work_audio, Lottery_Energy_add_audio;
  FIELDS(m_Lottery_InGameObj, m_FakeBgEffect_img, m_Ticket_bg_active, m_Ticket_bg_unactive, m_BufferBar,
         m_FreeBufferWord_img, m_FreeBufferEnergy_img, m_FreePopUpTemplate, m_FreeBuffer_img, m_FreeMiddle_img,
         Lottery_open_audio, Lottery_Battery_in_audio, Lottery_Battery_work_audio, Lottery_Energy_add_audio)
  METHODS(OnClick)

 private:
  void onCreate() override;
  void onUpdate() override;
  void onDestroy() override;
  void OpenLottteryBtn();
  void LotteryDaily();
  Routine offerFreeBuffer();
  void CloseFreePopUp();
  void DailyFreeBuffer();
  Routine charge();
  void showFreeBuffer(bool);
  void SetTicketBGActive(bool);

  Ref<Object> m_FreePopUp_obj;
  Run m_offering, m_charging;
  bool m_isOffered = false;  // the lobby's pages are closed
};

// The button's bar. It is full at the gate, which the day's bonus lowers.
class MMLottery_Buffer_Controler : public LotteryTicketBar {
 public:
  Ref<Object> m_FreeMiddleImage, m_FreeBufferWord_img;
  FIELDS_ON(LotteryTicketBar, m_FreeMiddleImage, m_FreeBufferWord_img)

 private:
  void onCreate() override;
  void onTicket() override;
  FullRun fullRun() const override { return {share(m_BufferGatePer10000), 0.3f}; }
  void UpdateBuffer(int32_t buffer, int32_t gate);
  int32_t m_BufferGatePer10000 = kWholeTicket;
};
